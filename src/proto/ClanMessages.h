#pragma once
// Clans, chat and mail.
#include "proto/UserMessages.h"

struct ClanMember final : Message {
  std::int32_t id = 0;
  std::string name;
  std::int32_t trophy = 0;
  std::int32_t warPoint = 0;
  std::int32_t level = 0;
  std::int32_t receiveTroop = 0;
  std::int32_t sendTroop = 0;
  bool isNew = false;
  std::int32_t position = 0;  // ClanRole
  std::int32_t vip = 0;
  std::int32_t rankTrophy = 0;
  List<std::int32_t> avatar;  // as in PbUser
  std::int32_t curDonated = 0;
  bool online = false;
  std::int32_t clanDonated = 0;
  std::string kungfuClan;
  std::int64_t lastAction = 0;
  CODED
};

// Answers CLAN_INFO and CLAN_MEMBER_LIST.
struct PbClan final : Message {
  std::int32_t id = 0;
  std::string name;
  std::int32_t server = 0;
  std::int32_t masterId = 0;
  std::string masterName;
  std::int32_t numberMember = 0;
  std::int32_t maxMember = 0;
  std::int32_t joinRule = 0;
  List<ClanMember> member;  // only for CLAN_MEMBER_LIST
  std::string intro;
  List<std::string> activityLog;  // Unix milliseconds, "_", text
  std::int32_t level = 0;
  std::int64_t exp = 0;
  std::int64_t maxExp = 0;
  std::int32_t avatar = 0;  // flag: background * 1000 + icon
  std::int32_t rank = 0;
  std::int64_t power = 0;
  std::int32_t joinTrophy = 0;
  std::int32_t star = 0;
  std::int64_t pointRank = 0;
  CODED
};

// Answers CLAN_SEARCH and clan rankings.
struct PbListClan final : Message {
  List<PbClan> clan;
  Ptr<PbClan> myClan;  // in a ranking
  CODED
};

// Pushed by CHAT_SERVER, CHAT_MAP and CHAT_CLAN_SEND_MESS.
struct PbChat final : Message {
  std::int64_t reqTime = 0;  // Unix seconds
  std::string message;
  std::int32_t type = 0;
  Ptr<PbUser> user;
  Ptr<CommonVector> info;
  List<std::int64_t> point;
  CODED
};

// Answers CHAT_CLAN_HISTORY.
struct PbListChat final : Message {
  List<PbChat> aChat;
  CODED
};

// Pushed by CHAT_FRIEND.
struct PbChatFriend final : Message {
  std::int32_t userId = 0;  // the sender
  std::string message;
  List<std::int32_t> avatar;  // as in PbUser
  std::string name;
  std::int64_t time = 0;  // Unix seconds
  std::int32_t level = 0;
  CODED
};

// Answers CHAT_FRIEND_LIST_MESS.
struct PbListChatFriend final : Message {
  List<PbChatFriend> chats;
  CODED
};

struct PbMail final : Message {
  std::int32_t id = 0;
  std::string title;
  std::string message;
  List<std::int32_t> bonus;   // preview form; empty: nothing attached
  std::int32_t receive = 0;   // 1: opened, and what it held is collected
  std::int64_t time = 0;      // Unix milliseconds
  std::int32_t senderId = 0;  // 0 or less: the system
  std::string senderName;
  CODED
};

// Answers MAIL_REQUEST_LIST.
struct PbListMail final : Message {
  List<PbMail> aMail;
  CODED
};
