/*
 * Renders protobuf bytes as text without knowing their class. FieldsOf walks the fields, ValueText
 * picks a form by wire type, and ItemText goes back into FieldsOf for items that may be messages.
 * An item that fails to parse is quoted on its own, while the text around it stays.
 */
#include "proto/WireText.h"

#include <algorithm>
#include <protozero/pbf_reader.hpp>

#include "engine/Json.h"
#include "engine/Numbers.h"

using namespace engine;

namespace {

constexpr int kDeepest = 10;

std::string FieldsOf(protozero::pbf_reader message, int depth);

// Texts and messages look alike on the wire, but messages have control characters.
std::string ItemText(std::string_view item, int depth) {
  // Where char is signed, the bytes of non-ASCII UTF-8 are negative; c >= 0 keeps them from
  // counting as control characters.
  const auto isControl = [](char c) { return c >= 0 && c < ' '; };
  // A text with a line break is tried as a message too, and quoted if that throws. At depth 10
  // items are quoted untried, which bounds the recursion.
  if (depth < kDeepest && std::ranges::any_of(item, isControl)) try {
      return "{" + FieldsOf({item.data(), item.size()}, depth + 1) + "}";
    } catch (const protozero::exception&) {
    }
  return QuotedJson(item);
}

std::string ValueText(protozero::pbf_reader& field, int depth) {
  switch (field.wire_type()) {
    case protozero::pbf_wire_type::varint:
      return Decimal(field.get_int64());
    case protozero::pbf_wire_type::fixed32:
      return Decimal(field.get_float());
    case protozero::pbf_wire_type::length_delimited: {
      const auto item = field.get_view();
      return ItemText({item.data(), item.size()}, depth);
    }
    default:
      throw protozero::unknown_pbf_wire_type_exception();
  }
}

std::string FieldsOf(protozero::pbf_reader message, int depth) {
  std::string text;
  std::int64_t last = 0;
  while (message.next()) {
    const std::int64_t number = message.tag();
    // Adjacent values of one field share a label: 5 and 7 in field 1, then 3 in field 2, give `1:
    // 5 7, 2: 3`.
    if (number != last) text += (last > 0 ? ", " : "") + Decimal(number) + ":";
    text += " " + ValueText(message, depth);
    last = number;
  }
  return text;
}

}  // namespace

std::string WireText(std::string_view message) try {
  return FieldsOf({message.data(), message.size()}, 0);
} catch (const protozero::exception&) {
  return QuotedJson(message);
}
