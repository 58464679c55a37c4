#pragma once
#include "engine/Describe.h"

using namespace engine;

// Measures how long the game server takes to answer.
class Ping {
 public:
  static void StartPing();  // replaces a measurement that runs
  static void EndPing();    // the answer has come
  static int GetPing() { return ping; }

  static inline std::int64_t lastTick = -1;  // Unix milliseconds; -1: none runs
  static inline int ping = 0;                // milliseconds: half the way there and back

  DESCRIBE(Ping, void, StartPing, EndPing, GetPing)
};
