/*
 * Moves the camera once in each late frame, by the player's drag or in a glide towards a target,
 * and keeps its view within the map through RoundCam. A drag ends the glide, and open popups hold
 * both.
 */
#include "farm/scene/FarmCamera.h"

#include <algorithm>

#include "base/Game.h"
#include "engine/Input.h"
#include "engine/Time.h"
#include "ui/map/MainCameraController.h"

void FarmCamera::OnLateFrame() {
  if (Input::WasPointerPressed()) {
    // Decided at the press and kept until the next one, so a drag that began on the UI does not
    // move the map after leaving it.
    isPointerOverUI = Input::IsPointerOverUi();
    drag = false;
  }
  const bool isHeld = Input::IsPointerHeld();
  if ((isHeld && isPointerOverUI) || !Game::Instance().popupActive.empty()) return;
  if (isHeld) Drag();
  if (target) Follow();
}

// What lies under the finger stays there.
void FarmCamera::Drag() {
  const Camera& camera = *Ref(GetComponent<Camera>());
  const Vector2 finger = camera.ScreenToWorld(Input::PointerPosition());
  // The first frame of a drag only takes hold. Later, with the origin at 3 and the finger at 5,
  // the camera moves by -2, which brings 3 back under the finger.
  if (!std::exchange(drag, true)) origin = finger;
  gameObject().SetPosition(RoundCam(gameObject().Position() + origin - finger));
  ClearTarget();
}

void FarmCamera::Follow() {
  constexpr float kArrived = 1e-3f;
  const Vector2 here = gameObject().Position();
  // The limit of 1 keeps a long frame from overshooting. With a factor of 4 and 0.1 seconds, 0.4
  // of the remaining way is covered.
  const float part = std::clamp(smoothFactor * Time::DeltaTime(), 0.0f, 1.0f);
  gameObject().SetPosition(RoundCam(here + (pointTarget - here) * part));
  if ((gameObject().Position() - pointTarget).Length() >= kArrived) return;
  ForceFollowTarget();
  ClearTarget();
}

void FarmCamera::SetTargetFollow(GameObject* object, std::function<void()> done) {
  target = object;
  // Rounded beforehand, as the camera could not reach a place near the edge and the glide would
  // not end.
  pointTarget = RoundCam(object->Position());
  moveDone = std::move(done);
}

void FarmCamera::ClearTarget() {
  target = nullptr;
  // Emptied before the call, so that the callback may set a new target and its own moveDone. It
  // also runs when a drag breaks off the glide.
  CallCopy(std::exchange(moveDone, nullptr));
}

Vector2 FarmCamera::RoundCam(Vector2 place) const {
  const Camera& camera = *Ref(GetComponent<Camera>());
  const float half = camera.orthographicSize;
  return MainCameraController::WithinMap(place, {half * camera.Aspect(), half}, botLeft, topRight);
}

DESCRIBE_CLASS(FarmCamera)
