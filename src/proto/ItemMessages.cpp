/*
 * Sets the wire numbers of the messages for items, equipment, heroes, pets and weapons, most of
 * them paired with a list message that wraps them.
 */
#include "proto/ItemMessages.h"

#include "proto/Codec.h"

// PbItem has id at 1 and type at 2, but PbPiece and PbItemFarm have them the other way round;
// copying a line between them would swap the two values unnoticed.
MESSAGE(PbItem, (1, id), (2, type), (3, number), (4, data))
MESSAGE(PbListItem, (1, item))
MESSAGE(PbItemEquipment, (1, id), (2, itemKey), (3, level), (4, lock), (5, point), (6, expire),
        (7, lockDestroy), (8, bless))
MESSAGE(PbListItemEquipment, (1, itemEquip))
MESSAGE(PbHero, (1, heroId), (2, skins), (3, itemEquipId))
MESSAGE(PbListHero, (1, aHero))
MESSAGE(PbPet, (1, id), (2, type), (3, star), (4, hp), (5, maxHp), (6, power), (7, bonusStar))
MESSAGE(PbListPet, (1, pets))
MESSAGE(PbPiece, (1, type), (2, id), (3, number))
MESSAGE(PbUserWeapon, (1, id), (2, level), (3, number), (4, isEquid), (5, timeCd), (6, bless))
MESSAGE(PbListUserWeapon, (1, weapons))
MESSAGE(PbItemPoint, (1, itemKey), (2, number))
MESSAGE(PbListItemPoint, (1, itemPoints))
MESSAGE(PbItemFarm, (1, type), (2, id), (3, number))
MESSAGE(PbListItemFarm, (1, itemFarms))
