/*
 * Shows the running events as tabs with one page for the chosen tab, and claims their rewards.
 * SetData notes the wanted tab and asks for the active events; ShowTabs builds the buttons from
 * the answer, OnTabActive picks the tab and AskForPage requests its page, which GenPanel builds
 * from the prefab for its template. After a claim or a purchase the page is asked for again rather
 * than changed in place. m_CurrTabDataActive is the state they share: it is null without tabs, and
 * AskForPage and GenPanel then do nothing.
 */
#include "shop/events/PopupEventPanel.h"

#include <algorithm>

#include "engine/Template.h"
#include "proto/ShopMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "shop/PackSales.h"
#include "shop/events/PanelEventPackMonth.h"
#include "shop/events/PanelEventTabCell.h"
#include "ui/NotifyManager.h"
#include "ui/popups/PopupShowBonus.h"

namespace Kaivern::Event {

namespace {

bool HasReward(const PbPanelEventTabCell& page) {
  return std::ranges::any_of(page.cells, [](const auto& task) {
    return StatusType{task.buttonStatus} == StatusType::CAN_COLLECT;
  });
}
bool HasReward(const PbEventBuyMonth& page) {
  return std::ranges::any_of(page.cells, [](const auto& level) {
    // One claimable reward is enough, be it in status or in statusVip.
    return StatusType{level.status} == StatusType::CAN_COLLECT ||
           StatusType{level.statusVip} == StatusType::CAN_COLLECT;
  });
}

}  // namespace

TabEventPanelData::TabEventPanelData(const PbTab& tab)
    : TabEventData(tab),
      m_EventPanelId(PanelEventType{tab.tabId}),
      m_EventPanel(EventPanel{tab.eventTemplate}) {}

Ref<PopupEventPanel> PopupEventPanel::ShowUp(PanelEventType tab) {
  const auto popup = OpenPopup<PopupEventPanel>("_Event2/EventPanelBase/Prefabs/PopupEventPanel");
  if (popup) popup->SetData(tab);
  return popup;
}

void PopupEventPanel::SetData(PanelEventType tab) {
  m_CurrentButtonTabId = static_cast<int>(tab);
  m_DataSender->EventGroupActive();
}

void PopupEventPanel::OnCreate() {
  BasePopup::OnCreate();
  PackSales::Listen();
  m_TabManager->m_Listener = this;
}

void PopupEventPanel::OnHidden() {
  // none_of is also true for an empty list, hence the second test: a popup closed before its tabs
  // arrived must not clear the notice.
  const bool isAllDone =
      std::ranges::none_of(m_LstTabData, [](const auto& tab) { return tab->m_NotifyValue; });
  if (!m_LstTabData.empty() && isAllDone)
    NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_NOTIFY_EVENT_MONTH_QUEST);
}

void PopupEventPanel::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::EVENT_GROUP_ACTIVE:
      return ShowTabs(Parse<PbListTab>(data));
    case IAction::EVENT_GROUP_STATUS:
      return GenPanel(data);
    case IAction::EVENT_GROUP_GET_CELL_MONTH:
      PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
      return AskForPage();
    case IAction::EVENT_BUY_PACK:
      return AskForPage();
  }
}

// ---- Tabs

void PopupEventPanel::ShowTabs(const PbListTab& list) {
  m_LstTabData.clear();
  // Stays null if the new list is empty, so that a late page is ignored.
  m_CurrTabDataActive = nullptr;
  m_TfPanel->ClearChildren();
  m_TfButton->ClearChildren();
  List<Ref<TabButton>> buttons;
  for (const PbTab& source : list.tabs) {
    const auto tab = m_LstTabData.emplace_back(Make<TabEventPanelData>(source));
    buttons.push_back(Welfare::AddEventTab(m_GoPrefabTab, *m_TfButton, source.tabId, *tab));
  }
  if (buttons.empty()) return;
  m_TabManager->SetListButtonTab(buttons);
  // The wanted event may have ended; the first tab then takes its place.
  if (!GetTabEventData(m_CurrentButtonTabId)) m_CurrentButtonTabId = buttons[0]->GetButtonId();
  m_TabManager->SetTabActive(m_CurrentButtonTabId);
  OnTabActive(0, m_CurrentButtonTabId);
}

Ptr<TabEventPanelData> PopupEventPanel::GetTabEventData(int buttonTabId) const {
  return First(m_LstTabData, &TabEventPanelData::m_EventPanelId, PanelEventType{buttonTabId});
}

void PopupEventPanel::OnTabActive(int, int buttonTabId) {
  m_CurrentButtonTabId = buttonTabId;
  m_CurrTabDataActive = GetTabEventData(buttonTabId);
  m_TfPanel->ClearChildren();
  AskForPage();
}

// ---- Pages

void PopupEventPanel::AskForPage() {
  if (IsShow() && m_CurrTabDataActive)
    m_DataSender->EventGroupStatus(m_CurrentButtonTabId,
                                   static_cast<int>(m_CurrTabDataActive->m_EventPanel));
}

// The player may have turned to another tab since it was asked for.
void PopupEventPanel::GenPanel(const Bytes* page) {
  // The first value asked for is compared as a tab id: a page for tab 5 that comes after a turn to
  // tab 7 is dropped before anything is cleared. If nothing is known of the request, the page is
  // taken.
  const auto asked = m_DataSender->Asked();
  if (!m_CurrTabDataActive || (asked && asked->aLong[0] != m_CurrentButtonTabId)) return;
  m_TfPanel->ClearChildren();
  if (m_CurrTabDataActive->m_EventPanel == EventPanel::TAB_CELL) {
    auto& panel = NewPanel(m_GoPrefabPanelCell);
    panel.SetCbReceive([this](int task) { Receive(task); });
    const auto tasks = Parse<PbPanelEventTabCell>(page);
    panel.SetData(tasks);
    SetNotify(HasReward(tasks));
  } else if (m_CurrTabDataActive->m_EventPanel == EventPanel::PACK_MONTH) {
    auto& panel = NewPanel(m_GoPrefabPanelPackMonth);
    panel.SetClickCbReceive([this](int level) { Receive(level); });
    // The tab id serves as the pack id too, and is read at the click.
    panel.SetClickBuyVipCb([this] { m_DataSender->PurchasePack(m_CurrentButtonTabId); });
    const auto pass = Parse<PbEventBuyMonth>(page);
    panel.SetData(pass);
    SetNotify(HasReward(pass));
  }
}

void PopupEventPanel::SetNotify(bool value) {
  m_CurrTabDataActive->m_NotifyValue = value;
  // ShowTabs adds a record and a button in the same pass, so a record's position is also its
  // button's.
  const auto place = std::ranges::find(m_LstTabData, m_CurrTabDataActive) - m_LstTabData.begin();
  const auto& button = m_TabManager->GetListButtonTab()[Int32(place)];
  Ref(button->GetComponent<Welfare::CellTabEvent>())->SetData(*m_CurrTabDataActive);
}

template <class Panel>
Panel& PopupEventPanel::NewPanel(const Ref<Panel>& prefab) {
  // The prefab must have a TextCountdown on it or below it, since the one found is used without a
  // test.
  Panel& panel = *Instantiate(prefab, m_TfPanel.Get());
  panel.SetActive(true);
  // Another event may follow, or none.
  Ref(panel.gameObject().template GetComponentInChildren<TextCountdown>())
      ->SetCountDownToZeroCallback([this] { m_DataSender->EventGroupActive(); });
  return panel;
}

// cell is the task's id or the level of the pass, depending on the page, so the template is sent
// along with it.
void PopupEventPanel::Receive(int cell) {
  m_DataSender->EventGroupGetCellMonth(m_CurrentButtonTabId, cell,
                                       static_cast<int>(m_CurrTabDataActive->m_EventPanel));
}

DESCRIBE_CLASS(PopupEventPanel)
const bool isPopupEventPanelKnown = Screens::PopupEventPanel.LeadsTo(&PopupEventPanel::ShowUp);

}  // namespace Kaivern::Event
