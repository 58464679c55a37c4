#pragma once
#include <algorithm>

#include "base/DataUtils.h"

// The items as the smith's grids take them: free places, which are none, fill up the last line, and
// at least five lines.
template <class T>
List<Ptr<Record>> WithFreePlaces(const List<Ptr<T>>& items) {
  constexpr int kColumns = 5, kLeast = 25;
  auto cells = DataUtils::GenListObject(items);
  const int lines = (Size(items) + kColumns - 1) / kColumns;
  cells.resize(static_cast<std::size_t>(std::max(kColumns * lines, kLeast)));
  return cells;
}

// Whether all these settings have an entry for a rank or level.
template <class... L>
bool HaveEntry(int place, const L&... lists) {
  return place >= 0 && ((place < Size(lists)) && ...);
}
