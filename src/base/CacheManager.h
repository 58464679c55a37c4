#pragma once
#include <any>
#include <map>

#include "base/Singleton.h"

// Keys of lasting settings and of the timed cache.
struct CacheDataKey {
  using Key = std::string_view;
  static constexpr Key KEY_CACHE_MODE_CONSTANT = "key_cache_mode_constant";
  static constexpr Key KEY_CACHE_CALL_NOTIFY = "key_cache_call_notify";
  static constexpr Key KEY_CACHED_LIST_ID_FRIEND_CHATING = "key_cache_list_id_friend_chating";
  static constexpr Key KEY_CACHED_CALL_CHAT_NOTIFY = "key_cache_call_chat_notify";
  static constexpr Key KEY_CACHED_CALL_LIST_FRIEND = "key_cache_call_list_friend";
  static constexpr Key KEY_CACHED_TAB_CHAT_ID = "key_cache_tab_chat_id";
  static constexpr Key KEY_CACHED_EVENT_BUY_GOLD = "key_cache_event_buy_gold";
  static constexpr Key KEY_CACHED_EVENT_BUY_GOLD_TIME = "key_cache_event_buy_gold_time";
  static constexpr Key KEY_CACHED_EVENT_CHANGE_DIAMON = "key_cache_event_change_diamon";
  static constexpr Key KEY_CACHED_TAB_EVENT_MONTH = "key_cache_tab_event_month";
  static constexpr Key KEY_CACHED_SLIDER_CAMERA_SIZE_VALUE = "key_cache_camera_size_value";
  static constexpr Key KEY_CACHED_DATA_RANK_TOWER = "key_cache_data_rank_tower";
  static constexpr Key KEY_CACHE_SHOW_FIRST_PURCHASE = "key_cache_first_purchase";
  static constexpr Key KEY_CAMPAIGN_MAP = "KEY_CAMPAIGN_MAP";
  static constexpr Key KEY_CAMPAIGN_SUB_MAP = "KEY_CAMPAIGN_SUB_MAP";
  static constexpr Key KEY_CACHE_USER_ID_LAST_LOGIN = "key_cache_user_id_last_login";
  static constexpr Key KEY_CACHE_ATTACK_TEAM_ARENA = "key_cache_attack_team_arena";
  static constexpr Key KEY_CACHE_LAST_FEATURE_UNLOCK =
      "key_cache_last_quest_id_check_unlock_feature";
  static constexpr Key KEY_CACHE_LAST_PLAYER_LEVEL_CHECK_UNLOCK_FEARTURE =
      "key_cache_last_player_level_check_unlock_feature";
  static constexpr Key KEY_CACHE_LAST_REMEMBER_PASSWORD = "key_cache_last_remember_password";
  static constexpr Key KEY_CACHE_CLIENT_LANGUAGE = "key_cache_client_language";
  static constexpr Key KEY_CACHED_LOGIN_RESULT = "key_cache_login_result";
};

// Values kept for a while under a key, and lasting settings by key. Main thread only.
class CacheManager : public Singleton<CacheManager> {
 public:
  // 0 seconds or less: until the next arrival in the login scene.
  void AddCacheItemWithDuration(std::string_view key, std::any data, float cacheDuration);
  const std::any* GetCacheDurationData(std::string_view key) const;  // none when too old
  // The kept value, or none when it is absent, too old or of another type.
  template <class T>
  const T* Get(std::string_view key) const {
    return std::any_cast<T>(GetCacheDurationData(key));
  }
  void ClearCache();

  void SetCacheGo(std::string_view key, const Ref<GameObject>& go);
  Ref<GameObject> GetCacheGo(std::string_view key) const;

  static std::string LoadPrefString(std::string_view key);
  static void SetPrefString(std::string_view key, std::string_view value);
  static float LoadPrefFloat(std::string_view key);
  static void SetPrefFloat(std::string_view key, float value);
  static int LoadPrefInt(std::string_view key, int defaultValue);
  static void SetPrefInt(std::string_view key, int value);

  // The same for each user: under GetUserKey(key), the user's id, "_" and the key.
  static std::string GetUserKey(std::string_view key);
  static std::string LoadUserPrefString(std::string_view key);
  static void SetUserPrefString(std::string_view key, std::string_view value);
  static float LoadUserPrefFloat(std::string_view key);
  static void SetUserPrefFloat(std::string_view key, float value);
  static int LoadUserPrefInt(std::string_view key);
  static void SetUserPrefInt(std::string_view key, int value);

 private:
  struct ItemCache {
    std::any m_ItemData;
    std::int64_t m_CacheMoment;  // Unix milliseconds
    float m_DurationCacheInSec;
  };
  std::map<std::string, ItemCache, std::less<>> m_DictData;
  std::map<std::string, Ref<GameObject>, std::less<>> mCacheGo;
};
