// The character's stats.
#include "base/Game.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"
#include "proto/UserMessages.h"
#include "shell/Screens.h"
#include "tests/support/SentRequests.h"

namespace {

constexpr float kFrame = 1.0f / 60;

// The list as it comes after an upgrade of the first stat.
Bytes ListAt(int level) {
  PbListStat list;
  for (int id = 1; id <= 6; ++id) {
    PbStat& stat = list.aStat.emplace_back();
    stat.id = id;
    stat.status = 1;
    // Only the first stat moves; the other five stay at level 0 in each answer.
    stat.level = id == 1 ? level : 0;
    // Far above what the loop counts up to, so that the first stat does not reach its end and
    // change its look.
    stat.maxLevel = 1'000'000;
    stat.formula = {1, 4, 5};
  }
  return PbMethodSerializer::Serialize(list);
}

void StatsAfterAnUpgrade(benchmark::State& state) {
  SignIn();
  SentRequests::Install();
  EnterTown();
  Screens::PopupStats();
  for (int i = 0; i < 60; ++i) World::Step(kFrame);
  int level = 0;
  for (auto _ : state) {
    // The level rises with each iteration, so no answer repeats what the popup already shows.
    Game::ProcessKEvent(IAction::LEVEL_STAT_STATUS, ListAt(++level));
    // Lets the game take up the answer without any time passing.
    World::Step(0);
    Screen::Draw();
  }
  // The loop draws, so the bound is raised by the yardstick for drawing, which is asked after the
  // loop.
  Bound(state, 2e-3, SlownessOfDrawing());
}
BENCHMARK(StatsAfterAnUpgrade)->Unit(benchmark::kMillisecond);

}  // namespace
