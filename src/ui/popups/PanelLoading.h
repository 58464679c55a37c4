#pragma once
#include "engine/Use.h"

// A scene's own cover while an answer is awaited.
class PanelLoading : public Component {
 public:
  static Ref<PanelLoading> GenPanelLoading();  // none without a canvas
  void ShowLoading() { Show(true); }
  void HideLoading() { m_GoPanelBlock->SetActive(false); }
  void ShowLoadingWithOutTime() { Show(false); }  // without a spinner
  void HideLoadingWithOutTime() { HideLoading(); }

  DESCRIBED_CLASS(PanelLoading, Component, m_GoPanelBlock, m_GoLoading)

 private:
  void Show(bool withSpinner);
  Ref<GameObject> m_GoPanelBlock, m_GoLoading;
};

// Turns its picture round and round.
class Turning : public Component {
 public:
  void OnFrame() override;
  float speed = -180;  // degrees a second

  DESCRIBED_CLASS(Turning, Component, speed)

 private:
  float waited_ = 0;  // seconds since the last step
};
