/*
 * Lays out equal cells in lines of a fixed length. An item's index divided by that length gives
 * its line, and the remainder its place in the line. calcSizeDelta turns both into positions, and
 * DelayActiveDiagonal goes the other way, from line and place back to an index.
 */
#include "ui/lists/GridPoolGroup.h"

namespace ZURAZevo::UIPool {

using enum UIHelperEnum::GridAlignment;
using UIHelperEnum::StartAxis;

BasePoolGroup::Axis GridPoolGroup::RunsAlong() const {
  return m_StartAxis == StartAxis::Horizontal ? Axis::Y : Axis::X;
}

void GridPoolGroup::calcSizeDelta() {
  const Vector2 step = m_CellSize + m_Spacing;
  const bool rows = m_StartAxis == StartAxis::Horizontal;
  const auto perLine = static_cast<float>(CellsPerLine()), lines = static_cast<float>(Lines());
  // The last cell has no gap after it, so one is taken off: 6 cells of 100 with gaps of 10 take 6
  // * 110 - 10 = 650.
  const Vector2 cells =
      (rows ? Vector2{perLine, lines} : Vector2{lines, perLine}) * step - m_Spacing;
  // Across a line the content is at least as large as the view, which leaves room for the
  // alignment to use.
  const Vector2 content = rows ? Vector2{std::max(ViewportSize().x, cells.x), cells.y}
                               : Vector2{cells.x, std::max(ViewportSize().y, cells.y)};
  SetContentSize(content);

  // Where a full line begins.
  const Vector2 spare = content - cells;
  // Six cells of 100 without gaps in a view of 640 leave 40 to spare, so UpperCenter starts at 20.
  // Downward offsets are negative.
  const Vector2 start{m_ChildAlignment == UpperRight    ? spare.x
                      : m_ChildAlignment == UpperCenter ? spare.x / 2
                                                        : 0,
                      m_ChildAlignment == LowerLeft    ? -spare.y
                      : m_ChildAlignment == MiddleLeft ? -spare.y / 2
                                                       : 0};
  listCellSize.assign(adapter.size(), m_CellSize);
  // Positions are appended, so listCellPos has to be empty on entry.
  listCellPos.reserve(adapter.size());
  for (int i = 0; i < Size(adapter); ++i) {
    const auto line = static_cast<float>(i / CellsPerLine());
    const auto place = static_cast<float>(i % CellsPerLine());
    const Vector2 way = rows ? Vector2{place, -line} : Vector2{line, -place};
    listCellPos.push_back(start + way * step);
  }
}

void GridPoolGroup::scrollTo(int index, float seconds, bool cancelIfFitInMaskWidth,
                             bool cancelIfFitInMaskHeight) {
  if (index < 0 || index >= Size(adapter)) return;
  if (cancelIfFitInMaskWidth && isFitInMaskWidth(index)) return;
  if (cancelIfFitInMaskHeight && isFitInMaskHeight(index)) return;
  scrollTo(index, seconds);
}

void GridPoolGroup::Appear() {
  if (popupShow == PopupShow::STEP_DIAGONAL)
    appearing = DelayActiveDiagonal();
  else
    BasePoolGroup::Appear();
}

// From the first cell on, each step takes the next line's.
Routine GridPoolGroup::DelayActiveDiagonal() {
  ActivateAllObjects(false);
  m_ScrollRect->SetEnabled(false);
  for (int step = 0; step < Lines() + CellsPerLine() - 1; ++step)
    for (int place = 0; place <= step && place < CellsPerLine(); ++place) {
      // With 6 cells in a line, step 2 visits items 12, 7 and 2.
      const int index = place + (step - place) * CellsPerLine();
      // Skipping before the wait means that places without an item cost no frame.
      if (index >= Size(adapter)) continue;
      co_await NextFrame();
      // Looked up after the wait, as the list may have changed during that frame; an item without
      // a cell is passed over.
      GameObject* cell = getCellObject(index);
      if (!cell) continue;
      FadeIn(*cell, durationPool);
      cell->SetActive(true);
    }
  m_ScrollRect->SetEnabled(true);
}

DESCRIBE_CLASS(GridPoolGroup)

}  // namespace ZURAZevo::UIPool
