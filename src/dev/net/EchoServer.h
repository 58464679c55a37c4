#pragma once
#include <memory>
#include <string>

// Answers each text that a TCP peer sends in capitals, with the number of the connection. It takes
// one peer after the other, on a thread of its own; all ends with this object. An error, a broken
// connection among them, leaves a log line and ends the listening before.
class EchoServer {
 public:
  EchoServer(const std::string& address, int port);
  ~EchoServer();

 private:
  struct Listening;
  std::unique_ptr<Listening> listening_;
};
