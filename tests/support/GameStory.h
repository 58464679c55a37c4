#pragma once
#include "base/Game.h"
#include "base/GameContext.h"
#include "localserver/Realm.h"
#include "model/GameConfigModel.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "net/XSocket.h"
#include "tests/support/Ear.h"
#include "tests/support/Project.h"
#include "tests/support/ScreenTest.h"

// Screens against the local server.
class GameStory : public ScreenTest {
 protected:
  GameStory() : realm({NewFolder(), ProjectFolder() / "assets"}) {}
  ~GameStory() override { session.DisconnectSocket(); }

  template <class T>
  T Await(int id) {
    const engine::Bytes data = ear.Await(id);
    return XSocket::parse<T>(&data);
  }
  void SignIn(const Player& player) {
    auto& context = GameContext::Instance();
    context.m_Session = player.session;
    session.Connect("127.0.0.1", realm.server.GamePort());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    session.LoginGame(player.user.username, 1, 0);
    PlayerInventory::Instance().ClearInventory();
    context.gameConfig = Make<GameConfigModel>(Await<ListCommonVector>(IAction::GAME_CONFIG));
    ear.Await(IAction::USER_DATA_INFO);  // asked for after each login outside the login scene
  }

  Realm realm;
  Ear ear;
  XSocket& session = *(Game::Instance().session = Make<XSocket>());
};
