/*
 * Keeps the program's small persistent and machine-bound values in globals of this unit, behind
 * static functions. Preferences are one JSON object in memory: setters mark it changed, and a
 * frame part writes it out some seconds later. Credentials answer from memory first and reach the
 * desktop keyring through AskKeyring, which stays off for the rest of the run after its first
 * error. Settings are looked up in layers, while Device reads system files and SDL and borrows
 * Preferences when the machine has no id of its own. Preferences::Open must come before any change
 * that shall last, because it replaces what was held without a path.
 */
#include "engine/Stores.h"

#include <SDL.h>
#include <libsecret/secret.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <future>
#include <map>
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/Crypto.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/World.h"

namespace engine {
namespace {

using Json = nlohmann::json;

// ---- Preferences

constexpr float kFlushSeconds = 10;

struct PreferenceFile {
  std::string path;
  Json values = Json::object();
  bool changed = false;
  float unsaved = 0;  // seconds
} preferences;

// The pointer leads into the live JSON object, so it must not be kept across a Set, Delete, Clear
// or Open.
const Json* FindValue(std::string_view key) {
  const auto found = preferences.values.find(key);
  return found == preferences.values.end() ? nullptr : &*found;
}

template <class T>
void SetValue(std::string_view key, const T& value) {
  // A new key starts as null here, whose type differs from that of a number or text, so a first
  // value is stored even when it is 0.
  Json& kept = preferences.values[std::string(key)];
  Json wanted(value);
  // The library holds 1 and 1.0 to be equal, so the types are compared too; without that, SetFloat
  // of 1 after SetInt of 1 would leave an integer.
  if (kept.type() == wanted.type() && kept == wanted) return;
  kept = std::move(wanted);
  preferences.changed = true;
}

// Time counts from the first unsaved change and later changes do not restart it, so steady writing
// cannot put off the flush for ever.
const FramePart flushing{Phase::FILES, [](float seconds) {
                           preferences.unsaved =
                               preferences.changed ? preferences.unsaved + seconds : 0;
                           if (preferences.unsaved > kFlushSeconds) Preferences::Flush();
                         }};

// ---- Credentials

struct Secrets {
  std::map<std::string, std::string, std::less<>> memory;
  bool useKeyring = true;
} secrets;

const SecretSchema* Schema() {
  // Made once and kept for the whole run; lookup, store and clear must share it, or they would not
  // find each other's entries.
  static const SecretSchema* schema = secret_schema_new("client.login", SECRET_SCHEMA_NONE, "key",
                                                        SECRET_SCHEMA_ATTRIBUTE_STRING, nullptr);
  return schema;
}

// A keyring may hang, or ask the player: after three seconds this run's memory has to do.
template <class F>
void AskKeyring(F ask) {
  // Without a session bus there is no keyring to reach, so this returns before a thread is
  // started.
  if (!secrets.useKeyring || !std::getenv("DBUS_SESSION_BUS_ADDRESS")) return;
  GCancellable* cancellable = g_cancellable_new();
  std::promise<void> answered;
  // The request blocks the calling thread, so a second one watches the clock. The promise wakes it
  // early when the answer comes in time.
  std::thread watch([cancellable, wait = answered.get_future()] {
    if (wait.wait_for(std::chrono::seconds(3)) == std::future_status::timeout)
      g_cancellable_cancel(cancellable);
  });
  GError* error = nullptr;
  ask(cancellable, &error);
  answered.set_value();
  // The watcher may still touch the cancellable, so it has to end before the reference is given
  // back.
  watch.join();
  g_object_unref(cancellable);
  if (!error) return;
  Log::Warning(std::string("no keyring, passwords last for this run: ") + error->message);
  g_error_free(error);
  // A cancelled request reports an error as well, so a hanging keyring costs its three seconds
  // once and not at each password.
  secrets.useKeyring = false;
}

// ---- Settings

std::map<std::string, std::string, std::less<>> settingsOfRun, settingsOfFile;

// ---- Device

float brightness = 1, battery = -1;

// A file that cannot be read gives an empty text; without a line break the whole content counts as
// the line.
std::string FirstLine(const char* file) {
  const auto content = ReadFile(file).value_or("");
  return Trim(content.substr(0, content.find('\n')));
}

}  // namespace

// A number with a fraction part in its stored form, even 2.0, is no integer here and gives the
// fallback.
std::int32_t Preferences::GetInt(std::string_view key, std::int32_t otherwise) {
  const Json* value = FindValue(key);
  return value && value->is_number_integer() ? value->get<std::int32_t>() : otherwise;
}

// Takes integers as well, so a value set by SetInt can be read as a float, though not the other
// way round.
float Preferences::GetFloat(std::string_view key, float otherwise) {
  const Json* value = FindValue(key);
  return value && value->is_number() ? value->get<float>() : otherwise;
}

std::string Preferences::GetText(std::string_view key, std::string_view otherwise) {
  const Json* value = FindValue(key);
  return value && value->is_string() ? value->get<std::string>() : std::string(otherwise);
}

void Preferences::SetInt(std::string_view key, std::int32_t value) { SetValue(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { SetValue(key, value); }
void Preferences::SetText(std::string_view key, std::string_view value) { SetValue(key, value); }
bool Preferences::Has(std::string_view key) { return FindValue(key) != nullptr; }

void Preferences::Delete(std::string_view key) {
  if (preferences.values.erase(std::string(key)) > 0) preferences.changed = true;
}

void Preferences::Flush() {
  if (!preferences.changed || preferences.path.empty()) return;
  // Bytes that are no valid UTF-8 are replaced; by default the dump would throw on them.
  const auto text = preferences.values.dump(1, ' ', false, Json::error_handler_t::replace);
  // After a failed write the values still count as changed, and with the clock back at zero the
  // next try comes ten seconds later.
  preferences.changed = !WriteFile(preferences.path, text);
  preferences.unsaved = 0;
}

void Preferences::Open(std::string_view file) {
  // Pending changes belong to the old path and must be written before the next line replaces path
  // and values.
  Flush();
  preferences = {std::string(file)};
  const auto content = ReadFile(preferences.path);
  if (!content) return;
  // With exceptions off, broken text yields a discarded value, which fails the object test below
  // just as a list or bare number does.
  preferences.values = Json::parse(*content, nullptr, false);
  if (preferences.values.is_object()) return;
  Log::Error("the preferences cannot be read; they are kept as " + preferences.path + ".broken");
  // Moved aside because the next flush would otherwise write over the unreadable file.
  std::rename(preferences.path.c_str(), (preferences.path + ".broken").c_str());
  preferences.values = Json::object();
}

void Preferences::Clear() {
  preferences.changed = true;
  preferences.values = Json::object();
}

std::string Credentials::Get(std::string_view key) {
  const auto known = secrets.memory.find(key);
  if (known != secrets.memory.end()) return known->second;
  const std::string name(key);
  std::string found;
  AskKeyring([&](GCancellable* cancellable, GError** error) {
    gchar* secret =
        secret_password_lookup_sync(Schema(), cancellable, error, "key", name.c_str(), nullptr);
    if (secret) found = secret;
    secret_password_free(secret);
  });
  // An empty answer is remembered too, so a key that the keyring lacks is asked for once in a run.
  return secrets.memory[name] = found;
}

void Credentials::Set(std::string_view key, std::string_view value) {
  const std::string name(key), secret(value);
  // Memory is set first, so Get returns the new value even when the keyring fails; after a removal
  // it holds the empty text and does not ask again.
  secrets.memory[name] = secret;
  AskKeyring([&](GCancellable* cancellable, GError** error) {
    if (secret.empty())
      secret_password_clear_sync(Schema(), cancellable, error, "key", name.c_str(), nullptr);
    else
      secret_password_store_sync(Schema(), SECRET_COLLECTION_DEFAULT, "Game login", secret.c_str(),
                                 cancellable, error, "key", name.c_str(), nullptr);
  });
}

void Credentials::UseMemoryOnly() {
  secrets.useKeyring = false;
  secrets.memory.clear();
}

std::string Settings::Get(std::string_view name, std::string_view otherwise) {
  if (const auto found = settingsOfRun.find(name); found != settingsOfRun.end())
    return found->second;
  std::string variable = "KAIVERN_" + Upper(name);
  // Dots and dashes become underscores: "a.b-c" ends in A_B_C. Names that differ only in these
  // signs share one variable.
  std::replace_if(
      variable.begin(), variable.end(), [](char c) { return c == '.' || c == '-'; }, '_');
  // A variable that is set but empty still counts and hides the file's value.
  if (const char* value = std::getenv(variable.c_str())) return value;
  const auto found = settingsOfFile.find(name);
  return found == settingsOfFile.end() ? std::string(otherwise) : found->second;
}

void Settings::Set(std::string_view name, std::string_view value) {
  settingsOfRun[std::string(name)] = value;
}

void Settings::Open(std::string_view file) {
  settingsOfFile.clear();
  for (const std::string& line : Split(ReadFile(std::string(file)).value_or(""), '\n')) {
    const auto equals = line.find('=');
    if (equals == line.npos || Trim(line).starts_with('#')) continue;
    // Only the first equals sign divides: "a = b=c" gives "a" the value "b=c". Of two lines with
    // one name the later wins.
    settingsOfFile[Trim(line.substr(0, equals))] = Trim(line.substr(equals + 1));
  }
}

std::string Device::UniqueId() {
  std::string id = FirstLine("/etc/machine-id");
  if (id.empty()) {
    constexpr std::string_view kKey = "key_device_id";
    // This id lasts only if Preferences::Open came earlier; one made before that lives in memory
    // and is dropped by Open.
    if (!Preferences::Has(kKey)) Preferences::SetText(kKey, Sha256Hex(SecureRandom(32)));
    id = Preferences::GetText(kKey);
  }
  // Hashed with a prefix, so the raw machine id is not what callers receive; 40 of the 64 hex
  // digits are kept.
  return Sha256Hex("device " + id).substr(0, 40);
}

std::string Device::Model() {
  const std::string model = FirstLine("/sys/devices/virtual/dmi/id/product_name");
  return model.empty() ? SDL_GetPlatform() : model;
}

std::string Device::CarrierName() { return ""; }

void Device::SetNeverSleep(bool on) { on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

void Device::CopyText(std::string_view text) { SDL_SetClipboardText(std::string(text).c_str()); }

bool Device::OpenAddress(std::string_view address) {
  const bool isWeb = address.starts_with("https://") || address.starts_with("http://");
  // Refuses spaces and control characters. The unsigned type matters: bytes of UTF-8 above 127
  // would be negative in a signed char and fail the test.
  const bool isPlain = std::all_of(address.begin(), address.end(),
                                   [](unsigned char c) { return c > ' ' && c != 127; });
  return isWeb && isPlain && SDL_OpenURL(std::string(address).c_str()) == 0;
}

float Device::Brightness() { return brightness; }
// Only a number kept for Brightness to return; no display is changed here.
void Device::SetBrightness(float fraction) { brightness = std::clamp(fraction, 0.0f, 1.0f); }

float Device::Battery() {
  int percent = -1;
  // A value of zero or more from SetBattery goes before the system's. Otherwise 55 percent becomes
  // 0.55, and an unknown charge returns the negative number held.
  if (battery < 0) SDL_GetPowerInfo(nullptr, &percent);
  return percent < 0 ? battery : static_cast<float>(percent) / 100;
}

void Device::SetBattery(float fraction) { battery = fraction; }

}  // namespace engine
