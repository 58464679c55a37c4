/*
 * Checks that texts are looked up in the chosen language through the added sources in turn, and
 * that changing the language raises the generation.
 */
#include "engine/Translations.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

class TranslationsTest : public EngineTest {};

TEST_F(TranslationsTest, TextsFollowTheLanguageAndTheSources) {
  // A language without texts still counts as one that exists.
  const auto first =
      TranslationSource::Parse(R"({"Vietnamese": {"LBL_BUY": "Mua"}, "Central Khmer": {}})");
  const auto second = TranslationSource::Parse(R"({"Vietnamese": {"LBL_BUY": "x", "A": "Ă"}})");
  Translations::Add(first);
  Translations::Add(second);
  Translations::Add(TranslationSource::Parse("{\"Vietnamese\": 1}"));
  EXPECT_EQ(Logged().size(), 1u) << "a broken source is left out";
  EXPECT_TRUE(Translations::HasLanguage("Central Khmer"));
  EXPECT_FALSE(Translations::HasLanguage("Klingon"));

  Translations::SetLanguage("Vietnamese");
  const int before = Translations::Generation();
  // Both sources have this key and the one added first wins; "A" is found only in the second.
  EXPECT_EQ(Translations::Get("LBL_BUY"), "Mua");
  EXPECT_EQ(Translations::Get("A"), "Ă");
  Translations::SetLanguage("Central Khmer");
  EXPECT_GT(Translations::Generation(), before);
  Log::Clear();
  EXPECT_EQ(Translations::Get("LBL_BUY"), "");
  EXPECT_EQ(Translations::Get("LBL_BUY"), "");
  EXPECT_EQ(Logged().size(), 1u) << "told once";
  Translations::SetLanguage("Vietnamese");
  Translations::Remove(first);
  // With the first source gone, the second one's text shows.
  EXPECT_EQ(Translations::Get("LBL_BUY"), "x");
}

}  // namespace
}  // namespace engine
