#pragma once
#include <atomic>
#include <mutex>
#include <optional>
#include <thread>

#include "net/XRawSocket.h"

struct ReconnectData;

// A TCP connection to the game server. One thread reads it and, when a connection that was up is
// lost, connects and logs in again.
class UniversalSocket : public XRawSocket {
 public:
  static constexpr int MAX_RECONNECT_ATTEMPTS = 30;
  static inline std::atomic<int> RECONNECT_DELAY_MS = 1000;

  explicit UniversalSocket(XSocketHandler& session);
  ~UniversalSocket() override;
  void Connect(const std::string& host, int port) override;
  void Close() override;
  void Send(std::string_view byteData) override;

 private:
  class Descriptor;
  using Stream = std::shared_ptr<Descriptor>;

  Stream Open();
  void Run(Stream stream);
  void Read(Descriptor& stream);
  Stream Reconnect();
  void Report(const ReconnectData& progress);
  void Lose(const Stream& stream);
  bool WaitFor(const Descriptor& stream, short events, std::chrono::steady_clock::time_point end);

  std::string lastHost;
  int lastPort = 0;
  Stream wake_;  // readable once the transport is closed
  std::mutex lock_;
  Stream stream_;  // the connection that is up, or none
  bool closed_ = false;
  std::thread thread_;
};
