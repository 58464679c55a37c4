#include "farm/pets/ScopeDrag.h"

namespace {

constexpr float kFaint = 0.25f;

}  // namespace

void ScopeDrag::OnCreate() { SetAlpha(kFaint); }

void ScopeDrag::OnBeginDrag(const PointerEvent&) {
  _scrollRectl->SetEnabled(false);
  SetAlpha(1);
}

void ScopeDrag::OnDrag(const PointerEvent& event) {
  gameObject().SetAnchoredPosition(gameObject().AnchoredPosition() + event.delta / Screen::Scale());
}

void ScopeDrag::OnEndDrag(const PointerEvent&) {
  SetAlpha(kFaint);
  _scrollRectl->SetEnabled(true);
}

DESCRIBE_CLASS(ScopeDrag)
