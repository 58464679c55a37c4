/*
 * Names the layout choices of pooled lists; the ENUM_NAMES lists at the end must be kept in step
 * with the enumerators.
 */
#pragma once
#include "engine/Use.h"

// How pooled lists lay out their cells.
namespace UIHelperEnum {

// Don't cast between these enums: MiddleLeft is 3 here but 1 in HorizontalAlignment.
enum class GridAlignment : std::int32_t {
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  LowerLeft
};
enum class StartAxis : std::int32_t { Horizontal, Vertical };  // fills rows, fills columns
enum class HorizontalAlignment : std::int32_t { UpperLeft, MiddleLeft, LowerLeft };
enum class VerticalAlignment : std::int32_t { UpperLeft, UpperCenter, UpperRight };

}  // namespace UIHelperEnum

ENUM_NAMES(UIHelperEnum::GridAlignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, LowerLeft)
ENUM_NAMES(UIHelperEnum::StartAxis, Horizontal, Vertical)
ENUM_NAMES(UIHelperEnum::HorizontalAlignment, UpperLeft, MiddleLeft, LowerLeft)
ENUM_NAMES(UIHelperEnum::VerticalAlignment, UpperLeft, UpperCenter, UpperRight)
