#pragma once
#include "engine/Use.h"

struct ListCommonVector;

// Limits and prices that the server sends at login.
struct GameConfigModel : Record {
  // The last price belongs to the slot that reaches the maximum.
  List<std::int32_t> listPriceSlot;
  std::int32_t maxSlotItem = 0;
  std::int32_t maxSlotEquipment = 0;
  std::int32_t maxSlotShard = 0;
  std::int32_t starBonusArena = 0;  // arena points for each star

  GameConfigModel() = default;
  // Also replaces the user's settings and the highest channel in GameContext.
  explicit GameConfigModel(const ListCommonVector& lstConfig);

  // What the level needs; the last known value beyond the end.
  static std::int64_t GetExpByLevel(int curLevel);
};
