/*
 * Plays the campaign map and the tutorial scripts that run in it, with the server's answers given
 * by hand. Enter supplies the room and loads the scene, Quest reports the state of a main quest,
 * and RunFrom starts a script at a chosen step. The tests then check the scene, the current script
 * and step, and the messages sent. Tutorial and main quest are global state, so they have to be
 * set or reset before a script starts.
 */
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "engine/Graphics.h"
#include "engine/Stores.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "shell/BridgeEvent.h"
#include "tests/support/ScreenTest.h"
#include "ui/map/PathFindingManager.h"
#include "ui/popups/PopupBlock.h"
#include "ui/tutorial/HandTutorial.h"
#include "ui/tutorial/PanelTutorial.h"

namespace {

using Texts = std::vector<std::string>;
using enum TutorialAction::Id;

class BaseCampTest : public ScreenTest {
 protected:
  BaseCampTest() {
    GameContext::Instance().mUserSetting = Make<UserSettingsModel>();
    GameContext::Instance().mUserSetting->numAutoMode = 3;
    GameContext::Instance().mUserData->currTutorialId = 1;
    // Scripts left by another test are dropped before the map is entered, since the scene reads
    // the tutorial's state.
    tutorial.Reset();
    Enter(1);
  }
  static void Enter(int area) {
    // The room comes first, because the scene takes its land from the room's area.
    GameContext::Instance().ParseRoom({static_cast<int>(RoomType::CAMPAIGN), area, 1, 0, 0, 0});
    World::LoadScene("BaseCampScene");
    Wait(0.2);
  }
  void Quest(StatusType status, int id, int count = 0) {
    Answer(IAction::TUTORIAL_QUEST_STATUS,
           {{static_cast<int>(status), id, count, 10, -1, 1}, {"Title", "[1,500]"}});
    Wait(0.1);
  }
  // A script whose steps before this one are done.
  static void RunFrom(int script, int step) {
    tutorial.SetCurrentTutorial(script);
    // The steps are removed from the running script itself, so it begins at the wanted one. That
    // step must belong to the script, since the loop stops only there.
    auto& steps = *tutorial.GetCurrentTutorial();
    while (steps[0]->m_ActionID != step) steps.erase(steps.begin());
    BridgeEvent::LoadCurrentTutorial();
    Wait(0.1);
  }
  static void PressHand() {
    // The hand needs more than a second before its button can be pressed.
    Wait(1.3);
    Press("m_Button");
    Wait(0.1);
  }

  static inline TutorialManager& tutorial = TutorialManager::Instance();
};

TEST_F(BaseCampTest, LiesInTheLandOfItsArea) {
  // Area and land don't share a number: area 8 lies in Land_2.
  for (const auto& [area, land] : {std::pair{1, "Land_1(Clone)"}, {8, "Land_2(Clone)"}}) {
    Enter(area);
    EXPECT_TRUE(FindObject(land));
  }
  // The stored value is picked up while the map is already shown: 6 + 0.5 * (8 - 6) = 7.
  Preferences::SetFloat("key_cache_camera_size_valueLàng bỏ hoang", 0.5f);
  Wait(1);
  EXPECT_EQ(Camera::Main()->orthographicSize, 7);  // of 6 to 8
  Preferences::Delete("key_cache_camera_size_valueLàng bỏ hoang");
  // Reading the messages also empties the list, so the check below sees just what the press sends.
  Sent();
  Press("ButtonHome");
  EXPECT_EQ(Sent(), Texts{"37 [0]"});
}

// Opponents see no obstacles.
TEST_F(BaseCampTest, NothingStandsWhereFightsTakePlace) {
  for (const int area : {1, 8, 15}) {
    Enter(area);
    // Steps of 0.5 are exact in a float, so both upper ends are reached: 37 columns by 24 rows, or
    // 888 places in each area.
    for (float x = -9; x <= 9; x += 0.5f)
      for (float y = -10; y <= 1.5f; y += 0.5f)
        EXPECT_TRUE(PathFindingManager::Instance().GetNodeFromWorldPoint({x, y})->isWalkable)
            << area << ": " << x << ' ' << y;
    // The wide view without the canvas is for the saved picture alone; nothing below checks it.
    Camera::Main()->orthographicSize = 15;
    FindObject("Canvas")->SetActive(false);
    Wait(0.1);
    SavePicture("land_of_" + Decimal(area));
  }
}

TEST_F(BaseCampTest, HintsLeadToTheBossAndOntoThePad) {
  Quest(StatusType::INPROGRESS, 4);
  RunFrom(TutorialManager::TUT_CAMPAIGN_BOSS, ACT_CAM_BOSS_MOVE_TO_TARGET);
  Wait(6);
  const Vector2 boss = Ref(FindObject("m_PosBoss"))->Position();
  // The player stops beside the boss and not on its very place, so a distance below 0.6 is enough.
  EXPECT_LT((GameContext::Instance().curPlayer->Position() - boss).Length(), 0.6f);
  tutorial.Reset();
  Sent();
  RunFrom(TutorialManager::TUT_CAM_GOTO_TELEPORT, ACT_MOVE_CAM_TO_TELEPORT);
  // The script is over at once, but the walk it began goes on. The message is sent within the next
  // 12 s, when the pad is reached.
  EXPECT_TRUE(tutorial.IsNotTutRunning());
  Wait(12);
  EXPECT_EQ(Sent(), Texts{"21 [0]"});
}

TEST_F(BaseCampTest, BeginnersLearnToFightByThemselves) {
  // The step that led here ends soon after the arrival.
  Quest(StatusType::INPROGRESS, 1);
  // The script starts at the step that leads to the map, and entering again plays the arrival that
  // ends it.
  RunFrom(TutorialManager::TUT_CAMPAIGN, ACT_CAM_CLICK_CAMPAIGN_JOIN_MAP);
  Enter(1);
  Wait(1);
  ASSERT_TRUE(FindComponent<PanelTutorial>());
  const auto listen = [] {
    Wait(0.4);  // it slides in
    // Each press moves the speech on, so the loop works for a speech of any length.
    for (; FindComponent<PanelTutorial>(); Wait(0.1)) Press("m_TextTutorial");
  };
  listen();
  Sent();
  PressHand();
  // The press only asks for the new mode. The lesson goes on after the answer below.
  EXPECT_EQ(Sent(), Texts{"26 [1]"});
  // The way home is hidden during the lesson and comes back once the enemies have fallen.
  EXPECT_FALSE(FindObject("ButtonHome"));
  Answer(IAction::CHANGE_AUTO_MODE, {{1}});
  listen();
  PressHand();
  EXPECT_EQ(Sent(), Texts{"26 [2]"});
  Answer(IAction::CHANGE_AUTO_MODE, {{2}});
  listen();
  EXPECT_TRUE(FindComponent<PopupBlock>());
  Answer(IAction::TUTORIAL_QUEST_UPDATE, {{1, 9}});
  // Nine are too few. The next count is 12 and 10 itself is never reported, so the step must
  // accept 10 or more.
  EXPECT_TRUE(tutorial.IsAt(ACT_CAM_WAIT_TO_CLEAR_10_ENEMY));
  // Several fall at once.
  Answer(IAction::TUTORIAL_QUEST_UPDATE, {{1, 12}});
  Wait(0.1);
  EXPECT_FALSE(FindComponent<PopupBlock>());
  EXPECT_TRUE(FindObject("ButtonHome"));
  EXPECT_EQ(Sent(), Texts{"123"});
  Quest(StatusType::CAN_COLLECT, 1, 12);
  // With the quest ready to collect, the next script starts without any press.
  EXPECT_EQ(tutorial.GetCurrentTutorialKey(), TutorialManager::TUT_COLLECT_QUEST);
}

// They fell before the step came, or in an earlier visit.
TEST_F(BaseCampTest, NobodyWaitsForWhatHasFallen) {
  Quest(StatusType::CAN_COLLECT, 1, 11);
  RunFrom(TutorialManager::TUT_CAMPAIGN, ACT_CAM_WAIT_TO_CLEAR_10_ENEMY);
  // The enemies are already counted, so waiting for more would leave the block on the screen for
  // good.
  EXPECT_TRUE(tutorial.IsNotTutRunning());
  EXPECT_FALSE(FindComponent<PopupBlock>());
  Quest(StatusType::CAN_COLLECT, 4, 11);
  RunFrom(TutorialManager::TUT_CAMPAIGN_BOSS, ACT_CAM_BOSS_WAIT_TO_KILL_BOSS);
  // The boss script has a step after the wait and goes on to it, while the one above ends.
  EXPECT_TRUE(tutorial.IsAt(ACT_COLLECT_QUEST));
}

// The quest's line was pressed before the girl had asked for it.
TEST_F(BaseCampTest, TheNextQuestsSpeechTakesThePlaceOfTheLast) {
  Quest(StatusType::CAN_COLLECT, 1, 12);
  Wait(0.4);
  EXPECT_EQ(TextOf("m_TextTutorial"), Label("TUT_COLLECT_QUEST_1"));
  // The new quest comes while the old speech is still open, and must replace both its text and its
  // script.
  Quest(StatusType::INPROGRESS, 2);
  Wait(0.4);
  EXPECT_EQ(TextOf("m_TextTutorial"), Label("TUT_UP_SKILL_1"));
  Press("m_TextTutorial");
  EXPECT_TRUE(tutorial.IsAt(ACT_HOME_TO_STATS));
}

TEST_F(BaseCampTest, TheMainQuestChoosesTheScript) {
  // Each row sets up a state, reports one quest and names the script that must be current
  // afterwards. In "of another quest", the script for quest 2 is running when quest 3 arrives, so
  // TUT_USE_HP takes over. In "waits for the town", the quest stays 5 and the script is kept.
  const struct {
    const char* why;
    int script, step;  // what runs when the quest comes; for the quest before if it is another
    int questBefore;
    StatusType status;
    int quest, expected;
  } cases[] = {{"none runs", -1, 0, 2, StatusType::INPROGRESS, 2, TutorialManager::TUT_UP_SKILL},
               {"ready", -1, 0, 5, StatusType::CAN_COLLECT, 5, TutorialManager::TUT_COLLECT_QUEST},
               {"later quest", -1, 0, 12, StatusType::INPROGRESS, 12, TutorialManager::kNoScript},
               {"its popup is gone", TutorialManager::TUT_UP_SKILL, ACT_UP_SKILL_CLICK_UP_MAGIC_1,
                2, StatusType::CAN_COLLECT, 2, TutorialManager::TUT_COLLECT_QUEST},
               {"of another quest", TutorialManager::TUT_UP_SKILL, ACT_HOME_TO_STATS, 2,
                StatusType::INPROGRESS, 3, TutorialManager::TUT_USE_HP},
               {"waits for the town", TutorialManager::TUT_SUMMON, ACT_MOVE_HOME_TO_SUMMON, 5,
                StatusType::INPROGRESS, 5, TutorialManager::TUT_SUMMON},
               {"leads home", TutorialManager::TUT_CAMPAIGN_BOSS, ACT_COLLECT_QUEST, 4,
                StatusType::INPROGRESS, 5, TutorialManager::TUT_CAMPAIGN_BOSS}};
  for (const auto& c : cases) {
    Enter(1);
    // The reset comes after entering, so that nothing the last row or the arrival started is still
    // running.
    tutorial.Reset();
    // The earlier quest has to be in place before the script runs, since a change of quest is
    // judged against it.
    StaticData::m_CurMainQuest = Make<QuestTutorialData>();
    StaticData::m_CurMainQuest->m_Id = c.questBefore;
    // A script of -1 means that none runs when the quest arrives.
    if (c.script >= 0) RunFrom(c.script, c.step);
    // The reward was taken.
    if (c.step == ACT_COLLECT_QUEST) BridgeEvent::DoneTutorialAction();
    Quest(c.status, c.quest);
    EXPECT_EQ(tutorial.GetCurrentTutorialKey(), c.expected) << c.why;
  }
}

}  // namespace
