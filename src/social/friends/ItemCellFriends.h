/*
 * Declares a list row for a player and the tabs that use it. A list calls SetData when a row gets
 * a user and sets the callbacks its buttons need, while other buttons talk to the session
 * themselves. The row keeps the user and the tab, which decides how the profile opens.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class ClanFlag;
class PlayerAvatar;
struct UserModel;

// The lists that show players.
enum FriendTab : std::int32_t { TAB_FRIENDS = 1, TAB_SEARCH = 2, TAB_REQUEST = 3 };

// A player in a list. Each list has a row of its own, with the parts that work there.
class ItemCellFriends : public Component {
 public:
  using Callback = std::function<void(const Ptr<UserModel>&)>;

  void SetData(const Ptr<UserModel>& user, FriendTab tab);
  void SetActionCollectClick(Callback callback) { m_CbCollect = std::move(callback); }
  void SetActionChatInFriendClick(Callback callback) { m_CbChat = std::move(callback); }
  void SetActionSelectToChatClick(Callback callback) { m_CbSelect = std::move(callback); }

  void OnClickInfo();
  void OnClickDelete();
  void OnClickAdd();
  void OnClickAccept();
  void OnClickRefuse();
  void OnClickSendGift();
  void OnClickCollect() { CallCopy(m_CbCollect, m_User); }
  void OnClickChat() { CallCopy(m_CbChat, m_User); }
  void OnClickSelectToChat() { CallCopy(m_CbSelect, m_User); }

  DESCRIBED_CLASS(ItemCellFriends, Component, playerAvatar, textName, textPower, textOnline,
                  imgOnline, goBoxCollect, goBoxSendGift, clanFlag, OnClickInfo, OnClickDelete,
                  OnClickAdd, OnClickAccept, OnClickRefuse, OnClickSendGift, OnClickCollect,
                  OnClickChat, OnClickSelectToChat)

 private:
  Ref<PlayerAvatar> playerAvatar;
  Ref<Text> textName, textPower, textOnline;
  Ref<Image> imgOnline;
  Ref<GameObject> goBoxCollect, goBoxSendGift;
  Ref<ClanFlag> clanFlag;
  // The row shares this user with the list, so a changed flag shows after the next SetData; it is
  // null before the first, and the click handlers need it set.
  Ptr<UserModel> m_User;
  FriendTab tab_ = TAB_FRIENDS;
  Callback m_CbCollect, m_CbChat, m_CbSelect;
};
