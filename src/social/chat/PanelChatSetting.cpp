/*
 * Passes a slider's new value at once to the settings in memory and to whoever set the callback,
 * but sends both values to the server only when the popup is hidden.
 */
#include "social/chat/PanelChatSetting.h"

#include "base/GameContext.h"
#include "model/UserDataModel.h"
#include "shell/OpenPopup.h"

namespace Kaivern::Chat {

Ref<PanelChatSetting> PanelChatSetting::ShowUp() {
  return OpenPopup<PanelChatSetting>("Chat/Prefabs/PanelChatSetting");
}

void PanelChatSetting::SetSliderValueAlphaBgr(float value) {
  // Opacity is at index 0 and height at index 1, as PopupChat reads them.
  GameContext::Instance().mUserSetting->chatSetting[0] = value;
  CallCopy(m_CbSetAlphaBgr, value);
}

void PanelChatSetting::SetSliderValuePopupSize(float value) {
  GameContext::Instance().mUserSetting->chatSetting[1] = value;
  CallCopy(m_CbSetSizePopup, value);
}

void PanelChatSetting::OnHidden() {
  m_DataSender->ChatSetting(sliderBgr->Value(), sliderSizePopup->Value());
}

DESCRIBE_CLASS(PanelChatSetting)

}  // namespace Kaivern::Chat
