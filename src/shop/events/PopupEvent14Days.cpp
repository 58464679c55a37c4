/*
 * Runs the calendar of daily gifts: it draws a cell a day, lets a gift be claimed and offers a
 * missed one for gems. OnStart asks for the status, and SetStatus builds the records from the
 * answer and the configured rewards. A click in a cell goes through Receive, which asks for
 * consent if the day was missed, then Claim and SendClaim, which plays an effect before the
 * request. The answer to a claim brings new statuses, which TakeReward writes into the same
 * records before the cells are drawn again.
 */
#include "shop/events/PopupEvent14Days.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "base/SharedUtils.h"
#include "config/DbManager.h"
#include "config/NamedSettings.h"
#include "model/BonusModel.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "ui/NotifyManager.h"
#include "ui/items/GameItem.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupShowBonus.h"

namespace Kaivern::Event {

Ref<PopupEvent14Days> PopupEvent14Days::ShowUp() {
  return OpenPopup<PopupEvent14Days>("_Event/Event14Days/Prefabs/PopupEvent14Days");
}

void PopupEvent14Days::OnCreate() {
  BasePopup::OnCreate();
  m_ParticleReceive->SetActive(false);
  // No records exist yet, so this hides the cells until the first status arrives.
  ShowDays();
}
void PopupEvent14Days::OnStart() { m_DataSender->Event14DaysStatus(); }

void PopupEvent14Days::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::EVENT_14_DAYS_STATUS:
      return SetStatus(Parse<CommonVector>(data).aLong);
    case IAction::EVENT_14_DAYS_REWARD:
    case IAction::EVENT_14_DAYS_RE_TICK:
      return TakeReward(Parse<ListCommonVector>(data));
    case IAction::UPDATE_NEXT_DAY:
      if (IsShow()) m_DataSender->Event14DaysStatus();
      return;
  }
}

// The seconds left, the present day, and the status of each.
void PopupEvent14Days::SetStatus(const List<std::int64_t>& status) {
  m_TextCountdown->SetCountdownTime(status[0], "", Label("LBL_TIME_REMAIN") + ": ");
  m_CurrentTick = Int32(status[1]);
  const auto& rewards = DbManager::GetInstance()->m_ConfigEvent->bonus14day;
  m_LstCellData.clear();
  // The first two values are not days: 16 values and 14 rewards give 14 records, and day i has its
  // status at i + 2.
  for (int i = 0; i < std::min(Size(status) - 2, Size(rewards)); ++i) {
    const auto day = m_LstCellData.emplace_back(Make<Event14DaysCellData>());
    day->m_Index = i;
    day->m_Status = StatusType{Int32(status[i + 2])};
    day->m_BonusItemPreview =
        BonusModel::ParseBonusPreview(SharedUtils::ConvertListIntToLong(rewards[i]));
    day->m_CurrentTick = m_CurrentTick;
  }
  ShowDays();
  NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_NOTIFY_EVENT_14_DAYS);
}

void PopupEvent14Days::TakeReward(const ListCommonVector& answer) {
  PopupShowBonus::ShowUp(answer.aVector[0].aLong, true, true);
  const auto& statuses = answer.aVector[1].aLong;
  // Here the statuses start at 0, unlike in SetStatus, and the present day is left as it was.
  for (int i = 0; i < std::min(Size(statuses), Size(m_LstCellData)); ++i)
    m_LstCellData[i]->m_Status = StatusType{Int32(statuses[i])};
  ShowDays();
}

void PopupEvent14Days::ShowDays() {
  for (int i = 0; i < Size(m_LstCellItem); ++i) {
    auto& cell = *m_LstCellItem[i];
    cell.SetActive(i < Size(m_LstCellData));
    if (i >= Size(m_LstCellData)) continue;
    cell.SetData(m_LstCellData[i]);
    cell.m_CbReceive = [this](const Day& day) { Receive(day); };
  }
}

void PopupEvent14Days::Receive(const Day& day) {
  if (!day->IsItemCanReTick()) return Claim(day);
  constexpr int kForOneDay = 1;
  const int price = DbManager::GetInstance()->m_ConfigEvent->feeReTick[kForOneDay];
  Popup::PopupMessage::ShowUp(
      Label("LBL_RECHECKIN"),
      LanguagesHelper::GetTranslationFormat("MSG_RE_CHECKIN_NEED_GEM", price), Label("LBL_ACCEPT"),
      WhileAlive(this, [this, day] { Claim(day); }), Label("LBL_NO"));
}

void PopupEvent14Days::Claim(const Day& day) {
  // A click while the effect of an earlier claim runs is dropped, so it sends no second request.
  if (!claiming_.IsRunning()) claiming_ = SendClaim(day);
}

// Takes the day by value: the routine goes on after the pause, when the caller's reference may no
// longer be valid.
Routine PopupEvent14Days::SendClaim(Day day) {
  constexpr float kEffect = 0.35f;  // seconds
  m_ParticleReceive->SetActive(true);
  m_ParticleReceive->Play();
  co_await Seconds(kEffect);
  // Decided after the pause, so the request fits the record's status at that moment.
  if (day->IsItemCanReTick())
    m_DataSender->Event14DaysReTickReward(day->m_Index);
  else
    m_DataSender->Event14DaysRewardTick(day->m_Index);
  m_ParticleReceive->SetActive(false);
}

void Event14CellItem::SetData(const Ptr<Event14DaysCellData>& day) {
  m_MainData = day;
  const auto reward = day->m_BonusItemPreview->ToListModelObject(false);
  m_GameItem->SetActive(!reward.empty());
  if (!reward.empty()) m_GameItem->SetItem(reward[0]);
  m_TextNumDays->SetText(Decimal(day->m_Index + 1));

  const bool isReady = day->m_Status == StatusType::CAN_COLLECT;
  // With the present day at 3, an uncollected day of index 1 shows the button with the icon for a
  // late claim; index 3 shows the button with the glow once its status is CAN_COLLECT.
  const bool isMissed = day->IsItemCanReTick();
  m_GoReceived->SetActive(day->m_Status == StatusType::DONE);
  m_GoButtonCollect->SetActive(isMissed || isReady);
  m_GoIconReTick->SetActive(isMissed);
  m_GoEffCollect->SetActive(isReady && !isMissed);
  m_ImgTitle->SetSprite(isReady ? "_QVEX/_Event/Event14Days/Images/14d_cell_cancollect"
                                : "_QVEX/_Event/Event14Days/Images/14d_cell_day");
}

DESCRIBE_CLASS(PopupEvent14Days)
DESCRIBE_CLASS(Event14CellItem)
const bool isPopupEvent14DaysKnown = Screens::PopupEvent14Days.LeadsTo(&PopupEvent14Days::ShowUp);

}  // namespace Kaivern::Event
