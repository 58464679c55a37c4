#pragma once
#include "shell/BasePopup.h"

struct AssetInfo;

namespace Kaivern::Login {

// Deletes the downloaded bundles and signs in anew, which fetches them again. Developers find here
// what is cached, and, by ten taps, the console.
class PopupConfirmClearAssetBundle : public BasePopup {
 public:
  static Ref<PopupConfirmClearAssetBundle> ShowUp();
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  void ButtonClearClick();
  void OnClickShowDevPanel();
  void ForceToReLogin();
  void ShowListAsset(const List<AssetInfo>& assets);

  DESCRIBED_CLASS(PopupConfirmClearAssetBundle, BasePopup, ButtonClearClick, OnClickShowDevPanel)

 private:
  void ReadAssetList(const Bytes* data);
  Routine ShowReport(List<AssetInfo> assets);

  int m_NumOpenDevPanel = 0;
  std::int64_t m_TimeCheckDevPanel = 0;  // Unix milliseconds, of the last tap
};

}  // namespace Kaivern::Login
