#include "model/ItemShardModel.h"

DESCRIBE_RECORD(ItemShardModel, ItemsModel, m_ItemRank, m_ItemType, m_Selected, m_ItemKeyTarget)
