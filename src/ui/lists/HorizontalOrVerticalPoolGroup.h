#pragma once
#include "ui/UIHelperEnum.h"
#include "ui/lists/BasePoolGroup.h"

namespace ZURAZevo::UIPool {

// Cells in one line, each of its own size if the screen says so.
class HorizontalOrVerticalPoolGroup : public BasePoolGroup {
 public:
  using CellSizeDelegate = std::function<Vector2(int index)>;
  void howToUseCellSize(CellSizeDelegate callback) { cellSizeCallback = std::move(callback); }

  using BasePoolGroup::scrollTo;
  // Stays when the cell is in view as a whole.
  void scrollTo(int index, float seconds, bool cancelIfFitInMask);

  DESCRIBED_CLASS(HorizontalOrVerticalPoolGroup, BasePoolGroup)

 protected:
  Vector2 getElementSize(int index) const;
  int FirstCells() const override { return 3; }
  int MostSteps() const override;

 private:
  CellSizeDelegate cellSizeCallback;
};

class HorizontalPoolGroup : public HorizontalOrVerticalPoolGroup {
 public:
  DESCRIBED_CLASS(HorizontalPoolGroup, HorizontalOrVerticalPoolGroup, m_ChildAlignment,
                  contentCenter)

 protected:
  void calcSizeDelta() override;
  Axis RunsAlong() const override { return Axis::X; }

 private:
  UIHelperEnum::HorizontalAlignment m_ChildAlignment = UIHelperEnum::HorizontalAlignment::UpperLeft;
  bool contentCenter = false;  // a row that is narrower than the view stands in its middle
};

class VerticalPoolGroup : public HorizontalOrVerticalPoolGroup {
 public:
  DESCRIBED_CLASS(VerticalPoolGroup, HorizontalOrVerticalPoolGroup, m_ChildAlignment)

 protected:
  void calcSizeDelta() override;
  Axis RunsAlong() const override { return Axis::Y; }

 private:
  UIHelperEnum::VerticalAlignment m_ChildAlignment = UIHelperEnum::VerticalAlignment::UpperLeft;
};

}  // namespace ZURAZevo::UIPool
