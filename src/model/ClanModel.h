/*
 * Holds a clan's short record, filled from a PbClan or left at its defaults.
 */
#pragma once
#include "engine/Use.h"

struct PbClan;

// A clan in short.
struct ClanModel : Record {
  std::int64_t id = 0;
  std::string name;
  std::string masterName;
  // Like server, avatar and rank, 1 when new but 0 after ClearData.
  std::int32_t level = 1;
  std::int32_t server = 1;
  std::int32_t avatar = 1;
  std::int32_t rank = 1;
  std::int32_t masterId = 0;
  std::string status;  // its introduction
  std::int32_t numberMember = 0;
  std::int32_t maxMember = 0;
  std::int32_t joinRule = 0;
  std::int64_t power = 0;
  std::int64_t exp = 0;

  ClanModel() = default;
  explicit ClanModel(const PbClan& clan);
  void ClearData();
};
