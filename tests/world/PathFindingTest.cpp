/*
 * Checks the search for ways on a small grid of hexagonal cells. A test may add walls, then Way()
 * builds the grid anew, searches, and writes the result as text, so that a whole way can be
 * compared at once. The finder is a singleton that holds the grid it was last given.
 */
#include "engine/Physics.h"
#include "engine/Template.h"
#include "tests/support/EngineTest.h"
#include "ui/map/GridFill.h"
#include "ui/map/PathFindingManager.h"

namespace {

// 10 by 10 cells, with walls where a test wants them.
class PathFindingTest : public EngineTest {
 protected:
  PathFindingTest() {
    map_ = Instantiate(Template::Parse("map", R"(
        <GridFill>
          <Object name="top" pos="0 10.392305"/><Object name="bottom" pos="0 0"/>
          <Object name="left" pos="0 0"/><Object name="right" pos="9 0"/>
        </GridFill>)"))
               ->GetComponent<GridFill>();
  }
  // The layer is what makes it a wall; the box is centred on the given point.
  void Wall(Vector2 center, Vector2 size) {
    GameObject* wall = GameObject::New("Wall");
    wall->SetLayer("Obstacle");
    wall->SetPosition(center);
    wall->AddComponent<BoxCollider>()->size = size;
  }
  std::string Way(Vector2 from, Vector2 to) {
    // The frame comes first so that walls just added are in place when the grid looks for
    // obstacles.
    Frame();
    map_->SetGrid();
    std::string cells;
    for (const auto& node : PathFindingManager::Instance().FindPath(from, to))
      cells += Format("({0},{1}) ", node->col, node->row);
    return cells;
  }
  Ref<GridFill> map_;
};

TEST_F(PathFindingTest, OpenGroundIsCrossedStraight) {
  // The start's own cell is left out, and a straight run is reduced to its first and last cell.
  // Start and goal in one cell give no way.
  EXPECT_EQ(Way({0.1f, 0.1f}, {8.9f, 0.1f}), "(1,0) (9,0) ");
  EXPECT_EQ(Way({0.1f, 0.1f}, {0.2f, 0.2f}), "");
}

TEST_F(PathFindingTest, AWallIsWalkedAround) {
  // The wall reaches from y = -0.2 to 2.8 + 3 = 5.8, so the lower rows are closed. The way climbs
  // to row 6, crosses there and comes down behind. A goal within the wall can't be reached.
  Wall({4.5f, 2.8f}, {0.2f, 6});
  EXPECT_EQ(Way({0.1f, 0.1f}, {8.9f, 0.1f}),
            "(1,0) (4,2) (4,3) (4,4) (4,5) (4,6) (5,6) (6,6) (6,5) (6,4) (9,0) ");
  EXPECT_EQ(Way({0.1f, 0.1f}, {4.6f, 2}), "");
}

TEST_F(PathFindingTest, ALongWayGetsPointsToWalkBy) {
  auto a = Make<HexNode>(), b = Make<HexNode>();
  b->worldPosition = {2.5f, 0};
  // With at most 1 between points, 2.5 needs three legs of 2.5 / 3 = 0.83 each, which makes four
  // points with both ends.
  const auto points = PathFindingManager::GeneratePathWithDynamicIntermediatePoints({a, b}, 1);
  ASSERT_EQ(points.size(), 4u);
  EXPECT_NEAR(points[1].x, 2.5f / 3, 1e-5);
}

TEST_F(PathFindingTest, WithoutAMapThereIsNoWay) {
  // Takes the grid away, as the singleton may still hold that of an earlier test.
  PathFindingManager::Instance().SetGrid({}, nullptr, nullptr, nullptr, nullptr);
  EXPECT_TRUE(PathFindingManager::Instance().FindPath({0, 0}, {1, 1}).empty());
  EXPECT_EQ(Logged().back(), "Grid has not been initialized!");
}

}  // namespace
