/*
 * Shows one weapon with its description, the gains tied to its levels, and its figures on two
 * tabs. ShowUp stores the weapon before SetData, because the drawing methods read m_Item.
 * ReloadItem draws the gains and then the figures, while a change of tab redraws the figures
 * alone. The answer to an upgrade replaces m_Item and goes through ReloadItem again.
 */
#include "heroes/weapons/PopupUpgradeWeapon.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "engine/Log.h"
#include "heroes/weapons/PopupEquipWeapon.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/popups/Toast.h"

using enum TutorialAction::Id;

namespace {

// These values stand in upLevel next to the level that brings the gain. Another value gives an
// empty name in NameOf.
enum Gain { RAY = 1, PENETRATION = 2 };

std::string NameOf(int gain) {
  if (gain == RAY) return Label("LBL_NUMBER_RAY") + " +1";
  return gain == PENETRATION ? Label("LBL_NUMBER_PENETRATION") + " +1" : "";
}

}  // namespace

void ItemInfoLevel::SetData(int level, std::string_view gain, bool isReached) {
  m_TextLevel->SetText(Format("Lv.{0} ", level));
  m_TextValue->SetText(gain);
  m_ImgTick->SetActive(isReached);
}

void ItemLineUpgradeWepon::SetData(std::string_view title, std::string_view value,
                                   const Color& color) {
  m_TextTile->SetText(title);
  m_TextDesc->SetText(value);
  m_TextDesc->SetColor(color);
}

Ref<PopupUpgradeWeapon> PopupUpgradeWeapon::ShowUp(const Ptr<ItemWeapon>& weapon,
                                                   PopupWeaponUpgradeMode mode) {
  // Both are needed: the item holds the player's level, and its table row holds the figures that
  // the later methods read without asking again.
  if (!weapon || !weapon->weapon) {
    Log::Error("The tables lack the weapon to show");
    return nullptr;
  }
  const auto popup = OpenPopup<PopupUpgradeWeapon>("Reduzivi/Prefabs/PopupUpgradeWeapon");
  if (!popup) return nullptr;
  popup->m_Item = weapon;
  popup->SetData(mode);
  return popup;
}

void PopupUpgradeWeapon::SetData(PopupWeaponUpgradeMode mode) {
  m_TextTitle->SetText(m_Item->m_NameItem);
  m_TextDesc->SetText(m_Item->weapon->GetDesc(m_Item->m_Level));
  // The bottom panel needs both a mode other than MODE_VIEW and a weapon that the player has.
  m_PanelBot->SetActive(mode != PopupWeaponUpgradeMode::MODE_VIEW && m_Item->m_IsHasItem);
  ReloadItem();
}

void PopupUpgradeWeapon::OnStart() {
  GuidedPopup::OnStart();
  // The listener is set before the tab is activated, so that a report made during that call
  // already reaches this popup.
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(TAB_BUTTON_EQUIP);
  if (TutorialManager::Instance().IsAt(ACT_USE_WEAPON_PICK_ITEM_WEAPON)) DoneTutorialAction();
}

void PopupUpgradeWeapon::OnTabActive(int, int buttonTabId) {
  m_CurTab = buttonTabId;
  ShowFigures();
}

void PopupUpgradeWeapon::ReloadItem() {
  m_GoItem->ClearItemClickCallback(true);
  m_GoItem->SetItem(m_Item);
  // ReloadItem runs again after an upgrade, and without this the rows would stand there twice.
  m_BoxItemInfo->ClearChildren();
  const auto& gains = *m_Item->weapon->upLevel;
  // The list holds pairs of level and gain. With {5, 1, 10, 2} and an owned weapon at level 7, the
  // ray at 5 is ticked and the penetration at 10 is not.
  for (int i = 0; i + 1 < Size(gains); i += 2) {
    ItemInfoLevel* row = Instantiate(m_ItemInforLevel, m_BoxItemInfo.Get());
    row->SetActive(true);
    row->SetData(gains[i], NameOf(gains[i + 1]),
                 m_Item->m_IsHasItem && m_Item->m_Level >= gains[i]);
  }
  ShowFigures();
}

// ---- Figures

void PopupUpgradeWeapon::ShowFigures() {
  // AddLine counts up from here, and the loop below hides the lines that were not reached. If four
  // are added, those at 0 to 3 show.
  lines_ = 0;
  if (m_CurTab == TAB_BUTTON_EQUIP) ShowEquipEffects();
  if (m_CurTab == TAB_PASSIVE_EFFECT) ShowPassiveEffects();
  for (int i = 0; i < Size(lstLine); ++i) lstLine[i]->SetActive(i < lines_);
}

void PopupUpgradeWeapon::AddLine(std::string_view title, std::string_view value,
                                 const Color& color) {
  lstLine[lines_++]->SetData(title, value, color);
}

// Counts the pairs of that kind whose level is reached. With {5, 1, 10, 1, 15, 2} at level 12, RAY
// gives 2 and PENETRATION gives 0. A weapon that the player lacks gives 0, so its base figures
// show.
int PopupUpgradeWeapon::NumberOfGains(int kind) const {
  if (!m_Item->m_IsHasItem) return 0;
  const auto& gains = *m_Item->weapon->upLevel;
  int number = 0;
  for (int i = 0; i + 1 < Size(gains); i += 2)
    number += gains[i] <= m_Item->m_Level && gains[i + 1] == kind;
  return number;
}

void PopupUpgradeWeapon::ShowEquipEffects() {
  const auto& row = *m_Item->weapon;
  // Without an attack this line is left out and the next ones move up.
  if (const int attack = row.GetAttack(m_Item->m_Level); attack > 0)
    AddLine(Label("LBL_DAMAGE"), Decimal(attack) + "%",
            Utils::GetColorByRank(static_cast<int>(m_Item->m_Rank)));
  AddLine(Label("LBL_NUMBER_RAY"), Decimal(row.baseShot[0] + NumberOfGains(RAY)));
  // The shown number is one below the table's: 3 in baseShot[1] with one gain reached shows 3 - 1
  // + 1 = 3.
  AddLine(Label("LBL_NUMBER_PENETRATION"),
          Decimal(row.baseShot[1] - 1 + NumberOfGains(PENETRATION)));
  AddLine(Label("LBL_COOLDOWN"), Decimal(row.cooldown));
}

void PopupUpgradeWeapon::ShowPassiveEffects() {
  const auto& passive = *m_Item->weapon->passive;
  for (int i = 0; i + 2 < Size(passive); i += 3) {
    const auto stat = DbManager::GetInstance()->pointInfos.Find(Int32(passive[i]));
    // Each three values are a stat, its value at level 1 and its growth per level. With 2 and 0.5
    // at level 5 this is 2 + 0.5 * 4 = 4. A stat that the table lacks takes up no line.
    const float value = passive[i + 1] + passive[i + 2] * static_cast<float>(m_Item->m_Level - 1);
    if (stat) AddLine(stat->name, Decimal(value) + stat->donvi);
  }
}

// ---- What the player does with it

void PopupUpgradeWeapon::ButtonEquidClick() {
  PopupEquipWeapon::ShowUp(m_Item);
  ClosePopup();
}

void PopupUpgradeWeapon::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  if (service == IAction::UPGRADE_WEAPON) OnUpgraded(Parse<ListCommonVector>(data).aVector);
}

void PopupUpgradeWeapon::OnUpgraded(const List<CommonVector>& rows) {
  GameContext::Instance().mUser->SetPoint(rows[0]);
  m_Item = PlayerInventory::Instance().GetItemWeapon(m_Item->m_Id);
  // No level is read from the answer, so it is raised by one here. It has to happen before
  // ReloadItem, which ticks the gains by level.
  m_Item->AddLevel(1);
  ReloadItem();
  Toast::ShowUp(rows[1].aString[0]);
}

Ref<Button> PopupUpgradeWeapon::TargetOf(int step) {
  return step == ACT_USE_WEAPON_CLICK_EQUIP ? m_ButtonEquip : nullptr;
}

void PopupUpgradeWeapon::OnTargetClicked(int) {}  // the screen that has opened goes on

DESCRIBE_CLASS(ItemInfoLevel)
DESCRIBE_CLASS(ItemLineUpgradeWepon)
DESCRIBE_CLASS(PopupUpgradeWeapon)
const bool isPopupUpgradeWeaponKnown =
    Screens::PopupUpgradeWeapon.LeadsTo(&PopupUpgradeWeapon::ShowUp);
