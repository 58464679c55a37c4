#pragma once
#include <atomic>

#include "net/InputHandler.h"

// What a transport tells its session.
class XSocketHandler {
 public:
  static constexpr int TIMEOUT_MILLISECONDS = 4000;  // for a connect, and for sending one frame
  static constexpr int MAX_BUFFER_SIZE = 12048;

  virtual ~XSocketHandler() = default;
  // The request that logs in again, which a reconnect sends before anything else; "" when nobody
  // was logged in. Called on the transport's thread.
  virtual Bytes LoginFrame() const = 0;

  std::atomic<bool> mConnected = false;
  InputHandler mHandler;
};
