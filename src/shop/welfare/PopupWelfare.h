#pragma once
#include <map>

#include "shell/BasePopup.h"
#include "shop/welfare/CellTabEvent.h"
#include "shop/welfare/PanelWelfare.h"
#include "ui/lists/TabManager.h"

struct PbListTab;

namespace Kaivern::Welfare {

struct TabWelfareData : TabEventData {
  explicit TabWelfareData(const PbTab& tab);
  WelfareEventType m_EventWelfareId = WelfareEventType::NONE;
};

// The welfare events: a tab for each, with its page in the panel made for it. The server names the
// tabs and fills the pages.
class PopupWelfare : public BasePopup, public ITabListener {
 public:
  static Ref<PopupWelfare> ShowUp(WelfareEventType tab);
  void SetData(WelfareEventType tab);  // opens that one
  void OnCreate() override;
  void OnHidden() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupWelfare, BasePopup, m_TabManager, m_GoPrefabTabWelfare, m_TfButtonWelfare,
                  m_ScrollTab, m_LstPanel, m_PanelGiftCode)

 private:
  struct Page {
    Bytes answer;
    std::int64_t arrival;  // Unix seconds
  };

  void ShowTabs(const PbListTab& list);
  void ScrollToTab();
  void SetNotify(WelfareEventType tab, bool value);
  void TakePage(const Bytes& answer);
  Ptr<WelfareEventChildData> KeptPage() const;  // of the selected tab, as of now; or none
  void ShowPage(const Ptr<WelfareEventChildData>& page);
  void AskForPage();
  void Act(WelfareEventType event, WelfareAction action, int id);

  Ref<TabManager> m_TabManager;
  Ref<TabButton> m_GoPrefabTabWelfare;
  Ref<GameObject> m_TfButtonWelfare;
  Ref<ScrollView> m_ScrollTab;
  List<Ref<PanelWelfare>> m_LstPanel;
  Ref<CanvasGroup> m_PanelGiftCode;  // the one that the server knows nothing of
  std::map<WelfareEventType, Page> m_DictEventDataCache;
  WelfareEventType m_CurrentButtonTabWelfare = WelfareEventType::NONE;
  std::int32_t m_CurrentTabScroll = -1;  // how far the bar has followed the selection, from 1
  List<Ptr<TabWelfareData>> m_LstTabWelfare;
  List<Ref<CellTabEvent>> m_LstCellTabEvent;
};

}  // namespace Kaivern::Welfare
