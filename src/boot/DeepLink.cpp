/*
 * Reads one named value from an address's query.
 */
#include "boot/DeepLink.h"

#include "engine/Http.h"

std::string DeepLink::Parameter(std::string_view address, std::string_view name) {
  // The fragment goes first: "?token=a%20b#c" gives "a b" for token, and a '?' behind the '#'
  // opens no query.
  address = address.substr(0, address.find('#'));
  const auto query = address.find('?');
  if (query == address.npos) return "";
  for (const std::string& part : Split(address.substr(query + 1), '&')) {
    const auto equals = part.find('=');
    if (equals != part.npos && part.substr(0, equals) == name)
      return Http::Unescape(std::string_view(part).substr(equals + 1));
  }
  return "";
}
