#include "ui/map/MainCameraController.h"

#include <algorithm>

#include "engine/Time.h"
#include "engine/Tween.h"

void MainCameraController::OnCreate() { ReCalHalfWidth(); }

void MainCameraController::SetCurPlayer(GameObject* player, float left, float bottom, float right,
                                        float top) {
  target = player;
  botLeft = {left, bottom};
  topRight = {right, top};
}

void MainCameraController::ReCalHalfWidth() {
  const Camera* camera = GetComponent<Camera>();
  halfWidth = camera->Aspect() * camera->orthographicSize;
}

// The view may have changed its size, or the window its shape.
void MainCameraController::OnLateFrame() {
  ReCalHalfWidth();
  if (!target) return;
  const Vector2 here = gameObject().Position();
  const float part = std::clamp(smoothFactor * Time::DeltaTime(), 0.0f, 1.0f);
  gameObject().SetPosition(WithinMap(here + (FollowPoint() - here) * part));
}

void MainCameraController::ForceFollowTarget() {
  if (target) gameObject().SetPosition(WithinMap(FollowPoint()));
}

Vector2 MainCameraController::FollowPoint() const {
  return target->Position() + Vector2{directionX > 0 ? 1.0f : -1.0f, 0};
}

// Where the map is smaller than the view, its lower left corner shows.
Vector2 MainCameraController::WithinMap(Vector2 place) const {
  const float halfHeight = Ref(GetComponent<Camera>())->orthographicSize;
  return {std::max(std::min(place.x, topRight.x - halfWidth), botLeft.x + halfWidth),
          std::max(std::min(place.y, topRight.y - halfHeight), botLeft.y + halfHeight)};
}

void MainCameraController::ShakeCamera(float seconds, float strength, int vibrato,
                                       float randomness) {
  Shake(&gameObject(), seconds, strength, vibrato, randomness);
}

DESCRIBE_CLASS(MainCameraController)
