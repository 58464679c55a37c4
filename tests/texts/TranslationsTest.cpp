/*
 * Checks the language files against each other and against the sources. Load gathers the texts of
 * one language from the JSON files of the language folder into one map, and Matches pulls all hits
 * of a pattern out of a text. The first test uses them to compare the two languages key by key,
 * the second to look up the keys that code and templates mention.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <nlohmann/json.hpp>
#include <regex>
#include <set>

#include "tests/support/Project.h"

namespace {

namespace fs = std::filesystem;
using Texts = std::map<std::string, std::string>;  // by key

const fs::path kProject = ProjectFolder();

std::string Read(const fs::path& file) {
  std::ifstream in(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(in), {}};
}

// Of all sources together; a key in two of them is an error.
Texts Load(const std::string& language) {
  Texts texts;
  for (const auto& file : fs::directory_iterator(kProject / "assets/_QVEX/_Pack/Languages")) {
    if (file.path().extension() != ".json") continue;
    const auto source = nlohmann::json::parse(Read(file.path()));
    // A file without this language makes at() throw. emplace doesn't overwrite, so a repeated key
    // keeps its first text and fails the expectation while loading goes on.
    for (const auto& [key, text] : source.at(language).items())
      EXPECT_TRUE(texts.emplace(key, text.get<std::string>()).second) << key << " stands twice";
  }
  return texts;
}

std::multiset<std::string> Matches(const std::string& text, const std::regex& wanted) {
  // The 1 picks the first group of the pattern, not the whole hit. A multiset keeps repeats and
  // ignores their order.
  return {std::sregex_token_iterator(text.begin(), text.end(), wanted, 1), {}};
}

TEST(Translations, BothLanguagesSayTheSame) {
  const Texts vietnamese = Load("Vietnamese"), khmer = Load("Central Khmer");
  const std::regex marker(R"((\{\d\}))");
  // Equal sizes, and every key of one found in the other, mean that both have the same keys.
  EXPECT_EQ(vietnamese.size(), khmer.size());
  for (const auto& [key, text] : vietnamese) {
    const auto other = khmer.find(key);
    ASSERT_NE(other, khmer.end()) << key;
    EXPECT_FALSE(text.empty() || other->second.empty()) << key;
    // A text with {0} and {1} may have them the other way round in the other language, but not {0}
    // twice.
    EXPECT_EQ(Matches(text, marker), Matches(other->second, marker)) << key;
  }
}

TEST(Translations, EveryKeyInCodeAndTemplatesHasAText) {
  const Texts texts = Load("Vietnamese");
  // Only a whole literal counts: "LBL_BACK" is a key, while "LBL_", to be joined with something at
  // run time, is not.
  const std::regex key(R"re("((?:LBL|MSG|TUT)_\w+)")re");
  for (const char* folder : {"src", "assets"})
    for (const auto& file : fs::recursive_directory_iterator(kProject / folder)) {
      const auto ending = file.path().extension();
      if (ending != ".cpp" && ending != ".h" && ending != ".xml") continue;
      for (const auto& used : Matches(Read(file.path()), key))
        EXPECT_TRUE(texts.contains(used)) << used << " in " << file.path();
    }
}

}  // namespace
