// A long ranking, from its answer to the frame that shows it.
#include "base/Game.h"
#include "base/GameContext.h"
#include "benchmarks/Bound.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"
#include "proto/UserMessages.h"
#include "shell/BasePopup.h"
#include "shell/NetworkController.h"
#include "shell/Screens.h"
#include "tests/support/SampleGame.h"

namespace {

constexpr float kFrame = 1.0f / 60;

void LongRankingShows(benchmark::State& state) {
  constexpr int kPlayers = 1000;
  World::Reset();
  Screen::OpenHidden({1280, 720});
  LoadSampleGame();
  NetworkController::Instance();
  auto& context = GameContext::Instance();
  context.mUser = Make<UserModel>();
  context.mUser->avatar = {0, 1, 1, 1};
  context.mUserSetting = Make<UserSettingsModel>(CommonVector({0, 3, 50, 0, 50, 0, 75, 60}));
  World::LoadScene("HomeScene");
  World::Step(0);
  PbListUser ranking;
  for (int i = 1; i <= kPlayers; ++i) {
    PbUser& user = ranking.aUser.emplace_back();
    user.id = user.rank = i;
    user.name = "Player " + Decimal(i);
    user.avatar = {0, i % 8 + 1, 1, 1};
    user.point.resize(64);
    user.pointRank = kPlayers - i;
  }
  const Bytes answer = PbMethodSerializer::Serialize(ranking);
  for (auto _ : state) {
    state.PauseTiming();
    const auto popup = Screens::PopupRank({RankingTab::TAB_LEVEL});
    for (int i = 0; i < 60; ++i) World::Step(kFrame);
    state.ResumeTiming();
    Game::ProcessKEvent(IAction::RANKING_STATUS, answer);
    World::Step(kFrame);
    state.PauseTiming();
    if (!FindObject("item_0")) return state.SkipWithError("no row is there");
    popup->ClosePopupNotEffect();
    World::Step(kFrame);
    state.ResumeTiming();
  }
  Bound(state, 16e-3);
}
BENCHMARK(LongRankingShows)->Unit(benchmark::kMillisecond);

}  // namespace
