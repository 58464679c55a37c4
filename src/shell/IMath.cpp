/*
 * Works out angles, turned points and containment tests in the plane from the arguments alone,
 * keeping no state. The functions that turn a direction start from GetAngle, while the tests for
 * triangles and squares compare sums of TriAngleArea. Callers deal in degrees; AngleBetween and
 * the polygon test stay in radians.
 */
#include "shell/IMath.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float kRadians = 0.017453292f;  // of a degree
constexpr float kAsGoodAsZero = 1e-5f;

Vector2 Unit(Vector2 v) {
  const float length = v.Length();
  return length > kAsGoodAsZero ? v / length : Vector2();
}

// Between two directions, 0 to pi.
float AngleBetween(Vector2 u, Vector2 v) {
  constexpr float kNone = 1e-15f;
  const float lengths = std::sqrt(IMath::MulticalVector(u, u) * IMath::MulticalVector(v, v));
  if (lengths < kNone) return 0;
  // Rounding can push the quotient just past 1 for parallel vectors, and acos would answer NaN
  // there.
  return std::acos(std::clamp(IMath::MulticalVector(u, v) / lengths, -1.0f, 1.0f));
}

}  // namespace

float IMath::GetAngle(Vector2 direction) {
  const float angle = AngleBetween(direction, {1, 0}) / kRadians;
  // The arc cosine cannot tell up from down: (0, -1) gives 90 first and becomes 270 here.
  return direction.y < 0 ? 360 - angle : angle;
}

Vector2 IMath::GetDirection(Vector2 from, Vector2 to) { return Unit(to - from); }

float IMath::GetAngleFrom2Vector(Vector2 from, Vector2 to) {
  return GetAngle(GetDirection(from, to));
}

Vector2 IMath::VectorFromAngle(float angle, Vector2 direction) {
  return Angle2DirectionPos(angle, direction);
}

Vector2 IMath::Angle2DirectionPos(float angle, Vector2 direction) {
  // For the direction (0, 2) and 90 degrees this is 90 + 90 = 180, so the result is (-1, 2).
  const float radians = (GetAngle(direction) + angle) * kRadians;
  return direction + Vector2{std::cos(radians), std::sin(radians)};
}

Vector2 IMath::Angle2Direction(float angle, Vector2 direction) {
  return Unit(Angle2DirectionPos(angle, direction));
}

bool IMath::LikeEquals(Vector2 a, Vector2 b, float tolerance) {
  return std::abs(a.x - b.x) < tolerance && std::abs(a.y - b.y) < tolerance;
}

float IMath::TriAngleArea(Vector2 a, Vector2 b, Vector2 c) {
  // The sign depends on which way round the corners go, so abs makes their order irrelevant. (0,
  // 0), (4, 0), (0, 3) give 12 / 2 = 6.
  return std::abs(a.x * (b.y - c.y) + b.x * (c.y - a.y) + c.x * (a.y - b.y)) * 0.5f;
}

bool IMath::CheckInTriAngle(Vector2 m, Vector2 a, Vector2 b, Vector2 c) {
  return TriAngleArea(m, a, b) + TriAngleArea(m, a, c) + TriAngleArea(m, b, c) <=
         TriAngleArea(a, b, c);
}

bool IMath::CheckInSquare(Vector2 m, Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
  const float side = (c - b).Length();
  return TriAngleArea(m, a, d) +
             (TriAngleArea(m, b, c) + (TriAngleArea(m, a, b) + TriAngleArea(m, c, d))) <=
         (b - a).Length() * side + side * (d - c).Length();
}

bool IMath::CheckInCircle(Vector2 m, Vector2 centre, float r) {
  const Vector2 way = m - centre;
  return MulticalVector(way, way) <= r * r;
}

bool IMath::CheckInSizeElip(Vector2 p, Vector2 centre, float xRadius, float yRadius) {
  const auto part = [](double way, double radius) { return way * way / (radius * radius); };
  // With a radius of 0 nothing is inside, not even the centre: 0 / 0 is NaN, which fails the
  // comparison.
  return part(p.x - centre.x, xRadius) + part(p.y - centre.y, yRadius) <= 1;
}

// Seen from inside, the corners go once all the way round.
bool IMath::CheckInPolyGon(Vector2 m, const List<Vector2>& corners) {
  constexpr float kTolerance = 0.01f, kRound = 2 * std::numbers::pi_v<float>;
  float sum = 0;
  // Corners must follow one another along the outline. An empty list leaves the sum at 0 and
  // answers false.
  for (int i = 0; i < Size(corners); ++i)
    sum += AngleBetween(corners[i] - m, corners[(i + 1) % Size(corners)] - m);
  return std::abs(sum - kRound) <= kTolerance;
}

bool IMath::CheckInLineTriAngle(Vector2 m, Vector2 a, Vector2 b, Vector2 c) {
  return TriAngleArea(m, a, b) == 0 || TriAngleArea(m, a, c) == 0 || TriAngleArea(m, b, c) == 0;
}

bool IMath::CheckInLineSquare(Vector2 m, Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
  return TriAngleArea(m, a, b) == 0 || TriAngleArea(m, b, c) == 0 || TriAngleArea(m, c, d) == 0 ||
         TriAngleArea(m, d, a) == 0;
}
