#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/EnumType.h"

// Shows a feature's sign and, where there is room, its name.
class FeatureButton : public Component {
 public:
  void OnCreate() override;
  static Ptr<Sprite> SignOf(GoToFunction feature);

  DESCRIBED_CLASS(FeatureButton, Component, m_GoTo, m_Sign, m_TextName)

 private:
  GoToFunction m_GoTo = GoToFunction::NONE;
  Ref<Image> m_Sign;
  Ref<Text> m_TextName;
};
