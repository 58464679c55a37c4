#pragma once
#include "engine/Input.h"
#include "engine/Signal.h"
#include "engine/Use.h"

// Tells when it is pressed and when it is let go. Templates bind `down` and `up`.
class HoldButton : public Component, public PointerHandler {
 public:
  bool TakesPress() const override { return true; }
  void OnPointerDown(const PointerEvent&) override { onDown.Invoke(); }
  void OnPointerUp(const PointerEvent&) override { onUp.Invoke(); }

  Signal<> onDown, onUp;

  DESCRIBED_CLASS(HoldButton, Component, onDown, onUp)
};
