#pragma once
#include <map>
#include <optional>

#include "engine/Bundles.h"
#include "engine/Use.h"

// The downloaded bundles by their numbers.
class AssetBundleManager {
 public:
  static AssetBundleManager& GetInstance();

  // The bytes of a text asset; none when the bundle is not there or does not have it.
  std::optional<Bytes> LoadBinary(int bundleId, std::string_view name) const;

  std::map<int, Ptr<Bundle>> m_DictAssetBundle;  // an entry may be none
};
