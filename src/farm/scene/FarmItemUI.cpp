/*
 * Draws a farm item in one of two ways: as one that is needed, whose tap opens its details, or as
 * one to choose, whose tap goes to the owner's callback.
 */
#include "farm/scene/FarmItemUI.h"

#include "ui/items/ItemPictures.h"
#include "ui/popups/PopupItemInfo.h"

void FarmItemUI::SetData(const Ptr<ItemFarmModel>& item, bool withInventory) {
  m_ItemFarmMain = item;
  SetSelected(!withInventory && item->m_Selected);
  // Masked only when none is needed any more but some are held.
  boxMask->SetActive(withInventory && item->m_Number <= 0 && HeldNumber(item) > 0);
  if (withInventory) {
    itemFarmUI->SetItemPer(item);
    itemFarmUI->SetClickCallback([](const auto& tapped) { PopupItemInfo::ShowUp(tapped); });
  } else {
    itemFarmUI->SetItem(item);
    itemFarmUI->SetClickCallback(WhileAlive(this, &FarmItemUI::OnItemClick));
  }
}

void FarmItemUI::OnClickUnSelect() {
  // Cleared before the callback, which thus sees the item as no longer chosen.
  m_ItemFarmMain->m_Selected = false;
  CallCopy(m_ActCbUnSelect, m_ItemFarmMain);
}

DESCRIBE_CLASS(FarmItemUI)
