/*
 * Shows the chosen game server and runs one connection attempt at a time to it. SelectServer puts
 * the choice into GameContext, from where ButtonEnterClick and CallLogin take it. Entering starts
 * a thread that opens the socket and watches it, and the outcome arrives as an event in
 * ProcessKEvent, which logs in or opens the box again. canLogin bars a second attempt until a
 * failure or a toast sets it back.
 */
#include "boot/BoxServers.h"

#include <algorithm>
#include <condition_variable>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SettingManager.h"
#include "boot/PopupSelectServer.h"
#include "boot/SignInManager.h"
#include "config/DbManager.h"
#include "engine/Input.h"
#include "net/IAction.h"
#include "shell/BaseScene.h"
#include "shell/Utils.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/Toast.h"

using Kaivern::Popup::PopupMessage;
using namespace std::chrono_literals;

namespace Kaivern::Login {

namespace {

// The longest wait has to be a multiple of the step, because the loop tests for equality: 40 steps
// of 100 ms reach 4000 ms exactly.
constexpr auto kBetweenLooks = 100ms, kLongestWait = 4000ms;
constexpr std::string_view kOwnChannel = "qvex";

bool IsInMaintenance(const ServerModel& server) {
  return DbManager::GetInstance()->GetConfigAwakeClient()->maintenance == 1 && server.id > 0 &&
         SettingManager::GetCp() == kOwnChannel;
}

Ptr<ServerModel> Preselect(const List<Ptr<ServerModel>>& servers) {
  const auto last = SettingManager::GetLastLoginServerName();
  // Searched from the end, so the later of two servers with the same name wins. Without a match
  // the first one with a level above 0 is taken, else the first of all, which is why the list must
  // not be empty.
  const auto named = std::ranges::find(servers.rbegin(), servers.rend(), last, &ServerModel::name);
  if (named != servers.rend()) return *named;
  const auto played = std::ranges::find_if(servers, [](const auto& s) { return s->level > 0; });
  if (played == servers.end()) return servers[0];
  Log::Info("------- Set to server has character");
  return *played;
}

}  // namespace

void BoxServers::SetListServer(const List<Ptr<ServerModel>>& servers) {
  if (servers.empty()) {
    Toast::Tell("MSG_NOT_HAVE_ANYSERVER_OPEN");
    return;
  }
  m_LstServerInfo = servers;
  SelectServer(Preselect(servers));
}

void BoxServers::SelectServer(const Ptr<ServerModel>& server) {
  if (!server) return;
  GameContext::Instance().m_ServerGame = server;
  m_TextServerName->SetText(server->name);
  m_GoTagNew->SetActive(server->newServer);
  if (const auto* look = ServerLook::Of(server->status)) {
    m_ImgStatus->SetSprite(look->Dot());
    m_TextServerStatus->SetText(Label(look->text));
    m_TextServerStatus->SetColor(look->color);
  }
  // Saved at each choice, Preselect's own included, so the next visit starts from it.
  SettingManager::SaveLastLoginServerName(server->name);
}

void BoxServers::OnFrame() {
  // With a message open, Return doesn't enter the game behind it.
  if (canLogin && Input::WasPressed(Key::RETURN) && !FindComponent<PopupMessage>())
    ButtonEnterClick();
}

void BoxServers::ButtonEnterClick() {
  const auto& server = GameContext::Instance().m_ServerGame;
  if (!server) {
    Toast::Tell("MSG_NOT_HAVE_ANY_SERVER");
    return;
  }
  if (IsInMaintenance(*server)) {
    PopupMessage::Notify(Label("MSG_MAINTENANCE_NOTI"), "LBL_BACK",
                         WhileAlive(this, &BoxServers::ButtonBackClick));
    return;
  }
  if (!canLogin) return;
  canLogin = false;
  Utils::CloseAllPopupActive();  // the list of servers: from now on this one counts
  // Every attempt ends with an event of its own connection.
  m_DataSender->DisconnectSocket();
  // std::jthread copies its arguments, so choosing another server later can't change the address
  // under the running thread.
  threadConnect = std::jthread(ConectNetwork, m_DataSender, server->address, server->port);
  if (const auto& scene = Game::Instance().m_CurrentScene) scene->ShowLoading();
  SetActive(false);
}

// Runs on a thread of its own. A connection that is up tells so by itself.
void BoxServers::ConectNetwork(std::stop_token stop, const Ptr<XSocket>& session,
                               const std::string& address, int port) {
  session->Connect(address, port);
  std::mutex mutex;
  std::unique_lock lock(mutex);
  std::condition_variable_any sleep;
  for (auto waited = 0ms; !session->IsSocketConnected(); waited += kBetweenLooks) {
    if (waited == kLongestWait) return Game::ProcessKEvent(IAction::CONNECT_SOCKET_FAIL);
    const auto isStopped = [&] { return stop.stop_requested(); };
    // Nobody notifies this condition; it is a sleep that a stop request cuts short. A stopped
    // attempt returns without reporting a failure.
    if (sleep.wait_for(lock, stop, kBetweenLooks, isStopped)) return;
  }
}

void BoxServers::CallLogin() {
  const auto& context = GameContext::Instance();
  m_DataSender->LoginGame(context.m_Username, context.m_ServerGame->id, 0);
}

void BoxServers::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  switch (service) {
    case IAction::CONNECT_SOCKET_SUCCESS:
      // A session that has found a lost connection again logs in by itself.
      if (threadConnect.joinable()) CallLogin();
      // Assigning an empty jthread asks the old one to stop and joins it. It comes after the
      // joinable test, which tells an attempt begun here from a connection found again.
      threadConnect = {};
      break;
    case IAction::CONNECT_SOCKET_FAIL:
      threadConnect = {};
      [[fallthrough]];
    case IAction::MSG_TOAST:  // the server may have refused the login
      canLogin = true;
      SetActive(true);
      break;
    default:
      // Other events leave the loading display as it is.
      return;
  }
  if (const auto& scene = Game::Instance().m_CurrentScene) scene->HideLoading();
}

void BoxServers::ButtonSelectServerClick() {
  if (const auto popup = PopupSelectServer::ShowUp(m_LstServerInfo))
    popup->m_ServerSelectedCb = WhileAlive(this, &BoxServers::SelectServer);
}

void BoxServers::ButtonBackClick() {
  // The context is emptied before the callback, because the way back to the sign-in puts the
  // device id into it again.
  GameContext::Instance().ClearData();
  SignInManager::Instance()->LogOut();
  CallCopy(cb_showLogin);
}

void BoxServers::OnDestroy() {
  // Ends the waiting for a connection that nobody wants any more.
  if (threadConnect.joinable()) m_DataSender->DisconnectSocket();
  threadConnect = {};
  MonoEventHandler::OnDestroy();
}

DESCRIBE_CLASS(BoxServers)

}  // namespace Kaivern::Login
