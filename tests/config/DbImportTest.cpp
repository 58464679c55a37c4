/*
 * Feeds short JSON exports to the DbImport parsers and checks the rows that come out. Many cells
 * are text that itself holds JSON, so a list or record is decoded a second time after its row.
 * Most cases pin down what odd cells turn into: a default, a dropped row or a ReadError for the
 * whole table.
 */
#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "config/DbImport.h"
#include "engine/Json.h"
#include "engine/Translations.h"

namespace {

TEST(DbImport, ColumnsAreReadByTheirKind) {
  const struct {
    // A list has to arrive as text: the string "[1,2]" gives 1 and 2, while a bare array gives an
    // empty list and no error.
    const char* weapons;  // a list column
    List<std::int32_t> read;
  } cases[] = {{R"("[1,2]")", {1, 2}}, {R"("[\"3\"]")", {3}}, {"[1,2]", {}}, {R"("")", {}}};
  for (const auto& c : cases)
    EXPECT_EQ(*DbImport::ParseDBComboWeapon(Format("[{\"id\": 1, \"weapons\": {0}}]", c.weapons))[0]
                   ->weapons,
              c.read)
        << c.weapons;

  const auto combos = DbImport::ParseDBComboWeapon(R"([{"id": "5"}, {"id": 5}, {"id": "x"}, {}])");
  ASSERT_EQ(Size(combos), 4);
  EXPECT_EQ(combos[0]->id, 5);
  EXPECT_EQ(combos[1]->id, 5);
  EXPECT_EQ(combos[2]->id, 0);
  EXPECT_EQ(combos[3]->name, "");
}

TEST(DbImport, WhatIsBrokenFailsTheWholeImport) {
  // The last three are well-formed outside, yet one bad cell discards the whole table. "5" fails
  // because it is a number where a list is expected.
  for (const char* broken : {"", "{}", "[1", R"([{"weapons": "[1,x]"}])",
                             R"([{"weapons": "[1.5]"}])", R"([{"weapons": "5"}])"})
    EXPECT_THROW(DbImport::ParseDBComboWeapon(broken), ReadError) << broken;
  EXPECT_THROW(DbImport::ParseDbClanSkillModel(R"([{"id": 1, "parentId": 0}])"), ReadError);
  EXPECT_THROW(DbImport::ParseJsonMap(R"([{"map": "[]"}])"), ReadError);
  EXPECT_TRUE(DbImport::ParseDbClanSkillModel("[]").empty());
}

TEST(DbImport, RowsThatAreSwitchedOffStayOut) {
  EXPECT_EQ(Size(DbImport::ParseDBItemConsumable(R"([{"enable": 1}, {"enable": 0}, {}])")), 1);
  // Only 1 switches equipment on, as text or as a number; 2 leaves the row out.
  EXPECT_EQ(Size(DbImport::ParseDBItemEquipment(R"([{"enable": "1"}, {"enable": 2}])")), 1);
  EXPECT_EQ(Size(DbImport::ParseDbHero(
                R"([{"enable": "TRUE"}, {"enable": 1}, {"enable": "False"}, {"enable": ""}, {}])")),
            2);
}

TEST(DbImport, ClanSkillsJoinTheirLevels) {
  const auto skill = DbImport::ParseDbClanSkillModel(R"([{
      "id": 1, "parentId": "0", "levelUnlocked": 2, "coinUpgrade": "[10,20,30]",
      "skillData": "[[{\"faction\": 2, \"point\": \"[3,100]\"}], [{\"clazz\": 4}, {}]]"}])")[0];
  EXPECT_EQ(skill->m_MaxLevel, 3);
  // The groups are flattened in order, one record plus two, so index 1 is the first record of the
  // second group.
  ASSERT_EQ(Size(skill->m_LstClanSkillData), 3);
  EXPECT_EQ(skill->m_LstClanSkillData[0]->m_LstPoint, List<std::int32_t>({3, 100}));
  EXPECT_EQ(skill->m_LstClanSkillData[1]->m_Class, 4);
}

TEST(DbImport, PairsAndNestedRecordsAreTakenApart) {
  const auto monster = DbImport::ParseDbMonster(R"([{"dataPet": "[[3,100,10],[]]"}])")[0];
  ASSERT_EQ(Size(monster->m_LstPointModel), 2);
  // The triple becomes one line, and the empty list beside it still keeps its place.
  ASSERT_EQ(monster->m_LstPointModel[0].size(), 1u);
  EXPECT_EQ(monster->m_LstPointModel[0][0].value, 100);

  const auto pet = DbImport::ParseDbPet(
      R"([{"desc": "a\\nb", "skill": "{\"value\": \"[5,-3]\", \"time\": \"\"}"}])")[0];
  // The cell holds a backslash followed by n, which the parser turns into a real line break.
  EXPECT_EQ(pet->m_ItemDesc, "a\nb");
  EXPECT_EQ(*pet->m_LstValue, List<std::int32_t>({5, -3}));
  EXPECT_TRUE(pet->m_LstTime->empty());

  const auto camp = DbImport::ParseDBMapInfo(R"([{"enemy": "[12,3,13]"}])")[0];
  ASSERT_EQ(Size(camp->listEnemy), 1);
  // Enemies are read in pairs: 12 goes with 3, and the lone 13 is dropped.
  EXPECT_EQ(camp->listEnemy[0].number, 3);

  const auto tools = DbImport::ParseDbItemFarmTool(R"([{"data": "[2]"}, {"data": "[2,15]"}])");
  EXPECT_EQ(tools[0]->m_ToolTypeUse, ItemFarmToolTypeUse::NONE);
  EXPECT_EQ(tools[1]->m_ToolTypeUseValue, 15);
}

TEST(DbImport, SeedsTellHowTheyGrow) {
  const auto texts = TranslationSource::Parse(R"({"Test": {
      "LBL_MATURE": "Grows", "LBL_PRODUCTIVITY": "Yields", "LBL_SEASON": "In",
      "LBL_SPRING_SEASON": "spring", "LBL_FALL_SEASON": "fall", "LBL_FOUR_SEASON": "all year"}})");
  // The descriptions are composed during parsing, so texts and language have to be set first.
  Translations::Add(texts);
  Translations::SetLanguage("Test");
  const auto seeds = DbImport::ParseDbItemSeed(R"([
      {"time": 125, "number": 3, "season": "[1,3]"}, {"time": 120, "season": "[1,2,3,4]"},
      {"time": 60}])");
  // 125 is split as 2 * 60 + 5. Exactly 60 stays "60p" below, so hours start only above it.
  EXPECT_EQ(seeds[0]->m_ItemDescShort, "Grows: 2h5p\nYields: 3\nIn: spring, fall");
  EXPECT_EQ(seeds[1]->m_ItemDescShort, "Grows: 2h\nYields: 0\nIn: all year");
  EXPECT_EQ(seeds[2]->m_ItemDescShort, "Grows: 60p\nYields: 0\nIn: ");
  Translations::Remove(texts);
}

TEST(DbImport, SoundMapsGoBothWays) {
  SoundMapData sound;
  sound.m_Id = 1;
  sound.m_SubId = 4;
  sound.m_Name = "Rừng";
  sound.m_PathSoundMap = "forest";
  const auto text = sound.ToJSONObject().dump();
  EXPECT_EQ(text, R"({"key":"1","subId":"4","mapName":"Rừng","mode":"0","sound":"forest"})");
  SoundMapData back;
  back.ImportFromJSONObject(Json::Parse(text));
  EXPECT_EQ(WriteJson(back), WriteJson(sound));
  // Fields absent from the object are reset, so nothing of the earlier import stays behind.
  back.ImportFromJSONObject(Json::Parse(R"({"key": "7"})"));
  EXPECT_EQ(back.m_Id, 7);
  EXPECT_EQ(back.m_SubId, 0);
  EXPECT_EQ(back.m_Name, "");
}

}  // namespace
