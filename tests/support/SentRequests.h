#pragma once
#include <string>
#include <vector>

#include "net/XSocket.h"

// A session that notes its requests in place of sending them.
class SentRequests : public XSocket {
 public:
  // Makes it the process's session.
  static SentRequests& Install();

  void SendProto(int serviceId, std::optional<Bytes> payload = std::nullopt) override;

  // "400 [77]", "105 [7] [name]", in the order they were sent; forgets them.
  std::vector<std::string> Take();

 private:
  std::vector<std::string> requests_;
};
