// The farm's map under the fingers, and a map in the world on which pets wander.
#include "engine/Input.h"
#include "engine/Template.h"
#include "farm/scene/FarmCamera.h"
#include "farm/scene/MapInfo.h"
#include "farm/scene/PinchToZoomUI.h"
#include "model/PlayerInventory.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

// Moves maps about with simulated fingers and a wheel. Input is only queued by Touch and
// PushWheel, and the next Frame lets the map react, so every gesture alternates between the two.
// Zooming and dragging are checked to the pixel on a view of 1280 by 720, and the pets are watched
// for half a minute of test time. The maps come from small templates or single objects, without
// the farm scene.
class FarmMapTest : public ScreenTest {
 protected:
  static void Touch(int finger, Vector2 pixel, bool down = true) {
    Input::PushPointer(finger, pixel, down);
  }
};

TEST_F(FarmMapTest, TwoFingersZoomWithinBounds) {
  Instantiate(Template::Parse("Map", R"(
      <ScrollView size="fill" horizontal="true"><Object name="viewport" size="fill">
        <Image name="content" size="2000 1000" scale="0.8 0.8"><also.PinchToZoomUI/></Image>
      </Object></ScrollView>)"),
              FindObject("Canvas"));
  Frame();
  const GameObject* map = Find("content");
  const auto* view = FindComponent<ScrollView>();
  const auto spread = [](float way) {
    Touch(0, {600 - way, 400});
    Touch(1, {700 + way, 400});
    Frame();
  };
  // The fingers lie 100, 120 and then 220 pixels apart. Measured from the 120 of the first move,
  // the gap grows by 100, which makes the scale a tenth larger.
  for (const float way : {0, 10, 60}) spread(way);  // the pinch begins with the first move
  EXPECT_FLOAT_EQ(map->LocalScale().x, 0.8f * 1.1f);
  EXPECT_FALSE(view->IsEnabled());
  spread(400);
  // The scale stops at 1, however far the fingers part.
  EXPECT_EQ(map->LocalScale(), Vector2(1, 1));
  for (const int finger : {0, 1}) Touch(finger, {600, 400}, false);
  Frame();
  Frame();
  EXPECT_TRUE(view->IsEnabled());
  Input::PushWheel(-1);
  Frame();
  EXPECT_FLOAT_EQ(map->LocalScale().x, 0.9f);
  Screens::PopupFarmSellItems(ItemFarmType::SEED);  // now the map lies below
  Input::PushWheel(-1);
  Frame();
  EXPECT_FLOAT_EQ(map->LocalScale().x, 0.9f);
}

TEST_F(FarmMapTest, AfterAPinchEitherFingerDragsOnAndNoneTaps) {
  Instantiate(Template::Parse("Map", R"(
      <ScrollView size="fill" horizontal="true"><Object name="viewport" size="fill">
        <Image name="content" size="4000 2000"><also.PinchToZoomUI/>
          <Button label="tree" size="100 100"><also.Image/></Button>
        </Image>
      </Object></ScrollView>)"),
              FindObject("Canvas"));
  const GameObject* map = Find("content");
  int taps = 0;
  Find("tree")->GetComponent<Button>()->onClick.Add([&taps] { ++taps; });
  // The second round swaps the fingers' numbers, so that each of them is once the one that stays.
  for (const int first : {0, 1}) {
    const auto touch = [first](int finger, Vector2 pixel, bool down = true) {
      Touch(finger ^ first, pixel, down);
      Frame();
    };
    touch(0, {640, 360});  // on the tree
    touch(1, {900, 360});
    for (const float x : {920.0f, 960.0f}) touch(1, {x, 360});
    touch(0, {640, 360}, false);
    const Vector2 before = map->AnchoredPosition();
    for (const float x : {950.0f, 900.0f}) touch(1, {x, 360});
    // The drag starts from 960, where the finger lay when the other left, so the map moves 960 -
    // 900 = 60 to the left without a jump.
    EXPECT_EQ(map->AnchoredPosition(), before - Vector2(60, 0));
    touch(1, {900, 360}, false);
    // The first finger went down and up on the tree, but the pinch in between keeps that from
    // being a tap.
    EXPECT_EQ(taps, 0);
    Find("content")->SetAnchoredPosition({});
    Wait(3);
  }
  Press("tree");
  EXPECT_EQ(taps, 1);
}

TEST_F(FarmMapTest, TheMapFollowsTheFingerButNotFromAButton) {
  GameObject* eye = GameObject::New("Eye");
  eye->AddComponent<Camera>();
  auto* camera = eye->AddComponent<FarmCamera>();
  GameObject* button = GameObject::New("Button", FindObject("Canvas"));
  button->SetSize({100, 100});
  button->AddComponent<Image>();
  Frame();
  const auto drag = [](Vector2 from, Vector2 to) {
    for (const Vector2 place : {from, to}) {
      Touch(0, place);
      Frame();
    }
    Touch(0, to, false);
    Frame();
  };
  drag({640, 360}, {840, 360});  // from the button
  EXPECT_EQ(eye->Position(), Vector2());
  drag({900, 360}, {828, 360});  // 72 pixels are a unit
  EXPECT_NEAR(eye->Position().x, 1, 1e-4);
  int arrivals = 0;
  GameObject* corner = GameObject::New("Corner");
  corner->SetPosition({100, 100});
  camera->SetTargetFollow(corner, [&arrivals] { ++arrivals; });
  Wait(5);
  EXPECT_EQ(arrivals, 1);
  // The target lies beyond the edge, so the camera stops there and still counts as arrived. With
  // the edge at 20.5 and half a view of 5 units, its centre gets to 15.5.
  EXPECT_NEAR(eye->Position().y, 20.5 - 5, 1e-4);
  drag({900, 360}, {100, 360});
  // Sideways half the view is 5 * 1280 / 720, about 8.89 units, so x stays at 18.61 however far
  // the finger drags.
  EXPECT_NEAR(eye->Position().x, 27.5 - 5 * 1280 / 720.0, 1e-4);
}

TEST_F(FarmMapTest, PetsWanderOverTheMap) {
  // The pets are owned before the map starts, which then makes one child for each.
  for (const int pet : {1, 2, 3})
    PlayerInventory::Instance().SetPetModel(pet, static_cast<int>(PetType::ANIMAL));
  const GameObject* map = Instantiate(Template::Parse("Map", R"(
      <MapInfo goPetx="Farm/Prefabs/WanderingPet" botLeft="-8 0" topRight="8 10"/>)"));
  Frame();
  const auto pets = map->Children();
  ASSERT_EQ(pets.size(), 3u);
  const Vector2 start = pets[0]->Position();
  Wait(0.9);
  EXPECT_EQ(pets[0]->Position(), start);  // it rests first
  for (int i = 0; i < 60; ++i) {
    Wait(0.5);
    for (const GameObject* pet : pets) {
      const Vector2 place = pet->Position(), scale = pet->LocalScale();
      EXPECT_TRUE(Rect({-8, 0, 16, 10}).Contains(place));
      // Higher up is farther away: at y 3 a pet has scale 0.7, and from y 5 on it stays at 0.5.
      // The x scale may be negative, which mirrors the pet.
      EXPECT_NEAR(scale.y, std::max(1 - place.y / 10, 0.5f), 1e-4);
      EXPECT_EQ(std::abs(scale.x), scale.y);
    }
  }
  EXPECT_NE(pets[0]->Position(), start);
}

}  // namespace
