/*
 * Turns messages into bytes and back, and finds message classes by a numeric key. Registrations
 * collect the classes; the first lookup sorts a copy of them by lower-case name, and a class's
 * index there is its key. Output::Grow makes room for written bytes, and UnknownEnd finds where a
 * field of unknown meaning stops.
 */
#include "proto/PbMethodSerializer.h"

#include <algorithm>

#include "engine/Numbers.h"
#include "proto/Codec.h"

namespace codec {
namespace {

constexpr int kDeepestGroup = 100;

struct KnownType {
  const Type& (*type)();
  Ptr<Message> (*make)();
};

// Filled while the program loads, before any thread starts; read only afterwards.
std::vector<KnownType>& Registered() {
  // Being local, the vector is built by the first registration, whatever order the source files
  // initialise in.
  static std::vector<KnownType> types;
  return types;
}

const std::vector<KnownType>& KnownTypes() {
  // Sorted once, so a class registered after the first call gets no key. A new name shifts the
  // keys behind it: adding c to a, b, d moves d from 2 to 3.
  static const auto knownTypes = [] {
    auto types = Registered();
    std::ranges::sort(types, {}, [](const KnownType& known) { return Lower(known.type().name); });
    return types;
  }();
  return knownTypes;
}

}  // namespace

Registration::Registration(const Type& (*type)(), Ptr<Message> (*make)()) {
  Registered().push_back({type, make});
}

char* Output::Grow(char* at, std::size_t size) {
  // Resizing may move the buffer, so the offset is taken first and the caller must go on from the
  // returned pointer. With 64 bytes used and 10 wanted, the size becomes 148.
  const auto used = static_cast<std::size_t>(at - Start());
  bytes_.resize(std::max<std::size_t>(64, 2 * (used + size)));
  return Start() + used;
}

const char* UnknownEnd(std::uint64_t header, const char* at, const char* end, int depth) {
  constexpr std::uint64_t kGroup = 3, kGroupEnd = 4;
  if (header >> 3 == 0 || header > UINT32_MAX) throw protozero::invalid_tag_exception();
  const auto kind = header & 7;
  if (kind != kGroup) {
    if (kind == kGroupEnd || kind > static_cast<std::uint32_t>(Wire::fixed32))
      throw protozero::unknown_pbf_wire_type_exception();
    return ValueEnd(static_cast<Wire>(kind), at, end);
  }
  // Other fields up to the header that ends it.
  if (depth == kDeepestGroup) throw protozero::unknown_pbf_wire_type_exception();
  for (;;) {
    const auto next = ReadVarint(at, end);
    // The closing header has the same field number: 11 opens group 1 and 12 closes it. The end of
    // another group goes on to UnknownEnd, which throws.
    if (next == header - kGroup + kGroupEnd) return at;
    at = UnknownEnd(next, at, end, depth + 1);
  }
}

}  // namespace codec

Bytes PbMethodSerializer::Serialize(const Message& message) {
  codec::Output out;
  return out.Take(message.Write(out, out.Start()));
}

Ptr<Message> PbMethodSerializer::Deserialize(int key, std::string_view bytes) {
  const auto& known = codec::KnownTypes();
  if (key < 0 || key >= Size(known)) return nullptr;
  auto message = known[key].make();
  message->Read(bytes.data(), bytes.data() + bytes.size());
  return message;
}

int PbMethodSerializer::GetKeyImpl(const Type& type) {
  const auto& known = codec::KnownTypes();
  // Types are compared by address, so the argument must be the very object that the class returns,
  // not a copy.
  const auto found =
      std::ranges::find(known, &type, [](const codec::KnownType& k) { return &k.type(); });
  return found == known.end() ? -1 : static_cast<int>(found - known.begin());
}
