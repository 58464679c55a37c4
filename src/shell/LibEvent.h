#pragma once
#include "engine/Use.h"

struct BonusModel;

// Rows of rewards on event screens.
class LibEvent {
 public:
  // In place of what the container holds, the items of all rewards in their order.
  static void ShowListGameItem(const List<Ptr<BonusModel>>& rewards, GameObject* container);
};
