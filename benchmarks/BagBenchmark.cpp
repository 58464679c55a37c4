// The bag of somebody who has played for long.
#include "base/StaticData.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"

namespace {

// From the tap to the first picture.
void OpeningTheBag(benchmark::State& state) {
  SignInAsVeteran();
  StaticData::m_NumBagSlotItem = 115;
  StaticData::m_NumBagSlotEquip = 95;
  StaticData::m_NumBagSlotShard = 55;
  EnterTown();
  for (auto _ : state) {
    const auto bag = Screens::PopupBag();
    World::Step(1.0 / 60);
    Screen::Draw();
    state.PauseTiming();
    DestroyNow(&bag->gameObject());
    World::Step(0);
    state.ResumeTiming();
  }
  Bound(state, 16e-3, SlownessOfDrawing());
}
BENCHMARK(OpeningTheBag)->Unit(benchmark::kMillisecond);

}  // namespace
