/*
 * Pairs a timed coroutine, which sets targets for the bar, with physics steps, which move it.
 */
#pragma once
#include "shell/BasePopup.h"
#include "ui/motion/SliderRunner.h"

// Fills a bar, then leads into the arena.
class PopupArenaLoading : public BasePopup {
 public:
  static Ref<PopupArenaLoading> ShowUp(std::function<void()> loaded);
  void OnCreate() override;
  void OnPhysics() override;

  DESCRIBED_CLASS(PopupArenaLoading, BasePopup, m_Slider)

 private:
  Routine Load(std::function<void()> loaded);

  Ref<Slider> m_Slider;
  // Has no slider until OnCreate replaces it.
  SliderRunner runner_{nullptr, 0};
};
