#pragma once
#include <cstdint>

namespace engine {

// The game clock: advanced once a frame; a test advances it by hand.
class Time {
 public:
  static float DeltaTime();  // seconds of this frame
  static double Now();       // seconds since start
  // The same with what the game clock leaves out: it stands still for most of a long frame, such as
  // one in which the device slept.
  static double Uncut();
  static constexpr float kPhysicsStep = 0.02f;

  static void Advance(float seconds, double passed);  // called by World::Step
  static void Restart();                              // called by World::Reset
};

// A moment as the calendar of a zone shows it.
struct Date {
  int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0, millisecond = 0;

  bool IsSameDay(const Date& other) const {
    return year == other.year && month == other.month && day == other.day;
  }
};

// The wall clock; replaceable.
class WallClock {
 public:
  static std::int64_t Milliseconds();  // Unix time, UTC
  static std::int64_t Seconds() { return Milliseconds() / 1000; }
  static Date Utc(std::int64_t milliseconds);
  static Date Local(std::int64_t milliseconds);
  static std::int64_t FromLocal(const Date& date);

  // For tests: stands still at this moment until moved again; below 0 the real clock returns.
  static void Set(std::int64_t milliseconds);
  static void Advance(double seconds);  // moves a standing clock
  static void SetZone(int secondsEastOfUtc);
};

// Main thread only; the same seed gives the same numbers.
class Random {
 public:
  static void Seed(std::uint64_t seed);
  static int Int(int from, int end);         // from <= n < end
  static float Float(float from, float to);  // both ends included
};

}  // namespace engine
