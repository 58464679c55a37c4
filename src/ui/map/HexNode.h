#pragma once
#include "engine/Use.h"

// A cell of the grid that walkable maps carry. Cells are flat-topped; odd columns lie half a row
// higher.
class HexNode : public Record {
 public:
  bool isWalkable = true;
  Vector2 worldPosition;  // its middle
  int col = 0, row = 0;

  // Of the search under way.
  float gCost = 0, hCost = 0;
  float fCost() const { return gCost + hCost; }
  HexNode* parent = nullptr;
};

// All cells, column by column.
struct HexGrid {
  int columns = 0, rows = 0;
  List<Ptr<HexNode>> nodes;

  const Ptr<HexNode>& At(int col, int row) const { return nodes[col * rows + row]; }
  bool Has(int col, int row) const { return col >= 0 && row >= 0 && col < columns && row < rows; }
};
