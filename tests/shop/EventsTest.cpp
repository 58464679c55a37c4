// Offline rewards, gold for gems, the first fourteen days, offers and the lucky wheel.
#include <algorithm>
#include <cmath>

#include "base/CacheManager.h"
#include "model/PlayerInventory.h"
#include "proto/ShopMessages.h"
#include "shell/Screens.h"
#include "shop/events/PanelEventTabCell.h"
#include "shop/events/PopupLuckySpin.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;

// Runs the screens without a server: Answer plays a reply, and Sent hands out the requests made
// since it was last called and forgets them. A request reads as its action number with the
// arguments in brackets, such as 628 [3]. Because Sent empties the list, a test may also call it
// just to drop what came before.
class EventsTest : public ScreenTest {
 protected:
  static constexpr int kMissed = 0, kComing = 1, kPresent = 2, kTaken = 3;  // days

  // Screens keep answers in the shared cache, which outlives a scene. Without clearing it, a later
  // test could open a screen that asks for nothing.
  ~EventsTest() override { CacheManager::Instance().ClearCache(); }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
};

TEST_F(EventsTest, RestIsCountedUpToItsLimit) {
  constexpr int kHour = 3'600'000;
  // The limit is the 8 hours named in the answer. After 2 h and 2.5 s the passed time drops the
  // half second and the rest is counted from that, so the two texts add up to 08:00:00. Forty
  // hours stop at the limit, and a start in the future counts as no rest at all.
  const struct {
    std::int64_t since;
    const char *passed, *left;
  } cases[] = {{kNoon - 2 * kHour - 2500, "02:00:02", "05:59:58"},
               {kNoon - 40 * kHour, "08:00:00", "00:00:00"},
               {kNoon + kHour, "00:00:00", "08:00:00"}};
  Screens::PopupEventAFK();
  for (const auto& [since, passed, left] : cases) {
    Answer(IAction::AFK_STATUS, CommonVector({since, 8, 1, 500}));
    EXPECT_EQ(TextOf("m_CountupTimeAfk"), passed);
    EXPECT_EQ(TextOf("m_CountdownMaxTime"), left);
  }
  EXPECT_EQ(Sent(), Texts{"208"});
  // Just one more request may go out in this minute; taking the 0.02 s as the pause between
  // requests would send thousands.
  Wait(61);  // the battle settings name a pause of 0.02 s
  EXPECT_EQ(Sent(), Texts{"208"});
}

TEST_F(EventsTest, MoreRestCanBeBoughtOnce) {
  Screens::PopupEventAFK();
  Wait(0.5);
  Press("m_ButtonAddTime");
  Wait(0.5);
  Press("m_GoBtnPurchase");
  EXPECT_EQ(Sent(), (Texts{"208", "638 [7]"}));
  Answer(IAction::EVENT_BUY_PACK, CommonVector({1}));
  Wait(0.5);
  auto asked = Sent();
  std::ranges::sort(asked);  // the screen and the shop ask side by side
  EXPECT_EQ(asked, (Texts{"208", "639"}));
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"639"});
  // The pack runs for a day. While it does, the offer is gone and the button opens no shop, even
  // in a new scene.
  Answer(IAction::EVENT_LIST_PACK, CommonVector({7, 86'400}));
  EXPECT_FALSE(Shows("m_GoBtnPurchase"));
  EnterScene();
  Screens::PopupEventAFK();
  Wait(0.5);
  Press("m_ButtonAddTime");
  EXPECT_FALSE(Shows("PopupEventAfkBuyTime(Clone)"));
  Sent();
  WallClock::Advance(86'400);  // it ends
  Frame();
  EXPECT_EQ(Sent().back(), "639");
  // An empty list means the pack is over, so the shop opens again.
  Answer(IAction::EVENT_LIST_PACK, CommonVector());
  Press("m_ButtonAddTime");
  EXPECT_TRUE(Shows("PopupEventAfkBuyTime(Clone)"));
}

TEST_F(EventsTest, GoldStepsAreKeptUntilOneIsTaken) {
  // Opens the screen in a new scene and returns what it asked for. An empty result means it was
  // filled from the kept answer.
  const auto open = [this] {
    EnterScene();
    Sent();
    Screens::PopupBuyGold();
    Wait(0.5);
    return Sent();
  };
  // The answer holds the seconds left in the day, then one state per gold step; the first step is
  // already taken.
  const auto tell = [this](std::int64_t seconds) {
    Answer(IAction::EVENT_BUY_GOLD_STATUS, CommonVector({seconds, 1, 0, 0}));
  };
  // One answer is empty and one has a time but no steps. Neither may be kept, so the next opening
  // must ask again.
  for (const CommonVector& broken : {CommonVector(), CommonVector({3600})}) {
    EXPECT_EQ(open(), Texts{"425"});
    EXPECT_FALSE(Shows("m_LstCellPrefab"));
    Answer(IAction::EVENT_BUY_GOLD_STATUS, broken);
    Logged();
  }
  EXPECT_EQ(open(), Texts{"425"});
  tell(3600);
  WallClock::Advance(100);
  // The answer is 100 s old and still serves. The countdown goes on from when it came: 3600 - 100
  // = 3500 s, which is 58:20.
  EXPECT_EQ(open(), Texts());
  EXPECT_EQ(TextOf("m_TextPrice", 0), "Đã mua");
  EXPECT_TRUE(TextOf("m_TimeCountdown").ends_with("58:20"));
  // Now the answer is 301 s old and no longer used, although its day has most of an hour left.
  WallClock::Advance(201);
  EXPECT_EQ(open(), Texts{"425"});

  // The day ended while the screen was closed.
  tell(10);
  // Here the answer is young enough, but its 10 s have run out, and that alone makes it useless.
  WallClock::Advance(20);
  EXPECT_EQ(open(), Texts{"425"});

  tell(3600);
  Press("m_ButtonBuy");
  Wait(0.5);
  Press("m_ButtonAction1");
  // The request names step 1, as step 0 was taken. Sending it already drops the kept answer;
  // otherwise the next opening would offer the step again.
  EXPECT_EQ(Sent(), Texts{"426 [1]"});
  EXPECT_EQ(open(), Texts{"425"});  // before the answer
}

// The answer gives the seconds left, the index of today and a state per day: 0 taken, 1 missed, 2
// taken, 3 present, 4 coming. Five days make five cells, so there is none with index 5.
TEST_F(EventsTest, AMissedDayCostsGems) {
  Screens::PopupEvent14Days();
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"627"});
  EXPECT_FALSE(Shows("m_LstCellItem"));
  Answer(IAction::EVENT_14_DAYS_STATUS,
         CommonVector({86'400, 3, kTaken, kMissed, kTaken, kPresent, kComing}));
  Wait(0.5);
  EXPECT_FALSE(Shows("m_LstCellItem_5"));
  // The collect buttons stand on the missed day and on today, so index 1 is today. The double
  // press must give a single request, and that goes out only after a moment.
  Press("m_GoButtonCollect", 1);
  Press("m_GoButtonCollect", 1);
  EXPECT_EQ(Sent(), Texts());
  Wait(0.4);
  EXPECT_EQ(Sent(), Texts{"628 [3]"});
  // The missed day costs gems, so nothing is sent until the confirmation is pressed.
  Press("m_GoButtonCollect", 0);
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts());
  Press("m_ButtonAction1");
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"629 [1]"});
  // The second list replaces the states of the days. No missed day remains, so its icon goes,
  // while today can still be collected.
  Answer(IAction::EVENT_14_DAYS_RE_TICK,
         ListCommonVector({CommonVector({1, 2000, 100}),
                           CommonVector({kTaken, kTaken, kTaken, kPresent, kComing})}));
  EXPECT_FALSE(Shows("m_GoIconReTick"));
  EXPECT_TRUE(Shows("m_GoButtonCollect"));
  // A new day makes the states on screen outdated, and the open popup asks for them again.
  Answer(IAction::UPDATE_NEXT_DAY, ListCommonVector({CommonVector({1}), CommonVector()}));
  EXPECT_EQ(Sent(), Texts{"627"});
}

TEST_F(EventsTest, OffersComeInPagesOfFour) {
  Screens::PopupIAPProduct();
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"650"});
  PbListIAP offers;
  for (int i = 1; i <= 9; ++i) {
    // The amount is the number of the offer, which lets the text below tell the page. The extra
    // bonus is on the ninth alone and must not show on the first page.
    offers.iap.emplace_back().bonus = {15, i};
    if (i == 9) offers.iap.back().addBonus = {2, 77};
  }
  Answer(IAction::IAP_STATUS, offers);
  Wait(2);
  EXPECT_FALSE(Shows("m_GoBonus"));
  // The picture grows along the page, so the first offer's is smaller than the fourth's.
  EXPECT_LT(Find("m_Hoard")->LocalScale().x, Find("m_Hoard", 3)->LocalScale().x);
  Press("m_GoNext");
  Wait(0.5);
  EXPECT_EQ(TextOf("m_ItemReceive"), "5");
  EXPECT_TRUE(Shows("m_GoPrev"));
}

TEST_F(EventsTest, TheFirstPurchaseShowsWhatWasGranted) {
  // Three lists of gifts come first; the last list begins with the number of days granted, which
  // decides between 0, not purchased, and 2. With no lists at all the popup does not open.
  const auto open = [](std::int64_t days) {
    return Screens::PopupEventFirstPurchase(
        ListCommonVector({CommonVector({1, 10}), CommonVector({1, 20}), CommonVector({1, 30}),
                          CommonVector({days, 1})}));
  };
  EXPECT_FALSE(Screens::PopupEventFirstPurchase({}));
  open(0);
  EXPECT_FALSE(Shows("m_GoPurchased"));
  EXPECT_FALSE(Shows("isCheck"));
  open(2);
  EXPECT_TRUE(Shows("m_GoPurchased"));
}

class WheelTest : public EventsTest {
 protected:
  // Gives ten chips and opens the wheel with eight rewards, told apart by amounts from 1 to 8. The
  // requests made on opening are dropped, so a test sees just its own.
  void Open() {
    PlayerInventory::Instance().AddItemConsumable(33, 10);
    Screens::PopupLuckySpin();
    Wait(0.5);
    Answer(IAction::LUCKY_SPIN_STATUS,
           ListCommonVector({CommonVector({0, 1}, {"x1", "x10"}),
                             CommonVector({1, 1, 1, 2, 1, 3, 1, 4, 1, 5, 1, 6, 1, 7, 1, 8}),
                             CommonVector({1, 1, 1, 1, 1, 1, 1, 0})}));
    Sent();
  }
};

// A slot spans 45 degrees, and slot n is expected at 90 - 45 * n, so slot 3 is at -45. The
// remainder removes full turns. The allowed range of -16 to 6 degrees is narrower than half a
// slot, so a neighbour cannot pass. Long frames must not carry the wheel past its stop.
TEST_F(WheelTest, StopsAtTheSlotHoweverFewFramesThereAre) {
  for (const float frame : {1.0f / 60, 1.0f / 12}) {
    EnterScene();
    Open();
    for (const int slot : {0, 7, 3}) {
      Press("x1");
      Answer(IAction::LUCKY_SPIN_ROTATE, CommonVector({slot, 1, 100, 5000}));
      for (float time = 0; time < 7; time += frame) Frame(frame);
      const float angle = FindObject("m_SpinDisk")->LocalRotation();
      EXPECT_NEAR(std::remainder(angle - static_cast<float>(90 - 45 * slot), 360), -5, 11);
      Press("LBL_CLOSE");
      Wait(0.5);
    }
  }
}

TEST_F(WheelTest, NewRewardsAreFreeOnceTheTimeIsOver) {
  Open();
  Answer(IAction::LUCKY_SPIN_STATUS,
         ListCommonVector({CommonVector({600, 0}, {"x1", "x10"}), CommonVector(), CommonVector()}));
  EXPECT_EQ(TextOf("m_TextRefresh"), "Làm mới");
  // A single frame in which 600 s pass, as after a sleep. The label must turn from refresh to free
  // by itself, with no new answer.
  World::Step(kFrame, 600);
  EXPECT_EQ(TextOf("m_TextRefresh"), "Miễn phí");
  EXPECT_FALSE(Shows("m_TextCountdown"));
}

// Both were asked for before the first answer.
TEST_F(WheelTest, OfTwoSpinsAtOnceBothRewardsShow) {
  Open();
  for (const int slot : {2, 4})
    Answer(IAction::LUCKY_SPIN_ROTATE, CommonVector({slot, 1, 100, 5000}));
  // Half a second is too short for a full turn, so the second answer must have brought the first
  // reward forward. The other one shows after the wheel has stopped.
  Wait(0.5);
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
  Wait(7);
  EXPECT_TRUE(Shows("PopupShowBonusWithAction2(Clone)"));
}

TEST_F(WheelTest, ARewardThatComesAfterTheClosingShowsAtOnce) {
  Open();
  Press("x10");
  EXPECT_EQ(Sent(), Texts{"618 [10]"});
  // Closes the wheel while the spin is still unanswered. With no wheel left to turn, the reward
  // must show as soon as the answer comes.
  Ref(FindComponent<Kaivern::Event::PopupLuckySpin>())->ButtonBackClick();
  Wait(0.5);
  Answer(IAction::LUCKY_SPIN_ROTATE, CommonVector({2, 1, 100, 5000}));
  Wait(0.5);
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
}

TEST_F(WheelTest, ARewardIsShownThoughAWayLeadsAwayFromTheTurningWheel) {
  // The way to this popup now opens nothing. Leaving still takes the wheel away in mid-turn, and
  // the reward must not be lost with it.
  Lead(Screens::PopupWelfare, [](auto) { return nullptr; });
  Open();
  Press("x1");
  Answer(IAction::LUCKY_SPIN_ROTATE, CommonVector({2, 1, 100, 5000}));
  Wait(3.2);
  Press("m_BtnAdd");
  Wait(0.5);
  EXPECT_FALSE(Shows("m_SpinDisk"));
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
}

class EventPanelTest : public EventsTest {
 protected:
  // The screen opens first and the list of tabs follows, as an answer would. The template number
  // decides which kind of page a tab has and returns as the second argument of 656.
  void Open(PanelEventType tab, List<int> tabs) {
    Screens::PopupEventPanel(tab);
    PbListTab list;
    for (const int id : tabs) {
      PbTab& entry = list.tabs.emplace_back();
      entry.tabId = id;
      entry.eventTemplate = id == kPass ? 1 : 2;
      entry.image = "tab_108";
      entry.name = "Tab " + Decimal(id);
    }
    Answer(IAction::EVENT_GROUP_ACTIVE, list);
    Wait(0.5);
  }
  // One task with a placeholder in its name. The screen fills it from the goal in the progress
  // text, so 3/10 gives 10.
  static PbPanelEventTabCell Tasks(int status) {
    PbPanelEventTabCell page;
    page.timeCD = 3600;
    auto& task = page.cells.emplace_back();
    task.id = 8;
    task.cellName = "Kill {0} monsters";
    task.per = "3/10";
    task.buttonStatus = status;
    return page;
  }
  static constexpr int kPass = 105, kTasks = 7;
};

TEST_F(EventPanelTest, OpensTheTabThatIsThere) {
  // A wanted tab opens even if it is second in the list. If none is wanted or the wanted one is
  // absent, the first opens, and an empty list leads to no request for a page.
  const struct {
    PanelEventType tab;
    List<int> tabs;
    Texts sent;
  } cases[] = {{PanelEventType::NONE, {kTasks, kPass}, {"655", "656 [7,2]"}},
               {PanelEventType::EVENT_MONTH, {kTasks, kPass}, {"655", "656 [105,1]"}},
               {PanelEventType::EVENT_MONTH, {kTasks}, {"655", "656 [7,2]"}},
               {PanelEventType::NONE, {}, {"655"}}};
  for (const auto& [tab, tabs, sent] : cases) {
    EnterScene();
    Open(tab, tabs);
    EXPECT_EQ(Sent(), sent);
  }
  Answer(IAction::EVENT_BUY_PACK, CommonVector({1}));  // there is no page to ask for
  EXPECT_EQ(Sent(), Texts{"639"});
}

TEST_F(EventPanelTest, ANewPageReplacesTheOldOne) {
  Open(PanelEventType::NONE, {kTasks, kPass});
  Answer(IAction::EVENT_GROUP_STATUS, Tasks(kPresent));
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextDesc", 1), "Kill 10 monsters");
  Sent();
  Press("LBL_RECEIVE");
  // The arguments are the tab, the task and the template. The answer to it makes the screen fetch
  // the page again instead of changing the task itself.
  EXPECT_EQ(Sent(), Texts{"657 [7,8,2]"});
  Answer(IAction::EVENT_GROUP_GET_CELL_MONTH, CommonVector({1, 2000, 100}));
  EXPECT_EQ(Sent(), Texts{"656 [7,2]"});
  EnterScene();
  Open(PanelEventType::NONE, {kTasks, kPass});
  // The same page comes twice, first to be collected, then taken. Leftovers of the first would
  // keep the button or the mark in view.
  for (const int status : {kPresent, kTaken}) {
    Answer(IAction::EVENT_GROUP_STATUS, Tasks(status));
    Wait(0.5);
    EXPECT_EQ(Shows("m_GoButtonReceive"), status == kPresent);
    EXPECT_EQ(Shows("m_IconNoti"), status == kPresent);
  }
  Sent();
  // The page named 3600 s; when they are over, the list of tabs is asked for again, since the
  // event itself may be gone. The empty answer then removes the open page.
  World::Step(kFrame, 3600);
  EXPECT_EQ(Sent(), Texts{"655"});
  Answer(IAction::EVENT_GROUP_ACTIVE, PbListTab());
  EXPECT_FALSE(FindComponent<Kaivern::Event::PanelEventTabCell>());

  // What the first tab has asked for comes when the other is open.
  Sent();
  EnterScene();
  Open(PanelEventType::NONE, {kTasks, kPass});
  Press("Tab 105");
  Wait(0.3);
  // This page belongs to the tab that was left, so it must not be drawn in the one now open.
  Answer(IAction::EVENT_GROUP_STATUS, Tasks(kPresent));
  Wait(0.3);
  EXPECT_FALSE(FindComponent<Kaivern::Event::PanelEventTabCell>());
  PbEventBuyMonth pass;
  pass.curPoint = 40;
  pass.maxPoint = 100;
  pass.price = {15, 100};
  auto& level = pass.cells.emplace_back();
  level.level = 4;
  level.bonus = level.bonusVip = {1, 100};
  Answer(IAction::EVENT_GROUP_STATUS, pass);
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextPoint"), "40/100");
  // The level has a free and a paid reward. Before the purchase the paid one cannot be received
  // and the buy button stands; the free one can be taken, by a request naming pass, level and
  // template.
  EXPECT_FALSE(Shows("m_GoButtonReceiveVip"));
  EXPECT_TRUE(Shows("m_GoButtonBuy"));
  Sent();
  Press("m_GoButtonReceive");
  EXPECT_EQ(Sent(), Texts{"657 [105,4,1]"});
  level.statusVip = static_cast<int>(StatusType::CAN_COLLECT);  // bought
  Answer(IAction::EVENT_GROUP_STATUS, pass);
  Wait(0.5);
  EXPECT_TRUE(Shows("m_GoButtonReceiveVip"));
  EXPECT_FALSE(Shows("m_GoButtonBuy"));
}

}  // namespace
