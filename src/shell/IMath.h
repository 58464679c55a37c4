#pragma once
#include "engine/Geometry.h"
#include "engine/Use.h"

// Plane geometry. Angles in degrees, counter-clockwise from the x axis.
class IMath {
 public:
  static float GetAngle(Vector2 direction);  // 0 to 360, which is left out
  // Of length 1; (0, 0) between points that are as good as one.
  static Vector2 GetDirection(Vector2 from, Vector2 to);
  static float GetAngleFrom2Vector(Vector2 from, Vector2 to);
  // The point that lies 1 from `direction`, the angle further round than that.
  static Vector2 VectorFromAngle(float angle, Vector2 direction);
  static Vector2 Angle2DirectionPos(float angle, Vector2 direction);
  static Vector2 Angle2Direction(float angle, Vector2 direction);  // the same, of length 1
  static Vector2 ToVector2(Vector2 a, Vector2 b) { return b - a; }
  static float MulticalVector(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
  static Vector2 GetPerpendicular(Vector2 v, float x) { return {x, -v.x * x / v.y}; }
  static bool LikeEquals(Vector2 a, Vector2 b, float tolerance);

  static Vector2 GetCenterPoint(Vector2 p1, Vector2 p2, Vector2 p3) { return (p1 + p2 + p3) / 3; }
  static float TriAngleArea(Vector2 a, Vector2 b, Vector2 c);

  // Whether `m` lies inside; the border belongs to it.
  static bool CheckInTriAngle(Vector2 m, Vector2 a, Vector2 b, Vector2 c);
  // Also somewhat beside it: the areas may come to twice a rectangle's.
  static bool CheckInSquare(Vector2 m, Vector2 a, Vector2 b, Vector2 c, Vector2 d);
  static bool CheckInCircle(Vector2 m, Vector2 centre, float r);
  static bool CheckInSizeElip(Vector2 p, Vector2 centre, float xRadius, float yRadius);
  static bool CheckInPolyGon(Vector2 m,
                             const List<Vector2>& corners);  // not the corners themselves

  // Whether `m` lies on a side or on its straight continuation.
  static bool CheckInLineTriAngle(Vector2 m, Vector2 a, Vector2 b, Vector2 c);
  static bool CheckInLineSquare(Vector2 m, Vector2 a, Vector2 b, Vector2 c, Vector2 d);
};
