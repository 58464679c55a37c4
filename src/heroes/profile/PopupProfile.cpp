/*
 * Runs the player's own profile: its buttons open the editing popups, and their results come back
 * to redraw the card. A new name or look returns through callbacks that are passed on to whoever
 * opened the profile, while a new introduction is read from the answer itself. Changing server is
 * a longer path: the server is asked for leave, ChooseServer offers the list, and SwitchTo records
 * the target and loads the login scene. Logging out clears the flags of that path first.
 */
#include "heroes/profile/PopupProfile.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/SettingManager.h"
#include "base/StaticData.h"
#include "base/TimeUtils.h"
#include "boot/BoxServers.h"
#include "boot/PopupSelectServer.h"
#include "boot/SDKManager.h"
#include "boot/SignInManager.h"
#include "engine/World.h"
#include "heroes/profile/PopupChange.h"
#include "heroes/profile/PopupProfileChangeClother.h"
#include "model/UserModel.h"
#include "shell/BaseScene.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/popups/PopupDevMessage.h"
#include "ui/popups/PopupSavingMode.h"
#include "ui/popups/PopupSetting.h"
#include "ui/popups/Toast.h"

using Kaivern::Login::BoxServers;
using Kaivern::Login::PopupSelectServer;

namespace {

// Nine taps only count; the tenth opens the box and starts the count anew. The pause is measured
// from the last tap, not the first.
constexpr int kDevTaps = 10;
constexpr float kDevPause = 5;

// Sets both flags at once, so that they do not drift apart.
void SetServerSwitch(bool isOn) {
  PopupProfile::NeedProcessChangeServer = StaticData::isChangeServeMode = isOn;
}

// The list is that of the sign-in; since then the player has a name, another level or look.
void RenewServer() {
  const auto& context = GameContext::Instance();
  const auto& server = context.m_ServerGame;
  const auto& user = context.mUser;
  if (!server) return;
  server->recentLogin = true;
  server->screenName = user->screenName;
  server->level = user->level;
  // Without an avatar in the user record the entry keeps the look it had.
  if (user->avatar) server->avatar = *user->avatar;
}

// The login scene signs in by itself and proposes the account's last server.
void SwitchTo(const Ptr<ServerModel>& server) {
  const auto& context = GameContext::Instance();
  SettingManager::SaveLastLoginServerName(server->name);
  SetServerSwitch(true);
  // The target is stored before the socket is dropped, because ProcessKEvent consults it when a
  // connection succeeds.
  StaticData::m_SwitchingServerData = Make<SwitchServerData>(server, context.m_Username);
  // Choosing the server already in use keeps its connection, though the login scene is loaded all
  // the same.
  if (!context.m_ServerGame || server->index != context.m_ServerGame->index)
    Game::Instance().session->DisconnectSocket();
  Utils::LoadScene("LoginScene", RoomType::NULL_, false);
}

}  // namespace

Ref<PopupProfile> PopupProfile::ShowUp(const Ptr<UserModel>& user) {
  const auto popup = OpenPopup<PopupProfile>("Profile/Prefabs/PopupProfileMe");
  if (popup) popup->SetData(user ? user : GameContext::Instance().mUser);
  return popup;
}

void PopupProfile::ButtonChangeNameClick() {
  // PopupChangeName may fail to open, so the callback is attached only to a real popup. ShowName
  // then redraws the card and tells the opener of this profile.
  if (const auto popup = PopupChangeName::ShowUp())
    popup->m_RenameSuccessCb = WhileAlive(this, &PopupProfile::ShowName);
}

void PopupProfile::ShowName(std::string name) {
  card->SetName(name);
  CallCopy(m_RenameSuccCb, name);
}

void PopupProfile::ButtonChangeIntroClick() { PopupChangeIntro::ShowUp(); }

void PopupProfile::ButtonChannelClick() { PopupChangeChanel::ShowUp(); }

void PopupProfile::ButtonWardrobeClick() {
  if (const auto popup = PopupProfileChangeClother::ShowUp())
    popup->m_CbChangeAvatar = WhileAlive(this, &PopupProfile::ShowLook);
}

// Reads the look from mUser, which the wardrobe has already updated when it calls this. Only the
// avatar is redrawn; the rest of the card stays.
void PopupProfile::ShowLook() {
  card->SetLook(*GameContext::Instance().mUser);
  CallCopy(m_ChangeAvatarCb);
}

void PopupProfile::ButtonSettingClick() { Kaivern::Popup::PopupSetting::ShowUp(this); }

void PopupProfile::ButtonPowerSavingClick() {
  ClosePopup();
  Kaivern::Popup::PopupSavingMode::ShowUp();
}

void PopupProfile::ButtonLogoutClick() {
  SetServerSwitch(false);
  auto& sdk = SDKBrumel::SDKManager::Instance();
  // The handler is in place before SDKDoSignOut starts, so even an immediate result finds it. It
  // captures nothing of this popup and therefore does not depend on the popup still being there.
  sdk.SDKSignOutResultHandler = [](const auto& result) {
    if (result.isSuccess)
      Utils::LogOut();
    else
      Toast::ShowUp("Logout Failed");
  };
  SignInManager::Instance()->LogOut();
  sdk.SDKDoSignOut();
}

void PopupProfile::ButtonDevClick() {
  // Each tap renews the time, so the series may last longer than kDevPause as long as no single
  // gap does.
  m_TimeCheckDevPanel = TimeUtils::CurrentTimeMillis();
  if (++m_NumOpenDevPanel < kDevTaps) return;
  m_NumOpenDevPanel = 0;
  PopupDevMessage::ShowUp();
}

void PopupProfile::ChangeAlphaPopup(float alpha) {
  gameObject().GetOrAddComponent<CanvasGroup>()->SetAlpha(alpha);
}

void PopupProfile::OnFrame() {
  if (m_NumOpenDevPanel > 0 && TimeUtils::AfterTime(m_TimeCheckDevPanel, kDevPause))
    m_NumOpenDevPanel = 0;
}

// The entry of the current server is renewed before the list opens. SwitchTo is a free function,
// so the selection does not need this popup to live on.
void PopupProfile::ChooseServer(bool isAllowed) {
  if (!isAllowed) return Toast::Tell("MSG_CANNOT_CHANGE_SERVER");
  RenewServer();
  if (const auto popup = PopupSelectServer::ShowUp(BoxServers::m_LstServerInfo))
    popup->m_ServerSelectedCb = SwitchTo;
}

void PopupProfile::ProcessKEvent(int service, const Bytes* data) {
  BaseProfile::ProcessKEvent(service, data);
  const auto& scene = Game::Instance().m_CurrentScene;
  switch (service) {
    case IAction::CHANGE_SERVER:
      // A first number of 1 means that the change is allowed. An answer that comes after HasLeft
      // turns true is dropped, so no server list opens from a profile that was left.
      if (!HasLeft()) ChooseServer(Parse<CommonVector>(data).aLong[0] == 1);
      break;
    case IAction::CHANGE_INTRO:
      // The introduction popup has no callback; the card hears the same answer and takes the text
      // from it, without waiting for mUser to be updated.
      card->SetIntro(Parse<CommonVector>(data).aString[0]);
      break;
    case IAction::CONNECT_SOCKET_SUCCESS:
      if (scene) scene->HideLoading();
      // A lost connection that was found again changes nothing.
      if (!GameContext::Instance().m_ServerGame)
        Toast::Tell("MSG_NOT_HAVE_ANY_SERVER");
      else if (StaticData::m_SwitchingServerData && World::SceneName() != "LoginScene")
        World::LoadScene("LoginScene");
      break;
    case IAction::CONNECT_SOCKET_FAIL:
      if (scene) scene->HideLoading();
      break;
  }
}

DESCRIBE_CLASS(PopupProfile)

const bool isPopupProfileKnown =
    Screens::PopupProfile.LeadsTo([](const auto& user, const auto& renamed, const auto& dressed) {
      // ShowUp fills the card before the callbacks are attached, so they hear only of later
      // changes.
      const auto popup = PopupProfile::ShowUp(user);
      if (popup) {
        popup->m_RenameSuccCb = renamed;
        popup->m_ChangeAvatarCb = dressed;
      }
      return popup;
    });
