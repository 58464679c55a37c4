#pragma once
#include <string>
#include <vector>

#include "engine/Ref.h"
#include "net/INetEventHandler.h"

// A receiver that notes the events of the process, among them those that come over real sockets.
class Ear : public INetEventHandler {
 public:
  Ear();
  ~Ear() override;
  void ProcessKEvent(int service, const engine::Bytes* data) override;

  // Steps frames until an event has come, and answers its payload ("none" when it has none). What
  // came before it is forgotten. Fails the test when it does not come soon.
  engine::Bytes Await(int id);

 private:
  std::vector<std::pair<int, engine::Bytes>> heard_;
};
