#pragma once
#include "localserver/Items.h"
#include "localserver/Realm.h"

// A clan. Who is in it, and as what, stands in each member's PbUser::clanInfo.
struct Clan {
  struct Event {
    std::int64_t moment;  // Unix seconds
    std::string who;
    Phrase did;
  };

  std::int32_t id = 0, flag = 0;
  std::string name;
  Phrase intro;
  std::int32_t level = 1;
  std::int64_t exp = 0;        // since the level was reached
  std::int32_t strangers = 0;  // members without an account
  List<Event> log = {};        // the latest first
  List<std::int32_t> applicants = {};
  std::int64_t dedication = 0;                         // what raises the quest house
  std::int64_t activity = 0;                           // what fills the boxes
  List<std::int64_t> callers = List<std::int64_t>(5);  // who calls the beast; 0: a free slot
};

// The book of all clans.
class Clans {
 public:
  explicit Clans(Realm& realm) : realm(realm) {}

  Clan* Find(std::int64_t id);                      // or none
  Clan& Of(const Player& player);                   // a Refusal without one
  List<Player*> MembersOf(const Clan& clan) const;  // the highest first
  static ClanRole RoleOf(const Player& player);

  void Admit(Clan& clan, Player& player);  // and tells him
  void Remove(Player& player);  // the next in rank leads on; without one the clan is no more
  // What the player's own record says of his clan.
  static void Enter(const Clan& clan, Player& player, ClanRole role);
  void Grow(Clan& clan, std::int64_t exp);
  void GiveBenefits(Player& player);  // those of his clan's level; to be called when it changes
  static void Note(Clan& clan, const Player& who, const Phrase& did);

  Realm& realm;
  std::map<std::int32_t, Clan> all;
  std::int32_t lastId = 0;  // also of those that are no more
};

void AddClanSkills(const std::shared_ptr<Clans>& clans);
void AddClanWork(const std::shared_ptr<Clans>& clans);  // quests, contributions, activities
void AddClanBeast(const std::shared_ptr<Clans>& clans);
void AttackBeast(Realm& realm, Player& player, Reply& reply);
