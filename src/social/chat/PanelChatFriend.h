#pragma once
// The private tab: the friends with whom the player talks, and what was said.
#include <set>

#include "engine/Controls.h"
#include "engine/Time.h"
#include "model/ChatModel.h"
#include "shell/MonoEventHandler.h"
#include "social/chat/ChatRow.h"

class PlayerAvatar;
struct PbChatFriend;
struct PbListChatFriend;
namespace ZURAZevo::UIPool {
class HorizontalPoolGroup;
class VerticalPoolGroup;
}  // namespace ZURAZevo::UIPool

namespace Kaivern::Chat {

enum class ChatFriendType { TYPE_ME = 1, TYPE_FRIEND = 2, TYPE_DAY = 3 };

// A line of a conversation, or the day of those below it.
struct ChatFriendData : ChatLine {
  explicit ChatFriendData(const PbChatFriend& chat);
  explicit ChatFriendData(const Date& day);

  std::int32_t userId = -1;  // the author
  std::string message;
  List<std::int32_t> avatar;
  std::string userName;
  std::int32_t level = -1;
  std::int64_t time = -1;  // Unix seconds
  Date timeAfterConvert;   // the same, local
  ChatFriendType chatType = ChatFriendType::TYPE_DAY;
};

class CellChatFriend : public Component {
 public:
  void SetData(const ChatFriendData& line);

  Ref<Text> textMess;

  DESCRIBED_CLASS(CellChatFriend, Component, textName, textMess, textTime, playerAvatar)

 private:
  Ref<Text> textName, textTime;
  Ref<PlayerAvatar> playerAvatar;
};

// One of the friends.
class CellUserFriend : public Component {
 public:
  using Callback = std::function<void(const Ptr<UserModel>&)>;

  void SetData(const Ptr<UserModel>& user, bool isSelected, bool hasNotify);
  void SetClickShowChatCb(Callback callback) { m_CbShowChat = std::move(callback); }
  void SetClickDeleteChatCb(Callback callback) { m_CbDeleteChat = std::move(callback); }
  void OnClickShowChat() { CallCopy(m_CbShowChat, m_Data); }
  void OnClickDelete() { CallCopy(m_CbDeleteChat, m_Data); }

  DESCRIBED_CLASS(CellUserFriend, Component, goSelected, boxDelete, m_GoNotify, textUserName,
                  m_ImgIconOnOff, OnClickShowChat, OnClickDelete)

 private:
  Ref<GameObject> goSelected, boxDelete, m_GoNotify;
  Ref<Text> textUserName;
  Ref<Image> m_ImgIconOnOff;
  Ptr<UserModel> m_Data;
  Callback m_CbShowChat, m_CbDeleteChat;
};

class PanelChatFriend : public MonoEventHandler {
 public:
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  // Opens the conversation with the last of them; the others have written. Without a friend among
  // them, with the first who is there.
  void BringIn(const List<std::int32_t>& ids);
  void TakeFriends();   // the list of friends has come: so do those who have written before
  void ScrollToLast();  // at once

  void AddFriendToChat();
  void OnClickSendMessage();
  void OnScrollToLast();

  DESCRIBED_CLASS(PanelChatFriend, MonoEventHandler, horiPoolListUser, m_VerPoolMessage,
                  inputMessage, goBoxNewMess, goBoxInputMess, AddFriendToChat, OnClickSendMessage,
                  OnScrollToLast)

 private:
  using Users = List<Ptr<UserModel>>;

  // The friends of the stored chats; opens that one's, or with -1 the first.
  void LoadListUserChating(std::int64_t selected);
  void StartChat(const Ptr<UserModel>& user);
  void DeleteChat(const Ptr<UserModel>& user);
  void Select(const Ptr<UserModel>& user);
  void SelectNobody();
  bool IsOpen(std::int64_t friendId) const;
  void ShowUsers(const Users& users, bool toFirst);
  void ShowByNews();

  std::int64_t PartnerIn(const ChatFriendData& line) const;
  void TakeHistory(const PbListChatFriend& history);
  void TakeLine(const Ptr<ChatFriendData>& line);
  void TakeNews(const List<std::int32_t>& authors);
  void NoteNews(std::int64_t author);
  void ShowLines(bool toLast);

  Ref<ZURAZevo::UIPool::HorizontalPoolGroup> horiPoolListUser;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPoolMessage;  // rows by ChatFriendType
  Ref<InputField> inputMessage;
  Ref<GameObject> goBoxNewMess, goBoxInputMess;
  Users lstUserChating;
  Ptr<UserModel> m_UserSelecting;  // none when there is nobody to talk to
  std::set<std::int64_t> unread_;  // who has written and was not read
  List<std::int32_t> unknown_;     // who has written and is no friend yet
  List<Ptr<ChatFriendData>> lstCurrChatMessData;
  bool scrollToLastWhenInputMess = false;  // the player has just written
  SendTaps taps_;
};

}  // namespace Kaivern::Chat
