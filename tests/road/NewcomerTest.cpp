// A new player of the local server who does nothing but follow: whatever speaks, points or pays is
// touched, and monsters are fought, until the last quest that has a lesson is done.
#include <chrono>
#include <thread>

#include "base/StaticData.h"
#include "localserver/Quests.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "tests/support/GameStory.h"

namespace {

class NewcomerTest : public GameStory {
 protected:
  NewcomerTest() { realm.fightSpeed = 10; }

  static bool Touch(std::string_view name, int which = 0) try {
    Press(name, which);
    return true;
  } catch (const std::runtime_error&) {
    return false;  // not there, or covered
  }
  // What is there to be touched, the quest's line once it is done.
  static void Follow() {
    for (const char* next : {"m_TextTutorial", "m_CloseButton", "m_Button", "LBL_GO_HOME"})
      if (Touch(next)) return;
    const auto& quest = StaticData::m_CurMainQuest;
    if (quest && quest->m_CurNum >= quest->m_MaxNum) Touch("m_BtnQuestMain");
  }
};

TEST_F(NewcomerTest, IsLedThroughAllLessons) {
  constexpr int kGod = 9;  // the quest in which the first god is fought
  Player& alice = realm.AddPlayer("alice", "pw");
  SignIn(alice);
  session.CreateName("Alice01", 1);
  GameContext::Instance().LogIn(Await<PbLoginGame>(IAction::CREATE_NAME));
  LoadUserData();  // with the first gifts
  session.InitMap(0);
  const auto& progress = alice.Its<MainQuest>();
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(90);
  int lost = 0, turn = 0;
  while (progress.number <= QuestTutorialData::kLastTutorialQuest) {
    Follow();
    // She stands and looks at the god until the first fight is lost.
    if (FindObject("PopupEndGame(Clone)") && progress.number == kGod) ++lost;
    if (FindObject("opponentHealth") && (progress.number != kGod || lost > 0))
      Touch("weapons", ++turn % 5);
    Wait(0.2);
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
    if (std::chrono::steady_clock::now() < end) continue;
    SavePicture("newcomer");
    const auto step = TutorialManager::Instance().GetCurrentTutorialAction();
    FAIL() << "quest " << progress.number << ", step " << (step ? step->m_ActionID : 0) << " in "
           << World::SceneName();
  }
  EXPECT_GT(lost, 0);
}

}  // namespace
