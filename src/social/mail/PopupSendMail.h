#pragma once
#include "shell/BasePopup.h"

// Writes a mail to a player, or to all members of the clan.
class PopupSendMail : public BasePopup {
 public:
  static Ref<PopupSendMail> ShowUp(std::int64_t userId, bool isClanWide);
  void InitData(std::int64_t userId, bool isClanWide);
  void SendMail();

  DESCRIBED_CLASS(PopupSendMail, BasePopup, m_InputText, SendMail)

 private:
  Ref<InputField> m_InputText;
  std::int64_t m_UserId = -1;
  bool isLeaderClanSendMailAll = false;
};
