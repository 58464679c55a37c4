#pragma once
#include "engine/Use.h"

namespace SDKBrumel {

// The names of what an account service does.
struct SDKAction {
  static constexpr std::string_view INIT_SDK = "init_sdk";
  static constexpr std::string_view SIGN_IN = "sign_in";
  static constexpr std::string_view SIGN_OUT = "sign_out";
  static constexpr std::string_view DELETE_ACCOUNT = "delete_account";
};

// What came of one action; each kind has its own class.
struct SDKActionResult {
  explicit SDKActionResult(std::string_view action) : actionId(action) {}
  virtual ~SDKActionResult() = default;

  std::string actionId;
  bool isSuccess = false;
  std::string message;
};
struct SDKInitResult : SDKActionResult {
  SDKInitResult() : SDKActionResult(SDKAction::INIT_SDK) {}
};
struct SDKSignInResult : SDKActionResult {
  SDKSignInResult() : SDKActionResult(SDKAction::SIGN_IN) {}
  std::string siginJSONData;  // the account, as the HTTP API tells it
};
struct SDKSignOutResult : SDKActionResult {
  SDKSignOutResult() : SDKActionResult(SDKAction::SIGN_OUT) {}
};
struct SDKDeleteAccountResult : SDKActionResult {
  SDKDeleteAccountResult() : SDKActionResult(SDKAction::DELETE_ACCOUNT) {}
};

using SDKActionResultHandler = std::function<void(const SDKActionResult&)>;

}  // namespace SDKBrumel
