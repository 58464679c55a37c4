#pragma once
#include <string>
#include <string_view>

// Any message, whatever its class, as a text to read: its fields by their numbers, as in
// `1: 5 7, 2: "Alice", 3: {1: 2}`.
std::string WireText(std::string_view message);
