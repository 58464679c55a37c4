// A crowd, a search, two fighters and single motions.
#include <algorithm>

#include "dev/motion/Crowd.h"
#include "dev/motion/Shapes.h"
#include "dev/motion/TCharacterController.h"
#include "dev/motion/TestRay.h"
#include "engine/Input.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "tests/support/ScreenTest.h"

namespace {

// Tests movement in two ways: whole scenes are driven by keys and elapsed time, while single
// components are built in place and called directly. SearchTest makes a small graph with Add and
// Join, sets costs by hand to check the separate steps of TestRay, and then runs the full search.
// Checks on moving figures allow a tolerance or a range of time, whereas the costs, paths and
// packed bytes are compared exactly.
class MotionTest : public ScreenTest {
 protected:
  static Vector2 Place(std::string_view name) { return Find(name)->Position(); }
};

TEST_F(MotionTest, ACrowdOfAHundredGathersRoundThePlayer) {
  World::LoadScene("TestCrowd");
  Wait(30);
  const auto& enemies = FindComponent<TestController>()->lstEnemy;
  ASSERT_EQ(enemies.size(), 100);
  EXPECT_EQ(enemies.front()->id, 1);
  EXPECT_EQ(enemies.back()->id, 100);
  const auto playing = [](const Component& figure) {
    return figure.GetComponent<SkeletonRenderer>()->player.Current();
  };
  // The place of the target is read again for each enemy, so the same call measures from the new
  // place once the player has run away.
  const auto near = [&](float distance) {
    return std::ranges::count_if(enemies, [&](const auto& enemy) {
      return (enemy->gameObject().Position() - Place("target")).Length() <= distance;
    });
  };
  EXPECT_GT(near(4.5f), 90);
  EXPECT_EQ(playing(*enemies.front()), "Idle");

  Input::PushKey(Key::LEFT, true);
  Wait(2);
  EXPECT_NEAR(Place("target").x, -20, 0.5);
  EXPECT_EQ(playing(*FindComponent<TestPlayerController>()), "run");
  EXPECT_EQ(playing(*enemies.front()), "Run");
  EXPECT_EQ(near(4.5f), 0);
  Input::PushKey(Key::LEFT, false);
}

TEST_F(MotionTest, AShotIsAimedAheadAndTheOneBeforeStandsStill) {
  Instantiate(Template::Parse("Aim", R"(
      <TestDirectionMove><Object name="iconMove" pos="10 0"/><Object name="iconWeapon"/></TestDirectionMove>)"));
  // Pushes the key and lets it go with a frame for each, so the next call counts as a new press.
  // The result of the second call is not used, since two clones may bear the name by then.
  const auto shoot = [] {
    for (const bool down : {true, false}) {
      Input::PushKey(Key::SPACE, down);
      Frame();
    }
    return Ref<GameObject>(Find("iconWeapon(Clone)"));
  };
  const auto first = shoot();
  Wait(0.5);
  // In a second the target will be at (10, -5).
  EXPECT_LT((first->Position() - Vector2{10, -5}.Normalized() * 5).Length(), 0.4f);
  shoot();
  // The second shot stops the first where it is. It stays there for at least 0.3 seconds and is
  // gone after 0.6.
  const Vector2 stopped = first->Position();
  Wait(0.3);
  EXPECT_EQ(first->Position(), stopped);
  Wait(0.3);
  EXPECT_FALSE(first);
}

TEST_F(MotionTest, InputIsPackedIntoNineBytes) {
  GameInput input;
  input.seq = 258;
  input.time = 1.5f;
  // The number 258 is 1 * 256 + 2, and 1.5 seconds are sent as 1500 = 5 * 256 + 220 milliseconds,
  // both with the high byte first. The last byte is 255 while no key is given. The length is
  // passed because the literal contains zeros.
  EXPECT_EQ(TestByte::SendClientInput(input), Bytes("\0\0\1\2\0\0\5\334\377", 9));
  input.inputKeys = {GameInput::DownLeft, GameInput::Up};
  EXPECT_EQ(TestByte::SendClientInput(input).back(), 8);
}

// Nodes at places on a line or plane, with the costs of a search under way.
class SearchTest : public MotionTest {
 protected:
  // Sets the field pos and leaves the object itself where it is. The costs matter only to tests
  // that call a single step.
  Node& Add(Vector2 place, float gCost = 0, float hCost = 0) {
    Node* node = GameObject::New("Node")->AddComponent<Node>();
    node->pos = place;
    node->gCost = gCost;
    node->hCost = hCost;
    return *node;
  }
  // Enters each node with the other, so a way can be walked in both directions.
  static void Join(Node& a, Node& b) {
    a.neighbors.push_back(&b);
    b.neighbors.push_back(&a);
  }
  TestRay& search = *GameObject::New("Search")->AddComponent<TestRay>();
};

TEST_F(SearchTest, TheFrontierOffersTheCheapestOrTheNearest) {
  EXPECT_EQ(search.BestNodeCostFrontier(false), nullptr);
  // The sums of the costs are 5, 5 and 4. With false the lowest sum wins, which is c; with true
  // the lowest hCost wins, which is b with 1 although its sum is higher. An empty frontier gives
  // null.
  Node &a = Add({}, 2, 3), &b = Add({}, 4, 1), &c = Add({}, 0, 4);
  search.frontNodes = {&a, &b, &c};
  EXPECT_EQ(search.BestNodeCostFrontier(true), &b);
  EXPECT_EQ(search.BestNodeCostFrontier(false), &c);
  search.frontNodes = {&a, &b};
  EXPECT_EQ(search.BestNodeCostFrontier(false), &b);  // equal costs: the nearer one
}

TEST_F(SearchTest, AnEqualWayCountsOnlyFromANearerPlace) {
  // Both far and near are 1 away from next and cost nothing so far, so either way equals its gCost
  // of 1. The lower hCost then decides, 2 against 5, but only if next already has a predecessor.
  Node &far = Add({0, 1}, 0, 5), &near = Add({1, 0}, 0, 2), &next = Add({}, 1, 1);
  search.CheckChangeNodePrevious(near, next);
  EXPECT_FALSE(next.preNode);
  next.preNode = &far;
  search.CheckChangeNodePrevious(near, next);
  EXPECT_EQ(next.preNode, &near);
  search.CheckChangeNodePrevious(far, next);
  EXPECT_EQ(next.preNode, &near);
}

TEST_F(SearchTest, TheShortestWayIsFoundAgainAndAgain) {
  // The way over `detour` has fewer places, and is longer.
  Node &start = Add({0, 0}), &detour = Add({2, 9}), &first = Add({1, 1}), &second = Add({3, 1}),
       &goal = Add({4, 0}), &alone = Add({9, 9});
  // The way over first and second is about 1.41 + 2 + 1.41 = 4.8 long, the one over detour about
  // 9.2 + 9.2 = 18.4.
  Join(start, detour);
  Join(detour, goal);
  Join(start, first);
  Join(first, second);
  Join(second, goal);
  search.player = &start;
  // The searches run one after another on the same nodes, so costs and predecessors left by one
  // must not disturb the next. That is why goal comes first and last. The start itself gives a
  // path of one node, and a node without neighbours gives none.
  const std::pair<Node*, List<Ref<Node>>> cases[] = {{&goal, {&start, &first, &second, &goal}},
                                                     {&first, {&start, &first}},
                                                     {&start, {&start}},
                                                     {&alone, {}},
                                                     {&goal, {&start, &first, &second, &goal}}};
  for (const auto& [target, path] : cases) {
    search.target = target;
    EXPECT_EQ(search.FindPath(), !path.empty());
    EXPECT_EQ(search.resultPath, path);
  }
  search.player = &alone;
  EXPECT_FALSE(search.FindPath());
  // The whole list is compared, so the searches that succeed must not log an error.
  EXPECT_EQ(Logged(LogLevel::ERROR),
            (std::vector<std::string>{"Target Node not found", "Count front zero"}));
}

TEST_F(MotionTest, AmountsAreShortenedAsTheyAreTyped) {
  World::LoadScene("TestPath");
  Wait(0.1);
  Press("input");
  Write("1234567");
  EXPECT_EQ(TextOf("textNum"), "1.2M");
  // A letter leaves the amount shown before as it is.
  Write("x");
  EXPECT_EQ(TextOf("textNum"), "1.2M");
}

// An enemy strikes back, once a second at most; the player has to stand still before he strikes.
TEST_F(MotionTest, FightersKeepTheirTimes) {
  World::LoadScene("TestFight");
  Wait(0.1);
  auto fighters = Find("TestFight")->GetComponentsInChildren<TCharacterController>();
  ASSERT_EQ(fighters.size(), 2);
  GameObject &player = fighters[0]->gameObject(), &enemy = fighters[1]->gameObject();
  const auto shows = [](const GameObject& fighter, std::string_view effect) {
    return fighter.FindChild(effect)->IsActive();
  };
  const Vector2 home = enemy.Position();
  // The key stays down until the player is within 1.9 units of the enemy along x.
  Input::PushKey(Key::RIGHT, true);
  while (enemy.Position().x - player.Position().x > 1.9f) Wait(kFrame);
  Input::PushKey(Key::RIGHT, false);
  // The player strikes between 0.4 and 0.55 seconds after he has stopped. Until then the enemy
  // must not have moved.
  Wait(0.4);
  EXPECT_FALSE(shows(player, "AniAttack"));
  EXPECT_EQ(enemy.Position(), home);
  Wait(0.15);
  EXPECT_TRUE(shows(player, "AniAttack"));
  EXPECT_TRUE(shows(enemy, "AniBeAttack"));
  EXPECT_FALSE(shows(enemy, "AniAttack"));
  // The enemy shows the hit first and strikes back within the next 0.2 seconds.
  Wait(0.2);
  EXPECT_FALSE(shows(enemy, "AniBeAttack"));
  EXPECT_TRUE(shows(enemy, "AniAttack"));

  // Out of reach the enemy follows, and the player only by himself.
  player.SetPosition(home - Vector2{5, 0});
  Wait(0.2);
  EXPECT_TRUE(shows(enemy, "AniFind"));
  EXPECT_FALSE(shows(player, "AniFind"));
  // This press makes the player seek the enemy as well, and the one on Find Attack ends it.
  Press("Normal");
  Wait(0.1);
  EXPECT_TRUE(shows(player, "AniFind"));
  Press("Find Attack");
  Wait(0.1);
  EXPECT_FALSE(shows(player, "AniFind"));
}

}  // namespace
