/*
 * Connects the shared AssetBundleManager to the download bar and its texts. OnStart registers the
 * callbacks, LoadAsset starts the download, and DownloadDone either moves the LoginScene on to the
 * server choice or offers a retry that leads back to LoadAsset.
 */
#include "boot/PanelLoadingAsset.h"

#include <algorithm>

#include "base/AssetBundleManager.h"
#include "base/LanguagesHelper.h"
#include "boot/LoginScene.h"
#include "engine/Time.h"
#include "ui/popups/PopupMessage.h"

namespace Kaivern::Login {

void PanelLoadingAsset::OnStart() {
  Instance = this;
  m_SliderRunner = Make<SliderRunner>(m_SliderProgress, 0.1f);
  m_SliderRunner->SetSliderValue(0);
  auto& bundles = AssetBundleManager::GetInstance();
  // The manager is shared, so a panel that starts later takes these callbacks over from an earlier
  // one.
  bundles.m_DownloadAssetStartCallback = WhileAlive(this, &PanelLoadingAsset::ShowSlider);
  bundles.m_DownloadAssetProgressCallback = WhileAlive(this, &PanelLoadingAsset::DownloadProgress);
  bundles.m_DownloadAssetDoneCallback = WhileAlive(this, &PanelLoadingAsset::DownloadDone);
}

void PanelLoadingAsset::OnFrame() { m_SliderRunner->UpdateSliderRunner(Time::DeltaTime()); }

void PanelLoadingAsset::LoadAsset() {
  loading_.Stop();
  loading_ = AssetBundleManager::GetInstance().DownloadAllAssetBundle(this);
}

void PanelLoadingAsset::DownloadProgress(const std::string& name, float progress,
                                         const std::string& count, std::int64_t bytes,
                                         std::int64_t allBytes) {
  m_TextUpdate->SetText(LanguagesHelper::GetTranslationFormat("MSG_UPDATE_DATA", count));
  constexpr std::int64_t kMega = 1 << 20;
  // Both sizes use one unit, and megabytes as soon as either reaches 1048576 bytes: 524288 of
  // 2097152 reads 0.50 MB/2.00 MB.
  const bool isLarge = bytes >= kMega || allBytes >= kMega;
  const double unit = isLarge ? kMega : 1 << 10;
  // The percentage is cut, not rounded, and held at 100: 0.999 shows as 99.
  m_TextLoading->SetText(
      Format("{0}({1}%) [{2} {4}/{3} {4}]", name, std::min(Truncate(progress * 100), 100),
             Fixed(static_cast<double>(bytes) / unit, 2),
             Fixed(static_cast<double>(allBytes) / unit, 2), isLarge ? "MB" : "KB"));
  // A value below the bar means a new start, so the bar jumps there instead of sliding backwards.
  if (progress < m_SliderProgress->Value())
    m_SliderRunner->SetSliderValue(progress);  // of the next bundle
  else
    m_SliderRunner->RunSliderValue(progress);
}

void PanelLoadingAsset::DownloadDone(bool hasError, const std::string& file) {
  if (!hasError) {
    HideSlider();
    if (auto* scene = gameObject().GetComponentInParents<LoginScene>()) scene->ActiveBoxServer();
    return;
  }
  Popup::PopupMessage::Notify(Label("MSG_ERROR_LOADING_DATA") + "\n[File error] " + file,
                              "LBL_TRY_AGAIN", WhileAlive(this, &PanelLoadingAsset::LoadAsset));
}

DESCRIBE_CLASS(PanelLoadingAsset)

}  // namespace Kaivern::Login
