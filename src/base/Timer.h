#pragma once
#include "engine/Use.h"

// Texts of moments and durations. Moments are Unix time in milliseconds unless told otherwise.
class Timer {
 public:
  static std::int64_t CurrentTimeMillis();
  static std::int64_t CurrentTimeSeconds();
  static std::int64_t calculatingTimePass(std::int64_t moment);      // whole seconds since then
  static std::int64_t calculatingTimePassTick(std::int64_t moment);  // milliseconds since then

  // A duration by a format such as "hh/mm/ss" or "dd/hh", with units behind the numbers.
  static std::string calculatingTimeDisplay(std::int64_t seconds, std::string_view format,
                                            std::string_view hour, std::string_view minute,
                                            std::string_view second);
  // The same for milliseconds; also "mm/ss/tt".
  static std::string calculatingTimeMiliSecond(std::int64_t milliseconds, std::string_view format,
                                               std::string_view hour, std::string_view minute,
                                               std::string_view second);

  // How long ago, in the words of the client language.
  static std::string getTimeDisplay(std::int64_t seconds);
  // The time of day when it was today, else the date by the format, such as "dd/MM/yyyy".
  static std::string getTimeDisplay2(double moment, std::string_view format);
  static std::string getTimeDisplay3(double unixSeconds, std::string_view format);
  static std::string getTimeDisplay4(double moment, std::string_view format);
  static bool IsToday(double unixSeconds);
};

// A time value and when it was taken; compares by the value.
struct TimeStruct {
  TimeStruct(std::int64_t time);
  TimeStruct operator+(std::int64_t amount) const { return time + amount; }
  TimeStruct operator-(std::int64_t amount) const { return time - amount; }
  auto operator<=>(std::int64_t other) const { return time <=> other; }
  bool operator==(std::int64_t other) const { return time == other; }

  std::int64_t time;
  std::int64_t timeNow;  // Unix milliseconds
};
