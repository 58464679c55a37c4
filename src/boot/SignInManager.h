#pragma once
#include <optional>

#include "boot/GoogleSignIn.h"
#include "shell/SingletonMono.h"

enum class LoginType : std::int32_t { None = 0, Google = 1, Facebook = 2, Apple = 3 };

// Proves to the account server who the player is.
struct LoginInforResult {
  LoginType Type = LoginType::None;
  std::string TokenOrCode;  // never logged
};

// Sign-in with an account of another service.
class SignInManager : public SingletonFreeAlive<SignInManager> {
 public:
  void InitSignIn() { InitGoogleConfig(); }
  void LoginWithGoogle();
  void LogOut();  // nothing when nobody has signed in this way

  std::function<void(const LoginInforResult&)> LoginDoneCb;
  std::function<void()> LogOutDoneCb;

  DESCRIBED_CLASS(SignInManager, Component, LoginWithGoogle)

 private:
  void InitGoogleConfig();
  void FinishGoogle(const GoogleSignIn::Result& result);

  std::optional<GoogleSignIn::Configuration> _configuration;  // none until it is set up
  std::optional<LoginInforResult> m_LoginInforResult;         // none when signed out
};
