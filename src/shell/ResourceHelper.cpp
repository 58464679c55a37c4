#include "shell/ResourceHelper.h"

#include "boot/AssetBundleManager.h"

namespace {

constexpr int kDataObjects = 114;  // the bundle of stored data objects

// The built-in asset below "_QVEX/_Pack2/", else below "_QVEX/_Pack/".
std::shared_ptr<void> LoadBuiltIn(const Type& type, const std::string& path) {
  auto asset = Resources::LoadAny(type, "_QVEX/_Pack2/" + path);
  return asset ? asset : Resources::LoadAny(type, "_QVEX/_Pack/" + path);
}

std::optional<Bytes> LoadText(const std::string& path) {
  const auto asset = LoadBuiltIn(TextAsset::StaticType(), path);
  return asset ? std::optional(static_cast<TextAsset*>(asset.get())->bytes) : std::nullopt;
}

}  // namespace

std::optional<Bytes> ResourceHelper::LoadDbBinContent(std::string_view fileName) {
  return LoadDbBinContentByLanguage(fileName, Constants::DEFAULT_LANGUAGE);
}

std::optional<Bytes> ResourceHelper::LoadDbBinContentByLanguage(std::string_view fileName,
                                                                Language language) {
  const bool isFirst = language == Language::VI;
  if (auto bytes = AssetBundleManager::GetInstance().LoadBinary(isFirst ? 1 : 2, fileName))
    return bytes;
  return LoadText((isFirst ? "Db/" : "Db_KM/") + std::string(fileName));
}

std::string ResourceHelper::LoadDbTextContentForJson(std::string_view fileName) {
  return LoadText("DBJson/" + std::string(fileName)).value_or("");
}

std::shared_ptr<void> ResourceHelper::LoadDataObject(const Type& type, std::string_view name) {
  const auto& bundles = AssetBundleManager::GetInstance().m_DictAssetBundle;
  if (const auto found = bundles.find(kDataObjects); found != bundles.end() && found->second)
    if (auto object = found->second->LoadAny(type, name)) return object;
  return LoadBuiltIn(type, "DataAssets/" + std::string(name));
}
