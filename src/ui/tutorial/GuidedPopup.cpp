/*
 * Remembers the step that a popup has yet to point at and tries again each frame until its control
 * can be used. Then the hand is placed and the step forgotten; a click moves its number to
 * `clicked_`, by which a later toast from the server is recognised as a refusal of that step.
 * Derived classes supply the control and may change what the click does.
 */
#include "ui/tutorial/GuidedPopup.h"

#include "model/TutorialManager.h"
#include "net/Deals.h"
#include "ui/popups/Toast.h"
#include "ui/tutorial/HandTutorial.h"

void GuidedPopup::OnStart() {
  if (const auto step = TutorialManager::Instance().GetCurrentTutorialAction())
    step_ = step->m_ActionID;
}

void GuidedPopup::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BasePopup::ReceiveTutorial(step);
  step_ = step->m_ActionID;
}

// A refusal of what the player was led to.
void GuidedPopup::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::MSG_TOAST && TutorialManager::Instance().IsAt(clicked_)) LetGoOfLesson();
  if (Deals::Has(service) && m_DataSender->Asked()) clicked_ = 0;  // no gift
}

void GuidedPopup::OnFrame() {
  if (step_ == 0 || IsClosing()) return;
  // Asked before the control is looked for, so the lesson ends even if the button is missing or
  // locked.
  if (Lacks(step_)) {
    Toast::Tell("LBL_NOT_ENOUGH_MATERIAL");
    return LetGoOfLesson();
  }
  const auto target = TargetOf(step_);
  if (!target || !target->IsActive() || !target->IsInteractable()) return;
  constexpr float kSmall = 0.5f;
  // Emptying `step_` here keeps the following frames from placing another hand; the number lives
  // on in the callback.
  const auto clicked = WhileAlive(this, [this, step = std::exchange(step_, 0)] {
    clicked_ = step;
    OnTargetClicked(step);
  });
  HandTutorial::LoadHandWithAction(target, 0, kSmall, clicked, true);
}

void GuidedPopup::OnTargetClicked(int) { DoneTutorialAction(); }

void GuidedPopup::FinishStepWhenClosed() {
  // Holds the session itself, not the popup, which has closed by the time this runs.
  closeDoneCB = [session = m_DataSender] {
    DoneTutorialAction();
    session->TutorialQuestStatus();
  };
}

DESCRIBE_CLASS(GuidedPopup)
