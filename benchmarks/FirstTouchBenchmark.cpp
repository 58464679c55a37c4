// What a player feels at the first touch: each measurement has a client of its own.
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <iostream>
#include <memory>
#include <thread>

#include "benchmarks/Bound.h"
#include "benchmarks/FirstTouch.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/Renderer.h"
#include "engine/World.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"
#include "ui/lists/TabManager.h"

namespace {

using Clock = std::chrono::steady_clock;
using Duration = std::chrono::duration<double>;
constexpr Duration kFrame{1.0 / 60};

struct Way {
  std::string_view name;
  void (*touch)();
  void (*prepare)() = [] {};
};
// Those that took longest.
const Way kWays[] = {
    {"Arena", [] { Screens::PopupWorldArena(true); }},
    {"Bag", [] { Screens::PopupBag(); }},
    {"Campaign", [] { Screens::PopupWorldCampaign(); }},
    {"Friends", [] { Screens::PopupFriend(); }},
    {"LuckyWheel", [] { Screens::PopupLuckySpin(); }},
    {"Map", [] { Screens::PopupMinimap(); }},
    {"Pen", [] { Screens::PopupListMonsterAndPet(); }},
    {"PetHunt", [] { Screens::PopupPetHunt(); }},
    {"SecondTabOfTheSummons", [] { FindComponent<TabManager>()->OnTabClick(1); },
     [] { Screens::PopupSummon(); }},
    {"Weapons", [] { Screens::PopupWeapon(); }},
};

Duration LongestFrame(int frames, void (*touch)()) {
  Duration longest{0};
  for (int i = 0; i < frames; ++i) {
    const auto start = Clock::now();
    if (i == 0) touch();
    World::Step(static_cast<float>(kFrame.count()));
    Screen::Draw();
    longest = std::max<Duration>(longest, Clock::now() - start);
    std::this_thread::sleep_until(start + kFrame);
  }
  return longest;
}

void DrawWithSdl() {
  SDL_InitSubSystem(SDL_INIT_VIDEO);
  SDL_Window* window = SDL_CreateWindow("Touch", 0, 0, 1280, 720, 0);
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
  if (!renderer) throw std::runtime_error(SDL_GetError());
  Renderer::Use(NewTextureRenderer(renderer));
}

double InNewClient(const std::string& name, bool onChip) {
  const std::string display = onChip ? "xvfb-run -a -s '-screen 0 1280x720x24' " : "";
  const std::string program = "/proc/" + std::to_string(getpid()) + "/exe touch ";
  const std::string command = display + program + name + (onChip ? " chip" : "") + " 2>/dev/null";
  const std::unique_ptr<FILE, int (*)(FILE*)> output(popen(command.c_str(), "r"), pclose);
  double seconds = 0;
  return output && std::fscanf(output.get(), "%lf", &seconds) == 1 ? seconds : NAN;
}

// Of three clients the best: other programs may disturb.
void FirstTouch(benchmark::State& state, const std::string& name, double bound, bool onChip) {
  double best = INFINITY;
  for (auto _ : state) {
    for (int i = 0; i < 3; ++i) best = std::min(best, InNewClient(name, onChip));
    if (best == INFINITY) state.SkipWithError("the client has failed");
    state.SetIterationTime(best);
  }
  if (bound > 0) Bound(state, bound);
}

const bool areKnown = [] {
  const auto add = [](std::string_view name, double bound, bool onChip) {
    benchmark::RegisterBenchmark(
        ((onChip ? "FirstTouchOnChip/" : "FirstTouch/") + std::string(name)).c_str(), FirstTouch,
        std::string(name), bound, onChip)
        ->UseManualTime()
        ->Iterations(1)
        ->Unit(benchmark::kMillisecond);
  };
  add("Town", 150e-3, false);
  for (const Way& way : kWays) add(way.name, 33e-3, false);
  for (const char* name : {"Town", "Bag"}) add(name, 0, true);
  return true;
}();

}  // namespace

int ShowFirstTouch(std::string_view name, bool onChip) {
  SignInToServer();
  if (onChip) DrawWithSdl();
  Duration longest = LongestFrame(1, [] { World::LoadScene("HomeScene"); });
  for (const Way& way : kWays)
    if (way.name == name) {
      LongestFrame(60, way.prepare);
      longest = LongestFrame(60, way.touch);
    }
  std::cout << longest.count() << std::endl;
  std::_Exit(0);  // other threads still use what an orderly end would destroy
}
