/*
 * Runs the campaign on one Conquest record per player. Entering an area starts an endless hunt,
 * whose callback adds a point when the area is the furthest one, pays the spoils and words them
 * for the player. While the boss is due, his hunt comes first, and his fall starts the ordinary
 * one in the same room. The commands registered at the end read and change the same record: they
 * switch the way of fighting, hand out an area's reward once, or turn cards into earnings. The
 * player "veteran" must exist before they are registered.
 */
#include "localserver/Campaign.h"

#include <algorithm>

#include "localserver/Bag.h"
#include "localserver/Items.h"
#include "localserver/Quests.h"
#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

constexpr int kQuestOfBoss = 4;  // the main quest that leads to the first boss

// How far a player has come in the campaign.
struct Conquest {
  std::int64_t area = 1;                        // where the player fights
  // Points count for the furthest area only; the ones below it are conquered. They go back to 0
  // when the next area opens, but in the last area they go on growing.
  std::int64_t furthest = 1, points = 0;        // and how well that one is known
  // Area 1 is at index 0. The list can be shorter than the number of areas, as it grows to full
  // length at the first claim.
  List<std::int64_t> rewards;                   // of each area: 1 when taken
  std::int64_t goldDue = 0, experienceDue = 0;  // hundredths of them, less than one
  bool isBossThere = false;
  std::int64_t modeBeforeBoss = 0;  // automatic play, which the tutorial turns off for him
};

// Refuses an area that is not conquered yet.
const Json& Conquered(Realm& realm, const Conquest& conquest, std::int64_t id) {
  const Json& area = realm.Row("db_campaign", {{"id", id}});
  // With furthest 8 and 120 points, area 7 passes at once, and area 8 only if its "conquer" is at
  // most 120.
  if (id > conquest.furthest ||
      (id == conquest.furthest && conquest.points < area["conquer"].Int()))
    throw Refusal("Bạn chưa chinh phục khu này", "អ្នកមិនទាន់ដណ្តើមយកតំបន់នេះទេ");
  return area;
}

void Conquer(Realm& realm, Conquest& conquest) {
  // The last area has no successor, so its points must stay: resetting them would make it count as
  // not conquered again. This takes the ids to run from 1 to the number of rows.
  if (conquest.furthest == Size(realm.Rows("db_campaign"))) return;
  ++conquest.furthest;
  conquest.points = 0;
}

// What the campaign pays, and on top what VIP levels, food and the clan promise.
List<std::int64_t> Earned(Player& player, std::int64_t gold, std::int64_t experience) {
  // Adds the base in hundredths to what is still due, pays the whole units and keeps the rest.
  // With a base of 5 and 30 per cent more, the first call makes 650, pays 6 and keeps 50; the
  // second makes 700 and pays 7. Small sums thus don't lose their bonus to rounding.
  const auto whole = [&player](std::int64_t& due, std::int64_t base, const char* privilege,
                               Boost meal, int stat) {
    const auto more = player.Privilege(privilege) + IsBoosted(player, meal) * kMealPerCent +
                      Point(player.user.point).GetPointValue(stat);
    due += base * (100 + more);
    return std::exchange(due, due % 100) / 100;
  };
  auto& conquest = player.Its<Conquest>();
  // InWords relies on this order: gold is at index 1, experience at index 3, and a find starts at
  // index 4.
  return {
      BonusModel::BONUS_GOLD,
      whole(conquest.goldDue, gold, "campaignGold", Boost::GOLD, Point::P_GOLD_CAMPAIGN_INCREASE),
      BonusModel::BONUS_EXP,
      whole(conquest.experienceDue, experience, "campaignExp", Boost::EXPERIENCE,
            Point::P_EXP_CAMPAIGN_INCREASE)};
}

// Reads the room, so it has to be set before this is asked.
bool IsBossDue(Player& player) {
  return player.room == RoomType::CAMPAIGN && player.Its<MainQuest>().IsFresh(kQuestOfBoss);
}

// Such as "Vàng +5  Kinh nghiệm +1".
std::string InWords(Realm& realm, const Player& player, const List<std::int64_t>& spoils) {
  const auto named = [&](const Json& row, std::int64_t number) {
    return Format("{0} +{1}", PhraseOf(row["name"]).For(player), number);
  };
  const auto item = [&](ItemKey key, std::int64_t number) {
    return named(realm.Row("db_item", {{"id", static_cast<int>(key)}}), number);
  };
  std::string words = item(ItemKey::GOLD, spoils[1]) + "  " + item(ItemKey::EXP, spoils[3]);
  if (Size(spoils) <= 4) return words;
  // An item takes three numbers and a piece four, as its kind comes before its id. The count is
  // the last one in both.
  const Json& find = spoils[4] == BonusModel::BONUS_ITEM
                         ? realm.Row("db_item", {{"id", spoils[5]}})
                         : realm.Row("db_piece", {{"type", spoils[5]}, {"id", spoils[6]}});
  return words + "  " + named(find, spoils.back());
}

void HuntMonsters(Realm& realm, Player& player, bool isNext);

// The first boss is fought by hand. Nobody asks for the way of fighting from before again.
void HuntBoss(Realm& realm, Player& player, bool isNext) {
  constexpr std::int64_t kPower = 1000;
  // Keeps the handler of CHANGE_AUTO_MODE from bringing a second boss while this one stands.
  player.Its<Conquest>().isBossThere = true;
  const auto boss = realm.Row("db_map_campaign", {{"id", 1}})["enemy"][0].Int64();
  Hunt(realm, player, {.monsters = {boss}, .power = kPower, .intro = kIntro, .isNext = isNext},
       [&realm, &player](std::int64_t fallen) {
         auto& conquest = player.Its<Conquest>();
         conquest.isBossThere = false;
         // Whoever is already further keeps his points; only a player still in the first area is
         // moved on.
         if (conquest.furthest == 1) Conquer(realm, conquest);
         realm.Did(player, IAction::TABLE_STATE, CommonVector({fallen}));
         // A mode that the player has chosen during the fight stays.
         if (AutoMode(player.settings[0]) == AutoMode::NORMAL)
           SetAutoMode(realm, player, conquest.modeBeforeBoss);
         HuntMonsters(realm, player, true);
         return std::string();
       });
}

void HuntMonsters(Realm& realm, Player& player, bool isNext) {
  const Json& area = realm.Row("db_campaign", {{"id", player.Its<Conquest>().area}});
  Challenge monsters = MonstersOf(area);
  monsters.isNext = isNext;
  Hunt(realm, player, monsters, [&realm, &player, &area](std::int64_t fallen) {
    auto& conquest = player.Its<Conquest>();
    // The point is added only if the first test holds, so hunting in an earlier area brings none.
    // If "conquer" is 50, the 50th monster opens the next area. The player stays where he is until
    // he enters it himself.
    if (conquest.area == conquest.furthest && ++conquest.points >= area["conquer"].Int())
      Conquer(realm, conquest);
    const auto spoils = SpoilsOf(realm, player, conquest.area, fallen);
    realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE, CommonVector(player.Receive(spoils)));
    realm.Did(player, IAction::TABLE_STATE, CommonVector({fallen}));
    return InWords(realm, player, spoils);
  });
}

}  // namespace

// Only every other entry of "enemy" is taken as a monster. The power is a tenth of "minPower" for
// each of them: 2000 with four monsters gives 800. Multiplying before dividing loses less: 25 with
// three gives 7, not 6.
Challenge MonstersOf(const Json& area) {
  constexpr int kThrows = 10;
  List<std::int64_t> monsters;
  for (int i = 0; i < area["enemy"].Size(); i += 2) monsters.push_back(area["enemy"][i].Int64());
  const auto power = ToInt64(area["minPower"].Text()) * Size(monsters) / kThrows;
  return {.monsters = monsters, .power = power, .atOnce = 3};
}

void EnterArea(Realm& realm, Player& player, std::int64_t area) {
  realm.Row("db_campaign", {{"id", area}});
  auto& conquest = player.Its<Conquest>();
  // The furthest area may be entered before it is conquered, unlike in Conquered. A refusal comes
  // before anything is changed.
  if (area > conquest.furthest) throw Refusal("Bạn chưa đến được khu này", "អ្នកមិនទាន់ទៅដល់តំបន់នេះទេ");
  conquest.area = area;
  player.room = RoomType::CAMPAIGN;
  if (IsBossDue(player))
    HuntBoss(realm, player, false);
  else
    HuntMonsters(realm, player, false);
}

std::int64_t AreasConquered(Realm& realm, Player& player) {
  const auto& conquest = player.Its<Conquest>();
  const Json& area = realm.Row("db_campaign", {{"id", conquest.furthest}});
  // The comparison counts as 1 while the furthest area lacks points: a new player has 0, and one
  // with the last area full has them all.
  return conquest.furthest - (conquest.points < area["conquer"].Int());
}

List<std::int64_t> GainOfRest(Realm& realm, Player& player, std::int64_t minutes) {
  constexpr int kGold = 10, kMinutesForMeal = 20;
  // Who has conquered nothing yet is paid as for the first area. With 7 areas, 45 minutes give 45
  // * 10 * 7 = 3150 gold and 45 / 20 = 2 rice balls; 0 minutes give an empty list.
  const auto highest = std::max<std::int64_t>(AreasConquered(realm, player), 1);
  List<std::int64_t> gain;
  if (minutes > 0) gain = {BonusModel::BONUS_GOLD, minutes * kGold * highest};
  if (minutes >= kMinutesForMeal)
    gain = Joined(gain, {BonusModel::BONUS_ITEM, Items::kRiceBall, minutes / kMinutesForMeal});
  return gain;
}

List<std::int64_t> SpoilsOf(Realm& realm, Player& player, std::int64_t area, std::int64_t monster) {
  constexpr int kGold = 5;
  constexpr int kMaps = 10, kPieces = 500, kAll = 10'000;  // so many of all leave one
  constexpr auto kShard = static_cast<std::int64_t>(ShardType::MONSTER_SHARD);
  // This already changes the hundredths that are due to the player, so ask once for each monster
  // and pay what comes back.
  const auto spoils = Earned(player, kGold * area, area);
  const auto luck = IsBoosted(player, Boost::LUCK) * kMealPerCent +
                    Point(player.user.point).GetPointValue(Point::P_ITEM_DROP_INCREASE);
  // Luck raises the share in per cent: 20 makes 600 of 10,000 out of 500 for pieces, and 12 out of
  // 10 for maps. The division drops fractions, so luck below 10 does nothing for maps.
  const auto leaves = [luck](int share) { return NumberBelow(kAll) < share * (100 + luck) / 100; };
  // There is at most one find. Pieces get their own draw only when no map was left and the monster
  // has a piece at all.
  if (leaves(kMaps)) return Joined(spoils, {BonusModel::BONUS_ITEM, Items::kTreasureMap, 1});
  const bool hasPieces = std::ranges::any_of(realm.Rows("db_piece"), [&](const Json& piece) {
    return piece["type"].Int64() == kShard && piece["id"].Int64() == monster;
  });
  if (!hasPieces || !leaves(kPieces)) return spoils;
  return Joined(spoils, {BonusModel::BONUS_SHARD, kShard, monster, 1});
}

void AddCampaign(Realm& realm) {
  auto& veteran = realm.players.at("veteran").Its<Conquest>();
  // In area 8 with 120 points there, and the rewards of areas 1 to 5 taken, so that those of 6 and
  // 7 are still to be had.
  veteran = {8, 8, 120, {1, 1, 1, 1, 1}};

  // The mode is kept over rooms and logins.
  realm.On(IAction::CHANGE_AUTO_MODE,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const auto mode = asked.aLong[0];
             // The second setting is the number of modes open to the player, so the highest one
             // allowed is one less.
             if (mode < 0 || mode >= player.settings[1]) throw Senseless();
             auto& conquest = player.Its<Conquest>();
             const auto before = std::exchange(player.settings[0], mode);
             // Remembers the last mode other than NORMAL, which HuntBoss gives back after the
             // fight.
             if (AutoMode(before) != AutoMode::NORMAL) conquest.modeBeforeBoss = before;
             reply.Add(asked);
             // Turning to NORMAL is what calls the boss into a hunt that is already running, hence
             // as the next one in the room.
             if (AutoMode(mode) == AutoMode::NORMAL && IsBossDue(player) && !conquest.isBossThere)
               HuntBoss(realm, player, true);
           });
  realm.On(IAction::CAMPAIGN_DATA, [](Player& player, const CommonVector&, Reply& reply) {
    const auto& conquest = player.Its<Conquest>();
    reply.Add(ListCommonVector(
        {CommonVector(conquest.rewards), CommonVector({conquest.furthest, conquest.points})}));
  });
  realm.On(IAction::CAMPAIGN_REWARD,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             auto& conquest = player.Its<Conquest>();
             const Json& area = Conquered(realm, conquest, asked.aLong[0]);
             // New entries are 0, which means not taken; earlier ones keep their value.
             conquest.rewards.resize(realm.Rows("db_campaign").size());
             auto& isTaken = conquest.rewards[Int32(asked.aLong[0]) - 1];
             if (isTaken) throw Refusal("Bạn đã nhận phần thưởng này", "អ្នកបានទទួលរង្វាន់នេះហើយ");
             isTaken = 1;
             reply.Add(CommonVector(player.Receive(Numbers(area["bonus"]))));
           });
  // A card brings at once a part of what conquering the area does.
  realm.On(IAction::CAMPAIGN_SMART, [&realm](Player& player, const CommonVector& asked,
                                             Reply& reply) {
    const auto points = Conquered(realm, player.Its<Conquest>(), asked.aLong[0])["conquer"].Int();
    const auto cards = asked.aLong[1];
    const auto cost = player.Pay({BonusModel::BONUS_ITEM, Items::kSweepCard, 1}, cards);
    // Three cards for an area with a "conquer" of 50 earn 300 gold and 30 experience before the
    // extras. The conquest's own points don't change.
    reply.Add(CommonVector(
        Joined(cost, player.Receive(Earned(player, cards * points * 2, cards * points / 5)))));
  });
}
