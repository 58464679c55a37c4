// The altar: upgrade stones and weapon pieces, drawn by chance.
#include <algorithm>

#include "localserver/Items.h"
#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

constexpr int kSecondsBetweenAds = 10 * 60;

// What one kind of draws has come to.
struct Altar {
  int level = 1, progress = 0;
  List<std::int64_t> bonus;  // to be claimed
  // In seconds, as Realm::Now() counts them. SecondsToAd turns it into a waiting time.
  std::int64_t adAt = 0;     // the next draw for an ad
};
struct Altars {
  Altar stones, pieces;
};

// What sets the two altars apart. The pointer to member picks one of a player's Altars, so that
// Draw, DrawForAd and Claim serve both kinds.
struct Summon {
  Altar Altars::*altar;
  std::string_view levels;  // of the setting
  // The rank that the first of a level's rates stands for.
  int lowestRank;
  List<std::int64_t> (*thing)(Realm& realm, int rank);  // as a reward
};

// Picks among the rows of the right type and rank. A rank that can be drawn must have a stone in
// db_item, or there is nothing to pick from.
List<std::int64_t> StoneOf(Realm& realm, int rank) {
  constexpr int kStone = static_cast<int>(ItemType::ITEM_STONE_UP_WEAPON);
  List<std::int64_t> stones;
  for (const Json& item : realm.Rows("db_item"))
    if (item["type"].Int() == kStone && item["rank"].Int() == rank)
      stones.push_back(item["id"].Int());
  return {BonusModel::BONUS_ITEM, stones[NumberBelow(Size(stones))], 1};
}
// The rank itself serves as the id of the piece, so no table is searched.
List<std::int64_t> PieceOf(Realm& realm, int rank) {
  return {BonusModel::BONUS_SHARD, Items::kWeaponPiece, rank,
          realm.Setting("config_gacha")["perPiece"].Int()};
}

const Summon kStones{&Altars::stones, "summonLevel", 1, StoneOf},
    kPieces{&Altars::pieces, "summonPiece", 2, PieceOf};

// Levels count from 1 and the rows of the setting from 0: level 3 reads row 2.
Json LevelOf(Realm& realm, const Summon& summon, const Altar& altar) {
  return realm.Setting("config_gacha")[summon.levels][altar.level - 1];
}

// Level, its progress, the progress needed, and whether a bonus waits.
List<std::int64_t> StateOf(Realm& realm, const Summon& summon, const Altar& altar) {
  return {altar.level, altar.progress, LevelOf(realm, summon, altar)["number"].Int(),
          !altar.bonus.empty()};
}
std::int64_t SecondsToAd(const Altar& altar) {
  return std::max<std::int64_t>(altar.adAt - Realm::Now(), 0);
}

// The highest level pays its bonus again and again.
void Raise(Realm& realm, const Summon& summon, Altar& altar) {
  // Read before the level changes, so the bonus is that of the level just filled. With a number of
  // 10, the tenth draw adds the bonus, sets progress to 0 and raises the level.
  const Json row = LevelOf(realm, summon, altar);
  if (++altar.progress < row["number"].Int()) return;
  // Joined to what is there, since a player may fill several levels before claiming.
  altar.bonus = Joined(altar.bonus, Numbers(row["bonus"]));
  altar.progress = 0;
  altar.level = std::min(altar.level + 1, realm.Setting("config_gacha")[summon.levels].Size());
}

void Draw(Realm& realm, const Summon& summon, Player& player, std::int64_t number,
          List<std::int64_t> paid, Reply& reply) {
  Altar& altar = player.Its<Altars>().*summon.altar;
  for (; number > 0; --number) {
    // Read again for each draw, because Raise may have changed the level within a batch of ten.
    // The rates are weights and need not add up to 100: with 70 and 30, index 1 comes in 30 of 100
    // draws, and for pieces, whose lowest rank is 2, it means rank 3.
    const auto rates = Numbers(LevelOf(realm, summon, altar)["summonRate"]);
    std::discrete_distribution<int> rank(rates.begin(), rates.end());
    paid = Joined(paid, player.Receive(summon.thing(realm, summon.lowestRank + rank(Dice()))));
    Raise(realm, summon, altar);
  }
  // Two lists: what was paid followed by what was received, then the state after the last draw
  // with the seconds until the next ad.
  reply.Add(ListCommonVector({paid, Joined(StateOf(realm, summon, altar), {SecondsToAd(altar)})}));
}

// One draw or ten.
std::int64_t NumberAsked(const CommonVector& asked) {
  const auto number = asked.aLong[0];
  if (number != 1 && number != 10) throw Senseless();
  return number;
}

void DrawStones(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const auto number = NumberAsked(asked);
  const auto prices = Numbers(realm.Setting("config_gacha")["prices"]);
  // Any other value than 1 pays in charms, one for a draw. In gems, prices[0] is for one draw and
  // prices[1] for ten.
  const bool isForGems = asked.aLong[1] == 1;
  const auto paid = isForGems ? player.Pay({BonusModel::BONUS_GEM, prices[number == 1 ? 0 : 1]})
                              : player.Pay({BonusModel::BONUS_ITEM, Items::kCharm, number});
  Draw(realm, kStones, player, number, paid, reply);
}

void DrawPieces(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const auto number = NumberAsked(asked);
  const auto paid = player.Pay({BonusModel::BONUS_ITEM, Items::kGoldenCharm, number});
  Draw(realm, kPieces, player, number, paid, reply);
}

// The altar is a template argument, so that each instance has the same plain form as the other
// handlers.
template <const Summon& summon>
void DrawForAd(Realm& realm, Player& player, const CommonVector&, Reply& reply) {
  Altar& altar = player.Its<Altars>().*summon.altar;
  if (SecondsToAd(altar) > 0) throw Refusal("Chưa đến lượt miễn phí", "មិនទាន់ដល់វេនឥតគិតថ្លៃទេ");
  // Set before Draw, whose reply already tells the new waiting time, 600 seconds.
  altar.adAt = Realm::Now() + kSecondsBetweenAds;
  Draw(realm, summon, player, 1, {}, reply);
}

template <const Summon& summon>
void Claim(Realm&, Player& player, const CommonVector&, Reply& reply) {
  Altar& altar = player.Its<Altars>().*summon.altar;
  if (altar.bonus.empty()) throw Refusal("Chưa có phần thưởng", "មិនទាន់មានរង្វាន់ទេ");
  // The exchange empties the bonus as it hands it over, so a second claim is refused until another
  // level is filled.
  reply.Add(CommonVector(player.Receive(std::exchange(altar.bonus, {}))));
}

void TellAltars(Realm& realm, Player& player, const CommonVector&, Reply& reply) {
  const auto& [stones, pieces] = player.Its<Altars>();
  const auto prices = Numbers(realm.Setting("config_gacha")["prices"]);
  // The two altars differ in form: the stones' four numbers of state come after the prices, the
  // pieces' come first, with the bonus of their current level behind.
  reply.Add(ListCommonVector(
      {Joined({0, prices[0], prices[1], 0}, StateOf(realm, kStones, stones)),
       Joined(StateOf(realm, kPieces, pieces), Numbers(LevelOf(realm, kPieces, pieces)["bonus"])),
       CommonVector({SecondsToAd(stones), SecondsToAd(pieces)})}));
}

}  // namespace

void AddSummon(Realm& realm) {
  realm.On(IAction::GACHA_STATUS, TellAltars);
  realm.On(IAction::GACHA_SUM_STONE, DrawStones);
  realm.On(IAction::GACHA_SUM_STONE_ADS, DrawForAd<kStones>);
  realm.On(IAction::GACHA_REWARD_STONE, Claim<kStones>);
  realm.On(IAction::GACHA_SUM_PIECE, DrawPieces);
  realm.On(IAction::GACHA_SUM_PIECE_ADS, DrawForAd<kPieces>);
  realm.On(IAction::GACHA_REWARD_PIECE, Claim<kPieces>);
}
