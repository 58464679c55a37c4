#pragma once
#include "ui/items/GameItem.h"

// The cells that a template has for a reward show as much of it as there is; the others hide.
inline void ShowReward(const List<Ref<GameItem>>& cells, const List<Ptr<Record>>& reward) {
  for (int i = 0; i < Size(cells); ++i) {
    cells[i]->SetActive(i < Size(reward));
    if (i < Size(reward)) cells[i]->SetItem(reward[i]);
  }
}
