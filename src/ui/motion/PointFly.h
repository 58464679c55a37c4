#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// A short text, such as a stat gained, that floats up and goes.
class PointFly : public Component {
 public:
  void SetData(std::string_view text) { textPoint->SetText(text); }
  void OnStart() override;
  void OnAnimDone() { Destroy(&gameObject()); }

  float rise = 80, duration = 1.2f;  // units, seconds

  DESCRIBED_CLASS(PointFly, Component, textPoint, rise, duration, OnAnimDone)

 private:
  Ref<Text> textPoint;
};
