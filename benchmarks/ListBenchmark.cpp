// Scroll lists: their length must not matter.
#include "benchmarks/Allocations.h"
#include "benchmarks/Bound.h"
#include "engine/Template.h"
#include "engine/World.h"
#include "ui/lists/GridPoolGroup.h"

using namespace ZURAZevo::UIPool;

namespace {

constexpr float kFrame = 1.0f / 60;

struct Row : Record {};

// A bag of six cells a row on an empty screen.
GridPoolGroup& NewBag() {
  World::Reset();
  GameObject* canvas = GameObject::New("Canvas");
  canvas->AddComponent<Canvas>();
  GameObject* made = Instantiate(Template::Parse("Bag", R"(
      <GridPoolGroup size="660 500" m_ConstraintCount="6" m_CellSize="100 100" m_Spacing="10 10">
        <ScrollView name="m_ScrollRect" use="_Shared/Prefabs/ScrollList"/>
        <Image name="m_CellPrefabs" style="cell"><Image style="star"/></Image>
      </GridPoolGroup>)"),
                                 canvas);
  return *made->GetComponent<GridPoolGroup>();
}

List<Ptr<Record>> Rows(std::int64_t count) {
  List<Ptr<Record>> rows;
  for (std::int64_t i = 0; i < count; ++i) rows.push_back(Make<Row>());
  return rows;
}

void ListFilled(benchmark::State& state) {
  auto& bag = NewBag();
  const auto rows = Rows(state.range(0));
  for (auto _ : state) {
    state.PauseTiming();  // what copying and forgetting them takes depends on where they lie
    bag.setAdapter({});
    auto given = rows;
    state.ResumeTiming();
    bag.setAdapter(std::move(given));
  }
  Bound(state, 0.5e-3);
}
BENCHMARK(ListFilled)->Arg(100)->Arg(100000);

// A quick flick down and up again; each frame brings new cells.
void Scroll(GridPoolGroup& bag, int frame) {
  const int way = frame % 80;
  bag.getScrollRect()->content->SetAnchoredPosition(
      {0, static_cast<float>(way < 40 ? way : 80 - way) * 30});
  World::Step(kFrame);
}

void FrameOfScrolledList(benchmark::State& state) {
  auto& bag = NewBag();
  bag.setAdapter(Rows(state.range(0)));
  int frame = 0;
  for (auto _ : state) Scroll(bag, ++frame);
  Bound(state, 0.1e-3);
}
BENCHMARK(FrameOfScrolledList)->Arg(100)->Arg(100000);

// Of the list itself, once it has its cells; drawing what is new takes some.
void AllocationsOfScrolledList(benchmark::State& state) {
  auto& bag = NewBag();
  bag.setAdapter(Rows(100000));
  const auto scroll = [&] {
    for (int index = 0; index < 100000; index += 10) bag.scrollTo(index, 0);
    bag.scrollToFirst(0);
  };
  scroll();
  for (auto _ : state) {
    const auto before = Allocations();
    scroll();
    Figure(state, static_cast<double>(Allocations() - before), 0);
  }
}
BENCHMARK(AllocationsOfScrolledList)->Iterations(1);

}  // namespace
