/*
 * Moves the scope with the finger inside its parent, and stops the map's scrolling from the start
 * of the drag to its end.
 */
#include "farm/pets/ScopeDrag.h"

#include <algorithm>

namespace {

constexpr float kFaint = 0.25f;

}  // namespace

void ScopeDrag::OnCreate() { SetAlpha(kFaint); }

void ScopeDrag::OnBeginDrag(const PointerEvent& event) {
  // Measured from where the finger was before this first movement, so that the movement itself is
  // not lost.
  _grip = gameObject().AnchoredPosition() - Screen::ToCanvas(event.position - event.delta);
  _scrollRectl->SetEnabled(false);
  SetAlpha(1);
}

// It stays on the screen, whole.
void ScopeDrag::OnDrag(const PointerEvent& event) {
  // Half the free space to each side: a parent 800 wide and a scope of 200 allow x from -300 to
  // 300. The parent must not be the smaller one, or the limits for std::clamp would cross.
  const Vector2 room = (Ref(gameObject().Parent())->Size() - gameObject().Size()) / 2;
  const Vector2 place = Screen::ToCanvas(event.position) + _grip;
  gameObject().SetAnchoredPosition(
      {std::clamp(place.x, -room.x, room.x), std::clamp(place.y, -room.y, room.y)});
}

void ScopeDrag::OnEndDrag(const PointerEvent&) {
  SetAlpha(kFaint);
  _scrollRectl->SetEnabled(true);
}

DESCRIBE_CLASS(ScopeDrag)
