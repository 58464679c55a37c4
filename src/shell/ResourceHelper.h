#pragma once
#include <optional>

#include "engine/Assets.h"
#include "engine/Use.h"
#include "shell/Constants.h"

// Finds assets: in the downloaded bundles, then in the built-in "_Pack2" copy, then where the path
// says.
class ResourceHelper {
 public:
  // The default icon, after a log line, when it is missing.
  static Ptr<Sprite> LoadSpriteBundle(int bundleId, std::string_view path);
  static Ptr<Sprite> LoadItemFarm(int itemId, int farmType);

  // A table file; none, without a log line, when it is nowhere.
  static std::optional<Bytes> LoadDbBinContent(std::string_view fileName);
  static std::optional<Bytes> LoadDbBinContentByLanguage(std::string_view fileName,
                                                         Language language);
  // The JSON export of a table, "" when it is missing.
  static std::string LoadDbTextContentForJson(std::string_view fileName);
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
