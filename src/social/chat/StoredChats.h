#pragma once
#include "engine/Use.h"

namespace Kaivern::Chat {

// The friends with whom the player talks, as this device remembers them.
class StoredChats {
 public:
  static bool Has(std::int64_t friendId);
  static void Add(std::int64_t friendId);
  static void Remove(std::int64_t friendId);
  static void Clear();
};

}  // namespace Kaivern::Chat
