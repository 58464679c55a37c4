/*
 * Runs the cooldowns of the buttons for potions and weapons. StartCountdown sets the remaining
 * time and starts a routine that lowers it and redraws the button until it resets; IsCooling reads
 * that same time. The slot and the weapon only decide how long to cool and what else to show.
 */
#include "battle/hud/BattleButtons.h"

#include <algorithm>

#include "base/TimeUtils.h"
#include "model/BattleConfig.h"
#include "ui/items/ItemLooks.h"

void CooldownButton::StartCountdown(float seconds, float whole) {
  remainDuration = seconds;
  // The old routine must end first, or two would lower the same remainDuration and the cooldown
  // would run too fast.
  countdown.Stop();
  countdown = CountDown(whole);
}

Routine CooldownButton::CountDown(float whole) {
  constexpr float kStep = 0.1f;
  if (remainDuration > 0) uiFillImage->SetActive(true);
  for (; remainDuration > 0; remainDuration -= kStep) {
    textTime->SetText(Decimal(RoundEven(remainDuration, 1)));
    uiFillImage->SetFillAmount(whole > 0 ? std::clamp(remainDuration / whole, 0.0f, 1.0f) : 0);
    co_await Seconds(kStep);
  }
  ResetCountdown();
}

void CooldownButton::ResetCountdown() {
  remainDuration = 0;
  textTime->SetText("");
  uiFillImage->SetFillAmount(0);
  uiFillImage->SetActive(false);
}

// A cell keeps what it held until it is told of nothing, and its amount until it is given nothing.
void ItemSlotUI::SetItem(const Ptr<ItemConsumable>& item) {
  itemConsumable->SetItem(item);
  if (!item) itemConsumable->SetNull();
  itemConsumable->SetActive(itemConsumable->HasItem());
  ShowActive(itemConsumable->HasItem());
}

void ItemSlotUI::ShowCD() {
  const float seconds = BattleConfig::P_TimeDelayActiveItem;
  StartCountdown(seconds, seconds);
}

void WeaponUI::OnCreate() { SetData(nullptr); }

void WeaponUI::SetData(const Ptr<ItemWeapon>& weapon) {
  item->SetActive(static_cast<bool>(weapon));
  if (weapon) item->SetItem(weapon);
  duration = weapon ? weapon->m_TimeCd : 0;
  numActiveSkill = weapon ? weapon->m_NumActiveSkill : 0;
  goCharge->SetActive(numActiveSkill > 1);
  ShowCharge(0);
}

void WeaponUI::ShowCharge(float part) {
  uiFillSkill->SetFillAmount(part);
  // The exact comparison works because a full charge is a number divided by itself, which gives
  // exactly 1.
  goActiveSkill->SetActive(part == 1);
}

void WeaponUI::ShowCD(std::int64_t skillsUsed, std::int64_t activeDelay) {
  timeActiveSkill = TimeUtils::CurrentTimeMillis() + activeDelay;
  StartCountdown(duration, duration);
  // A weapon with 4 throws to a charge shows 1/3 after the first, is full after the third, and is
  // empty again after the fourth. The condition also keeps the divisor above 0.
  if (numActiveSkill > 1)
    ShowCharge(static_cast<float>(skillsUsed % numActiveSkill) /
               static_cast<float>(numActiveSkill - 1));
}

void WeaponUI::ForceUpdateCD(std::int64_t milliseconds) {
  // The whole stays the weapon's full duration, so 1500 milliseconds left of 3 seconds fill half
  // the image.
  if (milliseconds != 0) StartCountdown(static_cast<float>(milliseconds) / 1000, duration);
}

bool WeaponUI::HasActiveSkill() const { return TimeUtils::CurrentTimeMillis() > timeActiveSkill; }

bool WeaponUI::IsReady() const { return item->IsActive() && !IsCooling(); }

DESCRIBE_CLASS(CooldownButton)
DESCRIBE_CLASS(ItemSlotUI)
DESCRIBE_CLASS(WeaponUI)
