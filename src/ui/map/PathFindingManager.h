#pragma once
#include "base/Singleton.h"
#include "ui/map/HexNode.h"

// Finds ways over the grid of the present map. Main thread only.
class PathFindingManager : public Singleton<PathFindingManager> {
 public:
  using Path = List<Ptr<HexNode>>;

  void SetGrid(HexGrid newGrid, const Ref<GameObject>& left, const Ref<GameObject>& right,
               const Ref<GameObject>& bottom, const Ref<GameObject>& top);

  // The corners of the way, from behind the first cell to the last one; empty when there is none,
  // or nothing to walk.
  Path FindPath(Vector2 startPos, Vector2 targetPos);
  Ptr<HexNode> GetNodeFromWorldPoint(Vector2 point) const;  // none without a grid
  Path GetNeighbors(const HexNode& node) const;
  // Points along a way, no further apart than `stepDistance`.
  static List<Vector2> GeneratePathWithDynamicIntermediatePoints(const Path& path,
                                                                 float stepDistance);
  // The markers of the map's edges: top, bottom, left, right.
  List<Ref<GameObject>> GetListMapSize() const { return {top, bottom, left, right}; }

  std::optional<Vector2> wayEnd;  // where the player's character goes by itself

 private:
  Ptr<HexNode> FreeNodeNear(Vector2 point) const;
  bool Search(HexNode& start, HexNode& target);
  Path RetracePath(const HexNode& start, const HexNode& end) const;
  Path OptimizePath(const Path& path) const;
  bool HasNonWalkableNeighbor(const HexNode& node) const;

  HexGrid grid;
  Ref<GameObject> top, bottom, left, right;
};
