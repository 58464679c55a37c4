#include "model/ItemWeapon.h"

#include "config/DbManager.h"

DESCRIBE_RECORD(ItemWeapon, ItemsModel, m_Level, m_TimeCd, m_IsHasItem, m_IsEquip, m_Rank,
                m_MaxLevel, m_Faction, m_Selected, m_NumActiveSkill, m_BlessNum, m_IsSetInArena,
                m_AttackDamage, weapon)

ItemWeapon::ItemWeapon(std::int32_t weaponId) {
  const auto row = DbManager::GetInstance()->m_ListWeapon.Find(weaponId);
  if (weaponId == 0 || !row) return;
  weapon = row->Clone();
  m_BonusType = BonusType::BONUS_WEAPON;
  m_Id = row->id;
  m_NameItem = m_ItemDesc = row->name;
  m_Level = 1;
  m_Number = 0;
  m_Rank = static_cast<RankType>(row->rank);
  m_MaxLevel = row->maxLevel;
  m_Faction = row->faction;
  m_AttackDamage = row->attackDamage;
}
