// What the members of a clan do together: quests, contributions to the house that gives them out,
// and activities that fill boxes for all.
#include <algorithm>
#include <array>
#include <cmath>

#include "localserver/Clans.h"
#include "localserver/Items.h"
#include "localserver/Mail.h"
#include "localserver/Rankings.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

constexpr int kMostHouse = 5, kPointsForABox = 100;
constexpr std::int64_t kPriceOfAContribution = 500;

struct ClanQuest {
  int hours, stars;
  std::int64_t end = 0;  // Unix seconds; 0: not started
  bool isPaid = false;
};

struct Goal {
  int command, needed;
  GoToFunction goTo, inYard;  // the way from elsewhere, and from the clan's yard
  int coins;
  Phrase name;
};
const auto kGoals = std::to_array<Goal>(
    {{IAction::CLAN_CHECKIN, 1, GoToFunction::CHECKIN_CLAN, GoToFunction::CLAN_HALL_GOTO, 5,
      Phrase{"Điểm danh ở đại sảnh", "ចុះវត្តមាននៅសាលធំ"}},
     {IAction::CLAN_CONTRIBUTE, 1, GoToFunction::GUILD, GoToFunction::CLAN_MAMAGER_GOTO, 10,
      Phrase{"Cống hiến cho nhà nhiệm vụ", "រួមចំណែកសម្រាប់ផ្ទះបេសកកម្ម"}},
     {IAction::CLAN_START_QUEST, 2, GoToFunction::GUILD, GoToFunction::CLAN_MAMAGER_GOTO, 10,
      Phrase{"Bắt đầu 2 nhiệm vụ bang", "ចាប់ផ្តើមបេសកកម្មក្រុមចំនួន 2"}},
     {IAction::CLAN_BOSS_ATTACK_TEST, 1, GoToFunction::GUILD, GoToFunction::GUILD, 20,
      Phrase{"Đánh cổ thú của bang", "ប្រយុទ្ធជាមួយសត្វបុរាណរបស់ក្រុម"}},
     {IAction::LUCKY_SPIN_ROTATE, 1, GoToFunction::LUCKY_SPIN, GoToFunction::LUCKY_SPIN, 5,
      Phrase{"Quay vòng quay may mắn", "បង្វិលកង់សំណាង"}}});

struct Gift {
  std::int64_t id;
  int coins;
  Phrase reached;  // the goal's name
};

// What a member has done for the clan.
struct ClanWork {
  List<ClanQuest> quests;  // as the list last sent
  int lastQuest = 0;
  List<Gift> gifts;
  std::int64_t lastGift = 0;
  std::map<int, std::int64_t> boxes;  // opened, by clan
};

// ---- The house

struct House {
  int level = 1;
  std::int64_t exp = 0;

  explicit House(const Clan& clan) : exp(clan.dedication) {
    for (; level < kMostHouse && exp >= Needed(); ++level) exp -= Needed();
  }
  bool IsFull() const { return level == kMostHouse; }
  std::int64_t Needed() const { return std::llround(10 * std::pow(10, level)); }
  static int Quests(int level) { return level + 2; }
  static int Raise(int level) { return 10 * (level - 1); }  // of the rewards, in per cent
};

CommonVector HouseInfo(const Clan& clan) {
  const House house(clan);
  const int next = house.level < kMostHouse ? house.level + 1 : 0;
  return CommonVector({house.level, next, house.exp, house.Needed(), House::Quests(house.level),
                       House::Raise(house.level), House::Quests(next), House::Raise(next),
                       kPriceOfAContribution, 10 * kPriceOfAContribution});
}

void Contribute(Clans& clans, Player& player, const CommonVector& asked, Reply& reply) {
  constexpr int kExp = 10, kCoins = 5;
  Clan& clan = clans.Of(player);
  const auto times = asked.aLong[0];
  if (times != 1 && times != 10) throw Senseless();
  const auto paid = player.Pay({BonusModel::BONUS_GOLD, kPriceOfAContribution}, times);
  clan.dedication += times * kExp;
  clans.Grow(clan, times * kExp);
  player.Its<Merits>().contributed += times * kExp;
  reply.Add(CommonVector(
      Joined(paid, player.Receive({BonusModel::BONUS_ITEM, Items::kClanCoin, kCoins}, times))));
  clans.realm.Tell(player, IAction::CLAN_CONTRIBUTE_INFO, HouseInfo(clan));
}

void TellContributors(Clans& clans, Player& player, Reply& reply) {
  PbListUser list;
  for (Player* member : clans.MembersOf(clans.Of(player)))
    list.aUser.emplace_back(member->user).pointRank = member->Its<Merits>().contributed;
  std::ranges::stable_sort(list.aUser, std::greater(), &PbUser::pointRank);
  reply.Add(list);
}

// ---- Quests

List<std::int64_t> RewardOfQuest(const ClanQuest& quest, const House& house) {
  const auto raised = [&](int number) { return number * (100 + House::Raise(house.level)) / 100; };
  return {BonusModel::BONUS_ITEM, Items::kClanCoin, raised(2 * quest.hours + 3 * quest.stars),
          BonusModel::BONUS_GOLD, raised(200 * quest.hours * quest.stars)};
}

std::int64_t PriceOfAStar(const ClanQuest& quest) { return 10 * quest.stars; }

// Its row stays as long as the client shows it.
void PayFinished(Clans& clans, Player& player) {
  const House house(clans.Of(player));
  for (ClanQuest& quest : player.Its<ClanWork>().quests) {
    if (quest.end == 0 || quest.end > Realm::Now() || std::exchange(quest.isPaid, true)) continue;
    SendLetter(clans.realm, player, {"Nhiệm vụ bang", "បេសកកម្មក្រុម"},
               {"Nhiệm vụ đã xong. Đây là phần của bạn.", "បេសកកម្មបានចប់ហើយ។ នេះជាចំណែករបស់អ្នក។"},
               RewardOfQuest(quest, house));
  }
}

// Finished quests give way to new ones.
ListCommonVector SendQuests(Clans& clans, Player& player) {
  constexpr int kHours[] = {1, 2, 4, 8};
  const House house(clans.Of(player));
  PayFinished(clans, player);
  auto& work = player.Its<ClanWork>();
  std::erase_if(work.quests, [](const ClanQuest& quest) { return quest.isPaid; });
  while (Size(work.quests) < House::Quests(house.level)) {
    const int number = ++work.lastQuest;
    work.quests.push_back({kHours[number % 4], 1 + number % 3});
  }
  ListCommonVector list;
  for (const ClanQuest& quest : work.quests) {
    const auto left = std::max<std::int64_t>(quest.end - Realm::Now(), 0);
    list.aVector.push_back(CommonVector(
        Joined({quest.stars, left, quest.hours, quest.end > 0 ? 1 : 0, PriceOfAStar(quest)},
               RewardOfQuest(quest, house))));
  }
  return list;
}

ClanQuest& QuestOf(Player& player, std::int64_t row) {
  auto& quests = player.Its<ClanWork>().quests;
  if (row < 0 || row >= Size(quests) || quests[Int32(row)].isPaid) throw Senseless();
  return quests[Int32(row)];
}

void StartQuest(const std::shared_ptr<Clans>& clans, Player& player, std::int64_t row,
                Reply& reply) {
  clans->Of(player);
  ClanQuest& quest = QuestOf(player, row);
  if (quest.end > 0) throw Senseless();
  quest.end = Realm::Now() + quest.hours * kHour;
  clans->realm.In(quest.hours * kHour, [clans, &player] {
    if (Clans::RoleOf(player) != ClanRole::NONE) PayFinished(*clans, player);
  });
  reply.Add(CommonVector());
  clans->realm.Tell(player, IAction::CLAN_LIST_QUEST, SendQuests(*clans, player));
}

void AddStar(Clans& clans, Player& player, std::int64_t row, Reply& reply) {
  clans.Of(player);
  ClanQuest& quest = QuestOf(player, row);
  if (quest.stars >= Rules::kMostStarsOfClanQuest) throw Senseless();
  const auto paid = player.Pay({BonusModel::BONUS_GEM, PriceOfAStar(quest)});
  ++quest.stars;
  reply.Add(CommonVector());
  clans.realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE, CommonVector(paid));
  clans.realm.Tell(player, IAction::CLAN_LIST_QUEST, SendQuests(clans, player));
}

// ---- Activities

struct ClanDay {
  std::map<int, int> counts;  // by goal
};

// Boxes that were full before somebody joined are not for him.
std::int64_t BoxesFor(const Clan& clan, Player& player) {
  const auto full = clan.activity / kPointsForABox;
  return full - player.Its<ClanWork>().boxes.try_emplace(clan.id, full).first->second;
}

ListCommonVector ActivityStatus(const Clan& clan, Player& player) {
  ListCommonVector status(
      {CommonVector({BoxesFor(clan, player), clan.activity % kPointsForABox, kPointsForABox})});
  const auto done = Phrase{"Hoạt động hoàn thành", "សកម្មភាពបានបញ្ចប់"}.For(player);
  for (const Gift& gift : player.Its<ClanWork>().gifts) {
    status.aVector.push_back(
        CommonVector({gift.id, BonusModel::BONUS_ITEM, Items::kClanCoin, gift.coins},
                     {player.user.name, gift.reached.For(player), done}));
  }
  return status;
}

ListCommonVector Goals(const Clan& clan, Player& player) {
  constexpr int kToDo = 1, kDone = 2;
  ListCommonVector list;
  for (int i = 0; i < Size(kGoals); ++i) {
    const Goal& goal = kGoals[i];
    if (goal.command == IAction::CLAN_CONTRIBUTE && House(clan).IsFull()) continue;
    const int count = std::min(player.OfToday<ClanDay>().counts[i], goal.needed);
    const auto way = player.room == RoomType::CLAN ? goal.inYard : goal.goTo;
    list.aVector.push_back(CommonVector(
        {count, goal.needed, count < goal.needed ? kToDo : kDone, static_cast<int>(way)},
        {goal.name.For(player)}));
  }
  return list;
}

void CountForClan(Clans& clans, Player& player, int goal) {
  constexpr int kPoints = 20;
  if (Clans::RoleOf(player) == ClanRole::NONE ||
      ++player.OfToday<ClanDay>().counts[goal] != kGoals[goal].needed)
    return;
  Clan& clan = clans.Of(player);
  BoxesFor(clan, player);  // from now on they are for him
  clan.activity += kPoints;
  auto& work = player.Its<ClanWork>();
  work.gifts.push_back({++work.lastGift, kGoals[goal].coins, kGoals[goal].name});
}

void TakeGifts(Clans& clans, Player& player, std::int64_t id, Reply& reply) {
  constexpr int kAll = -1;
  const Clan& clan = clans.Of(player);
  List<std::int64_t> received;
  const auto taken = std::erase_if(player.Its<ClanWork>().gifts, [&](const Gift& gift) {
    if (id != kAll && gift.id != id) return false;
    received =
        Joined(received, player.Receive({BonusModel::BONUS_ITEM, Items::kClanCoin, gift.coins}));
    return true;
  });
  if (taken == 0) throw Senseless();
  reply.Add(CommonVector(received));
  clans.realm.Tell(player, IAction::CLAN_DYNAMIC_STATUS, ActivityStatus(clan, player));
}

void OpenBoxes(Clans& clans, Player& player, Reply& reply) {
  const Clan& clan = clans.Of(player);
  const auto number = BoxesFor(clan, player);
  if (number <= 0) throw Refusal("Chưa có rương nào đầy", "មិនទាន់មានប្រអប់ពេញទេ");
  player.Its<ClanWork>().boxes[clan.id] += number;
  reply.Add(CommonVector());
  clans.realm.Tell(
      player, IAction::BONUS_TOAST_1,
      CommonVector(player.Receive(
          {BonusModel::BONUS_GOLD, 2000, BonusModel::BONUS_ITEM, Items::kClanCoin, 15}, number)));
  clans.realm.Tell(player, IAction::CLAN_DYNAMIC_STATUS, ActivityStatus(clan, player));
}

// What all have given to their clans, and what has been done in the veteran's.
void FillBooks(Clans& clans) {
  for (auto& [account, player] : clans.realm.players)
    if (Clans::RoleOf(player) != ClanRole::NONE)
      player.Its<Merits>().contributed = 10 * player.user.level;
  Player& veteran = clans.realm.players.at("veteran");
  auto& work = veteran.Its<ClanWork>();
  work.boxes[clans.Of(veteran).id] = 1;
  work.gifts = {{1, 5, {"Đón thành viên mới", "ស្វាគមន៍សមាជិកថ្មី"}},
                {2, 10, {"Giúp bang lên cấp", "ជួយក្រុមឡើងកម្រិត"}}};
  work.lastGift = 2;
}

}  // namespace

void AddClanWork(const std::shared_ptr<Clans>& clans) {
  FillBooks(*clans);
  const auto on = [&clans](int id, auto work) {
    clans->realm.On(id, [clans, work](Player& player, const CommonVector& asked, Reply& reply) {
      work(clans, player, asked, reply);
    });
  };
  using Book = std::shared_ptr<Clans>;
  on(IAction::CLAN_LIST_QUEST, [](const Book& clans, Player& player, const CommonVector&,
                                  Reply& reply) { reply.Add(SendQuests(*clans, player)); });
  on(IAction::CLAN_START_QUEST,
     [](const Book& clans, Player& player, const CommonVector& asked, Reply& reply) {
       StartQuest(clans, player, asked.aLong[0], reply);
     });
  on(IAction::CLAN_UPGRADE_QUEST,
     [](const Book& clans, Player& player, const CommonVector& asked, Reply& reply) {
       AddStar(*clans, player, asked.aLong[0], reply);
     });
  on(IAction::CLAN_CONTRIBUTE_INFO, [](const Book& clans, Player& player, const CommonVector&,
                                       Reply& reply) { reply.Add(HouseInfo(clans->Of(player))); });
  on(IAction::CLAN_CONTRIBUTE, [](const Book& clans, Player& player, const CommonVector& asked,
                                  Reply& reply) { Contribute(*clans, player, asked, reply); });
  on(IAction::CLAN_CONTRIBUTE_TOP, [](const Book& clans, Player& player, const CommonVector&,
                                      Reply& reply) { TellContributors(*clans, player, reply); });
  on(IAction::CLAN_DYNAMIC_STATUS,
     [](const Book& clans, Player& player, const CommonVector&, Reply& reply) {
       reply.Add(ActivityStatus(clans->Of(player), player));
     });
  on(IAction::CLAN_DYNAMIC_DETAIL,
     [](const Book& clans, Player& player, const CommonVector&, Reply& reply) {
       reply.Add(Goals(clans->Of(player), player));
     });
  on(IAction::CLAN_DYNAMIC_REWARD,
     [](const Book& clans, Player& player, const CommonVector& asked, Reply& reply) {
       TakeGifts(*clans, player, asked.aLong[0], reply);
     });
  on(IAction::CLAN_DYNAMIC_REWARD_BOX, [](const Book& clans, Player& player, const CommonVector&,
                                          Reply& reply) { OpenBoxes(*clans, player, reply); });
  for (int goal = 0; goal < Size(kGoals); ++goal)
    clans->realm.After(kGoals[goal].command, [clans, goal](Player& player, const CommonVector&) {
      CountForClan(*clans, player, goal);
    });
}
