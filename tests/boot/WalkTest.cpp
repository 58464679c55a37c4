// The player's character in the home town, as the room's script moves it.
#include <set>

#include "base/AssetBundleManager.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "boot/AesOperation.h"
#include "boot/PanelInitData.h"
#include "boot/ZRLuaEnv.h"
#include "engine/Graphics.h"
#include "engine/Input.h"
#include "engine/Physics.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"
#include "tests/support/Zip.h"
#include "ui/map/PathFindingManager.h"
#include "ui/popups/PopupNotify.h"

namespace {

// Moves the hero through running scenes by keys, taps, joystick and found paths, and judges by the
// place he reaches. The fixture prepares the user and deciphers the scripts before it loads the
// town, because a script does the walking. A test gives some input, lets time pass and measures
// how far the hero is from where he should be. Scripts started by a test steer him through the
// shared table Walk, and the last tests hold the path finder against the obstacles of the land.
class WalkTest : public ScreenTest {
 protected:
  WalkTest() {
    GameContext::Instance().mUserData->currTutorialId = -2;
    GameContext::Instance().mUser->heroIdUsing = 2;
    Kaivern::Login::PanelInitData::DecryptLuaScripts();
    World::LoadScene("HomeScene");
    Wait(0.1);
  }
  // Asks for the player each time, since a newly loaded scene brings another one.
  static Vector2 Place() { return GameContext::Instance().curPlayer->Position(); }
  static float Way(Vector2 to) { return (Place() - to).Length(); }
  // On a spot of the world that the camera sees.
  static void Tap(Vector2 place) {
    // The pixel is reckoned once, so press and release hit the same spot of the screen even if the
    // camera moves in the frame between.
    const Vector2 pixel = Camera::Main()->WorldToScreen(place);
    Input::PushPointer(0, pixel, true);
    Frame();
    Input::PushPointer(0, pixel, false);
    Frame();
  }
};

TEST_F(WalkTest, ByKeysPointerAndJoystick) {
  const Vector2 start = Place();
  EXPECT_EQ(GameContext::Instance().curPlayer->Tag(), "Player");
  EXPECT_EQ(TextOf("name"), "Alice");
  GameContext::Instance().mUser->screenName = "Bora";
  Frame();
  EXPECT_EQ(TextOf("name"), "Bora");

  PopupNotify::ShowUp(PopupNotifyType::DEFAULT);  // holds nobody
  // The spot is about 2.2 away, so a hero who stayed where he was would fail the check.
  Tap(start + Vector2{2, -1});
  Wait(1);
  EXPECT_LT(Way(start + Vector2{2, -1}), 1);

  Tap(start);
  Input::PushKey(Key::DOWN, true);  // another way, given up for the key's
  Wait(0.4);
  Input::PushKey(Key::DOWN, false);
  Frame();
  const Vector2 end = Place();
  // The hero walks 2.25 in half a second, as OtherScriptsLeadThePlayer measures, so 0.4 seconds
  // give about 1.8.
  EXPECT_LT(end.y, start.y - 1.5f);
  Wait(0.5);
  // Compared exactly: he stands still and doesn't take up the tapped way again.
  EXPECT_EQ(Place(), end);

  Drag("m_GoJoyStick", {0, 80}, 0.3);
  EXPECT_GT(Place().y, end.y + 0.5f);
  // The camera goes along but needn't be centred on him.
  EXPECT_LT((Camera::Main()->gameObject().Position() - Place()).Length(), 2.5f);
}

// The script of its town has one wrong byte; the built-in one takes its place.
TEST_F(WalkTest, ABrokenBundleLeavesTheHeroThere) {
  using EncryptionDecryptionUsingSymmetricKey::AesOperation;
  // Packs a script just as the game expects to find it in a bundle.
  const auto pack = [](std::string_view script) {
    return AesOperation::EncryptString(AesOperation::ScriptKey(), script);
  };
  auto zip = MakeZip({{"walk_room.lua.txt", pack("print('torn')")},
                      {"fight.lua.txt", pack("print('new rules')")}});
  constexpr std::size_t kWithinTheFile = 30;
  // The first match is the name in the entry's own header. The name has 17 bytes, so with no extra
  // field behind it byte 30 falls 13 bytes into the data. One flipped bit spoils this entry and
  // leaves the other alone.
  zip[zip.find("walk_room") + kWithinTheFile] ^= 1;
  auto& bundles = AssetBundleManager::GetInstance().m_DictAssetBundle;
  bundles[120] = Bundle::Open(zip);
  // Cleared so that the player found below can only come from the newly loaded scene.
  GameContext::Instance().curPlayer = nullptr;
  Kaivern::Login::PanelInitData::DecryptLuaScripts();
  // The scripts have been taken over by now, and the bundle is no longer needed.
  bundles.clear();
  World::LoadScene("HomeScene");
  Wait(0.1);
  EXPECT_EQ(GameContext::Instance().curPlayer->Tag(), "Player");
  // The whole script of the same bundle must still have replaced the built-in one.
  Instantiate(Template::Parse("Fight", R"(<ZRLuaBehaviour luaScript="fight.lua"/>)"));
  EXPECT_EQ(Logged(LogLevel::INFORMATION).back(), "new rules");
}

TEST_F(WalkTest, TheJoystickLeadsAllWaysByOneFinger) {
  const Vector2 start = Place();
  // Eight even directions and one between them, which would fail if the stick snapped to the
  // eight.
  for (const Vector2 way :
       {Vector2{0, 1}, {1, 1}, {1, 0}, {1, -1}, {0, -1}, {-1, -1}, {-1, 0}, {-1, 1}, {0.3f, -1}}) {
    GameContext::Instance().curPlayer->SetPosition(start);
    Drag("m_GoJoyStick", way * 80, 0.3);
    EXPECT_GT(Way(start), 0.8f);
    // The difference of two unit vectors: 0.05 allows an error of about three degrees.
    EXPECT_LT(((Place() - start).Normalized() - way.Normalized()).Length(), 0.05f)
        << way.x << " " << way.y;
  }

  const GameObject* joystick = Find("m_GoJoyStick");
  // Sets or lifts a finger at a place measured from the middle of the joystick, and answers with
  // the axes 0.2 seconds later.
  const auto put = [&](std::int32_t finger, Vector2 place, bool down) {
    const Vector2 center = joystick->ToRoot(joystick->LocalRect().Center());
    Input::PushPointer(finger, Screen::FromCanvas(center + place), down);
    Wait(0.2);
    return Vector2{Input::Axis("Horizontal"), Input::Axis("Vertical")};
  };
  EXPECT_EQ(put(0, {8, -8}, true), Vector2());  // rests in the middle
  const Vector2 west = put(0, {-300, 0}, true);
  // Far outside the stick the axis still ends at 1.
  EXPECT_EQ(west, Vector2(-1, 0));
  // The stick belongs to the finger that took it first. A second one changes nothing, whether it
  // is set down, moved or lifted.
  EXPECT_EQ(put(1, {50, 50}, true), west);
  EXPECT_EQ(put(1, {50, 80}, true), west);
  EXPECT_EQ(put(1, {50, 80}, false), west);
  EXPECT_EQ(put(0, {-300, 0}, false), Vector2());
}

// What a fight's script tells by the shared table.
TEST_F(WalkTest, OtherScriptsLeadThePlayer) {
  const Vector2 start = Place();
  // Scripts have globals of their own, but Walk is shared, so a line run in this throwaway room
  // reaches the script that moves the hero.
  const auto tell = [](std::string_view lines) {
    ZURAZevo::ZRLuaEnv::Instance().AddLuaScript("test.lua", lines);
    Instantiate(Template::Parse("Teller", R"(<ZRLuaBehaviour luaScript="test.lua"/>)"));
  };
  const auto walkDown = [&] {  // and answers how far
    const float before = Place().y;
    Input::PushKey(Key::DOWN, true);
    Wait(0.5);
    Input::PushKey(Key::DOWN, false);
    Frame();
    return before - Place().y;
  };
  EXPECT_NEAR(walkDown(), 2.25f, 0.1f);
  GameContext::Instance().mUser->point->SetCurSumSpeed(400);
  // Back to the start, so that no walk is cut short by what lies further down.
  GameContext::Instance().curPlayer->SetPosition(start);
  // 400 makes 6 in a second, against 4.5 before. A speed in Walk goes before that of the user, as
  // the next lines show, until it is nil again.
  EXPECT_NEAR(walkDown(), 3, 0.1f);
  tell("Walk.speed = 1");
  EXPECT_NEAR(walkDown(), 0.5f, 0.1f);
  tell("Walk.speed = 0");
  EXPECT_EQ(walkDown(), 0);

  GameContext::Instance().curPlayer->SetPosition(start);
  tell(Format("Walk.speed = nil Walk.field = {left = -2, right = 2, bottom = {0}, top = {1}}",
              start.y - 1, start.y + 1));
  // Without the field he would walk 3; its lower edge stops him after 1.
  EXPECT_NEAR(walkDown(), 1, 0.01f);
  // The tap lies 3 below, outside the field, so he goes to the nearest place within it, 1 below.
  Tap(start + Vector2{1, -3});
  Wait(1);
  EXPECT_LT(Way(start + Vector2{1, -1}), 0.5f);

  // A goal that can't be reached must not keep the next one from being followed.
  tell("Walk.field = nil Walk.goal = {x = 0, y = 0}");  // no way leads there
  Wait(0.1);
  tell("Walk.goal = {x = -3, y = -22}");
  Wait(2);
  EXPECT_LT(Way({-3, -22}), 0.6f);
  Tap({1, -23});
  Wait(0.3);
  // The spot is about 4.1 away from the goal, so he does heed the tap for a while.
  EXPECT_LT(Way({1, -23}), 3.5f);
  EXPECT_GT(walkDown(), 2);
  Wait(3);
  // The goal stays in force: once tap and key are done with, it draws him back.
  EXPECT_LT(Way({-3, -22}), 0.6f);
  World::LoadScene("HomeScene");
  Wait(1);
  // The goal doesn't outlast the scene, else he would have left the start by now.
  EXPECT_LT(Way(start), 0.1f);
}

TEST_F(WalkTest, TheTrailLiesBehindWhoWalks) {
  Wait(3);  // until nothing is said
  for (int trail = 1; trail <= 8; ++trail) {
    GameContext::Instance().mUserData->currTrailId = trail;
    GameContext::Instance().curPlayer->SetPosition({-4, -21.4f});
    // Gives the new trail a frame to appear before its effect is looked up.
    Frame();
    const auto& effect =
        *GameContext::Instance().curPlayer->GetComponentInChildren<ParticleEffect>();
    EXPECT_EQ(effect.particles.size(), 0u);
    Input::PushKey(Key::RIGHT, true);
    Wait(1);
    EXPECT_GT(effect.particles.size(), 1u) << trail;
    SavePicture("trail_" + Decimal(trail));
    Input::PushKey(Key::RIGHT, false);
    // Time for the last particles to fade once nothing new is added.
    Wait(2);
    EXPECT_EQ(effect.particles.size(), 0u);
  }
}

TEST_F(WalkTest, ADoorLightsUpForThePlayer) {
  const GameObject& door = *FindObject("smithy_area");
  // The first child is the light; the area itself is active all the time.
  EXPECT_FALSE(door.Child(0)->IsActive());
  GameContext::Instance().curPlayer->SetPosition(door.Position());
  Wait(0.5);
  EXPECT_TRUE(door.Child(0)->IsActive());
  SavePicture("door");
}

// Beginners have no joystick on their way, and nothing else leads them off it. There they are free.
TEST_F(WalkTest, ALessonLeadsToItsPlace) {
  bool isThere = false;
  // Takes the place of opening the campaign popup: the comma sets the flag and then returns no
  // object.
  Lead(Screens::PopupWorldCampaign, [&isThere] { return isThere = true, nullptr; });
  GameContext::Instance().mUserData->currTutorialId = 11;
  Answer(IAction::TUTORIAL_QUEST_STATUS, {{1, 12, 0, 10, -1, 1}, {"", ""}});
  Wait(0.5);
  // Find throws for what isn't there, whereas FindObject answers with null.
  EXPECT_THROW(Find("m_GoJoyStick"), std::exception);
  for (int i = 0; i < 60 && !isThere; ++i) {
    // Each round pulls him aside by a tap and by a key, and the lesson must bring him to its place
    // in spite of both.
    Tap(Place() + Vector2{-3, -2});
    Input::PushKey(Key::DOWN, true);
    Wait(0.2);
    Input::PushKey(Key::DOWN, false);
    Wait(0.2);
  }
  EXPECT_TRUE(isThere);
  Wait(1);
  const Vector2 aside = Place() + Vector2{-3, -2};
  Tap(aside);
  Wait(3);
  EXPECT_LT(Way(aside), 1);
  EXPECT_TRUE(Find("m_GoJoyStick"));
}

// From anywhere to anywhere, around the houses; each way ends in its last place.
TEST_F(WalkTest, NothingHoldsThePlayerUp) {
  for (int i = 0; i < 60; ++i) {
    // Each way starts where the last one ended, so the walk covers the town in 60 legs.
    const Vector2 target{Random::Float(-19, 19), Random::Float(-31, -9)};
    const auto path = PathFindingManager::Instance().FindPath(Place(), target);
    // Some of these places lie within houses, or no way leads to them.
    if (path.empty()) continue;
    StaticData::m_FindingPathCb(path);
    // The last node and not the target, which may lie anywhere within its cell.
    const Vector2 end = path.back()->worldPosition;
    for (int frame = 0; frame < 1200 && Way(end) > 0.25f; ++frame) {
      Utils::CloseAllPopupActive();  // of doors on the way
      Frame();
    }
    EXPECT_LT(Way(end), 0.26f) << end.x << " " << end.y;
  }
  SavePicture("walk");
}

// The way begins on the other side of a bench, and its near end lies to the right.
TEST_F(WalkTest, ThingsAreWalkedAroundOnEitherSide) {
  GameContext::Instance().curPlayer->SetPosition({-4.3f, -16.9f});
  StaticData::m_FindingPathCb(PathFindingManager::Instance().FindPath(Place(), {-3, -22}));
  Wait(4);
  EXPECT_LT(Way({-3, -22}), 1);
}

// Wherever keys can bring the player, between things and along the wood, a way leads back.
TEST_F(WalkTest, WaysBeginEverywhere) {
  constexpr float kStep = 0.05f, kSlim = 0.95f;  // who pushes slips through narrow gaps
  const std::pair<const char*, RoomType> lands[] = {{"HomeScene", RoomType::HOME},
                                                    {"BaseCampScene", RoomType::CAMPAIGN},
                                                    {"RoomScene", RoomType::CLAN}};
  for (const auto& [scene, room] : lands) {
    GameContext::Instance().roomType = room;
    World::LoadScene(scene);
    Wait(0.1);
    const Vector2 start = Place();
    const auto& feet = *GameContext::Instance().curPlayer->GetComponent<CircleCollider>();
    const Transform shape = feet.gameObject().ToRootTransform();
    // The circle of the hero's own feet in world size, made a little smaller.
    const float radius = feet.radius * shape.a * kSlim;
    auto& map = PathFindingManager::Instance();
    std::set<std::pair<int, int>> seen;
    // The cell of the start counts as tried: no way need lead from it to itself.
    std::set<const HexNode*> cells = {map.GetNodeFromWorldPoint(start).Get()};
    std::vector<std::pair<int, int>> open = {{0, 0}};
    // Spreads from the start over a grid of spots, as feet would push their way. It comes to an
    // end because the obstacles close the land in.
    while (!open.empty()) {
      const auto [x, y] = open.back();
      open.pop_back();
      // Spot (3, -2) lies 0.15 to the right of the start and 0.1 below it.
      const Vector2 offset = Vector2{static_cast<float>(x), static_cast<float>(y)} * kStep;
      // The spot is marked before the obstacles are asked, so a blocked one isn't tested again
      // when another neighbour offers it.
      if (!seen.emplace(x, y).second ||
          !Physics::OverlapCircle(shape(feet.offset) + offset, radius, "Obstacle").empty())
        continue;
      const Vector2 place = start + offset;
      // Many spots share a cell, and the costly search is made once for each.
      const bool isNew = cells.insert(map.GetNodeFromWorldPoint(place).Get()).second;
      EXPECT_TRUE(!isNew || !map.FindPath(place, start).empty())
          << scene << " " << place.x << " " << place.y;
      open.insert(open.end(), {{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}});
    }
  }
}

}  // namespace
