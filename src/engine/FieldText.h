#pragma once
// Described fields as people write them in XML: for templates and stored data objects.
#include <pugixml.hpp>
#include <utility>
#include <vector>

#include "engine/Assets.h"

namespace engine {

// Reads one field from a text: "true", "12", "CENTER", "10 -5", "#FF8000", "Look/window". The parts
// of a list end at its commas, or else at its blanks: "1 2 3", "0 0, 10 0, 10 10". Throws
// std::invalid_argument with the reason.
class FieldReader : public Archive {
 public:
  explicit FieldReader(std::string_view text) : rest_(text) {}
  void Finish() const;  // throws when something is left over

  void Value(bool& v) override;
  void Value(std::int32_t& v) override;
  void Value(std::int64_t& v) override;
  void Value(float& v) override;
  void Value(std::string& v) override;
  void Enum(std::int32_t& value, std::span<const EnumName> names) override;
  std::size_t List(std::size_t size) override;
  void Next() override;
  void EndList() override;
  void Record(void* object, const Type& type) override;
  bool Present(bool) override { return true; }
  void Shared(const Type& wanted, std::shared_ptr<void>& target) override;
  void Reference(const Type& wanted, Object*& target) override;

 protected:
  // The asset of that path.
  virtual std::shared_ptr<void> Load(const Type& type, std::string_view path);
  // All that is left.
  std::string_view Take() { return std::exchange(rest_, {}); }

 private:
  struct Parts {
    std::vector<std::string_view> all;
    std::size_t next;
  };
  std::string_view Word();
  template <class T>
  void Number(T& v, std::string_view kind);

  std::string_view rest_;
  std::vector<Parts> lists_;  // those that are being read
};

// Fills a record from an XML element: plain fields are attributes; records, and lists of records,
// are child elements named after the field.
void ReadRecord(const pugi::xml_node& element, void* record, const Type& type);

}  // namespace engine
