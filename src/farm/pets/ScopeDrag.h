#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// The ring with which the player aims at a pet. While it is dragged the map stands still.
class ScopeDrag : public Component, public PointerHandler {
 public:
  void OnCreate() override;
  bool TakesDrag() const override { return true; }
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  Ref<ScrollView> _scrollRectl;  // that of the map

  DESCRIBED_CLASS(ScopeDrag, Component)

 private:
  void SetAlpha(float alpha) { Ref(GetComponent<Image>())->SetAlpha(alpha); }

  Vector2 _grip;  // from the finger to its middle
};
