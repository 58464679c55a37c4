#pragma once
#include "model/ItemsModel.h"

// Damage-number skins.
struct ItemDameSkinModel : ItemOf<ItemDameSkinModel> {
  RankType m_Rank = RankType::NULL_;

  DESCRIBED
};

struct ItemChatFrameModel : ItemOf<ItemChatFrameModel> {
  RankType m_Rank = RankType::NULL_;

  DESCRIBED
};

// What a running player leaves behind.
struct ItemTrailModel : ItemOf<ItemTrailModel> {
  RankType m_Rank = RankType::NULL_;

  DESCRIBED
};
