#pragma once
// The wire form of the messages, worked out by the compiler from the one list of fields that
// MESSAGE gives. Only the sources of the messages include this.
#include <bit>
#include <cstring>
#include <protozero/exception.hpp>
#include <protozero/types.hpp>
#include <protozero/varint.hpp>

#include "proto/Message.h"

// Writers and readers take the position in the bytes and answer the next one.
namespace codec {

using Wire = protozero::pbf_wire_type;
constexpr int kLongestVarint = protozero::max_varint_length;

// The bytes that a message is written to.
class Output {
 public:
  Bytes Take(const char* at) {
    bytes_.resize(at - bytes_.data());
    return std::move(bytes_);
  }
  char* Start() { return bytes_.data(); }
  // Makes sure that so many bytes can be written at `at`, which may move.
  char* Room(char* at, std::size_t size) {
    return static_cast<std::size_t>(Start() + bytes_.size() - at) < size ? Grow(at, size) : at;
  }

 private:
  char* Grow(char* at, std::size_t size);

  Bytes bytes_;
};

// What stands before a value: the number of its field and its wire type.
constexpr std::uint32_t Header(int number, Wire wire) {
  return static_cast<std::uint32_t>(number) << 3 | static_cast<std::uint32_t>(wire);
}
constexpr int kLongestHeader = 2;

inline char* WriteVarint(std::uint64_t value, char* at) {
  return at + protozero::add_varint_to_buffer(at, value);
}

// Most numbers are short: those are read in place.
inline std::uint64_t ReadVarint(const char*& at, const char* end) {
  if (end - at >= 3) {
    const auto byte = [at](int i) { return static_cast<std::uint8_t>(at[i]); };
    const std::uint64_t first = byte(0);
    if (first < 0x80) return at += 1, first;
    const std::uint64_t second = first - 0x80 + (std::uint64_t{byte(1)} << 7);
    if (byte(1) < 0x80) return at += 2, second;
    if (byte(2) < 0x80) return at += 3, second - (0x80 << 7) + (std::uint64_t{byte(2)} << 14);
  }
  return protozero::decode_varint(&at, end);
}

// The end of the item that begins here; `at` moves behind its length.
inline const char* ItemEnd(const char*& at, const char* end) {
  const auto length = ReadVarint(at, end);
  if (length > static_cast<std::uint64_t>(end - at)) throw protozero::end_of_buffer_exception();
  return at + length;
}

// Whether this header comes next; steps over it.
template <std::uint32_t header>
bool Next(const char*& at, const char* end) {
  static_assert(header < 1 << 7 * kLongestHeader);
  if constexpr (header < 0x80) {
    if (at == end || *at != static_cast<char>(header)) return false;
    ++at;
  } else {
    if (end - at < 2 || at[0] != static_cast<char>(header | 0x80) ||
        at[1] != static_cast<char>(header >> 7))
      return false;
    at += 2;
  }
  return true;
}

// The end of a value of that wire type.
inline const char* ValueEnd(Wire wire, const char* at, const char* end) {
  if (wire == Wire::varint) {
    protozero::skip_varint(&at, end);
    return at;
  }
  if (wire == Wire::length_delimited) return ItemEnd(at, end);
  const int size = wire == Wire::fixed32 ? 4 : 8;
  if (end - at < size) throw protozero::end_of_buffer_exception();
  return at + size;
}

// One value of a field: its wire type, whether it is left out, how it is written and read. Before
// it is written there is room for the longest number.
template <class T>
struct Value;

template <std::integral T>
struct Value<T> {
  static constexpr Wire kWire = Wire::varint;
  static bool IsDefault(T value) { return value == 0; }
  static char* Write(Output&, T value, char* at) {
    return WriteVarint(static_cast<std::uint64_t>(static_cast<std::int64_t>(value)), at);
  }
  static const char* Read(T& value, const char* at, const char* end) {
    value = static_cast<T>(ReadVarint(at, end));
    return at;
  }
};

template <>
struct Value<float> {
  static_assert(std::endian::native == std::endian::little);
  static constexpr Wire kWire = Wire::fixed32;
  static bool IsDefault(float value) { return value == 0; }
  static char* Write(Output&, float value, char* at) {
    std::memcpy(at, &value, sizeof value);
    return at + sizeof value;
  }
  static const char* Read(float& value, const char* at, const char* end) {
    const char* last = ValueEnd(kWire, at, end);
    std::memcpy(&value, at, sizeof value);
    return last;
  }
};

template <>
struct Value<std::string> {
  static constexpr Wire kWire = Wire::length_delimited;
  static bool IsDefault(const std::string& value) { return value.empty(); }
  static char* Write(Output& out, const std::string& value, char* at) {
    at = out.Room(WriteVarint(value.size(), at), value.size());
    std::memcpy(at, value.data(), value.size());
    return at + value.size();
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
  static char* Write(Output& out, const std::optional<Bytes>& value, char* at) {
    return Value<Bytes>::Write(out, *value, at);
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
  static char* Write(Output& out, const T& value, char* at) {
    const auto start = at + 1 - out.Start();  // one byte is enough for most lengths
    at = value.Write(out, at + 1);
    const std::size_t length = at - out.Start() - start;
    if (const int more = protozero::length_of_varint(length) - 1) {
      at = out.Room(at, more);
      char* const item = out.Start() + start;
      std::memmove(item + more, item, length);
      at += more;
    }
    WriteVarint(length, out.Start() + start - 1);
    return at;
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
  static char* Write(Output& out, const Ptr<T>& value, char* at) {
    return Value<T>::Write(out, *value, at);
  }
  static const char* Read(Ptr<T>& value, const char* at, const char* end) {
    if (!value) value = Make<T>();
    return Value<T>::Read(*value, at, end);
  }
};

template <int number, class T, auto member>
struct Field {
  static constexpr int kNumber = number;
  static constexpr std::uint32_t kHeader = Header(number, Value<T>::kWire);

  static char* Write(Output& out, const auto& message, char* at) {
    const T& value = message.*member;
    if (Value<T>::IsDefault(value)) return at;
    at = WriteVarint(kHeader, out.Room(at, kLongestHeader + kLongestVarint));
    return Value<T>::Write(out, value, at);
  }
  static const char* Read(auto& message, const char* at, const char* end) {
    return Value<T>::Read(message.*member, at, end);
  }
};

// A list writes each element, defaults too.
template <int number, class T, auto member>
struct Field<number, List<T>, member> {
  static constexpr int kNumber = number;
  static constexpr std::uint32_t kHeader = Header(number, Value<T>::kWire);

  static char* Write(Output& out, const auto& message, char* at) {
    const List<T>& list = message.*member;
    constexpr std::size_t kLongest = kLongestHeader + kLongestVarint;
    if constexpr (std::is_arithmetic_v<T>) at = out.Room(at, list.size() * kLongest);
    for (const T& value : list) {
      if constexpr (!std::is_arithmetic_v<T>) at = out.Room(at, kLongest);
      at = Value<T>::Write(out, value, WriteVarint(kHeader, at));
    }
    return at;
  }
  // Reads all elements that follow each other: the list seldom grows.
  static const char* Read(auto& message, const char* at, const char* end) {
    List<T>& list = message.*member;
    if constexpr (std::is_arithmetic_v<T>) {
      T some[64];
      const char* const start = at;
      bool more = true;
      const auto first = ReadSome(some, std::end(some), at, end, more);
      list.insert(list.end(), some, first);
      while (more) {  // room for what the rest holds if its numbers are as long
        const auto size = list.size();
        list.resize(size + std::size(some) * (1 + (end - at) / (at - start)));
        T* const next = ReadSome(list.data() + size, list.data() + list.size(), at, end, more);
        list.resize(next - list.data());
      }
    } else {
      const auto size = list.size() + Count(at, end);
      if (size > list.capacity()) list.reserve(std::max(size, 2 * list.capacity()));
      do at = Value<T>::Read(list.emplace_back(), at, end);
      while (Next<kHeader>(at, end));
    }
    return at;
  }
  // Up to `last`; answers the end of what was read, and whether more follows.
  static T* ReadSome(T* next, const T* last, const char*& place, const char* end, bool& more) {
    const char* at = place;
    do {
      at = Value<T>::Read(*next++, at, end);
      more = Next<kHeader>(at, end);
    } while (more && next != last);
    place = at;
    return next;
  }
  static std::size_t Count(const char* at, const char* end) {
    std::size_t count = 0;
    do {
      at = ItemEnd(at, end);
      ++count;
    } while (Next<kHeader>(at, end));
    return count;
  }
  // Numbers may come as one packed item.
  static const char* ReadPacked(auto& message, const char* at, const char* end) {
    const char* last = ItemEnd(at, end);
    while (at != last) at = Value<T>::Read((message.*member).emplace_back(), at, last);
    return last;
  }
};

// The end of a field that the message does not know. Groups may stand there, too.
const char* UnknownEnd(std::uint64_t header, const char* at, const char* end, int depth = 0);

// The fields of a message in the order of their numbers.
template <class M, class... F>
struct FieldList {
  static char* Write(Output& out, const M& message, char* at) {
    ((at = F::Write(out, message, at)), ...);
    const Bytes& unknown = message.extension;
    if (unknown.empty()) return at;
    at = out.Room(at, unknown.size());
    std::memcpy(at, unknown.data(), unknown.size());
    return at + unknown.size();
  }
  static void Read(M& message, const char* at, const char* end) {
    // They mostly come in their order.
    ((at = Next<F::kHeader>(at, end) ? F::Read(message, at, end) : at), ...);
    while (at != end) {
      const char* const start = at;
      const auto header = ReadVarint(at, end);
      if ((ReadField<F>(message, header, at, end) || ...)) continue;
      at = UnknownEnd(header, at, end);
      message.extension.append(start, at);
    }
  }

 private:
  template <class Field>
  static bool ReadField(M& message, std::uint64_t header, const char*& at, const char* end) {
    if (header == Field::kHeader) {
      at = Field::Read(message, at, end);
      return true;
    }
    if (header >> 3 != Field::kNumber) return false;
    if constexpr (requires { Field::ReadPacked(message, at, end); }) {
      if (header == Header(Field::kNumber, Wire::length_delimited)) {
        at = Field::ReadPacked(message, at, end);
        return true;
      }
    }
    throw protozero::unknown_pbf_wire_type_exception();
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
  char* Class::Write(::codec::Output& out, char* at) const {                                      \
    return Class##Fields::All::Write(out, *this, at);                                             \
  }                                                                                               \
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
