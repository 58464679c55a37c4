#pragma once
#include "model/EnumType.h"

// An entry of a reward; the index is its place in the flat list.
struct BonusEntry {
  std::int32_t m_IndexReward = 0;
};

struct BonusItemEquipment : BonusEntry {
  std::int32_t m_ItemId = 1;
  std::int32_t m_ItemKey = 1;
  std::int32_t m_Level = 0;
  std::int64_t m_TimeExpire = 0;
  bool isLock = false;
};

struct BonusHero : BonusEntry {
  std::int32_t m_HeroId = -1;
  std::int32_t m_ItemKey = 1;
};

struct BonusItemConsumable : BonusEntry {
  std::int32_t m_ItemKey = 1;
  std::int64_t m_NumberAdd = 0;
  std::int64_t m_NumberCurrent = -1;
};

struct BonusWeapon : BonusEntry {
  std::int64_t m_NumberAdd = 0;
  std::int32_t m_WeaponKey = 1;
};

struct BonusAvatar : BonusEntry {
  AvatarType m_TypeAvatar = AvatarType::HERO;
  std::int32_t m_AvatarId = -1;
};

struct BonusVipExp : BonusEntry {
  std::int32_t m_NumberAdd = 0;
  std::int32_t m_NumberCurrent = -1;
};

struct BonusPet : BonusEntry {
  std::int32_t petId = 1;
  PetType petType = PetType(-1);
};

struct BonusSkin : BonusEntry {
  SkinType m_ItemType = SkinType::CHARACTER;
  std::int32_t m_ItemId = 0;
};

struct BonusItemFarm : BonusEntry {
  ItemFarmType m_Type = ItemFarmType::NONE;
  std::int32_t m_ItemKey = 0;
  std::int32_t m_NumberAdd = 0;
  std::int32_t m_NumberCurrent = 0;
};

struct BonusShard : BonusEntry {
  ShardType m_Type = ShardType::NONE;
  std::int32_t m_ItemKey = 0;
  std::int32_t m_NumberAdd = 0;
  std::int32_t m_NumberCurrent = 0;
};

// A reward: flat numbers from the server or a setting, sorted into entries.
struct BonusModel : Record {
  // What an entry of the flat list begins with.
  static constexpr std::int32_t BONUS_GOLD = 1, BONUS_GEM = 2, BONUS_ITEM_EQUIPMENT = 3,
                                BONUS_EXP = 4, BONUS_HERO = 5, BONUS_ITEM = 6, BONUS_WEAPON = 7,
                                BONUS_AVATAR = 8, BONUS_VIP_EXP = 9, BONUS_PET = 10,
                                BONUS_SKIN = 11, BONUS_ITEM_FARM = 12, BONUS_SHARD = 14,
                                BONUS_RUBY = 15;

  List<BonusItemEquipment> m_LstBonusItemEquipment;
  List<BonusHero> m_LstBonusHero;
  List<BonusItemConsumable> m_LstBonusItem;  // and the counted currencies
  List<BonusWeapon> m_LstBonusWeapon;
  List<BonusAvatar> m_LstBonusAvatar;
  List<BonusVipExp> m_LstBonusVipExp;
  List<BonusPet> m_LstBonusPet;
  List<BonusSkin> m_LstBonusSkin;
  List<BonusItemFarm> m_LstBonusItemFarm;
  List<BonusShard> m_LstBonusShard;
  List<std::string> m_ListBonusInfo;  // short notes of what was received
};
