/*
 * Splits a page into sub-tabs and shows the cells of one of them in the scroll list. SetData
 * builds the buttons anew from each page and picks the sub-tab, and OnTabActive fills the list for
 * it. Act notes the sub-tab before passing the wish on, so that the refreshed page opens where the
 * player was.
 */
#include "shop/welfare/PanelLimitedGift.h"

#include <algorithm>

#include "engine/Template.h"

namespace Kaivern::Welfare {

void PanelLimitedGift::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelWelfareList::SetData(page);
  m_TfTab->ClearChildren();
  List<Ref<TabButton>> buttons;
  for (const auto& tab : page->m_LstWelfareTab) {
    const Ref<TabButton> button = Instantiate(m_PrefabTab, m_TfTab.Get());
    button->SetActive(true);
    button->SetTextButton(tab->m_TabName);
    button->SetButtonId(tab->m_TabId);
    buttons.push_back(button);
  }
  m_TabManager->SetListButtonTab(buttons);
  m_TabManager->m_Listener = this;
  if (buttons.empty()) return ShowCells({});
  // The noted sub-tab may be gone from the new page, or still be -1; the first button then takes
  // its place.
  const bool isKnown =
      std::ranges::count(buttons, m_CurrentTabOfLimitedGift, &TabButton::GetButtonId) > 0;
  const int tab = isKnown ? m_CurrentTabOfLimitedGift : buttons[0]->GetButtonId();
  m_TabManager->SetTabActive(tab);
  OnTabActive(0, tab);
}

void PanelLimitedGift::OnTabActive(int, int buttonTabId) {
  const auto& tabs = m_MainData->m_LstWelfareTab;
  const auto tab = First(tabs, &WelfareEventChildTabData::m_TabId, buttonTabId);
  // The list is told to go to its first cell only when the sub-tab changes, not when the same one
  // is refreshed.
  const bool isOther = std::exchange(m_CurrentButtonTabId, buttonTabId) != buttonTabId;
  ShowCells(tab ? tab->m_LstCellEvent : Cells(), isOther);
}

void PanelLimitedGift::Act(WelfareAction action, int id) {
  m_CurrentTabOfLimitedGift = m_CurrentButtonTabId;
  PanelWelfareList::Act(action, id);
}

DESCRIBE_CLASS(CellLimitedGift)
DESCRIBE_CLASS(PanelLimitedGift)

}  // namespace Kaivern::Welfare
