#pragma once
#include <atomic>
#include <functional>

#include "config/MapData.h"
#include "config/NamedSettings.h"
#include "model/Cosmetics.h"
#include "model/HeroModel.h"
#include "model/ItemAvatar.h"
#include "model/ItemConsumable.h"
#include "model/ItemEquipmentModel.h"
#include "model/ItemShardModel.h"
#include "model/ItemWeapon.h"
#include "model/PetModel.h"

class ListBotButton;

// The game's static tables and named settings in the client's language. Lookups answer the table's
// own row, shared by all, unless they are named a copy; none, or an empty list, when nothing
// matches. Main thread, except for LoadAllDb2.
class DbManager : public std::enable_shared_from_this<DbManager> {
 public:
  using Progress = std::function<void(float)>;

  static const Ptr<DbManager>& GetInstance();
  // The next GetInstance makes a new, empty one; who holds the old one or its rows keeps them.
  static void ClearInstance();

  DbManager();
  ~DbManager();

  // The full load: the files one a frame, then the tables on a thread of the caller's, which is
  // started once HasInitDbLoadFile is true. `progressedCb` gets `start` to `start + amount`; the
  // second time it is called on that thread.
  void LoadAllDBFile(Component* runner, float start, float amount, Progress progressedCb);
  void LoadAllDb2(float start, float amount, const Progress& progressedCb);
  bool HasInitDbLoadFile() const { return hasInitDbLoadFile_; }
  // A thread fills the tables: nobody else may look into them.
  bool IsDecoding() const { return hasInitDbLoadFile_ && !HasInitDb(); }
  bool HasInitDb() const { return hasInitDb_.load(std::memory_order_acquire); }

  // Only some tables, at once.
  void LoadDbConfigDev();
  void LoadDbLogin();
  void LoadOnlyDBWeapon();
  // The maps from their export, for the map editor.
  void LoadDbMapJson();
  // The camps of the maps; no table file of the game has them.
  void LoadDBMapInfo(const Bytes* file);

  // ---- Tables, written by loading only
  DbMap<EnemyModel, &EnemyModel::id> lstEnemy;
  MapData mapInfo;
  DbTable<WeaponModel, &WeaponModel::id> m_ListWeapon;
  DbTable<ComboWeaponModel, &ComboWeaponModel::id> listComboWeapon;
  DbTable<ItemEquipmentModel, &ItemsModel::m_ItemKey> m_ListItemEquipment;
  DbTable<ItemConsumable, &ItemsModel::m_ItemKey> m_ListItemConsumable;
  DbMap<PointInfoModel, &PointInfoModel::id> pointInfos;
  DbTable<NpcChatModel, &NpcChatModel::id> npcChats;
  DbMap<GoldStatModel, &GoldStatModel::id> goldStatInfos;
  DbMap<LevelStatModel, &LevelStatModel::id> levelStatInfos;
  DbTable<HeroModel, &HeroModel::m_HeroId> m_ListHero;
  DbTable<ItemAvatar, &ItemsModel::m_Id> m_ListItemAvatar;
  List<Ptr<DataConfigDev>> m_ListDataConfigDev;
  DbTable<ItemSeedModel, &ItemsModel::m_ItemKey> m_ListDataItemSeeds;
  DbTable<ItemFarmToolModel, &ItemsModel::m_ItemKey> m_ListDataItemFarmTools;
  DbTable<ItemFarmFoodModel, &ItemsModel::m_ItemKey> m_ListDataItemFarmFoods;
  DbTable<ItemAgricultualModel, &ItemsModel::m_ItemKey> m_ListDataItemAgricultual;
  DbTable<AchievementDataFromDb, &AchievementDataFromDb::m_Id> m_ListAchievementDataFromDb;
  DbMap<TeleportDataModel, &TeleportDataModel::id> teleportInfos;
  DbTable<ClanSkillModel, &ClanSkillModel::m_Id> m_ListClanSkillModel;
  DbTable<ItemShardModel, &ItemShardModel::m_ItemType, &ItemsModel::m_ItemKey> m_ListItemShard;
  DbTable<WeaponMapStoneModel, &WeaponMapStoneModel::m_WeaponKey> m_ListWeaponMapStone;
  DbTable<DailyQuestModel, &DailyQuestModel::m_QuestId> m_ListDailyQuestModel;
  DbTable<MarketTypeData, &MarketTypeData::m_ID> m_ListMarketTypeData;
  DbTable<MarketItemModel, &MarketItemModel::m_MarketID, &MarketItemModel::m_ID>
      m_ListMarketItemModel;
  DbTable<IAPModel, &IAPModel::m_ID> m_ListItemIAPModel;
  DbTable<QuestBModel, &QuestBModel::m_IDQuest> m_ListItemQuestB;
  DbTable<SoundMapData, &SoundMapData::m_Id, &SoundMapData::m_SubId> m_ListSoundMapData;
  DbTable<PlayerVipModel, &PlayerVipModel::m_VipLevel> m_LstPlayerVipData;
  DbTable<PetModel, &ItemsModel::m_Id> m_LstPetModel;
  DbTable<FarmDecoModel, &ItemsModel::m_ItemKey> m_LstDecoModel;
  DbTable<ItemDameSkinModel, &ItemsModel::m_Id> m_ListItemDameSkinModel;
  DbTable<ItemChatFrameModel, &ItemsModel::m_Id> m_ListItemChatFrame;
  DbTable<ItemTrailModel, &ItemsModel::m_Id> m_ListItemTrail;
  DbTable<GoToConfig, &GoToConfig::id> m_ListGotoConfig;

  // Copies of the farm tables' rows: all that is no tree, and the trees by key.
  DbTable<ItemFarmModel, &ItemFarmModel::m_TypeFarm, &ItemsModel::m_ItemKey> m_ListItemFarmModel;
  List<Ptr<ItemSeedModel>> m_LstTree;

  Ptr<ListBotButton> listBotButton;  // none when it is missing

  // ---- Named settings; at their defaults when the settings table does not have them
  Ptr<ConfigLuckySpin> m_ConfigLuckySpin = Make<ConfigLuckySpin>();
  Ptr<SmithyFunctionData> m_SmithyFunctionData = Make<SmithyFunctionData>();
  Ptr<DataConfigAchievement> m_DataConfigAchievement = Make<DataConfigAchievement>();
  Ptr<ClanConfig> m_DataConfigClan = Make<ClanConfig>();
  Ptr<SummonData> m_SummonData = Make<SummonData>();
  Ptr<ConfigDailyQuest> m_ConfigDailyQuest = Make<ConfigDailyQuest>();
  Ptr<EventBuyGoldData> m_EventBuyGoldData = Make<EventBuyGoldData>();
  Ptr<ConfigEventModel> m_ConfigEvent = Make<ConfigEventModel>();
  Ptr<ConfigFarm> m_ConfigFarm = Make<ConfigFarm>();
  Ptr<ConfigLottery> m_ConfigLottery = Make<ConfigLottery>();
  Ptr<ConfigTower> m_ConfigTower = Make<ConfigTower>();
  Ptr<ConfigFeature> m_ConfigFeature = Make<ConfigFeature>();
  Ptr<ConfigArena> m_ConfigArena = Make<ConfigArena>();
  Ptr<ConfigPetAndMonster> m_ConfigPetAndMonster = Make<ConfigPetAndMonster>();
  Ptr<ConfigFarmQuest> m_ConfigFarmQuest = Make<ConfigFarmQuest>();
  Ptr<ConfigUser> m_ConfigUser = Make<ConfigUser>();
  Ptr<ConfigAwakeClient> m_ConfigAwakeClient = Make<ConfigAwakeClient>();
  Ptr<ConfigLanguage> m_ConfigLanguage = Make<ConfigLanguage>();

  // ---- Lookups
  const auto& GetLstEnemy() const { return lstEnemy; }
  Ptr<EnemyModel> GetEnemyById(int idEnemy) const;
  const auto& GetListHeroModel() const { return m_ListHero; }
  Ptr<HeroModel> GetHeroModelById(int id) const;
  Ptr<ItemWeapon> GetItemWeaponCopy(int itemKey) const;
  List<Ptr<ComboWeaponModel>> GetListComboWeaponClone() const;
  Ptr<ItemEquipmentModel> GetItemEquipmentCopy(int itemKey) const;
  Ptr<ItemEquipmentModel> GetItemEquipModelById(int itemKey) const;
  Ptr<ItemEquipmentModel> GetItemEquipmentByKeyAndType(int target, int type) const;
  Ptr<ItemConsumable> GetItemConsumableCopy(int itemKey) const;
  List<Ptr<ItemConsumable>> GetListItemConsumableByType(int type) const;
  Ptr<ItemConsumable> GetItemConsumableByTypeAndItemKey(int type, int key) const;
  Ptr<ItemShardModel> GetItemShardByKeyAndType(int type, int itemKey) const;  // a copy
  const auto& GetListItemAvatar() const { return m_ListItemAvatar; }
  Ptr<ItemDameSkinModel> GetItemDameSkinById(int id) const;  // a copy
  List<Ptr<ItemDameSkinModel>> GetListItemDameSkin() const { return m_ListItemDameSkinModel; }
  Ptr<ItemChatFrameModel> GetItemChatFrameById(int id) const;  // a copy
  List<Ptr<ItemChatFrameModel>> GetListItemChatFrame() const { return m_ListItemChatFrame; }
  Ptr<ItemTrailModel> GetItemTrailById(int id) const;  // a copy
  List<Ptr<ItemTrailModel>> GetListItemTrail() const { return m_ListItemTrail; }
  Ptr<ItemSeedModel> GetItemSeedByKey(int id) const;
  Ptr<ItemFarmToolModel> GetItemFarmToolByKey(int id) const;
  Ptr<ItemFarmFoodModel> GetItemFarmFoodByKey(int id) const;
  Ptr<ItemAgricultualModel> GetItemAgricultualByKey(int id) const;
  List<Ptr<ItemFarmModel>> GetListItemFarmByTypeAndKey(int type) const;
  Ptr<ItemFarmModel> GetItemFarmModelByKeyAndType(int itemKey, int type) const;
  const auto& GetListDecoModel() const { return m_LstDecoModel; }
  Ptr<FarmDecoModel> GetDecoModelById(int id) const;  // by its item key
  const auto& GetListPetFromDb() const { return m_LstPetModel; }
  List<Ptr<PetModel>> GetListPetCanHuntFromDb() const;
  Ptr<PetModel> GetPetById(int id) const;
  const auto& GetListAchievementDataFromDb() const { return m_ListAchievementDataFromDb; }
  Ptr<AchievementDataFromDb> GetAchievementDataFromDbById(int id) const;
  // None, not an empty list, when there is no such type.
  Ptr<List<Ptr<AchievementDataFromDb>>> GetListAchievementDataFromDbByType(int type) const;
  Ptr<TeleportDataModel> GetTeleportData(int teleportId) const;
  const auto& GetAllClanSkillModel() const { return m_ListClanSkillModel; }
  Ptr<ClanSkillModel> GetClanSkillModelById(int index) const;  // a position, from 1
  Ptr<WeaponMapStoneModel> GetWeaponMapStoneByWeaponKey(int weaponKey) const;
  Ptr<DailyQuestModel> GetQuestModelById(int id) const;
  List<Ptr<MarketTypeData>> GetListMarketTypeDataByNpc(int mode) const;
  Ptr<MarketTypeData> GetMarketTypeData(int mode, int idMarket) const;
  Ptr<MarketItemModel> GetMarketItemModelByIdAndMarketId(int id, int marketId) const;
  Ptr<IAPModel> GetItemIAPModelByID(int id) const;
  const auto& GetListQuestB() const { return m_ListItemQuestB; }
  Ptr<QuestBModel> GetItemQuestB(int id) const;
  const auto& GetListSoundMap() const { return m_ListSoundMapData; }
  Ptr<SoundMapData> GetSoundMapDataByKeyAndSubId(int mapKey, int subId) const;
  const auto& GetLstPlayerVipData() const { return m_LstPlayerVipData; }
  Ptr<PlayerVipModel> GetPlayerVipLevelData(int level) const;
  Ptr<GoToConfig> GetGoToConfigById(int id) const;

  Ptr<DataConfigDev> GetDataConfigByKey(std::string_view key) const;
  const auto& GetConfigLuckySpin() const { return m_ConfigLuckySpin; }
  const auto& GetDataConfigAchievement() const { return m_DataConfigAchievement; }
  const auto& GetDataClanConfig() const { return m_DataConfigClan; }
  const auto& GetSummonData() const { return m_SummonData; }
  const auto& GetConfigLottery() const { return m_ConfigLottery; }
  const auto& GetConfigTower() const { return m_ConfigTower; }
  const auto& GetConfigFeature() const { return m_ConfigFeature; }
  const auto& GetConfigArena() const { return m_ConfigArena; }
  const auto& GetConfigPetAndMonster() const { return m_ConfigPetAndMonster; }
  const auto& GetConfigFarmQuest() const { return m_ConfigFarmQuest; }
  const auto& GetConfigUser() const { return m_ConfigUser; }
  const auto& GetConfigAwakeClient() const { return m_ConfigAwakeClient; }
  const auto& GetConfigLanguage() const { return m_ConfigLanguage; }
  const auto& GetSmithyMakeWeaponData() const { return m_SmithyFunctionData->dataMakeWeapon; }
  const auto& GetSmithyMakeShardData() const { return m_SmithyFunctionData->dataMakePiece; }
  const auto& GetSmithyUpgradeWeaponData() const { return m_SmithyFunctionData->dataUp2; }
  const auto& GetSmithyCombineData() const { return m_SmithyFunctionData->dataCombine; }
  Ptr<SmithyCreateData> GetSmithyCreateDataByRank(int rank) const;
  Ptr<SmithyUpgradeData> GetSmithyUpgradeDataByRank(int rank) const;
  Ptr<SmithyDecayData> GetSmithyDecayDataByRank(int rank) const;
  Ptr<FeeUpStarMonsterAndPet> GetFeeUpStarMonsterByRank(int rank) const;
  Ptr<FeeUpStarMonsterAndPet> GetFeeUpStarPetByRank(int rank) const;
  Ptr<FeatureUnlockInfo> GetFeatureById(int id) const;
  // The chances of each rank in one summon level; type 1 summons stones, the others pieces.
  List<Ptr<CellSummonData>> GetListCellSummonDataByLevel(int summonType, int level) const;

 private:
  friend struct DbCatalogue;

  std::map<std::string_view, Bytes> dicFileDb_;  // the files by table
  bool hasInitDbLoadFile_ = false;
  std::atomic<bool> hasInitDb_ = false;
};
