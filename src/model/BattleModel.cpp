/*
 * Turns a room's text or numbers into its mode and sub id, then looks up the map that belongs to
 * them. Both constructors with arguments end in TakeMap, which needs roomMode and subId set first.
 */
#include "model/BattleModel.h"

#include "config/DbManager.h"
#include "proto/RoomMessages.h"

DESCRIBE_RECORD(RoomModel, void, data, mapModel, roomMode, subId, InCampaign1)
DESCRIBE_RECORD(BattleModel, void, mHostGame, mPortGame, mRoom, timeJoinBattle, SetServerInfo)

RoomModel::RoomModel(const PbInitRoom& map)
    : aPlayer(Make<List<PbUnitAdd>>(map.aPlayer)),
      aPet(Make<List<PbUnitAdd>>(map.aPet)),
      aMonster(Make<List<PbUnitAdd>>(map.aMonster)) {
  // Accepts digits only, so an empty part or a sign is refused before conversion.
  const auto isNumber = [](const std::string& text) {
    return !text.empty() && text.find_first_not_of("0123456789") == text.npos;
  };
  const auto parts = Split(map.mapId, '_');
  // For "a_1_5" the mode is 1 and the sub id 5; the first part is not used. Returning here keeps
  // the unit lists but leaves the map null.
  if (parts.size() < 3 || !isNumber(parts[1]) || !isNumber(parts[2])) return;
  roomMode = Int32(ToInt64(parts[1]));
  subId = Int32(ToInt64(parts[2]));
  TakeMap();
}

RoomModel::RoomModel(std::int32_t roomMode, std::int32_t subId) : roomMode(roomMode), subId(subId) {
  TakeMap();
}

void RoomModel::TakeMap() {
  const MapData& maps = DbManager::GetInstance()->mapInfo;
  switch (static_cast<RoomType>(roomMode)) {
    case RoomType::CAMPAIGN:
      mapModel = subId >= 1 ? maps.dicMapCampaign.Find(subId) : maps.dicMap.Find(roomMode);
      break;
    case RoomType::TOWER:
      mapModel = subId >= 1 ? maps.dicMapTower.Find(subId) : maps.dicMap.Find(subId);
      break;
    default:
      // Modes 8 to 12 have a table of their own.
      mapModel = (roomMode >= 8 && roomMode <= 12 ? maps.dicMapBoss : maps.dicMap).Find(roomMode);
  }
  if (mapModel) data = mapModel->data;
}
