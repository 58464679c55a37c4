// What waits to be looked at must not empty the battery.
#include <chrono>
#include <ctime>
#include <thread>

#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"

namespace {

// Without a graphics chip, while light turns behind the heroes.
void ProcessorsForTheResultOfASummon(benchmark::State& state) {
  constexpr int kFrames = 180;
  constexpr std::chrono::duration<double> kFrame{1.0 / 60};
  SignIn();
  EnterTown();
  const auto popup = Screens::PopupSummon();
  popup->gameObject().FindChild("goBgrResult")->SetActive(true);
  const auto play = [&] {
    for (int i = 0; i < kFrames; ++i) {
      const auto start = std::chrono::steady_clock::now();
      World::Step(static_cast<float>(kFrame.count()));
      Screen::Draw();
      std::this_thread::sleep_until(start + kFrame);
    }
  };
  play();  // until all pictures are there
  for (auto _ : state) {
    const std::clock_t before = std::clock();
    play();
    const double seconds = static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC;
    Figure(state, seconds / (kFrames * kFrame.count()), 0.35, Slowness());
  }
}
BENCHMARK(ProcessorsForTheResultOfASummon)->Iterations(1);

}  // namespace
