/*
 * Feeds wire bytes written by hand in hex to PbMethodSerializer and checks what comes out: the
 * fields as JSON, the bytes written back, or an exception. Decode is the way in for tests that
 * name a type by string; the others build messages in code and send them through Serialize and
 * Deserialize. The tests share no state, so rows and tests can be added in any order.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/Json.h"
#include "proto/Envelopes.h"
#include "proto/PbMethodSerializer.h"
#include "proto/RoomMessages.h"
#include "tests/support/Hex.h"

namespace {

// The name must be one that Type::Named knows, as its result is dereferenced at once.
Ptr<Message> Decode(std::string_view type, std::string_view hex) {
  return PbMethodSerializer::Deserialize(PbMethodSerializer::GetKeyImpl(*Type::Named(type)),
                                         FromHex(hex));
}

TEST(Codec, ReadsWhatTheServerMaySendAndWritesItsOwnForm) {
  struct Case {
    std::string_view what, type, in, part, out;
  };
  // In and out differ where the form read is not the one written here. Lists go out unpacked: 0A
  // 02 01 02 (field 1, length 2, values 1 and 2) followed by 08 03 becomes 08 01 08 02 08 03. In
  // the last row the number is 5 + 2^32, and an int32 keeps the 5.
  const Case cases[] = {
      {"elements are written, defaults too", "CommonVector",
       "08 00 08 FF FF FF FF FF FF FF FF FF 01 12 01 61", R"("aLong":[0,-1],"aString":["a"])",
       "08 00 08 FF FF FF FF FF FF FF FF FF 01 12 01 61"},
      {"packed and unpacked may be mixed", "CommonVector", "0A 02 01 02 08 03",
       R"("aLong":[1,2,3])", "08 01 08 02 08 03"},
      {"an unknown field moves behind the known ones", "ResponseData", "0A 03 61 62 63 12 02 08 0D",
       R"("actionId":13)", "12 02 08 0D 0A 03 61 62 63"},
      {"an unknown group is kept whole", "PbAction", "1B 23 2D 01 02 03 04 24 30 05 1C 08 07",
       R"("actionId":7)", "08 07 1B 23 2D 01 02 03 04 24 30 05 1C"},
      {"a message sent twice merges", "PbLoginGame", "12 02 08 05 12 02 38 09", R"("level":9)",
       "12 04 08 05 38 09"},
      {"bytes sent twice are joined", "PbAction", "08 01 12 01 41 12 01 42", R"("data":"AB")",
       "08 01 12 02 41 42"},
      {"a list of bytes is not", "PbUnitUpdate", "12 01 41 12 02 42 43", R"("data":["A","BC"])",
       "12 01 41 12 02 42 43"},
      {"empty bytes are not none", "PbAction", "12 00", R"("data":"")", "12 00"},
      {"none is not written", "PbAction", "", R"("data":null)", ""},
      {"an empty row is a row", "ListCommonVector", "0A 00", R"("aVector":[{)", "0A 00"},
      {"rows", "ListCommonVector", "0A 04 08 01 08 02 0A 02 08 07", R"("aLong":[7])",
       "0A 04 08 01 08 02 0A 02 08 07"},
      {"fractions, one packed run", "PbStat", "08 03 3A 08 00 00 C0 3F 00 00 00 00",
       R"("formula":[1.5,0.0])", "08 03 3D 00 00 C0 3F 3D 00 00 00 00"},
      {"numbers of two bytes", "ClanMember", "B8 01 07", R"("clanDonated":7)", "B8 01 07"},
      {"gaps in the numbers", "PbPanelEventTabCell", "48 3C 72 02 08 01", R"("timeCD":60)",
       "48 3C 72 02 08 01"},
      {"the low 32 bits count", "PbItem", "08 85 80 80 80 10", R"("id":5)", "08 05"},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    const auto message = Decode(c.type, c.in);
    // The part is only searched for, so a row shows just the field it is about; the bytes below
    // are compared whole.
    EXPECT_NE(WriteJson(&*message, message->Class()).find(c.part), std::string::npos)
        << WriteJson(&*message, message->Class());
    EXPECT_EQ(ToHex(PbMethodSerializer::Serialize(*message)), c.out);
  }
}

TEST(Codec, RefusesBrokenBytes) {
  // A tag is the field's number times eight plus the wire type: 2B is 5 * 8 + 3 and opens group 5,
  // 2C is 5 * 8 + 4 and closes it.
  for (const auto& [type, bytes] : std::initializer_list<std::pair<const char*, const char*>>{
           {"CommonVector", "12 05 61"},                             // past the end
           {"CommonVector", "08"},                                   // no value
           {"CommonVector", "08 80 80 80 80 80 80 80 80 80 80 01"},  // more than ten bytes
           {"CommonVector", "0A 02 01 80"},                          // a run ends within a value
           {"PbPos", "0D 00 00"},                                    //
           {"PbLoginGame", "12 05 08 01"},                           // a message past the end
           {"PbItem", "0A 00"},                                      // not a number
           {"PbItem", "00 01"},                                      // field 0
           {"PbItem", "2C"},        // a group ends that never began
           {"PbItem", "2B 08 01"},  // and one that never ends
       }) {
    EXPECT_ANY_THROW(Decode(type, bytes)) << type << " " << bytes;
  }
  // Opens group 5 two hundred levels deep and closes none.
  const std::string deep(200, '\x2B');
  EXPECT_ANY_THROW(PbMethodSerializer::Deserialize<CommonVector>(deep));
}

TEST(Codec, LongItemsGetTheirWholeLength) {
  // Lengths up to 127 take one byte, up to 16383 two. With 127 the string's own length still fits
  // one byte, while its vector, 129 + 3 = 132 bytes, needs two.
  for (const int size : {120, 127, 128, 20000}) {
    ListCommonVector list({CommonVector({}, {std::string(size, 'x'), "y"}), CommonVector({7})});
    const auto copy =
        PbMethodSerializer::Deserialize<ListCommonVector>(PbMethodSerializer::Serialize(list));
    EXPECT_EQ(copy.aVector[0].aString, list.aVector[0].aString);
    EXPECT_EQ(copy.aVector[1].aLong, list.aVector[1].aLong);
  }
}

TEST(Codec, LongListsKeepEachNumber) {
  for (const int size : {63, 64, 65, 1000})
    for (const std::int64_t early : {1, -1}) {  // takes one byte, or ten
      CommonVector vector;
      // From index 70 on the sign turns, and the width with it: after ones come -70, -71 in ten
      // bytes each, after minus ones 70, 71 in one.
      for (int i = 0; i < size; ++i) vector.aLong.push_back(i < 70 ? early : early * -i);
      const Bytes bytes = PbMethodSerializer::Serialize(vector);
      EXPECT_EQ(PbMethodSerializer::Deserialize<CommonVector>(bytes).aLong, vector.aLong);
    }
}

TEST(Codec, MinusZeroIsADefaultAndNotANumberIsNot) {
  PbPos pos;
  // -0.0f equals 0 and counts as unset; NaN equals nothing, so it is written as a tag and four
  // bytes.
  pos.x = -0.0f;
  EXPECT_EQ(PbMethodSerializer::Serialize(pos), "");
  pos.x = std::nanf("");
  EXPECT_EQ(PbMethodSerializer::Serialize(pos).size(), 5u);
}

TEST(Codec, KeysFollowTheNamesWhateverTheirCase) {
  const auto key = [](std::string_view name) {
    return PbMethodSerializer::GetKeyImpl(*Type::Named(name));
  };
  EXPECT_EQ(key("ClanMember"), 0);
  EXPECT_EQ(key("PbCharacterInfo"), 21);
  EXPECT_EQ(key("PbCharInfo"), 22);
  EXPECT_EQ(key("ResponseData"), 88);
  EXPECT_EQ(key("Vector2"), -1);
  // The keys end at 88; a number beyond them gives an empty result, not an exception.
  EXPECT_FALSE(PbMethodSerializer::Deserialize(89, ""));
}

}  // namespace
