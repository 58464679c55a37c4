/*
 * Stands in for the network session and turns each request into a line of text, which a test then
 * collects with Take.
 */
#include "tests/support/SentRequests.h"

#include "base/Game.h"
#include "base/SharedUtils.h"
#include "proto/Envelopes.h"

SentRequests& SentRequests::Install() {
  const auto session = Make<SentRequests>();
  Game::Instance().session = session;
  return *session;
}

void SentRequests::SendProto(int serviceId, std::optional<Bytes> payload) {
  std::string text = Decimal(serviceId);
  if (payload) {
    const auto values = PbMethodSerializer::Deserialize<CommonVector>(*payload);
    // A payload always gets its number list, but strings only if there are any; without a payload
    // the text is the bare id, such as "400".
    text += " " + SharedUtils::ConvertListToString(values.aLong);
    if (!values.aString.empty()) text += " " + SharedUtils::ConvertListToString(values.aString);
  }
  requests_.push_back(text);
}

std::vector<std::string> SentRequests::Take() { return std::exchange(requests_, {}); }
