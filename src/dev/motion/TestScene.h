#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// A panel over the fighters: who fights by himself, and a toast with the time.
class TestScene : public Component {
 public:
  void OnCreate() override;
  void OnStart() override;
  void ButtonTestClick();

  Signal<std::int32_t> m_TypeCb;  // 0: by hand, 1: automatic

  DESCRIBED_CLASS(TestScene, Component, m_ButtonAuto, m_TextAuto, ButtonTestClick)

 private:
  void ChangeMode();

  Ref<Button> m_ButtonAuto;
  Ref<Text> m_TextAuto;
  std::int32_t typeAuto = 0;
  std::int64_t lastToast = 0;  // Unix milliseconds
};
