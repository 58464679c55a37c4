#include "boot/AesOperation.h"

#include "engine/Crypto.h"
#include "engine/Stores.h"

namespace EncryptionDecryptionUsingSymmetricKey {

namespace {
const std::string kStart(16, '\0');
// Of the scripts that lie open in this project; those of a game server need theirs.
constexpr std::string_view kDevelopmentKey = "development key of open scripts.";
}  // namespace

std::string AesOperation::EncryptString(std::string_view key, std::string_view plainText) {
  return Base64Encode(AesEncrypt(key, kStart, plainText));
}

std::string AesOperation::DecryptString(std::string_view key, std::string_view cipherText) {
  const auto cipher = Base64Decode(cipherText);
  const auto plain = cipher ? AesDecrypt(key, kStart, *cipher) : std::nullopt;
  if (!plain) throw std::invalid_argument("the text does not decipher");
  return *plain;
}

std::string AesOperation::ScriptKey() { return Settings::Get("script_key", kDevelopmentKey); }

}  // namespace EncryptionDecryptionUsingSymmetricKey
