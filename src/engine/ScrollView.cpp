/*
 * Scrolls a content object within a viewport, by dragging and by a speed that fades after the
 * release. Measure tells how far the content can travel and where it stands; Stop, which keeps it
 * in range, and the normalized position both rest on that. A drag moves the content at once and
 * adds up in dragged_, from which OnLateFrame forms the velocity. Notify reports a change of place
 * or size to the listeners.
 */
#include <algorithm>
#include <cmath>

#include "engine/Controls.h"
#include "engine/Time.h"
#include "engine/World.h"

namespace engine {
namespace {

constexpr float kSlowing = 0.135f;  // what is left of the speed after a second
constexpr float kStandstill = 1;    // units a second
constexpr float kCreeping = 60;     // the same: a unit a frame
constexpr float kTracking = 10;     // how fast the speed follows the finger

}  // namespace

// The content in the viewport's space, at least as large as the viewport.
ScrollView::Extent ScrollView::Measure() const {
  Extent extent;
  if (!content) return extent;
  GameObject* view = viewport ? viewport.Get() : content->Parent();
  if (!view) return extent;
  Transform place;
  // Gathers the transforms from the content up to the viewport. If the viewport is not among the
  // parents, the empty extent leaves nothing to scroll.
  for (GameObject* o = content.Get(); o != view; o = o->Parent()) {
    if (!o) return extent;
    place = o->TransformWithin(o->Parent() ? o->Parent()->Size() : Vector2()) * place;
  }
  const Rect room = view->LocalRect(), rect = content->LocalRect();
  const Vector2 a = place({rect.x, rect.y});
  const Vector2 b = place({rect.x + rect.width, rect.y + rect.height});
  Vector2 low{std::min(a.x, b.x), std::min(a.y, b.y)};
  Vector2 size = Vector2{std::max(a.x, b.x), std::max(a.y, b.y)} - low;
  // Content smaller than the viewport is treated as if it filled it, and the pivot says where the
  // spare room goes: with 100 units spare and a pivot of 0.25, low moves by 25. The travel in that
  // direction becomes 0.
  const Vector2 spare{std::max(0.0f, room.width - size.x), std::max(0.0f, room.height - size.y)};
  low -= spare * content->Pivot();
  size += spare;
  // The size is the travel, and the place is how much of it is used: content of 500 that begins 50
  // before a viewport of 300 has a travel of 200 and a place of 50, or 0.25 when normalized.
  extent.size = size - room.Size();
  extent.place = Vector2{room.x, room.y} - low;
  return extent;
}

void ScrollView::Move(Vector2 way) {
  if (content) content->SetAnchoredPosition(content->AnchoredPosition() + way);
}

// Pulls the content back where it has left its end of the viewport.
void ScrollView::Stop() {
  const Extent extent = Measure();
  const auto back = [](bool on, float place, float size, float& speed) {
    // The inner max keeps the upper bound from falling below the lower one, which std::clamp
    // requires.
    const float allowed = std::clamp(place, 0.0f, std::max(size, 0.0f));
    if (!on || std::abs(allowed - place) < 1e-3f) return 0.0f;
    speed = 0;
    // A place of 230 with a travel of 200 gives a move of 30, which brings the place back to 200.
    // Only the speed along this axis is lost.
    return place - allowed;
  };
  const Vector2 way{back(horizontal, extent.place.x, extent.size.x, velocity.x),
                    back(vertical, extent.place.y, extent.size.y, velocity.y)};
  if (way != Vector2()) Move(way);
}

Vector2 ScrollView::NormalizedPosition() const {
  const Extent extent = Measure();
  const auto part = [](float place, float size) {
    return size > 1e-3f ? std::clamp(place / size, 0.0f, 1.0f) : 0.0f;
  };
  return {part(extent.place.x, extent.size.x), part(extent.place.y, extent.size.y)};
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
  const Extent extent = Measure();
  velocity = {};
  // Moving the content by some amount lowers its place by as much: from 50 to the end of a travel
  // of 200 the move is 50 - 200 = -150.
  Move(extent.place - extent.size * position);
}

bool ScrollView::Follows(Vector2 way) const {
  // A view with a single axis takes only drags that go mostly its way, and a tie counts as
  // vertical; with both axes or neither, every drag is taken.
  return horizontal == vertical || horizontal == (std::abs(way.x) > std::abs(way.y));
}

// What creeps seems to stand, and is no reason to pass over a tap.
bool ScrollView::StopsAtTouch() {
  if (!IsEnabled()) return false;
  const bool ran = velocity.Length() >= kCreeping;
  if (!dragging_) velocity = {};
  return ran;
}

void ScrollView::OnBeginDrag(const PointerEvent&) { velocity = {}; }

void ScrollView::OnDrag(const PointerEvent& event) {
  dragging_ = true;
  const Vector2 way = event.delta / Screen::Scale();
  const Vector2 allowed{horizontal ? way.x : 0, vertical ? way.y : 0};
  Move(allowed);
  dragged_ += allowed;
  Stop();
}

void ScrollView::OnEndDrag(const PointerEvent&) { dragging_ = false; }

void ScrollView::OnHidden() {
  dragging_ = false;
  velocity = {};
}

void ScrollView::OnLateFrame() {
  const float seconds = Time::DeltaTime();
  if (seconds <= 0) return;
  // A frame without time has returned above, so its drag stays in the sum for the next one.
  const Vector2 dragged = std::exchange(dragged_, {});
  if (dragging_) {
    // The speed approaches that of the finger: at 0.02 seconds it covers a fifth of the
    // difference. The limit of 1 keeps a long frame from overshooting.
    velocity += (dragged / seconds - velocity) * std::min(1.0f, kTracking * seconds);
  } else if (velocity != Vector2()) {
    // The power makes the slowing independent of the frame rate: two steps of half a second leave
    // the same 0.135 as one of a second.
    velocity = velocity * std::pow(kSlowing, seconds);
    if (velocity.Length() < kStandstill) velocity = {};
    Move(velocity * seconds);
  }
  Stop();
}

void ScrollView::Notify() {
  if (!content) return;
  if (IsEnabled()) Stop();  // the layout may have changed the content
  const Vector2 place = content->AnchoredPosition(), size = content->Size();
  if (place == last_ && size == lastSize_) return;
  last_ = place;
  lastSize_ = size;
  onValueChanged.Invoke(NormalizedPosition());
}

}  // namespace engine
