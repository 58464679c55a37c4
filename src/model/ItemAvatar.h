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

// Changes a user's look, which is a list: kind and id of the portrait, hero, frame.
void PutOn(List<std::int32_t>& look, AvatarType type, std::int32_t id);
