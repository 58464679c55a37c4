/*
 * Hands work from any thread to the main thread through two queues, one for received events and
 * one for HTTP requests, each under its own mutex. Events are taken one by one in the order of
 * their arrival, requests all at once. The RESET phase empties the events but leaves the requests.
 */
#include "net/NetQueue.h"

#include <deque>
#include <mutex>
#include <set>

#include "engine/World.h"
#include "net/IAction.h"

namespace {

// Never destroyed: other threads may add to them until the process ends.
struct Queues {
  std::mutex syncLockReceive, syncLockSend;
  std::deque<NetQueue::Event> lstData;
  std::vector<HttpRequestData> m_LstQueuedHttpRequest;
};
auto& queues = *new Queues;

const FramePart forgetting{Phase::RESET, [](float) {
                             const std::lock_guard guard(queues.syncLockReceive);
                             queues.lstData.clear();
                           }};

std::string Query(const List<HttpParam>& parameters) {
  std::string query;
  // Views into the caller's parameters, which outlive this call. With the names a, b, a the third
  // is dropped, and the two that stay get "?" and "&" in front; an empty list gives an empty
  // string.
  std::set<std::string_view> taken;
  for (const auto& parameter : parameters)
    if (taken.insert(parameter.m_Param).second)
      query += (query.empty() ? "?" : "&") + parameter.GetParam();
  return query;
}

}  // namespace

void NetQueue::Receive(int id, std::optional<Bytes> data) {
  const std::lock_guard guard(queues.syncLockReceive);
  queues.lstData.push_back({{id, std::move(data)}});
}

void NetQueue::ReceivePacket(List<PbAction> actions) {
  const std::lock_guard guard(queues.syncLockReceive);
  // The exchange marks three actions false, true, true. One lock around the whole loop keeps
  // events of other threads from getting in between.
  bool isBehind = false;
  for (auto& action : actions)
    queues.lstData.push_back({std::move(action), std::exchange(isBehind, true)});
}

std::optional<NetQueue::Event> NetQueue::Take() {
  const std::lock_guard guard(queues.syncLockReceive);
  if (queues.lstData.empty()) return std::nullopt;
  auto event = std::move(queues.lstData.front());
  queues.lstData.pop_front();
  return event;
}

void NetQueue::ForgetConnection() {
  const std::lock_guard guard(queues.syncLockReceive);
  // Events with other ids keep their place, so what the server sent before the line closed can
  // still be delivered.
  std::erase_if(queues.lstData, [](const Event& event) {
    const int id = event.action.actionId;
    return id == IAction::CONNECT_SOCKET_SUCCESS || id == IAction::RECONNECT_STATUS ||
           id == IAction::LOGIN_REQUIRE;
  });
}

void NetQueue::SendHttpRequest(int serviceId, std::string_view url,
                               const List<HttpParam>& parameters) {
  const std::lock_guard guard(queues.syncLockSend);
  queues.m_LstQueuedHttpRequest.push_back({serviceId, std::string(url) + Query(parameters)});
}

std::vector<HttpRequestData> NetQueue::TakeHttpRequests() {
  const std::lock_guard guard(queues.syncLockSend);
  // Leaves an empty list behind, so that no request is handed out twice.
  return std::exchange(queues.m_LstQueuedHttpRequest, {});
}
