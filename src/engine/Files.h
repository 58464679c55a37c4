#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "engine/Ref.h"

namespace engine {

std::optional<Bytes> ReadFile(const std::string& path);  // none when it cannot be read

// Writes beside the file, then moves it over: the old content stays whole whatever happens. Makes
// missing folders. Only the owner may read the file. Logs and answers false when it fails.
bool WriteFile(const std::string& path, std::string_view content);

}  // namespace engine
