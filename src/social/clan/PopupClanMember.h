#pragma once
#include <set>

#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

struct PbClan;
struct PbListUser;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// Who is in the clan, and who would like to be.
class PopupClanMember : public BasePopup, public ITabListener {
 public:
  static constexpr int TAB_MEMBER = 1, TAB_APPLICATION = 2;

  static Ref<PopupClanMember> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;
  void ShowTab(int tab);

  DESCRIBED_CLASS(PopupClanMember, BasePopup, m_TabManager, m_ListMember, m_ListApplication,
                  m_GoNotifyApplication)

 private:
  void SetMembers(const PbClan& clan);
  void SetApplications(const PbListUser& applicants);
  void ShowApplicationTab();

  Ref<TabManager> m_TabManager;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListMember, m_ListApplication;
  Ref<GameObject> m_GoNotifyApplication;
  std::set<std::int64_t> refused_;  // as they have a clan; the server may keep them on the list
};
