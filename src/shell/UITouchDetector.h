#pragma once
#include "engine/Geometry.h"
#include "engine/Input.h"
#include "engine/Use.h"

// Tells its owner of short presses, of how far a drag moves and of where it ends, in the units of
// the parent's rectangle. Moving the object is the owner's business.
class UITouchDetector : public Component, public PointerHandler {
 public:
  void OnCreate() override { _rectContainer = gameObject().Parent(); }
  Vector2 ConvertMousePointerToCanvasPosition(Vector2 screenPoint) const;

  bool TakesPress() const override { return true; }
  bool TakesDrag() const override { return true; }
  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPressLost(const PointerEvent& event) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  std::function<void(Vector2)> itemDragCb;  // the way since the last call
  std::function<void(Vector2)> itemDropCb;  // the place
  std::function<void()> itemClickCb;

  DESCRIBED_CLASS(UITouchDetector, Component, itemDragCb, itemDropCb, itemClickCb)

 private:
  Ref<GameObject> _rectContainer;
  Vector2 _pointLastDrag;
  double _timePointerDown = 0;
};
