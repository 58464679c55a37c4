/*
 * Keeps the list of event receivers and offers them each event in the order they were added.
 * Offers may nest, so the counter, not a flag, tells when emptied places can be erased.
 */
#include "shell/INetEventHandler.h"

#include <algorithm>

void EventReceivers::Add(INetEventHandler* receiver) { receivers_.push_back(receiver); }

void EventReceivers::Remove(const INetEventHandler* receiver) {
  // The positions must not move under an event that is being offered.
  if (offering_ > 0)
    std::replace(receivers_.begin(), receivers_.end(), const_cast<INetEventHandler*>(receiver),
                 static_cast<INetEventHandler*>(nullptr));
  else
    std::erase(receivers_, receiver);
}

bool EventReceivers::Has(const INetEventHandler* receiver) const {
  return std::find(receivers_.begin(), receivers_.end(), receiver) != receivers_.end();
}

void EventReceivers::Offer(int service, const Bytes* data) {
  struct Walk {
    EventReceivers& list;
    explicit Walk(EventReceivers& list) : list(list) { ++list.offering_; }
    ~Walk() {
      if (--list.offering_ == 0) std::erase(list.receivers_, nullptr);
    }
  } const walk(*this);
  // By index, and with the size read anew: a receiver may add another meanwhile, which can move
  // the storage; the new one still gets this event.
  for (std::size_t i = 0; i < receivers_.size(); ++i)
    if (receivers_[i]) receivers_[i]->ProcessKEvent(service, data);
}
