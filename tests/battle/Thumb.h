#pragma once
#include <algorithm>
#include <map>

#include "base/GameContext.h"
#include "engine/Graphics.h"
#include "engine/Input.h"
#include "tests/battle/Trial.h"
#include "tests/support/ScreenTest.h"

// The thumb on the joystick, which leads the hero out of the marks as they lie on the screen.
class Thumb {
 public:
  // To be called before each frame.
  void Dodge() {
    const auto& hero = GameContext::Instance().curPlayer;
    if (!hero) return;
    Steer(WayOut(hero->Position(), [marks = SeenMarks()](Vector2 place) {
      float deepest = 0;
      for (const Mark& mark : marks)
        deepest = std::max(deepest, mark.radius + 0.25f - (place - mark.place).Length());
      return deepest;
    }));
  }
  static void Steer(Vector2 way) {
    const GameObject* stick = FindObject("m_GoStick");
    if (!stick) return;
    const auto& ground = *stick->Parent();
    const Vector2 middle = Screen::FromCanvas(ground.ToRoot(ground.LocalRect().Center()));
    Input::PushPointer(1, middle + way * 70, way != Vector2());
  }

 private:
  // A mark on the ground that he has had the time to see. Its burst hurts nobody.
  struct Mark {
    Vector2 place;
    float radius;
  };
  List<Mark> SeenMarks() {
    constexpr int kReaction = 18, kOver = 66;  // frames
    std::map<GameObject*, int> ages;
    List<Mark> marks;
    const GameObject* field = FindObject("tfGame");
    for (int i = 0; field && i < field->ChildCount(); ++i) {
      GameObject* child = field->Child(i);
      if (!child->Name().starts_with("Mark")) continue;
      const int age = ages[child] = ages_[child] + 1;
      if (age > kReaction && age < kOver)
        marks.push_back({child->Position(), child->LocalScale().x});
    }
    ages_ = ages;
    return marks;
  }

  std::map<GameObject*, int> ages_;
};
