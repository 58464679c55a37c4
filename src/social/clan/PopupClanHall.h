#pragma once
#include "proto/ClanMessages.h"
#include "shell/BasePopup.h"

class ClanFlag;

// All about the player's clan, and the way to its management.
class PopupClanHall : public BasePopup {
 public:
  static Ref<PopupClanHall> ShowUp();
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickCheckin();
  void OnClickLeave();
  void OnClickMail();
  void OnClickSetting();
  void OnClickMember();
  void OnClickApplication();
  void OnClickLog();

  DESCRIBED_CLASS(PopupClanHall, BasePopup, m_TextId, m_TextMember, m_TextName, m_TextIntro,
                  m_TextLevel, m_TextExp, m_SliderExp, m_ClanFlag, m_GoBtnCheckin, m_GoBtnCheckedIn,
                  m_GoBtnEdit, m_GoBtnApplication, m_GoBtnMail, OnClickCheckin, OnClickLeave,
                  OnClickMail, OnClickSetting, OnClickMember, OnClickApplication, OnClickLog)

 private:
  void ShowButtons();
  void SetData(const PbClan& clan);
  void ShowExp(std::int64_t exp);
  void ShowCheckin();
  void TakeCheckin(const List<std::int64_t>& answer);

  Ref<Text> m_TextId, m_TextMember, m_TextName, m_TextIntro, m_TextLevel, m_TextExp;
  Ref<Slider> m_SliderExp;
  Ref<ClanFlag> m_ClanFlag;
  Ref<GameObject> m_GoBtnCheckin, m_GoBtnCheckedIn, m_GoBtnEdit, m_GoBtnApplication, m_GoBtnMail;
  PbClan m_ClanInfo;  // as told last
};
