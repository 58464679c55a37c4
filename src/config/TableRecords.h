#pragma once
// The rows of the tables that describe the world, its quests and its shops. Items, heroes and pets
// are in model/.
#include <nlohmann/json_fwd.hpp>

#include "model/EnumType.h"
#include "model/PointModel.h"

namespace engine {
class Json;
}
struct PetModel;

struct EnemyModel : Record {
  std::int32_t id = 0;
  std::string name;
  std::int32_t rangeAttack = 0;
  std::int64_t hp = 0;
  std::int64_t hp_regen = 0;
  std::int64_t attack = 0;
  std::int64_t magic_attack = 0;
  std::int32_t defense = 0;
  std::int32_t magic_resist = 0;
  std::int32_t crit = 0;
  std::int32_t crit_damage = 0;
  std::int32_t agility = 0;
  std::int32_t immunity = 0;
  std::int32_t multi_shot = 1;
  std::int64_t exp = 0;
  std::int32_t pet_exp = 0;
  std::int64_t min_gold = 0;
  std::int64_t max_gold = 0;
  List<std::int32_t> box_id;
  std::int32_t boss_type = 0;
  std::int32_t map = 0;
  Faction enemyFaction = Faction::UNKNOWN;
  std::int32_t enemyRank = 0;
  std::string desc;
  SharedList<List<PointModel>> m_LstPointModel;  // its stat lines as a monster, for each star count

  // The monster that the player can keep.
  Ptr<PetModel> ParseToPetModel() const;

  DESCRIBED
};

// ---- Maps

struct Geos {
  std::int32_t type = 0;
  std::int32_t inSize = 0;
  List<float> point;
  List<float> center;
  float radius = 0;

  DESCRIBED
};

// The geometry of a room.
struct MapDataModel : Record {
  std::int32_t collider = 0;
  List<float> map;  // left, bottom, right, top
  List<Geos> geos;
  List<std::int32_t> teleports;
  List<float> initPos{0, 0};

  DESCRIBED
};

// A row of the map, boss map, campaign, campaign map and tower tables.
struct MapModel : Record {
  std::int32_t index = -1;
  std::int32_t id = 0;
  std::string name;
  SharedList<std::int64_t> bonus;         // a reward list
  SharedList<List<std::int64_t>> aBonus;  // reward lists by level
  SharedList<std::int32_t> listEnemy;
  SharedList<std::int32_t> cameraSize;  // least, greatest
  std::int32_t enable = 1;
  SharedList<std::int32_t> listMap;  // the maps of a campaign's chapter
  std::string power;
  std::int32_t conquer = 0;  // points that complete it
  std::int32_t showType = 0;
  Ptr<MapDataModel> data;
  bool isLock = false;
  std::int32_t playerCollider = 0;
  std::string descLock;
  Faction bossFaction = Faction::UNKNOWN;
  std::string descBoss;
  std::string ruleBoss;

  // A copy whose lists and geometry are this one's.
  Ptr<MapModel> Clone() const { return Make<MapModel>(*this); }
  std::string GetDesc() const;

  DESCRIBED
};

// So many of one enemy.
struct CfgEnemy {
  std::int32_t id = 0;
  std::int32_t number = 0;

  DESCRIBED
};

// A camp in a map's list.
struct MapItem : Record {
  RoomType mode = RoomType::HOME;
  std::int32_t mapId = 0;
  std::string name;
  std::int32_t isBoss = 0;
  std::string minPower;
  std::int32_t minPowerPet = 0;
  std::int32_t rankPet = 0;
  List<CfgEnemy> listEnemy;
  std::int64_t conquer = 0;
  bool isSelect = false;
  std::int32_t curConquer = 0;
  std::int32_t playerCollider = 0;
  StatusType statusConquer = StatusType::INPROGRESS;

  DESCRIBED
};

// The music of a map.
struct SoundMapData : Record {
  ModeTool m_Mode = ModeTool::SOUND_BACKGROUND;
  std::int32_t m_Id = -1;    // room type
  std::int32_t m_SubId = 0;  // only campaigns have several
  std::string m_Name;
  std::string m_PathSoundMap;

  // The form of the exports and of the editor; every value is written as a text.
  void ImportFromJSONObject(const Json& json);
  nlohmann::ordered_json ToJSONObject() const;

  DESCRIBED
};

struct TeleportDataModel : Record {
  std::int32_t id = 0;
  std::int32_t type = 0;
  std::int32_t map = 0;     // where it stands
  std::int32_t mapId = 0;   // its destination
  std::int32_t nextId = 0;  // the room it leads to
  List<float> pos;

  DESCRIBED
};

struct NpcChatModel : Record {
  std::int32_t id = 0;
  std::string npcName;
  List<std::string> chats;

  DESCRIBED
};

// A feature that the navigation can open.
struct GoToConfig : Record {
  std::int32_t id = 0;  // a GoToFunction
  std::string name;
  bool isDoGoto = false;

  DESCRIBED
};

// ---- Weapons and clans

struct ComboWeaponModel : Record {
  std::int32_t id = 0;
  std::string name;
  SharedList<std::int32_t> weapons;
  SharedList<std::int32_t> points;  // stat, value, stat, value...
  std::string desc;
  SharedList<Ptr<PointInfoModel>> listPe;  // filled from `points` by the screen that shows them

  Ptr<ComboWeaponModel> Clone() const { return Make<ComboWeaponModel>(*this); }

  DESCRIBED
};

// The stone that levels a weapon up.
struct WeaponMapStoneModel : Record {
  std::int32_t m_WeaponKey = -1;
  std::int32_t m_StoneKey = -1;

  DESCRIBED
};

struct ClanSkillModel : Record {
  std::int32_t m_Id = -1;
  std::int32_t m_ParentId = -1;
  std::string m_Name;
  std::int32_t m_LevelUnlocked = -1;  // the parent's level that opens this one
  List<std::int32_t> m_LstGoldUpgrade;
  List<std::int32_t> m_LstCoinUpgrade;
  List<Ptr<PointData>> m_LstClanSkillData;  // for each level
  std::int32_t m_MaxLevel = -1;

  DESCRIBED
};

// ---- Quests

// The board shows the D values for quest type 1 and the C values for the other.
struct DailyQuestModel : Record {
  std::int32_t m_QuestId = -1;
  std::string m_Desc;  // {0} is how often
  std::int32_t m_ValuePointD = -1;
  std::int32_t m_ValuePointC = -1;
  std::int32_t m_NumberMaxNeedDoneD = -1;
  std::int32_t m_NumberMaxNeedDoneC = -1;
  GoToFunction m_TypeGoto = GoToFunction::NONE;

  DESCRIBED
};

// A quest of the second board.
struct QuestBModel : Record {
  std::int32_t m_IDQuest = -1;
  std::int32_t m_Number = -1;
  std::string m_NameQuest;
  List<std::int32_t> m_LstLongBonus;
  List<std::int32_t> m_LstLongBonusVip;

  DESCRIBED
};

struct AchievementDataFromDb : Record {
  std::int32_t m_Id = -1;
  std::int32_t m_Type = -1;
  std::string m_Desc;  // %s is how often
  std::int32_t m_MaxValueRequire = -1;
  std::int32_t m_Point = -1;
  std::int32_t m_IdGoto = -1;

  DESCRIBED
};

// ---- Shops

// A market of a shopkeeper.
struct MarketTypeData : Record {
  ModeBotButton m_Mode = ModeBotButton::BASIC;  // the shopkeeper
  std::int32_t m_ID = -1;
  bool m_Enable = false;
  MarketType m_MarketType = MarketType::NONE;
  List<std::int64_t> m_PriceReset;  // a reward list
  std::string m_Name;
  std::string m_PathImage;
  List<std::int64_t> m_ListItemPrice;  // the currencies of the price bar

  DESCRIBED
};

struct MarketItemModel : Record {
  std::int32_t m_ID = -1;
  MarketID m_MarketID = MarketID::NONE;
  bool m_Enable = false;
  std::int32_t m_MaxBuy = -1;
  std::int32_t m_ItemOrder = -1;
  List<std::int64_t> m_ListLongPrice;      // a reward list
  List<std::int64_t> m_ListLongBonusItem;  // a reward list
  List<std::int32_t> m_LstRequire;         // kind, value; kind 1 is the player's level

  DESCRIBED
};

// A pack that events offer or the player owns.
struct IAPModel : Record {
  std::int32_t m_ID = -1;
  std::string m_Name;
  std::string m_Desc;
  List<std::int32_t> m_ListLongBonus;  // a reward list
  std::int32_t m_TimeRemain = -1;      // seconds
  List<std::int32_t> m_Price;          // a reward list
  std::int32_t m_Limit = -1;
  std::int64_t m_TimeExpire = 0;  // when a held pack ends, in the client's seconds

  DESCRIBED
};

struct PlayerVipModel : Record {
  std::int32_t m_VipLevel = 0;
  List<std::int64_t> m_LstLongBonusVip;  // a reward list
  std::string m_Data;                    // privileges, separated by backslashes
  std::int32_t m_LevelVipExp = 0;

  DESCRIBED
};
