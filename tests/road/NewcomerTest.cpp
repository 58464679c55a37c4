// A new player of the local server who does nothing but follow: whatever speaks, points or pays is
// touched, until the last quest that has a lesson is done.
#include <chrono>
#include <thread>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "localserver/Quests.h"
#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "model/GameConfigModel.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "net/XSocket.h"
#include "shell/Utils.h"
#include "tests/support/Ear.h"
#include "tests/support/Project.h"
#include "tests/support/ScreenTest.h"

namespace {

class NewcomerTest : public ScreenTest {
 protected:
  NewcomerTest() : realm({NewFolder(), ProjectFolder() / "assets"}) { realm.fightSpeed = 4; }
  ~NewcomerTest() override { session.DisconnectSocket(); }

  template <class T>
  T Await(int id) {
    const Bytes data = ear.Await(id);
    return XSocket::parse<T>(&data);
  }
  void Arrive() {
    auto& context = GameContext::Instance();
    context.m_Session = alice.session;
    session.Connect("127.0.0.1", realm.server.GamePort());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    session.LoginGame("alice", 1, 0);
    context.gameConfig = Make<GameConfigModel>(Await<ListCommonVector>(IAction::GAME_CONFIG));
    context.LogIn(Await<PbLoginGame>(IAction::LOGIN_GAME));
    session.CreateName("Alice01", 1);
    context.LogIn(Await<PbLoginGame>(IAction::CREATE_NAME));
    session.SendUserData();
    context.mUserData = Make<UserDataModel>(Await<PbUserData>(IAction::USER_DATA_INFO));
    session.InitMap(0);
  }
  static bool Touch(std::string_view name, int which = 0) try {
    Press(name, which);
    return true;
  } catch (const std::runtime_error&) {
    return false;  // not there, or covered
  }

  Realm realm;
  Player& alice = realm.AddPlayer("alice", "pw");
  Ear ear;
  XSocket& session = *(Game::Instance().session = Make<XSocket>());
};

TEST_F(NewcomerTest, IsLedThroughAllLessons) {
  auto& quest = alice.Its<MainQuest>();
  const int first = std::atoi(getenv("FIRST") ? getenv("FIRST") : "1");
  quest.number = first;
  alice.data.tutorial = first - 1;
  alice.Receive({BonusModel::BONUS_SHARD, 2, 1, 50});
  Arrive();
  const auto start = std::chrono::steady_clock::now();
  auto last = start;
  int number = first;
  std::string trace;
  int throws = 0;
  while (quest.number <= first) {
    if (quest.number != number) {
      number = quest.number;
      last = std::chrono::steady_clock::now();
      std::printf("=== quest %d after %.1f s\n", number,
                  std::chrono::duration<double>(last - start).count());
      trace.clear();
    }
    for (const char* next : {"m_TextTutorial", "m_CloseButton", "m_Button", "ButtonQuest", "LBL_GO_HOME"})
      if (Touch(next)) {
        trace += std::string(" ") + next;
        break;
      }
    if (FindObject("opponentHealth")) Touch("weapons", ++throws % 5);
    Wait(0.2);
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
    if (std::chrono::steady_clock::now() - last > std::chrono::seconds(40)) {
      SavePicture("newcomer_stuck");
      const auto step = TutorialManager::Instance().GetCurrentTutorialAction();
      FAIL() << "quest " << number << " in " << World::SceneName() << " step "
             << (step ? step->m_ActionID : 0) << trace;
    }
  }
}

}  // namespace
