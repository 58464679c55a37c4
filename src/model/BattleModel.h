#pragma once
#include "engine/Use.h"

struct MapDataModel;
struct MapModel;
struct PbInitRoom;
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

  RoomModel() = default;
  // A room whose text holds no numbers, or that the tables lack, has no map.
  explicit RoomModel(const PbInitRoom& map);
  RoomModel(std::int32_t roomMode, std::int32_t subId);
  bool InCampaign1() const { return roomMode == 1 && subId == 1; }

  DESCRIBED

 private:
  void TakeMap();
};

// Where the player's battle runs.
struct BattleModel : Record {
  static constexpr float TIME_OUT_JOIN_BATTLE = 15;

  std::string mHostGame;
  std::int32_t mPortGame = 0;
  Ptr<RoomModel> mRoom;
  float timeJoinBattle = 0;

  BattleModel() = default;
  explicit BattleModel(Ptr<RoomModel> room) : mRoom(std::move(room)) {}
  void SetServerInfo(std::string_view host, std::int32_t port) {
    mHostGame = host;
    mPortGame = port;
  }

  DESCRIBED
};
