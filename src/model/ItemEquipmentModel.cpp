#include "model/ItemEquipmentModel.h"

DESCRIBE_RECORD(ItemEquipmentModel, ItemsModel, m_ListMainPoint, m_ListSubPoint, aPointAccessory,
                feeUpAccessory, m_Enable, m_Rank, m_Dismantle, m_Level, m_MaxLevel, m_IsHasItem,
                m_IsEquip, m_IsLock, m_Selected, m_TargetRank, m_TypeEquip, m_IsLockDestroy,
                m_BlessNum, m_TimeExpire, m_IsExpired, typeAccessory, m_Faction)
