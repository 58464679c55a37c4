#pragma once
#include <map>
#include <optional>

#include "base/Singleton.h"
#include "model/EnumType.h"

struct BattleModel;
struct BuffAllInfo;
struct ClanModel;
struct GameConfigModel;
struct PbBattleArena;
struct PbInitRoom;
struct PbLoginGame;
struct PbUser;
class PopupBlock;
struct ServerModel;
class UIController;
struct UserDataModel;
struct UserModel;
struct UserSettingsModel;

// When the answer of a command was last stored, and for how long it counts as fresh.
class DataCache {
 public:
  static constexpr int EXPIRE_1M = 60;
  static constexpr int EXPIRE_5M = 300;
  static constexpr int EXPIRE_10M = 600;
  static constexpr int EXPIRE_15M = 900;
  static constexpr int EXPIRE_30M = 1800;
  static constexpr int EXPIRE_1H = 3600;
  static constexpr int EXPIRE_2H = 7200;
  static constexpr int EXPIRE_12H = 43200;
  static constexpr int EXPIRE_1D = 86400;
  static constexpr int EXPIRE_3D = 259200;
  static constexpr int EXPIRE_WEEK = 604800;

  bool expiredTimeCache() const;

  std::int64_t lastTime = 0;  // Unix milliseconds
  int expTime = EXPIRE_1M;
  std::optional<Bytes> data;
};

// The signed-in session: who plays, where, and what the server has told about them. Main thread
// only.
class GameContext : public Singleton<GameContext> {
 public:
  // The material of pictures of what is not available.
  static constexpr std::string_view PATH_ACT_MATE_GRAY = "_QVEX/_Common/Material/Mat_GreyScale_1";

  GameContext();

  // Reads the room of an entry answer: type, sub-map, channel, collider, battle flag, popup.
  // Throws, and changes nothing, when the list is shorter.
  void ParseRoom(const List<std::int64_t>& data);
  void SetBattle(const PbInitRoom& pbInit);
  RoomType GetRoomType() const { return roomType; }

  void setDataCache(int key, int time, std::optional<Bytes> data = std::nullopt);
  const DataCache* getDataCache(int key) const;  // or none
  void clearDataCache(int key);
  bool ExpiredTimeCache(int key);  // also when there is no entry; drops an expired one

  // What the game server answers to a login.
  void LogIn(const PbLoginGame& login);
  // The player's own record, with the weapons that it brings. An answer without one keeps it.
  void SetUser(const Ptr<PbUser>& user);

  void ParseListUserFriend(const List<PbUser>& users);
  void AddUserFriend(const Ptr<UserModel>& user);
  Ptr<UserModel> GetUserFriend(std::int64_t id) const;  // or none

  void SetUIController(const Ref<UIController>& value) { uIController = value; }

  // At each arrival in the login scene.
  void ClearData();

  std::string m_Udid;
  std::string m_Session;   // the account's, then the game's once logged in
  std::string m_Username;  // the account name
  std::string m_SDKUserName;
  std::string m_ScreenName;  // the character's name
  bool m_SoundOn = true;
  bool isShowIap = false;
  bool m_MusicOn = true;
  bool cpTest = true;  // a test account
  Ptr<GameConfigModel> gameConfig;
  RoomType roomType = RoomType::NULL_;
  Ptr<BattleModel> mBattle;
  Ptr<ServerModel> m_ServerGame;
  Ptr<UserModel> mUser;
  Ptr<ClanModel> mClan;  // none outside a clan
  Ptr<UserDataModel> mUserData;
  Ptr<UserSettingsModel> mUserSetting;
  Ref<PopupBlock> m_PopupBlockNotDuration;
  int m_ChanelLimit = -1;
  std::int64_t m_LastDateLogin;  // Unix milliseconds
  Ref<GameObject> curPlayer;
  float curDirectionX = 1;
  std::map<int, DataCache> cacheData;  // by command id
  Season m_FarmSeason = Season::NONE;
  bool isGetAllFriend = false;
  List<Ptr<UserModel>> m_UserFriend;
  int maxNumberFriend = 0;
  int playerCollier = 0;
  bool isBattle = false;
  int m_Channel = -1;
  int m_SubId = -1;
  PopupType popupShow = PopupType::NULL_;  // opened by the next scene
  Ptr<BuffAllInfo> m_BuffAllInfo;
  Ref<UIController> uIController;
  Ptr<PbBattleArena> cacheArena;
  int m_ClanId = -1;  // last applied to or joined
};
