/*
 * Turns moments and durations into display text. Parts splits a duration and Duration lays it out;
 * the entry points for seconds and for milliseconds share both, after dealing with the formats
 * that only they know. Moments become local dates and go through FormatDate, where the time of day
 * replaces the caller's format for a moment of the current day. No state is kept between calls.
 */
#include "base/Timer.h"

#include "base/LanguagesHelper.h"
#include "base/TimeUtils.h"
#include "engine/Time.h"

namespace {

std::string Two(std::int64_t value) { return TimeUtils::FormatPrefixZero(value); }

// Hours do not wrap at 24, so whoever wants days splits them off: 93784 seconds give 26 hours, 3
// minutes and 4 seconds, of which calculatingTimeDisplay makes 1 day and 2 hours.
struct Parts {
  explicit Parts(std::int64_t seconds)
      : hours(seconds / 3600), minutes(seconds % 3600 / 60), seconds(seconds % 60) {}
  std::int64_t hours, minutes, seconds;
};

// Between two numbers: the unit of the first one, if it has one, and a sign.
std::string Between(std::string_view unit, std::string_view sign, std::string_view alone) {
  return unit.empty() ? std::string(alone) : std::string(unit) + std::string(sign);
}

// The formats that durations in seconds and in milliseconds have in common; "" for any other.
std::string Duration(std::int64_t all, std::string_view format, std::string_view hour,
                     std::string_view minute, std::string_view second,
                     const std::string& beforeSeconds) {
  const Parts t(all);
  const std::string hours =
      (all < 36'000 ? "0" : "") + Decimal(t.hours) + Between(hour, " : ", ":");
  const std::string seconds = beforeSeconds + Two(t.seconds) + std::string(second);
  if (format == "ss") return (all <= 9 ? "00" : "") + Decimal(all) + std::string(second);
  // Hours are folded into the minutes here: 3725 seconds give 62 minutes and 5 seconds.
  if (format == "mm/ss") return Decimal(60 * t.hours + t.minutes) + seconds;
  // Under a minute this format would show only zeros, so 45 seconds fall through to the next line
  // and appear with their seconds.
  if (format == "hh/mm" && (t.hours > 0 || t.minutes > 0))
    return hours + Two(t.minutes) + std::string(minute);
  if (format == "hh/mm" || format == "hh/mm/ss") return hours + Two(t.minutes) + seconds;
  return "";
}

std::string FormatDate(const Date& d, std::string_view format) {
  // The letters are matched by case: MM is the month, mm the minute. On the 12-hour clock hour 0
  // becomes 12, as (0 + 11) % 12 + 1, and hour 13 becomes 1.
  const std::pair<std::string_view, std::string> places[] = {{"dd", Two(d.day)},
                                                             {"MM", Two(d.month)},
                                                             {"yyyy", Decimal(d.year)},
                                                             {"HH", Two(d.hour)},
                                                             {"hh", Two((d.hour + 11) % 12 + 1)},
                                                             {"mm", Two(d.minute)},
                                                             {"ss", Two(d.second)},
                                                             {"tt", d.hour < 12 ? "AM" : "PM"}};
  std::string text(format);
  // Only the first occurrence of each placeholder is replaced.
  for (const auto& [letters, value] : places)
    if (const auto at = text.find(letters); at != text.npos)
      text.replace(at, letters.size(), value);
  return text;
}

}  // namespace

std::int64_t Timer::CurrentTimeMillis() { return TimeUtils::CurrentTimeMillis(); }
std::int64_t Timer::CurrentTimeSeconds() { return TimeUtils::CurrentTimeSeconds(); }
std::int64_t Timer::calculatingTimePass(std::int64_t moment) {
  // The fraction is dropped, so 1999 milliseconds count as 1 second.
  return calculatingTimePassTick(moment) / 1000;
}
std::int64_t Timer::calculatingTimePassTick(std::int64_t moment) {
  return CurrentTimeMillis() - moment;
}

std::string Timer::calculatingTimeDisplay(std::int64_t seconds, std::string_view format,
                                          std::string_view hour, std::string_view minute,
                                          std::string_view second) {
  const Parts t(seconds);
  const auto beforeSeconds = Between(minute, " : ", ":");
  const auto days = t.hours / 24;
  const auto hours = t.hours % 24;
  if (format == "dd/hh")
    return Format("{0} {1} {2} {3}", days, Label("LBL_DAY"), hours, Label("LBL_HOUR"));
  if (format == "dd/hh/mm/ss" && days > 0)
    return Format("{0} {1}, {2} {3}, {4} {5}, {6} {7}", days, Label("LBL_DAY"), hours,
                  Label("LBL_HOUR"), t.minutes, Label("LBL_MINUTE"), t.seconds,
                  Label("LBL_SECOND"));
  // Without a full day the text shrinks to the shorter format, now with the caller's units instead
  // of the labels.
  if (format == "dd/hh/mm/ss") format = "hh/mm/ss";
  return Duration(seconds, format, hour, minute, second, beforeSeconds);
}

std::string Timer::calculatingTimeMiliSecond(std::int64_t milliseconds, std::string_view format,
                                             std::string_view hour, std::string_view minute,
                                             std::string_view second) {
  const auto beforeSeconds = Between(minute, "'", "'");
  // Only this entry point knows the format: the shared part writes minutes and seconds, then the
  // rest of the second follows, so 61234 milliseconds split into 61 seconds and 234.
  if (format == "mm/ss/tt")
    return Duration(milliseconds / 1000, "mm/ss", hour, minute, second, beforeSeconds) + "''" +
           Two(milliseconds % 1000);
  return Duration(milliseconds / 1000, format, hour, minute, second, beforeSeconds);
}

std::string Timer::getTimeDisplay(std::int64_t seconds) {
  const auto ago = std::abs(seconds);
  const Parts t(ago);
  const auto minutes = [&] { return Decimal(t.minutes) + " " + Label("LBL_MINUTE_1_AGO"); };
  const auto hours = [](std::int64_t n) { return Decimal(n) + " " + Label("LBL_HOUR_1_AGO"); };
  if (ago >= 30 * TimeUtils::DAY_SECOND) return Label("LBL_A_MONTH_AGO");
  if (ago < 120) return Label("LBL_RECENTLY");
  if (ago < TimeUtils::HOUR_SECOND) return minutes();
  if (ago < TimeUtils::DAY_SECOND) return hours(t.hours);
  const std::string days = Decimal(t.hours / 24) + " " + Label("LBL_DAY_1") + " ";
  // Past a day one smaller unit is added at most: hours if there are any, else minutes. 93784
  // seconds give 1 day and 2 hours, and the 3 minutes are left out.
  if (t.hours % 24 > 0) return days + hours(t.hours % 24);
  return t.minutes > 0 ? days + minutes() : days;
}

std::string Timer::getTimeDisplay2(double moment, std::string_view format) {
  const Date date = WallClock::Local(static_cast<std::int64_t>(moment));
  // This compares calendar days in local time, not the last 24 hours: at 00:01 a moment at 23:59
  // is already yesterday.
  const bool isToday = date.IsSameDay(WallClock::Local(CurrentTimeMillis()));
  return FormatDate(date, isToday ? "hh:mm tt" : format);
}

std::string Timer::getTimeDisplay3(double unixSeconds, std::string_view format) {
  return getTimeDisplay2(unixSeconds * 1000, format);
}

// The format passed in is ignored; a moment of today still gets the time of day.
std::string Timer::getTimeDisplay4(double moment, std::string_view) {
  return getTimeDisplay2(moment, "dd/MM/yyyy");
}

bool Timer::IsToday(double unixSeconds) {
  const Date date = WallClock::Local(static_cast<std::int64_t>(unixSeconds * 1000));
  return date.IsSameDay(WallClock::Local(CurrentTimeMillis()));
}

// The clock is read on construction, so the results of + and - carry the time of the calculation,
// not that of their operand.
TimeStruct::TimeStruct(std::int64_t time) : time(time), timeNow(Timer::CurrentTimeMillis()) {}
