/*
 * Runs the board of customers' orders: it asks for them, shows them sorted and applies the
 * server's answers. Open sends the status request, and TakeStatus builds m_LstQuestInfo from the
 * answer. Later answers change single orders in that list, found by id. After a change of the list
 * itself ShowFarmQuest sorts it and sets it anew; after a change within an order Redraw only
 * refreshes the visible cells.
 */
#include "farm/pets/PopupFarmQuest.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "farm/pets/CellFarmQuest.h"
#include "model/BonusModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/PopupHelp.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupShowBonus.h"

Ref<PopupFarmQuest> PopupFarmQuest::ShowUp() {
  const auto popup = OpenPopup<PopupFarmQuest>("Farm/_FarmQuest/Prefabs/PopupFarmQuest");
  if (popup) popup->openDoneCB = WhileAlive(popup.Get(), &PopupFarmQuest::Open);
  return popup;
}

void PopupFarmQuest::OnCreate() {
  BasePopup::OnCreate();
  // When the day's countdown runs out the board opens itself again, which asks for the new orders
  // and starts the next countdown.
  textCountdown->SetCountDownToZeroCallback([this] { Open(); });
  gridPoolQuest->howToUseCellData<CellFarmQuest, FarmQuestInfo>(
      [](CellFarmQuest& cell, const Ptr<FarmQuestInfo>& order) { cell.SetData(order); });
}

void PopupFarmQuest::Open() {
  m_DataSender->FarmQuestStatus();
  textCountdown->SetCountdownTime(TimeUtils::SecondsToNextDay() + 1);  // not a moment too early
  textScroll1->SetText("1");
  textScroll2->SetText("1");
}

void PopupFarmQuest::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  // Parsed only when called, since a FARM_QUEST_STATUS answer has another type and must not be
  // read as a CommonVector.
  const auto answer = [data] { return Parse<CommonVector>(data).aLong; };
  switch (service) {
    case IAction::FARM_QUEST_STATUS:
      return TakeStatus(Parse<ListCommonVector>(data));
    case IAction::FARM_QUEST_USE_ITEM:
    case IAction::FARM_QUEST_REFRESH:
      gridPoolQuest->scrollToFirst(0);
      return UpdateGemNeedToRefresh();
    case IAction::FARM_QUEST_SPEED_UP:
      SoundManager::GetInstance().PlaySound("click_buy");
      // The answer is the id and then the new state. An id that isn't on the board is passed over.
      if (const auto order = Find(answer()[0])) order->m_QuestState = Int32(answer()[1]);
      return Redraw();
    case IAction::FARM_QUEST_LOCK_UNLOCK:
      if (const auto order = Find(answer()[0])) order->m_IsLocked = answer()[1] == 1;
      return Redraw();
    case IAction::FARM_QUEST_START:
      return OnStarted(answer()[0]);
    case IAction::FARM_QUEST_RECEIVE:
      return OnReceived(answer());
  }
}

void PopupFarmQuest::TakeStatus(const ListCommonVector& status) {
  m_LstQuestInfo.clear();
  // Two rows make one order, so 6 rows give 3. A last row without its partner is skipped.
  for (int i = 0; i + 1 < Size(status.aVector); i += 2)
    m_LstQuestInfo.push_back(Make<FarmQuestInfo>(status.aVector[i], status.aVector[i + 1]));
  ShowFarmQuest();
}

void PopupFarmQuest::ShowFarmQuest() {
  // Sorting has to come before setAdapter, which is handed the list in the order to be shown.
  FarmQuestInfo::Sort(m_LstQuestInfo);
  goTextNoneQuest->SetActive(m_LstQuestInfo.empty());
  goScroll->SetActive(!m_LstQuestInfo.empty());
  gridPoolQuest->setAdapter(Utils::GenListObject(m_LstQuestInfo), false);
  UpdateGemNeedToRefresh();
}

// What has gone out may be lacking for others.
void PopupFarmQuest::OnStarted(std::int64_t id) {
  if (const auto order = Find(id)) order->StartQuest();
  // Every order is checked again, not just the started one, and Redraw leaves the rows where they
  // are.
  for (const auto& order : m_LstQuestInfo) order->ReloadStatus();
  Redraw();
}

void PopupFarmQuest::OnReceived(const List<std::int64_t>& answer) {
  PopupShowBonus::ShowUp({answer.begin() + 1, answer.end()}, true, true);
  // The first number is the order's id, the rest is the reward. If Find gives none, nothing is
  // erased, as the list holds no empty entries.
  std::erase(m_LstQuestInfo, Find(answer[0]));
  ShowFarmQuest();
}

void PopupFarmQuest::Redraw() {
  gridPoolQuest->reloadDataToVisibleCell();
  UpdateGemNeedToRefresh();
}

void PopupFarmQuest::UpdateGemNeedToRefresh() {
  // The fee is paid for each order that would be replaced: of 5 orders with 1 locked and 1 on its
  // way, 3 are open, so the price is 3 times feeRefresh.
  const auto open = std::ranges::count_if(m_LstQuestInfo, &FarmQuestInfo::IsOpen);
  textGemRefresh->SetText(
      Decimal(DbManager::GetInstance()->GetConfigFarmQuest()->feeRefresh * open));
}

Ptr<FarmQuestInfo> PopupFarmQuest::Find(std::int64_t id) const {
  return First(m_LstQuestInfo, &FarmQuestInfo::m_QuestId, id);
}

void PopupFarmQuest::OnClickRefresh() {
  constexpr int kGood = 4;
  // This holds the session rather than the board, so the popup can call it without reaching back
  // into this object.
  const auto refresh = [session = m_DataSender] { session->FarmQuestRefresh(); };
  // Only open orders count, because a refresh leaves locked ones alone: an open order of 4 stars
  // brings the warning, a locked one of 7 doesn't.
  const bool takesGoodOnes = std::ranges::any_of(m_LstQuestInfo, [](const auto& order) {
    return order->IsOpen() && order->m_QuestStar >= kGood;
  });
  if (!takesGoodOnes || !m_IsRefeshWarning) return refresh();
  const auto popup = Kaivern::Popup::PopupMessage::ShowUp(
      "", Label("MSG_HAVE_QUEST_A_WARNING"), Label("LBL_OK"), refresh, Label("LBL_REJECT"));
  popup->ShowCheckBox(true);
  popup->SetCbCheckBox([board = Ref(this)](bool isTicked) {
    // The message may outlast the board, hence the check. The tick is kept in this board only, so
    // a newly created one warns again.
    if (board) board->m_IsRefeshWarning = !isTicked;
  });
}

void PopupFarmQuest::OnClickInfo() { PopupHelp::ShowUp(HelpKey::HELP_FARM_QUEST_RATE); }
void PopupFarmQuest::OnClickHelp() { PopupHelp::ShowUp(HelpKey::HELP_FARM_QUEST); }

DESCRIBE_CLASS(PopupFarmQuest)

const bool isPopupFarmQuestKnown = Screens::PopupFarmQuest.LeadsTo(&PopupFarmQuest::ShowUp);
