/*
 * Makes, imports and exports RSA keys through OpenSSL, and encrypts or decrypts single blocks with
 * them. Export and Run hold the steps that the public methods share, and the caller passes in the
 * OpenSSL functions that differ. Failures become exceptions in Require, which the constructor uses
 * too, so a null key never gets past construction. Copies of an RsaKey share one key, which is
 * freed with the last of them.
 */
#include "dev/net/RsaKey.h"

#include <openssl/err.h>
#include <openssl/pem.h>
#include <openssl/rsa.h>

namespace {

constexpr char kPublicKeyBlob = 6;  // its first byte

const unsigned char* RawBytes(std::string_view text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}

void Require(bool success) {
  if (success) return;
  // This takes the oldest queued error, and the rest are cleared so that a later failure does not
  // report a stale reason. The reason is null when nothing is queued, hence the fallback text.
  const char* reason = ERR_reason_error_string(ERR_get_error());
  ERR_clear_error();
  throw std::runtime_error(reason ? reason : "no such key");
}

Bytes Export(int (*write)(BIO*, const EVP_PKEY*), const EVP_PKEY* key) {
  const std::unique_ptr<BIO, decltype(&BIO_free)> out(BIO_new(BIO_s_mem()), BIO_free);
  Require(write(out.get(), key) > 0);
  char* data = nullptr;
  // The pointer leads into the BIO's own buffer, so the bytes are copied before the BIO is freed
  // on return.
  const long size = BIO_get_mem_data(out.get(), &data);
  return Bytes(data, size);
}

using CipherStep = int (*)(EVP_PKEY_CTX*, unsigned char*, std::size_t*, const unsigned char*,
                           std::size_t);

Bytes Run(EVP_PKEY* key, int (*begin)(EVP_PKEY_CTX*), CipherStep step, std::string_view input) {
  const std::unique_ptr<EVP_PKEY_CTX, decltype(&EVP_PKEY_CTX_free)> context(
      EVP_PKEY_CTX_new(key, nullptr), EVP_PKEY_CTX_free);
  Require(begin(context.get()) > 0);
  Require(EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING) > 0);
  // The key's size is the upper bound of the output, and the step then writes the real length into
  // size. With a 2048-bit key the buffer has 256 bytes; decrypting a text of 5 bytes sets size to
  // 5, and the rest is cut off. The padding takes at least 11 bytes, so such a key encrypts 245
  // bytes at most.
  std::size_t size = EVP_PKEY_get_size(key);
  Bytes output(size, '\0');
  Require(step(context.get(), reinterpret_cast<unsigned char*>(output.data()), &size,
               RawBytes(input), input.size()) > 0);
  output.resize(size);
  return output;
}

}  // namespace

// EVP_PKEY_free accepts null, so the deleter does no harm when Require throws for a missing key.
RsaKey::RsaKey(evp_pkey_st* key) : key_(key, EVP_PKEY_free) { Require(key); }

RsaKey RsaKey::Generate(int bits) { return RsaKey(EVP_RSA_gen(static_cast<unsigned>(bits))); }

RsaKey RsaKey::Import(std::string_view blob) {
  const unsigned char* data = RawBytes(blob);
  // Whatever does not start with the public marker goes to the private reader, an empty blob too;
  // that reader returns null for it, and the constructor throws.
  const auto read = blob.starts_with(kPublicKeyBlob) ? b2i_PublicKey : b2i_PrivateKey;
  return RsaKey(read(&data, static_cast<long>(blob.size())));
}

Bytes RsaKey::PublicBlob() const { return Export(i2b_PublicKey_bio, key_.get()); }
Bytes RsaKey::PrivateBlob() const { return Export(i2b_PrivateKey_bio, key_.get()); }

Bytes RsaKey::Encrypt(std::string_view plain) const {
  return Run(key_.get(), EVP_PKEY_encrypt_init, EVP_PKEY_encrypt, plain);
}
Bytes RsaKey::Decrypt(std::string_view cipher) const {
  return Run(key_.get(), EVP_PKEY_decrypt_init, EVP_PKEY_decrypt, cipher);
}
