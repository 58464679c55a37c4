/*
 * Numbers what passes between the server, the HTTP services and the client's own parts, so that
 * one integer tells a receiver what an event is about. HttpSender passes negative service ids with
 * its requests, FrameReader checks how a frame begins against the magics, and the table in Deals
 * finds by id where an answer holds its reward. A class can inherit the struct to use the names
 * unqualified, as Deals does. A new command that pays or gives something also needs an entry in
 * Deals, or its reward is not found there.
 */
#pragma once
#include <string_view>

// The ids of commands, answers and events. An answer carries the id of its request. Names are
// shared with the server, whatever their spelling. The numbers of the groups interleave: a new one
// must be free in all of them.
struct IAction {
  // What frames begin with.
  static constexpr std::string_view MAGIC_OUT_GAME = "T1";  // commands
  // FrameOf writes the 'T' itself and takes just the second character as the kind: FrameOf('2',
  // "abc") gives "T2", the bytes 0, 0, 0, 3 and "abc", 9 bytes in all.
  static constexpr std::string_view MAGIC_IN_PUT = "T2";    // real-time input and state
  // FrameReader::Feed gives up the stream at a frame whose first two bytes are not listed here, so
  // a new kind has to be added before the other side sends it.
  static constexpr std::string_view magics[] = {MAGIC_OUT_GAME, MAGIC_IN_PUT};

  // Raised by the client itself; they never travel.
  static constexpr int LOGIN_REQUIRE = 7;  // no reconnect succeeded
  // 8 and 9 lie between ids that are received, such as 6 and 11, so a server event must not take
  // them: receivers could not tell it from the client's own.
  static constexpr int CONNECT_SOCKET_SUCCESS = 8;
  static constexpr int CONNECT_SOCKET_FAIL = 9;
  static constexpr int TABLE_STATE = 23;               // the body of a real-time frame
  // The payload has to name the service, because this one id stands for the failure of whichever
  // request it was.
  static constexpr int SERVICE_ERRROR_NETWORK = -999;  // an HTTP request failed; its service id
  static constexpr int RECONNECT_STATUS = 999998;      // a ReconnectData
  static constexpr int TUTORIAL_ACTION = 999999;       // a step

  // Services of the HTTP API.
  static constexpr int REGISTER = -1;
  // Password, token and id sign-ins share it, so the id of an answer does not show which way was
  // taken.
  static constexpr int LOGIN = -2;  // every kind of sign-in
  static constexpr int REQUEST_LIST_ASSEST_BUNDLE = -3;
  static constexpr int BULLETIN_INFO = -4;
  static constexpr int CHECK_IP = -5;  // whether the store is shown

  // The id of real-time input inside the client.
  static constexpr int CLIENT_INPUT = 24;

  // Session, account and server notices.
  static constexpr int LOGIN_GAME = 10;
  static constexpr int LOGOUT = 14;
  static constexpr int NOTIFY_STATUS = 15;
  static constexpr int CHANGE_SERVER = 16;
  static constexpr int BUFF_INFO = 51;
  // Listed in `secret` because the request carries the code, and in Deals because the answer is a
  // reward from its first value on.
  static constexpr int GIFT_CODE = 54;
  static constexpr int USER_DATA_INFO = 100;
  static constexpr int CREATE_NAME = 105;
  static constexpr int CHANGE_INTRO = 106;
  static constexpr int UPDATE_POINT_LEVEL = 121;
  static constexpr int AVATAR_LIST = 140;
  static constexpr int CHANGE_USER_AVATAR = 141;
  static constexpr int CHANGE_USER_NAME = 180;
  static constexpr int HELP_VALUE = 181;
  static constexpr int GET_USER_INFO = 182;
  // Its reward is the second row: the rows {3} and {5, 6} give 5, 6, and an answer with one row
  // gives nothing.
  static constexpr int UPDATE_NEXT_DAY = 183;
  static constexpr int PING_IDLE = 10003;
  // Only received.
  static constexpr int MSG_TOAST = 1;
  static constexpr int MSG_SLIDE = 3;
  static constexpr int GAME_CONFIG = 4;
  static constexpr int POPUP_INFO = 6;
  static constexpr int LOGIN_GAME_FAIL = 11;
  static constexpr int BATTLE_CONFIG = 12;
  // GameInput::Packet has a PING_GAME too, with the value 3, so the two must not be mixed up.
  static constexpr int PING_GAME = 13;  // answers the ping
  static constexpr int ERROR = 17;
  static constexpr int ADD_NOTIFY = 18;
  static constexpr int LOGIN_GAME_BLOCK = 19;
  static constexpr int COUNTDOWN_MSG = 30;
  static constexpr int DEBUG_LOG = 31;
  static constexpr int DEBUG_ERROR = 32;
  // Deals takes the list of this push as a reward from the first value on, and does the same for
  // BONUS_TOAST_2 and UPDATE_BONUS_PRIVATE.
  static constexpr int BONUS_TOAST_1 = 33;
  static constexpr int BONUS_TOAST_2 = 34;
  static constexpr int UPDATE_BONUS_PRIVATE = 36;
  static constexpr int DISCONNECT_MSG = 44;
  static constexpr int POINT_DATA = 99;
  // Not used by the client.
  static constexpr int MSG_POPUP = 2;
  static constexpr int UP_LEVEL_BONUS = 5;

  // Rooms, maps, campaign and battle.
  static constexpr int SERVER_INFO = 20;
  static constexpr int INIT_MAP = 21;
  static constexpr int JOIN_MAP = 22;
  static constexpr int REVIVE_PLAYER = 25;
  static constexpr int CHANGE_AUTO_MODE = 26;
  static constexpr int CHANGE_ITEM_SLOT = 27;
  static constexpr int CHANGE_AUTO_SLOT = 28;
  static constexpr int CHANGE_CHANEL = 29;
  static constexpr int INIT_BOSS = 35;
  static constexpr int INIT_BACK_HOME = 37;
  static constexpr int SMART_BOSS = 42;
  static constexpr int INIT_MAP_BY_TYPE_ID = 60;
  // Not in the table of Deals, so an equal request is not held back there, unlike CAMPAIGN_REWARD
  // and CAMPAIGN_SMART.
  static constexpr int CAMPAIGN_DATA = 61;
  static constexpr int CAMPAIGN_REWARD = 62;
  static constexpr int CAMPAIGN_SMART = 63;
  static constexpr int TELEPORT = 126;
  // Only received.
  static constexpr int BONUS_LAND = 39;
  // The reward is the `bonus` field of a PbEndGame, so the body must not be read as a plain list
  // of values.
  static constexpr int END_GAME = 41;
  static constexpr int BOSS_GOD_DATA = 43;
  // Not used by the client.
  static constexpr int ROOM_INFO = 38;
  static constexpr int START_GAME = 40;

  // Tower, arena and rankings.
  static constexpr int TOWER_STATUS = 184;
  static constexpr int TOWER_BUY_TURN = 185;
  static constexpr int TOWER_ATTACK = 186;
  // The one tower command whose answer Deals reads for a reward; for the status, the turn and the
  // attack it only holds back repeats.
  static constexpr int TOWER_SMART = 187;
  static constexpr int RANKING_INFO = 420;
  static constexpr int RANKING_STATUS = 421;
  static constexpr int ARENA_STATUS = 444;
  static constexpr int ARENA_ATTACK = 445;
  static constexpr int ARENA_HISTORY = 446;
  static constexpr int ARENA_REFRESH = 447;
  static constexpr int ARENA_BUY_TICKET = 448;
  static constexpr int ARENA_SET_DEFEND_TEAM = 449;
  static constexpr int ARENA_PLAYER_INFO = 450;
  static constexpr int ARENA_QUIT = 455;
  static constexpr int ARENA_START_BATTLE = 456;
  // Not used by the client.
  static constexpr int ARENA_STATE = 443;

  // Stats, summon, heroes, weapons, bag, equipment, smithy and cosmetics.
  static constexpr int DAME_SKIN_EQUIP = 50;
  static constexpr int CHAT_FRAME_EQUIP = 52;
  static constexpr int TRAIL_EQUIP = 53;
  static constexpr int GOLD_STAT_STATUS = 101;
  static constexpr int GOLD_STAT_UPGRADE = 102;
  static constexpr int LEVEL_STAT_STATUS = 103;
  static constexpr int LEVEL_STAT_UPGRADE = 104;
  static constexpr int GACHA_STATUS = 107;
  // The reward is the first row, and Deals reads no later row for it. The same goes for
  // GACHA_SUM_PIECE and both ADS forms, while GACHA_REWARD_STONE and GACHA_REWARD_PIECE answer
  // with a flat list.
  static constexpr int GACHA_SUM_STONE = 108;
  static constexpr int GACHA_REWARD_STONE = 109;
  static constexpr int GACHA_SUM_PIECE = 110;
  static constexpr int GACHA_REWARD_PIECE = 111;
  // The reward lies in the second row behind two other values: the rows {9} and {4, 1, 7, 8} give
  // 7, 8.
  static constexpr int UPGRADE_WEAPON = 115;
  static constexpr int PROMOTE_WEAPON = 116;
  static constexpr int EQUIP_WEAPON = 117;
  static constexpr int AUTO_PROMOTE = 118;
  static constexpr int BAG_STATUS = 119;
  // Two values stand before the reward, so 5, 60, 2, 10 gives 2, 10.
  static constexpr int BAG_BUY_SLOT = 120;
  static constexpr int GACHA_SUM_STONE_ADS = 138;
  static constexpr int GACHA_SUM_PIECE_ADS = 139;
  static constexpr int ITEM_EQUIPMENT_INFOR = 400;
  static constexpr int ITEM_EQUIPMENT_EQUIP = 401;
  static constexpr int ITEM_EQUIPMENT_UN_EQUIP = 402;
  static constexpr int ITEM_EQUIPMENT_LOCK_DESTROY = 404;
  static constexpr int ITEM_EQUIPMENT_SELECT_ACCESSORY = 405;
  static constexpr int ITEM_EQUIPMENT_UPGRADE_ACCESSORY = 406;
  static constexpr int SMITHY_STATUS = 410;
  static constexpr int SMITHY_CREATE = 411;
  static constexpr int SMITHY_DECAY = 412;
  static constexpr int SMITHY_UPGRADE = 413;
  static constexpr int SMITHY_STATUS_PIECE = 415;
  // Three neighbours have three shapes: here the reward follows one leading value, SMITHY_UP_LEVEL
  // has it in the first row, and the answer to SMITHY_COMBINE is reward from the first value on.
  static constexpr int SMITHY_MAKE = 422;
  static constexpr int SMITHY_UP_LEVEL = 423;
  static constexpr int SMITHY_COMBINE = 424;
  static constexpr int ITEM_REMOVE = 451;
  static constexpr int ITEM_USE = 452;
  static constexpr int ITEM_INFO = 453;
  static constexpr int WEAPON_INFO = 454;
  static constexpr int HERO_LIST = 500;
  static constexpr int CHANGE_HERO = 501;
  // Only received.
  static constexpr int ITEM_EQUIPMENT_LOCK_STATUS = 403;

  // Chat, friends, mail and clan.
  static constexpr int CHAT_SERVER = 70;
  static constexpr int CHAT_MAP = 71;
  static constexpr int CHAT_FRIEND_LIST_MESS = 72;
  static constexpr int CHAT_FRIEND = 73;
  static constexpr int CHAT_BLOCK = 74;
  static constexpr int CHAT_UN_BLOCK = 75;
  static constexpr int CHAT_SETTING = 76;
  static constexpr int CHAT_FRIEND_NOTIFY = 77;
  static constexpr int MAIL_REQUEST_LIST = 112;
  // Its answer has a reader of its own in Deals, InAllRows, so a change of its shape touches no
  // other command.
  static constexpr int MAIL_COLLECT_BONUS = 113;
  static constexpr int MAIL_DELETE = 114;
  static constexpr int CLAN_CREATE = 300;
  static constexpr int CLAN_APPLICATION_LIST = 301;
  static constexpr int CLAN_REQUEST_APPLY = 302;
  static constexpr int CLAN_RESPONE_APPLICATION = 303;
  static constexpr int CLAN_MEMBER_LIST = 304;
  static constexpr int CLAN_INFO = 305;
  static constexpr int CLAN_KICK_MEMBER = 306;
  static constexpr int CLAN_LEAVE = 307;
  static constexpr int CLAN_SEARCH = 308;
  // Four values precede the reward, so 1, 2, 3, 4, 5, 6 gives 5, 6.
  static constexpr int CLAN_CHECKIN = 309;
  static constexpr int CLAN_SET_ROLE = 310;
  static constexpr int CLAN_STATUS = 311;
  static constexpr int CLAN_MAIL_TO_MEMBER = 312;
  static constexpr int CLAN_CHANGE_NAME = 313;
  static constexpr int CLAN_SKILL_STATUS = 314;
  static constexpr int CLAN_SKILL_UPGRADE = 315;
  static constexpr int CLAN_SKILL_RESET = 316;
  static constexpr int CLAN_BOSS_STATUS = 317;
  static constexpr int CLAN_BOSS_ACTIVE = 318;
  static constexpr int CLAN_CHANGE_AVATAR_INTRO = 319;
  static constexpr int CLAN_BOSS_ATTACK_TEST = 320;
  static constexpr int CHAT_CLAN_HISTORY = 321;
  static constexpr int CHAT_CLAN_SEND_MESS = 322;
  static constexpr int CLAN_LIST_QUEST = 324;
  static constexpr int CLAN_UPGRADE_QUEST = 325;
  static constexpr int CLAN_RECEIVE_QUEST = 326;
  static constexpr int CLAN_CONTRIBUTE_INFO = 327;
  static constexpr int CLAN_CONTRIBUTE = 328;
  static constexpr int CLAN_CONTRIBUTE_TOP = 329;
  static constexpr int FRIEND_STATUS = 330;
  static constexpr int FRIEND_LIST = 331;
  static constexpr int FRIEND_LIST_REQ = 332;
  static constexpr int FRIEND_RECOMMEND = 333;
  static constexpr int FRIEND_SEND_REQUEST = 334;
  static constexpr int FRIEND_SEND_MAIL = 335;
  static constexpr int FRIEND_DELETE = 336;
  static constexpr int FRIEND_RESPONES_APPLY = 337;
  static constexpr int FRIEND_SEND_REWARD = 338;
  static constexpr int FRIEND_CHECK_ONGLINE = 339;
  static constexpr int FRIEND_FIND = 342;
  static constexpr int FRIEND_GET_BONUS = 344;
  static constexpr int FRIEND_QUICK_GIFT = 345;
  static constexpr int CLAN_DYNAMIC_STATUS = 346;
  static constexpr int CLAN_DYNAMIC_DETAIL = 347;
  static constexpr int CLAN_DYNAMIC_REWARD = 348;
  // Deals holds back a repeat of this one but reads no reward from its answer, as it does for
  // CLAN_DYNAMIC_REWARD.
  static constexpr int CLAN_DYNAMIC_REWARD_BOX = 349;
  static constexpr int CLAN_START_QUEST = 351;
  // Only received.
  static constexpr int CHAT_CLAN_ACCEPT_MEMBER = 323;
  static constexpr int FRIEND_NEW = 343;

  // Markets, quests, achievements, events, welfare, lotteries and offline rewards.
  static constexpr int MARKET_STATUS = 128;
  static constexpr int MARKET_BUY = 129;
  static constexpr int MARKET_REFRESH = 130;
  static constexpr int DAILY_QUEST_STATUS = 200;
  // Deals only holds back its repeats; the reward is read from the first row of
  // DAILY_QUEST_REWARD_RECEIVE. ACHIEVEMENT_RECEIVE and ACHIEVEMENT_REWARD are split the same way.
  static constexpr int DAILY_QUEST_RECEIVE = 201;
  static constexpr int DAILY_QUEST_REWARD_RECEIVE = 202;
  static constexpr int QUEST_B_STATUS = 205;
  static constexpr int QUEST_B_RECEIVE_QUEST = 207;
  static constexpr int AFK_STATUS = 208;
  static constexpr int AFK_GET_BONUS = 209;
  static constexpr int ACHIEVEMENT_STATUS = 416;
  static constexpr int ACHIEVEMENT_REWARD = 417;
  static constexpr int ACHIEVEMENT_INFO = 418;
  static constexpr int ACHIEVEMENT_RECEIVE = 419;
  static constexpr int EVENT_BUY_GOLD_STATUS = 425;
  static constexpr int EVENT_BUY_GOLD = 426;
  static constexpr int LOTTERY_STATUS = 606;
  // Answers with a PbListMiniLotte, whose `allBonus` is the reward from its first value on.
  static constexpr int LOTTERY_MINI_USE = 608;
  static constexpr int LOTTERY_HISTORY = 611;
  static constexpr int LOTTERY_RECEIVE = 612;
  static constexpr int LUCKY_SPIN_STATUS = 616;
  static constexpr int LUCKY_SPIN_REFRESH = 617;
  // The first value is not part of the reward: 4, 2, 10 gives 2, 10. LUCKY_SPIN_REFRESH and
  // LUCKY_SPIN_BUY_CHIP have no such leading value.
  static constexpr int LUCKY_SPIN_ROTATE = 618;
  static constexpr int LUCKY_SPIN_BUY_CHIP = 619;
  static constexpr int EVENT_OPENING = 624;
  static constexpr int EVENT_14_DAYS_STATUS = 627;
  static constexpr int EVENT_14_DAYS_REWARD = 628;
  static constexpr int EVENT_14_DAYS_RE_TICK = 629;
  // A single value in the answer is a result and no reward, so Deals reads it with InLongList;
  // InList would take that value for a gain.
  static constexpr int EVENT_BUY_PACK = 638;
  static constexpr int EVENT_LIST_PACK = 639;
  static constexpr int EVENT_FIRST_PURCHASE_STATUS = 640;
  static constexpr int WELFARE_ACTIVE = 641;
  static constexpr int WELFARE_STATUS = 642;
  static constexpr int WELFARE_GET_FREE = 643;
  static constexpr int WELFARE_GET_CELL = 644;
  static constexpr int IAP_STATUS = 650;
  static constexpr int EVENT_GROUP_ACTIVE = 655;
  static constexpr int EVENT_GROUP_STATUS = 656;
  static constexpr int EVENT_GROUP_GET_CELL_MONTH = 657;

  // Farm, farm orders, monsters, pets and tutorial.
  static constexpr int TUTORIAL_STATUS = 122;
  static constexpr int TUTORIAL_QUEST_STATUS = 123;
  static constexpr int TUTORIAL_QUEST_RECEIVE = 124;
  static constexpr int PIECE_MONSTER_CRAFT = 131;
  static constexpr int MONSTER_COLLECTION_STATUS = 132;
  static constexpr int MONSTER_COLLECTION_REWARD = 133;
  static constexpr int MONSTER_COLLECTION_CARE = 134;
  // The reward is the third row, and an answer with fewer than three rows gives none.
  // PET_COLLECTION_UP_STAR has the same shape.
  static constexpr int MONSTER_COLLECTION_UP_STAR = 135;
  static constexpr int MONSTER_COLLECTION_GET_STAR = 136;
  static constexpr int PET_INFO = 137;
  static constexpr int PET_SUMMON = 142;
  static constexpr int PET_COLLECTION_STATUS = 143;
  static constexpr int PET_COLLECTION_REWARD = 144;
  static constexpr int PET_COLLECTION_CARE = 145;
  static constexpr int PET_COLLECTION_UP_STAR = 146;
  static constexpr int PET_COLLECTION_GET_STAR = 147;
  static constexpr int PET_SELECT = 148;
  static constexpr int FARM_STATUS = 427;
  static constexpr int FARM_BUY_LAND = 428;
  static constexpr int FARM_CARE = 429;
  static constexpr int FARM_SELL_ITEM_ALL = 430;
  static constexpr int FARM_SELL_ONE_ANY = 431;
  static constexpr int FARM_CREATE_FOOD = 432;
  static constexpr int FARM_QUICK_CARE = 433;
  static constexpr int FARM_BUY_ITEM = 434;
  static constexpr int FARM_HARVEST_TREE = 435;
  static constexpr int FARM_PING = 436;
  static constexpr int FARM_QUEST_STATUS = 460;
  static constexpr int FARM_QUEST_USE_ITEM = 461;
  static constexpr int FARM_QUEST_REFRESH = 462;
  // Two values lead here, against one for FARM_QUEST_START and FARM_QUEST_RECEIVE and none for
  // FARM_QUEST_USE_ITEM and FARM_QUEST_REFRESH, so they cannot share one reader in Deals.
  static constexpr int FARM_QUEST_SPEED_UP = 463;
  static constexpr int FARM_QUEST_LOCK_UNLOCK = 464;
  static constexpr int FARM_QUEST_START = 465;
  static constexpr int FARM_QUEST_RECEIVE = 466;
  static constexpr int FARM_QUEST_CANCEL = 467;
  // Only received.
  static constexpr int TUTORIAL_QUEST_UPDATE = 125;
  static constexpr int FARM_TREE_STATUS = 437;

  // Frequent traffic, not worth a log line.
  static constexpr int noDebug[] = {TABLE_STATE, PING_GAME, PING_IDLE, FARM_PING};
  // With passwords, sessions or codes, which no log may tell.
  static constexpr int secret[] = {REGISTER, LOGIN, LOGIN_GAME, CREATE_NAME, GIFT_CODE};
};
