/*
 * A click passes from TabButton through its bounce to the callback that TabManager installed,
 * OnTabClick. That switches the tabs first and then reports to the listener and the callback, so
 * both find the new state. ToggleScript stands apart and just swaps two looks.
 */
#include "ui/lists/TabManager.h"

#include "shell/CanvasHelper.h"
#include "shell/Utils.h"

void TabButton::SetOn(bool on) {
  m_IsOn = on;
  // Called on each SetOn, even if the state stays the same, and before the looks are switched.
  CallCopy(cbOut, on);
  m_GoOn->SetActive(on);
  m_GoOff->SetActive(!on);
}

void TabButton::ButtonTabClick() {
  Utils::ButtonPlayBounds(
      this, WhileAlive(this, [this] { CallCopy(m_TabClickCallback, m_ButtonTabId); }));
}

void TabButton::SetTextButton(std::string_view text) {
  for (const auto& label : {m_TextButtonOn, m_TextButtonOff})
    if (label) label->SetText(text);
}

void TabButton::SetSpriteIcon(const Ptr<Sprite>& on, const Ptr<Sprite>& off) {
  // The icon has to be the first child of each look.
  Ref(m_GoOn->Child(0)->GetComponent<Image>())->SetSprite(on);
  Ref(m_GoOff->Child(0)->GetComponent<Image>())->SetSprite(off);
}

// Connects the tabs already in the list. AddTabButton only appends, so a tab added later needs
// SetListButtonTab to react to clicks.
void TabManager::OnStart() { SetListButtonTab(m_LstButtonTab); }

void TabManager::SetListButtonTab(const List<Ref<TabButton>>& tabs) {
  m_LstButtonTab = tabs;
  for (const auto& tab : m_LstButtonTab)
    if (tab) tab->m_TabClickCallback = WhileAlive(this, &TabManager::OnTabClick);
}

void TabManager::OnTabClick(int id) {
  if (m_AllowAllTabOff) {
    int reported = id;
    for (const auto& tab : m_LstButtonTab) {
      const bool isThis = tab->GetButtonId() == id;
      // Read before SetOn changes it. Clicking tab 2 while it is on reports kAllOff; the next
      // click reports 2.
      if (isThis && tab->IsOn()) reported = kAllOff;
      tab->SetOn(isThis && !tab->IsOn());
    }
    Report(reported);
  } else if (id == m_CurrentTabIdActive) {
    // The listener hears nothing of a repeated click.
    CallCopy(m_TabAllClick);
  } else {
    SetTabActive(id);
    Report(id);
  }
}

void TabManager::Report(int id) {
  if (m_Listener) m_Listener->OnTabActive(m_TabId, id);
  CallCopy(m_TabClickCb, id);
}

void TabManager::SetTabActive(int id) {
  m_CurrentTabIdActive = id;
  for (const auto& tab : m_LstButtonTab) tab->SetOn(tab->GetButtonId() == id);
}

void TabManager::ResetTab() {
  // With -1 as the current id, a click on the tab that was on before counts as a new choice.
  m_CurrentTabIdActive = -1;
  for (const auto& tab : m_LstButtonTab) {
    tab->SetActive(true);
    tab->SetOn(false);
  }
}

void TabManager::SetAllActive() {
  // All tabs look on, yet none is current.
  m_CurrentTabIdActive = -1;
  for (const auto& tab : m_LstButtonTab) tab->SetOn(true);
}

void TabManager::HideTabButton(const List<int>& positions) {
  // These are positions in the list, not button ids, and have to lie within it.
  for (const int position : positions) m_LstButtonTab[position]->SetActive(false);
}

void TabManager::DisableAllTabButton() {
  for (const auto& tab : m_LstButtonTab) CanvasHelper::DisableButton(&tab->gameObject());
}

void ToggleScript::Set(bool on) {
  m_IsOn = on;
  Activate(m_GoOn, on);
  Activate(m_GoOff, !on);
}

void ToggleScript::SetSprite(const Ptr<Sprite>& on, const Ptr<Sprite>& off) {
  const std::pair<Ref<GameObject>, Ptr<Sprite>> looks[] = {{m_GoOn, on}, {m_GoOff, off}};
  // A look that is missing or has no Image is skipped.
  for (const auto& [look, sprite] : looks)
    if (Image* image = look ? look->GetComponent<Image>() : nullptr) image->SetSprite(sprite);
}

DESCRIBE_CLASS(TabButton)
DESCRIBE_CLASS(TabManager)
DESCRIBE_CLASS(ToggleScript)
