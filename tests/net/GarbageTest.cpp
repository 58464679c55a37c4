#include <chrono>
#include <cstdlib>

#include "net/FrameReader.h"
#include "net/IAction.h"
#include "net/NetworkController.h"
#include "proto/Envelopes.h"
#include "proto/PbMethodSerializer.h"
#include "shell/Game.h"
#include "tests/support/EngineTest.h"

namespace {

constexpr int kUnknownId = 9999;

int arrived = 0;

class Witness : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes*) override { arrived += service == kUnknownId; }
  DESCRIBE(Witness, MonoEventHandler)
};

Bytes Spoilt(Bytes bytes) {
  for (int i = Random::Int(0, 4); i > 0 && !bytes.empty(); --i) {
    const auto at = static_cast<std::size_t>(Random::Int(0, Size(bytes)));
    if (Random::Int(0, 2) == 0)
      bytes[at] = static_cast<char>(Random::Int(0, 256));
    else
      bytes.erase(at, static_cast<std::size_t>(Random::Int(1, 4)));
  }
  return bytes;
}

// A payload as the handlers expect it, or nearly.
std::optional<Bytes> SomePayload() {
  if (Random::Int(0, 20) == 0) return std::nullopt;
  ListCommonVector rows;
  for (int row = Random::Int(1, 4); row > 0; --row) {
    CommonVector& vector = rows.aVector.emplace_back();
    for (int i = Random::Int(0, 9); i > 0; --i) vector.aLong.push_back(Random::Int(-2, 60));
    for (int i = Random::Int(0, 3); i > 0; --i) vector.aString.push_back("text");
  }
  return Spoilt(Random::Int(0, 2) == 0 ? PbMethodSerializer::Serialize(rows)
                                       : PbMethodSerializer::Serialize(rows.aVector[0]));
}

Bytes Framed(const Bytes& body) {
  Bytes frame = "T1";
  for (const int shift : {24, 16, 8, 0}) frame += static_cast<char>(body.size() >> shift);
  return frame + body;
}

class GarbageTest : public EngineTest {};

// Runs for GARBAGE_SECONDS, or shortly.
TEST_F(GarbageTest, NoAnswerOfAServerStopsTheNext) {
  NetworkController::Instance();
  KeepAcrossScenes(&GameObject::New("witness")->AddComponent<Witness>()->gameObject());
  const char* wanted = std::getenv("GARBAGE_SECONDS");
  const auto end = std::chrono::steady_clock::now() +
                   std::chrono::milliseconds(wanted ? 1000 * std::atoi(wanted) : 300);
  InputHandler handler;
  const auto receive = [&](std::string_view magic, Bytes body) {
    handler.ProcessPacket(magic, XPacket(std::move(body)));
  };
  while (std::chrono::steady_clock::now() < end) {
    ResponseData answer;
    for (int i = Random::Int(0, 4); i > 0; --i)
      answer.aAction.emplace_back(Random::Int(0, 700), SomePayload());
    const Bytes frame = Framed(Spoilt(PbMethodSerializer::Serialize(answer)));
    FrameReader().Feed(Spoilt(frame), receive);
    FrameReader().Feed(frame, receive);
    Frame();

    arrived = 0;
    Game::ProcessKEvent(kUnknownId);
    // A change of scene holds it back.
    for (int frames = 0; arrived == 0 && frames < 600; ++frames) Frame();
    ASSERT_EQ(arrived, 1);
  }
  Log::Clear();  // of all that could not be read
}

}  // namespace
