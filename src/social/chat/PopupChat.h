#pragma once
#include "shell/BasePopup.h"
#include "social/chat/ChatRow.h"
#include "ui/lists/TabManager.h"

struct PbChat;
struct UserModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::Chat {

class PanelChatClan;
class PanelChatFriend;

// Talk with the world, with all on the map, with friends and with the clan.
class PopupChat : public BasePopup, public ITabListener {
 public:
  // The first two are also a ChatMode.
  static constexpr std::int32_t TAB_SERVER = 1, TAB_MAP = 2, TAB_PRIVATE_CHAT = 3,
                                TAB_CLAN_CHAT = 4;

  // Whether a friend has written, and the friends whose messages came while it was closed.
  static Ref<PopupChat> ShowUp(bool hasNews, const List<std::int32_t>& friends);
  static Ref<PopupChat> ShowUp(const Ptr<UserModel>& user);

  void OnCreate() override;
  void OnFrame() override;
  void OnHidden() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  void OnClickSendMessage();
  void OnScrollToLast();
  void OnClickSetting();
  void SetColorBgr(float opacity);  // 0 to 1
  void SetPopupSize(float height);  // 0 to 1

  DESCRIBED_CLASS(PopupChat, BasePopup, tabManager, verPool, inputMessage, panelChatNormal,
                  panelChatFriend, panelChatClan, notifyChatFriend, goBoxNewMess, background,
                  boxContent, OnClickSendMessage, OnScrollToLast, OnClickSetting)

 private:
  static Ref<PopupChat> Open();
  void ChatWith(const List<std::int32_t>& friends);
  void ChatWithAuthor(const Ptr<UserModel>& author);
  void ShowTab(int tab);
  void HidePanel();
  void SetMessage(ChatMode mode, bool toLast);
  void AddMessage(const PbChat& chat, ChatMode mode);
  void SendWhatIsWritten();  // on the tab that is shown

  Ref<TabManager> tabManager;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPool;  // of the world and the map
  Ref<InputField> inputMessage;
  Ref<GameObject> panelChatNormal;
  Ref<PanelChatFriend> panelChatFriend;
  Ref<PanelChatClan> panelChatClan;
  Ref<GameObject> notifyChatFriend, goBoxNewMess, boxContent;
  Ref<Image> background;
  std::int32_t m_CurrButtonTabId = -1;
  List<std::int32_t> newLstChatFromFriend;  // friends to bring into the private tab
  bool scrollToLastWhenInputMess = false;   // the player has just written
  SendTaps taps_;
};

}  // namespace Kaivern::Chat
