#pragma once
#include "engine/Signal.h"
#include "engine/Use.h"

// The addresses through which the browser hands something to this client.
class DeepLink {
 public:
  // A value of the address's query; "" when it has none of that name.
  static std::string Parameter(std::string_view address, std::string_view name);

  // The client was opened with it; whoever uses it takes it.
  static inline std::string startAddress;
  static inline Signal<const std::string&> onActivated;  // one that came later
};
