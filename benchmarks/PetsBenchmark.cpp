// The pen of somebody who has many pets, and the hunt for more.
#include "base/Game.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "net/XSocket.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"

namespace {

constexpr float kFrame = 1.0f / 60;

// Answers the veteran's pets as the server tells them.
PbListPet EnterAsVeteran() {
  const PbUserData veteran = SignInAsVeteran();
  EnterTown();
  PbListPet told;
  told.pets = veteran.aPet;
  std::erase_if(told.pets, [](const PbPet& pet) { return PetType{pet.type} != PetType::ANIMAL; });
  return told;
}

// From the tap to the picture with all cards; the server's time is not counted.
void OpeningThePen(benchmark::State& state) {
  const Bytes answer = PbMethodSerializer::Serialize(EnterAsVeteran());
  for (auto _ : state) {
    const auto pen = Screens::PopupListMonsterAndPet();
    Game::ProcessKEvent(IAction::PET_INFO, answer);
    World::Step(kFrame);
    Screen::Draw();
    state.PauseTiming();
    if (!FindObject("item_0")) state.SkipWithError("the list is empty");
    DestroyNow(&pen->gameObject());
    World::Step(0);
    state.ResumeTiming();
  }
  Bound(state, 16e-3, SlownessOfDrawing());
}
BENCHMARK(OpeningThePen)->Unit(benchmark::kMillisecond);

void AFrameOfTheHunt(benchmark::State& state) {
  EnterAsVeteran();
  Screens::PopupPetHunt();
  for (int i = 0; i < 30; ++i) {
    World::Step(kFrame);
    Screen::Draw();
  }
  for (auto _ : state) {
    World::Step(kFrame);
    Screen::Draw();
  }
  Bound(state, 16e-3, SlownessOfDrawing());
}
BENCHMARK(AFrameOfTheHunt)->Unit(benchmark::kMillisecond);

}  // namespace
