// The load of 50,000 rows in all tables, made of the sample game's, and the look-ups in them.
#include <chrono>

#include "benchmarks/Bound.h"
#include "config/DbManager.h"
#include "engine/Assets.h"
#include "engine/Json.h"
#include "engine/World.h"

namespace {

constexpr int kRows = 50'000;

// Repeats the rows of each table file.
void PutLargeTables() {
  // The sources are read from _Pack and the large tables go to _Pack2, so a second call starts
  // from the small tables again and does not multiply the large ones.
  const auto files = Resources::LoadAllTexts("_QVEX/_Pack/Db");
  for (const auto& file : files) {
    const Stored table = ReadStored(file->bytes);
    // Holds bare pointers into `table`, so the rows must be written out before this pass ends.
    std::vector<const void*> rows;
    // The rows are shared out evenly among the files: 40 files would get 1,250 each. A table of 3
    // rows repeats them as 0, 1, 2, 0 and so on, so each table needs at least one row.
    for (int i = 0; i < kRows / Size(files); ++i)
      rows.push_back(table.records[i % table.records.size()].get());
    auto large = std::make_shared<TextAsset>();
    large->bytes = WriteTable(*table.type, rows);
    // Keeps the slash: a path that ends in "/Item" gives "/Item", which is then put behind the new
    // folder.
    const auto name = file->path.substr(file->path.rfind('/'));
    Resources::Put("_QVEX/_Pack2/Db" + name, large, TextAsset::StaticType());
  }
}

// Answers the longest frame, in seconds.
double ReadFiles(DbManager& db) {
  auto* runner = GameObject::New("runner")->AddComponent<Component>();
  db.LoadAllDBFile(runner, 0, 1, nullptr);
  double longest = 0;
  // The loading goes on from step to step, so the world is stepped until the database says that
  // all files are in. Each step is timed by itself, and only the longest counts.
  while (!db.HasInitDbLoadFile()) {
    const auto start = std::chrono::steady_clock::now();
    World::Step(0);
    const std::chrono::duration<double> frame = std::chrono::steady_clock::now() - start;
    longest = std::max(longest, frame.count());
  }
  DestroyNow(&runner->gameObject());
  return longest;
}

void TablesInTheBackground(benchmark::State& state) {
  PutLargeTables();
  for (auto _ : state) {
    // Reading the files is preparation here and stays off the clock; what is timed is LoadAllDb2,
    // which works on what they brought.
    state.PauseTiming();
    const auto db = Make<DbManager>();
    ReadFiles(*db);
    state.ResumeTiming();
    db->LoadAllDb2(0, 1, nullptr);
  }
  Bound(state, 1);
}
BENCHMARK(TablesInTheBackground)->Unit(benchmark::kMillisecond);

void LongestFrameWhileTableFilesAreRead(benchmark::State& state) {
  PutLargeTables();
  // Reports the longest frame in place of the whole duration, which is why the benchmark uses
  // manual time.
  for (auto _ : state) state.SetIterationTime(ReadFiles(*Make<DbManager>()));
  Bound(state, 4e-3);
}
BENCHMARK(LongestFrameWhileTableFilesAreRead)->UseManualTime()->Unit(benchmark::kMillisecond);

void LookUpOfAnItem(benchmark::State& state) {
  DbManager db;
  for (int key = 0; key < state.range(0); ++key) {
    auto item = Make<ItemConsumable>();
    item->m_ItemKey = key;
    db.m_ListItemConsumable.Add(item);
  }
  int key = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(db.m_ListItemConsumable.Find(key));
    // 7919 is a prime that divides neither size, so the walk reaches each key: with 100 items it
    // goes 0, 19, 38, 57. Each key asked for exists, so only successful look-ups are timed.
    key = static_cast<int>((key + 7919) % state.range(0));
  }
  // One microsecond for 100 items as for 50,000, so a search from row to row would hardly fit the
  // larger size.
  Bound(state, 1e-6);
}
BENCHMARK(LookUpOfAnItem)->Arg(100)->Arg(50'000);

}  // namespace
