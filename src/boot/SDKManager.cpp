/*
 * Gives the game a single entry to the account calls and sorts their results by type. A call is
 * logged and passed to SDKGame; the result comes back through the lambda given at construction to
 * OnSDKActionResultReceived, which picks the handler of that kind. SDKInGame answers SDKDoInit and
 * SDKDoSignOut during the call, so their handlers have to be set before it.
 */
#include "boot/SDKManager.h"

#include "boot/SDKInGame.h"
#include "engine/Log.h"

namespace SDKBrumel {

namespace {

// Whether the result is of that kind; it then goes to the handler.
template <class Result>
bool Take(const SDKActionResult& result, const std::function<void(const Result&)>& handler) {
  const auto* own = dynamic_cast<const Result*>(&result);
  // A missing handler is no error: the result is dropped and still counts as taken.
  if (own && handler) handler(*own);
  return own;
}

}  // namespace

SDKManager& SDKManager::Instance() {
  // Allocated once and not deleted, so the this held by the lambda below stays valid until the
  // process ends.
  static auto& instance = *new SDKManager;
  return instance;
}

SDKManager::SDKManager()
    : SDKGame(std::make_unique<SDKInGame>(
          [this](const SDKActionResult& result) { OnSDKActionResultReceived(result); })) {
  Log::Info("------ SDK: accounts of the game itself");
}

void SDKManager::OnSDKActionResultReceived(const SDKActionResult& result) {
  // The chain stops at the first match. A sign-out result fails the first two tests, matches the
  // third and skips the last; the error is for a kind outside these four.
  const bool isKnown = Take(result, SDKInitResultHandler) || Take(result, SDKSignInResultHandler) ||
                       Take(result, SDKSignOutResultHandler) ||
                       Take(result, SDKDeleteAccountResultHandler);
  if (!isKnown) Log::Error("--- Error: UnHandler sdk action: " + result.actionId);
}

void SDKManager::SDKDoInit() {
  Log::Info("------- SDK call: InitSDK");
  SDKGame->DoInit();
}

void SDKManager::SDKDoSignIn() {
  Log::Info("------ SDK call: SignIn");
  SDKGame->DoSignIn();
}

void SDKManager::SDKDoSignOut() {
  Log::Info("------ SDK call: SignOut");
  SDKGame->DoSignOut();
}

void SDKManager::SDKDeleteAccount() {
  Log::Info("------ SDK call: DeleteAccount");
  SDKGame->DeleteAccount();
}

void SDKManager::SDKTrackCharacterCreate(const std::string& roleId, const std::string& roleName) {
  Log::Info("------ SDK call: Track character create");
  Log::Info("------ RoleId: " + roleId + " - RoleName: " + roleName);
  SDKGame->TrackCharacterCreate(roleId, roleName);
}

void SDKManager::SDKTrackServerEnter(const std::string& roleId, const std::string& serverId) {
  Log::Info("------ SDK call: Track server enter");
  Log::Info("------ RoleId: " + roleId + " - ServerId: " + serverId);
  // SDKInGame keeps the empty base version of this, as of the VIP and tutorial calls, so the log
  // lines are the whole effect.
  SDKGame->TrackServerEnter(roleId, serverId);
}

void SDKManager::SDKTrackVipAchieve(const std::string& roleId, const std::string& vipLevel) {
  Log::Info("------ SDK call:Track vip achieve");
  Log::Info("------ RoleId:" + roleId + " - VipLevel:" + vipLevel);
  SDKGame->TrackVipAchieve(roleId, vipLevel);
}

void SDKManager::SDKTrackTutorialComplete() {
  Log::Info("------ SDK call:Track tutorial complete");
  SDKGame->TrackTutorialComplete();
}

}  // namespace SDKBrumel
