// Enciphers the game's scripts for the client, with the key of the setting "script_key".
//   packscripts <folder of the sources> <folder of the packed scripts>
#include <algorithm>
#include <filesystem>
#include <iostream>

#include "boot/AesOperation.h"
#include "engine/Files.h"
#include "engine/Log.h"

namespace {

namespace fs = std::filesystem;
using EncryptionDecryptionUsingSymmetricKey::AesOperation;

// "*.*lua.txt"
bool IsScript(const std::string& name) {
  constexpr std::string_view kEnding = "lua.txt";
  return name.ends_with(kEnding) && name.find('.') < name.size() - kEnding.size();
}

void GenFile(const std::vector<fs::path>& files, const fs::path& target) {
  Log::Info("---------------- START  GenFile ----------------");
  for (const auto& file : files) {
    const auto text = ReadFile(file);
    if (!text) throw std::runtime_error(file.string() + " cannot be read");
    if (!WriteFile(target / file.filename(),
                   AesOperation::EncryptString(AesOperation::ScriptKey(), *text)))
      throw std::runtime_error(target.string() + " cannot be written");
  }
  Log::Info("Gen Lua Signature Success!");
}

// A folder's own scripts, then those below it; of several with one name the last one stays.
void ScanFolder(const fs::path& folder, const fs::path& target) {
  std::vector<fs::path> files, folders;
  for (const auto& entry : fs::directory_iterator(folder))
    (entry.is_directory() ? folders : files).push_back(entry.path());
  std::ranges::sort(files);
  std::ranges::sort(folders);
  std::erase_if(files, [](const auto& file) { return !IsScript(file.filename()); });
  GenFile(files, target);
  for (const auto& below : folders) ScanFolder(below, target);
}

}  // namespace

int main(int count, char** arguments) try {
  if (count != 3) {
    std::cerr << "usage: packscripts <sources> <packed scripts>\n";
    return 2;
  }
  ScanFolder(arguments[1], arguments[2]);
  return 0;
} catch (const std::exception& error) {
  std::cerr << error.what() << "\n";
  return 1;
}
