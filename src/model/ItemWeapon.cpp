#include "model/ItemWeapon.h"

DESCRIBE_RECORD(ItemWeapon, ItemsModel, m_Level, m_TimeCd, m_IsHasItem, m_IsEquip, m_Rank,
                m_MaxLevel, m_Faction, m_Selected, m_NumActiveSkill, m_BlessNum, m_IsSetInArena,
                m_AttackDamage, weapon)
