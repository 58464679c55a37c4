// Rooms where players fight, drawn by the processor as where there is no graphics chip.
#include <cmath>

#include "base/GameContext.h"
#include "battle/hud/BattleUI.h"
#include "battle/hud/HealthBars.h"
#include "battle/hud/HitTexts.h"
#include "battle/hud/Weapon.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "boot/ZRLuaEnv.h"
#include "engine/Files.h"
#include "engine/Graphics.h"
#include "engine/Input.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "engine/World.h"
#include "localserver/Fighters.h"
#include "model/UserDataModel.h"
#include "proto/Envelopes.h"
#include "proto/PbMethodSerializer.h"
#include "shell/Utils.h"
#include "tests/support/Project.h"

namespace {

constexpr float kFrame = 1.0f / 60;

// Leaves everything ready for Utils::LoadScene: the player is signed in, the Lua environment has
// the three scripts from the project's assets, and the room is parsed last.
void SignInto(RoomType room = RoomType::THUNDER_GOD_RAIJIN, int area = 0) {
  SignIn();
  for (const std::string script : {"walk_room.lua", "battle_room.lua", "fight.lua"})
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
  // Signing in and reading scripts stay outside the loop, so a pass counts only the loading of the
  // scene and its first frame.
  SignInto(room, area);
  for (auto _ : state) {
    Utils::LoadScene();
    ShowRoom();
  }
  Bound(state, bound, SlownessOfDrawing());
}
// One iteration, because a second pass would find pictures that the first has already made.
BENCHMARK_CAPTURE(WayInto, AFight, RoomType::THUNDER_GOD_RAIJIN, 0, 0.3)
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WayInto, TheCamp, RoomType::CAMPAIGN, 1, 0.5)
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond);

// They last 2.3 s; one after the other begins anew.
List<TextHit*> Show20Numbers() {
  auto& pool = *FindComponent<BattleUI>()->GetPoolTextHit();
  List<TextHit*> numbers;
  for (int i = 0; i < 20; ++i) {
    GameObject* number = pool.GetPooledObject();
    // Five columns and four rows: number 0 lies at (-300, -150), number 7 at (-60, -60), number 19
    // at (180, 120). The row needs the whole-number division before the cast.
    number->SetPosition(
        {static_cast<float>(i % 5 * 120 - 300), static_cast<float>(i / 5 * 90 - 150)});
    numbers.push_back(number->GetComponent<TextHit>());
  }
  return numbers;
}
void GoOn(const List<TextHit*>& numbers, int frame) {
  // Number 0 starts at frame 0, number 1 at frame 7, and number 0 again at frame 140. That is 2.33
  // s later, just after its 2.3 s have run out, so nearly all 20 show at any time.
  if (frame % 7 == 0) numbers[frame / 7 % 20]->Create(ItemHitData::New(frame % 2, 1234, 0), 1);
}

void FrameOfAFightWith20Numbers(benchmark::State& state) {
  SignInto();
  Utils::LoadScene();
  ShowRoom();
  // The pool belongs to the BattleUI, which is looked up in the world, so the scene must be loaded
  // first.
  const auto numbers = Show20Numbers();
  int frame = 0;
  for (auto _ : state) {
    GoOn(numbers, frame++);
    ShowRoom();
  }
  Bound(state, 5e-3, SlownessOfDrawing());
}
BENCHMARK(FrameOfAFightWith20Numbers)->Unit(benchmark::kMillisecond);

// The hero runs, with his pet, from three opponents; twelve weapons fly, and six marks grow.
void FrameOfTheGreatestFight(benchmark::State& state) {
  SignInto();
  GameContext::Instance().mUserData->currTrailId = 5;
  Utils::LoadScene();
  ShowRoom();
  const auto make = [](std::string_view name) {
    return Instantiate(Resources::Load<Template>("_QVEX/Battle/Prefabs/" + std::string(name)));
  };
  // A point on a circle round (0, -4), with the turn in radians.
  const auto at = [](float turn, float radius) {
    return Vector2{std::cos(turn) * radius, std::sin(turn) * radius - 4};
  };
  List<GameObject*> fighters, weapons, marks;
  for (int i = 1; i <= 4; ++i) {
    GameObject* fighter = fighters.emplace_back(make("Fighter"));
    auto& figure = *fighter->GetComponent<SkeletonRenderer>();
    // For 1 the path is _QVEX/_Pack/Pet/1/1_SkeletonData, for 2 it is
    // _QVEX/_Pack/Monster/2/2_SkeletonData.
    figure.SetSkeleton(Resources::Load<SkeletonData>(
        Format("_QVEX/_Pack/{0}/{1}/{1}_SkeletonData", i == 1 ? "Pet" : "Monster", i)));
    figure.Play("run", true);
    fighter->FindChild("health")->GetComponent<HealthBarEff>()->InitData(100, 80);
    for (const char* sign : {"burn", "shield"}) fighter->FindChild(sign)->SetActive(true);
  }
  for (int i = 0; i < 12; ++i)
    weapons.emplace_back(make("Weapon"))->GetComponent<Weapon>()->SetData(i + 1, i % 5 + 1);
  const auto numbers = Show20Numbers();
  int frame = 0;
  for (auto _ : state) {
    if (frame % 60 == 0) {
      // The exchange empties the list before the six new marks go in, so no pointer to a destroyed
      // one remains. At frame 0 there is nothing to destroy.
      for (GameObject* mark : std::exchange(marks, {})) Destroy(mark);
      for (int i = 0; i < 6; ++i) {
        marks.emplace_back(make("Mark" + Decimal(i)))->SetPosition(at(static_cast<float>(i), 3));
        marks.back()->SetLocalScale(1.8f);
      }
    }
    GoOn(numbers, frame++);
    const float time = static_cast<float>(frame) / 60;
    // Fighters follow each other one radian apart on the inner circle; the weapons circle the
    // other way, further out.
    for (int i = 0; i < 4; ++i) fighters[i]->SetPosition(at(time + static_cast<float>(i), 2));
    for (int i = 0; i < 12; ++i) weapons[i]->SetPosition(at(-time + static_cast<float>(i), 4));
    // The direction turns once in about 6.3 s, so the hero keeps running but changes his heading
    // in every frame.
    Input::SetAxis("Horizontal", std::cos(time));
    Input::SetAxis("Vertical", std::sin(time));
    ShowRoom();
  }
  // The axes outlast this benchmark; left as they are, they would steer the hero of the next one.
  Input::SetAxis("Horizontal", 0);
  Input::SetAxis("Vertical", 0);
  Bound(state, 16e-3, SlownessOfDrawing());
}
BENCHMARK(FrameOfTheGreatestFight)->Unit(benchmark::kMillisecond);

// As the server works them out, with the states that it sends; in each a hero with his pet and
// three opponents.
void StepOf200Fights(benchmark::State& state) {
  constexpr int kFights = 200;
  Realm realm({std::filesystem::temp_directory_path() / "bundles", ProjectFolder() / "assets"});
  Player& veteran = realm.players.at("veteran");
  const auto opponents = OpponentsOf(FoesOf(realm, {21, 22, 23, 24}), 10'000);
  List<Fight> fights;
  for (std::uint32_t seed = 1; seed <= kFights; ++seed) {
    // The reference serves only within this round, as the next emplace_back may move the fights.
    Fight& fight =
        fights.emplace_back(Fight::Terms{.seed = seed, .atOnce = 3, .isEndless = true}, opponents);
    // Join answers a number for the hero, by which the pet is tied to him and the automatic play
    // is switched on.
    const int hero = fight.Join(HeroOf(realm, veteran), {0, -5});
    fight.Join(FighterOf(realm, veteran.data.aPet[0]), {-1, -5}, Fight::kOwn, hero);
    fight.SetAutomatic(hero, true, true);
  }
  for (auto _ : state)
    for (Fight& fight : fights) {
      fight.Step();
      // Raised again at once, so that later passes still step a fight that goes on.
      if (fight.HasFallen(1)) fight.GetUp(1);
      benchmark::DoNotOptimize(PbMethodSerializer::Serialize(fight.Tell()));
    }
  // Nothing is drawn here, so the general slowness applies. A pass steps all 200 fights: 2 ms
  // leave 10 µs for each, with its message.
  Bound(state, 2e-3);
}
BENCHMARK(StepOf200Fights)->Unit(benchmark::kMillisecond);

}  // namespace
