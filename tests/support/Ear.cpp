/*
 * Queues the events of the process as they are handled and lets a test wait for one of them,
 * stepping frames meanwhile so that others can arrive.
 */
#include "tests/support/Ear.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "base/Game.h"
#include "engine/World.h"

Ear::Ear() { Game::Instance().handler.Add(this); }
Ear::~Ear() { Game::Instance().handler.Remove(this); }

void Ear::ProcessKEvent(int service, const Bytes* data) {
  heard_.emplace_back(service, data ? *data : "none");
}

Bytes Ear::Await(int id) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
  while (std::chrono::steady_clock::now() < end) {
    for (auto event = heard_.begin(); event != heard_.end(); ++event)
      if (event->first == id) {
        const Bytes data = std::move(event->second);
        // Drops the event with all before it; the payload is moved out first, since erasing
        // destroys it.
        heard_.erase(heard_.begin(), event + 1);
        return data;
      }
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    World::Step(0);
  }
  ADD_FAILURE() << "the event " << id << " has not come";
  return "";
}
