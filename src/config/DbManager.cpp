/*
 * Fills the database's tables and named settings from files, driven by one catalogue that pairs
 * each table with its file and its loader. A full load has two halves: LoadAllDBFile gathers the
 * raw bytes in dicFileDb_ over many frames, then LoadAllDb2 turns them into rows in the order of
 * `turn`, so it has to come second. The short loads read and decode single tables on the spot
 * through the same catalogue. A catalogue file that is missing or cannot be read leaves its table
 * empty, or its settings at their defaults, and the load goes on.
 */
#include "config/DbManager.h"

#include <algorithm>
#include <array>

#include "base/DataUtils.h"
#include "base/ResourceHelper.h"
#include "config/DbImport.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "model/ListBotButton.h"

namespace {

// Has to equal the number of rows in kTables: with fewer rows the array would end in entries whose
// `load` is null. It also sets the size of a progress step.
constexpr int kTableCount = 39;

// Reports how far a load of all tables is.
class Steps {
 public:
  Steps(float start, float amount, DbManager::Progress progress)
      : step_(amount / kTableCount), current_(start), progress_(std::move(progress)) {
    // The start value is reported before the first table is done. With start 0.5 and amount 0.39 a
    // step is 0.01, so the callback gets 0.5, 0.51 and so on up to about 0.89.
    Report();
  }
  void Done() {
    current_ += step_;
    Report();
  }

 private:
  void Report() {
    // The callback may be empty, and calling an empty std::function would throw.
    if (progress_) progress_(current_);
  }

  float step_, current_;
  DbManager::Progress progress_;
};

Ptr<DbManager> instance;

}  // namespace

// The tables: where each comes from, and how its rows get into the database.
struct DbCatalogue {
  struct Table {
    std::string_view key;
    std::string_view file;
    int turn;  // when its rows are made: the settings' load needs the farm's tables
    // `file` is null when there are no bytes; the loader then still runs, to empty the table.
    void (*load)(DbManager& db, const Bytes* file);
  };
  static const std::array<Table, kTableCount> kTables;
  static const Table& Named(std::string_view key) {
    // The result of the search is not checked, so the key has to be one of kTables.
    return *std::ranges::find(kTables, key, &Table::key);
  }

  template <class T>
  static List<Ptr<T>> Rows(const Bytes* file) {
    if (!file) return {};
    try {
      if (const auto rows = ReadStored(*file).Rows<T>()) return *rows;
      // A null result is turned into an exception so that it ends in the same log line and empty
      // list as a reading error.
      throw ReadError("no list of " + std::string(T::StaticType().name));
    } catch (const std::exception& error) {
      Log::Info("Failed to deserialize. Reason: " + std::string(error.what()));
      return {};
    }
  }

  template <class T>
  static T& In(DbManager& db, T DbManager::*table) {
    return db.*table;
  }
  // The class in the member pointer picks the overload, so the catalogue can name a table of
  // DbManager or of its mapInfo in the same way.
  template <class T>
  static T& In(DbManager& db, T MapData::*table) {
    return db.mapInfo.*table;
  }
  // `Adjust` may change a row; one that it answers false for is left out.
  template <auto Table, auto Adjust = nullptr>
  static void Load(DbManager& db, const Bytes* file) {
    // The reference keeps the table's exact type, which matters because Add is not virtual: a
    // DbMap drops later rows of a key it has, while a DbTable keeps them all.
    auto& table = In(db, Table);
    table.Clear();
    for (const auto& row : Rows<typename std::decay_t<decltype(table)>::Row>(file)) {
      // Has to be `if constexpr`, as a null Adjust could not be called and would not compile.
      if constexpr (Adjust != nullptr)
        if (!Adjust(*row)) continue;
      table.Add(row);
    }
  }

  template <BonusType Type>
  static bool SetBonusType(ItemsModel& item) {
    item.m_BonusType = Type;
    return true;
  }
  static bool ClearMarks(PointInfoModel& info) {
    info.ClearMarks();
    return true;
  }
  // As other items tell them.
  static bool SetItemTexts(HeroModel& hero) {
    hero.m_NameItem = hero.m_HeroName;
    hero.m_ItemDesc = hero.m_HeroDesc;
    return true;
  }
  static bool IsEnabled(const MapModel& map) { return map.enable == 1; }
  static void LoadSettings(DbManager& db, const Bytes* file);

  // Reads one file a frame.
  static Routine ReadFiles(Component& runner, Ptr<DbManager> db, float start, float amount,
                           DbManager::Progress progress);
  // Reads the table's file and makes its rows.
  static void LoadNow(DbManager& db, std::string_view key);
};
using Db = DbManager;

// The files are read in the order written here, but the rows are made by `turn`. DataDev is the
// 17th file read, yet its turn is 22, after the four farm tables with turns 18 to 21.
const std::array<DbCatalogue::Table, kTableCount> DbCatalogue::kTables{{
    {"Enemy", "db_enemy_bin", 2, Load<&Db::lstEnemy>},
    {"Map", "db_map_bin", 3, Load<&MapData::dicMap>},
    {"MapBoss", "db_map_boss_bin", 4, Load<&MapData::dicMapBoss>},
    {"Campaign", "db_campaign_bin", 5, Load<&MapData::dicMapCampaign>},
    {"MapCampaign", "db_map_campaign_bin", 6, Load<&MapData::dicMapCampaignInfo, IsEnabled>},
    {"MapTower", "db_tower_bin", 7, Load<&MapData::dicMapTower>},
    {"Weapon", "db_weapon_bin", 8, Load<&Db::m_ListWeapon>},
    {"ComboWeapon", "db_combo_weapon_bin", 11, Load<&Db::listComboWeapon>},
    {"ItemEquipment", "db_item_equipment_bin", 9,
     Load<&Db::m_ListItemEquipment, SetBonusType<BonusType::BONUS_ITEM_EQUIPMENT>>},
    {"ItemConsumable", "db_item_bin", 10, Load<&Db::m_ListItemConsumable>},
    {"PointInfo", "db_point_info_bin", 1, Load<&Db::pointInfos, ClearMarks>},
    {"NpcChat", "db_npc_chat_bin", 12, Load<&Db::npcChats>},
    {"GoldStat", "db_gold_stat_bin", 13, Load<&Db::goldStatInfos>},
    {"LevelStat", "db_level_stat_bin", 14, Load<&Db::levelStatInfos>},
    {"Hero", "db_hero_bin", 15, Load<&Db::m_ListHero, SetItemTexts>},
    {"ItemAvatar", "db_avatar_bin", 16,
     Load<&Db::m_ListItemAvatar, SetBonusType<BonusType::BONUS_AVATAR>>},
    {"DataDev", "db_config_dev_bin", 22, LoadSettings},
    {"ItemSeeds", "db_seed_bin", 18, Load<&Db::m_ListDataItemSeeds>},
    {"ItemFarmTools", "db_item_farm_tool_bin", 19, Load<&Db::m_ListDataItemFarmTools>},
    {"ItemFarmFoods", "db_item_food_bin", 20, Load<&Db::m_ListDataItemFarmFoods>},
    {"ItemAgricultual", "db_item_farm_bin", 21, Load<&Db::m_ListDataItemAgricultual>},
    {"Achievement", "db_achievement_bin", 17, Load<&Db::m_ListAchievementDataFromDb>},
    {"Teleport", "db_teleport_bin", 23, Load<&Db::teleportInfos>},
    {"ClanModel", "db_clan_skill_bin", 24, Load<&Db::m_ListClanSkillModel>},
    {"ItemShard", "db_piece_bin", 25, Load<&Db::m_ListItemShard>},
    {"WeaponMapStone", "db_weapon_map_stone_bin", 26, Load<&Db::m_ListWeaponMapStone>},
    {"DailyQuestModel", "db_quest_bin", 27, Load<&Db::m_ListDailyQuestModel>},
    {"Market", "db_market_bin", 28, Load<&Db::m_ListMarketTypeData>},
    {"MarketItem", "db_market_detail_bin", 29, Load<&Db::m_ListMarketItemModel>},
    {"ItemIAP", "db_pack_bin", 30, Load<&Db::m_ListItemIAPModel>},
    {"ItemQuestB", "db_quest_b_bin", 31, Load<&Db::m_ListItemQuestB>},
    {"SoundMap", "db_sound_map_bin", 32, Load<&Db::m_ListSoundMapData>},
    {"PlayerVip", "db_vip_bin", 33, Load<&Db::m_LstPlayerVipData>},
    {"Pet", "db_pet_bin", 34, Load<&Db::m_LstPetModel>},
    {"FarmDeco", "db_farm_deco_bin", 35, Load<&Db::m_LstDecoModel>},
    {"DameSkin", "db_dame_skin_bin", 36, Load<&Db::m_ListItemDameSkinModel>},
    {"ChatFrame", "db_chat_frame_bin", 37, Load<&Db::m_ListItemChatFrame>},
    {"Trail", "db_effect_trial_bin", 38, Load<&Db::m_ListItemTrail>},
    {"GoToConfig", "db_go_to_bin", 39, Load<&Db::m_ListGotoConfig>},
}};

namespace {

// Puts the settings of that key into their record; they keep their defaults when the table does not
// have them or their text cannot be read.
template <class T>
void LoadSetting(const DbManager& db, Ptr<T>& setting, std::string_view key) {
  // Starting from a new record means that a reload does not keep old values. Whoever holds the
  // earlier record still has that one, not the new settings.
  setting = Make<T>();
  const auto row = db.GetDataConfigByKey(key);
  if (!row) return;
  if (key == DataConfigDev::KEY_CONFIG_LANGUAGE) Log::Info(row->m_Data);
  try {
    // The record is replaced only once the whole text has been read, so an error halfway leaves
    // the defaults and no mixture.
    setting = Make<T>(ReadJson<T>(row->m_Data));
  } catch (const ReadError& error) {
    Log::Warning("The setting " + std::string(key) + " is ignored: " + error.what());
  }
}

// The farm's items in one list, and the trees.
void LoadListItemFarmModel(DbManager& db) {
  db.m_ListItemFarmModel.Clear();
  db.m_LstTree.clear();
  const auto addAll = [&](const auto& rows) {
    // Copies go into the list, so that changing one does not change the row in its own table.
    for (const auto& row : rows) db.m_ListItemFarmModel.Add(CloneOf(row));
  };
  for (const auto& seed : db.m_ListDataItemSeeds)
    if (seed->isTree)
      db.m_LstTree.push_back(CloneOf(seed));
    else
      db.m_ListItemFarmModel.Add(CloneOf(seed));
  // Stable, so trees with the same key stay in file order.
  std::ranges::stable_sort(db.m_LstTree, {}, [](const auto& tree) { return tree->m_ItemKey; });
  // The order of adding counts: a lookup by farm type and item key finds the first match, so seeds
  // come before these, then tools, then foods.
  addAll(db.m_ListDataItemAgricultual);
  addAll(db.m_ListDataItemFarmTools);
  addAll(db.m_ListDataItemFarmFoods);
}

}  // namespace

void DbCatalogue::LoadSettings(DbManager& db, const Bytes* file) {
  // The rows have to be stored first, since LoadSetting looks each setting up in the database.
  db.m_ListDataConfigDev = Rows<DataConfigDev>(file);
  using Key = DataConfigDev;
  LoadSetting(db, db.m_ConfigLuckySpin, Key::KEY_CONFIG_LUCKY_SPIN);
  LoadSetting(db, db.m_SmithyFunctionData, Key::KEY_SMITHY);
  // Uses the farm tables as they stand at this moment, which is why their turns come before that
  // of the settings.
  LoadListItemFarmModel(db);
  LoadSetting(db, db.m_DataConfigAchievement, Key::KEY_ACHIVEMENT);
  LoadSetting(db, db.m_DataConfigClan, Key::KEY_CLAN);
  LoadSetting(db, db.m_SummonData, Key::KEY_GACHA);
  LoadSetting(db, db.m_ConfigDailyQuest, Key::KEY_DAILY_QUEST);
  LoadSetting(db, db.m_EventBuyGoldData, Key::KEY_EVENT_BUY_GOLD);
  LoadSetting(db, db.m_ConfigEvent, Key::KEY_CONFIG_EVENT);
  LoadSetting(db, db.m_ConfigFarm, Key::KEY_CONFIG_FARM);
  LoadSetting(db, db.m_ConfigLottery, Key::KEY_CONFIG_LOTTERY);
  LoadSetting(db, db.m_ConfigTower, Key::KEY_TOWER);
  LoadSetting(db, db.m_ConfigFeature, Key::KEY_FEATURE);
  LoadSetting(db, db.m_ConfigArena, Key::KEY_ARENA);
  LoadSetting(db, db.m_ConfigPetAndMonster, Key::KEY_PET);
  LoadSetting(db, db.m_ConfigFarmQuest, Key::KEY_CONFIG_FARM_QUEST);
  LoadSetting(db, db.m_ConfigUser, Key::KEY_CONFIG_USER);
  LoadSetting(db, db.m_ConfigAwakeClient, Key::KEY_CONFIG_AWAKE_CLIENT);
  LoadSetting(db, db.m_ConfigLanguage, Key::KEY_CONFIG_LANGUAGE);
}

void DbCatalogue::LoadNow(DbManager& db, std::string_view key) {
  const Table& table = Named(key);
  const auto file = ResourceHelper::LoadDbBinContent(table.file);
  // The loader gets a pointer into a local, valid only during the call. Unlike in LoadAllDb2, an
  // exception that leaves the loader reaches the caller.
  table.load(db, file ? &*file : nullptr);
}

// `db` is taken by value so that the coroutine keeps the database alive over the frames, even if
// ClearInstance is called meanwhile.
Routine DbCatalogue::ReadFiles(Component&, Ptr<DbManager> db, float start, float amount,
                               DbManager::Progress progress) {
  co_await NextFrame();
  db->lstEnemy.Clear();
  db->mapInfo.dicMap.Clear();
  db->m_ListWeapon.Clear();
  db->mapInfo.dicMapItem.clear();
  Steps steps(start, amount, std::move(progress));
  for (const Table& table : kTables) {
    // The map's keys are string views; they stay valid because they point to the literals in
    // kTables.
    if (auto file = ResourceHelper::LoadDbBinContent(table.file))
      db->dicFileDb_.emplace(table.key, std::move(*file));
    else
      Log::Error("------ Error loading db file: " + std::string(table.file));
    // A missing file counts as a step too, so the progress still reaches its end.
    steps.Done();
    co_await NextFrame();
  }
  // Set last, because the caller starts the decoding thread on seeing it, and that thread reads
  // dicFileDb_.
  db->hasInitDbLoadFile_ = true;
}

// Answers a reference to the shared pointer itself, which ClearInstance sets to null. To keep the
// database beyond that, copy the pointer.
const Ptr<DbManager>& DbManager::GetInstance() {
  if (!instance) instance = Make<DbManager>();
  return instance;
}

void DbManager::ClearInstance() { instance = nullptr; }

DbManager::DbManager()
    : listBotButton(ResourceHelper::LoadScriptTableObject<ListBotButton>("BotButton")) {}
DbManager::~DbManager() = default;

void DbManager::LoadAllDBFile(Component* runner, float start, float amount, Progress progressedCb) {
  // The database has to be owned by a Ptr already, or shared_from_this throws. `runner` is
  // dereferenced and must not be null.
  DbCatalogue::ReadFiles(*runner, Ptr(shared_from_this()), start, amount, std::move(progressedCb));
}

void DbManager::LoadAllDb2(float start, float amount, const Progress& progressedCb) {
  // Sorts a copy, as kTables is constant and its own order is the one for reading files.
  auto tables = DbCatalogue::kTables;
  std::ranges::sort(tables, {}, &DbCatalogue::Table::turn);
  Steps steps(start, amount, progressedCb);
  for (const auto& table : tables) {
    const auto file = dicFileDb_.find(table.key);
    try {
      table.load(*this, file == dicFileDb_.end() ? nullptr : &file->second);
    } catch (const std::exception& error) {
      Log::Error(std::string(table.file) + ": " + error.what());
      // The second call, without a file, clears what the failed one had added, so a table is never
      // left half filled; for DataDev it puts the settings back to their defaults.
      table.load(*this, nullptr);
    }
    steps.Done();
  }
  // The release pairs with the acquire in HasInitDb: a thread that sees true also sees all rows
  // written before it.
  hasInitDb_.store(true, std::memory_order_release);
}

void DbManager::LoadDbConfigDev() { DbCatalogue::LoadNow(*this, "DataDev"); }

void DbManager::LoadDbLogin() {
  // DataDev rebuilds the farm lists too; in a new database the farm tables are still empty here,
  // so those lists are empty as well.
  for (const char* key : {"DataDev", "Hero", "PointInfo"}) DbCatalogue::LoadNow(*this, key);
}

void DbManager::LoadOnlyDBWeapon() { DbCatalogue::LoadNow(*this, "Weapon"); }

void DbManager::LoadDBMapInfo(const Bytes* file) {
  // Cleared first, as the loop only appends: a second load would otherwise double the items of
  // each map. A null file just empties it.
  mapInfo.dicMapItem.clear();
  for (const auto& item : DbCatalogue::Rows<MapItem>(file))
    mapInfo.dicMapItem[item->mapId].push_back(item);
}

void DbManager::LoadDbMapJson() {
  const auto json = ResourceHelper::LoadDbTextContentForJson("db_map");
  if (json.empty()) {
    Log::Error("------ Error loading db file: db_map");
    return;
  }
  // Parsed before the old maps are cleared, so they survive if the parser throws, just as they do
  // when the text is empty.
  const auto maps = DbImport::ParseJsonMap(json);
  mapInfo.dicMap.Clear();
  for (const auto& map : maps) mapInfo.dicMap.Add(map);
}
