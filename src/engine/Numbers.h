#pragma once
// Numbers as the client cuts, rounds and writes them; the same in every locale.
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Cuts toward zero; not-a-number is 0, what lies outside is the nearest end.
std::int32_t Truncate(float value);
std::int32_t Truncate(double value);

// Keeps the low 32 bits.
constexpr std::int32_t Int32(std::int64_t value) { return static_cast<std::int32_t>(value); }

// Halves go to the even neighbour.
double RoundEven(double value, int digits = 0);

// Shortest decimal text with a point: 2.5, 12, -0.05. Single precision gives at most 7 digits.
std::string Decimal(float value);
std::string Decimal(double value);
template <std::integral T>
std::string Decimal(T value) {
  return std::to_string(value);
}
// With exactly so many digits behind the point.
std::string Fixed(double value, int digits);

// One value for Format.
class FormatValue {
 public:
  template <std::integral T>
  FormatValue(T value) : text_(std::to_string(value)), integral_(true) {}
  FormatValue(float value) : text_(Decimal(value)) {}
  FormatValue(double value) : text_(Decimal(value)) {}
  FormatValue(std::string value) : text_(std::move(value)) {}
  FormatValue(std::string_view value) : text_(value) {}
  FormatValue(const char* value) : text_(value) {}
  const std::string& Text() const { return text_; }
  bool IsIntegral() const { return integral_; }

 private:
  std::string text_;
  bool integral_ = false;
};

// Replaces "{0}", "{1:D2}"... by the values; every other brace stays as it is.
std::string FormatList(std::string_view pattern, const std::vector<FormatValue>& values);
template <class... A>
std::string Format(std::string_view pattern, const A&... values) {
  return FormatList(pattern, {FormatValue(values)...});
}
// Whether the pattern names a value beyond `count`.
bool NamesMoreThan(std::string_view pattern, int count);

std::string ValidUtf8(std::string_view text);  // with a mark in place of each wrong byte
std::string Lower(std::string_view text);      // Unicode
std::string Upper(std::string_view text);
std::string Trim(std::string_view text);
std::vector<std::string> Split(std::string_view text, char separator);
bool Contains(std::string_view text, std::string_view part);
// 0 when the text is no whole number.
std::int64_t ToInt64(std::string_view text);
double ToDouble(std::string_view text);
// Length in UTF-16 units, as the server counts.
int Utf16Length(std::string_view text);
// The first so many UTF-16 units, cut between characters.
std::string Utf16Prefix(std::string_view text, int units);

}  // namespace engine
