/*
 * Shows a tool slot with its item's picture and count, or greyed with its first picture when
 * nothing is held. The stored item only gives the type and key: UpdateItem looks both up anew in
 * the inventory and draws what it finds.
 */
#include "farm/scene/FarmToolUI.h"

#include "farm/scene/HeldFarmItems.h"
#include "ui/items/ItemPictures.h"
#include "ui/lists/TabManager.h"

void FarmToolUI::OnCreate() {
  // Scale and picture are taken before SetOn and UpdateItem overwrite them, since both go back to
  // these values later.
  curScale = imgItem->gameObject().LocalScale();
  cacheImage = imgItem->GetSprite();
  const Ref<TabButton> tab = GetComponent<TabButton>();
  tab->cbOut = WhileAlive(this, &FarmToolUI::SetOn);
  SetOn(tab->IsOn());
  UpdateItem();
}

void FarmToolUI::SetItem(const Ptr<ItemFarmModel>& item) {
  farmMode = item;
  const bool isHeld = item->m_Number > 0;
  imgItem->SetSprite(item->GetImage());
  SetGrey(*imgItem, !isHeld);
  boxNumber->SetActive(isHeld);
  txtNumber->SetText(Decimal(item->m_Number));
}

// What the slot keeps may be of a time before a lost connection.
Ptr<ItemFarmModel> FarmToolUI::Held() const {
  return HeldFarmItem(farmMode->m_TypeFarm, farmMode->m_ItemKey);
}

void FarmToolUI::UpdateItem() {
  const auto held = Held();
  held ? SetItem(held) : SetDefaultItem();
}

void FarmToolUI::SetDefaultItem() {
  // Without a number text the slot keeps its picture, ungreyed.
  if (!txtNumber) return;
  imgItem->SetSprite(cacheImage);
  SetGrey(*imgItem, true);
  boxNumber->SetActive(false);
}

void FarmToolUI::SetOn(bool value) {
  imgItem->gameObject().SetLocalScale(value ? Vector2{scaleValue, scaleValue} : curScale);
}

DESCRIBE_CLASS(FarmToolUI)
