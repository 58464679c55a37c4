/*
 * Turns numbers into text and back and handles UTF-8 text, without regard to the locale. Numbers
 * are written by to_chars, and Fixed then rounds the decimal digits themselves rather than the
 * binary value. Patterns are read by PlaceAt, which finds one place at a time for FormatList and
 * NamesMoreThan, while Write puts a value into its form. Reading a number trims the text first and
 * gives 0 for whatever is not wholly a number.
 */
#include "engine/Numbers.h"

#include <glib.h>
#include <unicode/uchar.h>
#include <unicode/utf8.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace engine {
namespace {

template <class F>
std::int32_t Cut(F value) {
  using Limits = std::numeric_limits<std::int32_t>;
  // This must come first, as not-a-number fails both comparisons below and converting it is
  // undefined.
  if (std::isnan(value)) return 0;
  // The largest 32-bit number becomes 2147483648 as a float, which no longer fits; hence "or
  // equal".
  if (value >= static_cast<F>(Limits::max())) return Limits::max();
  if (value <= static_cast<F>(Limits::min())) return Limits::min();
  return static_cast<std::int32_t>(value);
}

// Longest: the digits before the point of the largest number.
constexpr std::size_t kLongestNumber = 400;

template <class F>
std::string Shortest(F value) {
  if (value == 0) return "0";  // no "-0"
  char text[kLongestNumber];
  // The fewest digits that read back as the same value, never with an exponent: 1e21 gives 22
  // digits.
  const auto end = std::to_chars(text, text + sizeof text, value, std::chars_format::fixed).ptr;
  return {text, end};
}

template <class T>
T Read(std::string_view text) {
  const std::string number = Trim(text);
  const char* begin = number.data();
  const char* end = begin + number.size();
  // from_chars takes a minus but no plus.
  if (begin != end && *begin == '+') ++begin;
  T value = 0;
  const auto [stop, error] = std::from_chars(begin, end, value);
  // Text left over, as in "12px", counts as an error, and so do empty text and a number out of
  // range.
  return error == std::errc() && stop == end ? value : 0;
}

// Texts come from servers and scripts, too.
std::string Converted(std::string_view text, gchar* (*convert)(const gchar*, gssize)) {
  // GLib expects valid UTF-8 here and returns memory that has to be freed with g_free.
  gchar* converted = convert(ValidUtf8(text).c_str(), -1);
  std::string result = converted;
  g_free(converted);
  return result;
}

// One place of a pattern: "{1:D2}".
struct Place {
  std::size_t end = 0;  // behind the closing brace; 0: no place begins here
  std::size_t value = 0;
  char kind = 0;  // 'D', 'F' or none
  int digits = 0;
};

// Reads "{1:D2}" as value 1, kind D and digits 2, with the end six characters on. Anything else,
// such as "{}", "{-1}" or "{0:D}", is no place and gives an end of 0. The beginning must lie
// within the pattern.
Place PlaceAt(std::string_view pattern, std::size_t begin) {
  const auto close = pattern.find('}', begin);
  if (pattern[begin] != '{' || close == pattern.npos) return {};
  const char* at = pattern.data() + begin + 1;
  const char* const end = pattern.data() + close;
  Place place;
  auto read = std::from_chars(at, end, place.value);
  if (read.ec != std::errc()) return {};
  at = read.ptr;
  if (at != end) {
    if (end - at < 3 || at[0] != ':' || (at[1] != 'D' && at[1] != 'F')) return {};
    place.kind = at[1];
    read = std::from_chars(at + 2, end, place.digits);
    if (read.ec != std::errc() || read.ptr != end || place.digits < 0 || place.digits > 99)
      return {};
  }
  place.end = close + 1;
  return place;
}

std::string Write(const FormatValue& value, const Place& place) {
  std::string text = value.Text();
  // The text is read back as a number, so one that is none comes out as zero: "abc" with F2 gives
  // "0.00".
  if (place.kind == 'F') return Fixed(ToDouble(text), place.digits);
  if (place.kind == 'D' && value.IsIntegral()) {
    const std::size_t sign = text.starts_with('-');
    const auto length = static_cast<std::size_t>(place.digits) + sign;
    // The zeros go behind the sign, which does not count as a digit: -5 with D3 becomes "-005".
    // Values that are not whole pass unchanged.
    if (text.size() < length) text.insert(sign, length - text.size(), '0');
  }
  return text;
}

}  // namespace

std::int32_t Truncate(float value) { return Cut(value); }
std::int32_t Truncate(double value) { return Cut(value); }

double RoundEven(double value, int digits) {
  const double factor = std::pow(10, digits);
  // Relies on the usual rounding mode, halves to even: 2.5 gives 2 and 3.5 gives 4. With one
  // digit, 0.25 becomes 2.5, then 2, then 0.2.
  return std::nearbyint(value * factor) / factor;
}

std::string Decimal(double value) { return Shortest(value); }

std::string Decimal(float value) {
  constexpr int kDigits = 7;
  if (!std::isfinite(value)) return Shortest(value);
  char text[32];
  const auto end =
      std::to_chars(text, text + sizeof text, value, std::chars_format::scientific, kDigits - 1)
          .ptr;
  double rounded = 0;
  std::from_chars(text, end, rounded);
  return Shortest(rounded);
}

std::string Fixed(double value, int digits) {
  std::string text = Shortest(value);
  if (!std::isfinite(value)) return text;
  auto point = text.find('.');
  if (point == text.npos) {
    point = text.size();
    text += '.';
  }
  const auto length = point + 1 + static_cast<std::size_t>(digits);
  // The first digit cut off decides, and halves go away from zero. 1.005 with two digits gives
  // "1.01", although the double lies slightly below 1.005.
  const bool up = text.size() > length && text[length] >= '5';
  text.resize(length, '0');
  if (up) {
    // Carries to the left; the sign and the point stay.
    auto at = text.size();
    // 9.99 with one digit is cut to "9.9" and turns into "0.0" here. The index then runs past the
    // front, which calls for the "1" that makes it "10.0". With a minus the loop stops at the
    // sign, and the "1" goes behind it.
    while (at-- > 0) {
      if (text[at] == '.') continue;
      if (text[at] == '-') break;
      if (text[at] != '9') {
        ++text[at];
        break;
      }
      text[at] = '0';
    }
    const std::size_t sign = text.starts_with('-');
    if (at == text.npos || text[at] == '-') text.insert(sign, 1, '1');
  }
  if (digits == 0) text.pop_back();
  // What has been rounded to zero loses its minus: -0.001 with two digits gives "0.00".
  const bool zero = text.find_first_not_of("-0.") == text.npos;
  return zero && text.starts_with('-') ? text.substr(1) : text;
}

std::string FormatList(std::string_view pattern, const std::vector<FormatValue>& values) {
  std::string result;
  for (std::size_t i = 0; i < pattern.size();) {
    const Place place = PlaceAt(pattern, i);
    if (place.end && place.value < values.size()) {
      result += Write(values[place.value], place);
      // Goes on behind the place, so braces inside an inserted value are not read as places. A
      // place without a value is copied as it stands.
      i = place.end;
    } else {
      result += pattern[i++];
    }
  }
  return result;
}

bool NamesMoreThan(std::string_view pattern, int count) {
  for (std::size_t i = 0; i < pattern.size(); ++i)
    if (const Place place = PlaceAt(pattern, i);
        place.end && place.value >= static_cast<std::size_t>(std::max(count, 0)))
      return true;
  return false;
}

std::string ValidUtf8(std::string_view text) {
  // The length is passed because a view need not end with a zero.
  gchar* valid = g_utf8_make_valid(text.data(), static_cast<gssize>(text.size()));
  std::string result = valid;
  g_free(valid);
  return result;
}

std::string Lower(std::string_view text) { return Converted(text, g_utf8_strdown); }
std::string Upper(std::string_view text) { return Converted(text, g_utf8_strup); }

std::string Trim(std::string_view text) {
  int begin = 0, end = static_cast<int>(text.size());
  UChar32 c = 0;
  // The loop moves begin only after a white character, so it rests on the first other one.
  // Characters of several bytes are passed whole, and malformed bytes stop the trimming. If all is
  // white, begin meets end and the result is empty.
  for (int at = begin; at < end; begin = at) {
    U8_NEXT(text.data(), at, end, c);
    if (!u_isUWhiteSpace(c)) break;
  }
  for (int at = end; at > begin; end = at) {
    U8_PREV(text.data(), begin, at, c);
    if (!u_isUWhiteSpace(c)) break;
  }
  return std::string(text.substr(begin, end - begin));
}

std::vector<std::string> Split(std::string_view text, char separator) {
  std::vector<std::string> parts;
  for (;;) {
    const auto end = text.find(separator);
    // Empty parts are kept: "a,,b" gives three parts, and empty text gives one empty part.
    parts.emplace_back(text.substr(0, end));
    if (end == text.npos) return parts;
    text.remove_prefix(end + 1);
  }
}

bool Contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

std::int64_t ToInt64(std::string_view text) { return Read<std::int64_t>(text); }
double ToDouble(std::string_view text) { return Read<double>(text); }

int Utf16Length(std::string_view text) {
  int units = 0;
  // Each byte that begins a character counts; four-byte characters take two units.
  for (const unsigned char c : text) units += (c & 0xC0) == 0x80 ? 0 : c >= 0xF0 ? 2 : 1;
  return units;
}

std::string Utf16Prefix(std::string_view text, int units) {
  std::size_t end = 0;
  while (end < text.size()) {
    auto next = end + 1;
    while (next < text.size() && (static_cast<unsigned char>(text[next]) & 0xC0) == 0x80) ++next;
    units -= Utf16Length(text.substr(end, next - end));
    // A character that no longer fits is left out whole: "a" and a four-byte character cut to 2
    // units give "a", as the second would need units 2 and 3. A count of 0 or less gives empty
    // text.
    if (units < 0) break;
    end = next;
  }
  return std::string(text.substr(0, end));
}

}  // namespace engine
