#pragma once
#include <benchmark/benchmark.h>

// Says how many seconds one pass may take at most; ./bench tells whether that holds.
inline void Bound(benchmark::State& state, double seconds) { state.counters["bound"] = seconds; }

// For a measurement of something else than time.
inline void Figure(benchmark::State& state, double figure, double bound) {
  state.counters["figure"] = figure;
  state.counters["bound"] = bound;
}
