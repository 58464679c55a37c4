#pragma once
#include "ui/map/HexNode.h"

// Lays the grid over the map between four markers.
class GridFill : public Component {
 public:
  void SetGrid();  // and hands it to the path finder
  HexGrid CreateHexGrid() const;
  void CalculateGridDimensions(int& totalCol, int& totalRow) const;
  Vector2 CalculatePosition(int x, int y, Vector2 startPosition) const;

  DESCRIBED_CLASS(GridFill, Component, spacing, top, bottom, left, right)

 private:
  float spacing = 1;
  Ref<GameObject> top, bottom, left, right;
};
