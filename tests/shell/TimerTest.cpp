/*
 * Feeds timers steps of time by hand and checks in which step their jobs run, then checks a
 * delayed call that lives on a game object. The remaining tests turn durations and moments into
 * text, the last of them under a zone seven hours ahead.
 */
#include "base/TimeUtils.h"
#include "base/Timer.h"
#include "shell/ActionTimer.h"
#include "tests/support/EngineTest.h"

namespace {

class TimerTest : public EngineTest {};

// The interval is 1 and must be passed, not just reached: steps of 0.5 run the job at 1.5, not at
// 1.0. One long step runs it once and the excess is dropped; if 0.7 of 3.7 were carried over, the
// next 0.9 would run it again. With a duration of 2 the third case finishes at 2.2, job first,
// then finish job.
TEST_F(TimerTest, RepeatTimersRunTheirJobOnceAnUpdate) {
  struct Case {
    float duration;
    std::vector<float> steps;
    std::string story;  // of each update: j the job, f the finish job
  };
  for (const auto& [duration, steps, story] :
       {Case{-1, {0.5f, 0.5f, 0.5f, 0.5f}, "--j-"}, Case{-1, {3.7f, 0.9f}, "j-"},
        Case{2, {1.1f, 1.1f, 1.1f}, "jjf-"}}) {
    std::string happened;
    ActionRepeatTimer timer(
        1, duration, [&] { happened += "j"; }, [&] { happened += "f"; });
    for (const float step : steps) {
      const auto before = happened.size();
      timer.UpdateTimer(step);
      // A silent update leaves a mark too, so the story also tells in which update a job ran.
      if (happened.size() == before) happened += "-";
    }
    EXPECT_EQ(happened, story);
    EXPECT_EQ(timer.IsDone(), duration > 0);
  }
}

TEST_F(TimerTest, OnceTimersAndDelayedCalls) {
  int runs = 0;
  ActionOnceTimer timer(1, [&] { ++runs; });
  const auto update = [&](int times) {
    while (times-- > 0) timer.UpdateTimer(0.5f);
  };
  update(2);
  EXPECT_EQ(runs, 0);
  // The two updates before came to exactly 1.0, which is not yet enough. The next one runs the
  // job, and the three after it must not repeat it.
  update(4);
  EXPECT_EQ(runs, 1);
  timer.Reset();
  update(3);
  EXPECT_EQ(runs, 2);
  timer.Reset();
  timer.Stop();
  update(3);
  EXPECT_EQ(runs, 2);

  GameObject* host = GameObject::New("host");
  DelayFunctionCalling(
      host->AddComponent<Component>(), [&] { ++runs; }, 0.5f)
      .DoIt();
  Wait(0.4);
  EXPECT_EQ(runs, 2);
  Wait(0.2);
  EXPECT_EQ(runs, 3);
  DelayFunctionCalling(
      host->AddComponent<Component>(), [&] { ++runs; }, 0.5f)
      .DoIt();
  // The pending call goes with its host, so the count stays at 3.
  Destroy(host);
  Wait(1);
  EXPECT_EQ(runs, 3);
}

TEST_F(TimerTest, TextsOfDurations) {
  // Whole days drop the clock part. 90061 is 86400 + 3600 + 60 + 1, hence one day and 01:01:01.
  const std::pair<int, std::string> durations[] = {{59, "00:00:59"},       {86399, "23:59:59"},
                                                   {86400, "1d"},          {172800, "2d"},
                                                   {90061, "1d 01:01:01"}, {360000, "4d 04:00:00"}};
  for (const auto& [seconds, text] : durations)
    EXPECT_EQ(TimeUtils::FormatHourFromSec(seconds), text);
  EXPECT_EQ(TimeUtils::FormatHourMinFromMin(125), "02h:05m");
  EXPECT_EQ(TimeUtils::FormatDateFromSec(0), "01-01-1970 00:00:00");
  EXPECT_EQ(Timer::calculatingTimeDisplay(5, "ss", "", "", "s"), "005s");
  EXPECT_EQ(Timer::calculatingTimeDisplay(3725, "hh/mm", "h", "m", "s"), "01h : 02m");
}

TEST_F(TimerTest, MomentsFollowTheLocalCalendar) {
  WallClock::SetZone(7 * 3600);  // noon is 19:00 there
  constexpr std::int64_t kHour = TimeUtils::HOUR_MILLI_SECOND;
  // The first moment is local midnight of the current day and shows as a time; one millisecond
  // earlier is yesterday and shows as a date.
  EXPECT_EQ(Timer::getTimeDisplay2(kNoon - 19 * kHour, "dd/MM/yyyy"), "12:00 AM");
  EXPECT_EQ(Timer::getTimeDisplay2(kNoon - 19 * kHour - 1, "dd/MM/yyyy"), "31/05/2024");
  EXPECT_EQ(Timer::getTimeDisplay3(kNoon / 1000 - 24 * 3600, "hh:mm:ss tt, HH"), "07:00:00 PM, 19");
  EXPECT_EQ(TimeUtils::SecondsToNextDay(), 5 * 3600);
}

}  // namespace
