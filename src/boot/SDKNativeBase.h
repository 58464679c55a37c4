#pragma once
#include "boot/QvexNativeDataProcessor.h"
#include "boot/SDKGameBase.h"

namespace SDKQvex {

// Accounts of a publisher's native service: what that tells comes as results.
class SDKNativeBase : public SDKBrumel::SDKGameBase {
 public:
  explicit SDKNativeBase(const SDKBrumel::SDKActionResultHandler& handler) : SDKGameBase(handler) {
    QvexNativeDataProcessor::Instance()->NativeDataReceivedCb = handler;
  }
};

}  // namespace SDKQvex
