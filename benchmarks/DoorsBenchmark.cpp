// What the doors and people of the town cost whoever walks past them.
#include <algorithm>
#include <chrono>

#include "base/GameContext.h"
#include "base/StaticData.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "model/QuestTutorialData.h"
#include "ui/map/PathFindingManager.h"
#include "ui/map/Place.h"

namespace {

void Arrive() {
  UserModel& user = SignIn();
  user.level = 60;
  user.SetPoint(List<std::int64_t>(64));
  GameContext::Instance().roomType = RoomType::HOME;
  StaticData::m_CurMainQuest = QuestTutorialData::GenQuestMax();
  EnterTown();
}

// Seconds that a frame takes on the way along the roads.
double FrameOfAWalk() {
  using Clock = std::chrono::steady_clock;
  constexpr float kFrame = 1.0f / 60, kPace = 4.5f * kFrame;
  Camera& camera = *Camera::Main();
  GameObject* walker = GameObject::New("Player_0");
  walker->SetTag("Player");
  walker->AddComponent<Body>();
  walker->AddComponent<CircleCollider>();
  int frames = 0;
  const auto start = Clock::now();
  for (const float road : {-15.2f, -21.7f, -28.9f})
    for (float x = -17; x < 17; x += kPace, ++frames) {
      walker->SetPosition({x, road});
      camera.gameObject().SetPosition({x, road});
      World::Step(kFrame);
      Screen::Draw();
    }
  const std::chrono::duration<double> time = Clock::now() - start;
  DestroyNow(walker);
  return time.count() / frames;
}

// Nearly all of it goes into the pixels of four people in motion, where no graphics chip draws
// them. So it is measured by a frame's time: against the rest of the town, which gets cheaper, it
// would grow by itself.
void PartOfAFrameForDoorsAndPeople(benchmark::State& state) {
  Arrive();
  std::vector<Place*> places;
  for (GameObject* root : World::Roots())
    for (auto* place : root->GetComponentsInChildren<Place>()) places.push_back(place);
  FrameOfAWalk();  // pictures are made at their first sight
  double with = 1, without = 1;
  for (auto _ : state)
    for (int round = 0; round < 5; ++round) {
      with = std::min(with, FrameOfAWalk());
      for (Place* place : places) place->SetActive(false);
      without = std::min(without, FrameOfAWalk());
      for (Place* place : places) place->SetActive(true);
    }
  Figure(state, (with - without) * 60, 0.01, SlownessOfDrawing());
}
BENCHMARK(PartOfAFrameForDoorsAndPeople)->Iterations(1);

}  // namespace
