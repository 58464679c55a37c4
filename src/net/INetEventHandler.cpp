/*
 * Keeps the receivers and offers events to them in order. While an Offer runs, Remove only blanks
 * entries, and the outermost Offer sweeps the blanks out when it ends.
 */
#include "net/INetEventHandler.h"

#include "engine/World.h"

void EventReceivers::Add(INetEventHandler* receiver) { receivers_.push_back(receiver); }

void EventReceivers::Remove(const INetEventHandler* receiver) {
  // The positions must not move under an event that is being offered.
  for (auto& entry : receivers_)
    if (entry == receiver) entry = nullptr;
  if (offering_ == 0) std::erase(receivers_, nullptr);
}

void EventReceivers::Offer(int service, const Bytes* data) {
  struct Walk {
    EventReceivers& list;
    explicit Walk(EventReceivers& list) : list(list) { ++list.offering_; }
    ~Walk() {
      if (--list.offering_ == 0) std::erase(list.receivers_, nullptr);
    }
  } const walk(*this);
  // Goes by index and reads the size anew, because a receiver may call Add and so move the
  // vector's storage.
  for (std::size_t i = 0; i < receivers_.size(); ++i) {
    try {
      if (receivers_[i]) receivers_[i]->ProcessKEvent(service, data);
    } catch (...) {
      const auto* screen = dynamic_cast<const Component*>(receivers_[i]);
      World::LogError(screen ? &screen->gameObject() : nullptr, "event " + Decimal(service));
      // Later receivers miss this event, but ~Walk still lowers the count.
      throw;
    }
  }
}
