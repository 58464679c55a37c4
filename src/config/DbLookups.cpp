// The lookups of the tables and settings.
#include <algorithm>

#include "config/DbManager.h"
#include "engine/Numbers.h"

// Goes through all campaign maps without stopping, so the last enabled map that lists the area
// wins: if maps 2 and 5 both list it, in that order, the answer is 5. An area that no enabled map
// lists gives 1. A map may have no listMap, hence the test before it is dereferenced.
std::int32_t MapData::WorldMapOf(std::int32_t area) const {
  std::int32_t found = 1;
  for (const auto& map : dicMapCampaignInfo)
    if (map->enable == 1 && map->listMap && std::ranges::count(*map->listMap, area) > 0)
      found = map->id;
  return found;
}

// Plain Find lookups, here and below, pass on what the table returns; the methods that mean to
// give the caller a copy go through CloneOf.
Ptr<EnemyModel> DbManager::GetEnemyById(int idEnemy) const { return lstEnemy.Find(idEnemy); }
Ptr<HeroModel> DbManager::GetHeroModelById(int id) const { return m_ListHero.Find(id); }

// Builds a new weapon from the key on each call. No table is searched here, so this method does
// not tell whether the key exists.
Ptr<ItemWeapon> DbManager::GetItemWeaponCopy(int itemKey) const {
  return Make<ItemWeapon>(itemKey);
}
// Clones combo by combo into a new list, so a caller can add, remove or replace entries without
// changing listComboWeapon.
List<Ptr<ComboWeaponModel>> DbManager::GetListComboWeaponClone() const {
  List<Ptr<ComboWeaponModel>> copies;
  for (const auto& combo : listComboWeapon) copies.push_back(combo->Clone());
  return copies;
}

Ptr<ItemEquipmentModel> DbManager::GetItemEquipmentCopy(int itemKey) const {
  return CloneOf(GetItemEquipModelById(itemKey));
}
Ptr<ItemEquipmentModel> DbManager::GetItemEquipModelById(int itemKey) const {
  return m_ListItemEquipment.Find(itemKey);
}
// The type narrows the records and target is the key searched among them. The result is not
// cloned, unlike that of GetItemEquipmentCopy.
Ptr<ItemEquipmentModel> DbManager::GetItemEquipmentByKeyAndType(int target, int type) const {
  return m_ListItemEquipment.FindWhere(
      [=](const ItemEquipmentModel& item) { return item.m_TypeEquip == SlotEquipType(type); },
      target);
}

Ptr<ItemConsumable> DbManager::GetItemConsumableCopy(int itemKey) const {
  return CloneOf(m_ListItemConsumable.Find(itemKey));
}
List<Ptr<ItemConsumable>> DbManager::GetListItemConsumableByType(int type) const {
  return m_ListItemConsumable.All(
      [=](const ItemConsumable& item) { return item.m_ItemType == ItemType(type); });
}
Ptr<ItemConsumable> DbManager::GetItemConsumableByTypeAndItemKey(int type, int key) const {
  return m_ListItemConsumable.FindWhere(
      [=](const ItemConsumable& item) { return item.m_ItemType == ItemType(type); }, key);
}

// The type comes first in the arguments, contrary to the order in the name; both are ints, so
// swapped arguments compile and search for the wrong item.
Ptr<ItemShardModel> DbManager::GetItemShardByKeyAndType(int type, int itemKey) const {
  return CloneOf(m_ListItemShard.Find(type, itemKey));
}
Ptr<ItemDameSkinModel> DbManager::GetItemDameSkinById(int id) const {
  return CloneOf(m_ListItemDameSkinModel.Find(id));
}
Ptr<ItemChatFrameModel> DbManager::GetItemChatFrameById(int id) const {
  return CloneOf(m_ListItemChatFrame.Find(id));
}
Ptr<ItemTrailModel> DbManager::GetItemTrailById(int id) const {
  return CloneOf(m_ListItemTrail.Find(id));
}

Ptr<ItemSeedModel> DbManager::GetItemSeedByKey(int id) const {
  return m_ListDataItemSeeds.Find(id);
}
Ptr<ItemFarmToolModel> DbManager::GetItemFarmToolByKey(int id) const {
  return m_ListDataItemFarmTools.Find(id);
}
Ptr<ItemFarmFoodModel> DbManager::GetItemFarmFoodByKey(int id) const {
  return m_ListDataItemFarmFoods.Find(id);
}
Ptr<ItemAgricultualModel> DbManager::GetItemAgricultualByKey(int id) const {
  return m_ListDataItemAgricultual.Find(id);
}
// Selects by farm type alone; no key takes part.
List<Ptr<ItemFarmModel>> DbManager::GetListItemFarmByTypeAndKey(int type) const {
  return m_ListItemFarmModel.All(
      [=](const ItemFarmModel& item) { return item.m_TypeFarm == ItemFarmType(type); });
}
// Here the item key comes first, but the table is searched by type and then key, so the arguments
// change places on the way to Find.
Ptr<ItemFarmModel> DbManager::GetItemFarmModelByKeyAndType(int itemKey, int type) const {
  return m_ListItemFarmModel.Find(type, itemKey);
}
Ptr<FarmDecoModel> DbManager::GetDecoModelById(int id) const { return m_LstDecoModel.Find(id); }

// Only pets whose m_ShowSummon is exactly 1 are listed.
List<Ptr<PetModel>> DbManager::GetListPetCanHuntFromDb() const {
  return m_LstPetModel.All([](const PetModel& pet) { return pet.m_ShowSummon == 1; });
}
Ptr<PetModel> DbManager::GetPetById(int id) const { return m_LstPetModel.Find(id); }

Ptr<AchievementDataFromDb> DbManager::GetAchievementDataFromDbById(int id) const {
  return m_ListAchievementDataFromDb.Find(id);
}
Ptr<List<Ptr<AchievementDataFromDb>>> DbManager::GetListAchievementDataFromDbByType(
    int type) const {
  auto found = m_ListAchievementDataFromDb.All(
      [=](const AchievementDataFromDb& achievement) { return achievement.m_Type == type; });
  // No match is answered with null and not with an empty list, so callers have to test the pointer
  // before they go through it.
  return found.empty() ? nullptr : Make<List<Ptr<AchievementDataFromDb>>>(std::move(found));
}

Ptr<TeleportDataModel> DbManager::GetTeleportData(int teleportId) const {
  return teleportInfos.Find(teleportId);
}
// The id is taken as a position counted from 1 and is not compared with m_Id: 1 gives the first
// skill, while 0 or a number past the end gives null. The list therefore has to be ordered by id
// without gaps.
Ptr<ClanSkillModel> DbManager::GetClanSkillModelById(int index) const {
  return index >= 1 && index <= Size(m_ListClanSkillModel) ? m_ListClanSkillModel[index - 1]
                                                           : nullptr;
}
Ptr<WeaponMapStoneModel> DbManager::GetWeaponMapStoneByWeaponKey(int weaponKey) const {
  return m_ListWeaponMapStone.Find(weaponKey);
}
Ptr<DailyQuestModel> DbManager::GetQuestModelById(int id) const {
  return m_ListDailyQuestModel.Find(id);
}

List<Ptr<MarketTypeData>> DbManager::GetListMarketTypeDataByNpc(int mode) const {
  return m_ListMarketTypeData.All([=](const MarketTypeData& market) {
    return market.m_Mode == ModeBotButton(mode) && market.m_Enable;
  });
}
// A market that is not enabled is treated as not found, even when its mode and id match.
Ptr<MarketTypeData> DbManager::GetMarketTypeData(int mode, int idMarket) const {
  return m_ListMarketTypeData.FindWhere(
      [=](const MarketTypeData& market) {
        return market.m_Mode == ModeBotButton(mode) && market.m_Enable;
      },
      idMarket);
}
Ptr<MarketItemModel> DbManager::GetMarketItemModelByIdAndMarketId(int id, int marketId) const {
  // The table is searched by market first and item second, the reverse of the parameters; items
  // with m_Enable unset are passed over.
  return m_ListMarketItemModel.FindWhere([](const MarketItemModel& item) { return item.m_Enable; },
                                         marketId, id);
}

Ptr<IAPModel> DbManager::GetItemIAPModelByID(int id) const { return m_ListItemIAPModel.Find(id); }
Ptr<QuestBModel> DbManager::GetItemQuestB(int id) const { return m_ListItemQuestB.Find(id); }
Ptr<SoundMapData> DbManager::GetSoundMapDataByKeyAndSubId(int mapKey, int subId) const {
  return m_ListSoundMapData.Find(mapKey, subId);
}
Ptr<PlayerVipModel> DbManager::GetPlayerVipLevelData(int level) const {
  return m_LstPlayerVipData.Find(level);
}
Ptr<GoToConfig> DbManager::GetGoToConfigById(int id) const { return m_ListGotoConfig.Find(id); }

Ptr<DataConfigDev> DbManager::GetDataConfigByKey(std::string_view key) const {
  return First(m_ListDataConfigDev,
               [key](const DataConfigDev& row) { return row.m_KeyConfig == key; });
}
// The three smithy lookups go through m_SmithyFunctionData, which has to be set before the first
// call.
Ptr<SmithyCreateData> DbManager::GetSmithyCreateDataByRank(int rank) const {
  return First(m_SmithyFunctionData->dataCreate, &SmithyCreateData::rank, rank);
}
Ptr<SmithyUpgradeData> DbManager::GetSmithyUpgradeDataByRank(int rank) const {
  return First(m_SmithyFunctionData->dataUpLevel, &SmithyUpgradeData::rank, rank);
}
Ptr<SmithyDecayData> DbManager::GetSmithyDecayDataByRank(int rank) const {
  return First(m_SmithyFunctionData->dataDecay, &SmithyDecayData::rank, rank);
}
// Monsters and pets have separate fee lists of the same record type, so the choice of list is all
// that tells these two methods apart. Both need m_ConfigPetAndMonster to be set.
Ptr<FeeUpStarMonsterAndPet> DbManager::GetFeeUpStarMonsterByRank(int rank) const {
  return First(m_ConfigPetAndMonster->feeUpStarsMonster, &FeeUpStarMonsterAndPet::rank, rank);
}
Ptr<FeeUpStarMonsterAndPet> DbManager::GetFeeUpStarPetByRank(int rank) const {
  return First(m_ConfigPetAndMonster->feeUpStarsPet, &FeeUpStarMonsterAndPet::rank, rank);
}
Ptr<FeatureUnlockInfo> DbManager::GetFeatureById(int id) const {
  return First(m_ConfigFeature->features, &FeatureUnlockInfo::id, id);
}

// Summon type 1 reads summonLevel and numbers ranks from 1; any other type reads summonPiece and
// starts at rank 2. A level without an entry gives an empty list.
List<Ptr<CellSummonData>> DbManager::GetListCellSummonDataByLevel(int summonType, int level) const {
  const bool isStones = summonType == 1;
  const int firstRank = isStones ? 1 : 2;
  List<Ptr<CellSummonData>> cells;
  for (const auto& entry : isStones ? m_SummonData->summonLevel : m_SummonData->summonPiece) {
    if (entry->level != level) continue;
    int rank = firstRank;
    // Rates are in tenths of a percent, and their position decides the rank: for type 1, the rates
    // 900, 125 would give rank 1 with 90 percent and rank 2 with 12.5 percent. A rate of 0 still
    // takes up its rank.
    for (const int rate : entry->summonRate)
      cells.push_back(Make<CellSummonData>(rank++, Decimal(rate / 10.0) + "%"));
  }
  return cells;
}
