/*
 * Floats the object up by its rise and destroys it once that move is done.
 */
#include "ui/motion/PointFly.h"

#include "engine/Tween.h"

void PointFly::OnStart() {
  MoveAnchoredTo(&gameObject(), gameObject().AnchoredPosition() + Vector2{0, rise}, duration)
      .SetEase(Ease::OUT_CUBIC)
      .OnDone([this] { OnAnimDone(); });
  // With 1.2 seconds the fade waits 0.6 and takes 0.6, ending together with the rise.
  FadeTo(gameObject().GetOrAddComponent<CanvasGroup>(), 0, duration / 2).SetDelay(duration / 2);
}

DESCRIBE_CLASS(PointFly)
