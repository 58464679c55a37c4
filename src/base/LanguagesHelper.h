#pragma once
#include "engine/Translations.h"
#include "engine/Use.h"

// Texts of the interface in the client's language.
class LanguagesHelper {
 public:
  static std::string GetTranslation(std::string_view key) { return Translations::Get(key); }
  // With {0}, {1}... filled; "", and a log line, when the text names more values than there are.
  template <class... A>
  static std::string GetTranslationFormat(std::string_view key, const A&... values) {
    return Formatted(key, {FormatValue(values)...});
  }
  // The same as GetTranslation: a look-up never fails here.
  static std::string GetTranslationRaw(std::string_view key) { return Translations::Get(key); }
  static std::string GetTranslationTest(std::string_view key) { return Translations::Get(key); }
  static std::string ProcessLanguageString(std::string_view text) { return std::string(text); }

 private:
  static std::string Formatted(std::string_view key, const std::vector<FormatValue>& values);
};

// The same in short.
inline std::string Label(std::string_view key) { return LanguagesHelper::GetTranslation(key); }
