/*
 * Keeps the client's settings as pairs of key and value in Preferences, with the password alone
 * going to Credentials. A key is used bare for the whole installation, or gets the account name or
 * the user's id put before it, so that accounts on one device keep separate values. Entries
 * written through SaveNow are flushed at once, while the language and the per-user values are only
 * set. The arena team travels as JSON text inside a per-user entry and is checked when it is read
 * back.
 */
#include "base/SettingManager.h"

#include <algorithm>

#include "base/CacheManager.h"
#include "base/GameContext.h"
#include "engine/Json.h"
#include "engine/Stores.h"
#include "model/TeamFormation.h"
#include "model/UserModel.h"

namespace {

constexpr std::string_view kUsername = "key_username";
constexpr std::string_view kPassword = "key_password";
constexpr std::string_view kCp = "key_cp";
constexpr std::string_view kLastServer = "key_last_login";  // behind the account name
constexpr std::string_view kSound = "key_sound";
constexpr std::string_view kMusic = "key_music";
constexpr std::string_view kTabGoldStat = "KEY_TAB_GOLD_STAT";
constexpr std::string_view kSkipGacha = "KEY_SKIP_GACHA";
constexpr std::string_view kAutoPromote = "KEY_AUTO_PROMOTE";

// The flush follows each write directly, so these settings do not depend on a later flush
// elsewhere.
void SaveNow(std::string_view key, std::string_view value) {
  Preferences::SetText(key, value);
  Preferences::Flush();
}
void SaveNow(std::string_view key, int value) {
  Preferences::SetInt(key, value);
  Preferences::Flush();
}

// The prefix is read anew at each call, so m_Username must already hold the right account before a
// save or a read. For the account "anna" the last server lies under "annakey_last_login".
std::string OfAccount(std::string_view key) {
  return GameContext::Instance().m_Username + std::string(key);
}
// Needs a loaded user, because mUser is dereferenced without a check. For the user id 42 the key
// "X" becomes "42X".
std::string OfUser(std::string_view key) {
  return Decimal(GameContext::Instance().mUser->id) + std::string(key);
}

}  // namespace

void SettingManager::SaveUsername(std::string_view name) { SaveNow(kUsername, name); }
std::string SettingManager::GetUsername() { return Preferences::GetText(kUsername); }

void SettingManager::SavePassword(std::string_view password) {
  Credentials::Set(kPassword, password);
}
std::string SettingManager::GetPassword() { return Credentials::Get(kPassword); }

void SettingManager::SaveCp(std::string_view cp) { SaveNow(kCp, cp); }
// Falls back to "test" as long as no value has been saved.
std::string SettingManager::GetCp() { return Preferences::GetText(kCp, "test"); }

void SettingManager::SaveLastLoginServerName(std::string_view server) {
  SaveNow(OfAccount(kLastServer), server);
}
std::string SettingManager::GetLastLoginServerName() {
  return Preferences::GetText(OfAccount(kLastServer));
}

void SettingManager::SaveSoundSetting(int on) { SaveNow(kSound, on); }
// The fallback of 1 keeps the sound on until the player switches it off. Any stored number other
// than 1 reads as off.
bool SettingManager::GetSoundSetting() { return Preferences::GetInt(kSound, 1) == 1; }

void SettingManager::SaveMusicSetting(int on) { SaveNow(kMusic, on); }
bool SettingManager::GetMusicSetting() { return Preferences::GetInt(kMusic, 1) == 1; }

void SettingManager::SaveKeyTabGoldStat(int tab) { SaveNow(kTabGoldStat, tab); }
int SettingManager::GetTabGoldStat() { return Preferences::GetInt(kTabGoldStat); }

void SettingManager::SaveSkipGacha(int on) { SaveNow(kSkipGacha, on); }
bool SettingManager::GetIsSkipGacha() { return Preferences::GetInt(kSkipGacha) == 1; }

void SettingManager::SaveAutoPromote(int value) { SaveNow(kAutoPromote, value); }
int SettingManager::GetAutoPromote() { return Preferences::GetInt(kAutoPromote); }

// Only set, not flushed here. The enumerator is stored as its number, so renumbering Language
// would change what existing installations read back.
void SettingManager::SaveClientLanguage(Language language) {
  Preferences::SetInt(CacheDataKey::KEY_CACHE_CLIENT_LANGUAGE, static_cast<int>(language));
}
Language SettingManager::GetClientLanguage(Language otherwise) {
  return static_cast<Language>(
      Preferences::GetInt(CacheDataKey::KEY_CACHE_CLIENT_LANGUAGE, static_cast<int>(otherwise)));
}

// This and the other per-user setters leave out the flush that SaveNow does.
void SettingManager::SaveInteger(std::string_view key, int value) {
  Preferences::SetInt(OfUser(key), value);
}
int SettingManager::GetInteger(std::string_view key) { return Preferences::GetInt(OfUser(key)); }

void SettingManager::SaveFloat(std::string_view key, float value) {
  Preferences::SetFloat(OfUser(key), value);
}
float SettingManager::GetFloat(std::string_view key) { return Preferences::GetFloat(OfUser(key)); }

void SettingManager::SaveString(std::string_view key, std::string_view value) {
  Preferences::SetText(OfUser(key), value);
}
std::string SettingManager::GetString(std::string_view key) {
  return Preferences::GetText(OfUser(key));
}

void SettingManager::SaveFormationArena(const TeamFormation& team) {
  SaveString(CacheDataKey::KEY_CACHE_ATTACK_TEAM_ARENA, ConvertTeamFormationToStringJson(team));
}
TeamFormation SettingManager::GetFormationArena() {
  return ConvertStringJsonToTeamFormation(GetString(CacheDataKey::KEY_CACHE_ATTACK_TEAM_ARENA));
}

std::string SettingManager::ConvertTeamFormationToStringJson(const TeamFormation& team) {
  return WriteJson(team);
}
// The handler belongs to the whole function body: text that ReadJson refuses with a ReadError
// gives a new team, while other exceptions still reach the caller.
TeamFormation SettingManager::ConvertStringJsonToTeamFormation(std::string_view text) try {
  const auto team = ReadJson<TeamFormation>(text);
  // One hero whose count of weapon ids differs from kWeapons rejects the whole team, so callers
  // may index the weapons up to that count. A team without heroes passes, since all_of holds for
  // an empty range.
  const bool isWhole = std::ranges::all_of(team.m_LstHero, [](const ArenaSetTeamData& hero) {
    return Size(hero.m_LstWeaponId) == ArenaSetTeamData::kWeapons;
  });
  return isWhole ? team : TeamFormation();
} catch (const ReadError&) {
  return {};
}
