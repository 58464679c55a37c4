// Several accounts on the game server, by hand.
#include "engine/Controls.h"
#include "engine/Stores.h"
#include "net/HttpSender.h"
#include "tests/support/GameStory.h"

namespace {

// Signs accounts in through the form of a test scene and sends commands to a local server, then
// looks at what has arrived there. The constructor points the settings at that server before it
// loads the scene, which needs them. SignInAs and Send wait for the answer to each step, so tests
// can go on without waits of their own. Pressing an account's name makes it the one that sends.
class TestUsersTest : public GameStory {
 protected:
  TestUsersTest() {
    Settings::Set("api_vie", "http://127.0.0.1");
    Settings::Set("api_vie_port", Decimal(realm.server.WebPort()));
    Settings::Set("test_server_port", Decimal(realm.server.GamePort()));
    HttpSender::ChangeMode(0);
    World::LoadScene("TestUsers");
    Frame();
  }
  ~TestUsersTest() override { EnterScene(); }  // ends the connections

  // Several fields can share a name, and which picks one of them, counted from 0.
  static void Fill(std::string_view field, std::string_view text, int which = 0) {
    Find(field, which)->GetComponent<InputField>()->SetText(text);
  }
  void SignInAs(const std::string& name, const std::string& password) {
    Press("goAdd");
    // The form is filled in only once the connection stands.
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    Fill("m_InputUsername", name);
    Fill("m_InputPassword", password);
    Press("Login");
    ear.Await(IAction::LOGIN_GAME);
    Frame();
  }
  // Sends what is composed; answers the request as it arrives.
  LocalServer::Request Send() {
    Fill("inputService", Decimal(IAction::USER_DATA_INFO));
    Press("Send");
    ear.Await(IAction::USER_DATA_INFO);
    // Waits for the request with this running number, so a test must send this service only
    // through here, or the count would be off.
    return realm.server.WaitFor(IAction::USER_DATA_INFO, ++sent_);
  }
  const std::string& SessionOf(const std::string& name) {
    return realm.players.at(name).gameSession;
  }

 private:
  int sent_ = 0;
};

TEST_F(TestUsersTest, TwoAccountsSendCommandsSideBySide) {
  // Spaces and capitals do not matter in the name: this account is found as veteran from here on.
  SignInAs(" Veteran ", "veteran1");
  SignInAs("companion", "companion1");
  Press("veteran");
  EXPECT_EQ(Send().session, SessionOf("veteran"));
  Press("companion");
  EXPECT_EQ(Send().session, SessionOf("companion"));

  Press("Reload");
  SignInAs("veteran", "veteran1");
  Press("veteran");
  EXPECT_EQ(Send().session, SessionOf("veteran"));

  auto shown = Logged(LogLevel::INFORMATION);
  // The text on the screen is searched along with the log, as neither may show a session. The
  // check that it contains the name proves that something was shown at all.
  shown.push_back(TextOf("aData"));
  EXPECT_TRUE(Contains(shown.back(), "veteran"));
  for (const auto& secret : {SessionOf("veteran"), realm.players.at("veteran").session})
    for (const auto& text : shown) EXPECT_FALSE(Contains(text, secret)) << text;
}

TEST_F(TestUsersTest, ACommandIsComposedRowByRow) {
  SignInAs("veteran", "veteran1");
  Press("veteran");
  Press("Send");
  EXPECT_TRUE(Find("Thiếu service!"));
  Wait(3);
  for (int i = 0; i < 3; ++i) Press("addLong");
  Press("addString");
  Frame();
  // Number and text rows share one name and count on in the order they were added: 0 to 2 are
  // numbers, 3 is the text. The untouched row 0 and the lone minus in row 1 both arrive as 0.
  Fill("input", "7", 2);
  Fill("input", "-", 1);  // no number yet
  Fill("input", "text", 3);
  const auto values = Send().Values();
  EXPECT_EQ(values.aLong, (List<std::int64_t>{0, 0, 7}));
  EXPECT_EQ(values.aString, List<std::string>{"text"});

  Press("veteran");  // the rows are used again, for nothing so far
  Press("addLong");
  // A single untouched number row makes a request without a payload, although such rows count as 0
  // beside filled ones.
  EXPECT_FALSE(Send().payload);

  Press("veteran");
  Press("protoType");
  Press("option_1");
  Press("addVector");
  Press("addVector");
  Frame();
  // Only the second vector is filled in. The first is still sent empty, hence two in the list.
  Fill("inputLong", "1, 2", 1);
  Fill("inputString", "\"a\"", 1);
  const auto request = Send();
  const auto list = PbMethodSerializer::Deserialize<ListCommonVector>(request.payload.value());
  ASSERT_EQ(Size(list.aVector), 2);
  EXPECT_EQ(list.aVector[1].aLong, (List<std::int64_t>{1, 2}));
  EXPECT_EQ(list.aVector[1].aString, List<std::string>{"a"});
}

}  // namespace
