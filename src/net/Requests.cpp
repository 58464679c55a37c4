/*
 * Encodes commands as protobuf payloads or raw real-time bodies, and keeps a list of what was
 * asked, so that an incoming event can be matched with its request. Ask records a command and
 * sends it through SendProto. A Delivery, built around each event, drops old requests and then
 * ends or refuses one; Asked reads the payload of the ended one until the Delivery is gone.
 * Real-time input passes the list by and leaves through SendPacket. The matching relies on answers
 * that keep the order of the requests.
 */
#include "net/Requests.h"

#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "config/TableRecords.h"
#include "engine/Time.h"
#include "model/ItemFarmModel.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "net/Deals.h"
#include "net/GameInput.h"
#include "net/XPacket.h"
#include "proto/ClanMessages.h"
#include "proto/PbMethodSerializer.h"

namespace {

constexpr double kLongestWait = 10;   // seconds; then the player is told that no answer comes
constexpr double kLatestAnswer = 60;  // a dead line is noticed much earlier

// The body of a real-time packet; numbers go most significant byte first.
class InputBody {
 public:
  // The kind is the first byte of every body; the fields behind it have no names or tags, so the
  // order of the calls is the format.
  explicit InputBody(GameInput::Packet kind) { Byte(kind); }

  InputBody& Byte(int value) {
    bytes_.push_back(static_cast<char>(value));
    return *this;
  }
  // The cast in Byte keeps the low eight bits, so 0x1234 is written as 12 34 and -1 as FF FF.
  InputBody& Short(int value) { return Byte(value >> 8).Byte(value); }
  InputBody& Int(std::int64_t value) { return Short(Int32(value) >> 16).Short(Int32(value)); }
  InputBody& List(const engine::List<std::int32_t>& values) {
    Int(Size(values));
    for (const int value : values) Int(value);
    return *this;
  }
  // In thousandths; what lies beyond 32.767 wraps.
  InputBody& Vector(Vector2 value) {
    // 1.5 becomes 1500, written as 05 DC, and -0.25 becomes -250, written as FF 06.
    return Short(Truncate(value.x * 1000)).Short(Truncate(value.y * 1000));
  }
  // The sequence number, and the time in whole seconds as milliseconds.
  InputBody& Moment(const GameInput& input) {
    // A time of 12.9 s is sent as 12000, as the fraction goes before the factor comes. The product
    // is taken in 64 bits, so it can't overflow before Int narrows it.
    return Int(input.seq).Int(std::int64_t{Truncate(input.time)} * 1000);
  }

  // Gives the bytes away, so it has to be the last call on a body.
  Bytes Take() { return std::move(bytes_); }

 private:
  Bytes bytes_;
};

// Its answer comes for certain, and never unasked: what was asked before can't be answered after
// it.
bool IsCertain(int command) { return Deals::Has(command) || command == IAction::NOTIFY_STATUS; }

// What friends write has the command of the player's own lines.
bool IsNews(int event, const Bytes* data) {
  // The sender is decoded only for a friend's chat line that has bytes. A line with the player's
  // own id is no news and may end the request that sent it.
  return event == IAction::CHAT_FRIEND && data &&
         PbMethodSerializer::Deserialize<PbChatFriend>(*data).userId !=
             GameContext::Instance().mUser->id;
}

}  // namespace

void Requests::Ask(int command, std::optional<Bytes> payload) {
  // Goes first, or a deal that has expired would still hold back an equal new one.
  ForgetOld();
  const auto isEqual = [&](const Request& open) {
    // Holds back deals only: a list asked for twice is sent twice. The same deal with another
    // payload is a different request and goes out as well.
    return Deals::Has(command) && !open.isRefused && open.command == command &&
           open.payload == payload;
  };
  // Behind the answer to the notices its own can't come any more; meanwhile the player sees that he
  // waits.
  if (std::ranges::any_of(open_, isEqual)) return GetNotifyStatus();
  // Copies the payload before the next line moves it away. In the other order the record would
  // keep a moved-from payload, and neither the comparison above nor Asked would work.
  open_.push_back({command, payload, Time::Now()});
  SendProto(command, std::move(payload));
}

// A deal stays known for longer, or its late answer would be taken for that of the next.
void Requests::ForgetOld() {
  std::erase_if(open_, [](const Request& open) {
    return Time::Now() - open.sent >= (IsCertain(open.command) ? kLatestAnswer : kLongestWait);
  });
}

bool Requests::IsWaitedFor(const Request& open) {
  // Stricter than the time a deal is kept: one that was sent 25 s ago is no longer waited for, yet
  // it stays in the list and still holds back an equal one.
  return Deals::Has(open.command) && !open.isRefused && Time::Now() - open.sent < kLongestWait;
}

bool Requests::IsDealOpen() const { return std::ranges::any_of(open_, &IsWaitedFor); }

bool Requests::IsDealKnown() const {
  return std::ranges::any_of(open_, [](const Request& open) {
    // A deal that seems refused counts here, unlike in IsDealOpen, because its answer may still
    // arrive.
    return Deals::Has(open.command) && Time::Now() - open.sent < kLatestAnswer;
  });
}

Ptr<CommonVector> Requests::Asked() const {
  // None means that nothing asked for is being answered. A request that was sent without a payload
  // is decoded from no bytes instead.
  if (!answered_) return nullptr;
  return Make<CommonVector>(
      PbMethodSerializer::Deserialize<CommonVector>(answered_->payload.value_or(Bytes())));
}

// How unlikely it is that an event which names no request speaks of this one. Older deals may be of
// those that the server never answers.
int Requests::Doubt(const Request& open) {
  // The refusal is tested first, so that a second toast moves on to another request. The rest
  // ranks a fresh deal 0, one older than 10 s 1, and a command that is no deal 2.
  if (open.isRefused) return 3;
  if (!Deals::Has(open.command)) return 2;
  return IsWaitedFor(open) ? 0 : 1;
}

// The toast may have meant something else, so the answer still finds its request.
void Requests::RefuseOldest() {
  // The first of several equal minima is taken, which is the oldest, as the list is ordered by
  // age. For a status query, deal A and deal B the doubts are 2, 0, 0, so A is marked. An empty
  // list gives end().
  const auto refused = std::ranges::min_element(open_, {}, &Doubt);
  if (refused != open_.end()) refused->isRefused = true;
}

// Whether it had been asked for.
bool Requests::EndAsked(int event) {
  const auto first = std::ranges::find(open_, event, &Request::command);
  if (first == open_.end()) return EndRelated(event);
  // Kept as a number, since the erase further down invalidates iterators from the erased place on.
  const auto before = first - open_.begin();
  auto request = std::find_if(first, open_.end(), [event](const Request& open) {
    return open.command == event && !open.isRefused;
  });
  // Every request of this command seems refused, yet here is an answer, so the oldest of them
  // takes it.
  if (request == open_.end()) request = first;
  // Has to happen before the erase; Asked answers from this copy while the event is delivered.
  answered_ = std::move(*request);
  open_.erase(request);
  // With X, Y, A, B open and a certain answer to A, `before` is 2, so X and Y go too and only B
  // stays. For other commands the event may be a push, which proves nothing about older requests.
  if (IsCertain(event)) open_.erase(open_.begin(), open_.begin() + before);
  return true;
}

bool Requests::EndRelated(int event) {
  // Deals::Ends decides whether an event with another id also settles a command.
  const auto ends = [event](const Request& open) { return Deals::Ends(event, open.command); };
  const auto ended = std::ranges::min_element(
      open_, {}, [&](const Request& open) { return std::pair(!ends(open), Doubt(open)); });
  // The pair sorts requests that the event ends in front, as false is less than true, and the
  // least doubtful of them first. min_element names an element even if the event ends none, hence
  // the second test.
  if (ended == open_.end() || !ends(*ended)) return false;
  open_.erase(ended);
  return true;
}

Requests::Delivery::Delivery(Requests& session, int event, const Bytes* data, bool isBehind)
    : session_(session) {
  session.ForgetOld();
  // A leftover of the earlier connection would otherwise be matched with an event of the new one.
  if (event == IAction::CONNECT_SOCKET_SUCCESS) session.open_.clear();
  // Starts afresh with the first event of a packet. Those behind it keep the value, so a toast
  // that comes along with an answer refuses nothing.
  if (!isBehind) session.hasAnswer_ = false;
  if (event == IAction::LOGIN_GAME) session.awaitsNotices_ = true;
  // The exchange runs for NOTIFY_STATUS alone, so other events may come between the login and its
  // notices without using up the mark. A second NOTIFY_STATUS is matched like any other event.
  const bool isUnasked = IsNews(event, data) || (event == IAction::NOTIFY_STATUS &&
                                                 std::exchange(session.awaitsNotices_, false));
  // A toast behind an answer falls through to the other branch and is looked up there by its id.
  if (event == IAction::MSG_TOAST && !session.hasAnswer_)
    session.RefuseOldest();
  else if (!isUnasked && session.EndAsked(event))
    session.hasAnswer_ = true;
}

void Requests::Send(int command, std::initializer_list<ProtoValue> values) {
  SendVector(command, ProtoUtil::GetCommonVector(values));
}

void Requests::SendVector(int command, const CommonVector& payload) {
  Ask(command, PbMethodSerializer::Serialize(payload));
}

void Requests::Logout() {
  // Set even if the session is not connected and the command itself goes nowhere.
  Game::Instance().hasLoginRequire = true;
  Send(IAction::LOGOUT);
}

void Requests::GetServerInfo(const TeleportDataModel& teleport) {
  Send(IAction::SERVER_INFO, {teleport.map, teleport.mapId});
}

void Requests::Teleport(RoomType roomType, Long mapId, float posX, float posY) {
  // Positions travel as whole thousandths: -0.5 is sent as -500.
  Send(IAction::TELEPORT, {roomType, mapId, Truncate(posX * 1000), Truncate(posY * 1000)});
}

void Requests::ChangeAutoMode() {
  const auto& setting = GameContext::Instance().mUserSetting;
  // With numAutoMode at 3, mode 1 leads to 2, while mode 2 gives 3 and wraps to NORMAL. The stored
  // setting is only read here.
  const int next = static_cast<int>(setting->autoMode) + 1;
  ChangeAutoMode(next < setting->numAutoMode ? AutoMode{next} : AutoMode::NORMAL);
}

void Requests::ChatSetting(float top, float down) {
  // Parts become whole hundredths: 0.25 is sent as 25.
  Send(IAction::CHAT_SETTING, {Truncate(top * 100), Truncate(down * 100)});
}

void Requests::DeleteAllApply(const List<std::int32_t>& userIds) {
  List<Long> values;
  // Pairs every id with status 0: the users 5 and 8 give 5, 0, 8, 0.
  for (const int id : userIds) values.insert(values.end(), {id, 0});
  SendList(IAction::FRIEND_RESPONES_APPLY, values);
}

void Requests::MarketBuy(Long marketId, Long productId, Long number,
                         const List<std::int32_t>& lotteryNumbers) {
  // The picked numbers follow the three fixed values, so a purchase without any sends exactly
  // three.
  List<Long> values{marketId, productId, number};
  values.insert(values.end(), lotteryNumbers.begin(), lotteryNumbers.end());
  SendList(IAction::MARKET_BUY, values);
}

void Requests::LotteryMiniUse(const List<LotteryTicket>& tickets) {
  // One inner vector for each ticket keeps the numbers of different tickets apart, which a flat
  // list would not.
  ListCommonVector payload;
  for (const LotteryTicket& ticket : tickets)
    payload.aVector.push_back(ProtoUtil::GetCommonVector(ticket.numbers));
  Ask(IAction::LOTTERY_MINI_USE, PbMethodSerializer::Serialize(payload));
}

void Requests::ArenaAttack(const List<std::int32_t>& team, Long opponentId) {
  List<Long> values(team.begin(), team.end());
  // Goes last, so its place shifts with the length of the team.
  values.push_back(opponentId);
  SendList(IAction::ARENA_ATTACK, values);
}

void Requests::FarmSellItem(const List<Ptr<ItemFarmModel>>& items, ItemFarmType type) {
  // The type stands once in front, then each item adds its key and number: two items make five
  // values. Every pointer must be set, as it is followed unchecked.
  List<Long> values{static_cast<Long>(type)};
  for (const auto& item : items)
    values.insert(values.end(), {item->m_ItemKey, Int32(item->m_Number)});
  SendList(IAction::FARM_SELL_ITEM_ALL, values);
}

void Requests::PetInfo(PetType type, const List<std::int32_t>& ids) {
  List<Long> values;
  // Unlike in FarmSellItem the type is repeated: type 2 with the ids 5 and 9 gives 2, 5, 2, 9.
  for (const int id : ids) values.insert(values.end(), {static_cast<Long>(type), id});
  SendList(IAction::PET_INFO, values);
}

// Leaves no record in open_, so no event is ever matched with input.
void Requests::SendInput(Bytes body) {
  XPacket packet(std::move(body));
  packet.serviceId = IAction::CLIENT_INPUT;
  packet.header = XPacket::HEADER_INPUT;
  SendPacket(packet);
}

void Requests::SendClientInput(const GameInput& gameInput) {
  const auto& keys = gameInput.inputKeys;
  const bool fits = Size(keys) <= 2;  // of more keys none is sent
  // Missing keys are written as NONE, which keeps the body at one length whatever is pressed.
  SendInput(InputBody(GameInput::INPUT_PLAYER_MOVE)
                .Moment(gameInput)
                .Byte(fits && Size(keys) > 0 ? keys[0] : GameInput::NONE)
                .Byte(fits && Size(keys) > 1 ? keys[1] : GameInput::NONE)
                .Take());
}

void Requests::SendInputMove(const GameInput& gameInput) {
  // Has the same kind byte as SendClientInput, but eight bytes of vectors where that one has two
  // bytes of keys.
  SendInput(InputBody(GameInput::INPUT_PLAYER_MOVE)
                .Moment(gameInput)
                .Vector(gameInput.playerPos)
                .Vector(gameInput.playerDirection)
                .Take());
}

void Requests::SendInputSlot(const GameInput& gameInput) {
  InputBody body(GameInput::INPUT_SLOT);
  body.Byte(gameInput.skillIndex);
  // Both branches write four bytes, so the buff slots behind them keep their place.
  if (gameInput.skillIndex == -1)
    body.Int(-1);
  else
    body.Vector(gameInput.targetDirection);
  SendInput(body.Byte(gameInput.buffSlot[0]).Byte(gameInput.buffSlot[1]).Byte(0).Take());
}

void Requests::SendInputPetMove(const GameInput& gameInput) {
  // Carries neither sequence number nor time, unlike the moves of the player.
  SendInput(InputBody(GameInput::INPUT_PET_MOVE)
                .Vector(gameInput.playerPos)
                .Vector(gameInput.playerDirection)
                .Take());
}

void Requests::SendClientState(int id, const List<std::int32_t>& types,
                               const List<std::int32_t>& data) {
  // Only the low byte of the id is sent. Each list has its length in front as four bytes, so the
  // two may differ in size.
  SendInput(InputBody(GameInput::CLIENT_STATE).Byte(id).List(types).List(data).Take());
}

void Requests::SendPing() { SendInput(InputBody(GameInput::PING_GAME).Take()); }

Bytes Requests::SerializeData(int id, const List<std::int32_t>& types,
                              const List<std::int32_t>& data) {
  // Every value, the id included, takes four bytes here, least significant first: 258 becomes 02
  // 01 00 00. Both lists have their length in front.
  List<std::int32_t> values{id, Size(types)};
  values.insert(values.end(), types.begin(), types.end());
  values.push_back(Size(data));
  values.insert(values.end(), data.begin(), data.end());
  Bytes bytes;
  for (const int value : values)
    for (int shift = 0; shift < 32; shift += 8) bytes.push_back(static_cast<char>(value >> shift));
  return bytes;
}

// Members for a list of DESCRIBE's length at most; those that share a name need their arguments.
#define OPERATIONS(...) ENGINE_EACH(ENGINE_MEMBER, __VA_ARGS__)
// The cast picks one overload by its parameters; the bare name of an overloaded member would be
// ambiguous. `Self` must be declared where this is used.
#define OVERLOAD(name, ...) \
  ::engine::Describe<static_cast<void (Self::*)(__VA_ARGS__)>(&Self::name)>(#name)

const Type& Requests::StaticType() {
  using Self = Requests;
  // A local static is built on the first call, once, even if several threads make that call
  // together.
  static const Type type = [] {
    Type requests{"Requests", nullptr, {}, nullptr, nullptr, {}};
    const auto add = [&](std::initializer_list<Member> members) {
      requests.members.insert(requests.members.end(), members);
    };
    add({OVERLOAD(InitMap, RoomType, Long), OVERLOAD(InitMap, Long),
         OVERLOAD(ChangeAutoMode, AutoMode), OVERLOAD(ChangeAutoMode),
         OVERLOAD(GetWeaponInfo, Long), OVERLOAD(GetWeaponInfo, const List<Long>&),
         OVERLOAD(GetItemEquipmentInfo, Long), OVERLOAD(GetItemEquipmentInfo, const List<Long>&)});
    add({OPERATIONS(
        Logout, SendUserData, BuffInfo, CreateName, GetUserInfoById, ChangeIntro, ChangeUserName,
        AvatarList, ChangeUserAvatar, SetHelp, UpdatePointLevel, ChangeServe, UseGiftCode, JoinMap,
        GetServerInfo, InitBackHome, Teleport, ChaneChanelMap, GetCampaignData, GetCampaignConquer,
        CampaignSmart, InitBoss, SmartBoss, RevivePlayer, ChangeItemSlot, ChangeAutoSlot,
        GoldStatStatus, UpgradeGoldStat, LevelStatStatus, UpgradeLevelStat, GetStatuGacha,
        SummonGachaStone, SummonGachaSToneFree, GetBonusGachaStone, SummonGachaPiece,
        GetBonusGachaPiece, SummonGachaStoneAds, SummonGachaPieceAds, GetListHero, ChangeHero,
        UpgradeWeapon, PromoteWeapon, EquipWeapon, AutoPromote, BagStatus, BagBuySlot, ItemRemove,
        UseItem, ItemInfo, EquipmentEquip, EquipmentUnEquip, EquipmentLockDestroy, AccessorySelect,
        AccessoryUpgrade, SmithyStatus, SmithyStatusPiece, SmithyCreate, SmithyDecay, SmithyUpgrade,
        SmithyMake, SmithyUpLevel, SmithyCombine, DameSkinEquip, ChatFrameEquip, TrailEquip)});
    add({OPERATIONS(
        ChatServer, ChatMap, ChatFriendGetListMess, ChatFriendSendMessage, ChatBlock, ChatUnBlock,
        ChatSetting, ChatFriendNotify, ChatClanList, ChatClanSendMess, MailRequestList,
        MailCollectBonus, MailDelete, SendMailFriend, ClanMailToMember, FriendStatus, GetListFriend,
        GetListApply, GetRecommendFriend, AddFriend, ResponesApply, DeleteAllApply, DeleteFriend,
        FriendSendReward, FriendCollectReward, FriendQuickGift, GetFriendStatus, FindFriend,
        ClanCreate, ClanSearch, ClanRequestApply, ClanApplicationList, ClanResponeApplication,
        ClanMemberList, ClanRequestInfo, ClanKickMember, ClanSetRole, ClanLeave, ClanCheckin,
        ClanStatus, ClanChangeName, ClanChangeAvatarIntro, ClanSkillStatus, ClanSkillUpgrade,
        ClanSkillReset, ClanBossStatus, ClanBossActive, SendAttackBossClanTest, ClanDynamicStatus,
        ClanDynamicDetail, ClanDynamicReward, ClanDynamicBox, ClanListQuest, ClanUpgradeQuest,
        ClanStartQuest, ClanReceiveQuest, ClanContributeInfo, ClanContribute, ClanContributeTop)});
    add({OPERATIONS(
        MarketStatus, MarketBuy, MarketRefresh, DailyQuestStatus, DailyQuestReceive,
        DailyQuestRewardReceive, QuestBStatus, QuestBReceive, AchievementStatus, AchievementReward,
        AchievementInfo, AchievementReceive, AFKGetStatus, AFKGetBonus, GetListEventIdOpening,
        GetEventFirstPurchaseStatus, EventBuyGoldStatus, EventBuyGold, Event14DaysStatus,
        Event14DaysRewardTick, Event14DaysReTickReward, EventGroupActive, EventGroupStatus,
        EventGroupGetCellMonth, WelfareActive, WelfareStatus, WelfareGetFree, WelfareGetCell,
        IAPStatus, GetListPackPuchased, PurchasePack, LotteryStatus, LotteryMiniUse, LotteryHistory,
        LoterryReceive, LuckySpinStatus, LuckySpinRefresh, LuckySpinRotate, LuckySpinBuyChip)});
    add({OPERATIONS(
        TowerStatus, TowerBuyTurn, TowerAttack, TowerSmart, ArenaStatus, ArenaAttack, ArenaSetTeam,
        ArenaHistory, ArenaRefresh, ArenaBuyTicket, GetArenaPlayerInfo, QuitArena, ArenaStartBattle,
        RankingStatus, RankingInfo, FarmStatus, FarmBuyLand, FarmAction, FarmQuickCare,
        FarmHarvestTree, FarmSellItem, FarmSellOne, FarmCreateFood, FarmBuyItem, FarmPing,
        FarmQuestStatus, FarmQuestRefresh, FarmQuestUseItem, FarmQuestStart, FarmQuestSpeedUp,
        FarmQuestReceive, FarmQuestCancel, FarmQuestLockOrUnlock, PieceMonsterCraft,
        MonsterCollectionStatus, MonsterCollectionReward, MonsterCollectionCare,
        MonsterCollectionQuickCare, MonsterCollectionUpStar, MonsterCollectionGetStar,
        PetCollectionStatus, PetCollectionReward, PetCollectionCare, PetCollectionQuickCare,
        PetCollectionUpStar, PetCollectionGetStar, PetSelect, PetInfo, PetHunt, TutorialStatus,
        TutorialQuestStatus, TutorialQuestReceive, SendClientInput, SendInputMove, SendInputSlot,
        SendInputPetMove, SendClientState, SendPing, SerializeData)});
    return requests;
  }();
  return type;
}
static const engine::Registration kRegistration{&Requests::StaticType};
