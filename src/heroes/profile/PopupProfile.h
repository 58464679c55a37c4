#pragma once
#include "heroes/profile/BaseProfile.h"

// The player's own card, with what he can change about himself and his account.
class PopupProfile : public BaseProfile {
 public:
  static Ref<PopupProfile> ShowUp(const Ptr<UserModel>& user = nullptr);  // none: the player
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  void ButtonChangeNameClick();
  void ButtonChangeIntroClick();
  void ButtonChannelClick();
  void ButtonWardrobeClick();
  void ButtonSettingClick();
  void ButtonPowerSavingClick();
  void ButtonChangeServerClick() { m_DataSender->ChangeServe(); }
  void ButtonLogoutClick();
  void ButtonDevClick();  // many quick taps open the developer's box
  void ChangeAlphaPopup(float alpha);

  std::function<void(std::string)> m_RenameSuccCb;  // gets the new name
  std::function<void()> m_ChangeAvatarCb;

  static inline bool NeedProcessChangeServer = false;  // on the way to another server

  DESCRIBED_CLASS(PopupProfile, BaseProfile, ButtonChangeNameClick, ButtonChangeIntroClick,
                  ButtonChannelClick, ButtonWardrobeClick, ButtonSettingClick,
                  ButtonPowerSavingClick, ButtonChangeServerClick, ButtonLogoutClick,
                  ButtonDevClick, ChangeAlphaPopup)

 private:
  void ShowName(std::string name);
  void ShowLook();
  void ChooseServer(bool isAllowed);

  std::int32_t m_NumOpenDevPanel = 0;
  std::int64_t m_TimeCheckDevPanel = 0;  // of the last tap, Unix milliseconds
};
