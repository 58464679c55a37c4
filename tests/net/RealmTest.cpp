#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Stores.h"
#include "localserver/Realm.h"
#include "net/HttpSender.h"
#include "net/IAction.h"
#include "net/NetworkController.h"
#include "net/XSocket.h"
#include "shell/GameContext.h"
#include "tests/support/Ear.h"
#include "tests/support/EngineTest.h"

namespace {

// The client's own requests, against the game that the local server plays.
class RealmTest : public EngineTest {
 protected:
  RealmTest() : realm({folder, "assets"}) {
    NetworkController::Instance();
    Settings::Set("api_vie", "http://127.0.0.1");
    Settings::Set("api_vie_port", Decimal(realm.server.WebPort()));
    HttpSender::ChangeMode(0);
  }
  ~RealmTest() override { session.DisconnectSocket(); }

  Json AwaitJson(int id) { return Json::Parse(ear.Await(id)); }
  template <class T>
  T Await(int id) {
    const Bytes data = ear.Await(id);
    return XSocket::parse<T>(&data);
  }
  void SignIn(const std::string& name, const std::string& password) {
    web.Login(name, password);
    const Json account = AwaitJson(IAction::LOGIN);
    ASSERT_EQ(account["status"].Int(), 0);
    GameContext::Instance().m_Session = account["sessionId"].Text();
    const Json server = account["servers"][0];
    session.Connect(server["address"].Text(), server["port"].Int());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    session.LoginGame(name, server["id"].Int(), 0);
  }

  const std::string folder = NewFolder();
  Realm realm;
  Ear ear;
  HttpSender web;
  XSocket session;
};

TEST_F(RealmTest, LeadsANewPlayerIntoTheTown) {
  web.Register("Alice", "p w&", "");
  EXPECT_EQ(AwaitJson(IAction::REGISTER)["status"].Int(), 0);
  web.Login("alice", "wrong");
  EXPECT_EQ(AwaitJson(IAction::LOGIN)["status"].Int(), 1);

  SignIn("alice", "p w&");
  EXPECT_EQ(Await<ListCommonVector>(IAction::GAME_CONFIG).aVector.size(), 4u);
  EXPECT_EQ(Await<CommonVector>(IAction::BATTLE_CONFIG).aLong.size(), 25u);
  const auto login = Await<PbLoginGame>(IAction::LOGIN_GAME);
  EXPECT_EQ(login.user->name, "");
  GameContext::Instance().m_Session = login.session;

  session.CreateName("Alice01", 3);
  EXPECT_EQ(Await<PbLoginGame>(IAction::CREATE_NAME).user->avatar[2], 3);
  session.SendUserData();
  EXPECT_EQ(Await<PbUserData>(IAction::USER_DATA_INFO).aHero[0].heroId, 3);
  session.GetListPackPuchased();
  Await<CommonVector>(IAction::EVENT_LIST_PACK);
  session.BuffInfo();
  EXPECT_EQ(Await<CommonVector>(IAction::BUFF_INFO).aLong.size(), 4u);
  session.InitMap(0);
  EXPECT_EQ(Await<CommonVector>(IAction::INIT_MAP).aLong, (List<std::int64_t>{0, -1, 1, 0, 0, 0}));
}

TEST_F(RealmTest, PlaysTheFirstQuest) {
  realm.killSeconds = 0;
  realm.AddPlayer("alice", "pw").user.name = "Alice01";
  SignIn("alice", "pw");
  GameContext::Instance().m_Session = Await<PbLoginGame>(IAction::LOGIN_GAME).session;

  session.TutorialQuestStatus();
  const auto quest = Await<CommonVector>(IAction::TUTORIAL_QUEST_STATUS);
  EXPECT_EQ(quest.aLong, (List<std::int64_t>{1, 1, 0, 10, -1, 1}));
  EXPECT_EQ(quest.aString[1], "[1,500]");
  session.InitMap(RoomType::CAMPAIGN, 1);
  EXPECT_EQ(Await<CommonVector>(IAction::INIT_MAP).aLong, (List<std::int64_t>{1, 1, 1, 0, 0, 0}));
  session.ChangeAutoMode(AutoMode::MOVE_ATTACK);
  EXPECT_EQ(Await<CommonVector>(IAction::CHANGE_AUTO_MODE).aLong[0], 2);
  for (int fallen = 1; fallen <= 10; ++fallen)
    EXPECT_EQ(Await<CommonVector>(IAction::TUTORIAL_QUEST_UPDATE).aLong[1], fallen);
  session.TutorialQuestReceive();
  EXPECT_EQ(Await<CommonVector>(IAction::TUTORIAL_QUEST_RECEIVE).aLong,
            (List<std::int64_t>{1, 10'500, 500}));
}

TEST_F(RealmTest, ServesTheBundlesOfItsFolder) {
  WriteFile(folder + "/120-Scripts.zip", "zipped");
  web.RequestAssetBundleInfo();
  const Json list = AwaitJson(IAction::REQUEST_LIST_ASSEST_BUNDLE);
  const Json bundle = list["assets"][0];
  EXPECT_EQ(bundle["id"].Int(), 120);
  EXPECT_EQ(bundle["name"].Text(), "Scripts");
  EXPECT_EQ(bundle["s"].Int(), 6);
  web.SendURL(IAction::BULLETIN_INFO, list["urlPrefix"].Text() + bundle["file"].Text());
  EXPECT_EQ(ear.Await(IAction::BULLETIN_INFO), "zipped");
}

TEST_F(RealmTest, AnswersWhateverIsAsked) {
  realm.AddPlayer("alice", "pw");
  SignIn("alice", "pw");
  session.LuckySpinStatus();
  EXPECT_EQ(Await<CommonVector>(IAction::MSG_TOAST).aString[0], "Tính năng này chưa có.");
}

}  // namespace
