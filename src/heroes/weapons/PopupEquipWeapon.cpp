/*
 * Lets the player pick the place for a weapon and sends that choice. SetData fills the cells with
 * what is worn and the second panel with the new weapon; Choose then marks a cell and shows the
 * weapon worn there in the first panel. It runs on each click on a cell, so slot, mark and panel
 * stay in step.
 */
#include "heroes/weapons/PopupEquipWeapon.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SharedUtils.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/TextItemValue.h"

using enum TutorialAction::Id;

namespace {

Ptr<ItemWeapon> WornAt(int place) {
  return SharedUtils::GetListValue(PlayerInventory::Instance().GetListWeaponEquip(), place);
}

}  // namespace

void ItemWeaponEquip::SetItem(const Ptr<ItemWeapon>& weapon, int slot) {
  slotId = slot;
  m_Weapon->SetItemForSmithy(weapon);
}

void PanelItemEquip::SetData(const Ptr<ItemWeapon>& weapon, std::int64_t power) {
  m_Weapon->SetItemForSmithy(weapon);
  // Hidden first, so that a free place does not keep the figures of the place chosen before.
  for (const auto& line : m_LstItem) line->SetActive(false);
  if (!weapon) return;
  const auto show = [this](int line, std::string_view title, const std::string& value) {
    m_LstItem[line]->SetActive(true);
    m_LstItem[line]->SetData(title, value);
  };
  show(0, "Power", Decimal(power));
  show(1, Label("LBL_DAMAGE"), Decimal(weapon->weapon->GetAttack(weapon->m_Level)) + "%");
}

Ref<PopupEquipWeapon> PopupEquipWeapon::ShowUp(const Ptr<ItemWeapon>& weapon) {
  const auto popup = OpenPopup<PopupEquipWeapon>("Reduzivi/Prefabs/PopupEquipWeapon");
  if (popup) popup->SetData(weapon);
  return popup;
}

void PopupEquipWeapon::OnStart() {
  GuidedPopup::OnStart();
  if (TutorialManager::Instance().IsAt(ACT_USE_WEAPON_CLICK_EQUIP)) DoneTutorialAction();
}

void PopupEquipWeapon::SetData(const Ptr<ItemWeapon>& weapon) {
  item = weapon;
  for (int i = 0; i < Size(m_ListItem); ++i) {
    m_ListItem[i]->SetItem(WornAt(i), i);
    m_ListItem[i]->m_ClickCallback = [this](int place) { Choose(place); };
  }
  m_ListEquip[1]->SetData(weapon, GameContext::Instance().mUser->power);
  // Comes after the loop, since the mark depends on the slot number that SetItem gives each cell.
  Choose(0);
}

void PopupEquipWeapon::Choose(int place) {
  slot = place;
  for (const auto& cell : m_ListItem) cell->SetGoActive(place);
  m_ListEquip[0]->SetData(WornAt(place), GameContext::Instance().mUser->power);
}

void PopupEquipWeapon::ButtonOkClick() {
  // Places count from 0 here but from 1 in the request: the first cell goes out as 1. The popup
  // closes without waiting for the answer, which PopupWeapon handles.
  m_DataSender->EquipWeapon(item->m_Id, slot + 1);
  ClosePopup();
}

Ref<Button> PopupEquipWeapon::TargetOf(int step) {
  if (step == ACT_USE_WEAPON_CHANGE_SLOT) return m_ListItem[0]->GetButton();
  return step == ACT_USE_WEAPON_CLICK_CHANGE_EQUIP ? m_ButtonOK : nullptr;
}

DESCRIBE_CLASS(ItemWeaponEquip)
DESCRIBE_CLASS(PanelItemEquip)
DESCRIBE_CLASS(PopupEquipWeapon)
