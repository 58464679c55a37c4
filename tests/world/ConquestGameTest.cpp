// What conquest pays, as the local server plays it.
#include "localserver/Campaign.h"
#include "localserver/Fighters.h"
#include "localserver/Rankings.h"
#include "proto/ArenaMessages.h"
#include "tests/support/GameStory.h"

namespace {

// Hunt asks the server's reward function directly, while tickets, meals and clan gifts go through
// a signed-in session as messages whose answers are awaited.
class ConquestGameTest : public GameStory {
 protected:
  struct Sum {
    std::int64_t gold = 0, experience = 0, pieces = 0;
  };
  // Of so many slimes in the first area, where each pays 5 gold and a point of experience.
  Sum Hunt(int monsters) {
    // The same seed each time, so two hunts differ by the player's bonuses and not by luck.
    Dice().seed(1);
    Sum sum;
    for (int i = 0; i < monsters; ++i) {
      const auto spoils = SpoilsOf(realm, veteran, 1, 1);
      sum.gold += spoils[1];
      sum.experience += spoils[3];
      // Gold and experience fill four entries; a longer list means that a piece dropped as well.
      sum.pieces += Size(spoils) > 4;
    }
    return sum;
  }

  Player& veteran = realm.players.at("veteran");
};

TEST_F(ConquestGameTest, VipFoodAndTheClanKeepWhatTheyPromise) {
  const struct {
    int vip;
    std::int64_t gold, experience, tickets;
  } kLevels[] = {
      {0, 500, 100, 5}, {1, 525, 100, 6}, {2, 550, 100, 7}, {3, 575, 109, 8}, {10, 750, 130, 15}};
  SignIn(veteran);
  for (const auto& [vip, gold, experience, tickets] : kLevels) {
    // 5% of 5 gold is less than a coin, so a single kill could not show it. Over 100 kills it
    // makes 25 coins on top of 500.
    veteran.user.vip[0] = vip;
    const auto sum = Hunt(100);
    EXPECT_EQ(sum.gold, gold) << "VIP " << vip;
    EXPECT_EQ(sum.experience, experience) << "VIP " << vip;
    session.ArenaStatus();
    EXPECT_EQ(Await<PbArena>(IAction::ARENA_STATUS).maxBuyTicket, tickets) << "VIP " << vip;
  }
  // The loop has ended at VIP 10, whose 15 tickets are bought at once, so one more is refused.
  session.ArenaBuyTicket(15);
  ear.Await(IAction::ARENA_BUY_TICKET);
  session.ArenaBuyTicket(1);
  ear.Await(IAction::MSG_TOAST);  // no more today

  // Back to no VIP, so that what follows comes from food and clan alone.
  veteran.user.vip[0] = 0;
  constexpr int kMany = 10'000;
  EXPECT_NEAR(Hunt(kMany).pieces, 500, 20);
  // Built before the meals, to compare with the same hero afterwards.
  const Fighter sober = HeroOf(realm, veteran);
  for (const int meal : {18, 19, 20, 21, 22}) {
    session.UseItem(meal, 1);
    ear.Await(IAction::ITEM_USE);
  }
  const Fighter strong = HeroOf(realm, veteran);
  EXPECT_DOUBLE_EQ(strong.attack, sober.attack * 1.15);
  EXPECT_DOUBLE_EQ(strong.defence, sober.defence * 1.15);
  const auto fed = Hunt(kMany);
  // 10,000 kills pay 50,000 gold, and food adds 20%.
  EXPECT_EQ(fed.gold, 60'000);
  EXPECT_EQ(fed.experience, 12'000);
  EXPECT_NEAR(fed.pieces, 600, 20);

  // From level 4 to the last one.
  for (int i = 0; i < 75; ++i) {
    session.ClanContribute(10);
    ear.Await(IAction::CLAN_CONTRIBUTE);
  }
  const auto together = Hunt(kMany);
  // The clan's 5% is added to the food's 20%: 50,000 * 1.25 = 62,500. Multiplied one by the other
  // they would give 63,000.
  EXPECT_EQ(together.gold, 62'500);
  EXPECT_EQ(together.experience, 12'500);
  EXPECT_NEAR(together.pieces, 650, 20);
  const Point point(veteran.user.point);
  EXPECT_EQ(point.GetPerAttack(), 2);
  EXPECT_EQ(point.GetAddHp(), 2);
  EXPECT_EQ(point.GetPerDefense(), 3);
  EXPECT_EQ(point.GetPerMagicAttack(), 5);
}

TEST_F(ConquestGameTest, TextsPromiseWhatTheirRowsGive) {
  const struct {
    const char *table, *column, *text, *promise;
  } kPromises[] = {{"db_vip", "campaignGold", "data", " {0}%"},
                   {"db_vip", "campaignExp", "data", " {0}%"},
                   {"db_vip", "arenaTickets", "data", " {0} "},
                   {"db_item", "health", "desc", " {0}%"},
                   {"db_item", "mana", "desc", " {0}%"}};
  for (const auto& [table, column, text, promise] : kPromises)
    for (const Json& row : realm.Rows(table))
      for (const char* language : {"vi", "km"}) {
        const int number = row[column].Int();
        const auto told = row[text][language].Text();
        // The space before the number keeps 5% from being found within 15%. A row that gives 0
        // need not promise anything.
        EXPECT_TRUE(number == 0 || Contains(told, Format(promise, number))) << told << number;
      }
}

TEST_F(ConquestGameTest, SweepsOfHigherFloorsPayMore) {
  SignIn(veteran);
  List<std::int64_t> before;
  for (int floor = 4; floor <= 11; ++floor) {
    veteran.Its<Merits>().floors = floor;
    // Each sweep uses up a turn, so one is bought first.
    session.TowerBuyTurn(1);
    session.TowerSmart(1);
    const auto now = Await<CommonVector>(IAction::TOWER_SMART).aLong;
    if (!before.empty()) {
      // Lists of equal length let entry 2 be compared between floors.
      EXPECT_EQ(Size(now), Size(before)) << floor;
      EXPECT_GT(now[2], before[2]) << floor;  // gold
    }
    before = now;
  }
}

}  // namespace
