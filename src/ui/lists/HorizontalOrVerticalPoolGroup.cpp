/*
 * Places cells one behind another, each with its own size. Both versions of calcSizeDelta go
 * through the items twice: first to collect the sizes and measure the content, then to set
 * positions, because alignment depends on the largest cell across the line.
 */
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

#include <algorithm>

namespace ZURAZevo::UIPool {

using UIHelperEnum::HorizontalAlignment;
using UIHelperEnum::VerticalAlignment;

Vector2 HorizontalOrVerticalPoolGroup::getElementSize(int index) const {
  return cellSizeCallback ? cellSizeCallback(index) : m_CellSize;
}

// At most 11 cells appear in steps, however long the list is.
int HorizontalOrVerticalPoolGroup::MostSteps() const { return std::min(Size(adapter), 11); }

void HorizontalOrVerticalPoolGroup::scrollTo(int index, float seconds, bool cancelIfFitInMask) {
  if (index < 0 || index >= Size(adapter)) return;
  // Only the axis along the line counts; a cell cut off across it still counts as in view.
  if (cancelIfFitInMask && IsWhole(index, RunsAlong())) return;
  scrollTo(index, seconds);
}

// The gap of the other direction moves every cell: up in a row, to the right in a column.

void HorizontalPoolGroup::calcSizeDelta() {
  const Vector2 room = ViewportSize();
  // Starting at minus one gap makes up for the one added after the last cell: widths 100 and 50
  // with gaps of 10 give -10 + 110 + 60 = 160.
  Vector2 content{-m_Spacing.x, room.y};
  for (int i = 0; i < Size(adapter); ++i) {
    listCellSize.push_back(getElementSize(i));
    // Reading the size back by index relies on listCellSize being empty on entry.
    content.x += listCellSize[i].x + m_Spacing.x;
    content.y = std::max(content.y, listCellSize[i].y + m_Spacing.y);
  }
  SetContentSize(content);

  // A row of 400 in a view of 640 starts at 120; a row wider than the view starts at 0.
  float x = contentCenter ? std::max((room.x - content.x) / 2, 0.0f) : 0;
  for (const Vector2 size : listCellSize) {
    // Zero or negative, since y falls towards the bottom: a cell of 60 in content of 100 gets -40,
    // or -20 in the middle.
    const float spare = size.y - content.y;
    const float y = m_ChildAlignment == HorizontalAlignment::LowerLeft    ? spare
                    : m_ChildAlignment == HorizontalAlignment::MiddleLeft ? spare / 2
                                                                          : 0;
    listCellPos.push_back({x, y + m_Spacing.y});
    x += size.x + m_Spacing.x;
  }
}

void VerticalPoolGroup::calcSizeDelta() {
  Vector2 content{ViewportSize().x, -m_Spacing.y};
  for (int i = 0; i < Size(adapter); ++i) {
    listCellSize.push_back(getElementSize(i));
    content.x = std::max(content.x, listCellSize[i].x + m_Spacing.x);
    content.y += listCellSize[i].y + m_Spacing.y;
  }
  SetContentSize(content);

  float y = 0;
  for (const Vector2 size : listCellSize) {
    const float spare = content.x - size.x;
    const float x = m_ChildAlignment == VerticalAlignment::UpperRight    ? spare
                    : m_ChildAlignment == VerticalAlignment::UpperCenter ? spare / 2
                                                                         : 0;
    listCellPos.push_back({x + m_Spacing.x, y});
    // Later cells lie lower: after a cell of 100 and a gap of 10, the next one is at -110.
    y -= size.y + m_Spacing.y;
  }
}

DESCRIBE_CLASS(HorizontalOrVerticalPoolGroup)
DESCRIBE_CLASS(HorizontalPoolGroup)
DESCRIBE_CLASS(VerticalPoolGroup)

}  // namespace ZURAZevo::UIPool
