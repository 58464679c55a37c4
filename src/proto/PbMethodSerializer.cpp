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
  static std::vector<KnownType> types;
  return types;
}

const std::vector<KnownType>& KnownTypes() {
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

const char* Skip(std::uint64_t header, const char* at, const char* end, int depth) {
  if (header >> 3 == 0 || header > UINT32_MAX) throw protozero::invalid_tag_exception();
  switch (static_cast<Wire>(header & 7)) {
    case Wire::varint:
      protozero::skip_varint(&at, end);
      return at;
    case Wire::fixed64:
      if (end - at < 8) throw protozero::end_of_buffer_exception();
      return at + 8;
    case Wire::length_delimited:
      return ItemEnd(at, end);
    case Wire::fixed32:
      if (end - at < 4) throw protozero::end_of_buffer_exception();
      return at + 4;
    default:
      break;
  }
  // A group: other fields up to the header that ends it.
  constexpr int kStart = 3, kEnd = 4;
  if ((header & 7) != kStart || depth == kDeepestGroup)
    throw protozero::unknown_pbf_wire_type_exception();
  for (;;) {
    const auto next = decode_varint(&at, end);
    if (next == (header | 7) - 7 + kEnd) return at;
    at = Skip(next, at, end, depth + 1);
  }
}

}  // namespace codec

Bytes PbMethodSerializer::Serialize(const Message& message) {
  codec::Output out;
  message.Write(out);
  return out.Take();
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
  const auto found =
      std::ranges::find(known, &type, [](const codec::KnownType& k) { return &k.type(); });
  return found == known.end() ? -1 : static_cast<int>(found - known.begin());
}
