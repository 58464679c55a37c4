#pragma once
#include "engine/Use.h"

// The clock of the game's rules, and texts of durations.
class TimeUtils {
 public:
  static constexpr std::int64_t SECOND2_MILLI_SECOND = 1000;
  static constexpr std::int64_t MIN_MILLI_SECOND = 60'000;
  static constexpr std::int64_t HOUR_MILLI_SECOND = 3'600'000;
  static constexpr std::int64_t DAY_MILLI_SECOND = 86'400'000;
  static constexpr std::int64_t WEEK_MILLI_SECOND = 604'800'000;
  static constexpr std::int64_t HOUR_SECOND = 3600;
  static constexpr std::int64_t DAY_SECOND = 86'400;
  static constexpr std::int64_t HOUR_MIN = 60;
  static constexpr std::int64_t DAY_MIN = 1440;
  static constexpr std::int64_t WEEK_MIN = 10'080;
  static constexpr std::int64_t DAY_HOUR = 24;
  static constexpr std::int64_t WEEK_HOUR = 168;

  // Unix time.
  static std::int64_t CurrentTimeMillis();
  static std::int64_t CurrentTimeSeconds();
  // Whether more than so many seconds have passed since a moment in Unix milliseconds.
  static bool AfterTime(std::int64_t startMillis, float seconds);

  static std::string FormatPrefixZero(std::int64_t value);          // 07
  static std::string FormatHourFromSec(std::int64_t seconds);       // 23:59:59, 2d, 1d 01:01:01
  static std::string FormatHourMinFromMin(std::int64_t minutes);    // 02h:05m
  static std::string FormatHourFromSec2(std::int64_t seconds);      // 01h:00m:00s:000ms
  static std::string FormatDateFromSec(std::int64_t milliseconds);  // 31-12-2030 23:59:59, UTC

  // To the next midnight of the local zone.
  static std::int64_t MilliSecondsToNextDay();
  static int SecondsToNextDay();
};
