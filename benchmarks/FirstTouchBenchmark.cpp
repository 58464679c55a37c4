// What a player feels at the first touch: each measurement has a client of its own.
#include <algorithm>
#include <chrono>
#include <cmath>
#include <thread>

#include "base/GameContext.h"
#include "benchmarks/Bound.h"
#include "benchmarks/NewClient.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"
#include "ui/lists/TabManager.h"
#include "ui/popups/PopupLoadingScene.h"
#include "ui/tutorial/HandTutorial.h"
#include "world/HomePanels.h"

namespace {

using Clock = std::chrono::steady_clock;
using Duration = std::chrono::duration<double>;
constexpr Duration kFrame{1.0 / 60};

constexpr double kScene = 50e-3;  // seconds for the first frame of one

// One measurement: `from` is the scene where the player stands, `prepare` what happens there
// beforehand, untimed, and `touch` what is timed. The bound is in seconds for the longest frame.
struct Way {
  std::string_view name;
  void (*touch)();
  void (*prepare)() = [] {};
  double bound = 33e-3;
  std::string_view from = "HomeScene";
};
// Those that took longest.
const Way kWays[] = {
    {"Arena", [] { Screens::PopupWorldArena(true); }},
    {"Bag", [] { Screens::PopupBag(); }},
    {.name = "Camp", .touch = [] { World::LoadScene("BaseCampScene"); }, .bound = kScene},
    {"Campaign", [] { Screens::PopupWorldCampaign(); }},
    {.name = "Clan",
     .touch =
         [] {
           GameContext::Instance().roomType = RoomType::CLAN;
           World::LoadScene("RoomScene");
         },
     .bound = kScene},
    {.name = "Farm", .touch = [] { World::LoadScene("FarmScene"); }, .bound = kScene},
    {"Friends", [] { Screens::PopupFriend(); }},
    {.name = "God", .touch = [] { World::LoadScene("BossScene"); }, .bound = kScene},
    {.name = "Lesson",
     .touch =
         [] {
           // The panel and its button belong to the town, which is the scene that a way starts
           // from by default.
           const auto* panel = FindComponent<PanelHomeRight>();
           HandTutorial::LoadHand(Ref(panel->gameObject().GetComponentInChildren<Button>()), 0, 0,
                                  PanelTutorialKeyHole::ALPHA_DARK, nullptr, true);
         },
     .bound = 10e-3},
    {.name = "Loading",  // and the farm that comes after it
     .touch = [] { PopupLoadingScene::ShowUp("FarmScene"); },
     .prepare = [] { PopupLoadingScene::PrepareNext(); },
     .bound = kScene},
    {"LuckyWheel", [] { Screens::PopupLuckySpin(); }},
    {"Map", [] { Screens::PopupMinimap(); }},
    {"Pen", [] { Screens::PopupListMonsterAndPet(); }},
    {"PetHunt", [] { Screens::PopupPetHunt(); }},
    {"SecondTabOfTheSummons", [] { FindComponent<TabManager>()->OnTabClick(1); },
     [] { Screens::PopupSummon(); }},
    {.name = "Town",
     .touch = [] { World::LoadScene("HomeScene"); },
     .bound = kScene,
     .from = "FarmScene"},
    {"Weapons", [] { Screens::PopupWeapon(); }},
};

// The touch is called within the first frame, so its own time counts there, and later frames catch
// work that it has put off.
Duration LongestFrame(int frames, void (*touch)()) {
  Duration longest{0};
  for (int i = 0; i < frames; ++i) {
    const auto start = Clock::now();
    if (i == 0) touch();
    World::Step(static_cast<float>(kFrame.count()));
    Screen::Draw();
    longest = std::max<Duration>(longest, Clock::now() - start);
    // Keeps the pace of 60 frames a second, so that other threads get the time they would have in
    // play. The wait is not measured, and a frame that took too long goes on without one.
    std::this_thread::sleep_until(start + kFrame);
  }
  return longest;
}

// Of three clients the best: other programs may disturb.
void Measure(benchmark::State& state, const std::string& name, double bound, bool onChip) {
  double best = INFINITY;
  for (auto _ : state) {
    // A failed client answers NAN, and with `best` as the first argument std::min then keeps
    // `best`. So one failure does no harm, and only three leave INFINITY.
    for (int i = 0; i < 3; ++i) best = std::min(best, InNewClient("touch", name, onChip));
    if (best == INFINITY) state.SkipWithError("the client has failed");
    // The time comes from the client, as this process only waits; hence UseManualTime below.
    state.SetIterationTime(best);
  }
  // A bound of 0 means that the time is only shown, as for the measurements on a chip.
  if (bound > 0) Bound(state, bound, SlownessOfDrawing());
}

// The list is known only at run time, so registration happens while this constant is initialised,
// before main. Its value means nothing.
const bool areKnown = [] {
  const auto add = [](std::string_view name, double bound, bool onChip) {
    benchmark::RegisterBenchmark(
        ((onChip ? "FirstTouchOnChip/" : "FirstTouch/") + std::string(name)).c_str(), Measure,
        std::string(name), bound, onChip)
        ->UseManualTime()
        ->Iterations(1)
        ->Unit(benchmark::kMillisecond);
  };
  for (const Way& way : kWays) add(way.name, way.bound, false);
  for (const char* name : {"Town", "Bag"}) add(name, 0, true);
  return true;
}();

}  // namespace

double FirstTouch(std::string_view name) {
  // The name must be one of kWays, since the result of the search is used directly.
  const Way& way = *std::ranges::find(kWays, name, &Way::name);
  World::LoadScene(way.from);
  // A second for the scene to settle and another after the preparation, so that neither falls into
  // the frames of the touch.
  LongestFrame(60, [] {});
  LongestFrame(60, way.prepare);
  return LongestFrame(60, way.touch).count();
}
