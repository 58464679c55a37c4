/*
 * Fills the grid of a bag tab with what Held returns, fitted to the number of places. shown_ keeps
 * the last list, so that SetData and ReloadPool can tell whether the grid needs a new list or just
 * a redraw.
 */
#include "heroes/bag/BagPanel.h"

#include <algorithm>

void BagPanel::SetData(int slots) {
  SetActive(true);
  const int before = std::exchange(slots_, slots);
  auto items = InPlaces();
  if (items == shown_) return m_Grid->reloadDataToVisibleCell();  // their numbers may have changed
  shown_ = std::move(items);
  m_Grid->setAdapter(shown_);
  if (before > 0 && before != slots) m_Grid->scrollToLast(0);
}

void BagPanel::Rebuild() {
  shown_ = InPlaces();
  m_Grid->forceReloadList(shown_);
}

void BagPanel::ReloadPool() {
  const auto isNew = [this](const auto& item) {
    return item && std::ranges::find(shown_, item) == shown_.end();
  };
  if (std::ranges::any_of(InPlaces(), isNew))
    Rebuild();
  else
    m_Grid->reloadDataVisibleCellByType(TypeReloadPool::BAG);
}

BagPanel::Items BagPanel::InPlaces() const {
  constexpr int kMost = 10'000;
  auto items = Held();
  // Growing adds null entries, and holdings beyond the places are cut off: of 5 items in 3 places,
  // the first 3 show.
  items.resize(static_cast<std::size_t>(std::clamp(slots_, 0, kMost)));
  return items;
}

DESCRIBE_CLASS(BagPanel)
