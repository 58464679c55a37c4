/*
 * Moves an orthographic camera over a bounded map and changes how much it shows. OnLateFrame
 * drives it: a pending size step comes first, then the half width is measured, then the camera
 * either flies between two points or eases towards its target. Following is clamped with the
 * corners from SetCurPlayer and the measured half width, so both must be current before a place is
 * computed. A flight goes before following until its wait has ended, and is not clamped.
 */
#include "ui/map/MainCameraController.h"

#include <algorithm>
#include <cmath>

#include "base/CacheManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "config/TableRecords.h"
#include "engine/Time.h"
#include "model/BattleModel.h"

void MainCameraController::OnCreate() { ReCalHalfWidth(); }

void MainCameraController::SetCurPlayer(GameObject* player, float left, float bottom, float right,
                                        float top) {
  target = player;
  botLeft = {left, bottom};
  topRight = {right, top};
}

void MainCameraController::ReCalHalfWidth() {
  const Ref camera = GetComponent<Camera>();
  halfWidth = camera->Aspect() * camera->orthographicSize;
}

// The view may have changed its size, or the window its shape.
void MainCameraController::OnLateFrame() {
  if (changeSize) ChangeSize();
  ReCalHalfWidth();
  if (isMovingMode)
    Fly();
  else if (target)
    Follow();
}

void MainCameraController::Follow() {
  const Vector2 here = gameObject().Position();
  // At a factor of 4 a frame of 0.05 s covers 0.2 of the remaining distance. The upper limit keeps
  // a frame longer than 0.25 s from carrying the camera past the point.
  const float part = std::clamp(smoothFactor * Time::DeltaTime(), 0.0f, 1.0f);
  gameObject().SetPosition(WithinMap(here + (FollowPoint() - here) * part));
}

void MainCameraController::ForceFollowTarget() {
  // Relies on the stored half width; after a change of size in the same frame ReCalHalfWidth has
  // to come first.
  if (target) gameObject().SetPosition(WithinMap(FollowPoint()));
}

Vector2 MainCameraController::FollowPoint() const {
  return target->Position() + Vector2{directionX > 0 ? 1.0f : -1.0f, 0};
}

Vector2 MainCameraController::WithinMap(Vector2 place) const {
  const float halfHeight = Ref(GetComponent<Camera>())->orthographicSize;
  return WithinMap(place, {halfWidth, halfHeight}, botLeft, topRight);
}
Vector2 MainCameraController::WithinMap(Vector2 place, Vector2 halfView, Vector2 botLeft,
                                        Vector2 topRight) {
  const Vector2 lowest = botLeft + halfView, highest = topRight - halfView;
  // The lower limit is applied last so that it wins when the limits cross: on a map from 0 to 10
  // with a half view of 8 they are 8 and 2, and the result is 8.
  return {std::max(std::min(place.x, highest.x), lowest.x),
          std::max(std::min(place.y, highest.y), lowest.y)};
}

// At home it is kept for the room, elsewhere for each map.
std::string MainCameraController::ZoomKey(const MapModel& map) {
  const bool isAtHome = Game::Instance().CheckCurrScene(SceneName::HomeScene);
  return std::string(CacheDataKey::KEY_CACHED_SLIDER_CAMERA_SIZE_VALUE) +
         (isAtHome ? std::string(NameOf(GameContext::Instance().roomType)) : map.name);
}

void MainCameraController::RestoreZoom() {
  const auto& battle = GameContext::Instance().mBattle;
  const auto map = battle && battle->mRoom ? battle->mRoom->mapModel : nullptr;
  Camera* camera = Camera::Main();
  if (!map || Size(map->cameraSize) < 2 || !camera) return;
  // With sizes 5 and 9 a stored 0.5 gives 7; a negative value counts as 0.
  const float zoom = std::max(CacheManager::LoadPrefFloat(ZoomKey(*map)), 0.0f);
  camera->orthographicSize = std::lerp(static_cast<float>(map->cameraSize[0]),
                                       static_cast<float>(map->cameraSize[1]), zoom);
}

void MainCameraController::ShakeCamera(float seconds, float strength, int vibrato,
                                       float randomness) {
  Shake(&gameObject(), seconds, strength, vibrato, randomness);
}

// During another zoom the present size is one on the way.
void MainCameraController::ZoomOutIn(float outTo, float outSeconds, float backSeconds) {
  constexpr float kRest = 0.5f;
  Camera* camera = &*Ref(GetComponent<Camera>());
  const float present = camera->orthographicSize;
  if (outTo <= present) return;
  // Kept only from rest, so a zoom begun during another still returns to the size before the
  // first.
  if (!zoom.IsRunning()) sizeBeforeZoom = present;
  zoom.Kill();
  const auto set = [camera](float size) { camera->orthographicSize = size; };
  zoom = ValueTo(camera, present, outTo, outSeconds, set).OnDone([=, this] {
    zoom = ValueTo(camera, outTo, sizeBeforeZoom, backSeconds, set).SetDelay(kRest);
  });
}

void MainCameraController::DoChangeCameraSize(float start, float end, float seconds, float delay) {
  constexpr std::string_view kName = "DoChangeCameraSize";
  endSize = end;
  // Counts on frames of 0.02 s: from 5 to 8 in 1.5 s makes 0.04 a frame.
  sizeStep = seconds > 0 ? (end - start) * 0.02f / seconds : 0;
  // An earlier start still waiting would begin this change before its own delay is over.
  CancelDelayed(kName);
  const auto begin = [this] { changeSize = true; };
  delay > 0 ? CallDelayed(delay, begin, kName) : begin();
}

// The last step is not cut. Without a step there is nothing between start and end.
void MainCameraController::ChangeSize() {
  float& size = Ref(GetComponent<Camera>())->orthographicSize;
  size = sizeStep == 0 ? endSize : size + sizeStep;
  changeSize = sizeStep > 0 ? size < endSize : size > endSize;
}

void MainCameraController::SetMoveCamera(GameObject* from, GameObject* to, float speed,
                                         float wait) {
  // The end of an earlier wait would otherwise break off this flight.
  CancelDelayed("SetMoveCamera");
  startLocation = Ref(from)->Position();
  endLocation = Ref(to)->Position();
  startTime = Time::Now();
  speedMove = speed;
  waitTimeAtB = wait;
  isMovingMode = true;
  waitingBeforeBackToA = false;
}

void MainCameraController::Fly() {
  if (waitingBeforeBackToA) return;  // and may be shaken
  const Vector2 way = endLocation - startLocation;
  const float gone = static_cast<float>(Time::Now() - startTime) * speedMove;
  // With a speed that is not negative, coinciding points count as reached at once, which keeps the
  // division below from a zero length.
  const bool isThere = gone >= way.Length();
  gameObject().SetPosition(isThere ? endLocation : startLocation + way * (gone / way.Length()));
  if (!isThere) return;
  waitingBeforeBackToA = true;
  KillTweens(&gameObject());  // a shaking begun on the way would end there
  CallDelayed(
      waitTimeAtB, [this] { isMovingMode = false; }, "SetMoveCamera");
}

DESCRIBE_CLASS(MainCameraController)
