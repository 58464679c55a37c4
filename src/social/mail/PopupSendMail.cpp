/*
 * Opens a letter form and sends its text either to one player or to the whole clan. ShowUp passes
 * the receiver on through InitData, and SendMail later picks the route by isLeaderClanSendMailAll.
 */
#include "social/mail/PopupSendMail.h"

#include "model/Rules.h"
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
  const std::string& text = m_InputText->GetText();
  if (!isLeaderClanSendMailAll) {
    // An empty text to a friend sends nothing and shows no toast; the length limit below holds for
    // clan mail alone.
    if (!text.empty()) m_DataSender->SendMailFriend(m_UserId, text);
  } else if (text.empty() || Utf16Length(text) > Rules::kLongestLetter) {
    Toast::Tell("MSG_CONTENT_INVALID");
  } else {
    m_DataSender->ClanMailToMember(text);
  }
  ClosePopup();
}

DESCRIBE_CLASS(PopupSendMail)
