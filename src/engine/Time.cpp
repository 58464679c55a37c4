/*
 * Keeps the state of the game clock, the wall clock and the random numbers. The game clock moves
 * when Time::Advance is called, while the wall clock asks the system unless Set has stopped it at
 * a moment. Local dates follow the system's zone until SetZone gives a fixed offset. The random
 * functions share one generator, so their results depend on the order of the calls.
 */
#include "engine/Time.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <ctime>
#include <optional>
#include <random>

namespace engine {
namespace {

float delta = 0;
double now = 0, uncut = 0;

// Read by any thread.
std::atomic<std::int64_t> standing = -1;  // nanoseconds, so that many small steps add up
constexpr std::int64_t kMillisecond = 1'000'000;
constexpr int kSystemZone = 1 << 30;
std::atomic<int> zone = kSystemZone;

std::mt19937_64& Generator() {
  static std::mt19937_64 generator(std::random_device{}());
  return generator;
}

// The day is added as a number of days, so one past the month's end rolls over: 32 January gives 1
// February. The month itself must be 1..12.
std::int64_t FromCivil(const Date& d) {
  using namespace std::chrono;
  const sys_days day = year(d.year) / month(static_cast<unsigned>(d.month)) / 1;
  return duration_cast<milliseconds>(day.time_since_epoch() + days(d.day - 1) + hours(d.hour) +
                                     minutes(d.minute) + seconds(d.second) +
                                     milliseconds(d.millisecond))
      .count();
}

}  // namespace

float Time::DeltaTime() { return delta; }
double Time::Now() { return now; }
double Time::Uncut() { return uncut; }

void Time::Advance(float seconds, double passed) {
  delta = seconds;
  uncut += passed;
  now += seconds;
}

void Time::Restart() {
  delta = 0;
  now = uncut = 0;
}

std::int64_t WallClock::Milliseconds() {
  if (const auto fixed = standing.load(); fixed >= 0) return fixed / kMillisecond;
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

Date WallClock::Utc(std::int64_t milliseconds) {
  using namespace std::chrono;
  const sys_time<std::chrono::milliseconds> moment{std::chrono::milliseconds(milliseconds)};
  // floor, not a cast, so that moments before 1970 keep a time of day from 0 up: -1 ms is
  // 23:59:59.999 on 31 December 1969.
  const auto day = floor<days>(moment);
  const year_month_day date(day);
  const hh_mm_ss time(moment - day);
  return {static_cast<int>(date.year()),
          static_cast<int>(static_cast<unsigned>(date.month())),
          static_cast<int>(static_cast<unsigned>(date.day())),
          static_cast<int>(time.hours().count()),
          static_cast<int>(time.minutes().count()),
          static_cast<int>(time.seconds().count()),
          static_cast<int>(time.subseconds().count())};
}

Date WallClock::Local(std::int64_t milliseconds) {
  if (const int east = zone; east != kSystemZone) return Utc(milliseconds + east * 1000LL);
  Date date = Utc(milliseconds);
  // Taking the milliseconds off first makes the division exact below zero too: -1 becomes -1000
  // and then second -1, not 0.
  const auto seconds = static_cast<std::time_t>((milliseconds - date.millisecond) / 1000);
  std::tm local{};
  localtime_r(&seconds, &local);
  return {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday,   local.tm_hour,
          local.tm_min,         local.tm_sec,     date.millisecond};
}

std::int64_t WallClock::FromLocal(const Date& date) {
  if (const int east = zone; east != kSystemZone) return FromCivil(date) - east * 1000LL;
  std::tm local{};
  local.tm_year = date.year - 1900;
  local.tm_mon = date.month - 1;
  local.tm_mday = date.day;
  local.tm_hour = date.hour;
  local.tm_min = date.minute;
  local.tm_sec = date.second;
  // Lets mktime find out whether summer time applies.
  local.tm_isdst = -1;
  return std::mktime(&local) * 1000LL + date.millisecond;
}

void WallClock::Set(std::int64_t milliseconds) {
  standing = milliseconds < 0 ? -1 : milliseconds * kMillisecond;
}

void WallClock::Advance(double seconds) {
  // A real clock is left alone. A step of 1/60 s adds 16666667 ns; in whole milliseconds the
  // rounding would pile up.
  if (standing >= 0) standing += std::llround(seconds * 1000 * kMillisecond);
}

void WallClock::SetZone(int secondsEastOfUtc) { zone = secondsEastOfUtc; }

void Random::Seed(std::uint64_t seed) { Generator().seed(seed); }

int Random::Int(int from, int end) {
  if (end <= from) return from;
  return std::uniform_int_distribution<int>(from, end - 1)(Generator());
}

float Random::Float(float from, float to) {
  // The top 53 bits over 2^53 - 1, the largest they can be, so both 0 and 1 can come up.
  const double part =
      static_cast<double>(Generator()() >> 11) / static_cast<double>((1ULL << 53) - 1);
  return static_cast<float>(from + (static_cast<double>(to) - from) * part);
}

}  // namespace engine
