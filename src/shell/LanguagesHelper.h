#pragma once
#include "engine/Translations.h"
#include "engine/Use.h"

// Texts of the interface in the client's language.
class LanguagesHelper {
 public:
  static std::string GetTranslation(std::string_view key) { return Translations::Get(key); }
};
