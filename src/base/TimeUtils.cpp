/*
 * Reads the wall clock and turns durations and moments into text. The durations are split by
 * integer division and padded to two digits, and the wait until the next day is worked out on the
 * local calendar.
 */
#include "base/TimeUtils.h"

#include "engine/Time.h"

std::int64_t TimeUtils::CurrentTimeMillis() { return WallClock::Milliseconds(); }
std::int64_t TimeUtils::CurrentTimeSeconds() { return WallClock::Seconds(); }

bool TimeUtils::AfterTime(std::int64_t startMillis, float seconds) {
  // The limit itself does not count: for 1.5 seconds, 1500 ms is false and 1501 ms is true.
  return static_cast<float>(CurrentTimeMillis() - startMillis) > seconds * 1000;
}

std::string TimeUtils::FormatPrefixZero(std::int64_t value) {
  return (value <= 9 ? "0" : "") + Decimal(value);
}

std::string TimeUtils::FormatHourFromSec(std::int64_t seconds) {
  const auto days = seconds / DAY_SECOND;
  if (days > 0 && seconds % DAY_SECOND == 0) return Decimal(days) + "d";
  // Recurses only once, as the remainder is under a day: 90061 is 1 day and 3661 seconds, so "1d
  // 01:01:01".
  if (days > 0) return Decimal(days) + "d " + FormatHourFromSec(seconds % DAY_SECOND);
  return FormatPrefixZero(seconds / HOUR_SECOND) + ":" +
         FormatPrefixZero(seconds % HOUR_SECOND / 60) + ":" + FormatPrefixZero(seconds % 60);
}

std::string TimeUtils::FormatHourMinFromMin(std::int64_t minutes) {
  return FormatPrefixZero(minutes / HOUR_MIN) + "h:" + FormatPrefixZero(minutes % HOUR_MIN) + "m";
}

std::string TimeUtils::FormatHourFromSec2(std::int64_t seconds) {
  // Whole days are dropped, so 90000 seconds show as 01h, and the milliseconds are fixed text.
  return Format("{0:D2}h:{1:D2}m:{2:D2}s:000ms", seconds % DAY_SECOND / HOUR_SECOND,
                seconds % HOUR_SECOND / 60, seconds % 60);
}

std::string TimeUtils::FormatDateFromSec(std::int64_t milliseconds) {
  const Date d = WallClock::Utc(milliseconds);
  return Format("{0:D2}-{1:D2}-{2:D4} {3:D2}:{4:D2}:{5:D2}", d.day, d.month, d.year, d.hour,
                d.minute, d.second);
}

std::int64_t TimeUtils::MilliSecondsToNextDay() {
  const auto now = CurrentTimeMillis();
  Date day = WallClock::Local(now);
  // The day may run past the month's end, so FromLocal has to take 32 January as 1 February.
  day = {day.year, day.month, day.day + 1};
  return WallClock::FromLocal(day) - now;
}

int TimeUtils::SecondsToNextDay() { return Int32(MilliSecondsToNextDay() / 1000); }
