#pragma once
// The numbers shared by records, tables, server payloads and screens. Every number is part of the
// protocol or of a table format; a field may hold numbers that have no name here.
#include "engine/Use.h"

// ---- Items and rewards

// Kind of an item model (ItemsModel.m_BonusType); 1 to 9 are the same numbers as the entry type
// ids of the reward lists (BonusModel constants), but 10 to 12 are not (there 10 is a pet, 11 a
// skin, 12 a farm item, 14 a shard).
enum class BonusType : std::int32_t {
  BONUS_GOLD = 1,
  BONUS_GEM = 2,
  BONUS_ITEM_EQUIPMENT = 3,
  BONUS_EXP = 4,
  BONUS_HERO = 5,
  BONUS_ITEMCONSUMABLE = 6,
  BONUS_WEAPON = 7,
  BONUS_AVATAR = 8,
  BONUS_VIP_EXP = 9,
  BONUS_SEEDS = 10,
  BONUS_AGRICULTURAL = 11,
  BONUS_SHARD = 12
};

// Kind of a consumable or farm item (m_ItemType); the buff items that go on the quick-use slots
// are ITEM_USE.
enum class ItemType : std::int32_t {
  NONE = 999,
  ITEM_MATERIAL = 1,
  ITEM_OPEN = 2,
  ITEM_USE = 3,
  ITEM_USE_X1 = 4,
  QUEST_B = 5,
  LOTTE_MINI = 6,
  LOTTE_NORMAL = 7,
  LOTTE_SPECIAL = 9,
  ITEM_STONE_UP_WEAPON = 8,
  ITEM_OPEN_STATIC = 10
};

// Item keys with a fixed meaning; 9, 10, 11 and 88 are totals of the user record, and rewards
// of these keys are not applied to the inventory.
enum class ItemKey : std::int32_t {
  BOX_NORMAL_SHURIKEN = 1,
  BOX_ADVANCED_SHURIKEN = 2,
  BOX_RARE_SHURIKEN = 3,
  BOX_HERO_SHURIKEN = 4,
  BOX_LEGENDARY_SHURIKEN = 5,
  BOX_DIVINE_SHURIKEN = 6,
  BOX_UTIMATE_SHURIKEN = 7,
  EGG_PET = 8,
  GOLD = 9,
  GEM = 10,
  EXP = 11,
  CLAN_COIN = 38,
  ITEM_XU_SMITHY = 35,
  ITEM_CHIP = 33,
  ITEM_LOTTERY_MINI = 30,
  ITEM_LOTTERY_NORMAL = 31,
  ITEM_LOTTERY_SPECIAL = 32,
  NANG_LUONG = 70,
  TICKET_ARENA = 73,
  ITEM_FARM_COIN = 79,
  RUBY = 88,
  VE_HAM_NGUC = 93,
  CAMPAIGN_SMART_CARD = 24,
  HEART = 26,
  STONE = 29,
  STONE_VIP = 36,
  SUMMON_ITEM = 39,
  SUMMON_ITEM_SPECIAL = 34,
  BALL = 87,
  BALL_SILVER = 106
};

// Rank of items, weapons, pets and cosmetics; "none" is 999.
enum class RankType : std::int32_t {
  NULL_ = 999,
  NORMAL = 1,
  RARE = 2,
  SPECIAL = 3,
  HERO = 4,
  LEGENDARY = 5,
  DIVINE = 6,
  UTIMATE = 7
};

// Colour names by rank.
enum class RankColor : std::int32_t {
  NULL_ = 0,
  WHITE = 1,
  GRAY = 2,
  GREEN = 3,
  BLUE = 4,
  PURPLE = 5,
  ORANGE = 6,
  RED = 7
};

// Kind of a shard (ItemShardModel.m_ItemType).
enum class ShardType : std::int32_t {
  NONE = 0,
  SHURIKEN_SHARD = 1,
  MONSTER_SHARD = 2,
  PET_SHARD = 3
};

// Kind of a cosmetic reward entry (BonusSkin.m_ItemType).
enum class SkinType : std::int32_t { CHARACTER = 1, DAMAGE = 2, CHAT_FRAME = 3, TRAIL = 4 };

// Equipment slot of a piece (ItemEquipmentModel.m_TypeEquip, the equipment slot widget).
enum class SlotEquipType : std::int32_t {
  NONE = 0,
  HAT = 1,
  GLOVER = 2,
  SHIRT = 3,
  SHOES = 4,
  WEAPON = 5,
  TREASURE = 6,
  RING = 7,
  NECK = 8
};

// Equipment families.
enum class EquipmentType : std::int32_t {
  UNKNOWN = 9999,
  WEAPON = 4,
  ARMOR = 3,
  SHOES = 2,
  ACCESSORY = 1
};

// How an accessory cell behaves (ItemEquipmentModel.typeAccessory).
enum class AccessoryType : std::int32_t {
  TYPE_VIEW = 0,
  TYPE_SELECT = 1,
  TYPE_UPGRADE = 2,
  TYPE_VIEW_BLOCK = 3
};

// Avatar kinds (ItemAvatar.m_AvatarType; entry 0 of a user's avatar list).
enum class AvatarType : std::int32_t { HERO = 0, SPECIAL = 1, FRAME = 2 };

// Element faction of heroes, weapons, equipment, pets, enemies and map bosses.
enum class Faction : std::int32_t { UNKNOWN = 0, DAT = 5, LUA = 4, NUOC = 3, CAY = 2, KIM = 1 };

// Pet or monster (PetModel.m_PetType); "none" is 999.
enum class PetType : std::int32_t { NONE = 999, MONSTER = 1, ANIMAL = 2 };

// Whether the screen of a pet or monster only shows it.
enum class TypeShowPopupAnimalInfo : std::int32_t { PREVIEW = 0, UPGRADE = 1 };

// Weapon upgrade kinds.
enum class UpgradeWeType : std::int32_t { MULTISHOT = 1, PENETRATION = 2 };

// Mode of the weapon upgrade popup opened from an item cell (GameItem.modeWeapon).
enum class PopupWeaponUpgradeMode : std::int32_t { MODE_UPGRADE = 1, MODE_VIEW = 2 };

// ---- Farm

// Farm item kind (ItemFarmModel.m_TypeFarm, BonusItemFarm.m_Type); selects the inventory's farm
// store.
enum class ItemFarmType : std::int32_t {
  NONE = 999,
  DECO = 0,
  SEED = 1,
  AGRICULTUAL = 2,
  TOOL = 3,
  FOOD = 4
};

// Farm tool kind (ItemFarmToolModel.m_ToolType).
enum class ItemFarmToolType : std::int32_t {
  NONE = 999,
  ITEM_NORMAL = 0,
  ITEM_DOWN_TIME_ADULT = 1,
  ITEM_UP_QUANTITY = 2
};

// How a farm tool's value applies (ItemFarmToolModel.m_ToolTypeUse).
enum class ItemFarmToolTypeUse : std::int32_t { NONE = 999, NUMBER = 1, PERCENT = 2 };

// Farm tool effects.
enum class ItemToolType : std::int32_t { NORMAL = 0, FER_TIME = 1, FER_ROOT = 2 };

// State of a farm plot or tree.
enum class LandStatus : std::int32_t { NONE = 999, PLANT_SEED = 0, CHILD = 1, MATURE = 2, DIE = 3 };

// Actions on a farm plot.
enum class FarmActionType : std::int32_t {
  PLANT = 0,
  WATER = 1,
  FERTILIZE = 2,
  PLUCK = 3,
  HARVEST = 4,
  FER_TIME = 5,
  VIP_PLUCK = 6
};

// Farm season (GameContext.m_FarmSeason).
enum class Season : std::int32_t { NONE = 999, SPRING = 1, SUMMER = 2, AUTUMN = 3, WINTER = 4 };

// Which farm item panel is shown.
enum class PanelFarmInvenType : std::int32_t { NONE = 999, INVENTORY = 0, SHOP = 1 };

// Farm item selection mode.
enum class ModeSelectItemFarm : std::int32_t { MODE_NORMAL = 0, MODE_QUICK = 1 };

// Modes of the farm VIP service popup.
enum class ModeBuyVipServiceFarm : std::int32_t { MODE_VIP_NORMAL = 0, MODE_VIP_TIP = 1 };

// ---- Player, progress and settings

// State of a progress entry (stats, quests, achievements, events, map conquest); "none" is 999.
enum class StatusType : std::int32_t {
  NONE = 999,
  LOCK = 0,
  INPROGRESS = 1,
  CAN_COLLECT = 2,
  DONE = 3
};

// Kinds of conditions.
enum class ConditionType : std::int32_t {
  NULL_ = 0,
  MAX_POINT = 1,
  TUTORIAL_LEVEL = 2,
  HAS_LEVEL = 3,
  HAS_VIP_LEVEL = 4
};

// Stat-upgrade families of the stat screens.
enum class StatType : std::int32_t { NULL_ = 0, GOLD_STAT = 1, LEVEL_STAT = 2, ONI_STAT = 3 };

// Auto-battle mode (UserSettingsModel.autoMode).
enum class AutoMode : std::int32_t { NORMAL = 0, STAND_STILL = 1, MOVE_ATTACK = 2 };

// Auto-use thresholds in per cent.
enum class TriggerAutoItem : std::int32_t {
  NULL_ = 0,
  PER_30 = 30,
  PER_50 = 50,
  PER_70 = 70,
  PER_90 = 90
};

// Auto-use thresholds by health.
enum class TriggerSlot : std::int32_t {
  NULL_ = 0,
  PER_30_HP = 1,
  PER_50_HP = 2,
  PER_70_HP = 3,
  PER_90_HP = 4
};

// Load of a map channel (UserModel.chanelStatus).
enum class ChanelStatus : std::int32_t { GOOD = 0, MIDDLE = 1, BAD = 2 };

// Role in a clan.
enum class ClanRole : std::int32_t { LEADER = 3, CO_LEADER = 2, ELDER = 1, MEMBER = 0, NONE = -1 };

// What a profile popup shows.
enum class ProfileMode : std::int32_t {
  MODE_NONE = 9999,
  MODE_FRIEND = 1,
  MODE_ME = 2,
  MODE_VIEW_INFOR = 3
};

// Chat channel of a chat line.
enum class ChatMode : std::int32_t { MODE_SERVER = 1, MODE_MAP = 2 };

// ---- World, rooms and battle

// Kind of room the player is in (GameContext.roomType, room records, map data); 0 is the home
// room.
enum class RoomType : std::int32_t {
  NULL_ = -1,
  HOME = 0,
  CAMPAIGN = 1,
  SELECT_GOD = 3,
  SHOP = 4,
  FARM = 6,
  CLAN = 7,
  CLAN_BOSS = 8,
  THUNDER_GOD_RAIJIN = 9,
  SAND_GOD_SUHIJINI = 10,
  FLAME_GOD_KAGUTSUCHI = 11,
  POLLUTED_WATER_GOD_OGAMA = 12,
  TOWER = 13,
  ARENA = 14,
  ARENA_II = 15
};

// The game's scenes, by the names under which they load.
enum class SceneName : std::int32_t {
  HomeScene = 0,
  GuildScene = 1,
  BaseCampScene = 2,
  FarmScene = 3,
  LoginScene = 4
};

// Teleport destinations of the home world.
enum class TeleportMap : std::int32_t {
  BACK_VILLAGE = -1,
  VILLAGE_TAVIK = 0,
  MOUNTAIN_FOREST = 1,
  ABYSS = 2,
  EVIL_GODS_LAND = 3,
  SHOP = 4,
  SMITHY = 5,
  ROYAL_GRADEN = 6,
  CLAN = 7,
  BOSS_CLAN = 8,
  FARM = 11
};

// Teleport colours of the map design tool.
enum class TeleportType : std::int32_t { BLUE = 0, RED = 1, GREEN = 2 };

// What the teleport design tool does with a teleport.
enum class ActionDesign : std::int32_t { CREATE = 0, APPLY = 1 };

// Player collision size of a map.
enum class PlayerCollider : std::int32_t { FULL_BODY = 0, TINY = 1 };

// Non-player character kinds that open features.
enum class NpcType : std::int32_t {
  CLAN_NPC_ACTION = 7,
  SMITHY_EQUIPMENT = 10,
  SMITHY_WEAPON = 11,
  FARM_SERVICE = 15
};

// The four boss gods; the same numbers as their room types minus 8.
enum class BosGodType : std::int32_t {
  THUNDER_GOD_RAIJIN = 1,
  SAND_GOD_SUHIJINI = 2,
  FLAME_GOD_KAGUTSUCHI = 3,
  POLLUTED_WATER_GOD_OGAMA = 4
};

// Enemy kinds.
enum class EnemyType : std::int32_t { monster = 0, boss_god = 1 };

// Enemy attack modes.
enum class EnemyAttackMode : std::int32_t { NORMAL = 0, HARD = 1 };

// Kinds of characters on a battle map.
enum class CharacterType : std::int32_t {
  PLAYER = 0,
  MONSTER = 1,
  BOSS = 2,
  TOTEM = 3,
  ZOMBIE = 4,
  BOT_PLAYER = 5,
  HERO = 6,
  PET = 7
};

// Attack kinds.
enum class AttackType : std::int32_t { COLLIDE = 0, MELEE = 1, LONG_RANGE = 2 };

// Auto-attack switch.
enum class AutoAttackType : std::int32_t { NORMAL = 0, AUTO_ATTACK = 1 };

// Status effects shown on a body; -1 is death.
enum class EffectBodyType : std::int32_t {
  DIE = -1,
  STUN = 0,
  HEALING = 1,
  POISON = 2,
  TOXIC = 3,
  RUNA = 4,
  BURNED = 5,
  BERSERK = 6,
  TARGET = 7
};

// Effect trigger moments.
enum class TriggerType : std::int32_t {
  NULL_ = -1,
  INIT = 0,
  INIT3 = 1,
  INIT4 = 2,
  INIT5 = 3,
  HIT = 4,
  FIRST_HIT = 5,
  TH3 = 6,
  TH4 = 7,
  TH5 = 8,
  DESTROY = 9,
  LAST_DAME = 10
};

// Difficulty levels.
enum class LevelType : std::int32_t {
  VERRY_EASY = 1,
  EASY = 2,
  NORMAL = 3,
  HARD = 4,
  NIGHTMARE = 5,
  LEVEL_6 = 6,
  LEVEL_7 = 7,
  LEVEL_8 = 8,
  LEVEL_9 = 9,
  LEVEL_10 = 10
};

// Which end-of-battle popup follows a battle.
enum class BattleEndType : std::int32_t { TOWER = 1, ARENA = 2, END_GAME = 3 };

// Popup to show on entering a room (GameContext.popupShow).
enum class PopupType : std::int32_t {
  NULL_ = 0,
  FORCE_LOGOUT = 1,
  POPUP_DEAD = 2,
  POPUP_END_GAME = 3,
  POPUP_END_TOWER = 4,
  POPUP_END_ARENA = 5,
  POPUP_WORLD_ARENA = 6
};

// Kinds of information popups.
enum class TypePopupInfo : std::int32_t { LOGOUT = 1, DEAD = 2, END_GAME = 3 };

// What a team-formation slot holds.
enum class FormationSlotMode : std::int32_t { NONE = 999, PET = 1, ITEM_WEAPON = 2 };

// How a tutorial quest leads the player to its goal.
enum class TutorialQuestGotoType : std::int32_t { NONE = 0, NORMAL = 1, PATH_FINDING = 2 };

// Requirement kind of a feature unlock.
enum class TypeUnlockFeature : std::int32_t { NONE = 0, QUEST_ID = 2, PLAYER_LEVEL = 1 };

// Game server load in the server list (ServerModel.status).
enum class ServerStatus : std::int32_t { EMPTY = 0, OK = 1, BUSY = 2, FULL = 3 };

// ---- Screens and widgets

// Opening and closing animation of a popup.
enum class PopupShowOptions : std::int32_t {
  NULL_ = 0,
  TRANSITION = 1,
  SCALE = 2,
  FADE = 3,
  ROTATE = 4,
  COLOR = 5,
  SCALE_TRANSITION = 6,
  TRANS_SCALE_AND_FADE = 7,
  SCALE_AND_FADE = 8
};

// How the cells of a pooled list appear (BasePoolGroup.popupShow).
enum class PopupShow : std::int32_t {
  NULL_ = 0,
  STEP_BY_STEP = 1,
  STEP_MIX_SCALE = 2,
  STEP_MIX_FADE = 3,
  STEP_DIAGONAL = 4
};

// Buttons of the home screen's button bar (PosButtonUI.type).
enum class UIButtonName : std::int32_t {
  NULL_ = 0,
  MAIL = 1,
  CHECKIN = 2,
  ARCHIEVEMENT = 3,
  FRIEND = 4,
  RANKING = 5,
  SETTING = 6,
  QUEST_D = 7,
  STAT = 8,
  SHURIKEN = 9,
  BAG = 10,
  SHOP = 11,
  CHAT = 12
};

// Origin of a popup's opening animation (TweenPopup.posType).
enum class UIButtonPos : std::int32_t { NULL_ = 0, POINT_CLICK = 1, FRIEND = 2 };

// Which set of bottom-bar buttons is shown.
enum class ModeBotButton : std::int32_t {
  BASIC = 0,
  NPC_CLAN_CREATE = 1,
  NPC_CLAN_INFO = 2,
  NPC_SMITHY_EQUIPMENT = 3,
  NPC_SMITHY_WEAPON = 4,
  NPC_HOME_MARKET_1 = 5,
  NPC_FARM_SHOP = 6,
  LOTTERY_HOME = 7,
  ARENA = 8,
  GUILD_SHOP = 9
};

// Function of a bottom-bar button (BotButtonData.m_TypeFunc); "none" is 999999.
enum class FunctionBotButton : std::int32_t {
  NONE = 999999,
  STATS = 0,
  SHURIKEN = 1,
  BAG = 2,
  SHOP = 3,
  CLAN_CREATE = 4,
  CLAN_RANK_LISH = 5,
  CLAN_JOIN = 6,
  CLAN_DEDICATION = 7,
  CLAN_SHOP = 8,
  CLAN_INFO = 9,
  CLAN_MEMBER = 10
};

// Red-dot ids of the notification widgets (NotifyController.m_NotifyId); "none" is 99999999.
enum class NotifyType : std::int32_t {
  NONE = 99999999,
  MAIL = 0,
  MESSAGE = 1,
  CHECKIN = 2,
  CLAN_CHECKIN = 3,
  FRIEND_ADD = 4,
  SUMMON = 5,
  CLAN_APPLY = 6,
  DAILY_EVENT = 7,
  EVENT_BUY_GOLD = 8,
  EVENT_CHANGE_DIAMON = 9,
  EVENT_ONLINE_1_HOUR = 10,
  EVENT_14_DAYS = 11,
  EVENT_MONTH_QUEST = 12,
  QUEST_D = 13,
  ACHIEVEMENT = 14,
  NOTIFY_GROUP_EVENT = 15,
  NOTIFY_GROUP_FUNCTION = 16,
  EVENT_AFK = 17,
  FRIEND_SEND_GIFT = 18,
  FRIEND = 19,
  PHUC_LOI = 20,
  QUEST_C = 21,
  QUEST_HOME = 22,
  EVENT_7_DAY_SERVER = 23,
  EVENT_100_FREE_SCROLL = 24,
  EVENT_FREE_SKIN_DAME = 25,
  EVENT_COMMUNITY = 26,
  EVENT_LIMIT_TIME = 27,
  ACHIEVEMENT_1 = 28,
  ACHIEVEMENT_2 = 29,
  ACHIEVEMENT_3 = 30,
  ACHIEVEMENT_4 = 31,
  ACHIEVEMENT_5 = 32
};

// Red-dot ids registered with the notification registry (NotifyManager).
enum class NotifyOfType : std::int32_t {
  NONE = -1,
  ID_NOTIFY_MAIL = 0,
  ID_NOTIFY_MESSAGE = 1,
  ID_NOTIFY_CHECKIN = 2,
  ID_NOTIFY_GUILD_CHECKIN = 3,
  ID_NOTIFY_FRIEND_RECEIVE_ADD = 4,
  ID_NOTIFY_SUMMON_FREE = 5,
  ID_NOTIFY_GUILD_APPLY = 6,
  ID_NOTIFY_EVENT_1_HOUR = 7,
  ID_NOTIFY_EVENT_BUY_GOLD = 8,
  ID_NOTIFY_EVENT_CHANGE_DIAMON = 9,
  ID_NOTIFY_EVENT_14_DAYS = 10,
  ID_NOTIFY_EVENT_MONTH_QUEST = 11,
  ID_QUEST_D = 12,
  ID_ACHIEVEMENT = 13,
  ID_EVENT_AFK = 14,
  ID_FRIEND_SEND_GIFT = 15,
  ID_PHUC_LOI = 16,
  ID_QUEST_C = 17,
  ID_FREE_7_DAY_SERVER = 18,
  ID_FREE_100_SCROLL = 19,
  ID_FREE_SKIN_DAME = 20,
  ID_ACHIEVEMENT_1 = 21,
  ID_ACHIEVEMENT_2 = 22,
  ID_ACHIEVEMENT_3 = 23,
  ID_ACHIEVEMENT_4 = 24,
  ID_ACHIEVEMENT_5 = 25,
  X_10K = 10000,
  EVENT_COMMUNITY = 10001,
  EVENT_LIMIT_TIME = 10002
};

// Toast looks.
enum class TypeToastText : std::int32_t {
  TOAST_DEFAULT = 0,
  TOAST_LARGE_RED_TEXT = 1,
  TOAST_LARGE_GREY_TEXT = 2,
  TOAST_BONUS = 3,
  TOAST_LARGE_GREEN_TEXT = 4
};

// Kind of pooled list, for its handling of an empty list.
enum class TypeReloadPool : std::int32_t { NONE = 999, BAG = 1, HERO = 2 };

// Number formats of counters.
enum class FormatType : std::int32_t { NORMAL = 1, LONG_NUMBER = 2, AUTO_10M = 3 };

// What a resource counter shows.
enum class ResourceType : std::int32_t {
  POWER = 3,
  LEVEL = 4,
  VIP_EXP = 7,
  BY_ID = -1,
  GOLD = 9,
  GEM = 10,
  ITEM_REVIVE = 26,
  STONE = 29,
  STONE_VIP = 36,
  ITEM_SUMMON = 39,
  CHIP = 33,
  RUBY = 88,
  ITEM_SUMMON_SPECIAL = 34,
  STONE_MANA = 70,
  ITEM_ARENA_COIN = 72,
  FARM_QUEST_NORMAL = 91,
  FARM_QUEST_SPECIAL = 92,
  EXP = 11
};

// Which store a resource counter reads.
enum class TypeAutoUpdateResource : std::int32_t {
  ITEM_CONSUM = 1,
  ITEM_FOOD = 3,
  ITEM_SEED = 4,
  ITEM_AGRICULTUAL = 5,
  ITEM_TOOL = 6
};

// What an auto-updating bar shows.
enum class SliderBarType : std::int32_t { HP = 1, MP = 2, EXP = 3 };

// Kinds of sound areas of the sound-map tool (SoundMapData.m_Mode).
enum class ModeTool : std::int32_t { NONE = 999, SOUND_BACKGROUND = 0, SOUND_WEAPON = 1 };

// Ranking groups by map.
enum class RankingKeyMap : std::int32_t { HOME = 0, CLAN = 1, TOWER = 2, ARENA = 3 };

// Whether a ranking lists users or clans.
enum class RankingTabType : std::int32_t { PB_LIST_USER = 0, PB_LIST_CLAN = 1 };

// Tabs of the ranking popup.
enum class RankingTab : std::int32_t {
  TAB_LEVEL = 1,
  TAB_POWER = 2,
  TAB_CLAN = 3,
  TAB_POINT_CLAN = 4,
  TAB_TOWER = 5,
  TAB_ARENA = 6
};

// Feature ids opened by the feature navigation (Utils.GoTo) and drop targets of popups and
// scenes.
enum class GoToFunction : std::int32_t {
  NONE = 0,
  CAMPAIGN = 1,
  SUMMON = 2,
  SKILL_1 = 3,
  SHOP = 4,
  FRIEND = 5,
  GUILD = 6,
  POPUP_RANK = 7,
  CHAT = 8,
  WEAPON = 9,
  CHECKIN = 10,
  MAIL = 11,
  LUCKY_SPIN = 12,
  LOTTERY = 13,
  TOWER = 14,
  ARENA = 15,
  QUEST_D = 16,
  QUEST_C = 17,
  ACHIVEMENT_1 = 18,
  ACHIVEMENT_2 = 19,
  ACHIVEMENT_3 = 20,
  ACHIVEMENT_4 = 21,
  ACHIVEMENT_5 = 22,
  AFK = 23,
  BUY_GOLD = 24,
  SKILL_2 = 25,
  BAG_ITEM_CONSUM = 26,
  BAG_ITEM_EQUIP = 27,
  BAG_ITEM_SHARD = 28,
  IAP_PRODUCT = 29,
  ACHIEVEMENT = 100,
  EVENT_14_DAY = 101,
  DAILY_EVENT = 102,
  EVENT_MONTH = 103,
  EVENT_FIRST_PURCHASE = 106,
  EVENT_WELFARE = 109,
  CLAN_NPC_SKILL = 110,
  CLAN_NPC_INFO = 111,
  BOSS_THUY = 112,
  BOSS_THO = 113,
  BOSS_HOA = 114,
  BOSS_KIM = 115,
  SMITHY_WEAPON_CREATE = 116,
  SMITHY_WEAPON_UPGRADE = 117,
  SMITHY_WEAPON_COMPOSE = 118,
  SMITHY_EQUIPMENT_UPGRADE = 119,
  SMITHY_EQUIPMENT_UP_RANK = 120,
  SMITHY_EQUIPMENT_DECAY = 121,
  FARM = 200,
  FARM_QUEST = 201,
  FARM_PET_MONSTER_CARE = 202,
  SHOP_SUPPORT = 300,
  SHOP_MATERIAL = 301,
  SHOP_CHARACTER = 302,
  SHOP_EFFECT_DAME = 303,
  SHOP_ENERGY = 304,
  SUMMON_SPECIAl = 400,
  BULLETIN_INFO = 500,
  PET_HUNT = 600,
  EVENT = 700,
  EVENT_WELFARE_VIP = 701,
  SHOP_ARENA = 702,
  MAIN_QUEST = 703,
  SHOP_LOTTERY = 704,
  CHECKIN_CLAN = 705,
  BOSS_CLAN = 706,
  BOX_STONE_UPGRADE = 707,
  BOX_SHARD_WEAPON = 708,
  BOX_TUI_GANG = 709,
  BOX_ORE = 710,
  SHOP_GUILD = 305,
  EVENT_WELFARE_SUPPORT_FARM = 800,
  EVENT_WELFARE_DAILY_SPECIAL_PACKAGE = 801,
  EVENT_WELFARE_CHECKIN = 802,
  EVENT_WELFARE_DAC_QUYEN_CARD = 803,
  EVENT_WELFARE_RECHARGE_REWARD = 804,
  EVENT_WELFARE_LIMITED_REWARD = 805,
  EVENT_WELFARE_CHANGE_DIAMON = 806,
  EVENT_WELFARE_ONLINE_1_HOUR = 807,
  CAMPAIGN_SWEEP_CARD = 900,
  SMITHY = 1000,
  CLAN_HALL_GOTO = 1001,
  CLAN_SKILL_GOTO = 1002,
  CLAN_MAMAGER_GOTO = 1003
};

// ---- Shops and events

// Markets of the non-player-character shops.
enum class MarketID : std::int32_t {
  NONE = 999,
  GOLD = 1,
  DAY = 2,
  MATERIAL = 3,
  UPGRADE = 4,
  MONTH = 5,
  SEEDS = 6,
  TOOLS = 7
};

// Stock rules of a market.
enum class MarketType : std::int32_t {
  NONE = 999,
  TYPE_UNLIMITED = 1,
  TYPE_REFRESH = 2,
  TYPE_STOCK = 3,
  TYPE_STOCK_REFRESH = 4
};

// Event ids.
enum class EventId : std::int32_t {
  ONLINE_1H = 101,
  LOGIN_14_DAYS = 102,
  FIRST_PURCHASE = 103,
  OPEN_SERVER_7_DAYS = 104,
  EVENT_MONTH = 105,
  M_PACK = 106
};

// Tabs of the welfare screen.
enum class WelfareEventType : std::int32_t {
  NONE = 999,
  UU_DAI_NGAY = 107,
  CHECKIN = 110,
  DAC_QUYEN_CARD = 108,
  RECHARGE_REWARD = 109,
  LIMITED_REWARD = 111,
  SUPPORT_FARM = 112,
  VIP = 113,
  CHANGE_DIAMON = 115,
  ONLINE_1_HOUR = 101,
  MATURE_FUND = 120,
  GIFT_CODE = 121
};

// Tabs of the event screen.
enum class PanelEventType : std::int32_t { NONE = 999, EVENT_MONTH = 105 };

// Layouts of an event tab.
enum class EventPanel : std::int32_t { NONE = 0, PACK_MONTH = 1, TAB_CELL = 2 };

// Kinds of packs.
enum class IAPTypeID : std::int32_t {
  NONE = 999,
  FIRST_PURCHASE = 1,
  MONTH_PACK = 2,
  WPASS = 3,
  FARM_SERVICE = 4,
  TIP_FOR_FARM_SERVICE = 5,
  QUEST_B = 6,
  AFK_TIME = 7,
  MATURE_FUND = 33
};

// Names at run time, for templates and tools.
ENUM_NAMES(BonusType, BONUS_GOLD, BONUS_GEM, BONUS_ITEM_EQUIPMENT, BONUS_EXP, BONUS_HERO,
           BONUS_ITEMCONSUMABLE, BONUS_WEAPON, BONUS_AVATAR, BONUS_VIP_EXP, BONUS_SEEDS,
           BONUS_AGRICULTURAL, BONUS_SHARD)
ENUM_NAMES(ItemType, NONE, ITEM_MATERIAL, ITEM_OPEN, ITEM_USE, ITEM_USE_X1, QUEST_B, LOTTE_MINI,
           LOTTE_NORMAL, LOTTE_SPECIAL, ITEM_STONE_UP_WEAPON, ITEM_OPEN_STATIC)
ENUM_NAMES(ItemKey, BOX_NORMAL_SHURIKEN, BOX_ADVANCED_SHURIKEN, BOX_RARE_SHURIKEN,
           BOX_HERO_SHURIKEN, BOX_LEGENDARY_SHURIKEN, BOX_DIVINE_SHURIKEN, BOX_UTIMATE_SHURIKEN,
           EGG_PET, GOLD, GEM, EXP, CLAN_COIN, ITEM_XU_SMITHY, ITEM_CHIP, ITEM_LOTTERY_MINI,
           ITEM_LOTTERY_NORMAL, ITEM_LOTTERY_SPECIAL, NANG_LUONG, TICKET_ARENA, ITEM_FARM_COIN,
           RUBY, VE_HAM_NGUC, CAMPAIGN_SMART_CARD, HEART, STONE, STONE_VIP, SUMMON_ITEM,
           SUMMON_ITEM_SPECIAL, BALL, BALL_SILVER)
ENUM_NAMES(RankType, NULL_, NORMAL, RARE, SPECIAL, HERO, LEGENDARY, DIVINE, UTIMATE)
ENUM_NAMES(RankColor, NULL_, WHITE, GRAY, GREEN, BLUE, PURPLE, ORANGE, RED)
ENUM_NAMES(ShardType, NONE, SHURIKEN_SHARD, MONSTER_SHARD, PET_SHARD)
ENUM_NAMES(SkinType, CHARACTER, DAMAGE, CHAT_FRAME, TRAIL)
ENUM_NAMES(SlotEquipType, NONE, HAT, GLOVER, SHIRT, SHOES, WEAPON, TREASURE, RING, NECK)
ENUM_NAMES(EquipmentType, UNKNOWN, WEAPON, ARMOR, SHOES, ACCESSORY)
ENUM_NAMES(AccessoryType, TYPE_VIEW, TYPE_SELECT, TYPE_UPGRADE, TYPE_VIEW_BLOCK)
ENUM_NAMES(AvatarType, HERO, SPECIAL, FRAME)
ENUM_NAMES(Faction, UNKNOWN, DAT, LUA, NUOC, CAY, KIM)
ENUM_NAMES(PetType, NONE, MONSTER, ANIMAL)
ENUM_NAMES(TypeShowPopupAnimalInfo, PREVIEW, UPGRADE)
ENUM_NAMES(UpgradeWeType, MULTISHOT, PENETRATION)
ENUM_NAMES(PopupWeaponUpgradeMode, MODE_UPGRADE, MODE_VIEW)
ENUM_NAMES(ItemFarmType, NONE, DECO, SEED, AGRICULTUAL, TOOL, FOOD)
ENUM_NAMES(ItemFarmToolType, NONE, ITEM_NORMAL, ITEM_DOWN_TIME_ADULT, ITEM_UP_QUANTITY)
ENUM_NAMES(ItemFarmToolTypeUse, NONE, NUMBER, PERCENT)
ENUM_NAMES(ItemToolType, NORMAL, FER_TIME, FER_ROOT)
ENUM_NAMES(LandStatus, NONE, PLANT_SEED, CHILD, MATURE, DIE)
ENUM_NAMES(FarmActionType, PLANT, WATER, FERTILIZE, PLUCK, HARVEST, FER_TIME, VIP_PLUCK)
ENUM_NAMES(Season, NONE, SPRING, SUMMER, AUTUMN, WINTER)
ENUM_NAMES(PanelFarmInvenType, NONE, INVENTORY, SHOP)
ENUM_NAMES(ModeSelectItemFarm, MODE_NORMAL, MODE_QUICK)
ENUM_NAMES(ModeBuyVipServiceFarm, MODE_VIP_NORMAL, MODE_VIP_TIP)
ENUM_NAMES(StatusType, NONE, LOCK, INPROGRESS, CAN_COLLECT, DONE)
ENUM_NAMES(ConditionType, NULL_, MAX_POINT, TUTORIAL_LEVEL, HAS_LEVEL, HAS_VIP_LEVEL)
ENUM_NAMES(StatType, NULL_, GOLD_STAT, LEVEL_STAT, ONI_STAT)
ENUM_NAMES(AutoMode, NORMAL, STAND_STILL, MOVE_ATTACK)
ENUM_NAMES(TriggerAutoItem, NULL_, PER_30, PER_50, PER_70, PER_90)
ENUM_NAMES(TriggerSlot, NULL_, PER_30_HP, PER_50_HP, PER_70_HP, PER_90_HP)
ENUM_NAMES(ChanelStatus, GOOD, MIDDLE, BAD)
ENUM_NAMES(ClanRole, LEADER, CO_LEADER, ELDER, MEMBER, NONE)
ENUM_NAMES(ProfileMode, MODE_NONE, MODE_FRIEND, MODE_ME, MODE_VIEW_INFOR)
ENUM_NAMES(ChatMode, MODE_SERVER, MODE_MAP)
ENUM_NAMES(RoomType, NULL_, HOME, CAMPAIGN, SELECT_GOD, SHOP, FARM, CLAN, CLAN_BOSS,
           THUNDER_GOD_RAIJIN, SAND_GOD_SUHIJINI, FLAME_GOD_KAGUTSUCHI, POLLUTED_WATER_GOD_OGAMA,
           TOWER, ARENA, ARENA_II)
ENUM_NAMES(SceneName, HomeScene, GuildScene, BaseCampScene, FarmScene, LoginScene)
ENUM_NAMES(TeleportMap, BACK_VILLAGE, VILLAGE_TAVIK, MOUNTAIN_FOREST, ABYSS, EVIL_GODS_LAND, SHOP,
           SMITHY, ROYAL_GRADEN, CLAN, BOSS_CLAN, FARM)
ENUM_NAMES(TeleportType, BLUE, RED, GREEN)
ENUM_NAMES(ActionDesign, CREATE, APPLY)
ENUM_NAMES(PlayerCollider, FULL_BODY, TINY)
ENUM_NAMES(NpcType, CLAN_NPC_ACTION, SMITHY_EQUIPMENT, SMITHY_WEAPON, FARM_SERVICE)
ENUM_NAMES(BosGodType, THUNDER_GOD_RAIJIN, SAND_GOD_SUHIJINI, FLAME_GOD_KAGUTSUCHI,
           POLLUTED_WATER_GOD_OGAMA)
ENUM_NAMES(EnemyType, monster, boss_god)
ENUM_NAMES(EnemyAttackMode, NORMAL, HARD)
ENUM_NAMES(CharacterType, PLAYER, MONSTER, BOSS, TOTEM, ZOMBIE, BOT_PLAYER, HERO, PET)
ENUM_NAMES(AttackType, COLLIDE, MELEE, LONG_RANGE)
ENUM_NAMES(AutoAttackType, NORMAL, AUTO_ATTACK)
ENUM_NAMES(EffectBodyType, DIE, STUN, HEALING, POISON, TOXIC, RUNA, BURNED, BERSERK, TARGET)
ENUM_NAMES(TriggerType, NULL_, INIT, INIT3, INIT4, INIT5, HIT, FIRST_HIT, TH3, TH4, TH5, DESTROY,
           LAST_DAME)
ENUM_NAMES(LevelType, VERRY_EASY, EASY, NORMAL, HARD, NIGHTMARE, LEVEL_6, LEVEL_7, LEVEL_8, LEVEL_9,
           LEVEL_10)
ENUM_NAMES(BattleEndType, TOWER, ARENA, END_GAME)
ENUM_NAMES(PopupType, NULL_, FORCE_LOGOUT, POPUP_DEAD, POPUP_END_GAME, POPUP_END_TOWER,
           POPUP_END_ARENA, POPUP_WORLD_ARENA)
ENUM_NAMES(TypePopupInfo, LOGOUT, DEAD, END_GAME)
ENUM_NAMES(FormationSlotMode, NONE, PET, ITEM_WEAPON)
ENUM_NAMES(TutorialQuestGotoType, NONE, NORMAL, PATH_FINDING)
ENUM_NAMES(TypeUnlockFeature, NONE, QUEST_ID, PLAYER_LEVEL)
ENUM_NAMES(ServerStatus, EMPTY, OK, BUSY, FULL)
ENUM_NAMES(PopupShowOptions, NULL_, TRANSITION, SCALE, FADE, ROTATE, COLOR, SCALE_TRANSITION,
           TRANS_SCALE_AND_FADE, SCALE_AND_FADE)
ENUM_NAMES(PopupShow, NULL_, STEP_BY_STEP, STEP_MIX_SCALE, STEP_MIX_FADE, STEP_DIAGONAL)
ENUM_NAMES(UIButtonName, NULL_, MAIL, CHECKIN, ARCHIEVEMENT, FRIEND, RANKING, SETTING, QUEST_D,
           STAT, SHURIKEN, BAG, SHOP, CHAT)
ENUM_NAMES(UIButtonPos, NULL_, POINT_CLICK, FRIEND)
ENUM_NAMES(ModeBotButton, BASIC, NPC_CLAN_CREATE, NPC_CLAN_INFO, NPC_SMITHY_EQUIPMENT,
           NPC_SMITHY_WEAPON, NPC_HOME_MARKET_1, NPC_FARM_SHOP, LOTTERY_HOME, ARENA, GUILD_SHOP)
ENUM_NAMES(FunctionBotButton, NONE, STATS, SHURIKEN, BAG, SHOP, CLAN_CREATE, CLAN_RANK_LISH,
           CLAN_JOIN, CLAN_DEDICATION, CLAN_SHOP, CLAN_INFO, CLAN_MEMBER)
ENUM_NAMES(NotifyType, NONE, MAIL, MESSAGE, CHECKIN, CLAN_CHECKIN, FRIEND_ADD, SUMMON, CLAN_APPLY,
           DAILY_EVENT, EVENT_BUY_GOLD, EVENT_CHANGE_DIAMON, EVENT_ONLINE_1_HOUR, EVENT_14_DAYS,
           EVENT_MONTH_QUEST, QUEST_D, ACHIEVEMENT, NOTIFY_GROUP_EVENT, NOTIFY_GROUP_FUNCTION,
           EVENT_AFK, FRIEND_SEND_GIFT, FRIEND, PHUC_LOI, QUEST_C, QUEST_HOME, EVENT_7_DAY_SERVER,
           EVENT_100_FREE_SCROLL, EVENT_FREE_SKIN_DAME, EVENT_COMMUNITY, EVENT_LIMIT_TIME,
           ACHIEVEMENT_1, ACHIEVEMENT_2, ACHIEVEMENT_3, ACHIEVEMENT_4, ACHIEVEMENT_5)
ENUM_NAMES(NotifyOfType, NONE, ID_NOTIFY_MAIL, ID_NOTIFY_MESSAGE, ID_NOTIFY_CHECKIN,
           ID_NOTIFY_GUILD_CHECKIN, ID_NOTIFY_FRIEND_RECEIVE_ADD, ID_NOTIFY_SUMMON_FREE,
           ID_NOTIFY_GUILD_APPLY, ID_NOTIFY_EVENT_1_HOUR, ID_NOTIFY_EVENT_BUY_GOLD,
           ID_NOTIFY_EVENT_CHANGE_DIAMON, ID_NOTIFY_EVENT_14_DAYS, ID_NOTIFY_EVENT_MONTH_QUEST,
           ID_QUEST_D, ID_ACHIEVEMENT, ID_EVENT_AFK, ID_FRIEND_SEND_GIFT, ID_PHUC_LOI, ID_QUEST_C,
           ID_FREE_7_DAY_SERVER, ID_FREE_100_SCROLL, ID_FREE_SKIN_DAME, ID_ACHIEVEMENT_1,
           ID_ACHIEVEMENT_2, ID_ACHIEVEMENT_3, ID_ACHIEVEMENT_4, ID_ACHIEVEMENT_5, X_10K,
           EVENT_COMMUNITY, EVENT_LIMIT_TIME)
ENUM_NAMES(TypeToastText, TOAST_DEFAULT, TOAST_LARGE_RED_TEXT, TOAST_LARGE_GREY_TEXT, TOAST_BONUS,
           TOAST_LARGE_GREEN_TEXT)
ENUM_NAMES(TypeReloadPool, NONE, BAG, HERO)
ENUM_NAMES(FormatType, NORMAL, LONG_NUMBER, AUTO_10M)
ENUM_NAMES(ResourceType, POWER, LEVEL, VIP_EXP, BY_ID, GOLD, GEM, ITEM_REVIVE, STONE, STONE_VIP,
           ITEM_SUMMON, CHIP, RUBY, ITEM_SUMMON_SPECIAL, STONE_MANA, ITEM_ARENA_COIN,
           FARM_QUEST_NORMAL, FARM_QUEST_SPECIAL, EXP)
ENUM_NAMES(TypeAutoUpdateResource, ITEM_CONSUM, ITEM_FOOD, ITEM_SEED, ITEM_AGRICULTUAL, ITEM_TOOL)
ENUM_NAMES(SliderBarType, HP, MP, EXP)
ENUM_NAMES(ModeTool, NONE, SOUND_BACKGROUND, SOUND_WEAPON)
ENUM_NAMES(RankingKeyMap, HOME, CLAN, TOWER, ARENA)
ENUM_NAMES(RankingTabType, PB_LIST_USER, PB_LIST_CLAN)
ENUM_NAMES(RankingTab, TAB_LEVEL, TAB_POWER, TAB_CLAN, TAB_POINT_CLAN, TAB_TOWER, TAB_ARENA)
ENUM_NAMES(GoToFunction, NONE, CAMPAIGN, SUMMON, SKILL_1, SHOP, FRIEND, GUILD, POPUP_RANK, CHAT,
           WEAPON, CHECKIN, MAIL, LUCKY_SPIN, LOTTERY, TOWER, ARENA, QUEST_D, QUEST_C, ACHIVEMENT_1,
           ACHIVEMENT_2, ACHIVEMENT_3, ACHIVEMENT_4, ACHIVEMENT_5, AFK, BUY_GOLD, SKILL_2,
           BAG_ITEM_CONSUM, BAG_ITEM_EQUIP, BAG_ITEM_SHARD, IAP_PRODUCT, ACHIEVEMENT, EVENT_14_DAY,
           DAILY_EVENT, EVENT_MONTH, EVENT_FIRST_PURCHASE, EVENT_WELFARE, CLAN_NPC_SKILL,
           CLAN_NPC_INFO, BOSS_THUY, BOSS_THO, BOSS_HOA, BOSS_KIM, SMITHY_WEAPON_CREATE,
           SMITHY_WEAPON_UPGRADE, SMITHY_WEAPON_COMPOSE, SMITHY_EQUIPMENT_UPGRADE,
           SMITHY_EQUIPMENT_UP_RANK, SMITHY_EQUIPMENT_DECAY, FARM, FARM_QUEST,
           FARM_PET_MONSTER_CARE, SHOP_SUPPORT, SHOP_MATERIAL, SHOP_CHARACTER, SHOP_EFFECT_DAME,
           SHOP_ENERGY, SUMMON_SPECIAl, BULLETIN_INFO, PET_HUNT, EVENT, EVENT_WELFARE_VIP,
           SHOP_ARENA, MAIN_QUEST, SHOP_LOTTERY, CHECKIN_CLAN, BOSS_CLAN, BOX_STONE_UPGRADE,
           BOX_SHARD_WEAPON, BOX_TUI_GANG, BOX_ORE, SHOP_GUILD, EVENT_WELFARE_SUPPORT_FARM,
           EVENT_WELFARE_DAILY_SPECIAL_PACKAGE, EVENT_WELFARE_CHECKIN, EVENT_WELFARE_DAC_QUYEN_CARD,
           EVENT_WELFARE_RECHARGE_REWARD, EVENT_WELFARE_LIMITED_REWARD, EVENT_WELFARE_CHANGE_DIAMON,
           EVENT_WELFARE_ONLINE_1_HOUR, CAMPAIGN_SWEEP_CARD, SMITHY, CLAN_HALL_GOTO,
           CLAN_SKILL_GOTO, CLAN_MAMAGER_GOTO)
ENUM_NAMES(MarketID, NONE, GOLD, DAY, MATERIAL, UPGRADE, MONTH, SEEDS, TOOLS)
ENUM_NAMES(MarketType, NONE, TYPE_UNLIMITED, TYPE_REFRESH, TYPE_STOCK, TYPE_STOCK_REFRESH)
ENUM_NAMES(EventId, ONLINE_1H, LOGIN_14_DAYS, FIRST_PURCHASE, OPEN_SERVER_7_DAYS, EVENT_MONTH,
           M_PACK)
ENUM_NAMES(WelfareEventType, NONE, UU_DAI_NGAY, CHECKIN, DAC_QUYEN_CARD, RECHARGE_REWARD,
           LIMITED_REWARD, SUPPORT_FARM, VIP, CHANGE_DIAMON, ONLINE_1_HOUR, MATURE_FUND, GIFT_CODE)
ENUM_NAMES(PanelEventType, NONE, EVENT_MONTH)
ENUM_NAMES(EventPanel, NONE, PACK_MONTH, TAB_CELL)
ENUM_NAMES(IAPTypeID, NONE, FIRST_PURCHASE, MONTH_PACK, WPASS, FARM_SERVICE, TIP_FOR_FARM_SERVICE,
           QUEST_B, AFK_TIME, MATURE_FUND)
