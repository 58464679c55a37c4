#pragma once
#include "engine/Use.h"

namespace Kaivern::Welfare {

// A copy of `prefab` for each line. Its second child is the text, behind a mark.
void ShowLines(const std::vector<std::string>& lines, GameObject& container, GameObject& prefab);

}  // namespace Kaivern::Welfare
