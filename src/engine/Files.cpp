/*
 * Reads whole files into memory and replaces files in one step: WriteFile has WriteWhole fill a
 * new file with a unique name, and renames it onto the target once it is complete and synced.
 */
#include "engine/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/Log.h"

namespace engine {
namespace {

// Takes over the descriptor and closes it on success and failure alike. A write may accept just a
// part, so the loop goes on with the remainder, also after an interrupting signal.
bool WriteWhole(int file, std::string_view content) {
  if (file < 0) return false;
  ssize_t written = 0;
  while (!content.empty() && written >= 0) {
    written = write(file, content.data(), content.size());
    if (written > 0) content.remove_prefix(static_cast<std::size_t>(written));
    if (written < 0 && errno == EINTR) written = 0;
  }
  const bool whole = written >= 0 && fsync(file) == 0;
  return close(file) == 0 && whole;
}

}  // namespace

std::optional<Bytes> ReadFile(const std::string& path) {
  std::error_code error;
  if (!std::filesystem::is_regular_file(path, error)) return std::nullopt;
  std::ifstream file(path, std::ios::binary);
  if (!file) return std::nullopt;
  std::ostringstream content;
  content << file.rdbuf();
  if (file.bad()) return std::nullopt;
  return std::move(content).str();
}

bool WriteFile(const std::string& path, std::string_view content) {
  std::error_code error;
  const auto folder = std::filesystem::path(path).parent_path();
  if (!folder.empty()) std::filesystem::create_directories(folder, error);
  // mkostemp puts the real name into this string, which the rename and the removal then use. The
  // same folder keeps the rename within one file system.
  std::string beside = path + ".XXXXXX";  // another client may write the same file
  if (WriteWhole(mkostemp(beside.data(), O_CLOEXEC), content) &&
      std::rename(beside.c_str(), path.c_str()) == 0)
    return true;
  Log::Error("cannot write " + path + ": " + std::strerror(errno));
  std::filesystem::remove(beside, error);
  return false;
}

}  // namespace engine
