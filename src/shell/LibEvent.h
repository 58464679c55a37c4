#pragma once
#include "engine/Use.h"

struct BonusModel;

// Rows of rewards on event screens.
class LibEvent {
 public:
  // In place of what the container holds, the items of all rewards in their order. With `activeBG`
  // avatars look owned.
  static void ShowListGameItem(const List<Ptr<BonusModel>>& rewards, GameObject* container,
                               bool activeBG);
};
