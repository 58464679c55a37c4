#include "shell/UITouchDetector.h"

#include "engine/Graphics.h"
#include "engine/Time.h"

namespace {
constexpr double kLongestClick = 0.3;  // seconds
}

Vector2 UITouchDetector::ConvertMousePointerToCanvasPosition(Vector2 screenPoint) const {
  return _rectContainer->ToLocal(Screen::ToCanvas(screenPoint));
}

void UITouchDetector::OnPointerDown(const PointerEvent&) {
  gameObject().SetAsLastSibling();
  _timePointerDown = Time::Now();
}

// A short swipe is a click, too.
void UITouchDetector::OnPointerUp(const PointerEvent&) {
  if (IsEnabled() && IsActive() && Time::Now() - _timePointerDown < kLongestClick)
    CallCopy(itemClickCb);
}

void UITouchDetector::OnPressLost(const PointerEvent&) { _timePointerDown = -kLongestClick; }

void UITouchDetector::OnBeginDrag(const PointerEvent& event) {
  gameObject().SetAsLastSibling();
  _pointLastDrag = ConvertMousePointerToCanvasPosition(event.position);
}

void UITouchDetector::OnDrag(const PointerEvent& event) {
  if (!itemDragCb) return;
  const Vector2 point = ConvertMousePointerToCanvasPosition(event.position);
  CallCopy(itemDragCb, point - std::exchange(_pointLastDrag, point));
}

void UITouchDetector::OnEndDrag(const PointerEvent& event) {
  CallCopy(itemDropCb, ConvertMousePointerToCanvasPosition(event.position));
}

DESCRIBE_CLASS(UITouchDetector)
