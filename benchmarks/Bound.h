#pragma once
#include <benchmark/benchmark.h>

#include "benchmarks/Yardstick.h"

// For a measurement of something else than time. What depends on the machine all the same says how
// slow that is.
inline void Figure(benchmark::State& state, double figure, double bound, double slowness = 1) {
  state.counters["figure"] = figure;
  state.counters["bound"] = bound * slowness;
  state.counters["slowness"] = slowness;
}

// Says how many seconds one pass may take at most; ./bench tells whether that holds. What draws is
// bounded by `SlownessOfDrawing`.
inline void Bound(benchmark::State& state, double seconds, double slowness = Slowness()) {
  state.counters["bound"] = seconds * slowness;
  state.counters["slowness"] = slowness;
}
