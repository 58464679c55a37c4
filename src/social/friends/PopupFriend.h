#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

class PanelFriendList;
class PanelRequest;
class PanelSearch;

// Friends, players to be found, and who asks to be a friend.
class PopupFriend : public BasePopup, public ITabListener {
 public:
  static Ref<PopupFriend> ShowUp();
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupFriend, BasePopup, m_TabManager, m_TextTitle, m_PanelFriendList,
                  m_PanelSearch, m_PanelRequest)

 private:
  void ShowTab(int tab);
  void ShowFriends();
  void OfferSearch();
  void HideDotOf(int tab);
  void TakeNews(const List<std::int64_t>& kinds);

  Ref<TabManager> m_TabManager;
  Ref<Text> m_TextTitle;
  Ref<PanelFriendList> m_PanelFriendList;
  Ref<PanelSearch> m_PanelSearch;
  Ref<PanelRequest> m_PanelRequest;
  Ref<BasePopup> m_Offer;        // asks whether to look for friends
  bool m_IsFromCbRenew = false;  // the list follows the status
};
