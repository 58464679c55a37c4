#include "model/ItemConsumable.h"

DESCRIBE_RECORD(ItemConsumable, ItemsModel, m_Preview, m_ItemType, m_MaxLevel, m_Level, m_IsEquid,
                m_Rank, m_SellPrice, m_Selected, m_LstIdHowToGet, m_IsShowBag)
