#pragma once
#include "engine/World.h"
#include "shell/BasePopup.h"
#include "ui/motion/SliderRunner.h"

// Shows how far the next scene is; it appears when the bar is full.
class PopupLoadingScene : public BasePopup {
 public:
  static Ref<PopupLoadingScene> ShowUp(std::string_view scene);
  static void PrepareNext();  // so that it appears at once
  void OnCreate() override;
  void OnFrame() override;
  bool IsCover() const override { return true; }
  void LoadSceneWithAsync(std::string_view scene);

  DESCRIBED_CLASS(PopupLoadingScene, BasePopup, slider, text, background)

 private:
  Ref<Slider> slider;
  Ref<Text> text;
  Ref<Image> background;
  Ptr<SliderRunner> _sliderRunner;
  Ptr<SceneLoading> loading_;
};
