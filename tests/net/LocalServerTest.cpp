/*
 * Plays the client's socket against a scripted server in the same process and checks answers,
 * logging, reconnects and repeated logins. Each test tells the server how to answer or misbehave,
 * then lets the Ear wait for the events that the session raises. These waits also set the order: a
 * connection has to be reported, and often a first command answered, before the server is told to
 * disturb it.
 */
#include <asio.hpp>

#include "base/GameContext.h"
#include "base/SharedUtils.h"
#include "engine/Stores.h"
#include "localserver/LocalServer.h"
#include "net/IAction.h"
#include "net/ReconnectData.h"
#include "net/UniversalSocket.h"
#include "net/XSocket.h"
#include "proto/UserMessages.h"
#include "shell/NetworkController.h"
#include "tests/support/Ear.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Hex.h"

namespace {

class LocalServerTest : public EngineTest {
 protected:
  LocalServerTest() {
    NetworkController::Instance();
    // Shortens the pause between attempts so that the thirty of a lost connection pass quickly.
    UniversalSocket::RECONNECT_DELAY_MS = 1;
    session.Connect("127.0.0.1", server.GamePort());
  }
  ~LocalServerTest() override { session.DisconnectSocket(); }

  // The next report of a reconnect.
  std::pair<int, int> AwaitReport() {
    const Bytes bytes = ear.Await(IAction::RECONNECT_STATUS);
    const auto data = SharedUtils::ByteArrayToObject<ReconnectData>(bytes);
    // In these tests status 2 reports an attempt, 1 a connection regained and 0 that the client
    // has given up.
    return {data->status, data->attempts};
  }

  LocalServer server;
  Ear ear;
  XSocket session;
};

TEST_F(LocalServerTest, AnswersTheSessionFromItsTable) {
  server.OnCommand(IAction::MARKET_STATUS, [](const LocalServer::Request& request) {
    return List<PbAction>{{request.id, request.payload}};
  });
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  session.MarketStatus(5);
  // The payload came back as it was sent: field 1 with the number 5.
  EXPECT_EQ(ToHex(ear.Await(IAction::MARKET_STATUS)), "08 05");
  EXPECT_EQ(server.WaitFor(IAction::MARKET_STATUS).Values().aLong[0], 5);
  session.SendPing();
  EXPECT_EQ(ear.Await(IAction::PING_GAME), "none");
  server.PushState("state");
  EXPECT_EQ(ear.Await(IAction::TABLE_STATE), "state");
}

TEST_F(LocalServerTest, TheTrafficIsLoggedOnRequest) {
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  const auto talk = [&] {
    // Cleared on each call, so the two runs of `talk` can be compared on their own.
    Log::Clear();
    session.SendPing();
    session.LoginGame("alice", 1, 0);
    session.FarmStatus();
    session.SetHelp("Xin\nchào");
    // The last command's answer is awaited, so that the lines of the earlier ones are in the log
    // by then.
    ear.Await(IAction::HELP_VALUE);
    return Logged(LogLevel::INFORMATION);
  };
  server.OnCommand(IAction::LOGIN_GAME, [](const auto& request) {
    PbLoginGame login;
    login.session = "a secret";
    return List<PbAction>{{request.id, PbMethodSerializer::Serialize(login)}};
  });
  server.OnCommand(IAction::FARM_STATUS,
                   [](const auto& request) { return List<PbAction>{{request.id}}; });
  server.OnCommand(IAction::HELP_VALUE, [](const auto& request) {
    const ListCommonVector both({CommonVector({5, -7}), CommonVector({}, {"An"})});
    return List<PbAction>{{request.id, PbMethodSerializer::Serialize(both)}};
  });
  EXPECT_EQ(talk(), std::vector<std::string>());
  Settings::Set("log_traffic", "yes");
  // The login appears by its number only, in both directions, while the other commands show their
  // values. The pings leave no line.
  EXPECT_EQ(talk(),
            (std::vector<std::string>{"sent 10 (secret)", "sent 427", R"(sent 181 2: "Xin\nchào")",
                                      "received 10 (secret)", "received 427",
                                      "received 181 1: {1: 5 -7} {2: \"An\"}"}));
  Settings::Set("log_traffic", "");
}

TEST_F(LocalServerTest, MisbehavesWhenTold) {
  const auto echo = [](const LocalServer::Request& request) {
    return List<PbAction>{{request.id}};
  };
  server.OnOtherCommands(echo);
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  // Breaks off the answer to the next command, which costs the client its connection.
  server.CutNextAnswer();
  session.FarmStatus();
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);  // again, as the connection was lost
  session.FarmStatus();
  ear.Await(IAction::FARM_STATUS);  // now the server has taken it, too
  // Not the beginning of a frame, so the client drops the connection and makes a new one.
  server.SendBytes("garbage");
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  server.SetOpen(false);
  ear.Await(IAction::RECONNECT_STATUS);
  server.SetOpen(true);
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  session.FarmStatus();
  ear.Await(IAction::FARM_STATUS);
}

TEST_F(LocalServerTest, AReconnectLogsInAgainAndTellsOfEachAttempt) {
  GameContext::Instance().m_Username = "alice";
  // Together with the user name this lets the reconnect log in by itself; the test never sends a
  // login.
  session.RememberLogin();
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  session.SendPing();
  ear.Await(IAction::PING_GAME);  // now the server has taken it, too
  server.SendBytes("garbage");
  EXPECT_EQ(AwaitReport(), std::pair(2, 1));
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  EXPECT_EQ(AwaitReport(), std::pair(1, 1));
  EXPECT_EQ(server.WaitFor(IAction::LOGIN_GAME).Values().aString[0], "alice");

  server.SetOpen(false);
  // The attempts count from 1 again after the success above. Thirty fail, the next report gives up
  // with 31, and the player is asked to log in.
  for (int attempt = 1; attempt <= 30; ++attempt) EXPECT_EQ(AwaitReport(), std::pair(2, attempt));
  EXPECT_EQ(AwaitReport(), std::pair(0, 31));
  ear.Await(IAction::LOGIN_REQUIRE);
}

TEST_F(LocalServerTest, ARefusedLoginIsNotRepeated) {
  const List<PbAction> refusal{
      {IAction::MSG_TOAST, PbMethodSerializer::Serialize(CommonVector({0}, {"No"}))}};
  GameContext::Instance().m_Username = "alice";
  session.RememberLogin();
  server.OnCommand(IAction::LOGIN_GAME, [&](const auto&) { return refusal; });
  // Waits for the refusal to arrive first, so that the connection ends after the client has
  // learned of it.
  const auto hangUpOnRefusal = [&] {
    ear.Await(IAction::MSG_TOAST);
    server.SendBytes("garbage");  // ends the connection
  };
  session.LoginGame("alice", 1, 0);
  hangUpOnRefusal();
  while (session.IsSocketConnected()) std::this_thread::yield();
  // Long against the delay of 1 ms, so a repeated login would have reached the server by now. Only
  // the first one may be there.
  std::this_thread::sleep_for(std::chrono::milliseconds(100));
  EXPECT_EQ(server.Requests().size(), 1u);

  // Who has been in the game is told to log in.
  session.Connect("127.0.0.1", server.GamePort());
  session.SendPing();
  ear.Await(IAction::PING_GAME);  // now the server has taken it, too
  // An accepted login puts the client in the game. When the connection is then lost it logs in
  // again by itself, and the refusal of that login is what leads to LOGIN_REQUIRE.
  server.Push({{IAction::LOGIN_GAME, PbMethodSerializer::Serialize(PbLoginGame())}});
  ear.Await(IAction::LOGIN_GAME);
  server.SendBytes("garbage");
  hangUpOnRefusal();
  ear.Await(IAction::LOGIN_REQUIRE);
}

TEST_F(LocalServerTest, AServerThatHangsUpIsNotCalledWithoutEnd) {
  // Longer than in the other tests, so that few further calls can slip in before the session is
  // disconnected.
  UniversalSocket::RECONNECT_DELAY_MS = 200;
  asio::io_context io;
  asio::ip::tcp::acceptor door(io, {asio::ip::address_v4::loopback(), 0});
  int calls = 0;
  const std::function<void()> hangUp = [&] {
    // The client's socket is closed when the handler returns, which is the hanging up. The handler
    // then waits for the next caller.
    door.async_accept([&](asio::error_code, asio::ip::tcp::socket client) {
      // The first call is the original connection, so the third is attempt 2. The byte it sends
      // makes that attempt count as connected, yet the next report says 3: a connection that
      // yields no whole frame doesn't start the count again.
      if (++calls == 3) client.send(asio::buffer("T"));  // on its second attempt
      hangUp();
    });
  };
  hangUp();
  // Accepting needs a thread of its own, as the test itself blocks while it waits for reports.
  std::jthread thread([&] { io.run(); });
  session.Connect("127.0.0.1", door.local_endpoint().port());
  for (const auto& report : {std::pair(2, 1), {2, 2}, {1, 2}, {2, 3}})
    EXPECT_EQ(AwaitReport(), report);
  session.DisconnectSocket();
  io.stop();
  // Joined before `calls` is read, because the other thread writes it.
  thread.join();
  // The original connection and three attempts.
  EXPECT_LE(calls, 4);
}

TEST_F(LocalServerTest, ASendWithoutAConnectionIsAnError) {
  // This socket was never connected. The failure has to reach the caller as an exception and not
  // be lost.
  EXPECT_THROW(UniversalSocket(session).Send("late"), std::system_error);
}

}  // namespace
