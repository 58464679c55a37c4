/*
 * Slides an element between two markers and plays two entrance effects. Show and hide share Slide,
 * which differs only in direction and in the callback it ends with. AnimUITranslate starts such a
 * slide after a delay, while AnimAutoFadeOn works alone on its CanvasGroup.
 */
#include "ui/motion/TranslateController.h"

#include "engine/Graphics.h"

void TranslateController::SetToPoint1() {
  m_GoTranslate->SetAnchoredPosition(m_GoPoint1->AnchoredPosition());
}
void TranslateController::SetToPoint2() {
  m_GoTranslate->SetAnchoredPosition(m_GoPoint2->AnchoredPosition());
}

void TranslateController::MakeTranslateShow(float duration, Ease easeType) {
  Slide(*m_GoPoint1, *m_GoPoint2, duration, easeType, &TranslateController::m_OnCompleteShowCb);
}
void TranslateController::MakeTranslateHide(float duration, Ease easeType) {
  Slide(*m_GoPoint2, *m_GoPoint1, duration, easeType, &TranslateController::m_OnCompleteHideCb);
}

// The callback comes as a pointer to a member and is read on arrival, so one that is set during
// the slide still counts.
void TranslateController::Slide(const GameObject& from, const GameObject& to, float duration,
                                Ease easeType, std::function<void()> TranslateController::*done) {
  // An earlier slide would otherwise go on moving the same element. The new one starts at its
  // marker, even if the element was halfway.
  sliding_.Kill();
  m_GoTranslate->SetAnchoredPosition(from.AnchoredPosition());
  sliding_ = MoveAnchoredTo(m_GoTranslate.Get(), to.AnchoredPosition(), duration)
                 .SetEase(easeType)
                 .OnDone(WhileAlive(this, [this, done] { CallCopy(this->*done); }));
}

void AnimUITranslate::OnStart() {
  m_TranslateController->SetToPoint1();
  // The element waits at the first marker for 1.1 seconds and arrives after 1.55.
  CallDelayed(1.1f, [this] { m_TranslateController->MakeTranslateShow(0.45f, Ease::OUT_BACK); });
}

// Transparent from creation, so that it isn't seen before the fade, which ends 2 seconds after the
// start.
void AnimAutoFadeOn::OnCreate() { Ref(GetComponent<CanvasGroup>())->SetAlpha(0); }
void AnimAutoFadeOn::OnStart() { FadeTo(GetComponent<CanvasGroup>(), 1, 0.5f).SetDelay(1.5f); }

DESCRIBE_CLASS(TranslateController)
DESCRIBE_CLASS(AnimUITranslate)
DESCRIBE_CLASS(AnimAutoFadeOn)
