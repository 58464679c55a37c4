/*
 * Runs the two daily quest boards: quests that give points, and a track of chests that the points
 * open. Choosing a tab asks for that board's status, and TakeStatus spreads the answer over the
 * countdown, points, chests and quests. Collecting a quest only sends a request and remembers
 * where the tap was; the next status with more points starts the flight from there and holds back
 * the new list for a moment. m_CurrentQuestType says which board counts, and answers for the other
 * one are not drawn.
 */
#include "shop/quests/PopupHomeQuest.h"

#include "base/SharedUtils.h"
#include "config/DbManager.h"
#include "config/NamedSettings.h"
#include "engine/Template.h"
#include "model/BonusModel.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextAnimCount.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "shop/quests/CellHomeQuest.h"
#include "shop/quests/QuestOrder.h"
#include "ui/NotifyManager.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/motion/StarFlight.h"
#include "ui/popups/PopupShowBonus.h"

namespace Kaivern::HomeQuest {

Ref<PopupHomeQuest> PopupHomeQuest::ShowUp() {
  // The dot of TAB_D goes on every opening, even when OnCreate then starts with TAB_C.
  NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_QUEST_D);
  return OpenPopup<PopupHomeQuest>("HomeQuest/Prefabs/PopupHomeQuest");
}

void PopupHomeQuest::OnCreate() {
  BasePopup::OnCreate();
  tabManager->m_Listener = this;
  // When the time is up the board is asked for anew. The board is read at that moment, so it is
  // the one then on show.
  countdownTimeRemain->SetCountDownToZeroCallback(
      [this] { m_DataSender->DailyQuestStatus(m_CurrentQuestType); });
  verticalPoolQuest->howToUseCellData<CellHomeQuest, CellDailyQuest>(
      [this](CellHomeQuest& cell, const Ptr<CellDailyQuest>& quest) {
        cell.SetData(quest, m_CurrentQuestType);
        cell.SetClickCbReceive(
            [this](const auto& chosen, const auto& point) { Receive(*chosen, point); });
        cell.SetClickCbGoTo([this](GoToFunction place) {
          // The reference is tested after GoTo, so that ClosePopup is called only if the popup
          // still exists by then.
          const Ref self(this);
          Utils::GoTo(place);
          if (self) self->ClosePopup();
        });
      });
  const int board = m_DropPositionType == GoToFunction::QUEST_C ? TAB_C : TAB_D;
  tabManager->SetTabActive(board);
  OnTabActive(0, board);
}

void PopupHomeQuest::OnTabActive(int, int buttonTabId) {
  // Any number other than TAB_D counts as TAB_C.
  m_CurrentQuestType = buttonTabId == TAB_D ? TAB_D : TAB_C;
  m_GoTextFly = nullptr;
  // A delayed list still belongs to the board just left and must not appear on the new one. The
  // flight marker above is dropped for the same reason.
  waiting_.Stop();
  m_DataSender->DailyQuestStatus(m_CurrentQuestType);
  NotifyManager::Instance().RemoveNotifyId(m_CurrentQuestType == TAB_D ? NotifyOfType::ID_QUEST_D
                                                                       : NotifyOfType::ID_QUEST_C);
}

void PopupHomeQuest::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::DAILY_QUEST_STATUS) {
    TakeStatus(Parse<ListCommonVector>(data));
  } else if (service == IAction::DAILY_QUEST_REWARD_RECEIVE) {
    const auto answer = Parse<ListCommonVector>(data);
    PopupShowBonus::ShowUp(answer.aVector[0].aLong, true, true);
    const auto asked = m_DataSender->Asked();
    // The bonus is shown in any case, but the chest statuses are used only for the board on show.
    // With no request to compare, they are taken to belong to it.
    if (!asked || asked->aLong[0] == m_CurrentQuestType)
      SetBoxSliderRewardState(answer.aVector[1].aLong);
  }
}

// The seconds left, two numbers that nothing shows, the points and the board; then the chests and
// the quests.
void PopupHomeQuest::TakeStatus(const ListCommonVector& status) {
  const auto& about = status.aVector[0].aLong;
  if (about[4] != m_CurrentQuestType) return;  // the player has turned to the other one
  countdownTimeRemain->SetCountdownTime(about[0]);
  // The points must be stored before the chests are drawn, because their marks and the slider read
  // them. Going from 40 to 60 keeps a pending flight, while 60 followed by 60 drops it.
  const int before = std::exchange(m_CurrPoint, Int32(about[3]));
  if (m_CurrPoint <= before) m_GoTextFly = nullptr;  // no quest was collected
  SetBoxSliderRewardState(status.aVector[1].aLong);
  if (m_GoTextFly)
    PlayAnim(m_GoTextFly);
  else
    textCurrentPoint->SetData(m_CurrPoint, 0);
  SetListCellQuest(status.aVector[2].aLong);
}

// ---- Quests

void PopupHomeQuest::SetListCellQuest(const List<std::int64_t>& progress) {
  m_ListCellDailyQuest.clear();
  // Each quest takes three numbers: id, progress and status. The bound skips an incomplete end, so
  // seven numbers give two quests.
  for (int i = 0; i + 2 < Size(progress); i += 3) {
    const auto row = DbManager::GetInstance()->GetQuestModelById(Int32(progress[i]));
    // An id that the table does not have is left out, and the remaining quests are still shown.
    if (!row) continue;
    const auto quest = m_ListCellDailyQuest.emplace_back(Make<CellDailyQuest>());
    quest->m_DailyQuestModel = row;
    quest->m_NumCurrDone = Int32(progress[i + 1]);
    quest->m_StatusType = StatusType{Int32(progress[i + 2])};
  }
  SortByStatus(m_ListCellDailyQuest, &CellDailyQuest::m_StatusType);
  // A list still waiting from an earlier answer is stopped first, so that only one delayed showing
  // is pending.
  waiting_.Stop();
  if (m_GoTextFly)
    waiting_ = ShowQuestsLater();
  else
    verticalPoolQuest->setAdapter(Utils::GenListObject(m_ListCellDailyQuest));
}

// While points fly, the list still offers what has just been collected.
void PopupHomeQuest::Receive(const CellDailyQuest& chosen, const Ref<GameObject>& point) {
  // The cell may still show an old record, so the quest is looked up by its table row in the
  // newest list and the status is checked there. This stops a second request for a quest already
  // collected.
  const auto quest =
      First(m_ListCellDailyQuest, &CellDailyQuest::m_DailyQuestModel, chosen.m_DailyQuestModel);
  if (!quest || quest->m_StatusType != StatusType::CAN_COLLECT) return;
  // Nothing flies yet. TakeStatus starts the flight once the server reports more points.
  m_GoTextFly = point;
  m_DataSender->DailyQuestReceive(m_CurrentQuestType, chosen.m_DailyQuestModel->m_QuestId);
}

Routine PopupHomeQuest::ShowQuestsLater() {
  co_await Seconds(0.5f);
  // The member is read after the wait, so the list shown is the newest one.
  verticalPoolQuest->setAdapter(Utils::GenListObject(m_ListCellDailyQuest));
}

void PopupHomeQuest::PlayAnim(const Ref<GameObject>& point) {
  constexpr float kScale = 0.3f, kCounting = 1;
  // The tapped object itself serves as the star. The marker stays set until arrival, so a status
  // that comes during the flight with more points also delays its list.
  FlyStars(*this, {.star = point,
                   .parent = tfBoxTextFly,
                   .target = goTextFlyTo,
                   .from = point->Position(),
                   .scale = kScale,
                   .onStart = [this] { textCurrentPoint->SetData(m_CurrPoint, kCounting); },
                   .onArrival = WhileAlive(this, [this] { m_GoTextFly = nullptr; })});
}

// ---- Chests

void PopupHomeQuest::SetBoxSliderRewardState(const List<std::int64_t>& statuses) {
  const auto& config = *DbManager::GetInstance()->m_ConfigDailyQuest;
  const bool isFirst = m_CurrentQuestType == TAB_D;
  const auto& rewards = isFirst ? config.aBonusQuest : config.aBonusQuestC;
  const auto& points = isFirst ? config.pointState : config.pointStateC;
  // The empty state comes first, so the chest with index 0 stands at position 1. Requests use
  // m_Index and not the position.
  listCellRewardState = {Make<CellRewardState>()};
  // The shortest of the three lists sets the limit, so no chest is made without its reward, its
  // points and its status.
  for (int i = 0; i < std::min({Size(rewards), Size(points), Size(statuses)}); ++i) {
    const auto chest = listCellRewardState.emplace_back(Make<CellRewardState>());
    chest->m_Index = i;
    chest->m_BonusModel =
        BonusModel::ParseBonusPreview(SharedUtils::ConvertListIntToLong(rewards[i]));
    chest->m_PointState = points[i];
    chest->m_Status = StatusType{Int32(statuses[i])};
  }
  ShowChests();
  SetSlider();
}

void PopupHomeQuest::ShowChests() {
  auto markers = tfSlider->Children();
  // The slider's first child is kept and the rest, the markers of the last drawing, are destroyed.
  // Whatever must survive has to be that first child.
  for (std::size_t i = 1; i < markers.size(); ++i) DestroyNow(markers[i]);
  const int last = Size(listCellRewardState) - 1;
  for (int i = 0; i < last; ++i) {
    auto& marker = *Instantiate(goMarker, tfSlider.Get());
    // With the empty state and three chests, last is 3: markers stand at 0, 1/3 and 2/3, and the
    // final chest goes to cellRewardMaxx. With the empty state alone the loop does not run, so
    // nothing is divided by 0.
    const Vector2 place{static_cast<float>(i) / static_cast<float>(last), 0.5f};
    marker.gameObject().SetAnchors(place, place);
    marker.SetActive(true);
    Show(marker, listCellRewardState[i], false);
  }
  Show(*cellRewardMaxx, listCellRewardState.back(), true);
}

void PopupHomeQuest::Show(CellRewardStatus& cell, const Ptr<CellRewardState>& chest, bool isLast) {
  cell.SetClickReceiveCb([this](const auto& clicked) { ClickChest(clicked); });
  cell.SetData(chest, m_CurrPoint, isLast);
}

void PopupHomeQuest::ClickChest(const Ptr<CellRewardState>& chest) {
  // The cell passes on every tap, so this is where chests that cannot be collected are held back.
  if (chest->m_Status == StatusType::CAN_COLLECT)
    m_DataSender->DailyQuestRewardReceive(m_CurrentQuestType, chest->m_Index);
}

// Each stretch between two chests takes an equal share.
void PopupHomeQuest::SetSlider() {
  List<int> points = {0};
  for (const auto& chest : listCellRewardState)
    if (chest->m_PointState > 0) points.push_back(chest->m_PointState);
  // The steps must ascend for this search. With steps 0, 20, 50 and 100 and 35 points, next is 50,
  // one full stretch lies before it and the share is 15/30, so the slider stands at 1.5/3 = 0.5.
  // That fits the markers, which are spaced evenly too.
  const auto next = std::ranges::upper_bound(points, m_CurrPoint);
  // At or above the last step the bar is full, and below 0 it is empty. Leaving here also keeps
  // next[-1] and *next inside the list.
  if (next == points.end() || next == points.begin())
    return sliderReward->SetValue(next == points.end() ? 1 : 0);
  const auto before = static_cast<float>(next - points.begin() - 1);
  const float share =
      static_cast<float>(m_CurrPoint - next[-1]) / static_cast<float>(*next - next[-1]);
  sliderReward->SetValue((before + share) / static_cast<float>(points.size() - 1));
}

DESCRIBE_CLASS(PopupHomeQuest)
const bool isPopupHomeQuestKnown = Screens::PopupHomeQuest.LeadsTo(&PopupHomeQuest::ShowUp);

}  // namespace Kaivern::HomeQuest
