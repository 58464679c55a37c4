#pragma once
#include "model/ItemsModel.h"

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

  // What is offered: entries with what they add.
  static Ptr<BonusModel> ParseBonusPreview(const List<std::int64_t>& list);
  // What was received: entries with the new totals as well. They go to the user and the inventory
  // when asked, and the details of new equipment and pets are requested, unless Give has done so.
  static Ptr<BonusModel> ParseBonusReceived(const List<std::int64_t>& list,
                                            bool addBonusToInventory);
  // Books what an answer or a push gives, an equal list each time anew.
  static void Give(const List<std::int64_t>& list);
  static Ptr<BonusModel> RandomBonus(int numBonus);

  // One entry from `cursorIndex` on. Answers the index behind it, or the cursor when no entry
  // begins with such an id.
  static int FetchBonusItemPreview(BonusModel& model, const List<std::int64_t>& list,
                                   int cursorIndex, int rewardIndex);
  static int FetchBonusItemReceived(BonusModel& model, const List<std::int64_t>& list,
                                    int cursorIndex, int rewardIndex, bool addBonusToInventory);

  // The items to show, in the order of the list. Entries that add nothing count only when asked.
  List<Ptr<Record>> ToListModelObject(bool getNegativeItemNumber) const;
  List<Ptr<ItemsModel>> ToListItemsModelObject(bool getNegativeItemNumber) const;
  int GetTotalItemForIterate() const;  // of all entries; pets count twice
  bool IsEmpty() const;                // nothing worth showing
  bool HasGreaterThanZeroItem() const { return !ToListItemsModelObject(false).empty(); }
  static std::int64_t GetNumberPreview(const ItemsModel& model) { return model.m_Number; }
  // What the first such entry adds, or 0.
  std::int32_t GetNumberBonusItemConsumByKey(std::int32_t itemKey) const;
  std::int32_t GetNumberBonusItemShardByKey(std::int32_t itemKey) const;
  std::int32_t GetNumberBonusItemFarmByTypeKey(ItemFarmType type, std::int32_t itemKey) const;

  static void UpdateAvatarToGameContext(AvatarType type, std::int32_t avatarId);
  static void UpdateVipExpToGameContext(std::int32_t levelVip, std::int32_t vipExp);
};
