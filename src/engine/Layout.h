#pragma once
#include <array>

#include "engine/Component.h"

namespace engine {

enum class Alignment : std::int32_t {
  UPPER_LEFT,
  UPPER_CENTER,
  UPPER_RIGHT,
  MIDDLE_LEFT,
  MIDDLE_CENTER,
  MIDDLE_RIGHT,
  LOWER_LEFT,
  LOWER_CENTER,
  LOWER_RIGHT
};

// Places the active children; their scale does not count.
class LayoutGroup : public Component {
 public:
  float spacing = 0;
  float left = 0, right = 0, top = 0, bottom = 0;  // padding
  Alignment alignment = Alignment::MIDDLE_CENTER;
  bool fitWidth = false, fitHeight = false;  // takes the size of its content
  float minHeight = 0;                       // of a group that takes its content's
  bool stretch = false;                      // children take the group's size across its run
  std::array<std::uint64_t, 2> arranged{};   // what decided the places last time, for each axis
  DESCRIBED_CLASS(LayoutGroup, Component, spacing, left, right, top, bottom, alignment, fitWidth,
                  fitHeight, minHeight, stretch)
};
class Row : public LayoutGroup {
 public:
  DESCRIBED_CLASS(Row, LayoutGroup)
};
class Column : public LayoutGroup {
 public:
  DESCRIBED_CLASS(Column, LayoutGroup)
};
class Grid : public LayoutGroup {
 public:
  Vector2 cellSize{100, 100};
  Vector2 gap;
  std::int32_t columns = 0;  // 0: as many as fit
  DESCRIBED_CLASS(Grid, LayoutGroup, cellSize, gap, columns)
};
// The size of the text or layout group on the same object.
class FitContent : public Component {
 public:
  bool width = false, height = true;
  DESCRIBED_CLASS(FitContent, Component, width, height)
};

// Brings the layout of the object and all below it up to date now.
void RebuildLayout(GameObject* object);

}  // namespace engine

ENUM_NAMES(engine::Alignment, UPPER_LEFT, UPPER_CENTER, UPPER_RIGHT, MIDDLE_LEFT, MIDDLE_CENTER,
           MIDDLE_RIGHT, LOWER_LEFT, LOWER_CENTER, LOWER_RIGHT)
