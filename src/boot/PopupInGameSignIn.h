#pragma once
#include "boot/BoxLogin.h"
#include "boot/BoxRegister.h"
#include "shell/BasePopup.h"

// Signs in to an account of the game, or makes one.
class PopupInGameSignIn : public BasePopup {
 public:
  enum Panel : std::int32_t { PANEL_LOGIN = 0, PANEL_REGISTER = 1 };

  static Ref<PopupInGameSignIn> ShowPanel();
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  void ActivePanel(int panel);
  void DisableAllPanel();

  // Gets every answer of a sign-in, refusals too: the account as JSON.
  std::function<void(const std::string&)> m_ServerGameSignInDataReceiveCb;

  DESCRIBED_CLASS(PopupInGameSignIn, BasePopup, mBoxLogin, mBoxRegister)

 private:
  void FinishSignIn(const std::string& account);
  void FinishRegistration(const std::string& answer);

  Ref<Kaivern::Login::BoxLogin> mBoxLogin;
  Ref<Kaivern::Login::BoxRegister> mBoxRegister;
};
