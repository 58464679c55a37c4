/*
 * Serves accounts of the game itself: init and sign-out answer before the call returns, while
 * sign-in answers when the popup passes on what the server said.
 */
#include "boot/SDKInGame.h"

#include "base/Game.h"
#include "boot/PopupInGameSignIn.h"
#include "engine/Log.h"
#include "net/HttpSender.h"

namespace SDKBrumel {

namespace {

template <class Result>
Result Success() {
  Result result;
  result.isSuccess = true;
  result.message = "No error message";
  return result;
}

}  // namespace

void SDKInGame::DoInit() { DispatchResult(Success<SDKInitResult>()); }
void SDKInGame::DoSignOut() {
  // Forgotten before the dispatch, so a handler that signs in again at once starts without the old
  // login.
  Game::Instance().http->ForgetLogin();
  DispatchResult(Success<SDKSignOutResult>());
}
void SDKInGame::DeleteAccount() { DispatchResult(Success<SDKDeleteAccountResult>()); }

void SDKInGame::DoSignIn() {
  if (IsShown(_popupSignIn)) return;
  _popupSignIn = PopupInGameSignIn::ShowPanel();
  // This runs for refusals too, with isSuccess true all the same; the status inside the JSON tells
  // whether the player is in. The plain this requires that this object outlives the popup.
  _popupSignIn->m_ServerGameSignInDataReceiveCb = [this](const std::string& account) {
    auto result = Success<SDKSignInResult>();
    result.siginJSONData = account;
    DispatchResult(result);
  };
}

void SDKInGame::TrackCharacterCreate(const std::string& roleId, const std::string& name) {
  Log::Info("Character Created: " + roleId + " - " + name);
}

}  // namespace SDKBrumel
