#pragma once
#include <span>
#include <string>
#include <string_view>

// A figure below, from a new process of this program; NAN when that has failed. With `onChip` SDL
// draws, as for a graphics chip.
double InNewClient(const std::string& figure, const std::string& what, bool onChip = false);
void ShowFigure(std::span<const std::string_view> words);  // in that process, which ends

// "touch": seconds of the longest frame that this one brings.
double FirstTouch(std::string_view name);
// "memory": megabytes at the most until this time.
double Memory(std::string_view time);
