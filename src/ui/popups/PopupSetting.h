#pragma once
#include "shell/BasePopup.h"

class ToggleScript;

namespace Kaivern::Popup {

// Sounds, music, and how much of the map is in view.
class PopupSetting : public BasePopup {
 public:
  // The profile that opens it fades, too, while the player looks at the map.
  static Ref<PopupSetting> ShowUp(const Ref<BasePopup>& caller);
  void OnStart() override;
  void ClosePopup() override;
  void OnDestroy() override;

  void OnButtonSoundClick();
  void OnButtonMusicClick();
  void OnButtonClickFanpage();
  void OnButtonClickDiscord();
  void OnValueChangeCameraSize(float size);

  DESCRIBED_CLASS(PopupSetting, BasePopup, m_GoCam, m_SliderCamera, m_ToggleSound, m_ToggleMusic,
                  OnButtonSoundClick, OnButtonMusicClick, OnButtonClickFanpage,
                  OnButtonClickDiscord)

 private:
  void ShowCameraSize();
  void ShowMap();
  void SetOpacity(float own, float callers);

  Ref<GameObject> m_GoCam;
  Ref<Slider> m_SliderCamera;
  Ref<ToggleScript> m_ToggleSound, m_ToggleMusic;
  Ref<BasePopup> caller;
  int MIN_CAMERA_SIZE = 0, MAX_CAMERA_SIZE = 0;
};

}  // namespace Kaivern::Popup
