#pragma once
#include <map>

#include "config/DbTable.h"
#include "config/TableRecords.h"

// The tables of maps.
struct MapData {
  using Maps = DbMap<MapModel, &MapModel::id>;

  Maps dicMap;
  Maps dicMapBoss;
  Maps dicMapCampaign;
  Maps dicMapTower;
  Maps dicMapCampaignInfo;
  std::map<std::int32_t, List<Ptr<MapItem>>> dicMapItem;  // by map

  // The world map that an area of the campaign lies in; the first one when none has it.
  std::int32_t WorldMapOf(std::int32_t area) const;
};
