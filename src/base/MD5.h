#pragma once
#include "engine/Crypto.h"

// The digest that the account server's checksums are made of.
class MD5 {
 public:
  // Of the text's UTF-8 bytes: 32 lowercase hexadecimal digits.
  static std::string GetMd5String(std::string_view text) { return engine::Md5Hex(text); }
};
