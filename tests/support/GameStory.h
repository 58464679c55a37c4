/*
 * Runs the screens against a real server in the same process, reached over a local socket. A test
 * signs in, acts through the session or the screens, and awaits events in the ear or objects on
 * the screen. Both waits step frames and sleep a millisecond between them, which gives the server
 * real time to answer.
 */
#pragma once
#include <chrono>
#include <thread>

#include "base/Game.h"
#include "base/GameContext.h"
#include "localserver/Realm.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "net/UniversalSocket.h"
#include "net/XSocket.h"
#include "tests/support/Ear.h"
#include "tests/support/Project.h"
#include "tests/support/ScreenTest.h"

// Screens against the local server.
class GameStory : public ScreenTest {
 protected:
  GameStory() : realm({NewFolder(), ProjectFolder() / "assets"}) {}
  // Runs before the members are destroyed, so the line is cut while the server still exists.
  ~GameStory() override { session.DisconnectSocket(); }

  template <class T>
  T Await(int id) {
    const engine::Bytes data = ear.Await(id);
    return XSocket::parse<T>(&data);
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
  // Frames run faster than the clock, by which the server goes.
  template <class F>
  static void PlayUntil(F isSo, std::string_view what) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
    while (!isSo()) {
      ASSERT_LT(std::chrono::steady_clock::now(), end) << what;
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      Frame();
    }
  }
  static void Await(std::string_view name) {
    PlayUntil([=] { return Shows(name); }, name);
    Wait(0.5);
  }
  void SignIn(const Player& player) {
    auto& context = GameContext::Instance();
    context.m_Session = player.session;
    context.m_Username = player.user.username;
    session.Connect("127.0.0.1", realm.server.GamePort());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    session.LoginGame(player.user.username, 1, 0);
    // Cleared before frames are stepped again, so that it cannot wipe what the awaited data bring.
    PlayerInventory::Instance().ClearInventory();
    ear.Await(IAction::USER_DATA_INFO);  // asked for after each login outside the login scene
  }

  // The client signs in again by itself.
  void LoseLine() {
    UniversalSocket::RECONNECT_DELAY_MS = 50;
    realm.server.SetOpen(false);
    realm.server.SetOpen(true);
  }

  // Declared first and so destroyed last, after the ear.
  Realm realm;
  Ear ear;
  // Refers to the object that Game holds, so the session there must not be replaced during a test.
  XSocket& session = *(Game::Instance().session = Make<XSocket>());
};
