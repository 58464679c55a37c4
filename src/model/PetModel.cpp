/*
 * Builds pets and kept monsters and writes their skill and stat texts. Animals take their details
 * from the pet table, other types from the enemy table through TakeEnemy; both fill the same
 * fields, so the text methods need not tell them apart.
 */
#include "model/PetModel.h"

#include <cstdlib>

#include "base/DataUtils.h"
#include "config/DbManager.h"
#include "proto/ItemMessages.h"

DESCRIBE_RECORD(PetModel, ItemsModel, m_PetFaction, m_PetType, m_PetRank, m_LstPointModel,
                m_NumStar, speed, m_LstBonusStar, m_HP, m_MaxHP, m_Power, m_ItemSeedUseToTakeCare,
                m_Selected, m_IsSetToTeamDefend, m_SkillInfo, m_LstValue, m_LstTime, m_TimeActive,
                m_LstBonusFaction, m_ShowSummon)

PetModel::PetModel(const EnemyModel& enemy, PetType type) {
  m_Id = enemy.id;
  m_PetType = type;
  // The food is not looked up here: it stays an empty ItemFarmModel until TakeFood is called.
  TakeEnemy(enemy);
}

PetModel::PetModel(const PbPet& held) {
  m_Id = held.id;
  m_PetType = static_cast<PetType>(held.type);
  m_NumStar = held.star;
  m_HP = held.hp;
  m_MaxHP = held.maxHp;
  m_Power = held.power;
  m_LstBonusStar = held.bonusStar;

  const auto db = DbManager::GetInstance();
  // The type decides which table the id belongs to. Without a row, the server's values remain and
  // the rank stays NORMAL.
  if (m_PetType != PetType::ANIMAL) {
    if (const auto enemy = db->GetEnemyById(held.id)) TakeEnemy(*enemy);
  } else if (const auto row = db->GetPetById(held.id)) {
    m_NameItem = row->m_NameItem;
    m_ItemDesc = row->m_ItemDesc;
    m_PetRank = row->m_PetRank;
    m_LstPointModel = row->m_LstPointModel;
    m_SkillInfo = row->m_SkillInfo;
    m_LstValue = row->m_LstValue;
    m_LstTime = row->m_LstTime;
    m_TimeActive = row->m_TimeActive;
    m_PetFaction = row->m_PetFaction;
    m_LstBonusFaction = row->m_LstBonusFaction;
    m_ShowSummon = row->m_ShowSummon;
  }
  // Has to come after the row is read, because the rank selects the food.
  TakeFood();
}

void PetModel::TakeFood() {
  // The rank's number is itself the food's key.
  m_ItemSeedUseToTakeCare = DbManager::GetInstance()->GetItemFarmModelByKeyAndType(
      static_cast<int>(m_PetRank), static_cast<int>(ItemFarmType::FOOD));
}

void PetModel::TakeEnemy(const EnemyModel& enemy) {
  m_NameItem = enemy.name;
  m_PetRank = static_cast<RankType>(enemy.enemyRank);
  m_LstPointModel = enemy.m_LstPointModel;
  m_ItemDesc = enemy.desc;
  m_PetFaction = enemy.enemyFaction;
}

std::string PetModel::m_SkillDesc() const {
  const auto atStars = [this](const SharedList<std::int32_t>& list) {
    // Base plus the step for each star, shown without its sign: {-10, -2} at 3 stars gives 16. The
    // 64-bit step keeps the product from overflowing.
    return std::abs(DataUtils::GetListValue(*list, 0) +
                    std::int64_t{DataUtils::GetListValue(*list, 1)} * m_NumStar);
  };
  // Without an active time only {0} to {2} are supplied, so such a text should not use {3}.
  if (m_TimeActive <= 0)
    return Format(m_SkillInfo, atStars(m_LstValue), atStars(m_LstTime), m_NameItem);
  return Format(m_SkillInfo, atStars(m_LstValue), atStars(m_LstTime), m_NameItem, m_TimeActive);
}

std::string PetModel::GetPointDesc(std::int32_t stars) const {
  std::string text;
  // The outer list is indexed by the stars asked for, not by m_NumStar, so other star counts can
  // be shown too.
  for (const PointModel& stat : DataUtils::GetListValue(*m_LstPointModel, stars))
    text += stat.GetPointDesc() + "\n";
  return text;
}

float PetModel::getSpeed() const {
  return static_cast<float>(
      DataUtils::RandomInt(DataUtils::GetListValue(*speed, 0), DataUtils::GetListValue(*speed, 1)));
}
