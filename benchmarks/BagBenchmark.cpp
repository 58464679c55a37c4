// The bag of somebody who has played for long.
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "benchmarks/Bound.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "localserver/Realm.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"
#include "tests/support/Project.h"
#include "tests/support/SampleGame.h"

namespace {

// From the tap to the first picture.
void OpeningTheBag(benchmark::State& state) {
  World::Reset();
  Screen::OpenHidden({1280, 720});
  LoadSampleGame();
  Realm realm({std::filesystem::temp_directory_path() / "bundles", ProjectFolder() / "assets"});
  const Player& veteran = realm.players.at("veteran");
  auto& context = GameContext::Instance();
  context.mUser = Make<UserModel>(veteran.user);
  PlayerInventory::Instance().ClearInventory();
  context.mUserData = Make<UserDataModel>(veteran.data);
  context.mUserSetting = Make<UserSettingsModel>(CommonVector({0, 3, 50, 12, 50, 13, 75, 60}));
  StaticData::m_NumBagSlotItem = 115;
  StaticData::m_NumBagSlotEquip = 95;
  StaticData::m_NumBagSlotShard = 55;
  World::LoadScene("HomeScene");
  World::Step(0);
  Screen::Draw();
  for (auto _ : state) {
    const auto bag = Screens::PopupBag();
    World::Step(1.0 / 60);
    Screen::Draw();
    state.PauseTiming();
    DestroyNow(&bag->gameObject());
    World::Step(0);
    state.ResumeTiming();
  }
  Bound(state, 16e-3);
}
BENCHMARK(OpeningTheBag)->Unit(benchmark::kMillisecond);

}  // namespace
