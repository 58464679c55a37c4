#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Lasting numbers and texts by key. Written as a whole beside the old file, then moved over it: a
// full disk or a torn write never loses what was there.
class Preferences {
 public:
  static std::int32_t GetInt(std::string_view key, std::int32_t otherwise = 0);
  static float GetFloat(std::string_view key, float otherwise = 0);
  static std::string GetText(std::string_view key, std::string_view otherwise = "");
  static void SetInt(std::string_view key, std::int32_t value);
  static void SetFloat(std::string_view key, float value);
  static void SetText(std::string_view key, std::string_view value);
  static bool Has(std::string_view key);
  static void Delete(std::string_view key);
  static void Flush();  // also by itself, ten seconds after a change

  // The file; "" keeps everything in memory, as before the first call.
  static void Open(std::string_view file);
  static void Clear();
};

// Secrets: the desktop's keyring where one runs, else this run's memory. Never a plain file.
class Credentials {
 public:
  static std::string Get(std::string_view key);
  static void Set(std::string_view key, std::string_view value);  // "" removes it
  static void UseMemoryOnly();
};

// Settings of this installation: environment variables first ("KAIVERN_" + upper-case name), then
// the lines "name = value" of the settings file.
class Settings {
 public:
  static std::string Get(std::string_view name, std::string_view otherwise = "");
  static void Set(std::string_view name, std::string_view value);  // for this run
  static void Open(std::string_view file);
};

// Facts and services of the device.
class Device {
 public:
  static std::string UniqueId();  // stays the same on this installation
  static std::string Model();
  static std::string CarrierName();  // "" when unknown
  static void SetNeverSleep(bool on);
  static void CopyText(std::string_view text);        // to the clipboard
  static bool OpenAddress(std::string_view address);  // http and https only
  static float Brightness();
  static void SetBrightness(float fraction);
  static float Battery();  // 0..1, -1 when unknown
  static void SetBattery(float fraction);
};

}  // namespace engine
