/*
 * Turns table exports into typed records. The parsers hand Import a lambda, directly or through a
 * shared helper, that usually names the columns and the fields they fill; Import walks the rows
 * and wraps each in a Row, and Row picks the Read overload by the type of the field. Changing a
 * field's type in a record therefore changes how its column is read, without an edit here. Records
 * keep the order of the export, though some parsers drop rows that are not enabled, and some
 * derive further fields once the columns are in.
 */
#include "config/DbImport.h"

#include "base/DataUtils.h"
#include "base/LanguagesHelper.h"
#include "engine/Json.h"

namespace {

// The JSON in a column that holds it as a text; what stands there in place counts as missing.
std::string Nested(const Json& column) {
  return column.IsList() || column.IsObject() ? "" : column.Text();
}
Json NestedList(const Json& column) {
  const auto text = Nested(column);
  // A missing column is accepted and gives a default Json, while text that parses to something
  // other than a list, such as an object, is refused below.
  if (text.empty()) return {};
  const Json json = Json::Parse(text);
  if (!json.IsList()) throw ReadError("no JSON list: " + text);
  return json;
}

// ---- What a column means goes by the field that it fills.
void Read(const Json& column, std::int32_t& field) { field = column.Int(); }
void Read(const Json& column, std::int64_t& field) { field = column.Int64(); }
void Read(const Json& column, float& field) { field = static_cast<float>(column.Number()); }
// Only the number 1 is true; 2 counts as false just as 0 does.
void Read(const Json& column, bool& field) { field = column.Int() == 1; }
void Read(const Json& column, std::string& field) { field = column.Text(); }
// The number is cast without a comparison with the enumerators, so code that switches on such a
// field can meet a value that has no name.
template <class T>
requires std::is_enum_v<T>
void Read(const Json& column, T& field) { field = static_cast<T>(column.Int()); }
// The general case for lists. The non-template overloads below, for nested lists and for CfgEnemy,
// are preferred to this one when the field has exactly their type.
template <class T>
void Read(const Json& column, List<T>& field) {
  field = DataUtils::StringToList<T>(Nested(column));
}
void Read(const Json& column, List<List<std::int64_t>>& field) {
  const auto text = Nested(column);
  // Without text the field stays as it was, which for a record fresh from Make is its default.
  if (!text.empty()) field = DataUtils::To2ListLong(text);
}
// The stat lines of each star count: lists of stat, value, stat, value...
void Read(const Json& column, List<List<PointModel>>& field) {
  List<List<std::int64_t>> lists;
  Read(column, lists);
  for (const auto& list : lists) {
    auto& lines = field.emplace_back();
    // The list 3, 10, 5, 20 gives the lines {-1, 3, 10} and {-1, 5, 20}. The bound i + 1 leaves
    // out a last stat that has no value. An empty list still adds its empty entry, so the
    // positions of the later star counts do not shift.
    for (int i = 0; i + 1 < Size(list); i += 2)
      lines.push_back({-1, Int32(list[i]), Int32(list[i + 1])});
  }
}
void Read(const Json& column, List<CfgEnemy>& field) {
  const auto numbers = DataUtils::StringToList<std::int32_t>(Nested(column));
  // Numbers go in pairs: 101, 2, 205, 1 gives {101, 2} and {205, 1}, and a lone last number is
  // dropped.
  for (int i = 0; i + 1 < Size(numbers); i += 2) field.push_back({numbers[i], numbers[i + 1]});
}
template <class T>
void Read(const Json& column, SharedList<T>& field) {
  // Reads into a plain list first, so that the element type chooses among the overloads above,
  // then moves the result in. The field is assigned even when the list came out empty.
  List<T> list;
  Read(column, list);
  field = std::move(list);
}
template <Described T>
void Read(const Json& column, Ptr<T>& field) {
  const auto text = Nested(column);
  // A missing record becomes a default one rather than null; ParseDbPet counts on this when it
  // reads through its skill pointer straight away.
  field = text.empty() ? Make<T>() : Make<T>(ReadJson<T>(text));
}

// A row of an export: reads columns into fields.
class Row {
 public:
  explicit Row(const Json& json) : json_(json) {}

  // Returns the row itself so that calls can be chained. The overloads of Read are found from
  // where this template stands, so a new one in this unnamed namespace belongs above the class.
  template <class T>
  const Row& operator()(const char* column, T& field) const {
    Read(json_[column], field);
    return *this;
  }
  // A whole number that must be there.
  const Row& Strict(const char* column, std::int32_t& field) const {
    const auto text = json_[column].Text();
    // The number must print back as the very text it came from: "12" passes, while "012", "1.5"
    // and an empty text cannot come back unchanged and are refused.
    field = Int32(ToInt64(text));
    if (Decimal(field) != text) throw ReadError(std::string(column) + " is no whole number");
    return *this;
  }
  Json operator[](const char* column) const { return json_[column]; }
  const Json& Whole() const { return json_; }
  // Same test as the bool overload of Read, for a flag that decides about the row but fills no
  // field.
  bool Is(const char* column) const { return json_[column].Int() == 1; }

 private:
  Json json_;
};

// `fill` reads a row into a new record; the record is kept unless it answers false.
template <class T, class Fill>
List<Ptr<T>> Import(std::string_view json, Fill fill) {
  const Json rows = Json::Parse(json);
  if (!rows.IsList()) throw ReadError("no JSON list");
  List<Ptr<T>> records;
  for (int i = 0; i < rows.Size(); ++i) {
    auto record = Make<T>();
    bool isKept = true;
    try {
      // The return type of `fill` picks the branch at compile time: exactly bool filters, anything
      // else keeps each row. The decltype does not run `fill`, so it still runs once per row.
      if constexpr (std::is_same_v<decltype(fill(Row(rows[i]), *record)), bool>)
        isKept = fill(Row(rows[i]), *record);
      else
        fill(Row(rows[i]), *record);
    } catch (const ReadError& error) {
      // Adds the position, counted from 0, and passes the failure on: one broken row ends the
      // whole import, and no partial list comes back.
      throw ReadError("row " + Decimal(i) + ": " + error.what());
    }
    if (isKept) records.push_back(record);
  }
  return records;
}

// Serves the tables whose records share the fields m_Id, m_Rank and m_NameItem; a type that lacks
// one of them does not compile.
template <class T>
List<Ptr<T>> ImportCosmetics(std::string_view json) {
  return Import<T>(json, [](const Row& row, T& x) {
    row("id", x.m_Id)("rank", x.m_Rank)("name", x.m_NameItem);
  });
}

template <class T>
List<Ptr<T>> ImportStats(std::string_view json) {
  return Import<T>(json, [](const Row& row, T& x) {
    row("id", x.id)("pointId", x.pointId)("pointPerLevel", x.pointPerLevel);
  });
}

// 45 gives "45p", 60 still gives "60p", 90 gives "1h30p" and 120 gives "2h", as a rest of zero is
// left out.
std::string GrowingTime(int minutes) {
  if (minutes <= 60) return Decimal(minutes) + "p";
  const auto rest = minutes % 60 ? Decimal(minutes % 60) + "p" : "";
  return Decimal(minutes / 60) + "h" + rest;
}

// Joins three lines, each a label, a colon and a value. The season is read through a pointer, so
// m_Season has to be filled before the call.
std::string ShortDescription(const ItemSeedModel& seed) {
  const auto line = [](const char* label, const std::string& value) {
    return Label(label) + ": " + value;
  };
  return line("LBL_MATURE", GrowingTime(seed.m_TimeAdult)) + "\n" +
         line("LBL_PRODUCTIVITY", Decimal(seed.m_Quantity)) + "\n" +
         line("LBL_SEASON", DataUtils::ConvertSeasonToString(*seed.m_Season));
}

void BreakLines(std::string& text) {
  // Turns the two characters backslash and n into one line break. Searching from the start each
  // time still ends, because every pass removes one such pair and the inserted break cannot form a
  // new one.
  for (std::size_t at; (at = text.find("\\n")) != text.npos;) text.replace(at, 2, "\n");
}

}  // namespace

List<Ptr<DataConfigDev>> DbImport::ParseDbDataConfigDev(Text json) {
  return Import<DataConfigDev>(
      json, [](const Row& row, DataConfigDev& x) { row("k", x.m_KeyConfig)("v", x.m_Data); });
}

List<Ptr<AchievementDataFromDb>> DbImport::ParseDbAchievement(Text json) {
  return Import<AchievementDataFromDb>(json, [](const Row& row, AchievementDataFromDb& x) {
    row("id", x.m_Id)("type", x.m_Type)("name", x.m_Desc)("number", x.m_MaxValueRequire);
    row("go", x.m_IdGoto)("bonus", x.m_Point);
  });
}

List<Ptr<ClanSkillModel>> DbImport::ParseDbClanSkillModel(Text json) {
  return Import<ClanSkillModel>(json, [](const Row& row, ClanSkillModel& x) {
    // Strict makes a missing or malformed id, parent or unlock level stop the import, where the
    // ordinary call would let it pass as 0.
    row.Strict("id", x.m_Id).Strict("parentId", x.m_ParentId);
    row.Strict("levelUnlocked", x.m_LevelUnlocked);
    row("name", x.m_Name)("goldUpgrade", x.m_LstGoldUpgrade)("coinUpgrade", x.m_LstCoinUpgrade);
    // The highest level is the number of coin prices and has no column of its own, so this line
    // has to follow the read of coinUpgrade.
    x.m_MaxLevel = Size(x.m_LstCoinUpgrade);

    // The column holds a list of lists, which is flattened: inner lists of 2 and 3 objects give 5
    // entries in m_LstClanSkillData, in order, and the borders between the lists are not kept.
    const Json lists = NestedList(row["skillData"]);
    for (int i = 0; i < lists.Size(); ++i)
      for (int j = 0; j < lists[i].Size(); ++j) {
        const auto& data = x.m_LstClanSkillData.emplace_back(Make<PointData>());
        // Wrapping the inner object in a Row sends its columns through the same Read overloads as
        // those of the outer row.
        const Row level(lists[i][j]);
        level("faction", data->m_Faction)("clazz", data->m_Class)("point", data->m_LstPoint);
      }
  });
}

List<Ptr<ComboWeaponModel>> DbImport::ParseDBComboWeapon(Text json) {
  return Import<ComboWeaponModel>(json, [](const Row& row, ComboWeaponModel& x) {
    row("id", x.id)("name", x.name)("desc", x.desc)("weapons", x.weapons)("point", x.points);
  });
}

List<Ptr<EnemyModel>> DbImport::ParseDbMonster(Text json) {
  return Import<EnemyModel>(json, [](const Row& row, EnemyModel& x) {
    row("id", x.id)("name", x.name)("faction", x.enemyFaction)("rank", x.enemyRank);
    row("hp", x.hp)("attack", x.attack)("defense", x.defense)("dataPet", x.m_LstPointModel);
  });
}

List<Ptr<IAPModel>> DbImport::ParseDbItemIAPData(Text json) {
  return Import<IAPModel>(json, [](const Row& row, IAPModel& x) {
    row("id", x.m_ID)("desc", x.m_Desc)("name", x.m_Name)("bonus", x.m_ListLongBonus);
    row("time", x.m_TimeRemain)("price", x.m_Price)("limit", x.m_Limit);
  });
}

List<Ptr<QuestBModel>> DbImport::ParseDbQuestBData(Text json) {
  return Import<QuestBModel>(json, [](const Row& row, QuestBModel& x) {
    row("id", x.m_IDQuest)("name", x.m_NameQuest)("bonus", x.m_LstLongBonus);
    row("bonusVip", x.m_LstLongBonusVip)("number", x.m_Number);
  });
}

List<Ptr<NpcChatModel>> DbImport::ParseDBChat(Text json) {
  return Import<NpcChatModel>(json, [](const Row& row, NpcChatModel& x) {
    row("id", x.id)("name", x.npcName)("data", x.chats);
  });
}

// The record reads itself from the whole row, so the column names are kept in SoundMapData and not
// here.
List<Ptr<SoundMapData>> DbImport::ParseDbSoundMapData(Text json) {
  return Import<SoundMapData>(
      json, [](const Row& row, SoundMapData& x) { x.ImportFromJSONObject(row.Whole()); });
}

List<Ptr<TeleportDataModel>> DbImport::ParseDBTeleport(Text json) {
  return Import<TeleportDataModel>(json, [](const Row& row, TeleportDataModel& x) {
    row("id", x.id)("type", x.type)("map", x.map)("mapId", x.mapId)("nextId", x.nextId);
    row("pos", x.pos);
  });
}

List<Ptr<WeaponMapStoneModel>> DbImport::ParseDbWeaponMapStoneModel(Text json) {
  return Import<WeaponMapStoneModel>(json, [](const Row& row, WeaponMapStoneModel& x) {
    row("weaponId", x.m_WeaponKey)("stoneId", x.m_StoneKey);
  });
}

List<Ptr<MapItem>> DbImport::ParseDBMapInfo(Text json) {
  return Import<MapItem>(json, [](const Row& row, MapItem& x) {
    row("mapId", x.mapId)("name", x.name)("isBoss", x.isBoss)("minPower", x.minPower);
    row("minPowerPet", x.minPowerPet)("rankPet", x.rankPet)("enemy", x.listEnemy);
    row("conquer", x.conquer);
  });
}

List<Ptr<MapModel>> DbImport::ParseJsonMap(Text json) {
  return Import<MapModel>(json, [](const Row& row, MapModel& x) {
    row("id", x.id)("name", x.name)("camera", x.cameraSize)("map", x.data);
  });
}

List<Ptr<MapModel>> DbImport::ParseDBMapTower(Text json) {
  return Import<MapModel>(json, [](const Row& row, MapModel& x) {
    // Here bonus is filled from bonusPreview. Columns that other map parsers read and this one
    // does not, such as camera, leave their fields at the defaults of MapModel.
    row("id", x.id)("name", x.name)("bonusPreview", x.bonus)("map", x.data);
  });
}

List<Ptr<MapModel>> DbImport::ParseDBMapBoss(Text json) {
  // The counter lives in the lambda, so it starts at 0 with each call and follows the rows: the
  // third row gets index 2. Without mutable the increment would not compile.
  return Import<MapModel>(json, [index = 0](const Row& row, MapModel& x) mutable {
    // The bonus column goes to aBonus here, whereas the campaign parsers put it into bonus.
    row("id", x.id)("name", x.name)("enemy", x.listEnemy)("bonus", x.aBonus)("map", x.data);
    row("desc", x.descBoss)("rule", x.ruleBoss)("faction", x.bossFaction)("showType", x.showType);
    x.index = index++;
  });
}

List<Ptr<MapModel>> DbImport::ParseDBCampaign(Text json) {
  return Import<MapModel>(json, [](const Row& row, MapModel& x) {
    row("id", x.id)("name", x.name)("enemy", x.listEnemy)("listMap", x.listMap);
    row("bonus", x.bonus)("minPower", x.power)("conquer", x.conquer)("camera", x.cameraSize);
    row("map", x.data);
  });
}

List<Ptr<MapModel>> DbImport::ParseDBMapCampaign(Text json) {
  return Import<MapModel>(json, [](const Row& row, MapModel& x) {
    row("id", x.id)("name", x.name)("camera", x.cameraSize)("enable", x.enable);
    row("enemy", x.listEnemy)("listMap", x.listMap)("bonus", x.bonus)("map", x.data);
  });
}

List<Ptr<ItemConsumable>> DbImport::ParseDBItemConsumable(Text json) {
  return Import<ItemConsumable>(json, [](const Row& row, ItemConsumable& x) {
    x.m_BonusType = BonusType::BONUS_ITEMCONSUMABLE;
    row("id", x.m_ItemKey)("name", x.m_NameItem)("rank", x.m_Rank)("desc", x.m_ItemDesc);
    row("preview", x.m_Preview)("sellPrice", x.m_SellPrice)("showBag", x.m_IsShowBag);
    row("type", x.m_ItemType)("howToGet", x.m_LstIdHowToGet);
    // A bool answer makes Import filter: rows whose enable is not 1 are left out of the result.
    return row.Is("enable");
  });
}

List<Ptr<ItemEquipmentModel>> DbImport::ParseDBItemEquipment(Text json) {
  return Import<ItemEquipmentModel>(json, [](const Row& row, ItemEquipmentModel& x) {
    row("id", x.m_ItemKey)("name", x.m_NameItem)("desc", x.m_ItemDesc)("maxLevel", x.m_MaxLevel);
    row("rank", x.m_Rank)("enable", x.m_Enable)("dismantle", x.m_Dismantle);
    row("target", x.m_TargetRank)("type", x.m_TypeEquip)("dataAccessory", x.aPointAccessory);
    row("feeAccessory", x.feeUpAccessory)("faction", x.m_Faction);
    // The filter depends on m_Enable being a bool, since Import tests for exactly that type; with
    // another type, disabled rows would be kept.
    return x.m_Enable;
  });
}

List<Ptr<ItemShardModel>> DbImport::ParseDbItemShardModel(Text json) {
  return Import<ItemShardModel>(json, [](const Row& row, ItemShardModel& x) {
    // One column fills two fields: id becomes both m_ItemKey and m_Id.
    row("id", x.m_ItemKey)("id", x.m_Id)("type", x.m_ItemType)("rank", x.m_ItemRank);
    row("name", x.m_NameItem)("desc", x.m_ItemDesc)("target", x.m_ItemKeyTarget);
  });
}

List<Ptr<WeaponModel>> DbImport::ParseDBWeapon(Text json) {
  return Import<WeaponModel>(json, [](const Row& row, WeaponModel& x) {
    row("id", x.id)("name", x.name)("rank", x.rank)("faction", x.faction);
    row("maxLevel", x.maxLevel)("baseShot", x.baseShot)("cooldown", x.cooldown);
    row("numberActive", x.numberActive)("upLevel", x.upLevel)("passive", x.passive);
    row("attackDamage", x.attackDamage)("desc", x.desc)("rotate", x.rotate)("data", x.effs);
  });
}

List<Ptr<HeroModel>> DbImport::ParseDbHero(Text json) {
  return Import<HeroModel>(json, [](const Row& row, HeroModel& x) {
    x.m_BonusType = BonusType::BONUS_HERO;
    row("heroId", x.m_HeroId)("name", x.m_HeroName)("desc", x.m_HeroDesc);
    row("faction", x.m_Faction)("point", x.m_LstBasePoint);
    // Read as a text and not through the bool overload, so words work too: "1" and "True" enable
    // the hero, while an empty text and "FALSE" drop the row.
    const auto enable = Lower(row["enable"].Text());
    x.m_Enable = !enable.empty() && enable != "false";
    return x.m_Enable;
  });
}

List<Ptr<PetModel>> DbImport::ParseDbPet(Text json) {
  return Import<PetModel>(json, [](const Row& row, PetModel& x) {
    x.m_PetType = PetType::ANIMAL;
    row("id", x.m_Id)("desc", x.m_ItemDesc)("name", x.m_NameItem)("faction", x.m_PetFaction);
    row("rank", x.m_PetRank)("speed", x.speed)("bonusFaction", x.m_LstBonusFaction);
    row("showSummon", x.m_ShowSummon)("data", x.m_LstPointModel)("skillInfo", x.m_SkillInfo);
    row("timeActive", x.m_TimeActive);
    for (std::string* text : {&x.m_ItemDesc, &x.m_NameItem, &x.m_SkillInfo}) BreakLines(*text);

    // The Ptr overload makes a SkillValue even when the column is missing, so both reads below
    // need no null test. Its value and time are lists in text form, which are parsed here into the
    // fields of the pet.
    Ptr<SkillValue> skill;
    row("skill", skill);
    x.m_LstValue = DataUtils::StringToList<std::int32_t>(skill->value);
    x.m_LstTime = DataUtils::StringToList<std::int32_t>(skill->time);
  });
}

List<Ptr<ItemAvatar>> DbImport::ParseDbItemAvatar(Text json) {
  return Import<ItemAvatar>(json, [](const Row& row, ItemAvatar& x) {
    row("id", x.m_Id)("desc", x.m_ItemDesc)("conditions", x.m_Conditions)("point", x.m_Point);
    row("type", x.m_AvatarType);
  });
}

List<Ptr<ItemDameSkinModel>> DbImport::ParseDBDameSkin(Text json) {
  return ImportCosmetics<ItemDameSkinModel>(json);
}
List<Ptr<ItemChatFrameModel>> DbImport::ParseDBChatFrame(Text json) {
  return ImportCosmetics<ItemChatFrameModel>(json);
}
List<Ptr<ItemTrailModel>> DbImport::ParseDBTrail(Text json) {
  return ImportCosmetics<ItemTrailModel>(json);
}

List<Ptr<ItemSeedModel>> DbImport::ParseDbItemSeed(Text json) {
  return Import<ItemSeedModel>(json, [](const Row& row, ItemSeedModel& x) {
    row("id", x.m_ItemKey)("name", x.m_NameItem)("number", x.m_Quantity)("desc", x.m_ItemDesc);
    row("rank", x.m_Rank)("sell", x.m_SellPrice)("season", x.m_Season)("time", x.m_TimeAdult);
    row("isTree", x.isTree)("price", x.price)("data", x.data)("levelRequire", x.m_LevelRequire);
    // Has to come last, since it is composed from the quantity, season and time read above.
    x.m_ItemDescShort = ShortDescription(x);
  });
}

List<Ptr<ItemAgricultualModel>> DbImport::ParseDbItemAgricultual(Text json) {
  return Import<ItemAgricultualModel>(json, [](const Row& row, ItemAgricultualModel& x) {
    row("id", x.m_ItemKey)("name", x.m_NameItem)("desc", x.m_ItemDesc)("rank", x.m_Rank);
    row("sell", x.m_SellPrice);
  });
}

List<Ptr<ItemFarmToolModel>> DbImport::ParseDbItemFarmTool(Text json) {
  return Import<ItemFarmToolModel>(json, [](const Row& row, ItemFarmToolModel& x) {
    row("id", x.m_ItemKey)("name", x.m_NameItem)("desc", x.m_ItemDesc)("sell", x.m_SellPrice);
    row("rank", x.m_Rank)("type", x.m_ToolType);
    List<std::int32_t> use;
    row("data", use);
    // With fewer than two numbers both use fields keep their defaults, and the record is still
    // kept because this lambda returns nothing. The numbers 1, 15 give use 1 with the value 15.
    if (use.size() < 2) return;
    x.m_ToolTypeUse = static_cast<ItemFarmToolTypeUse>(use[0]);
    x.m_ToolTypeUseValue = use[1];
  });
}

List<Ptr<ItemFarmFoodModel>> DbImport::ParseDbItemFarmFood(Text json) {
  return Import<ItemFarmFoodModel>(json, [](const Row& row, ItemFarmFoodModel& x) {
    row("id", x.m_ItemKey)("name", x.m_NameItem)("desc", x.m_ItemDesc)("data", x.m_Data);
    row("material", x.m_LstLongMaterial)("feeGold", x.m_FeeGold)("sell", x.m_SellPrice);
    row("rank", x.m_Rank);
  });
}

List<Ptr<FarmDecoModel>> DbImport::ParseDbFarmDeco(Text json) {
  return Import<FarmDecoModel>(json, [](const Row& row, FarmDecoModel& x) {
    row("id", x.m_ItemKey)("name", x.m_NameItem)("number", x.m_Number)("desc", x.m_ItemDesc);
    row("price", x.price)("data", x.data);
  });
}

List<Ptr<PointInfoModel>> DbImport::ParseDBPointInfo(Text json) {
  return Import<PointInfoModel>(json, [](const Row& row, PointInfoModel& x) {
    row("id", x.id)("icon", x.iconId)("name", x.name)("desc", x.desc)("unit", x.donvi);
    x.ClearMarks();
  });
}

List<Ptr<GoldStatModel>> DbImport::ParseDBGoldStatInfo(Text json) {
  return ImportStats<GoldStatModel>(json);
}
List<Ptr<LevelStatModel>> DbImport::ParseDBLevelStatInfo(Text json) {
  return ImportStats<LevelStatModel>(json);
}

List<Ptr<DailyQuestModel>> DbImport::ParseDbDailyQuestModel(Text json) {
  return Import<DailyQuestModel>(json, [](const Row& row, DailyQuestModel& x) {
    row("id", x.m_QuestId)("desc", x.m_Desc)("go", x.m_TypeGoto);
    // The columns without a suffix fill the fields ending in D, and those with a C fill the fields
    // ending in C.
    row("bonus", x.m_ValuePointD)("number", x.m_NumberMaxNeedDoneD);
    row("bonusC", x.m_ValuePointC)("numberC", x.m_NumberMaxNeedDoneC);
  });
}

List<Ptr<MarketTypeData>> DbImport::ParseDbMarketTypeData(Text json) {
  return Import<MarketTypeData>(json, [](const Row& row, MarketTypeData& x) {
    // Rows that are not enabled are imported as well; GetListMarketTypeDataByNpc and
    // GetMarketTypeData filter on m_Enable, and they match their mode against m_Mode, which comes
    // from the npc column.
    row("id", x.m_ID)("enable", x.m_Enable)("type", x.m_MarketType)("npc", x.m_Mode);
    row("name", x.m_Name)("image", x.m_PathImage)("priceReset", x.m_PriceReset);
    row("barPrice", x.m_ListItemPrice);
  });
}

List<Ptr<MarketItemModel>> DbImport::ParseDbMarketItemData(Text json) {
  return Import<MarketItemModel>(json, [](const Row& row, MarketItemModel& x) {
    // The show column fills m_Enable, which GetMarketItemModelByIdAndMarketId tests, so hidden
    // items are still part of the result here.
    row("id", x.m_ID)("show", x.m_Enable)("marketId", x.m_MarketID)("stock", x.m_MaxBuy);
    row("itemOrder", x.m_ItemOrder)("price", x.m_ListLongPrice)("item", x.m_ListLongBonusItem);
    row("require", x.m_LstRequire);
  });
}

List<Ptr<PlayerVipModel>> DbImport::ParseDbPlayerVipData(Text json) {
  return Import<PlayerVipModel>(json, [](const Row& row, PlayerVipModel& x) {
    row("vip", x.m_VipLevel)("bonus", x.m_LstLongBonusVip)("data", x.m_Data);
    row("exp", x.m_LevelVipExp);
  });
}

List<Ptr<GoToConfig>> DbImport::ParseDBGoToConfig(Text json) {
  return Import<GoToConfig>(json, [](const Row& row, GoToConfig& x) {
    row("id", x.id)("name", x.name)("action", x.isDoGoto);
  });
}
