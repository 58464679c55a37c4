/*
 * Loads assets by type and path, and most loaders go through Find, which asks a downloaded bundle
 * first and the built-in resources second. Table files take a similar route through the bundle of
 * their language and then LoadText. Each loader decides for itself what a miss means: a
 * substitute, none or an empty text. The substitutes are loaded straight from Resources, so a
 * missing one cannot lead back into the same loader.
 */
#include "base/ResourceHelper.h"

#include "base/AssetBundleManager.h"
#include "base/Languages.h"
#include "base/SharedUtils.h"
#include "engine/Log.h"
#include "engine/Skeleton.h"

namespace {

using Bundles = AssetBundleManager;

// The built-in asset: its "_Pack2" copy where there is one, else the one at the path.
std::shared_ptr<void> LoadBuiltIn(const Type& type, std::string_view path) {
  constexpr std::string_view kPack = "_Pack", kPack2 = "_Pack2";
  std::string copy(path);
  // The search goes on behind the inserted text, because "_Pack2" itself contains "_Pack" and
  // would be found again without end. "_QVEX/_Pack/Sounds/a" becomes "_QVEX/_Pack2/Sounds/a".
  for (auto at = copy.find(kPack); at != copy.npos; at = copy.find(kPack, at + kPack2.size()))
    copy.replace(at, kPack.size(), kPack2);
  // A path without "_Pack" equals its copy and is looked up just once, below.
  if (Constants::LOAD_BUILD_IN_RES_PACK_2 && copy != path)
    if (auto asset = Resources::LoadAny(type, copy)) return asset;
  return Resources::LoadAny(type, path);
}

std::optional<Bytes> LoadText(const std::string& path) {
  const auto asset = LoadBuiltIn(TextAsset::StaticType(), path);
  // A missing asset gives nullopt and an empty one gives empty bytes, so callers can tell them
  // apart.
  return asset ? std::optional(static_cast<TextAsset*>(asset.get())->bytes) : std::nullopt;
}

}  // namespace

std::shared_ptr<void> ResourceHelper::Find(const Type& type, int bundleId, std::string_view path) {
  const auto& bundles = Bundles::GetInstance();
  // Folders do not count in a bundle: "_QVEX/_Pack/ItemSeed/7" is looked up there as "7", and the
  // full path matters only for the built-in search.
  if (auto asset = bundles.LoadAny(type, bundleId, SharedUtils::GetLastPathElement(path)))
    return asset;
  return LoadBuiltIn(type, path);
}

Ptr<Template> ResourceHelper::LoadPrefab(std::string_view path) {
  // The "_QVEX/" prefix is added here, so callers leave it out; LoadPrefabBundle takes the path as
  // it is.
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
  // A failed load leaves the static empty, so the next call tries again.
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
  // The row is the farm type less one, so the order matters, and a new row also needs a higher
  // bound in the check below.
  static constexpr Folder kFolders[] = {{Bundles::BUNDLE_ITEM_SEED, "ItemSeed"},
                                        {Bundles::BUNDLE_ITEM_AGRICULTUAL, "ItemAgricultual"},
                                        {Bundles::BUNDLE_ITEM_TOOLS, "ItemTools"},
                                        {Bundles::BUNDLE_ITEM_FOODS, "ItemFoods"}};
  if (farmType < 1 || farmType > 4) return LoadSpriteBundle(-1, "");
  const auto& [bundle, name] = kFolders[farmType - 1];
  // Type 2 with item 7 gives "_QVEX/_Pack/ItemAgricultual/7". In a bundle the name is just "7", so
  // the bundle id is what separates it from a seed 7.
  return LoadSpriteBundle(bundle, Format("_QVEX/_Pack/{0}/{1}", name, itemId));
}

Ptr<SpriteAtlas> ResourceHelper::LoadAllSpriteBundle(int bundleId, std::string_view path) {
  if (auto sheet = Find(SpriteAtlas::StaticType(), bundleId, path))
    return std::static_pointer_cast<SpriteAtlas>(sheet);
  Log::Error("------- Error Load Sprite: " + std::string(path));
  return Resources::Load<SpriteAtlas>("_QVEX/_Pack/DameSkinSprite/D1");
}

Ptr<AudioClip> ResourceHelper::LoadSound(std::string_view name) {
  if (auto clip = Find(AudioClip::StaticType(), Bundles::BUNDLE_SOUNDS,
                       "_QVEX/_Pack/Sounds/" + std::string(name)))
    return std::static_pointer_cast<AudioClip>(clip);
  Log::Error("------ ERROR load sound :" + std::string(name));
  return nullptr;
}

void ResourceHelper::LoadSkeletonAnimation(SkeletonRenderer& target, int bundleId,
                                           std::string_view path) {
  auto data = Find(SkeletonData::StaticType(), bundleId, path);
  if (!data) {
    Log::Error("------ ERROR Load Skeleton Animation: " + std::string(path));
    // Other bundles have no substitute: data stays null and is still passed on below, so the
    // target is told to show nothing instead of being left as it was.
    if (bundleId == Bundles::BUNDLE_PET_SKELETON)
      data = Resources::Load<SkeletonData>("_QVEX/_Pack/Pet/1/1_SkeletonData").Shared();
  }
  target.SetSkeleton(std::static_pointer_cast<SkeletonData>(data));
}

void ResourceHelper::LoadSkeletonGraphicUI(SkeletonGraphic& target, int bundleId,
                                           std::string_view path) {
  auto data = Find(SkeletonData::StaticType(), bundleId, path);
  if (!data) {
    Log::Error("------ ERROR Load Skeleton Graphic: " + std::string(path));
    // Here the substitute serves every bundle, not just pets.
    data = Resources::Load<SkeletonData>("_QVEX/_Common/Skeleton/DauHoi_SkeletonData").Shared();
  }
  target.SetSkeleton(std::static_pointer_cast<SkeletonData>(data));
}

void ResourceHelper::LoadHeroSkeleton(SkeletonRenderer& target, int key) {
  SharedUtils::LoadSkeleton(target, "_QVEX/BaseHero/Skin_" + Decimal(key));
}
Ptr<SkeletonData> ResourceHelper::LoadHeroSkeleton(int heroId) {
  // The id fills both places: hero 3 is "_QVEX/BaseHero/3/hero_3_SkeletonData".
  return Resources::Load<SkeletonData>(Format("_QVEX/BaseHero/{0}/hero_{0}_SkeletonData", heroId));
}

std::optional<Bytes> ResourceHelper::LoadDbBinContent(std::string_view fileName) {
  return LoadDbBinContentByLanguage(fileName, Constants::DEFAULT_LANGUAGE);
}

std::optional<Bytes> ResourceHelper::LoadDbBinContentByLanguage(std::string_view fileName,
                                                                Language language) {
  const LanguageSet& set = SetOf(language);
  // Any file found in the bundle wins, even an empty one, unlike in the text variant. The bundle
  // is asked by the bare file name; the language's folder is put in front only for the built-in
  // file.
  if (auto bytes = Bundles::GetInstance().LoadBinary(set.bundle, fileName)) return bytes;
  return LoadText(std::string(set.files).append(fileName));
}

std::string ResourceHelper::LoadDbTextContent(std::string_view fileName) {
  return LoadDbTextContentByLanguage(fileName, Constants::DEFAULT_LANGUAGE);
}

std::string ResourceHelper::LoadDbTextContentByLanguage(std::string_view fileName,
                                                        Language language) {
  const LanguageSet& set = SetOf(language);
  const auto text = Bundles::GetInstance().LoadText(set.bundle, fileName).value_or("");
  // An empty text from the bundle is treated like a missing one, so the built-in file is read in
  // both cases.
  return text.empty() ? LoadText(std::string(set.files).append(fileName)).value_or("") : text;
}

std::string ResourceHelper::LoadDbTextContentForJson(std::string_view fileName) {
  // No bundle is asked, so these exports come from the built-in resources alone.
  return LoadText("_QVEX/_Pack/DBJson/" + std::string(fileName)).value_or("");
}

std::shared_ptr<void> ResourceHelper::LoadDataObject(const Type& type, std::string_view name) {
  // The type given here must be the one the caller casts to, as LoadScriptTableObject does with T.
  if (auto object = Bundles::GetInstance().LoadAny(type, Bundles::BUNDLE_SCRIPTABLE_OBJECT, name))
    return object;
  return LoadBuiltIn(type, "_QVEX/_Pack/DataAssets/" + std::string(name));
}
