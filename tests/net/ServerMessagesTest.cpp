// What the server tells at any time is done whatever screen is open.
#include <limits>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SharedUtils.h"
#include "localserver/LocalServer.h"
#include "model/BuffAllInfo.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "net/IAction.h"
#include "net/ReconnectData.h"
#include "proto/UserMessages.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"

namespace {

// Feeds messages from the server to the client and looks at what the player then sees. Raise is
// for events without data and runs the frame in which they are handled; Answer is used where a
// payload belongs to the event.
class ServerMessagesTest : public ScreenTest {
 protected:
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
  static void Raise(int id) {
    Game::ProcessKEvent(id);
    Frame();
  }
  GameContext& context = GameContext::Instance();
};

TEST_F(ServerMessagesTest, NoticesAreShown) {
  // Takes the expected text from the same label table as the client, so the checks hold whatever
  // language is set.
  const auto quest = [](const char* kind) { return Format(Label("MSG_SUCCESS_QUEST"), kind); };
  // Each row is an event, its payload, the text object to look at and what it must say. The last
  // two rows differ only in the 17 that comes first: with it the notice names quest C, with 12
  // alone it names D.
  const struct {
    int id;
    CommonVector payload;
    const char* place;
    std::string text;
  } cases[] = {{IAction::MSG_TOAST, {{0}, {"Hello"}}, "m_Text1", "Hello"},
               {IAction::LOGIN_GAME_BLOCK, {{}, {"Blocked"}}, "m_TextMessage", "Blocked"},
               {IAction::PING_IDLE, {}, "m_TextMessage", Label("MSG_NEED_ONLINE")},
               {IAction::ADD_NOTIFY, {{17, 12}}, "m_TextNotiQuest", quest("C")},
               {IAction::ADD_NOTIFY, {{12}}, "m_TextNotiQuest", quest("D")}};
  for (const auto& c : cases) {
    // Starts every row from a newly entered scene, so a notice from the row before cannot be taken
    // for this one.
    EnterScene();
    Answer(c.id, c.payload);
    EXPECT_EQ(TextOf(c.place), c.text) << c.id;
  }
  // Compares the whole list, so a notice that sends a request of its own would fail here.
  EXPECT_EQ(Sent(), std::vector<std::string>{"10003"});
}

TEST_F(ServerMessagesTest, WhoIsThrownOutDoesNotLogInAgain) {
  const LocalServer server;
  const auto& session = Game::Instance().session;
  EnterScene("LoginScene");
  for (const auto& [id, text] :
       {std::pair(IAction::POPUP_INFO, std::string("Bye")),
        {IAction::LOGIN_GAME_BLOCK, "Bye"},
        {IAction::DISCONNECT_MSG, "Bye"},
        {IAction::LOGIN_GAME_FAIL, Label("MSG_SERVER_CONNECTION_FAILED")}}) {
    EnterScene();
    // A real connection to a local server, so that the check after the message proves the line was
    // cut and not merely never open.
    session->Connect("127.0.0.1", server.GamePort());
    EXPECT_TRUE(session->IsSocketConnected());
    // All four ids get the same payload. The 1 makes POPUP_INFO a kick, as the next test shows,
    // and LOGIN_GAME_FAIL puts its own label in place of the text sent.
    Answer(id, {{1}, {"Bye"}});
    EXPECT_FALSE(session->IsSocketConnected()) << id;
    EXPECT_EQ(TextOf("m_TextMessage"), text) << id;
    Wait(1);
    // The message stays until the player presses the button; that press is what leads to
    // LoginScene.
    Press("m_ButtonAction1");
    Wait(1);
    EXPECT_EQ(World::SceneName(), "LoginScene") << id;
  }
}

TEST_F(ServerMessagesTest, OnlyAKickLeadsToTheLogin) {
  EnterScene("LoginScene");
  EnterScene();
  // With 0 as its first number the same event opens no message box and the player stays where he
  // is.
  Answer(IAction::POPUP_INFO, {{0}, {"Maintenance at noon"}});
  EXPECT_FALSE(Shows("m_TextMessage"));
  Answer(IAction::POPUP_INFO, {{1}, {"Maintenance"}});
  EXPECT_EQ(TextOf("m_TextMessage"), "Maintenance");
  Wait(1);
  Press("m_ButtonAction1");
  Wait(1);
  EXPECT_EQ(World::SceneName(), "LoginScene");
}

TEST_F(ServerMessagesTest, BuffsEndAtAMoment) {
  constexpr auto kLongest = std::numeric_limits<std::int64_t>::max();
  // Four numbers come first, the third being exp, then pairs of a buff and its seconds: 7 for 60,
  // 8 for the longest possible time. The lone 9 at the end has no partner and is dropped, so two
  // buffs remain.
  Answer(IAction::BUFF_INFO, {{10, 20, 30, 1, 7, 60, 8, kLongest, 9}});
  const auto& buffs = context.m_BuffAllInfo;
  EXPECT_EQ(buffs->exp, 30);
  ASSERT_EQ(buffs->lstBuff.size(), 2u);
  // The time left is turned into a moment in seconds, hence kNoon, in milliseconds, divided by
  // 1000.
  EXPECT_EQ(buffs->lstBuff[0].timeExpire, kNoon / 1000 + 60);
}

TEST_F(ServerMessagesTest, ALoginAfterALostConnectionBringsASession) {
  PbLoginGame login;
  login.session = "new";
  // This answer carries a session but no user. The session is replaced and the known user has to
  // stay, since an empty one would wipe out Alice.
  Answer(IAction::LOGIN_GAME, login);
  EXPECT_EQ(context.m_Session, "new");
  EXPECT_EQ(context.mUser->screenName, "Alice");
  login.user = Make<PbUser>();
  login.user->name = "Alicia";
  Answer(IAction::LOGIN_GAME, login);
  EXPECT_EQ(context.mUser->screenName, "Alicia");
}

TEST_F(ServerMessagesTest, OneBoxTellsHowAReconnectGoes) {
  const auto report = [](int status, int attempt) {
    // The report travels as bytes like any other event, so ReconnectData has to be serialized
    // first. 30 is the highest number of attempts.
    Game::ProcessKEvent(IAction::RECONNECT_STATUS,
                        SharedUtils::ObjectToByteArray(ReconnectData(status, attempt, 30)));
    Frame();
  };
  report(ReconnectData::TRYING, 1);
  report(ReconnectData::RECONNECTED, 1);
  report(ReconnectData::TRYING, 2);  // lost again while the box closes
  Wait(1);
  // Closing every popup must not take this box away while attempts go on: it still has to show the
  // second of 30.
  Utils::CloseAllPopupActive();
  Wait(1);
  EXPECT_TRUE(Contains(TextOf("m_TextNumReconnect"), "(2/30)"));
  report(ReconnectData::FAILED, 31);
  // Comes right after the failure. The box has to give way to the message that asks for a new
  // login, so the two are never left on the screen together.
  Raise(IAction::LOGIN_REQUIRE);
  Wait(1);
  EXPECT_FALSE(Shows("m_TextNumReconnect"));
  EXPECT_EQ(TextOf("m_TextMessage"), Label("MSG_NEED_RELOG"));
}

}  // namespace
