/*
 * Runs the one chat window: it opens it, switches its tabs, takes in messages and applies the
 * stored look. ShowUp closes an older window and then picks a tab; OnTabActive hides every panel
 * before it shows the chosen one. Lines of the world and the map arrive in ProcessKEvent, are
 * added to StaticData::m_ListChatModel and are drawn from there into one shared list, while
 * friends and clan have panels of their own. OnCreate and OnHidden are a pair: the open flag and
 * the bar's chat button set by the first are turned back by the second.
 */
#include "social/chat/PopupChat.h"

#include "base/CacheManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "model/ChatModel.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "social/chat/ChatItem.h"
#include "social/chat/PanelChatClan.h"
#include "social/chat/PanelChatFriend.h"
#include "social/chat/PanelChatSetting.h"
#include "ui/NotifyManager.h"
#include "ui/UIController.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Chat {

namespace {

void ShowChatButton(bool value) {
  if (const auto& bar = GameContext::Instance().uIController)
    Activate(bar->GetButtonUI(static_cast<int>(UIButtonName::CHAT)), value);
}

// Opacity at index 0 and height at index 1, both from 0 to 1, or negative while nothing is stored.
// It is a reference, so assigning to an element changes the player's settings.
List<float>& Look() { return GameContext::Instance().mUserSetting->chatSetting; }

}  // namespace

// There is one chat: two would keep each line twice.
Ref<PopupChat> PopupChat::Open() {
  std::function<void()> closeDone;
  // The loop runs over a copy, so it stays valid when closing a popup changes popupActive.
  for (const auto& popup : List<Ref<BasePopup>>(Game::Instance().popupActive))
    if (popup.As<PopupChat>()) {
      // The callback moves on to the new window. Left here, it would tell its owner that the chat
      // was closed when it is only being replaced.
      closeDone = std::exchange(popup->closeDoneCB, nullptr);
      popup->ClosePopupNotEffect();
    }
  const auto chat = OpenPopup<PopupChat>("Chat/Prefabs/PopupChat");
  if (chat) chat->closeDoneCB = closeDone;
  return chat;
}

Ref<PopupChat> PopupChat::ShowUp(bool hasNews, const List<std::int32_t>& friends) {
  const auto popup = Open();
  if (!popup) return nullptr;
  // This comes before a tab is chosen, because opening the private tab puts the mark out again.
  popup->notifyChatFriend->SetActive(hasNews);
  if (!friends.empty()) {
    popup->ChatWith(friends);
    return popup;
  }
  const auto* tab = CacheManager::Instance().Get<int>(CacheDataKey::KEY_CACHED_TAB_CHAT_ID);
  // A remembered clan tab is no problem for a player without a clan: OnTabActive then falls back
  // to the server tab.
  popup->ShowTab(tab ? *tab : TAB_SERVER);
  return popup;
}

Ref<PopupChat> PopupChat::ShowUp(const Ptr<UserModel>& user) {
  const auto popup = Open();
  if (popup) popup->ChatWith({Int32(user->id)});
  return popup;
}

void PopupChat::OnCreate() {
  BasePopup::OnCreate();
  StaticData::m_PopupChatIsOpen = true;
  ShowChatButton(false);
  NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_NOTIFY_MESSAGE);
  goBoxNewMess->SetActive(false);
  tabManager->m_Listener = this;
  // From now on all tabs hear what comes.
  panelChatFriend->SetActive(true);
  panelChatClan->SetActive(true);
  const auto chat = WhileAlive(this, &PopupChat::ChatWithAuthor);
  ChatItem::SetUp(*verPool, chat);
  HideAtEnd(*verPool, goBoxNewMess);
  panelChatClan->SetUp(chat);
  if (Look()[0] > 0) SetColorBgr(Look()[0]);
  if (Look()[1] >= 0) SetPopupSize(Look()[1]);
  // The answer comes back as FRIEND_LIST in ProcessKEvent.
  m_DataSender->GetListFriend();
}

// The way to another scene ends here, too, and the bar may be gone.
void PopupChat::OnHidden() {
  StaticData::m_PopupChatIsOpen = false;
  NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_NOTIFY_MESSAGE);
  ShowChatButton(true);
}

void PopupChat::OnFrame() {
  const auto& popups = Game::Instance().popupActive;
  // Only the topmost popup takes the keys. With the settings open above the chat, Return must not
  // send and Escape must not close the chat beneath.
  if (popups.empty() || popups.back().Get() != this) return;
  if (Input::WasPressed(Key::RETURN)) SendWhatIsWritten();
  if (Input::WasPressed(Key::ESCAPE)) ClosePopup();
}

// ---- Tabs

void PopupChat::ChatWith(const List<std::int32_t>& friends) {
  newLstChatFromFriend = friends;
  ShowTab(TAB_PRIVATE_CHAT);
}

void PopupChat::ChatWithAuthor(const Ptr<UserModel>& author) { ChatWith({Int32(author->id)}); }

void PopupChat::ShowTab(int tab) {
  tabManager->SetTabActive(tab);
  OnTabActive(0, tab);
}

void PopupChat::HidePanel() {
  panelChatNormal->SetActive(false);
  panelChatFriend->SetActive(false);
  panelChatClan->SetActive(false);
}

void PopupChat::OnTabActive(int, int buttonTabId) {
  if (buttonTabId == TAB_CLAN_CHAT && GameContext::Instance().mUser->clanId <= 0) {
    Toast::Tell("MSG_YOU_DONT_JOIN_ANY_CLAN");
    // Without a clan the player stays where he was: from the map tab (2) he returns to 2. With no
    // tab yet (-1), or on the clan tab itself, he goes to the server tab; going back to the clan
    // tab would call this method without end.
    const bool isNew = m_CurrButtonTabId < 0 || m_CurrButtonTabId == TAB_CLAN_CHAT;
    return ShowTab(isNew ? TAB_SERVER : m_CurrButtonTabId);
  }
  // Stored after the clan check, so a refused tab is not remembered.
  CacheManager::Instance().AddCacheItemWithDuration(CacheDataKey::KEY_CACHED_TAB_CHAT_ID,
                                                    buttonTabId, -1);
  HidePanel();
  m_CurrButtonTabId = buttonTabId;
  switch (buttonTabId) {
    case TAB_SERVER:
    case TAB_MAP:
      panelChatNormal->SetActive(true);
      SetMessage(ChatMode{buttonTabId}, true);
      break;
    case TAB_PRIVATE_CHAT:
      panelChatFriend->SetActive(true);
      // The list is emptied as it is handed over. Otherwise each later visit to this tab would
      // bring the same friends in again.
      panelChatFriend->BringIn(std::exchange(newLstChatFromFriend, {}));
      notifyChatFriend->SetActive(false);
      break;
    case TAB_CLAN_CHAT:
      panelChatClan->SetActive(true);
      panelChatClan->ShowChat(true);
      break;
  }
}

// ---- Messages

void PopupChat::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  // The base class has handled the event first and the window may have left by now; its panels
  // must not be touched then.
  if (HasLeft()) return;
  switch (service) {
    case IAction::CHAT_SERVER:
      return AddMessage(Parse<PbChat>(data), ChatMode::MODE_SERVER);
    case IAction::CHAT_MAP:
      return AddMessage(Parse<PbChat>(data), ChatMode::MODE_MAP);
    case IAction::CHAT_FRIEND:
      // This only lights the mark on the tab. The player's own lines come by the same event and do
      // not count as news, nor does anything while the private tab is shown.
      if (m_CurrButtonTabId != TAB_PRIVATE_CHAT &&
          Parse<PbChatFriend>(data).userId != GameContext::Instance().mUser->id)
        notifyChatFriend->SetActive(true);
      return;
    case IAction::CLAN_LEAVE:  // by himself, or expelled
      if (m_CurrButtonTabId == TAB_CLAN_CHAT) ShowTab(TAB_SERVER);
      return;
    case IAction::FRIEND_LIST:
      // The new list is stored before the private panel is told of it.
      GameContext::Instance().ParseListUserFriend(Parse<PbListUser>(data).aUser);
      return panelChatFriend->TakeFriends();
  }
}

// The scene keeps lines only while no chat is open.
void PopupChat::AddMessage(const PbChat& chat, ChatMode mode) {
  // Measured before the new line is added, since that moves the end. A player who has scrolled up
  // to read is not pulled down, unless he has just written; that flag counts for one message only.
  const bool isAtEnd =
      std::exchange(scrollToLastWhenInputMess, false) || IsAtEnd(*verPool->getScrollRect());
  StaticData::m_ListChatModel.push_back(Make<ChatModel>(chat, mode));
  goBoxNewMess->SetActive(!isAtEnd);
  // A line for another tab is only stored here, and is drawn when OnTabActive shows that tab.
  if (m_CurrButtonTabId == static_cast<int>(mode)) SetMessage(mode, isAtEnd);
}

void PopupChat::SetMessage(ChatMode mode, bool toLast) {
  ChatItem::Show(*verPool, ChatHelper::GetListChatModelByMode(StaticData::m_ListChatModel, mode),
                 toLast);
}

void PopupChat::OnClickSendMessage() {
  const std::string text = inputMessage->GetText();
  if (taps_.IsSecond(text)) return;
  if (m_CurrButtonTabId == TAB_SERVER) m_DataSender->ChatServer(text);
  if (m_CurrButtonTabId == TAB_MAP) m_DataSender->ChatMap(text);
  // The text is not added to the list here, only when a message arrives in AddMessage, which uses
  // this flag up to scroll down.
  scrollToLastWhenInputMess = true;
  inputMessage->SetText("");
}

void PopupChat::SendWhatIsWritten() {
  if (m_CurrButtonTabId == TAB_PRIVATE_CHAT)
    panelChatFriend->OnClickSendMessage();
  else if (m_CurrButtonTabId == TAB_CLAN_CHAT)
    panelChatClan->ButtonSendChatClick();
  else
    OnClickSendMessage();
}

void PopupChat::OnScrollToLast() {
  constexpr float kSeconds = 0.3f;
  verPool->scrollToLast(kSeconds);
  goBoxNewMess->SetActive(false);
}

// ---- Look

void PopupChat::SetColorBgr(float opacity) {
  constexpr float kLeast = 76.5f, kMost = 255;
  // Maps 0 to 1 onto 76.5 to 255 and then onto an alpha of 0.3 to 1, so the ground never vanishes
  // at the low end: 0.5 gives 165.75 / 255 = 0.65.
  background->SetColor({1, 1, 1, (opacity * (kMost - kLeast) + kLeast) / kMost});
}

void PopupChat::SetPopupSize(float height) {
  constexpr float kLeast = 255, kMost = 989;
  // Maps 0 to 1 onto a height of 255 to 989; 0.5 gives 622.
  boxContent->SetSizeDelta({0, height * (kMost - kLeast) + kLeast});
  panelChatFriend->ScrollToLast();
}

void PopupChat::OnClickSetting() {
  // Nothing stored: all of it.
  if (Look()[0] < 0) SetColorBgr(Look()[0] = 1);
  if (Look()[1] < 0) SetPopupSize(Look()[1] = 1);
  const auto setting = PanelChatSetting::ShowUp();
  if (!setting) return;
  // The sliders are placed before the callbacks are set, so that placing them does not call back
  // into this window.
  setting->SetSliderBgrValue(Look()[0]);
  setting->SetSliderPopupValue(Look()[1]);
  setting->m_CbSetAlphaBgr = WhileAlive(this, &PopupChat::SetColorBgr);
  setting->m_CbSetSizePopup = WhileAlive(this, &PopupChat::SetPopupSize);
}

DESCRIBE_CLASS(PopupChat)
const bool isPopupChatKnown =
    Screens::PopupChat.LeadsTo([](bool hasNews, const List<std::int32_t>& friends) {
      // Ties Screens::PopupChat to ShowUp, so that other code can open the chat without including
      // this class.
      return PopupChat::ShowUp(hasNews, friends);
    });

}  // namespace Kaivern::Chat
