/*
 * Turns one finger's place on the joystick into the Horizontal and Vertical axes and moves the
 * stick to match. The first pointer steers until Release.
 */
#include "ui/Joystick.h"

#include "engine/Graphics.h"

namespace {

constexpr float kRest = 0.15f;  // of the way to the rim: a finger this near the middle rests

}  // namespace

void Joystick::Follow(const PointerEvent& event) {
  if (pointer_.value_or(event.pointer) != event.pointer) return;
  pointer_ = event.pointer;
  const Rect ground = gameObject().LocalRect();
  const Vector2 finger = gameObject().ToLocal(Screen::ToCanvas(event.position));
  // Measured in half widths and cut to length 1: on a ground 200 wide, a finger 50 right of the
  // middle gives 0.5, one 150 away gives 1.
  const Vector2 way = (finger - ground.Center()) / (ground.width / 2);
  Lean(way.Length() > 1 ? way.Normalized() : way);
}

void Joystick::OnPointerUp(const PointerEvent& event) {
  if (pointer_ == event.pointer) Release();
}

void Joystick::Release() {
  pointer_.reset();
  Lean({0, 0});
}

void Joystick::Lean(Vector2 way) {
  m_GoStick->SetAnchoredPosition(way * (gameObject().Size().x / 3));
  // Only the axes rest near the middle; the stick still follows the finger there.
  const Vector2 walk = way.Length() < kRest ? Vector2() : way;
  Input::SetAxis("Horizontal", walk.x);
  Input::SetAxis("Vertical", walk.y);
}

DESCRIBE_CLASS(Joystick)
