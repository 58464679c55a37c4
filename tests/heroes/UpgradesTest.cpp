// Whatever a player pays for makes him stronger in the sample game, and takes nothing from him.
#include "localserver/Fighters.h"
#include "localserver/Strength.h"
#include "model/BonusModel.h"
#include "tests/support/GameStory.h"

namespace {

// Gives the veteran more than enough of everything, then drives each upgrade through the session
// until the local server refuses it, comparing his stats before and after each step. The member
// veteran refers to the realm's own player, so Stats reads what the server has just changed.
class UpgradesTest : public GameStory {
 protected:
  UpgradesTest() {
    constexpr int kMuch = 1'000'000'000;
    for (const Json& row : realm.Rows("db_item"))
      if (row["showBag"].Int() == 1)
        veteran.Receive({BonusModel::BONUS_ITEM, row["id"].Int64(), kMuch});
    for (const Json& row : realm.Rows("db_piece"))
      veteran.Receive({BonusModel::BONUS_SHARD, row["type"].Int64(), row["id"].Int64(), kMuch});
    // Widened before multiplying, because 10^12 wouldn't fit in an int.
    veteran.Receive({BonusModel::BONUS_GOLD, 1000 * std::int64_t{kMuch}});
    veteran.data.numPointLevel = kMuch;
    for (const Json& row : realm.Rows("db_pet"))
      veteran.Receive({BonusModel::BONUS_PET, 2, row["id"].Int64()});
    for (const Json& row : realm.Rows("db_weapon"))
      veteran.Receive({BonusModel::BONUS_WEAPON, row["id"].Int64()});
    SignIn(veteran);
  }

  // With all animals beside him.
  List<std::int64_t> Stats() {
    List<const PbPet*> animals;
    for (const PbPet& pet : veteran.data.aPet) animals.push_back(&pet);
    return PointOf(realm, veteran, veteran.user.avatar[2], animals).ToListLong();
  }
  // Whether the server has done it.
  bool Does(int command, const List<std::int64_t>& asked) {
    const auto before = done_;
    // The hook is set once per command, or one success would be counted several times.
    if (heard_.insert(command).second)
      realm.After(command, [this](Player&, const CommonVector&) { ++done_; });
    session.SendProto(command, PbMethodSerializer::Serialize(CommonVector(asked)));
    // A refused command doesn't reach the hook, so the answer to this later request marks the
    // point where the first has been dealt with.
    session.BagStatus();
    ear.Await(IAction::BAG_STATUS);
    return done_ != before;
  }
  // As often as it goes. Answers how often.
  int Raise(int command, const List<std::int64_t>& asked) {
    int times = 0;
    // Runs until the server refuses, so the caller must ask for something that has an end.
    for (auto before = Stats(); Does(command, asked); ++times) {
      const auto now = Stats();
      for (int stat = 0; stat < Size(now); ++stat)
        EXPECT_GE(now[stat], before[stat])
            << "stat " << stat << " by command " << command << " for " << asked[0];
      before = now;
    }
    return times;
  }
  std::int64_t PutOn(std::int64_t key) {
    const auto piece = veteran.Receive({BonusModel::BONUS_ITEM_EQUIPMENT, key, -1, 0})[1];
    EXPECT_TRUE(Does(IAction::ITEM_EQUIPMENT_EQUIP, {veteran.user.avatar[2], piece}));
    return piece;
  }

  Player& veteran = realm.players.at("veteran");

 private:
  std::set<int> heard_;
  int done_ = 0;
};

TEST_F(UpgradesTest, NoneLowersAStat) {
  constexpr std::int64_t kCoins = 100, kSeed = 39;
  // Holds the keys that other pieces turn into, so that only the starts of the chains are put on.
  // Keys from kSeed up are left to the branches below.
  std::set<std::int64_t> next;
  for (const Json& row : realm.Rows("db_item_equipment")) next.insert(row["target"].Int64());
  for (const Json& row : realm.Rows("db_item_equipment")) {
    const auto key = row["id"].Int64();
    if (next.contains(key) || key >= kSeed) continue;
    const auto piece = PutOn(key);
    // Upgrades until it goes no further, then turns the piece into its target. The chain has ended
    // when either fails at once, and the last piece must have no target.
    while (Raise(IAction::SMITHY_UPGRADE, {piece, kCoins}) > 0)
      if (Raise(IAction::SMITHY_CREATE, {piece, 0}) == 0) break;
    EXPECT_EQ(
        realm.Row("db_item_equipment", {{"id", veteran.Piece(piece).itemKey}})["target"].Int(), 0);
  }
  // Seven keys belong to each branch: 40 to 46, 47 to 53, 54 to 60. Choosing works once, and the
  // seven together must take exactly ten meals.
  for (const std::int64_t branch : {40, 47, 54}) {
    const auto artifact = PutOn(kSeed);
    EXPECT_EQ(Raise(IAction::ITEM_EQUIPMENT_SELECT_ACCESSORY, {artifact, branch}), 1);
    int meals = 0;
    for (auto key = branch; key < branch + 7; ++key)
      meals += Raise(IAction::ITEM_EQUIPMENT_UPGRADE_ACCESSORY, {artifact, key});
    EXPECT_EQ(meals, 10);
  }

  const struct {
    int command;
    const char* table;
    List<std::int64_t> more;
  } kOthers[] = {{IAction::SMITHY_UP_LEVEL, "db_weapon", {kCoins}},
                 {IAction::PET_COLLECTION_UP_STAR, "db_pet", {}},
                 {IAction::MONSTER_COLLECTION_UP_STAR, "db_enemy", {}},
                 {IAction::GOLD_STAT_UPGRADE, "db_gold_stat", {10}},
                 {IAction::LEVEL_STAT_UPGRADE, "db_level_stat", {50}},
                 {IAction::CLAN_SKILL_UPGRADE, "db_clan_skill", {1}}};
  for (const auto& other : kOthers) {
    int times = 0;
    // The row's id is followed by the fixed arguments: a row with id 1 in db_gold_stat would ask
    // for {1, 10}.
    for (const Json& row : realm.Rows(other.table))
      times += Raise(other.command, Joined({row["id"].Int64()}, other.more));
    EXPECT_GT(times, 0) << other.command;
  }
}

TEST_F(UpgradesTest, AWeaponFliesFurtherWithEachLevel) {
  for (int level = 2; level <= 10; ++level)
    EXPECT_GT(WeaponOf(realm, 1, level).further, WeaponOf(realm, 1, level - 1).further) << level;
}

}  // namespace
