/*
 * Holds the state of the signed-in player and replaces it as server answers arrive. LogIn passes
 * its user record to SetUser, which also hands the weapons to PlayerInventory, while ParseRoom
 * sets the place to enter and the popup to open there. Answers are cached by command id with a
 * time stamp that ExpiredTimeCache checks. ClearData puts the session back to its signed-out
 * state.
 */
#include "base/GameContext.h"

#include "base/StaticData.h"
#include "base/Timer.h"
#include "engine/Log.h"
#include "engine/Time.h"
#include "model/BattleModel.h"
#include "model/ClanModel.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/UserMessages.h"

bool DataCache::expiredTimeCache() const {
  const auto age = Timer::calculatingTimePass(lastTime);
  // The limit itself is still fresh: with EXPIRE_1M an age of 60 passes and 61 does not.
  return age < 0 || age > expTime;  // the clock may have been set back
}

GameContext::GameContext() : m_LastDateLogin(WallClock::Milliseconds()) {}

void GameContext::ParseRoom(const List<std::int64_t>& data) {
  // Index 5 is the highest one read, so a list that has it has the other five too.
  const PopupType popup{Int32(data[5])};  // throws before anything has changed
  roomType = RoomType{Int32(data[0])};
  m_SubId = Int32(data[1]);
  m_Channel = Int32(data[2]);
  playerCollier = Int32(data[3]);
  isBattle = data[4] == 1;
  popupShow = popup;
  // A running battle model is kept and only its room is replaced.
  if (!mBattle) mBattle = Make<BattleModel>();
  mBattle->mRoom = Make<RoomModel>(static_cast<std::int32_t>(roomType), m_SubId);
}

void GameContext::SetBattle(const PbInitRoom&) { Log::Info("pbInit -------------"); }

void GameContext::setDataCache(int key, int time, std::optional<Bytes> data) {
  const auto now = WallClock::Milliseconds();
  const auto [entry, isNew] = cacheData.try_emplace(key, DataCache{now, time, std::move(data)});
  // An entry that exists keeps its expTime and data and only has its time renewed; a new duration
  // takes effect after clearDataCache.
  if (!isNew) entry->second.lastTime = now;
}

// The pointer leads into the map: it outlives the adding of other keys, but not the removal of its
// own, which ExpiredTimeCache may do.
const DataCache* GameContext::getDataCache(int key) const {
  const auto found = cacheData.find(key);
  return found == cacheData.end() ? nullptr : &found->second;
}

void GameContext::clearDataCache(int key) { cacheData.erase(key); }

bool GameContext::ExpiredTimeCache(int key) {
  const DataCache* entry = getDataCache(key);
  if (entry && !entry->expiredTimeCache()) return false;
  clearDataCache(key);
  return true;
}

void GameContext::LogIn(const PbLoginGame& login) {
  m_Session = login.session;
  m_FarmSeason = Season{login.season};
  SetUser(login.user);
  m_LastDateLogin = WallClock::Milliseconds();
}

void GameContext::SetUser(const Ptr<PbUser>& user) {
  if (!user && mUser) return;
  // Reached without a record only when there is no user yet; an empty one is then made, so mUser
  // is set after every call.
  const auto own = user ? user : Make<PbUser>();
  mUser = Make<UserModel>(*own);
  PlayerInventory::Instance().SetWeaponCache(own->weapons);
}

void GameContext::ParseListUserFriend(const List<PbUser>& users) {
  m_UserFriend.clear();
  for (const PbUser& user : users) m_UserFriend.push_back(Make<UserModel>(user));
}

void GameContext::AddUserFriend(const Ptr<UserModel>& user) {
  // A friend already listed under this id keeps the old record; the new one is dropped, not
  // merged.
  if (!GetUserFriend(user->id)) m_UserFriend.push_back(user);
}

Ptr<UserModel> GameContext::GetUserFriend(std::int64_t id) const {
  return First(m_UserFriend, &UserModel::id, id);
}

void GameContext::ClearData() {
  mBattle = Make<BattleModel>();
  gameConfig = nullptr;
  uIController = nullptr;
  m_Udid = m_Session = m_Username = m_ScreenName = "";
  m_ServerGame = nullptr;
  // The user is emptied in place and stays, whereas the clan is emptied and then released below,
  // so other holders of either object see it cleared.
  if (mUser) mUser->ClearData();
  if (mClan) mClan->ClearData();
  m_Channel = 1;
  m_SubId = -1;
  mUserData = nullptr;
  mUserSetting = nullptr;
  curPlayer = nullptr;
  curDirectionX = 1;
  m_UserFriend.clear();
  mClan = nullptr;
  cacheArena = nullptr;
  m_ClanId = -1;
  StaticData::Reset();
  TutorialManager::Instance().Reset();
  m_PopupBlockNotDuration = nullptr;
  m_BuffAllInfo = nullptr;
}
