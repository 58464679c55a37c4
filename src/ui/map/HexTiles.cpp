/*
 * Gives a cell object its hexagonal collider, with corners 0.6 from the middle, and turns path
 * marks by the angle between two points.
 */
#include "ui/map/HexTiles.h"

#include "base/SharedUtils.h"
#include "engine/Physics.h"

void GenHexagon::OnStart() {
  gameObject().GetOrAddComponent<PolygonCollider>()->points = {
      {0.6f, 0},  {0.3f, 0.5196152f},   {-0.3f, 0.5196152f},
      {-0.6f, 0}, {-0.3f, -0.5196152f}, {0.3f, -0.5196152f}};
}

void CellFillPath::SetDirection(Vector2 current, Vector2 next) {
  gameObject().SetLocalRotation(SharedUtils::getAngle(current, next));
}

DESCRIBE_CLASS(GenHexagon)
DESCRIBE_CLASS(CellFillPath)
