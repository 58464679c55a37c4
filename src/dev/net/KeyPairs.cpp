/*
 * Exercises RsaKey in two ways: one component encrypts and decrypts a sample with a key from the
 * settings, the other generates a pair and exports both blobs as Base64.
 */
#include "dev/net/KeyPairs.h"

#include "dev/net/RsaKey.h"
#include "engine/Crypto.h"
#include "engine/Log.h"
#include "engine/Stores.h"
#include "shell/GameHelpers.h"

void EncryptData::OnCreate() { publicKey = Settings::Get("test_key"); }

void EncryptData::Encrypt() {
  if (publicKey.empty()) return Log::Error("Thiếu Key");
  const auto blob = Base64Decode(publicKey);
  // A missing key is just logged above, while text that does not decode throws.
  if (!blob) throw std::invalid_argument("the key is no Base64 text");
  const auto rsa = RsaKey::Import(*blob);
  const Bytes cipher = rsa.Encrypt(demoData);
  Log::Info("-------- Dữ liệu đã mã hóa --------");
  // Cipher bytes are arbitrary and seldom valid UTF-8, so they are converted before logging.
  Log::Info(ValidUtf8(cipher));
  Log::Info("-------- Dữ liệu giải mã --------");
  Log::Info(ValidUtf8(rsa.Decrypt(cipher)));
}

void GenKey::Gen() {
  constexpr int kBits = 1024;
  const auto rsa = RsaKey::Generate(kBits);
  Log::Info("---------------- public key ----------------");
  Log::Info(Base64Encode(rsa.PublicBlob()));
  GuiUtil::CopyToClipboard(Base64Encode(rsa.PrivateBlob()));
}

DESCRIBE_CLASS(EncryptData)
DESCRIBE_CLASS(GenKey)
