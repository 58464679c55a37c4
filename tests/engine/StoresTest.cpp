/*
 * Checks what is kept between runs and the helpers around it: preferences, settings, credentials,
 * whole-file writes, device functions, ciphers and Base64. Each fixture test works in a new
 * folder. Preferences are tested by writing, opening the same file again and reading, also after a
 * failed write or with a damaged file. The cipher and encoding tests compare with fixed answers
 * and refuse malformed input.
 */
#include <sys/resource.h>

#include <csignal>
#include <filesystem>
#include <thread>

#include "engine/Crypto.h"
#include "engine/Files.h"
#include "engine/Stores.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

class StoresTest : public EngineTest {
 protected:
  // Preferences belong to the whole process, so they are turned away from this test's file.
  ~StoresTest() override { Preferences::Open(""); }
  const std::string folder = NewFolder();
  // Must stay below folder, from which it is built, as members are initialized in the order of
  // their declaration.
  const std::string file = folder + "/preferences";
};

// No file may grow beyond so many bytes, as on a full disk.
class FullDisk {
 public:
  explicit FullDisk(rlim_t bytes) {
    // Writing past the limit raises this signal, which would end the process. When it is ignored,
    // the write fails with an error instead.
    std::signal(SIGXFSZ, SIG_IGN);
    getrlimit(RLIMIT_FSIZE, &before_);
    // Lowers the soft limit only. The hard one stays, so the destructor may raise the limit again.
    const rlimit limit{bytes, before_.rlim_max};
    setrlimit(RLIMIT_FSIZE, &limit);
  }
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before_); }

 private:
  rlimit before_;
};

TEST_F(StoresTest, PreferencesLast) {
  Preferences::Open(file);
  Preferences::SetInt("level", -7);
  Preferences::SetFloat("zoom", 0.1f);
  Preferences::SetText("name", "Nguyễn \"Ăn\"\n");
  Preferences::SetText("gone", "x");
  Preferences::Delete("gone");
  Wait(11);  // written without being asked
  EXPECT_TRUE(std::filesystem::exists(file));
  Preferences::Open(file);
  EXPECT_EQ(Preferences::GetInt("level"), -7);
  // Compared exactly: the stored text must give back the same float, not a near one.
  EXPECT_EQ(Preferences::GetFloat("zoom"), 0.1f);
  EXPECT_EQ(Preferences::GetText("name"), "Nguyễn \"Ăn\"\n");
  EXPECT_FALSE(Preferences::Has("gone"));
  EXPECT_EQ(Preferences::GetText("gone", "none"), "none");
  EXPECT_EQ(Preferences::GetInt("name", 3), 3) << "a text is no number";
}

TEST_F(StoresTest, FullDiskAndTornWriteKeepTheOldPreferences) {
  Preferences::Open(file);
  Preferences::SetText("name", "old");
  Preferences::Flush();
  {
    // The limit of 100 bytes cannot hold the 1000 letters, so the write fails. One message is
    // logged, and the old file stays readable.
    const FullDisk disk(100);
    Preferences::SetText("name", std::string(1000, 'n'));
    Preferences::Flush();
  }
  EXPECT_EQ(Logged().size(), 1u);
  EXPECT_NE(ReadFile(file)->find("old"), std::string::npos);
  // Nothing was set since the failure, so the change must have stayed pending to be written now.
  Preferences::Flush();  // there is room again
  EXPECT_NE(ReadFile(file)->find("nnn"), std::string::npos);

  // Half a file under the side name must not be taken for the preferences; the whole one counts.
  WriteFile(file + ".new", "{\"name\": \"ha");  // the process died while writing
  Preferences::Open(file);
  EXPECT_EQ(Preferences::GetText("name").size(), 1000u);

  WriteFile(file, "{\"name\": \"ha");  // damaged by others: not thrown away
  Preferences::Open(file);
  EXPECT_EQ(Preferences::GetText("name"), "");
  EXPECT_TRUE(std::filesystem::exists(file + ".broken"));
}

TEST_F(StoresTest, WhoeverElseWritesAFileItStaysWhole) {
  const auto write = [this](char letter) {
    for (int i = 0; i < 50; ++i) EXPECT_TRUE(WriteFile(file, std::string(9000, letter)));
  };
  std::thread other(write, 'a');
  write('b');
  other.join();
  const auto content = ReadFile(file).value_or("");
  // The last writer wins, but a mixture of both letters or a short file would differ. If nothing
  // was read, content[0] is a null character and the comparison fails too.
  EXPECT_EQ(content, std::string(9000, content[0]));
  const auto folder = std::filesystem::path(file).parent_path();
  // Just the file itself may be left in the folder, none of the side files used for writing.
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 1);
}

TEST_F(StoresTest, SettingsOfTheRunThenTheEnvironmentThenTheFile) {
  // A line is split at its first "=", so the address keeps its own. Spaces around key and value
  // fall away, and a line with # is no setting.
  WriteFile(file, "# comment = no\n api.host = https://a.example/?x=1 \n port=7\nname = b");
  Settings::Open(file);
  EXPECT_EQ(Settings::Get("api.host"), "https://a.example/?x=1");
  EXPECT_EQ(Settings::Get("port", "8"), "7");
  EXPECT_EQ(Settings::Get("absent", "8"), "8");
  // The variable's name is the key in capitals after a prefix, with the dot as an underscore. It
  // wins over the file while it is set.
  setenv("KAIVERN_API_HOST", "env", 1);
  EXPECT_EQ(Settings::Get("api.host"), "env");
  unsetenv("KAIVERN_API_HOST");
  Settings::Set("port", "9");
  EXPECT_EQ(Settings::Get("port"), "9");
}

TEST_F(StoresTest, SecretsStayOffTheDisk) {
  Credentials::UseMemoryOnly();
  Preferences::Open(file);
  Credentials::Set("key_password", "hunter2");
  EXPECT_EQ(Credentials::Get("key_password"), "hunter2");
  Credentials::Set("key_password", "");
  EXPECT_EQ(Credentials::Get("key_password"), "");
  // Preferences are open in this folder, so a credential that went through them could leave a file
  // here.
  EXPECT_TRUE(std::filesystem::is_empty(folder));
}

TEST(Device, OpensWebAddressesOnly) {
  // Refused are other schemes, a word that a program would read as an option, and an address with
  // a line break.
  for (const char* address :
       {"file:///etc/passwd", "javascript:alert(1)", "-v", "https://a.example/\n--x", ""})
    EXPECT_FALSE(Device::OpenAddress(address)) << address;
  EXPECT_EQ(Device::UniqueId().size(), 40u);
  EXPECT_EQ(Device::UniqueId(), Device::UniqueId());
}

TEST(Crypto, KnownAnswers) {
  EXPECT_EQ(Md5Hex("message digest"), "f96b697d7cb7938d525a2f31aaf161d0");
  EXPECT_EQ(Sha256Hex("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
  const std::string key = "0123456789abcdef0123456789abcdef", iv(16, '\0');
  const std::string text = "print(\"xin chào\")";
  EXPECT_EQ(Base64Encode(AesEncrypt(key, iv, text)),
            "TygqkvdwEMki1qNlFMZd4BzTnONUNy6r9EEmoASsoww=");
  EXPECT_EQ(AesDecrypt(key, iv, AesEncrypt(key, iv, text)), text);
  // Sixteen bytes fill a block exactly, and the padding then adds a whole block: 16 + 16 = 32.
  EXPECT_EQ(AesEncrypt(key, iv, std::string(16, 'a')).size(), 32u);
  // Nine bytes are no whole number of blocks. Bad data gives nullopt, while a key of the wrong
  // length throws.
  EXPECT_EQ(AesDecrypt(key, iv, "no cipher"), std::nullopt);
  EXPECT_THROW(AesDecrypt("short", iv, ""), std::invalid_argument);
}

TEST(Crypto, Base64BothWays) {
  for (const std::string data : {"", "a", "ab", "abc", "\0\xff\x80 "})
    EXPECT_EQ(Base64Decode(Base64Encode(data)), data);
  // Decoding is strict: it refuses missing or misplaced padding, text after the padding, blanks,
  // line breaks and the letters of the URL alphabet.
  for (const char* text : {"YQ", "YQ=", "Y===", "Y=Q=", "YQ==YQ==", " YWI", "YWI\n", "Y-_="})
    EXPECT_EQ(Base64Decode(text), std::nullopt) << text;
}

}  // namespace
}  // namespace engine
