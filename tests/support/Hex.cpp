/*
 * Converts between raw bytes and spaced hex pairs; reading ends quietly at the first word that
 * isn't a hex number.
 */
#include "tests/support/Hex.h"

#include <cstdint>
#include <sstream>

std::string FromHex(std::string_view text) {
  std::istringstream in{std::string(text)};
  std::string bytes;
  for (int byte; in >> std::hex >> byte;) bytes.push_back(static_cast<char>(byte));
  return bytes;
}

std::string ToHex(std::string_view bytes) {
  constexpr std::string_view kDigits = "0123456789ABCDEF";
  std::string text;
  for (const char byte : bytes) {
    if (!text.empty()) text += ' ';
    // Where char is signed, a byte from 80 up is negative, and without the cast it would shift to
    // a negative index.
    text += kDigits[static_cast<std::uint8_t>(byte) >> 4];
    text += kDigits[byte & 15];
  }
  return text;
}
