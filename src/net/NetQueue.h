#pragma once
#include <optional>

#include "net/HttpSender.h"
#include "proto/Envelopes.h"

// What waits for the main thread: events for the receivers, and HTTP requests to be started.
// Callable from any thread.
class NetQueue {
 public:
  struct Event {
    PbAction action;
    bool isBehind = false;  // another one of its packet
  };
  // Appends an event for every receiver.
  static void Receive(int id, std::optional<Bytes> data = std::nullopt);
  // What the server sent at once.
  static void ReceivePacket(List<PbAction> actions);
  static std::optional<Event> Take();
  // Drops what a connection that is closed now has told of itself.
  static void ForgetConnection();

  // The request starts on the next frame. Of parameters with one name the first counts.
  static void SendHttpRequest(int serviceId, std::string_view url,
                              const List<HttpParam>& parameters = {});
  static std::vector<HttpRequestData> TakeHttpRequests();

  // Whoever shows the player that an answer is awaited, after so many seconds. Main thread only.
  using ShowSpinner = void (*)(float delay);
  static constinit inline ShowSpinner showSpinner = nullptr;
};
