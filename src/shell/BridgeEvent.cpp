/*
 * Hands the steps of the tutorial to the screens, one at a time. LoadCurrentTutorial takes the
 * present step from TutorialManager and sends it as an event; ProcessKEvent turns it back into a
 * step and passes it to ReceiveTutorial. Whoever has done it calls DoneTutorialAction, which
 * strikes it off and sends the next. When none is left, ACT_NONE goes out and the manager is
 * reset.
 */
#include "shell/BridgeEvent.h"

#include "base/Game.h"
#include "base/StaticData.h"
#include "model/TutorialManager.h"
#include "shell/BasePopup.h"
#include "shell/BaseScene.h"
#include "shell/Utils.h"
#include "ui/popups/PopupBlock.h"
#include "ui/tutorial/PanelTutorial.h"

void BridgeEvent::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service != IAction::TUTORIAL_ACTION || !data) return;
  // A closed popup still hears events, but hidden as it is, it must not act on a step.
  const auto* popup = gameObject().GetComponentInParents<BasePopup>();
  if (popup && popup->HasLeft()) return;
  // On its way it may have been done, or let go of.
  const auto step = TutorialAction::FromBytes(*data);
  // ACT_NONE passes without the check: it is sent when the manager has no step to compare with.
  if (step->m_ActionID == TutorialAction::ACT_NONE ||
      TutorialManager::Instance().IsAt(step->m_ActionID))
    ReceiveTutorial(step);
}

void BridgeEvent::SendTutorialAction(const TutorialAction& step) {
  Game::ProcessKEvent(IAction::TUTORIAL_ACTION, step.ToBytes());
}

void BridgeEvent::LoadCurrentTutorial() {
  auto& tutorial = TutorialManager::Instance();
  if (const auto step = tutorial.GetCurrentTutorialAction()) {
    SendTutorialAction(*step);
  } else {
    SendTutorialAction(TutorialAction::ACT_NONE);
    tutorial.Reset();
  }
}

void BridgeEvent::DoneTutorialAction() {
  auto& tutorial = TutorialManager::Instance();
  const auto& steps = tutorial.GetCurrentTutorial();
  if (!steps || steps->empty()) {
    tutorial.ResetCurTutorialKey();
    return;
  }
  steps->erase(steps->begin());
  // Cleared before the next step is sent: of two speeches in a row, the second would otherwise
  // open no box.
  isTutorialNpcShow = false;
  // Goes through a copy, because ClosePopup may take the popup out of popupActive at once.
  for (const auto& popup : List<Ref<BasePopup>>(Game::Instance().popupActive))
    if (popup.As<PopupBlock>()) {
      popup->ClosePopup();
      break;
    }
  LoadCurrentTutorial();
}

void BridgeEvent::LeaveGuide() {
  auto& tutorial = TutorialManager::Instance();
  // Both are read before LetGo, which may change what the manager answers.
  const auto step = tutorial.GetCurrentTutorialAction();
  const bool isGuide = tutorial.IsGuide();
  if (!isGuide && !(step && step->IsWay())) return;
  tutorial.LetGo();
  // Otherwise the next popup that is no cover would take over the place the guide was leading to.
  StaticData::m_DropPositionTypePopup = GoToFunction::NONE;
  LoadCurrentTutorial();
  if (isGuide) BaseScene::AskForQuestPutOff();
}

void BridgeEvent::LetGoOfLesson() {
  auto& tutorial = TutorialManager::Instance();
  if (!tutorial.IsLesson()) return;
  tutorial.LetGoForWant();
  LoadCurrentTutorial();
}

void BridgeEvent::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  if (const auto next = step.As<TutorialNext>()) {
    // DoneTutorialAction isn't called here, as it would strike the first step off the list just
    // set.
    TutorialManager::Instance().SetCurrentTutorial(next->m_NextTutorial);
    LoadCurrentTutorial();
  } else if (const auto load = step.As<TutorialLoadScene>()) {
    if (Game::Instance().m_CurrentScene.Get() != this) return;
    Utils::LoadScene(load->m_Scene, RoomType::NULL_, false);
    DoneTutorialAction();
  } else if (const auto speech = step.As<TutorialActionNPCSay>(); speech && !isTutorialNpcShow) {
    if (const auto box = PanelTutorial::ShowPanelTutorial(*speech)) {
      // Set only when a box did open; if not, the next screen that hears the step may try.
      isTutorialNpcShow = true;
      box->m_RunTextCompleteCb = [](int) { DoneTutorialAction(); };
    }
  }
}

DESCRIBE_CLASS(BridgeEvent)
