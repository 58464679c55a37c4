// The boards of the day, and the quests that an item brings along.
#include <algorithm>
#include <array>

#include "localserver/Campaign.h"
#include "localserver/Deeds.h"
#include "localserver/Packs.h"
#include "localserver/Rankings.h"
#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

// What differs between the two boards, which share the quests and the counts of the day. The place
// in kBoards is the board's number within this code; requests and answers count from 1.
struct Board {
  std::string_view needed, points;   // fields of a quest's row
  std::string_view chests, rewards;  // of the setting
  NotifyOfType dot;
};
constexpr std::array kBoards{
    Board{"number", "bonus", "pointState", "aBonusQuest", NotifyOfType::ID_QUEST_D},
    Board{"numberC", "bonusC", "pointStateC", "aBonusQuestC", NotifyOfType::ID_QUEST_C}};

// What each row of the table asks for.
constexpr std::array kQuests{Deed::LOGIN, Deed::MONSTER, Deed::SUMMON, Deed::TOWER,
                             Deed::ARENA, Deed::HARVEST, Deed::ORDER,  Deed::UPGRADE_EQUIPMENT,
                             Deed::GOD,   Deed::SPIN,    Deed::CARE,   Deed::BALL,
                             Deed::GIFT,  Deed::PURCHASE};

// The counts are by deed and serve both boards, while what was taken is kept for each board apart.
// Quests are held by their id, chests by their place from 0.
struct QuestDay {
  std::map<Deed, std::int64_t> done;
  std::array<std::set<std::int64_t>, kBoards.size()> collected, opened;  // quests, chests
};

QuestDay& TodayOf(Player& player) { return player.OfToday<QuestDay>(); }

// Turns the number asked for into a place in kBoards: 1 becomes 0, 2 becomes 1, and 0 or 3 is
// refused. The check comes before the narrowing to int, so a huge number cannot wrap into a valid
// one.
int BoardAsked(const CommonVector& asked) {
  const auto board = asked.aLong[0] - 1;
  if (board < 0 || board >= Size(kBoards)) throw Senseless();
  return Int32(board);
}

// A quest's id, less one, is its place in kQuests, so quest 2 counts Deed::MONSTER. A new row in
// db_quest needs its entry there, as an id beyond the list makes at() throw.
StatusType QuestStatus(Player& player, int board, const Json& quest) {
  auto& today = TodayOf(player);
  const auto id = quest["id"].Int64();
  return StatusOf(today.collected[board].contains(id), today.done[kQuests.at(id - 1)],
                  quest[kBoards[board].needed].Int64());
}

// Added up afresh from the quests collected, so no total has to be kept in step. A fulfilled quest
// brings no points until it is collected, and opening a chest uses none up.
std::int64_t PointsOf(Realm& realm, Player& player, int board) {
  std::int64_t points = 0;
  for (const auto quest : TodayOf(player).collected[board])
    points += realm.Row("db_quest", {{"id", quest}})[kBoards[board].points].Int64();
  return points;
}

// One status for each chest, in the order of the setting. If the chests needed 30 and 60 points,
// 50 points would make the first collectable and leave the second in progress.
CommonVector Chests(Realm& realm, Player& player, int board) {
  const auto points = PointsOf(realm, player, board);
  const auto needed = Numbers(realm.Setting("config_quest")[kBoards[board].chests]);
  CommonVector statuses;
  for (int i = 0; i < Size(needed); ++i)
    statuses.aLong.push_back(
        static_cast<int>(StatusOf(TodayOf(player).opened[board].contains(i), points, needed[i])));
  return statuses;
}

// Three lists: the summary, the chests, and three numbers for each quest, which are id, count and
// status. The count stops at what is needed, so 7 deeds for a quest of 5 are told as 5.
ListCommonVector BoardOf(Realm& realm, Player& player, int board) {
  CommonVector quests;
  std::int64_t done = 0;
  for (const Json& quest : realm.Rows("db_quest")) {
    const auto needed = quest[kBoards[board].needed].Int64();
    const auto status = QuestStatus(player, board, quest);
    const auto count = TodayOf(player).done[kQuests.at(quest["id"].Int64() - 1)];
    // Fulfilled quests count here whether or not they have been collected.
    if (status != StatusType::INPROGRESS) ++done;
    for (const auto number :
         {quest["id"].Int64(), std::min(count, needed), static_cast<std::int64_t>(status)})
      quests.aLong.push_back(number);
  }
  return ListCommonVector({CommonVector({LeftOfDays(), done, Size(realm.Rows("db_quest")),
                                         PointsOf(realm, player, board), board + 1}),
                           Chests(realm, player, board), quests});
}

// Quests and chests whose rewards can be taken.
std::set<std::int64_t> ReadyOn(Realm& realm, Player& player, int board) {
  // Keeps chests apart from quests in the one set: the first chest goes in as 1000, which holds as
  // long as quest ids stay below that.
  constexpr int kFirstChest = 1000;
  std::set<std::int64_t> ready;
  for (const Json& quest : realm.Rows("db_quest"))
    if (QuestStatus(player, board, quest) == StatusType::CAN_COLLECT)
      ready.insert(Todays(quest["id"].Int64()));
  const auto chests = Chests(realm, player, board).aLong;
  for (int chest = 0; chest < Size(chests); ++chest)
    if (chests[chest] == static_cast<int>(StatusType::CAN_COLLECT))
      ready.insert(Todays(kFirstChest + chest));
  return ready;
}

void ShowQuestDots(Realm& realm, Player& player) {
  for (int board = 0; board < Size(kBoards); ++board)
    realm.SetDot(player, kBoards[board].dot, ReadyOn(realm, player, board));
}

// A quest gives no goods of its own, only its points towards the chests. Noting its id is what
// turns the status to DONE, so a second request for it is refused.
void CollectQuest(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const int board = BoardAsked(asked);
  const Json& quest = realm.Row("db_quest", {{"id", asked.aLong[1]}});
  if (QuestStatus(player, board, quest) != StatusType::CAN_COLLECT)
    throw Refusal("Nhiệm vụ chưa hoàn thành", "បេសកកម្មមិនទាន់ចប់ទេ");
  TodayOf(player).collected[board].insert(asked.aLong[1]);
  // A chest that this fills is seen at once.
  player.dots[kBoards[board].dot] = ReadyOn(realm, player, board);
  reply.Add(CommonVector());
  // The reply is empty; the changed board goes out separately, in the form that a status request
  // gets.
  realm.Tell(player, IAction::DAILY_QUEST_STATUS, BoardOf(realm, player, board));
}

// Unlike the board, the chest is asked for by its place from 0.
void OpenQuestChest(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const int board = BoardAsked(asked);
  const auto chest = asked.aLong[1];
  const auto statuses = Chests(realm, player, board).aLong;
  // The range has to be checked first, as the status is read by that same place.
  if (chest < 0 || chest >= Size(statuses) ||
      statuses[chest] != static_cast<int>(StatusType::CAN_COLLECT))
    throw Refusal("Bạn chưa đủ điểm", "អ្នកមិនទាន់មានពិន្ទុគ្រប់ទេ");
  const auto reward = realm.Setting("config_quest")[kBoards[board].rewards][Int32(chest)];
  TodayOf(player).opened[board].insert(chest);
  const auto received = player.Receive(Numbers(reward));
  // Only after the chest is marked as opened, or it would still count as ready.
  ShowQuestDots(realm, player);
  reply.Add(ListCommonVector({CommonVector(received), Chests(realm, player, board)}));
}

// ---- Quests of an item

// What each row of the table counts.
enum class ItemGoal { LEVEL = 1, AREAS, WEAPON, EQUIPMENT, PETS, PLANTS, FLOORS, ARENA };

// Each item has its own set of quest ids, so another item offers the same quests again, measured
// by the same progress.
struct ItemQuests {
  std::map<std::int64_t, std::set<std::int64_t>> collected;  // by the item's key
};

// The quest's id is taken as the goal itself. Deeds are read from the lasting totals, not from
// those of the day, and an id without a goal stays at 0.
std::int64_t ProgressOf(Realm& realm, Player& player, std::int64_t quest) {
  auto& done = player.Its<Deeds>().done;
  switch (ItemGoal(quest)) {
    case ItemGoal::LEVEL:
      return player.user.level;
    case ItemGoal::AREAS:
      return AreasConquered(realm, player);
    // The best weapon counts, worn or not; with no weapon it is 0.
    case ItemGoal::WEAPON: {
      int highest = 0;
      for (const auto& weapon : player.user.weapons) highest = std::max(highest, weapon.level);
      return highest;
    }
    case ItemGoal::EQUIPMENT:
      return Size(player.Worn());
    case ItemGoal::PETS:
      return PetsOf(player);
    case ItemGoal::PLANTS:
      return done[Deed::PLANT];
    case ItemGoal::FLOORS:
      return player.Its<Merits>().floors;
    case ItemGoal::ARENA:
      return done[Deed::ARENA];
    default:
      return 0;
  }
}

// Refuses an item that brings none.
CommonVector ItemBoard(Realm& realm, Player& player, std::int64_t item) {
  // The lookup is the check; its result is not needed.
  realm.Row("db_item", {{"id", item}, {"type", static_cast<int>(ItemType::QUEST_B)}});
  CommonVector pairs;
  for (const Json& quest : realm.Rows("db_quest_b")) {
    const auto id = quest["id"].Int64(), needed = quest["number"].Int64();
    const auto progress = std::min(ProgressOf(realm, player, id), needed);
    const bool isTaken = player.Its<ItemQuests>().collected[item].contains(id);
    // Two numbers for each quest, status and then progress, in the order of the table.
    // CollectOfItem finds its row by this.
    pairs.aLong.push_back(static_cast<int>(StatusOf(isTaken, progress, needed)));
    pairs.aLong.push_back(progress);
  }
  return pairs;
}

// The row asked for is a place in db_quest_b, not an id: row 3 has its status at 6, and half the
// length of the list is the number of rows. The player must have the item, but it is not used up
// here.
void CollectOfItem(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  constexpr int kPackForMore = static_cast<int>(IAPTypeID::QUEST_B);
  const auto item = asked.aLong[0], row = asked.aLong[1];
  const auto statuses = ItemBoard(realm, player, item).aLong;
  if (row < 0 || row >= Size(statuses) / 2 || !player.Has({BonusModel::BONUS_ITEM, item, 1}))
    throw Senseless();
  if (statuses[2 * row] != static_cast<int>(StatusType::CAN_COLLECT))
    throw Refusal("Nhiệm vụ chưa hoàn thành", "បេសកកម្មមិនទាន់ចប់ទេ");
  const Json& quest = realm.Rows("db_quest_b")[row];
  auto reward = Numbers(quest["bonus"]);
  // The pack adds to the plain reward and counts at the moment of collecting; a quest taken
  // earlier gets nothing more.
  if (player.Its<Packs>().Has(kPackForMore)) reward = Joined(reward, Numbers(quest["bonusVip"]));
  player.Its<ItemQuests>().collected[item].insert(quest["id"].Int64());
  const auto received = player.Receive(reward);
  // The board is made again after the quest was noted, so it shows it as taken.
  reply.Add(ListCommonVector({ItemBoard(realm, player, item), CommonVector(received)}));
}

}  // namespace

void AddDailyQuests(Realm& realm) {
  // Each deed counts for both boards at once. It is added before the dots are shown, since they
  // are worked out from the counts.
  WhenDone(realm, [&realm](Player& player, Deed deed, std::int64_t times) {
    TodayOf(player).done[deed] += times;
    ShowQuestDots(realm, player);
  });
  realm.On(IAction::DAILY_QUEST_STATUS,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             reply.Add(BoardOf(realm, player, BoardAsked(asked)));
           });
  realm.On(IAction::DAILY_QUEST_RECEIVE, CollectQuest);
  realm.On(IAction::DAILY_QUEST_REWARD_RECEIVE, OpenQuestChest);

  realm.On(IAction::QUEST_B_STATUS,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             reply.Add(ItemBoard(realm, player, asked.aLong[0]));
           });
  realm.On(IAction::QUEST_B_RECEIVE_QUEST, CollectOfItem);
}
