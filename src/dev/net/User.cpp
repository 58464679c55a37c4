/*
 * Keeps one account's socket, HTTP sender and session, and connects the socket on another thread.
 * ButtonAddClick opens the login panel and starts the connection at the same time; the panel later
 * calls LoginGame and SetName as the answers come in. The panel also sets the session, which then
 * goes out with each command of SendProto. Reloading, quitting and destruction all end in
 * Disconnect.
 */
#include "dev/net/User.h"

#include "base/Constants.h"
#include "dev/net/MultiUserScene.h"
#include "dev/net/PanelLogin.h"
#include "engine/Log.h"
#include "net/HttpSender.h"

void User::OnCreate() {
  socket = Make<XSocket>();
  http = Make<HttpSender>();
}

void User::ButtonAddClick() {
  goLogin->ShowUp(id);
  if (socket->IsSocketConnected() || IsConnecting()) return;
  try {
    // The arguments are copied into the task, so the thread does not touch this User. An earlier
    // attempt has ended by now, as IsConnecting was false, so replacing its future does not block.
    // std::async throws system_error when no thread can be started.
    threadConnect =
        std::async(std::launch::async, ConectNetwork, socket, goLogin->ip, goLogin->port);
  } catch (const std::system_error& error) {
    Log::Error(std::string("fail ") + error.what());
  }
}

// Runs on a thread of its own, which may outlive the slot's wish to connect.
void User::ConectNetwork(const Ptr<XSocket>& socket, const std::string& ip, int port) {
  socket->Connect(ip, port);
  if (!socket->IsSocketConnected()) Log::Warning("Connect fail");
}

bool User::IsConnecting() const {
  // wait_for needs a future with a task behind it, hence valid() first. Waiting for zero seconds
  // only asks for the state and does not hold up the caller.
  return threadConnect.valid() &&
         threadConnect.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
}

void User::Disconnect() {
  // The socket goes first, because dropping a future of std::async blocks until its task has
  // ended.
  socket->DisconnectSocket();
  threadConnect = {};  // waits for its end, which is near
}

void User::ButtonIconClick() {
  MultiUserScene::Of(*this).curPlayerId = id;
  goSendData->SetActive(true);
}

void User::LoginGame(const std::string& username, int serverId) {
  const CommonVector login({serverId},
                           {username, std::string(Constants::VERSION), std::string(Constants::OS),
                            std::string(NameOf(Constants::DEFAULT_LANGUAGE))});
  SendProto(IAction::LOGIN_GAME, PbMethodSerializer::Serialize(login));
}

void User::SetName(const std::string& name) {
  textName->SetText(name);
  goAdd->SetActive(false);
  goIcon->SetActive(true);
}

void User::SendProto(int service, std::optional<Bytes> payload) {
  socket->SendProtoSession(service, session, std::move(payload));
}

void User::Reload() {
  goAdd->SetActive(true);
  goIcon->SetActive(false);
  Disconnect();
}

DESCRIBE_CLASS(User)
