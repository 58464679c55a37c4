// Who wins the game's fights: played without a client, by those who look on, by automatic play and
// by those who walk out of what is marked on the ground.
#include "localserver/Campaign.h"
#include "localserver/Fighters.h"
#include "localserver/Strength.h"
#include "model/BonusModel.h"
#include "tests/battle/Trial.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Project.h"

namespace {

class ChancesTest : public EngineTest {
 protected:
  // A player of that level with the first things.
  Player& Newcomer(int level, int hero = 1) {
    // The counter gives each newcomer a name of its own, so one test can add several to the same
    // realm.
    Player& player = realm.AddPlayer("newcomer" + Decimal(++newcomers_), "pw");
    player.user.avatar[1] = player.user.avatar[2] = player.data.aHero[0].heroId = hero;
    const auto needed = Numbers(realm.Setting("config_user")["exp"]);
    // Hands over what each step up asks for: level 3 receives needed[0] and needed[1], level 1
    // nothing.
    for (int i = 0; i + 1 < level; ++i) player.Receive({BonusModel::BONUS_EXP, needed[i]});
    player.UpdatePoint();
    return player;
  }
  // Who has followed the quests to that level: with the things of the lessons, or also with those
  // that gifts and areas give, raised to such a level, and with his points spent.
  Player& Follower(int level, int hero, int raised) {
    constexpr int kFromLesson = 6;
    Player& player = Newcomer(level, hero);
    player.Receive({BonusModel::BONUS_WEAPON, kFromLesson});
    player.user.weaponEquip[0] = kFromLesson;
    if (raised > 0) {
      for (PbUserWeapon& weapon : player.user.weapons) weapon.level = raised;
      for (const int piece : {1, 6, 11, 16, 21, 26}) {
        // The hero wears the piece by the id in the second number that Receive returns, while the
        // points go to the last piece in the list. Nothing else may be received between the two
        // steps, or the points would land on another piece.
        const auto id = player.Receive({BonusModel::BONUS_ITEM_EQUIPMENT, piece, -1, 0})[1];
        player.data.aHero[0].itemEquipId.push_back(Int32(id));
        player.data.itemEquipments->itemEquip.back().point =
            PointOfPiece(realm.Row("db_item_equipment", {{"id", piece}}), raised);
      }
      // With level 15 this sets 6000 for both attacks and 45000 for health. Followers with raised
      // 0 get none of it.
      for (const auto& [stat, ofALevel] :
           {std::pair{Point::ATTACK, 400}, {Point::MAGIC_ATTACK, 400}, {Point::HP, 3000}})
        player.trained.SetCur(stat, ofALevel * level);
    }
    // Newcomer has already called this once, but the weapon, the pieces and the trained points
    // came later.
    player.UpdatePoint();
    return player;
  }
  // Of all fights together.
  struct Course {
    // Play adds to these sums and does not reset them, so one Course can gather several heroes or
    // gods. Whoever reads it has to scale by the number of fights.
    int won = 0;
    double seconds = 0, health = 0;  // a whole one counts 1
  };
  // Chances therefore come in tenths: a lower bound of 0.9 forgives one lost fight, an upper bound
  // of 0.2 allows two wins.
  static constexpr int kFights = 10;
  void Play(int monster, double power, const Entrant& who, Course& course) {
    // A challenge holds a whole number as its power, so 700.7 becomes 701.
    Play({.monsters = {monster}, .power = std::llround(power)}, who, course);
  }
  void Play(const Challenge& challenge, const Entrant& who, Course& course) {
    const auto opponents =
        OpponentsOf(FoesOf(realm, challenge.monsters), static_cast<double>(challenge.power));
    // Fixed seeds make a failure repeatable, and two entrants who are compared meet the same ten
    // seeds.
    for (std::uint32_t seed = 1; seed <= kFights; ++seed) {
      Trial trial(seed, opponents, who, challenge.atOnce);
      course.won += trial.IsWon();
      course.seconds += trial.Seconds();
      course.health += trial.Health();
    }
  }
  // In parts of one.
  double Chance(int monster, double power, const Entrant& who) {
    Course course;
    Play(monster, power, who, course);
    return static_cast<double>(course.won) / kFights;
  }

  // GoogleTest builds the fixture anew for each test, so players added and things received by one
  // test do not reach the next.
  Realm realm{{NewFolder(), ProjectFolder() / "assets"}};

 private:
  int newcomers_ = 0;
};

constexpr int kGods[] = {21, 22, 23, 24}, kBoneKing = 13;

TEST_F(ChancesTest, GodsAreBeatenByWalking) {
  // Both bounds are inclusive, so {0, 0} demands that no fight is won and {1, 1} that all are.
  // Against a god of equal power automatic play may win two of ten fights, while walking has to
  // win nine. At 2.5 times the power even walking must fail.
  const struct {
    double power;  // of the god, as a part of the player's
    Way way;
    double least, most;
  } kRates[] = {{0.7, LOOKS_ON, 0, 0},    {1, LOOKS_ON, 0, 0},    {1.2, LOOKS_ON, 0, 0},
                {0.7, AUTOMATIC, 0.9, 1}, {1, AUTOMATIC, 0, 0.2}, {1.2, AUTOMATIC, 0, 0},
                {0.7, DODGES, 1, 1},      {1, DODGES, 0.9, 1},    {1.2, DODGES, 0.5, 1},
                {2.5, LOOKS_ON, 0, 0},    {2.5, AUTOMATIC, 0, 0}, {2.5, DODGES, 0, 0}};
  // Three players, four gods, three lines and twelve rates with ten fights each make 4320 fights,
  // which is worth knowing before a row is added.
  for (Player* player :
       {&Newcomer(3), &realm.players.at("companion5"), &realm.players.at("veteran")})
    for (const int god : kGods)
      for (const double line : {0.1, 0.3, 0.5})
        for (const auto& [part, way, least, most] : kRates) {
          const double won = Chance(god, part * static_cast<double>(player->user.power),
                                    {HeroOf(realm, *player), way, line});
          const auto what = Format("{0}, god {1} {2}, way {3}, line {4}", player->user.username,
                                   god, part, static_cast<int>(way), line);
          EXPECT_GE(won, least) << what;
          EXPECT_LE(won, most) << what;
        }
}

// Each fight of the ladder is harder than the one before and pays more.
TEST_F(ChancesTest, EachPlayerMeetsGodsWhomOnlyWalkingBeats) {
  // The order is that of the ladder and not of the ids. Power and gold carry over from one entry
  // to the next, so sorting this list would break both checks.
  constexpr int kByDoor[] = {9, 11, 12, 10}, kLevels = 5;
  std::map<std::string, int> contests;
  std::int64_t power = 0, gold = 0;
  for (int level = 1; level <= kLevels; ++level)
    for (const int map : kByDoor) {
      const Json& row = realm.Row("db_map_boss", {{"id", map}});
      const Challenge god = GodAt(row, level);
      // The exchange returns the power of the fight before and stores this one. It also compares
      // across levels: the first door of level 2 must be harder than the last door of level 1.
      EXPECT_GT(god.power, std::exchange(power, god.power));
      // The sum grows along with the comparison: 2000 for the first fight, 40000 for the
      // twentieth.
      EXPECT_EQ(row["bonus"][level - 1][1].Int64(), gold += 2000);
      for (auto& [name, player] : realm.players) {
        // Each player of the realm enters with his first pet, so none may be without one.
        Entrant who{HeroOf(realm, player), {}, 0.1, FighterOf(realm, player.data.aPet[0])};
        const auto isBeaten = [&](Way way) {
          who.way = way;
          return Chance(Int32(god.monsters[0]), static_cast<double>(god.power), who) >= 0.5;
        };
        // A contest is a god who beats automatic play in more than half of the fights but loses at
        // least half to walking. The entry is created even when nothing is added, so a player
        // without contests stands there with 0 and fails the check below.
        contests[name] += !isBeaten(AUTOMATIC) && isBeaten(DODGES);
      }
    }
  for (const auto& [name, count] : contests) {
    EXPECT_GE(count, 1) << name;
    // With five levels and four doors that is at most ten of the twenty fights.
    EXPECT_LE(count, kLevels * std::ssize(kByDoor) / 2) << name;
  }
}

// Whichever hero he has, he needs some time for it. Where a quest leads, automatic play with a look
// at the marks now and then is enough; from the third god on he has to walk.
TEST_F(ChancesTest, WhoComesThroughADoorHasToFight) {
  constexpr double kLeast = 15, kMost = 40;  // seconds
  const auto god = [this](int map) { return GodAt(realm.Row("db_map_boss", {{"id", map}}), 1); };
  const Challenge fire = god(11), sand = god(12), water = god(10);
  // The last two numbers are shares of all fights. A most of 1 and a least of 0, as for the second
  // guards, leave those two ways open, so that only walking is held to a result there.
  const struct {
    Challenge challenge;
    int level, raised;
    double mostByAutomatic, leastByGlances;
  } kDoors[] = {{GuardsOf(1), 8, 0, 1, 1}, {GuardsOf(3), 8, 2, 1, 0}, {fire, 15, 0, 1, 1},
                {fire, 15, 3, 1, 1},       {sand, 18, 3, 0, 0},       {water, 20, 3, 0, 0}};
  for (const auto& [challenge, level, raised, mostByAutomatic, leastByGlances] : kDoors) {
    SCOPED_TRACE(Format("power {0}, level {1}, raised {2}", challenge.power, level, raised));
    std::map<Way, Course> courses;
    constexpr int kHeroes = 3;
    // All three heroes add to the same course of a way, which starts at zero when the map first
    // creates it. A single weak hero thus shows in the sum of thirty fights.
    for (int hero = 1; hero <= kHeroes; ++hero)
      for (const Way way : {AUTOMATIC, GLANCES, DODGES})
        Play(challenge, {HeroOf(realm, Follower(level, hero, raised)), way, 0.1}, courses[way]);
    constexpr int kAll = kHeroes * kFights;
    EXPECT_LE(courses[AUTOMATIC].won, mostByAutomatic * kAll);
    EXPECT_GE(courses[GLANCES].won, leastByGlances * kAll);
    EXPECT_EQ(courses[DODGES].won, kAll);
    // The intro is added to the mean length of a fight, so the limits hold for the whole time a
    // player spends there.
    const double seconds = challenge.intro + courses[DODGES].seconds / kAll;
    EXPECT_GE(seconds, kLeast);
    EXPECT_LE(seconds, kMost);
  }
}

// From the third rank on each changes by a tenth how long gods stand, or how their owner does.
TEST_F(ChancesTest, PetsMatter) {
  constexpr int kRank = 3;
  Player& player = realm.players.at("companion5");
  for (const Json& row : realm.Rows("db_pet")) {
    if (row["rank"].Int() < kRank) continue;
    PbPet held;
    held.id = row["id"].Int();
    held.hp = 1;
    const Fighter pet = FighterOf(realm, held);
    // A pet that strikes has to shorten fights, so it is tried by a walking hero against stronger
    // gods. The others have to keep their owner healthy, which is measured in automatic play
    // against weaker gods.
    const bool strikes = pet.skill.kind == FightSkill::HURT;
    const double power = (strikes ? 1.2 : 0.85) * static_cast<double>(player.user.power);
    Course alone, together;  // against all gods
    // The same hero fights each god twice, without the pet and with it, under the same seeds. The
    // pet is the only difference between the two sums.
    for (const int god : kGods) {
      Entrant who{HeroOf(realm, player), strikes ? DODGES : AUTOMATIC};
      Play(god, power, who, alone);
      who.pet = pet;
      Play(god, power, who, together);
    }
    // Seconds of lost fights count too. For health, forty fights with a whole one counting 1 mean
    // that the sum has to rise by at least 4.
    if (strikes)
      EXPECT_LE(together.seconds, 0.9 * alone.seconds) << held.id;
    else
      EXPECT_GE(together.health, alone.health + 0.1 * kFights * std::size(kGods)) << held.id;
  }
}

TEST_F(ChancesTest, BeginnersFindWhatTheyCanBeat) {
  constexpr double kFirstGod = 1300, kKing = 1000;
  for (const int hero : {1, 2, 3}) {
    const Fighter who = HeroOf(realm, Newcomer(2, hero));
    for (const Way way : {AUTOMATIC, DODGES}) {
      EXPECT_EQ(Chance(kBoneKing, kKing, {who, way}), 1) << "hero " << hero;
      // Walking must win all ten fights against the first god, automatic play at least five.
      EXPECT_GE(Chance(kGods[0], kFirstGod, {who, way}), way == DODGES ? 1 : 0.5) << hero;
    }
    EXPECT_EQ(Chance(kGods[0], kFirstGod, {who, LOOKS_ON}), 0) << "hero " << hero;
  }
}

// Who hunts for the lessons has other things to see soon.
TEST_F(ChancesTest, TheHuntsOfTheLessonsAreShort) {
  const struct {
    int area, level, monsters;
    double most;                                  // seconds
  } kHunts[] = {{1, 1, 10, 14}, {2, 4, 20, 64}};  // a level more for what lessons have given
  for (const auto& [area, level, monsters, most] : kHunts) {
    const Challenge hunt = MonstersOf(realm.Row("db_campaign", {{"id", area}}));
    for (const int hero : {1, 2, 3})
      for (const bool isByHand : {true, false}) {
        Fight fight({.seed = 1, .atOnce = hunt.atOnce, .isEndless = true},
                    OpponentsOf(FoesOf(realm, hunt.monsters), static_cast<double>(hunt.power)));
        const int id = fight.Join(HeroOf(realm, Newcomer(level, hero)), {0, -9});
        // By hand both kinds of automatic play are off, and he gets no order to walk.
        fight.SetAutomatic(id, !isByHand, !isByHand);
        while (Size(fight.Fallen()) < monsters && fight.Seconds() < most) {
          fight.Step();
          // All five slots are tried after each step; it is left to the fight which of these
          // throws happen.
          for (int slot = 0; isByHand && slot < 5; ++slot) fight.Throw(id, slot);
        }
        // The loop also ends at the limit, so too few fallen monsters show up here as a time that
        // is not below it.
        EXPECT_LT(fight.Seconds(), most) << "area " << area << ", hero " << hero;
      }
  }
}

TEST_F(ChancesTest, TeamsWinByTheirLevels) {
  // Hides the ten fights of the fixture, which would be too coarse for bounds around a half: 0.4
  // to 0.6 means 80 to 120 wins of 200.
  constexpr int kFights = 200, kLevel = 40;
  const auto team = [this](int level) {
    Player& player = Newcomer(level);
    List<Fighter> heroes;
    for (const int hero : {1, 2, 3})
      heroes.push_back(
          HeroOf(realm, player, hero, {hero, hero + 1}, PointOf(realm, player, hero, {})));
    return heroes;
  };
  const auto chance = [](const List<Fighter>& own, const List<Fighter>& others) {
    int won = 0;
    for (std::uint32_t seed = 1; seed <= kFights; ++seed) {
      Fight fight({.seed = seed, .isOfTeams = true}, {});
      // Both teams need the same number of heroes, since one index runs through both. They face
      // each other in pairs at heights -1.4, -2.6 and -3.8.
      for (int i = 0; i < Size(own); ++i) {
        const float y = -1.4f - 1.2f * static_cast<float>(i);
        fight.SetAutomatic(fight.Join(own[i], {-4, y}), true, true);
        fight.SetAutomatic(fight.Join(others[i], {4, y}, Fight::kOthers), true, true);
      }
      while (fight.HasEnded() == Fight::End::NONE) fight.Step();
      won += fight.HasEnded() == Fight::End::WON;
    }
    return static_cast<double>(won) / kFights;
  };
  // Multiplied before it is divided, 40 becomes 44; in whole numbers 11 / 10 alone would be 1.
  const auto usual = team(kLevel), better = team(kLevel * 11 / 10);
  // A team against its equal shows whether one side of the field has an advantage, which would
  // distort the two checks that follow.
  const double even = chance(usual, usual);
  EXPECT_GE(even, 0.4);
  EXPECT_LE(even, 0.6);
  EXPECT_GE(chance(better, usual), 0.75);
  EXPECT_LE(chance(usual, better), 0.25);
}

}  // namespace
