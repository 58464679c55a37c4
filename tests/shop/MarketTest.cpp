// Markets, the questions before a purchase, and the numbers of lottery tickets.
#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "config/TableRecords.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;

// Opens markets by their number and feeds them stock, then checks what is shown and which requests
// leave. Open() makes the popup ask for its stock, Tell() answers, and Sent() hands over the
// requests and forgets them, so a bare Sent() just clears the earlier ones away. Levels, gold and
// market types are shared state that tests set before they open a popup.
class MarketTest : public ScreenTest {
 protected:
  MarketTest() {
    auto& user = *GameContext::Instance().mUser;
    user.level = 29;
    user.gold = 1000;
    user.gem = 50;
  }
  static void Open(int market) {
    Screens::PopupMarketBase(DbManager::GetInstance()->m_ListMarketTypeData.Find(market));
    Wait(0.5);
  }
  // The seconds until the goods are fresh; pairs of an article and how many are left.
  void Tell(int market, std::int64_t countdown, List<std::int64_t> left) {
    // The first list names the market the answer is for. The second is flat, so {1, 20, 2, 7}
    // leaves 20 of article 1 and 7 of article 2; -1 sets no limit.
    Answer(IAction::MARKET_STATUS,
           ListCommonVector({CommonVector({market, countdown}), CommonVector(std::move(left))}));
    Wait(0.5);
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
};

TEST_F(MarketTest, OnlyItsOwnAnswersCountAndThoseOnlyChangeTheStock) {
  Open(4);
  EXPECT_EQ(Sent(), Texts{"128 [4]"});
  Tell(1, 60, {1, 10});
  EXPECT_FALSE(Shows("item_0"));
  // Article 99 takes no place in the list, so the second entry is article 2 with its 7.
  Tell(4, 60, {1, 20, 99, 5, 2, 7});
  EXPECT_EQ(TextOf("textNumCanBuy", 1), "Còn lại: 7");
  EXPECT_TRUE(Shows("goBtnRefresh"));
  // Until the goods are renewed an answer changes numbers and nothing else: article 3 isn't added,
  // article 2 sells out, and article 1, not named, keeps its 20.
  Tell(4, 50, {3, 9, 2, 0});
  EXPECT_EQ(TextOf("textNumCanBuy", 0), "Còn lại: 20");
  EXPECT_EQ(TextOf("textNumCanBuy", 1), "Hết hàng");
  Press("buttonBuy", 1);
  EXPECT_EQ(Sent(), Texts());
  // Paid for, other goods come.
  Press("goBtnRefresh");
  Wait(0.5);
  // The 50 gems less the price of 10 leave 40. After this the next status replaces the goods, so
  // article 3 may appear.
  Answer(IAction::MARKET_REFRESH, CommonVector({2, 40, -10}));
  Tell(4, 40, {3, 9});
  EXPECT_EQ(TextOf("textNumCanBuy"), "Còn lại: 9");
  EXPECT_EQ(Sent(), Texts{"130 [4]"});
}

TEST_F(MarketTest, TheRefreshNamesItsPrice) {
  // A running countdown costs gems, one at 0 is free, and -1 offers no refresh. Market 1 has no
  // button even while it counts down.
  const struct {
    int market;
    std::int64_t countdown;
    const char* price;  // none: no button
  } cases[] = {
      {4, 60, "10"}, {4, 0, "Miễn phí"}, {4, -1, nullptr}, {11, 60, "50"}, {1, 60, nullptr}};
  for (const auto& [market, countdown, price] : cases) {
    EnterScene();
    Open(market);
    Tell(market, countdown, {});
    ASSERT_EQ(Shows("goBtnRefresh"), price != nullptr) << market << " " << countdown;
    if (price) {
      EXPECT_TRUE(Find(price)) << market << " " << countdown;
    }
  }
}

TEST_F(MarketTest, WhatIsPaidWithIsShown) {
  const auto fields = [] {
    const auto& all = Find("lstFieldItemPrice")->Parent()->Children();
    // Fields may be in the list without being in use, so the inactive ones are left out.
    return std::ranges::count_if(all, [](const GameObject* field) { return field->IsActive(); });
  };
  for (const int market : {1, 2, 4}) {
    EnterScene();
    Open(market);
    const auto& row = *DbManager::GetInstance()->m_ListMarketTypeData.Find(market);
    EXPECT_EQ(fields(), Size(row.m_ListItemPrice)) << market;
  }
}

TEST_F(MarketTest, ALevelMayBeNeeded) {
  // The two sides of the limit: 34 is one short, 35 is just enough.
  for (const int level : {34, 35}) {
    GameContext::Instance().mUser->level = level;
    EnterScene();
    Open(3);
    Tell(3, -1, {4, 1});
    EXPECT_EQ(Shows("buttonBuy"), level == 35);
    EXPECT_EQ(Shows("goLimitLevel"), level == 34);
  }
}

// What is in stock goes at one tap; skins are confirmed, all other goods counted first.
TEST_F(MarketTest, EachThingIsBoughtInItsWay) {
  using enum MarketType;
  // The count starts at 1, so one tap on "+10" orders 11.
  const struct {
    int market, article;
    MarketType type;
    Texts taps;
    const char* request;
  } cases[] = {{1, 1, TYPE_STOCK, {}, "129 [1,1,1]"},
               {3, 1, TYPE_STOCK_REFRESH, {}, "129 [3,1,1]"},
               {3, 2, TYPE_REFRESH, {"buttonConfirm"}, "129 [3,2,1]"},
               {2, 1, TYPE_STOCK, {"buttonConfirm"}, "129 [2,1,1]"},
               {5, 1, TYPE_UNLIMITED, {"+10", "buttonConfirm"}, "129 [5,1,11]"}};
  for (const auto& [market, article, type, taps, request] : cases) {
    // A reference into the table that all tests share. The type is changed before the popup opens
    // and reads it.
    auto& typeNow = DbManager::GetInstance()->m_ListMarketTypeData.Find(market)->m_MarketType;
    const auto typeBefore = std::exchange(typeNow, type);
    EnterScene();
    Open(market);
    Tell(market, -1, {article, -1});
    Sent();
    Press("buttonBuy");
    for (const auto& tap : taps) {
      Wait(0.5);
      Press(tap);
    }
    EXPECT_EQ(Sent(), Texts{request});
    // Put back for the tests that follow. An ASSERT above would return early and leave the changed
    // type behind.
    typeNow = typeBefore;
  }
  Answer(IAction::MARKET_BUY, CommonVector({1, 900, -100, 6, 30, 1, 1}));
  EXPECT_EQ(Sent(), Texts{"128 [5]"});
}

TEST_F(MarketTest, TicketsCarryTheirNumbers) {
  // A box of the first kind keeps one digit, so "39" counts as 3 and the six boxes read 014038,
  // sent as 14038. The special box takes a whole number but stops at 1000, which is what 4711
  // becomes.
  const struct {
    int market;
    const char* box;
    Texts typed;  // into the first ones
    const char* number;
  } cases[] = {{9, "m_Input", {"0", "1", "4", "0", "39", "8"}, "14038"},
               {10, "inputNumSpecial", {"777"}, "777"},
               {10, "inputNumSpecial", {"4711"}, "1000"}};
  for (const auto& [market, box, typed, number] : cases) {
    EnterScene();
    Open(market);
    Tell(market, -1, {1, 5});
    Sent();
    Press("buttonBuy");
    Wait(0.5);
    // Two tickets are ordered, and a second number follows the typed one; hence the comparison of
    // the beginning alone.
    Press("plus");
    Press("buttonConfirm");
    Wait(0.5);
    for (int i = 0; i < Size(typed); ++i) {
      Press(box, i);
      // Key by key, so that the limits of a box act on each digit as they do for a player.
      for (const char digit : typed[i]) Write(std::string(1, digit));
    }
    Press("buttonChosen");
    const auto sent = Sent();
    ASSERT_EQ(sent.size(), 1u);
    EXPECT_TRUE(sent[0].starts_with("129 [" + Decimal(market) + ",1,2," + number + ",")) << sent[0];
  }
}

TEST_F(MarketTest, NobodyAsksForMoreThanCanBeHad) {
  // Stock and gold both cap the count: 999 gold pays for three, 10 in stock stop 1 + 10 at 10, and
  // no gold leaves 0. With 9 left the step of ten isn't offered.
  const struct {
    int left;
    std::int64_t gold;
    Texts taps;
    const char* count;
  } cases[] = {{-1, 999, {"+10"}, "3"},
               {-1, 100000, {"+10", "-10"}, "1"},
               {10, 100000, {"+10"}, "10"},
               {9, 100000, {"plus"}, "2"},
               {-1, 0, {"+10"}, "0"}};
  for (const auto& [left, gold, taps, count] : cases) {
    GameContext::Instance().mUser->gold = gold;
    EnterScene();
    Open(9);
    Tell(9, -1, {1, left});
    Sent();
    Press("buttonBuy");
    Wait(0.5);
    EXPECT_EQ(Shows("goPlusX10"), left != 9);
    for (const auto& tap : taps) Press(tap);
    EXPECT_EQ(TextOf("m_TextNumNeedBuy"), count) << left << " " << gold;
  }
  // Still the popup of the last case, where the count is 0.
  Press("buttonConfirm");
  EXPECT_TRUE(Find("Số lượng phải lớn hơn 0"));
}

// When the countdown ends, others come.
TEST_F(MarketTest, OldGoodsAreAskedForAnew) {
  Open(4);
  Tell(4, 2, {1, 10});
  Sent();
  Wait(3);
  EXPECT_EQ(Sent(), Texts{"128 [4]"});
  // Article 3 wasn't among the old goods. It shows because the countdown had ended, and the next
  // day has the same effect below.
  Tell(4, 60, {3, 9});
  EXPECT_EQ(TextOf("textNumCanBuy"), "Còn lại: 9");
  Answer(IAction::UPDATE_NEXT_DAY, ListCommonVector({CommonVector({1}), CommonVector()}));
  EXPECT_EQ(Sent(), Texts{"128 [4]"});
  Tell(4, 60, {1, 10});
  EXPECT_EQ(TextOf("textNumCanBuy"), "Còn lại: 10");
}

TEST_F(MarketTest, AClosedMarketIsSilentAboutOthers) {
  Open(1);
  Game::Instance().session->MarketBuy(1, 1, 1, {});
  Answer(IAction::MSG_TOAST, CommonVector({0}, {"Không đủ"}));  // its answer may still come
  Press("goBtnBack");
  Wait(0.5);
  Screens::PopupTabMarket(static_cast<int>(ModeBotButton::NPC_FARM_SHOP), 0);
  Wait(0.5);
  // The answer to this purchase must make the open market 6 ask for its stock, and the closed
  // market 1 stay quiet.
  Game::Instance().session->MarketBuy(6, 1, 1, {});
  Sent();
  Answer(IAction::MARKET_BUY, CommonVector({1, 900, -100}));
  EXPECT_EQ(Sent(), Texts{"128 [6]"});
}

TEST_F(MarketTest, EachTabKeepsTheGoodsOfItsMarket) {
  const auto markets = DbManager::GetInstance()->GetListMarketTypeDataByNpc(
      static_cast<int>(ModeBotButton::NPC_FARM_SHOP));
  // Two tabs are needed, since the next line reads both.
  ASSERT_GE(Size(markets), 2);
  const int seeds = markets[0]->m_ID, tools = markets[1]->m_ID;
  const auto asks = [](int market) { return Texts{"128 [" + Decimal(market) + "]"}; };
  Screens::PopupTabMarket(static_cast<int>(ModeBotButton::NPC_FARM_SHOP), 1);
  Wait(0.5);
  EXPECT_EQ(Sent(), asks(tools));
  Press(markets[0]->m_Name);
  Wait(0.3);
  EXPECT_EQ(Sent(), asks(seeds));
  // It belongs to the hidden tab, so it is kept for later and not shown. With -1 it has no end,
  // which is why returning to that tab sends no request.
  Tell(tools, -1, {1, 3});  // late
  EXPECT_FALSE(Shows("item_0"));
  Tell(seeds, 60, {1, 7});
  EXPECT_EQ(TextOf("textNumCanBuy"), "Còn lại: 7");
  EXPECT_TRUE(Shows("txtCountdown"));
  Press(markets[1]->m_Name);
  Wait(0.3);
  EXPECT_EQ(Sent(), Texts());
  EXPECT_EQ(TextOf("textNumCanBuy"), "Còn lại: 3");
  EXPECT_FALSE(Shows("txtCountdown"));
  Wait(60);  // the seeds are old by then
  Press(markets[0]->m_Name);
  Wait(0.3);
  EXPECT_EQ(Sent(), asks(seeds));
  // The new day makes the goods of both tabs old: the open one asks at once, the other when its
  // tab is pressed.
  Answer(IAction::UPDATE_NEXT_DAY, ListCommonVector({CommonVector({1}), CommonVector()}));
  Press(markets[1]->m_Name);
  Wait(0.3);
  EXPECT_EQ(Sent(), (Texts{asks(seeds)[0], asks(tools)[0]}));
  // A purchase that nobody asked for changes no stock.
  Answer(IAction::MARKET_BUY, CommonVector({1, 900, -100}));
  EXPECT_EQ(Sent(), Texts());
}

}  // namespace
