#pragma once
#include "model/ItemsModel.h"

struct PbPiece;

// Pieces of weapons, monsters and pets.
struct ItemShardModel : ItemOf<ItemShardModel> {
  RankType m_ItemRank = RankType::NORMAL;
  ShardType m_ItemType = ShardType::NONE;
  std::int32_t m_Selected = -1;
  std::int32_t m_ItemKeyTarget = -1;  // what the pieces make

  ItemShardModel() = default;
  explicit ItemShardModel(const PbPiece& held);

  DESCRIBED
};
