// The town, drawn by the processor as where there is no graphics chip.
#include <algorithm>
#include <chrono>
#include <thread>

#include "benchmarks/Bound.h"
#include "engine/Graphics.h"
#include "engine/Template.h"
#include "engine/World.h"

using namespace engine;

namespace {

using Clock = std::chrono::steady_clock;
using Seconds = std::chrono::duration<double>;

constexpr Seconds kFrame{1.0 / 60};
constexpr float kPace = 4.5f;  // world units a second

// Along the roads, and a second after the arrival the view takes the size that the player chose.
void LongestFrameOfAWalk(benchmark::State& state) {
  World::Reset();
  Screen::OpenHidden({1280, 720});
  Instantiate(Resources::Load<Template>("Home/Prefabs/Town"));
  Camera* camera = GameObject::New("Camera")->AddComponent<Camera>();
  Seconds longest{0};
  const auto frame = [&] {
    const auto start = Clock::now();
    World::Step(static_cast<float>(kFrame.count()));
    Screen::Draw();
    longest = std::max<Seconds>(longest, Clock::now() - start);
    std::this_thread::sleep_until(start + kFrame);
  };
  Vector2 here{0, -20};
  camera->gameObject().SetPosition(here);
  frame();  // the arrival
  longest = {};
  for (auto _ : state) {
    for (int i = 0; i < 60; ++i) frame();
    camera->orthographicSize = 6.5f;
    for (int i = 0; i < 60; ++i) frame();
    for (const Vector2 corner :
         {Vector2{11, -20}, {11, -15}, {-11, -15}, {-11, -26}, {11, -26}, {0, -20}}) {
      const Vector2 way = corner - here;
      const int frames = static_cast<int>(way.Length() / kPace / kFrame.count());
      for (int i = 0; i < frames; ++i) {
        here += way / static_cast<float>(frames);
        camera->gameObject().SetPosition(here);
        frame();
      }
    }
    state.SetIterationTime(longest.count());
  }
  Bound(state, 8e-3, SlownessOfDrawing());
}
BENCHMARK(LongestFrameOfAWalk)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

// What moves by itself, where most of it is in sight and nobody walks: water and flags, gates and
// the wheel. Seconds of a frame, on the average of the worst place.
void IdleFrame(benchmark::State& state) {
  World::Reset();
  Screen::OpenHidden({1280, 720});
  Instantiate(Resources::Load<Template>("Home/Prefabs/Town"));
  Camera* camera = GameObject::New("Camera")->AddComponent<Camera>();
  constexpr int kFrames = 20 * 60;  // longer than any of it takes
  double longest = 0;
  for (auto _ : state)
    for (const Vector2 place : {Vector2{0, -16}, {11, -14}, {-11, -16}, {9, -26}}) {
      camera->gameObject().SetPosition(place);
      Clock::time_point start;
      for (int i = -60; i < kFrames; ++i) {
        if (i == 0) start = Clock::now();
        World::Step(static_cast<float>(kFrame.count()));
        Screen::Draw();
      }
      longest = std::max(longest, Seconds(Clock::now() - start).count() / kFrames);
    }
  state.SetIterationTime(longest);
  Bound(state, 0.5e-3, SlownessOfDrawing());
}
BENCHMARK(IdleFrame)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
