/*
 * Turns described records into JSON text or CBOR bytes and back, and gives lenient access to the
 * pieces of a parsed JSON text. Reading a record takes two steps: Tape first notes the whole
 * source as a flat run of tokens, then JsonReader walks them with one cursor and fills the fields
 * it finds by name. Writing goes through JsonWriter, which builds a library tree that is then
 * dumped or packed. ReadStored() must know the member names and the version that WriteTable() and
 * WriteRecord() pack. Json stands apart: its pieces share one parsed tree and point into it.
 */
#include "engine/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/Numbers.h"

namespace engine {
namespace {

using json = nlohmann::json;

constexpr int kVersion = 1;
constexpr std::size_t kDeepest = 12;        // levels; the library follows them by recursion
constexpr std::size_t kMostRows = 200'000;  // an empty one takes a byte, its record a thousand
constexpr int kDeepestText = 100;           // levels of a text read piece by piece
constexpr std::size_t kMost = 10'000'000;   // values; a few bytes may claim many

enum class Kind { NONE, TRUTH, WHOLE, DECIMAL, TEXT, KEY, LIST, RECORD, END };

// One value, name or end of the source.
struct Token {
  Kind kind;
  std::int64_t whole = 0;  // of a text or name: its place among the texts
  double decimal = 0;
  // Stays 0 for the other kinds, so that After() falls back to the next token.
  std::size_t after = 0;  // of a list or record: the place behind its end
};

// Notes what the parser finds, in order.
class Tape : public nlohmann::json_sax<json> {
 public:
  // {"a":[1,2]} becomes RECORD, KEY, LIST, WHOLE, WHOLE, END, END at places 0 to 6. The LIST then
  // has 6 as its `after` and the RECORD 7, so either can be skipped in one step.
  std::vector<Token> tokens;
  std::vector<std::string> texts;
  // A handler that returns false stops the parser; the reason is then here.
  std::string error;

  bool null() override { return Add(Kind::NONE); }
  bool boolean(bool value) override { return Add(Kind::TRUTH, value); }
  bool number_integer(number_integer_t value) override { return Add(Kind::WHOLE, value); }
  bool number_unsigned(number_unsigned_t value) override {
    // A token holds 64 bits with a sign, so 9223372036854775807 passes and one more is refused.
    if (value > number_unsigned_t(std::numeric_limits<std::int64_t>::max()))
      return Refuse("a number is out of range");
    return number_integer(static_cast<std::int64_t>(value));
  }
  bool number_float(number_float_t value, const string_t&) override {
    return Add(Kind::DECIMAL, 0, value);
  }
  bool string(string_t& value) override { return AddText(Kind::TEXT, value); }
  bool key(string_t& value) override { return AddText(Kind::KEY, value); }
  bool binary(binary_t&) override { return Refuse("holds bytes"); }
  bool start_object(std::size_t) override { return Open(Kind::RECORD); }
  bool end_object() override { return Close(); }
  bool start_array(std::size_t) override { return Open(Kind::LIST); }
  bool end_array() override { return Close(); }
  bool parse_error(std::size_t, const std::string&, const json::exception& e) override {
    return Refuse(e.what());
  }

 private:
  bool Add(Kind kind, std::int64_t whole = 0, double decimal = 0) {
    // Names and ends count too, so an empty list takes two.
    if (tokens.size() == kMost) return Refuse("too many values");
    tokens.push_back({kind, whole, decimal});
    return true;
  }
  bool AddText(Kind kind, string_t& text) {
    texts.push_back(std::move(text));
    return Add(kind, static_cast<std::int64_t>(texts.size() - 1));
  }
  bool Open(Kind kind) {
    if (open_.size() == kDeepest) return Refuse("nested too deeply");
    // Noted before Add(), so it is the place of the opening token itself.
    open_.push_back(tokens.size());
    return Add(kind);
  }
  bool Close() {
    if (!Add(Kind::END)) return false;
    // The END is on the tape by now, so `after` lies one behind it.
    tokens[open_.back()].after = tokens.size();
    open_.pop_back();
    return true;
  }
  bool Refuse(std::string reason) {
    error = std::move(reason);
    return false;
  }

  std::vector<std::size_t> open_;
};

// Fills records from a text or from bytes.
class JsonReader : public Archive {
 public:
  JsonReader(std::string_view source, json::input_format_t format) {
    // The whole source is parsed before a field is touched, so broken syntax leaves the record as
    // it was.
    if (!json::sax_parse(source, &tape_, format)) throw ReadError(tape_.error);
  }

  void Value(bool& v) override { v = Take(Kind::TRUTH, "true or false").whole != 0; }
  void Value(std::int32_t& v) override {
    const auto whole = Take(Kind::WHOLE, "a whole number").whole;
    v = static_cast<std::int32_t>(whole);
    // 3000000000 fits the token but not `v`; the cast changes it, and that shows here.
    if (v != whole) Refuse("a smaller number");
  }
  void Value(std::int64_t& v) override { v = Take(Kind::WHOLE, "a whole number").whole; }
  void Value(float& v) override {
    // 2 and 2.0 come as different kinds, and a float takes either.
    const bool isWhole = Next(Kind::WHOLE);
    const Token& token = Take(isWhole ? Kind::WHOLE : Kind::DECIMAL, "a number");
    v = isWhole ? static_cast<float>(token.whole) : static_cast<float>(token.decimal);
    // 1e39 is finite as a double but infinite as a float, and is refused. An infinity that the
    // bytes themselves hold passes.
    if (std::isinf(v) && std::isfinite(token.decimal)) Refuse("a smaller number");
  }
  void Value(std::string& v) override {
    // Null reads as an empty text. Another text is moved off the tape, so it can be read just
    // once.
    if (SkipNone())
      v.clear();
    else
      v = std::move(TextOf(Take(Kind::TEXT, "a text")));
  }
  // Ignores the size passed in and returns the source's own, counted by hopping from element to
  // element: for the list at place 2 of the tape's example, over 3 and 4 up to the END at 5. Null
  // gives 0 and is remembered in `lists_`, as it has no END to step over.
  std::size_t List(std::size_t) override {
    lists_.push_back(!SkipNone());
    if (!lists_.back()) return 0;
    const std::size_t end = Take(Kind::LIST, "a list").after - 1;
    std::size_t size = 0;
    for (auto i = at_; i < end; i = After(i)) ++size;
    return size;
  }
  // Reading an element has already left `at_` on the one after it.
  void Next() override {}
  void EndList() override {
    // Steps over the END, so all counted elements must have been read by now. For a null it adds
    // 0.
    at_ += lists_.back();
    lists_.pop_back();
  }
  // Null leaves the object as it is. Otherwise takes names and values in turn up to the END; a
  // name that comes twice is read into its field twice.
  void Record(void* object, const Type& type) override {
    if (SkipNone()) return;
    Take(Kind::RECORD, "a record");
    const auto& fields = FieldsOf(type);
    auto field = fields.begin();
    while (!Next(Kind::END)) {
      const std::string& name = TextOf(tape_.tokens[at_++]);
      // Most often it is the one behind the last.
      if (field == fields.end() || (*field)->name != name)
        field = std::lower_bound(fields.begin(), fields.end(), name,
                                 [](const Member* m, const std::string& n) { return m->name < n; });
      if (field == fields.end() || (*field)->name != name) {
        // An unknown name: hops over its value with all that it holds.
        at_ = After(at_);
      } else {
        // Refuse() names it in its message.
        member_ = (*field)->name;
        (*field++)->field(object, *this);
      }
    }
    ++at_;
  }
  // Steps over a null, the mark that JsonWriter leaves for an absent value.
  bool Present(bool) override { return !SkipNone(); }
  void Reference(const Type&, Object*&) override { Refuse("a value"); }

  // Goes to this member of the whole; false when it has none.
  bool Find(std::string_view member) {
    // Starts over each time, so members can be sought in any order. The first of equal names is
    // taken, and `at_` is left on its value.
    at_ = 0;
    Take(Kind::RECORD, "a record");
    for (; !Next(Kind::END); at_ = After(at_))
      if (TextOf(tape_.tokens[at_++]) == member) return true;
    return false;
  }

 private:
  bool Next(Kind kind) const { return tape_.tokens[at_].kind == kind; }
  const Token& Take(Kind kind, std::string_view wanted) {
    if (!Next(kind)) Refuse(wanted);
    return tape_.tokens[at_++];
  }
  bool SkipNone() {
    const bool isNone = Next(Kind::NONE);
    at_ += isNone;
    return isNone;
  }
  // One further for a plain value, behind the END for a list or record.
  std::size_t After(std::size_t i) const { return std::max(i + 1, tape_.tokens[i].after); }
  std::string& TextOf(const Token& token) { return tape_.texts[token.whole]; }
  [[noreturn]] void Refuse(std::string_view wanted) const {
    throw ReadError(std::string(member_) + " must be " + std::string(wanted));
  }
  // By name, inherited ones too: so they stand in the files.
  const std::vector<const Member*>& FieldsOf(const Type& type) {
    // Built at the first use of a type. A map keeps its entries in place, so the reference that
    // Record() holds lasts while nested records add theirs.
    auto& fields = fields_[&type];
    if (fields.empty()) {
      for (const Type* t = &type; t; t = t->base)
        for (const Member& m : t->members)
          if (m.field) fields.push_back(&m);
      std::ranges::sort(fields, {}, &Member::name);
    }
    return fields;
  }

  Tape tape_;
  std::size_t at_ = 0;
  std::vector<bool> lists_;  // whether each open list is there
  std::map<const Type*, std::vector<const Member*>> fields_;
  std::string_view member_ = "the whole";
};

// A text has its names in the order of the declaration, and single-precision numbers with the
// digits they need.
using TextTree = nlohmann::ordered_json;

// Writes each value to where `at_` points; Record() and Next() first move it to a new member or
// element. Growth may move the earlier entries of a list or ordered object, but those are finished
// by then and no pointer to them is used again.
template <class Tree>
class JsonWriter : public Archive {
 public:
  explicit JsonWriter(Tree& value) : at_(&value) {}

  void Value(bool& v) override { *at_ = v; }
  void Value(std::int32_t& v) override { *at_ = v; }
  void Value(std::int64_t& v) override { *at_ = v; }
  // 0.1f widened to a double would print as 0.10000000149011612. A text gets the double read from
  // its shortest digits, 0.1; bytes keep the exact value.
  void Value(float& v) override { *at_ = kIsText && std::isfinite(v) ? ShortestOf(v) : v; }
  void Value(std::string& v) override { *at_ = v; }
  std::size_t List(std::size_t size) override {
    *at_ = Tree::array();
    at_->template get_ref<typename Tree::array_t&>().reserve(size);
    lists_.push_back(at_);
    return size;
  }
  void Next() override { at_ = &lists_.back()->emplace_back(); }
  void EndList() override {
    at_ = lists_.back();
    lists_.pop_back();
  }
  void Record(void* object, const Type& type) override {
    Tree* const record = at_;
    *record = Tree::object();
    // The class's own members come first, then those of each base.
    for (const Type* t = &type; t; t = t->base)
      for (const Member& m : t->members) {
        if (!m.field) continue;
        at_ = &(*record)[std::string(m.name)];
        m.field(object, *this);
      }
    at_ = record;
  }
  bool Present(bool present) override {
    if (!present) *at_ = nullptr;
    return present;
  }
  void Reference(const Type&, Object*&) override {
    throw std::invalid_argument("a scene object cannot be stored");
  }

 private:
  static double ShortestOf(float v) {
    char text[64];
    const auto end = std::to_chars(text, text + sizeof text, v).ptr;
    return ToDouble({text, end});
  }

  static constexpr bool kIsText = std::is_same_v<Tree, TextTree>;
  Tree* at_;
  std::vector<Tree*> lists_;
};

template <class Tree>
Tree TreeOf(const void* record, const Type& type) {
  Tree tree;
  // Writers only read.
  JsonWriter(tree).Record(const_cast<void*>(record), type);
  return tree;
}

Bytes Pack(const json& tree) {
  Bytes bytes;
  json::to_cbor(tree, bytes);
  return bytes;
}

// A missing piece reads as null, so the methods of Json need no check for it.
const json& Value(const void* value) {
  static const json none;
  return value ? *static_cast<const json*>(value) : none;
}

}  // namespace

void ReadJson(std::string_view text, void* record, const Type& type) {
  JsonReader reader(text, json::input_format_t::json);
  // Record() accepts a null and would silently leave the record untouched, so it is refused here.
  if (!reader.Present(true)) throw ReadError("no JSON object");
  reader.Record(record, type);
}

std::string WriteJson(const void* record, const Type& type) {
  // The -1 keeps all on one line. Broken UTF-8 is replaced, where the default would throw.
  return TreeOf<TextTree>(record, type).dump(-1, ' ', false, json::error_handler_t::replace);
}

// Settles version and class before a record is made. Packed members are sorted by name, which puts
// "v" last, so each one is sought from the start.
Stored ReadStored(const Bytes& bytes) {
  JsonReader reader(bytes, json::input_format_t::cbor);
  std::int32_t version = 0;
  if (reader.Find("v")) reader.Value(version);
  // A missing "v" leaves 0 and is refused as well.
  if (version != kVersion) throw ReadError("another version");
  std::string name;
  if (reader.Find("class")) reader.Value(name);

  Stored stored;
  stored.type = Type::Named(name);
  if (!stored.type || !stored.type->make) throw ReadError("no record class: " + name);
  stored.isTable = reader.Find("rows");
  if (!stored.isTable && !reader.Find("fields")) throw ReadError("no records");
  // Null under "rows" gives an empty table. EndList() is not needed, as nothing is read behind the
  // rows.
  auto count = stored.isTable ? reader.List(0) : 1;
  if (count > kMostRows) throw ReadError("too many rows");
  for (; count > 0; --count) {
    stored.records.push_back(stored.type->make());
    reader.Record(stored.records.back().get(), *stored.type);
  }
  return stored;
}

// Each row is written as `type`, so fields that a derived class adds are left out.
Bytes WriteTable(const Type& type, const std::vector<const void*>& rows) {
  json list = json::array();
  for (const void* row : rows) list.push_back(TreeOf<json>(row, type));
  return Pack({{"v", kVersion}, {"class", type.name}, {"rows", std::move(list)}});
}

// ReadStored() tells a record from a table by "fields" in place of "rows".
Bytes WriteRecord(const void* record, const Type& type) {
  return Pack({{"v", kVersion}, {"class", type.name}, {"fields", TreeOf<json>(record, type)}});
}

Json::Json() = default;

Json Json::Parse(std::string_view text) {
  const auto limitDepth = [](int depth, json::parse_event_t, const json&) {
    // The `false` below only stops the library from throwing on broken text; this exception still
    // gets out and ends the parsing.
    if (depth > kDeepestText) throw ReadError("nested too deeply");
    return true;
  };
  auto tree = std::make_shared<json>(json::parse(text, limitDepth, false));
  if (tree->is_discarded()) throw ReadError("no JSON text");
  Json root;
  // Taken before the move below empties `tree`. Pieces copy `root_`, so they stay valid after the
  // Json they came from is gone.
  root.at_ = tree.get();
  root.root_ = std::move(tree);
  return root;
}

bool Json::Exists() const { return !Value(at_).is_null(); }
bool Json::IsObject() const { return Value(at_).is_object(); }
bool Json::IsList() const { return Value(at_).is_array(); }
// The library gives a lone number or text the size 1, hence the check.
int Json::Size() const { return Value(at_).is_structured() ? engine::Size(Value(at_)) : 0; }

// A missing member gives a piece at nullptr, so a chain like j["a"]["b"] needs no checks on the
// way.
Json Json::operator[](std::string_view member) const {
  Json piece = *this;
  const json& value = Value(at_);
  const auto found = value.is_object() ? value.find(member) : value.end();
  piece.at_ = found == value.end() ? nullptr : &*found;
  return piece;
}

Json Json::operator[](int position) const {
  Json piece = *this;
  const bool there = IsList() && position >= 0 && position < Size();
  piece.at_ = there ? &Value(at_)[static_cast<std::size_t>(position)] : nullptr;
  return piece;
}

// Sorted by name, not in the order of the text, because the library's json keeps its objects so.
std::vector<std::string> Json::Names() const {
  std::vector<std::string> names;
  if (IsObject())
    for (const auto& member : Value(at_).items()) names.push_back(member.key());
  return names;
}

std::string QuotedJson(std::string_view text) {
  return json(text).dump(-1, ' ', false, json::error_handler_t::replace);
}

// A text comes bare; one inside a list or object keeps its quotes.
std::string Json::Text() const {
  const json& value = Value(at_);
  if (value.is_null()) return "";
  if (value.is_string()) return value.get<std::string>();
  if (value.is_number_float()) return Decimal(value.get<double>());
  return value.dump(-1, ' ', false, json::error_handler_t::replace);
}

// Dumps the piece and parses it again, dropping the member at each level:
// {"a":1,"b":{"a":2,"c":3}} without "a" gives {"b":{"c":3}}.
std::string Json::TextWithout(std::string_view member) const {
  const auto keep = [&](int, json::parse_event_t event, const json& value) {
    return event != json::parse_event_t::key || value.get_ref<const std::string&>() != member;
  };
  return json::parse(Value(at_).dump(), keep).dump();
}

std::int64_t Json::Int64() const {
  const json& value = Value(at_);
  if (value.is_number_integer()) return value.get<std::int64_t>();
  // 0 may also mean that no whole number was found, so the value is then tried as a fraction: 12.7
  // ends as 12.
  if (const std::int64_t whole = ToInt64(Text())) return whole;
  // From here on a double no longer fits and casting it would be undefined. It gives 0, as does
  // NaN, for which the comparisons fail.
  constexpr double kEnd = 9223372036854775808.0;
  const double number = Number();
  return number > -kEnd && number < kEnd ? static_cast<std::int64_t>(number) : 0;
}

double Json::Number() const {
  const json& value = Value(at_);
  return value.is_number() ? value.get<double>() : ToDouble(Text());
}

bool Json::Bool() const {
  const json& value = Value(at_);
  // A number, or a text holding one, is true unless it is 0.
  return value.is_boolean() ? value.get<bool>() : Text() == "true" || Number() != 0;
}

}  // namespace engine
