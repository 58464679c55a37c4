// The veteran's quests, achievements and lottery tickets, as the local server plays them.
#include <algorithm>

#include "proto/ShopMessages.h"
#include "tests/support/GameStory.h"
#include "ui/NotifyManager.h"

namespace {

using Numbers = List<std::int64_t>;

// Signs in as the veteran and lets the local server handle real commands, where the screen tests
// make up the answers. A test sends a command through the session and then waits for its answer by
// number, which also keeps the steps in order. Time is moved by hand, so the end of a day or a
// draw comes without waiting.
class QuestsGameTest : public GameStory {
 protected:
  QuestsGameTest() { SignIn(realm.players.at("veteran")); }

  template <class T = ListCommonVector>
  T Await(int id) {
    return GameStory::Await<T>(id);
  }
  static std::int64_t StatusOf(const ListCommonVector& board, std::int64_t quest) {
    // The third list holds triples of quest, progress and status. Quests count from 1 without
    // gaps, so the status of quest 14 is at 13 * 3 + 2 = 41.
    return board.aVector[2].aLong[(quest - 1) * 3 + 2];
  }
};

TEST_F(QuestsGameTest, ShoppingFinishesAQuestAndOpensAChest) {
  constexpr int kBoard = 1, kSignIn = 1, kShopping = 14, kPotions = 1;
  constexpr auto kReady = static_cast<int>(StatusType::CAN_COLLECT);
  session.DailyQuestReceive(kBoard, kShopping);
  ear.Await(IAction::MSG_TOAST);  // not yet
  session.MarketStatus(kPotions);
  // Whatever is offered first will do; the quest asks for shopping, not for a certain article.
  const auto article = Await(IAction::MARKET_STATUS).aVector[1].aLong[0];
  session.MarketBuy(kPotions, article, 2);
  ear.Await(IAction::MARKET_BUY);
  session.DailyQuestStatus(kBoard);
  EXPECT_EQ(StatusOf(Await(IAction::DAILY_QUEST_STATUS), kShopping), kReady);

  ListCommonVector board;
  // Cleared before the collecting, so that a dot found after the loop could only have been raised
  // by it.
  NotifyManager::Instance().Reset();  // the player looks at them
  for (const int quest : {kSignIn, kShopping}) {
    session.DailyQuestReceive(kBoard, quest);
    board = Await(IAction::DAILY_QUEST_STATUS);  // unasked
  }
  EXPECT_FALSE(NotifyManager::Instance().ContainsNotifyId(NotifyOfType::ID_QUEST_D));
  EXPECT_EQ(board.aVector[0].aLong[3], 20);
  EXPECT_EQ(board.aVector[1].aLong[0], kReady);
  // The first request is paid, the same one again is answered by a toast.
  for (const int answer : {IAction::DAILY_QUEST_REWARD_RECEIVE, IAction::MSG_TOAST}) {  // once
    session.DailyQuestRewardReceive(kBoard, 0);
    ear.Await(answer);
  }

  // The day is that of this machine's zone.
  WallClock::SetZone(7 * 3600);
  session.DailyQuestStatus(kBoard);
  board = Await(IAction::DAILY_QUEST_STATUS);
  // Five hours are left of the day, so it is 19:00 in the new zone. The points outlast the change
  // of zone and go when those five hours have passed.
  EXPECT_EQ(board.aVector[0].aLong[0], 5 * 3600);
  EXPECT_EQ(board.aVector[0].aLong[3], 20);
  WallClock::Advance(5 * 3600);
  session.DailyQuestStatus(kBoard);
  board = Await(IAction::DAILY_QUEST_STATUS);
  EXPECT_EQ(board.aVector[0].aLong[3], 0);
}

TEST_F(QuestsGameTest, AnAchievementPaysOnce) {
  constexpr int kBattle = 1, kThousandsOfMonsters = 3;
  session.AchievementStatus();
  const auto before = Await<CommonVector>(IAction::ACHIEVEMENT_STATUS).aLong;
  session.AchievementReceive(kBattle, kThousandsOfMonsters);
  // The answer to a collect begins with the same list as the status, so the category is found at
  // the same index.
  EXPECT_EQ(Await(IAction::ACHIEVEMENT_RECEIVE).aVector[0].aLong[kBattle], before[kBattle] + 15);
  session.AchievementReceive(kBattle, kThousandsOfMonsters);
  ear.Await(IAction::MSG_TOAST);
  session.AchievementReward(kBattle);  // not enough points
  ear.Await(IAction::MSG_TOAST);
}

TEST_F(QuestsGameTest, TicketsAreDrawnAndPay) {
  constexpr int kMarket = 9, kArticle = 1, kNormal = 7, kTicket = 31, kPause = 600;
  session.LotteryHistory(kNormal);  // enters no ticket
  EXPECT_TRUE(Await<PbListLotteryHistory>(IAction::LOTTERY_HISTORY).aLottery.empty());
  List<std::int32_t> numbers;
  // The numbers differ in the last digit alone and cover all ten, so one of them fits whatever
  // digit a draw ends with.
  for (int digit = 0; digit < 10; ++digit) numbers.push_back(100'000 + digit);  // one must win
  session.MarketBuy(kMarket, kArticle, Size(numbers), numbers);
  ear.Await(IAction::MARKET_BUY);
  session.ItemInfo(kTicket);
  const auto held = Await<CommonVector>(IAction::ITEM_INFO).aLong;
  EXPECT_EQ(std::ranges::count(held, 100'009), 1);

  // As long as the pause between two draws, so one falls into it. Set() takes milliseconds.
  WallClock::Set(WallClock::Milliseconds() + kPause * 1000);
  session.LotteryHistory(kNormal);
  const auto draws = Await<PbListLotteryHistory>(IAction::LOTTERY_HISTORY).aLottery;
  const auto won = std::ranges::find(draws, static_cast<int>(StatusType::CAN_COLLECT),
                                     &PbLotteryHistory::status);
  // Without a won draw there is nothing to point at below, so the test has to stop here.
  ASSERT_NE(won, draws.end());
  for (const int answer : {IAction::LOTTERY_RECEIVE, IAction::MSG_TOAST}) {  // once
    session.LoterryReceive(kNormal, won->eventId);
    ear.Await(answer);
  }
  session.ItemInfo(kTicket);
  // Once drawn, the tickets are gone from the bag, the losing ones too.
  EXPECT_TRUE(Await<CommonVector>(IAction::ITEM_INFO).aLong.empty());
}

TEST_F(QuestsGameTest, ANumberChosenSeveralTimesIsHitOnce) {
  constexpr int kItem = 6, kMiniTicket = 30, kEnd = 81, kLucky = 10, kOneOfThree = 3;
  realm.players.at("veteran").Receive({kItem, kMiniTicket, kEnd});
  List<LotteryTicket> tickets;
  // Each number from 0 to 80 fills a ticket of its own, three times over. Ten lucky numbers thus
  // hit ten tickets and miss 71, and a hit counts as one of three, not as three.
  for (int number = 0; number < kEnd; ++number)
    tickets.push_back({number, {number, number, number}});
  session.LotteryMiniUse(tickets);
  const auto drawn = Await<PbListMiniLotte>(IAction::LOTTERY_MINI_USE).aLotte;
  EXPECT_EQ(std::ranges::count(drawn, kOneOfThree, &PbMiniLotte::prizeIndex), kLucky);
  EXPECT_EQ(std::ranges::count(drawn, 0, &PbMiniLotte::prizeIndex), kEnd - kLucky);
}

}  // namespace
