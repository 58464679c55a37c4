/*
 * Compares the placeholders of a translated text with the values before filling it: a text with
 * {1} needs two.
 */
#include "base/LanguagesHelper.h"

#include "engine/Log.h"

std::string LanguagesHelper::Formatted(std::string_view key,
                                       const std::vector<FormatValue>& values) {
  const auto text = GetTranslation(key);
  if (!NamesMoreThan(text, Size(values))) return FormatList(text, values);
  Log::Info("a value is missing for " + std::string(key));
  return "";
}
