/*
 * Switches between a login box and a register box, sends the player's credentials through
 * m_HttpSender and acts on the answers. A click goes out through the callbacks wired in OnStart;
 * the answer comes back later through ProcessKEvent, which hands it to FinishSignIn or
 * FinishRegistration by its service number. A successful registration leads back to the login
 * panel, and a successful sign-in closes the popup.
 */
#include "boot/PopupInGameSignIn.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/SettingManager.h"
#include "base/StaticData.h"
#include "engine/Json.h"
#include "net/HttpSender.h"
#include "net/IAction.h"
#include "shell/BaseScene.h"
#include "shell/OpenPopup.h"
#include "ui/popups/Toast.h"

Ref<PopupInGameSignIn> PopupInGameSignIn::ShowPanel() {
  return OpenPopup<PopupInGameSignIn>("SDK/Prefabs/PopupInGameSignIn");
}

void PopupInGameSignIn::OnStart() {
  BasePopup::OnStart();
  mBoxLogin->goRegister = WhileAlive(this, [this] { ActivePanel(PANEL_REGISTER); });
  mBoxRegister->backLogin = WhileAlive(this, [this] { ActivePanel(PANEL_LOGIN); });
  // The two login callbacks hold a copy of m_HttpSender as it is now, not this popup, so a sender
  // assigned later would not reach them.
  mBoxLogin->m_LoginAccountClickCb = [http = m_HttpSender](const auto& name, const auto& password) {
    http->Login(name, password);
  };
  mBoxLogin->m_LoginGameIdClickCb = [http = m_HttpSender](const auto& id) { http->LoginID(id); };
  ActivePanel(PANEL_LOGIN);
}

void PopupInGameSignIn::DisableAllPanel() {
  mBoxLogin->SetActive(false);
  mBoxRegister->SetActive(false);
}

void PopupInGameSignIn::ActivePanel(int panel) {
  DisableAllPanel();
  if (panel == PANEL_REGISTER) mBoxRegister->SetActive(true);
  if (panel != PANEL_LOGIN) return;
  mBoxLogin->SetActive(true);
  // On the way to another server the player has signed in before.
  if (std::exchange(StaticData::isChangeServeMode, false)) m_HttpSender->LoginAgain();
}

void PopupInGameSignIn::ProcessKEvent(int service, const Bytes* data) try {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::LOGIN:
      FinishSignIn(data ? *data : "");
      break;
    case IAction::REGISTER:
      FinishRegistration(data ? *data : "");
      break;
    // There is nothing to handle, but unlike an unknown service it still reaches HideLoading
    // below.
    case IAction::MSG_TOAST:
      break;
    default:
      return;
  }
  if (const auto& scene = Game::Instance().m_CurrentScene) scene->HideLoading();
} catch (const ReadError& error) {  // such as the page of a network that wants its own login
  Log::Error(std::string("The account server's answer cannot be read: ") + error.what());
  Toast::Tell("MSG_CANNOT_RECEIVE_DATA");
}

void PopupInGameSignIn::FinishSignIn(const std::string& account) {
  const auto json = Json::Parse(account);
  GameContext::Instance().cpTest = json["isTest"].Bool();
  // A refusal leaves the popup open for another try, yet the callback below still gets it.
  if (json["status"].Int() == HttpSender::STATUS_SUCCESS) ClosePopupNotEffect();
  CallCopy(m_ServerGameSignInDataReceiveCb, account);
}

void PopupInGameSignIn::FinishRegistration(const std::string& answer) {
  const auto json = Json::Parse(answer);
  if (json["status"].Int() != HttpSender::STATUS_SUCCESS) {
    Toast::ShowUp(json["desc"].Text());
    return;
  }
  Toast::Tell("LBL_REGISTER_SUCCESS");
  // The credentials come from the register box, not from the answer: the name at 0, the password
  // at 1.
  const auto account = mBoxRegister->GetUsernameAndPwd();
  SettingManager::SaveUsername(account[0]);
  SettingManager::SavePassword(account[1]);
  ActivePanel(PANEL_LOGIN);
}

DESCRIBE_CLASS(PopupInGameSignIn)
