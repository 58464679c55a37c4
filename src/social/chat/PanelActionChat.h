/*
 * Declares the menu that opens beside a chat line. ShowUp sets the author and the buttons; the
 * caller then adds the position and the chat callback, since ShowUp sets neither.
 */
#pragma once
#include "shell/BasePopup.h"

struct UserModel;

namespace Kaivern::Chat {

// What can be done with the author of a line.
class PanelActionChat : public BasePopup {
 public:
  using Callback = std::function<void(const Ptr<UserModel>& author)>;

  static Ref<PanelActionChat> ShowUp(const Ptr<UserModel>& author, bool isFriend);
  void SetPosThisPanel(Vector2 position) { boxAction->SetPosition(position); }
  void SetClickChatWithFriend(Callback callback) { m_Cb = std::move(callback); }

  void OnClickAddFriend();
  void OnClickChat();
  void OnClickSendMail();
  void OnClickViewUser();

  DESCRIBED_CLASS(PanelActionChat, BasePopup, goButtonAddFriend, goButtonChat, goButtonSendMail,
                  boxAction, OnClickAddFriend, OnClickChat, OnClickSendMail, OnClickViewUser)

 private:
  Ref<GameObject> goButtonAddFriend, goButtonChat, goButtonSendMail, boxAction;
  Ptr<UserModel> author_;
  // Fixed when the menu opens; a friendship made later does not change the buttons.
  bool isFriend = false;
  Callback m_Cb;
};

}  // namespace Kaivern::Chat
