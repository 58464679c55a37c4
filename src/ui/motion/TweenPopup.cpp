/*
 * Opens and closes a popup with the animation that popupShowType selects. ShowPopup notes the
 * panel's place and scale as the end state, puts it in the start state and animates between them;
 * ClosePopup goes back towards the start state. Both therefore rely on the target and start point
 * that ShowPopup stored. The callback runs when the animation is over, or at once where there is
 * nothing to animate.
 */
#include "ui/motion/TweenPopup.h"

#include <algorithm>

#include "engine/Graphics.h"
#include "ui/UIController.h"

namespace {

constexpr float kDoneRotation = 1;  // degrees
// The two-stage opening starts at kFirstScale; the two-stage closing ends at kSquashed.
constexpr Vector2 kFirstScale{0.1f, 0.1f}, kSquashed{0.05f, 0.03f};

}  // namespace

void TweenPopup::ShowPopup(Callback openDoneCB) {
  target = &gameObject();
  // Needs the target, whose width may shift the point.
  TakeStartPoint();
  // The panel has to stand in its final place and size here: what is read now is where the opening
  // ends.
  donePos = target->AnchoredPosition();
  doneScale = target->LocalScale();
  GameObject* const panel = target.Get();
  switch (popupShowType) {
    case PopupShowOptions::TRANSITION:
      panel->SetAnchoredPosition(startPoint);
      MoveAnchoredTo(panel, donePos, duration).SetEase(open).SetDelay(delay).OnDone(openDoneCB);
      return;
    case PopupShowOptions::SCALE:
      panel->SetLocalScale(startScale);
      ScaleTo(panel, doneScale, duration).SetEase(open).SetDelay(delay).OnDone(openDoneCB);
      return;
    case PopupShowOptions::FADE:
      Opacity()->SetAlpha(startFade);
      FadeTo(Opacity(), 1, duration).SetEase(open).SetDelay(delay).OnDone(openDoneCB);
      return;
    case PopupShowOptions::ROTATE:
      panel->SetLocalRotation(startRotate);
      RotateTo(panel, kDoneRotation, duration).SetEase(open).SetDelay(delay).OnDone(openDoneCB);
      return;
    case PopupShowOptions::COLOR:
      // Without a Graphic there is nothing to colour, but the caller still gets its callback.
      if (auto* graphic = GetComponent<Graphic>())
        ColorTo(graphic, Color(), duration).SetEase(open).SetDelay(delay).OnDone(openDoneCB);
      else
        CallCopy(openDoneCB);
      return;
    case PopupShowOptions::SCALE_TRANSITION:
      panel->SetLocalScale(startScale);
      panel->SetAnchoredPosition(startPoint);
      ScaleTo(panel, doneScale, duration).SetEase(open).SetDelay(delay);
      MoveAnchoredTo(panel, donePos, duration1).SetEase(open1).SetDelay(delay1);
      // Two tweens with their own times run side by side, so the callback waits for the later one:
      // 0 + 0.3 against 0.1 + 0.4 gives 0.5 seconds.
      if (openDoneCB) CallDelayed(std::max(delay + duration, delay1 + duration1), openDoneCB);
      return;
    case PopupShowOptions::TRANS_SCALE_AND_FADE:
      OpenInTwoStages();
      // The second stage starts when the first ends, so their times add up. With delay 0.1,
      // duration 0.3 and second-stage tweens that end after 0.2 and 0.3, the callback comes at 0.7
      // seconds.
      if (openDoneCB)
        CallDelayed(delay + duration + std::max(delay1 + duration1, delay2 + duration2),
                    openDoneCB);
      return;
    case PopupShowOptions::SCALE_AND_FADE:
      Opacity()->SetAlpha(startFade);
      panel->SetLocalScale(startScale);
      // The fade has its own length and no delay; the callback depends on the scaling alone.
      FadeTo(Opacity(), 1, durationFade);
      ScaleTo(panel, doneScale, duration).SetEase(open).SetDelay(delay).OnDone(openDoneCB);
      return;
    default:
      CallCopy(openDoneCB);
  }
}

void TweenPopup::ClosePopup(Callback closeCB) {
  GameObject* const panel = target.Get();
  // Without a target there is no panel to animate, so closing counts as done.
  if (!panel) return CallCopy(closeCB);
  switch (popupShowType) {
    case PopupShowOptions::TRANSITION:
      // The same startPoint that the opening used, so the popup goes back to where it came from.
      MoveAnchoredTo(panel, startPoint, duration).SetEase(close).SetDelay(delay).OnDone(closeCB);
      return;
    case PopupShowOptions::SCALE:
      ScaleTo(panel, startScale, duration).SetEase(close).SetDelay(delay).OnDone(closeCB);
      return;
    case PopupShowOptions::FADE:
      FadeTo(Opacity(), startFade, duration).SetEase(close).SetDelay(delay).OnDone(closeCB);
      return;
    case PopupShowOptions::ROTATE:
      RotateTo(panel, startRotate, duration).SetEase(close).SetDelay(delay).OnDone(closeCB);
      return;
    case PopupShowOptions::COLOR:
      if (auto* graphic = GetComponent<Graphic>())
        ColorTo(graphic, startColor, duration).SetEase(close).SetDelay(delay).OnDone(closeCB);
      else
        CallCopy(closeCB);
      return;
    case PopupShowOptions::SCALE_TRANSITION:
      ScaleTo(panel, startScale, duration).SetEase(close);
      MoveAnchoredTo(panel, startPoint, duration1).SetEase(close1);
      // This closing uses no delays, so the longer duration decides.
      if (closeCB) CallDelayed(std::max(duration, duration1), closeCB);
      return;
    case PopupShowOptions::TRANS_SCALE_AND_FADE:
      CloseInTwoStages();
      // The first stage lasts as long as its longer tween, then the second adds its duration: 0.3
      // and 0.2 followed by 0.4 make 0.7 seconds.
      if (closeCB) CallDelayed(std::max(duration1, duration2) + duration, closeCB);
      return;
    case PopupShowOptions::SCALE_AND_FADE:
      FadeTo(Opacity(), 0, durationFade);
      ScaleTo(panel, startScale, duration).SetEase(close).SetDelay(delay).OnDone(closeCB);
      return;
    default:
      CallCopy(closeCB);
  }
}

// Grows from kFirstScale to startScale on the way from startPoint to startPoint1, and from there
// to the final scale and place.
void TweenPopup::OpenInTwoStages() {
  GameObject* const panel = target.Get();
  panel->SetLocalScale(kFirstScale);
  panel->SetAnchoredPosition(startPoint);
  ScaleTo(panel, startScale, duration).SetEase(open).SetDelay(delay);
  // Scaling and moving share delay and duration in the first stage, so the end of the move can
  // start the second stage for both.
  MoveAnchoredTo(panel, startPoint1, duration)
      .SetEase(open)
      .SetDelay(delay)
      .OnDone(WhileAlive(this, [this] {
        ScaleTo(target.Get(), doneScale, duration1).SetEase(open1).SetDelay(delay1);
        MoveAnchoredTo(target.Get(), donePos, duration2).SetEase(open2).SetDelay(delay2);
      }));
  Opacity()->SetAlpha(startFade);
  // Runs from the very beginning, beside the first stage.
  FadeTo(Opacity(), 1, durationFade);
}

void TweenPopup::CloseInTwoStages() {
  GameObject* const panel = target.Get();
  // The delay of the second stage, which begins once both tweens of the first are through.
  const float first = std::max(duration1, duration2);
  ScaleTo(panel, startScale, duration1).SetEase(close1);
  MoveAnchoredTo(panel, startPoint1, duration2).SetEase(close2);
  MoveAnchoredTo(panel, startPoint, duration).SetEase(close).SetDelay(first);
  ScaleTo(panel, kSquashed, duration).SetEase(close).SetDelay(first);
  FadeTo(Opacity(), 0, durationFade);
}

void TweenPopup::TakeStartPoint() {
  // With NULL_ the startPoint stays as it is set; otherwise the button's position replaces it.
  if (posType == UIButtonPos::NULL_) return;
  startPoint = UIController::GetPosUIButton();
  // Half the panel's width to the right: x = 100 and a width of 300 give 250.
  if (posType == UIButtonPos::FRIEND) startPoint.x += target->Size().x / 2;
}

// Added on first use, since only the options that fade need a CanvasGroup.
CanvasGroup* TweenPopup::Opacity() { return gameObject().GetOrAddComponent<CanvasGroup>(); }

DESCRIBE_CLASS(TweenPopup)
