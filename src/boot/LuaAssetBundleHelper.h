#pragma once
#include <optional>

#include "engine/Bundles.h"
#include "engine/Template.h"
#include "engine/Use.h"

namespace ZURAZevo {

// What scripts may read of the downloaded bundles. What is missing is none, or "" for a text.
class LuaAssetBundleHelper {
 public:
  static List<Ptr<Bundle>> GetListAssetBundle();
  static int GetAssetBundleId(Ptr<Bundle> bundle);  // 0 when it is no longer here
  static Ptr<Bundle> GetAssetBundle(int bundleId);
  static std::optional<List<std::string>> GetAllResourcesDataInBundle(int bundleId);

  static Ptr<Template> LoadPrefab(int bundleId, std::string name);
  static Ptr<AudioClip> LoadAudioClip(int bundleId, std::string name);
  static Ptr<Sprite> LoadSprite(int bundleId, std::string name);
  static Ptr<SpriteAtlas> LoadSpriteAtlas(int bundleId, std::string name);
  static Ptr<Asset> LoadVideoClip(int bundleId, std::string name);  // there are no videos
  static std::string LoadText(int bundleId, std::string name);

  DESCRIBED_CLASS(LuaAssetBundleHelper, void, GetListAssetBundle, GetAssetBundleId, GetAssetBundle,
                  GetAllResourcesDataInBundle, LoadPrefab, LoadAudioClip, LoadSprite,
                  LoadSpriteAtlas, LoadVideoClip, LoadText)
};

}  // namespace ZURAZevo
