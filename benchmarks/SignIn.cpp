/*
 * Brings the game into a known signed-in state before anything is measured. SignIn lays the ground
 * by emptying the world, opening a hidden screen and filling the shared GameContext with a new
 * player. The two veteran variants start with it and then replace parts of that context, one
 * directly from a Realm, the other by logging in to the Realm's server. EnterTown comes after one
 * of them. All of this lives in singletons and statics, so a later sign-in overwrites what an
 * earlier one put there.
 */
#include "benchmarks/SignIn.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "localserver/Realm.h"
#include "model/GameConfigModel.h"
#include "model/PlayerInventory.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "net/IAction.h"
#include "net/XSocket.h"
#include "shell/NetworkController.h"
#include "tests/support/Ear.h"
#include "tests/support/Project.h"
#include "tests/support/SampleGame.h"

UserModel& SignIn() {
  World::Reset();
  Screen::OpenHidden({1280, 720});
  LoadSampleGame();
  NetworkController::Instance();
  PlayerInventory::Instance().ClearInventory();
  auto& context = GameContext::Instance();
  context.mUser = Make<UserModel>();
  context.mUser->avatar = {0, 1, 1, 1};
  context.mUser->heroIdUsing = 1;
  context.mUser->SetPoint(PointToWalk());
  context.mUserData = Make<UserDataModel>();
  context.mUserSetting = Make<UserSettingsModel>(CommonVector({0, 3, 50, 0, 50, 0, 75, 60}));
  // The reference is to the object that mUser holds now. SignInAsVeteran puts another one in its
  // place, so do not keep it across a further sign-in.
  return *context.mUser;
}

PbUserData SignInAsVeteran() {
  SignIn();
  // This Realm ends with the function, so the veteran's data is answered by value and not as a
  // reference into it.
  Realm realm({std::filesystem::temp_directory_path() / "bundles", ProjectFolder() / "assets"});
  const Player& veteran = realm.players.at("veteran");
  auto& context = GameContext::Instance();
  context.mUser = Make<UserModel>(veteran.user);
  context.mUserData = Make<UserDataModel>(veteran.data);
  return veteran.data;
}

void SignInToServer() {
  SignIn();
  // Static, so that the server outlives this call and answers during the measurement. A second
  // call meets the same realm.
  static Realm realm(
      {std::filesystem::temp_directory_path() / "bundles", ProjectFolder() / "assets"});
  const Player& veteran = realm.players.at("veteran");
  auto& context = GameContext::Instance();
  context.m_Session = veteran.session;
  context.roomType = RoomType::HOME;
  context.m_LastDateLogin = WallClock::Milliseconds();
  StaticData::m_CurMainQuest = QuestTutorialData::GenQuestMax();
  auto& session = *(Game::Instance().session = Make<XSocket>());
  // Listens before the connection is opened, so that no early answer is missed. The awaits below
  // keep the order: connected, logged in, settings, then user data.
  Ear ear;
  session.Connect("127.0.0.1", realm.server.GamePort());
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  session.LoginGame(veteran.user.username, 1, 0);
  const Bytes settings = ear.Await(IAction::GAME_CONFIG);
  context.gameConfig = Make<GameConfigModel>(XSocket::parse<ListCommonVector>(&settings));
  ear.Await(IAction::USER_DATA_INFO);
  // Comes last, when the settings and the user data have arrived.
  TutorialManager::Instance().LoadTutorialData();
}

void EnterTown() {
  World::LoadScene("HomeScene");
  World::Step(0);
  Screen::Draw();
}
