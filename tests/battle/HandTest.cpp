// A fight as a player has it: one thumb on the joystick, one on the weapons.
#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/Graphics.h"
#include "engine/Input.h"
#include "proto/RoomMessages.h"
#include "tests/battle/Trial.h"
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
  static void Steer(Vector2 way) {
    const GameObject* stick = FindObject("m_GoStick");
    if (!stick) return;
    const auto& ground = *stick->Parent();
    const Vector2 middle = Screen::FromCanvas(ground.ToRoot(ground.LocalRect().Center()));
    Input::PushPointer(1, middle + way * 70, way != Vector2());
  }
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

 private:
  std::map<GameObject*, int> ages_;
};

constexpr RoomType kGodOfThunder{9}, kGodOfWater{10}, kGodOfFire{11}, kGodOfSand{12};

// Each is about as strong as the player, who drinks nothing.
TEST_F(HandTest, GodsAreBeatenByWalking) {
  constexpr int kMost = 65 * 60;
  const struct {
    RoomType god;
    int level;
    const char* account;
  } kFights[] = {{kGodOfThunder, 3, "companion6"},
                 {kGodOfWater, 3, "companion"},
                 {kGodOfFire, 3, "companion4"},
                 {kGodOfSand, 3, "companion"}};
  for (const auto& [god, level, account] : kFights) {
    Player& player = realm.players.at(account);
    player.data.bossGod = {level - 1, 0, level - 1, level - 1, level - 1};
    SignIn(player);
    EnterScene();
    session.InitBoss(god, level);
    for (int frame = 1; frame < kMost && !FindObject("PopupEndGame(Clone)"); ++frame) {
      Dodge();
      Frame();
      if (frame % 6 == 0) std::this_thread::sleep_for(std::chrono::milliseconds(12));
      if (frame % 20 == 0 && FindObject("Fighter(Clone)")) Press("weapons", frame / 20 % 5);
      ASSERT_FALSE(FindObject("PopupDead(Clone)")) << static_cast<int>(god);
    }
    EXPECT_EQ(std::ranges::count(player.data.bossGod, level), 1) << static_cast<int>(god);
    session.DisconnectSocket();
  }
}

TEST_F(HandTest, TheServerHearsOfHisWayAndHisAim) {
  SignIn(realm.players.at("companion"));
  EnterScene();
  session.InitBoss(kGodOfSand, 1);
  ear.Await(IAction::INIT_BOSS);
  const auto play = [](double seconds) {
    for (int tenths = 0; tenths < 10 * seconds; ++tenths) {
      Wait(0.1);
      std::this_thread::sleep_for(std::chrono::milliseconds(12));
    }
  };
  const auto packets = [this](std::size_t length) {
    List<Bytes> found;
    for (const auto& request : realm.server.Requests())
      if (request.id == IAction::CLIENT_INPUT && request.payload->size() == length)
        found.push_back(*request.payload);
    return found;
  };
  constexpr int kMove = 17, kPress = 9, kArrival = 18;
  // What the server told before would wait: the fight begins when he can see it.
  Wait(0.45);
  EXPECT_EQ(World::SceneName(), "BossScene");
  std::this_thread::sleep_for(std::chrono::milliseconds(20));
  EXPECT_TRUE(packets(kArrival).empty());
  Await("Fighter(Clone)");
  play(3);  // the god has been shown
  Steer({-1, 0});
  play(0.5);
  const int before = Size(packets(kMove));
  play(1);
  EXPECT_NEAR(Size(packets(kMove)) - before, 10, 1);
  Press("weapons", 0);
  play(0.1);
  const Bytes press = packets(kPress).back();
  EXPECT_LT(static_cast<signed char>(press[2]), 0);  // to the left
  EXPECT_EQ(press.substr(4, 2), Bytes(2, '\0'));
  Steer({});
  play(0.5);
  const auto moves = packets(kMove);
  EXPECT_EQ(moves.back().substr(13), Bytes(4, '\0'));  // he stands
  Ear fresh;
  play(0.5);
  EXPECT_EQ(Size(packets(kMove)), Size(moves));
  const Bytes told = fresh.Await(IAction::TABLE_STATE);
  const auto state = XSocket::parse<PbState>(&told);
  const Vector2 place{state.unitPos[0].pos->x, state.unitPos[0].pos->y};
  EXPECT_LT((place - GameContext::Instance().curPlayer->Position()).Length(), 0.5);
  EXPECT_LT(place.x, -3);
}

}  // namespace
