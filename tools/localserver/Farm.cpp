/*
 * Runs the players' farms: plots with crops, trees, decorations, and the sale and cooking of farm
 * goods. What lasts is kept in each player's FarmBook; a Farm is a short-lived view of it that
 * adds the rules of the tables, tells what is due and what it costs, and changes plots. The
 * functions around it follow one order: test, take payment, change the farm, then hand over the
 * gain. Work on plots and trees ends in FinishWork, which also reports it to whoever listens.
 * Times are kept in seconds, while the tables give growing times in minutes.
 */
#include <algorithm>
#include <cmath>

#include "localserver/Packs.h"
#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"
#include "proto/ShopMessages.h"

namespace {

using enum FarmActionType;

constexpr int kFarmMinute = 60;
constexpr int kSeed = 1, kProduce = 2, kFarmTool = 3, kFood = 4;  // of farm items
constexpr int kShovel = 1;
// `kTreeStall` is compared with the first number of a purchase, while `kTree` and `kLand` are
// kinds told by TellOver. That two of them are 1 links them in no way.
constexpr int kTreeStall = 1, kTree = 1, kLand = 2;

// The number must stay at index 3, where FinishWork reads the size of a harvest.
List<std::int64_t> FarmItem(int type, std::int64_t key, std::int64_t number) {
  return {BonusModel::BONUS_ITEM_FARM, type, key, number};
}
Refusal NotNowOnFarm() { return {"Chưa thể làm việc này", "មិនទាន់អាចធ្វើការនេះបានទេ"}; }

// What is left over of whole ones is drawn by lot.
std::int64_t Drawn(double number) {
  // 2.3 gives 2, and in three of ten cases 3, so small bonuses count on average instead of being
  // rounded away. A whole number is returned as it is.
  const double whole = std::floor(number);
  return static_cast<std::int64_t>(whole) +
         (std::uniform_real_distribution(0.0, 1.0)(Dice()) < number - whole);
}

// Trees and decorations are kept by their position among the table rows, not by id, so the order
// of those rows must not change under a stored book.
struct FarmBook {
  List<PbLand> lands;
  List<std::int64_t> trees;        // when each began to grow; 0: not owned
  List<std::int32_t> decorations;  // how many of each
};

// A player's farm, by the rules of the tables.
class Farm {
 public:
  Farm(Realm& realm, Player& player)
      : realm_(realm), config_(realm.Setting("config_farm")), book(player.Its<FarmBook>()) {
    for (const Json& row : realm.Rows("db_seed"))
      if (row["isTree"].Int() == 1) trees.push_back(row);
    // Resizing keeps what is there and fills up with 0, which means not owned. From here on an
    // index that fits the rows fits the book as well.
    book.trees.resize(trees.size());
    book.decorations.resize(realm.Rows("db_farm_deco").size());
  }

  // What the decorations add, in hundredths of a per cent: less growing time, more harvest, more
  // experience.
  List<std::int64_t> Bonus() const {
    // A decoration with 2 in its data, owned three times, adds 100 * 3 * 2 = 600, which is 6 per
    // cent.
    List<std::int64_t> sums(3);
    const auto& rows = realm_.Rows("db_farm_deco");
    for (int row = 0; row < Size(rows); ++row)
      for (int kind = 0; kind < Size(sums); ++kind)
        sums[kind] += 100 * book.decorations[row] * rows[row]["data"][kind].Int64();
    return sums;
  }

  // The result refers to the plot in the book, so what callers change in it is kept.
  PbLand& LandOf(std::int64_t id) {
    const auto land = std::ranges::find(book.lands, id, &PbLand::landId);
    if (land == book.lands.end()) throw Senseless();
    return *land;
  }

  // The stage is not stored but worked out from the plot's times and the present, so nothing has
  // to be updated while a crop grows. A `treeId` of 0 marks an empty plot.
  LandStatus StageOf(const PbLand& land) const {
    if (land.treeId == 0) return LandStatus::NONE;
    // Reckoned from the growing time in the table, not from the one shortened by decorations or
    // tools.
    const auto firstStage =
        Rules::FirstStage(GrowingTime(land.treeId), config_["maxPerSecondWater"].Int());
    return Rules::StageAt(Realm::Now(), land.timePlant + firstStage, land.timeHarvest,
                          land.timeHarvest + config_["dayAliveTree"].Int() * kDay);
  }

  // Whether there is anything to do on the plot.
  bool IsDue(const PbLand& land, FarmActionType action) const {
    const auto stage = StageOf(land);
    // A ripe crop is not counted as growing, so it can be neither fertilized nor dug up, only
    // harvested.
    const bool isGrowing = stage == LandStatus::PLANT_SEED || stage == LandStatus::CHILD;
    switch (action) {
      case PLANT:
        return stage == LandStatus::NONE;
      case WATER:
        // Watering and both kinds of tools work once for a crop: Care puts a value other than 0
        // into the field tested here.
        return stage == LandStatus::PLANT_SEED && land.hasWater == 0;
      case FERTILIZE:
        return isGrowing && land.fertilize == 0;
      case FER_TIME:
        return isGrowing && land.ferTime == 0;
      case HARVEST:
        return stage == LandStatus::MATURE;
      case PLUCK:
        return stage == LandStatus::DIE;
      case VIP_PLUCK:
        return stage == LandStatus::DIE || isGrowing;
    }
    // The action is made from a number in the request, so a value without a case can get here; it
    // is never due.
    return false;
  }

  // What that takes: of seeds or tools the one that was asked for.
  List<std::int64_t> PriceOf(FarmActionType action, std::int64_t item) const {
    // The row is asked for by id and type together, so a tool of the other type does not match.
    const auto tool = [&](ItemFarmToolType type) {
      realm_.Row("db_item_farm_tool", {{"id", item}, {"type", static_cast<int>(type)}});
      return FarmItem(kFarmTool, item, 1);
    };
    switch (action) {
      case PLANT:
        realm_.Row("db_seed", {{"id", item}, {"isTree", 0}});
        return FarmItem(kSeed, item, 1);
      case FERTILIZE:
        return tool(ItemFarmToolType::ITEM_UP_QUANTITY);
      case FER_TIME:
        return tool(ItemFarmToolType::ITEM_DOWN_TIME_ADULT);
      default:
        // Watering, harvesting and clearing a dead crop cost nothing. The shovel for a living one
        // is added by CareForPlot.
        return {};
    }
  }

  // Answers what it brings.
  List<std::int64_t> Care(PbLand& land, FarmActionType action, std::int64_t item) {
    // Kept because clearing the plot below wipes its id as well.
    const int id = land.landId;
    List<std::int64_t> harvest;
    switch (action) {
      case PLANT:
        land.treeId = Int32(item);
        land.timePlant = Realm::Now();
        // One hour with a bonus of 600 becomes 3600 * 9400 / 10000 = 3384 seconds. The bonus is
        // applied at planting, so decorations bought later do not hasten this crop.
        land.timeHarvest = land.timePlant + GrowingTime(item) * (10'000 - Bonus()[0]) / 10'000;
        break;
      case WATER:
        land.hasWater = 1;
        break;
      case FERTILIZE:
        land.fertilize = Int32(item);
        break;
      case FER_TIME:
        land.ferTime = Int32(item);
        // The crop can become ripe at once but not earlier than now, or part of the time before it
        // dies would be gone already. A percentage is taken of the full growing time, not of what
        // is left.
        land.timeHarvest = std::max(
            Realm::Now(),
            land.timeHarvest - Truncate(Effect(item, GrowingTime(land.treeId), kFarmMinute)));
        break;
      case HARVEST:
        // The yield depends on the planting time, water and fertilizer of the plot, so it is
        // reckoned before the fall-through clears them.
        harvest = Yield(land.treeId, Fruits(land));
        [[fallthrough]];
      default:
        land = {};
        land.landId = id;
    }
    return harvest;
  }

  // Fruits and experience.
  List<std::int64_t> Yield(std::int64_t seed, double fruits) const {
    // The produce comes first, as FinishWork relies on it. Experience is one point for each minute
    // of growing time before the bonus, so a crop of 90 minutes gives 90.
    return Joined(FarmItem(kProduce, seed, WithBonus(fruits, 1)),
                  {BonusModel::BONUS_EXP,
                   WithBonus(static_cast<double>(GrowingTime(seed) / kFarmMinute), 2)});
  }

 private:
  Realm& realm_;
  const Json config_;

 public:
  // Refers to the player's own record, so changes outlive this object.
  FarmBook& book;
  List<Json> trees;  // their rows

 private:
  std::int64_t GrowingTime(std::int64_t seed) const {
    return realm_.Row("db_seed", {{"id", seed}})["time"].Int64() * kFarmMinute;
  }
  // 5 fruits with a bonus of 1000 are 5.5, and the lot makes them 5 or 6.
  std::int64_t WithBonus(double value, int kind) const {
    return Drawn(value * static_cast<double>(10'000 + Bonus()[kind]) / 10'000);
  }
  // Of a tool on a value: so many units, or a part of it.
  double Effect(std::int64_t tool, double value, double unit) const {
    // The data hold the way of use and the amount. On a value of 3600 an amount of 20 gives 720 as
    // a percentage, or 1200 in units of 60.
    const auto effect = Numbers(realm_.Row("db_item_farm_tool", {{"id", tool}})["data"]);
    const bool isPart = ItemFarmToolTypeUse{Int32(effect[0])} == ItemFarmToolTypeUse::PERCENT;
    return (isPart ? value / 100 : unit) * static_cast<double>(effect[1]);
  }
  // One at least. What counts is the season in which it was planted.
  double Fruits(const PbLand& land) const {
    const Json& seed = realm_.Row("db_seed", {{"id", land.treeId}});
    double number = seed["number"].Number();
    // `noWater` is a factor as it stands, whereas `noSeason` below is given in tenths: 5 would
    // halve the number.
    if (land.hasWater == 0) number *= config_["noWater"].Number();
    if (std::ranges::count(Numbers(seed["season"]),
                           static_cast<int>(Realm::SeasonAt(land.timePlant))) == 0)
      number *= config_["noSeason"].Number() / 10;
    // The minimum is applied before the fertilizer, so that a percentage has at least one fruit to
    // work on.
    const double fruits = std::max(number, 1.0);
    return land.fertilize > 0 ? fruits + Effect(land.fertilize, fruits, 1) : fruits;
  }
};

// Making the Farm first brings the lists to full length, so even a player who owns nothing is told
// a 0 for each tree and decoration.
PbListLand FarmStatus(Realm& realm, Player& player) {
  const Farm farm(realm, player);
  const auto bonus = farm.Bonus();
  PbListLand status;
  status.aLand = farm.book.lands;
  status.treeStatus = farm.book.trees;
  status.deco = farm.book.decorations;
  status.bonusTime = Int32(bonus[0]);
  status.bonusItem = Int32(bonus[1]);
  status.bonusExp = Int32(bonus[2]);
  return status;
}

// Only so does the client learn what was used and gained.
void TellOver(Realm& realm, const Player& player, int kind, std::int64_t number,
              const List<std::int64_t>& changes) {
  // Without changes there is nothing to tell, and no message is sent.
  if (!changes.empty())
    realm.Tell(player, IAction::BONUS_LAND, CommonVector(Joined({kind, number}, changes)));
}

// Whoever hears of the work is told the action and how much it was: a harvest goes by its fruits.
List<std::int64_t> FinishWork(Realm& realm, Player& player, FarmActionType action,
                              const List<std::int64_t>& harvest) {
  constexpr int kFruits = 3;  // behind the kind, type and key
  const auto gained = harvest.empty() ? harvest : player.Receive(harvest);
  // Work without a harvest counts as 1. A harvest counts by its produce, without the experience
  // that follows it in the list.
  realm.Did(player, IAction::FARM_CARE,
            CommonVector({static_cast<int>(action), harvest.empty() ? 1 : harvest[kFruits]}));
  return gained;
}

// `asked` holds the action, the plot's id and the seed or tool.
void CareForPlot(Realm& realm, Player& player, const List<std::int64_t>& asked, Reply& reply) {
  auto action = FarmActionType{Int32(asked[0])};
  Farm farm(realm, player);
  PbLand& land = farm.LandOf(asked[1]);
  auto price = farm.PriceOf(action, asked[2]);
  // The client asks for the same action whether the crop is dead or alive. A living one costs a
  // shovel, and IsDue still refuses it if it is ripe.
  if (action == PLUCK && farm.StageOf(land) != LandStatus::DIE) {
    action = VIP_PLUCK;  // a living crop
    price = FarmItem(kFarmTool, kShovel, 1);
  }
  // Tested before paying, so a refusal costs nothing.
  if (!farm.IsDue(land, action)) throw NotNowOnFarm();
  const auto paid = player.Pay(price);
  const auto harvest = farm.Care(land, action, asked[2]);
  reply.Add(land);
  TellOver(realm, player, kLand, land.landId,
           Joined(paid, FinishWork(realm, player, action, harvest)));
  reply.SetPending();
}

// All plots, or as many as the items are enough for.
void ServePlots(Realm& realm, Player& player, const List<std::int64_t>& asked, Reply& reply) {
  // `asked` holds the action, the seed or tool, and how many of these to use at most.
  const auto action = FarmActionType{Int32(asked[0])};
  if (action == WATER || !player.Its<Packs>().Has(static_cast<int>(Rules::PackFor(action))))
    throw Senseless();
  Farm farm(realm, player);
  const auto price = farm.PriceOf(action, asked[1]);
  List<PbLand*> due;
  // With 5 seeds asked for and 7 empty plots, 5 plots are taken. A limit of 0 or less takes none
  // and ends in the refusal below. Work without a price has no limit.
  for (PbLand& land : farm.book.lands)
    if (farm.IsDue(land, action) && (price.empty() || Size(due) < asked[2])) due.push_back(&land);
  if (due.empty()) throw NotNowOnFarm();
  PbListLand served;
  // Paid in one go for the plots found, before the first of them is changed.
  if (!price.empty()) served.aBonus = player.Pay(price, Size(due));
  for (PbLand* land : due) {
    const auto harvest = farm.Care(*land, action, asked[1]);
    served.aBonus = Joined(served.aBonus, FinishWork(realm, player, action, harvest));
    // The plot is copied, and the harvest is then noted in the copy alone; the stored plot does
    // not carry it.
    served.aLand.push_back(*land);
    served.aLand.back().bonus = harvest;
  }
  reply.Add(served);
}

void BuyForFarm(Realm& realm, Player& player, const List<std::int64_t>& asked, Reply& reply) {
  const bool isTree = asked[0] == kTreeStall;
  const auto index = asked[1];
  Farm farm(realm, player);
  auto& [lands, trees, decorations] = farm.book;
  const auto& rows = isTree ? farm.trees : realm.Rows("db_farm_deco");
  if (index < 0 || index >= Size(rows)) throw Senseless();
  const Json& row = rows[index];
  // A tree can be owned once, a decoration as often as its row's `number` says.
  if (isTree ? trees[index] > 0 : decorations[index] >= row["number"].Int())
    throw Refusal("Bạn đã mua đủ rồi", "អ្នកបានទិញគ្រប់ហើយ");
  if (isTree && player.user.level < row["levelRequire"].Int())
    throw Refusal("Cấp của bạn chưa đủ", "កម្រិតរបស់អ្នកមិនទាន់គ្រប់ទេ");
  realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE,
             CommonVector(player.Pay(Numbers(row["price"]))));
  // A tree begins to grow when it is bought; its time of purchase also marks it as owned.
  if (isTree)
    trees[index] = Realm::Now();
  else
    ++decorations[index];
  // Worked out after the purchase, so the lists and the bonus include the new piece.
  reply.Add(ListCommonVector(
      {CommonVector({asked[0], index}),
       CommonVector(isTree ? trees : List<std::int64_t>(decorations.begin(), decorations.end())),
       CommonVector(farm.Bonus())}));
}

void HarvestTree(Realm& realm, Player& player, std::int64_t index, Reply& reply) {
  Farm farm(realm, player);
  auto& planted = farm.book.trees;
  if (index < 0 || index >= Size(planted) || planted[index] == 0) throw Senseless();
  const Json& row = farm.trees[index];
  // Trees take the full time of the table; the decorations' bonus on growing time is not applied
  // to them.
  if (Realm::Now() <= planted[index] + row["time"].Int64() * kFarmMinute) throw NotNowOnFarm();
  // Growth begins anew from now, so time spent waiting with ripe fruit is not credited to the next
  // harvest.
  planted[index] = Realm::Now();
  reply.Add(CommonVector(planted));
  const auto harvest = farm.Yield(row["id"].Int64(), row["number"].Number());
  // Told as HARVEST, so that fruits from trees count like those from plots.
  TellOver(realm, player, kTree, index, FinishWork(realm, player, HARVEST, harvest));
}

// `sold`: pairs of a key and a number.
void SellFarmItems(Realm& realm, Player& player, std::int64_t type, const List<std::int64_t>& sold,
                   Reply& reply) {
  // Serves both to find the selling price and to tell which types can be sold.
  static const std::map<std::int64_t, const char*> kTables = {{kSeed, "db_seed"},
                                                              {kProduce, "db_item_farm"},
                                                              {kFarmTool, "db_item_farm_tool"},
                                                              {kFood, "db_item_food"}};
  if (!kTables.contains(type) || sold.empty() || Size(sold) % 2 != 0) throw Senseless();
  List<std::int64_t> items;
  std::int64_t value = 0;
  for (int i = 0; i < Size(sold); i += 2) {
    const auto number = sold[i + 1];
    // The number must be positive and keep its value when turned into 32 bits; this bounds it
    // before it is multiplied by the price.
    if (number < 1 || number != Int32(number)) throw Senseless();
    items = Joined(items, FarmItem(Int32(type), sold[i], number));
    value += realm.Row(kTables.at(type), {{"id", sold[i]}})["sell"].Int64() * number;
  }
  // Taken in one call after the pairs have been tested, so a senseless pair at the end leaves the
  // earlier ones unsold.
  const auto paid = player.Pay(items);
  const auto currency = Rules::SaleCurrency(ItemFarmType{Int32(type)});
  const auto gain =
      currency == ItemKey::GOLD
          ? List<std::int64_t>{BonusModel::BONUS_GOLD, value}
          : List<std::int64_t>{BonusModel::BONUS_ITEM, static_cast<int>(currency), value};
  reply.Add(IAction::BONUS_TOAST_2, CommonVector(Joined(paid, player.Receive(gain))));
}

void CookFood(Realm& realm, Player& player, std::int64_t food, std::int64_t number, Reply& reply) {
  // The bounds are tested before the number multiplies the price.
  if (number < 1 || number > Rules::kMostCooked) throw Senseless();
  const Json& row = realm.Row("db_item_food", {{"id", food}});
  const auto paid = player.Pay(
      Joined(Numbers(row["material"]), {BonusModel::BONUS_GOLD, row["feeGold"].Int64()}), number);
  reply.Add(CommonVector(Joined(paid, player.Receive(FarmItem(kFood, food, number)))));
}

// Nine plots with a crop in each stage, a tree that bears fruit and one in flower, and both
// helpers.
void LayOutFarm(Realm& realm, Player& player) {
  struct Crop {
    int seed;
    std::int64_t minutes;  // since it was planted
    bool isWatered = false;
    int fertilizer = 0;
  };
  // Seed 0 leaves a plot empty. The minutes are chosen against the growing times in the table, so
  // a change there can shift a crop to another stage.
  constexpr Crop kCrops[] = {
      {0, 0},  {0, 0},        {15, 5},           {14, 10, true},  {13, 60, true, 5},
      {8, 90}, {1, 30, true}, {5, 200, true, 6}, {2, 4 * 24 * 60}};
  Farm farm(realm, player);
  for (const Crop& crop : kCrops) {
    PbLand& land = farm.book.lands.emplace_back();
    land.landId = Size(farm.book.lands);
    if (crop.seed == 0) continue;
    // Planted as of now, then both times are moved back alike: the crop keeps its growing time and
    // is merely older.
    farm.Care(land, PLANT, crop.seed);
    land.timePlant -= crop.minutes * kFarmMinute;
    land.timeHarvest -= crop.minutes * kFarmMinute;
    land.hasWater = crop.isWatered;
    land.fertilize = crop.fertilizer;
  }
  farm.book.trees[0] = Realm::Now() - kDay;
  farm.book.trees[1] = Realm::Now() - 2 * 60 * kFarmMinute;
  for (const auto pack : {IAPTypeID::FARM_SERVICE, IAPTypeID::TIP_FOR_FARM_SERVICE})
    player.Its<Packs>().ends[static_cast<int>(pack)] = Realm::Now() + 7 * kDay;
}

}  // namespace

// A player called "veteran" must exist already, as his farm is laid out before the requests are
// registered.
void AddFarm(Realm& realm) {
  LayOutFarm(realm, realm.players.at("veteran"));

  realm.On(IAction::FARM_STATUS, [&realm](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(FarmStatus(realm, player));
  });
  realm.On(IAction::FARM_BUY_LAND, [&realm](Player& player, const CommonVector&, Reply& reply) {
    auto& lands = player.Its<FarmBook>().lands;
    const auto config = realm.Setting("config_farm");
    if (Size(lands) >= config["maxLand"].Int())
      throw Refusal("Nông trại đã đủ ô đất", "កសិដ្ឋានមានដីគ្រប់ហើយ");
    // The number of plots owned picks the price: whoever has 9 pays the entry at index 9. It must
    // be read before the new plot is added.
    const auto paid = player.Pay(Numbers(config["feeBuyLand"][Size(lands)]));
    PbLand& land = lands.emplace_back();
    // Ids follow the count and begin at 1; since plots are not given up, none comes twice.
    land.landId = Size(lands);
    reply.Add(land);
    realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE, CommonVector(paid));
    // For the first lesson.
    if (Size(lands) == 1)
      realm.Tell(
          player, IAction::BONUS_TOAST_1,
          CommonVector(player.Receive(Joined(FarmItem(kSeed, 1, 10), FarmItem(kSeed, 2, 5)))));
  });
  realm.On(IAction::FARM_CARE, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    CareForPlot(realm, player, asked.aLong, reply);
  });
  realm.On(IAction::FARM_QUICK_CARE,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             ServePlots(realm, player, asked.aLong, reply);
           });
  realm.On(IAction::FARM_BUY_ITEM,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             BuyForFarm(realm, player, asked.aLong, reply);
           });
  realm.On(IAction::FARM_HARVEST_TREE,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             HarvestTree(realm, player, asked.aLong[0], reply);
           });
  for (const int id : {IAction::FARM_SELL_ITEM_ALL, IAction::FARM_SELL_ONE_ANY})
    realm.On(id, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
      // The first number is the type; the pairs begin behind it.
      SellFarmItems(realm, player, asked.aLong[0], {asked.aLong.begin() + 1, asked.aLong.end()},
                    reply);
    });
  realm.On(IAction::FARM_CREATE_FOOD,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             CookFood(realm, player, asked.aLong[0], asked.aLong[1], reply);
           });
  realm.On(IAction::FARM_PING, [](Player&, const CommonVector&, Reply&) {});
}
