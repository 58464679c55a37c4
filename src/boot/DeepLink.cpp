#include "boot/DeepLink.h"

#include <charconv>

namespace {

std::string Unescape(std::string_view text) {
  std::string plain;
  for (std::size_t i = 0; i < text.size(); ++i) {
    unsigned char code = 0;
    const auto digits = text.substr(i + 1, 2);
    if (text[i] == '%' && digits.size() == 2 &&
        std::from_chars(digits.begin(), digits.end(), code, 16).ptr == digits.end()) {
      plain += static_cast<char>(code);
      i += 2;
    } else {
      plain += text[i] == '+' ? ' ' : text[i];
    }
  }
  return plain;
}

}  // namespace

std::string DeepLink::Parameter(std::string_view address, std::string_view name) {
  address = address.substr(0, address.find('#'));
  const auto query = address.find('?');
  if (query == address.npos) return "";
  for (const std::string& part : Split(address.substr(query + 1), '&')) {
    const auto equals = part.find('=');
    if (equals != part.npos && part.substr(0, equals) == name)
      return Unescape(std::string_view(part).substr(equals + 1));
  }
  return "";
}
