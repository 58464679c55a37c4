#pragma once
// Described records as JSON texts and as the compact form of table files and event payloads; and
// JSON texts read piece by piece. Usable on any thread.
#include "engine/Describe.h"

namespace engine {

// A text or bytes that cannot be read; the message says why.
struct ReadError : std::runtime_error {
  using runtime_error::runtime_error;
};

// Fills a record from a JSON object by the exact names of its fields: one that the text lacks keeps
// its value, what the class does not know is skipped. A broken text, another kind of value or a
// number out of range throws ReadError and leaves the record half filled: see ReadJson<T>.
void ReadJson(std::string_view text, void* record, const Type& type);
template <class T>
T ReadJson(std::string_view text) {
  T record;
  ReadJson(text, &record, T::StaticType());
  return record;
}
std::string WriteJson(const void* record, const Type& type);
template <class T>
std::string WriteJson(const T& record) {
  return WriteJson(&record, T::StaticType());
}

std::string QuotedJson(std::string_view text);  // as a JSON text of its own

// What WriteTable or WriteRecord has stored: the rows of one class, or one record.
struct Stored {
  const Type* type = nullptr;
  bool isTable = false;
  std::vector<std::shared_ptr<void>> records;

  // The rows; none when they are of another class or this is no table.
  template <class T>
  Ptr<List<Ptr<T>>> Rows() const {
    if (!isTable || !type->IsA(T::StaticType())) return nullptr;
    auto rows = Make<List<Ptr<T>>>();
    for (const auto& r : records) rows->emplace_back(std::static_pointer_cast<T>(r));
    return rows;
  }
  // The record with the class it had; none when it is no T.
  template <class T>
  Ptr<T> Single() const {
    if (isTable || !type->IsA(T::StaticType())) return nullptr;
    return Ptr<T>(std::static_pointer_cast<T>(records.at(0)));
  }
};

// Only described record classes are made, nesting is limited; anything else throws ReadError.
Stored ReadStored(const Bytes& bytes);
Bytes WriteTable(const Type& type, const std::vector<const void*>& rows);
template <class T>
Bytes WriteTable(const List<Ptr<T>>& rows) {
  std::vector<const void*> all;
  for (const Ptr<T>& row : rows) all.push_back(&*row);
  return WriteTable(T::StaticType(), all);
}
// `type` is the record's own class, which may derive from the one it is held as.
Bytes WriteRecord(const void* record, const Type& type);
template <class T>
Bytes WriteRecord(const T& record) {
  return WriteRecord(&record, T::StaticType());
}

// A parsed JSON text, or a piece of it. What is missing or of another kind reads as 0, "", false or
// an empty list; a number may stand in a text, fractions are cut.
class Json {
 public:
  Json();                                    // as an empty text
  static Json Parse(std::string_view text);  // throws ReadError

  bool Exists() const;  // and is not null
  bool IsObject() const;
  bool IsList() const;
  int Size() const;  // of a list or an object
  Json operator[](std::string_view member) const;
  Json operator[](const char* member) const { return (*this)[std::string_view(member)]; }
  Json operator[](int position) const;
  std::vector<std::string> Names() const;  // of the members

  std::string Text() const;  // of any kind of value; objects and lists as JSON
  std::string TextWithout(std::string_view member) const;  // the same, wherever it stands
  std::int64_t Int64() const;
  std::int32_t Int() const { return static_cast<std::int32_t>(Int64()); }
  double Number() const;
  bool Bool() const;

 private:
  std::shared_ptr<const void> root_;  // keeps the text's tree
  const void* at_ = nullptr;
};

}  // namespace engine
