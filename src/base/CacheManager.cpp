/*
 * Keeps values and game objects in memory by key and hands lasting settings on to Preferences. A
 * timed value is stored with its moment and its age is checked on reading; an old one stays in the
 * map until it is overwritten or ClearCache runs. The user variants put the current user's id
 * before the key and then go the same way as the plain ones.
 */
#include "base/CacheManager.h"

#include "base/GameContext.h"
#include "engine/Stores.h"
#include "engine/Time.h"
#include "model/UserModel.h"

void CacheManager::AddCacheItemWithDuration(std::string_view key, std::any data,
                                            float cacheDuration) {
  m_DictData.insert_or_assign(std::string(key),
                              ItemCache{std::move(data), WallClock::Milliseconds(), cacheDuration});
}

// A value stored for 60 seconds is given at 59.9 and refused at 60. The pointer leads into the
// map, so it must not be kept beyond the next write to that key or ClearCache.
const std::any* CacheManager::GetCacheDurationData(std::string_view key) const {
  const auto found = m_DictData.find(key);
  if (found == m_DictData.end()) return nullptr;
  const ItemCache& item = found->second;
  const double seconds = static_cast<double>(WallClock::Milliseconds() - item.m_CacheMoment) / 1000;
  // Below 0 the clock was set back.
  const bool fresh =
      item.m_DurationCacheInSec <= 0 || (seconds >= 0 && item.m_DurationCacheInSec > seconds);
  return fresh ? &item.m_ItemData : nullptr;
}

// Empties both maps in memory; what Preferences holds is not touched.
void CacheManager::ClearCache() {
  m_DictData.clear();
  mCacheGo.clear();
}

void CacheManager::SetCacheGo(std::string_view key, const Ref<GameObject>& go) {
  mCacheGo.insert_or_assign(std::string(key), go);
}
Ref<GameObject> CacheManager::GetCacheGo(std::string_view key) const {
  const auto found = mCacheGo.find(key);
  return found == mCacheGo.end() ? nullptr : found->second;
}

std::string CacheManager::LoadPrefString(std::string_view key) { return Preferences::GetText(key); }
void CacheManager::SetPrefString(std::string_view key, std::string_view value) {
  Preferences::SetText(key, value);
}
float CacheManager::LoadPrefFloat(std::string_view key) { return Preferences::GetFloat(key); }
void CacheManager::SetPrefFloat(std::string_view key, float value) {
  Preferences::SetFloat(key, value);
}
int CacheManager::LoadPrefInt(std::string_view key, int defaultValue) {
  return Preferences::GetInt(key, defaultValue);
}
void CacheManager::SetPrefInt(std::string_view key, int value) { Preferences::SetInt(key, value); }

// User 42 and the key "volume" give "42_volume". Without a user the id is 0, so settings written
// before and after a login lie under different keys.
std::string CacheManager::GetUserKey(std::string_view key) {
  const auto& user = GameContext::Instance().mUser;
  return Decimal(user ? user->id : 0) + "_" + std::string(key);
}
std::string CacheManager::LoadUserPrefString(std::string_view key) {
  return LoadPrefString(GetUserKey(key));
}
void CacheManager::SetUserPrefString(std::string_view key, std::string_view value) {
  SetPrefString(GetUserKey(key), value);
}
float CacheManager::LoadUserPrefFloat(std::string_view key) {
  return LoadPrefFloat(GetUserKey(key));
}
void CacheManager::SetUserPrefFloat(std::string_view key, float value) {
  SetPrefFloat(GetUserKey(key), value);
}
int CacheManager::LoadUserPrefInt(std::string_view key) { return LoadPrefInt(GetUserKey(key), 0); }
void CacheManager::SetUserPrefInt(std::string_view key, int value) {
  SetPrefInt(GetUserKey(key), value);
}
