#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// A place of the search, at its object.
class Node : public Component {
 public:
  float fCost() const { return gCost + hCost; }

  Ref<Node> preNode;           // the one before it on the best path found
  float gCost = 0, hCost = 0;  // from the start; guessed, to the goal
  List<Ref<Node>> neighbors;
  Vector2 pos;

  void OnCreate() override { pos = gameObject().Position(); }
  DESCRIBED_CLASS(Node, Component)
};

// Searches a way between places set by hand, the most promising first.
class TestRay : public Component {
 public:
  void OnCreate() override;

  bool FindPath();
  // The next to go on from; none when the frontier is empty. `bestSpeed`: the nearest to the goal,
  // whatever the way to it costs.
  Node* BestNodeCostFrontier(bool bestSpeed);
  void AddNeightborsFront(Node& node);
  void CheckChangeNodePrevious(Node& current, Node& neighbor);

  Ref<Node> player, target, currentNode;  // start, goal, and where the search is
  List<Ref<Node>> resultPath, frontNodes, expNodes;
  float timeFind = 0;  // seconds that the search took

  DESCRIBED_CLASS(TestRay, Component, player, target, nodes, ways, line, FindPath)

 private:
  bool Search();
  void Reset();
  void Expand(Node& node);
  void TakePath();

  List<Ref<Node>> nodes;
  List<std::int32_t> ways;  // pairs of places in `nodes`
  Ref<LineRenderer> line;   // along the path found
};
