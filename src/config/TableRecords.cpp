/*
 * Lists the mapped members of the rows that describe enemies, maps, quests, clans and shops, and
 * holds the few methods of these rows that need more than their header includes. An enemy can be
 * turned into a pet and a map can give its line about the power it needs. Map music also has a
 * JSON form of its own, whose reader and writer must agree on the keys.
 */
#include "config/TableRecords.h"

#include <nlohmann/json.hpp>

#include "base/LanguagesHelper.h"
#include "engine/Json.h"
#include "model/PetModel.h"

// A member takes part only when it is listed. IAPModel's m_TimeExpire is declared but not listed,
// so it stays at 0 until other code sets it.
DESCRIBE_RECORD(EnemyModel, void, id, name, rangeAttack, hp, hp_regen, attack, magic_attack,
                defense, magic_resist, crit, crit_damage, agility, immunity, multi_shot, exp,
                pet_exp, min_gold, max_gold, box_id, boss_type, map, enemyFaction, enemyRank, desc,
                m_LstPointModel)
DESCRIBE_RECORD(Geos, void, type, inSize, point, center, radius)
DESCRIBE_RECORD(MapDataModel, void, collider, map, geos, teleports, initPos)
DESCRIBE_RECORD(MapModel, void, index, id, name, bonus, aBonus, listEnemy, cameraSize, enable,
                listMap, power, conquer, showType, data, isLock, playerCollider, descLock,
                bossFaction, descBoss, ruleBoss)
DESCRIBE_RECORD(CfgEnemy, void, id, number)
DESCRIBE_RECORD(MapItem, void, mode, mapId, name, isBoss, minPower, minPowerPet, rankPet, listEnemy,
                conquer, isSelect, curConquer, playerCollider, statusConquer)
DESCRIBE_RECORD(SoundMapData, void, m_Mode, m_Id, m_SubId, m_Name, m_PathSoundMap)
DESCRIBE_RECORD(TeleportDataModel, void, id, type, map, mapId, nextId, pos)
DESCRIBE_RECORD(NpcChatModel, void, id, npcName, chats)
DESCRIBE_RECORD(GoToConfig, void, id, name, isDoGoto)
DESCRIBE_RECORD(ComboWeaponModel, void, id, name, weapons, points, desc, listPe)
DESCRIBE_RECORD(WeaponMapStoneModel, void, m_WeaponKey, m_StoneKey)
DESCRIBE_RECORD(ClanSkillModel, void, m_Id, m_ParentId, m_Name, m_LevelUnlocked, m_LstGoldUpgrade,
                m_LstCoinUpgrade, m_LstClanSkillData, m_MaxLevel)
DESCRIBE_RECORD(DailyQuestModel, void, m_QuestId, m_Desc, m_ValuePointD, m_ValuePointC,
                m_NumberMaxNeedDoneD, m_NumberMaxNeedDoneC, m_TypeGoto)
DESCRIBE_RECORD(QuestBModel, void, m_IDQuest, m_Number, m_NameQuest, m_LstLongBonus,
                m_LstLongBonusVip)
DESCRIBE_RECORD(AchievementDataFromDb, void, m_Id, m_Type, m_Desc, m_MaxValueRequire, m_Point,
                m_IdGoto)
DESCRIBE_RECORD(MarketTypeData, void, m_Mode, m_ID, m_Enable, m_MarketType, m_PriceReset, m_Name,
                m_PathImage, m_ListItemPrice)
DESCRIBE_RECORD(MarketItemModel, void, m_ID, m_MarketID, m_Enable, m_MaxBuy, m_ItemOrder,
                m_ListLongPrice, m_ListLongBonusItem, m_LstRequire)
DESCRIBE_RECORD(IAPModel, void, m_ID, m_Name, m_Desc, m_ListLongBonus, m_TimeRemain, m_Price,
                m_Limit)
DESCRIBE_RECORD(PlayerVipModel, void, m_VipLevel, m_LstLongBonusVip, m_Data, m_LevelVipExp)

Ptr<PetModel> EnemyModel::ParseToPetModel() const {
  // Makes a new pet at each call. PetModel is only declared in the header, so its full type has to
  // be included here.
  return Make<PetModel>(*this, PetType::MONSTER);
}

// The power is a text already and goes in unformatted: "1200" gives the label followed by ":
// 1200".
std::string MapModel::GetDesc() const { return Label("LBL_POWER_REQUIRE") + ": " + power; }

// The keys differ from the member names, "key" being m_Id and "sound" m_PathSoundMap, so the
// record's own list can't serve for this form. Each key read here must be one that ToJSONObject
// writes.
void SoundMapData::ImportFromJSONObject(const Json& json) {
  m_Id = json["key"].Int();
  m_SubId = json["subId"].Int();
  m_PathSoundMap = json["sound"].Text();
  m_Mode = static_cast<ModeTool>(json["mode"].Int());
  m_Name = json["mapName"].Text();
}

nlohmann::ordered_json SoundMapData::ToJSONObject() const {
  // The ordered type keeps the keys as they are written here. A row with m_Id 3 and m_SubId 0
  // starts with "key": "3", "subId": "0"; the mode is written as the text of its number, so
  // renumbering ModeTool changes the meaning of stored rows.
  return {{"key", Decimal(m_Id)},
          {"subId", Decimal(m_SubId)},
          {"mapName", m_Name},
          {"mode", Decimal(static_cast<std::int32_t>(m_Mode))},
          {"sound", m_PathSoundMap}};
}
