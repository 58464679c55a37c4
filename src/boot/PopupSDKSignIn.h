#pragma once
#include "shell/MonoEventHandler.h"

// The place where a publisher's own sign-in shows; this client has none.
class PopupSDKSignIn : public MonoEventHandler {
 public:
  static Ref<PopupSDKSignIn> ShowPanel();

  std::function<void(const std::string&)> ServerGameSignInDataReceiveCb;  // the account as JSON

  DESCRIBED_CLASS(PopupSDKSignIn, MonoEventHandler)
};
