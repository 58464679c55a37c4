/*
 * Holds the sources, the chosen language and a change counter in one state for the whole program.
 * Get asks the sources in the order they were added and takes the first that has the key in that
 * language. Whoever shows texts can compare Generation with the number it saw last and ask again
 * when it differs.
 */
#include "engine/Translations.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/Log.h"
#include "engine/World.h"

namespace engine {
namespace {

struct State {
  List<Ptr<TranslationSource>> sources;
  std::string language;
  std::set<std::string, std::less<>> missing;
  int generation = 0;

  // To be called after each change of sources or language: a key reported as missing may now
  // exist, or be missing anew.
  void Change() {
    missing.clear();
    ++generation;
  }
} state;

// The generation is not set back but grows, so numbers remembered from before the reset do not
// match.
const FramePart forgetting{Phase::RESET, [](float) {
                             state.sources.clear();
                             state.language.clear();
                             state.Change();
                           }};

}  // namespace

Ptr<TranslationSource> TranslationSource::Parse(std::string_view json) {
  auto source = Make<TranslationSource>();
  try {
    nlohmann::json::parse(json).get_to(source->languages);
  } catch (const nlohmann::json::exception& error) {
    Log::Error(std::string("broken translations: ") + error.what());
    return nullptr;
  }
  return source;
}

void Translations::Add(const Ptr<TranslationSource>& source) {
  if (!source) return;
  state.sources.push_back(source);
  state.Change();
}

void Translations::Remove(const Ptr<TranslationSource>& source) {
  const auto found = std::find(state.sources.begin(), state.sources.end(), source);
  if (found == state.sources.end()) return;
  state.sources.erase(found);
  state.Change();
}

bool Translations::HasLanguage(std::string_view name) {
  return std::any_of(state.sources.begin(), state.sources.end(),
                     [&](const auto& source) { return source->languages.contains(name); });
}

void Translations::SetLanguage(std::string_view name) {
  if (state.language == name) return;
  state.language = name;
  state.Change();
}

const std::string& Translations::Language() { return state.language; }

std::string Translations::Get(std::string_view key) {
  for (const auto& source : state.sources) {
    const auto texts = source->languages.find(state.language);
    if (texts == source->languages.end()) continue;
    const auto text = texts->second.find(key);
    if (text != texts->second.end()) return text->second;
  }
  // Reached when no source has the key; an empty text that is stored returns above without a
  // warning.
  if (state.missing.emplace(key).second)
    Log::Warning("no text for " + std::string(key) + " in " + state.language);
  return "";
}

int Translations::Generation() { return state.generation; }

}  // namespace engine
