#pragma once
#include "shell/BasePopup.h"
#include "shop/welfare/CellTabEvent.h"
#include "ui/lists/TabManager.h"

struct PbListTab;

namespace Kaivern::Event {

class PanelEventPackMonth;
class PanelEventTabCell;

struct TabEventPanelData : Welfare::TabEventData {
  TabEventPanelData() = default;
  explicit TabEventPanelData(const PbTab& tab);

  PanelEventType m_EventPanelId = PanelEventType::NONE;
  EventPanel m_EventPanel = EventPanel::NONE;  // what its page looks like
};

// The events that run now, a tab for each: lists of tasks, and the monthly pass.
class PopupEventPanel : public BasePopup, public ITabListener {
 public:
  static Ref<PopupEventPanel> ShowUp(PanelEventType tab);
  void SetData(PanelEventType tab);
  void OnCreate() override;
  void OnHidden() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupEventPanel, BasePopup, m_TabManager, m_GoPrefabTab, m_TfButton, m_TfPanel,
                  m_GoPrefabPanelCell, m_GoPrefabPanelPackMonth)

 private:
  void ShowTabs(const PbListTab& list);
  Ptr<TabEventPanelData> GetTabEventData(int buttonTabId) const;  // or none
  void AskForPage();
  void GenPanel(const Bytes* page);
  void SetNotify(bool value);  // the red dot of the shown tab
  template <class Panel>
  Panel& NewPanel(const Ref<Panel>& prefab);
  void Receive(int cell);

  Ref<TabManager> m_TabManager;
  Ref<TabButton> m_GoPrefabTab;
  Ref<GameObject> m_TfButton, m_TfPanel;
  Ref<PanelEventTabCell> m_GoPrefabPanelCell;
  Ref<PanelEventPackMonth> m_GoPrefabPanelPackMonth;
  std::int32_t m_CurrentButtonTabId = -1;
  List<Ptr<TabEventPanelData>> m_LstTabData;
  Ptr<TabEventPanelData> m_CurrTabDataActive;  // none without tabs
};

}  // namespace Kaivern::Event
