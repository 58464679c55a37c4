/*
 * Fills the realm with sample accounts and tells other code what may be seen of them. AddCompany
 * has Settle make each account, with its level, weapons, clothes, pet and clan, and has Provide
 * stock the two owners' bags on top of that. The functions after it read the same player records:
 * Person finds one by id, and Seen makes the view that one reader gets, with intro, presence and
 * ranks filled in. A clan stands here only as the numbers and the name in clanInfo, and the first
 * number is what ClanOf gives back.
 */
#include "localserver/Company.h"

#include <numeric>

#include "localserver/Items.h"
#include "localserver/Rankings.h"
#include "model/BonusModel.h"
#include "proto/ClanMessages.h"

namespace {

// Weapon ids run on from rank to rank, so rank r has 5 * (r - 1) + 1 to 5 * r; rank 4 has 16 to
// 20.
constexpr int kWeaponsOfARank = 5;
constexpr int kTutorialIsOver = -1;

struct ClanName {
  int id, flag;
  const char* name;
};
// The id 0 of kNone makes Settle leave clanInfo alone.
constexpr ClanName kFireflies{1, 3005, "Đom Đóm"}, kLotus{2, 6002, "Sen Hồng"}, kNone{0, 0, ""};

// Somebody who is there from the start. The password is the account's name with a 1.
struct Resident {
  std::string account, name;
  int level, hero, rank;  // the rank of weapons and clothes
  ClanName clan;
  ClanRole role;
};
const Resident kVeteran{"veteran", "Veasna", 60, 6, 4, kFireflies, ClanRole::LEADER};
const Resident kTester{"tester", "Visal", 60, 6, 4, kNone, ClanRole::NONE};
const Resident kCompanions[] = {
    {"companion", "Sokha", 38, 2, 3, kFireflies, ClanRole::CO_LEADER},
    {"companion2", "MinhAnh", 45, 3, 4, kFireflies, ClanRole::ELDER},
    {"companion3", "Rotha", 31, 5, 3, kFireflies, ClanRole::ELDER},
    {"companion4", "BaoNgoc", 27, 4, 2, kFireflies, ClanRole::MEMBER},
    {"companion5", "Vireak", 22, 1, 2, kFireflies, ClanRole::MEMBER},
    {"companion6", "ThuHa", 18, 7, 2, kFireflies, ClanRole::MEMBER},
    {"companion7", "QuangHuy", 12, 8, 1, kFireflies, ClanRole::MEMBER},
    {"companion8", "Chanthy", 64, 8, 5, kLotus, ClanRole::LEADER},
    {"companion9", "DucTri", 52, 1, 4, kLotus, ClanRole::MEMBER},
    {"companion10", "Bopha", 58, 7, 4, kNone, ClanRole::NONE},
    {"companion11", "HaiYen", 15, 2, 1, kNone, ClanRole::NONE},
    {"companion12", "Dany", 8, 3, 1, kNone, ClanRole::NONE},
};

// Gives the weapons of the second rank up to this one, raises every weapon the player has, and
// equips the highest rank only. Rank 3 receives 6 to 15, puts all at level 6 and equips 11 to 15;
// rank 1 receives nothing here.
void Arm(Player& player, int rank) {
  for (int weapon = kWeaponsOfARank + 1; weapon <= kWeaponsOfARank * rank; ++weapon)
    player.Receive({BonusModel::BONUS_WEAPON, weapon});
  // Built anew as pairs of id and level, so that it agrees with the isEquid flags set in the same
  // loop. The level has to be set before the pair is added.
  player.user.weaponEquip.clear();
  for (PbUserWeapon& weapon : player.user.weapons) {
    weapon.level = 2 * rank;
    weapon.isEquid = weapon.id > kWeaponsOfARank * (rank - 1);
    if (weapon.isEquid)
      player.user.weaponEquip.insert(player.user.weaponEquip.end(), {weapon.id, weapon.level});
  }
}

// Hat, gloves, shirt, shoes, ring and necklace.
void Dress(Player& player, int rank) {
  // The first id of each kind; the ranks follow one by one, so rank 4 takes 4, 9, 14, 19, 24 and
  // 29. A kind has five ids, and a rank above 5 would reach into the next.
  for (const int first : {1, 6, 11, 16, 21, 26}) {
    const auto piece = player.Receive({BonusModel::BONUS_ITEM_EQUIPMENT, first + rank - 1, -1, 0});
    // The hero wears the piece by the second number of what Receive hands back, so it must be
    // received first.
    player.data.aHero[0].itemEquipId.push_back(Int32(piece[1]));
  }
}

Player& Settle(Realm& realm, const Resident& who) {
  Player& player = realm.AddPlayer(who.account, who.account + "1");
  player.user.name = who.name;
  player.user.timeLastAction = Realm::Now();
  player.user.avatar[1] = player.user.avatar[2] = player.data.aHero[0].heroId = who.hero;
  player.avatars[AvatarType::HERO] = {who.hero};
  player.data.tutorial = kTutorialIsOver;
  const auto needed = Numbers(realm.Setting("config_user")["exp"]);
  // The level is reached through experience: the sum of the first level - 1 entries, so level 12
  // adds up eleven of them and level 1 none. The table must have at least that many entries. The
  // 64-bit zero makes the whole sum 64-bit.
  player.Receive(
      {BonusModel::BONUS_EXP,
       std::accumulate(needed.begin(), needed.begin() + who.level - 1, std::int64_t{0})});
  Arm(player, who.rank);
  Dress(player, who.rank);
  player.Receive({BonusModel::BONUS_PET, static_cast<int>(PetType::ANIMAL), who.hero});
  player.user.pet = {who.hero};
  // The numbers are clan id, role, 0 and flag, in this order; ClanOf relies on the id being first.
  if (who.clan.id > 0)
    player.user.clanInfo = Make<CommonVector>(
        List<std::int64_t>{who.clan.id, static_cast<int>(who.role), 0, who.clan.flag},
        List<std::string>{who.clan.name});
  player.UpdatePoint();
  return player;
}

// Some of everything.
void Provide(Realm& realm, Player& player) {
  constexpr int kSome = 20, kPets = 6, kSkins = 3;
  // A reward for each row of a table: what stands in front of its id, and behind it.
  const auto giveAll = [&](const char* table, List<std::int64_t> kind, List<std::int64_t> rest) {
    // With an id of 7, db_item gives {BONUS_ITEM, 7, 20} and db_seed gives {BONUS_ITEM_FARM, 1, 7,
    // 20}.
    for (const Json& row : realm.Rows(table)) {
      // A row without the field is given too; only a field that is there and zero leaves it out.
      if (row["showBag"].Exists() && !row["showBag"].Int()) continue;  // a currency
      player.Receive(Joined(Joined(kind, {row["id"].Int64()}), rest));
    }
  };
  giveAll("db_item", {BonusModel::BONUS_ITEM}, {kSome});
  giveAll("db_item_equipment", {BonusModel::BONUS_ITEM_EQUIPMENT}, {-1, 0});
  giveAll("db_seed", {BonusModel::BONUS_ITEM_FARM, 1}, {kSome});
  giveAll("db_item_farm", {BonusModel::BONUS_ITEM_FARM, 2}, {kSome});
  giveAll("db_item_farm_tool", {BonusModel::BONUS_ITEM_FARM, 3}, {kSome});
  giveAll("db_item_food", {BonusModel::BONUS_ITEM_FARM, 4}, {kSome});
  for (const Json& row : realm.Rows("db_piece"))
    player.Receive({BonusModel::BONUS_SHARD, row["type"].Int(), row["id"].Int(), kSome});
  for (const Json& row : realm.Rows("db_hero"))
    player.Receive({BonusModel::BONUS_HERO, row["heroId"].Int()});
  // One list may hold several rewards end to end, each starting with its type.
  for (int id = 1; id <= kPets; ++id)
    player.Receive({BonusModel::BONUS_PET, 1, id, BonusModel::BONUS_PET, 2, id});
  for (int id = 1; id <= kSkins; ++id)
    player.Receive({BonusModel::BONUS_SKIN, 2, id, BonusModel::BONUS_SKIN, 3, id,
                    BonusModel::BONUS_SKIN, 4, id, BonusModel::BONUS_AVATAR, 0, id,
                    BonusModel::BONUS_AVATAR, 1, id, BonusModel::BONUS_AVATAR, 2, id});
  player.data.dameSkinEquip = player.data.chatFrameEquip = player.data.trialEquip = 1;
  player.data.bossGod = {2, 0, 2, 2, 2};  // the next of each is a match for him
  player.Receive({BonusModel::BONUS_GOLD, 2'000'000, BonusModel::BONUS_GEM, 20'000});
  player.Receive({BonusModel::BONUS_RUBY, 2000, BonusModel::BONUS_VIP_EXP, 600});
  // Spent by the hundred: stones, coins and energy.
  for (const auto item : {Items::kOre, Items::kSmithsCoin, Items::kFineOre, Items::kClanCoin,
                          Items::kEnergy, Items::kArenaCoin, Items::kFarmCoin})
    player.Receive({BonusModel::BONUS_ITEM, item, 2000});
}

}  // namespace

// The players are keyed by account, so an id takes a walk through all of them. Somebody who has no
// name yet is refused just like an unknown id.
Player& Person(Realm& realm, std::int64_t id) {
  for (auto& [account, player] : realm.players)
    if (player.user.id == id && !player.user.name.empty()) return player;
  throw Senseless();
}

bool IsCompanion(const Player& player) {
  // Goes by how the username begins: "companion12" matches as well as "companion".
  return player.user.username.starts_with(kCompanions[0].account) && !player.isHere;
}

// Every other companion is there.
bool IsOnline(const Player& player) {
  // These are the odd ids.
  return player.isHere || (IsCompanion(player) && player.user.id % 2 == 1);
}

// A text of one's own comes before the greeting. Without one, anybody who is not a companion just
// now gives an empty text.
std::string IntroOf(const Player& player, const Player& reader) {
  const Phrase greeting{"Chào bạn!", "សួស្តី!"};
  return player.user.desc.empty() && IsCompanion(player) ? greeting.For(reader) : player.user.desc;
}

PbUser Seen(Realm& realm, const Player& player, const Player& reader) {
  // A copy, so that the greeting in the reader's language, the presence and the ranks never get
  // into the stored record.
  PbUser user = player.user;
  user.desc = IntroOf(player, reader);
  user.channel = {IsOnline(player), 1};
  TellRanks(realm, player, user);
  return user;
}

std::int64_t ClanOf(const Player& player) {
  return player.user.clanInfo ? player.user.clanInfo->aLong[0] : 0;
}

void AddCompany(Realm& realm) {
  for (const Resident& owner : {kVeteran, kTester}) Provide(realm, Settle(realm, owner));
  for (const Resident& companion : kCompanions) Settle(realm, companion);
}
