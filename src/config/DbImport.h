#pragma once
#include "config/DbManager.h"

// Makes the rows of a table from its export: a JSON list with one object a row. A list or record in
// a column is a text that holds JSON. Throws ReadError when the export, or such a text, is broken;
// what else is missing or unreadable is 0 or "".
struct DbImport {
  using Text = std::string_view;

  static List<Ptr<DataConfigDev>> ParseDbDataConfigDev(Text json);
  static List<Ptr<AchievementDataFromDb>> ParseDbAchievement(Text json);
  static List<Ptr<ClanSkillModel>> ParseDbClanSkillModel(Text json);
  static List<Ptr<ComboWeaponModel>> ParseDBComboWeapon(Text json);
  static List<Ptr<EnemyModel>> ParseDbMonster(Text json);
  static List<Ptr<IAPModel>> ParseDbItemIAPData(Text json);
  static List<Ptr<QuestBModel>> ParseDbQuestBData(Text json);
  static List<Ptr<NpcChatModel>> ParseDBChat(Text json);
  static List<Ptr<SoundMapData>> ParseDbSoundMapData(Text json);
  static List<Ptr<TeleportDataModel>> ParseDBTeleport(Text json);
  static List<Ptr<WeaponMapStoneModel>> ParseDbWeaponMapStoneModel(Text json);
  static List<Ptr<MapItem>> ParseDBMapInfo(Text json);
  static List<Ptr<MapModel>> ParseJsonMap(Text json);
  static List<Ptr<MapModel>> ParseDBMap(Text json) { return ParseJsonMap(json); }
  static List<Ptr<MapModel>> ParseDBMapTower(Text json);
  static List<Ptr<MapModel>> ParseDBMapBoss(Text json);
  static List<Ptr<MapModel>> ParseDBCampaign(Text json);
  static List<Ptr<MapModel>> ParseDBMapCampaign(Text json);
  static List<Ptr<ItemConsumable>> ParseDBItemConsumable(Text json);
  static List<Ptr<ItemEquipmentModel>> ParseDBItemEquipment(Text json);
  static List<Ptr<ItemShardModel>> ParseDbItemShardModel(Text json);
  static List<Ptr<WeaponModel>> ParseDBWeapon(Text json);
  static List<Ptr<HeroModel>> ParseDbHero(Text json);
  static List<Ptr<PetModel>> ParseDbPet(Text json);
  static List<Ptr<ItemAvatar>> ParseDbItemAvatar(Text json);
  static List<Ptr<ItemDameSkinModel>> ParseDBDameSkin(Text json);
  static List<Ptr<ItemChatFrameModel>> ParseDBChatFrame(Text json);
  static List<Ptr<ItemTrailModel>> ParseDBTrail(Text json);
  // In the language of the moment: a part of the description is made of translations.
  static List<Ptr<ItemSeedModel>> ParseDbItemSeed(Text json);
  static List<Ptr<ItemAgricultualModel>> ParseDbItemAgricultual(Text json);
  static List<Ptr<ItemFarmToolModel>> ParseDbItemFarmTool(Text json);
  static List<Ptr<ItemFarmFoodModel>> ParseDbItemFarmFood(Text json);
  static List<Ptr<FarmDecoModel>> ParseDbFarmDeco(Text json);
  static List<Ptr<PointInfoModel>> ParseDBPointInfo(Text json);
  static List<Ptr<GoldStatModel>> ParseDBGoldStatInfo(Text json);
  static List<Ptr<LevelStatModel>> ParseDBLevelStatInfo(Text json);
  static List<Ptr<DailyQuestModel>> ParseDbDailyQuestModel(Text json);
  static List<Ptr<MarketTypeData>> ParseDbMarketTypeData(Text json);
  static List<Ptr<MarketItemModel>> ParseDbMarketItemData(Text json);
  static List<Ptr<PlayerVipModel>> ParseDbPlayerVipData(Text json);
  static List<Ptr<GoToConfig>> ParseDBGoToConfig(Text json);
};
