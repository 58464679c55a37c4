#pragma once
#include "engine/Use.h"

// One stat line: which stat, and how much in hundredths.
struct PointModel {
  std::int32_t idRes = -1;
  std::int32_t point = -1;  // an index of Point; below 0: no stat
  std::int32_t value = 0;

  std::string GetPointName() const;
  // "Attack +12.5%"; "" for no stat, or one that the tables lack.
  std::string GetPointDesc() const;
  std::string GetPointDescMinus() const;           // with the other sign
  std::string GetPointDescOnlyValue() const;       // without the name
  static std::string GetColorHexByRank(int rank);  // "#RRGGBB"

  DESCRIBED
};

// The stats that a clan skill gives to one faction and class.
struct PointData : Record {
  std::int32_t m_Faction = -1;
  std::int32_t m_Class = -1;
  List<std::int32_t> m_LstPoint;  // stat, value in hundredths

  DESCRIBED
};

// How a stat is called and shown.
struct PointInfoModel : Record {
  std::int32_t id = 0;
  std::string name;
  float value = 0;
  std::string donvi;  // the unit behind the value
  std::string desc;
  std::int32_t iconId = 0;

  PointInfoModel() = default;
  PointInfoModel(std::int32_t iconId, std::string_view name) : name(name), iconId(iconId) {}
  std::string getDesc() const { return desc.empty() ? "" : desc + "\n"; }
  void ClearMarks();  // the data has "n" for no description and "l" for no unit

  DESCRIBED
};

// What a stat gains with each level that was bought.
struct GoldStatModel : Record {
  std::int32_t id = 0;
  std::int32_t pointId = 0;
  float pointPerLevel = 0;

  DESCRIBED
};

// What a stat gains with each point of the player's levels.
struct LevelStatModel : Record {
  std::int32_t id = 0;
  std::int32_t pointId = 0;
  float pointPerLevel = 0;

  DESCRIBED
};
