/*
 * Checks how described records are turned into JSON and into stored bytes, and read back. DESCRIBE
 * lists the fields of each sample type, and readers and writers both go by that list. Stored bytes
 * also name their class, so asking for another class gives null, while damaged bytes throw a
 * ReadError. Reading JSON into a record is strict about kinds and ranges; walking through a parsed
 * Json value is lenient and falls back to zero or empty.
 */
#include <gtest/gtest.h>

#include "engine/Geometry.h"
#include "engine/Json.h"

namespace engine {
namespace {

enum class Rank : std::int32_t { NONE = 999 };

struct Fee {
  std::int32_t level = -1;
  List<std::int64_t> price;
  DESCRIBE(Fee, void, level, price)
};

struct Thing : Record {
  std::int32_t id = -1;
  std::string name;
  DESCRIBE(Thing, void, id, name)
};

struct Sword : Thing {
  Rank rank = Rank::NONE;
  float weight = 1.5f;
  bool sharp = true;
  std::int64_t power = 0;
  List<Fee> fees;
  List<List<std::int64_t>> sets;
  // Not null by default, so a null that was left out when writing would come back as an empty Fee.
  Ptr<Fee> extra = Make<Fee>();
  SharedList<std::string> marks;
  Ptr<std::string> note;
  DESCRIBE(Sword, Thing, rank, weight, sharp, power, fees, sets, extra, marks, note)
};

// Differs from the defaults in each field but the note, so a field lost on the way shows up in the
// comparison.
Ptr<Sword> Example() {
  auto sword = Make<Sword>();
  sword->id = 7;
  sword->name = "ដាវ \"Kiếm\"";
  // A number without a name in the enum has to survive as well.
  sword->rank = static_cast<Rank>(42);
  sword->weight = 0.1f;
  sword->sharp = false;
  // One beyond 2^53 in size, which a double cannot hold: by way of one it would end in 2.
  sword->power = -9007199254740993;
  sword->fees = {{1, {9, 10}}, {2, {}}};
  sword->sets = {{1, 2}, {}, {3}};
  sword->extra = nullptr;
  sword->marks = {"a", ""};
  return sword;
}

TEST(JsonTest, ARecordComesBackAsItWas) {
  const std::string text = WriteJson(*Example());
  // The float is written as the shortest text that gives it back, not as 0.10000000149.
  EXPECT_NE(text.find("\"weight\":0.1,\"sharp\""), text.npos);
  EXPECT_NE(text.find("\"extra\":null"), text.npos);

  const Stored stored = ReadStored(WriteRecord(*Example()));
  EXPECT_EQ(stored.Single<Fee>(), nullptr);
  // Read by way of the base class, yet the object is still a whole Sword, as the cast shows.
  const Ptr<Thing> held = stored.Single<Thing>();
  const Ptr<Sword> back = held.As<Sword>();
  ASSERT_TRUE(back);
  EXPECT_EQ(WriteJson(*back), text);
  EXPECT_EQ(back->power, -9007199254740993);
  EXPECT_EQ(back->rank, static_cast<Rank>(42));
  EXPECT_FALSE(back->extra);
  EXPECT_FALSE(back->note);
  EXPECT_EQ(back->marks[1], "");
}

TEST(JsonTest, ATableNamesItsClass) {
  const Bytes file = WriteTable(List<Ptr<Sword>>{Example(), Make<Sword>()});
  EXPECT_EQ(ReadStored(file).Rows<Fee>(), nullptr);
  const auto rows = ReadStored(file).Rows<Sword>();
  ASSERT_EQ(Size(rows), 2);
  EXPECT_EQ((*rows)[0]->name, Example()->name);
  EXPECT_EQ(Size(ReadStored(WriteTable(List<Ptr<Sword>>())).Rows<Sword>()), 0);
}

TEST(JsonTest, BrokenBytesAreRefused) {
  const Bytes file = WriteTable(List<Ptr<Sword>>{Example()});
  // Each proper beginning of the file has to be refused, the empty one included.
  for (std::size_t length = 0; length < file.size(); ++length)
    EXPECT_THROW(ReadStored(file.substr(0, length)), ReadError) << length;
  EXPECT_THROW(ReadStored(Bytes(4'000'000, '\x81')), ReadError);
  EXPECT_THROW(ReadStored(WriteRecord(Vector2()).replace(0, 1, "\xBB")), ReadError);
  // The table is well formed but has more rows than the reader accepts.
  EXPECT_THROW(ReadStored(WriteTable(List<Ptr<Vector2>>(200'001, Make<Vector2>()))), ReadError);
  Bytes foreign = file;
  // Of the same length, so that nothing but the class name is wrong.
  foreign.replace(foreign.find("Sword"), 5, "Swore");
  EXPECT_THROW(ReadStored(foreign), ReadError);

  // One wrong byte anywhere gives other records or a ReadError, nothing else.
  for (std::size_t at = 0; at < file.size(); ++at)
    for (int byte = 0; byte < 256; ++byte) {
      Bytes changed = file;
      changed[at] = static_cast<char>(byte);
      try {
        ReadStored(changed);
      } catch (const ReadError&) {
      }
    }
}

TEST(JsonTest, FieldsAreMatchedByNameAndKind) {
  // Unknown names are skipped, and missing ones keep their defaults, like rank and extra. Null is
  // accepted for marks because a shared list can be absent; for a plain number, as in the cases
  // below, it is an error.
  const auto sword = ReadJson<Sword>(R"({"id": 3, "unknown": [1], "marks": null, "weight": 2})");
  EXPECT_EQ(sword.id, 3);
  EXPECT_EQ(sword.rank, Rank::NONE);
  EXPECT_FALSE(sword.marks);
  EXPECT_TRUE(sword.extra);
  EXPECT_EQ(sword.weight, 2);
  // The large numbers lie just outside their fields: 2147483648 is one too many for 32 bits and
  // 9223372036854775808 for 64, and 1e39 is beyond the largest float, about 3.4e38.
  for (const char* broken :
       {"", "null", "[]", "{", R"({"id": "3"})", R"({"id": 1.5})", R"({"id": 2147483648})",
        R"({"id": null})", R"({"power": 9223372036854775808})", R"({"sharp": 1})",
        R"({"weight": 1e39})", R"({"fees": {}})", R"({"fees": [1]})", R"({"sets": [[1], 2]})",
        R"({"name": 5})"})
    EXPECT_THROW(ReadJson<Sword>(broken), ReadError) << broken;
}

TEST(JsonTest, PiecesAreReadLeniently) {
  const Json json = Json::Parse(
      R"({"status": "-5", "level": 2.9, "open": true, "list": [1, "x", {"a": "{\"b\": 12}"}]})");
  EXPECT_EQ(json["status"].Int(), -5);
  EXPECT_EQ(json["level"].Int(), 2);
  // The text is kept as written, while Int cuts 2.9 down to 2.
  EXPECT_EQ(json["level"].Text(), "2.9");
  EXPECT_TRUE(json["open"].Bool());
  EXPECT_EQ(json["list"].Size(), 3);
  EXPECT_EQ(json["list"][1].Int(), 0);
  // The inner text is JSON itself and needs a second parse.
  EXPECT_EQ(Json::Parse(json["list"][2]["a"].Text())["b"].Int(), 12);
  // Each step into something absent gives another absent value, so a long path needs no checks in
  // between.
  EXPECT_EQ(json["none"]["deeper"][7].Text(), "");
  EXPECT_FALSE(json["list"][3].Exists());
  EXPECT_EQ(json["status"].Size(), 0);
  EXPECT_THROW(Json::Parse("{"), ReadError);
  // The brackets match, so it is the depth alone that is refused; following it by recursion could
  // exhaust the stack.
  EXPECT_THROW(Json::Parse(std::string(1'000'000, '[') + std::string(1'000'000, ']')), ReadError);
}

}  // namespace
}  // namespace engine
