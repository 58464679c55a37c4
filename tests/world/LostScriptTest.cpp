/*
 * Breaks the connection at each step of each tutorial script and checks that a player who comes
 * home is told how to go on. ComeHome() sets up the state that such a break leaves and loads the
 * town; IsLed() then lets time pass, answers requests for the quest, and looks for a sign of
 * guidance. Both share the quest that is to be told and a counter of popups and found ways. Two
 * more tests cover players whose scripts are behind them.
 */
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "shell/BridgeEvent.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "ui/tutorial/HandTutorial.h"
#include "ui/tutorial/PanelTutorial.h"

namespace {

using Manager = TutorialManager;

class LostScriptTest : public ScreenTest {
 protected:
  LostScriptTest() {
    // The popup of offline gains is only counted; returning null keeps it from opening.
    Lead(Screens::PopupEventAFK, [this] { return ++popups_, nullptr; });
  }

  // The line breaks at this step of a script, and the player comes home.
  void ComeHome(int script, int step, const QuestTutorialData& quest) {
    // The quest is kept twice: as the one the game remembers, and as the one TellQuest() gives
    // when it is asked for.
    quest_ = quest;
    StaticData::m_CurMainQuest = Make<QuestTutorialData>(quest);
    GameContext::Instance().mUserData->currTutorialId = script == Manager::TUT_WELCOME ? 0 : script;
    Manager::Instance().SetCurrentTutorial(script);
    auto& steps = *Manager::Instance().GetCurrentTutorial();
    // Drops the steps already done from the manager's own list, so the script goes on at the
    // wanted one. With step 2 of a script of five, three are left.
    steps.erase(steps.begin(), steps.begin() + step);
    StaticData::m_IsShowPopupAfk = true;
    popups_ = 0;
    Answer(IAction::CONNECT_SOCKET_SUCCESS, {});
    World::LoadScene("HomeScene");
    Wait(1.2);
    // Set only after the scene has loaded and settled, so ways found during the loading are not
    // counted.
    StaticData::m_FindingPathCb = [this](const auto&) { ++popups_; };
  }
  // Whether anything tells the player how to go on.
  bool IsLed() {
    // Looks ten times a second for about three seconds, and stops at the first sign. A popup, a
    // speech, a hand, a way or a teleport request will do.
    for (double time = 0; time < 3; time += 0.1) {
      Wait(0.1);
      if (popups_ > 0 || FindComponent<PanelTutorial>() || FindComponent<PanelTutorialKeyHole>() ||
          !Game::Instance().popupActive.empty())
        return true;
      for (const auto& request : Sent()) {
        if (request.starts_with("126 [1,")) return true;
        // The server's part: a game that asks for its quest gets it, and may show the way in one
        // of the next rounds. Unanswered, it would seem to be stuck.
        if (request == "123") TellQuest();
      }
    }
    return false;
  }

  int popups_ = 0;  // and ways

 private:
  void TellQuest() {
    Answer(IAction::TUTORIAL_QUEST_STATUS,
           {{static_cast<int>(quest_.m_Status), quest_.m_Id, 3, 10, -1, quest_.m_QuestType},
            {"Title", "[1,500]"}});
  }

  QuestTutorialData quest_;
};

TEST_F(LostScriptTest, TheTownGoesOnWhereverTheLineBroke) {
  for (int script = Manager::TUT_WELCOME; script <= Manager::TUT_COLLECT_QUEST; ++script)
    for (const auto status : {StatusType::INPROGRESS, StatusType::CAN_COLLECT}) {
      QuestTutorialData quest;
      // Gives each script the quest of the same number, with 1 for script 0. Scripts beyond the
      // tutorial quests get 14, and the collecting script gets 5; this last line has to come after
      // the other to win.
      quest.m_Id = script == 0 ? 1 : script;
      quest.m_Status = status;
      quest.m_QuestType = script == Manager::TUT_COMBINE_SHARD_MONSTER
                              ? QuestTutorialData::TYPE_COMBINE_MONSTER
                              : 1;
      if (script > QuestTutorialData::kLastTutorialQuest) quest.m_Id = 14;
      if (script == Manager::TUT_COLLECT_QUEST) quest.m_Id = 5;
      // The script is loaded here only to count its steps. ComeHome() shortens the list, so the
      // count is taken before, and each round loads the script anew.
      Manager::Instance().SetCurrentTutorial(script);
      const int steps = Size(*Manager::Instance().GetCurrentTutorial());
      for (int step = 0; step < steps; ++step) {
        ComeHome(script, step, quest);
        EXPECT_TRUE(IsLed()) << script << ", step " << step << ", status "
                             << static_cast<int>(status);
      }
    }
}

TEST_F(LostScriptTest, TheQuestsLineTeachesWhatWasAnnouncedWhenTheLineBroke) {
  const CommonVector quest({1, 19, 0, 1, -1, QuestTutorialData::TYPE_TOWER}, {"Title", "[1,500]"});
  GameContext::Instance().mUserData->currTutorialId = -1;
  // The same quest is told on two visits. The first announces the new feature, the second no
  // longer does, and neither begins the lesson by itself; it starts only when the quest line is
  // pressed.
  for (const bool isAnnounced : {true, false}) {
    World::LoadScene("HomeScene");
    Wait(1.2);
    Answer(IAction::TUTORIAL_QUEST_STATUS, quest);
    Wait(0.5);
    EXPECT_EQ(FindObject("PopupUnlockFeature(Clone)") != nullptr, isAnnounced);
    EXPECT_FALSE(Manager::Instance().IsLesson());
  }
  Press("m_BtnQuestMain");
  EXPECT_TRUE(Manager::Instance().IsAt(TutorialAction::ACT_MOVE_HOME_TO_TOWER));
}

TEST_F(LostScriptTest, WhoHasNoQuestLeftIsShownWhatGatheredOffline) {
  GameContext::Instance().mUserData->currTutorialId = -1;
  StaticData::m_IsShowPopupAfk = true;
  World::LoadScene("HomeScene");
  Wait(1.2);
  // Status 0 with id 0 says that no quest is left. The popup that otherwise waits for the tutorial
  // must then come, and exactly once.
  Answer(IAction::TUTORIAL_QUEST_STATUS, {{0, 0, 0, 0, -1, 0}, {"", ""}});
  EXPECT_EQ(popups_, 1);
}

}  // namespace
