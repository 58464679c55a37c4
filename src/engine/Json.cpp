#include "engine/Json.h"

#include <charconv>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>

#include "engine/Numbers.h"

namespace engine {
namespace {

using json = nlohmann::json;

constexpr int kVersion = 1;
constexpr int kDeepest = 12;

class JsonReader : public Archive {
 public:
  explicit JsonReader(const json& value) : at_(&value) {}

  void Value(bool& v) override {
    if (!at_->is_boolean()) Refuse("true or false");
    v = at_->get<bool>();
  }
  void Value(std::int32_t& v) override { v = Integer<std::int32_t>(); }
  void Value(std::int64_t& v) override { v = Integer<std::int64_t>(); }
  void Value(float& v) override {
    if (!at_->is_number()) Refuse("a number");
    const auto number = at_->get<double>();
    v = static_cast<float>(number);
    if (std::isinf(v) && std::isfinite(number)) Refuse("a smaller number");
  }
  void Value(std::string& v) override {
    if (at_->is_null())
      v.clear();
    else if (at_->is_string())
      v = at_->get_ref<const std::string&>();
    else
      Refuse("a text");
  }
  std::size_t List(std::size_t) override {
    if (!at_->is_array() && !at_->is_null()) Refuse("a list");
    lists_.push_back({at_, 0});
    return at_->size();
  }
  void Next() override {
    auto& list = lists_.back();
    at_ = &(*list.value)[list.next++];
  }
  void EndList() override {
    at_ = lists_.back().value;
    lists_.pop_back();
  }
  void Record(void* object, const Type& type) override {
    if (at_->is_null()) return;
    if (!at_->is_object()) Refuse("a record");
    const json* const record = at_;
    for (const Type* t = &type; t; t = t->base)
      for (const Member& m : t->members) {
        if (!m.field) continue;
        const auto found = record->find(m.name);
        if (found == record->end()) continue;
        at_ = &*found;
        member_ = m.name;
        m.field(object, *this);
      }
    at_ = record;
  }
  bool Present(bool) override { return !at_->is_null(); }
  void Reference(const Type&, Object*&) override { Refuse("a value"); }

 private:
  template <class T>
  T Integer() const {
    using Limits = std::numeric_limits<T>;
    if (at_->is_number_unsigned()) {
      const auto n = at_->get<std::uint64_t>();
      if (n > static_cast<std::uint64_t>(Limits::max())) Refuse("a smaller number");
      return static_cast<T>(n);
    }
    if (!at_->is_number_integer()) Refuse("a whole number");
    const auto n = at_->get<std::int64_t>();
    if (n < Limits::min()) Refuse("a larger number");
    return static_cast<T>(n);
  }
  [[noreturn]] void Refuse(std::string_view wanted) const {
    throw ReadError(std::string(member_) + " must be " + std::string(wanted));
  }

  struct Place {
    const json* value;
    std::size_t next;
  };
  const json* at_;
  std::vector<Place> lists_;
  std::string_view member_ = "the whole";
};

class JsonWriter : public Archive {
 public:
  // In a text, a single-precision number is written with the digits it needs.
  JsonWriter(json& value, bool isText) : at_(&value), isText_(isText) {}

  void Value(bool& v) override { *at_ = v; }
  void Value(std::int32_t& v) override { *at_ = v; }
  void Value(std::int64_t& v) override { *at_ = v; }
  void Value(float& v) override { *at_ = isText_ && std::isfinite(v) ? ShortestOf(v) : v; }
  void Value(std::string& v) override { *at_ = v; }
  std::size_t List(std::size_t size) override {
    *at_ = json::array();
    at_->get_ref<json::array_t&>().reserve(size);
    lists_.push_back(at_);
    return size;
  }
  void Next() override { at_ = &lists_.back()->emplace_back(); }
  void EndList() override {
    at_ = lists_.back();
    lists_.pop_back();
  }
  void Record(void* object, const Type& type) override {
    json* const record = at_;
    *record = json::object();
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

  json* at_;
  bool isText_;
  std::vector<json*> lists_;
};

json Tree(const void* record, const Type& type, bool isText) {
  json tree;
  // Writers only read.
  JsonWriter(tree, isText).Record(const_cast<void*>(record), type);
  return tree;
}

// The library follows nesting by recursion, so the depth is looked at before.
class DepthCheck : public nlohmann::json_sax<json> {
 public:
  bool null() override { return true; }
  bool boolean(bool) override { return true; }
  bool number_integer(std::int64_t) override { return true; }
  bool number_unsigned(std::uint64_t) override { return true; }
  bool number_float(double, const std::string&) override { return true; }
  bool string(std::string&) override { return true; }
  bool binary(binary_t&) override { return true; }
  bool key(std::string&) override { return true; }
  bool start_object(std::size_t) override { return ++depth_ <= kDeepest; }
  bool start_array(std::size_t) override { return ++depth_ <= kDeepest; }
  bool end_object() override { return --depth_ >= 0; }
  bool end_array() override { return --depth_ >= 0; }
  bool parse_error(std::size_t, const std::string&, const json::exception&) override {
    return false;
  }

 private:
  int depth_ = 0;
};

std::shared_ptr<void> MakeRecord(const json& fields, const Type& type) {
  std::shared_ptr<void> record = type.make();
  JsonReader(fields).Record(record.get(), type);
  return record;
}

Stored FromTree(const json& tree) {
  if (tree.at("v") != kVersion) throw ReadError("another version");
  const auto& name = tree.at("class").get_ref<const std::string&>();
  Stored stored;
  stored.type = Type::Named(name);
  if (!stored.type || !stored.type->make) throw ReadError("no record class: " + name);
  if (const auto rows = tree.find("rows"); rows != tree.end()) {
    stored.isTable = true;
    for (const json& row : *rows) stored.records.push_back(MakeRecord(row, *stored.type));
  } else {
    stored.records.push_back(MakeRecord(tree.at("fields"), *stored.type));
  }
  return stored;
}

Bytes Pack(const json& tree) {
  Bytes bytes;
  json::to_cbor(tree, bytes);
  return bytes;
}

const json& Value(const void* value) {
  static const json none;
  return value ? *static_cast<const json*>(value) : none;
}

}  // namespace

void ReadJson(std::string_view text, void* record, const Type& type) {
  const json tree = json::parse(text, nullptr, false);
  if (!tree.is_object()) throw ReadError("no JSON object");
  JsonReader(tree).Record(record, type);
}

std::string WriteJson(const void* record, const Type& type) {
  return Tree(record, type, true).dump(-1, ' ', false, json::error_handler_t::replace);
}

Stored ReadStored(const Bytes& bytes) {
  DepthCheck check;
  if (!json::sax_parse(bytes, &check, json::input_format_t::cbor))
    throw ReadError("broken, or nested too deeply");
  try {
    return FromTree(json::from_cbor(bytes));
  } catch (const json::exception& error) {
    throw ReadError(error.what());
  }
}

Bytes WriteTable(const Type& type, const std::vector<const void*>& rows) {
  json list = json::array();
  for (const void* row : rows) list.push_back(Tree(row, type, false));
  return Pack({{"v", kVersion}, {"class", type.name}, {"rows", std::move(list)}});
}

Bytes WriteRecord(const void* record, const Type& type) {
  return Pack({{"v", kVersion}, {"class", type.name}, {"fields", Tree(record, type, false)}});
}

Json::Json() = default;

Json Json::Parse(std::string_view text) {
  auto tree = std::make_shared<json>(json::parse(text, nullptr, false));
  if (tree->is_discarded()) throw ReadError("no JSON text");
  Json root;
  root.at_ = tree.get();
  root.root_ = std::move(tree);
  return root;
}

bool Json::Exists() const { return !Value(at_).is_null(); }
bool Json::IsObject() const { return Value(at_).is_object(); }
bool Json::IsList() const { return Value(at_).is_array(); }
int Json::Size() const { return Value(at_).is_structured() ? engine::Size(Value(at_)) : 0; }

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

std::vector<std::string> Json::Names() const {
  std::vector<std::string> names;
  if (IsObject())
    for (const auto& member : Value(at_).items()) names.push_back(member.key());
  return names;
}

std::string Json::Text() const {
  const json& value = Value(at_);
  if (value.is_null()) return "";
  if (value.is_string()) return value.get<std::string>();
  if (value.is_number_float()) return Decimal(value.get<double>());
  return value.dump(-1, ' ', false, json::error_handler_t::replace);
}

std::int64_t Json::Int64() const {
  const json& value = Value(at_);
  if (value.is_number_integer()) return value.get<std::int64_t>();
  if (const std::int64_t whole = ToInt64(Text())) return whole;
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
  return value.is_boolean() ? value.get<bool>() : Text() == "true" || Number() != 0;
}

}  // namespace engine
