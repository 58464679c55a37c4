#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// The camera of a map in the world, which the player drags; it can also glide to a place.
class FarmCamera : public Component {
 public:
  void OnLateFrame() override;

  void SetTargetFollow(GameObject* object, std::function<void()> done);
  void ForceFollowTarget() { gameObject().SetPosition(pointTarget); }
  void ClearTarget();
  Vector2 RoundCam(Vector2 place) const;  // the nearest one from where only the map is seen

  DESCRIBED_CLASS(FarmCamera, Component, smoothFactor, botLeft, topRight)

 private:
  void Drag();
  void Follow();

  float smoothFactor = 4;                                   // part of the way in a second
  Vector2 botLeft{-27.5f, -20.5f}, topRight{27.5f, 20.5f};  // of the map
  Vector2 origin;                                           // what the finger took hold of
  bool drag = false, isPointerOverUI = false;
  Ref<GameObject> target;
  Vector2 pointTarget;
  std::function<void()> moveDone;
};
