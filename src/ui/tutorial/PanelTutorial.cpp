/*
 * Shows the texts of one speech, one for each click, and reports the step after the last. The
 * completion callback also marks a speech as unfinished: the normal end and BreakOff both empty
 * it, and a box destroyed with it still set clears the shared flag that a speech is showing.
 */
#include "ui/tutorial/PanelTutorial.h"

#include "base/Game.h"
#include "model/TutorialManager.h"
#include "shell/BridgeEvent.h"
#include "shell/OpenPopup.h"
#include "ui/motion/TranslateController.h"

namespace {

constexpr int kSkipped = -2;  // the tutorial that the server notes

}  // namespace

Ref<PanelTutorial> PanelTutorial::ShowPanelTutorial(const TutorialActionNPCSay& speech) {
  const auto box = OpenPopup<PanelTutorial>("Tutorial/Prefabs/PanelTutorial");
  if (box) box->SetTutorialData(speech);
  return box;
}

void PanelTutorial::SetTutorialData(const TutorialActionNPCSay& speech) {
  m_TutoritalData = speech;
  // One before the first, so that the click below moves to text 0.
  m_TextIdx = -1;
  ButtonNextClick();
}

void PanelTutorial::OnCreate() {
  if (m_GoButtonSkip) m_GoButtonSkip->SetActive(false);
  if (m_SetToLast) CanvasHelper::SortOverAll(gameObject(), m_CanvasOverride);
}

void PanelTutorial::OnStart() {
  if (m_AnimTranslate) m_AnimTranslate->MakeTranslateShow(0.3f, Ease::LINEAR);
}

// When the scene goes under it, the next one shows the speech again. After the last text another
// box may already be there.
void PanelTutorial::OnDestroy() {
  if (m_RunTextCompleteCb) BridgeEvent::isTutorialNpcShow = false;
}

void PanelTutorial::ButtonNextClick() {
  const auto& texts = m_TutoritalData.m_LstText;
  // Stops at the number of texts: three of them give 0, 1, 2 and then 3, which is the end. Taking
  // the callback out makes the end happen once, however often the player clicks, and keeps
  // OnDestroy from touching the flag of a following box.
  if (m_TextIdx < Size(texts)) ++m_TextIdx;
  if (m_TextIdx < Size(texts)) {
    m_TextTutorial->SetText(texts[m_TextIdx]);
  } else if (const auto done = std::exchange(m_RunTextCompleteCb, nullptr)) {
    Destroy(&gameObject());
    done(m_TutoritalData.m_ActionID);
  }
}

void PanelTutorial::ButtonSkipClick() {
  auto& tutorial = TutorialManager::Instance();
  tutorial.Reset();
  tutorial.ClearTutData();
  BreakOff();
  Game::Instance().session->TutorialStatus(kSkipped);
  tutorial.SetSkipMode();
}

void PanelTutorial::BreakOff() {
  m_RunTextCompleteCb = nullptr;
  // Cleared by hand, since OnDestroy leaves the flag alone once the callback is empty.
  BridgeEvent::isTutorialNpcShow = false;
  Destroy(&gameObject());
}

DESCRIBE_CLASS(PanelTutorial)
