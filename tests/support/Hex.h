#pragma once
#include <string>
#include <string_view>

// "08 FF" and the two bytes it stands for.
std::string FromHex(std::string_view text);
std::string ToHex(std::string_view bytes);
