/*
 * Turns the rectangle between four marker objects into a grid of flat-topped hexagonal cells and
 * gives it, with the markers, to PathFindingManager. The spans between the markers give the
 * counts, each cell gets its middle, and a physics query there decides whether it can be walked.
 * Obstacles are looked up once per build, so later changes to them need another SetGrid.
 */
#include "ui/map/GridFill.h"

#include <cmath>

#include "engine/Physics.h"
#include "ui/map/PathFindingManager.h"

namespace {

constexpr float kColumnStep = 1.2f * 0.75f, kRowStep = 1.0392305f, kOddColumnRise = 0.51961523f;
constexpr float kFreeRadius = 0.3f;  // around a walkable cell's middle

int Nearest(float quotient) { return Truncate(RoundEven(quotient)); }

}  // namespace

void GridFill::SetGrid() {
  PathFindingManager::Instance().SetGrid(CreateHexGrid(), left, right, bottom, top);
}

void GridFill::CalculateGridDimensions(int& totalCol, int& totalRow) const {
  // At spacing 1 a span of 9 gives 9 / 0.9 = 10 columns, the last with its middle at 8.1.
  totalCol = Nearest((right->Position().x - left->Position().x) / (spacing * kColumnStep));
  totalRow = Nearest((top->Position().y - bottom->Position().y) / (spacing * kRowStep));
}

Vector2 GridFill::CalculatePosition(int x, int y, Vector2 startPosition) const {
  const float rise = x % 2 != 0 ? kOddColumnRise * spacing : 0;
  return {startPosition.x + static_cast<float>(x) * kColumnStep * spacing,
          startPosition.y + static_cast<float>(y) * kRowStep * spacing + rise};
}

HexGrid GridFill::CreateHexGrid() const {
  HexGrid grid;
  CalculateGridDimensions(grid.columns, grid.rows);
  const Vector2 origin{left->Position().x, bottom->Position().y};
  // Columns must stay the outer loop: HexGrid::At looks a cell up at col * rows + row.
  for (int col = 0; col < grid.columns; ++col)
    for (int row = 0; row < grid.rows; ++row) {
      auto node = Make<HexNode>();
      node->col = col;
      node->row = row;
      node->worldPosition = CalculatePosition(col, row, origin);
      node->isWalkable =
          Physics::OverlapCircle(node->worldPosition, kFreeRadius, "Obstacle").empty();
      grid.nodes.push_back(node);
    }
  return grid;
}

DESCRIBE_CLASS(GridFill)
