/*
 * Sorts frames by their magic: a table state becomes an event at once, while a batch of commands
 * is stripped of the client's own ids, read for the outcome of the login and then queued as one
 * packet. The gaps between table states feed the offset that scripts read. An exception on the way
 * is logged and ends the handling of that packet alone.
 */
#include "net/InputHandler.h"

#include <chrono>

#include "base/Game.h"
#include "engine/Log.h"
#include "net/IAction.h"
#include "net/NetQueue.h"
#include "net/XSocket.h"
#include "proto/Envelopes.h"

namespace {

// What only the client tells itself; no server may.
bool IsOwnEvent(int id) {
  switch (id) {
    case IAction::LOGIN_REQUIRE:
    case IAction::CONNECT_SOCKET_SUCCESS:
    case IAction::CONNECT_SOCKET_FAIL:
    case IAction::TABLE_STATE:
    case IAction::RECONNECT_STATUS:
    case IAction::TUTORIAL_ACTION:
      return true;
    default:
      return id < 0;
  }
}

using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;
constexpr float kTicksInMillisecond = 10'000;

}  // namespace

void InputHandler::processConnectStatus(int status) {
  if (status == 0) return;
  login_ = Login::OPEN;
  Game::ProcessKEvent(IAction::CONNECT_SOCKET_SUCCESS);
}

// A toast counts only while the login is open, so one that follows LOGIN_GAME leaves DONE in
// place. LOGIN_GAME itself counts in every state and turns REFUSED into DONE.
void InputHandler::NoteLogin(int answer) {
  if (answer == IAction::LOGIN_GAME) login_ = Login::DONE;
  if (answer == IAction::MSG_TOAST && login_ == Login::OPEN) login_ = Login::REFUSED;
}

void InputHandler::ProcessPacket(std::string_view magic, XPacket packet) try {
  if (magic == IAction::MAGIC_IN_PUT) {
    XNetOffset::FrameArrived();
    Game::ProcessKEvent(IAction::TABLE_STATE, std::move(packet.body));
  } else if (magic == IAction::MAGIC_OUT_GAME) {
    auto actions = XSocket::parse<ResponseData>(&packet.body.value()).aAction;
    std::erase_if(actions, [](const PbAction& action) {
      const bool isRefused = IsOwnEvent(action.actionId);
      if (isRefused) Log::Warning("refused a command of the server: " + Decimal(action.actionId));
      return isRefused;
    });
    // Must come before the move below, which gives the list away. It also means that the login
    // state is already set when the main thread takes the event.
    for (const auto& action : actions) NoteLogin(action.actionId);
    NetQueue::ReceivePacket(std::move(actions));
  } else {
    Log::Error("Sai cau truc");
  }
} catch (const std::exception& error) {
  Log::Warning(error.what());
}

void XNetOffset::FrameArrived() {
  const auto now =
      std::chrono::duration_cast<Ticks>(std::chrono::steady_clock::now().time_since_epoch())
          .count();
  delay = lastTick == 0 ? 0 : now - lastTick;
  lastTick = now;
  // Only a new largest gap goes further: 1,500,000 ticks after a highest of 900,000 make netOffset
  // 150 ms.
  if (delay <= highDelay) return;
  highDelay = delay.load();
  netOffset = static_cast<float>(delay) / kTicksInMillisecond;
}

void XNetOffset::resetOffset() {
  lastTick = 0;
  highDelay = 0;
  netOffset = 0;
  netOffsetMax = 0;
}
