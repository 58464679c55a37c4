// Rooms where players fight, drawn by the processor as where there is no graphics chip.
#include "base/GameContext.h"
#include "battle/hud/BattleUI.h"
#include "battle/hud/HitTexts.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "boot/ZRLuaEnv.h"
#include "engine/Files.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "proto/Envelopes.h"
#include "shell/Utils.h"
#include "tests/support/Project.h"

namespace {

constexpr float kFrame = 1.0f / 60;

void SignInto(RoomType room = RoomType::THUNDER_GOD_RAIJIN, int area = 0) {
  SignIn();
  for (const std::string script : {"walk_room.lua", "battle_room.lua"})
    ZURAZevo::ZRLuaEnv::Instance().AddLuaScript(
        script, ReadFile(ProjectFolder() / "assets/scripts" / (script + ".txt")).value());
  GameContext::Instance().ParseRoom({static_cast<int>(room), area, 1, 0, 0, 0});
}

void ShowRoom() {
  World::Step(kFrame);
  Screen::Draw();
}

// From the server's answer to the first picture, whose parts nobody has drawn yet.
void WayInto(benchmark::State& state, RoomType room, int area, double bound) {
  SignInto(room, area);
  for (auto _ : state) {
    Utils::LoadScene();
    ShowRoom();
  }
  Bound(state, bound);
}
BENCHMARK_CAPTURE(WayInto, AFight, RoomType::THUNDER_GOD_RAIJIN, 0, 0.3)
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WayInto, TheCamp, RoomType::CAMPAIGN, 1, 0.5)
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond);

void FrameOfAFightWith20Numbers(benchmark::State& state) {
  SignIn();
  Utils::LoadScene();
  ShowRoom();
  auto& pool = *FindComponent<BattleUI>()->GetPoolTextHit();
  List<TextHit*> numbers;
  for (int i = 0; i < 20; ++i) {
    GameObject* number = pool.GetPooledObject();
    number->SetPosition(
        {static_cast<float>(i % 5 * 120 - 300), static_cast<float>(i / 5 * 90 - 150)});
    numbers.push_back(number->GetComponent<TextHit>());
  }
  std::int64_t frame = 0;
  for (auto _ : state) {
    // They last 2.3 s, and have begun at different moments.
    if (frame % 7 == 0) numbers[frame / 7 % 20]->Create(ItemHitData::New(frame % 2, 1234, 0), 1);
    ++frame;
    ShowRoom();
  }
  Bound(state, 5e-3);
}
BENCHMARK(FrameOfAFightWith20Numbers)->Unit(benchmark::kMillisecond);

}  // namespace
