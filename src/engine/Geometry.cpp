/*
 * Holds the arithmetic behind points, transforms and colours that the header leaves out of line.
 * The functions keep no state, and input without an answer gives a fallback value or an empty
 * optional.
 */
#include "engine/Geometry.h"

#include <charconv>
#include <cmath>

namespace engine {

DESCRIBE_CLASS(Vector2)
DESCRIBE_CLASS(Rect)
DESCRIBE_CLASS(Color)

float Vector2::Length() const { return std::hypot(x, y); }

Vector2 Vector2::Normalized() const {
  const float length = Length();
  return length > 0 ? *this / length : *this;
}

// Takes off the shift, then applies the inverse of the 2x2 part. `area` is its determinant: at 0
// the plane collapses to a line or a point, and the division would fail.
Vector2 Transform::Undo(Vector2 p) const {
  const float area = a * d - b * c;
  if (area == 0) return {};
  const float x = p.x - tx, y = p.y - ty;
  return {(d * x - c * y) / area, (a * y - b * x) / area};
}

std::optional<Color> Color::Read(std::string_view text) {
  constexpr std::pair<std::string_view, std::uint32_t> kNames[] = {
      {"white", 0xFFFFFFFF}, {"black", 0x000000FF},  {"red", 0xFF0000FF},    {"green", 0x008000FF},
      {"blue", 0x0000FFFF},  {"yellow", 0xFFFF00FF}, {"orange", 0xFFA500FF}, {"purple", 0x800080FF},
      {"cyan", 0x00FFFFFF},  {"grey", 0x808080FF},   {"clear", 0x00000000}};
  const auto from = [](std::uint32_t value) {
    const auto part = [value](int shift) {
      return static_cast<float>(value >> shift & 0xFF) / 255;
    };
    return Color{part(24), part(16), part(8), part(0)};
  };
  for (const auto& [name, value] : kNames)
    if (text == name) return from(value);
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return std::nullopt;
  std::uint32_t value = 0;
  const char* const end = text.data() + text.size();
  const auto read = std::from_chars(text.data() + 1, end, value, 16);
  // Parsing stops at the first character that is no hex digit, so "#12345G" ends early and is
  // refused.
  if (read.ec != std::errc() || read.ptr != end) return std::nullopt;
  // Six digits get a full alpha: "#FF8000" reads as 0xFF8000 and becomes 0xFF8000FF.
  return from(text.size() == 7 ? value << 8 | 0xFF : value);
}

Color Mix(const Color& from, const Color& to, float part) {
  return {std::lerp(from.r, to.r, part), std::lerp(from.g, to.g, part),
          std::lerp(from.b, to.b, part), std::lerp(from.a, to.a, part)};
}

}  // namespace engine
