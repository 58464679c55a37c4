#pragma once
// The tabs of the friends' screen. Each hears the answers to what it has asked.
#include "engine/Controls.h"
#include "engine/Use.h"
#include "shell/MonoEventHandler.h"
#include "social/friends/ItemCellFriends.h"

struct PbListUser;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// A list of players.
class FriendPanel : public MonoEventHandler {
 public:
  void OnCreate() override;

  DESCRIBED_CLASS(FriendPanel, MonoEventHandler, verPool)

 protected:
  using Users = List<Ptr<UserModel>>;
  explicit FriendPanel(FriendTab tab) : tab_(tab) {}

  virtual void SetCallbacks(ItemCellFriends&) {}
  static Users Read(const Bytes* data);
  static void Remove(Users& users, std::int64_t id);
  void Show(const Users& users, bool toFirst);

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPool;

 private:
  FriendTab tab_;
};

// The player's friends, and the gifts that go to and fro.
class PanelFriendList : public FriendPanel {
 public:
  PanelFriendList() : FriendPanel(TAB_FRIENDS) {}
  void ProcessKEvent(int service, const Bytes* data) override;

  // Whom the player gave a gift today, and whose gift waits.
  void SetGifts(List<std::int64_t> hasSent, List<std::int64_t> sentMe);
  void SetData();  // the friends known by now
  void OnClickQuickGift() { m_DataSender->FriendQuickGift(); }
  void OnClickRenew() { CallCopy(m_CbRenew); }
  void OnClickSort();

  std::function<void()> m_CbRenew;
  ItemCellFriends::Callback m_CbChat;

  DESCRIBED_CLASS(PanelFriendList, FriendPanel, textOnline, OnClickQuickGift, OnClickRenew,
                  OnClickSort)

 private:
  void SetCallbacks(ItemCellFriends& cell) override;
  void RaiseFlags() const;
  void ShowFriends();

  Ref<Text> textOnline;
  Users lstFriend;
  List<std::int64_t> m_ListUserIdHasSendReward, m_ListUserIdSendMeReward;
  int sort = -1;  // 1: by name
};

// Players to be found or recommended.
class PanelSearch : public FriendPanel {
 public:
  PanelSearch() : FriendPanel(TAB_SEARCH) {}
  void ProcessKEvent(int service, const Bytes* data) override;

  void SetData();
  void OnClickRefresh() { m_DataSender->GetRecommendFriend(); }
  void OnClickFind();

  DESCRIBED_CLASS(PanelSearch, FriendPanel, inputId, OnClickRefresh, OnClickFind)

 private:
  Ref<InputField> inputId;
  Users lstUser;  // recommended
};

// Who wants to be a friend.
class PanelRequest : public FriendPanel {
 public:
  PanelRequest() : FriendPanel(TAB_REQUEST) {}
  void ProcessKEvent(int service, const Bytes* data) override;

  void SetData();
  void OnClickClear();

  DESCRIBED_CLASS(PanelRequest, FriendPanel, textCount, OnClickClear)

 private:
  void TakeAnswered(const List<std::int64_t>& answered);
  void ShowCount() const;

  Ref<Text> textCount;
  Users lstUser;
};
