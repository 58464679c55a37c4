/*
 * Finds a way over the hexagonal grid with an A* search and reduces it to a few corners. FindPath
 * maps both points to cells, moves a blocked start to a free cell, searches, walks the parent
 * links back and simplifies the result. Costs and parents are written into the grid's own nodes,
 * so a search overwrites what earlier ones left, and RetracePath is valid only right after a
 * successful Search. SetGrid must come before the first query and replaces cells and markers
 * together, since points are mapped by the markers' spans.
 */
#include "ui/map/PathFindingManager.h"

#include <algorithm>
#include <cmath>
#include <unordered_set>

#include "engine/Log.h"

namespace {

constexpr float kTolerance = 1;  // how far a simplified way may leave the found one

// To tenths: with the usual spacing each step costs 1.
float GetDistance(const HexNode& a, const HexNode& b) {
  // Neighbours at spacing 1 are 1.039 apart, which rounds to 1.0.
  return static_cast<float>(RoundEven((a.worldPosition - b.worldPosition).Length(), 1));
}

float PerpendicularDistance(Vector2 point, Vector2 start, Vector2 end) {
  const Vector2 line = end - start, away = point - start;
  const float length = line.Length();
  // Cross product over length: for the line from (0, 0) to (4, 0) the point (1, 2) gives 8 / 4 =
  // 2. When both ends coincide, the distance to that point counts.
  return length > 0 ? std::abs(line.x * away.y - line.y * away.x) / length : away.Length();
}

// The most promising one; among equals the one added first.
std::vector<HexNode*>::iterator Cheapest(std::vector<HexNode*>& open) {
  return std::ranges::min_element(open, [](const HexNode* a, const HexNode* b) {
    return a->fCost() < b->fCost() || (a->fCost() == b->fCost() && a->hCost < b->hCost);
  });
}

// Part of a marker's span, cut to it.
int CellAt(float value, float from, float to, int count) {
  const float part = std::clamp((value - from) / (to - from), 0.0f, 1.0f);
  // The far edge itself gives count, hence the limit: on a span of 9 with 10 cells, 4.7 gives 5,
  // and 9 gives 9 instead of 10.
  return std::clamp(Truncate(part * static_cast<float>(count)), 0, count - 1);
}

}  // namespace

void PathFindingManager::SetGrid(HexGrid newGrid, const Ref<GameObject>& newLeft,
                                 const Ref<GameObject>& newRight, const Ref<GameObject>& newBottom,
                                 const Ref<GameObject>& newTop) {
  grid = std::move(newGrid);
  left = newLeft;
  right = newRight;
  bottom = newBottom;
  top = newTop;
}

Ptr<HexNode> PathFindingManager::GetNodeFromWorldPoint(Vector2 point) const {
  if (grid.nodes.empty() || !left || !right || !bottom || !top) {
    Log::Error("Grid has not been initialized!");
    return nullptr;
  }
  return grid.At(CellAt(point.x, left->Position().x, right->Position().x, grid.columns),
                 CellAt(point.y, bottom->Position().y, top->Position().y, grid.rows));
}

// Who leans against an obstacle may stand in a cell of it, from which ways lead out behind it.
Ptr<HexNode> PathFindingManager::FreeNodeNear(Vector2 point) const {
  // False sorts before true, so a walkable cell wins over a blocked one at any distance; the
  // length decides within each group. The grid must not be empty, which FindPath has made sure of.
  return *std::ranges::min_element(grid.nodes, {}, [point](const Ptr<HexNode>& node) {
    return std::pair(!node->isWalkable, (node->worldPosition - point).Length());
  });
}

PathFindingManager::Path PathFindingManager::GetNeighbors(const HexNode& node) const {
  struct Offset {
    int col, rowOfEven, rowOfOdd;
  };
  // The row shift of side columns depends on parity: cell (2, 3) touches (1, 3) and (1, 2) on its
  // left, cell (3, 3) touches (2, 4) and (2, 3).
  constexpr Offset kOffsets[] = {{0, 1, 1}, {0, -1, -1}, {-1, 0, 1},
                                 {1, 0, 1}, {-1, -1, 0}, {1, -1, 0}};
  Path neighbors;
  for (const auto& [col, rowOfEven, rowOfOdd] : kOffsets) {
    const int c = node.col + col, r = node.row + (node.col % 2 == 0 ? rowOfEven : rowOfOdd);
    if (grid.Has(c, r)) neighbors.push_back(grid.At(c, r));
  }
  return neighbors;
}

PathFindingManager::Path PathFindingManager::FindPath(Vector2 startPos, Vector2 targetPos) {
  auto start = GetNodeFromWorldPoint(startPos);
  const auto target = GetNodeFromWorldPoint(targetPos);
  if (!start || start == target) return {};
  if (!start->isWalkable) start = FreeNodeNear(startPos);
  if (start == target) return {target};
  // The search does not enter blocked cells, so a blocked target yields an empty path.
  if (!Search(*start, *target)) return {};
  return OptimizePath(RetracePath(*start, *target));
}

// Ends as soon as the target is reached, not when it would be the cheapest.
bool PathFindingManager::Search(HexNode& start, HexNode& target) {
  std::vector<HexNode*> open = {&start};
  std::unordered_set<const HexNode*> closed;
  start.gCost = 0;
  start.hCost = GetDistance(start, target);
  while (!open.empty()) {
    const auto best = Cheapest(open);
    HexNode& current = **best;
    open.erase(best);
    closed.insert(&current);
    for (const auto& neighbor : GetNeighbors(current)) {
      if (!neighbor->isWalkable || closed.contains(neighbor.Get())) continue;
      // Must be known before gCost is compared: a cell not yet open may still hold the cost of an
      // earlier search.
      const bool isNew = std::ranges::find(open, neighbor.Get()) == open.end();
      const float cost = current.gCost + GetDistance(current, *neighbor);
      if (!isNew && cost >= neighbor->gCost) continue;
      neighbor->gCost = cost;
      neighbor->hCost = GetDistance(*neighbor, target);
      neighbor->parent = &current;
      if (isNew) open.push_back(neighbor.Get());
      if (neighbor.Get() == &target) return true;
    }
  }
  return false;
}

PathFindingManager::Path PathFindingManager::RetracePath(const HexNode& start,
                                                         const HexNode& end) const {
  Path path;
  // Stops before the start, so a way A, B, C yields B, C.
  for (const HexNode* node = &end; node != &start; node = node->parent)
    path.push_back(grid.At(node->col, node->row));
  std::ranges::reverse(path);
  return path;
}

bool PathFindingManager::HasNonWalkableNeighbor(const HexNode& node) const {
  return std::ranges::any_of(GetNeighbors(node), [](const auto& n) { return !n->isWalkable; });
}

// Keeps the cells beside obstacles and those that lie off the straight line.
PathFindingManager::Path PathFindingManager::OptimizePath(const Path& path) const {
  if (path.size() < 3) return path;
  const int last = Size(path) - 1;
  int split = -1;
  float farthest = kTolerance;
  for (int i = 1; i < last; ++i) {
    // The first cell beside an obstacle splits at once, whatever its distance; otherwise the
    // farthest one beyond the tolerance does.
    if (HasNonWalkableNeighbor(*path[i])) {
      split = i;
      break;
    }
    const float distance = PerpendicularDistance(path[i]->worldPosition, path[0]->worldPosition,
                                                 path[last]->worldPosition);
    if (distance > farthest) {
      farthest = distance;
      split = i;
    }
  }
  if (split < 0) return {path[0], path[last]};
  Path simple = OptimizePath({path.begin(), path.begin() + split + 1});
  // Both halves contain the split cell: five cells split at 2 make 0 to 2 and 2 to 4. One copy has
  // to go.
  simple.pop_back();
  const Path rest = OptimizePath({path.begin() + split, path.end()});
  simple.insert(simple.end(), rest.begin(), rest.end());
  return simple;
}

List<Vector2> PathFindingManager::GeneratePathWithDynamicIntermediatePoints(const Path& path,
                                                                            float stepDistance) {
  List<Vector2> points;
  if (path.size() < 2 || stepDistance <= 0) return points;
  for (int i = 0; i + 1 < Size(path); ++i) {
    const Vector2 from = path[i]->worldPosition, way = path[i + 1]->worldPosition - from;
    // A stretch of 2.5 with a step of 1 gets 2 points between, so the gaps are 0.83. Its end comes
    // from the next stretch or the final push.
    const int between = Truncate(way.Length() / stepDistance);
    for (int k = 0; k <= between; ++k)
      points.push_back(from + way * (static_cast<float>(k) / static_cast<float>(between + 1)));
  }
  points.push_back(path[Size(path) - 1]->worldPosition);
  return points;
}
