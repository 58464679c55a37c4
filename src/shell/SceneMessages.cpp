// What every scene does with the messages of the server.
#include "base/CacheManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SettingManager.h"
#include "base/StaticData.h"
#include "model/BattleModel.h"
#include "model/BulletinTab.h"
#include "model/ChatModel.h"
#include "model/ClanModel.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/ArenaMessages.h"
#include "proto/ClanMessages.h"
#include "proto/ItemMessages.h"
#include "shell/BaseScene.h"
#include "shell/NetworkController.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/popups/Toast.h"

using Kaivern::BulletInBoard::BulletinTab;
using Kaivern::Chat::ChatHelper;
using Kaivern::Chat::ChatModel;

namespace {

// The chat screen keeps the messages itself while it is open.
void CacheChat(const PbChat& chat, ChatMode mode) {
  if (!StaticData::m_PopupChatIsOpen) ChatHelper::CacheMessage(chat, mode);
}

// The player's own record names his clan, too.
void SetClan(const PbClan& clan) {
  auto& context = GameContext::Instance();
  context.mClan = Make<ClanModel>(clan);
  const auto& user = context.mUser;
  // The clan may be a stranger's: mClan takes it all the same, but the player's record changes
  // only when the ids match. EnterClan therefore sets the id before it asks for the clan.
  if (user->clanId != clan.id) return;
  user->clanName = clan.name;
  user->clanAvatar = clan.avatar;
  user->clanLevel = clan.level;
  user->clanRank = clan.rank;
}

// Another one may have given him his role.
void LearnRole(const List<ClanMember>& members) {
  // When he is not among the members, his role stays as it was.
  const auto& user = GameContext::Instance().mUser;
  for (const ClanMember& member : members)
    if (member.id == user->id) user->clanPosition = member.position;
}

void SetClanChat(const PbListChat& history) {
  // A new list takes the place of the old one instead of adding to it, so a history that arrives
  // twice does not double the messages.
  auto messages = Make<List<Ptr<ChatModel>>>();
  for (const PbChat& chat : history.aChat) messages->push_back(Make<ChatModel>(chat));
  StaticData::m_ListChatClanModel = messages;
}

void ShowRanking(const List<std::int64_t>& ids) {
  StaticData::m_IsCallPopupRank = false;
  List<RankingTab> tabs;
  // The ids come as 64-bit numbers, one per tab. An empty list still opens the screen, without
  // tabs.
  for (const auto id : ids) tabs.push_back(RankingTab{Int32(id)});
  Screens::PopupRank(tabs);
}

void ShowFirstPurchase(const ListCommonVector& status) {
  // Stored as well as shown, and for a limited time. An answer without a payload arrives here as
  // an empty list and is stored like any other.
  CacheManager::Instance().AddCacheItemWithDuration(CacheDataKey::KEY_CACHE_SHOW_FIRST_PURCHASE,
                                                    status,
                                                    BaseScene::TIME_CACHE_FIRST_PURCHASE_EVENT);
  Screens::PopupEventFirstPurchase(status);
}

void SetBattleServer(const CommonVector& server) {
  const std::string& port = server.aString[1];
  // The port comes as text. Checking it before the conversion turns a bad one into a ReadError
  // that quotes it, and leaves the battle's server as it was.
  if (!Utils::IsLongNumber(port)) throw ReadError("no port: " + port);
  GameContext::Instance().mBattle->SetServerInfo(server.aString[0], Int32(ToInt64(port)));
}

}  // namespace

// Runs for each event offered to the scene; ids without a case pass by. Parse throws on an absent
// payload, so the two cases that allow for none test `data` first.
void BaseScene::ProcessKEvent(int service, const Bytes* data) {
  BridgeEvent::ProcessKEvent(service, data);
  auto& context = GameContext::Instance();
  // Compared by name at run time, so this base needs no knowledge of the login scene's class.
  const bool isLogin = DynamicType().name == "LoginScene";
  switch (service) {
    case IAction::LOGIN_GAME_FAIL:
      m_DataSender->DisconnectSocket();  // or it would log in again once the server hangs up
      if (isLogin) break;                // which has a box of its own
      [[fallthrough]];
    case IAction::CONNECT_SOCKET_FAIL:
      // Reached from a failed login outside the login scene, and from a failed connection in any
      // scene. The way back to the login scene is the action of the box.
      NetworkController::EndSession(Label("MSG_SERVER_CONNECTION_FAILED"), "LBL_OK",
                                    [] { Utils::LoadScene("LoginScene", RoomType::NULL_, false); });
      break;
    case IAction::SERVER_INFO:
      SetBattleServer(Parse<CommonVector>(data));
      break;
    case IAction::INIT_MAP:
    case IAction::INIT_BOSS:
    case IAction::TOWER_ATTACK:
      EnterRoom(data);
      break;
    case IAction::END_GAME:
      ShowBattleEnd(data);
      break;
    case IAction::BOSS_GOD_DATA:
      context.mUserData->SetBossGodData(Parse<CommonVector>(data).aLong);
      break;
    case IAction::DISCONNECT_MSG:
      // In the login scene the message is dropped without being parsed.
      if (!isLogin)
        NetworkController::EndSession(Parse<CommonVector>(data).aString[0], "LBL_ACCEPT",
                                      Utils::LogOut);
      break;
    case IAction::CHAT_SERVER:
      CacheChat(Parse<PbChat>(data), ChatMode::MODE_SERVER);
      break;
    case IAction::CHAT_MAP:
      CacheChat(Parse<PbChat>(data), ChatMode::MODE_MAP);
      break;
    case IAction::POINT_DATA:
      context.mUser->SetPoint(Parse<CommonVector>(data));
      break;
    case IAction::UPDATE_POINT_LEVEL:
      context.mUserData->numPointLevel = Int32(Parse<CommonVector>(data).aLong[0]);
      break;
    case IAction::CLAN_CREATE:
      FoundClan(Parse<CommonVector>(data));
      break;
    case IAction::CLAN_LEAVE:
      LeaveClan();
      break;
    case IAction::CLAN_INFO:
      SetClan(Parse<PbClan>(data));
      break;
    case IAction::CLAN_SET_ROLE:  // the player's own changes when he makes another one leader
      // This message is not read for the role. The member list is requested instead, and its
      // answer goes through LearnRole, which picks out the player's own position.
      if (context.mClan) m_DataSender->ClanMemberList(context.mClan->id);
      break;
    case IAction::CLAN_MEMBER_LIST:
      LearnRole(Parse<PbClan>(data).member);
      break;
    case IAction::CHAT_CLAN_HISTORY:
      SetClanChat(Parse<PbListChat>(data));
      break;
    case IAction::CHAT_CLAN_SEND_MESS:
      // Without a list the message is not kept; SetClanChat makes the list when the history comes.
      if (const auto& messages = StaticData::m_ListChatClanModel)
        messages->push_back(Make<ChatModel>(Parse<PbChat>(data)));
      break;
    case IAction::CHAT_CLAN_ACCEPT_MEMBER:
      JoinClan(Parse<CommonVector>(data));
      break;
    case IAction::FRIEND_NEW:
      context.AddUserFriend(Make<UserModel>(Parse<PbUser>(data)));
      break;
    case IAction::RANKING_INFO:
      ShowRanking(Parse<CommonVector>(data).aLong);
      break;
    case IAction::WEAPON_INFO:
      PlayerInventory::Instance().UpdateWeaponInfo(Parse<PbListUserWeapon>(data).weapons);
      break;
    case IAction::EVENT_FIRST_PURCHASE_STATUS:
      ShowFirstPurchase(data ? Parse<ListCommonVector>(data) : ListCommonVector());
      break;
    case IAction::BULLETIN_INFO:
      // An absent payload is read as empty text, and no screen opens when there are no tabs.
      if (const auto tabs = BulletinTab::Parse(data ? *data : ""); !tabs.empty())
        Screens::PopupBulletinBoard(tabs);
      break;
  }
}

void BaseScene::EnterRoom(const Bytes* data) {
  auto& context = GameContext::Instance();
  // Parsing comes first: a broken message throws here, before the scene changes or any chat is
  // cleared.
  context.ParseRoom(Parse<CommonVector>(data).aLong);
  Utils::LoadScene();
  // Only the chat of the map goes; messages kept under the other modes stay.
  ChatHelper::ClearAllCachedMessByChatMode(ChatMode::MODE_MAP);
  context.m_MusicOn = SettingManager::GetMusicSetting();
  context.m_SoundOn = SettingManager::GetSoundSetting();
}

void BaseScene::ShowBattleEnd(const Bytes* data) {
  // Parsed now, not when the delay is over: `data` points into a queue entry that is gone by then.
  // A broken payload also throws while the event is still being delivered, where its id gets
  // logged.
  CallDelayed(0.5f, [result = Parse<PbEndGame>(data)] {
    switch (PopupType{result.popupId}) {
      case PopupType::POPUP_DEAD:
        Screens::PopupDead();
        break;
      case PopupType::POPUP_END_GAME:
        Screens::PopupEndGame(result);
        break;
      case PopupType::POPUP_END_TOWER:
        Screens::PopupEndTower(result);
        break;
      default:
        break;
    }
  });
}

// The old clan's chat goes.
void BaseScene::EnterClan(std::int32_t id, ClanRole role, std::int32_t flag,
                          const std::string& name) {
  const auto& user = GameContext::Instance().mUser;
  user->clanPosition = static_cast<int>(role);
  // Must be set before the request below, as SetClan fills in level and rank only for a clan with
  // this id. Until that answer comes, both keep their former values.
  user->clanId = id;
  user->clanAvatar = flag;
  user->clanName = name;
  // With no list, CHAT_CLAN_SEND_MESS adds nothing until a history arrives.
  StaticData::m_ListChatClanModel = nullptr;
  m_DataSender->ClanRequestInfo(id);
}

// The answer: the new clan, then what it has cost. Where the request is not known any more, the
// clan's record tells its name and flag.
void BaseScene::FoundClan(const CommonVector& answer) {
  // The answer holds no name or flag, so they are taken from the request it belongs to: its first
  // text and its first number.
  const auto asked = m_DataSender->Asked();
  EnterClan(Int32(answer.aLong[0]), ClanRole::LEADER, asked ? Int32(asked->aLong[0]) : 0,
            asked ? asked->aString[0] : "");
  Toast::Tell("MSG_CREATE_CLAN_SUCCESS");
}

// The answer: position, clan, flag; what to say, the clan's name.
void BaseScene::JoinClan(const CommonVector& answer) {
  // The order differs from EnterClan's: numbers {1, 57, 4} and texts {"Welcome", "Reds"} become
  // clan 57, role 1, flag 4, name "Reds".
  EnterClan(Int32(answer.aLong[1]), ClanRole{Int32(answer.aLong[0])}, Int32(answer.aLong[2]),
            answer.aString[1]);
  // In a clan room he is sent into it again and the text is not shown; anywhere else the text is
  // all he sees.
  if (GameContext::Instance().roomType == RoomType::CLAN)
    m_DataSender->Teleport(RoomType::CLAN, 0, 1.2f, -7.5f);
  else
    Toast::ShowUp(answer.aString[0]);
}

// By himself, or expelled.
void BaseScene::LeaveClan() {
  constexpr int kTheClansRoom = 1;  // a teleport; it looks different to a stranger
  auto& context = GameContext::Instance();
  context.mClan = nullptr;
  // -1 stands for no clan. With it in clanId, a CLAN_INFO about some other clan does not write to
  // his record.
  context.mUser->clanPosition = context.mUser->clanId = context.mUser->clanAvatar =
      context.mUser->clanLevel = -1;
  context.mUser->clanName = "";
  StaticData::m_ListChatClanModel = nullptr;
  // A pending request means that he left by himself, and he is moved wherever he is. When
  // expelled, he is moved only out of a clan room and otherwise stays where he is.
  if (m_DataSender->Asked() || context.roomType == RoomType::CLAN)
    m_DataSender->InitMap(kTheClansRoom);
}
