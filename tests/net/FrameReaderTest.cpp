/*
 * Checks that a byte stream is cut into frames by its content and not by the way it arrives. Read
 * feeds a stream to one reader in pieces of a given size, collects magic and body of each frame,
 * and stops as soon as the reader refuses.
 */
#include <gtest/gtest.h>

#include "net/FrameReader.h"
#include "tests/support/Hex.h"

namespace {

using Frames = std::vector<std::pair<std::string, Bytes>>;

// What comes out when the stream arrives in pieces of so many bytes; `good` tells whether it is
// still of use.
Frames Read(const Bytes& stream, std::size_t piece, bool& good) {
  FrameReader reader;
  Frames frames;
  good = true;
  for (std::size_t at = 0; good && at < stream.size(); at += piece)
    good = reader.Feed(
        std::string_view(stream).substr(at, piece),
        [&](std::string_view magic, Bytes body) { frames.emplace_back(magic, std::move(body)); });
  return frames;
}

TEST(FrameReader, CutsTheSameFramesHoweverTheyArrive) {
  // Two bytes of magic, four of length with the highest first, then the body. The lengths 14, 0
  // and 19 put the bodies at 6, 26 and 32.
  const Bytes stream = FromHex(
      "54 31 00 00 00 0E 0A 03 61 62 63 12 07 08 80 01 12 02 08 05 "
      "54 32 00 00 00 00 "
      "54 31 00 00 00 13 12 0D 08 01 12 09 08 00 12 05 48 65 6C 6C 6F 12 02 08 0D");
  const Frames expected = {{"T1", stream.substr(6, 14)}, {"T2", ""}, {"T1", stream.substr(32, 19)}};
  // Pieces of 23 and 29 bytes end inside the second and the third header.
  for (const std::size_t piece : {1, 3, 23, 29, 100}) {
    bool good = false;
    EXPECT_EQ(Read(stream, piece, good), expected) << piece;
    EXPECT_TRUE(good);
  }
}

TEST(FrameReader, RefusesWhatIsNoFrameOrTooLong) {
  struct Case {
    std::string header;
    bool good;
  };
  // The first two lie on either side of the limit: a body of 1,000,000 bytes passes, one more is
  // refused.
  for (const auto& [header, expected] : {Case{"54 31 00 0F 42 40", true},
                                         {"54 31 00 0F 42 41", false},
                                         {"54 31 80 00 00 00", false},
                                         {"54 33 00 00 00 01", false},
                                         {"48 54 54 50 2F 31", false}}) {
    bool good = false;
    const auto frames = Read(FromHex(header) + Bytes(1'000'000, 'x'), 12048, good);
    EXPECT_EQ(good, expected) << header;
    EXPECT_EQ(frames.size(), expected ? 1u : 0u) << header;
  }
}

}  // namespace
