#pragma once
// Components without behaviour: what a scene's parts look like to its designer.
#include "shell/BasePopup.h"

enum class OPTIONS : std::int32_t { NULL_, TRANSITION, SCALE, FADE, ROTATE, ANCHOR, COLOR };
ENUM_NAMES(OPTIONS, NULL_, TRANSITION, SCALE, FADE, ROTATE, ANCHOR, COLOR)

class InspectorExample : public Component {
 public:
  DESCRIBED_CLASS(InspectorExample, Component, op)

 private:
  OPTIONS op = OPTIONS::NULL_;
};

// Control points to draw by.
class TestDraw : public Component {
 public:
  DESCRIBED_CLASS(TestDraw, Component, points)

 private:
  List<Ref<GameObject>> points;
};

class TestInher : public BasePopup {
 public:
  DESCRIBED_CLASS(TestInher, BasePopup)
};

class Test2 : public Component {
 public:
  DESCRIBED_CLASS(Test2, Component)
};
