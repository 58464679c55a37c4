/*
 * Checks how payload bytes become values: arguments sorted into a CommonVector, numbers read
 * through ByteBuf, messages parsed for Lua scripts, and the ping derived from two moments. ByteBuf
 * keeps a position that its Read calls and GetStringName move, while GetByte and GetFloat take an
 * offset and leave it alone.
 */
#include <gtest/gtest.h>

#include "engine/Lua.h"
#include "net/ByteBuf.h"
#include "net/Ping.h"
#include "net/ProtoUtil.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Hex.h"

namespace {

using PayloadTest = EngineTest;

TEST_F(PayloadTest, MixedValuesGoToTheListOfTheirKind) {
  const auto vector = ProtoUtil::GetCommonVector({"abc", 5, 2.5, 7});
  EXPECT_EQ(vector.aLong, (List<std::int64_t>{5, 7}));
  EXPECT_EQ(vector.aString, List<std::string>{"abc"});
}

TEST_F(PayloadTest, BytesAreReadMostSignificantFirst) {
  // The 21 bytes are used up in order: int at 0, long at 4, float at 12, booleans at 16 and 17,
  // signed byte at 18, text at 19. The byte 02 reads as false, since only 01 was true here.
  ByteBuf buffer(FromHex("00 00 01 2C FF FF FF FF FF FF FF FE 3F 80 00 00 02 01 80 61 62"));
  EXPECT_EQ(buffer.ReadInt(), 300);
  EXPECT_EQ(buffer.ReadLong(), -2);
  EXPECT_EQ(buffer.GetFloat(12), 1);
  EXPECT_EQ(buffer.ReadFloat(), 1);
  EXPECT_FALSE(buffer.ReadBoolean());
  EXPECT_TRUE(buffer.ReadBoolean());
  EXPECT_EQ(buffer.GetByte(18), 128);
  EXPECT_EQ(buffer.ReadSByte(), -128);
  EXPECT_EQ(buffer.GetStringName(2), "ab");
  EXPECT_EQ(buffer.ReadableBytes(), 0);
}

TEST_F(PayloadTest, ShortBytesReadAsNothingAndDoNotMove) {
  ByteBuf buffer(FromHex("01 02 03"));
  EXPECT_EQ(buffer.ReadInt(), 0);
  EXPECT_EQ(buffer.ReadLong(), 0);
  Bytes five(5, 'x');
  buffer.ReadBytes(five);
  EXPECT_EQ(five, Bytes(5, '\0'));
  EXPECT_EQ(buffer.GetStringName(2'000'000'000), "");
  EXPECT_EQ(buffer.GetStringName(-1), "");
  EXPECT_EQ(buffer.pos, 0);
  EXPECT_EQ(buffer.GetByte(3), 0);
  EXPECT_EQ(buffer.GetByte(-1), 0);
  // Offset 2 plus 2 bytes would end at 4, past the 3 that exist; unlike the reads above, this one
  // throws.
  EXPECT_ANY_THROW(buffer.ReadLittleEndian(2, 2));
  EXPECT_EQ(Logged()[0], "Insufficient data for ReadInt, skipping...");
}

TEST_F(PayloadTest, ScriptsReadMessagesByTheirName) {
  Lua lua;
  for (const char* name : {"ProtoUtil", "CommonVector", "PbPos"}) lua.Bind(*Type::Named(name));
  // The bytes 0D and 08 are protobuf tags of field 1, as a 32-bit float and as a varint. A lone 0D
  // is cut off before its value. The three nil results give the three log entries counted below.
  EXPECT_TRUE(lua.NewEnvironment()->Run("read", R"(
    assert(ProtoUtil.ParseProtobuff("PbPos", "\x0D\0\0\xC0\x3F").x == 1.5)
    assert(ProtoUtil.ParseCommonVector("\x08\x05").aLong[1] == 5)
    assert(ProtoUtil.ParseProtobuff("PbPos", nil) == nil)
    assert(ProtoUtil.ParseProtobuff("PbPos", "\x0D") == nil)
    assert(ProtoUtil.ParseProtobuff("NoMessage", "") == nil)
  )"));
  const auto logged = Logged();
  ASSERT_EQ(logged.size(), 3u);
  EXPECT_EQ(logged[0], "---- Error CS PbWrapper: null data to parse pb!");
  EXPECT_TRUE(logged[1].starts_with("----ERROR CS PbWrapper - Deserialize proto data: "));
}

TEST_F(PayloadTest, PingIsHalfTheWayThereAndBack) {
  Ping::StartPing();
  // 81 ms there and back is 40.5 one way, kept as 40. An EndPing without a new StartPing changes
  // nothing.
  Frame(0.081f);
  Ping::EndPing();
  EXPECT_EQ(Ping::GetPing(), 40);
  Frame(1);
  Ping::EndPing();
  EXPECT_EQ(Ping::GetPing(), 40);
}

}  // namespace
