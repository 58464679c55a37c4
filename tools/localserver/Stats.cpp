// Stats that grow by training: some with the points of each level, some with energy.
#include <algorithm>

#include "localserver/Items.h"
#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "model/UserDataModel.h"
#include "net/IAction.h"
#include "shell/GameHelpers.h"

namespace {

// Given once a name has been created, so that there is something to spend in TrainForPoints.
constexpr int kFirstPoints = 3;

// The levels reached, by stat.
struct Training {
  // A stat not trained yet has no entry; the index operator makes one with level 0.
  std::map<std::int64_t, int> forEnergy, forPoints;
};

// What differs between the two sorts of training. The functions below take it as an argument, and
// "levels" points to the map in Training that belongs to the sort.
struct Stats {
  const char* table;
  int list;  // the command that answers all
  std::map<std::int64_t, int> Training::*levels;
  int maxLevel;
  int open;  // so many are open from the start; each further one needs more levels of the player
  int levelsToNext;
};
const Stats kForEnergy{"db_gold_stat", IAction::GOLD_STAT_STATUS, &Training::forEnergy, 50, 6, 10},
    kForPoints{"db_level_stat", IAction::LEVEL_STAT_STATUS, &Training::forPoints, 200, 4, 10};

PbListStat ListOf(Realm& realm, const Stats& stats, Player& player) {
  PbListStat list;
  // Starts below zero so that the first "open" rows need nothing. For energy it begins at -60 and
  // grows by 10 before each row: the sixth needs 0, the seventh level 10, the eighth 20. The order
  // of the table's rows thus decides what opens when.
  int needed = -stats.open * stats.levelsToNext;
  for (const Json& row : realm.Rows(stats.table)) {
    needed += stats.levelsToNext;
    PbStat& stat = list.aStat.emplace_back();
    stat.id = row["id"].Int();
    stat.status =
        static_cast<int>(player.user.level < needed ? StatusType::LOCK : StatusType::INPROGRESS);
    stat.level = (player.Its<Training>().*stats.levels)[stat.id];
    stat.maxLevel = stats.maxLevel;
    // Open stats would have a need of 0 or less; they show level 1 instead.
    stat.condition = {1, std::max(needed, 1)};
    // In hundredths, like player.trained, to which Train adds it: 1.5 a level becomes 150.
    stat.pointPer = Truncate(row["pointPerLevel"].Number() * 100);
    // TrainForEnergy reckons the price with these same values that the client receives.
    stat.formula = {0.5f, 4, 5};
  }
  return list;
}

// As many levels as asked for, up to the highest.
void Train(Realm& realm, const Stats& stats, Player& player, const PbStat& stat, int levels) {
  // At level 198 of 200, five levels asked for become two.
  const int gained = std::min(levels, stat.maxLevel - stat.level);
  (player.Its<Training>().*stats.levels)[stat.id] += gained;
  // The point that grows is named by the row and need not have the number of the stat.
  const int point = realm.Row(stats.table, {{"id", stat.id}})["pointId"].Int();
  // PointOf starts from player.trained, so the gain must be in it before the points are reckoned
  // anew.
  player.trained.SetCur(point, player.trained.GetPointValue(point) + gained * stat.pointPer);
  player.UpdatePoint();
  realm.Tell(player, stats.list, ListOf(realm, stats, player));
}

// Finds the stat in a fresh list, so that locks and levels are today's. An unknown id, a locked or
// full stat and a number of levels outside 1 to the maximum are refused, which also lets the
// callers narrow that number.
PbStat Asked(Realm& realm, const Stats& stats, Player& player, const CommonVector& asked) {
  for (const PbStat& stat : ListOf(realm, stats, player).aStat)
    if (stat.id == asked.aLong[0] && stat.status != static_cast<int>(StatusType::LOCK) &&
        stat.level < stat.maxLevel && asked.aLong[1] > 0 && asked.aLong[1] <= stat.maxLevel)
      return stat;
  throw Senseless();
}

// The handler's signature has no room for the sort of training, so it is a template argument. That
// works because kForEnergy and kForPoints live as long as the program.
template <const Stats& stats>
void TellStats(Realm& realm, Player& player, const CommonVector&, Reply& reply) {
  reply.Add(ListOf(realm, stats, player));
}

void TrainForEnergy(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const PbStat stat = Asked(realm, kForEnergy, player, asked);
  const int levels = Int32(asked.aLong[1]);
  StatEntity terms;
  terms.level = stat.level;
  terms.maxLevel = stat.maxLevel;
  terms.formular = stat.formula;
  // The price depends on the level before this training.
  const auto energy = MathUtil::GetGoldUpgrade(terms, levels);
  reply.Add(CommonVector(player.Pay({BonusModel::BONUS_ITEM, Items::kEnergy, energy})));
  Train(realm, kForEnergy, player, stat, levels);
}

// Near the highest level, too, all the points asked for are spent.
void TrainForPoints(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const PbStat stat = Asked(realm, kForPoints, player, asked);
  const int levels = Int32(asked.aLong[1]);
  // Checked before the subtraction below, which would otherwise take the points under zero.
  if (player.data.numPointLevel < levels) throw Refusal("Không đủ điểm", "មិនមានពិន្ទុគ្រប់គ្រាន់ទេ");
  // The reply is what remains after spending.
  reply.Add(CommonVector({player.data.numPointLevel -= levels}));
  Train(realm, kForPoints, player, stat, levels);
}

}  // namespace

void AddStats(Realm& realm) {
  realm.After(IAction::CREATE_NAME, [](Player& player, const CommonVector&) {
    player.data.numPointLevel += kFirstPoints;
  });
  realm.On(IAction::GOLD_STAT_STATUS, TellStats<kForEnergy>);
  realm.On(IAction::GOLD_STAT_UPGRADE, TrainForEnergy);
  realm.On(IAction::LEVEL_STAT_STATUS, TellStats<kForPoints>);
  realm.On(IAction::LEVEL_STAT_UPGRADE, TrainForPoints);
}
