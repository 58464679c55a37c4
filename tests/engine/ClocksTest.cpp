/*
 * Checks the parts of the engine that make a run repeatable: the wall clock, the random numbers,
 * the log's receivers and the calls posted to the main loop. Time moves when a test waits, and
 * receivers and posted calls get their turn when a test steps a frame. Work from other threads is
 * joined before the frame, so the order of events is fixed.
 */
#include <algorithm>
#include <thread>

#include "tests/support/EngineTest.h"

namespace engine {
namespace {

using Texts = std::vector<std::string>;

TEST_F(EngineTest, TheWallClockStandsUntilMoved) {
  EXPECT_EQ(WallClock::Milliseconds(), kNoon);
  Wait(3600);
  EXPECT_EQ(WallClock::Seconds(), kNoon / 1000 + 3600);
  WallClock::SetZone(7 * 3600);
  const Date local = WallClock::Local(WallClock::Milliseconds());
  // Noon and one hour waited make 13 o'clock, and the zone adds seven hours.
  EXPECT_EQ(local.hour, 20);
  EXPECT_EQ(WallClock::FromLocal(local), WallClock::Milliseconds());
  // A leap day in a year divisible by 100 that is still a leap year, as 400 divides it too.
  const Date leap = WallClock::Utc(951782400'007);
  EXPECT_EQ(std::tie(leap.year, leap.month, leap.day, leap.millisecond),
            std::make_tuple(2000, 2, 29, 7));
}

TEST_F(EngineTest, OneSeedGivesTheSameNumbers) {
  const auto draw = [] {
    Random::Seed(7);
    std::vector<float> drawn;
    for (int i = 0; i < 100; ++i) {
      drawn.push_back(static_cast<float>(Random::Int(-2, 3)));
      drawn.push_back(Random::Float(0.5f, 1));
    }
    return drawn;
  };
  const auto drawn = draw();
  EXPECT_EQ(drawn, draw());
  const auto [least, most] = std::minmax_element(drawn.begin(), drawn.end());
  // The lower bound can be drawn and the upper one, 3, cannot. The fractions between 0.5 and 1 do
  // not touch either extreme.
  EXPECT_EQ(*least, -2);
  EXPECT_EQ(*most, 2);
  // An empty range gives its lower bound.
  EXPECT_EQ(Random::Int(5, 5), 5);
}

TEST_F(EngineTest, ReceiversHearTheMainThreadOnceAFrame) {
  Texts heard;
  const int number = Log::Subscribe([&](const LogEntry& entry) {
    heard.push_back(entry.text);
    Log::Info("heard");  // is not told again
  });
  std::thread([] { Log::Info("from another thread"); }).join();
  Log::Info("from this one");
  EXPECT_EQ(heard, Texts());
  Frame();
  // A second frame would show the receiver's own message if it were told after all.
  Frame();
  EXPECT_EQ(heard, Texts{"from this one"});
  EXPECT_EQ(Logged(LogLevel::INFORMATION),
            (Texts{"from another thread", "from this one", "heard"}));
  Log::Unsubscribe(number);
  Log::Info("unheard");
  Frame();
  EXPECT_EQ(heard.size(), 1u);
}

TEST_F(EngineTest, PostedCallsRunAfterTheFrame) {
  Texts story;
  std::thread([&] {
    World::Post([&] {
      story.push_back("first");
      World::Post([&] { story.push_back("next"); });
      // The fault is logged and does not keep the second call from running. The call posted from
      // inside waits for the next frame.
      throw std::runtime_error("broken");
    });
    World::Post([&] { story.push_back("second"); });
  }).join();
  Frame();
  EXPECT_EQ(story, (Texts{"first", "second"}));
  Frame();
  EXPECT_EQ(story.back(), "next");
  EXPECT_EQ(Logged(), Texts{"broken"});
}

}  // namespace
}  // namespace engine
