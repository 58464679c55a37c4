#pragma once
#include <any>
#include <functional>

#include "engine/Use.h"

// How screens are opened by code that lies below them: by the name of their class. Main thread.
class Routes {
 public:
  // The opener is a function of fixed arguments; it gets just those.
  template <class F>
  static void Add(std::string_view screen, F open) {
    Store(screen, std::function(std::move(open)));
  }
  // Logs the name, and answers false, when there is no such screen. Throws when its opener takes
  // other arguments.
  template <class... A>
  static bool Open(std::string_view screen, const A&... arguments) {
    const std::any* opener = Find(screen);
    if (opener) std::any_cast<const std::function<void(const A&...)>&> (*opener)(arguments...);
    return opener;
  }

 private:
  template <class R, class... A>
  static void Store(std::string_view screen, std::function<R(A...)> open) {
    Keep(screen, std::function<void(const std::decay_t<A>&...)>(std::move(open)));
  }
  static void Keep(std::string_view screen, std::any open);
  static const std::any* Find(std::string_view screen);
};
