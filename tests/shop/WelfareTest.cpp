// The welfare hub, with answers that come as asked, late or not at all.
#include "base/GameContext.h"
#include "engine/Controls.h"
#include "model/UserModel.h"
#include "proto/ShopMessages.h"
#include "shell/Screens.h"
#include "shop/welfare/PanelCheckIn.h"
#include "shop/welfare/PanelDailyOffers.h"
#include "shop/welfare/PopupWelfare.h"
#include "tests/support/ScreenTest.h"
#include "ui/NotifyManager.h"

namespace {

using Texts = std::vector<std::string>;
using Event = WelfareEventType;
// Drives the welfare hub with hand-made answers and checks the requests it sends and what it
// shows. Open brings up the hub and its tabs, Choose selects one and Tell answers with a page.
// Sent returns the requests since its last call and empties the list, so a bare Sent() drops what
// came before the step under test. A request reads as its code and arguments: 641 asks for the
// tabs, 642 [107] for a page, 644 [109,0] takes a cell, 638 buys a pack and 639 asks for the
// packs. These constants are the button states a cell can have.
constexpr int kShut = 0, kForSale = 1, kToTake = 2, kTaken = 3;

// Each cell has a limit of 3, which some panels print beside the name. Without a name the panel
// makes one from the id plus one: cell 4 reads "Phần quà 5".
PbCellEvent Offer(int id, int status, const std::string& name = "") {
  PbCellEvent cell;
  cell.id = id;
  cell.buttonStatus = status;
  cell.nameCell = name;
  cell.bonus = {1, 100};
  cell.price = {15, 10};
  cell.limit = 3;
  return cell;
}

class WelfareTest : public ScreenTest {
 protected:
  // A tab named "107" and so on for each.
  void Open(Event tab, List<int> tabs = {107, 109, 110, 101, 112, 120, 121, 111, 113, 115}) {
    // Kept with its own type so that Choose can call the hub directly; the next Open replaces it.
    hub = Ref(static_cast<Kaivern::Welfare::PopupWelfare*>(Screens::PopupWelfare(tab).Get()));
    PbListTab list;
    for (const int id : tabs) {
      PbTab& entry = list.tabs.emplace_back();
      entry.tabId = id;
      entry.image = "tab_101";
      entry.name = Decimal(id);
    }
    Answer(IAction::WELFARE_ACTIVE, list);
    Wait(0.5);
  }
  // Goes past the tab bar, so a tab that is scrolled out of sight can be chosen too.
  void Choose(Event tab) { hub->OnTabActive(0, static_cast<int>(tab)); }
  // All cells go into a single sub-tab. The box counts as taken unless a test says otherwise, so
  // it leaves nothing to collect by itself.
  void Tell(Event event, List<PbCellEvent> cells, int box = kTaken) {
    PbWelfare page;
    page.eventId = static_cast<int>(event);
    page.banner = Make<PbBannerEvent>();
    page.banner->boxStatus = box;
    page.tabEvent.emplace_back().cells = std::move(cells);
    Answer(IAction::WELFARE_STATUS, page);
    Wait(0.5);
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }

  Ref<Kaivern::Welfare::PopupWelfare> hub;
};

TEST_F(WelfareTest, PagesBelongToTheTabThatAsked) {
  Open(Event::UU_DAI_NGAY);
  Choose(Event::CHECKIN);
  Choose(Event::RECHARGE_REWARD);
  EXPECT_EQ(Sent(), (Texts{"641", "642 [107]", "642 [110]", "642 [109]"}));
  // Both answers are for tabs left behind while 109 is selected: they are kept, but neither may
  // build its panel over the page in view.
  Tell(Event::UU_DAI_NGAY, {Offer(101, kToTake, "Hammer")});
  Answer(IAction::WELFARE_STATUS, CommonVector({0, 0, 2}, {"[[1,5],[2,6]]"}));
  EXPECT_FALSE(FindComponent<Kaivern::Welfare::PanelDailyOffers>());
  EXPECT_FALSE(FindComponent<Kaivern::Welfare::PanelCheckIn>());
  Tell(Event::RECHARGE_REWARD, {Offer(4, kForSale)});
  EXPECT_EQ(TextOf("m_TextName"), "Phần quà 5");

  Choose(Event::UU_DAI_NGAY);
  EXPECT_EQ(TextOf("m_TextName"), "Hammer");
  Choose(Event::CHECKIN);
  EXPECT_EQ(TextOf("m_TextCheckin"), "Điểm danh: 0/2");
  Choose(Event::GIFT_CODE);
  // Nothing was sent since the first check: the pages that came early were shown from what was
  // kept, and the gift code asks for none.
  EXPECT_EQ(Sent(), Texts());
  // A page that has not been answered is asked for again at each selection.
  for (int i = 0; i < 2; ++i) Choose(Event::ONLINE_1_HOUR);
  EXPECT_EQ(Sent(), (Texts{"642 [101]", "642 [101]"}));
}

TEST_F(WelfareTest, WhatWasTakenIsNotOfferedAgain) {
  Open(Event::RECHARGE_REWARD);
  Tell(Event::RECHARGE_REWARD, {Offer(0, kToTake)});
  Sent();
  Press("LBL_RECEIVE");
  Wait(0.3);
  Choose(Event::UU_DAI_NGAY);
  // The answer comes when another tab is in view. The bonus is shown all the same, the page in
  // view is asked for again, and the kept page of 109 is dropped, so coming back to it asks once
  // more instead of offering the cell twice.
  Answer(IAction::WELFARE_GET_CELL, CommonVector({1, 500, 100}));
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
  Tell(Event::UU_DAI_NGAY, {Offer(101, kForSale)});
  Choose(Event::RECHARGE_REWARD);
  EXPECT_EQ(Sent(), (Texts{"644 [109,0]", "642 [107]", "642 [107]", "642 [109]"}));

  // A pack changes any page; the gift code has none to ask for.
  Tell(Event::UU_DAI_NGAY, {});
  Tell(Event::RECHARGE_REWARD, {});
  Choose(Event::GIFT_CODE);
  // With the gift code in view only the packs are asked for. The kept page of 107 is out of date
  // now, so its next selection sends a request.
  Answer(IAction::EVENT_BUY_PACK, CommonVector({1}));
  EXPECT_EQ(Sent(), Texts{"639"});
  Choose(Event::UU_DAI_NGAY);
  EXPECT_EQ(Sent(), Texts{"642 [107]"});

  // A new day changes all.
  Tell(Event::UU_DAI_NGAY, {});
  Answer(IAction::UPDATE_NEXT_DAY, ListCommonVector({CommonVector({1}), CommonVector()}));
  Choose(Event::RECHARGE_REWARD);
  EXPECT_EQ(Sent(), (Texts{"641", "642 [109]"}));
}

TEST_F(WelfareTest, CountdownsGoOnWhileTheirPageIsHidden) {
  Open(Event::SUPPORT_FARM);
  auto helper = Offer(4, kToTake);
  helper.timeRemain = 100;
  Tell(Event::SUPPORT_FARM, {helper, helper});
  Sent();
  Choose(Event::GIFT_CODE);
  // Some 3 of the 100 seconds are left on return, so the kept page is still good. When both cells
  // run out together, one request must do for the two.
  WallClock::Advance(97);
  Choose(Event::SUPPORT_FARM);
  EXPECT_EQ(Sent(), Texts());
  Wait(4);  // both end at once
  EXPECT_EQ(Sent(), Texts{"642 [112]"});

  Tell(Event::SUPPORT_FARM, {helper});
  Choose(Event::GIFT_CODE);
  // Here the time ran out while the page was hidden, so showing it again asks at once.
  WallClock::Advance(200);
  Choose(Event::SUPPORT_FARM);
  EXPECT_EQ(Sent(), Texts{"642 [112]"});
}

TEST_F(WelfareTest, MoreThanTheWindowHoldsScrolls) {
  for (const auto event : {Event::DAC_QUYEN_CARD, Event::SUPPORT_FARM}) {
    EnterScene();
    Open(event, {108, 112});
    Tell(event, {Offer(2, kForSale, "First"), Offer(3, kForSale), Offer(4, kForSale),
                 Offer(5, kForSale, "Last")});
    // The farm panel adds the count and the limit to the name, which changes the text to press.
    const auto last = event == Event::SUPPORT_FARM ? "Last 0/3" : "Last";
    // Press throws for what lies outside the window, which proves that the fourth cell starts out
    // of reach.
    EXPECT_THROW(Press(last), std::runtime_error);
    for (int i = 0; i < 2; ++i) Drag("m_GoInProgress", {-600, 0});
    Wait(1);
    EXPECT_NO_THROW(Press(last));
  }
}

TEST_F(WelfareTest, TheFundIsOfferedToWhoHasNotBoughtIt) {
  Open(Event::MATURE_FUND);
  Tell(Event::MATURE_FUND, {Offer(10, kTaken, "a"), Offer(20, kForSale, "b"),
                            Offer(30, kToTake, "c"), Offer(40, kForSale, "d")});
  // Cells to take come first, then those for sale in their given order, then the taken ones: a, b,
  // c, d become c, b, d, a.
  for (int i = 0; i < 4; ++i) EXPECT_EQ(TextOf("m_TextName", i), std::string(1, "cbda"[i]));
  Sent();
  // Without the fund, even a cell that is ready leads to the offer to buy, and no request to
  // collect goes out.
  Press("LBL_RECEIVE");
  Wait(0.5);
  Press("m_TextAction");
  Wait(0.5);
  EXPECT_TRUE(Shows("PopupMessage(Clone)"));  // too few rubies
  EXPECT_EQ(Sent(), Texts());

  GameContext::Instance().mUser->ruby = 150;
  EnterScene();
  Open(Event::MATURE_FUND);
  Tell(Event::MATURE_FUND, {Offer(30, kToTake)});
  Sent();
  Press("m_GoPricePack");
  EXPECT_EQ(Sent(), Texts{"638 [33]"});
  Answer(IAction::EVENT_BUY_PACK, CommonVector({2, 800, 300}));
  Tell(Event::MATURE_FUND, {Offer(30, kToTake)});
  EXPECT_FALSE(Shows("m_GoPackBought"));
  // The page alone does not show the fund as bought; the list of packs naming 33 does, even when
  // it comes after the page.
  Answer(IAction::EVENT_LIST_PACK, CommonVector({33, 86'400}));  // behind the page
  EXPECT_TRUE(Shows("m_GoPackBought"));
  EXPECT_EQ(Sent(), (Texts{"639", "642 [120]"}));
}

TEST_F(WelfareTest, ThePlayerStaysOnTheSubTab) {
  PbWelfare page;
  page.eventId = static_cast<int>(Event::LIMITED_REWARD);
  page.banner = Make<PbBannerEvent>();
  for (const int id : {1, 2}) {
    auto& tab = page.tabEvent.emplace_back();
    tab.tabId = id;
    tab.tabName = "shelf " + Decimal(id);
    // The ids differ from shelf to shelf, so a request tells which shelf it came from.
    tab.cells = {Offer(id, kToTake, "gift " + Decimal(id)), Offer(200 + id, kForSale)};
  }
  Open(Event::LIMITED_REWARD);
  Answer(IAction::WELFARE_STATUS, page);
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextName"), "gift 1");
  Press("shelf 2");
  Wait(0.5);
  Sent();
  Press("m_GoButtonCollect");
  Press("m_GoInProgress");
  // Even an empty answer makes the hub ask for the page again. That page starts with shelf 1, yet
  // shelf 2 must stay selected.
  Answer(IAction::WELFARE_GET_CELL, CommonVector());
  EXPECT_EQ(Sent(), (Texts{"644 [111,2]", "638 [202]", "642 [111]"}));
  Answer(IAction::WELFARE_STATUS, page);
  EXPECT_EQ(TextOf("m_TextName"), "gift 2");
}

TEST_F(WelfareTest, AVipLevelShowsItsOwnState) {
  GameContext::Instance().mUser->levelVip = 1;
  GameContext::Instance().mUser->vipExp = 150;
  Open(Event::VIP);
  Tell(Event::VIP, {Offer(0, kTaken), Offer(1, kToTake), Offer(2, kForSale)});
  EXPECT_EQ(TextOf("m_TextCurrVipNeedUp"), "Lên VIP 2 cần thêm 450 điểm");
  EXPECT_EQ(TextOf("m_TextLevelVip", 1), "VIP1");
  // The player's own level is labelled "Hiện tại" instead of VIP1. Green means ready to take and
  // grey means taken; a level for sale or without a cell shows neither button.
  for (const auto& [tab, isReady, isTaken] : {std::tuple{"VIP0", false, true},
                                              {"VIP2", false, false},
                                              {"Hiện tại", true, false},
                                              {"VIP3", false, false}}) {  // no cell
    Press(tab);
    Wait(0.5);
    EXPECT_EQ(Shows("m_GoButtonChangeRewardGreen"), isReady) << tab;
    EXPECT_EQ(Shows("m_GoButtonChangeRewardGrey"), isTaken) << tab;
  }
  Sent();
  // Going to another level and back must leave a single collect request, with the cell of the
  // level in view.
  Press("VIP0");
  Wait(0.5);
  Press("Hiện tại");
  Wait(0.5);
  Press("LBL_RECEIVE");
  EXPECT_EQ(Sent(), Texts{"644 [113,1]"});
}

TEST_F(WelfareTest, OneChecksInOnceADay) {
  for (const bool isOpen : {true, false}) {
    EnterScene();
    Open(Event::CHECKIN);
    // The second value tells whether today is taken. Each inner list starts with two numbers, and
    // the second is the amount shown: 12345 for the second day, written out in full.
    Answer(IAction::WELFARE_STATUS, CommonVector({1, !isOpen, 30}, {"[[1,5],[2,12345],[6,12,7]]"}));
    Wait(1);
    Sent();
    EXPECT_EQ(TextOf("m_TxtNumber", 1), "12345");
    EXPECT_EQ(Shows("effect"), isOpen);
    Press(isOpen ? "LBL_CHECKIN" : "LBL_RECEIVED");
    EXPECT_EQ(Sent(), isOpen ? Texts{"644 [110,0]"} : Texts());
  }
}

TEST_F(WelfareTest, OnlyTheNextRewardForTimeOnlineCountsDown) {
  Open(Event::ONLINE_1_HOUR);
  PbWelfare page;
  page.eventId = static_cast<int>(Event::ONLINE_1_HOUR);
  page.banner = Make<PbBannerEvent>();
  // The seconds online come first, then the state of each reward in order.
  page.banner->info = Make<ListCommonVector>(
      List<CommonVector>{CommonVector({1300, kTaken, kForSale, kForSale, kForSale})});
  Answer(IAction::WELFARE_STATUS, page);
  Wait(0.5);
  // The first reward is taken, so the clock runs for the second: 1800 - 1300 = 500 seconds, or
  // 8:20.
  EXPECT_EQ(TextOf("m_TextTime"), "00:08:20");
  Sent();
  Press("LBL_RECEIVE");
  EXPECT_EQ(Sent(), Texts{"644 [101,1]"});
}

TEST_F(WelfareTest, AnExchangeIsOpenOrNot) {
  Open(Event::CHANGE_DIAMON);
  Tell(Event::CHANGE_DIAMON, {Offer(7, kToTake), Offer(8, kShut)});
  Sent();
  // A closed exchange still has a button, but tapping it sends nothing.
  Press("Chưa mở");
  EXPECT_EQ(Sent(), Texts());
  Press("Nhận");
  EXPECT_EQ(Sent(), Texts{"644 [115,7]"});
}

TEST_F(WelfareTest, TheBarFollowsTheSelectionForwards) {
  List<int> tabs;
  for (int id = 1; id <= 10; ++id) tabs.push_back(id);
  Open(Event{1}, tabs);
  const auto bar = Ref(Find("m_ScrollTab")->GetComponent<ScrollView>());
  // One hub serves all the steps, so each place depends on the one before. Four of ten tabs fit,
  // which leaves six to scroll past: 7 moves the bar to 4/6, and neither 5 nor 10 moves it from
  // there.
  for (const auto& [tab, place] :
       {std::pair{2, 0.0f}, {3, 0.0f}, {7, 4 / 6.0f}, {5, 4 / 6.0f}, {10, 4 / 6.0f}}) {
    hub->OnTabActive(0, tab);
    EXPECT_NEAR(bar->NormalizedPosition().x, place, 0.001f) << tab;
  }
}

TEST_F(WelfareTest, ArrowsLeadToTheTabsOutOfSight) {
  Open(Event{1}, {1, 2, 3, 4});
  EXPECT_FALSE(Shows("next"));
  EnterScene();
  Open(Event{1}, {1, 2, 3, 4, 5, 6, 7, 8, 9});
  EXPECT_FALSE(Shows("back"));
  const auto bar = Ref(Find("m_ScrollTab")->GetComponent<ScrollView>());
  // Nine tabs leave five out of sight. An arrow moves by four, to 4/5, and the second press has
  // only one tab left to go.
  for (const float place : {4 / 5.0f, 1.0f}) {
    Press("next");
    Wait(0.5);
    EXPECT_NEAR(bar->NormalizedPosition().x, place, 0.001f);
  }
  EXPECT_FALSE(Shows("next"));
  Press("back");
  Wait(0.5);
  EXPECT_TRUE(Shows("next"));
}

TEST_F(WelfareTest, TheDotOfTheTownGoesWithTheLastOfTheTabs) {
  constexpr auto kDot = NotifyOfType::ID_PHUC_LOI;
  auto& dots = NotifyManager::Instance();
  dots.EnableNotifyId(kDot);
  // Not through Open, which would answer with the tabs: a hub that never learned its tabs must
  // leave the dot alone.
  Screens::PopupWelfare(Event::UU_DAI_NGAY);
  EnterScene();
  EXPECT_TRUE(dots.ContainsNotifyId(kDot));  // closed before its tabs came
  // The box to take goes first, because the second round removes the dot.
  for (const int box : {kToTake, kTaken}) {
    Open(Event::UU_DAI_NGAY);
    Tell(Event::UU_DAI_NGAY, {}, box);
    EnterScene();
    EXPECT_EQ(dots.ContainsNotifyId(kDot), box == kToTake);
  }
  // What has to be paid for does not hold the dot, even when a cell is ready. The dot is set again
  // in each round, since the round before has removed it.
  for (const Event priced : {Event::CHANGE_DIAMON, Event::MATURE_FUND}) {
    dots.EnableNotifyId(kDot);
    Open(priced);
    Tell(priced, {Offer(1, kToTake)});
    EnterScene();
    EXPECT_FALSE(dots.ContainsNotifyId(kDot));
  }
}

}  // namespace
