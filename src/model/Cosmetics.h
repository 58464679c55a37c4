#pragma once
#include "model/ItemsModel.h"

// Damage-number skins.
struct ItemDameSkinModel : ItemOf<ItemDameSkinModel> {
  RankType m_Rank = RankType::NULL_;

  bool IsHasItem() const;  // whether the player holds one

  DESCRIBED
};

struct ItemChatFrameModel : ItemOf<ItemChatFrameModel> {
  RankType m_Rank = RankType::NULL_;

  bool IsHasItem() const;

  DESCRIBED
};

// What a running player leaves behind.
struct ItemTrailModel : ItemOf<ItemTrailModel> {
  RankType m_Rank = RankType::NULL_;

  bool IsHasItem() const;

  DESCRIBED
};
