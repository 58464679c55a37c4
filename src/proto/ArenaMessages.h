#pragma once
// The arena, and how a battle ended.
#include "proto/UserMessages.h"

// Answers ARENA_STATUS and ARENA_REFRESH, which fills the opponents only.
struct PbArena final : Message {
  std::int64_t timeRemain = 0;  // seconds
  std::int32_t myRank = 0;
  std::int32_t myPoint = 0;
  List<PbUser> opponents;
  std::int32_t feeTicket = 0;
  std::int32_t curBuyTicket = 0;
  std::int32_t maxBuyTicket = 0;
  bool hasDefense = false;
  List<std::int32_t> defenseTeam;  // each hero with three weapons, then pet and monster
  CODED
};

struct PbArenaWeapon final : Message {
  std::int32_t id = 0;  // 0 or less: none
  std::int32_t slot = 0;
  std::int32_t level = 0;
  CODED
};

struct PbArenaHeroInfo final : Message {
  std::int32_t avatar = 0;  // hero id
  List<PbArenaWeapon> weapons;
  CODED
};

struct PbArenaPetInfo final : Message {
  std::int32_t avatar = 0;  // pet id
  std::int32_t star = 0;
  CODED
};

// Answers ARENA_PLAYER_INFO.
struct PbArenaTeamInfo final : Message {
  std::int32_t team = 0;
  List<PbArenaHeroInfo> heroes;
  List<PbArenaPetInfo> pets;  // pet, monster
  CODED
};

struct PbBattleArenaUserInfo final : Message {
  List<std::int32_t> avatar;  // as in PbUser
  std::int32_t level = 0;
  std::int32_t vip = 0;
  std::string name;
  std::int32_t rankPoint = 0;
  CODED
};

struct PbBattleArenaWeapon final : Message {
  std::int32_t id = 0;
  std::int32_t slot = 0;
  std::int32_t level = 0;
  List<std::int32_t> shots;
  CODED
};

struct PbBattleArenaHero final : Message {
  std::int32_t id = 0;
  std::int32_t avatar = 0;    // 0 or less: no unit
  std::int32_t heroType = 0;  // 7: pet, others: monster
  std::int32_t slot = 0;
  std::int32_t level = 0;
  List<std::int64_t> point;
  List<float> pos;
  List<float> direction;
  Ptr<CommonVector> info;  // pairs of stat and value
  List<PbBattleArenaWeapon> weapons;
  CODED
};

struct PbBattleListArenaHero final : Message {
  List<PbBattleArenaHero> team;
  CODED
};

// Answers ARENA_ATTACK.
struct PbBattleArena final : Message {
  List<std::int32_t> mapInfo;  // as INIT_MAP answers
  Ptr<PbBattleArenaUserInfo> myInfo;
  Ptr<PbBattleArenaUserInfo> oppInfo;
  Ptr<PbBattleListArenaHero> myTeam;
  Ptr<PbBattleListArenaHero> oppTeam;
  std::int32_t time = 0;
  CODED
};

struct PbHistory final : Message {
  bool isAttack = false;
  std::int32_t targetId = 0;  // the defender
  std::int32_t status = 0;    // 1: the attacker won
  std::int32_t timeAttack = 0;
  std::int32_t point1 = 0;  // won or lost by the player
  std::int32_t point2 = 0;  // and by the opponent
  std::int64_t time = 0;
  Ptr<PbUser> user;  // the opponent
  std::int32_t myPoint = 0;
  CODED
};

// Answers ARENA_HISTORY.
struct PbListHistory final : Message {
  List<PbHistory> history;
  CODED
};

// Pushed by END_GAME.
struct PbEndGame final : Message {
  std::int32_t popupId = 0;  // 2 death, 3 end of battle, 4 tower; others: none
  std::string battleKey;     // ..._room type_room mode
  bool isWin = false;
  std::string message;
  List<std::int64_t> bonus;  // received form
  std::int32_t time = 0;     // seconds
  std::int32_t perDame = 0;  // damage dealt, per cent
  std::int32_t star = 0;
  Ptr<CommonVector> info;  // arena: points won by both; tower: enemies destroyed, enemies
  CODED
};
