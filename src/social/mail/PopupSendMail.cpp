#include "social/mail/PopupSendMail.h"

#include "shell/OpenPopup.h"
#include "ui/popups/Toast.h"

Ref<PopupSendMail> PopupSendMail::ShowUp(std::int64_t userId, bool isClanWide) {
  const auto popup = OpenPopup<PopupSendMail>("_Shared/Prefabs/PopupSendMail");
  if (popup) popup->InitData(userId, isClanWide);
  return popup;
}

void PopupSendMail::InitData(std::int64_t userId, bool isClanWide) {
  m_UserId = userId;
  isLeaderClanSendMailAll = isClanWide;
}

void PopupSendMail::SendMail() {
  constexpr int kLongest = 256;
  const std::string& text = m_InputText->GetText();
  if (!isLeaderClanSendMailAll) {
    if (!text.empty()) m_DataSender->SendMailFriend(m_UserId, text);
  } else if (text.empty() || Utf16Length(text) > kLongest) {
    Toast::Tell("MSG_CONTENT_INVALID");
  } else {
    m_DataSender->ClanMailToMember(text);
  }
  ClosePopup();
}

DESCRIBE_CLASS(PopupSendMail)
