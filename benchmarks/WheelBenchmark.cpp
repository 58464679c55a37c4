// The lucky wheel, with its eight rewards, while it turns.
#include "base/Game.h"
#include "base/GameContext.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "model/UserModel.h"
#include "proto/Envelopes.h"
#include "shell/BasePopup.h"
#include "shell/NetworkController.h"
#include "shell/Screens.h"

namespace {

void AFrameOfTheTurningWheel(benchmark::State& state) {
  constexpr float kFrame = 1.0f / 60;
  constexpr int kFramesOfASpin = 180;
  // Sends each answer through the serializer, so that the game reads it from bytes, as it does
  // with a server's answer.
  const auto tell = [](int id, const auto& answer) {
    Game::ProcessKEvent(id, PbMethodSerializer::Serialize(answer));
  };
  SignIn();
  EnterTown();
  Screens::PopupLuckySpin();
  // The popup gets a second to open and is drawn as well, so that the pictures it needs first are
  // made before the timing.
  for (int i = 0; i < 60; ++i) {
    World::Step(kFrame);
    Screen::Draw();
  }
  // The status comes before any spin, so that the rewards are known when the wheel starts to turn.
  tell(IAction::LUCKY_SPIN_STATUS,
       ListCommonVector({CommonVector({0, 1}, {"x1", "x10"}),
                         CommonVector({1, 1000, 6, 12, 5,  6, 29, 10, 6, 39, 1,
                                       6, 87,   2, 6,  35, 5, 2,  50, 6, 34, 5}),
                         CommonVector(List<std::int64_t>(8, 1))}));
  int frame = 0;
  for (auto _ : state) {
    // Frames 0, 180, 360 and so on start a new spin, one for every 3 seconds of game time, so that
    // the wheel does not stand still in a long run. These frames also carry the cost of the
    // answer.
    if (frame++ % kFramesOfASpin == 0)
      tell(IAction::LUCKY_SPIN_ROTATE, CommonVector({3, 1, 100, 5000}));
    World::Step(kFrame);
    Screen::Draw();
  }
  Bound(state, 16e-3, SlownessOfDrawing());
}
BENCHMARK(AFrameOfTheTurningWheel)->Unit(benchmark::kMillisecond);

}  // namespace
