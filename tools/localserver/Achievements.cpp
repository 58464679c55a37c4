/*
 * Keeps the achievements of a player: how far he is, what he has collected, and which chests he
 * has opened for his points. AchievementProgress measures a row, AchievementStatus compares that
 * with what the row asks, and the commands and the dots build on both. The state is the per-player
 * Achieved; the points are not stored but worked out from it each time. What changes a status must
 * be followed by ShowAchievementDots, as the hook for deeds and CollectAchievement do.
 */
#include <algorithm>
#include <array>

#include "localserver/Deeds.h"
#include "localserver/Rankings.h"
#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

// Categories count from 1, and index 0 stands for all of them together, hence the arrays with one
// place more.
constexpr int kCategories = 5;

struct Achieved {
  std::set<std::int64_t> collected;                   // by the row's id
  std::array<std::int64_t, kCategories + 1> spent{};  // points, on chests; the first for all
};

template <Deed deed>
std::int64_t Done(Player& player) {
  return player.Its<Deeds>().done[deed];
}

// Three rows of the table each ask for more and more of one thing.
std::int64_t AchievementProgress(Player& player, std::int64_t id) {
  constexpr int kRowsOfAKind = 3;
  using Progress = std::int64_t (*)(Player&);
  // The order has to follow the ids of the table: rows 1 to 3 use the first entry, 4 to 6 the
  // second, and 43 to 45 the last. An id from 46 on makes at() throw.
  static const std::array<Progress, 15> kKinds{
      &Done<Deed::MONSTER>,
      &Done<Deed::GOD>,
      &Done<Deed::ARENA>,
      [](Player& p) -> std::int64_t { return Size(p.user.weapons); },
      &PetsOf,
      [](Player& p) -> std::int64_t { return Size(p.data.aHero); },
      [](Player& p) -> std::int64_t { return p.user.level; },
      [](Player& p) -> std::int64_t { return p.user.power; },
      [](Player& p) -> std::int64_t { return p.Its<Merits>().floors; },
      &Done<Deed::UPGRADE_EQUIPMENT>,
      &Done<Deed::UPGRADE_WEAPON>,
      &Done<Deed::COMBINE>,
      [](Player& p) { return p.goldGained; },
      &Done<Deed::HARVEST>,
      &Done<Deed::PURCHASE>};
  return kKinds.at((id - 1) / kRowsOfAKind)(player);
}

StatusType AchievementStatus(Player& player, const Json& row) {
  const auto id = row["id"].Int64();
  // Collected comes first, so a row stays done even if its measure, such as the number of weapons,
  // falls later.
  if (player.Its<Achieved>().collected.contains(id)) return StatusType::DONE;
  return AchievementProgress(player, id) >= row["number"].Int64() ? StatusType::CAN_COLLECT
                                                                  : StatusType::INPROGRESS;
}

// All in all, then of each category: what is not spent on chests yet.
List<std::int64_t> AchievementPoints(Realm& realm, Player& player) {
  auto& achieved = player.Its<Achieved>();
  List<std::int64_t> points(kCategories + 1);
  for (const auto id : achieved.collected) {
    const Json& row = realm.Row("db_achievement", {{"id", id}});
    // A bonus counts twice: 10 points of a row of type 2 go to points[0] and to points[2].
    points[0] += row["bonus"].Int64();
    points[row["type"].Int()] += row["bonus"].Int64();
  }
  // The accounts are separate: a chest of category 3 takes nothing from the total, and the chest
  // for all takes nothing from the categories.
  for (int i = 0; i <= kCategories; ++i) points[i] -= achieved.spent[i];
  return points;
}

void ShowAchievementDots(Realm& realm, Player& player) {
  std::array<std::set<std::int64_t>, kCategories + 1> ready;  // the first of all
  for (const Json& row : realm.Rows("db_achievement"))
    if (AchievementStatus(player, row) == StatusType::CAN_COLLECT)
      for (const int category : {0, row["type"].Int()}) ready[category].insert(row["id"].Int64());
  // Sets without a row are passed on as well, so that a dot can follow when the last row has been
  // collected. The ids of the categories must run on from ID_ACHIEVEMENT_1 without a gap.
  for (int category = 1; category <= kCategories; ++category)
    realm.SetDot(player,
                 NotifyOfType{static_cast<int>(NotifyOfType::ID_ACHIEVEMENT_1) + category - 1},
                 ready[category]);
  realm.SetDot(player, NotifyOfType::ID_ACHIEVEMENT, ready[0]);
}

void CollectAchievement(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const Json& row = realm.Row("db_achievement", {{"type", asked.aLong[0]}, {"id", asked.aLong[1]}});
  // This also turns away a row that is already done, so its bonus cannot count twice.
  if (AchievementStatus(player, row) != StatusType::CAN_COLLECT)
    throw Refusal("Thành tựu chưa đạt", "សមិទ្ធផលមិនទាន់សម្រេចទេ");
  // Has to come before the dots and the points, which are both worked out from this set.
  player.Its<Achieved>().collected.insert(asked.aLong[1]);
  ShowAchievementDots(realm, player);
  reply.Add(ListCommonVector(
      {CommonVector(AchievementPoints(realm, player)),
       CommonVector({asked.aLong[0], asked.aLong[1], static_cast<int>(StatusType::DONE)})}));
}

void OpenAchievementChest(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const List<std::int64_t> kOfAll = {BonusModel::BONUS_GEM, 300, BonusModel::BONUS_GOLD, 50'000},
                           kOfOne = {BonusModel::BONUS_GEM, 50, BonusModel::BONUS_GOLD, 10'000};
  // The range check below keeps this index within the six places.
  constexpr std::array kPortraits{6, 5, 4, 8, 9, 10};  // by category
  const auto category = asked.aLong[0];
  if (category < 0 || category > kCategories) throw Senseless();
  const auto needed =
      realm.Setting("config_achievement")[category == 0 ? "maxAllPoint" : "maxPoint"].Int64();
  if (AchievementPoints(realm, player)[category] < needed)
    throw Refusal("Bạn chưa đủ điểm", "អ្នកមិនទាន់មានពិន្ទុគ្រប់ទេ");
  // Takes off the price and not the whole account: with 130 points and 100 needed, 30 remain for
  // the next chest.
  player.Its<Achieved>().spent[category] += needed;
  const auto received = player.Receive(Joined(
      category == 0 ? kOfAll : kOfOne,
      {BonusModel::BONUS_AVATAR, static_cast<int>(AvatarType::SPECIAL), kPortraits[category]}));
  reply.Add(
      ListCommonVector({CommonVector(received), CommonVector(AchievementPoints(realm, player))}));
}

}  // namespace

void AddAchievements(Realm& realm) {
  // He has collected most of what he could.
  auto& veteran = realm.players.at("veteran");
  // Leaves out ids that 3 divides, the last row of each kind, so that something is left to
  // collect.
  for (const Json& row : realm.Rows("db_achievement"))
    if (row["id"].Int() % 3 != 0 && AchievementStatus(veteran, row) == StatusType::CAN_COLLECT)
      veteran.Its<Achieved>().collected.insert(row["id"].Int64());

  WhenDone(realm,
           [&realm](Player& player, Deed, std::int64_t) { ShowAchievementDots(realm, player); });
  realm.On(IAction::ACHIEVEMENT_STATUS,
           [&realm](Player& player, const CommonVector&, Reply& reply) {
             reply.Add(CommonVector(AchievementPoints(realm, player)));
           });
  realm.On(IAction::ACHIEVEMENT_INFO,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             CommonVector pairs;
             for (const Json& row : realm.Rows("db_achievement")) {
               if (row["type"].Int64() != asked.aLong[0]) continue;
               // Progress is capped at what the row asks: 12 of 10 is told as 10. The reply is a
               // flat list of progress and status in the order of the table, without ids.
               pairs.aLong.push_back(
                   std::min(AchievementProgress(player, row["id"].Int64()), row["number"].Int64()));
               pairs.aLong.push_back(static_cast<int>(AchievementStatus(player, row)));
             }
             reply.Add(pairs);
           });
  realm.On(IAction::ACHIEVEMENT_RECEIVE, CollectAchievement);
  realm.On(IAction::ACHIEVEMENT_REWARD, OpenAchievementChest);
}
