#pragma once
#include <string>
#include <vector>

namespace engine {

// A zip archive of these files, in their order.
std::string MakeZip(const std::vector<std::pair<std::string, std::string>>& files);

}  // namespace engine
