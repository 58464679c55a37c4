#pragma once
#include <filesystem>

// The folder of the project's sources.
std::filesystem::path ProjectFolder();
