#pragma once
#include "engine/Use.h"

// Enciphers a sample text and deciphers it again, each step in the log.
class EncryptData : public Component {
 public:
  void OnCreate() override;
  void Encrypt();

  DESCRIBED_CLASS(EncryptData, Component, demoData, Encrypt)

 private:
  // A key blob as Base64; to decipher, the whole pair. Never shown or logged.
  std::string publicKey;
  std::string demoData;
};

// Makes a key pair. The log gets the public key, the clipboard the whole pair.
class GenKey : public Component {
 public:
  void Gen();

  DESCRIBED_CLASS(GenKey, Component, Gen)
};
