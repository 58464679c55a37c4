/*
 * Gives a tile a collider in the shape of a hexagon and turns a path marker toward the next cell.
 */
#include "world/HexTiles.h"

#include <cmath>

#include "engine/Physics.h"

void GenHexagon::OnStart() {
  // Six corners, each 0.6 from the middle and 60 degrees apart; 0.6 times the sine of 60 degrees
  // is 0.5196.
  gameObject().GetOrAddComponent<PolygonCollider>()->points = {
      {0.6f, 0},  {0.3f, 0.5196152f},   {-0.3f, 0.5196152f},
      {-0.6f, 0}, {-0.3f, -0.5196152f}, {0.3f, -0.5196152f}};
}

void CellFillPath::SetDirection(Vector2 current, Vector2 next) {
  const Vector2 way = next - current;
  // Radians to degrees, counted from the x axis: a way of (0, 1) gives 90, and two equal points
  // give 0.
  gameObject().SetLocalRotation(std::atan2(way.y, way.x) * 57.29578f);
}

DESCRIBE_CLASS(GenHexagon)
DESCRIBE_CLASS(CellFillPath)
