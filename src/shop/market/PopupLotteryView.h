/*
 * Declares two popups that list tickets, one with results and one with numbers only, and the cell
 * for each. Both take the same list of shared ticket records, which the caller builds, and create
 * themselves through a static ShowUp that returns null if the popup cannot be opened.
 */
#pragma once
#include "model/ResultTicketData.h"
#include "shell/BasePopup.h"

namespace ZURAZevo::UIPool {
// Declared here to keep the pool's header out of this one; the source file includes it where the
// members are used.
class VerticalPoolGroup;
}

namespace Kaivern::Lottery {

using Tickets = List<Ptr<ResultTicketData>>;

// The player's tickets of one draw, and what they have won.
class PopupLotteryView : public BasePopup {
 public:
  // The mode selects the title only; the tickets carry their own results and prizes.
  static Ref<PopupLotteryView> ShowUp(int mode, const Tickets& tickets, int luckyNumber);

  DESCRIBED_CLASS(PopupLotteryView, BasePopup, textTitle, textLuckyNumber, goLuckyNumber, verPool)

 private:
  Ref<Text> textTitle, textLuckyNumber;
  Ref<GameObject> goLuckyNumber;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPool;
};

class CellTicketPurchasedView : public Component {
 public:
  void SetData(const ResultTicketData& ticket);

  DESCRIBED_CLASS(CellTicketPurchasedView, Component, textPrize, textNumber, goPrize, goWon, goLost,
                  tfReward)

 private:
  Ref<Text> textPrize, textNumber;
  // goWon and goLost are never active together, and both are off while there is no result.
  Ref<GameObject> goPrize, goWon, goLost, tfReward;
};

// The numbers of tickets whose draw is still to come.
class PopupLotteryViewInventory : public BasePopup {
 public:
  static Ref<PopupLotteryViewInventory> ShowUp(int mode, const Tickets& tickets);

  DESCRIBED_CLASS(PopupLotteryViewInventory, BasePopup, textTitle, verPool)

 private:
  Ref<Text> textTitle;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPool;
};

class CellTicketNumberPurchasedView2 : public Component {
 public:
  void SetData(const ResultTicketData& ticket);

  DESCRIBED_CLASS(CellTicketNumberPurchasedView2, Component, lstTextNumber)

 private:
  // In reading order, the highest digit first.
  List<Ref<Text>> lstTextNumber;  // a digit each
};

}  // namespace Kaivern::Lottery
