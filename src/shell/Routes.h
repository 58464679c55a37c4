#pragma once
#include <any>
#include <functional>

#include "engine/Use.h"

// How screens are opened by code that lies below them: by the name of their class. Main thread.
class Routes {
 public:
  template <class... A>
  static void Add(std::string_view screen, void (*open)(A...)) {
    Store(screen, std::function<void(const std::decay_t<A>&...)>(open));
  }
  // Logs the name, and does nothing more, when there is no such screen.
  template <class... A>
  static void Open(std::string_view screen, const A&... arguments) {
    const auto* open = std::any_cast<std::function<void(const A&...)>>(Find(screen));
    if (open) (*open)(arguments...);
  }

 private:
  static void Store(std::string_view screen, std::any open);
  static const std::any* Find(std::string_view screen);
};
