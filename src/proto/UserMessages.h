#pragma once
// Accounts, users and their progress.
#include "proto/Envelopes.h"
#include "proto/ItemMessages.h"

struct PbRegister final : Message {
  std::string username;
  std::string password;
  std::string phone;
  std::string salt;
  std::string checksum;
  std::string udid;
  std::string os;
  std::string device;
  std::string version;
  std::string operatorName;
  std::string cp;
  CODED
};

// The player or somebody else.
struct PbUser final : Message {
  std::int32_t id = 0;
  std::string username;
  std::string name;  // empty until the character is created
  std::int64_t gold = 0;
  std::int64_t gem = 0;
  std::int64_t exp = 0;
  std::int32_t level = 0;
  List<std::int32_t> avatar;   // kind (0 hero, 1 special), picture, hero in use, frame
  List<std::int32_t> vip;      // level, experience
  Ptr<CommonVector> clanInfo;  // [clan, position, rank, flag], [name]
  Ptr<CommonVector> info;
  List<std::int32_t> petId;
  std::string facebook;
  Ptr<CommonVector> userInfo;
  List<PbUserWeapon> weapons;
  std::int32_t rank = 0;           // place in the ranking being shown
  std::string desc;                // the profile's introduction
  List<std::int32_t> weaponEquip;  // weapon, level, weapon, level...
  List<std::int64_t> point;        // the stat vector
  std::int64_t timeLastAction = 0;
  std::int32_t honor = 0;
  std::int64_t power = 0;
  List<std::int32_t> itemEquip;
  List<std::int32_t> channel;  // 1 when online, channel
  std::int64_t pointRank = 0;  // points in a ranking, or contribution to the clan
  std::int32_t arenaRank = 0;
  std::int64_t ruby = 0;
  List<std::int32_t> pet;  // the pet that walks along; 0 or less: none
  CODED
};

// Answers LOGIN_GAME and CREATE_NAME.
struct PbLoginGame final : Message {
  std::string session;  // authorises every later request; void in an answer to CREATE_NAME
  Ptr<PbUser> user;
  std::int32_t season = 0;  // of the farm
  CODED
};

// Answers the friend lists, user rankings, clan applications and contributions.
struct PbListUser final : Message {
  List<PbUser> aUser;
  Ptr<PbUser> myInfo;  // the player's own place in a ranking
  CODED
};

// Answers USER_DATA_INFO, once per login.
struct PbUserData final : Message {
  std::int32_t lvGachaWeapon = 0;  // summon levels
  std::int32_t lvGachaPet = 0;
  std::int32_t lvTraining = 0;
  std::int32_t maxlvTraining = 0;
  std::int32_t numPointLevel = 0;  // level points to spend
  std::int32_t stone = 0;          // summon stones
  std::int32_t stoneVip = 0;
  Ptr<PbListItem> items;
  Ptr<PbListItemEquipment> itemEquipments;
  List<PbItemEquipment> aItemEquip;  // worn by the player; heroes wear more
  List<PbItemPoint> aItemPoint;
  List<PbItemFarm> aItemFarm;
  List<PbPiece> aItemPiece;  // shards
  List<PbPet> aPet;          // pets and monsters
  List<PbHero> aHero;
  std::int32_t tutorial = 0;  // current step
  List<std::int32_t> dameSkins;
  std::int32_t dameSkinEquip = 0;
  List<std::int32_t> bossGod;
  List<std::int32_t> chatFrames;
  std::int32_t chatFrameEquip = 0;
  List<std::int32_t> trials;  // movement trails
  std::int32_t trialEquip = 0;
  CODED
};

// A stat that gold or level points raise.
struct PbStat final : Message {
  std::int32_t id = 0;
  std::int32_t status = 0;  // 0: locked
  std::int32_t level = 0;
  List<std::int32_t> condition;  // what unlocks it
  std::int32_t maxLevel = 0;
  std::int64_t pointPer = 0;  // gained per level, in hundredths
  List<float> formula;        // [a, b, c]: level L costs a L² + b L + c gold
  CODED
};

// Answers GOLD_STAT_STATUS and LEVEL_STAT_STATUS.
struct PbListStat final : Message {
  List<PbStat> aStat;
  CODED
};

struct PbCharacterInfo final : Message {
  std::int32_t id = 0;
  std::string name;
  std::int32_t team = 0;
  List<std::int32_t> avatar;
  List<std::int32_t> aItem;
  List<std::int64_t> point;
  CODED
};
