// Between the sign-in and the first room.
#include "base/AssetBundleManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "boot/LoginScene.h"
#include "boot/SDKManager.h"
#include "config/DbManager.h"
#include "engine/Stores.h"
#include "localserver/LocalServer.h"
#include "model/UserModel.h"
#include "net/IAction.h"
#include "proto/UserMessages.h"
#include "tests/support/ScreenTest.h"
#include "tests/support/WebServer.h"
#include "tests/support/Zip.h"

namespace {

using SDKBrumel::SDKManager;
using Texts = std::vector<std::string>;

// Plays the login scene against a local web server that serves the pack list and the info page.
// The fixture points the settings at that server and then loads the scene, so a test begins with
// the sign-in box open. Tests hand a sign-in result straight to the SDK manager and wait for the
// choice of server, or answer the login to the game and gather the requests that loading sends.
// The waiting helpers alternate frames with pauses, as web answers arrive from outside the frame
// loop.
class LoginSceneTest : public ScreenTest {
 protected:
  LoginSceneTest() {
    web.pages["/pack"] = {200, R"({"urlPrefix":"","assets":[]})"};
    web.pages["/info"] = {200, ""};
    const std::string address = web.Address("");
    // The last colon is the one before the port, so an earlier colon in the address does no harm.
    // Both settings must stand before the scene loads.
    Settings::Set("api_vie", address.substr(0, address.rfind(':')));
    Settings::Set("api_vie_port", address.substr(address.rfind(':') + 1));
    World::LoadScene("LoginScene");
    Wait(2.5);  // the box for the sign-in is open, whatever comes lies above it
  }
  ~LoginSceneTest() override { LoadSampleGame(); }  // the scene has put it away

  static void SignIn(int showUpdate) {
    SDKBrumel::SDKSignInResult result;
    result.isSuccess = true;
    result.siginJSONData = Format(
        R"({"status":0,"username":"alice","sessionId":"s","isTest":false,"cp":"test",
            "showUpdate":{0},"latestVersion":"2.1","servers":[{"id":1,"name":"S1","status":1,
            "screenName":"Alice","avatar":"none"}]})",
        showUpdate);
    SDKManager::Instance().OnSDKActionResultReceived(result);
    Wait(0.5);
  }
  // Whether the player comes to the choice of the server.
  static bool Arrives() {
    // Ends at the first sight of the box; a false answer costs all 300 frames.
    for (int i = 0; i < 300; ++i) {
      Frame();
      WebServer::Pause();
      if (FindObject("m_BoxServers")) return true;
    }
    return false;
  }
  void LogIn(const std::string& name) {
    PbLoginGame login;
    login.user = Make<PbUser>();
    login.user->name = name;
    Answer(IAction::LOGIN_GAME, login);
  }
  // Logs in to the game; answers what is sent up to the wish for a room.
  Texts Load() {
    // Drops what was sent earlier, so that the result holds the requests of this loading alone.
    Sent();
    LogIn("Alice01");
    return AwaitLoading();
  }
  Texts AwaitLoading() {
    Texts sent;
    // A complete loading sends four requests, the last being the wish for a room. One that gets
    // stuck ends after 3000 frames with fewer.
    for (int i = 0; i < 3000 && sent.size() < 4; ++i) {
      Frame();
      WebServer::Pause();
      for (auto& request : Sent()) sent.push_back(request);
    }
    return sent;
  }
  WebServer web;
};

TEST_F(LoginSceneTest, AnUpdateIsOfferedOrForced) {
  SignIn(Kaivern::Login::LoginScene::UPDATE_FORCE);
  EXPECT_TRUE(Contains(TextOf("m_TextMessage"), "2.1"));
  Press("m_ButtonAction1");
  EXPECT_FALSE(Arrives());
  EXPECT_TRUE(FindObject("m_ButtonAction1"));  // once more
  SignIn(Kaivern::Login::LoginScene::UPDATE_RECOMMEND);
  // Until the player has decided about the update, not even the pack list is asked for.
  EXPECT_EQ(web.RequestCount(), 0);
  Press("m_ButtonAction2");
  EXPECT_TRUE(Arrives());
}

TEST_F(LoginSceneTest, OnTheWayToAnotherServerTheAccountSignsInByItself) {
  // The number counts requests since the server started, hence 1 and then 2 below. More parameters
  // may follow the password.
  const auto awaitSignIn = [this](int number) {
    for (int i = 0; i < 300 && web.RequestCount() < number; ++i) {
      Frame();
      WebServer::Pause();
    }
    EXPECT_TRUE(web.LastQuery().starts_with("username=alice&password=secret&")) << number;
  };
  Press("m_FieldUsername");
  Write("alice");
  Press("m_FieldPwd");
  Write("secret");
  Press("LBL_LOGIN", 1);  // and doesn't want to be remembered
  awaitSignIn(1);
  // With this flag the new scene signs in without a press. The scene has to take the flag back, or
  // the next visit would sign in by itself too.
  StaticData::isChangeServeMode = true;
  World::LoadScene("LoginScene");
  awaitSignIn(2);
  EXPECT_FALSE(StaticData::isChangeServeMode);
  Preferences::Clear();
}

TEST_F(LoginSceneTest, ABrokenListIsAskedForAgain) {
  // The status is still 200, so the failure comes from reading the list and not from the network.
  web.pages["/pack"] = {200, "<html>"};
  SignIn(Kaivern::Login::LoginScene::UPDATE_NONE);
  EXPECT_FALSE(Arrives());
  EXPECT_EQ(TextOf("m_TextMessage"), Label("MSG_DATA_LOADING_ERROR"));
  Press("m_ButtonAction1");
  EXPECT_FALSE(Arrives());
  // One request from the sign-in and one from the button; nothing is repeated unasked.
  EXPECT_EQ(web.RequestCount(), 2);
}

TEST_F(LoginSceneTest, ABrokenScriptDoesNotStopTheLoading) {
  auto& bundles = AssetBundleManager::GetInstance().m_DictAssetBundle;
  bundles[AssetBundleManager::BUNDLE_SCRIPTS_LUA_SIGNATURE] =
      Bundle::Open(MakeZip({{"broken.lua.txt", "abc"}}));
  EXPECT_EQ(Load(), (Texts{"100", "639", "51", "21 [0]"}));
  EXPECT_EQ(Logged(LogLevel::ERROR), (Texts{"The script broken.lua does not decipher"}));
  bundles.clear();
}

TEST_F(LoginSceneTest, WhoLogsInAgainAsTheLoadingEndsFindsAllTables) {
  const CommonVector town({0, -1, 1, 0, 0, 0});
  EXPECT_EQ(Load().back(), "21 [0]");
  LogIn("Alice01");
  // This answer belongs to the first loading. It must not open the town while the second loading
  // is still under way, so the scene stays.
  Answer(IAction::INIT_MAP, town);  // what the first loading has asked for
  EXPECT_EQ(AwaitLoading().back(), "21 [0]");
  EXPECT_EQ(World::SceneName(), "LoginScene");
  Answer(IAction::USER_DATA_INFO, PbUserData());
  for (int twice = 0; twice < 2; ++twice) Answer(IAction::INIT_MAP, town);
  Wait(2);
  EXPECT_EQ(World::SceneName(), "HomeScene");
  EXPECT_FALSE(DbManager::GetInstance()->listComboWeapon.empty());
}

TEST_F(LoginSceneTest, ALostConnectionBeginsTheSceneAnew) {
  GameContext::Instance().mUser = Make<UserModel>();
  GameContext::Instance().mUser->screenName = "Alice";
  // A mark in the old scene: once it is gone, the scene has really been loaded anew.
  GameObject::New("Old");
  Game::ProcessKEvent(IAction::LOGIN_REQUIRE);
  Wait(1);
  EXPECT_FALSE(FindObject("Old"));
  EXPECT_FALSE(FindObject("m_TextMessage"));
}

TEST_F(LoginSceneTest, ACharacterIsMadeOnceThoughItsAnswerWasLost) {
  constexpr std::string_view kPopup = "PopupCreateCharacter(Clone)";
  // An empty name means that the account has no character yet.
  LogIn("");
  EXPECT_TRUE(FindObject(kPopup));
  LogIn("Alice01");
  Frame();
  EXPECT_FALSE(FindObject(kPopup));
}

TEST_F(LoginSceneTest, AServerThatKeepsSilentIsLeft) {
  const LocalServer server;  // without any answer
  // A reference to the game's own member, so the last check sees whatever session the game holds
  // by then.
  const auto& session = Game::Instance().session;
  session->Connect("127.0.0.1", server.GamePort());
  // Outlasts the time the scene grants the server for an answer.
  Wait(10.5);
  EXPECT_EQ(TextOf("m_TextMessage"), Label("MSG_SERVER_CONNECTION_FAILED"));
  Load();  // the login is answered after all, the wish for a room isn't
  EXPECT_FALSE(FindObject("PopupMessage(Clone)"));
  EXPECT_TRUE(FindObject("m_SliderProgres"));
  // A toast does arrive from the server, but it isn't the room, and the failure is still told.
  Answer(IAction::MSG_TOAST, CommonVector({0}, {"news"}));
  Wait(10.5);
  EXPECT_EQ(TextOf("m_TextMessage"), Label("MSG_SERVER_CONNECTION_FAILED"));
  Press("m_ButtonAction1");
  Wait(1);
  EXPECT_FALSE(FindObject("m_SliderProgres"));
  EXPECT_FALSE(session->IsSocketConnected());
}

}  // namespace
