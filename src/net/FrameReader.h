#pragma once
#include <functional>

#include "engine/Use.h"

// One frame as a stream carries it: 'T', a kind, the length of the body in 4 bytes, most
// significant first, and the body.
Bytes FrameOf(char kind, std::string_view body);

// Cuts the bytes of a stream into frames.
class FrameReader {
 public:
  static constexpr std::size_t kHeaderSize = 6;
  static constexpr std::uint32_t kLongestBody = 1'000'000;

  using Receiver = std::function<void(std::string_view magic, Bytes body)>;

  // Hands over each frame that is complete now and keeps the rest. Answers false, after a log line,
  // when something else than a frame comes: the stream is of no use any more.
  bool Feed(std::string_view bytes, const Receiver& receiver);

 private:
  Bytes kept_;
};
