#pragma once
#include "shell/BasePopup.h"

namespace Kaivern::Chat {

// How the chat looks: how dense its ground is, and how high it stands.
class PanelChatSetting : public BasePopup {
 public:
  static Ref<PanelChatSetting> ShowUp();
  void OnHidden() override;  // tells the server

  void SetSliderBgrValue(float value) { sliderBgr->SetValue(value); }
  void SetSliderPopupValue(float value) { sliderSizePopup->SetValue(value); }
  void SetSliderValueAlphaBgr(float value);
  void SetSliderValuePopupSize(float value);

  std::function<void(float)> m_CbSetAlphaBgr, m_CbSetSizePopup;

  DESCRIBED_CLASS(PanelChatSetting, BasePopup, sliderBgr, sliderSizePopup, SetSliderValueAlphaBgr,
                  SetSliderValuePopupSize)

 private:
  Ref<Slider> sliderBgr, sliderSizePopup;  // 0 to 1
};

}  // namespace Kaivern::Chat
