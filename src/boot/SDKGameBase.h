#pragma once
#include "boot/SDKActionResult.h"

namespace SDKBrumel {

// Where accounts come from. Every answer goes to the handler given at construction.
class SDKGameBase {
 public:
  explicit SDKGameBase(SDKActionResultHandler handler)
      : _sdkActionResultHandler(std::move(handler)) {}
  virtual ~SDKGameBase() = default;

  virtual void DoInit() = 0;
  virtual void DoSignIn() = 0;
  virtual void DoSignOut() = 0;
  virtual void DeleteAccount() = 0;
  // For the statistics of a publisher.
  virtual void TrackCharacterCreate(const std::string& /*roleId*/, const std::string& /*name*/) {}
  virtual void TrackServerEnter(const std::string& /*roleId*/, const std::string& /*serverId*/) {}
  virtual void TrackVipAchieve(const std::string& /*roleId*/, const std::string& /*vipLevel*/) {}
  virtual void TrackTutorialComplete() {}

 protected:
  void DispatchResult(const SDKActionResult& result) const {
    CallCopy(_sdkActionResultHandler, std::cref(result));
  }

 private:
  SDKActionResultHandler _sdkActionResultHandler;
};

}  // namespace SDKBrumel
