/*
 * Joins the buttons of the battle screen to the fight. Presses go out through Relay to two
 * callbacks, while weapons, potions and the auto mode are drawn from the inventory and the user's
 * settings. The settings own the list of slots; itemSlot is a copy of what was last drawn, which
 * Tick compares to notice changes.
 */
#include "battle/hud/BattleUI.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/SharedUtils.h"
#include "battle/hud/BattleButtons.h"
#include "engine/Time.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "net/Ping.h"
#include "ui/lists/DisplayObjectPool.h"
#include "ui/popups/PopupRegisterItem.h"

namespace {

// Returns a reference to the shared settings, so what UpdateListItem writes through it is seen by
// all who read them.
const Ptr<UserSettingsModel>& Settings() { return GameContext::Instance().mUserSetting; }

// None for an empty slot, and for a potion that is used up.
Ptr<ItemConsumable> PotionOf(std::int64_t key) {
  const auto item =
      key > 0 ? PlayerInventory::Instance().GetItemConsumModelByKey(Int32(key)) : nullptr;
  return item && item->m_Number > 0 ? item : nullptr;
}

}  // namespace

void BattleUI::OnStart() {
  MonoEventHandler::OnStart();
  UpdateWeapon();
  CheckModeAuto();
  SetUseItemSlot();
}

void BattleUI::OnFrame() { actionUpdate.UpdateTimer(Time::DeltaTime()); }

void BattleUI::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::CHANGE_AUTO_MODE) CheckModeAuto();
}

// ---- Presses

void BattleUI::Relay(std::int32_t kind, std::int32_t slot) {
  // Each press goes to both callbacks, first UICallGame and then the one for Lua, with the same
  // kind and slot.
  CallCopy(UICallGame, kind, slot);
  CallCopy(luaCallGame, kind, slot);
}

void BattleUI::ButtonUseItemClick(std::int32_t slot) {
  if (slot != 0 && slot != 1) return;
  // The cooldown starts right after the press is passed on, without waiting for an answer.
  Relay(USE_ITEM, slot);
  m_ItemSlots[slot]->ShowCD();
}

void BattleUI::ButtonUseSkillClick(std::int32_t slot) { Relay(USE_SKILL, slot); }

void BattleUI::ButtonChangeModeClick() { m_DataSender->ChangeAutoMode(); }

// The display may be gone when the popup closes.
void BattleUI::ButtonSelectClick(std::int32_t slot) {
  // The list holds two numbers for each slot, first the threshold and then the potion's key: slot
  // 1 has them at 2 and 3.
  const auto threshold = SharedUtils::GetListValue(Settings()->slotItem, 2 * slot);
  const auto popup = PopupRegisterItem::ShowUp(slot, Int32(threshold));
  if (popup) popup->closeDoneCB = WhileAlive(this, &BattleUI::SetUseItemSlot);
}

// ---- What the buttons show

void BattleUI::UpdateWeapon() {
  const auto equipped = PlayerInventory::Instance().GetListWeaponEquip();
  // Weapons and buttons are paired by index, so when their numbers differ the buttons are left as
  // they were.
  if (equipped.size() != weapons.size()) return;
  for (int i = 0; i < Size(weapons); ++i) weapons[i]->SetData(equipped[i]);
}

void BattleUI::CheckModeAuto() {
  // A mode other than these two shows neither mark.
  goAutoMode1->SetActive(Settings()->autoMode == AutoMode::NORMAL);
  goAutoMode3->SetActive(Settings()->autoMode == AutoMode::MOVE_ATTACK);
}

void BattleUI::SetUseItemSlot() {
  // The copy is taken before the early return; otherwise Tick would find a difference at each call
  // when there are too few slots.
  itemSlot = Settings()->slotItem;
  if (Size(m_ItemSlots) < 2) return;
  for (int slot = 0; slot < 2; ++slot)
    m_ItemSlots[slot]->SetItem(PotionOf(SharedUtils::GetListValue(itemSlot, 2 * slot + 1)));
}

void BattleUI::UpdateListItem(List<std::int64_t> slots) {
  Settings()->slotItem = std::move(slots);
  SetUseItemSlot();
}

// The list holds the weapon's index, the delay in milliseconds and the throws so far, and ShowCD
// takes the last two the other way round: 1, 500, 3 calls ShowCD(3, 500) on weapon 1.
void BattleUI::Cd(List<std::int64_t> thrown) { weapons[thrown[0]]->ShowCD(thrown[2], thrown[1]); }

void BattleUI::CdItem(std::int32_t slot) {
  if (m_ItemSlots[slot]->IsActive() && m_ItemSlots[slot]->IsEnabled()) m_ItemSlots[slot]->ShowCD();
}

void BattleUI::UpdateCD(List<std::int64_t> milliseconds) {
  // The list needs an entry for each weapon; an entry of 0 leaves that weapon's cooldown alone.
  for (int i = 0; i < Size(weapons); ++i) weapons[i]->ForceUpdateCD(milliseconds[i]);
}

// ---- Texts

// Lines are used in turn; one that is used again vanishes with what it showed before.
void BattleUI::AddTextBonus(std::string text) {
  const auto free =
      std::ranges::find_if(lstTextBonus, [](const auto& line) { return !line->IsActive(); });
  int next = static_cast<int>(free - lstTextBonus.begin());
  if (free == lstTextBonus.end()) next = indexNext < Size(lstTextBonus) ? indexNext : 0;
  indexNext = next + 1;
  const auto line = lstTextBonus[next];
  line->SetActive(true);
  line->SetText(text);
  CallDelayed(1, [line] { line->SetActive(false); });
}

void BattleUI::AddMultiTextInfo(List<std::string> texts) {
  for (const std::string& text : texts) AddTextBonus(text);
}

void BattleUI::Tick() {
  if (serverTime > 0) {
    Ping::StartPing();
    ShowLine();
  }
  // Catches changes to the settings that didn't come through UpdateListItem.
  if (itemSlot != Settings()->slotItem) SetUseItemSlot();
}

void BattleUI::ShowLine() {
  if (!m_TextPing || !m_TextFps) return;
  constexpr std::string_view kGreen = "#00FF00FF";
  // The bounds belong to the slower side: 39 is still green, 40 to 199 take the second colour, and
  // 200 takes the third.
  const int ping = Ping::GetPing();
  m_TextPing->SetText(Format("<color={0}>Ping: </color> <color={1}>{2}ms</color>", kGreen,
                             ping < 40    ? kGreen
                             : ping < 200 ? "#EDDB3D"
                                          : "#FF6F00",
                             ping));
  // The rate comes from the last frame alone and is cut, not rounded: a frame of 0.016 seconds
  // gives 62.
  m_TextFps->SetText(
      Format("<color={0}>FPS: {1}</color>", kGreen, Truncate(1 / Time::DeltaTime())));
}

DESCRIBE_CLASS(BattleUI)
