#include "model/ItemAvatar.h"

DESCRIBE_RECORD(ItemAvatar, ItemsModel, m_AvatarType, m_IsHasItem, m_IsUsing, m_Conditions, m_Point)

void PutOn(List<std::int32_t>& look, AvatarType type, std::int32_t id) {
  // A frame changes entry 3 alone, any other kind entries 0 and 1; the list must already have
  // them.
  if (type == AvatarType::FRAME) {
    look[3] = id;
  } else {
    look[0] = static_cast<int>(type);
    look[1] = id;
  }
}
