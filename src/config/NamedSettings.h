#pragma once
// The named settings: one JSON object for each key of the settings table, mapped by member name.
// What is called a reward list or a price is the flat form of BonusModel.
#include "engine/Geometry.h"
#include "engine/Use.h"

// A row of the settings table.
struct DataConfigDev : Record {
  static constexpr auto KEY_CONFIG_LUCKY_SPIN = "config_luckySpine";
  static constexpr auto KEY_SMITHY = "config_smithy";
  static constexpr auto KEY_ACHIVEMENT = "config_achievement";
  static constexpr auto KEY_CLAN = "config_clan";
  static constexpr auto KEY_GACHA = "config_gacha";
  static constexpr auto KEY_DAILY_QUEST = "config_quest";
  static constexpr auto KEY_EVENT_BUY_GOLD = "config_daily";
  static constexpr auto KEY_CONFIG_EVENT = "config_event";
  static constexpr auto KEY_CONFIG_FARM = "config_farm";
  static constexpr auto KEY_CONFIG_LOTTERY = "config_lottery";
  static constexpr auto KEY_TOWER = "config_tower";
  static constexpr auto KEY_FEATURE = "config_feature";
  static constexpr auto KEY_ARENA = "config_arena";
  static constexpr auto KEY_PET = "config_pet";
  static constexpr auto KEY_CONFIG_FARM_QUEST = "config_farmQuest";
  static constexpr auto KEY_CONFIG_USER = "config_user";
  static constexpr auto KEY_CONFIG_AWAKE_CLIENT = "config_clientAwake";
  static constexpr auto KEY_CONFIG_LANGUAGE = "language";

  std::string m_KeyConfig;
  std::string m_Data;

  DESCRIBED
};

struct ConfigBonusNormal : Record {
  std::int32_t levelMax = 0;
  List<std::int32_t> chance;
  List<List<std::int32_t>> bonus;

  DESCRIBED
};

struct ConfigLuckySpin : Record {
  std::int32_t timeFreeRefresh = 0;
  std::int32_t priceChip = 0;  // gems for one coin
  List<std::int32_t> casinoRate;
  std::int32_t feeRefresh = 0;   // gems
  List<std::int32_t> feeRotate;  // coins for one spin, for ten
  List<Ptr<ConfigBonusNormal>> bonusNormal;

  DESCRIBED
};

// ---- Smithy

// Equipment of one rank becomes the next.
struct SmithyCreateData : Record {
  std::int32_t rank = -1;
  std::int32_t gold = -1;
  List<std::int32_t> item;  // consumable, count, consumable, count...
  List<std::int32_t> material;
  float perXu = -1;  // per cent that each smithy coin adds

  DESCRIBED
};

// Levelling up equipment of one rank; the lists go by its present level.
struct SmithyUpgradeData : Record {
  std::int32_t rank = -1;
  List<std::int32_t> perUp;  // success, per cent
  List<float> perXu;         // per cent that each smithy coin adds
  List<std::int32_t> gold;
  List<List<std::int32_t>> stone;     // consumable, count
  List<List<std::int32_t>> treasure;  // the same for treasures

  DESCRIBED
};

// What dismantled equipment of one rank yields.
struct SmithyDecayData : Record {
  std::int32_t rank = -1;
  std::int32_t stone = -1;
  std::int32_t stoneVip = -1;
  std::int32_t gold = -1;

  DESCRIBED
};

// Making weapons of pieces, by the pieces' rank - 1.
struct SmithyMakeWeaponData : Record {
  List<std::int32_t> gold;
  List<float> perXu;
  List<std::int32_t> per;
  List<std::int32_t> item;

  DESCRIBED
};

// Refining pieces, by their rank - 1.
struct SmithyMakeShardData : Record {
  List<std::int32_t> gold;
  List<float> perXu;
  List<std::int32_t> per;
  List<std::int32_t> item;

  DESCRIBED
};

struct SmithyUpgradeWeaponData : Record {
  List<std::int32_t> per;      // success, per cent, by weapon level
  List<std::int32_t> perGold;  // for each weapon rank, by weapon level
  List<float> perXu;           // per cent that each smithy coin adds, by weapon rank - 1

  DESCRIBED
};

// Combining stones, by their rank - 1.
struct SmithyCombineData : Record {
  List<std::int32_t> per;  // stones for one
  List<std::int32_t> gold;

  DESCRIBED
};

struct SmithyFunctionData : Record {
  List<Ptr<SmithyCreateData>> dataCreate;
  List<Ptr<SmithyUpgradeData>> dataUpLevel;
  List<Ptr<SmithyDecayData>> dataDecay;
  Ptr<SmithyMakeWeaponData> dataMakeWeapon = Make<SmithyMakeWeaponData>();
  Ptr<SmithyMakeShardData> dataMakePiece = Make<SmithyMakeShardData>();
  Ptr<SmithyUpgradeWeaponData> dataUp2 = Make<SmithyUpgradeWeaponData>();
  Ptr<SmithyCombineData> dataCombine = Make<SmithyCombineData>();

  DESCRIBED
};

// ---- Summon

struct SummonLevel : Record {
  std::int32_t level = 0;
  std::int32_t number = 0;
  List<std::int32_t> bonus;
  List<std::int32_t> summonRate;  // of each rank, in tenths of a per cent

  DESCRIBED
};

struct SummonData : Record {
  List<std::int32_t> prices;
  List<std::int32_t> summonStone;  // stone factor of a weapon's level-up, by its rank - 1
  std::int32_t perPiece = 0;
  List<Ptr<SummonLevel>> summonLevel;  // of upgrade stones; the first rate is of rank 1
  List<Ptr<SummonLevel>> summonPiece;  // of weapon pieces; the first rate is of rank 2

  DESCRIBED
};

// A line of the summon's table of chances.
struct CellSummonData : Record {
  CellSummonData(std::int32_t rank, std::string chance);

  std::int32_t id;  // the rank
  std::string per;
  Color textColor;
  std::string name;
};

// ---- Clans, quests and events

struct DataConfigAchievement : Record {
  std::int32_t maxPoint = -1;     // fills one tab's bar
  std::int32_t maxAllPoint = -1;  // fills the bar of all

  DESCRIBED
};

// What a clan of that level gives its members.
struct ClanWelfare : Record {
  std::int32_t level = 0;
  std::int32_t num = 0;
  std::string desc;        // {0} is the amount
  std::int32_t point = 0;  // a stat; 0 or less for none

  DESCRIBED
};

struct ClanConfig : Record {
  std::int32_t maxMember = -1;
  std::int32_t clanNameLength = -1;
  std::int32_t introLength = -1;
  std::int32_t levelCreateClan = -1;
  std::int32_t feeCreate = -1;      // gems
  std::int32_t feeChangeName = -1;  // gems
  std::int32_t feeReset = -1;
  std::int32_t masterSkill = -1;
  std::int32_t pointCheck = -1;
  std::int32_t openBoss = -1;
  std::int32_t maxNumAtk = -1;
  std::int32_t maxMemberAttack = -1;
  List<Ptr<ClanWelfare>> clanWelfare;

  DESCRIBED
};

// The chests of the two quest boards: reward lists, and the points that open them.
struct ConfigDailyQuest : Record {
  List<List<std::int32_t>> aBonusQuest;
  List<std::int32_t> pointState;
  List<List<std::int32_t>> aBonusQuestC;
  List<std::int32_t> pointStateC;

  DESCRIBED
};

// The day's gold exchanges, in order.
struct EventBuyGoldData : Record {
  List<std::int32_t> gemFee;
  List<std::int32_t> goldBuy;

  DESCRIBED
};

struct ConfigEventModel : Record {
  List<List<std::int32_t>> bonus1hour;  // reward lists of the time online
  List<List<std::int32_t>> bonus14day;  // reward lists of the check-in
  List<std::int32_t> feeReTick;         // gems; the second is for one missed day
  std::int32_t timeExpire14Day = 0;
  List<std::int32_t> bonusEatLunch;
  List<std::int32_t> bonusEatDinner;

  DESCRIBED
};

struct ConfigLottery : Record {
  std::int32_t feeMini = 0;
  std::int32_t feeNormal = 0;
  std::int32_t feeSpecial = 0;
  std::int32_t maxBuyMini = 0;
  std::int32_t maxBuyNormal = 0;
  std::int32_t maxBuySpecial = 0;
  List<List<std::int32_t>> bonusMini1;
  List<List<std::int32_t>> bonusMini2;
  List<List<std::int32_t>> bonusMini3;
  List<List<std::int32_t>> bonusMini4;
  List<List<std::int32_t>> bonusMini5;
  List<std::int32_t> bonusNormal;

  DESCRIBED
};

// ---- Farm and pets

struct ConfigFarm : Record {
  std::int32_t maxLand = 0;
  List<List<std::int32_t>> feeBuyLand;  // the next plot's price, by the plots owned
  std::int32_t maxPerSecondWater = 0;   // the watering stage, in per cent of the growing time
  float noWater = 0;
  float noSeason = 0;  // the loss out of season; shown times ten
  std::int32_t dayAliveTree = 0;
  List<List<float>> landPosition;

  // (0, 0) for a plot without a place.
  Vector2 GetPosLand(std::int32_t plot) const;

  DESCRIBED
};

struct ConfigBonusFarmQuest : Record {
  List<std::int32_t> diamond;
  std::int32_t arenaCard = 0;
  std::int32_t bossTicker = 0;
  std::int32_t casinoChip = 0;
  std::int32_t toolBag = 0;
  std::int32_t basicScroll = 0;
  std::int32_t superScroll = 0;
  std::int32_t bagOre1 = 0;
  std::int32_t bagOre2 = 0;
  std::int32_t bagOre3 = 0;
  std::int32_t bagOre4 = 0;
  std::int32_t bagOre5 = 0;

  DESCRIBED
};

struct ConfigFarmQuest : Record {
  std::int32_t feeRefresh = 0;  // gems for one order
  std::int32_t maxStore = 0;
  List<std::int32_t> feeSpeedup;
  List<Ptr<ConfigBonusFarmQuest>> bonusFarmQuest;
  List<std::int32_t> requireStar;
  List<std::int32_t> timeComplete;
  List<float> farmQuestRate;
  List<std::int32_t> requireNumberItem;

  DESCRIBED
};

struct FeeUp : Record {
  std::int32_t piece = 0;
  std::int32_t gold = 0;
  std::int32_t monsterGem = 0;

  DESCRIBED
};

// The price of the next star, by the stars it has.
struct FeeUpStarMonsterAndPet : Record {
  std::int32_t rank = 0;
  List<Ptr<FeeUp>> fee;

  DESCRIBED
};

struct ConfigPetAndMonster : Record {
  List<Ptr<FeeUpStarMonsterAndPet>> feeUpStarsMonster;
  List<std::int32_t> ratePet;
  List<Ptr<FeeUpStarMonsterAndPet>> feeUpStarsPet;
  List<std::int32_t> numberShowByStar;  // how many roam the hunt's map, by rank - 1
  List<std::int32_t> bonusStar;

  DESCRIBED
};

// ---- Battles

struct ConfigTower : Record {
  std::int32_t maxKey = 0;
  List<std::int32_t> feeBuyKey;  // a price
  std::int32_t timeReceiveKey = 0;
  std::int32_t maxBuyKey = 0;

  DESCRIBED
};

// The reward of the ranks in a band.
struct ArenaBonus : Record {
  std::int32_t from = 0;
  std::int32_t to = 0;
  List<std::int32_t> bonus;

  DESCRIBED
};

struct ConfigArena : Record {
  List<Ptr<ArenaBonus>> bonusDay;
  List<Ptr<ArenaBonus>> bonusWeek;
  std::int32_t feeTicket = 0;
  std::int32_t maxBuyTicket = 0;

  DESCRIBED
};

// ---- The player and the client

// What a feature needs before it opens.
struct FeatureUnlockInfo : Record {
  std::int32_t id = 0;  // a GoToFunction
  std::string name;
  List<std::int32_t> require;  // kind, value; a TypeUnlockFeature

  DESCRIBED
};

struct ConfigFeature : Record {
  List<Ptr<FeatureUnlockInfo>> features;

  DESCRIBED
};

struct ConfigUser : Record {
  List<std::int32_t> exp;           // that each level needs
  List<std::int32_t> heroStart;     // heroes to begin with
  List<std::int32_t> heroMaxPoint;  // the ends of a hero's radar chart

  DESCRIBED
};

struct ConfigAwakeClient : Record {
  std::int32_t maintenance = 0;

  DESCRIBED
};

struct ConfigLanguage : Record {
  List<std::string> fileName;  // translation sources

  DESCRIBED
};
