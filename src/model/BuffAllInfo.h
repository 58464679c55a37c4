#pragma once
#include "engine/Use.h"

// A running buff of the player.
struct BuffInfo {
  std::int32_t itemKey = 0;     // of the consumable
  std::int32_t timeRemain = 0;  // seconds, when the server told
  std::int32_t timeExpire = 0;  // Unix seconds
};

// What the running buffs add, in per cent.
struct BuffAllInfo : Record {
  std::int32_t drop = 0;
  std::int32_t gold = 0;
  std::int32_t exp = 0;
  std::int32_t animBuff = 0;  // 1: the icon is highlighted
  List<BuffInfo> lstBuff;
};
