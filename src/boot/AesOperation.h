#pragma once
#include "engine/Use.h"

namespace EncryptionDecryptionUsingSymmetricKey {

// The cipher of the script assets: AES-256 with a key text of 32 characters, written in Base64.
class AesOperation {
 public:
  static std::string EncryptString(std::string_view key, std::string_view plainText);
  // Throws when the text does not decipher with the key.
  static std::string DecryptString(std::string_view key, std::string_view cipherText);
  // Of this installation's scripts; never logged.
  static std::string ScriptKey();
};

}  // namespace EncryptionDecryptionUsingSymmetricKey
