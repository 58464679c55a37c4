#include "model/Cosmetics.h"

DESCRIBE_RECORD(ItemDameSkinModel, ItemsModel, m_Rank)
DESCRIBE_RECORD(ItemChatFrameModel, ItemsModel, m_Rank)
DESCRIBE_RECORD(ItemTrailModel, ItemsModel, m_Rank)
