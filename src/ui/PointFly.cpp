/*
 * Lifts its element by `rise` over `duration`, fades it out during the second half, and ends in
 * OnAnimDone.
 */
#include "ui/PointFly.h"

#include "engine/Tween.h"

void PointFly::OnStart() {
  const Vector2 from = gameObject().AnchoredPosition();
  MoveAnchoredTo(&gameObject(), {from.x, from.y + rise}, duration)
      .SetEase(Ease::OUT_CUBIC)
      .OnDone(WhileAlive(this, &PointFly::OnAnimDone));
  FadeTo(gameObject().GetOrAddComponent<CanvasGroup>(), 0, duration / 2).SetDelay(duration / 2);
}

DESCRIBE_CLASS(PointFly)
