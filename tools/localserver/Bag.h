#pragma once
#include "engine/Use.h"

// The bag has a limited number of places for items, equipment and pieces.
inline const List<std::int64_t> kMostSlots{120, 100, 60};
// What the last places of each tab cost, in gems.
List<std::int64_t> SlotPrices();
