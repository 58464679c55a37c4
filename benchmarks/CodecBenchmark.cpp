// Our codec beside the code that the official compiler generates for the same messages.
#include <chrono>

#include "benchmarks/Bound.h"
#include "messages.pb.h"
#include "proto/PbMethodSerializer.h"
#include "proto/UserMessages.h"

namespace {

// 500 items: half of them are consumables, half equipment with three stat lines.
Bytes Sample(const PbUserData&) {
  // The values vary so that the numbers differ in length: the last item has id 250 and number
  // 25000, the last equipment id 100250 and level 10.
  PbUserData data;
  data.stone = 1200;
  data.items = Make<PbListItem>();
  data.itemEquipments = Make<PbListItemEquipment>();
  for (int i = 1; i <= 250; ++i) {
    PbItem& item = data.items->item.emplace_back();
    item.id = i;
    item.number = 100 * i;
    PbItemEquipment& equipment = data.itemEquipments->itemEquip.emplace_back();
    equipment.id = 100'000 + i;
    equipment.itemKey = i;
    equipment.level = i % 20;
    equipment.point = {1, 5, 1500, 2, 7, 300, 3, 9, 250};
  }
  return PbMethodSerializer::Serialize(data);
}

Bytes Sample(const CommonVector&) {
  CommonVector vector;  // 1000 numbers
  for (int i = 0; i < 1000; ++i) vector.aLong.push_back(std::int64_t{i} * i);
  return PbMethodSerializer::Serialize(vector);
}

// The official types take their bytes from our encoder, so both sides work on the very same input.
Bytes Sample(const official::PbUserData&) { return Sample(PbUserData()); }
Bytes Sample(const official::CommonVector&) { return Sample(CommonVector()); }

// What the official code has taken for each pass bounds ours, which runs next.
double officialSeconds = 0;

template <class F>
void Measure(benchmark::State& state, F pass) {
  using Clock = std::chrono::steady_clock;
  // Reads the clock only before and after the whole loop, so that the reading hardly weighs on a
  // short pass. The library may call this several times with more iterations; the last call's
  // average stays.
  const auto begin = Clock::now();
  for (auto _ : state) pass();
  const std::chrono::duration<double> passed = Clock::now() - begin;
  officialSeconds = passed.count() / static_cast<double>(state.iterations());
}

template <class T>
void OfficialDecode(benchmark::State& state) {
  const Bytes bytes = Sample(T());
  Measure(state, [&] {
    T message;
    if (!message.ParseFromString(bytes)) state.SkipWithError("broken bytes");
    benchmark::DoNotOptimize(message);
  });
}
template <class T>
void OfficialEncode(benchmark::State& state) {
  const Bytes bytes = Sample(T());
  T message;
  // Equal bytes after a round trip show that both encoders have the same work to do; otherwise
  // their times could not be compared.
  if (!message.ParseFromString(bytes) || message.SerializeAsString() != bytes)
    state.SkipWithError("the bytes differ");
  Measure(state, [&] { benchmark::DoNotOptimize(message.SerializeAsString()); });
}
template <class T>
void Decode(benchmark::State& state) {
  const Bytes bytes = Sample(T());
  for (auto _ : state) benchmark::DoNotOptimize(PbMethodSerializer::Deserialize<T>(bytes));
  // The slowness is 1 because the official time comes from this same machine. If that code took 10
  // µs, ours may take 8.
  Bound(state, 0.8 * officialSeconds, 1);
}
template <class T>
void Encode(benchmark::State& state) {
  const Bytes bytes = Sample(T());
  const auto message = PbMethodSerializer::Deserialize<T>(bytes);
  for (auto _ : state) benchmark::DoNotOptimize(PbMethodSerializer::Serialize(message));
  Bound(state, officialSeconds, 1);
}

// The order matters: benchmarks run as they are registered, and each of ours takes its bound from
// the official one directly before it.
BENCHMARK(OfficialDecode<official::PbUserData>);
BENCHMARK(Decode<PbUserData>);
BENCHMARK(OfficialEncode<official::PbUserData>);
BENCHMARK(Encode<PbUserData>);
BENCHMARK(OfficialDecode<official::CommonVector>);
BENCHMARK(Decode<CommonVector>);
BENCHMARK(OfficialEncode<official::CommonVector>);
BENCHMARK(Encode<CommonVector>);

}  // namespace
