// The month's tasks, and the pass whose levels the daily quests raise.
#include <algorithm>
#include <array>

#include "localserver/Deeds.h"
#include "localserver/Items.h"
#include "localserver/Packs.h"
#include "model/BonusModel.h"
#include "net/IAction.h"
#include "proto/ShopMessages.h"

namespace {

// SeasonOf divides today's day number by this, so a season is a block of 30 days and not a
// calendar month. Days 19,980 to 20,009 all give season 666, and day 20,010 begins 667.
constexpr int kDaysOfSeason = 30;
constexpr int kRibbonsOfATask = 10;
// Requests name their tab by these ids. kPassTab is also the pack's id in db_pack and the key in
// Packs, so page, price and purchase hang on the same number.
constexpr int kTaskTab = 130, kPassTab = static_cast<int>(PanelEventType::EVENT_MONTH);

// A task's place in kTasks is its id: the page sends it to the client, and Season::tasks remembers
// it once the reward is taken.
struct Task {
  Deed deed;
  int target;
  List<std::int64_t> reward;
  Phrase name;
};
const auto kTasks = std::to_array<Task>(
    {{Deed::MONSTER, 200, {1, 20'000}, {"Hạ {0} quái vật", "កម្ចាត់បិសាច {0} ក្បាល"}},
     {Deed::SPIN,
      10,
      {6, Items::kChip, 5},
      {"Quay vòng quay may mắn {0} lần", "បង្វិលកង់សំណាង {0} ដង"}},
     {Deed::PURCHASE, 20, {2, 50}, {"Mua {0} món ở cửa hàng", "ទិញវត្ថុ {0} នៅហាង"}},
     {Deed::SUMMON,
      20,
      {6, Items::kCharm, 5, 6, Items::kGoldenCharm, 1},
      {"Triệu hồi {0} lần", "ហៅ {0} ដង"}},
     {Deed::HARVEST, 300, {12, 2, 3, 10}, {"Thu hoạch {0} nông sản", "ប្រមូលកសិផល {0}"}},
     {Deed::ORDER, 10, {6, Items::kFarmCoin, 50}, {"Giao {0} đơn hàng", "ប្រគល់ការបញ្ជាទិញ {0}"}}});

// One player's state in one season. The two sides of a level are remembered apart, so that a pass
// bought late still yields its rewards for levels whose free side was taken long before.
struct Season {
  std::int64_t number = 0;
  std::map<Deed, std::int64_t> done;
  int points = 0;
  std::set<std::int64_t> tasks, levels, levelsOfPass;  // whose rewards were taken

  static constexpr int kLevels = 10, kPointsOfLevel = 50;
  // 180 points make level 3. From 500 points on the level stays 10, though the points themselves
  // go on growing.
  int Level() const { return std::min(points / kPointsOfLevel, kLevels); }
};

// No timer ends a season. The first call in a new one finds another number and empties the state,
// so go through here and not through Its<Season>() directly. The reference is to the stored state,
// and what is written to it stays.
Season& SeasonOf(Player& player) {
  auto& season = player.Its<Season>();
  const auto number = Today() / kDaysOfSeason;
  if (season.number != number) {
    season = {};
    // The assignment above has set the number to 0 as well. Without this line each call would
    // empty the season again.
    season.number = number;
  }
  return season;
}

// ---- Tasks

StatusType TaskStatus(Player& player, int id) {
  auto& season = SeasonOf(player);
  const Task& task = kTasks.at(id);
  // The index operator adds a count of 0 for a deed not done yet, which is why the season can't be
  // const here.
  return StatusOf(season.tasks.contains(id), season.done[task.deed], task.target);
}

// The ribbons are joined here and not written in the table. TaskPage and TakeTask both come here,
// so what is shown is what is paid.
List<std::int64_t> RewardOf(const Task& task) {
  return Joined(task.reward, {BonusModel::BONUS_ITEM, Items::kRibbon, kRibbonsOfATask});
}

PbPanelEventTabCell TaskPage(Player& player) {
  const Phrase title{"Nhiệm vụ tháng", "បេសកកម្មប្រចាំខែ"},
      text{"Hoàn thành trước khi hết mùa để nhận quà.", "បញ្ចប់មុនចប់រដូវកាល ដើម្បីទទួលរង្វាន់។"};
  PbPanelEventTabCell page;
  page.eventName = title.For(player);
  page.textBanner = text.For(player);
  page.timeCD = LeftOfDays(kDaysOfSeason);
  for (int id = 0; id < Size(kTasks); ++id) {
    const Task& task = kTasks[id];
    auto& cell = page.cells.emplace_back();
    cell.id = id;
    cell.cellName = task.name.For(player);
    cell.bonus = RewardOf(task);
    // The count stops at the target: 240 monsters of 200 read "200/200". The type is spelled out
    // because the count and the target have different ones, and std::min wants one.
    cell.per = Decimal(std::min<std::int64_t>(SeasonOf(player).done[task.deed], task.target)) +
               "/" + Decimal(task.target);
    cell.buttonStatus = static_cast<int>(TaskStatus(player, id));
  }
  return page;
}

// ---- Pass

const std::map<int, int> kPortraits = {{5, 2}, {Season::kLevels, 7}};  // by level

// The highest level is asked for first, since 10 is even too and would otherwise give 50 ribbons.
// Level 3 gives 6000 gold, level 4 gives 20 ribbons.
List<std::int64_t> LevelReward(int level) {
  if (level == Season::kLevels) return {BonusModel::BONUS_ITEM, Items::kBagOfGems, 1};
  if (level % 2 == 0) return {BonusModel::BONUS_ITEM, Items::kRibbon, 5 * level};
  return {BonusModel::BONUS_GOLD, 2000 * level};
}
// Gems come with each level. The second part is a portrait where kPortraits has one, else as many
// charms as the level: level 3 gives 60 gems and 3 charms, level 5 gives 100 gems and portrait 2.
List<std::int64_t> PassReward(int level) {
  const auto portrait = kPortraits.find(level);
  if (portrait != kPortraits.end())
    return {BonusModel::BONUS_GEM, 20 * level, BonusModel::BONUS_AVATAR,
            static_cast<int>(AvatarType::SPECIAL), portrait->second};
  return {BonusModel::BONUS_GEM, 20 * level, BonusModel::BONUS_ITEM, Items::kCharm, level};
}

StatusType LevelStatus(Player& player, int level) {
  const auto& season = SeasonOf(player);
  // The level reached is the progress and the level asked about is the target, just as TaskStatus
  // compares a count with its target.
  return StatusOf(season.levels.contains(level), season.Level(), level);
}
StatusType PassStatus(Player& player, int level) {
  const auto& season = SeasonOf(player);
  // Without the pass even a reached level is locked, so it neither lights the dot nor is paid by
  // TakeLevel.
  if (!player.Its<Packs>().Has(kPassTab)) return StatusType::LOCK;
  return StatusOf(season.levelsOfPass.contains(level), season.Level(), level);
}

PbEventBuyMonth PassPage(Realm& realm, Player& player) {
  const auto& season = SeasonOf(player);
  PbEventBuyMonth page;
  page.eventName = Phrase{"Vé mùa", "សំបុត្ររដូវកាល"}.For(player);
  page.level = season.Level();
  page.maxPoint = Season::kPointsOfLevel;
  // Points within the current level: 180 points are level 3 and 30 of 50. At level 10 the
  // difference can pass 50, as 620 - 500 = 120 does, and the minimum keeps it at 50.
  page.curPoint = std::min(season.points - season.Level() * page.maxPoint, page.maxPoint);
  page.buttonAddGoto = static_cast<int>(GoToFunction::QUEST_D);
  page.keyHelp = "HELP_EVENT_MONTH";
  page.timeCD = LeftOfDays(kDaysOfSeason);
  page.statusBuy = player.Its<Packs>().Has(kPassTab);
  page.price = Numbers(realm.Row("db_pack", {{"id", kPassTab}})["price"]);
  for (int level = 1; level <= Season::kLevels; ++level) {
    auto& cell = page.cells.emplace_back();
    cell.level = level;
    // Counted from the season's start, unlike curPoint: level 3 stands at 150.
    cell.exp = level * page.maxPoint;
    cell.bonus = LevelReward(level);
    cell.bonusVip = PassReward(level);
    cell.status = static_cast<int>(LevelStatus(player, level));
    cell.statusVip = static_cast<int>(PassStatus(player, level));
  }
  return page;
}

// ---- Both

using Rewards = std::set<std::int64_t>;  // that can be taken

Rewards TaskRewards(Player& player) {
  // Tasks, free levels and pass levels end up in one set, so their keys must not meet: tasks take
  // 100 and up, levels 1 to 10, the pass -1 to -10. With more levels than 99 this would no longer
  // hold.
  constexpr int kFirst = 100;  // behind the levels
  Rewards ready;
  for (int id = 0; id < Size(kTasks); ++id)
    if (TaskStatus(player, id) == StatusType::CAN_COLLECT) ready.insert(kFirst + id);
  return ready;
}
Rewards LevelRewards(Player& player) {
  Rewards ready;
  for (int level = 1; level <= Season::kLevels; ++level) {
    if (LevelStatus(player, level) == StatusType::CAN_COLLECT) ready.insert(level);
    // The minus keeps the pass side of a level apart from its free side, as both can wait at once.
    if (PassStatus(player, level) == StatusType::CAN_COLLECT) ready.insert(-level);
  }
  return ready;
}
// Reckons the whole set anew, so it has to be called after whatever changes progress, points, the
// pass or what was taken. The handlers below do so as their last step.
void ShowSeasonDot(Realm& realm, Player& player) {
  auto ready = TaskRewards(player);
  ready.merge(LevelRewards(player));
  realm.SetDot(player, NotifyOfType::ID_NOTIFY_EVENT_MONTH_QUEST, ready);
}

PbListTab SeasonTabs(Player& player) {
  PbListTab list;
  // The dot covers tasks and pass together; here each tab tells only of its own rewards.
  const auto add = [&list](int id, EventPanel panel, const char* image, std::string name,
                           bool hasReward) {
    PbTab& tab = list.tabs.emplace_back();
    tab.tabId = id;
    tab.eventTemplate = static_cast<int>(panel);
    tab.image = image;
    tab.name = std::move(name);
    tab.notify = hasReward;
  };
  add(kTaskTab, EventPanel::TAB_CELL, "tab_121", Phrase{"Nhiệm vụ", "បេសកកម្ម"}.For(player),
      !TaskRewards(player).empty());
  add(kPassTab, EventPanel::PACK_MONTH, "tab_108", Phrase{"Vé mùa", "សំបុត្ររដូវកាល"}.For(player),
      !LevelRewards(player).empty());
  return list;
}

// One tap takes both rewards of a level.
List<std::int64_t> TakeLevel(Player& player, int level) {
  // Each side is checked for itself, so one tap may pay both, one or none. The level is marked as
  // taken along with the reward, and a second tap gets an empty list, which CollectOfSeason
  // refuses.
  auto& season = SeasonOf(player);
  List<std::int64_t> reward;
  if (LevelStatus(player, level) == StatusType::CAN_COLLECT) {
    season.levels.insert(level);
    reward = LevelReward(level);
  }
  if (PassStatus(player, level) == StatusType::CAN_COLLECT) {
    season.levelsOfPass.insert(level);
    reward = Joined(reward, PassReward(level));
  }
  return reward;
}
List<std::int64_t> TakeTask(Player& player, int id) {
  // The empty list stands for "nothing to take", as in TakeLevel.
  if (TaskStatus(player, id) != StatusType::CAN_COLLECT) return {};
  SeasonOf(player).tasks.insert(id);
  return RewardOf(kTasks[id]);
}

void CollectOfSeason(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const auto tab = asked.aLong[0], cell = asked.aLong[1];
  // The cell comes from the client and is compared in its full width before Int32 narrows it and
  // kTasks is indexed with it. Tasks count from 0, levels from 1.
  const auto isOne = [cell](int first, int last) { return cell >= first && cell <= last; };
  List<std::int64_t> reward;
  if (tab == kTaskTab && isOne(0, Size(kTasks) - 1)) reward = TakeTask(player, Int32(cell));
  if (tab == kPassTab && isOne(1, Season::kLevels)) reward = TakeLevel(player, Int32(cell));
  // An unknown tab, a cell out of range and a reward that isn't ready all arrive here as an empty
  // list.
  if (reward.empty()) throw Refusal("Chưa thể nhận quà này", "មិនទាន់អាចទទួលរង្វាន់នេះទេ");
  reply.Add(CommonVector(player.Receive(reward)));
  ShowSeasonDot(realm, player);
}

}  // namespace

void AddSeason(Realm& realm) {
  constexpr int kSomePoints = 180;
  // Taken through SeasonOf, so that the season's number is already today's. Otherwise the first
  // request would wipe these values. They put the veteran at level 3 with 30 points, one task
  // ready (240 of 200 monsters) and one under way (31 of 300).
  auto& veteran = SeasonOf(realm.players.at("veteran"));
  veteran.points = kSomePoints;
  veteran.done = {{Deed::MONSTER, 240}, {Deed::HARVEST, 31}};

  realm.On(IAction::EVENT_GROUP_ACTIVE, [](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(SeasonTabs(player));
  });
  realm.On(IAction::EVENT_GROUP_STATUS,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             if (asked.aLong[0] == kTaskTab) return reply.Add(TaskPage(player));
             if (asked.aLong[0] == kPassTab) return reply.Add(PassPage(realm, player));
             throw Senseless();
           });
  realm.On(IAction::EVENT_GROUP_GET_CELL_MONTH, CollectOfSeason);

  WhenDone(realm, [&realm](Player& player, Deed deed, std::int64_t times) {
    // Deeds without a task are counted too; they just show nowhere.
    SeasonOf(player).done[deed] += times;
    ShowSeasonDot(realm, player);
  });
  // The pass ends with its season, whenever it was bought.
  realm.After(IAction::EVENT_BUY_PACK, [&realm](Player& player, const CommonVector& asked) {
    // Other packs are bought by the same command and don't concern the season.
    if (asked.aLong[0] != kPassTab) return;
    player.Its<Packs>().ends[kPassTab] = Realm::Now() + LeftOfDays(kDaysOfSeason);
    ShowSeasonDot(realm, player);
  });
  realm.After(IAction::DAILY_QUEST_RECEIVE, [&realm](Player& player, const CommonVector&) {
    constexpr int kPointsOfQuest = 10;
    // Five quests make a level, fifty all ten.
    SeasonOf(player).points += kPointsOfQuest;
    ShowSeasonDot(realm, player);
  });
}
