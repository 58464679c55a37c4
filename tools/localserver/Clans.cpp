#include "localserver/Clans.h"

#include <algorithm>

#include "localserver/Company.h"
#include "localserver/Items.h"
#include "localserver/Mail.h"
#include "localserver/Rankings.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"
#include "proto/ClanMessages.h"

namespace {

using enum ClanRole;

constexpr int kMostLevel = 10, kCoinsOfACheckIn = 20;

struct ClanCheckIn {
  bool isDone = false;
};

std::int64_t MostExp(const Clan& clan) { return 200 * clan.level; }

int MostMembers(Realm& realm, const Clan& clan) {
  const auto benefits = realm.Setting("config_clan")["clanWelfare"];
  int most = 0;
  for (int i = 0; i < benefits.Size(); ++i)
    if (benefits[i]["point"].Int() <= 0 && benefits[i]["level"].Int() <= clan.level)
      most = benefits[i]["num"].Int();
  return most;
}

bool HasCheckedIn(Player& player) { return player.OfToday<ClanCheckIn>().isDone; }

// What waits for somebody in the clan.
void ShowClanDots(Clans& clans, Player& player) {
  const auto role = Clans::RoleOf(player);
  const Clan* clan = role == NONE ? nullptr : &clans.Of(player);
  std::set<std::int64_t> checkIn, applicants;
  if (clan && !HasCheckedIn(player)) checkIn = {Today()};
  if (clan && role >= ELDER) applicants = {clan->applicants.begin(), clan->applicants.end()};
  clans.realm.SetDot(player, NotifyOfType::ID_NOTIFY_GUILD_CHECKIN, checkIn);
  clans.realm.SetDot(player, NotifyOfType::ID_NOTIFY_GUILD_APPLY, applicants);
}

PbClan InShort(const Clans& clans, const Clan& clan, const Player& reader) {
  const auto members = clans.MembersOf(clan);
  PbClan told;
  told.id = clan.id;
  told.name = clan.name;
  told.avatar = clan.flag;
  told.intro = clan.intro.For(reader);
  told.level = clan.level;
  told.exp = clan.exp;
  told.maxExp = MostExp(clan);
  told.numberMember = clan.strangers + Size(members);
  told.maxMember = MostMembers(clans.realm, clan);
  for (const Player* member : members) told.power += member->user.power;
  if (members.empty()) return told;
  told.rank = RankOfClan(clans.realm, *members[0]);
  told.masterId = members[0]->user.id;
  told.masterName = members[0]->user.name;
  return told;
}

ClanMember Portrayed(const Player& player) {
  const PbUser& user = player.user;
  ClanMember member;
  member.id = user.id;
  member.name = user.name;
  member.level = user.level;
  member.position = static_cast<int>(Clans::RoleOf(player));
  member.avatar = user.avatar;
  member.online = IsOnline(player);
  member.lastAction = user.timeLastAction;
  return member;
}

Refusal NotAllowed() { return {"Chức vụ của bạn không đủ quyền", "តួនាទីរបស់អ្នកមិនមានសិទ្ធិគ្រប់គ្រាន់ទេ"}; }
Refusal ClanIsFull() { return {"Bang đã đủ người", "ក្រុមពេញហើយ"}; }

Clan& Led(Clans& clans, const Player& player, ClanRole least) {
  Clan& clan = clans.Of(player);
  if (Clans::RoleOf(player) < least) throw NotAllowed();
  return clan;
}

Player& FellowOf(Clans& clans, const Clan& clan, const Player& player, std::int64_t id) {
  Player& fellow = Person(clans.realm, id);
  if (&fellow == &player || ClanOf(fellow) != clan.id) throw Senseless();
  return fellow;
}

void CheckName(const Clans& clans, const std::string& name, int shortest, int longest) {
  CheckText(name, TextKind::NAME, shortest, longest);
  for (const auto& [id, clan] : clans.all)
    if (clan.name == name) throw Refusal("Tên bang này đã có", "ឈ្មោះក្រុមនេះមានរួចហើយ");
}

void CheckIntro(Realm& realm, const std::string& intro) {
  CheckText(intro, TextKind::TEXT, 0, realm.Setting("config_clan")["introLength"].Int());
}

void CheckFlag(std::int64_t flag) {
  constexpr int kCloths = 8, kSigns = 12;
  const auto cloth = flag / 1000, sign = flag % 1000;
  if (cloth < 1 || cloth > kCloths || sign < 1 || sign > kSigns) throw Senseless();
}

Refusal HasClan() { return {"Bạn đã có bang hội", "អ្នកមានក្រុមរួចហើយ"}; }

void FoundClan(Clans& clans, Player& player, const CommonVector& asked, Reply& reply) {
  const auto terms = clans.realm.Setting("config_clan");
  if (Clans::RoleOf(player) != NONE) throw HasClan();
  if (player.user.level < terms["levelCreateClan"].Int()) throw Senseless();
  CheckName(clans, asked.aString[0], 1, terms["clanNameLength"].Int());
  CheckIntro(clans.realm, asked.aString[1]);
  CheckFlag(asked.aLong[0]);
  const auto paid = player.Pay({BonusModel::BONUS_GEM, terms["feeCreate"].Int64()});
  Clan clan;
  clan.id = ++clans.lastId;
  clan.flag = Int32(asked.aLong[0]);
  clan.name = asked.aString[0];
  clan.intro = AsWritten(asked.aString[1]);
  clans.Note(clan, player, {"lập bang", "បង្កើតក្រុម"});
  clans.Enter(clans.all.emplace(clan.id, clan).first->second, player, LEADER);
  clans.GiveBenefits(player);
  ShowClanDots(clans, player);
  reply.Add(CommonVector(Joined({clan.id}, paid)));
}

// All that a text names; without one whatever comes, in no order.
void Search(Clans& clans, const Player& player, const std::string& text, Reply& reply) {
  PbListClan found;
  for (const auto& [id, clan] : clans.all)
    if (clan.name.find(text) != std::string::npos)
      found.clan.push_back(InShort(clans, clan, player));
  if (text.empty()) std::ranges::shuffle(found.clan, Dice());
  reply.Add(found);
}

// Companions admit whoever asks while no player leads the clan, who decides for himself.
void AdmitLater(const std::shared_ptr<Clans>& clans, int clanId, Player& applicant) {
  clans->realm.In(kSecondsToThink, [clans, clanId, &applicant] {
    Clan* clan = clans->Find(clanId);
    if (clan && std::erase(clan->applicants, applicant.user.id) > 0 &&
        Clans::RoleOf(applicant) == NONE)
      clans->Admit(*clan, applicant);
  });
}

void Apply(const std::shared_ptr<Clans>& clans, Player& player, std::int64_t id, Reply& reply) {
  if (Clans::RoleOf(player) != NONE) throw HasClan();
  Clan* clan = clans->Find(id);
  if (!clan) throw Senseless();
  const auto about = InShort(*clans, *clan, player);
  if (about.numberMember >= about.maxMember) return reply.Add(CommonVector({0}));
  if (std::ranges::count(clan->applicants, player.user.id) == 0)
    clan->applicants.push_back(player.user.id);
  for (Player* member : clans->MembersOf(*clan)) ShowClanDots(*clans, *member);
  if (!clans->MembersOf(*clan)[0]->isHere) AdmitLater(clans, clan->id, player);
  reply.Add(CommonVector({1}));
}

void AnswerApplicant(Clans& clans, Player& player, const CommonVector& asked, Reply& reply) {
  constexpr int kAccept = 1, kRefuse = 2;
  Clan& clan = Led(clans, player, ELDER);
  Player& applicant = Person(clans.realm, asked.aLong[0]);
  const auto decision = asked.aLong[1];
  if (decision != kAccept && decision != kRefuse) throw Senseless();
  const auto about = InShort(clans, clan, player);
  const bool isFree = Clans::RoleOf(applicant) == NONE;
  if (decision == kAccept && isFree && about.numberMember >= about.maxMember) throw ClanIsFull();
  // The list may be tapped twice before it is told anew.
  const bool isWaiting = std::erase(clan.applicants, applicant.user.id) > 0;
  if (isWaiting && decision == kAccept && isFree) clans.Admit(clan, applicant);
  for (Player* member : clans.MembersOf(clan)) ShowClanDots(clans, *member);
  reply.Add(CommonVector());
}

void Expel(Clans& clans, Player& player, std::int64_t id, Reply& reply) {
  Clan& clan = Led(clans, player, CO_LEADER);
  Player& fellow = FellowOf(clans, clan, player, id);
  if (Clans::RoleOf(fellow) >= Clans::RoleOf(player)) throw NotAllowed();
  clans.Remove(fellow);
  ShowClanDots(clans, fellow);
  clans.realm.Tell(fellow, IAction::CLAN_LEAVE, CommonVector());
  SendLetter(clans.realm, fellow, {"Bang hội", "ក្រុម"},
             {"Bạn không còn là thành viên của bang " + clan.name + ".",
              "អ្នកលែងជាសមាជិកនៃក្រុម " + clan.name + " ទៀតហើយ។"});
  reply.Add(CommonVector());
}

// Who makes another one leader becomes co-leader.
void SetRole(Clans& clans, Player& player, const CommonVector& asked, Reply& reply) {
  Clan& clan = Led(clans, player, LEADER);
  const ClanRole role{Int32(asked.aLong[1])};
  if (role < MEMBER || role > LEADER) throw Senseless();
  Player& fellow = FellowOf(clans, clan, player, asked.aLong[0]);
  clans.Enter(clan, fellow, role);
  if (role == LEADER) {
    clans.Enter(clan, player, CO_LEADER);
    clans.Note(clan, fellow, {"làm bang chủ", "ក្លាយជាប្រធានក្រុម"});
  }
  for (Player* member : {&player, &fellow}) ShowClanDots(clans, *member);
  reply.Add(CommonVector());
}

// Each member carries the name and the flag.
void TellMembers(Clans& clans, const Clan& clan) {
  for (Player* member : clans.MembersOf(clan)) clans.Enter(clan, *member, Clans::RoleOf(*member));
}

void Rename(Clans& clans, Player& player, const std::string& name, Reply& reply) {
  Clan& clan = Led(clans, player, LEADER);
  CheckName(clans, name, Rules::kShortestClanName, Rules::kLongestClanName);
  player.Pay({BonusModel::BONUS_GEM, clans.realm.Setting("config_clan")["feeChangeName"].Int64()});
  clan.name = name;
  TellMembers(clans, clan);
  reply.Add(CommonVector({player.user.gem}));
}

void ChangeLook(Clans& clans, Player& player, const CommonVector& asked, Reply& reply) {
  Clan& clan = Led(clans, player, CO_LEADER);
  CheckFlag(asked.aLong[0]);
  CheckIntro(clans.realm, asked.aString[0]);
  clan.flag = Int32(asked.aLong[0]);
  clan.intro = AsWritten(asked.aString[0]);
  TellMembers(clans, clan);
  reply.Add(CommonVector({clan.flag}, {asked.aString[0]}));
}

void CheckIn(Clans& clans, Player& player, Reply& reply) {
  Clan& clan = clans.Of(player);
  if (HasCheckedIn(player)) throw Refusal("Hôm nay bạn đã điểm danh", "ថ្ងៃនេះអ្នកបានចុះវត្តមានហើយ");
  player.OfToday<ClanCheckIn>().isDone = true;
  const auto exp = clans.realm.Setting("config_clan")["pointCheck"].Int64();
  clans.Grow(clan, exp);
  ShowClanDots(clans, player);
  reply.Add(CommonVector(
      Joined({clan.level, clan.exp, MostExp(clan), exp},
             player.Receive({BonusModel::BONUS_ITEM, Items::kClanCoin, kCoinsOfACheckIn}))));
}

void TellAll(const Clans& clans, const Player& player, const Clan& clan, Reply& reply) {
  auto told = InShort(clans, clan, player);
  for (const auto& event : clan.log)
    told.activityLog.push_back(Decimal(event.moment * 1000) + "_" + event.who + " " +
                               event.did.For(player));
  reply.Add(told);
}

// First those in which the companions are, by their ids; then two without a free place.
void FoundFirstClans(Clans& clans) {
  const auto found = [&clans](Clan clan) {
    clan.id = ++clans.lastId;
    clans.all.emplace(clan.id, std::move(clan));
  };
  found({.flag = 3005,
         .name = "Đom Đóm",
         .intro = {"Cùng thắp sáng đêm Tavik!", "បំភ្លឺយប់តាវិក!"},
         .level = 4,
         .exp = 320,
         .dedication = 150,
         .activity = 370});
  found({.flag = 6002,
         .name = "Sen Hồng",
         .intro = {"Ai cũng được chào đón.", "ស្វាគមន៍ទាំងអស់គ្នា!"},
         .level = 2,
         .exp = 90,
         .activity = 40});
  found({.flag = 1009,
         .name = "Sao Mai",
         .intro = {"Dậy sớm!", "ក្រោកពីព្រលឹម!"},
         .level = 1,
         .strangers = 20});
  found({.flag = 4011,
         .name = "Trăng Rằm",
         .intro = {"Cả bang đều bận.", "សមាជិកទាំងអស់រវល់។"},
         .level = 5,
         .strangers = 25});
  for (auto& [account, player] : clans.realm.players)
    if (Clan* clan = clans.Find(ClanOf(player))) {
      Clans::Note(*clan, player, {"vào bang", "ចូលក្រុម"});
      clans.GiveBenefits(player);
    }
  // One of the two has joined another clan meanwhile.
  for (const char* account : {"companion11", "companion9"})
    clans.Of(clans.realm.players.at("veteran"))
        .applicants.push_back(clans.realm.players.at(account).user.id);
}

}  // namespace

Clan* Clans::Find(std::int64_t id) {
  const auto clan = all.find(Int32(id));
  return clan == all.end() ? nullptr : &clan->second;
}

Clan& Clans::Of(const Player& player) {
  Clan* clan = Find(ClanOf(player));
  if (!clan) throw Refusal("Bạn chưa vào bang hội nào", "អ្នកមិនទាន់ចូលក្រុមណាទេ");
  return *clan;
}

ClanRole Clans::RoleOf(const Player& player) {
  return player.user.clanInfo ? ClanRole{Int32(player.user.clanInfo->aLong[1])} : NONE;
}

List<Player*> Clans::MembersOf(const Clan& clan) const {
  List<Player*> members;
  for (auto& [account, player] : realm.players)
    if (ClanOf(player) == clan.id) members.push_back(&player);
  std::ranges::stable_sort(members, std::greater(), [](const Player* player) {
    return std::pair(RoleOf(*player), player->user.level);
  });
  return members;
}

void Clans::Enter(const Clan& clan, Player& player, ClanRole role) {
  player.user.clanInfo =
      Make<CommonVector>(List<std::int64_t>{clan.id, static_cast<int>(role), 0, clan.flag},
                         List<std::string>{clan.name});
}

void Clans::Admit(Clan& clan, Player& player) {
  Enter(clan, player, MEMBER);
  GiveBenefits(player);
  Note(clan, player, {"vào bang", "ចូលក្រុម"});
  ShowClanDots(*this, player);
  const std::string notice = Phrase{"Bạn đã vào bang ", "អ្នកបានចូលក្រុម "}.For(player);
  realm.Tell(player, IAction::CHAT_CLAN_ACCEPT_MEMBER,
             CommonVector({static_cast<int>(MEMBER), clan.id, clan.flag},
                          {notice + clan.name, clan.name}));
  realm.Did(player, IAction::CHAT_CLAN_ACCEPT_MEMBER);
}

void Clans::Remove(Player& player) {
  Clan& clan = Of(player);
  const bool wasLeader = RoleOf(player) == LEADER;
  player.user.clanInfo = nullptr;
  GiveBenefits(player);
  const auto rest = MembersOf(clan);
  if (rest.empty() && clan.strangers == 0) {
    all.erase(clan.id);
    return;
  }
  Note(clan, player, {"rời bang", "ចាកចេញពីក្រុម"});
  if (wasLeader) Enter(clan, *rest[0], LEADER);
}

void Clans::Grow(Clan& clan, std::int64_t exp) {
  const int level = clan.level;
  for (clan.exp += exp; clan.exp >= MostExp(clan) && clan.level < kMostLevel; ++clan.level)
    clan.exp -= MostExp(clan);
  clan.exp = std::min(clan.exp, MostExp(clan));
  if (clan.level == level) return;
  for (Player* member : MembersOf(clan)) GiveBenefits(*member);
}

void Clans::GiveBenefits(Player& player) {
  player.fromClan.clear();
  const Clan* clan = Find(ClanOf(player));
  const auto benefits = realm.Setting("config_clan")["clanWelfare"];
  for (int i = 0; clan && i < benefits.Size(); ++i)
    if (benefits[i]["point"].Int() > 0 && benefits[i]["level"].Int() <= clan->level)
      player.fromClan = Joined(std::move(player.fromClan),
                               {benefits[i]["point"].Int64(), benefits[i]["num"].Int64()});
  player.UpdatePoint();
}

void Clans::Note(Clan& clan, const Player& who, const Phrase& did) {
  clan.log.insert(clan.log.begin(), {Realm::Now(), who.user.name, did});
}

void AddClans(Realm& realm) {
  const auto clans = std::make_shared<Clans>(realm);
  FoundFirstClans(*clans);
  realm.EachDay([clans](Player& player, const CommonVector&) { ShowClanDots(*clans, player); });

  const auto on = [&realm, clans](int id, auto work) {
    realm.On(id, [clans, work](Player& player, const CommonVector& asked, Reply& reply) {
      work(*clans, player, asked, reply);
    });
  };
  on(IAction::CLAN_CREATE, FoundClan);
  on(IAction::CLAN_RESPONE_APPLICATION, AnswerApplicant);
  on(IAction::CLAN_SET_ROLE, SetRole);
  on(IAction::CLAN_CHANGE_AVATAR_INTRO, ChangeLook);
  on(IAction::CLAN_SEARCH, [](Clans& clans, Player& player, const CommonVector& asked,
                              Reply& reply) { Search(clans, player, asked.aString[0], reply); });
  realm.On(IAction::CLAN_REQUEST_APPLY,
           [clans](Player& player, const CommonVector& asked, Reply& reply) {
             Apply(clans, player, asked.aLong[0], reply);
           });
  on(IAction::CLAN_KICK_MEMBER, [](Clans& clans, Player& player, const CommonVector& asked,
                                   Reply& reply) { Expel(clans, player, asked.aLong[0], reply); });
  on(IAction::CLAN_CHANGE_NAME,
     [](Clans& clans, Player& player, const CommonVector& asked, Reply& reply) {
       Rename(clans, player, asked.aString[0], reply);
     });
  on(IAction::CLAN_CHECKIN, [](Clans& clans, Player& player, const CommonVector&, Reply& reply) {
    CheckIn(clans, player, reply);
  });
  on(IAction::CLAN_LEAVE, [](Clans& clans, Player& player, const CommonVector&, Reply& reply) {
    clans.Remove(player);
    ShowClanDots(clans, player);
    reply.Add(CommonVector());
  });
  on(IAction::CLAN_APPLICATION_LIST,
     [](Clans& clans, Player& player, const CommonVector&, Reply& reply) {
       PbListUser list;
       for (const int id : Led(clans, player, ELDER).applicants)
         list.aUser.push_back(Seen(clans.realm, Person(clans.realm, id), player));
       reply.Add(list);
     });
  on(IAction::CLAN_MEMBER_LIST,
     [](Clans& clans, Player& player, const CommonVector&, Reply& reply) {
       const Clan& clan = clans.Of(player);
       auto told = InShort(clans, clan, player);
       for (const Player* member : clans.MembersOf(clan)) told.member.push_back(Portrayed(*member));
       reply.Add(told);
     });
  on(IAction::CLAN_INFO, [](Clans& clans, Player& player, const CommonVector&, Reply& reply) {
    TellAll(clans, player, clans.Of(player), reply);
  });
  AddClanSkills(clans);
  AddClanWork(clans);
  AddClanBeast(clans);
}
