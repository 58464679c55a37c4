#include "tests/support/EngineTest.h"

#include <cmath>

namespace engine {

EngineTest::EngineTest() {
  World::Reset();
  Log::Clear();
  Random::Seed(1);
  WallClock::Set(kNoon);
  WallClock::SetZone(0);
}

EngineTest::~EngineTest() { World::Reset(); }

void EngineTest::Frame(float seconds) {
  WallClock::Advance(seconds);
  World::Step(seconds);
}

void EngineTest::Wait(double seconds) {
  for (auto frames = std::lround(std::ceil(seconds * 60 - 1e-3)); frames > 0; --frames) Frame();
}

std::vector<std::string> EngineTest::Logged(LogLevel least) {
  std::vector<std::string> texts;
  for (const LogEntry& entry : Log::Recent())
    if (entry.level >= least) texts.push_back(entry.text);
  return texts;
}

}  // namespace engine
