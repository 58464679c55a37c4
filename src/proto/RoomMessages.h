/*
 * Declares the data of a battle room. PbInitRoom lists players, monsters and pets as PbUnitAdd,
 * and PbState bundles a server time with unit positions, further PbUnitAdd entries and typed
 * updates. Positions, corners and directions all share PbPos, held by pointer so that they can be
 * left out.
 */
#pragma once
// Battle rooms and the units in them.
#include "proto/Envelopes.h"

struct PbPos final : Message {
  float x = 0;
  float y = 0;
  CODED
};

struct PbCharInfo final : Message {
  std::string name;
  std::int32_t level = 0;
  bool alive = false;
  std::int64_t lastInputSeq = 0;
  List<std::int64_t> point;
  List<std::int32_t> info;
  CODED
};

struct PbUnitAdd final : Message {
  std::int32_t type = 0;
  std::int64_t id = 0;
  bool isAdd = false;
  std::int32_t teamId = 0;
  List<std::int32_t> avatar;
  std::int32_t ownerId = 0;
  // None until one is set or read, as with the other message pointers here; test it before use.
  Ptr<PbPos> pos;
  Ptr<PbPos> direction;
  std::int32_t speed = 0;
  List<std::int32_t> info;
  std::int32_t faction = 0;
  Ptr<PbCharInfo> characterInfo;
  Ptr<PbPos> botLeft;
  Ptr<PbPos> topRight;
  float rangeAttack = 0;
  CODED
};

struct PbInitRoom final : Message {
  std::string mapId;  // ..._room mode_sub-map
  std::int64_t battleId = 0;
  List<PbUnitAdd> aPlayer;
  List<PbUnitAdd> aMonster;
  List<PbUnitAdd> aPet;
  CODED
};

struct PbRoomInfo final : Message {
  std::int32_t roomType = 0;
  std::int32_t service = 0;
  Ptr<CommonVector> cmm;
  Ptr<ListCommonVector> lstCm;
  CODED
};

struct PbUnitPos final : Message {
  // Narrower than the 64-bit id of PbUnitAdd, so widen this one when matching the two.
  std::int32_t id = 0;
  std::int32_t speed = 0;
  Ptr<PbPos> pos;
  Ptr<PbPos> direction;
  std::int64_t lastInputSeq = 0;
  CODED
};

struct PbUnitUpdate final : Message {
  std::int32_t type = 0;
  // Each entry stays encoded: reading this message does not decode it, and broken bytes inside
  // show up only when the entry itself is decoded.
  List<Bytes> data;
  CODED
};

struct PbState final : Message {
  float serverTime = 0;
  List<PbUnitPos> unitPos;
  List<PbUnitAdd> unitAdd;
  List<PbUnitUpdate> aUnitUpdate;
  CODED
};

struct PbUnitState final : Message {
  std::int32_t id = 0;
  List<std::int32_t> status;
  List<std::int64_t> point;
  CODED
};

struct PbListUnitState final : Message {
  List<PbUnitState> aUnitState;
  CODED
};

struct PbBullet final : Message {
  std::int32_t id = 0;
  Ptr<PbPos> pos;
  List<std::int32_t> info;
  CODED
};

struct PbListBullet final : Message {
  List<PbBullet> bullets;
  CODED
};
