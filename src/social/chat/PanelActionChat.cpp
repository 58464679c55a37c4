/*
 * Opens the menu for a chat line's author with buttons that suit friend or stranger; each choice
 * acts on that author and then closes the menu.
 */
#include "social/chat/PanelActionChat.h"

#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "social/mail/PopupSendMail.h"

namespace Kaivern::Chat {

Ref<PanelActionChat> PanelActionChat::ShowUp(const Ptr<UserModel>& author, bool isFriend) {
  const auto menu = OpenPopup<PanelActionChat>("Chat/Prefabs/PanelActionChat");
  // The caller gets null when no menu opened and must check before setting the callback or
  // position.
  if (!menu) return nullptr;
  menu->author_ = author;
  menu->isFriend = isFriend;
  menu->goButtonChat->SetActive(isFriend);
  menu->goButtonAddFriend->SetActive(!isFriend);
  menu->goButtonSendMail->SetActive(!isFriend);
  return menu;
}

void PanelActionChat::OnClickAddFriend() {
  m_DataSender->AddFriend(author_->id);
  ClosePopup();
}
void PanelActionChat::OnClickChat() {
  CallCopy(m_Cb, author_);
  ClosePopup();
}
void PanelActionChat::OnClickSendMail() {
  PopupSendMail::ShowUp(author_->id, false);
  ClosePopup();
}
void PanelActionChat::OnClickViewUser() {
  // The friendship noted on opening also picks the mode of the profile.
  Screens::PopupProfileUser(author_,
                            isFriend ? ProfileMode::MODE_FRIEND : ProfileMode::MODE_VIEW_INFOR);
  ClosePopup();
}

DESCRIBE_CLASS(PanelActionChat)

}  // namespace Kaivern::Chat
