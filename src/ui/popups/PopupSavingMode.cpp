/*
 * Shows a dimmed screen with the player, the clock, the battery and the bonuses won while it is
 * open. OnCreate lowers the brightness and hooks AddBonus into the game; OnHidden undoes both, so
 * the two must stay paired. OnFrame refreshes the times and the battery, and closes the popup once
 * the button has been held for a full second.
 */
#include "ui/popups/PopupSavingMode.h"

#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/TimeUtils.h"
#include "engine/Stores.h"
#include "engine/Time.h"
#include "model/BonusModel.h"
#include "model/ItemConsumable.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/items/GameItemImage.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/motion/SliderBarInfo.h"

namespace Kaivern::Popup {
namespace {

constexpr float kDim = 0.5f, kBright = 1;
constexpr double timeHoldClose = 1;  // seconds

}  // namespace

Ref<PopupSavingMode> PopupSavingMode::ShowUp() {
  return OpenPopup<PopupSavingMode>("Prefabs/Common/PopupSavingMode");
}

void PopupSavingMode::OnCreate() {
  BasePopup::OnCreate();
  Device::SetBrightness(kDim);
  ShowPlayer();
  m_GameItemGold->SetActive(false);
  m_GameItemExp->SetActive(false);
  m_VerPoolItem->howToUseCellData<GameItemImage, Record>(
      [](GameItemImage& cell, const Ptr<Record>& item) { cell.SetItemBase(item); });
  // The game has one such callback, and this replaces whatever was there.
  Game::Instance().addBonusBattle = WhileAlive(this, &PopupSavingMode::AddBonus);
}

void PopupSavingMode::ShowPlayer() {
  const auto& user = GameContext::Instance().mUser;
  // 0 for what the server has not sent.
  const auto look = [&](int part) { return Utils::GetListValue(*user->avatar, part); };
  // Any other value leaves the avatar as the prefab has it, while the frame and VIP level are
  // still set.
  if (look(0) == 0 || look(0) == 1) m_PlayerAvatar->SetData(look(0), look(1), user->level);
  m_PlayerAvatar->SetVip(user->levelVip);
  m_PlayerAvatar->SetFrame(look(3));
  m_TextName->SetText(user->screenName);
  m_TextPower->SetText(Decimal(user->power));
}

void PopupSavingMode::OnStart() {
  BasePopup::OnStart();
  // OnFrame counts the stay from here.
  timeOpen = TimeUtils::CurrentTimeSeconds();
}

void PopupSavingMode::OnHidden() {
  Device::SetBrightness(kBright);
  Game::Instance().addBonusBattle = nullptr;
}

void PopupSavingMode::AddBonus(const BonusModel& bonus) {
  std::ranges::copy(bonus.ToListItemsModelObject(false), std::back_inserter(m_LstObjectBonus));
  // The list is a running total: like items are joined, and the cells below are redrawn from the
  // total, not from the latest bonus alone.
  m_LstObjectBonus = Utils::MergeListItem(m_LstObjectBonus);
  List<Ptr<Record>> others;
  for (const auto& item : m_LstObjectBonus) {
    // Items of other kinds count as key 0, so one whose number happens to equal that of gold or
    // experience is not taken for it.
    const ItemKey key{item.As<ItemConsumable>() ? item->m_ItemKey : 0};
    if (key != ItemKey::GOLD && key != ItemKey::EXP) {
      others.push_back(item);
      continue;
    }
    const auto& cell = key == ItemKey::GOLD ? m_GameItemGold : m_GameItemExp;
    cell->SetItemBase(item);
    cell->SetActive(true);
  }
  m_VerPoolItem->setAdapter(std::move(others));
}

void PopupSavingMode::OnFrame() {
  ShowTime();
  ShowBattery();
  if (isDown) ShowHold();
}

void PopupSavingMode::ShowTime() {
  const auto stay = TimeUtils::CurrentTimeSeconds() - timeOpen;
  // A stay of 125 seconds gives 125 / 60 = 2 and 125 % 60 = 5, shown as "2m 5s".
  m_TextTime->SetText(Decimal(stay / 60 % 60) + "m " + Decimal(stay % 60) + "s");
  const Date now = WallClock::Local(WallClock::Milliseconds());
  m_TextTimeMain->SetText(Decimal(now.hour) + ":" + Decimal(now.minute));
}

void PopupSavingMode::ShowHold() {
  // posHoldDown is a time, not a place. After 0.4 seconds of holding, 0.6 are left.
  const double left = timeHoldClose - (Time::Now() - posHoldDown);
  m_TextDesc->SetText(Decimal(RoundEven(std::max(0.0, left), 1)) + " seconds till disable");
  if (left > 0) return;
  // Cleared before closing, so later frames do not ask to close again.
  isDown = false;
  ClosePopup();
}

void PopupSavingMode::ShowBattery() {
  const float battery = Device::Battery();
  // A negative level is shown as a full battery.
  const float level = battery < 0 ? 1 : battery;
  m_SliderPin->SetValue(level);
  m_TextBatteryPercent->SetText(Decimal(level * 100) + "%");
  m_Fill->SetColor(GradientColor(m_Gradient, level));
}

void PopupSavingMode::ButtonDown() {
  // Each press starts the full second anew; earlier, shorter ones do not add up.
  posHoldDown = Time::Now();
  isDown = true;
}

void PopupSavingMode::ButtonUp() {
  // Letting go early stops the countdown and brings the hint back in its place.
  isDown = false;
  m_TextDesc->SetText("Press to disable power saving mode.");
}

DESCRIBE_CLASS(PopupSavingMode)

}  // namespace Kaivern::Popup
