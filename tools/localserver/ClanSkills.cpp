// The skills that a clan's members buy, each for himself.
#include "localserver/Clans.h"
#include "localserver/Items.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

constexpr int kLocked = -1;

struct Skills {
  List<std::int64_t> levels;  // by id, from 1
  int resets = 0;
};

// The sum of a price over some levels.
std::int64_t SumOfPrices(const Json& prices, std::int64_t from, std::int64_t to) {
  std::int64_t sum = 0;
  for (auto level = from; level < to; ++level) sum += prices[Int32(level)].Int64();
  return sum;
}

// A skill opens when its parent has reached the level that it asks for.
void OpenSkills(Realm& realm, List<std::int64_t>& levels) {
  const auto& rows = realm.Rows("db_clan_skill");
  levels.resize(rows.size(), kLocked);
  for (int i = 0; i < Size(rows); ++i) {
    const int parent = rows[i]["parentId"].Int();
    if (levels[i] == kLocked &&
        (parent == 0 || levels[parent - 1] >= rows[i]["levelUnlocked"].Int()))
      levels[i] = 0;
  }
}

List<std::int64_t>& LevelsOf(Realm& realm, Player& player) {
  auto& levels = player.Its<Skills>().levels;
  if (levels.empty()) OpenSkills(realm, levels);
  return levels;
}

// What a level has given goes, and that of the new one comes.
void TrainSkill(Player& player, const Json& skill, std::int64_t from, std::int64_t to) {
  const auto change = [&](std::int64_t level, int sign) {
    if (level <= 0) return;
    const auto point = skill["skillData"][0][Int32(level) - 1]["point"].Text();
    const auto lines = Numbers(Json::Parse(point));
    const int stat = Int32(lines[0]);
    player.trained.SetCur(stat, player.trained.GetPointValue(stat) + sign * lines[1]);
  };
  change(from, -1);
  change(to, 1);
}

void UpgradeSkill(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const Json& skill = realm.Row("db_clan_skill", {{"id", asked.aLong[0]}});
  auto& levels = LevelsOf(realm, player);
  auto& level = levels[Int32(asked.aLong[0]) - 1];
  if (level == kLocked || asked.aLong[1] < 1 ||
      asked.aLong[1] > skill["coinUpgrade"].Size() - level)
    throw Senseless();
  const auto target = level + asked.aLong[1];
  const auto paid = player.Pay(
      {BonusModel::BONUS_GOLD, SumOfPrices(skill["goldUpgrade"], level, target),
       BonusModel::BONUS_ITEM, Items::kClanCoin, SumOfPrices(skill["coinUpgrade"], level, target)});
  TrainSkill(player, skill, level, target);
  level = target;
  OpenSkills(realm, levels);
  player.UpdatePoint();
  reply.Add(ListCommonVector({paid, levels}));
}

// All coins come back; the gold is spent. Free once.
void ResetSkills(Realm& realm, Player& player, Reply& reply) {
  auto& levels = LevelsOf(realm, player);
  const auto& rows = realm.Rows("db_clan_skill");
  std::int64_t coins = 0;
  for (int i = 0; i < Size(rows); ++i) coins += SumOfPrices(rows[i]["coinUpgrade"], 0, levels[i]);
  if (coins == 0) throw Refusal("Bạn chưa nâng kỹ năng nào", "អ្នកមិនទាន់ដំឡើងជំនាញណាទេ");
  List<std::int64_t> paid;
  int& resets = player.Its<Skills>().resets;
  if (resets > 0) paid = player.Pay({BonusModel::BONUS_GEM, Rules::kGemsForSkillReset});
  ++resets;
  for (int i = 0; i < Size(rows); ++i) TrainSkill(player, rows[i], levels[i], 0);
  levels.clear();
  OpenSkills(realm, levels);
  player.UpdatePoint();
  reply.Add(ListCommonVector(
      {Joined(paid, player.Receive({BonusModel::BONUS_ITEM, Items::kClanCoin, coins})), levels}));
}

}  // namespace

void AddClanSkills(const std::shared_ptr<Clans>& clans) {
  Realm& realm = clans->realm;
  // The veteran has bought some.
  Player& veteran = realm.players.at("veteran");
  for (const auto& [skill, level] :
       std::initializer_list<std::pair<int, std::int64_t>>{{1, 10}, {2, 7}, {3, 2}, {5, 0}}) {
    TrainSkill(veteran, realm.Rows("db_clan_skill")[skill - 1], 0, level);
    LevelsOf(realm, veteran)[skill - 1] = level;
  }
  OpenSkills(realm, LevelsOf(realm, veteran));
  veteran.UpdatePoint();

  realm.On(IAction::CLAN_SKILL_STATUS, [&realm](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(
        ListCommonVector({LevelsOf(realm, player), CommonVector({player.Its<Skills>().resets})}));
  });
  realm.On(IAction::CLAN_SKILL_UPGRADE,
           [clans](Player& player, const CommonVector& asked, Reply& reply) {
             clans->Of(player);
             UpgradeSkill(clans->realm, player, asked, reply);
           });
  realm.On(IAction::CLAN_SKILL_RESET, [clans](Player& player, const CommonVector&, Reply& reply) {
    clans->Of(player);
    ResetSkills(clans->realm, player, reply);
  });
}
