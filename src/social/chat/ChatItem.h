#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class PlayerAvatar;
struct UserModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::Chat {

struct ChatModel;

// A line of the world, the map or the clan.
class ChatItem : public Component {
 public:
  using Callback = std::function<void(const Ptr<UserModel>& author)>;

  // Lets a list show such lines; the callback opens a private chat.
  static void SetUp(ZURAZevo::UIPool::VerticalPoolGroup& list, Callback chat);
  static void Show(ZURAZevo::UIPool::VerticalPoolGroup& list, const List<Ptr<ChatModel>>& lines,
                   bool toLast);

  void InitData(const Ptr<ChatModel>& chat);
  void SetClickChatWithFriend(Callback callback) { m_Cb = std::move(callback); }
  void OnClickShowAction();

  DESCRIBED_CLASS(ChatItem, Component, textUserName, textMessage, textTime, playerAvatar,
                  goBoxAction, OnClickShowAction)

 private:
  Ref<Text> textUserName, textMessage, textTime;
  Ref<PlayerAvatar> playerAvatar;
  Ref<GameObject> goBoxAction;  // where the menu opens
  Ptr<ChatModel> m_ChatModel;
  Callback m_Cb;
};

}  // namespace Kaivern::Chat
