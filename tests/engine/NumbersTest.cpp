/*
 * Checks the helpers for numbers and texts whose results players see or rules depend on. Cutting,
 * rounding and wrapping are fixed for the awkward values, then how numbers are written, how
 * patterns are filled in, and how texts are read, trimmed and measured. Input that makes no sense
 * gives zero, an empty text or the pattern unchanged.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <limits>

#include "engine/Numbers.h"

namespace engine {
namespace {

using Texts = std::vector<std::string>;

TEST(Numbers, AreCutAndRoundedTheSameEverywhere) {
  // As floats the quotient is just below 13 and is cut to 12. In the next line the product,
  // 4.9999999, is rounded to 5 by the float itself before it is cut.
  EXPECT_EQ(Truncate(1.3f / 0.1f), 12);
  EXPECT_EQ(Truncate(0.005f * 1000), 5);
  EXPECT_EQ(Truncate(-2.9), -2);
  // Values out of range stop at the nearest limit, and NAN gives 0. Int32 below wraps around
  // instead: 3000000000 - 2^32 is -1294967296.
  EXPECT_EQ(Truncate(1e20f), std::numeric_limits<std::int32_t>::max());
  EXPECT_EQ(Truncate(-std::numeric_limits<double>::infinity()),
            std::numeric_limits<std::int32_t>::min());
  EXPECT_EQ(Truncate(NAN), 0);
  EXPECT_EQ(Int32(3'000'000'000), -1'294'967'296);
  EXPECT_EQ(RoundEven(2.5), 2);
  // Halfway between 30.7 and 30.8, the even last digit wins.
  EXPECT_EQ(RoundEven(30.75, 1), 30.8);
  EXPECT_EQ(RoundEven(-0.25, 1), -0.2);
}

TEST(Numbers, AreWrittenShort) {
  // Fixed rounds the short decimal text and not the binary value: the double 1.005 is slightly
  // less than that, yet gives 1.01. A result of zero loses its minus sign.
  const std::pair<std::string, const char*> cases[] = {
      {Decimal(12.5f), "12.5"},
      {Decimal(0.3f * 7), "2.1"},
      {Decimal(0.05f), "0.05"},
      {Decimal(-0.0f), "0"},
      {Decimal(1234 / 100.0), "12.34"},
      {Decimal(1e21), "1000000000000000000000"},
      {Decimal(std::int64_t{-9'007'199'254'740'993}), "-9007199254740993"},
      {Fixed(12.25, 1), "12.3"},  // away from zero on the decimal text
      {Fixed(-0.04, 1), "0.0"},
      {Fixed(99.96, 1), "100.0"},
      {Fixed(-9.5, 0), "-10"},
      {Fixed(1.005, 2), "1.01"},
      {Fixed(3, 2), "3.00"},
  };
  for (const auto& [text, wanted] : cases) EXPECT_EQ(text, wanted);
}

TEST(Numbers, PatternsTakeValuesAndLeaveOtherBraces) {
  // D2 counts digits without the sign, so -7 becomes -07.
  EXPECT_EQ(Format("{0:D2}:{1:D2} {2} {0}", 5, -7, "x"), "05:-07 x 5");
  EXPECT_EQ(Format("{0:F2}% {1} {a} {} {0", 12.345), "12.35% {1} {a} {} {0");
  // A value that looks like a placeholder is not filled in again.
  EXPECT_EQ(Format("%s %n {0}", "{0}"), "%s %n {0}");
  EXPECT_EQ(Format("{99999999999999999999} {0:D999999}", 1), "{99999999999999999999} {0:D999999}");
  // {2} needs a third value, while {x} is no number and does not count.
  EXPECT_TRUE(NamesMoreThan("{0} {2}", 2));
  EXPECT_FALSE(NamesMoreThan("{0} {1} {x}", 2));
}

TEST(Numbers, TextsAreReadAndMeasured) {
  EXPECT_EQ(ToInt64(" +42 "), 42);
  // Trailing letters, fractions, overflow and a double sign all give 0, not the part that could be
  // read.
  for (const char* none : {"", "4x", "4.5", "99999999999999999999", "--4"})
    EXPECT_EQ(ToInt64(none), 0) << none;
  EXPECT_EQ(ToDouble("-2.5"), -2.5);
  EXPECT_EQ(Upper("hộp thư"), "HỘP THƯ");
  EXPECT_EQ(Lower("ĐẾM"), "đếm");
  EXPECT_EQ(Trim(" \t a b\n"), "a b");
  EXPECT_EQ(Trim("\u3000\u00A0Đá \u2003đỏ\u2028"), "Đá \u2003đỏ");
  EXPECT_EQ(Trim("\u3000\u00A0\u2003"), "");
  EXPECT_EQ(Split("a,,b", ','), (Texts{"a", "", "b"}));
  // Four letters, a space and a sign that takes two units make 7. A prefix of 6 would split that
  // sign, so it is left out whole.
  EXPECT_EQ(Utf16Length("Kiếm 🗡"), 7);
  EXPECT_EQ(Utf16Prefix("Kiếm 🗡", 6), "Kiếm ");
  EXPECT_EQ(Utf16Prefix("ខ្មែរ", 2), "ខ្");
  EXPECT_EQ(Utf16Prefix("ab", -1), "");
}

}  // namespace
}  // namespace engine
