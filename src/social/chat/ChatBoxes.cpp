/*
 * Shows short-lived boxes over a character and hides them once their time is up. Both kinds start
 * through Appear, and OnFrame adds up the frame times until the limit set in the constructor. The
 * action box remembers whose menu it is, and a private chat opens only after that user's data has
 * come back from the server.
 */
#include "social/chat/ChatBoxes.h"

#include "base/GameContext.h"
#include "base/ResourceHelper.h"
#include "boot/ScriptBindings.h"
#include "engine/Lua.h"
#include "engine/Time.h"
#include "model/UserModel.h"
#include "proto/UserMessages.h"
#include "social/chat/PopupChat.h"
#include "social/mail/PopupSendMail.h"

namespace Kaivern::Chat {

void TimedBox::Appear() {
  SetActive(true);
  // A box shown again while still visible gets its full time anew.
  m_TimeLiveCurr = 0;
}

void TimedBox::OnFrame() {
  m_TimeLiveCurr += Time::DeltaTime();
  if (m_TimeLiveCurr >= m_TimeLiveMax) SetActive(false);
}

void ChatBoxPlayer::SetDataAndGoUp(std::string_view text, int bubble) {
  constexpr int kBundle = 136;
  Appear();
  bgr->SetSprite(ResourceHelper::LoadSpriteBundle(
      kBundle, "_QVEX/_Pack/ItemChat/chat_box_" + Decimal(bubble)));
  bgr->SetNativeSize();
  textChat->SetText(text);
}

void ActionBoxPlayer::ShowBox(std::int64_t userId) {
  Appear();
  m_UserId = userId;
  // Friends are offered the chat; others are offered a friend request and mail instead.
  const bool isFriend = GameContext::Instance().GetUserFriend(userId) != nullptr;
  goBtnChat->SetActive(isFriend);
  goBtnAdd->SetActive(!isFriend);
  goBtnSendMail->SetActive(!isFriend);
}

void ActionBoxPlayer::OnClickChat() {
  isAsking_ = true;
  m_DataSender->GetUserInfoById(m_UserId);
}

void ActionBoxPlayer::OnClickSendMail() {
  PopupSendMail::ShowUp(m_UserId, false);
  SetActive(false);
}

// Profiles ask for users, too.
void ActionBoxPlayer::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::FRIEND_SEND_REQUEST) SetActive(false);
  if (service != IAction::GET_USER_INFO) return;
  const auto user = Make<UserModel>(Parse<PbUser>(data));
  // The id is compared first, so an answer about someone else leaves the request pending. The
  // exchange then lets one tap open just one chat.
  if (user->id != m_UserId || !std::exchange(isAsking_, false)) return;
  SetActive(false);
  PopupChat::ShowUp(user);
}

DESCRIBE_CLASS(TimedBox)
DESCRIBE_CLASS(ChatBoxPlayer)
DESCRIBE_CLASS(ActionBoxPlayer)

const bool areChatBoxesKnown = ZURAZevo::AddBindings([](Lua& lua) {
  lua.Bind(ChatBoxPlayer::StaticType());
  lua.Bind(ActionBoxPlayer::StaticType());
});

}  // namespace Kaivern::Chat
