// Packs the game's data into the client's table files.
//   packtables <folder of the data> <folder of the texts> <folder of the assets>
#include <filesystem>
#include <iostream>
#include <nlohmann/json.hpp>

#include "base/Languages.h"
#include "config/DbImport.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Translations.h"

namespace {

namespace fs = std::filesystem;
using json = nlohmann::ordered_json;

// Parse is a template argument, so each parser yields its own plain function. All of them share
// one signature and fit Table::pack, whatever row type the parser returns.
template <auto Parse>
Bytes PackRows(std::string_view text) {
  return WriteTable(Parse(text));
}
// The name serves twice: "db_hero" is read from db_hero.json and written as db_hero_bin.bytes.
struct Table {
  const char* name;
  Bytes (*pack)(std::string_view text);
};
using Db = DbImport;
// Each name needs its .json file in the data folder; a missing one makes the whole run end with 1.
constexpr Table kTables[] = {
    {"db_achievement", PackRows<Db::ParseDbAchievement>},
    {"db_avatar", PackRows<Db::ParseDbItemAvatar>},
    {"db_campaign", PackRows<Db::ParseDBCampaign>},
    {"db_chat_frame", PackRows<Db::ParseDBChatFrame>},
    {"db_clan_skill", PackRows<Db::ParseDbClanSkillModel>},
    {"db_combo_weapon", PackRows<Db::ParseDBComboWeapon>},
    {"db_config_dev", PackRows<Db::ParseDbDataConfigDev>},
    {"db_dame_skin", PackRows<Db::ParseDBDameSkin>},
    {"db_effect_trial", PackRows<Db::ParseDBTrail>},
    {"db_enemy", PackRows<Db::ParseDbMonster>},
    {"db_farm_deco", PackRows<Db::ParseDbFarmDeco>},
    {"db_go_to", PackRows<Db::ParseDBGoToConfig>},
    {"db_gold_stat", PackRows<Db::ParseDBGoldStatInfo>},
    {"db_hero", PackRows<Db::ParseDbHero>},
    {"db_item", PackRows<Db::ParseDBItemConsumable>},
    {"db_item_equipment", PackRows<Db::ParseDBItemEquipment>},
    {"db_item_farm", PackRows<Db::ParseDbItemAgricultual>},
    {"db_item_farm_tool", PackRows<Db::ParseDbItemFarmTool>},
    {"db_item_food", PackRows<Db::ParseDbItemFarmFood>},
    {"db_level_stat", PackRows<Db::ParseDBLevelStatInfo>},
    {"db_map", PackRows<Db::ParseJsonMap>},
    {"db_map_boss", PackRows<Db::ParseDBMapBoss>},
    {"db_map_campaign", PackRows<Db::ParseDBMapCampaign>},
    {"db_market", PackRows<Db::ParseDbMarketTypeData>},
    {"db_market_detail", PackRows<Db::ParseDbMarketItemData>},
    {"db_npc_chat", PackRows<Db::ParseDBChat>},
    {"db_pack", PackRows<Db::ParseDbItemIAPData>},
    {"db_pet", PackRows<Db::ParseDbPet>},
    {"db_piece", PackRows<Db::ParseDbItemShardModel>},
    {"db_point_info", PackRows<Db::ParseDBPointInfo>},
    {"db_quest", PackRows<Db::ParseDbDailyQuestModel>},
    {"db_quest_b", PackRows<Db::ParseDbQuestBData>},
    {"db_seed", PackRows<Db::ParseDbItemSeed>},
    {"db_sound_map", PackRows<Db::ParseDbSoundMapData>},
    {"db_teleport", PackRows<Db::ParseDBTeleport>},
    {"db_tower", PackRows<Db::ParseDBMapTower>},
    {"db_vip", PackRows<Db::ParseDbPlayerVipData>},
    {"db_weapon", PackRows<Db::ParseDBWeapon>},
    {"db_weapon_map_stone", PackRows<Db::ParseDbWeaponMapStoneModel>},
};

// Replaces each text that stands in both languages by that of one; throws when it is missing.
void Choose(json& value, std::string_view language) {
  if (!value.is_structured()) return;
  // The code of the first language marks an object as a text. With codes "a" and "b", {"a": "x",
  // "b": "y"} becomes "y" for "b"; without a "b" entry, at() throws and the table fails.
  if (value.is_object() && value.contains(kLanguages[0].code)) {
    // The chosen text lives inside the value it replaces, so it is copied before the old object
    // goes.
    value = json(value.at(language));
    return;
  }
  // For an object this visits the values, not the keys, so texts are found at any depth.
  for (auto& part : value) Choose(part, language);
}

// The table's export in one language: what is no plain value stands in it as a text.
std::string Export(json rows, std::string_view language) {
  // The rows are the function's own copy, so the caller's keep every language for the next pass.
  // Choosing comes before the dump below, which would otherwise turn whole language objects into
  // strings.
  Choose(rows, language);
  for (auto& row : rows)
    for (auto& column : row)
      if (column.is_structured()) column = column.dump();
  return rows.dump();
}

// Turns a failed write into an exception, which main reports with the table's name.
void Write(const fs::path& file, const Bytes& bytes) {
  if (!WriteFile(file, bytes)) throw ReadError("not written");
}

// Parses the source once, then writes one file for each language. A failure midway leaves the
// files of the earlier languages written.
void Pack(const Table& table, const fs::path& data, const fs::path& assets) {
  const auto text = ReadFile(data / (std::string(table.name) + ".json"));
  if (!text) throw ReadError("is missing");
  const json rows = json::parse(*text);
  for (const auto& language : kLanguages) {
    // Set before table.pack, so that a lookup in Translations while packing uses the language of
    // this pass.
    Translations::SetLanguage(language.name);
    const auto exported = Export(rows, language.code);
    const auto file = assets / language.files / (std::string(table.name) + "_bin");
    Write(file.string() + ".bytes", table.pack(exported));
  }
  // The map editor reads this one as it is.
  if (table.name == std::string_view("db_map"))
    Write(assets / "_QVEX/_Pack/DBJson/db_map.json", Export(rows, kLanguages[0].code));
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 4) {
    std::cerr << "usage: packtables <data> <texts> <assets>\n";
    return 2;
  }
  // The texts are added before the first Pack, in whatever order the folder lists them.
  const fs::path data = arguments[1], texts = arguments[2], assets = arguments[3];
  for (const auto& file : fs::directory_iterator(texts))
    if (file.path().extension() == ".json")
      Translations::Add(TranslationSource::Parse(ReadFile(file.path()).value_or("")));
  bool isWhole = true;
  // The try is inside the loop: a table that fails is reported and the rest are still packed.
  for (const Table& table : kTables) try {
      Pack(table, data, assets);
    } catch (const std::exception& error) {
      std::cerr << table.name << ": " << error.what() << "\n";
      isWhole = false;
    }
  // One failed table is enough for 1, so a calling script notices an incomplete set.
  return isWhole ? 0 : 1;
}
