/*
 * Scales the map by pinch or wheel and keeps it within the scroll view. A pinch is measured
 * against the distance and scale at its start, which the idle branch of OnFrame resets and
 * records. Every zoom goes through Zoom, which limits the scale and then the position.
 */
#include "farm/scene/PinchToZoomUI.h"

#include <algorithm>
#include <cmath>

#include "base/Game.h"

namespace {

constexpr float kPinch = 10;  // canvas units; fingers that move less only tap

}  // namespace

void PinchToZoomUI::OnFrame() {
  const bool isCovered = !Game::Instance().popupActive.empty();
  const auto& touches = Input::Touches();
  const float wheel = isCovered ? 0 : Input::Axis("Mouse ScrollWheel");
  if (touches.size() == 2 && !isCovered) {
    scrollView->SetEnabled(false);  // it would follow one of the fingers
    scrollView->velocity = {};
    if (touches[0].delta == Vector2() && touches[1].delta == Vector2()) return;
    const float distance = (touches[0].position - touches[1].position).Length();
    if (initialDistance == 0) initialDistance = distance;
    // Once the fingers have moved this far, lifting them must not count as a click.
    if (std::abs(distance - initialDistance) > kPinch * Screen::Scale()) Input::LoseClicks();
    // From 200 to 400 pixels at zoomSpeed 0.001 the factor is 200 * 0.001 + 1 = 1.2.
    Zoom(initialScale * ((distance - initialDistance) * zoomSpeed + 1));
  } else if (wheel != 0) {
    Zoom(gameObject().LocalScale() * (wheel * zoomSpeed * 100 + 1));
  } else {
    initialDistance = 0;
    initialScale = gameObject().LocalScale();
    scrollView->SetEnabled(true);
  }
}

void PinchToZoomUI::Zoom(Vector2 scale) {
  gameObject().SetLocalScale(
      {std::clamp(scale.x, minZoom, maxZoom), std::clamp(scale.y, minZoom, maxZoom)});
  ClampPosition();
}

// Where the map is smaller than the view, the lower bound holds.
void PinchToZoomUI::ClampPosition() {
  const Vector2 room = scrollView->viewport->Size();
  // Content 1000 wide at scale 1 in a view of 600 may shift by 200 either way.
  const Vector2 most = (gameObject().Size() * gameObject().LocalScale() - room) / 2;
  const Vector2 place = gameObject().AnchoredPosition();
  gameObject().SetAnchoredPosition(
      {std::max(std::min(place.x, most.x), -most.x), std::max(std::min(place.y, most.y), -most.y)});
}

DESCRIBE_CLASS(PinchToZoomUI)
