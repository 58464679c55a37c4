/*
 * Lists past and pending draws of the numbered lotteries, one tab for each, and lets the player
 * collect prizes or open the tickets of a draw. Choosing a tab requests its history, and the
 * answer becomes CellHistory records that the pool binds to its visible cells. Collecting
 * remembers the event id, sends the request, shows the bonus when the answer comes and then asks
 * for the history again. That second answer updates the one row in place instead of rebuilding the
 * list.
 */
#include "shop/market/PopupLotteryNormalAndSpecialResult.h"

#include <algorithm>

#include "base/TimeUtils.h"
#include "engine/Time.h"
#include "model/BonusModel.h"
#include "proto/ShopMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/PopupShowBonus.h"

namespace Kaivern::Lottery {

// Copies what is needed out of the message, so the record does not depend on the message's
// lifetime. The bonus list is kept unmerged because OnClickInfor deals it out ticket by ticket.
CellHistory::CellHistory(const PbLotteryHistory& draw)
    : m_EventId(draw.eventId),
      m_Type(draw.type),
      m_LuckyNumber(draw.luckyNum),
      m_ListMyNumber(draw.number),
      m_Time(draw.time),
      m_LstItemBonus(BonusModel::ParseBonusPreview(draw.bonus)->ToListItemsModelObject(false)),
      m_LstResult(draw.listResult),
      m_StatusType(StatusType{draw.status}) {}

void CellLotteryHistory::SetData(const Ptr<CellHistory>& draw) {
  constexpr float kScale = 0.6f;
  m_MainData = draw;
  const auto status = draw->m_StatusType;
  // The number is hidden while the draw is in progress, whatever the message carries.
  textLuckyNumber->SetText(status == StatusType::INPROGRESS ? "?" : Decimal(draw->m_LuckyNumber));
  // The day is taken in UTC, so it does not shift with the device's time zone.
  const Date date = WallClock::Utc(draw->m_Time);
  textDate->SetText(TimeUtils::FormatPrefixZero(date.day) + "-" +
                    TimeUtils::FormatPrefixZero(date.month) + "-" + Decimal(date.year));
  goButtonReceive->SetActive(status == StatusType::CAN_COLLECT);
  goReceived->SetActive(status == StatusType::DONE);
  goNotDrawn->SetActive(status == StatusType::INPROGRESS);
  // The list stays empty for a draw without prizes to show, but the fill below still runs, since a
  // pooled cell may still hold the rewards of an earlier draw.
  List<Ptr<ItemsModel>> prizes;
  // Equal prizes of several tickets are merged for this summary only; the record keeps its own
  // list.
  if (status == StatusType::CAN_COLLECT || status == StatusType::DONE)
    prizes = Utils::MergeListItem(draw->m_LstItemBonus);
  Utils::FillListItemModelToListGameItem(Utils::GenListObject(prizes), tfReward.Get(), kScale,
                                         false);
}

// The prizes go to the winning tickets in their order.
void CellLotteryHistory::OnClickInfor() {
  const auto& draw = *m_MainData;
  Tickets tickets;
  // Counts winning tickets, not all tickets. With results 0, 2, 5 and prizes A, B, the first
  // ticket gets none, the second gets A and the third gets B.
  int prize = 0;
  for (int i = 0; i < Size(draw.m_ListMyNumber); ++i) {
    const auto ticket = tickets.emplace_back(Make<ResultTicketData>());
    ticket->m_NumberChoose = draw.m_ListMyNumber[i];
    ticket->m_Type = draw.m_Type;
    ticket->m_IsHasResult = draw.m_StatusType != StatusType::INPROGRESS;
    // The ticket is already in the list, so skipping here still shows it, only without a result or
    // prize. The size check covers a result list shorter than the number list.
    if (!ticket->m_IsHasResult || i >= Size(draw.m_LstResult)) continue;
    ticket->m_Result = draw.m_LstResult[i];
    // The index advances only on a win that has a prize left, so losing tickets do not shift the
    // later ones.
    if (ticket->m_Result > 0 && prize < Size(draw.m_LstItemBonus))
      ticket->m_ItemBonus = draw.m_LstItemBonus[prize++];
  }
  PopupLotteryView::ShowUp(draw.m_Type, tickets, draw.m_LuckyNumber);
}

Ref<PopupLotteryNormalAndSpecialResult> PopupLotteryNormalAndSpecialResult::ShowUp() {
  return OpenPopup<PopupLotteryNormalAndSpecialResult>(
      "LotteryTicket/Prefabs/PopupLotteryNormalAndSpecialResult");
}

void PopupLotteryNormalAndSpecialResult::OnCreate() {
  BasePopup::OnCreate();
  // The binding is set up before the first request goes out, so it is ready when the list arrives.
  verPool->howToUseCellData<CellLotteryHistory, CellHistory>(
      [this](CellLotteryHistory& cell, const Ptr<CellHistory>& draw) {
        cell.SetData(draw);
        cell.SetActionCbReceive([this](const auto& won) {
          // Remembered before sending, because TakeHistory needs it to tell a refresh after
          // collecting from an ordinary load.
          m_EventIdSelectReceive = won->m_EventId;
          m_DataSender->LoterryReceive(won->m_Type, won->m_EventId);
        });
      });
  tabManager->m_Listener = this;
  tabManager->SetTabActive(TAB_NORMAL);
  OnTabActive(0, TAB_NORMAL);
}

void PopupLotteryNormalAndSpecialResult::OnTabActive(int, int buttonTabId) {
  m_CurrButtonTabId = buttonTabId;
  // Forgets a pending collection, so the new tab's history is loaded as a whole and not taken for
  // the update of one row.
  m_EventIdSelectReceive = -1;
  m_DataSender->LotteryHistory(buttonTabId);
}

void PopupLotteryNormalAndSpecialResult::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::LOTTERY_HISTORY) {
    // If a request is on record, its first value must be the current tab. A late answer for tab 7
    // is thus ignored once the player has moved to tab 9. Without such a record the answer is
    // accepted.
    const auto asked = m_DataSender->Asked();
    if (!asked || asked->aLong[0] == m_CurrButtonTabId)
      TakeHistory(Parse<PbListLotteryHistory>(data).aLottery);
  } else if (service == IAction::LOTTERY_RECEIVE) {
    PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
    // The bonus answer does not change the row's status here; the fresh history does, and it
    // brings the draw back as the server now sees it.
    m_DataSender->LotteryHistory(m_CurrButtonTabId);
  }
}

// What has just been collected keeps its place.
void PopupLotteryNormalAndSpecialResult::TakeHistory(const List<PbLotteryHistory>& draws) {
  // The id is used once: reading it also resets it to -1, so the next history rebuilds the list.
  const int collected = std::exchange(m_EventIdSelectReceive, -1);
  const auto fresh = std::ranges::find(draws, collected, &PbLotteryHistory::eventId);
  const auto shown = std::ranges::find(m_ListCellHistory, collected, &CellHistory::m_EventId);
  // The single row is replaced only if the draw is in both the new answer and the present list. In
  // every other case control falls through to the full rebuild.
  if (collected >= 0 && fresh != draws.end() && shown != m_ListCellHistory.end()) {
    **shown = CellHistory(*fresh);
    return verPool->reloadDataToVisibleCell();
  }
  m_ListCellHistory.clear();
  for (const auto& draw : draws) m_ListCellHistory.push_back(Make<CellHistory>(draw));
  // Draws to collect get 1, finished ones 10 and all others 0, lowest first. Done, in progress,
  // collectable thus becomes in progress, collectable, done. The stable sort keeps the server's
  // order within each group.
  std::ranges::stable_sort(m_ListCellHistory, {}, [](const auto& draw) {
    return draw->m_StatusType == StatusType::CAN_COLLECT ? 1
           : draw->m_StatusType == StatusType::DONE      ? 10
                                                         : 0;
  });
  goNoHistory->SetActive(m_ListCellHistory.empty());
  verPool->setAdapter(Utils::GenListObject(m_ListCellHistory));
}

DESCRIBE_CLASS(CellLotteryHistory)
DESCRIBE_CLASS(PopupLotteryNormalAndSpecialResult)
const bool isPopupLotteryNormalAndSpecialResultKnown =
    Screens::PopupLotteryNormalAndSpecialResult.LeadsTo(
        &PopupLotteryNormalAndSpecialResult::ShowUp);

}  // namespace Kaivern::Lottery
