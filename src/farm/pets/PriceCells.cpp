/*
 * Rebuilds an area from a price list, clearing the old cells first so that repeated calls do not
 * pile up.
 */
#include "farm/pets/PriceCells.h"

#include "ui/items/GameItem.h"

void ShowPrices(const List<Ptr<ItemsModel>>& price, GameObject& area, const Ref<GameItem>& cell) {
  constexpr float kScale = 0.65f;
  area.ClearChildren();
  for (const auto& item : price) {
    GameItem* shown = Instantiate(cell, &area);
    // Lets an inactive template serve as the cell.
    shown->SetActive(true);
    shown->SetItemPrice(item, false, false);
    shown->Shrink(kScale);
  }
}
