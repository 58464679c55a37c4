#include "shell/ResourceHelper.h"

#include "boot/AssetBundleManager.h"
#include "engine/Log.h"
#include "engine/Skeleton.h"
#include "shell/SharedUtils.h"

namespace {

constexpr int kDataObjects = 114, kSounds = 118, kPetSkeletons = 128;  // bundles

// The built-in asset below "_QVEX/_Pack2/", else below "_QVEX/_Pack/".
std::shared_ptr<void> LoadBuiltIn(const Type& type, const std::string& path) {
  auto asset = Resources::LoadAny(type, "_QVEX/_Pack2/" + path);
  return asset ? asset : Resources::LoadAny(type, "_QVEX/_Pack/" + path);
}

std::optional<Bytes> LoadText(const std::string& path) {
  const auto asset = LoadBuiltIn(TextAsset::StaticType(), path);
  // The bytes are copied out, so they outlive the asset.
  return asset ? std::optional(static_cast<TextAsset*>(asset.get())->bytes) : std::nullopt;
}

}  // namespace

std::shared_ptr<void> ResourceHelper::Find(const Type& type, int bundleId, std::string_view path) {
  const auto& bundles = AssetBundleManager::GetInstance();
  // The bundle knows assets by their last path element only, so two paths with the same ending are
  // one asset to it.
  if (auto asset = bundles.LoadAny(type, bundleId, SharedUtils::GetLastPathElement(path)))
    return asset;
  std::string copy(path);
  // "_QVEX/_Pack/Pet/1" becomes "_QVEX/_Pack2/Pet/1". The search goes on 6 further, behind the new
  // "_Pack2"; from the same place it would match again and never end. "SpriteAtlasPack" has no
  // underscore before "Pack" and stays.
  for (auto at = copy.find("_Pack"); at != copy.npos; at = copy.find("_Pack", at + 6))
    copy.replace(at, 5, "_Pack2");
  if (copy != path)
    if (auto asset = Resources::LoadAny(type, copy)) return asset;
  return Resources::LoadAny(type, path);
}

Ptr<Template> ResourceHelper::LoadPrefab(std::string_view path) {
  // Takes the path below "_QVEX/", while LoadPrefabBundle wants it whole.
  return SharedUtils::LoadPrefab("_QVEX/" + std::string(path));
}

Ptr<Template> ResourceHelper::LoadPrefabBundle(int bundleId, std::string_view path) {
  if (auto prefab = Find(Template::StaticType(), bundleId, path))
    return std::static_pointer_cast<Template>(prefab);
  Log::Error("------- Error Load Prefab: " + std::string(path));
  return nullptr;
}

Ptr<Template> ResourceHelper::LoadWordPrefabs() {
  static Ptr<Template> _goWorldBonusToast;
  // Only a successful load is kept; after a failure the next call tries again.
  if (!_goWorldBonusToast)
    _goWorldBonusToast = LoadPrefab("WorldBonusToast/Prefabs/WorldBonusToast");
  return _goWorldBonusToast;
}

Ptr<Sprite> ResourceHelper::LoadSpriteBundle(int bundleId, std::string_view path) {
  if (auto sprite = Find(Sprite::StaticType(), bundleId, path))
    return std::static_pointer_cast<Sprite>(sprite);
  Log::Error("------- Error Load Sprite: " + std::string(path));
  return Resources::Load<Sprite>("_QVEX/_Pack/SpriteAtlasPack/atlas_ImgCommon/icon_help_black");
}

Ptr<Sprite> ResourceHelper::LoadItemFarm(int itemId, int farmType) {
  struct Folder {
    int bundle;
    const char* name;
  };
  static constexpr Folder kFolders[] = {
      {111, "ItemSeed"}, {107, "ItemAgricultual"}, {116, "ItemTools"}, {117, "ItemFoods"}};
  // Types count from 1, the table from 0: type 2 and item 7 give bundle 107 and
  // "_QVEX/_Pack/ItemAgricultual/7". A new folder needs this upper bound raised, too.
  if (farmType < 1 || farmType > 4) return LoadSpriteBundle(-1, "");
  const auto& [bundle, name] = kFolders[farmType - 1];
  return LoadSpriteBundle(bundle, Format("_QVEX/_Pack/{0}/{1}", name, itemId));
}

Ptr<SpriteAtlas> ResourceHelper::LoadAllSpriteBundle(int bundleId, std::string_view path) {
  if (auto sheet = Find(SpriteAtlas::StaticType(), bundleId, path))
    return std::static_pointer_cast<SpriteAtlas>(sheet);
  Log::Error("------- Error Load Sprite: " + std::string(path));
  return Resources::Load<SpriteAtlas>("_QVEX/_Pack/DameSkinSprite/D1");
}

Ptr<AudioClip> ResourceHelper::LoadSound(std::string_view name) {
  if (auto clip = Find(AudioClip::StaticType(), kSounds, "_QVEX/_Pack/Sounds/" + std::string(name)))
    return std::static_pointer_cast<AudioClip>(clip);
  Log::Error("------ ERROR load sound :" + std::string(name));
  return nullptr;
}

void ResourceHelper::LoadSkeletonAnimation(SkeletonRenderer& target, int bundleId,
                                           std::string_view path) {
  auto data = Find(SkeletonData::StaticType(), bundleId, path);
  if (!data) {
    Log::Error("------ ERROR Load Skeleton Animation: " + std::string(path));
    if (bundleId == kPetSkeletons)
      data = Resources::Load<SkeletonData>("_QVEX/_Pack/Pet/1/1_SkeletonData").Shared();
  }
  if (data) target.SetSkeleton(std::static_pointer_cast<SkeletonData>(data));
}

void ResourceHelper::LoadSkeletonGraphicUI(SkeletonGraphic& target, int bundleId,
                                           std::string_view path) {
  auto data = Find(SkeletonData::StaticType(), bundleId, path);
  if (!data) {
    Log::Error("------ ERROR Load Skeleton Graphic: " + std::string(path));
    data = Resources::Load<SkeletonData>("_QVEX/_Common/Skeleton/DauHoi_SkeletonData").Shared();
  }
  target.SetSkeleton(std::static_pointer_cast<SkeletonData>(data));
}

std::optional<Bytes> ResourceHelper::LoadDbBinContent(std::string_view fileName) {
  return LoadDbBinContentByLanguage(fileName, Constants::DEFAULT_LANGUAGE);
}

std::optional<Bytes> ResourceHelper::LoadDbBinContentByLanguage(std::string_view fileName,
                                                                Language language) {
  const bool isFirst = language == Language::VI;
  // One language has bundle 1 and "Db/"; all others share bundle 2 and "Db_KM/".
  if (auto bytes = AssetBundleManager::GetInstance().LoadBinary(isFirst ? 1 : 2, fileName))
    return bytes;
  return LoadText((isFirst ? "Db/" : "Db_KM/") + std::string(fileName));
}

std::string ResourceHelper::LoadDbTextContentForJson(std::string_view fileName) {
  // Bundles are not asked. An empty file and a missing one look the same to the caller.
  return LoadText("DBJson/" + std::string(fileName)).value_or("");
}

std::shared_ptr<void> ResourceHelper::LoadDataObject(const Type& type, std::string_view name) {
  // The template in the header casts the result to its T, so the type passed here must be T's own.
  if (auto object = AssetBundleManager::GetInstance().LoadAny(type, kDataObjects, name))
    return object;
  return LoadBuiltIn(type, "DataAssets/" + std::string(name));
}
