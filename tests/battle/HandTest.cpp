// A fight as a player has it: one thumb on the joystick, one on the weapons.
#include <algorithm>
#include <chrono>
#include <thread>

#include "proto/RoomMessages.h"
#include "tests/battle/Thumb.h"
#include "tests/support/GameStory.h"

namespace {

class HandTest : public GameStory {
 protected:
  Thumb thumb;
};

constexpr RoomType kGodOfThunder{9}, kGodOfWater{10}, kGodOfFire{11}, kGodOfSand{12};

// Each is about as strong as the player, who drinks nothing.
TEST_F(HandTest, GodsAreBeatenByWalking) {
  // A limit in frames, 65 seconds at 60 a second. A fight that reaches it leaves bossGod as it
  // was, and the check after the loop fails.
  constexpr int kMost = 65 * 60;
  const struct {
    RoomType god;
    int level;
    const char* account;
  } kFights[] = {{kGodOfThunder, 2, "companion"},
                 {kGodOfWater, 1, "companion4"},
                 {kGodOfFire, 2, "companion"},
                 {kGodOfSand, 2, "companion2"}};
  for (const auto& [god, level, account] : kFights) {
    Player& player = realm.players.at(account);
    // Opens exactly the level to be fought. No entry equals that level beforehand: for level 2
    // they are 1 or 0, for level 1 all are 0. One match afterwards therefore proves the victory.
    player.data.bossGod = {level - 1, 0, level - 1, level - 1, level - 1};
    SignIn(player);
    EnterScene();
    session.InitBoss(god, level);
    for (int frame = 1; frame < kMost && !FindObject("PopupEndGame(Clone)"); ++frame) {
      thumb.Dodge();
      Frame();
      // Frames pass faster than real time, so a short sleep at every sixth leaves the server time
      // to keep up.
      if (frame % 6 == 0) std::this_thread::sleep_for(std::chrono::milliseconds(12));
      // Three times a second the next of five weapons is tried: frame 20 takes slot 1, frame 80
      // slot 4, frame 100 slot 0.
      if (frame % 20 == 0 && FindObject("Fighter(Clone)")) Press("weapons", frame / 20 % 5);
      ASSERT_FALSE(FindObject("PopupDead(Clone)")) << static_cast<int>(god);
    }
    EXPECT_EQ(std::ranges::count(player.data.bossGod, level), 1) << static_cast<int>(god);
    // The next fight signs in with another account over the same session.
    session.DisconnectSocket();
  }
}

TEST_F(HandTest, TheServerHearsOfHisWayAndHisAim) {
  SignIn(realm.players.at("companion"));
  EnterScene();
  session.InitBoss(kGodOfSand, 1);
  ear.Await(IAction::INIT_BOSS);
  // Plays in tenths of a second, with a real pause after each for the server's sake.
  const auto play = [](double seconds) {
    for (int tenths = 0; tenths < 10 * seconds; ++tenths) {
      Wait(0.1);
      std::this_thread::sleep_for(std::chrono::milliseconds(12));
    }
  };
  // Moves, presses and the arrival share one action, so they are told apart by the length of their
  // payload.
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
  // Time for a packet to get through, so that finding none means that none was sent.
  std::this_thread::sleep_for(std::chrono::milliseconds(20));
  EXPECT_TRUE(packets(kArrival).empty());
  Await("Fighter(Clone)");
  play(3);  // the god has been shown
  Thumb::Steer({-1, 0});
  play(0.5);
  // Counting starts half a second after he sets off, when the packets come evenly, about ten a
  // second.
  const int before = Size(packets(kMove));
  play(1);
  EXPECT_NEAR(Size(packets(kMove)) - before, 10, 1);
  Press("weapons", 0);
  play(0.1);
  // The aim follows the way he walks. Byte 2 carries the sign of its horizontal part, and the two
  // bytes at 4 are the vertical part, which is 0.
  const Bytes press = packets(kPress).back();
  EXPECT_LT(static_cast<signed char>(press[2]), 0);  // to the left
  EXPECT_EQ(press.substr(4, 2), Bytes(2, '\0'));
  Thumb::Steer({});
  play(0.5);
  const auto moves = packets(kMove);
  EXPECT_EQ(moves.back().substr(13), Bytes(4, '\0'));  // he stands
  // Created after he has stopped, so that the state it hears is not one from his walk.
  Ear fresh;
  play(0.5);
  EXPECT_EQ(Size(packets(kMove)), Size(moves));
  const Bytes told = fresh.Await(IAction::TABLE_STATE);
  const auto state = XSocket::parse<PbState>(&told);
  const Vector2 place{state.unitPos[0].pos->x, state.unitPos[0].pos->y};
  // The server's idea of his place may differ from the client's by less than half a unit.
  EXPECT_LT((place - GameContext::Instance().curPlayer->Position()).Length(), 0.5);
  EXPECT_LT(place.x, -3);
}

}  // namespace
