/*
 * Shows what is worn in one equipment slot, as a cell or as a picture with a level. A tap on the
 * cell opens an info popup, whose callbacks either take the item off or put its upgraded form into
 * the slot. Taking off updates the slot, the inventory and the item, then tells the owner and last
 * m_DataSender.
 */
#include "ui/items/SlotItemUI.h"

#include "model/ItemEquipmentModel.h"
#include "model/PlayerInventory.h"
#include "shell/CanvasHelper.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/PopupItemEquipmentInfo.h"

// A slot of type NONE takes nothing, not even an item of type NONE.
bool SlotItemUI::Takes(const ItemEquipmentModel& model) const {
  return m_TypeEquip != SlotEquipType::NONE && model.m_TypeEquip == m_TypeEquip;
}

void SlotItemUI::SetData(const Items& lstItemEquiped, bool isClickItem) {
  // Emptied first, so a hero with nothing for this slot leaves it blank.
  Activate(m_ItemEquipUI, false);
  m_ItemEquipModel = nullptr;
  for (const auto& item : lstItemEquiped) {
    if (!Takes(*item)) continue;
    m_ItemEquipModel = item;
    Activate(m_ItemEquipUI, true);
    if (m_ItemEquipUI) SetItemEquip(item, isClickItem);
    return;
  }
}

void SlotItemUI::SetItemEquip(const Ptr<ItemEquipmentModel>& model, bool isClickItem) {
  m_ItemEquipUI->SetItem(model, true, true);
  if (isClickItem)
    m_ItemEquipUI->SetClickCallback([this](const auto& tapped) { ShowInfo(tapped); });
}

void SlotItemUI::ShowInfo(const Ptr<ItemEquipmentModel>& model) {
  const auto popup = PopupItemEquipmentInfo::ShowUp(model);
  if (!popup) return;
  popup->SetAction(nullptr, WhileAlive(this, [=, this] { UnEquipItem(model, false); }));
  // The end of the countdown takes the item off as the button does, but also marks it as expired.
  popup->m_CbCountdownToZero = WhileAlive(this, [=, this] { UnEquipItem(model, true); });
  popup->m_CbUpAccess = [slot = Ref(this)](const Ptr<ItemEquipmentModel>& upgraded) {
    // The slot may be gone by the time of the upgrade, so the Ref is tested before use.
    if (!slot || !slot->Takes(*upgraded)) return;
    slot->m_ItemEquipModel = upgraded;
    slot->SetItemEquip(upgraded, true);
  };
}

// While its new stats come, the inventory gets another object for it.
void SlotItemUI::UnEquipItem(const Ptr<ItemEquipmentModel>& model, bool isHaveTime) {
  auto& inventory = PlayerInventory::Instance();
  const auto held = inventory.GetItemEquipmentById(model->m_Id);
  const auto item = held ? held : model;
  m_ItemEquipModel = nullptr;
  inventory.TakeOffItemEquipment(item->m_Id);
  item->m_IsEquip = false;
  if (isHaveTime) {
    item->m_TimeExpire = 0;
    item->m_IsExpired = true;
  }
  // By now the slot is empty and the item's flags are set, so the owner can show its slots anew
  // from them.
  CallCopy(m_CbUnEquip, item);
  m_DataSender->EquipmentUnEquip(item->m_Id);
}

void SlotItemUI::HideTextAndImgItemEquip() {
  Activate(m_TextLevelItemEquip, false);
  Activate(m_ImageItemEquip, false);
}

void SlotItemUI::SetDataOnlyImg(const Items& lstItem) {
  HideTextAndImgItemEquip();
  for (const auto& item : lstItem) {
    if (!Takes(*item)) continue;
    Activate(m_ImageItemEquip, true);
    Activate(m_TextLevelItemEquip, true);
    if (m_ImageItemEquip) m_ImageItemEquip->SetSprite(ItemPicture(item));
    if (m_TextLevelItemEquip) m_TextLevelItemEquip->SetText("+" + Decimal(item->m_Level));
  }
}

DESCRIBE_CLASS(SlotItemUI)
