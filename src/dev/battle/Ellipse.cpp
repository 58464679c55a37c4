/*
 * Fills a line with points on an ellipse and tests points against the same middle and radii.
 * OnStart has to size the line before the button writes into it.
 */
#include "dev/battle/Ellipse.h"

#include <cmath>
#include <numbers>

#include "engine/Log.h"
#include "shell/IMath.h"

void ElipDraw::OnStart() {
  // One point more than pointDraw: the last, at the full turn, closes the line on the first.
  lineRenderer->points.resize(static_cast<std::size_t>(pointDraw + 1));
  lineRenderer->width = lineWidth;
}

void ElipDraw::ButtonDrawClick() {
  for (int i = 0; i <= pointDraw; ++i) {
    const float angle =
        2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(pointDraw);
    lineRenderer->points[i] =
        posDemo + Vector2{std::cos(angle) * xRadius, std::sin(angle) * yRadius};
  }
  lineRenderer->gameObject().MarkChanged();
}

bool ElipDraw::IsInside(Vector2 point) const {
  return IMath::CheckInSizeElip(point, posDemo, xRadius, yRadius);
}

void PointCheckInsideElip::OnFrame() {
  if (point) Log::Info(elipDraw->IsInside(point->Position()) ? "True" : "False");
}

DESCRIBE_CLASS(ElipDraw)
DESCRIBE_CLASS(PointCheckInsideElip)
