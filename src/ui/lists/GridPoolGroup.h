#pragma once
#include "ui/UIHelperEnum.h"
#include "ui/lists/BasePoolGroup.h"

namespace ZURAZevo::UIPool {

// Equal cells in rows, or in columns, of one length.
class GridPoolGroup : public BasePoolGroup {
 public:
  using BasePoolGroup::scrollTo;
  // Stays when the cell is in view as a whole along an axis that asks for it.
  void scrollTo(int index, float seconds, bool cancelIfFitInMaskWidth,
                bool cancelIfFitInMaskHeight);

  DESCRIBED_CLASS(GridPoolGroup, BasePoolGroup, m_ChildAlignment, m_StartAxis, m_ConstraintCount,
                  durationPool)

 protected:
  void calcSizeDelta() override;
  Axis RunsAlong() const override;
  bool IsGrid() const override { return true; }
  void Appear() override;

 private:
  int CellsPerLine() const { return std::max(m_ConstraintCount, 1); }
  int Lines() const { return (Size(adapter) + CellsPerLine() - 1) / CellsPerLine(); }
  Routine DelayActiveDiagonal();

  UIHelperEnum::GridAlignment m_ChildAlignment = UIHelperEnum::GridAlignment::UpperLeft;
  UIHelperEnum::StartAxis m_StartAxis = UIHelperEnum::StartAxis::Horizontal;
  std::int32_t m_ConstraintCount = 1;  // cells in a line
  float durationPool = 0.3f;           // seconds in which a cell fades in
};

}  // namespace ZURAZevo::UIPool
