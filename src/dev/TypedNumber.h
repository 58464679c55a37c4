#pragma once
#include <optional>

#include "base/DataUtils.h"

// What a developer has typed as a whole number of 32 or 64 bits; none when it is no such.
inline std::optional<std::int64_t> TypedLong(std::string_view text) {
  if (!DataUtils::IsLongNumber(text)) return std::nullopt;
  return ToInt64(text);
}
inline std::optional<std::int32_t> TypedInt(std::string_view text) {
  const auto number = TypedLong(text);
  if (!number || *number != Int32(*number)) return std::nullopt;
  return Int32(*number);
}
