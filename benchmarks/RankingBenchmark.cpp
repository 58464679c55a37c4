// A long ranking, from its answer to the frame that shows it.
#include "base/Game.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"
#include "proto/UserMessages.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"

namespace {

// The same step is used before and inside the timing, so a timed step stands for one picture at 60
// a second.
constexpr float kFrame = 1.0f / 60;

void LongRankingShows(benchmark::State& state) {
  constexpr int kPlayers = 1000;
  SignIn();
  EnterTown();
  PbListUser ranking;
  for (int i = 1; i <= kPlayers; ++i) {
    PbUser& user = ranking.aUser.emplace_back();
    // Rank and id rise together while pointRank falls from 999 to 0, so the rows come already
    // sorted.
    user.id = user.rank = i;
    user.name = "Player " + Decimal(i);
    user.avatar = {0, i % 8 + 1, 1, 1};
    user.point.resize(64);
    user.pointRank = kPlayers - i;
  }
  // Serialized once, ahead of the loop, so that the timing holds the reading of the answer but not
  // its making.
  const Bytes answer = PbMethodSerializer::Serialize(ranking);
  for (auto _ : state) {
    state.PauseTiming();
    const auto popup = Screens::PopupRank({RankingTab::TAB_LEVEL});
    // 60 steps make one second of game time, in which the popup can finish opening before the
    // clock runs.
    for (int i = 0; i < 60; ++i) World::Step(kFrame);
    state.ResumeTiming();
    Game::ProcessKEvent(IAction::RANKING_STATUS, answer);
    World::Step(kFrame);
    state.PauseTiming();
    // Without this check a popup that made no rows would pass as a very fast one.
    if (!FindObject("item_0")) return state.SkipWithError("no row is there");
    popup->ClosePopupNotEffect();
    World::Step(kFrame);
    state.ResumeTiming();
  }
  Bound(state, 16e-3);
}
BENCHMARK(LongRankingShows)->Unit(benchmark::kMillisecond);

}  // namespace
