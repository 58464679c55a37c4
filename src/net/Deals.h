#pragma once
#include "net/IAction.h"
#include "proto/ArenaMessages.h"
#include "proto/PbMethodSerializer.h"
#include "proto/ShopMessages.h"

// The commands that pay, gain or change something. While one waits for its answer, an equal one is
// not sent; and what an answer or a push gives is the player's before any screen hears of it.
class Deals : private IAction {
 public:
  using Reward = List<std::int64_t>;  // in the received form

  static bool Has(int command) { return Find(command); }
  // Empty when the event gives nothing.
  static Reward RewardIn(int event, const Bytes& data);
  // Whether an event that does not answer an open deal by its own id ends it all the same.
  static bool Ends(int event, int deal);

 private:
  // Where the reward lies: behind so many values of a list, a row or a field.
  template <auto field, int first = 0>
  static Reward InField(const Bytes& data) {
    return Rest(Parse(data, field).*field, first);
  }
  template <int first = 0>
  static Reward InList(const Bytes& data) {
    return InField<&CommonVector::aLong, first>(data);
  }
  template <int row, int first = 0>
  static Reward InRow(const Bytes& data) {
    const auto rows = Parse(data, &ListCommonVector::aVector).aVector;
    return row < Size(rows) ? Rest(rows[row].aLong, first) : Reward();
  }
  static Reward InAllRows(const Bytes& data);
  static Reward InLongList(const Bytes& data);  // one value alone is a result

  template <class Message, class Field>
  static Message Parse(const Bytes& data, Field Message::*) {
    return PbMethodSerializer::Deserialize<Message>(data);
  }
  static Reward Rest(const Reward& values, int first);

  struct Group {
    Reward (*rewardIn)(const Bytes& data);  // none: only asked once
    std::initializer_list<int> commands;
  };
  static const Group* Find(int id);  // or none

  static constexpr Group kGroups[] = {
      // Pushes, battle.
      {InList<0>,
       {BONUS_TOAST_1, BONUS_TOAST_2, UPDATE_BONUS_PRIVATE, SMART_BOSS, CAMPAIGN_REWARD,
        CAMPAIGN_SMART, TOWER_SMART, ARENA_BUY_TICKET}},
      // Heroes and items.
      {InList<0>,
       {GOLD_STAT_UPGRADE, GACHA_REWARD_STONE, GACHA_REWARD_PIECE, PROMOTE_WEAPON, AUTO_PROMOTE,
        SMITHY_COMBINE, ITEM_USE}},
      // Friends and clan.
      {InList<0>, {FRIEND_GET_BONUS, FRIEND_QUICK_GIFT, CLAN_CONTRIBUTE, CLAN_DYNAMIC_REWARD}},
      // Quests, markets, events.
      {InList<0>,
       {GIFT_CODE, TUTORIAL_QUEST_RECEIVE, MARKET_BUY, MARKET_REFRESH, AFK_GET_BONUS,
        EVENT_BUY_GOLD, LOTTERY_RECEIVE, LUCKY_SPIN_REFRESH, LUCKY_SPIN_BUY_CHIP, WELFARE_GET_FREE,
        WELFARE_GET_CELL, EVENT_GROUP_GET_CELL_MONTH}},
      // Farm, monsters, pets.
      {InList<0>,
       {PIECE_MONSTER_CRAFT, MONSTER_COLLECTION_REWARD, PET_SUMMON, PET_COLLECTION_REWARD,
        FARM_CREATE_FOOD, FARM_QUEST_USE_ITEM, FARM_QUEST_REFRESH}},

      {InList<1>,
       {CLAN_CREATE, SMITHY_MAKE, FARM_QUEST_START, FARM_QUEST_RECEIVE, LUCKY_SPIN_ROTATE}},
      {InList<2>, {BONUS_LAND, BAG_BUY_SLOT, FARM_QUEST_SPEED_UP}},
      {InList<4>, {CLAN_CHECKIN}},
      {InLongList, {EVENT_BUY_PACK}},
      {InRow<0>,
       {GACHA_SUM_STONE, GACHA_SUM_PIECE, MONSTER_COLLECTION_CARE, GACHA_SUM_STONE_ADS,
        GACHA_SUM_PIECE_ADS, PET_COLLECTION_CARE, DAILY_QUEST_REWARD_RECEIVE, CLAN_SKILL_UPGRADE,
        CLAN_SKILL_RESET, ITEM_EQUIPMENT_UPGRADE_ACCESSORY, SMITHY_CREATE, SMITHY_DECAY,
        SMITHY_UPGRADE, ACHIEVEMENT_REWARD, SMITHY_UP_LEVEL, EVENT_14_DAYS_REWARD,
        EVENT_14_DAYS_RE_TICK}},
      {InRow<1>, {UPDATE_NEXT_DAY, QUEST_B_RECEIVE_QUEST}},
      {InRow<1, 2>, {UPGRADE_WEAPON}},
      {InRow<2>, {MONSTER_COLLECTION_UP_STAR, PET_COLLECTION_UP_STAR}},
      {InAllRows, {MAIL_COLLECT_BONUS}},
      {InField<&PbEndGame::bonus>, {END_GAME}},
      {InField<&PbListLand::aBonus>, {FARM_QUICK_CARE}},
      {InField<&PbListMiniLotte::allBonus>, {LOTTERY_MINI_USE}},

      // Rooms and battle.
      {nullptr,
       {INIT_BACK_HOME, TELEPORT, INIT_MAP_BY_TYPE_ID, INIT_BOSS, CHANGE_ITEM_SLOT,
        CHANGE_AUTO_SLOT, TOWER_STATUS, TOWER_BUY_TURN, TOWER_ATTACK, ARENA_ATTACK, ARENA_HISTORY,
        ARENA_SET_DEFEND_TEAM, RANKING_INFO, RANKING_STATUS}},
      // Player, heroes and items.
      {nullptr,
       {DAME_SKIN_EQUIP, CHAT_FRAME_EQUIP, TRAIL_EQUIP, LEVEL_STAT_UPGRADE, CHANGE_INTRO,
        CHANGE_USER_AVATAR, CHANGE_USER_NAME, CHANGE_SERVER, EQUIP_WEAPON, ITEM_EQUIPMENT_EQUIP,
        ITEM_EQUIPMENT_UN_EQUIP, ITEM_EQUIPMENT_SELECT_ACCESSORY, ITEM_REMOVE, CHANGE_HERO}},
      // Friends, clan and quests.
      {nullptr,
       {FRIEND_DELETE, FRIEND_RESPONES_APPLY, FRIEND_SEND_REWARD, CLAN_REQUEST_APPLY, CLAN_LEAVE,
        CLAN_CHANGE_NAME, CLAN_CHANGE_AVATAR_INTRO, CLAN_UPGRADE_QUEST, CLAN_START_QUEST,
        CLAN_DYNAMIC_REWARD_BOX, DAILY_QUEST_RECEIVE, ACHIEVEMENT_RECEIVE,
        EVENT_FIRST_PURCHASE_STATUS}},
      // Farm, monsters, pets.
      {nullptr,
       {MONSTER_COLLECTION_GET_STAR, PET_COLLECTION_GET_STAR, PET_SELECT, FARM_BUY_LAND, FARM_CARE,
        FARM_SELL_ITEM_ALL, FARM_SELL_ONE_ANY, FARM_BUY_ITEM, FARM_HARVEST_TREE,
        FARM_QUEST_LOCK_UNLOCK, FARM_QUEST_CANCEL}}};
};
