#pragma once
#include <memory>
#include <mutex>

#include "net/Requests.h"
#include "net/XSocketHandler.h"
#include "proto/PbMethodSerializer.h"

class XRawSocket;
enum class Language : std::int32_t;

// The session with the game server. What is sent while it is not connected is dropped.
class XSocket : public Requests, public XSocketHandler {
 public:
  XSocket();
  ~XSocket() override;

  // To the server that GameContext names; main thread. Both block until the connection is up or
  // has failed, 4 s at most.
  void Connect();
  // Closes the present connection first. Callable from any thread.
  void Connect(const std::string& host, int port);
  bool IsSocketConnected() const;
  void DisconnectSocket();

  // Writes one frame; callable from any thread.
  void SendPacket(const XPacket& packet) override;

  // Sends one command with its encoded payload, if it has one. Main thread, like all requests.
  void SendProto(int serviceId, std::optional<Bytes> payload = std::nullopt) override;
  void SendProtoSession(int serviceId, const std::string& session, std::optional<Bytes> payload);

  // `mode` 1: after a switch of server.
  void LoginGame(const std::string& username, int serverId, int mode);
  void UpdateNextDay();
  void SendPingIdle();

  // Notes who is logged in, for the login after a lost connection. A session that never does this
  // connects again without logging in.
  void RememberLogin();
  Bytes LoginFrame() const override;

  // A payload as a message; throws when it is absent or broken.
  template <class T>
  static T parse(const Bytes* data) {
    if (!data) throw NoneError("the payload is missing");
    return PbMethodSerializer::Deserialize<T>(*data);
  }

  static Bytes Combine(const Bytes& first, const Bytes& second) { return first + second; }
  static Bytes parseBodyData(const XPacket& packet);  // as a frame carries it
  static Bytes Selialize(const FormatValue& value);   // as DataUtils does

  // Notes a command or an answer in the log, where the setting "log_traffic" asks for it.
  static void LogTraffic(std::string_view way, int serviceId, const Bytes* data);

  // Whether a command neither shows nor hides the loading spinner.
  static bool CheckServiceBlockLoading(int serviceId);

 private:
  std::shared_ptr<XRawSocket> Transport() const;
  void Replace(std::shared_ptr<XRawSocket> transport);

  struct Login {
    std::string session, username;
    int serverId = 0;
    Language language{};
  };

  mutable std::mutex lock_;  // of the next two
  std::shared_ptr<XRawSocket> mSocket;
  Login login_;
  std::mutex sending_;
};
