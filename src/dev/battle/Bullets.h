#pragma once
// Three ways of a shot.
#include "engine/Use.h"

// Flies on a curve, and clings to a target that moves on.
class Bullet : public Component {
 public:
  void Fire(GameObject& shooter, GameObject& target);
  void OnFrame() override;

  DESCRIBED_CLASS(Bullet, Component, offsetControl, speed, goControlPoint)

 private:
  float offsetControl = 7;  // how far the curve may lead off, up or down
  float speed = 0.2f;       // of the curve, a second
  float t = 0;              // of the curve, 0 to 1
  Vector2 startPoint;
  Ref<GameObject> endPoint, goControlPoint;
};

// Follows its target.
class Bullet2 : public Component {
 public:
  void OnFrame() override;

  Ref<GameObject> target;

  DESCRIBED_CLASS(Bullet2, Component, speed)

 private:
  float speed = 10;
};

// Flies towards the pointer, and comes back slowly.
class Bullet3 : public Component {
 public:
  void Fire(GameObject& shooter);
  void OnFrame() override;

  DESCRIBED_CLASS(Bullet3, Component, speed, returnSpeed, maxDistance)

 private:
  void FlyOut();
  void FlyBack();

  float speed = 10, returnSpeed = 2, maxDistance = 10;
  Vector2 initialPosition, mouseDirection;
  Ref<GameObject> tfMeStartFire;
  bool hitTarget = false;  // on its way back
};
