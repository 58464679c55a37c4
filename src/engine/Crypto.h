#pragma once
// Digests and ciphers, each in one call.
#include <optional>
#include <string>
#include <string_view>

#include "engine/Ref.h"

namespace engine {

std::string Md5Hex(std::string_view data);  // 32 lower-case digits
std::string Sha256Hex(std::string_view data);
Bytes Sha256(std::string_view data);

// Standard alphabet with padding; none when the text is no such.
std::string Base64Encode(std::string_view data);
std::optional<Bytes> Base64Decode(std::string_view text);

// AES-256 in CBC mode with PKCS #7 padding. The key has 32 bytes and `iv` 16, else these throw;
// what does not decipher is none.
Bytes AesEncrypt(std::string_view key, std::string_view iv, std::string_view plain);
std::optional<Bytes> AesDecrypt(std::string_view key, std::string_view iv, std::string_view cipher);

// From the system's secure source.
Bytes SecureRandom(int count);

}  // namespace engine
