#pragma once
#include <functional>

#include "engine/Assets.h"
#include "engine/Http.h"

namespace engine {

// Assets in one downloaded zip file, under bare names (no folder, no ending), in stored order. A
// folder of pictures is also an atlas of its name. An asset is unpacked when it is asked for.
class Bundle {
 public:
  // None when it is no bundle, or too large. A broken file in it counts as missing; the first one
  // that is met is told.
  static Ptr<Bundle> Open(const Bytes& zip, std::function<void()> whenBroken = {});
  template <class T>
  Ptr<T> Load(std::string_view name) {
    return Ptr<T>(std::static_pointer_cast<T>(LoadAny(T::StaticType(), name)));
  }
  std::shared_ptr<void> LoadAny(const Type& type, std::string_view name);
  List<std::string> Names() const;
  bool Has(std::string_view name) const;
  std::string FolderOf(std::string_view name) const;  // "" where it lies in none

  struct State;
  DESCRIBED_CLASS(Bundle, void)

 private:
  std::shared_ptr<State> state_;
};

// What the cache knows a bundle by.
struct BundleSource {
  std::string name;  // stays when the address changes
  std::string url;
  std::int32_t version = 0;
};

// Downloaded bundles, below one folder. A copy counts for the address and version it came from, and
// until something in it is found broken.
class BundleCache {
 public:
  static void Open(std::string_view folder);  // "" keeps them in memory
  static bool IsCached(const BundleSource& source);
  // From the cache, or downloaded and kept. `done` comes on a later frame; it gets none and an
  // error text when it fails.
  static void Load(const BundleSource& source,
                   std::function<void(std::int64_t, std::int64_t)> progress,
                   std::function<void(Ptr<Bundle>, std::string)> done);
  static bool DeleteAllVersions(std::string_view name);
  static bool Clear();
  static List<std::string> Folders();  // one for each name
};

}  // namespace engine
