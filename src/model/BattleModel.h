#pragma once
#include "engine/Use.h"

struct MapDataModel;
struct MapModel;
struct PbUnitAdd;

// The room the player is in: its map and who was there at the start.
struct RoomModel : Record {
  Ptr<List<PbUnitAdd>> aPlayer;
  Ptr<List<PbUnitAdd>> aPet;
  Ptr<List<PbUnitAdd>> aMonster;
  Ptr<MapDataModel> data;
  Ptr<MapModel> mapModel;
  std::int32_t roomMode = 0;  // a RoomType
  std::int32_t subId = 0;     // stage or floor
};

// Where the player's battle runs.
struct BattleModel : Record {
  static constexpr float TIME_OUT_JOIN_BATTLE = 15;

  std::string mHostGame;
  std::int32_t mPortGame = 0;
  Ptr<RoomModel> mRoom;
  float timeJoinBattle = 0;
};
