/*
 * Opens the stats popup with two panels for raising stats and one that shows the character's
 * attributes. OnCreate picks the first tab from where the player came from, and OnTabActive keeps
 * exactly the parts of the open tab visible. For the tutorial, TargetOf turns a step into a
 * button, either a tab or the upgrade button of a row, and may itself finish or drop a step that
 * needs no click.
 */
#include "heroes/stats/PopupStats.h"

#include "heroes/stats/PanelInfo.h"
#include "heroes/stats/StatPanel.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"

using enum TutorialAction::Id;

Ref<PopupStats> PopupStats::ShowUp() { return OpenPopup<PopupStats>("Stats/Prefabs/PopupStats"); }

void PopupStats::OnCreate() {
  GuidedPopup::OnCreate();
  // From now on all hear the answers to what an earlier popup has asked for.
  mPanelStatI->SetActive(true);
  mPanelStatIi->SetActive(true);
  m_TabMng->m_Listener = this;
  const int tab = m_DropPositionType == GoToFunction::SKILL_2 ? TAB_BUTTON_II : TAB_BUTTON_I;
  m_TabMng->SetTabActive(tab);
  // Of the two panels switched on above, only the one for the first tab stays on.
  OnTabActive(0, tab);
}

void PopupStats::OnStart() {
  GuidedPopup::OnStart();
  if (TutorialManager::Instance().IsAt(ACT_HOME_TO_STATS)) DoneTutorialAction();
}

void PopupStats::OnTabActive(int, int buttonTabId) {
  mPanelStatI->SetActive(buttonTabId == TAB_BUTTON_I);
  goHelpI->SetActive(buttonTabId == TAB_BUTTON_I);
  mPanelStatIi->SetActive(buttonTabId == TAB_BUTTON_II);
  goHelpII->SetActive(buttonTabId == TAB_BUTTON_II);
  mPanelInfo->SetActive(buttonTabId == TAB_BUTTON_INFO);
  // The sheet is built anew each time its tab opens, so it shows stats raised meanwhile on the
  // other tabs.
  if (buttonTabId == TAB_BUTTON_INFO) mPanelInfo->SetData();
}

// ---- Lessons

Ref<Button> PopupStats::TargetOf(int step) {
  switch (step) {
    case ACT_UP_SKILL_CLICK_UP_PHYSIC_1:
    case ACT_UP_SKILL_CLICK_UP_MAGIC_1:
    case ACT_UP_SKILL_CLICK_UP_HP_1:
      // The row is the distance from the first step, so the steps for physic, magic and HP have to
      // stay consecutive and in the order of the rows: 0, 1, 2.
      return RowOf(*mPanelStatI, step - ACT_UP_SKILL_CLICK_UP_PHYSIC_1);
    case ACT_UP_SKILL_CLICK_UP_PHYSIC_2:
    case ACT_UP_SKILL_CLICK_UP_MAGIC_2:
    case ACT_UP_SKILL_CLICK_UP_HP_2:
      return RowOf(*mPanelStatIi, step - ACT_UP_SKILL_CLICK_UP_PHYSIC_2);
    case ACT_UP_SKILL_CHANGE_TAB_SKILL_2:
      // This is a place in the list of tab buttons, not a tab id.
      return TabAt(0);
    case ACT_UP_SKILL_CHANGE_TAB_INFO:
      return TabAt(2);
    default:
      return step == ACT_CLOSE_POPUP ? btnClose : nullptr;
  }
}

// Who has raised it already, before the line broke, goes on to the next step.
Ref<Button> PopupStats::RowOf(const StatPanel& panel, int row) {
  const auto cell = panel.GetCell(row);
  if (!cell || !cell->IsActive()) return nullptr;
  // The step asks for the first level only, so level 1 counts as done. Scrolling is locked just
  // while the button has to be pressed; if the stat can't be raised, the lesson is let go, as the
  // player couldn't finish the step.
  const bool isDone = cell->GetData()->level == 1, canRise = cell->GetData()->isActiveBtn;
  panel.GetScroll().vertical = isDone || !canRise;
  if (isDone)
    DoneTutorialAction();
  else if (canRise)
    return cell->GetButtonUpgrade();
  else
    LetGoOfLesson();
  return nullptr;
}

Ref<Button> PopupStats::TabAt(int place) const {
  return m_TabMng->GetListButtonTab()[place]->GetComponent<Button>();
}

void PopupStats::OnTargetClicked(int step) {
  if (step == ACT_CLOSE_POPUP)
    FinishStepWhenClosed();
  else
    DoneTutorialAction();
}

DESCRIBE_CLASS(PopupStats)

const bool isPopupStatsKnown = Screens::PopupStats.LeadsTo(&PopupStats::ShowUp);
