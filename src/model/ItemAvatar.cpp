#include "model/ItemAvatar.h"

DESCRIBE_RECORD(ItemAvatar, ItemsModel, m_AvatarType, m_IsHasItem, m_IsUsing, m_Conditions, m_Point)
