/*
 * Runs one echo server at an address and port held in statics, so typed values outlast the
 * component.
 */
#include "dev/net/MyServerListener.h"

#include "dev/TypedNumber.h"
#include "engine/Log.h"
#include "engine/Stores.h"

void MyServerListener::OnCreate() {
  if (remoteIp.empty()) remoteIp = Settings::Get("echo_address", "127.0.0.1");
  m_InputIp->SetText(remoteIp);
  m_InputPort->SetText(Decimal(remotePort));
}

void MyServerListener::OnStart() {
  Log::Info("");
  RestartServer();
}

void MyServerListener::RestartServer() {
  // The old server has to release the port before the new one binds it.
  stopListening();
  server_.emplace(remoteIp, remotePort);
}

void MyServerListener::OnPortChanged(const std::string& text) {
  remotePort = TypedInt(text).value_or(remotePort);
}

DESCRIBE_CLASS(MyServerListener)
