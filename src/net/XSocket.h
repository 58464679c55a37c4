#pragma once
#include <memory>
#include <mutex>

#include "net/XSocketHandler.h"

class XRawSocket;

// The session with the game server. Requests are dropped while it is not connected.
class XSocket : public XSocketHandler {
 public:
  static constexpr int HEADER_SIZE = 6;

  XSocket();
  ~XSocket() override;

  // To the chosen server of GameContext; main thread. Blocks, like the next.
  void Connect();
  // Closes the present connection first. Callable from any thread.
  void Connect(const std::string& host, int port);
  bool IsSocketConnected() const;
  void DisconnectSocket();

  // Writes one frame; callable from any thread.
  void SendPacket(const XPacket& packet);
  // Sends one command with its encoded payload, if it has one; main thread.
  void SendProto(int serviceId, std::optional<Bytes> payload = std::nullopt);

  // `mode` 1: after a switch of server.
  void LoginGame(const std::string& username, int serverId, int mode);
  void UpdateNextDay();
  void GetNotifyStatus();
  void SendPingIdle();

  // A payload as a message; throws when it is absent or broken.
  template <class T>
  static T parse(const Bytes* data);

  // Whether a command neither shows nor hides the loading spinner.
  static bool CheckServiceBlockLoading(int serviceId);

 private:
  std::shared_ptr<XRawSocket> Transport() const;

  mutable std::mutex lock_;
  std::shared_ptr<XRawSocket> mSocket;
  std::mutex sending_;
};
