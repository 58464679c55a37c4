/*
 * Gives the clan, chat and mail messages their wire form by pairing each field number with a
 * member, for MESSAGE to expand into code.
 */
#include "proto/ClanMessages.h"

#include "proto/Codec.h"

// Fields 15 to 22 are not listed: if they arrive, their bytes are kept in the extension and
// written back last. From 16 on a header takes two bytes, as 16 << 3 is 128.
MESSAGE(ClanMember, (1, id), (2, name), (3, trophy), (4, warPoint), (5, level), (6, receiveTroop),
        (7, sendTroop), (8, isNew), (9, position), (10, vip), (11, rankTrophy), (12, avatar),
        (13, curDonated), (14, online), (23, clanDonated), (24, kungfuClan), (25, lastAction))
MESSAGE(PbClan, (1, id), (2, name), (3, server), (4, masterId), (5, masterName), (6, numberMember),
        (7, maxMember), (8, joinRule), (9, member), (10, intro), (11, activityLog), (12, level),
        (13, exp), (14, maxExp), (15, avatar), (16, rank), (17, power), (18, joinTrophy),
        (19, star), (20, pointRank))
MESSAGE(PbListClan, (1, clan), (2, myClan))
MESSAGE(PbChat, (1, reqTime), (2, message), (3, type), (4, user), (5, info), (6, point))
MESSAGE(PbListChat, (1, aChat))
MESSAGE(PbChatFriend, (1, userId), (2, message), (3, avatar), (4, name), (5, time), (6, level))
MESSAGE(PbListChatFriend, (1, chats))
MESSAGE(PbMail, (1, id), (2, title), (3, message), (4, bonus), (5, receive), (6, time),
        (7, senderId), (8, senderName))
MESSAGE(PbListMail, (1, aMail))
