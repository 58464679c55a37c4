#pragma once
#include "engine/Use.h"

struct ItemsModel;

// What a price or reward list begins with; none when it gives or costs nothing.
Ptr<ItemsModel> FirstItem(const List<std::int64_t>& preview);
