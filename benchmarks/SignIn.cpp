#include "benchmarks/SignIn.h"

#include "base/GameContext.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "localserver/Realm.h"
#include "model/PlayerInventory.h"
#include "shell/NetworkController.h"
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
  return *context.mUser;
}

PbUserData SignInAsVeteran() {
  SignIn();
  Realm realm({std::filesystem::temp_directory_path() / "bundles", ProjectFolder() / "assets"});
  const Player& veteran = realm.players.at("veteran");
  auto& context = GameContext::Instance();
  context.mUser = Make<UserModel>(veteran.user);
  context.mUserData = Make<UserDataModel>(veteran.data);
  return veteran.data;
}

void EnterTown() {
  World::LoadScene("HomeScene");
  World::Step(0);
  Screen::Draw();
}
