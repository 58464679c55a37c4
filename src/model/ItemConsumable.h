#pragma once
#include "model/ItemsModel.h"

struct PbItem;

// Consumables, materials, boxes and tickets; the currencies too, under their fixed keys.
struct ItemConsumable : ItemOf<ItemConsumable> {
  SharedList<std::int32_t> m_Preview;  // what a box holds, as a reward list
  ItemType m_ItemType = ItemType::NONE;
  std::int32_t m_MaxLevel = -1;
  std::int32_t m_Level = -1;
  bool m_IsEquid = false;
  RankType m_Rank = RankType::NULL_;
  std::int64_t m_SellPrice = -1;
  std::int32_t m_Selected = -1;
  SharedList<std::int32_t> m_LstIdHowToGet;
  bool m_IsShowBag = false;

  ItemConsumable() = default;
  explicit ItemConsumable(const PbItem& held);

  DESCRIBED
};
