#pragma once
#include "net/XPacket.h"

// Turns frames into events; runs on the thread that reads the stream.
class InputHandler {
 public:
  void processConnectStatus(int status);  // 0: nothing
  void ProcessPacket(std::string_view magic, const XPacket& packet);
};

// How far apart the real-time frames arrive.
class XNetOffset {
 public:
  static void FrameArrived();
  static void resetOffset();
  static float getNetOffset();  // seconds: the largest gap
  static float getNetOffsetMax();
};
