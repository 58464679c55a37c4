#pragma once
#include <gtest/gtest.h>

#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/Time.h"
#include "engine/World.h"

namespace engine {

// An empty world with standing clocks and a fixed seed; frames are stepped by hand.
class EngineTest : public testing::Test {
 protected:
  static constexpr float kFrame = 1.0f / 60;
  // 1 June 2024, 12:00:00 UTC.
  static constexpr std::int64_t kNoon = 1717243200000;

  EngineTest();
  ~EngineTest() override;

  static void Frame(float seconds = kFrame);
  static void Wait(double seconds);  // as many frames as that takes

  // Texts of the log entries of this level or worse, oldest first.
  static std::vector<std::string> Logged(LogLevel least = LogLevel::WARNING);
};

}  // namespace engine
