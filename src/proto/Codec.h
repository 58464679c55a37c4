#pragma once
// The wire form of the messages, worked out by the compiler from the one list of fields that
// MESSAGE gives. Only the sources of the messages include this.
#include <bit>
#include <cstring>
#include <protozero/exception.hpp>
#include <protozero/types.hpp>
#include <protozero/varint.hpp>

#include "proto/PbMethodSerializer.h"

namespace codec {

using protozero::decode_varint;
using Wire = protozero::pbf_wire_type;

// Grows as it is written to.
class Output {
 public:
  void Varint(std::uint64_t value) {
    Room(protozero::max_varint_length);
    at_ += protozero::add_varint_to_buffer(at_, value);
  }
  void Append(const void* data, std::size_t size) {
    Room(size);
    std::memcpy(at_, data, size);
    at_ += size;
  }
  // What `write` writes, with its length before it.
  template <class F>
  void Item(const F& write) {
    Room(1);
    const auto start = Size();
    ++at_;  // enough for most lengths
    write();
    const auto length = Size() - start - 1;
    const auto more = protozero::length_of_varint(length) - 1;
    if (more > 0) {
      Room(more);
      char* item = bytes_.data() + start + 1;
      std::memmove(item + more, item, length);
      at_ += more;
    }
    protozero::add_varint_to_buffer(bytes_.data() + start, length);
  }
  Bytes Take() {
    bytes_.resize(Size());
    return std::move(bytes_);
  }

 private:
  std::size_t Size() const { return at_ - bytes_.data(); }
  void Room(std::size_t size) {
    if (static_cast<std::size_t>(bytes_.data() + bytes_.size() - at_) < size) Grow(size);
  }
  void Grow(std::size_t size) {
    const auto used = Size();
    bytes_.resize(std::max<std::size_t>(64, 2 * (used + size)));
    at_ = bytes_.data() + used;
  }

  Bytes bytes_;
  char* at_ = bytes_.data();
};

// One value of a field: its wire type, whether it is left out, how it is written and read. Readers
// take the position and answer the next one.
template <class T>
struct Value;

template <std::integral T>
struct Value<T> {
  static constexpr Wire kWire = Wire::varint;
  static bool IsDefault(T value) { return value == 0; }
  static void Write(Output& out, T value) {
    out.Varint(static_cast<std::uint64_t>(static_cast<std::int64_t>(value)));
  }
  static const char* Read(T& value, const char* at, const char* end) {
    value = static_cast<T>(decode_varint(&at, end));
    return at;
  }
};

template <>
struct Value<float> {
  static_assert(std::endian::native == std::endian::little);
  static constexpr Wire kWire = Wire::fixed32;
  static bool IsDefault(float value) { return value == 0; }
  static void Write(Output& out, float value) { out.Append(&value, sizeof value); }
  static const char* Read(float& value, const char* at, const char* end) {
    if (end - at < 4) throw protozero::end_of_buffer_exception();
    std::memcpy(&value, at, sizeof value);
    return at + sizeof value;
  }
};

// The end of the item that begins here; `at` moves behind its length.
inline const char* ItemEnd(const char*& at, const char* end) {
  const auto length = decode_varint(&at, end);
  if (length > static_cast<std::uint64_t>(end - at)) throw protozero::end_of_buffer_exception();
  return at + length;
}

template <>
struct Value<std::string> {
  static constexpr Wire kWire = Wire::length_delimited;
  static bool IsDefault(const std::string& value) { return value.empty(); }
  static void Write(Output& out, const std::string& value) {
    out.Varint(value.size());
    out.Append(value.data(), value.size());
  }
  static const char* Read(std::string& value, const char* at, const char* end) {
    const char* last = ItemEnd(at, end);
    value.assign(at, last);
    return last;
  }
};

// Several occurrences are joined.
template <>
struct Value<std::optional<Bytes>> {
  static constexpr Wire kWire = Wire::length_delimited;
  static bool IsDefault(const std::optional<Bytes>& value) { return !value; }
  static void Write(Output& out, const std::optional<Bytes>& value) {
    Value<Bytes>::Write(out, *value);
  }
  static const char* Read(std::optional<Bytes>& value, const char* at, const char* end) {
    const char* last = ItemEnd(at, end);
    if (value)
      value->append(at, last);
    else
      value.emplace(at, last);
    return last;
  }
};

template <std::derived_from<Message> T>
struct Value<T> {
  static constexpr Wire kWire = Wire::length_delimited;
  static void Write(Output& out, const T& value) {
    out.Item([&] { value.Write(out); });
  }
  static const char* Read(T& value, const char* at, const char* end) {
    const char* last = ItemEnd(at, end);
    value.Read(at, last);
    return last;
  }
};

// Several occurrences are merged.
template <class T>
struct Value<Ptr<T>> {
  static constexpr Wire kWire = Wire::length_delimited;
  static bool IsDefault(const Ptr<T>& value) { return !value; }
  static void Write(Output& out, const Ptr<T>& value) { Value<T>::Write(out, *value); }
  static const char* Read(Ptr<T>& value, const char* at, const char* end) {
    if (!value) value = Make<T>();
    return Value<T>::Read(*value, at, end);
  }
};

// What stands before a value: the number of its field and its wire type.
constexpr std::uint32_t Header(int number, Wire wire) {
  return static_cast<std::uint32_t>(number) << 3 | static_cast<std::uint32_t>(wire);
}

// Whether the same header stands here again; steps over it. No field has a number above 2047.
template <std::uint32_t header>
bool Again(const char*& at, const char* end) {
  if constexpr (header < 0x80) {
    if (at == end || *at != static_cast<char>(header)) return false;
    ++at;
  } else {
    static_assert(header < 0x4000);
    if (end - at < 2 || at[0] != static_cast<char>(header | 0x80) ||
        at[1] != static_cast<char>(header >> 7))
      return false;
    at += 2;
  }
  return true;
}

template <int number, class T, auto member>
struct Field {
  static constexpr int kNumber = number;
  static constexpr std::uint32_t kHeader = Header(number, Value<T>::kWire);

  static void Write(Output& out, const auto& message) {
    const T& value = message.*member;
    if (Value<T>::IsDefault(value)) return;
    out.Varint(kHeader);
    Value<T>::Write(out, value);
  }
  static bool Read(auto& message, std::uint64_t header, const char*& at, const char* end) {
    if (header != kHeader) return false;
    at = Value<T>::Read(message.*member, at, end);
    return true;
  }
};

// A list writes each element, defaults too, and never packed; it reads both forms.
template <int number, class T, auto member>
struct Field<number, List<T>, member> {
  static constexpr int kNumber = number;
  static constexpr std::uint32_t kHeader = Header(number, Value<T>::kWire);
  static constexpr std::uint32_t kPacked = Header(number, Wire::length_delimited);

  static void Write(Output& out, const auto& message) {
    for (const T& value : message.*member) {
      out.Varint(kHeader);
      Value<T>::Write(out, value);
    }
  }
  static bool Read(auto& message, std::uint64_t header, const char*& at, const char* end) {
    List<T>& list = message.*member;
    if (header == kHeader) {
      do at = Value<T>::Read(list.emplace_back(), at, end);
      while (Again<kHeader>(at, end));
      return true;
    }
    if (header != kPacked) return false;
    const char* last = ItemEnd(at, end);
    while (at != last) at = Value<T>::Read(list.emplace_back(), at, last);
    return true;
  }
};

// The end of a value that no field wants.
const char* Skip(std::uint64_t header, const char* at, const char* end, int depth = 0);

// The fields of a message in the order of their numbers.
template <class M, class... F>
struct FieldList {
  static void Write(Output& out, const M& message) {
    (F::Write(out, message), ...);
    out.Append(message.extension.data(), message.extension.size());
  }
  static void Read(M& message, const char* at, const char* end) {
    while (at != end) {
      const char* const start = at;
      const auto header = decode_varint(&at, end);
      if ((F::Read(message, header, at, end) || ...)) continue;
      if (((F::kNumber == header >> 3) || ...)) throw protozero::unknown_pbf_wire_type_exception();
      at = Skip(header, at, end);
      message.extension.append(start, at);
    }
  }
};

// Makes a message known to the codec by its class.
struct Registration {
  Registration(const Type& (*type)(), Ptr<Message> (*make)());
};

}  // namespace codec

#define MESSAGE_WIRE(field) , MESSAGE_WIRE_PAIR field
#define MESSAGE_WIRE_PAIR(number, name) ::codec::Field<number, decltype(Self::name), &Self::name>
#define MESSAGE_MEMBER(field) MESSAGE_MEMBER_PAIR field
#define MESSAGE_MEMBER_PAIR(number, name) ENGINE_MEMBER(name)

// The one list of a message's fields, as (number, name), in the order of the numbers.
#define MESSAGE(Class, ...)                                                                       \
  namespace {                                                                                     \
  struct Class##Fields {                                                                          \
    using Self = Class;                                                                           \
    using All = ::codec::FieldList<Class ENGINE_EACH(MESSAGE_WIRE, __VA_ARGS__)>;                 \
  };                                                                                              \
  }                                                                                               \
  void Class::Write(::codec::Output& out) const { Class##Fields::All::Write(out, *this); }        \
  void Class::Read(const char* at, const char* end) { Class##Fields::All::Read(*this, at, end); } \
  const ::engine::Type& Class::StaticType() {                                                     \
    using Self = Class;                                                                           \
    static const ::engine::Type type{#Class,                                                      \
                                     nullptr,                                                     \
                                     {ENGINE_EACH(MESSAGE_MEMBER, __VA_ARGS__)},                  \
                                     ::engine::MakerOf<Self>(),                                   \
                                     ::engine::ObjectMakerOf<Self>(),                             \
                                     ::engine::HooksOf<Self>()};                                  \
    return type;                                                                                  \
  }                                                                                               \
  static const ::engine::Registration k##Class##Registration{&Class::StaticType};                 \
  static const ::codec::Registration k##Class##Codec{                                             \
      &Class::StaticType, []() -> Ptr<Message> { return Make<Class>(); }};
