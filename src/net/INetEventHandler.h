#pragma once
#include "engine/Use.h"

// A receiver of events: server answers, HTTP answers and what the client tells itself.
class INetEventHandler {
 public:
  virtual ~INetEventHandler() = default;
  // `data` is none when the event has no payload.
  virtual void ProcessKEvent(int service, const Bytes* data) = 0;
};

// The live receivers in registration order. They may come and go while an event is offered.
class EventReceivers {
 public:
  void Add(INetEventHandler* receiver);
  void Remove(const INetEventHandler* receiver);  // every entry of it
  // Offers the event to each receiver that is there when its turn comes, new ones included.
  void Offer(int service, const Bytes* data);

 private:
  std::vector<INetEventHandler*> receivers_;  // none: left while an event was offered
  int offering_ = 0;
};
