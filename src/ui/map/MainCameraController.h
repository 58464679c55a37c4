#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// The camera of walkable rooms: follows its target within the map, looking a little ahead.
class MainCameraController : public Component {
 public:
  void OnCreate() override;
  void OnLateFrame() override;

  void SetCurPlayer(GameObject* player, float left, float bottom, float right, float top);
  void SetDirectionX(float value) { directionX = value; }  // which way the target faces
  void ForceFollowTarget();                                // at once
  void ReCalHalfWidth();                                   // for who needs it before the next frame
  void ShakeCamera(float seconds, float strength, int vibrato, float randomness);

  DESCRIBED_CLASS(MainCameraController, Component, smoothFactor, SetCurPlayer, SetDirectionX,
                  ForceFollowTarget, ReCalHalfWidth, ShakeCamera)

 private:
  Vector2 FollowPoint() const;
  Vector2 WithinMap(Vector2 place) const;

  float smoothFactor = 4;  // part of the way in a second
  float halfWidth = 0;
  Ref<GameObject> target;
  float directionX = 1;
  Vector2 botLeft, topRight;  // of the map
};
