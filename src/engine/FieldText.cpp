/*
 * Turns the text of XML attributes and child elements into field values. ReadRecord looks up an
 * attribute or child name among the members of a type and hands that member a reader: FieldReader
 * for an attribute's text, ElementReader for child elements, which goes back to ReadRecord for
 * nested records. FieldReader eats its text from the front of `rest_`, and a list puts one part
 * after another there, so the same value methods serve both. A list is read as List, then Next
 * before an item, then EndList. Bad input throws std::invalid_argument, and ReadField puts type
 * and field in front.
 */
#include "engine/FieldText.h"

#include <algorithm>
#include <charconv>

#include "engine/Numbers.h"

namespace engine {
namespace {

constexpr std::string_view kBlanks = " \t\r\n";

[[noreturn]] void Refuse(std::string_view text, std::string_view wanted) {
  throw std::invalid_argument("\"" + std::string(text) + "\" is no " + std::string(wanted));
}

}  // namespace

// Skips leading blanks, then cuts one word off the front of `rest_`. The result is a view into the
// text the reader was given, so that text has to outlive the reader.
std::string_view FieldReader::Word() {
  rest_.remove_prefix(std::min(rest_.find_first_not_of(kBlanks), rest_.size()));
  const auto word = rest_.substr(0, rest_.find_first_of(kBlanks));
  if (word.empty()) throw std::invalid_argument("a value is missing");
  rest_.remove_prefix(word.size());
  return word;
}

void FieldReader::Finish() const {
  if (const std::string left = Trim(rest_); !left.empty())
    throw std::invalid_argument("\"" + left + "\" is left over");
}

template <class T>
void FieldReader::Number(T& v, std::string_view kind) {
  const auto word = Word();
  const auto read = std::from_chars(word.data(), word.data() + word.size(), v);
  // from_chars stops at the first character it cannot use, so "12px" gives 12 and no error; the
  // end pointer shows the rest. A number too large for the type fails through `ec`.
  if (read.ec != std::errc() || read.ptr != word.data() + word.size()) Refuse(word, kind);
}

void FieldReader::Value(bool& v) {
  const auto word = Word();
  if (word != "true" && word != "false") Refuse(word, "true or false");
  v = word == "true";
}
void FieldReader::Value(std::int32_t& v) { Number(v, "whole number"); }
void FieldReader::Value(std::int64_t& v) { Number(v, "whole number"); }
void FieldReader::Value(float& v) { Number(v, "number"); }
void FieldReader::Value(std::string& v) {
  // Outside a list a string takes everything left, blanks included, and leaves nothing for a field
  // after it. A list part may still carry the blank that followed its comma, hence the trim.
  v = lists_.empty() ? std::string(rest_) : Trim(rest_);
  rest_ = {};
}

void FieldReader::Enum(std::int32_t& value, std::span<const EnumName> names) {
  if (names.empty()) return Value(value);
  const auto word = Word();
  const auto found = std::find_if(names.begin(), names.end(),
                                  [word](const EnumName& name) { return name.name == word; });
  if (found == names.end()) Refuse(word, "name of this enumeration");
  value = found->value;
}

std::size_t FieldReader::List(std::size_t) {
  Parts parts{{}, 0};
  // A single comma makes commas the separators: "0 0, 10 0" gives "0 0" and " 10 0", whose inner
  // blanks are left for the fields of the item. A comma at the very end adds no part.
  const bool commas = Contains(rest_, ",");
  for (auto text = rest_; !Trim(text).empty();) {
    if (!commas) text.remove_prefix(text.find_first_not_of(kBlanks));
    const auto end = commas ? text.find(',') : text.find_first_of(kBlanks);
    parts.all.push_back(text.substr(0, end));
    text.remove_prefix(end == text.npos ? text.size() : end + 1);
  }
  rest_ = {};
  lists_.push_back(std::move(parts));
  return lists_.back().all.size();
}

void FieldReader::Next() {
  // Refuses a previous item that was not read to its end. Next may be called at most as often as
  // List counted parts.
  Finish();
  auto& parts = lists_.back();
  rest_ = parts.all[parts.next++];
}

void FieldReader::EndList() {
  Finish();
  lists_.pop_back();
}

void FieldReader::Record(void* object, const Type& type) {
  const auto first = rest_.find_first_not_of(kBlanks);
  // A colour is either one word or plain numbers; a digit, point or minus sign at the front sends
  // it on to the members.
  const bool isName = first != rest_.npos && !Contains("0123456789.-", rest_.substr(first, 1));
  if (&type == &Color::StaticType() && isName) {
    const auto word = Word();
    const auto color = Color::Read(word);
    if (!color) Refuse(word, "colour");
    *static_cast<Color*>(object) = *color;
    return;
  }
  // Fields of the base take their words first, then the type's own in the order of `members`, so
  // the text must follow that order.
  if (type.base) Record(object, *type.base);
  for (const Member& m : type.members)
    if (m.field) m.field(object, *this);
}

void FieldReader::Shared(const Type& wanted, std::shared_ptr<void>& target) {
  if (!wanted.IsA(Asset::StaticType())) return Archive::Shared(wanted, target);
  const std::string path = Trim(rest_);
  rest_ = {};
  target = path.empty() ? nullptr : Load(wanted, path);
}

std::shared_ptr<void> FieldReader::Load(const Type& type, std::string_view path) {
  // Pictures of the common look go by their bare name.
  const bool isLook = &type == &Sprite::StaticType() && !Contains(path, "/");
  auto asset = Resources::LoadAny(type, isLook ? "Look/" + std::string(path) : std::string(path));
  if (!asset) Refuse(path, std::string(type.name) + " that can be loaded");
  return asset;
}

void FieldReader::Reference(const Type&, Object*&) {
  throw std::invalid_argument("an object is bound by its name");
}

namespace {

// The child elements of one name, as the value of a field.
class ElementReader : public Archive {
 public:
  explicit ElementReader(const pugi::xml_node& first) : at_(first) {}

  void Value(bool& v) override { Plain(v); }
  void Value(std::int32_t& v) override { Plain(v); }
  void Value(std::int64_t& v) override { Plain(v); }
  void Value(float& v) override { Plain(v); }
  void Value(std::string& v) override { Plain(v); }
  void Enum(std::int32_t& value, std::span<const EnumName> names) override {
    FieldReader(at_.text().get()).Enum(value, names);
  }
  std::size_t List(std::size_t) override {
    std::size_t size = 0;
    for (auto e = at_; e; e = e.next_sibling(at_.name())) ++size;
    // The first Next has to stay on the element the reader was made with; later ones step to the
    // next sibling of the same name.
    isFirst_ = true;
    return size;
  }
  void Next() override {
    if (!isFirst_) at_ = at_.next_sibling(at_.name());
    isFirst_ = false;
  }
  void Record(void* object, const Type& type) override { ReadRecord(at_, object, type); }
  bool Present(bool) override { return true; }
  void Shared(const Type& wanted, std::shared_ptr<void>& target) override {
    if (wanted.IsA(Asset::StaticType()))
      FieldReader(at_.text().get()).Shared(wanted, target);
    else
      Archive::Shared(wanted, target);
  }
  void Reference(const Type& wanted, Object*& target) override {
    FieldReader("").Reference(wanted, target);
  }

 private:
  template <class T>
  void Plain(T& v) {
    FieldReader reader(at_.text().get());
    reader.Value(v);
    reader.Finish();
  }
  pugi::xml_node at_;
  bool isFirst_ = true;
};

// `read` gets the field; an error names it.
template <class F>
void ReadField(const Type& type, std::string_view name, F read) {
  const Member* member = type.Find(name);
  try {
    if (!member || !member->field) throw std::invalid_argument("no such field");
    read(*member);
  } catch (const std::invalid_argument& error) {
    // Nested records add their names one by one while the error rises, so a message may read:
    // Outer.items: Inner.size: "12x" is no whole number.
    throw std::invalid_argument(std::string(type.name) + "." + std::string(name) + ": " +
                                error.what());
  }
}

}  // namespace

void ReadRecord(const pugi::xml_node& element, void* record, const Type& type) {
  for (const auto& attribute : element.attributes())
    ReadField(type, attribute.name(), [&](const Member& member) {
      FieldReader reader(attribute.value());
      member.field(record, reader);
      reader.Finish();
    });
  // Opens a reader for the first child of a name only, since ElementReader walks on to its
  // siblings itself. Without this a list would be read again for each of its items.
  for (const auto& child : element.children())
    if (child.type() == pugi::node_element && !child.previous_sibling(child.name()))
      ReadField(type, child.name(), [&](const Member& member) {
        ElementReader reader(child);
        member.field(record, reader);
      });
}

}  // namespace engine
