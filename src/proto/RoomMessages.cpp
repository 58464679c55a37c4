/*
 * Numbers the fields of the battle room messages. PbInitRoom and PbState both carry units as
 * PbUnitAdd, so a change to its list affects both.
 */
#include "proto/RoomMessages.h"

#include "proto/Codec.h"

// Fields of the same name differ in number between messages: id is 2 in PbUnitAdd but 1 in
// PbUnitPos, and pos is 7 in one and 3 in the other.
MESSAGE(PbPos, (1, x), (2, y))
MESSAGE(PbCharInfo, (1, name), (2, level), (3, alive), (4, lastInputSeq), (5, point), (6, info))
MESSAGE(PbUnitAdd, (1, type), (2, id), (3, isAdd), (4, teamId), (5, avatar), (6, ownerId), (7, pos),
        (8, direction), (9, speed), (10, info), (11, faction), (12, characterInfo), (13, botLeft),
        (14, topRight), (15, rangeAttack))
MESSAGE(PbInitRoom, (1, mapId), (2, battleId), (3, aPlayer), (4, aMonster), (5, aPet))
MESSAGE(PbRoomInfo, (1, roomType), (2, service), (3, cmm), (4, lstCm))
MESSAGE(PbUnitPos, (1, id), (2, speed), (3, pos), (4, direction), (5, lastInputSeq))
MESSAGE(PbUnitUpdate, (1, type), (2, data))
MESSAGE(PbState, (1, serverTime), (2, unitPos), (3, unitAdd), (4, aUnitUpdate))
MESSAGE(PbUnitState, (1, id), (2, status), (3, point))
MESSAGE(PbListUnitState, (1, aUnitState))
MESSAGE(PbBullet, (1, id), (2, pos), (3, info))
MESSAGE(PbListBullet, (1, bullets))
