#pragma once
#include "model/ItemsModel.h"

// VIP experience among shown rewards.
struct ItemVipExp : ItemOf<ItemVipExp> {
  std::int32_t m_ExpValue = -1;

  DESCRIBED
};
