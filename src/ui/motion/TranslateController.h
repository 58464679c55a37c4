#pragma once
#include "engine/Tween.h"
#include "engine/Use.h"

// Slides an element between two markers: where it is hidden, and where it shows.
class TranslateController : public Component {
 public:
  void SetToPoint1();
  void SetToPoint2();
  void ShowObject(bool isShow) { m_GoTranslate->SetActive(isShow); }
  void MakeTranslateShow(float duration, Ease easeType);
  void MakeTranslateHide(float duration, Ease easeType);
  void SetCbOnCompleteShow(std::function<void()> done) { m_OnCompleteShowCb = std::move(done); }
  void SetCbOnCompleteHide(std::function<void()> done) { m_OnCompleteHideCb = std::move(done); }

  DESCRIBED_CLASS(TranslateController, Component, m_GoTranslate, m_GoPoint1, m_GoPoint2)

 private:
  void Slide(const GameObject& from, const GameObject& to, float duration, Ease easeType,
             std::function<void()> TranslateController::*done);
  Ref<GameObject> m_GoTranslate, m_GoPoint1, m_GoPoint2;
  Tween sliding_;
  std::function<void()> m_OnCompleteShowCb, m_OnCompleteHideCb;
};

// Slides its controller's element in, a moment after it appeared.
class AnimUITranslate : public Component {
 public:
  void OnStart() override;
  Ref<TranslateController> m_TranslateController;

  DESCRIBED_CLASS(AnimUITranslate, Component, m_TranslateController)
};

// Fades its element in, a moment after it appeared.
class AnimAutoFadeOn : public Component {
 public:
  void OnCreate() override;
  void OnStart() override;

  DESCRIBED_CLASS(AnimAutoFadeOn, Component)
};
