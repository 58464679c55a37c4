/*
 * Opens zip archives held in memory as bundles of assets, and keeps downloaded ones in a cache, on
 * disk or in a map. Opening a bundle reads only the facts and names of its entries; LoadAny
 * unpacks and decodes an asset at the first request and keeps the result. BundleCache::Load takes
 * the kept copy or downloads one. Both ways pass through Cache::Open, which gives the bundle a
 * callback that deletes that copy once an entry cannot be read. The cache is one object shared by
 * all callers, without a lock, so its calls belong on one thread.
 */
#include "engine/Bundles.h"

#include <zip.h>

#include <algorithm>
#include <filesystem>
#include <limits>

#include "engine/Crypto.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/World.h"

namespace engine {

struct Bundle::State {
  struct Entry {
    std::string folder;  // its name, without those above
    std::string file;    // with its ending
    std::string name;
  };

  // The archive reads these bytes in place, so they must not change while it is open.
  Bytes data;
  zip_t* archive = nullptr;
  List<Entry> entries;  // by their place in the archive; folders have no name
  std::map<std::pair<const Type*, std::string>, std::shared_ptr<void>> loaded;
  std::function<void()> whenBroken;

  // Writes nothing back, and takes the null that a failed opening leaves. The body runs before the
  // members go, so `data` outlives the archive that reads it.
  ~State() { zip_discard(archive); }
  std::optional<Bytes> Read(int place) const;
  std::shared_ptr<void> Decode(const Type& type, std::string_view name);
  std::shared_ptr<void> GatherAtlas(std::string_view folder);
};

namespace {

// No asset is larger, nor all of a bundle; an archive may claim, or unpack to, anything.
constexpr zip_uint64_t kMostOfEntry = 64 << 20, kMostOfAll = 4 * kMostOfEntry;

// "art/ui/icon.png" gives folder "ui", file "icon.png" and name "icon". Without a slash, npos + 1
// wraps to 0, so the whole path is the file. A folder's own entry, "art/ui/", ends in the slash
// and gets an empty name.
Bundle::State::Entry EntryAt(std::string_view path) {
  const auto slash = path.rfind('/');
  const auto file = path.substr(slash + 1);
  auto folder = slash == path.npos ? "" : path.substr(0, slash);
  folder.remove_prefix(folder.rfind('/') + 1);
  return {std::string(folder), std::string(file), std::string(file.substr(0, file.rfind('.')))};
}

// SHA-256 has 32 bytes, each written as two hex digits. Folders() knows the cache's own folders by
// this length.
constexpr std::size_t kPlaceLength = 64;  // of a folder's name

struct Cache {
  std::string folder;
  std::map<std::string, Bytes> memory;  // when there is no folder

  // Hashing makes any name or address fit for a path. The name's hash is the folder, so all
  // versions of a bundle lie together and can be deleted at once.
  static std::string File(const BundleSource& source) {
    return Format("{0}/{1}-{2}.zip", Sha256Hex(source.name), Sha256Hex(source.url), source.version);
  }
  std::optional<Bytes> Read(const std::string& file) const {
    if (!folder.empty()) return ReadFile(folder + "/" + file);
    const auto found = memory.find(file);
    return found == memory.end() ? std::nullopt : std::optional(found->second);
  }
  bool Write(const std::string& file, const Bytes& data) {
    if (!folder.empty()) return WriteFile(folder + "/" + file, data);
    memory[file] = data;
    return true;
  }
  void Delete(const std::string& file) {
    memory.erase(file);
    std::error_code error;
    if (!folder.empty()) std::filesystem::remove(folder + "/" + file, error);
  }
  // Who has found something broken loads it anew the next time.
  Ptr<Bundle> Open(const std::string& file, const Bytes& zip) {
    // The bundle keeps this callback and may call it long after this method has returned, so it
    // holds its own copy of the file name.
    const auto remove = [this, file] { Delete(file); };
    auto bundle = Bundle::Open(zip, remove);
    if (!bundle) remove();
    return bundle;
  }
} cache;

}  // namespace

std::optional<Bytes> Bundle::State::Read(int place) const {
  zip_stat_t facts;
  // The claimed size is checked before memory is set aside for it.
  if (zip_stat_index(archive, place, 0, &facts) != 0 || !(facts.valid & ZIP_STAT_SIZE) ||
      facts.size > kMostOfEntry)
    return std::nullopt;
  const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive, place, 0),
                                                                zip_fclose);
  Bytes content(facts.size, '\0');
  char beyond = 0;  // the library checks the sum when it comes to the end
  // After the claimed size, one more read must give 0 for the end; 1 means there is more content
  // than claimed, and -1 an error such as a wrong sum.
  if (!file ||
      zip_fread(file.get(), content.data(), facts.size) != static_cast<zip_int64_t>(facts.size) ||
      zip_fread(file.get(), &beyond, 1) != 0)
    return std::nullopt;
  return content;
}

// Several entries may share a name, as "icon.png" and "icon.txt" do, so the search goes on until
// one decodes as the wanted type.
std::shared_ptr<void> Bundle::State::Decode(const Type& type, std::string_view name) {
  for (int i = 0; i < Size(entries); ++i) {
    if (entries[i].name != name) continue;
    const auto content = Read(i);
    if (!content) {
      Log::Error("broken file in a bundle: " + entries[i].file);
      // The exchange empties the callback before the call, so it runs once however many entries
      // are broken.
      if (const auto tell = std::exchange(whenBroken, nullptr)) tell();
    }
    if (auto asset = content ? Resources::Decode(type, entries[i].file, *content) : nullptr)
      return asset;
  }
  return &type == &SpriteAtlas::StaticType() ? GatherAtlas(name) : nullptr;
}

// The pictures are asked for as Sprite, so Decode cannot come back here. A folder without any
// gives null, not an empty atlas.
std::shared_ptr<void> Bundle::State::GatherAtlas(std::string_view folder) {
  auto atlas = std::make_shared<SpriteAtlas>();
  for (const Entry& entry : entries) {
    if (entry.folder != folder || entry.name.empty()) continue;
    if (auto sprite = Decode(Sprite::StaticType(), entry.name))
      atlas->sprites[entry.name] = Ptr<Sprite>(std::static_pointer_cast<Sprite>(sprite));
  }
  return atlas->sprites.empty() ? nullptr : atlas;
}

DESCRIBE_CLASS(Bundle)

Ptr<Bundle> Bundle::Open(const Bytes& zip, std::function<void()> whenBroken) {
  if (!zip.starts_with("PK")) return nullptr;  // the library takes nothing at all for an archive
  auto state = std::make_shared<State>();
  state->data = zip;
  state->whenBroken = std::move(whenBroken);
  zip_source_t* source =
      zip_source_buffer_create(state->data.data(), state->data.size(), 0, nullptr);
  state->archive = zip_open_from_source(source, ZIP_RDONLY, nullptr);
  if (!state->archive) {
    // The archive owns the source only after a successful opening; until then it has to be freed
    // here.
    zip_source_free(source);
    return nullptr;
  }
  const auto count = zip_get_num_entries(state->archive, 0);
  zip_uint64_t left = kMostOfAll;
  for (zip_int64_t i = 0; i < count; ++i) {
    zip_stat_t facts;
    const bool isSized =
        zip_stat_index(state->archive, i, 0, &facts) == 0 && (facts.valid & ZIP_STAT_SIZE);
    // Comparing before subtracting keeps the unsigned rest from wrapping. Of 256 MiB, an entry of
    // 200 leaves 56, and a following one of 100 refuses the bundle. Returning here closes the
    // archive through ~State.
    if (isSized && facts.size > left) return nullptr;
    if (isSized) left -= facts.size;
    const char* path = zip_get_name(state->archive, i, 0);
    // An entry is added even without a path, as Read() uses the index in this list as the place in
    // the archive.
    state->entries.push_back(EntryAt(path ? path : ""));
  }
  auto bundle = Make<Bundle>();
  bundle->state_ = std::move(state);
  return bundle;
}

// The type is part of the key, since one name may be loaded as several. A null result is kept too,
// so a missing or broken asset is not tried again in this bundle.
std::shared_ptr<void> Bundle::LoadAny(const Type& type, std::string_view name) {
  const auto key = std::pair(&type, std::string(name));
  const auto found = state_->loaded.find(key);
  if (found != state_->loaded.end()) return found->second;
  return state_->loaded[key] = state_->Decode(type, name);
}

List<std::string> Bundle::Names() const {
  List<std::string> names;
  for (const auto& entry : state_->entries)
    if (!entry.name.empty()) names.push_back(entry.name);
  return names;
}

bool Bundle::Has(std::string_view name) const {
  // Folders stand in the list with an empty name, which must not count as an asset.
  return !name.empty() && std::any_of(state_->entries.begin(), state_->entries.end(),
                                      [&](const auto& entry) { return entry.name == name; });
}

std::string Bundle::FolderOf(std::string_view name) const {
  const auto entry = std::ranges::find(state_->entries, name, &State::Entry::name);
  return entry == state_->entries.end() ? "" : entry->folder;
}

void BundleCache::Open(std::string_view folder) {
  cache.folder = folder;
  cache.memory.clear();
}

// Only looks whether a copy is there; whether it opens shows in Load().
bool BundleCache::IsCached(const BundleSource& source) {
  const std::string file = Cache::File(source);
  std::error_code error;
  return cache.folder.empty() ? cache.memory.contains(file)
                              : std::filesystem::exists(cache.folder + "/" + file, error);
}

void BundleCache::Load(const BundleSource& source,
                       std::function<void(std::int64_t, std::int64_t)> progress,
                       std::function<void(Ptr<Bundle>, std::string)> done) {
  const std::string file = Cache::File(source);
  if (IsCached(source)) {
    World::Post([file, done] {
      // The copy may have gone since IsCached() saw it. The empty text then fails to open, and
      // `done` gets the error.
      const auto bundle = cache.Open(file, cache.Read(file).value_or(""));
      done(bundle, bundle ? "" : "the kept file is no bundle");
    });
    return;
  }
  Http::Download(source.url, 0, std::move(progress), [file, done](const HttpAnswer& answer) {
    if (!answer.Ok()) return done(nullptr, answer.error);
    const auto bundle = cache.Open(file, answer.body);
    if (!bundle) return done(nullptr, "the file is no bundle");
    // Kept only after it has opened, so a download that is no bundle is not stored.
    cache.Write(file, answer.body);
    done(bundle, "");
  });
}

bool BundleCache::DeleteAllVersions(std::string_view name) {
  const std::string place = Sha256Hex(name);
  // All hashes have the same length, so this prefix fits one name only.
  std::erase_if(cache.memory, [&](const auto& kept) { return kept.first.starts_with(place); });
  std::error_code error;
  if (!cache.folder.empty()) std::filesystem::remove_all(cache.folder + "/" + place, error);
  return !error;
}

bool BundleCache::Clear() {
  bool all = true;
  // Goes through the cache's own folders, so other things beside them stay, and carries on after a
  // failure to delete as much as it can.
  for (const std::string& folder : Folders()) {
    std::error_code error;
    std::filesystem::remove_all(folder, error);
    all = all && !error;
  }
  cache.memory.clear();
  return all;
}

// Empty when bundles are kept in memory, and also when the cache folder cannot be read.
List<std::string> BundleCache::Folders() {
  List<std::string> folders;
  std::error_code error;
  if (!cache.folder.empty())
    for (const auto& entry : std::filesystem::directory_iterator(cache.folder, error))
      if (entry.path().filename().string().size() == kPlaceLength)
        folders.push_back(entry.path().string());
  return folders;
}

}  // namespace engine
