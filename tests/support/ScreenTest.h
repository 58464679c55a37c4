#pragma once
#include <functional>

#include "proto/Envelopes.h"
#include "tests/support/EngineTest.h"
#include "tests/support/SampleGame.h"
#include "tests/support/SentRequests.h"

// A signed-in player of the sample game on an empty scene. Requests are noted, answers are fed in.
class ScreenTest : public engine::EngineTest {
 protected:
  ScreenTest();
  ~ScreenTest() override;

  void Speak(Language language);
  // The scene's script is a BaseScene unless another class is named.
  void EnterScene(std::string_view name = "TestScene", std::string_view script = "BaseScene");

  void Answer(int id, const CommonVector& payload);
  template <class Message>
  void Answer(int id, const Message& payload) {
    Deliver(id, PbMethodSerializer::Serialize(payload));
  }
  // Until the test ends, the way to a screen leads elsewhere.
  template <class Way>
  void Lead(Way& way, typename Way::Opener opener) {
    undo_.push_back([&way, before = way] { way = before; });
    way.LeadsTo(std::move(opener));
  }
  // "105 [7] [name]", as in SentRequests; forgets them.
  std::vector<std::string> Sent() { return requests_.Take(); }

 private:
  void Deliver(int id, Bytes payload);
  SentRequests& requests_;
  std::vector<std::function<void()>> undo_;
};
