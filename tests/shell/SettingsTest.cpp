/*
 * Checks what the game keeps between sessions and for how long: settings, the arena team, the
 * password and timed cache values. Plain settings go to Preferences under keys that may carry the
 * user, while the password stays out of them. Timed values live in CacheManager and age by
 * WallClock, which the test moves.
 */
#include "base/CacheManager.h"
#include "base/Constants.h"
#include "base/GameContext.h"
#include "base/SettingManager.h"
#include "engine/Stores.h"
#include "model/TeamFormation.h"
#include "model/UserModel.h"
#include "tests/support/EngineTest.h"

namespace {

class SettingsTest : public EngineTest {
 protected:
  // These stores and the user are shared by the whole process, so each test empties them and
  // begins without a user.
  SettingsTest() {
    Preferences::Open("");
    Preferences::Clear();
    Credentials::UseMemoryOnly();
    GameContext::Instance().mUser = nullptr;
  }
  static void LogIn(std::int64_t id) {
    GameContext::Instance().mUser = Make<UserModel>();
    GameContext::Instance().mUser->id = id;
  }
};

TEST_F(SettingsTest, AFreshInstallationHasItsDefaults) {
  EXPECT_EQ(SettingManager::GetCp(), "test");
  EXPECT_TRUE(SettingManager::GetSoundSetting());
  EXPECT_TRUE(SettingManager::GetMusicSetting());
  EXPECT_EQ(SettingManager::GetClientLanguage(Language::KM), Language::KM);
  // A stored 2 reads as off, although music is on by default.
  SettingManager::SaveMusicSetting(2);
  EXPECT_FALSE(SettingManager::GetMusicSetting());
  EXPECT_FALSE(Constants::IsDeveloperDevice());
}

TEST_F(SettingsTest, EachKindOfKeyHasItsOwnForm) {
  CacheManager::SetUserPrefInt("X", 1);
  LogIn(42);
  CacheManager::SetUserPrefInt("X", 2);
  SettingManager::SaveInteger("X", 3);
  GameContext::Instance().m_Username = "ab";
  SettingManager::SaveLastLoginServerName("S1");
  // User preferences join id and key with an underscore and use 0 without a user; SaveInteger
  // joins them directly, and the last server goes by user name. Changing a form would lose the
  // values already stored.
  EXPECT_EQ(Preferences::GetInt("0_X"), 1);
  EXPECT_EQ(Preferences::GetInt("42_X"), 2);
  EXPECT_EQ(Preferences::GetInt("42X"), 3);
  EXPECT_EQ(Preferences::GetText("abkey_last_login"), "S1");
}

TEST_F(SettingsTest, TheArenaTeamIsKeptForEachUser) {
  using Ids = List<std::int32_t>;
  LogIn(42);
  TeamFormation team;
  team.GetHero(1).m_HeroId = 5;
  team.GetHero(1).m_LstWeaponId = {7, 0, 9};
  team.m_PetId = 3;
  team.m_PetStar = 2;
  SettingManager::SaveFormationArena(team);
  const auto text = Preferences::GetText("42key_cache_attack_team_arena");
  EXPECT_TRUE(text.starts_with(R"({"m_LstHero":[{"m_HeroId":0,"m_LstWeaponId":[0,0,0],)")) << text;
  EXPECT_TRUE(text.ends_with(R"("m_PetId":3,"m_PetStar":2,"m_MonsterId":0,"m_MonsterStar":0})"));
  auto kept = SettingManager::GetFormationArena();
  // Three heroes of four numbers each, the id and then three weapons, followed by pet and monster:
  // 14 in all. Hero 1 is the second, so its 5, 7, 0, 9 start at index 4. Stars are not in this
  // list.
  const Ids ids{0, 0, 0, 0, 5, 7, 0, 9, 0, 0, 0, 0, 3, 0};
  EXPECT_EQ(kept.ToListServerId(), ids);
  EXPECT_EQ(kept.Clone().m_PetStar, 0);
  EXPECT_EQ(kept.GetIndexSlotAndRemoveWeapon(9), 2);
  // The first call took weapon 9 out of slot 2, so the second finds nothing and returns -1.
  EXPECT_EQ(kept.GetIndexSlotAndRemoveWeapon(9), -1);
  kept.ImportFromListServerId({3, 4});
  EXPECT_EQ(kept.ToListServerId(), (Ids{3, 4}));

  // Empty text, text that is no JSON, and a hero with one weapon instead of three all give an
  // empty team, which still lists 14 zeros.
  for (const char* broken : {"", "no team", R"({"m_LstHero":[{"m_LstWeaponId":[1]}]})"}) {
    const auto fresh = SettingManager::ConvertStringJsonToTeamFormation(broken);
    EXPECT_TRUE(fresh.IsTeamFormationEmpty()) << broken;
    EXPECT_EQ(fresh.ToListServerId(), Ids(14)) << broken;
  }
}

TEST_F(SettingsTest, ThePasswordIsNoPlainSetting) {
  SettingManager::SavePassword("secret");
  EXPECT_EQ(SettingManager::GetPassword(), "secret");
  EXPECT_FALSE(Preferences::Has("key_password"));
}

TEST_F(SettingsTest, KeptValuesAgeByTheClock) {
  auto& cache = CacheManager::Instance();
  cache.ClearCache();
  cache.AddCacheItemWithDuration("rank", std::string("old"), 300);
  // Adding under the same key replaces the value.
  cache.AddCacheItemWithDuration("rank", std::string("new"), 300);
  cache.AddCacheItemWithDuration("tab", 7, 0);
  WallClock::Advance(299.9);
  EXPECT_EQ(*cache.Get<std::string>("rank"), "new");
  // Asking for another type than the stored one gives null and leaves the entry in place.
  EXPECT_EQ(cache.Get<int>("rank"), nullptr);
  WallClock::Advance(0.1);
  EXPECT_EQ(cache.Get<std::string>("rank"), nullptr);
  cache.AddCacheItemWithDuration("rank", std::string("new"), 300);
  WallClock::Advance(-3600);  // the clock was set back
  EXPECT_EQ(cache.Get<std::string>("rank"), nullptr);
  // A duration of 0 means no end, so neither the passing time nor the clock set back removes this
  // one.
  EXPECT_EQ(*cache.Get<int>("tab"), 7);
}

}  // namespace
