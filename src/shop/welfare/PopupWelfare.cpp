/*
 * Runs the welfare hub: it asks for the tabs, shows one panel at a time and keeps each event's
 * answer, so that turning back to a tab can do without a new request. WELFARE_ACTIVE brings the
 * tabs, OnTabActive takes a kept page or asks for one, and WELFARE_STATUS delivers it. A cell's
 * wish comes back through Act as a request, whose answer drops the outdated page and asks again.
 * m_CurrentButtonTabWelfare links these steps, as it decides which page is asked for, looked up
 * and shown.
 */
#include "shop/welfare/PopupWelfare.h"

#include <algorithm>

#include "base/TimeUtils.h"
#include "engine/Layout.h"
#include "proto/ShopMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "shop/PackSales.h"
#include "ui/NotifyManager.h"
#include "ui/popups/PopupShowBonus.h"

namespace Kaivern::Welfare {

namespace {

void Hide(CanvasGroup& panel) {
  panel.SetAlpha(0);
  panel.SetActive(false);
}

}  // namespace

// The tab's id doubles as the event type, which is how tabs, panels and kept pages find each
// other.
TabWelfareData::TabWelfareData(const PbTab& tab)
    : TabEventData(tab), m_EventWelfareId(WelfareEventType{tab.tabId}) {}

Ref<PopupWelfare> PopupWelfare::ShowUp(WelfareEventType tab) {
  const auto popup = OpenPopup<PopupWelfare>("_Event2/Welfare/Prefabs/PopupWelfare");
  if (popup) popup->SetData(tab);
  return popup;
}

// Only notes the tab and asks. ShowTabs opens it when the list of tabs arrives.
void PopupWelfare::SetData(WelfareEventType tab) {
  m_CurrentButtonTabWelfare = tab;
  m_DataSender->WelfareActive();
}

void PopupWelfare::OnCreate() {
  BasePopup::OnCreate();
  PackSales::Listen();
  m_TabManager->m_Listener = this;
  // Each panel's event is captured with its callback, so a report counts for the panel it came
  // from and not for whichever tab is open.
  for (const auto& panel : m_LstPanel)
    panel->m_ActCb = [this, event = panel->GetEvent()](WelfareAction action, int id) {
      Act(event, action, id);
    };
}

void PopupWelfare::OnHidden() {
  // With no tabs none_of is true as well, so the test for an empty list keeps the notice when the
  // hub closes before its tabs have arrived.
  const bool isAllDone =
      std::ranges::none_of(m_LstTabWelfare, [](const auto& tab) { return tab->m_NotifyValue; });
  if (!m_LstTabWelfare.empty() && isAllDone)
    NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_PHUC_LOI);
}

void PopupWelfare::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::WELFARE_ACTIVE:
      return ShowTabs(Parse<PbListTab>(data));
    case IAction::WELFARE_STATUS:
      if (data) TakePage(*data);
      return;
    case IAction::WELFARE_GET_FREE:
    case IAction::WELFARE_GET_CELL:
      // The first number of the request names the event whose page is now outdated. The player may
      // have left that tab, so it is dropped here by name, while AskForPage below renews the open
      // one.
      if (const auto asked = m_DataSender->Asked())
        m_DictEventDataCache.erase(WelfareEventType{Int32(asked->aLong[0])});
      if (data) PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
      return AskForPage();
    case IAction::EVENT_BUY_PACK:
      // Nothing here ties the purchase to one event, so all kept pages go.
      m_DictEventDataCache.clear();
      return AskForPage();
    case IAction::UPDATE_NEXT_DAY:
      m_DictEventDataCache.clear();
      // A hidden hub forgets its pages but sends nothing.
      if (IsShow()) m_DataSender->WelfareActive();
      return;
    case IAction::EVENT_LIST_PACK:
      // The fund looks different to its owner.
      if (const auto page = KeptPage();
          page && page->m_EventWelfareId == WelfareEventType::MATURE_FUND)
        ShowPage(page);
      return;
  }
}

// ---- Tabs

void PopupWelfare::ShowTabs(const PbListTab& list) {
  // Both lists are refilled in the same order, because SetNotify uses the place found in one as an
  // index into the other.
  m_LstTabWelfare.clear();
  m_LstCellTabEvent.clear();
  m_TfButtonWelfare->ClearChildren();
  List<Ref<TabButton>> buttons;
  for (const PbTab& source : list.tabs) {
    const auto tab = m_LstTabWelfare.emplace_back(Make<TabWelfareData>(source));
    buttons.push_back(AddEventTab(m_GoPrefabTabWelfare, *m_TfButtonWelfare, source.tabId, *tab));
    m_LstCellTabEvent.push_back(buttons.back()->GetComponent<CellTabEvent>());
  }
  // ScrollToTab, reached through OnTabActive below, works with the bar's position, so the new
  // buttons are laid out first.
  RebuildLayout(m_TfButtonWelfare.Get());
  m_TabManager->SetListButtonTab(buttons);
  const int chosen = static_cast<int>(m_CurrentButtonTabWelfare);
  m_TabManager->SetTabActive(chosen);
  OnTabActive(0, chosen);
}

void PopupWelfare::OnTabActive(int, int buttonTabId) {
  m_CurrentButtonTabWelfare = WelfareEventType{buttonTabId};
  // Everything is hidden before the page is looked up, so no old panel stays in view while an
  // answer is awaited.
  for (const auto& panel : m_LstPanel) Hide(*Ref(panel->GetComponent<CanvasGroup>()));
  Hide(*m_PanelGiftCode);
  ScrollToTab();
  // Gift codes have no page, so this tab neither looks one up nor asks for one.
  if (m_CurrentButtonTabWelfare == WelfareEventType::GIFT_CODE)
    return Utils::GameObjectFadeOn(m_PanelGiftCode.Get());
  const auto page = KeptPage();
  // A page that has ended since its arrival is asked for again, and the online rewards are asked
  // for at every visit.
  if (page && !page->m_HasEnded && m_CurrentButtonTabWelfare != WelfareEventType::ONLINE_1_HOUR)
    ShowPage(page);
  else
    AskForPage();
}

// The bar follows the selection only forwards, until the player has scrolled it to its start.
void PopupWelfare::ScrollToTab() {
  constexpr float kStart = 0.1f;
  const auto tab = std::ranges::find(m_LstTabWelfare, m_CurrentButtonTabWelfare,
                                     &TabWelfareData::m_EventWelfareId);
  // Places count from 1. A tab that is not in the list gets count + 1 and leaves at the next test.
  const int place = static_cast<int>(tab - m_LstTabWelfare.begin()) + 1;
  const int count = Size(m_LstTabWelfare);
  if (place >= count) return;
  if (m_ScrollTab->NormalizedPosition().x <= kStart) m_CurrentTabScroll = 1;
  if (place < 3 || place <= m_CurrentTabScroll) return;
  m_CurrentTabScroll = place;
  // With 8 tabs, place 3 gives 0, place 5 gives 0.5 and place 7 gives 1. Up to 4 tabs the divisor
  // would be zero or negative, so the bar stays put.
  if (count > 4)
    m_ScrollTab->SetNormalizedPosition(
        {std::min(static_cast<float>(place - 3) / static_cast<float>(count - 4), 1.0f), 0});
}

void PopupWelfare::SetNotify(WelfareEventType tab, bool value) {
  const auto found = std::ranges::find(m_LstTabWelfare, tab, &TabWelfareData::m_EventWelfareId);
  if (found == m_LstTabWelfare.end()) return;
  (*found)->m_NotifyValue = value;
  m_LstCellTabEvent[Int32(found - m_LstTabWelfare.begin())]->SetData(**found);
}

// ---- Pages

void PopupWelfare::AskForPage() {
  if (!IsShow() || m_CurrentButtonTabWelfare == WelfareEventType::GIFT_CODE) return;
  // Dropped before the request goes out, so that a RELOAD arriving before the answer finds no page
  // and does not ask again.
  m_DictEventDataCache.erase(m_CurrentButtonTabWelfare);
  m_DataSender->WelfareStatus(static_cast<int>(m_CurrentButtonTabWelfare));
}

// The player may have turned to another tab meanwhile.
void PopupWelfare::TakePage(const Bytes& answer) {
  const auto asked = m_DataSender->Asked();
  // The answer belongs to the tab named in its request; the open tab stands in only if no request
  // is known.
  const auto tab = asked ? WelfareEventType{Int32(asked->aLong[0])} : m_CurrentButtonTabWelfare;
  const auto page = WelfareEventChildData::Read(tab, answer, 0);
  // The raw answer is kept with its arrival time, not the parsed page, so that KeptPage can read
  // it again for a later moment.
  m_DictEventDataCache[tab] = {answer, TimeUtils::CurrentTimeSeconds()};
  // The tab's notice is updated even if the player has moved on and the page itself is not shown.
  SetNotify(page->m_EventWelfareId, page->HasNotify());
  if (tab == m_CurrentButtonTabWelfare) ShowPage(page);
}

Ptr<WelfareEventChildData> PopupWelfare::KeptPage() const {
  const auto kept = m_DictEventDataCache.find(m_CurrentButtonTabWelfare);
  if (kept == m_DictEventDataCache.end()) return nullptr;
  const auto& [answer, arrival] = kept->second;
  // Passes on the answer's age: one that arrived at second 100 and is opened at 160 is read as 60
  // seconds old.
  return WelfareEventChildData::Read(kept->first, answer,
                                     TimeUtils::CurrentTimeSeconds() - arrival);
}

// A panel sets up its lists when it is first shown, so it is filled after that.
void PopupWelfare::ShowPage(const Ptr<WelfareEventChildData>& page) {
  const auto panel = std::ranges::find(m_LstPanel, page->m_EventWelfareId, &PanelWelfare::GetEvent);
  // An event without a panel shows nothing, and its page stays in the cache.
  if (panel == m_LstPanel.end()) return;
  Utils::GameObjectFadeOn((*panel)->GetComponent<CanvasGroup>());
  (*panel)->SetData(page);
}

// The id is a pack for BUY and a reward of the event for COLLECT; the other two actions ignore it.
void PopupWelfare::Act(WelfareEventType event, WelfareAction action, int id) {
  const int tab = static_cast<int>(event);
  switch (action) {
    case WelfareAction::BUY:
      return m_DataSender->PurchasePack(id);
    case WelfareAction::COLLECT:
      return m_DataSender->WelfareGetCell(tab, id);
    case WelfareAction::COLLECT_FREE:
      return m_DataSender->WelfareGetFree(tab);
    case WelfareAction::RELOAD:
      // Several countdowns may end together: whoever is first forgets the page.
      if (m_DictEventDataCache.contains(m_CurrentButtonTabWelfare)) AskForPage();
  }
}

DESCRIBE_CLASS(PopupWelfare)
const bool isPopupWelfareKnown = Screens::PopupWelfare.LeadsTo(&PopupWelfare::ShowUp);

}  // namespace Kaivern::Welfare
