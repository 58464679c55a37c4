#pragma once
#include <atomic>

#include "net/InputHandler.h"

// What a transport tells its session.
class XSocketHandler {
 public:
  static constexpr int TIMEOUT_MILLISECONDS = 4000;  // for a connect, and for sending one frame
  static constexpr int MAX_BUFFER_SIZE = 12048;

  virtual ~XSocketHandler() = default;
  // Sends the login request again after a reconnect; on the transport's thread.
  virtual void LoginAgain() = 0;

  std::atomic<bool> mConnected = false;
  InputHandler mHandler;
};
