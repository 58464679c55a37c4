#pragma once
#include <optional>

#include "dev/net/EchoServer.h"
#include "engine/Controls.h"
#include "engine/Use.h"

// An echo server to try a socket's other end, with fields for its address.
class MyServerListener : public Component {
 public:
  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override { stopListening(); }
  void OnQuit() override { stopListening(); }

  // At the address and port in the fields; what runs ends first.
  void RestartServer();
  void stopListening() { server_.reset(); }
  void OnIpChanged(const std::string& text) { remoteIp = text; }
  void OnPortChanged(const std::string& text);

  static inline std::string remoteIp;
  static inline int remotePort = 6996;

  DESCRIBED_CLASS(MyServerListener, Component, m_InputIp, m_InputPort, RestartServer, OnIpChanged,
                  OnPortChanged)

 private:
  Ref<InputField> m_InputIp, m_InputPort;
  std::optional<EchoServer> server_;
};
