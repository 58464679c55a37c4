/*
 * Signs a user in by two steps, first an account login over HTTP and then a game login over the
 * user's socket. The button marks this panel in the scene's controller as the one that is signing
 * in, and the answers arrive in ProcessKEvent, which acts on them only while the mark still names
 * this panel. The session from the account answer serves the game login and is then replaced by
 * the one the game returns.
 */
#include "dev/net/PanelLogin.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "dev/TypedNumber.h"
#include "dev/net/AnswerText.h"
#include "dev/net/MultiUserScene.h"
#include "dev/net/User.h"
#include "engine/Json.h"
#include "engine/Stores.h"
#include "net/HttpSender.h"
#include "proto/UserMessages.h"
#include "shell/Utils.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/Toast.h"

using Kaivern::Popup::PopupMessage;

namespace {

constexpr int kTestServerPort = 6996;

void LeaveForSignIn() { Utils::LoadScene("LoginScene", RoomType::NULL_, false); }

}  // namespace

void PanelLogin::OnCreate() {
  MonoEventHandler::OnCreate();
  controller = &MultiUserScene::Of(*this);
  user_ = gameObject().GetComponentInParents<User>();
  ip = Settings::Get("test_server", "127.0.0.1");
  // A stored port that does not read as a number gives way to the default one.
  port = TypedInt(Settings::Get("test_server_port")).value_or(kTestServerPort);
}

void PanelLogin::ShowUp(int userId) {
  SetActive(true);
  controller->curPlayerId = userId;
}

void PanelLogin::ButtonLoginClick() {
  const std::string username = Lower(Trim(m_InputUsername->GetText()));
  const std::string password = Trim(m_InputPassword->GetText());
  if (username.empty() || password.empty()) {
    Toast::ShowUp("Tài khoản hoặc mật khẩu không được để trống");
    return;
  }
  // Marked before the request goes out, so that its answer finds the mark in place.
  controller->signingIn = this;
  user_->http->Login(username, password);
  controller->BlockSend();
}

void PanelLogin::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  // Nothing here compares an answer with a user, so the mark alone decides whose it is. Without
  // this test, another user's panel would take the same answer as its own.
  if (controller->signingIn.Get() != this) return;
  switch (service) {
    case IAction::LOGIN:
      EnterGame(data ? *data : Bytes());
      break;
    case IAction::LOGIN_GAME:
      ShowUser(Parse<PbLoginGame>(data));
      break;
    case IAction::LOGIN_GAME_FAIL:
      // The callback keeps its own copy of m_DataSender, so it does not reach through this panel
      // when OK is pressed.
      PopupMessage::ShowUp("Thông báo", "Kết nối máy chủ thất bại!", "OK",
                           [session = m_DataSender] {
                             session->DisconnectSocket();
                             LeaveForSignIn();
                           });
      break;
  }
}

void PanelLogin::EnterGame(const Bytes& account) {
  controller->SetText(user_->id, AnswerText::OfHttp(account));
  const auto answer = Json::Parse(account);
  // Any other status leaves the user's session and the panel as they were.
  if (answer["status"].Int() != HttpSender::STATUS_SUCCESS) {
    Toast::ShowUp(answer["desc"].Text());
    return;
  }
  // A reference into the shared game context: the latest account answer sets the flag for the
  // whole program, not for this user alone.
  bool& isTest = GameContext::Instance().cpTest;
  isTest = answer["isTest"].Bool();
  Log::Info(std::string(" DbManager.GetInstance().isTest  = ") + (isTest ? "True" : "False"));
  user_->session = answer["sessionId"].Text();
  // The connection is started apart from this, in User::ButtonAddClick, and may have failed or
  // still be under way when the account answer comes. Then the game login is not sent.
  if (user_->socket->IsSocketConnected())
    user_->LoginGame(answer["username"].Text(), serverId);
  else
    PopupMessage::ShowUp("Thông báo", "Kết nối máy chủ thất bại, \n Kiểm tra mạng và thử lại", "OK",
                         LeaveForSignIn);
}

// From now on his commands go by the session of the game.
void PanelLogin::ShowUser(const PbLoginGame& login) {
  user_->session = login.session;
  user_->SetName(login.user->username);
  controller->SetText(user_->id, AnswerText::OfLogin(login));
  SetActive(false);
}

DESCRIBE_CLASS(PanelLogin)
