#pragma once
#include <optional>

#include "engine/Input.h"
#include "engine/Use.h"

// Moves the player as the arrow keys do, by a finger on the screen.
class Joystick : public Component, public PointerHandler {
 public:
  bool TakesPress() const override { return true; }
  bool TakesDrag() const override { return true; }
  void OnPointerDown(const PointerEvent& event) override { Follow(event); }
  void OnDrag(const PointerEvent& event) override { Follow(event); }
  void OnPointerUp(const PointerEvent& event) override;
  void OnHidden() override { Release(); }

  DESCRIBED_CLASS(Joystick, Component, m_GoStick)

 private:
  void Follow(const PointerEvent& event);
  void Release();
  void Lean(Vector2 way);  // up to 1 long

  Ref<GameObject> m_GoStick;
  std::optional<std::int32_t> pointer_;  // that steers; others on the joystick wait
};
