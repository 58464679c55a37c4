/*
 * Shows bought tickets in two popups, one with the draw's outcome and one with the bare numbers.
 * Each sets its title by lottery, tells the pool how to bind a ticket to a cell and then hands
 * over the list. The cells set all their parts from the ticket on each binding, since a pooled
 * cell may have shown another ticket before.
 */
#include "shop/market/PopupLotteryView.h"

#include "base/LanguagesHelper.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "shop/market/PopupLotteryRandomNormalAndSpecial.h"
#include "ui/items/GameItem.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Lottery {

namespace {

// Every mode except the normal one gets the special lottery's title.
std::string TitleOfTickets(int mode) {
  return Label(LotteryMode{mode} == LotteryMode::LOTTREY_NORMAL ? "LBL_NORMAL_LOTTERY_BOUGHT"
                                                                : "LBL_SPECIAL_LOTTERY_BOUGHT");
}

}  // namespace

Ref<PopupLotteryView> PopupLotteryView::ShowUp(int mode, const Tickets& tickets, int luckyNumber) {
  const auto popup = OpenPopup<PopupLotteryView>("LotteryTicket/Prefabs/PopupLotteryView");
  if (!popup) return nullptr;
  popup->textTitle->SetText(TitleOfTickets(mode));
  popup->textLuckyNumber->SetText(Decimal(luckyNumber));
  popup->goLuckyNumber->SetActive(luckyNumber > 0);
  // The binding comes before the adapter, so the pool knows how to fill a cell when it receives
  // the tickets.
  popup->verPool->howToUseCellData<CellTicketPurchasedView, ResultTicketData>(
      [](CellTicketPurchasedView& cell, const Ptr<ResultTicketData>& ticket) {
        cell.SetData(*ticket);
      });
  popup->verPool->setAdapter(Utils::GenListObject(tickets));
  return popup;
}

void CellTicketPurchasedView::SetData(const ResultTicketData& ticket) {
  constexpr float kScale = 0.6f;
  // A result counts only once the draw has one, so a value left in a pending ticket cannot show as
  // a win.
  const bool isWon = ticket.m_IsHasResult && ticket.m_Result > 0;
  // Written for losing tickets too, but seen only on a win, as goPrize hides it otherwise.
  textPrize->SetText(Label("LBL_PRIZE") + ": " + Decimal(ticket.m_Result));
  goPrize->SetActive(isWon);
  goWon->SetActive(isWon);
  // There are three states: with no result yet, neither the won nor the lost mark is shown.
  goLost->SetActive(ticket.m_IsHasResult && !isWon);
  textNumber->SetText(Decimal(ticket.m_NumberChoose));
  List<Ptr<Record>> prize;
  // A winning ticket may have no item, and then the list stays empty. Filling with the empty list
  // leaves this ticket without a reward of its own.
  if (ticket.m_ItemBonus) prize.push_back(ticket.m_ItemBonus);
  Utils::FillListItemModelToListGameItem(prize, tfReward.Get(), kScale, false);
}

Ref<PopupLotteryViewInventory> PopupLotteryViewInventory::ShowUp(int mode, const Tickets& tickets) {
  const auto popup =
      OpenPopup<PopupLotteryViewInventory>("LotteryTicket/Prefabs/PopupLotteryViewInventory");
  if (!popup) return nullptr;
  popup->textTitle->SetText(TitleOfTickets(mode));
  // This cell needs only the number, so tickets without a result can be listed as well.
  popup->verPool->howToUseCellData<CellTicketNumberPurchasedView2, ResultTicketData>(
      [](CellTicketNumberPurchasedView2& cell, const Ptr<ResultTicketData>& ticket) {
        cell.SetData(*ticket);
      });
  popup->verPool->setAdapter(Utils::GenListObject(tickets));
  return popup;
}

void CellTicketNumberPurchasedView2::SetData(const ResultTicketData& ticket) {
  // The text has no leading zeros, so its length varies with the number. For 407 and four boxes,
  // the first three show 4, 0 and 7 and the fourth is hidden.
  const auto digits = Decimal(ticket.m_NumberChoose);
  for (int i = 0; i < Size(lstTextNumber); ++i) {
    const bool isThere = i < Size(digits);
    // Switches the parent and not the text alone, so that whatever frames the digit goes with it.
    // It is also switched back on when a reused cell gets a longer number.
    Ref(lstTextNumber[i]->gameObject().Parent())->SetActive(isThere);
    if (isThere) lstTextNumber[i]->SetText(digits.substr(i, 1));
  }
}

DESCRIBE_CLASS(PopupLotteryView)
DESCRIBE_CLASS(CellTicketPurchasedView)
DESCRIBE_CLASS(PopupLotteryViewInventory)
DESCRIBE_CLASS(CellTicketNumberPurchasedView2)
const bool isPopupLotteryViewInventoryKnown =
    Screens::PopupLotteryViewInventory.LeadsTo(&PopupLotteryViewInventory::ShowUp);

}  // namespace Kaivern::Lottery
