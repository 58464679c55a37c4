/*
 * Builds a zip archive in memory with libzip, then reads the finished buffer back into a string.
 */
#include "tests/support/Zip.h"

#include <zip.h>

namespace engine {

std::string MakeZip(const std::vector<std::pair<std::string, std::string>>& files) {
  zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  zip_source_keep(target);  // closing the archive drops it
  zip_t* archive = zip_open_from_source(target, ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  for (const auto& [name, content] : files)
    zip_file_add(archive, name.c_str(),
                 zip_source_buffer(archive, content.data(), content.size(), 0), ZIP_FL_ENC_UTF_8);
  // The contents are read only now, from the caller's strings, since a buffer source with 0 as its
  // last argument neither copies nor frees them.
  zip_close(archive);
  zip_source_open(target);
  // Going to the end gives the size for the string; reading then starts over from the beginning.
  zip_source_seek(target, 0, SEEK_END);
  std::string data(static_cast<std::size_t>(zip_source_tell(target)), '\0');
  zip_source_seek(target, 0, SEEK_SET);
  zip_source_read(target, data.data(), data.size());
  zip_source_close(target);
  zip_source_free(target);
  return data;
}

}  // namespace engine
