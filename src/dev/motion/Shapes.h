#pragma once
// Single motions and places, to look at.
#include "engine/Use.h"
#include "net/GameInput.h"

// Shoots at a target that moves up and down, ahead of it.
class TestDirectionMove : public Component {
 public:
  void OnFrame() override;

  DESCRIBED_CLASS(TestDirectionMove, Component, iconMove, iconWeapon)

 private:
  void Shoot();

  static constexpr float timeStep = 3, speed = 5, speedWeapon = 10;
  Ref<GameObject> iconMove, iconWeapon;
  Ref<GameObject> shot;  // the latest; those before it stand still
  Vector2 direction{0, -1}, shotDirection;
  float time = 0;  // since the target turned
};

// Grows in ten steps.
class TestCircal : public Component {
 public:
  void OnStart() override { Grow(); }
  DESCRIBED_CLASS(TestCircal, Component)

 private:
  Routine Grow();
};

// Moves an object straight on, half way up.
class TestGoc : public Component {
 public:
  void OnFrame() override;
  DESCRIBED_CLASS(TestGoc, Component, objectA)

 private:
  Ref<GameObject> objectA;
};

// Tells in each frame that it lies within a triangle.
class TestInGeo : public Component {
 public:
  void OnFrame() override;
  DESCRIBED_CLASS(TestInGeo, Component, corners)

 private:
  List<Ref<GameObject>> corners;
};

// Puts a marker beside itself, on the way to an arrow.
class TestOffset : public Component {
 public:
  void ButtonChangClick();
  DESCRIBED_CLASS(TestOffset, Component, arrow, marker, ButtonChangClick)

 private:
  Ref<GameObject> arrow, marker;
};

// Packs what the player does in a battle into nine bytes.
class TestByte : public Component {
 public:
  static Bytes SendClientInput(const GameInput& input);
  static bool isKeyMove(std::int32_t key) {
    return key >= GameInput::Right && key <= GameInput::RightDown;
  }
  DESCRIBED_CLASS(TestByte, Component)
};
