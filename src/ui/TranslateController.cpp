/*
 * Slides an element between two marker objects, from point 1 to point 2 to show it and back to
 * hide it, and brings elements in after a delay. Each slide first jumps to its start, wherever the
 * element was.
 */
#include "ui/TranslateController.h"

#include "engine/Graphics.h"

void TranslateController::SetToPoint1() {
  m_GoTranslate->SetAnchoredPosition(m_GoPoint1->AnchoredPosition());
}
void TranslateController::SetToPoint2() {
  m_GoTranslate->SetAnchoredPosition(m_GoPoint2->AnchoredPosition());
}

void TranslateController::MakeTranslateShow(float duration, Ease easeType) {
  SetToPoint1();
  MoveAnchoredTo(m_GoTranslate.Get(), m_GoPoint2->AnchoredPosition(), duration)
      .SetEase(easeType)
      .OnDone(m_OnCompleteShowCb);
}
void TranslateController::MakeTranslateHide(float duration, Ease easeType) {
  SetToPoint2();
  MoveAnchoredTo(m_GoTranslate.Get(), m_GoPoint1->AnchoredPosition(), duration)
      .SetEase(easeType)
      .OnDone(m_OnCompleteHideCb);
}

// Waits at point 1 from the start, so the element isn't seen at its own place during the 1.1 s.
void AnimUITranslate::OnStart() {
  m_TranslateController->SetToPoint1();
  CallDelayed(1.1f, [this] { m_TranslateController->MakeTranslateShow(0.45f, Ease::OUT_BACK); });
}

// Transparent from its creation; fully visible 2 s after OnStart.
void AnimAutoFadeOn::OnCreate() { GetComponent<CanvasGroup>()->SetAlpha(0); }
void AnimAutoFadeOn::OnStart() { FadeTo(GetComponent<CanvasGroup>(), 1, 0.5f).SetDelay(1.5f); }

DESCRIBE_CLASS(TranslateController)
DESCRIBE_CLASS(AnimUITranslate)
DESCRIBE_CLASS(AnimAutoFadeOn)
