// Two teams of the arena on one screen.
#include "base/GameContext.h"
#include "battle/arena/PopupFormationSetTeam.h"
#include "battle/arena/PopupWorldArena.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/World.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"

namespace {

// While the sides change places, over and over.
void AFrameOfTwoTeams(benchmark::State& state) {
  // A whole move there and back takes 60 frames, one second of game time.
  constexpr int kOpponent = 7, kFramesOfAMove = 30;
  SignIn();
  const auto opponent = Make<UserModel>();
  opponent->id = kOpponent;
  opponent->avatar = {0, 1, 1, 1};
  for (int hero = 1; hero <= 3; ++hero) PlayerInventory::Instance().SetHeroModel(hero);
  PbArenaTeamInfo team;
  for (int hero = 4; hero <= 6; ++hero) team.heroes.emplace_back().avatar = hero;
  for (int pet = 1; pet <= 2; ++pet) team.pets.emplace_back().avatar = pet;
  // The team lies under the same id that the opponent carries, and is put there before the popup
  // opens.
  PopupWorldArena::m_DictCacheUserArenaTeam[kOpponent] = team;
  TeamFormation mine;
  mine.ImportFromListServerId({1, 0, 0, 0, 2, 0, 0, 0, 3, 0, 0, 0, 1, 1});

  EnterTown();
  const auto popup = PopupFormationSetTeam::ShowUp(nullptr, mine, opponent);
  int frame = 0;
  const auto play = [&] {
    // Frames 0, 60 and 120 turn to the enemy's team, frames 30, 90 and 150 back to one's own.
    if (frame % (2 * kFramesOfAMove) == 0) popup->OnClickShowEnemyTeam();
    if (frame % (2 * kFramesOfAMove) == kFramesOfAMove) popup->OnClickShowMyTeam();
    ++frame;
    World::Step(1.0 / 60);
    Screen::Draw();
  };
  // These 60 frames show both sides once, untimed. The count then stands at 60, so the timed
  // passes begin with a turn to the enemy.
  for (int i = 0; i < 2 * kFramesOfAMove; ++i) play();  // all pictures are made
  for (auto _ : state) play();
  Bound(state, 16e-3, SlownessOfDrawing());
}
BENCHMARK(AFrameOfTwoTeams)->Unit(benchmark::kMillisecond);

}  // namespace
