#pragma once
#include <map>
#include <optional>

#include "engine/Bundles.h"
#include "engine/Template.h"
#include "engine/Use.h"

// A bundle that the server announces.
struct AssetInfo {
  // Reads the server's list, and logs it; throws ReadError when it is none.
  static List<AssetInfo> ReadList(std::string_view json);
  std::string GetBundleName() const;  // the file's name without its query
  BundleSource Source() const { return {GetBundleName(), m_AssetUrl, m_Version}; }

  std::int32_t m_BundleId = 1;
  std::string m_AssetName;  // for the player
  std::string m_AssetUrl;
  std::int64_t m_Size = 0;  // bytes
  std::int32_t m_Version = 1;
  std::string m_FileName;
};

// The downloaded bundles by their numbers. What they hold goes before the built-in resources.
class AssetBundleManager {
 public:
  // The number tells what a bundle holds.
  enum Id : std::int32_t {
    BUNDLE_DB = -1,  // none
    BUNDLE_DB_EX = 1,
    BUNDLE_DB_KM_EX = 2,
    BUNDLE_EVENT_BULLETIN_EX = 99,
    BUNDLE_AVATAR_HERO = 100,
    BUNDLE_AVATAR_FRAME = 101,
    BUNDLE_AVATAR_SPECIAL = 102,
    BUNDLE_BGR_IEM = 103,
    BUNDLE_BGR_RANK_EQUIP = 104,
    BUNDLE_BGR_RANK_SHARD = 105,
    BUNDLE_BORDER_ITEM_RANK = 106,
    BUNDLE_ITEM_AGRICULTUAL = 107,
    BUNDLE_ITEM_CONSUMABLE = 108,
    BUNDLE_ITEM_EQUIPMENT = 109,
    BUNDLE_ITEM_POINT = 110,
    BUNDLE_ITEM_SEED = 111,
    BUNDLE_ITEM_SHARD = 112,
    BUNDLE_ITEM_WEAPON = 113,
    BUNDLE_SCRIPTABLE_OBJECT = 114,
    BUNDLE_BOT_BUTTON_SPRITE = 115,
    BUNDLE_ITEM_TOOLS = 116,
    BUNDLE_ITEM_FOODS = 117,
    BUNDLE_SOUNDS = 118,
    BUNDLE_SCRIPTS_LUA_SIGNATURE = 120,
    BUNDLE_PREFABS_BATTLE = 121,
    BUNDLE_WEAPON_BATTLE = 122,
    BUNDLE_ART_BOSS = 123,
    BUNDLE_PET_HEAD = 125,
    BUNDLE_MONSTER_HEAD = 126,
    BUNDLE_MONSTER_SKELETON = 127,
    BUNDLE_PET_SKELETON = 128,
    BUNDLE_TREE_CHILD = 129,
    BUNDLE_TREE_MATURE = 130,
    BUNDLE_CAMPAIGN_INFO = 131,
    BUNDLE_BOSS_GOD = 132,
    BUNDLE_MAP_VIEW = 133,
    BUNDLE_DAME_SKIN_SPRITE = 134,
    BUNDLE_DAME_SKIN_ICON = 135,
    BUNDLE_ITEM_CHAT_SPRITE = 136,
    BUNDLE_EFFECT_TRAIL = 137,
    BUNDLE_ITEM_TRAIL = 138,
    BUNDLE_LANGUAGES = 139,
    BUNDLE_EVENT_WELFARE = 200,
    BUNDLE_HERO_SKELETON = 300
  };

  static AssetBundleManager& GetInstance();

  // Fetches what the announced list names and the cache lacks, one after the other, up to the first
  // failure; what was there before is unloaded. Runs on the component.
  Routine DownloadAllAssetBundle(Component* owner);
  void UnloadAllAssetBundle();

  void SetListAssetBundleInfo(List<AssetInfo> list) { m_LstAssetInfo = std::move(list); }
  // Takes a bundle from a file of this machine, unless there is one with that number.
  void SetAssetBundle(int bundleId, const std::string& file);
  Ptr<Bundle> GetAssetBundle(int bundleId) const;         // or none
  int GetAssetBundleId(const Ptr<Bundle>& bundle) const;  // 0 when it is not here
  List<Ptr<Bundle>> GetListAssetBundle() const;

  // An asset by its bare name; none when the bundle is not there or does not have it.
  std::shared_ptr<void> LoadAny(const Type& type, int bundleId, std::string_view name) const;
  template <class T>
  Ptr<T> LoadResource(int bundleId, std::string_view name) const {
    return Ptr<T>(std::static_pointer_cast<T>(LoadAny(T::StaticType(), bundleId, name)));
  }
  // The pictures of a sheet in stored order; none when there is no such sheet.
  SharedList<Ptr<Sprite>> LoadAllSprites(int bundleId, std::string_view name) const;
  // None when there is no such bundle, "" when it lacks the text.
  std::optional<std::string> LoadText(int bundleId, std::string_view name) const;
  std::optional<Bytes> LoadBinary(int bundleId, std::string_view name) const;
  // Every asset of a bundle as a text that goes by its name (`path`).
  List<Ptr<TextAsset>> GetListLuaSignature(int bundleId) const;

  List<AssetInfo> m_LstAssetInfo;                // announced by the server
  std::map<int, Ptr<Bundle>> m_DictAssetBundle;  // an entry may be none

  std::function<void()> m_DownloadAssetStartCallback;  // something has to be fetched
  // Name, part of 1, "2/3", bytes there and in all.
  std::function<void(const std::string&, float, const std::string&, std::int64_t, std::int64_t)>
      m_DownloadAssetProgressCallback;
  // Whether it failed, and the name of the last bundle that was fetched.
  std::function<void(bool, const std::string&)> m_DownloadAssetDoneCallback;

 private:
  struct Download;
  void Register(int bundleId, const Ptr<Bundle>& bundle);
  void Report(const AssetInfo& info, float progress, const std::string& count,
              std::int64_t bytes) const;
};
