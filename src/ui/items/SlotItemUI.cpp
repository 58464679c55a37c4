#include "ui/items/SlotItemUI.h"

#include "model/ItemEquipmentModel.h"
#include "model/PlayerInventory.h"
#include "shell/CanvasHelper.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/PopupItemEquipmentInfo.h"

bool SlotItemUI::Takes(const ItemEquipmentModel& model) const {
  return m_TypeEquip != SlotEquipType::NONE && model.m_TypeEquip == m_TypeEquip;
}

void SlotItemUI::SetData(const Items& lstItemEquiped, bool isClickItem) {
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
  popup->m_CbCountdownToZero = WhileAlive(this, [=, this] { UnEquipItem(model, true); });
  popup->m_CbUpAccess = [slot = Ref(this)](const Ptr<ItemEquipmentModel>& upgraded) {
    if (!slot || !slot->Takes(*upgraded)) return;
    slot->m_ItemEquipModel = upgraded;
    slot->SetItemEquip(upgraded, true);
  };
}

void SlotItemUI::UnEquipItem(const Ptr<ItemEquipmentModel>& model, bool isHaveTime) {
  m_ItemEquipModel = nullptr;
  model->m_IsEquip = false;
  PlayerInventory::Instance().TakeOffItemEquipment(model->m_Id);
  if (isHaveTime) {
    model->m_TimeExpire = 0;
    model->m_IsExpired = true;
  }
  PlayerInventory::Instance().UpdateItemEquipment(model);
  CallCopy(m_CbUnEquip, model);
  m_DataSender->EquipmentUnEquip(model->m_Id);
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
