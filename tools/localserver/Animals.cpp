// Pets and monsters: what they eat, how they grow, and how pets are caught.
#include <algorithm>

#include "localserver/Bag.h"
#include "localserver/Items.h"
#include "localserver/Realm.h"
#include "localserver/Strength.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

constexpr int kFullBar = 100;

struct Menagerie {
  std::map<std::pair<int, int>, std::int64_t> fed;  // until when hunger is counted, by type and id
  std::map<PetType, int> points;                    // of the collections
};

// The commands for one kind.
struct Kind {
  PetType type;
  int status, reward, care, upStar, getStar;
  List<std::int64_t> prize;
};
// The handlers registered below keep references to these entries, so the table has to live as long
// as they do.
const Kind kKinds[] = {
    {PetType::MONSTER,
     IAction::MONSTER_COLLECTION_STATUS,
     IAction::MONSTER_COLLECTION_REWARD,
     IAction::MONSTER_COLLECTION_CARE,
     IAction::MONSTER_COLLECTION_UP_STAR,
     IAction::MONSTER_COLLECTION_GET_STAR,
     {BonusModel::BONUS_GEM, 100, BonusModel::BONUS_GOLD, 20'000}},
    {PetType::ANIMAL,
     IAction::PET_COLLECTION_STATUS,
     IAction::PET_COLLECTION_REWARD,
     IAction::PET_COLLECTION_CARE,
     IAction::PET_COLLECTION_UP_STAR,
     IAction::PET_COLLECTION_GET_STAR,
     {BonusModel::BONUS_GEM, 100, BonusModel::BONUS_ITEM, Items::kSilverBall, 10}},
};

// Health falls by ten points an hour.
void GetHungry(Player& player) {
  // An hour has 3600 seconds, and ten points an hour make one in 360.
  constexpr int kSecondsForAPoint = 360;
  auto& fed = player.Its<Menagerie>().fed;
  for (PbPet& pet : player.data.aPet) {
    // A pet seen for the first time starts its count now and loses nothing.
    auto& since = fed.try_emplace({pet.type, pet.id}, Realm::Now()).first->second;
    const auto lost = (Realm::Now() - since) / kSecondsForAPoint;
    // Moves on by whole points only, so the rest is not lost: after 800 seconds two points go, the
    // clock advances by 720, and 80 seconds count towards the next point. Setting it to the
    // present would let frequent calls keep a pet from ever getting hungry.
    since += lost * kSecondsForAPoint;
    pet.hp = Int32(std::max<std::int64_t>(pet.hp - lost, 0));
  }
}

void HealAll(Realm& realm, Player& player) {
  // Settles the hunger so far; otherwise the hours before the healing would be taken off the full
  // health at the next call.
  GetHungry(player);
  PbListPet told;
  for (PbPet& pet : player.data.aPet) {
    pet.hp = pet.maxHp;
    told.pets.push_back(pet);
  }
  realm.Tell(player, IAction::PET_INFO, told);
}

// Finds a pet with its health brought up to date, and refuses one that the player does not have.
// The result refers into the player's own list, so changes to it stay.
PbPet& Owned(Player& player, PetType type, std::int64_t id) {
  GetHungry(player);
  for (PbPet& pet : player.data.aPet)
    if (PetType{pet.type} == type && pet.id == id) return pet;
  throw Senseless();
}

int RankOf(Realm& realm, const PbPet& pet) {
  const bool isAnimal = PetType{pet.type} == PetType::ANIMAL;
  return realm.Row(isAnimal ? "db_pet" : "db_enemy", {{"id", pet.id}})["rank"].Int();
}

void TellHealth(Player& player, const CommonVector& asked, Reply& reply) {
  GetHungry(player);
  PbListPet told;
  // The request holds pairs of type and id; a single number left at the end is ignored, and one
  // pet that he lacks refuses the whole request.
  for (int i = 0; i + 1 < Size(asked.aLong); i += 2)
    told.pets.push_back(Owned(player, PetType{Int32(asked.aLong[i])}, asked.aLong[i + 1]));
  reply.Add(told);
}

CommonVector Status(Player& player, const Kind& kind) {
  // With 95 points this gives 95, 100 and then the prize.
  return CommonVector(Joined({player.Its<Menagerie>().points[kind.type], kFullBar}, kind.prize));
}

void TellStatus(Realm&, Player& player, const Kind& kind, const CommonVector&, Reply& reply) {
  reply.Add(Status(player, kind));
}

void GiveReward(Realm&, Player& player, const Kind& kind, const CommonVector&, Reply& reply) {
  int& points = player.Its<Menagerie>().points[kind.type];
  if (points < kFullBar) throw Refusal("Chưa đủ điểm sưu tầm", "ពិន្ទុប្រមូលមិនទាន់គ្រប់ទេ");
  // Takes off one full bar and keeps the surplus: 130 points leave 30.
  points -= kFullBar;
  reply.Add(CommonVector(player.Receive(kind.prize)));
}

// So many foods for one, or whatever is needed for all. Who gets all that he can eat is well: what
// is less than a food heals by itself.
void Care(Realm& realm, Player& player, const Kind& kind, const CommonVector& asked, Reply& reply) {
  GetHungry(player);
  // A single number asks for all of the kind; otherwise the pet's id is followed by the number of
  // foods.
  const bool isForAll = Size(asked.aLong) == 1;
  List<std::int64_t> price, health;
  for (PbPet& pet : player.data.aPet) {
    // Rounded down: if a food gave 20 and 50 were missing, most would be 2. One food then adds 20,
    // while two heal completely, including the last 10.
    const int missing = pet.maxHp - pet.hp, most = missing / Rules::kHealthOfAFood;
    if (PetType{pet.type} != kind.type || missing <= 0) continue;
    if (!isForAll && pet.id != asked.aLong[0]) continue;
    const auto foods = isForAll ? most : asked.aLong[1];
    // Zero foods pass only where less than one food is missing; such a pet heals without a price.
    if (foods < 0 || foods > most || (foods == 0 && most > 0)) throw Senseless();
    if (foods > 0)
      price = Joined(price, {BonusModel::BONUS_ITEM_FARM, static_cast<int>(ItemFarmType::FOOD),
                             RankOf(realm, pet), foods});
    health = Joined(health,
                    {pet.id, foods == most ? pet.maxHp : pet.hp + Rules::kHealthOfAFood * foods});
  }
  // A single pet that is healthy, or that he does not have, ends here too, as nothing was gathered
  // for it.
  if (health.empty()) throw Refusal("Tất cả đều khỏe mạnh", "ទាំងអស់មានសុខភាពល្អ");
  // The price for all of them is paid in one go and before health is written, so if Pay throws,
  // the pets stay as they were.
  const auto paid = player.Pay(price);
  for (int i = 0; i < Size(health); i += 2)
    Owned(player, kind.type, health[i]).hp = Int32(health[i + 1]);
  reply.Add(ListCommonVector({paid, health}));
}

// The points of a new star wait until they are claimed.
void UpStar(Realm& realm, Player& player, const Kind& kind, const CommonVector& asked,
            Reply& reply) {
  PbPet& pet = Owned(player, kind.type, asked.aLong[0]);
  // Also keeps the star within the lists of fees and bonuses read below.
  if (pet.star >= Rules::kMostStars) throw Refusal("Đã đạt số sao cao nhất", "មានផ្កាយច្រើនបំផុតហើយ");
  const bool isAnimal = kind.type == PetType::ANIMAL;
  const Json terms = realm.Setting("config_pet");
  // Ranks count from 1 and stars from 0: for a pet of rank 2 with three stars this reads row 1 and
  // there fee[3], the price of its fourth star.
  const auto fee = terms[isAnimal ? "feeUpStarsPet" : "feeUpStarsMonster"][RankOf(realm, pet) - 1]
                        ["fee"][pet.star];
  // The amount is still missing here; the next step begins with the number of pieces to complete
  // this entry, then adds the gold.
  auto price = isAnimal ? List<std::int64_t>{BonusModel::BONUS_ITEM, Rules::ItemForStar(pet.star)}
                        : List<std::int64_t>{BonusModel::BONUS_SHARD,
                                             static_cast<int>(ShardType::MONSTER_SHARD), pet.id};
  price = Joined(price, {fee["piece"].Int64(), BonusModel::BONUS_GOLD, fee["gold"].Int64()});
  const auto paid = player.Pay(price);
  // Must be read before SetStars, since the old number of stars is the index.
  pet.bonusStar.push_back(terms["bonusStar"][pet.star].Int());
  SetStars(realm, pet, pet.star + 1);
  player.UpdatePoint();
  reply.Add(ListCommonVector({CommonVector({pet.star, pet.maxHp}),
                              CommonVector({pet.bonusStar.begin(), pet.bonusStar.end()}), paid,
                              player.user.point}));
  PbListPet stronger;
  stronger.pets = {pet};
  realm.Tell(player, IAction::PET_INFO, stronger);
}

void GetStar(Realm& realm, Player& player, const Kind& kind, const CommonVector& asked,
             Reply& reply) {
  PbPet& pet = Owned(player, kind.type, asked.aLong[0]);
  if (pet.bonusStar.empty()) throw Refusal("Chưa có điểm để nhận", "មិនទាន់មានពិន្ទុទទួលទេ");
  // Claims the oldest waiting star, one for each call. What still waits goes into the reply, and
  // the changed bar is told separately as the kind's status.
  player.Its<Menagerie>().points[kind.type] += pet.bonusStar[0];
  pet.bonusStar.erase(pet.bonusStar.begin());
  reply.Add(CommonVector({pet.bonusStar.begin(), pet.bonusStar.end()}));
  realm.Tell(player, kind.status, Status(player, kind));
}

// What balls that have caught nothing bring: gold, and now and then an egg, or a piece of the pet
// aimed at for who lacks it.
List<std::int64_t> Consolation(const Player& player, std::int64_t id, std::int64_t balls) {
  constexpr int kGold = 50;
  constexpr int kPieces = 20, kEggs = 2, kAll = 100;  // so many of all bring one
  const List<std::int64_t> pet{BonusModel::BONUS_PET, static_cast<int>(PetType::ANIMAL), id};
  int pieces = 0, eggs = 0;
  // Without a pet aimed at no lots are drawn, and gold is all there is.
  for (auto left = id == 0 ? 0 : balls; left > 0; --left) {
    // Of the lots 0 to 99, 0 and 1 bring an egg and 80 to 99 a piece, so one ball never brings
    // both. Who has the pet already gets no pieces.
    const int lot = NumberBelow(kAll);
    eggs += lot < kEggs;
    pieces += lot >= kAll - kPieces && !player.Has(pet);
  }
  List<std::int64_t> gain{BonusModel::BONUS_GOLD, kGold * balls};
  if (pieces > 0)
    gain =
        Joined(gain, {BonusModel::BONUS_SHARD, static_cast<int>(ShardType::PET_SHARD), id, pieces});
  if (eggs > 0) gain = Joined(gain, {BonusModel::BONUS_ITEM, Items::kPetEgg, eggs});
  return gain;
}

// Each ball may catch the pet. What is thrown at nothing is lost.
void Hunt(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  constexpr int kMostBalls = 10;
  const auto balls = asked.aLong[0], kind = asked.aLong[1], id = asked.aLong[2];
  if (balls < 1 || balls > kMostBalls || kind < 0 || kind > 1) throw Senseless();
  double chance = 0;
  if (id != 0) {
    const auto rates = Numbers(realm.Setting("config_pet")["ratePet"]);
    const int rank = realm.Row("db_pet", {{"id", id}, {"showSummon", 1}})["rank"].Int();
    // The rates are per mille, and silver balls, kind 1, double them: a rate of 50 gives 50 * 2 /
    // 1000 = 0.1 for each silver ball. Ranks beyond the list use its last rate.
    chance = static_cast<double>(rates[std::min(rank, Size(rates)) - 1]) * (kind + 1) / 1000;
  }
  const auto paid =
      player.Pay({BonusModel::BONUS_ITEM, kind == 0 ? Items::kBall : Items::kSilverBall, balls});
  bool isCaught = false;
  // Stops at the first catch, yet all the balls are paid: with ten thrown and a catch at the
  // third, the other seven are gone and bring no consolation. A chance of 0 never catches, as the
  // drawn number is not below 0.
  for (int left = Int32(balls); left > 0 && !isCaught; --left)
    isCaught = std::uniform_real_distribution(0.0, 1.0)(Dice()) < chance;
  const auto gained =
      isCaught ? player.Receive({BonusModel::BONUS_PET, static_cast<int>(PetType::ANIMAL), id})
               : player.Receive(Consolation(player, id, balls));
  reply.Add(CommonVector(Joined(paid, gained)));
}

// Hungry ones of every number of stars, points to claim, and a bar that they fill.
void ProvideAnimals(Realm& realm, Player& player) {
  for (PbPet& pet : player.data.aPet) {
    SetStars(realm, pet, pet.id % (Rules::kMostStars + 1));
    // The remainder keeps health below its maximum: id 7 with a maximum of 100 gets 119 % 100 =
    // 19.
    pet.hp = pet.id * 17 % pet.maxHp;
    if (pet.star == 1) pet.bonusStar = {5};
  }
  // Five short of the bar, so claiming the five points of a pet with one star fills it exactly.
  for (const Kind& kind : kKinds) player.Its<Menagerie>().points[kind.type] = 95;
  player.UpdatePoint();
}

}  // namespace

void AddAnimals(Realm& realm) {
  ProvideAnimals(realm, realm.players.at("veteran"));
  // Health lost while he was away is settled at login.
  realm.After(IAction::LOGIN_GAME, [](Player& player, const CommonVector&) { GetHungry(player); });
  realm.On(IAction::PET_INFO, TellHealth);
  realm.After(IAction::ITEM_USE, [&realm](Player& player, const CommonVector& asked) {
    if (asked.aLong[0] == Items::kHoney) HealAll(realm, player);
  });
  realm.On(IAction::PET_SUMMON, Hunt);
  for (const Kind& kind : kKinds) {
    // Binds the kind to a handler, so that one function serves the commands of both kinds.
    const auto add = [&realm, &kind](int id, auto work) {
      realm.On(id, [&realm, &kind, work](Player& player, const CommonVector& asked, Reply& reply) {
        work(realm, player, kind, asked, reply);
      });
    };
    add(kind.status, TellStatus);
    add(kind.reward, GiveReward);
    add(kind.care, Care);
    add(kind.upStar, UpStar);
    add(kind.getStar, GetStar);
  }
}
