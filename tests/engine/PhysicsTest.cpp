/*
 * Checks movement, contacts and queries of the physics in a world that is stepped by Wait. Add
 * gives each object a Witness next to its collider, and the witnesses write what they are told
 * into one list, which Story returns and empties. The expected texts thus fix who hears of a
 * contact, about whom and in which order. Positions are compared loosely, since bodies move in
 * steps.
 */
#include <cmath>

#include "engine/Physics.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

using Texts = std::vector<std::string>;
Texts contacts;

class Witness : public Component, public ContactHandler {
 public:
  void OnCollisionEnter(const Contact& c) override { Tell("hits", c); }
  void OnCollisionExit(const Contact& c) override { Tell("leaves", c); }
  void OnTriggerEnter(const Contact& c) override { Tell("enters", c); }
  // Counted and not told, as the number depends on how many steps fit into the time.
  void OnTriggerStay(const Contact&) override { ++stays; }
  void OnTriggerExit(const Contact& c) override { Tell("quits", c); }
  int stays = 0;
  DESCRIBE(Witness, Component)

 private:
  void Tell(const std::string& what, const Contact& c) {
    // The hearer comes first: "Pad enters Player" is what the pad's witness heard about the
    // player.
    contacts.push_back(gameObject().Name() + " " + what + " " + c.other->Name());
  }
};

class PhysicsTest : public EngineTest {
 protected:
  PhysicsTest() { contacts.clear(); }
  template <class C>
  static C* Add(std::string_view name, Vector2 place, bool trigger = false) {
    GameObject* object = GameObject::New(name);
    object->SetPosition(place);
    object->AddComponent<Witness>();
    C* collider = object->AddComponent<C>();
    collider->trigger = trigger;
    return collider;
  }
  static Body* AddPlayer(Vector2 place) {
    return Add<CircleCollider>("Player", place)->gameObject().AddComponent<Body>();
  }
  static Texts Story() { return std::exchange(contacts, {}); }
};

TEST_F(PhysicsTest, PlayerWalksOverAPadIntoAWall) {
  Body* player = AddPlayer({0, 0});
  Collider* pad = Add<BoxCollider>("Pad", {3, 0}, true);
  GameObject* wall = &Add<BoxCollider>("Wall", {6, 0})->gameObject();
  player->velocity = {2, 0};
  // At 2 units a second the player is at 1 now and at 3, on the pad, a second later. After two
  // more it would be at 7, but the wall at 6 holds it at 5, where the two shapes touch.
  Wait(0.5);
  EXPECT_NEAR(player->gameObject().Position().x, 1, 0.05);
  EXPECT_EQ(Story(), Texts());
  Wait(1);
  EXPECT_EQ(Story(), (Texts{"Pad enters Player", "Player enters Pad"}));
  EXPECT_GT(pad->GetComponent<Witness>()->stays, 10);
  Wait(2);
  EXPECT_EQ(Story(), (Texts{"Pad quits Player", "Player quits Pad", "Wall hits Player",
                            "Player hits Wall"}));
  EXPECT_NEAR(player->gameObject().Position().x, 5, 0.05) << "the wall stops it";

  player->gameObject().SetPosition({3, 0});  // by code
  Wait(0.1);
  // Two messages for each contact, one on either side.
  EXPECT_EQ(Size(Story()), 4) << "leaves the wall, enters the pad";
  player->gameObject().SetActive(false);
  // Switching off ends the contacts at once, without a frame in between.
  EXPECT_EQ(Story(), (Texts{"Pad quits Player", "Player quits Pad"}));
  player->gameObject().SetActive(true);
  Wait(0.1);
  EXPECT_EQ(Size(Story()), 2);
  Destroy(&player->gameObject());
  Frame();
  EXPECT_EQ(Story(), Texts{"Pad quits Player"}) << "who goes hears nothing more";
  EXPECT_TRUE(wall->IsActive());
}

TEST_F(PhysicsTest, CarriedCollidersTellTheirCarrier) {
  Body* player = AddPlayer({0, 0});
  player->velocity = {2, 0};
  // Made without a witness of its own, so what the contact tells on this side is heard by the
  // player that carries the body.
  GameObject* feet = GameObject::New("Feet", &player->gameObject());
  feet->AddComponent<CircleCollider>()->trigger = true;
  feet->SetLocalPosition({0, -5});
  Add<BoxCollider>("Pad", {2, -5}, true);
  Wait(1);
  // The pad names the collider's own object, Feet, and not the carrier. The player's own circle
  // passes five units above the pad and touches nothing.
  EXPECT_EQ(Story(), (Texts{"Pad enters Feet", "Player enters Pad"}));
}

TEST_F(PhysicsTest, ConcaveOutlinesHaveAnInside) {
  // A "U" that is open at the top, drawn clockwise.
  auto* pit = Add<PolygonCollider>("Pit", {10, 10});
  // The arms are one unit thick and reach from -2 to 2, and the inner floor is at -1. Relative to
  // the pit, the points asked for below lie in the left arm, in the base and in the opening, which
  // must not count as inside.
  pit->points = {{-2, -2}, {-2, 2}, {-1, 2}, {-1, -1}, {1, -1}, {1, 2}, {2, 2}, {2, -2}};
  pit->gameObject().SetLayer("Obstacle");
  Add<CircleCollider>("Ball", {10, 10.8f}, true)->gameObject().SetLayer("Ball");
  const auto* object = &pit->gameObject();
  EXPECT_EQ(Physics::At({8.5f, 10}, ""), object);
  EXPECT_EQ(Physics::At({10, 8.5f}, "Obstacle"), object);
  EXPECT_EQ(Physics::At({10, 9.5f}, ""), nullptr);
  // The walls are one unit from the centre, so a radius of 0.5 finds just the ball, and 1.1 finds
  // the pit as well.
  EXPECT_EQ(Size(Physics::OverlapCircle({10, 10}, 0.5f, "")), 1);
  EXPECT_EQ(Size(Physics::OverlapCircle({10, 10}, 0.5f, "Obstacle")), 0);
  EXPECT_EQ(Size(Physics::OverlapCircle({10, 10}, 1.1f, "")), 2);
  EXPECT_EQ(Physics::RayCast({10, 20}, {0, -1}, INFINITY, "")->Name(), "Ball");
  // The layer leaves out the ball, and the ray goes on to the pit's floor.
  EXPECT_EQ(Physics::RayCast({10, 20}, {0, -1}, INFINITY, "Obstacle"), object);
  // Ends at a height of 15, above both.
  EXPECT_EQ(Physics::RayCast({10, 20}, {0, -1}, 5, ""), nullptr);
  // Without a direction the ray still finds the object it starts in.
  EXPECT_EQ(Physics::RayCast({8.5f, 10}, {0, 0}, INFINITY, ""), object);

  // Falls into the pit and stays there.
  Body* player = AddPlayer({10, 14});
  player->velocity = {0.5f, -3};
  Wait(3);
  // Unhindered it would get to 11.5 and 5. The right arm's inner side at 11 and the floor at 9
  // stop its centre half a unit before each.
  EXPECT_NEAR(player->gameObject().Position().x, 10.5, 0.05);
  EXPECT_NEAR(player->gameObject().Position().y, 9.5, 0.05);
  pit->gameObject().SetLocalRotation(180);  // upside down: it stands on the pit's floor
  player->gameObject().SetPosition({10, 14});
  Wait(3);
  // Turned over, the base has its outer side on top at 12, so the centre rests near 12.5.
  EXPECT_GT(player->gameObject().Position().y, 12.4);
}

TEST_F(PhysicsTest, NonsenseDoesNoHarm) {
  Body* player = AddPlayer({0, 0});
  // Shapes without an area, with crossing or repeated points, or with a coordinate that is no
  // number, all near the player's start.
  Add<BoxCollider>("Flat", {0, 0})->size = {0, 5};
  Add<CircleCollider>("Dot", {0, 0})->radius = -1;
  Add<PolygonCollider>("Knot", {0, 3})->points = {{0, 0}, {2, 2}, {2, 0}, {0, 2}, {NAN, 0}};
  Add<PolygonCollider>("Bow", {0, 3})->points = {{0, 0}, {2, 2}, {2, 0}, {0, 2}, {1, 1}, {1, 1}};
  for (const float bad : {NAN, INFINITY, 1e30f}) {
    player->velocity = {bad, 1};
    Wait(0.1);
    player->gameObject().SetPosition({0, bad});
    Wait(0.1);
    // Back to a plain place, so that each bad value is tried from the same start.
    player->gameObject().SetPosition({0, 0});
    Wait(0.1);
    EXPECT_EQ(Physics::At({bad, bad}, ""), nullptr);
  }
  player->velocity = {1, 0};
  player->gameObject().SetPosition({5, 0});
  Wait(1);
  // After all this a plain move still works: from 5 at one unit a second to 6.
  EXPECT_NEAR(player->gameObject().Position().x, 6, 0.05);
}

}  // namespace
}  // namespace engine
