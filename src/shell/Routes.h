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
  // Logs the name, and answers false, when there is no such screen.
  template <class... A>
  static bool Open(std::string_view screen, const A&... arguments) {
    const auto* open = std::any_cast<std::function<void(const A&...)>>(Find(screen));
    if (open) (*open)(arguments...);
    return open;
  }

 private:
  template <class R, class... A>
  static void Store(std::string_view screen, std::function<R(A...)> open) {
    Keep(screen, std::function<void(const std::decay_t<A>&...)>(std::move(open)));
  }
  static void Keep(std::string_view screen, std::any open);
  static const std::any* Find(std::string_view screen);
};
