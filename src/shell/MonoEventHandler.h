#pragma once
#include "net/INetEventHandler.h"
#include "net/XSocket.h"

class HttpSender;

// A component that receives every event from its creation to its destruction, shown or not.
class MonoEventHandler : public Component, public INetEventHandler {
 public:
  ~MonoEventHandler() override;

  // Registers and leaves; overrides call them first.
  void OnCreate() override;
  void OnDestroy() override;
  // Closes the connection to the game server.
  void OnQuit() override;
  // Overrides call the base first, then handle the ids they know.
  void ProcessKEvent(int service, const Bytes* data) override;

  // The payload as a message; throws when it is absent or broken.
  template <class T>
  static T Parse(const Bytes* data) {
    return XSocket::parse<T>(data);
  }

  DESCRIBED_CLASS(MonoEventHandler, Component)

 protected:
  Ptr<XSocket> m_DataSender;
  Ptr<HttpSender> m_HttpSender;
};
