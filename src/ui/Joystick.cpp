#include "ui/Joystick.h"

#include "engine/Graphics.h"

void Joystick::Follow(const PointerEvent& event) {
  const float radius = gameObject().Size().x / 2;
  const Vector2 way = gameObject().ToLocal(Screen::ToCanvas(event.position)) / radius;
  Lean(way.Length() > 1 ? way.Normalized() : way);
}
void Joystick::Release() { Lean({0, 0}); }

void Joystick::Lean(Vector2 way) {
  m_GoStick->SetAnchoredPosition(way * (gameObject().Size().x / 3));
  Input::SetAxis("Horizontal", way.x);
  Input::SetAxis("Vertical", way.y);
}

DESCRIBE_CLASS(Joystick)
