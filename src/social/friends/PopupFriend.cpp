/*
 * Runs the friends' screen: tabs, titles, red dots and the requests that fill the panels. OnStart
 * sets the callbacks before it shows the first tab, then asks for the friend status, whose answer
 * gives the friend limit and the gift ids. The friend list comes in a separate answer and is kept
 * in GameContext with a cache time. An empty list leads to an offer to switch to the search tab.
 */
#include "social/friends/PopupFriend.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "proto/UserMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "social/chat/PopupChat.h"
#include "social/friends/FriendPanels.h"
#include "ui/NotifyManager.h"
#include "ui/popups/PopupMessage.h"

namespace {

constexpr auto kGift = NotifyOfType::ID_FRIEND_SEND_GIFT,
               kRequest = NotifyOfType::ID_NOTIFY_FRIEND_RECEIVE_ADD;

}  // namespace

Ref<PopupFriend> PopupFriend::ShowUp() {
  return OpenPopup<PopupFriend>("Friend/Prefabs/PopupFriend");
}

void PopupFriend::OnStart() {
  m_PanelFriendList->m_CbRenew = [this] {
    // Remembers that the status was asked for by a renewal, so that its answer is followed by a
    // request for the list.
    m_IsFromCbRenew = true;
    m_DataSender->FriendStatus();
  };
  m_PanelFriendList->m_CbChat = [this](const auto& user) {
    ClosePopup();
    Kaivern::Chat::PopupChat::ShowUp(user);
  };
  m_TabManager->m_Listener = this;
  ShowTab(TAB_FRIENDS);
  m_DataSender->FriendStatus();
}

void PopupFriend::ShowTab(int tab) {
  m_TabManager->SetTabActive(tab);
  OnTabActive(0, tab);
}

void PopupFriend::OnTabActive(int, int buttonTabId) {
  m_PanelFriendList->SetActive(buttonTabId == TAB_FRIENDS);
  m_PanelSearch->SetActive(buttonTabId == TAB_SEARCH);
  m_PanelRequest->SetActive(buttonTabId == TAB_REQUEST);
  HideDotOf(buttonTabId);
  switch (buttonTabId) {
    case TAB_FRIENDS:
      m_TextTitle->SetText(Label("LBL_FRIEND"));
      ShowFriends();
      break;
    case TAB_SEARCH:
      m_TextTitle->SetText(Label("LBL_SEARCH"));
      m_PanelSearch->SetData();
      break;
    case TAB_REQUEST:
      m_TextTitle->SetText(Label("LBL_REQUIRE"));
      m_PanelRequest->SetData();
      break;
  }
}

// The list is only asked for while the screen opens; later its own button renews it.
void PopupFriend::ShowFriends() {
  auto& context = GameContext::Instance();
  if (context.isGetAllFriend || context.ExpiredTimeCache(IAction::FRIEND_LIST))
    openDoneCB = [session = m_DataSender] { session->GetListFriend(); };
  else if (context.m_UserFriend.empty())
    openDoneCB = [this] { OfferSearch(); };
  else
    m_PanelFriendList->SetData();
}

// Who is already asked, or looks already, isn't asked.
void PopupFriend::OfferSearch() {
  if (IsShown(m_Offer) || m_TabManager->GetCurButtonTabActive() != TAB_FRIENDS) return;
  // Kept so that a second empty list doesn't open another question over this one.
  m_Offer = Kaivern::Popup::PopupMessage::ShowUp(
      Label("LBL_NOTIFICATION"), Label("MSG_FIND_FRIEND_NOTI"), Label("LBL_ACCEPT"),
      WhileAlive(this, [this] { ShowTab(TAB_SEARCH); }), Label("LBL_REJECT"));
}

void PopupFriend::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  auto& context = GameContext::Instance();
  if (service == IAction::FRIEND_STATUS) {
    const auto rows = Parse<ListCommonVector>(data).aVector;
    const auto& status = rows[0].aLong;
    context.maxNumberFriend = Int32(status[0]);
    // For rows {50, 7, 9} and {8}, the limit is 50, the player has sent gifts to 7 and 9, and 8
    // has sent one.
    m_PanelFriendList->SetGifts({status.begin() + 1, status.end()}, rows[1].aLong);
    // The exchange clears the mark, so the next status answer doesn't ask for the list again.
    if (std::exchange(m_IsFromCbRenew, false)) m_DataSender->GetListFriend();
  } else if (service == IAction::FRIEND_LIST) {
    context.ParseListUserFriend(Parse<PbListUser>(data).aUser);
    context.isGetAllFriend = true;
    // Stamped with the number of the FRIEND_LIST service, the same key ShowFriends looks up.
    context.setDataCache(service, DataCache::EXPIRE_1M);
    m_PanelFriendList->SetData();
    if (context.m_UserFriend.empty() && IsShow()) OfferSearch();
  } else if (service == IAction::FRIEND_NEW) {
    m_PanelFriendList->SetData();
  } else if (service == IAction::ADD_NOTIFY) {
    TakeNews(Parse<CommonVector>(data).aLong);
  }
}

void PopupFriend::HideDotOf(int tab) {
  if (tab == TAB_FRIENDS) NotifyManager::Instance().RemoveNotifyId(kGift);
  if (tab == TAB_REQUEST) NotifyManager::Instance().RemoveNotifyId(kRequest);
}

// A gift or a request that comes while the lists are open.
void PopupFriend::TakeNews(const List<std::int64_t>& kinds) {
  if (HasLeft()) return;
  // The answers reach the panels: the status goes through SetGifts, the applications arrive in
  // PanelRequest as FRIEND_LIST_REQ.
  if (std::ranges::count(kinds, static_cast<int>(kGift)) > 0) m_DataSender->FriendStatus();
  if (std::ranges::count(kinds, static_cast<int>(kRequest)) > 0) m_DataSender->GetListApply();
  // The tab that is open shows the news itself, so its dot goes again.
  HideDotOf(m_TabManager->GetCurButtonTabActive());
}

const bool isPopupFriendKnown = Screens::PopupFriend.LeadsTo(&PopupFriend::ShowUp);
DESCRIBE_CLASS(PopupFriend)
