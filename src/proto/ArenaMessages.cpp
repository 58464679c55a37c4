/*
 * Ties the members of the arena and battle result messages to their field numbers, from which
 * MESSAGE generates writing, reading, type description and registration.
 */
#include "proto/ArenaMessages.h"

#include "proto/Codec.h"

// The numbers are the wire format, so a changed one no longer matches the other side. Single
// numbers equal to 0 are left out; myRank = 5 becomes the bytes 16 (2 << 3) and 5.
MESSAGE(PbArena, (1, timeRemain), (2, myRank), (3, myPoint), (4, opponents), (5, feeTicket),
        (6, curBuyTicket), (7, maxBuyTicket), (8, hasDefense), (9, defenseTeam))
MESSAGE(PbArenaWeapon, (1, id), (2, slot), (3, level))
MESSAGE(PbArenaHeroInfo, (1, avatar), (2, weapons))
MESSAGE(PbArenaPetInfo, (1, avatar), (2, star))
MESSAGE(PbArenaTeamInfo, (1, team), (2, heroes), (3, pets))
MESSAGE(PbBattleArenaUserInfo, (1, avatar), (2, level), (3, vip), (4, name), (5, rankPoint))
MESSAGE(PbBattleArenaWeapon, (1, id), (2, slot), (3, level), (4, shots))
MESSAGE(PbBattleArenaHero, (1, id), (2, avatar), (3, heroType), (4, slot), (5, level), (6, point),
        (7, pos), (8, direction), (9, info), (10, weapons))
MESSAGE(PbBattleListArenaHero, (1, team))
MESSAGE(PbBattleArena, (1, mapInfo), (2, myInfo), (3, oppInfo), (4, myTeam), (5, oppTeam),
        (6, time))
MESSAGE(PbHistory, (1, isAttack), (2, targetId), (3, status), (4, timeAttack), (5, point1),
        (6, point2), (7, time), (8, user), (9, myPoint))
MESSAGE(PbListHistory, (1, history))
MESSAGE(PbEndGame, (1, popupId), (2, battleKey), (3, isWin), (4, message), (5, bonus), (6, time),
        (7, perDame), (8, star), (9, info))
