#pragma once
#include "base/Constants.h"
#include "engine/Use.h"

class TeamFormation;

// The client's lasting settings.
class SettingManager {
 public:
  static void SaveUsername(std::string_view name);
  static std::string GetUsername();
  // In the protected store, never among the plain settings.
  static void SavePassword(std::string_view password);
  static std::string GetPassword();
  // The channel code that the account server names.
  static void SaveCp(std::string_view cp);
  static std::string GetCp();
  // Of the account that is signed in.
  static void SaveLastLoginServerName(std::string_view server);
  static std::string GetLastLoginServerName();

  static void SaveSoundSetting(int on);
  static bool GetSoundSetting();
  static void SaveMusicSetting(int on);
  static bool GetMusicSetting();
  static void SaveKeyTabGoldStat(int tab);
  static int GetTabGoldStat();
  static void SaveSkipGacha(int on);
  static bool GetIsSkipGacha();
  static void SaveAutoPromote(int value);
  static int GetAutoPromote();
  static void SaveClientLanguage(Language language);
  static Language GetClientLanguage(Language otherwise);

  // Of the user who is logged in.
  static void SaveInteger(std::string_view key, int value);
  static int GetInteger(std::string_view key);
  static void SaveFloat(std::string_view key, float value);
  static float GetFloat(std::string_view key);
  static void SaveString(std::string_view key, std::string_view value);
  static std::string GetString(std::string_view key);
  // The team that last attacked in the arena.
  static void SaveFormationArena(const TeamFormation& team);
  static TeamFormation GetFormationArena();

  static std::string ConvertTeamFormationToStringJson(const TeamFormation& team);
  static TeamFormation ConvertStringJsonToTeamFormation(std::string_view text);  // or a new one
};
