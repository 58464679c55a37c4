/*
 * Throws random answers at the client's message handlers and checks after each round that the next
 * event still gets through. The small generators build payloads from well-formed rows, from fields
 * put together at random and from damaged bytes. The test wraps them in a frame, feeds it once
 * spoilt and once whole, runs a frame of the game, and then waits for a Witness to see an event of
 * its own.
 */
#include <chrono>
#include <cstdlib>
#include <limits>

#include "base/Game.h"
#include "net/FrameReader.h"
#include "net/IAction.h"
#include "proto/Envelopes.h"
#include "proto/PbMethodSerializer.h"
#include "shell/NetworkController.h"
#include "tests/support/ScreenTest.h"

namespace {

constexpr int kUnknownId = 9999;

int arrived = 0;

class Witness : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes*) override { arrived += service == kUnknownId; }
  DESCRIBE(Witness, MonoEventHandler)
};

Bytes Spoilt(Bytes bytes) {
  // Tested again before each turn, because erasing may have used up the bytes and left no position
  // to draw.
  for (int i = Random::Int(0, 4); i > 0 && !bytes.empty(); --i) {
    const auto at = static_cast<std::size_t>(Random::Int(0, Size(bytes)));
    if (Random::Int(0, 2) == 0)
      bytes[at] = static_cast<char>(Random::Int(0, 256));
    else
      bytes.erase(at, static_cast<std::size_t>(Random::Int(1, 4)));
  }
  return bytes;
}

std::int64_t SomeNumber() {
  constexpr auto kLargest = std::numeric_limits<std::int64_t>::max();
  // Now and then a number at the very top of the range, where careless sums overflow; otherwise
  // small ones around the usual ids and counts.
  return Random::Int(0, 50) == 0 ? kLargest - Random::Int(0, 2) : Random::Int(-2, 60);
}

// What most handlers expect: numbers and texts, or rows of them.
Bytes SomeRows() {
  ListCommonVector rows;
  // At least one row, since the first one may be sent alone below.
  for (int row = Random::Int(1, 4); row > 0; --row) {
    CommonVector& vector = rows.aVector.emplace_back();
    for (int i = Random::Int(0, 9); i > 0; --i) vector.aLong.push_back(SomeNumber());
    for (int i = Random::Int(0, 3); i > 0; --i) vector.aString.push_back("text");
  }
  return Random::Int(0, 2) == 0 ? PbMethodSerializer::Serialize(rows)
                                : PbMethodSerializer::Serialize(rows.aVector[0]);
}

// Fields that may fit one message or another.
Bytes SomeFields(int depth) {
  Bytes fields;
  for (int i = Random::Int(0, 6); i > 0; --i) {
    const bool isNumber = Random::Int(0, 2) == 0;
    Bytes field =
        isNumber
            ? PbMethodSerializer::Serialize(CommonVector({SomeNumber()}))
            : PbMethodSerializer::Serialize(PbAction(0, depth > 0 ? SomeFields(depth - 1) : "1"));
    // Overwrites the tag, which is the field number shifted by three plus the wire type: 0 for a
    // number, 2 for bytes. Field 5 with bytes gives 42. Numbers below 16 keep the tag within one
    // byte.
    field[0] = static_cast<char>(Random::Int(1, 16) << 3 | (isNumber ? 0 : 2));
    fields += field;
  }
  return fields;
}

std::optional<Bytes> SomePayload() {
  switch (Random::Int(0, 20)) {
    case 0:
      return std::nullopt;
    case 1:
      return Spoilt(SomeRows());
    default:
      return Random::Int(0, 2) == 0 ? SomeFields(2) : SomeRows();
  }
}

class GarbageTest : public ScreenTest {
 protected:
  // Where most messages have somebody who reads them.
  GarbageTest() { World::LoadScene("HomeScene"); }
};

// Runs for GARBAGE_SECONDS, or shortly.
TEST_F(GarbageTest, NoAnswerOfAServerStopsTheNext) {
  // A random answer may change the scene, which would otherwise take the witness with it.
  KeepAcrossScenes(&GameObject::New("witness")->AddComponent<Witness>()->gameObject());
  Log::SetOutput([](const LogEntry&) {});  // hardly anything of it can be read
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
    const Bytes frame = FrameOf('1', PbMethodSerializer::Serialize(answer));
    // Each feed gets a fresh reader, as bytes left over from the spoilt frame would swallow the
    // beginning of the whole one.
    FrameReader().Feed(Spoilt(frame), receive);
    FrameReader().Feed(frame, receive);
    Frame();

    // Reset after the garbage was handled, so exactly one event has to be counted from here on.
    arrived = 0;
    Game::ProcessKEvent(kUnknownId);
    // A change of scene holds it back, and the thread that makes the tables.
    const auto patience = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (arrived == 0 && std::chrono::steady_clock::now() < patience) Frame();
    ASSERT_EQ(arrived, 1);
    Sent();
  }
}

}  // namespace
