#pragma once
#include "engine/Use.h"

struct evp_pkey_st;

// An RSA key. Its stored form is a key blob, of the public key alone or of the whole pair. What
// cannot be done throws, with the cipher library's reason.
class RsaKey {
 public:
  static RsaKey Generate(int bits);
  static RsaKey Import(std::string_view blob);
  Bytes PublicBlob() const;
  Bytes PrivateBlob() const;  // of the whole pair, which must be known

  // In one block, with PKCS #1 v1.5 padding.
  Bytes Encrypt(std::string_view plain) const;
  Bytes Decrypt(std::string_view cipher) const;

 private:
  explicit RsaKey(evp_pkey_st* key);
  std::shared_ptr<evp_pkey_st> key_;
};
