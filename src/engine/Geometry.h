#pragma once
#include <optional>

#include "engine/Describe.h"

namespace engine {

// x right, y up.
struct Vector2 {
  float x = 0, y = 0;

  Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
  Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
  Vector2 operator-() const { return {-x, -y}; }
  Vector2 operator*(float f) const { return {x * f, y * f}; }
  Vector2 operator*(Vector2 o) const { return {x * o.x, y * o.y}; }
  Vector2 operator/(float f) const { return {x / f, y / f}; }
  Vector2& operator+=(Vector2 o) { return *this = *this + o; }
  Vector2& operator-=(Vector2 o) { return *this = *this - o; }
  bool operator==(const Vector2&) const = default;
  float Length() const;
  Vector2 Normalized() const;  // (0, 0) stays as it is

  DESCRIBED_CLASS(Vector2, void, x, y)
};

// Moves, turns and scales points: (x, y) becomes (a x + c y + tx, b x + d y + ty).
struct Transform {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  Vector2 operator()(Vector2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  // First `inner`, then this one.
  Transform operator*(const Transform& inner) const {
    return {a * inner.a + c * inner.b,        b * inner.a + d * inner.b,
            a * inner.c + c * inner.d,        b * inner.c + d * inner.d,
            a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
  }
  bool operator==(const Transform&) const = default;
  // The point that becomes `p`; (0, 0) where there is none.
  Vector2 Undo(Vector2 p) const;
};

// A rectangle by its lower left corner.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  bool operator==(const Rect&) const = default;
  bool Contains(Vector2 p) const {
    return p.x >= x && p.x <= x + width && p.y >= y && p.y <= y + height;
  }
  Vector2 Center() const { return {x + width / 2, y + height / 2}; }
  Vector2 Size() const { return {width, height}; }

  DESCRIBED_CLASS(Rect, void, x, y, width, height)
};

// Parts may lie outside 0..1; they are clamped when drawn. Templates write "#RRGGBB[AA]" or four
// numbers.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  bool operator==(const Color&) const = default;
  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  // "#RRGGBB", "#RRGGBBAA" or one of a few names; none, or white, when the text is no colour.
  static std::optional<Color> Read(std::string_view text);
  static Color Parse(std::string_view text) { return Read(text).value_or(Color()); }

  DESCRIBED_CLASS(Color, void, r, g, b, a)
};
Color Mix(const Color& from, const Color& to, float part);  // 0: `from`, 1: `to`

}  // namespace engine
