/*
 * Checks how events posted with Game::ProcessKEvent are handed to their receivers. They wait in a
 * queue until the next Frame(), which gives each event to all receivers before it turns to the
 * next one. Every Listener adds its object's name and the service to the shared list `heard`, so
 * "A200" before "B200" shows the order. Its onEvent lets a test interfere in the middle of a
 * delivery.
 */
#include <functional>
#include <thread>

#include "base/Game.h"
#include "proto/Envelopes.h"
#include "shell/NetworkController.h"
#include "tests/support/EngineTest.h"

namespace {

std::vector<std::string> heard;

class Listener : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes* data) override {
    MonoEventHandler::ProcessKEvent(service, data);
    heard.push_back(gameObject().Name() + Decimal(service));
    if (onEvent) onEvent(service);
  }
  std::function<void(int)> onEvent;
  DESCRIBE(Listener, MonoEventHandler)
};

class BusTest : public EngineTest {
 protected:
  BusTest() {
    heard.clear();
    // It receives events as well, so it is made before any Listener; what its start may log is
    // then cleared.
    NetworkController::Instance();
    Log::Clear();
  }
  static Listener& Listen(std::string_view name) {
    return *GameObject::New(name)->AddComponent<Listener>();
  }
  using Heard = std::vector<std::string>;
};

TEST_F(BusTest, EventsOfAnyThreadReachAllReceiversInTheirOrder) {
  Listener& a = Listen("A");
  Listen("B");
  // C joins during event 200 and still hears it, as the last. Event 202 goes behind 201, which is
  // already waiting, but is delivered within the same frame.
  a.onEvent = [&](int service) {
    if (service != 200) return;
    Listen("C");
    Game::ProcessKEvent(202);
  };
  std::thread([] {
    Game::ProcessKEvent(200);
    Game::ProcessKEvent(201);
  }).join();
  Frame();
  EXPECT_EQ(heard, (Heard{"A200", "B200", "C200", "A201", "B201", "C201", "A202", "B202", "C202"}));
  Frame();
  EXPECT_EQ(heard.size(), 9u);
}

TEST_F(BusTest, ReceiversThatGoDuringADeliveryHideNoOther) {
  Listener& a = Listen("A");
  Listener& b = Listen("B");
  Listen("C");
  // A has had its turn and B is in the middle of its own. C must not be skipped when both leave
  // the list.
  b.onEvent = [&](int) {
    DestroyNow(&a.gameObject());
    DestroyNow(&b.gameObject());
  };
  Game::ProcessKEvent(200);
  Game::ProcessKEvent(201);
  Frame();
  EXPECT_EQ(heard, (Heard{"A200", "B200", "C200", "C201"}));
}

TEST_F(BusTest, AnErrorEndsTheFrameButRepeatsNothing) {
  // The error also keeps 201 from A in this frame; it stays queued for the next.
  Listen("A").onEvent = [](int service) {
    if (service == 200) throw std::runtime_error("a short list");
  };
  Game::ProcessKEvent(200);
  Game::ProcessKEvent(201);
  Frame();
  EXPECT_EQ(heard, (Heard{"A200"}));
  EXPECT_EQ(Logged(), (Heard{"a short list"}));
  EXPECT_EQ(Log::Recent().back().trace, "A: event 200");  // and not once more
  Frame();
  EXPECT_EQ(heard, (Heard{"A200", "A201"}));
  Game::ProcessKEvent(IAction::BUFF_INFO);  // read before any screen hears of it
  Frame();
  EXPECT_EQ(Log::Recent().back().trace, "NetworkController: event 51");
  EXPECT_EQ(Logged(), (Heard{"a short list", "the payload is missing"}));
}

TEST_F(BusTest, AHiddenReceiverStaysAndAnAbsentPayloadIsNoEmptyOne) {
  Listen("A").SetActive(false);
  Game::ProcessKEvent(200);
  Frame();
  EXPECT_EQ(heard, (Heard{"A200"}));
  // No bytes make a valid message with empty lists, while null means that no payload came.
  const Bytes empty;
  EXPECT_TRUE(Listener::Parse<CommonVector>(&empty).aLong.empty());
  EXPECT_THROW(Listener::Parse<CommonVector>(nullptr), NoneError);
}

}  // namespace
