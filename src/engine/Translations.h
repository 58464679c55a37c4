#pragma once
#include "engine/Assets.h"

namespace engine {

// Texts by key in several languages: columns of one stored table.
class TranslationSource {
 public:
  // A JSON object {language name: {key: text}}.
  static Ptr<TranslationSource> Parse(std::string_view json);
  std::map<std::string, std::map<std::string, std::string, std::less<>>, std::less<>> languages;
};

class Translations {
 public:
  static void Add(const Ptr<TranslationSource>& source);
  static void Remove(const Ptr<TranslationSource>& source);
  static bool HasLanguage(std::string_view name);
  static void SetLanguage(std::string_view name);
  static const std::string& Language();
  static std::string Get(std::string_view key);  // "" when missing, logged once for each key
  static int Generation();                       // grows with every change, for texts that follow
};

}  // namespace engine
