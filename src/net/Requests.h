/*
 * Gives the server's commands named methods that pack their arguments and hand them to Ask, which
 * records the request and passes it to the virtual SendProto of the session. Answers come back as
 * events: a Delivery wraps each one and matches it with the records, and Asked then tells what it
 * answers. Battle input leaves no record and goes out through SendPacket. No lock guards the
 * records, so sending, delivering and the questions about open deals belong on one thread.
 */
#pragma once
#include "model/EnumType.h"
#include "net/IAction.h"
#include "net/ProtoUtil.h"

// Declarations are enough, as the four types appear here only in signatures.
struct GameInput;
struct ItemFarmModel;
struct TeleportDataModel;
struct XPacket;

// The numbers picked on one ticket of the mini-lottery.
struct LotteryTicket {
  std::int32_t index = 0;  // not sent
  List<std::int32_t> numbers;
  DESCRIBE(LotteryTicket, void, index, numbers)
};

// Every command of the game server as an operation. None waits for the answer, which arrives as an
// event under the same id; none fails, though nothing is sent while the session is not connected.
// The session derives from this class first, for the sake of scripts.
class Requests {
 public:
  using Long = std::int64_t;

  // Allows a session to be destroyed through a pointer to this class.
  virtual ~Requests() = default;

  // Sends one command with its encoded payload, if it has one.
  virtual void SendProto(int serviceId, std::optional<Bytes> payload = std::nullopt) = 0;
  // Writes one frame.
  virtual void SendPacket(const XPacket& packet) = 0;

  // What the event that is being delivered answers: the oldest open request of its command. None
  // for pushes and the client's own events, and between deliveries.
  Ptr<CommonVector> Asked() const;
  // Whether a request that pays, gains or changes something waits for its answer, 10 s at most.
  bool IsDealOpen() const;
  // Whether its answer may still come, after a minute at the latest. As long an equal one is not
  // sent, unless it seems refused, or something asked later has been answered, as answers keep
  // their order.
  bool IsDealKnown() const;
  // Another player begins: nobody hears the answers any more.
  void ForgetAsked() { open_.clear(); }
  // Exists while an event is offered to the receivers.
  class Delivery {
   public:
    // `isBehind`: another event of its packet has been delivered.
    Delivery(Requests& session, int event, const Bytes* data, bool isBehind);
    // Without this, the next event would still seem to answer the request of this one, even if
    // nobody had asked for it.
    ~Delivery() { session_.answered_.reset(); }

   private:
    // Written to by the destructor, so the session has to outlive the delivery.
    Requests& session_;
  };

  // Session, account and profile.
  void Logout();
  // Ask sends this too, in place of a deal that is already open. An answer that was asked for also
  // clears all requests older than it, as IsCertain includes this command.
  void GetNotifyStatus() { Send(IAction::NOTIFY_STATUS); }
  // Without arguments a command has no payload at all, which is not the same as an encoded empty
  // vector.
  void SendUserData() { Send(IAction::USER_DATA_INFO); }
  void BuffInfo() { Send(IAction::BUFF_INFO); }
  // The text is copied into the payload before the call returns, so the view need not live any
  // longer.
  void CreateName(std::string_view name, Long characterId) {
    Send(IAction::CREATE_NAME, {name, characterId});
  }
  void GetUserInfoById(Long userId) { Send(IAction::GET_USER_INFO, {userId}); }
  void ChangeIntro(std::string_view intro) { Send(IAction::CHANGE_INTRO, {intro}); }
  void ChangeUserName(std::string_view name) { Send(IAction::CHANGE_USER_NAME, {name}); }
  void AvatarList() { Send(IAction::AVATAR_LIST); }
  // Both numbers land in one list, where only their order tells them apart. That holds for every
  // method here that sends several numbers.
  void ChangeUserAvatar(Long avatarType, Long avatarId) {
    Send(IAction::CHANGE_USER_AVATAR, {avatarType, avatarId});
  }
  // Name of a HelpKey.
  void SetHelp(std::string_view key) { Send(IAction::HELP_VALUE, {key}); }
  void UpdatePointLevel() { Send(IAction::UPDATE_POINT_LEVEL); }
  void ChangeServe() { Send(IAction::CHANGE_SERVER); }
  void UseGiftCode(std::string_view code) { Send(IAction::GIFT_CODE, {code}); }

  // Rooms and maps.
  void InitMap(Long teleportId) { Send(IAction::INIT_MAP, {teleportId}); }
  // The room type is sent as its number, in front of the id. This is another command than that of
  // the overload above, so its answer has another id too.
  void InitMap(RoomType roomType, Long id) { Send(IAction::INIT_MAP_BY_TYPE_ID, {roomType, id}); }
  void JoinMap() { Send(IAction::JOIN_MAP); }
  void GetServerInfo(const TeleportDataModel& teleport);
  // Opened at home.
  void InitBackHome(PopupType popupType) { Send(IAction::INIT_BACK_HOME, {popupType}); }
  void Teleport(RoomType roomType, Long mapId, float posX, float posY);
  // Passes through the scaling of Teleport, so -500 and -20000 are sent.
  void TeleportHome() { Teleport(RoomType::HOME, 0, -0.5f, -20); }
  void ChaneChanelMap(Long id) { Send(IAction::CHANGE_CHANEL, {id}); }

  // Campaign and bosses.
  void GetCampaignData() { Send(IAction::CAMPAIGN_DATA); }
  void GetCampaignConquer(Long mapId) { Send(IAction::CAMPAIGN_REWARD, {mapId}); }
  void CampaignSmart(Long mapId, Long number) { Send(IAction::CAMPAIGN_SMART, {mapId, number}); }
  void InitBoss(RoomType type, Long mode) { Send(IAction::INIT_BOSS, {type, mode}); }
  // Sends one number more than InitBoss, after the same two.
  void SmartBoss(RoomType type, Long mode, Long number) {
    Send(IAction::SMART_BOSS, {type, mode, number});
  }

  // Battle controls.
  void RevivePlayer(bool isRevive) { Send(IAction::REVIVE_PLAYER, {isRevive}); }
  void ChangeAutoMode();  // to the next one
  // Sends the mode as it is given; the wrapping at the last mode is done by the overload without
  // arguments.
  void ChangeAutoMode(AutoMode mode) { Send(IAction::CHANGE_AUTO_MODE, {mode}); }
  // Item 0 empties the slot.
  void ChangeItemSlot(Long slot, Long itemId) { Send(IAction::CHANGE_ITEM_SLOT, {slot, itemId}); }
  // Used below this level.
  void ChangeAutoSlot(Long slot, Long trigger) { Send(IAction::CHANGE_AUTO_SLOT, {slot, trigger}); }

  // Stats.
  void GoldStatStatus() { Send(IAction::GOLD_STAT_STATUS); }
  void UpgradeGoldStat(Long id, Long number) { Send(IAction::GOLD_STAT_UPGRADE, {id, number}); }
  void LevelStatStatus() { Send(IAction::LEVEL_STAT_STATUS); }
  void UpgradeLevelStat(Long id, Long number) { Send(IAction::LEVEL_STAT_UPGRADE, {id, number}); }

  // Summon.
  void GetStatuGacha() { Send(IAction::GACHA_STATUS); }
  // Type 1 spends gems, others tickets.
  void SummonGachaStone(Long number, Long type) { Send(IAction::GACHA_SUM_STONE, {number, type}); }
  // Shares its command with SummonGachaStone. The missing type is what sets it apart, and an
  // answer to either ends the oldest open request of both that doesn't seem refused.
  void SummonGachaSToneFree(Long number) { Send(IAction::GACHA_SUM_STONE, {number}); }
  void GetBonusGachaStone() { Send(IAction::GACHA_REWARD_STONE); }
  void SummonGachaPiece(Long number) { Send(IAction::GACHA_SUM_PIECE, {number}); }
  void GetBonusGachaPiece() { Send(IAction::GACHA_REWARD_PIECE); }
  // The variant for ads has a command of its own and takes no number.
  void SummonGachaStoneAds() { Send(IAction::GACHA_SUM_STONE_ADS); }
  void SummonGachaPieceAds() { Send(IAction::GACHA_SUM_PIECE_ADS); }

  // Heroes and weapons.
  void GetListHero() { Send(IAction::HERO_LIST); }
  void ChangeHero(Long heroId) { Send(IAction::CHANGE_HERO, {heroId}); }
  void UpgradeWeapon(Long weaponId) { Send(IAction::UPGRADE_WEAPON, {weaponId}); }
  // The weapon comes first and the number second; swapped arguments would still compile, as both
  // are Long.
  void PromoteWeapon(Long weaponId, Long number) {
    Send(IAction::PROMOTE_WEAPON, {weaponId, number});
  }
  // Slots count from 1.
  void EquipWeapon(Long weaponId, Long slot) { Send(IAction::EQUIP_WEAPON, {weaponId, slot}); }
  void AutoPromote(Long rank) { Send(IAction::AUTO_PROMOTE, {rank}); }
  void GetWeaponInfo(Long weaponId) { Send(IAction::WEAPON_INFO, {weaponId}); }
  // A list with a single id encodes to the same payload as the overload above.
  void GetWeaponInfo(const List<Long>& weaponIds) { SendList(IAction::WEAPON_INFO, weaponIds); }

  // Bag and items.
  void BagStatus() { Send(IAction::BAG_STATUS); }
  // 1 items, 2 equipment, 3 shards.
  void BagBuySlot(Long type, Long number) { Send(IAction::BAG_BUY_SLOT, {type, number}); }
  void ItemRemove(Long itemId) { Send(IAction::ITEM_REMOVE, {itemId}); }
  void UseItem(Long itemId, Long number) { Send(IAction::ITEM_USE, {itemId, number}); }
  void ItemInfo(Long itemId) { Send(IAction::ITEM_INFO, {itemId}); }

  // Equipment and accessories.
  void GetItemEquipmentInfo(Long itemId) { Send(IAction::ITEM_EQUIPMENT_INFOR, {itemId}); }
  // Answers to one id and to many arrive under the same event id; Asked tells which ids were
  // meant.
  void GetItemEquipmentInfo(const List<Long>& itemIds) {
    SendList(IAction::ITEM_EQUIPMENT_INFOR, itemIds);
  }
  void EquipmentEquip(Long heroId, Long itemId) {
    Send(IAction::ITEM_EQUIPMENT_EQUIP, {heroId, itemId});
  }
  void EquipmentUnEquip(Long itemId) { Send(IAction::ITEM_EQUIPMENT_UN_EQUIP, {itemId}); }
  // 1: protected.
  void EquipmentLockDestroy(Long itemId, Long status) {
    Send(IAction::ITEM_EQUIPMENT_LOCK_DESTROY, {itemId, status});
  }
  // The item comes first, then the choice; AccessoryUpgrade keeps the same order under its own
  // command.
  void AccessorySelect(Long itemId, Long selectId) {
    Send(IAction::ITEM_EQUIPMENT_SELECT_ACCESSORY, {itemId, selectId});
  }
  void AccessoryUpgrade(Long itemId, Long selectId) {
    Send(IAction::ITEM_EQUIPMENT_UPGRADE_ACCESSORY, {itemId, selectId});
  }

  // Smithy.
  void SmithyStatus() { Send(IAction::SMITHY_STATUS); }
  void SmithyStatusPiece() { Send(IAction::SMITHY_STATUS_PIECE); }
  void SmithyCreate(Long itemId, Long numXu) { Send(IAction::SMITHY_CREATE, {itemId, numXu}); }
  // The payload is nothing but ids. An empty list is still sent, as an encoded empty vector.
  void SmithyDecay(const List<Long>& itemIds) { SendList(IAction::SMITHY_DECAY, itemIds); }
  void SmithyUpgrade(Long itemId, Long numXu) { Send(IAction::SMITHY_UPGRADE, {itemId, numXu}); }
  // Five numbers whose place is their only meaning: the call (1, 2, 30, 4, 5) sends them in just
  // this order. The compiler can't notice two that are swapped.
  void SmithyMake(Long type, Long pieceType, Long id, Long numXu, Long number) {
    Send(IAction::SMITHY_MAKE, {type, pieceType, id, numXu, number});
  }
  void SmithyUpLevel(Long id, Long numXu) { Send(IAction::SMITHY_UP_LEVEL, {id, numXu}); }
  void SmithyCombine(Long id, Long number) { Send(IAction::SMITHY_COMBINE, {id, number}); }

  // Cosmetics.
  void DameSkinEquip(Long id) { Send(IAction::DAME_SKIN_EQUIP, {id}); }
  void ChatFrameEquip(Long id) { Send(IAction::CHAT_FRAME_EQUIP, {id}); }
  void TrailEquip(Long id) { Send(IAction::TRAIL_EQUIP, {id}); }

  // Chat.
  void ChatServer(std::string_view message) { Send(IAction::CHAT_SERVER, {message}); }
  void ChatMap(std::string_view message) { Send(IAction::CHAT_MAP, {message}); }
  void ChatFriendGetListMess(Long targetId) { Send(IAction::CHAT_FRIEND_LIST_MESS, {targetId}); }
  // The target goes to the numbers and the message to the texts. Lines written by friends arrive
  // under this same command; a Delivery tells them from the player's own by the id of the sender.
  void ChatFriendSendMessage(Long targetId, std::string_view message) {
    Send(IAction::CHAT_FRIEND, {targetId, message});
  }
  void ChatBlock(Long userId) { Send(IAction::CHAT_BLOCK, {userId}); }
  void ChatUnBlock(Long userId) { Send(IAction::CHAT_UN_BLOCK, {userId}); }
  void ChatSetting(float top, float down);  // parts of 1
  void ChatFriendNotify() { Send(IAction::CHAT_FRIEND_NOTIFY); }
  void ChatClanList() { Send(IAction::CHAT_CLAN_HISTORY); }
  void ChatClanSendMess(std::string_view message) { Send(IAction::CHAT_CLAN_SEND_MESS, {message}); }

  // Mail.
  void MailRequestList() { Send(IAction::MAIL_REQUEST_LIST); }
  // -1: of all.
  void MailCollectBonus(Long mailId) { Send(IAction::MAIL_COLLECT_BONUS, {mailId}); }
  // -1: all.
  void MailDelete(Long mailId) { Send(IAction::MAIL_DELETE, {mailId}); }
  // As with a chat line, user and content end up in separate lists of the payload.
  void SendMailFriend(Long userId, std::string_view content) {
    Send(IAction::FRIEND_SEND_MAIL, {userId, content});
  }
  void ClanMailToMember(std::string_view content) { Send(IAction::CLAN_MAIL_TO_MEMBER, {content}); }

  // Friends.
  void FriendStatus() { Send(IAction::FRIEND_STATUS); }
  void GetListFriend() { Send(IAction::FRIEND_LIST); }
  void GetListApply() { Send(IAction::FRIEND_LIST_REQ); }
  void GetRecommendFriend() { Send(IAction::FRIEND_RECOMMEND); }
  void AddFriend(Long userId) { Send(IAction::FRIEND_SEND_REQUEST, {userId}); }
  // 1 accepts, 0 rejects.
  void ResponesApply(Long userId, Long status) {
    // DeleteAllApply sends the same command with one such pair for each user, so the answers to
    // both come under one id.
    Send(IAction::FRIEND_RESPONES_APPLY, {userId, status});
  }
  void DeleteAllApply(const List<std::int32_t>& userIds);
  void DeleteFriend(Long userId) { Send(IAction::FRIEND_DELETE, {userId}); }
  void FriendSendReward(Long friendId) { Send(IAction::FRIEND_SEND_REWARD, {friendId}); }
  void FriendCollectReward(Long friendId) { Send(IAction::FRIEND_GET_BONUS, {friendId}); }
  void FriendQuickGift() { Send(IAction::FRIEND_QUICK_GIFT); }
  // Asks about all the given friends in one request, so there is one record and not one for each
  // friend.
  void GetFriendStatus(const List<Long>& friendIds) {
    SendList(IAction::FRIEND_CHECK_ONGLINE, friendIds);
  }
  void FindFriend(std::string_view keySearch) { Send(IAction::FRIEND_FIND, {keySearch}); }

  // Clan.
  void ClanCreate(std::string_view name, std::string_view intro, Long flag) {
    // Name and intro share the list of texts, so their order matters; the flag is the only number.
    Send(IAction::CLAN_CREATE, {name, intro, flag});
  }
  void ClanSearch(std::string_view name) { Send(IAction::CLAN_SEARCH, {name}); }
  void ClanRequestApply(Long clanId) { Send(IAction::CLAN_REQUEST_APPLY, {clanId}); }
  void ClanApplicationList() { Send(IAction::CLAN_APPLICATION_LIST); }
  // Rejecting is 2 here, while ResponesApply uses 0 for it.
  void ClanResponeApplication(Long userId, bool approve) {
    Send(IAction::CLAN_RESPONE_APPLICATION, {userId, approve ? 1 : 2});
  }
  void ClanMemberList(Long clanId) { Send(IAction::CLAN_MEMBER_LIST, {clanId}); }
  void ClanRequestInfo(Long clanId) { Send(IAction::CLAN_INFO, {clanId}); }
  void ClanKickMember(Long userId) { Send(IAction::CLAN_KICK_MEMBER, {userId}); }
  void ClanSetRole(Long userId, Long role) { Send(IAction::CLAN_SET_ROLE, {userId, role}); }
  void ClanLeave() { Send(IAction::CLAN_LEAVE); }
  void ClanCheckin() { Send(IAction::CLAN_CHECKIN); }
  void ClanStatus() { Send(IAction::CLAN_STATUS); }
  void ClanChangeName(std::string_view name) { Send(IAction::CLAN_CHANGE_NAME, {name}); }
  // Flag and intro are of different kinds, so their order in the braces has no effect on what is
  // sent.
  void ClanChangeAvatarIntro(Long flag, std::string_view intro) {
    Send(IAction::CLAN_CHANGE_AVATAR_INTRO, {flag, intro});
  }
  void ClanSkillStatus() { Send(IAction::CLAN_SKILL_STATUS); }
  void ClanSkillUpgrade(Long skillId, Long levels) {
    Send(IAction::CLAN_SKILL_UPGRADE, {skillId, levels});
  }
  void ClanSkillReset() { Send(IAction::CLAN_SKILL_RESET); }
  void ClanBossStatus() { Send(IAction::CLAN_BOSS_STATUS); }
  // Slot and status are passed on as they are; the meaning of the status is left to the caller.
  void ClanBossActive(Long slotId, Long status) {
    Send(IAction::CLAN_BOSS_ACTIVE, {slotId, status});
  }
  void SendAttackBossClanTest() { Send(IAction::CLAN_BOSS_ATTACK_TEST); }
  void ClanDynamicStatus() { Send(IAction::CLAN_DYNAMIC_STATUS); }
  void ClanDynamicDetail() { Send(IAction::CLAN_DYNAMIC_DETAIL); }
  // -1: all.
  void ClanDynamicReward(Long id) { Send(IAction::CLAN_DYNAMIC_REWARD, {id}); }
  void ClanDynamicBox() { Send(IAction::CLAN_DYNAMIC_REWARD_BOX); }
  void ClanListQuest() { Send(IAction::CLAN_LIST_QUEST); }
  void ClanUpgradeQuest(Long questId) { Send(IAction::CLAN_UPGRADE_QUEST, {questId}); }
  void ClanStartQuest(Long questId) { Send(IAction::CLAN_START_QUEST, {questId}); }
  void ClanReceiveQuest(Long questId) { Send(IAction::CLAN_RECEIVE_QUEST, {questId}); }
  void ClanContributeInfo() { Send(IAction::CLAN_CONTRIBUTE_INFO); }
  void ClanContribute(Long number) { Send(IAction::CLAN_CONTRIBUTE, {number}); }
  void ClanContributeTop() { Send(IAction::CLAN_CONTRIBUTE_TOP); }

  // Markets.
  void MarketStatus(Long marketId) { Send(IAction::MARKET_STATUS, {marketId}); }
  // `lotteryNumbers`: those picked for a lottery ticket.
  void MarketBuy(Long marketId, Long productId, Long number,
                 const List<std::int32_t>& lotteryNumbers = {});
  void MarketRefresh(Long marketId) { Send(IAction::MARKET_REFRESH, {marketId}); }

  // Quests and achievements.
  void DailyQuestStatus(Long questType) { Send(IAction::DAILY_QUEST_STATUS, {questType}); }
  // The type of the quest leads, as in DailyQuestStatus, and the quest follows.
  void DailyQuestReceive(Long questType, Long questId) {
    Send(IAction::DAILY_QUEST_RECEIVE, {questType, questId});
  }
  // Has the same shape as DailyQuestReceive, but its second number is an index and not an id.
  void DailyQuestRewardReceive(Long questType, Long indexReward) {
    Send(IAction::DAILY_QUEST_REWARD_RECEIVE, {questType, indexReward});
  }
  void QuestBStatus(Long itemId) { Send(IAction::QUEST_B_STATUS, {itemId}); }
  // Takes an index within the item's quests where the methods above take the id of a quest.
  void QuestBReceive(Long itemId, Long index) {
    Send(IAction::QUEST_B_RECEIVE_QUEST, {itemId, index});
  }
  void AchievementStatus() { Send(IAction::ACHIEVEMENT_STATUS); }
  void AchievementReward(Long type) { Send(IAction::ACHIEVEMENT_REWARD, {type}); }
  void AchievementInfo(Long type) { Send(IAction::ACHIEVEMENT_INFO, {type}); }
  void AchievementReceive(Long type, Long questId) {
    Send(IAction::ACHIEVEMENT_RECEIVE, {type, questId});
  }
  void AFKGetStatus() { Send(IAction::AFK_STATUS); }
  void AFKGetBonus() { Send(IAction::AFK_GET_BONUS); }

  // Events, welfare, offers and packs.
  void GetListEventIdOpening() { Send(IAction::EVENT_OPENING); }
  void GetEventFirstPurchaseStatus() { Send(IAction::EVENT_FIRST_PURCHASE_STATUS); }
  void EventBuyGoldStatus() { Send(IAction::EVENT_BUY_GOLD_STATUS); }
  void EventBuyGold(Long slot) { Send(IAction::EVENT_BUY_GOLD, {slot}); }
  void Event14DaysStatus() { Send(IAction::EVENT_14_DAYS_STATUS); }
  void Event14DaysRewardTick(Long slot) { Send(IAction::EVENT_14_DAYS_REWARD, {slot}); }
  void Event14DaysReTickReward(Long slot) { Send(IAction::EVENT_14_DAYS_RE_TICK, {slot}); }
  void EventGroupActive() { Send(IAction::EVENT_GROUP_ACTIVE); }
  // Event first, then panel. Requests for two panels of one event share a command, so only Asked
  // tells which of them an answer is for.
  void EventGroupStatus(Long eventId, Long panelId) {
    Send(IAction::EVENT_GROUP_STATUS, {eventId, panelId});
  }
  // Event, cell and type, in this order.
  void EventGroupGetCellMonth(Long eventId, Long indexCell, Long type) {
    Send(IAction::EVENT_GROUP_GET_CELL_MONTH, {eventId, indexCell, type});
  }
  void WelfareActive() { Send(IAction::WELFARE_ACTIVE); }
  void WelfareStatus(Long eventId) { Send(IAction::WELFARE_STATUS, {eventId}); }
  void WelfareGetFree(Long eventId) { Send(IAction::WELFARE_GET_FREE, {eventId}); }
  // Sends the cell along with the event, whereas WelfareGetFree names the event alone.
  void WelfareGetCell(Long eventId, Long cellId) {
    Send(IAction::WELFARE_GET_CELL, {eventId, cellId});
  }
  void IAPStatus() { Send(IAction::IAP_STATUS); }
  // The answer has to be expected under EVENT_LIST_PACK, as an event carries the id of the
  // command.
  void GetListPackPuchased() { Send(IAction::EVENT_LIST_PACK); }
  // Likewise answered under the id of EVENT_BUY_PACK.
  void PurchasePack(Long productId) { Send(IAction::EVENT_BUY_PACK, {productId}); }

  // Lotteries and lucky spin.
  void LotteryStatus() { Send(IAction::LOTTERY_STATUS); }
  // Only the picked numbers of a ticket are sent, in the order of the list, so the caller has to
  // remember which ticket stood where.
  void LotteryMiniUse(const List<LotteryTicket>& tickets);
  void LotteryHistory(Long type) { Send(IAction::LOTTERY_HISTORY, {type}); }
  // Names the lottery by its type first and the entry by its id second.
  void LoterryReceive(Long type, Long id) { Send(IAction::LOTTERY_RECEIVE, {type, id}); }
  void LuckySpinStatus() { Send(IAction::LUCKY_SPIN_STATUS); }
  void LuckySpinRefresh() { Send(IAction::LUCKY_SPIN_REFRESH); }
  void LuckySpinRotate(Long number) { Send(IAction::LUCKY_SPIN_ROTATE, {number}); }
  void LuckySpinBuyChip(Long number) { Send(IAction::LUCKY_SPIN_BUY_CHIP, {number}); }

  // Tower, arena and rankings.
  void TowerStatus() { Send(IAction::TOWER_STATUS); }
  void TowerBuyTurn(Long number) { Send(IAction::TOWER_BUY_TURN, {number}); }
  void TowerAttack() { Send(IAction::TOWER_ATTACK); }
  void TowerSmart(Long number) { Send(IAction::TOWER_SMART, {number}); }
  void ArenaStatus() { Send(IAction::ARENA_STATUS); }
  // A team is three heroes with three weapons each, then pet and monster.
  void ArenaAttack(const List<std::int32_t>& team, Long opponentId);
  // The 32-bit ids are widened to 64 bits on the way. The team is sent alone here, while
  // ArenaAttack puts the opponent behind it.
  void ArenaSetTeam(const List<std::int32_t>& team) {
    SendList(IAction::ARENA_SET_DEFEND_TEAM, team);
  }
  void ArenaHistory() { Send(IAction::ARENA_HISTORY); }
  void ArenaRefresh() { Send(IAction::ARENA_REFRESH); }
  void ArenaBuyTicket(Long number) { Send(IAction::ARENA_BUY_TICKET, {number}); }
  void GetArenaPlayerInfo(Long userId) { Send(IAction::ARENA_PLAYER_INFO, {userId}); }
  void QuitArena() { Send(IAction::ARENA_QUIT); }
  void ArenaStartBattle() { Send(IAction::ARENA_START_BATTLE); }
  void RankingStatus(Long type) { Send(IAction::RANKING_STATUS, {type}); }
  // The key is an enum; ProtoValue turns it into its number.
  void RankingInfo(RankingKeyMap mapType) { Send(IAction::RANKING_INFO, {mapType}); }

  // Farm.
  void FarmStatus() { Send(IAction::FARM_STATUS); }
  void FarmBuyLand() { Send(IAction::FARM_BUY_LAND); }
  // Action, land and item. FarmQuickCare names no land and sends a number of items instead.
  void FarmAction(FarmActionType type, Long landId, Long itemId) {
    Send(IAction::FARM_CARE, {type, landId, itemId});
  }
  void FarmQuickCare(FarmActionType type, Long itemId, Long number) {
    Send(IAction::FARM_QUICK_CARE, {type, itemId, number});
  }
  void FarmHarvestTree(Long treeId) { Send(IAction::FARM_HARVEST_TREE, {treeId}); }
  // One request for many items of one type. The items are read during the call and not kept.
  void FarmSellItem(const List<Ptr<ItemFarmModel>>& items, ItemFarmType type);
  // Uses another command than FarmSellItem, so a listener for one of them doesn't hear the answer
  // to the other.
  void FarmSellOne(ItemFarmType type, Long itemId, Long number) {
    Send(IAction::FARM_SELL_ONE_ANY, {type, itemId, number});
  }
  void FarmCreateFood(Long foodId, Long number) {
    Send(IAction::FARM_CREATE_FOOD, {foodId, number});
  }
  // The type is a plain number here, so an ItemFarmType needs a cast.
  void FarmBuyItem(Long type, Long itemId, Long number) {
    Send(IAction::FARM_BUY_ITEM, {type, itemId, number});
  }
  void FarmPing() { Send(IAction::FARM_PING); }

  // Farm orders.
  void FarmQuestStatus() { Send(IAction::FARM_QUEST_STATUS); }
  void FarmQuestRefresh() { Send(IAction::FARM_QUEST_REFRESH); }
  // 1: the VIP item.
  void FarmQuestUseItem(Long type) { Send(IAction::FARM_QUEST_USE_ITEM, {type}); }
  void FarmQuestStart(Long id) { Send(IAction::FARM_QUEST_START, {id}); }
  void FarmQuestSpeedUp(Long id) { Send(IAction::FARM_QUEST_SPEED_UP, {id}); }
  void FarmQuestReceive(Long id) { Send(IAction::FARM_QUEST_RECEIVE, {id}); }
  void FarmQuestCancel(Long id) { Send(IAction::FARM_QUEST_CANCEL, {id}); }
  // One command serves both directions. The payload has only the id, so the caller can't say which
  // state it wants.
  void FarmQuestLockOrUnlock(Long id) { Send(IAction::FARM_QUEST_LOCK_UNLOCK, {id}); }

  // Monsters, pets and the pet hunt.
  void PieceMonsterCraft(ShardType type, Long id, Long number) {
    Send(IAction::PIECE_MONSTER_CRAFT, {type, id, number});
  }
  void MonsterCollectionStatus() { Send(IAction::MONSTER_COLLECTION_STATUS); }
  void MonsterCollectionReward() { Send(IAction::MONSTER_COLLECTION_REWARD); }
  void MonsterCollectionCare(Long monsterId, Long number) {
    Send(IAction::MONSTER_COLLECTION_CARE, {monsterId, number});
  }
  // Shares its command with MonsterCollectionCare; a lone 0 takes the place of monster and number.
  // Asked tells the two apart by the length of its list.
  void MonsterCollectionQuickCare() { Send(IAction::MONSTER_COLLECTION_CARE, {0}); }
  void MonsterCollectionUpStar(Long id) { Send(IAction::MONSTER_COLLECTION_UP_STAR, {id}); }
  void MonsterCollectionGetStar(Long id) { Send(IAction::MONSTER_COLLECTION_GET_STAR, {id}); }
  void PetCollectionStatus() { Send(IAction::PET_COLLECTION_STATUS); }
  void PetCollectionReward() { Send(IAction::PET_COLLECTION_REWARD); }
  void PetCollectionCare(Long monsterId, Long number) {
    Send(IAction::PET_COLLECTION_CARE, {monsterId, number});
  }
  // The same pattern for pets: a single 0 instead of two numbers.
  void PetCollectionQuickCare() { Send(IAction::PET_COLLECTION_CARE, {0}); }
  void PetCollectionUpStar(Long id) { Send(IAction::PET_COLLECTION_UP_STAR, {id}); }
  void PetCollectionGetStar(Long id) { Send(IAction::PET_COLLECTION_GET_STAR, {id}); }
  // 0: none.
  void PetSelect(Long petId) { Send(IAction::PET_SELECT, {petId}); }
  // The type is sent again before each id, so the payload is twice as long as the list.
  void PetInfo(PetType type, const List<std::int32_t>& ids);
  // Goes out as PET_SUMMON, and that is the id under which the answer arrives.
  void PetHunt(Long number, Long type, Long petId) {
    Send(IAction::PET_SUMMON, {number, type, petId});
  }

  // Tutorial.
  void TutorialStatus(Long curTutorialId) { Send(IAction::TUTORIAL_STATUS, {curTutorialId}); }
  void TutorialQuestStatus() { Send(IAction::TUTORIAL_QUEST_STATUS); }
  void TutorialQuestReceive() { Send(IAction::TUTORIAL_QUEST_RECEIVE); }

  // Real-time input of a battle.
  void SendClientInput(const GameInput& gameInput);
  // None of the input methods is recorded, so IsDealOpen and Asked know nothing of them.
  void SendInputMove(const GameInput& gameInput);
  void SendInputSlot(const GameInput& gameInput);
  void SendInputPetMove(const GameInput& gameInput);
  // The two lists need not be equally long, as each is sent with its own length.
  void SendClientState(int id, const List<std::int32_t>& types, const List<std::int32_t>& data);
  // The body is the kind byte alone. Ping::StartPing stamps the time before it calls this, so a
  // direct call is not measured.
  void SendPing();
  // A client state in another byte order; sends nothing.
  static Bytes SerializeData(int id, const List<std::int32_t>& types,
                             const List<std::int32_t>& data);

  DESCRIBED

 private:
  // A sent command whose answer may still come. The payload is kept to recognise an equal deal and
  // to let Asked say what was wanted.
  struct Request {
    int command;
    std::optional<Bytes> payload;
    // Ages are measured from here, against 10 s for most commands and 60 s for deals and
    // NOTIFY_STATUS.
    double sent;             // by the game clock
    // Set by a toast and not taken back. The request stays in the list, so a late answer still
    // finds it, and an equal deal may be sent meanwhile.
    bool isRefused = false;  // as it seems
  };

  // The only way into open_. Every command with a protobuf payload comes through here, so repeated
  // deals are caught in one place.
  void Ask(int command, std::optional<Bytes> payload = std::nullopt);
  // Runs when something is asked or delivered, not on a timer. Old requests may therefore linger
  // in between, which is why the questions about deals check the age themselves.
  void ForgetOld();
  static bool IsWaitedFor(const Request& open);
  // The lower the number, the likelier the match; RefuseOldest and EndRelated pick the minimum.
  static int Doubt(const Request& open);
  void RefuseOldest();
  // Looks for the event's own id first and falls back to EndRelated only if no open request has
  // it.
  bool EndAsked(int event);
  // Leaves answered_ empty, so Asked gives none for such an event, though it counts as an answer
  // for the rest of its packet.
  bool EndRelated(int event);
  void Send(int command) { Ask(command); }
  void Send(int command, std::initializer_list<ProtoValue> values);
  template <class T>
  void SendList(int command, const List<T>& values) {
    // The overload is chosen by the element type: 32-bit and 64-bit numbers and strings have one.
    SendVector(command, ProtoUtil::GetCommonVector(values));
  }
  void SendVector(int command, const CommonVector& payload);
  void SendInput(Bytes body);

  // New requests go to the end and nothing is reordered. A search from the front finds the oldest
  // because of this, and EndAsked drops what lies before a certain answer.
  std::vector<Request> open_;  // oldest first
  // Filled by EndAsked and emptied when the Delivery ends.
  std::optional<Request> answered_;
  // True once an event of the packet has ended a request, so that a toast behind it refuses
  // nothing.
  bool hasAnswer_ = false;      // the packet that is being delivered
  // Set by LOGIN_GAME and cleared by the next NOTIFY_STATUS, which then leaves a request for
  // notices open for its own answer.
  bool awaitsNotices_ = false;  // those that follow a login unasked
};
