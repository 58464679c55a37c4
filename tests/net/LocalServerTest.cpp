#include "localserver/LocalServer.h"
#include "net/IAction.h"
#include "net/NetworkController.h"
#include "net/UniversalSocket.h"
#include "net/XSocket.h"
#include "shell/Game.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Hex.h"

namespace {

// Notes every event that reaches the receivers.
class Ear : public INetEventHandler {
 public:
  Ear() { Game::Instance().handler.Add(this); }
  ~Ear() override { Game::Instance().handler.Remove(this); }
  void ProcessKEvent(int service, const Bytes* data) override {
    heard.emplace_back(service, data ? *data : "none");
  }
  std::vector<std::pair<int, Bytes>> heard;
};

class LocalServerTest : public EngineTest {
 protected:
  LocalServerTest() {
    NetworkController::Instance();
    UniversalSocket::RECONNECT_DELAY_MS = 1;
    session.Connect("127.0.0.1", server.GamePort());
  }
  ~LocalServerTest() override { session.DisconnectSocket(); }

  // Steps frames until an event has come, and answers its payload.
  Bytes Await(int id) {
    for (int tries = 0; tries < 5000; ++tries) {
      for (const auto& [service, data] : std::exchange(ear.heard, {}))
        if (service == id) return data;
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      Frame(0);
    }
    ADD_FAILURE() << id << " has not come";
    return "";
  }

  LocalServer server;
  Ear ear;
  XSocket session;
};

TEST_F(LocalServerTest, AnswersTheSessionFromItsTable) {
  server.OnCommand(IAction::MARKET_STATUS, [](const LocalServer::Request& request) {
    return List<PbAction>{{request.id, request.payload}};
  });
  Await(IAction::CONNECT_SOCKET_SUCCESS);
  session.MarketStatus(5);
  EXPECT_EQ(ToHex(Await(IAction::MARKET_STATUS)), "08 05");
  EXPECT_EQ(server.WaitFor(IAction::MARKET_STATUS).Values().aLong[0], 5);
  session.SendPing();
  EXPECT_EQ(Await(IAction::PING_GAME), "none");
  server.PushState("state");
  EXPECT_EQ(Await(IAction::TABLE_STATE), "state");
}

TEST_F(LocalServerTest, MisbehavesWhenTold) {
  const auto echo = [](const LocalServer::Request& request) {
    return List<PbAction>{{request.id}};
  };
  server.OnOtherCommands(echo);
  Await(IAction::CONNECT_SOCKET_SUCCESS);
  server.CutNextAnswer();
  session.FarmStatus();
  Await(IAction::CONNECT_SOCKET_SUCCESS);  // again, as the connection was lost
  server.SendBytes("garbage");
  Await(IAction::CONNECT_SOCKET_SUCCESS);
  server.SetOpen(false);
  Await(IAction::RECONNECT_STATUS);
  server.SetOpen(true);
  Await(IAction::CONNECT_SOCKET_SUCCESS);
  session.FarmStatus();
  Await(IAction::FARM_STATUS);
}

}  // namespace
