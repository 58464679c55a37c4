// The smith's work on equipment.
#include "localserver/Smithy.h"

#include <algorithm>
#include <cmath>

#include "localserver/Bag.h"
#include "localserver/Items.h"
#include "localserver/Realm.h"
#include "localserver/Strength.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

Refusal NotPossible() { return {"Không thể rèn tiếp trang bị này", "មិនអាចដំគ្រឿងសឹកនេះបន្តទៀតទេ"}; }

const Json& KindOf(Realm& realm, const PbItemEquipment& piece) {
  return realm.Row("db_item_equipment", {{"id", piece.itemKey}});
}

// The row for a rank of one of the smith's works.
Json TermsOf(Realm& realm, std::string_view work, int rank) {
  // Held by value, and the row found is returned by value as well, so it outlives this local. A
  // rank without a row counts as one that can't be worked on.
  const Json rows = realm.Setting("config_smithy")[work];
  for (int i = 0; i < rows.Size(); ++i)
    if (rows[i]["rank"].Int() == rank) return rows[i];
  throw NotPossible();
}

// Looks at all heroes, not only the one in use, so Decay also spares what the others wear.
bool IsWorn(const Player& player, std::int64_t id) {
  return std::ranges::any_of(player.data.aHero, [id](const PbHero& hero) {
    return std::ranges::count(hero.itemEquipId, id) > 0;
  });
}

// A copy, widened for the reply. Upgrade and Create take it before they replace the points, to
// tell the old values beside the new.
List<std::int64_t> Lines(const PbItemEquipment& piece) {
  return {piece.point.begin(), piece.point.end()};
}

// Each failure brings the piece nearer to a success that is certain.
void Upgrade(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  // A reference into the player's own data: the changes below stay without being written back.
  PbItemEquipment& piece = player.Piece(asked.aLong[0]);
  const std::int64_t coins = asked.aLong[1];
  const Json& kind = KindOf(realm, piece);
  const auto slot = SlotEquipType{kind["type"].Int()};
  if (slot == SlotEquipType::WEAPON) throw Senseless();
  if (piece.level >= kind["maxLevel"].Int()) throw NotPossible();
  const Json terms = TermsOf(realm, "dataUpLevel", kind["rank"].Int());
  // The lists are indexed by the present level, so entry 0 is the step from level 0 to 1. The
  // check against maxLevel has to come before this.
  const auto stone = terms[slot == SlotEquipType::TREASURE ? "treasure" : "stone"][piece.level];
  const double rate = ChanceAfter(piece.bless, terms["perUp"][piece.level].Int());
  const double perCoin = terms["perXu"][piece.level].Number();
  // Paid before the roll, because a failure costs the same as a success. Both replies begin with
  // what was paid.
  const auto paid =
      player.Pay(WithCoins({BonusModel::BONUS_GOLD, terms["gold"][piece.level].Int64(),
                            BonusModel::BONUS_ITEM, stone[0].Int64(), stone[1].Int64()},
                           coins, rate, perCoin));
  // The number asked for is used here, not the one WithCoins may have lowered. That is harmless to
  // the chance, as a sum above 100 succeeds just like 100.
  if (!Succeeds(rate + perCoin * static_cast<double>(coins))) {
    ++piece.bless;
    return reply.Add(ListCommonVector({paid, CommonVector({piece.bless})}));
  }
  const auto before = Lines(piece);
  // The failures counted only for this level; the next one starts from its plain rate.
  piece.bless = 0;
  // The level goes up first, so the points are those of the new level.
  piece.point = PointOfPiece(kind, ++piece.level);
  reply.Add(ListCommonVector({paid, CommonVector({piece.bless}), Lines(piece), before}));
  if (IsWorn(player, piece.id)) player.UpdatePoint();
}

// The next rank, from level 0 on. It never fails, so that the coins stay with the player.
void Create(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  PbItemEquipment& piece = player.Piece(asked.aLong[0]);
  const Json& kind = KindOf(realm, piece);
  // Only a piece at its highest level moves on, and only if its row names a successor in "target".
  if (piece.level < kind["maxLevel"].Int() || kind["target"].Int() <= 0) throw NotPossible();
  const Json terms = TermsOf(realm, "dataCreate", kind["rank"].Int());
  List<std::int64_t> price{BonusModel::BONUS_GOLD, terms["gold"].Int64()};
  const auto materials = Numbers(terms["item"]);
  // Pairs of item and count: {7, 3, 9, 1} adds three of item 7 and one of item 9 to the gold.
  for (int i = 0; i + 1 < Size(materials); i += 2)
    price = Joined(price, {BonusModel::BONUS_ITEM, materials[i], materials[i + 1]});
  const auto paid = player.Pay(price);

  const auto before = Lines(piece);
  // Read before anything about the piece changes, since the answer is needed after the reply.
  const bool wasWorn = std::ranges::count(player.Worn(), piece.id, &PbItemEquipment::id) > 0;
  // Only the hero in avatar[2], the one PointOf takes by default, keeps the piece on.
  for (PbHero& hero : player.data.aHero)
    if (hero.heroId != player.user.avatar[2]) std::erase(hero.itemEquipId, piece.id);
  piece.itemKey = kind["target"].Int();
  piece.level = 0;
  // "kind" is still the row of the old rank, so the row is looked up again by the new itemKey.
  piece.point = PointOfPiece(KindOf(realm, piece), 0);
  reply.Add(ListCommonVector({paid, Lines(piece), before}));
  // The client takes off what it gives away.
  if (wasWorn) realm.Tell(player, IAction::ITEM_EQUIPMENT_EQUIP, Wear(player));
}

// Worn and locked pieces stay.
void Decay(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  std::int64_t stones = 0, fineStones = 0, gold = 0;
  List<std::int64_t> gone;
  for (const auto id : asked.aLong) {
    const PbItemEquipment& piece = player.Piece(id);
    // An id sent twice is paid once, because it is already in "gone" the second time.
    if (piece.lockDestroy || IsWorn(player, id) || std::ranges::count(gone, id) > 0) continue;
    const Json terms = TermsOf(realm, "dataDecay", KindOf(realm, piece)["rank"].Int());
    stones += terms["stone"].Int64();
    fineStones += terms["stoneVip"].Int64();
    gold += terms["gold"].Int64();
    gone.push_back(id);
  }
  if (gone.empty()) throw Refusal("Trang bị đang mặc hoặc đã khóa", "គ្រឿងសឹកកំពុងពាក់ ឬបានចាក់សោ");
  // Removed only after the loop. A repeated id can still be looked up until then, and if a rank
  // has no terms, the throw comes before anything is gone or paid.
  std::erase_if(player.data.itemEquipments->itemEquip, [&](const PbItemEquipment& piece) {
    return std::ranges::count(gone, piece.id) > 0;
  });
  List<std::int64_t> yield{BonusModel::BONUS_ITEM, Items::kOre, stones, BonusModel::BONUS_GOLD,
                           gold};
  // Fine ore is named only if there is some, while ore and gold are listed whatever their amount.
  if (fineStones > 0) yield = Joined(yield, {BonusModel::BONUS_ITEM, Items::kFineOre, fineStones});
  reply.Add(ListCommonVector({player.Receive(yield), gone}));
}

}  // namespace

List<std::int64_t> WithCoins(List<std::int64_t> price, std::int64_t coins, double rate,
                             double perCoin) {
  if (coins < 0 || coins > Rules::kMostCoins) throw Senseless();
  // At a rate of 85 and 4 per coin, 15 / 4 = 3.75 is rounded up to 4, so of 10 coins offered 4 are
  // paid. At a rate of 100 none are.
  const double useful = std::ceil(std::max(0.0, 100 - rate) / perCoin);
  if (useful < static_cast<double>(coins)) coins = static_cast<std::int64_t>(useful);
  if (coins == 0) return price;
  return Joined(std::move(price), {BonusModel::BONUS_ITEM, Items::kSmithsCoin, coins});
}

// If TriesFor gives 5, failures 0 to 4 leave the rate as it is, and from the fifth on it is 100.
double ChanceAfter(int failures, int rate) { return failures < Rules::TriesFor(rate) ? rate : 100; }

// The roll is at least 0 and below 100, so a rate of 100 can't fail and a rate of 0 can't succeed.
bool Succeeds(double rate) { return std::uniform_real_distribution(0.0, 100.0)(Dice()) < rate; }

void AddSmithy(Realm& realm) {
  realm.On(IAction::SMITHY_UPGRADE, Upgrade);
  realm.On(IAction::SMITHY_CREATE, Create);
  realm.On(IAction::SMITHY_DECAY, Decay);

  // One piece that the veteran doesn't wear is ready for its next rank.
  Player& veteran = realm.players.at("veteran");
  // Stops at the first piece that is not worn and has a next rank, and lifts it to the highest
  // level, as Create demands.
  for (PbItemEquipment& piece : veteran.data.itemEquipments->itemEquip) {
    const Json& kind = KindOf(realm, piece);
    if (IsWorn(veteran, piece.id) || kind["target"].Int() <= 0) continue;
    piece.level = kind["maxLevel"].Int();
    piece.point = PointOfPiece(kind, piece.level);
    return;
  }
}
