#pragma once
#include <atomic>
#include <chrono>
#include <memory>
#include <mutex>
#include <thread>

#include "net/XRawSocket.h"

// A TCP connection to the game server. One thread reads it and, when a connection that was up is
// lost, connects and logs in again: at once when it had held, that is, been up for the delay, else
// after the delay. Whose login was refused is not asked for again.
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
  using Moment = std::chrono::steady_clock::time_point;

  Stream Open(std::string_view first);
  int Write(const Descriptor& stream, std::string_view bytes) const;
  int WaitFor(const Descriptor* stream, short events, Moment end) const;
  bool Pause() const;
  void Run(Stream stream);
  static void GiveUp();
  void Read(const Descriptor& stream);
  void Lose(const Stream& stream);
  Stream Reconnect(int& attempts);
  bool IsTaken(const Descriptor& stream) const;

  std::string lastHost;
  int lastPort = 0;
  const Stream closing_;  // readable once Close was called
  std::mutex lock_;
  Stream stream_;  // the connection that is up, or none
  bool closed_ = false;
  std::thread thread_;
};
