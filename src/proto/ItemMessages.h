#pragma once
// What a player holds.
#include "proto/Message.h"

// A consumable.
struct PbItem final : Message {
  std::int32_t id = 0;  // item key
  std::int32_t type = 0;
  std::int32_t number = 0;
  std::string data;
  CODED
};

struct PbListItem final : Message {
  List<PbItem> item;
  CODED
};

// A piece of equipment or an accessory.
struct PbItemEquipment final : Message {
  std::int64_t id = 0;  // of this very piece
  std::int32_t itemKey = 0;
  std::int32_t level = 0;
  bool lock = false;
  List<std::int32_t> point;  // triples of idRes, point and value in hundredths; the main stat first
  std::int64_t expire = 0;   // Unix seconds
  bool lockDestroy = false;
  std::int32_t bless = 0;
  CODED
};

// Answers ITEM_EQUIPMENT_INFOR.
struct PbListItemEquipment final : Message {
  List<PbItemEquipment> itemEquip;
  CODED
};

struct PbHero final : Message {
  std::int32_t heroId = 0;
  List<std::int32_t> skins;
  List<std::int32_t> itemEquipId;  // pieces of equipment worn
  CODED
};

struct PbListHero final : Message {
  List<PbHero> aHero;
  CODED
};

// A pet or a monster.
struct PbPet final : Message {
  std::int32_t id = 0;
  std::int32_t type = 0;  // PetType
  std::int32_t star = 0;
  std::int32_t hp = 0;
  std::int32_t maxHp = 0;
  std::int64_t power = 0;
  List<std::int32_t> bonusStar;
  CODED
};

// Answers PET_INFO.
struct PbListPet final : Message {
  List<PbPet> pets;
  CODED
};

// Shards of one kind.
struct PbPiece final : Message {
  std::int32_t type = 0;
  std::int32_t id = 0;
  std::int32_t number = 0;
  CODED
};

struct PbUserWeapon final : Message {
  std::int32_t id = 0;
  std::int32_t level = 0;
  std::int32_t number = 0;
  std::int32_t isEquid = 0;  // 1: equipped
  float timeCd = 0;          // cooldown of its skill
  std::int32_t bless = 0;
  CODED
};

// Answers WEAPON_INFO.
struct PbListUserWeapon final : Message {
  List<PbUserWeapon> weapons;
  CODED
};

struct PbItemPoint final : Message {
  std::int32_t itemKey = 0;
  std::int64_t number = 0;
  CODED
};

struct PbListItemPoint final : Message {
  List<PbItemPoint> itemPoints;
  CODED
};

struct PbItemFarm final : Message {
  std::int32_t type = 0;  // ItemFarmType
  std::int32_t id = 0;
  std::int32_t number = 0;
  CODED
};

struct PbListItemFarm final : Message {
  List<PbItemFarm> itemFarms;
  CODED
};
