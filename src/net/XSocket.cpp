/*
 * Wraps commands in envelopes, frames them and hands them to the present transport. A command
 * passes from SendProto through SendProtoSession to SendPacket, while a transport that reconnects
 * takes a ready frame from LoginFrame. The transport pointer and the noted login share one lock; a
 * second lock lets out one frame at a time.
 */
#include "net/XSocket.h"

#include <algorithm>
#include <utility>

#include "base/Constants.h"
#include "base/DataUtils.h"
#include "base/GameContext.h"
#include "engine/Log.h"
#include "engine/Stores.h"
#include "model/ServerModel.h"
#include "net/FrameReader.h"
#include "net/IAction.h"
#include "net/NetQueue.h"
#include "net/UniversalSocket.h"
#include "proto/WireText.h"

namespace {

constexpr float kSpinnerDelay = 0.5f;

// The values carry no names, only their places in the two lists, so the order must stay. LoginGame
// and LoginFrame both build on it.
Bytes LoginRequest(const std::string& username, int serverId, int mode, Language language) {
  return PbMethodSerializer::Serialize(
      CommonVector({serverId, mode}, {username, std::string(Constants::VERSION),
                                      std::string(Constants::OS), std::string(NameOf(language))}));
}

XPacket Envelope(int serviceId, const std::string& session, std::optional<Bytes> payload) {
  RequestData request;
  request.session = session;
  request.actions.emplace_back(serviceId, std::move(payload));
  return XPacket(PbMethodSerializer::Serialize(request));
}

}  // namespace

XSocket::XSocket() = default;
// The transport keeps a reference to this session, so it is closed before the members go.
XSocket::~XSocket() { DisconnectSocket(); }

void XSocket::Connect() {
  const auto& server = GameContext::Instance().m_ServerGame;
  Connect(server->address, server->port);
}

void XSocket::Connect(const std::string& host, int port) {
  const auto transport = std::make_shared<UniversalSocket>(*this);
  // Before it connects: what the screens send when they hear of it goes out on it.
  Replace(transport);
  transport->Connect(host, port);
}

bool XSocket::IsSocketConnected() const { return Transport() && mConnected; }

void XSocket::DisconnectSocket() { Replace(nullptr); }

std::shared_ptr<XRawSocket> XSocket::Transport() const {
  const std::lock_guard guard(lock_);
  return mSocket;
}

// After the swap the parameter holds the old transport, or null when there was none to close.
// Close runs with the lock released, so LoginFrame on the transport's thread can still take it.
void XSocket::Replace(std::shared_ptr<XRawSocket> transport) {
  {
    const std::lock_guard guard(lock_);
    mSocket.swap(transport);
  }
  if (!transport) return;
  transport->Close();
  NetQueue::ForgetConnection();
}

void XSocket::SendPacket(const XPacket& packet) {
  // The copied pointer keeps the transport alive during Send, even if another thread replaces it
  // meanwhile.
  const auto transport = Transport();
  if (!transport || !mConnected) return;
  const std::lock_guard guard(sending_);
  try {
    transport->Send(parseBodyData(packet));
  } catch (const std::exception& error) {
    // A failure ends here: the frame is lost and the caller is not told.
    Log::Warning("-------- Error when send data: " + std::string(error.what()));
    Log::Warning("-------- " + Log::StackTrace());
  }
}

void XSocket::SendProto(int serviceId, std::optional<Bytes> payload) {
  SendProtoSession(serviceId, GameContext::Instance().m_Session, std::move(payload));
}

void XSocket::SendProtoSession(int serviceId, const std::string& session,
                               std::optional<Bytes> payload) {
  // SendPacket tests this too; here it keeps a dropped command out of the log and from raising the
  // spinner.
  if (!IsSocketConnected()) return;
  LogTraffic("sent", serviceId, payload ? &*payload : nullptr);
  if (!CheckServiceBlockLoading(serviceId)) NetQueue::showSpinner(kSpinnerDelay);
  SendPacket(Envelope(serviceId, session, std::move(payload)));
}

Bytes XSocket::parseBodyData(const XPacket& packet) {
  return FrameOf(packet.header, packet.body ? *packet.body : std::string_view());
}

Bytes XSocket::Selialize(const FormatValue& value) { return DataUtils::Selialize(value); }

void XSocket::LogTraffic(std::string_view way, int serviceId, const Bytes* data) {
  if (Settings::Get("log_traffic").empty() || std::ranges::count(IAction::noDebug, serviceId))
    return;
  const bool isSecret = std::ranges::count(IAction::secret, serviceId) > 0;
  // Appended after formatting, so braces in a payload are not taken for placeholders. Without a
  // payload nothing follows the service id.
  const std::string values = isSecret ? " (secret)" : data ? " " + WireText(*data) : "";
  Log::Info(Format("{0} {1}", way, serviceId) + values);
}

bool XSocket::CheckServiceBlockLoading(int serviceId) {
  switch (serviceId) {
    case IAction::LOGIN_GAME:
    case IAction::PING_GAME:
    case IAction::INIT_MAP:
    case IAction::JOIN_MAP:
    case IAction::TABLE_STATE:
    case IAction::CLIENT_INPUT:
    case IAction::REVIVE_PLAYER:
    case IAction::CHANGE_AUTO_MODE:
    case IAction::INIT_BOSS:
    case IAction::PING_IDLE:
    case IAction::FARM_PING:
      return true;
    // A command that is not listed above raises the spinner when it is sent.
    default:
      return false;
  }
}

void XSocket::LoginGame(const std::string& username, int serverId, int mode) {
  SendProto(IAction::LOGIN_GAME,
            LoginRequest(username, serverId, mode, Constants::DEFAULT_LANGUAGE));
}
void XSocket::UpdateNextDay() { SendProto(IAction::UPDATE_NEXT_DAY); }
void XSocket::SendPingIdle() { SendProto(IAction::PING_IDLE); }

// Copies the values under the lock because LoginFrame reads them on the transport's thread. Later
// changes in GameContext count only after another call.
void XSocket::RememberLogin() {
  const GameContext& context = GameContext::Instance();
  const std::lock_guard guard(lock_);
  login_.session = context.m_Session;
  login_.username = context.m_Username;
  login_.serverId = context.m_ServerGame ? context.m_ServerGame->id : 0;
  login_.language = Constants::DEFAULT_LANGUAGE;
}

Bytes XSocket::LoginFrame() const {
  const std::lock_guard guard(lock_);
  const auto& [session, username, serverId, language] = login_;
  if (username.empty()) return {};
  return parseBodyData(
      Envelope(IAction::LOGIN_GAME, session, LoginRequest(username, serverId, 0, language)));
}
