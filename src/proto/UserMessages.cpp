/*
 * Assigns wire numbers to the account, user and stat messages. PbLoginGame and PbListUser both
 * nest PbUser, so its numbers serve several answers.
 */
#include "proto/UserMessages.h"

#include "proto/Codec.h"

// PbUserData has no field 3, so its numbers run one ahead of the field count from 4 on. Numbers up
// to 15 fit a one-byte header: gold in PbUser gives 4 * 8 = 32, while rank gives 16 * 8 = 128,
// above the 127 that one varint byte holds.
MESSAGE(PbRegister, (1, username), (2, password), (3, phone), (4, salt), (5, checksum), (6, udid),
        (7, os), (8, device), (9, version), (10, operatorName), (11, cp))
MESSAGE(PbUser, (1, id), (2, username), (3, name), (4, gold), (5, gem), (6, exp), (7, level),
        (8, avatar), (9, vip), (10, clanInfo), (11, info), (12, petId), (13, facebook),
        (14, userInfo), (15, weapons), (16, rank), (17, desc), (18, weaponEquip), (19, point),
        (20, timeLastAction), (21, honor), (22, power), (23, itemEquip), (24, channel),
        (25, pointRank), (26, arenaRank), (27, ruby), (28, pet))
MESSAGE(PbLoginGame, (1, session), (2, user), (3, season))
MESSAGE(PbListUser, (1, aUser), (2, myInfo))
MESSAGE(PbUserData, (1, lvGachaWeapon), (2, lvGachaPet), (4, lvTraining), (5, maxlvTraining),
        (6, numPointLevel), (7, stone), (8, stoneVip), (9, items), (10, itemEquipments),
        (11, aItemEquip), (12, aItemPoint), (13, aItemFarm), (14, aItemPiece), (15, aPet),
        (16, aHero), (17, tutorial), (18, dameSkins), (19, dameSkinEquip), (20, bossGod),
        (21, chatFrames), (22, chatFrameEquip), (23, trials), (24, trialEquip))
MESSAGE(PbStat, (1, id), (2, status), (3, level), (4, condition), (5, maxLevel), (6, pointPer),
        (7, formula))
MESSAGE(PbListStat, (1, aStat))
MESSAGE(PbCharacterInfo, (1, id), (2, name), (3, team), (4, avatar), (5, aItem), (6, point))
