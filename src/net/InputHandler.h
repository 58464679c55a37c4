#pragma once
#include <atomic>

#include "net/XPacket.h"

// Turns frames into events; runs on the thread that reads the stream.
class InputHandler {
 public:
  void processConnectStatus(int status);  // 0: nothing
  void ProcessPacket(std::string_view magic, XPacket packet);

  // How far the login of the present connection is. A toast before its answer refuses it.
  enum class Login { OPEN, REFUSED, DONE };
  Login GetLogin() const { return login_; }

 private:
  void NoteLogin(int answer);
  std::atomic<Login> login_ = Login::OPEN;
};

// How far apart the real-time frames arrive, for the scripts of the rooms. Written by the thread
// that reads the stream.
class XNetOffset {
 public:
  static void FrameArrived();
  static void resetOffset();
  static float getNetOffset() { return netOffset / 1000; }  // seconds: the largest gap
  static float getNetOffsetMax() { return netOffsetMax / 1000; }

  // In ticks of 100 ns; 0: no frame yet.
  static inline std::atomic<std::int64_t> lastTick = 0, delay = 0, highDelay = 0;
  // In milliseconds.
  static inline std::atomic<float> netOffset = 0, netOffsetMax = 0;
};
