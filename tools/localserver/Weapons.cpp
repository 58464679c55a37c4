// The weapons that a player wears, and the smith's work on them, their pieces and stones.
#include <algorithm>
#include <map>

#include "localserver/Items.h"
#include "localserver/Realm.h"
#include "localserver/Smithy.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

using Reward = List<std::int64_t>;  // received form

constexpr int kFirstRank = 2;                      // that has pieces
// The first is for rank 2, at 5 fifths or 100 per cent, the last for rank 6, at 3 fifths or 60.
constexpr int kRefiningRates[] = {5, 4, 4, 3, 3};  // in fifths, from that rank on

// What a player has tried to make.
struct Makings {
  // ChanceAfter takes this number into account for the next try; a success sets it back to 0.
  std::map<int, int> failures;  // in a row, by rank
  bool isBeginner = true;       // the first one succeeds
};

// Returns a reference into the player's own list, so what LevelUp changes there stays. An id that
// the player does not hold is refused.
PbUserWeapon& WeaponOf(Player& player, std::int64_t id) {
  const auto weapon = std::ranges::find(player.user.weapons, id, &PbUserWeapon::id);
  if (weapon == player.user.weapons.end()) throw Senseless();
  return *weapon;
}

// A weapon worn elsewhere changes places with the one it replaces.
void WearWeapon(Player& player, const CommonVector& asked, Reply& reply) {
  const PbUserWeapon& weapon = WeaponOf(player, asked.aLong[0]);
  auto& places = player.user.weaponEquip;
  // The places are a flat list of pairs, a weapon's id and its level, while the client counts
  // places from 1: place 2 begins at index 2.
  const std::int64_t place = 2 * (asked.aLong[1] - 1);
  if (place < 0 || place + 1 >= Size(places)) throw Senseless();
  // Must come before the new pair is written, which would destroy the one to be moved. With 7, 3,
  // 9, 1 and weapon 9 asked for place 1, the second pair becomes 7, 3 and then the first 9, 1.
  for (int i = 0; i < Size(places); i += 2)
    if (places[i] == weapon.id) std::copy_n(places.begin() + place, 2, places.begin() + i);
  places[Int32(place)] = weapon.id;
  places[Int32(place) + 1] = weapon.level;
  // Worked out afresh for all weapons held, since the one replaced may now be worn nowhere.
  for (PbUserWeapon& held : player.user.weapons) {
    held.isEquid = 0;
    for (int i = 0; i < Size(places); i += 2) held.isEquid |= places[i] == held.id;
  }
  // After the places are set and before the reply, which carries the points.
  player.UpdatePoint();
  reply.Add(
      ListCommonVector({CommonVector(List<std::int64_t>(places.begin(), places.end()),
                                     {Phrase{"Đã trang bị vũ khí", "បានបំពាក់អាវុធ"}.For(player)}),
                        CommonVector(player.user.point)}));
}

void TellRates(Realm& realm, Player& player, const CommonVector&, Reply& reply) {
  const Json rates = realm.Setting("config_smithy")["dataMakeWeapon"]["per"];
  CommonVector luck, refining;
  for (const int rate : kRefiningRates) {
    // The rank follows from how many rates have been written, so refining must grow last in each
    // pass.
    const int rank = kFirstRank + Size(refining.aLong);
    // A rank not tried yet gets an entry of 0 here.
    luck.aLong.push_back(player.Its<Makings>().failures[rank]);
    luck.aLong.push_back(Rules::TriesFor(rates[rank - 1].Int()));
    refining.aLong.push_back(rate);
  }
  reply.Add(ListCommonVector({luck, refining}));
}

// The first one that the player lacks.
std::int64_t MissingWeapon(Realm& realm, const Player& player, int rank) {
  for (const Json& row : realm.Rows("db_weapon"))
    if (row["rank"].Int() == rank && !player.Has({BonusModel::BONUS_WEAPON, row["id"].Int()}))
      return row["id"].Int64();
  throw Refusal("Bạn đã có đủ vũ khí bậc này", "អ្នកមានអាវុធថ្នាក់នេះគ្រប់ហើយ");
}

// The reply begins with 1 for a success or 0 for a failure, then what was paid, then the weapon if
// there is one.
Reward MakeWeapon(Realm& realm, Player& player, const Json& piece, std::int64_t coins) {
  const Json terms = realm.Setting("config_smithy")["dataMakeWeapon"];
  // The settings list their terms by rank from index 0, so rank 3 reads place 2.
  const int rank = piece["rank"].Int(), place = rank - 1;
  // Looked for before anything is paid, so a player who has all weapons of the rank is refused at
  // no cost.
  const auto weapon = MissingWeapon(realm, player, rank);
  auto& makings = player.Its<Makings>();
  const double rate =
      makings.isBeginner ? 100 : ChanceAfter(makings.failures[rank], terms["per"][place].Int());
  const double perCoin = terms["perXu"][place].Number();
  const auto paid = player.Pay(
      WithCoins({BonusModel::BONUS_GOLD, terms["gold"][place].Int64(), BonusModel::BONUS_SHARD,
                 Items::kWeaponPiece, piece["id"].Int64(), terms["item"][place].Int64()},
                coins, rate, perCoin));
  // Coins add to the chance in per cent: with a rate of 40 and 0.5 for a coin, 20 coins make it
  // 50. The cost is already paid, whatever the result.
  if (!Succeeds(rate + perCoin * static_cast<double>(coins))) {
    ++makings.failures[rank];
    return Joined({0}, paid);
  }
  // Cleared by a success and not by a try, so the rate of 100 holds until the first weapon is
  // made.
  makings.isBeginner = false;
  makings.failures[rank] = 0;
  return Joined(Joined({1}, paid), player.Receive({BonusModel::BONUS_WEAPON, weapon}));
}

// So many tries at once, with the same coins.
Reward RefinePieces(Realm& realm, Player& player, const Json& piece, std::int64_t coins,
                    std::int64_t tries) {
  const Json terms = realm.Setting("config_smithy")["dataMakePiece"];
  const int place = piece["rank"].Int() - 1, target = piece["target"].Int();
  constexpr int kMostTries = 1'000'000;
  // A piece without a target cannot be refined further. The limit on tries bounds the loop below
  // and the costs, which are multiplied by it.
  if (target <= 0 || tries < 1 || tries > kMostTries) throw Senseless();
  constexpr int kFifth = 20;  // per cent
  // Rank 3 has index 1, 4 fifths, and so 80 per cent. Unlike in MakeWeapon, earlier failures do
  // not count.
  const double rate = kRefiningRates[piece["rank"].Int() - kFirstRank] * kFifth;
  const double perCoin = terms["perXu"][place].Number();
  // Gold and pieces are paid for each try, but the coins once, though they raise the chance of
  // every one.
  const auto paid = player.Pay(WithCoins(
      {BonusModel::BONUS_GOLD, terms["gold"][place].Int64() * tries, BonusModel::BONUS_SHARD,
       Items::kWeaponPiece, piece["id"].Int64(), terms["item"][place].Int64() * tries},
      coins, rate, perCoin));
  std::int64_t made = 0;
  // Each try is drawn by itself, so of ten tries any number from 0 to 10 may succeed.
  for (; tries > 0; --tries) made += Succeeds(rate + perCoin * static_cast<double>(coins));
  // Returns here so that no reward of 0 pieces is handed to Receive.
  if (made == 0) return Joined({0}, paid);
  return Joined(Joined({1}, paid),
                player.Receive({BonusModel::BONUS_SHARD, Items::kWeaponPiece, target, made}));
}

// Asked is what to do, the type and id of the pieces, the coins, how often.
void WorkOnPieces(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  constexpr int kMake = 0;
  const auto& values = asked.aLong;
  if (values[1] != Items::kWeaponPiece) throw Senseless();
  const Json& piece = realm.Row("db_piece", {{"type", Items::kWeaponPiece}, {"id", values[2]}});
  // The fifth value is read for refining alone, so a request to make a weapon may leave it out.
  reply.Add(CommonVector(values[0] == kMake
                             ? MakeWeapon(realm, player, piece, values[3])
                             : RefinePieces(realm, player, piece, values[3], values[4])));
}

void LevelUp(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  PbUserWeapon& weapon = WeaponOf(player, asked.aLong[0]);
  const Json& row = realm.Row("db_weapon", {{"id", weapon.id}});
  if (weapon.level >= row["maxLevel"].Int())
    throw Refusal("Vũ khí đã đạt cấp tối đa", "អាវុធដល់កម្រិតអតិបរមាហើយ");
  // Two ways of indexing meet below: gold and chance go by the weapon's present level, the worth
  // of a coin by its rank less one.
  const Json terms = realm.Setting("config_smithy")["dataUp2"];
  const int rank = row["rank"].Int();
  const auto stone = realm.Row("db_weapon_map_stone", {{"weaponId", weapon.id}})["stoneId"].Int64();
  const int stones =
      Rules::StonesFor(realm.Setting("config_gacha")["summonStone"][rank - 1].Int(), weapon.level);
  const int gold = Rules::GoldFor(terms["perGold"][weapon.level].Int(), rank);
  const std::int64_t coins = asked.aLong[1];
  const double rate = ChanceAfter(weapon.bless, terms["per"][weapon.level].Int());
  const double perCoin = terms["perXu"][rank - 1].Number();
  const auto paid = player.Pay(WithCoins(
      {BonusModel::BONUS_GOLD, gold, BonusModel::BONUS_ITEM, stone, stones}, coins, rate, perCoin));
  const bool isSuccess = Succeeds(rate + perCoin * static_cast<double>(coins));
  // Counts the failures since the last success, for ChanceAfter to use at the next try: 3 becomes
  // 4 after a failure and 0 after a success.
  weapon.bless = isSuccess ? 0 : weapon.bless + 1;
  reply.Add(ListCommonVector({paid, CommonVector({isSuccess, weapon.bless})}));
  // A failure costs the materials but leaves the level as it was.
  if (!isSuccess) return;
  ++weapon.level;
  // The places hold a copy of the level beside the id, which has to follow the weapon's own. The
  // points are updated after both.
  auto& places = player.user.weaponEquip;
  for (int i = 0; i < Size(places); i += 2)
    if (places[i] == weapon.id) places[i + 1] = weapon.level;
  player.UpdatePoint();
}

// Stones of one kind become the next one: of the same element, or the next orb.
void Combine(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const std::int64_t key = asked.aLong[0], number = asked.aLong[1];
  const Json& row = realm.Row("db_item", {{"id", key}});
  const bool isStone = ItemType{row["type"].Int()} == ItemType::ITEM_STONE_UP_WEAPON;
  const int rank = row["rank"].Int();
  // Stones and orbs up to the highest rank that combines are let through; this also comes before
  // the rank is used as an index.
  if ((!Rules::IsOrb(key) && !isStone) || rank > Rules::kHighestCombined) throw Senseless();
  const Json terms = realm.Setting("config_smithy")["dataCombine"];
  // The cost is that of one result, and the number of results goes to Pay beside it.
  const auto paid = player.Pay({BonusModel::BONUS_GOLD, terms["gold"][rank - 1].Int64(),
                                BonusModel::BONUS_ITEM, key, terms["per"][rank - 1].Int64()},
                               number);
  reply.Add(CommonVector(
      Joined(paid, player.Receive({BonusModel::BONUS_ITEM, Rules::NextStone(key), number}))));
}

void TellAbout(Player& player, const CommonVector& asked, Reply& reply) {
  PbListUserWeapon list;
  // One id that the player does not hold refuses the whole request.
  for (const auto id : asked.aLong) list.weapons.push_back(WeaponOf(player, id));
  reply.Add(list);
}

}  // namespace

void AddWeapons(Realm& realm) {
  realm.On(IAction::EQUIP_WEAPON, WearWeapon);
  realm.On(IAction::WEAPON_INFO, TellAbout);
  realm.On(IAction::SMITHY_STATUS_PIECE, TellRates);
  realm.On(IAction::SMITHY_MAKE, WorkOnPieces);
  realm.On(IAction::SMITHY_UP_LEVEL, LevelUp);
  realm.On(IAction::SMITHY_COMBINE, Combine);
  // The veteran has enough to try each work.
  Player& veteran = realm.players.at("veteran");
  for (const Json& row : realm.Rows("db_weapon_map_stone"))
    veteran.Receive({BonusModel::BONUS_ITEM, row["stoneId"].Int(), 200});
  veteran.Receive({BonusModel::BONUS_SHARD, Items::kWeaponPiece, 5, 200});
}
