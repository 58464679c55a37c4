/*
 * Turns whole buffers into digests, Base64 text, AES-256 ciphertext or random bytes with OpenSSL,
 * keeping no state between calls. Both directions of the cipher share one helper that answers none
 * when OpenSSL refuses; encryption makes an exception of that, while decryption hands it to the
 * caller.
 */
#include "engine/Crypto.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <stdexcept>

namespace engine {
namespace {

const unsigned char* Raw(std::string_view text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Raw(Bytes& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }

Bytes Digest(const EVP_MD* kind, std::string_view data) {
  Bytes digest(EVP_MD_get_size(kind), '\0');
  if (!EVP_Digest(data.data(), data.size(), Raw(digest), nullptr, kind, nullptr))
    throw std::runtime_error("digest failed");
  return digest;
}

std::string Hex(const Bytes& data) {
  std::string hex;
  // Unsigned, as a negative char would still be negative after the shift and index before the
  // digits.
  for (const unsigned char c : data) {
    hex += "0123456789abcdef"[c >> 4];
    hex += "0123456789abcdef"[c & 15];
  }
  return hex;
}

// One pass of the cipher; none when the padding does not fit.
std::optional<Bytes> Aes(std::string_view key, std::string_view iv, std::string_view data,
                         bool encrypt) {
  // OpenSSL gets bare pointers and reads 32 and 16 bytes from them, whatever the views hold.
  if (key.size() != 32 || iv.size() != 16) throw std::invalid_argument("wrong length of a key");
  const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(
      EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  // Padding adds 1 to 16 bytes: 16 bytes of plain text become 32.
  Bytes out(data.size() + 16, '\0');
  int size = 0, rest = 0;
  if (!EVP_CipherInit(context.get(), EVP_aes_256_cbc(), Raw(key), Raw(iv), encrypt) ||
      !EVP_CipherUpdate(context.get(), Raw(out), &size, Raw(data), Size(data)) ||
      !EVP_CipherFinal(context.get(), Raw(out) + size, &rest))
    return std::nullopt;
  out.resize(size + rest);
  return out;
}

}  // namespace

std::string Md5Hex(std::string_view data) { return Hex(Digest(EVP_md5(), data)); }
std::string Sha256Hex(std::string_view data) { return Hex(Sha256(data)); }
Bytes Sha256(std::string_view data) { return Digest(EVP_sha256(), data); }

std::string Base64Encode(std::string_view data) {
  // Four characters for each three bytes begun: 4 bytes give (4 + 2) / 3 * 4 = 8.
  std::string text((data.size() + 2) / 3 * 4 + 1, '\0');  // the library ends it with a NUL
  text.resize(
      EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), Raw(data), Size(data)));
  return text;
}

std::optional<Bytes> Base64Decode(std::string_view text) {
  // The library would skip blanks at the ends and take "=" anywhere in the last four.
  const auto end = text.find_last_not_of('=') + 1;
  // For text that is empty or all "=", npos + 1 wraps to 0: "====" has 4 of padding and is
  // refused, while empty text decodes to no bytes.
  const auto padding = text.size() - end;
  if (text.size() % 4 != 0 || padding > 2 ||
      text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/") <
          end)
    return std::nullopt;
  Bytes data(text.size() / 4 * 3, '\0');
  if (EVP_DecodeBlock(Raw(data), Raw(text), Size(text)) < 0) return std::nullopt;
  // The library counts padding as zero bytes: "QQ==" comes out as 3, of which 1 stays.
  data.resize(data.size() - padding);
  return data;
}

Bytes AesEncrypt(std::string_view key, std::string_view iv, std::string_view plain) {
  if (auto cipher = Aes(key, iv, plain, true)) return *cipher;
  throw std::runtime_error("enciphering failed");
}

std::optional<Bytes> AesDecrypt(std::string_view key, std::string_view iv,
                                std::string_view cipher) {
  return Aes(key, iv, cipher, false);
}

Bytes SecureRandom(int count) {
  Bytes bytes(count, '\0');
  // Failure can be -1 as well as 0, so a test for truth would let it pass.
  if (RAND_bytes(Raw(bytes), count) != 1) throw std::runtime_error("no secure random source");
  return bytes;
}

}  // namespace engine
