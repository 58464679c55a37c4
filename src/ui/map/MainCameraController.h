#pragma once
#include "engine/Graphics.h"
#include "engine/Tween.h"
#include "engine/Use.h"

struct MapModel;

// The camera of walkable rooms: follows its target within the map, looking a little ahead.
class MainCameraController : public Component {
 public:
  void OnCreate() override;
  void OnLateFrame() override;

  void SetCurPlayer(GameObject* player, float left, float bottom, float right, float top);
  void SetDirectionX(float value) { directionX = value; }  // which way the target faces
  void ForceFollowTarget();                                // at once
  void ReCalHalfWidth();                                   // for who needs it before the next frame
  // The view that the player has chosen for the present map, between its least and greatest.
  static void RestoreZoom();
  static std::string ZoomKey(const MapModel& map);  // of the preference: 0 to 1
  // The nearest place from where a view of that half size shows nothing but the map. Where the map
  // is smaller than the view, its lower left corner shows.
  static Vector2 WithinMap(Vector2 place, Vector2 halfView, Vector2 botLeft, Vector2 topRight);
  void ShakeCamera(float seconds, float strength, int vibrato, float randomness);
  void SetNewTarget(GameObject* object, float left, float bottom, float right, float top) {
    SetCurPlayer(object, left, bottom, right, top);
  }
  // Shows more for a moment; not when more is shown already.
  void ZoomOutIn(float outTo, float outSeconds, float backSeconds);
  // Goes on to the end size, whatever the present one is; the start only decides the pace.
  void DoChangeCameraSize(float start, float end, float seconds, float delay);
  // Flies once, waits there, and follows its target again.
  void SetMoveCamera(GameObject* from, GameObject* to, float speed, float wait);
  void SetBlockMoveCamera(bool value) { blockChangeCame = value; }

  // For the scripts alone.
  bool movingToB = true, blockChangeCame = false;
  float durShake = 0.4f, strengthShake = 0.8f;
  std::int32_t lucShake = 15, gocShake = 90;

  DESCRIBED_CLASS(MainCameraController, Component, smoothFactor, SetCurPlayer, SetDirectionX,
                  ForceFollowTarget, ReCalHalfWidth, ShakeCamera, SetNewTarget, ZoomOutIn,
                  DoChangeCameraSize, SetMoveCamera, SetBlockMoveCamera, movingToB, blockChangeCame,
                  durShake, strengthShake, lucShake, gocShake)

 private:
  Vector2 FollowPoint() const;
  Vector2 WithinMap(Vector2 place) const;
  void Follow();
  void Fly();
  void ChangeSize();

  float smoothFactor = 4;  // part of the way in a second
  float halfWidth = 0;
  Ref<GameObject> target;
  float directionX = 1;
  Vector2 botLeft, topRight;  // of the map
  Tween zoom;
  float sizeBeforeZoom = 0;
  bool changeSize = false;
  float endSize = 0, sizeStep = 0;  // a frame
  bool isMovingMode = false, waitingBeforeBackToA = false;
  Vector2 startLocation, endLocation;
  double startTime = 0;
  float speedMove = 0;  // units a second
  float waitTimeAtB = 2;
};
