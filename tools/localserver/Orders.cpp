// Customers who order what the farm grows.
#include <algorithm>
#include <array>

#include "localserver/Items.h"
#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

// As the client knows them.
constexpr int kWaiting = 0, kRunning = 1, kCompleted = 3;
// Grades run from 1 to 5, and the lists in the setting are read at grade - 1.
constexpr int kOrdersOfADay = 5, kBestGrade = 5;

// The state of an order is not stored but follows from end and the clock, so a delivery is
// completed without a timer.
struct Order {
  std::int64_t id = 0;
  int grade = 1;
  int customer = 0;
  bool isLocked = false;
  std::int64_t end = 0;  // of the delivery; 0: nothing was sent yet
  // Wanted goods come in groups of four values: kind, type, id and number.
  List<std::int64_t> wanted, reward;

  int State() const {
    if (end == 0) return kWaiting;
    // At the very second of its end an order is already completed; SpeedUp relies on that.
    return Realm::Now() < end ? kRunning : kCompleted;
  }
};
struct OrderBook {
  // The first order gets id 1, by which AddOrder knows a newcomer.
  std::int64_t lastId = 0;
  List<Order> orders;
};
// Kept for the day, so BookOf fills the board once and not after each order that is done.
struct NewOrders {
  bool haveCome = false;
};

// Chosen by the order's id, so they take turns.
const auto kCustomers = std::to_array<Phrase>({{"Quán cơm bà Sáu", "ហាងបាយយាយសុខ"},
                                               {"Bếp của lính gác", "ផ្ទះបាយអ្នកយាម"},
                                               {"Tiệm bánh cô Mây", "ហាងនំនាងពពក"},
                                               {"Chợ làng Tavik", "ផ្សារភូមិតាវិក"},
                                               {"Thuyền buôn phương xa", "ទូកជំនួញពីឆ្ងាយ"}});

// What the player could have grown by now.
List<std::int64_t> Produce(Realm& realm, const Player& player) {
  // Trees are left out, and so are seeds above the player's level.
  List<std::int64_t> produce;
  for (const Json& seed : realm.Rows("db_seed"))
    if (seed["isTree"].Int() == 0 && seed["levelRequire"].Int() <= player.user.level)
      produce.push_back(seed["id"].Int64());
  return produce;
}

// Draws a grade by the rates in the setting and then lifts it to the least one asked for.
int DrawGrade(const Json& terms, int least) {
  constexpr int kParts = 1000;
  double place = NumberBelow(kParts) / double{kParts};
  // Takes the rates off one after another until the place falls below zero. With rates of 0.5 and
  // 0.3, a place of 0.6 goes to 0.1 and then to -0.2, which is grade 2; a least grade of 4 makes
  // it 4. Whatever the first four rates leave falls to the best grade.
  for (int grade = 1; grade < kBestGrade; ++grade)
    if ((place -= terms["farmQuestRate"][grade - 1].Number()) < 0) return std::max(grade, least);
  return kBestGrade;
}

List<std::int64_t> DrawReward(const Json& terms, int grade) {
  const auto rewards = terms["bonusFarmQuest"][0];
  // Pairs the names in the setting with the items that are handed out.
  constexpr auto items =
      std::to_array<std::pair<const char*, std::int64_t>>({{"arenaCard", Items::kArenaTicket},
                                                           {"bossTicker", Items::kDungeonTicket},
                                                           {"casinoChip", Items::kChip},
                                                           {"toolBag", Items::kFruitBasket},
                                                           {"basicScroll", Items::kCharm},
                                                           {"superScroll", Items::kGoldenCharm}});
  // One more than there are items: each item and the gems are equally likely.
  const int drawn = NumberBelow(Size(items) + 1);
  if (drawn == Size(items)) return {BonusModel::BONUS_GEM, rewards["diamond"][grade - 1].Int64()};
  const auto& [name, item] = items[drawn];
  // Items grow with the grade, 2 becoming 6 at grade 3, while gems have an amount of their own for
  // each grade.
  return {BonusModel::BONUS_ITEM, item, rewards[name].Int64() * grade};
}

// A newcomer's first customer wants carrots.
Order& AddOrder(Realm& realm, Player& player, int leastGrade = 1) {
  constexpr int kCarrot = 1;
  const Json terms = realm.Setting("config_farmQuest");
  auto& book = player.Its<OrderBook>();
  // The reference holds until the list changes again, so no other order may be added before this
  // one is complete.
  Order& order = book.orders.emplace_back();
  order.id = ++book.lastId;
  // Order 7 comes from customer 7 % 5 = 2.
  order.customer = Int32(order.id % Size(kCustomers));
  auto produce = Produce(realm, player);
  // The first order also keeps grade 1, whatever least grade was asked for.
  if (order.id == 1)
    produce = {kCarrot};
  else
    order.grade = DrawGrade(terms, leastGrade);
  // A player with few kinds of produce gets fewer than the grade asks for. There must be at least
  // one, as the next line divides by it.
  const int kinds = std::min(terms["requireStar"][order.grade - 1].Int(), Size(produce));
  // The total is shared evenly and rounded down: 20 of three kinds are 6 of each.
  const int number = terms["requireNumberItem"][order.grade - 1].Int() / kinds;
  for (int i = 0; i < kinds; ++i) {
    const int drawn = NumberBelow(Size(produce));
    order.wanted =
        Joined(order.wanted, {BonusModel::BONUS_ITEM_FARM,
                              static_cast<int>(ItemFarmType::AGRICULTUAL), produce[drawn], number});
    // Taken out, so that one order doesn't ask for the same produce twice.
    produce.erase(produce.begin() + drawn);
  }
  order.reward = DrawReward(terms, order.grade);
  return order;
}

// Each day brings new ones.
OrderBook& BookOf(Realm& realm, Player& player) {
  auto& book = player.Its<OrderBook>();
  // The first look of the day fills the board up to five; a board that has more keeps them and
  // gets none. The mark is set before the orders are added.
  if (!std::exchange(player.OfToday<NewOrders>().haveCome, true))
    while (Size(book.orders) < kOrdersOfADay) AddOrder(realm, player);
  return book;
}

// The gate for every action on one order: an unknown id and an order in another state are both
// turned away, so callers needn't check the state again.
Order& Find(Realm& realm, Player& player, const CommonVector& asked, int state) {
  for (Order& order : BookOf(realm, player).orders)
    if (order.id == asked.aLong[0] && order.State() == state) return order;
  throw Senseless();
}

// The setting is in minutes, the clock in seconds: 30 becomes 1800.
std::int64_t Duration(const Json& terms, const Order& order) {
  constexpr int kMinute = 60;
  return terms["timeComplete"][order.grade - 1].Int64() * kMinute;
}

// Two lists for each order: first its state, times, fee and reward with the customer's name, then
// what is wanted.
ListCommonVector Status(Realm& realm, Player& player) {
  const Json terms = realm.Setting("config_farmQuest");
  ListCommonVector status;
  for (const Order& order : BookOf(realm, player).orders) {
    const List<std::int64_t> head{order.id,
                                  order.grade,
                                  order.State(),
                                  order.isLocked,
                                  Duration(terms, order),
                                  std::max<std::int64_t>(order.end - Realm::Now(), 0),
                                  terms["feeSpeedup"][order.grade - 1].Int64()};
    status.aVector.push_back(
        CommonVector(Joined(head, order.reward), {kCustomers[order.customer].For(player)}));
    status.aVector.push_back(order.wanted);
  }
  return status;
}

// The board doesn't ask for what has changed.
void TellStatus(Realm& realm, Player& player) {
  realm.Tell(player, IAction::FARM_QUEST_STATUS, Status(realm, player));
}

void UseItem(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  constexpr int kLeastOfGolden = 4;
  const bool isGolden = asked.aLong[0] == 1;
  // Room is checked before the item is paid, so a full board doesn't cost one.
  if (Size(BookOf(realm, player).orders) >= realm.Setting("config_farmQuest")["maxStore"].Int())
    throw Refusal("Bảng đơn hàng đã đầy", "ក្តារបញ្ជាទិញពេញហើយ");
  reply.Add(CommonVector(
      player.Pay({BonusModel::BONUS_ITEM, isGolden ? Items::kGoldenOrder : Items::kOrder, 1})));
  // The golden item lifts lower draws to grade 4 and leaves a 5 as it is.
  AddOrder(realm, player, isGolden ? kLeastOfGolden : 1);
  TellStatus(realm, player);
}

// Others come in place of those that wait and are not locked.
void Refresh(Realm& realm, Player& player, const CommonVector&, Reply& reply) {
  auto& orders = BookOf(realm, player).orders;
  // Used for counting and for erasing, so the fee covers exactly the orders that go.
  const auto goes = [](const Order& order) { return order.State() == kWaiting && !order.isLocked; };
  const auto number = std::ranges::count_if(orders, goes);
  if (number == 0) throw Refusal("Không có đơn hàng để làm mới", "គ្មានការបញ្ជាទិញត្រូវធ្វើឱ្យថ្មីទេ");
  const auto fee = realm.Setting("config_farmQuest")["feeRefresh"].Int64();
  // The fee is for each order: three orders at 5 gems cost 15.
  reply.Add(CommonVector(player.Pay({BonusModel::BONUS_GEM, fee}, number)));
  std::erase_if(orders, goes);
  // As many come as went, so the board keeps its size.
  for (auto left = number; left > 0; --left) AddOrder(realm, player);
  TellStatus(realm, player);
}

void SpeedUp(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  Order& order = Find(realm, player, asked, kRunning);
  // The full fee for the grade, however little time is left.
  const auto fee = realm.Setting("config_farmQuest")["feeSpeedup"][order.grade - 1].Int64();
  const auto paid = player.Pay({BonusModel::BONUS_GEM, fee});
  // An end that is now makes the state completed at once; the reward still has to be fetched with
  // Receive.
  order.end = Realm::Now();
  reply.Add(CommonVector(Joined({order.id, kCompleted}, paid)));
}

void Lock(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  Order& order = Find(realm, player, asked, kWaiting);
  // The same request locks and unlocks. A lock keeps the order from Refresh but not from being
  // started or cancelled.
  order.isLocked = !order.isLocked;
  reply.Add(CommonVector({order.id, order.isLocked}));
}

void Start(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  Order& order = Find(realm, player, asked, kWaiting);
  // The goods are paid before the end is set, so if that threw, the order would go on waiting.
  reply.Add(CommonVector(Joined({order.id}, player.Pay(order.wanted))));
  order.end = Realm::Now() + Duration(realm.Setting("config_farmQuest"), order);
}

// Takes the id by value: callers read it from an order in the very list that is changed here.
void Remove(Player& player, std::int64_t id) {
  std::erase_if(player.Its<OrderBook>().orders,
                [id](const Order& order) { return order.id == id; });
}

void Receive(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const Order& order = Find(realm, player, asked, kCompleted);
  // The reward is read before the order is removed, as the reference is no longer valid
  // afterwards.
  reply.Add(CommonVector(Joined({order.id}, player.Receive(order.reward))));
  Remove(player, order.id);
  TellStatus(realm, player);
}

void Cancel(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  // Just a waiting order can be cancelled, so no goods were sent that would have to be given back.
  Remove(player, Find(realm, player, asked, kWaiting).id);
  reply.Add(CommonVector());
  TellStatus(realm, player);
}

// One is done, one on its way, one locked, one of the best.
void ProvideOrders(Realm& realm, Player& player) {
  auto& orders = BookOf(realm, player).orders;
  // BookOf has just filled the board for the day, so the first three are there.
  orders[0].end = Realm::Now();
  orders[1].end = Realm::Now() + 600;
  orders[2].isLocked = true;
  // Comes last, since adding to the list may move the orders that the lines above change.
  AddOrder(realm, player, kBestGrade);
}

}  // namespace

void AddOrders(Realm& realm) {
  // Uses the settings and the player at once, so both must be loaded before this is called.
  ProvideOrders(realm, realm.players.at("veteran"));
  realm.On(IAction::FARM_QUEST_STATUS, [](Realm& realm, Player& player, const CommonVector&,
                                          Reply& reply) { reply.Add(Status(realm, player)); });
  realm.On(IAction::FARM_QUEST_USE_ITEM, UseItem);
  realm.On(IAction::FARM_QUEST_REFRESH, Refresh);
  realm.On(IAction::FARM_QUEST_SPEED_UP, SpeedUp);
  realm.On(IAction::FARM_QUEST_LOCK_UNLOCK, Lock);
  realm.On(IAction::FARM_QUEST_START, Start);
  realm.On(IAction::FARM_QUEST_RECEIVE, Receive);
  realm.On(IAction::FARM_QUEST_CANCEL, Cancel);
}
