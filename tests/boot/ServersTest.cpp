// The game servers: which one is chosen, the list of all, the way in.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/SettingManager.h"
#include "boot/BoxServers.h"
#include "boot/PopupSelectServer.h"
#include "engine/Input.h"
#include "engine/Stores.h"
#include "engine/Template.h"
#include "localserver/LocalServer.h"
#include "net/IAction.h"
#include "shell/CanvasHelper.h"
#include "tests/support/Ear.h"
#include "tests/support/ScreenTest.h"
#include "ui/popups/PopupMessage.h"

namespace {

using namespace Kaivern::Login;
using Kaivern::Popup::PopupMessage;

// Checks which game server the box proposes, how the popup lists many of them, and how the box
// behaves when a connection fails or the login is refused. Servers builds a numbered list for the
// tests to alter before they give it to the box. The choice is read from the game context and its
// name from the settings, where the box leaves them.
List<Ptr<ServerModel>> Servers(int count) {
  List<Ptr<ServerModel>> servers;
  for (int id = 1; id <= count; ++id) {
    auto server = Make<ServerModel>();
    server->id = id;
    server->name = "Server " + Decimal(id);
    servers.push_back(server);
  }
  return servers;
}

class ServersTest : public ScreenTest {
 protected:
  ServersTest() {
    // A server remembered from an earlier test would otherwise decide the choice.
    Preferences::Clear();
    const auto xml = Template::Parse("Box", R"(
        <BoxServers>
          <Text name="m_TextServerName"/><Text name="m_TextServerStatus"/>
          <Image name="m_ImgStatus"/><Image name="m_GoTagNew"/>
        </BoxServers>)");
    box = Instantiate(xml, CanvasHelper::GetCanvas())->GetComponent<BoxServers>();
  }
  BoxServers* box;
};

TEST_F(ServersTest, TheLastOneIsChosenElseOneWithACharacter) {
  struct {
    const char* last;
    std::vector<std::pair<const char*, int>> servers;  // name, level
    // An index into the list. In the first case two servers bear the remembered name and the later
    // one wins, even over a character of level 9. In the second the name is unknown, so S3 with
    // its level 4 is taken. Without either, it is the first.
    int chosen;
  } cases[] = {{"S2", {{"S1", 9}, {"S2", 0}, {"S2", 0}}, 2},
               {"gone", {{"S1", 0}, {"S2", 0}, {"S3", 4}}, 2},
               {"", {{"S1", 0}, {"S2", 0}}, 0}};
  for (const auto& [last, servers, chosen] : cases) {
    SettingManager::SaveLastLoginServerName(last);
    auto list = Servers(static_cast<int>(servers.size()));
    for (int i = 0; i < Size(list); ++i)
      std::tie(list[i]->name, list[i]->level) = std::tuple(servers[i].first, servers[i].second);
    box->SetListServer(list);
    EXPECT_EQ(GameContext::Instance().m_ServerGame, list[chosen]) << last;
    EXPECT_EQ(SettingManager::GetLastLoginServerName(), list[chosen]->name);
  }
  // An empty list changes nothing: the name of the last case stays.
  box->SetListServer({});
  EXPECT_EQ(TextOf("m_TextServerName"), "S1");
}

TEST_F(ServersTest, TheListShowsAHundredToATab) {
  auto servers = Servers(250);
  // Servers 7 and 8 are both recent, but 7 alone has a character's name. The popup shows it first,
  // and the next name is already that of Server 250.
  servers[6]->recentLogin = servers[7]->recentLogin = true;
  servers[6]->screenName = "Alice";
  servers[6]->avatar = {1, 2, 2, 1};  // a special portrait
  box->SetListServer(servers);
  box->ButtonSelectServerClick();
  Wait(0.5);
  SavePicture("servers");
  EXPECT_EQ(TextOf("mServerName"), "Server 7");
  EXPECT_EQ(FindObject("m_ImgAvatar")->GetComponent<Image>()->GetSprite()->path,
            "_QVEX/_Pack/Avatar/Special/2");
  EXPECT_EQ(TextOf("mServerName", 1), "Server 250");

  Press("S.200 - S.300");
  Wait(0.5);
  EXPECT_EQ(TextOf("mServerName"), "Server 201");
  Press("Server 202");
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextServerName"), "Server 202");
  EXPECT_FALSE(FindObject("PopupSelectServer(Clone)"));

  // With exactly 100 servers the next tab can be pressed but has none to show; its first item
  // stays without a server.
  PopupSelectServer::ShowUp(Servers(100));
  Wait(0.5);
  Press("S.100 - S.200");
  Wait(0.5);
  EXPECT_FALSE(FindObject("item_0")->GetComponent<ItemServer>());
}

TEST_F(ServersTest, AFailedWayInCanBeTriedAgain) {
  LocalServer server;
  Ear ear;
  auto servers = Servers(1);
  servers[0]->address = "127.0.0.1";
  servers[0]->port = server.GamePort();
  server.SetOpen(false);
  box->SetListServer(servers);
  // Press and release get a frame each, so the key is up again before the next press.
  const auto pressReturn = [] {
    for (const bool isDown : {true, false}) {
      Input::PushKey(Key::RETURN, isDown);
      Frame();
    }
  };
  // While a message lies above the box, Return must not start the connection.
  PopupMessage::ShowUp("", "", "Read");
  pressReturn();
  EXPECT_TRUE(box->IsActive());
  Press("Read");
  Wait(0.5);
  box->ButtonSelectServerClick();
  pressReturn();
  box->ButtonEnterClick();
  EXPECT_FALSE(box->IsActive());
  ear.Await(IAction::CONNECT_SOCKET_FAIL);
  EXPECT_TRUE(box->IsActive());
  Wait(0.5);
  EXPECT_FALSE(FindObject("PopupSelectServer(Clone)"));

  server.SetOpen(true);
  Sent();
  GameContext::Instance().m_Username = "alice";
  box->ButtonEnterClick();
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  EXPECT_EQ(Sent(), (std::vector<std::string>{"10 [1,0] [alice,1.0.0,ANDROID,VI]"}));
  EXPECT_FALSE(box->IsActive());
  Answer(IAction::MSG_TOAST, CommonVector({0}, {"refused"}));
  EXPECT_TRUE(box->IsActive());
  // The session belongs to the game and outlives the local server of this test.
  Game::Instance().session->DisconnectSocket();
}

}  // namespace
