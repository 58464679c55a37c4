#pragma once
#include "engine/Use.h"

class XSocketHandler;

// A connection that carries frames for a session.
class XRawSocket {
 public:
  explicit XRawSocket(XSocketHandler& session) : handler(session) {}
  virtual ~XRawSocket() = default;
  // Blocks until the connection is up or has failed; the session's mConnected tells which.
  virtual void Connect(const std::string& host, int port) = 0;
  // For good: it does not touch the session afterwards.
  virtual void Close() = 0;
  // Blocks until all bytes are handed over; throws when the connection is lost.
  virtual void Send(std::string_view byteData) = 0;

 protected:
  XSocketHandler& handler;
};
