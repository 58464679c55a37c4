#pragma once
#include "model/ItemsModel.h"

// Avatars, special avatars and avatar frames.
struct ItemAvatar : ItemOf<ItemAvatar> {
  AvatarType m_AvatarType = AvatarType::HERO;
  bool m_IsHasItem = false;
  bool m_IsUsing = false;
  std::string m_Conditions = "[]";  // JSON
  std::string m_Point = "[]";       // JSON

  DESCRIBED
};
