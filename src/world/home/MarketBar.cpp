/*
 * Fills the button bar with the markets of one place and hands the same list back, so that a
 * caller can open the first. The lottery adds two buttons of its own behind its markets.
 */
#include "world/home/MarketBar.h"

#include "config/DbManager.h"
#include "model/ListBotButton.h"
#include "shell/Screens.h"
#include "ui/UIController.h"

namespace {

constexpr int kFirstOfMarket = 1, kFirstOfLottery = 8;  // ids of market types

List<Ptr<MarketTypeData>> ShowMarkets(UIController& bar, ModeBotButton place, int first) {
  auto markets = DbManager::GetInstance()->GetListMarketTypeDataByNpc(static_cast<int>(place));
  // Ids count on from the first of the place: lottery market 9 gets slot 9 - 8 = 1.
  for (const auto& market : markets)
    bar.SetActionButton(market->m_ID - first, market,
                        [market] { Screens::PopupMarketBase(market); });
  return markets;
}

}  // namespace

List<Ptr<MarketTypeData>> ShowMarketButtons(UIController& bar) {
  return ShowMarkets(bar, ModeBotButton::NPC_HOME_MARKET_1, kFirstOfMarket);
}

List<Ptr<MarketTypeData>> ShowLotteryButtons(UIController& bar) {
  const auto mode = ModeBotButton::LOTTERY_HOME;
  auto markets = ShowMarkets(bar, mode, kFirstOfLottery);
  const auto set = DbManager::GetInstance()->listBotButton->GeListButtonData(mode);
  // Markets with ids 8 and 9 take slots 0 and 1, which leaves 2 and 3 for the results and the
  // tickets. This needs ids without gaps: 8 and 10 would take 0 and 2.
  const int next = Size(markets);
  bar.SetActionButton(next, set->m_ListButtonData[0],
                      [] { Screens::PopupLotteryNormalAndSpecialResult(); });
  bar.SetActionButton(next + 1, set->m_ListButtonData[1],
                      [] { Screens::PopupLotteryTicket(1, 0, nullptr); });
  return markets;
}
