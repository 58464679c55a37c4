// Which folder of src may include which.
#include <gtest/gtest.h>

#include <fstream>
#include <map>
#include <regex>
#include <string>

#include "tests/support/Project.h"

namespace {

namespace fs = std::filesystem;

// From below. Folders of one layer may use each other, but no feature includes another.
const std::vector<std::vector<std::string>> kLayers = {
    {"engine"},      {"proto"}, {"base", "config", "model", "net"},
    {"shell", "ui"}, {"boot"},  {"world", "heroes", "battle", "farm", "social", "shop"},
    {"dev"},         {"app"}};
// The index of the row with world, heroes and the others in kLayers, counted from 0. It has to
// move along when a layer is put in below them.
constexpr int kFeatures = 5;

TEST(Layers, HeadersIncludeDownwards) {
  std::map<std::string, int> layers;
  for (int i = 0; const auto& folders : kLayers) {
    for (const auto& folder : folders) layers[folder] = i;
    ++i;
  }
  const fs::path sources = ProjectFolder() / "src";
  const std::regex include(R"(#include "(\w+)/.*)");
  for (const auto& file : fs::recursive_directory_iterator(sources)) {
    if (!file.is_regular_file()) continue;
    const std::string name = file.path().lexically_relative(sources).generic_string();
    // A file straight in src has no slash, so its whole name is taken as the folder and the check
    // below fails.
    const std::string folder = name.substr(0, name.find('/'));
    // Must come before layers[folder] is read, which would quietly add an unknown folder as layer
    // 0.
    ASSERT_TRUE(layers.contains(folder)) << folder << " has no layer";
    std::ifstream lines(file.path());
    std::smatch found;
    for (std::string line; std::getline(lines, line);) {
      if (!std::regex_match(line, found, include) || found[1] == folder) continue;
      const auto other = layers.find(found[1]);
      // So heroes (5) may use ui (3), and net (2) may use model (2), but heroes may not use farm,
      // as both are 5.
      EXPECT_TRUE(other != layers.end() && other->second <= layers[folder] &&
                  (other->second != layers[folder] || other->second != kFeatures))
          << name << ": " << line;
    }
  }
}

}  // namespace
