// Signing in: with an account of the game, through the browser, with another service.
#include "base/CacheManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SettingManager.h"
#include "boot/DeepLink.h"
#include "boot/SDKManager.h"
#include "boot/SDKNativeBase.h"
#include "boot/SignInManager.h"
#include "engine/Input.h"
#include "engine/Stores.h"
#include "model/UserModel.h"
#include "net/HttpSender.h"
#include "net/IAction.h"
#include "tests/support/Ear.h"
#include "tests/support/ScreenTest.h"
#include "tests/support/WebServer.h"

namespace {

using SDKBrumel::SDKManager;

// Signs in by the account box, by a link from the browser, by Google and by messages of the native
// side, and checks what is asked of the web server and what is handed on. The fixture forgets the
// saved account, directs the settings to a local server and gathers each sign-in result in a list.
// Requests go out for real, but that server has no page for them; tests play the answers
// themselves by raising the event that a reply would raise.
class SignInTest : public ScreenTest {
 protected:
  SignInTest() {
    Preferences::Clear();
    SettingManager::SavePassword("");
    const std::string address = web.Address("");
    Settings::Set("api_home", address.substr(0, address.rfind(':')));
    Settings::Set("api_home_port", address.substr(address.rfind(':') + 1));
    HttpSender::ChangeMode(1);
    sdk.SDKSignInResultHandler = [this](const auto& result) {
      accounts.push_back(result.siginJSONData);
    };
  }
  // The handler holds a pointer to this fixture, while the SDK manager lives on.
  ~SignInTest() override { sdk.SDKSignInResultHandler = nullptr; }

  void Open() {
    sdk.SDKDoSignIn();
    Wait(0.5);
  }
  // Fields of the same name are told apart by their place, counted from 0.
  void Fill(std::string_view field, std::string_view text, int which = 0) {
    Press(field, which);
    Write(text);
  }
  // The query of the next request; this server knows no answer to any.
  std::string Asked() {
    // The failure is the sign that the request has reached its end; a look at the query before it
    // could find an older one.
    ear_.Await(IAction::SERVICE_ERRROR_NETWORK);
    return web.LastQuery();
  }
  void Tell(int service, const std::string& json) {
    Game::ProcessKEvent(service, json);
    // Gives boxes and toasts a frame to open or close.
    Frame();
  }

  WebServer web;
  SDKManager& sdk = SDKManager::Instance();
  std::vector<std::string> accounts;

 private:
  Ear ear_;
};

TEST_F(SignInTest, ARefusalKeepsTheBoxAndSuccessClosesIt) {
  Open();
  sdk.SDKDoSignIn();  // no second box
  Press("LBL_LOGIN", 1);
  Frame();
  EXPECT_EQ(TextOf("PopupToast(Clone)"), "Hãy nhập tên tài khoản và mật khẩu");

  Fill("m_FieldUsername", " Alice ");
  // Tab leads from the name to the password, and Return sends the form.
  Input::PushKey(Key::TAB, true);
  Write(" p W ");
  Input::PushKey(Key::RETURN, true);
  // Both texts lose their outer spaces, but only the name is put in small letters. The space
  // within the password becomes a plus sign.
  EXPECT_EQ(Asked().rfind("username=alice&password=p+W&", 0), 0u);
  EXPECT_EQ(SettingManager::GetUsername(), "alice");
  EXPECT_EQ(SettingManager::GetPassword(), "") << "only when the player wants it";

  Tell(IAction::LOGIN, "<html>");
  Tell(IAction::LOGIN, R"({"status":1,"desc":"no"})");
  EXPECT_TRUE(FindObject("PopupInGameSignIn(Clone)"));
  Tell(IAction::LOGIN, R"({"status":0,"isTest":true})");
  EXPECT_FALSE(FindObject("PopupInGameSignIn(Clone)"));
  EXPECT_TRUE(GameContext::Instance().cpTest);
  // The refusal is handed on as well as the success; the page that is no JSON reaches nobody.
  EXPECT_EQ(accounts, (std::vector<std::string>{R"({"status":1,"desc":"no"})",
                                                R"({"status":0,"isTest":true})"}));
  Open();
  EXPECT_EQ(TextOf("m_FieldUsername"), "alice");
}

TEST_F(SignInTest, RegistrationTellsTheFirstMistake) {
  // The toast is the label of the expected complaint; empty means that the registration is sent.
  struct Case {
    std::string name, password, again, toast;
  };
  const std::string long25(25, 'a');
  // The cases fix the order of the checks: length of the name, length of the password, equality of
  // the two passwords, then the characters of each. The name abc comes with unequal passwords, yet
  // the name is complained about. A length of 25 is the limit, and 26 is refused. Outer spaces
  // don't count, so the last case passes.
  for (const Case& c : {Case{"abc", "secret", "other", "MSG_RULE_USERNAME"},
                        Case{long25 + "a", "secret", "other", "MSG_RULE_USERNAME"},
                        Case{"alice", long25 + "a", long25 + "a", "MSG_RULE_PASSWORD"},
                        Case{"alice", "secret", "Secret", "MSG_PASSWORD_ERROR"},
                        Case{"ab_cd", "abc", "abc", "MSG_RULE_PASSWORD"},
                        Case{"ab_cd", "secret", "secret", "MSG_RULE_USERNAME_1"},
                        Case{"alice", "pa ss", "pa ss", "MSG_RULE_PASSWORD_1"},
                        Case{"alice", "mật khẩu", "mật khẩu", "MSG_RULE_PASSWORD_1"},
                        Case{" " + long25.substr(1), " secret ", "secret", ""}}) {
    // A new scene takes away the box and the toast of the case before.
    EnterScene();
    Open();
    Press("LBL_REGISTER");
    Fill("m_FieldUsername", c.name);
    Fill("m_FieldPwd1", c.password);
    Fill("m_FieldPwd2", c.again);
    Press("LBL_REGISTER", 1);
    Frame();
    if (c.toast.empty())
      EXPECT_EQ(Asked().rfind("username=aaaa", 0), 0u) << c.name;
    else
      EXPECT_EQ(TextOf("PopupToast(Clone)"), Label(c.toast)) << c.name << c.password;
  }
}

TEST_F(SignInTest, ANewAccountIsReadyToSignIn) {
  Open();
  Press("LBL_REGISTER");
  Fill("m_FieldUsername", "Bob77");
  Fill("m_FieldPwd1", "secret");
  Tell(IAction::REGISTER, R"({"status":1,"desc":"taken"})");
  EXPECT_EQ(TextOf("PopupToast(Clone)"), "taken");
  Tell(IAction::REGISTER, R"({"status":0})");
  // The name stands in the box as it was typed; it turns into small letters on its way to the
  // server.
  EXPECT_EQ(TextOf("m_FieldUsername"), "Bob77");
  EXPECT_EQ(TextOf("m_FieldPwd"), "") << "kept, but not shown";
  EXPECT_EQ(SettingManager::GetPassword(), "secret");

  Wait(3);  // for the toasts to go
  Press("LBL_REMEMBER_ME");

  EnterScene();
  Open();
  Press("LBL_LOGIN", 1);
  // Nothing was typed in this scene: name and password come from the settings.
  EXPECT_EQ(Asked().rfind("username=bob77&password=secret&", 0), 0u);
  Wait(0.5);
  Press(Label("LBL_OK"));  // the box that tells of the failure
  Wait(0.5);
  // The second press takes the wish back, and the saved password goes with it.
  Press("LBL_REMEMBER_ME");
  EXPECT_EQ(SettingManager::GetPassword(), "");
}

TEST_F(SignInTest, OnlyTheBrowserThatWasOpenedForItSignsIn) {
  Open();
  const auto activate = [&](const char* address) { DeepLink::onActivated.Invoke(address); };
  activate("kaivern://signin?token=unasked");
  // This mark says that the game itself has opened the browser; without it the link above was
  // ignored.
  CacheManager::SetPrefInt("key_web_sign_in", 1);
  // A link without a token doesn't use up the mark, as the next one still signs in.
  activate("kaivern://signin?x=1");
  activate("https://game.example/signin?x=1&token=a%2Fb+c#end");
  // The token is passed on as it stood in the link, neither decoded nor encoded again, and ends
  // before the # sign.
  EXPECT_EQ(Asked().rfind("accessToken=a%2Fb+c&", 0), 0u);
  activate("kaivern://signin?token=again");
  Wait(0.1);
  // The successful link has used up the mark, so the last one asks for nothing.
  EXPECT_EQ(web.RequestCount(), 1);
}

TEST_F(SignInTest, GoogleAnswersTheLoginScene) {
  struct Service : GoogleSignIn {
    Result result;
    int signedOut = 0;
    void SignIn(const Configuration&, const std::function<void(const Result&)>& done) override {
      // Answers at once, so the login is over when LoginWithGoogle returns.
      done(result);
    }
    void SignOut() override { ++signedOut; }
  };
  const auto service = Make<Service>();
  const auto usual = std::exchange(GoogleSignIn::service, service);
  const auto manager = SignInManager::Instance();
  std::string code;
  int loggedOut = 0;
  manager->LoginDoneCb = [&](const LoginInforResult& result) { code = result.TokenOrCode; };
  manager->LogOutDoneCb = [&] { ++loggedOut; };

  service->result = {GoogleSignIn::Status::CANCELLED, "closed", "", "", ""};
  manager->LoginWithGoogle();
  // The login was cancelled, so there is nobody to sign out and the service isn't troubled.
  manager->LogOut();
  EXPECT_EQ(service->signedOut, 0);
  EXPECT_EQ(Logged(LogLevel::ERROR).back(), "Cancelled: closed");
  service->result = {GoogleSignIn::Status::SUCCEEDED, "", "Alice", "7", "code-1"};
  manager->LoginWithGoogle();
  manager->LogOut();
  // The second call finds nobody signed in; both counters below stay at 1.
  manager->LogOut();
  EXPECT_EQ(code, "code-1");
  EXPECT_EQ(service->signedOut, 1);
  EXPECT_EQ(loggedOut, 1);
  // The service is shared, so the usual one has to return. Failed expectations don't leave the
  // test early, and this line is still reached.
  GoogleSignIn::service = usual;
}

TEST_F(SignInTest, NativeMessages) {
  struct Accounts : SDKQvex::SDKNativeBase {
    using SDKNativeBase::SDKNativeBase;
    void DoInit() override {}
    void DoSignIn() override {}
    void DoSignOut() override {}
    void DeleteAccount() override {}
  };
  std::vector<std::string> results;
  const Accounts accounts([&](const SDKBrumel::SDKActionResult& result) {
    results.push_back(result.actionId + (result.isSuccess ? " yes" : " no"));
  });
  const auto processor = SDKQvex::QvexNativeDataProcessor::Instance();
  // Eight messages give five results. Success is the exact text "true", so "True" counts as a
  // failure, and so does missing data. The tracking message and the torn one give no result, and
  // the successful sign-in shows in the user model instead.
  for (const char* message :
       {R"({"action":"init_sdk","data":{"success":"true"}})",
        R"({"action":"init_sdk","data":{"success":"True"}})",
        R"({"action":"sign_out","data":{"success":"true"}})", R"({"action":"delete_account"})",
        R"({"action":"make_tracking","data":{"success":"true"}})",
        R"({"action":"sign_in","data":{"success":"false"}})", R"({"access_token":"secret-token)",
        R"({"action":"sign_in","data":{"success":"true","user_id":"9007199254740993",
            "user_name":"Ann","access_token":"secret-token"}})"})
    processor->HandleNativeData(message);
  EXPECT_EQ(results, (std::vector<std::string>{"init_sdk yes", "init_sdk no", "sign_out yes",
                                               "delete_account no", "sign_in no"}));
  // One more than 2 to the power of 53, which a double can't hold: read as a floating number, the
  // id would end in 2.
  EXPECT_EQ(GameContext::Instance().mUser->sdkUserId, 9007199254740993);
  EXPECT_EQ(Logged(LogLevel::ERROR).size(), 2u);
  // Both the torn message and the good one carry the token, and neither may bring it into the log.
  for (const auto& line : Logged(LogLevel::INFORMATION))
    EXPECT_FALSE(Contains(line, "secret-token")) << line;
}

TEST_F(SignInTest, Pictures) {
  for (const Language language : {Language::VI, Language::KM}) {
    const std::string ending = language == Language::VI ? "" : "_km";
    Speak(language);
    Open();
    SavePicture("sign_in" + ending);
    Press("LBL_REGISTER");
    Wait(0.5);
    SavePicture("register" + ending);
    EXPECT_EQ(Logged(LogLevel::ERROR), std::vector<std::string>());
    // Takes the boxes away before the next language opens its own.
    EnterScene();
  }
}

}  // namespace
