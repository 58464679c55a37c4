#pragma once
#include "boot/SDKGameBase.h"

namespace SDKBrumel {

// The one way to the accounts, whoever keeps them. Answers go to the handlers, some of them before
// the call returns.
class SDKManager {
 public:
  static SDKManager& Instance();

  void SDKDoInit();
  void SDKDoSignIn();
  void SDKDoSignOut();
  void SDKDeleteAccount();
  void SDKTrackCharacterCreate(const std::string& roleId, const std::string& roleName);
  void SDKTrackServerEnter(const std::string& roleId, const std::string& serverId);
  void SDKTrackVipAchieve(const std::string& roleId, const std::string& vipLevel);
  void SDKTrackTutorialComplete();

  std::function<void(const SDKInitResult&)> SDKInitResultHandler;
  std::function<void(const SDKSignInResult&)> SDKSignInResultHandler;
  std::function<void(const SDKSignOutResult&)> SDKSignOutResultHandler;
  std::function<void(const SDKDeleteAccountResult&)> SDKDeleteAccountResultHandler;

  void OnSDKActionResultReceived(const SDKActionResult& result);

 private:
  SDKManager();
  std::unique_ptr<SDKGameBase> SDKGame;
};

}  // namespace SDKBrumel
