/*
 * Keeps the one shared table of bundles, made at its first use, and reads the bytes of text assets
 * from the bundles in it.
 */
#include "boot/AssetBundleManager.h"

AssetBundleManager& AssetBundleManager::GetInstance() {
  static AssetBundleManager instance;
  return instance;
}

std::optional<Bytes> AssetBundleManager::LoadBinary(int bundleId, std::string_view name) const {
  const auto found = m_DictAssetBundle.find(bundleId);
  if (found == m_DictAssetBundle.end() || !found->second) return std::nullopt;
  const auto asset = found->second->Load<TextAsset>(name);
  return asset ? std::optional(asset->bytes) : std::nullopt;
}
