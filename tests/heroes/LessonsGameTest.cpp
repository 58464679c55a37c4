// A newcomer is taught on the local server, as the main quests pay what it takes.
#include "localserver/Quests.h"
#include "model/TutorialManager.h"
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

class LessonsGameTest : public GameStory {
 protected:
  LessonsGameTest() : alice(realm.AddPlayer("alice", "pw")) {
    SignIn(alice);
    session.CreateName("Alice01", 1);
    ear.Await(IAction::CREATE_NAME);
  }
  // With the reward of the quest before.
  void Begin(int quest, const List<std::int64_t>& reward) {
    alice.Its<MainQuest>().number = quest;
    alice.Receive(reward);
    SignIn(alice);
    TutorialManager::Instance().SetCurrentTutorial(quest);
    std::erase_if(*TutorialManager::Instance().GetCurrentTutorial(),
                  [](const auto& step) { return step->m_ActionID == TutorialAction::ACT_NPC_SAY; });
    EnterScene();
  }
  void FollowHand(int answer) {
    Wait(1.5);
    Press("m_Button");
    Wait(0.3);
    ear.Await(answer);
  }
  // The last hand leads out of the screen, and the quest is done.
  void Leave(int needed) {
    FollowHand(IAction::TUTORIAL_QUEST_STATUS);
    EXPECT_FALSE(TutorialManager::Instance().GetCurrentTutorialAction());
    auto& quests = alice.Its<MainQuest>();
    EXPECT_EQ(quests.counts[quests.number], needed);
  }

  Player& alice;
};

TEST_F(LessonsGameTest, StatsAreRaisedWithPointsAndEnergy) {
  Begin(2, {6, 70, 300});
  const auto power = alice.user.power;
  Screens::PopupStats();
  Frame();
  ear.Await(IAction::LEVEL_STAT_STATUS);
  for (int row = 0; row < 3; ++row) FollowHand(IAction::LEVEL_STAT_STATUS);
  FollowHand(IAction::GOLD_STAT_STATUS);  // the other tab
  for (int row = 0; row < 3; ++row) FollowHand(IAction::GOLD_STAT_STATUS);
  Wait(1.5);
  Press("m_Button");  // the sheet
  Leave(3);
  EXPECT_GT(alice.user.power, power);
  EXPECT_EQ(alice.data.numPointLevel, 0);
  session.UpgradeLevelStat(1, 1);
  ear.Await(IAction::MSG_TOAST);
}

TEST_F(LessonsGameTest, TenStonesAreDrawn) {
  Begin(5, {6, 39, 10});
  Screens::PopupSummon();
  ear.Await(IAction::GACHA_STATUS);
  FollowHand(IAction::GACHA_SUM_STONE);
  Wait(6);
  Press("m_Button");  // takes the cards
  Leave(1);
}

}  // namespace
