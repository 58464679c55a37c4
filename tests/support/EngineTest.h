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

  // An empty folder that goes with the test.
  std::string NewFolder();

  // Texts of the log entries of this level or worse, oldest first. An exception that
  // follows the last call fails the test.
  static std::vector<std::string> Logged(LogLevel least = LogLevel::WARNING);

  // What the player sees and touches goes by the name of its object, or by the text it shows (or
  // that text's key). Among several, those within reach count first: nothing lies over them.
  static GameObject* Find(std::string_view name, int which = 0);  // fails the test when missing
  static std::string TextOf(std::string_view name, int which = 0);
  static void Press(std::string_view name, int which = 0);
  static void Press(const GameObject& object);
  // Whether a press on the object's middle meets it, a part of it, or what it lies on.
  static bool IsWithinReach(const GameObject* object);
  static Vector2 MiddleOf(const GameObject& object);                           // in pixels
  static void Drag(std::string_view name, Vector2 way, double seconds = 0.2);  // canvas units
  static void Write(std::string_view text);  // into the field that was pressed
  // A PNG of the screen in the folder "pictures" beside the program; answers its path.
  static std::string SavePicture(std::string_view name);

 private:
  std::vector<std::string> folders_;
};

}  // namespace engine
