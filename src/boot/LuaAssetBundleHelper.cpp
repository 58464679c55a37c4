/*
 * Hands script calls on to the shared AssetBundleManager. Nothing is kept here, so an answer
 * reflects what the manager holds at the moment of the call.
 */
#include "boot/LuaAssetBundleHelper.h"

#include "base/AssetBundleManager.h"

namespace ZURAZevo {

namespace {
const AssetBundleManager& Bundles() { return AssetBundleManager::GetInstance(); }
}  // namespace

List<Ptr<Bundle>> LuaAssetBundleHelper::GetListAssetBundle() {
  return Bundles().GetListAssetBundle();
}
int LuaAssetBundleHelper::GetAssetBundleId(Ptr<Bundle> bundle) {
  return Bundles().GetAssetBundleId(bundle);
}
Ptr<Bundle> LuaAssetBundleHelper::GetAssetBundle(int bundleId) {
  return Bundles().GetAssetBundle(bundleId);
}
// An unknown id gives nullopt, while a bundle that holds nothing gives an empty list, so the two
// cases stay distinct.
std::optional<List<std::string>> LuaAssetBundleHelper::GetAllResourcesDataInBundle(int bundleId) {
  const auto bundle = GetAssetBundle(bundleId);
  return bundle ? std::optional(bundle->Names()) : std::nullopt;
}

Ptr<Template> LuaAssetBundleHelper::LoadPrefab(int bundleId, std::string name) {
  return Bundles().LoadResource<Template>(bundleId, name);
}
Ptr<AudioClip> LuaAssetBundleHelper::LoadAudioClip(int bundleId, std::string name) {
  return Bundles().LoadResource<AudioClip>(bundleId, name);
}
Ptr<Sprite> LuaAssetBundleHelper::LoadSprite(int bundleId, std::string name) {
  return Bundles().LoadResource<Sprite>(bundleId, name);
}
Ptr<SpriteAtlas> LuaAssetBundleHelper::LoadSpriteAtlas(int bundleId, std::string name) {
  return Bundles().LoadResource<SpriteAtlas>(bundleId, name);
}
// Keeps the signature of the other loaders but ignores both arguments.
Ptr<Asset> LuaAssetBundleHelper::LoadVideoClip(int, std::string) { return nullptr; }
// A missing text and an empty one both come back as "", so the result can't tell them apart.
std::string LuaAssetBundleHelper::LoadText(int bundleId, std::string name) {
  return Bundles().LoadText(bundleId, name).value_or("");
}

DESCRIBE_CLASS(LuaAssetBundleHelper)

}  // namespace ZURAZevo
