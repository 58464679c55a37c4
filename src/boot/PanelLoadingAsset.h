#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "ui/motion/SliderRunner.h"

namespace Kaivern::Login {

// Shows how far the download of the bundles is, and offers to try again when it fails.
class PanelLoadingAsset : public Component {
 public:
  void OnStart() override;
  void OnFrame() override;

  void LoadAsset();  // from the beginning, also when it is already loading
  void ShowSlider() { m_SliderProgress->SetActive(true); }
  void HideSlider() { m_SliderProgress->SetActive(false); }

  void DownloadProgress(const std::string& name, float progress, const std::string& count,
                        std::int64_t bytes, std::int64_t allBytes);
  void DownloadDone(bool hasError, const std::string& file);

  static inline Ref<PanelLoadingAsset> Instance;  // the one that started last

  DESCRIBED_CLASS(PanelLoadingAsset, Component, m_SliderProgress, m_TextUpdate, m_TextLoading)

 private:
  Ref<Slider> m_SliderProgress;
  Ref<Text> m_TextUpdate, m_TextLoading;
  Ptr<SliderRunner> m_SliderRunner;
  Routine loading_;
};

}  // namespace Kaivern::Login
