/*
 * Runs the HTTP side of the client against a small web server and looks at the query it receives,
 * the events that come back and the log. The fixture points the settings at that server and adds a
 * keeper that stores each event in the shared list `answers`. A test sends a request and then
 * calls AwaitAnswers, which runs frames until the answer has come.
 */
#include "base/Game.h"
#include "engine/Stores.h"
#include "net/HttpSender.h"
#include "net/IAction.h"
#include "net/NetQueue.h"
#include "shell/NetworkController.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Hex.h"
#include "tests/support/WebServer.h"

namespace {

std::vector<std::pair<int, Bytes>> answers;

class AnswerKeeper : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes* data) override {
    answers.emplace_back(service, data ? *data : "none");
  }
  DESCRIBE(AnswerKeeper, MonoEventHandler)
};

class HttpSenderTest : public EngineTest {
 protected:
  HttpSenderTest() {
    // The list is shared by all tests here and would still hold the events of the last one.
    answers.clear();
    NetworkController::Instance();
    GameObject::New("keeper")->AddComponent<AnswerKeeper>();
    // The last colon is the one before the port.
    const std::string address = server.Address("");
    Settings::Set("api_home", address.substr(0, address.rfind(':')));
    Settings::Set("api_home_port", address.substr(address.rfind(':') + 1));
    HttpSender::ChangeMode(1);
  }
  ~HttpSenderTest() override { HttpSender::ChangeMode(0); }

  static void AwaitAnswers(std::size_t count) {
    for (int i = 0; i < 5000 && answers.size() < count; ++i) {
      Frame(0);
      WebServer::Pause();
    }
    // Equality also catches an event too many.
    ASSERT_EQ(answers.size(), count);
  }

  WebServer server;
  HttpSender& http = *Game::Instance().http;
};

TEST_F(HttpSenderTest, AnswersAndFailuresAreEventsAndSecretsStayOutOfTheLog) {
  // The only page there is, so the login and the bulletin after it fail.
  server.pages["/pack"] = {200, "{\"status\":0}"};
  http.RequestAssetBundleInfo();
  AwaitAnswers(1);
  http.Login("alice", "hunter2");
  AwaitAnswers(2);
  Find("m_TextMessage");
  http.RequestGameBulletinInfo();
  AwaitAnswers(3);
  EXPECT_EQ(TextOf("m_Text1"), "Failed to receive service : -4");
  EXPECT_EQ(answers[0], std::pair(IAction::REQUEST_LIST_ASSEST_BUNDLE, Bytes("{\"status\":0}")));
  // The data is -2 as four bytes, lowest first.
  EXPECT_EQ(answers[1], std::pair(IAction::SERVICE_ERRROR_NETWORK, FromHex("FE FF FF FF")));
  for (const auto& line : Logged(LogLevel::INFORMATION))
    EXPECT_FALSE(Contains(line, "hunter2") || Contains(line, "alice")) << line;
}

TEST_F(HttpSenderTest, CredentialsAreSignedAndNoValueAddsAParameter) {
  // Seven seconds past noon become the salt 7, which keeps the checksum the same in each run.
  WallClock::Set(kNoon + 7);
  http.Login("Alice", "pa ss");
  AwaitAnswers(1);
  EXPECT_TRUE(server.LastQuery().starts_with(
      "username=alice&password=pa+ss&salt=7&checksum=55ed25dc484f9318fd719c50dda26d0f&os=ANDROID&"))
      << server.LastQuery();
  // Unescaped, the & in this value would begin a parameter of its own.
  http.Register("alice", "pass", "1 &cp=z");
  AwaitAnswers(2);
  EXPECT_NE(server.LastQuery().find("&mobile=1%20%26cp%3Dz&"), std::string::npos)
      << server.LastQuery();
}

TEST_F(HttpSenderTest, OfParametersWithOneNameTheFirstCounts) {
  NetQueue::SendHttpRequest(-3, server.Address("/pack"), {{"a", "1"}, {"b", "x y"}, {"a", "2"}});
  AwaitAnswers(1);
  EXPECT_EQ(server.LastQuery(), "a=1&b=x%20y");
}

}  // namespace
