#pragma once
#include "base/AssetBundleManager.h"
#include "base/Constants.h"

// What a language of the game brings with it: a further one is a row here.
struct LanguageSet {
  Language language;
  std::string_view name;   // in the translations
  std::string_view code;   // on the web, and of the data's texts
  std::string_view files;  // folder of its table files
  std::int32_t bundle;     // of their newer versions
  std::string (*api)();    // of the region where it is spoken
  std::string (*port)();
  std::string_view command;  // chooses it in the developer box
};
inline constexpr LanguageSet kLanguages[] = {
    {Language::VI, "Vietnamese", "vi", "_QVEX/_Pack/Db/", AssetBundleManager::BUNDLE_DB_EX,
     Constants::URL_GAME_PREFIX_VIE, Constants::PORT_API_VIE, "juvemorak"},
    {Language::KM, "Central Khmer", "km", "_QVEX/_Pack/Db_KM/", AssetBundleManager::BUNDLE_DB_KM_EX,
     Constants::URL_GAME_PREFIX_CAM, Constants::PORT_API_CAM, "wopkridane"},
};

// A number that names none, such as one kept by another version, means the last.
constexpr const LanguageSet& SetOf(Language language) {
  for (const LanguageSet& set : kLanguages)
    if (set.language == language) return set;
  return *std::rbegin(kLanguages);
}
