/*
 * Checks the plane geometry helpers of IMath: angles in degrees, directions, and whether a point
 * lies in a shape.
 */
#include <gtest/gtest.h>

#include "shell/IMath.h"

namespace {

TEST(IMathTest, AnglesGoRoundFromTheXAxis) {
  EXPECT_FLOAT_EQ(IMath::GetAngle({0, 1}), 90);
  EXPECT_FLOAT_EQ(IMath::GetAngle({-1, 0}), 180);
  EXPECT_FLOAT_EQ(IMath::GetAngle({0, -1}), 270);
  EXPECT_EQ(IMath::GetAngle({0, 0}), 0);
  EXPECT_TRUE(IMath::LikeEquals(IMath::GetDirection({0, 0}, {3, 4}), {0.6f, 0.8f}, 1e-6f));
  // Points this close together give the zero vector instead of a direction.
  EXPECT_EQ(IMath::GetDirection({0, 0}, {1e-6f, 0}), Vector2());
  EXPECT_TRUE(IMath::LikeEquals(IMath::Angle2DirectionPos(90, {2, 0}), {2, 1}, 1e-6f));
}

TEST(IMathTest, ShapesHoldWhatLiesInThem) {
  const Vector2 a{0, 0}, b{1, 0}, c{1, 1}, d{0, 1}, middle{0.5f, 0.5f}, beside{1.2f, 0.5f};
  // A corner counts as inside, as does a point exactly on the circle below.
  EXPECT_TRUE(IMath::CheckInTriAngle(a, a, b, c));
  EXPECT_FALSE(IMath::CheckInTriAngle(d, a, b, c));
  EXPECT_TRUE(IMath::CheckInSquare(middle, a, b, c, d));
  EXPECT_TRUE(IMath::CheckInSquare(beside, a, b, c, d));
  EXPECT_FALSE(IMath::CheckInSquare({3, 3}, a, b, c, d));
  EXPECT_TRUE(IMath::CheckInCircle(b, a, 1));
  EXPECT_FALSE(IMath::CheckInCircle(c, a, 1));
  // The point is 0.7 from the middle along x, so the 1 is a half axis, not the full width.
  EXPECT_TRUE(IMath::CheckInSizeElip(beside, middle, 1, 0.1f));
  EXPECT_TRUE(IMath::CheckInPolyGon(middle, {a, b, c, d}));
  EXPECT_FALSE(IMath::CheckInPolyGon(beside, {a, b, c, d}));
  EXPECT_FALSE(IMath::CheckInPolyGon(middle, {a}));
  EXPECT_FALSE(IMath::CheckInPolyGon(middle, {}));
}

}  // namespace
