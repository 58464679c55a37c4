/*
 * Loads room and boss scenes and checks what a player meets there: the camera's size, the ground,
 * the tower's count of kills, and the tutorial's way to the pad and the boss. The room type
 * travels through the GameContext singleton, so it has to be set before the scene is loaded.
 * Outgoing commands are checked with Sent, which hands over what was recorded and starts afresh.
 */
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "engine/Graphics.h"
#include "engine/Template.h"
#include "model/TutorialManager.h"
#include "shell/BridgeEvent.h"
#include "tests/support/ScreenTest.h"

namespace {

class RoomSceneTest : public ScreenTest {
 protected:
  static void Enter(RoomType room, const char* scene = "RoomScene") {
    GameContext::Instance().roomType = room;
    World::LoadScene(scene);
    Frame();
    Frame();
  }
};

TEST_F(RoomSceneTest, EachRoomHasItsView) {
  const std::pair<RoomType, float> cases[] = {{RoomType::CAMPAIGN, 7},
                                              {RoomType::TOWER, 7},
                                              {RoomType::CLAN, 8},
                                              {RoomType::SELECT_GOD, 6}};
  for (const auto& [room, size] : cases) {
    Enter(room);
    EXPECT_EQ(Camera::Main()->orthographicSize, size) << NameOf(room);
  }
}

TEST_F(RoomSceneTest, WhoIsFoughtHasAGroundOfHisOwn) {
  for (const int room : {8, 9, 10, 11, 12, 13}) {
    // Rooms 8 to 12 lie in BossScene and 13 in RoomScene; room 9, for instance, must bring up
    // Ground_9(Clone).
    Enter(static_cast<RoomType>(room), room == 13 ? "RoomScene" : "BossScene");
    EXPECT_TRUE(FindObject("Ground_" + std::to_string(room) + "(Clone)")) << room;
    SavePicture("battleground_" + std::to_string(room));
  }
  Enter(RoomType::CAMPAIGN);
  EXPECT_TRUE(FindObject("Land_1(Clone)"));
}

TEST_F(RoomSceneTest, TheTowerCountsWhatIsDestroyed) {
  Enter(RoomType::TOWER);
  Game::Instance().numTowerKill(3, 10);
  Frame();
  EXPECT_EQ(TextOf("txtCurNumTowerKill"), "Đã hạ: 3/<color='#74FF00'>10</color>");
  SavePicture("room");
  // Drops what was sent while entering the room, so that the check below sees the button's command
  // alone.
  Sent();
  Press("ButtonHome");
  EXPECT_EQ(Sent(), std::vector<std::string>{"37 [0]"});
}

TEST_F(RoomSceneTest, TheFirstMapLeadsToItsPadAndItsBoss) {
  EnterScene();
  Instantiate(Template::Parse("map", R"(
      <Map1Campaign>
        <GridFill name="m_HexaGridFill">
          <Object name="top" pos="0 10"/><Object name="bottom" pos="0 0"/>
          <Object name="left" pos="0 0"/><Object name="right" pos="10 0"/>
        </GridFill>
        <Object name="m_PosBoss" pos="1 1"/><Object name="m_PosTeleport" pos="9 1"/>
      </Map1Campaign>)"));
  GameObject* player = GameObject::New("Player_42");
  // He stands on the boss mark and eight units from the pad, so the first script needs a way and
  // the second needs none.
  player->SetPosition({1, 1});
  GameContext::Instance().curPlayer = player;
  int ways = 0;
  // Counts the requests for a way in place of showing one.
  StaticData::m_FindingPathCb = [&ways](const auto&) { ++ways; };
  auto& tutorial = TutorialManager::Instance();
  tutorial.SetCurrentTutorial(TutorialManager::TUT_CAM_GOTO_TELEPORT);
  BridgeEvent::LoadCurrentTutorial();
  Frame();
  Frame();
  EXPECT_EQ(ways, 1);
  EXPECT_TRUE(tutorial.IsNotTutRunning());

  // Who stands beside the boss has no way to go; the step is done all the same.
  tutorial.SetCurrentTutorial(TutorialManager::TUT_CAMPAIGN_BOSS);
  // Skips ahead to the walk; the script must contain that step, or the loop has no end.
  while (!tutorial.IsAt(TutorialAction::ACT_CAM_BOSS_MOVE_TO_TARGET))
    BridgeEvent::DoneTutorialAction();
  Sent();
  Wait(0.6);
  EXPECT_EQ(ways, 1);
  EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_CAM_BOSS_WAIT_TO_KILL_BOSS));
  EXPECT_EQ(Sent(), std::vector<std::string>{"26 [0]"});
}

}  // namespace
