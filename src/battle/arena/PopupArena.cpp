/*
 * Opens an arena's lobby on its first tab; a tab change hides all panels, and the two search
 * buttons switch between finding a battle and cancelling.
 */
#include "battle/arena/PopupArena.h"

#include "base/LanguagesHelper.h"
#include "shell/OpenPopup.h"

Ref<PopupArena> PopupArena::ShowUp() { return OpenPopup<PopupArena>("Arena/Prefabs/PopupArena"); }

void PopupArena::OnCreate() {
  constexpr int kFirstTab = 1;
  BasePopup::OnCreate();
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(kFirstTab);
  OnTabActive(0, kFirstTab);
}

void PopupArena::OnTabActive(int, int) {
  // No panel is switched on here, whichever tab was chosen.
  for (const auto& panel : m_LstPanel) panel->SetActive(false);
}

void PopupArena::ShowSearch(int button, bool isRunning) {
  m_LstTextFind[button]->SetText(Label(isRunning ? "LBL_CANCEL" : "LBL_FIND_BATTLE"));
  m_LstGoFinding[button]->SetActive(isRunning);
}

DESCRIBE_CLASS(PopupArena)
