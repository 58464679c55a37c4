// A hundred skeletons that run, each after the player and round the others.
#include <cmath>

#include "benchmarks/Bound.h"
#include "dev/motion/Crowd.h"
#include "engine/Graphics.h"
#include "engine/Input.h"
#include "engine/Time.h"
#include "engine/World.h"

namespace {

constexpr float kFrame = 1.0f / 60;

// The player runs in a circle round the others, so that nobody reaches him.
void AFrameOfTheCrowd(benchmark::State& state) {
  constexpr float kRadius = 8, kPace = 10;
  World::Reset();
  Screen::OpenHidden({1280, 720});
  engine::Random::Seed(1);  // else now and then somebody reaches him, and stands still
  World::LoadScene("TestCrowd");
  World::Step(0);
  const auto& crowd = *FindComponent<TestController>();
  crowd.target->gameObject().SetPosition({0, -kRadius});
  float turn = 0;
  const auto frame = [&] {
    turn += kFrame * kPace / kRadius;
    Input::SetAxis("Horizontal", std::cos(turn));
    Input::SetAxis("Vertical", std::sin(turn));
    World::Step(kFrame);
    Screen::Draw();
  };
  for (int i = 0; i < 20 * 60; ++i) frame();
  for (auto _ : state) frame();
  for (const auto& enemy : crowd.lstEnemy)
    if (!enemy->IsMoving()) state.SkipWithError("somebody stands still");
  if (crowd.lstEnemy.size() != 100) state.SkipWithError("somebody is missing");
  Input::SetAxis("Horizontal", 0);
  Input::SetAxis("Vertical", 0);
  Bound(state, 16e-3, SlownessOfDrawing());
}
BENCHMARK(AFrameOfTheCrowd)->Unit(benchmark::kMillisecond);

}  // namespace
