#include "localserver/Bag.h"

#include <algorithm>
#include <map>
#include <numeric>

#include "localserver/Campaign.h"
#include "localserver/Items.h"
#include "localserver/Strength.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

constexpr int kPricedSlots = 40, kSlotsMissingVeteran = 5;
constexpr int kArtifactSeed = Rules::kFirstArtifact, kBranch = Rules::kArtifactsOfABranch,
              kBoostSeconds = 30 * 60;

// What the player has bought, and until when the boosts hold.
struct Bag {
  List<std::int64_t> slots;                        // items, equipment, pieces
  std::map<std::int64_t, std::int64_t> boostEnds;  // by item

  Bag() {
    for (const auto most : kMostSlots) slots.push_back(most - kPricedSlots);
  }
  // What they add to drops, gold and experience, whether one is new, then each with its seconds.
  CommonVector Boosts(bool isNew) const {
    CommonVector boosts({0, 0, 0, isNew});
    for (const auto& [item, end] : boostEnds) {
      if (end <= Realm::Now()) continue;
      if (item >= Items::kRiceBall) boosts.aLong[item - Items::kRiceBall] = kMealPerCent;
      boosts.aLong.insert(boosts.aLong.end(), {item, end - Realm::Now()});
    }
    return boosts;
  }
};

PbHero& HeldHero(Player& player, std::int64_t id) {
  const auto hero = std::ranges::find(player.data.aHero, id, &PbHero::heroId);
  if (hero == player.data.aHero.end()) throw Senseless();
  return *hero;
}

void PutOn(Realm& realm, Player& player, std::int64_t heroId, const PbItemEquipment& piece) {
  if (piece.expire != -1 && piece.expire <= Realm::Now())
    throw Refusal("Trang bị đã hết hạn", "គ្រឿងសឹកផុតកំណត់ហើយ");
  const auto place = [&](std::int64_t id) {
    return realm.Row("db_item_equipment", {{"id", player.Piece(id).itemKey}})["type"].Int();
  };
  PbHero& wearer = HeldHero(player, heroId);
  const int slot = place(piece.id);
  for (PbHero& hero : player.data.aHero) std::erase(hero.itemEquipId, Int32(piece.id));
  std::erase_if(wearer.itemEquipId, [&](int id) { return place(id) == slot; });
  wearer.itemEquipId.push_back(Int32(piece.id));
}

// Of a box: one of its contents for each, drawn by lot.
List<std::int64_t> Draw(const List<std::int64_t>& preview, std::int64_t times) {
  const auto entries = EntriesOf(preview);
  List<std::int64_t> drawn;
  for (; times > 0; --times) drawn = Joined(drawn, entries[NumberBelow(Size(entries))]);
  return drawn;
}

void Use(Realm& realm, Player& player, std::int64_t key, std::int64_t number, Reply& reply) {
  const Json& row = realm.Row("db_item", {{"id", key}});
  const auto type = ItemType{row["type"].Int()};
  const List<std::int64_t> price{BonusModel::BONUS_ITEM, key};
  const auto pay = [&] { return player.Pay(Joined(price, {1}), number); };
  const auto preview = Numbers(row["preview"]);
  if (!preview.empty()) {
    auto answer = pay();
    answer = Joined(answer, type == ItemType::ITEM_OPEN ? player.Receive(Draw(preview, number))
                                                        : player.Receive(preview, number));
    return reply.Add(CommonVector(answer));
  }
  constexpr std::int64_t kMinutesOfAHourglass = 120;
  if (key >= Items::kFirstBoost && key <= Items::kLastBoost) {
    reply.Add(CommonVector(pay()));
    auto& bag = player.Its<Bag>();
    auto& end = bag.boostEnds[key];
    end = std::max(end, Realm::Now()) + kBoostSeconds * number;
    reply.Add(IAction::BUFF_INFO, bag.Boosts(true));
  } else if (key == Items::kHoney) {
    reply.Add(CommonVector(pay()));  // the animals hear of it
  } else if (key == Items::kHourglass) {
    const auto paid = pay();
    return reply.Add(CommonVector(
        Joined(paid, player.Receive(GainOfRest(realm, player, kMinutesOfAHourglass), number))));
  } else if (key == Items::kWayHome) {
    reply.Add(CommonVector(pay()));
    return LeadHome(player, reply);
  } else {
    throw Refusal("Vật phẩm này được dùng trong trận đấu", "វត្ថុនេះប្រើក្នុងការប្រយុទ្ធ");
  }
  reply.Add(IAction::MSG_TOAST, CommonVector({0}, {Phrase{"Đã sử dụng", "បានប្រើហើយ"}.For(player)}));
}

void SetArtifact(Realm& realm, PbItemEquipment& piece, int key, int level) {
  piece.itemKey = key;
  piece.level = level;
  piece.point = PointOfPiece(realm.Row("db_item_equipment", {{"id", key}}), level);
}

void AddEquipment(Realm& realm) {
  realm.On(IAction::ITEM_EQUIPMENT_INFOR,
           [](Player& player, const CommonVector& asked, Reply& reply) {
             PbListItemEquipment found;
             for (const auto id : asked.aLong) found.itemEquip.push_back(player.Piece(id));
             reply.Add(found);
           });
  realm.On(IAction::ITEM_EQUIPMENT_EQUIP,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             PutOn(realm, player, asked.aLong[0], player.Piece(asked.aLong[1]));
             reply.Add(Wear(player));
           });
  realm.On(IAction::ITEM_EQUIPMENT_UN_EQUIP,
           [](Player& player, const CommonVector& asked, Reply& reply) {
             const auto id = Int32(player.Piece(asked.aLong[0]).id);
             for (PbHero& hero : player.data.aHero) std::erase(hero.itemEquipId, id);
             reply.Add(Wear(player));
           });
  realm.On(IAction::ITEM_EQUIPMENT_LOCK_DESTROY,
           [](Player& player, const CommonVector& asked, Reply& reply) {
             player.Piece(asked.aLong[0]).lockDestroy = asked.aLong[1] == 1;
             reply.Add(asked);
           });
  realm.On(IAction::ITEM_EQUIPMENT_SELECT_ACCESSORY,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             auto& piece = player.Piece(asked.aLong[0]);
             const int branch = Int32(asked.aLong[1]) - kArtifactSeed - 1;
             if (piece.itemKey != kArtifactSeed || branch < 0 || branch >= 3 * kBranch ||
                 branch % kBranch != 0)
               throw Senseless();
             SetArtifact(realm, piece, Int32(asked.aLong[1]), 1);
             player.UpdatePoint();
             reply.Add(CommonVector({piece.itemKey, piece.level}));
           });
  realm.On(IAction::ITEM_EQUIPMENT_UPGRADE_ACCESSORY, [&realm](Player& player,
                                                               const CommonVector& asked,
                                                               Reply& reply) {
    auto& piece = player.Piece(asked.aLong[0]);
    const Json& row = realm.Row("db_item_equipment", {{"id", piece.itemKey}});
    const int highest = row["maxLevel"].Int();
    const bool isLast = (piece.itemKey - kArtifactSeed) % kBranch == 0;
    if (piece.itemKey <= kArtifactSeed || asked.aLong[1] != piece.itemKey || piece.level >= highest)
      throw Senseless();
    const auto paid = player.Pay(Numbers(row["feeAccessory"]));
    // At its highest level the client offers no upgrade, so the next key comes before, and keeps
    // the level.
    if (piece.level + 1 >= highest && !isLast)
      SetArtifact(realm, piece, piece.itemKey + 1, piece.level);
    else
      SetArtifact(realm, piece, piece.itemKey, piece.level + 1);
    player.UpdatePoint();
    const Json& now = realm.Row("db_item_equipment", {{"id", piece.itemKey}});
    reply.Add(ListCommonVector({CommonVector(paid), CommonVector({piece.itemKey, piece.level}),
                                CommonVector(Numbers(now["dataAccessory"]))}));
  });
}

}  // namespace

List<List<std::int64_t>> EntriesOf(const List<std::int64_t>& reward) {
  List<List<std::int64_t>> entries;
  BonusModel parsed;
  for (int begin = 0; begin < Size(reward);) {
    const int end = BonusModel::FetchBonusItemPreview(parsed, reward, begin, 0);
    if (end <= begin) break;
    entries.emplace_back(reward.begin() + begin, reward.begin() + end);
    begin = end;
  }
  return entries;
}

ListCommonVector Wear(Player& player) {
  player.UpdatePoint();
  CommonVector worn;
  for (const auto& piece : player.Worn()) worn.aLong.push_back(piece.id);
  return ListCommonVector({CommonVector(player.user.point), worn});
}

List<std::int64_t> SlotPrices() {
  constexpr int kFirst = 5;
  List<std::int64_t> prices(kPricedSlots);
  std::iota(prices.begin(), prices.end(), kFirst);
  return prices;
}

bool IsBoosted(Player& player, Boost boost) {
  const auto& ends = player.Its<Bag>().boostEnds;
  const auto end = ends.find(static_cast<int>(boost));
  return end != ends.end() && end->second > Realm::Now();
}

void AddBag(Realm& realm) {
  Player& veteran = realm.players.at("veteran");
  // An artifact takes many to grow up.
  for (int orb = Rules::kFirstOrb; orb <= Rules::kLastOrb; ++orb)
    veteran.Receive({BonusModel::BONUS_ITEM, orb, 200});
  auto& slots = veteran.Its<Bag>().slots;
  for (int tab = 0; tab < Size(slots); ++tab) slots[tab] = kMostSlots[tab] - kSlotsMissingVeteran;

  realm.On(IAction::BAG_STATUS, [](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(CommonVector(player.Its<Bag>().slots));
  });
  realm.On(IAction::BAG_BUY_SLOT, [](Player& player, const CommonVector& asked, Reply& reply) {
    const auto kind = asked.aLong[0], number = asked.aLong[1];
    if (kind < 1 || kind > Size(kMostSlots) || number < 1) throw Senseless();
    auto& owned = player.Its<Bag>().slots[kind - 1];
    const auto missing = kMostSlots[kind - 1] - owned;
    if (number > missing) throw Refusal("Túi đã đạt tối đa", "កាបូបដល់កម្រិតអតិបរមាហើយ");
    const auto price = Rules::PriceOfSlots(SlotPrices(), missing, number);
    const auto paid = player.Pay({BonusModel::BONUS_GEM, price});
    owned += number;
    reply.Add(CommonVector(Joined({kind, owned}, paid)));
  });
  realm.On(IAction::ITEM_USE, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    if (asked.aLong[1] < 1 || asked.aLong[1] > kMostUsed) throw Senseless();
    Use(realm, player, asked.aLong[0], asked.aLong[1], reply);
  });
  realm.On(IAction::BUFF_INFO, [](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(player.Its<Bag>().Boosts(false));
  });
  realm.On(IAction::PIECE_MONSTER_CRAFT, [](Player& player, const CommonVector& asked,
                                            Reply& reply) {
    using Rules::kPiecesForACreature;
    const auto shard = ShardType(asked.aLong[0]);
    const bool isMonster = shard == ShardType::MONSTER_SHARD;
    if (!isMonster && shard != ShardType::PET_SHARD) throw Senseless();
    const List<std::int64_t> creature{
        BonusModel::BONUS_PET, static_cast<int>(isMonster ? PetType::MONSTER : PetType::ANIMAL),
        asked.aLong[1]};
    if (player.Has(creature)) throw Refusal("Bạn đã có rồi", "អ្នកមានរួចហើយ");
    const auto paid =
        player.Pay({BonusModel::BONUS_SHARD, asked.aLong[0], asked.aLong[1], kPiecesForACreature});
    reply.Add(CommonVector(Joined(paid, player.Receive(creature))));
  });
  realm.On(IAction::PET_SELECT, [](Player& player, const CommonVector& asked, Reply& reply) {
    const auto pet = asked.aLong[0];
    if (pet > 0 && !player.Has({BonusModel::BONUS_PET, static_cast<int>(PetType::ANIMAL), pet}))
      throw Senseless();
    player.user.pet = {Int32(pet)};
    player.UpdatePoint();
    reply.Add(asked);
  });
  realm.On(IAction::CHANGE_HERO, [](Player& player, const CommonVector& asked, Reply& reply) {
    player.user.avatar[2] = HeldHero(player, asked.aLong[0]).heroId;
    player.UpdatePoint();
    reply.Add(asked);
  });
  // What the first lessons are about.
  realm.After(IAction::CREATE_NAME, [](Player& player, const CommonVector&) {
    for (const int piece : {1, 16, kArtifactSeed})
      player.Receive({BonusModel::BONUS_ITEM_EQUIPMENT, piece, -1, 0});
    player.Receive({BonusModel::BONUS_ITEM, Items::kHealthPotion, 5, BonusModel::BONUS_ITEM,
                    Items::kManaPotion, 5, BonusModel::BONUS_ITEM, Items::kOre, 20,
                    BonusModel::BONUS_ITEM, Items::kBagOfGold, 1});
  });
  AddEquipment(realm);
}
