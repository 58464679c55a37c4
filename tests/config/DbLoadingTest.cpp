/*
 * Runs DbManager's loading against tables made in memory. The fixture hides the tables of the
 * resource folder, each test puts back the few it needs, and then either both halves of the full
 * load run, ReadFiles before MakeTables, or a single loader is called directly. Resources, the log
 * and the DbManager instance are shared by the whole process, so the fixture resets them around
 * each test.
 */
#include <thread>

#include "base/Constants.h"
#include "config/DbManager.h"
#include "engine/Assets.h"
#include "engine/Json.h"
#include "tests/support/EngineTest.h"

namespace {

constexpr auto kTables = "_QVEX/_Pack/Db/";

template <class T>
Ptr<T> Row(std::initializer_list<std::pair<std::int32_t T::*, std::int32_t>> fields) {
  // A pointer to a member of a base class converts to one of T, which lets farm rows be filled
  // through ItemsModel::m_ItemKey. Fields not named keep their defaults.
  auto row = Make<T>();
  for (const auto& [field, value] : fields) (*row).*field = value;
  return row;
}

// A client without any table but those that a test puts there.
class DbLoadingTest : public EngineTest {
 protected:
  DbLoadingTest() {
    Constants::DEFAULT_LANGUAGE = Language::VI;
    const auto files = Resources::LoadAllTexts("_QVEX/_Pack/Db");
    EXPECT_EQ(Size(files), 39);
    // A null entry hides the real file, so the loader finds nothing under that path.
    for (const auto& file : files) Resources::Put(file->path, nullptr, TextAsset::StaticType());
    // The old instance may still hold rows of an earlier test, so a new one is made once the
    // tables are hidden.
    DbManager::ClearInstance();
    db = DbManager::GetInstance();
    Log::Clear();
  }
  ~DbLoadingTest() override {
    // Drops the null entries and the test's own tables, so later tests see the real files again.
    Resources::ForgetAll();
    DbManager::ClearInstance();
  }

  static void PutText(const std::string& path, Bytes bytes) {
    auto file = std::make_shared<TextAsset>();
    file->bytes = std::move(bytes);
    Resources::Put(path, file, TextAsset::StaticType());
  }
  template <class T>
  static void PutTable(const std::string& path, const List<Ptr<T>>& rows) {
    // A path that starts with an underscore is taken as complete; any other is a table name below
    // kTables.
    PutText(path.starts_with('_') ? path : kTables + path, WriteTable(rows));
  }
  template <class T>
  static void PutRows(const std::string& path, std::initializer_list<Ptr<T>> rows) {
    PutTable(path, List<Ptr<T>>(rows));
  }
  static void PutSettings(std::initializer_list<std::pair<const char*, const char*>> settings) {
    // The rows keep the order of the arguments, which matters when a test gives the same key
    // twice.
    List<Ptr<DataConfigDev>> rows;
    for (const auto& [key, text] : settings) {
      auto row = Make<DataConfigDev>();
      row->m_KeyConfig = key;
      row->m_Data = text;
      rows.push_back(row);
    }
    PutTable("db_config_dev_bin", rows);
  }

  // Both halves of the full load.
  void ReadFiles(DbManager::Progress progress = nullptr) {
    auto* runner = GameObject::New("runner")->AddComponent<Component>();
    db->LoadAllDBFile(runner, 0.1f, 0.3f, std::move(progress));
    // 39 frames, as many as there are tables, do not finish the reading; the flag is raised only
    // in the frame after them.
    for (int frame = 0; frame < 39; ++frame) Frame();
    EXPECT_FALSE(db->HasInitDbLoadFile());
    Frame();
    EXPECT_TRUE(db->HasInitDbLoadFile());
  }
  void MakeTables() {
    // The second half runs off the test's thread. Joining at once means that the rows are complete
    // before anything reads them.
    std::thread([&] { db->LoadAllDb2(0.4f, 0.3f, nullptr); }).join();
    EXPECT_TRUE(db->HasInitDb());
  }

  Ptr<DbManager> db;
};

TEST_F(DbLoadingTest, BrokenAndMissingTablesStayEmpty) {
  PutRows("_QVEX/_Pack2/Db/db_hero_bin", {Row<HeroModel>({{&HeroModel::m_HeroId, 7}})});
  PutRows("db_enemy_bin", {Row<EnemyModel>({{&EnemyModel::id, 12}})});
  PutText(kTables + std::string("db_item_bin"), "broken");
  // A well-formed table of the wrong row type, which has to be refused just like the unreadable
  // one above.
  PutRows("db_pet_bin", {Make<HeroModel>()});

  List<float> progress;
  ReadFiles([&](float value) { progress.push_back(value); });
  // One report more than there are tables: it starts at 0.1 and ends at 0.1 + 0.3 = 0.4.
  ASSERT_EQ(Size(progress), 40);
  EXPECT_FLOAT_EQ(progress[0], 0.1f);
  EXPECT_NEAR(progress[39], 0.4f, 1e-5);
  const auto missing = Logged(LogLevel::ERROR);
  // Four of the 39 tables were put, which leaves 35. The two unusable ones do exist, so reading
  // them reports no error yet.
  EXPECT_EQ(Size(missing), 35);
  EXPECT_EQ(missing[0], "------ Error loading db file: db_map_bin");

  Log::Clear();
  MakeTables();
  EXPECT_TRUE(db->GetEnemyById(12));
  EXPECT_TRUE(db->m_ListItemConsumable.empty());
  EXPECT_TRUE(db->m_LstPetModel.empty());
  // As many messages as there are unusable tables; both of these end up as empty lists.
  EXPECT_EQ(Size(Logged(LogLevel::INFORMATION)), 2);

  const auto hero = db->GetHeroModelById(7);
  DbManager::ClearInstance();
  EXPECT_TRUE(DbManager::GetInstance()->m_ListHero.empty());
  // The row is held by a shared pointer, so it outlives the instance that it came from.
  EXPECT_EQ(hero->m_HeroId, 7);
}

TEST_F(DbLoadingTest, RowsAreAdjusted) {
  using Map = MapModel;
  // The first row is switched off and falls out. Of the two rows with id 2 the first one wins, so
  // conquer is 5 and not 6.
  PutRows("db_map_campaign_bin", {Row<Map>({{&Map::id, 1}, {&Map::enable, 0}}),
                                  Row<Map>({{&Map::id, 2}, {&Map::conquer, 5}}),
                                  Row<Map>({{&Map::id, 2}, {&Map::conquer, 6}})});
  auto info = Row<PointInfoModel>({{&PointInfoModel::id, 3}});
  info->desc = "n.";
  info->donvi = "l";
  PutRows("db_point_info_bin", {info});
  PutRows("db_item_equipment_bin", {Make<ItemEquipmentModel>()});
  PutRows("db_avatar_bin", {Make<ItemAvatar>()});
  const auto hero = Make<HeroModel>();
  hero->m_HeroName = "Mia";
  PutRows("db_hero_bin", {hero});
  ReadFiles();
  MakeTables();

  const auto& maps = db->mapInfo.dicMapCampaignInfo;
  ASSERT_EQ(Size(maps), 1);
  EXPECT_EQ(maps.Find(2)->conquer, 5);
  EXPECT_EQ(db->pointInfos.Find(3)->desc, "n.");
  // Loading blanks donvi for this row but leaves desc as it was.
  EXPECT_EQ(db->pointInfos.Find(3)->donvi, "");
  // The rows were written without a bonus type; loading sets it according to the table they came
  // from.
  EXPECT_EQ(db->m_ListItemEquipment[0]->m_BonusType, BonusType::BONUS_ITEM_EQUIPMENT);
  EXPECT_EQ(db->m_ListItemAvatar[0]->m_BonusType, BonusType::BONUS_AVATAR);
  EXPECT_EQ(db->m_ListHero[0]->m_NameItem, "Mia");
}

TEST_F(DbLoadingTest, TheFarmsItemsStandInOneList) {
  List<Ptr<ItemSeedModel>> seeds;
  for (const int key : {5, 7, 3}) {
    auto seed = Make<ItemSeedModel>();
    seed->m_ItemKey = key;
    // Keys 7 and 3 are trees, and only 5 is an ordinary seed.
    seed->isTree = key != 5;
    seeds.push_back(seed);
  }
  PutTable("db_seed_bin", seeds);
  PutRows("db_item_farm_bin", {Row<ItemAgricultualModel>({{&ItemsModel::m_ItemKey, 1}})});
  PutRows("db_item_farm_tool_bin", {Row<ItemFarmToolModel>({{&ItemsModel::m_ItemKey, 2}})});
  PutRows("db_item_food_bin", {Row<ItemFarmFoodModel>({{&ItemsModel::m_ItemKey, 4}})});
  ReadFiles();
  MakeTables();

  const auto keys = [](const auto& items) {
    List<std::int32_t> keys;
    for (const auto& item : items) keys.push_back(item->m_ItemKey);
    return keys;
  };
  // The order is seeds, farm items, tools, food. Trees are left out of it and stand in a list of
  // their own, sorted by key.
  EXPECT_EQ(keys(db->m_ListItemFarmModel), (List<std::int32_t>{5, 1, 2, 4}));
  EXPECT_EQ(keys(db->m_LstTree), (List<std::int32_t>{3, 7}));
  db->GetItemFarmModelByKeyAndType(4, 4)->m_Number = 99;
  // The joined list does not share its object with the food table, so the change to 99 leaves the
  // food row at its default of -1.
  EXPECT_EQ(db->GetItemFarmFoodByKey(4)->m_Number, -1);
}

TEST_F(DbLoadingTest, SettingsKeepTheirDefaultsWhenTheyCannotBeRead) {
  // Each entry is a different case: a value of the wrong type, an unknown field, a repeated key, a
  // key in other letter case and an empty text.
  PutSettings({{"config_clan", "{\"feeCreate\": \"x\"}"},
               {"config_gacha", "{\"summonStone\": [1, 2], \"unknown\": 1}"},
               {"config_farm", "{\"maxLand\": 12, \"landPosition\": [[1.5, 2], [3]]}"},
               {"config_farm", "{\"maxLand\": 99}"},
               {"config_Tower", "{\"maxKey\": 5}"},
               {"config_user", ""}});
  db->LoadDbLogin();
  EXPECT_EQ(db->m_DataConfigClan->feeCreate, -1);
  EXPECT_EQ(db->GetSummonData()->summonStone, (List<std::int32_t>{1, 2}));
  // The first of the two config_farm rows counts, so the 99 is ignored.
  EXPECT_EQ(db->m_ConfigFarm->maxLand, 12);
  EXPECT_EQ(db->m_ConfigFarm->GetPosLand(0), (Vector2{1.5f, 2}));
  // Plot 1 has only one coordinate, and -1 and 2 lie outside the list; all three give the zero
  // vector.
  for (const int plot : {-1, 1, 2}) EXPECT_EQ(db->m_ConfigFarm->GetPosLand(plot), Vector2());
  // Keys are compared with their case, so config_Tower does not reach the tower settings.
  EXPECT_EQ(db->m_ConfigTower->maxKey, 0);
  EXPECT_FALSE(db->GetFeatureById(7));
  EXPECT_TRUE(db->GetSmithyCombineData());
}

TEST_F(DbLoadingTest, SummonChancesAreListedByRank) {
  PutSettings({{"config_gacha",
                "{\"summonLevel\": [{\"level\": 3, \"summonRate\": [600, 325, 75]}],"
                "\"summonPiece\": [{\"level\": 3, \"summonRate\": [600]}, {\"level\": 2}]}"}});
  db->LoadDbConfigDev();
  const auto stones = db->GetListCellSummonDataByLevel(1, 3);
  ASSERT_EQ(Size(stones), 3);
  // Rates are parts of a thousand: 600 becomes 60% and 325 becomes 32.5%.
  EXPECT_EQ(stones[0]->per, "60%");
  EXPECT_EQ(stones[1]->per, "32.5%");
  EXPECT_EQ(stones[2]->per, "7.5%");
  EXPECT_EQ(stones[2]->id, 3);
  // For stones the first rate has id 1, but for pieces the ids start at 2.
  EXPECT_EQ(db->GetListCellSummonDataByLevel(2, 3)[0]->id, 2);
  EXPECT_TRUE(db->GetListCellSummonDataByLevel(1, 4).empty());
}

TEST_F(DbLoadingTest, CampsAreListedByMap) {
  const auto camp = [](int map) { return Row<MapItem>({{&MapItem::mapId, map}}); };
  const Bytes file = WriteTable(List<Ptr<MapItem>>{camp(3), camp(1), camp(3)});
  // Loading a second time has to replace the camps; appending would leave four under map 3 instead
  // of two.
  for (int time = 0; time < 2; ++time) db->LoadDBMapInfo(&file);
  EXPECT_EQ(db->mapInfo.dicMapItem.size(), 2u);
  EXPECT_EQ(db->mapInfo.dicMapItem[3].size(), 2u);
}

TEST_F(DbLoadingTest, TheMapEditorReadsTheExport) {
  PutText("_QVEX/_Pack2/DBJson/db_map", R"([{"id": 4, "camera": "[3,6]"}])");
  db->LoadDbMapJson();
  EXPECT_EQ(db->mapInfo.dicMap.Find(4)->cameraSize[1], 6);
  PutText("_QVEX/_Pack2/DBJson/db_map", "");
  db->LoadDbMapJson();
  EXPECT_EQ(Logged(LogLevel::ERROR),
            (std::vector<std::string>{"------ Error loading db file: db_map"}));
  // The empty export is reported, and the map read before it stays in place.
  EXPECT_EQ(Size(db->mapInfo.dicMap), 1);
}

}  // namespace
