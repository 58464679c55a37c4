// What brings players back each day, as the local server plays it.
#include <algorithm>

#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "proto/ShopMessages.h"
#include "shell/Screens.h"
#include "tests/support/GameStory.h"
#include "ui/NotifyManager.h"

namespace {

// Signs alice in on the local realm, so requests sent through the session are answered by real
// server rules. Tests usually send a request and then await the answer by its action number;
// reading the user or the inventory before that would show the old state.
class EventsGameTest : public GameStory {
 protected:
  EventsGameTest() {
    Player& alice = realm.AddPlayer("alice", "pw");
    alice.user.name = "Alice01";
    SignIn(alice);
  }
  static const UserModel& User() { return *GameContext::Instance().mUser; }
  // Takes notify messages one after another until one lists the dot, since others may arrive
  // first. The failure check ends the loop once the test has failed; without it a dot that does
  // not come could keep the loop going.
  void AwaitDot(NotifyOfType dot) {
    while (std::ranges::count(Await<CommonVector>(IAction::ADD_NOTIFY).aLong,
                              static_cast<int>(dot)) == 0)
      if (HasFailure()) return;
  }
};

TEST_F(EventsGameTest, ADotComesForWhatIsNewNotForWhatWasSeen) {
  constexpr int kPotions = 1;
  auto& dots = NotifyManager::Instance();
  EXPECT_TRUE(dots.ContainsNotifyId(NotifyOfType::ID_QUEST_D));
  dots.Reset();  // all was looked at, nothing taken
  // Asks for the status again after the dots were cleared. Neither this answer nor a first
  // purchase that finishes no quest may bring the quest dot back.
  session.GetNotifyStatus();
  ear.Await(IAction::NOTIFY_STATUS);
  session.MarketBuy(kPotions, 1, 1);
  ear.Await(IAction::MARKET_BUY);
  EXPECT_FALSE(dots.ContainsNotifyId(NotifyOfType::ID_QUEST_D));
  session.MarketBuy(kPotions, 1, 1);  // the second finishes a quest
  AwaitDot(NotifyOfType::ID_QUEST_D);
  WallClock::Advance(10 * 60);
  AwaitDot(NotifyOfType::ID_PHUC_LOI);  // for who has stayed so long
}

TEST_F(EventsGameTest, ANewcomerCollectsWhatWaits) {
  WallClock::Advance(2 * 3600);  // since he has registered
  auto gold = User().gold;
  Screens::PopupEventAFK();
  ear.Await(IAction::AFK_STATUS);
  Wait(0.5);
  Press("LBL_RECEIVE");
  ear.Await(IAction::AFK_GET_BONUS);
  // The assignment inside the check moves the expected balance along, so the next check starts
  // from this sum. Two hours of rest bring 1200.
  EXPECT_EQ(User().gold, gold += 1200);

  Screens::PopupBuyGold();
  ear.Await(IAction::EVENT_BUY_GOLD_STATUS);
  Wait(0.5);
  Press("m_ButtonBuy");
  ear.Await(IAction::EVENT_BUY_GOLD);
  EXPECT_EQ(User().gold, gold += 5000);
  // Step 0 was just taken through the screen, so the direct request is refused with a toast.
  session.EventBuyGold(0);
  ear.Await(IAction::MSG_TOAST);  // once a day

  // Nothing is missed on the first day; a day later the first one is.
  for (const bool isMissed : {false, true}) {
    WallClock::Advance(isMissed ? 24 * 3600 : 0);
    // A new scene makes the popup start afresh in both rounds instead of showing what the round
    // before had left.
    EnterScene();
    Screens::PopupEvent14Days();
    Wait(0.5);
    ear.Await(IAction::EVENT_14_DAYS_STATUS);
    Wait(0.5);
    EXPECT_FALSE(FindObject("m_GoReceived"));
    EXPECT_EQ(FindObject("m_GoIconReTick") != nullptr, isMissed);
  }
  const auto gems = User().gem;
  // Index 0 is the first day, now missed. Making up for it costs 20 gems, so a confirmation stands
  // between this press and the request.
  Press("m_GoButtonCollect", 0);
  Wait(0.5);
  Press("m_ButtonAction1");
  Wait(0.5);
  ear.Await(IAction::EVENT_14_DAYS_RE_TICK);
  EXPECT_EQ(User().gem, gems - 20);
  EXPECT_FALSE(FindObject("m_GoIconReTick"));
}

// Buys, drops the connection once the answer is in, and signs in again. The reopened screen must
// show the purchase as made, and a repeated request must end in a toast without taking gems.
TEST_F(EventsGameTest, WhatWasPaidBeforeTheLineBrokeIsNotPaidAgain) {
  const Player& alice = realm.players.at("alice");
  const struct {
    std::function<void()> buy;
    int answer, status;
    Route<>* screen;
    const char* shown;
  } purchases[] = {{[this] { session.EventBuyGold(1); }, IAction::EVENT_BUY_GOLD,
                    IAction::EVENT_BUY_GOLD_STATUS, &Screens::PopupBuyGold, "Đã mua"},
                   {[this] { session.Event14DaysReTickReward(1); }, IAction::EVENT_14_DAYS_RE_TICK,
                    IAction::EVENT_14_DAYS_STATUS, &Screens::PopupEvent14Days, "m_GoReceived"}};
  session.Event14DaysStatus();  // the first day; the second will be missed
  ear.Await(IAction::EVENT_14_DAYS_STATUS);
  // Two days on, the day with index 1 lies in the past untaken, which is what the second purchase
  // makes up for.
  WallClock::Advance(2 * 24 * 3600);
  for (const auto& [buy, answer, status, screen, shown] : purchases) {
    buy();
    ear.Await(answer);
    session.DisconnectSocket();
    EnterScene();
    SignIn(alice);
    // Read after the new sign-in, so the price of the first purchase is already gone and a second
    // payment would show as a difference.
    const auto gems = User().gem;
    (*screen)();
    Wait(0.5);
    ear.Await(status);
    Wait(0.5);
    EXPECT_TRUE(Find(shown)->IsActive());
    buy();
    ear.Await(IAction::MSG_TOAST);
    EXPECT_EQ(User().gem, gems);
  }
  // Both prices were paid once: 10 for the gold step and 20 for the missed day, out of 500.
  EXPECT_EQ(User().gem, 500 - 10 - 20);
}

TEST_F(EventsGameTest, TheWheelTurnsForChipsAndFillsAnew) {
  constexpr int kChip = 33;
  const auto chips = [] { return PlayerInventory::Instance().GetNumberItemConsum(kChip); };
  // There are no chips yet, so the spin is refused. The 11 bought next cover one spin and ten
  // spins exactly.
  session.LuckySpinRotate(1);
  ear.Await(IAction::MSG_TOAST);
  session.LuckySpinBuyChip(11);
  ear.Await(IAction::LUCKY_SPIN_BUY_CHIP);
  for (const int spins : {1, 10}) {
    session.LuckySpinRotate(spins);
    ear.Await(IAction::LUCKY_SPIN_ROTATE);
  }
  EXPECT_EQ(chips(), 0);
  const auto gems = User().gem;
  std::set<List<std::int64_t>> wheels;
  // The first refresh is free and the second costs 20. Both are compared with the balance from
  // before the loop, so the prices are running totals.
  for (const int price : {0, 20}) {
    session.LuckySpinRefresh();
    const auto status = Await<ListCommonVector>(IAction::LUCKY_SPIN_STATUS);  // unasked
    // The insertion fails if a refresh brings a set of rewards that was there before.
    EXPECT_TRUE(wheels.insert(status.aVector[1].aLong).second);
    EXPECT_EQ(status.aVector[2].aLong, List<std::int64_t>(8, 1));
    EXPECT_EQ(User().gem, gems - price);
  }
}

// The client's clock goes half a minute ahead.
TEST_F(EventsGameTest, WhoStaysOverMidnightGetsWhatTheDayBrings) {
  constexpr int kBoard = 1, kHalfMinute = 30;
  const auto letters = [this] {
    session.MailRequestList();
    return Size(Await<PbListMail>(IAction::MAIL_REQUEST_LIST).aMail);
  };
  // The sign-in state is the third number of the third list in the answer for the board.
  const auto signIn = [this] {
    session.DailyQuestStatus(kBoard);
    return StatusType{
        Int32(Await<ListCommonVector>(IAction::DAILY_QUEST_STATUS).aVector[2].aLong[2])};
  };
  const int before = letters();
  // Stops at 23:59:30 of the server's day, when a client half a minute ahead already sees
  // midnight. Its question is answered but brings no letter yet.
  WallClock::Advance(12 * 3600 - kHalfMinute);
  session.UpdateNextDay();
  ear.Await(IAction::UPDATE_NEXT_DAY);
  EXPECT_EQ(letters(), before);
  WallClock::Advance(kHalfMinute);
  // With the login date set to now the client takes the new day as asked for. The letter and its
  // dot must therefore come from the server unprompted.
  GameContext::Instance().m_LastDateLogin = WallClock::Milliseconds();  // it has asked
  AwaitDot(NotifyOfType::ID_NOTIFY_MAIL);
  EXPECT_EQ(letters(), before + 1);
  EXPECT_EQ(signIn(), StatusType::CAN_COLLECT);

  const auto hasFortnight = [this] {
    session.GetListEventIdOpening();
    return std::ranges::count(Await<CommonVector>(IAction::EVENT_OPENING).aLong,
                              static_cast<int>(EventId::LOGIN_14_DAYS)) > 0;
  };
  EXPECT_TRUE(hasFortnight());
  // The fourteen days are long over for this player, so the event must leave the list of open
  // ones.
  WallClock::Advance(30 * 24 * 3600);
  EXPECT_FALSE(hasFortnight());
}

TEST_F(EventsGameTest, TheFirstPackBringsGiftsOnThreeDays) {
  constexpr int kPass = 105, kHero = 4;
  Player& alice = realm.players.at("alice");
  // Gives the 100 of kind 15 that pay for the pass.
  alice.Receive({15, 100});
  session.PurchasePack(kPass);
  ear.Await(IAction::EVENT_BUY_PACK);
  ear.Await(IAction::BONUS_TOAST_2);
  EXPECT_TRUE(alice.Has({5, kHero}));
  // The gifts of the second and third day do not come with the clock alone in this test; asking
  // for the open events each day is what brings them.
  for (int day = 2; day <= 3; ++day) {
    WallClock::Advance(24 * 3600);
    session.GetListEventIdOpening();  // back in the town
    ear.Await(IAction::BONUS_TOAST_2);
  }
  session.GetEventFirstPurchaseStatus();
  EXPECT_EQ(Await<ListCommonVector>(IAction::EVENT_FIRST_PURCHASE_STATUS).aVector[3].aLong[0], 3);
}

TEST_F(EventsGameTest, ThePassEndsWithItsSeason) {
  constexpr int kPass = 105;
  // Asks the server anew on each call, because the time left and the bought state both change
  // during the test.
  const auto left = [this] {
    session.EventGroupStatus(kPass, static_cast<int>(EventPanel::PACK_MONTH));
    return Await<PbEventBuyMonth>(IAction::EVENT_GROUP_STATUS);
  };
  // Moves to exactly one day before the season ends, so the pass is bought in time and the next
  // day takes it past the end.
  WallClock::Advance(static_cast<double>(left().timeCD) - 24 * 3600);
  realm.players.at("alice").Receive({15, 100});
  session.PurchasePack(kPass);
  ear.Await(IAction::EVENT_BUY_PACK);
  EXPECT_TRUE(left().statusBuy);
  WallClock::Advance(24 * 3600);
  EXPECT_FALSE(left().statusBuy);
}

TEST_F(EventsGameTest, DailyQuestsRaiseThePass) {
  constexpr int kPass = 105, kLevel = 1;
  const auto collect = [this] {
    session.EventGroupGetCellMonth(kPass, kLevel, static_cast<int>(EventPanel::PACK_MONTH));
  };
  collect();
  ear.Await(IAction::MSG_TOAST);
  // Reports five collected quests straight to the realm instead of playing them. That lifts the
  // pass from refusing level 1 to granting it.
  for (int quest = 0; quest < 5; ++quest)
    realm.Did(realm.players.at("alice"), IAction::DAILY_QUEST_RECEIVE);
  // Read after the quests, so the difference is the level's own reward.
  auto gold = User().gold;
  collect();
  ear.Await(IAction::EVENT_GROUP_GET_CELL_MONTH);
  EXPECT_EQ(User().gold, gold + 2000);
}

}  // namespace
