#pragma once
#include <string_view>

// In a client that has just started: prints the seconds of the longest frame that this touch
// brings. With `onChip` SDL draws, as for a graphics chip.
int ShowFirstTouch(std::string_view name, bool onChip);
