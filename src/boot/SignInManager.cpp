/*
 * Runs the Google sign-in from configuration to callback. LoginWithGoogle sets the configuration
 * up on first use and passes FinishGoogle as the callback; success stores the result that LogOut
 * later tests and clears. Cancelled and faulted attempts are logged and do not reach LoginDoneCb.
 */
#include "boot/SignInManager.h"

#include "engine/Stores.h"

void SignInManager::InitGoogleConfig() {
  _configuration.emplace().WebClientId = Settings::Get("google_client");
}

void SignInManager::LoginWithGoogle() {
  if (!_configuration) InitGoogleConfig();
  GoogleSignIn::service->SignIn(*_configuration, WhileAlive(this, &SignInManager::FinishGoogle));
}

void SignInManager::FinishGoogle(const GoogleSignIn::Result& result) {
  switch (result.status) {
    case GoogleSignIn::Status::CANCELLED:
      return Log::Error("Cancelled: " + result.error);
    case GoogleSignIn::Status::FAULTED:
      return Log::Error("Faulted: " + result.error);
    case GoogleSignIn::Status::SUCCEEDED:
      Log::Info(
          Format("User signed in successfully: {0} ({1})", result.displayName, result.userId));
      m_LoginInforResult = {LoginType::Google, result.authCode};
      CallCopy(LoginDoneCb, *m_LoginInforResult);
  }
}

void SignInManager::LogOut() {
  if (!m_LoginInforResult) return;
  GoogleSignIn::service->SignOut();
  GoogleSignIn::service->Disconnect();
  // Cleared before the callback, so a LogOut from within it returns at once.
  m_LoginInforResult.reset();
  CallCopy(LogOutDoneCb);
}

DESCRIBE_CLASS(SignInManager)
