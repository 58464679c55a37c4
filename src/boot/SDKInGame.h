#pragma once
#include "boot/SDKGameBase.h"

class PopupInGameSignIn;

namespace SDKBrumel {

// Accounts of the game itself, with a sign-in popup of its own.
class SDKInGame : public SDKGameBase {
 public:
  using SDKGameBase::SDKGameBase;

  void DoInit() override;
  void DoSignIn() override;  // opens the popup, unless it is open
  void DoSignOut() override;
  void DeleteAccount() override;
  void TrackCharacterCreate(const std::string& roleId, const std::string& name) override;

 private:
  Ref<PopupInGameSignIn> _popupSignIn;
};

}  // namespace SDKBrumel
