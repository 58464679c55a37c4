// A fight as a player has it: one thumb on the joystick, one on the weapons.
#include <chrono>
#include <cmath>
#include <thread>

#include "engine/Graphics.h"
#include "engine/Input.h"
#include "tests/support/GameStory.h"

namespace {

class HandTest : public GameStory {
 protected:
  // A mark on the ground that he has had the time to see.
  struct Mark {
    Vector2 place;
    float radius;
  };

  // The marks as they lie on the screen; their bursts hurt nobody.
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
  static float Depth(Vector2 place, const List<Mark>& marks) {
    float deepest = 0;
    for (const Mark& mark : marks)
      deepest = std::max(deepest, mark.radius + 0.25f - (place - mark.place).Length());
    return deepest;
  }
  static void Steer(Vector2 way) {
    const GameObject* stick = FindObject("m_GoStick");
    if (!stick) return;
    const auto& ground = *stick->Parent();
    const Vector2 middle = Screen::FromCanvas(ground.ToRoot(ground.LocalRect().Center()));
    Input::PushPointer(1, middle + way * 70, way != Vector2());
  }
  // Out of what is marked, by the shortest way, away from the field's edge.
  void Dodge() {
    if (!GameContext::Instance().curPlayer) return;
    const auto marks = SeenMarks();
    const Vector2 here = GameContext::Instance().curPlayer->Position(), middle{0, -4};
    Vector2 best;
    float least = Depth(here, marks);
    for (int i = 0; i < 16 && Depth(here, marks) > 0; ++i) {
      const Vector2 way{std::cos(0.3927f * static_cast<float>(i)),
                        std::sin(0.3927f * static_cast<float>(i))};
      const float depth =
          Depth(here + way * 1.5f, marks) + 0.02f * (here + way * 1.5f - middle).Length();
      if (depth < least) least = depth, best = way;
    }
    Steer(best);
  }

 private:
  std::map<GameObject*, int> ages_;
};

constexpr RoomType kGodOfSand{12};

TEST_F(HandTest, AGodIsBeatenByWalking) {
  Player& player = realm.players.at("companion4");  // hardly stronger than the god
  player.data.bossGod = {0, 0, 0, 0, 2};
  SignIn(player);
  EnterScene();
  session.InitBoss(kGodOfSand, 3);
  constexpr int kMost = 65 * 60;
  for (int frame = 1; frame < kMost && !FindObject("PopupEndGame(Clone)"); ++frame) {
    Dodge();
    Frame();
    if (frame % 6 == 0) std::this_thread::sleep_for(std::chrono::milliseconds(12));
    if (frame % 20 == 0 && FindObject("Fighter(Clone)")) Press("weapons", frame / 20 % 5);
    ASSERT_FALSE(FindObject("PopupDead(Clone)"));
  }
  EXPECT_EQ(player.data.bossGod[4], 3);
}

}  // namespace
