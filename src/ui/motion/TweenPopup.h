#pragma once
#include "engine/Tween.h"
#include "model/EnumType.h"

// The motion of a popup's content when it opens and closes; set up by its template.
class TweenPopup : public Component {
 public:
  using Callback = std::function<void()>;
  // The callback runs once, when the motion has ended. The present place and scale are those at
  // rest.
  void ShowPopup(Callback openDoneCB);
  void ClosePopup(Callback closeCB);

  PopupShowOptions popupShowType = PopupShowOptions::SCALE_AND_FADE;
  UIButtonPos posType = UIButtonPos::NULL_;  // where a slide starts
  float delay = 0, delay1 = 0, delay2 = 0;
  float duration = 0.2f, durationFade = 0.1f, duration1 = 0.2f, duration2 = 0.2f;
  Vector2 startPoint, startPoint1, startScale;
  float startFade = 0, startRotate = 0;
  Color startColor;
  Ease open = Ease::OUT_CUBIC, open1 = Ease::OUT_CUBIC, open2 = Ease::OUT_CUBIC;
  Ease close = Ease::OUT_CUBIC, close1 = Ease::OUT_CUBIC, close2 = Ease::OUT_CUBIC;

  DESCRIBED_CLASS(TweenPopup, Component, popupShowType, posType, delay, delay1, delay2, duration,
                  durationFade, duration1, duration2, startPoint, startPoint1, startScale,
                  startFade, startRotate, startColor, open, open1, open2, close, close1, close2)

 private:
  void OpenInTwoStages();
  void CloseInTwoStages();
  void TakeStartPoint();
  CanvasGroup* Opacity();

  Ref<GameObject> target;  // none until it was opened
  Vector2 donePos, doneScale;
};
