#pragma once
#include <cstdint>

// How often this program has taken memory from the heap so far.
std::int64_t Allocations();
