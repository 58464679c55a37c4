#include "model/ItemsModel.h"

DESCRIBE_RECORD(ItemsModel, void, m_BonusType, m_Id, m_ItemKey, m_NameItem, m_ItemDesc,
                m_ItemDescShort, m_ExtraTag, m_ShowCheck, m_Number)
