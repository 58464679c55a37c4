/*
 * Finds a path through linked nodes by A*, with the straight distance to the goal as the estimate.
 * FindPath clears the marks of the last run, Search moves nodes from the frontier to the expanded
 * list until the goal is current, and TakePath follows preNode back from there. Costs and back
 * links are stored in the nodes themselves, so searches over the same nodes must not overlap.
 */
#include "dev/motion/TestRay.h"

#include <algorithm>
#include <limits>

#include "engine/Log.h"
#include "engine/Time.h"

namespace {

bool Knows(const List<Ref<Node>>& list, const Ref<Node>& node) {
  return std::ranges::find(list, node) != list.end();
}

}  // namespace

void TestRay::OnCreate() {
  // Each pair links both ways: 0, 1, 1, 2 joins node 0 with 1 and 1 with 2. An odd entry at the
  // end is ignored.
  for (int i = 0; i + 1 < Size(ways); i += 2) {
    nodes[ways[i]]->neighbors.push_back(nodes[ways[i + 1]]);
    nodes[ways[i + 1]]->neighbors.push_back(nodes[ways[i]]);
  }
}

bool TestRay::FindPath() {
  const double start = Time::Now();
  Reset();
  const bool isFound = Search();
  if (isFound) TakePath();
  timeFind = static_cast<float>(Time::Now() - start);
  return isFound;
}

void TestRay::Reset() {
  // A search marks just the nodes it puts in these lists, so they must be walked before they are
  // cleared.
  for (const auto* list : {&frontNodes, &expNodes})
    for (const auto& node : *list) {
      node->preNode = nullptr;
      node->gCost = node->hCost = 0;
    }
  for (auto* list : {&frontNodes, &expNodes, &resultPath}) list->clear();
}

bool TestRay::Search() {
  currentNode = player;
  Expand(*player);
  if (frontNodes.empty()) {
    Log::Error("Count front zero");
    return false;
  }
  // Link costs are straight distances, so no detour can beat a direct link to the goal.
  if (Knows(frontNodes, target)) {
    Log::Info("One block");
    return true;
  }
  if (player == target) {
    Log::Info("Zero Block");
    return true;
  }
  // Stops when the goal is taken from the frontier, not when it is first seen, because a cheaper
  // way to it may still turn up.
  while (currentNode != target) {
    currentNode = BestNodeCostFrontier(false);
    if (!currentNode) {
      Log::Error("Target Node not found");
      return false;
    }
    std::erase(frontNodes, currentNode);
    Expand(*currentNode);
  }
  return true;
}

// Its neighbours join the frontier unless they have been there.
void TestRay::Expand(Node& node) {
  expNodes.push_back(&node);
  for (const auto& next : node.neighbors) {
    if (Knows(expNodes, next) || Knows(frontNodes, next)) continue;
    // Lets the first real cost win in CheckChangeNodePrevious. With 0 here, a longer way would be
    // refused and preNode would stay null.
    next->gCost = std::numeric_limits<float>::infinity();
    next->hCost = (target->pos - next->pos).Length();
    frontNodes.push_back(next);
  }
  AddNeightborsFront(node);
}

// Also checks neighbours that were in the frontier before, as the way through this node may be
// shorter. Expanded ones are left out: with straight distances their cost is already the least.
void TestRay::AddNeightborsFront(Node& node) {
  for (const auto& next : node.neighbors)
    if (Knows(frontNodes, next)) CheckChangeNodePrevious(node, *next);
}

void TestRay::CheckChangeNodePrevious(Node& current, Node& neighbor) {
  const float cost = current.gCost + (neighbor.pos - current.pos).Length();
  const float candidate = cost + neighbor.hCost, old = neighbor.fCost();
  const bool isNearer = neighbor.preNode && current.hCost < neighbor.preNode->hCost;
  // With cost 7 and estimate 5 the candidate is 12 and replaces a 13. On a tie, the predecessor
  // nearer to the goal wins.
  if (candidate > old || (candidate == old && !isNearer)) return;
  neighbor.preNode = &current;
  neighbor.gCost = cost;
}

Node* TestRay::BestNodeCostFrontier(bool bestSpeed) {
  if (frontNodes.empty()) return nullptr;
  auto end = frontNodes.end();
  if (!bestSpeed) {
    std::ranges::stable_sort(frontNodes, {}, [](const auto& node) { return node->fCost(); });
    // Limits the choice to the nodes tied for the least total. Totals 7, 7, 9 with estimates 4, 2,
    // 1 give the second node.
    end = std::ranges::find_if(frontNodes, [least = frontNodes[0]->fCost()](const auto& node) {
      return node->fCost() != least;
    });
  }
  return std::ranges::min_element(frontNodes.begin(), end, {},
                                  [](const auto& node) { return node->hCost; })
      ->Get();
}

void TestRay::TakePath() {
  // The start has no preNode, which ends the walk; the list then runs from goal to start and has
  // to be reversed.
  for (Ref<Node> node = target; node; node = node->preNode) resultPath.push_back(node);
  std::ranges::reverse(resultPath);
  if (!line) return;
  line->points.clear();
  for (const auto& node : resultPath) line->points.push_back(node->pos);
  line->gameObject().MarkChanged();
}

DESCRIBE_CLASS(Node)
DESCRIBE_CLASS(TestRay)
