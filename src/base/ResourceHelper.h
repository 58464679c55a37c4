#pragma once
#include <optional>

#include "base/Constants.h"
#include "engine/Assets.h"
#include "engine/Template.h"
#include "engine/Use.h"

namespace engine {
class SkeletonGraphic;
class SkeletonRenderer;
}  // namespace engine

// Finds assets: in the downloaded bundles, then in the built-in "_Pack2" copy, then where the path
// says.
class ResourceHelper {
 public:
  // A built-in template below "_QVEX/"; none, after a log line, when it is missing.
  static Ptr<Template> LoadPrefab(std::string_view path);
  static Ptr<Template> LoadPrefabBundle(int bundleId, std::string_view path);
  // Of the reward that floats over the world; loaded once.
  static Ptr<Template> LoadWordPrefabs();

  // The default icon, after a log line, when it is missing.
  static Ptr<Sprite> LoadSpriteBundle(int bundleId, std::string_view path);
  static Ptr<Sprite> LoadItemFarm(int itemId, int farmType);
  // The pictures of a sheet by their names; the first damage skin, after a log line, when there is
  // no such sheet.
  static Ptr<SpriteAtlas> LoadAllSpriteBundle(int bundleId, std::string_view path);

  static Ptr<AudioClip> LoadSound(std::string_view name);  // none, after a log line
  // Shows the skeleton; a pet that is missing looks like the first one, others like nothing.
  static void LoadSkeletonAnimation(SkeletonRenderer& target, int bundleId, std::string_view path);
  // The same on a screen; what is missing looks like a question mark.
  static void LoadSkeletonGraphicUI(SkeletonGraphic& target, int bundleId, std::string_view path);
  // Built-in heroes by a skin's key, and in the older layout by the hero's id. The game's own ones
  // are stored otherwise.
  static void LoadHeroSkeleton(SkeletonRenderer& target, int key);
  static Ptr<SkeletonData> LoadHeroSkeleton(int heroId);

  // A table file; none, without a log line, when it is nowhere.
  static std::optional<Bytes> LoadDbBinContent(std::string_view fileName);
  static std::optional<Bytes> LoadDbBinContentByLanguage(std::string_view fileName,
                                                         Language language);
  // The same as text, "" when it is missing; an empty file in a bundle does not count.
  static std::string LoadDbTextContent(std::string_view fileName);
  static std::string LoadDbTextContentByLanguage(std::string_view fileName, Language language);
  // The JSON export of a table, "" when it is missing; there is one for all languages.
  static std::string LoadDbTextContentForJson(std::string_view fileName);
  static std::string LoadDbTextContentJsonByLanguage(std::string_view fileName, Language) {
    return LoadDbTextContentForJson(fileName);
  }
  // A stored data object, or none without a log line.
  template <class T>
  static Ptr<T> LoadScriptTableObject(std::string_view name) {
    return Ptr<T>(std::static_pointer_cast<T>(LoadDataObject(T::StaticType(), name)));
  }

 private:
  // By the bare name in the bundle, then at the "_Pack2" copy of the path, then at the path.
  static std::shared_ptr<void> Find(const Type& type, int bundleId, std::string_view path);
  static std::shared_ptr<void> LoadDataObject(const Type& type, std::string_view name);
};
