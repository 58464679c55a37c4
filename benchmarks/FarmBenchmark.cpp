// The farm while its crops grow.
#include "base/Game.h"
#include "base/GameContext.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/Time.h"
#include "engine/World.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"
#include "proto/ShopMessages.h"

namespace {

constexpr int kPlots = 12, kHours = 3600, kAubergine = 15;
constexpr float kFrame = 1.0f / 60;

void OpenFarm() {
  SignIn();
  GameContext::Instance().m_FarmSeason = Season::WINTER;
  World::LoadScene("FarmScene");
  World::Step(0);
  PbListLand farm;
  for (int id = 1; id <= kPlots; ++id) {
    PbLand& land = farm.aLand.emplace_back();
    land.landId = id;
    land.treeId = kAubergine;
    // Planted two hours ago and ripe in two more, so every crop is half grown and none ripens
    // while the frames are timed.
    land.timePlant = WallClock::Seconds() - 2 * kHours;
    land.timeHarvest = land.timePlant + 4 * kHours;
  }
  // Comes after the scene has loaded and made a step, as the message is for what stands in it.
  Game::ProcessKEvent(IAction::FARM_STATUS, PbMethodSerializer::Serialize(farm));
  // That is five seconds of game time, without drawing.
  for (int i = 0; i < 300; ++i) World::Step(kFrame);  // the countdowns have gone
  Screen::Draw();
}

void FrameOfTheFarm(benchmark::State& state) {
  OpenFarm();
  for (auto _ : state) {
    World::Step(kFrame);
    Screen::Draw();
  }
  Bound(state, 1e-3, SlownessOfDrawing());
}
BENCHMARK(FrameOfTheFarm)->Unit(benchmark::kMillisecond);

}  // namespace
