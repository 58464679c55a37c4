/*
 * Finds, decodes and caches assets by class and path. A load looks first among the assets
 * registered in memory, then in the cache, and last in the folders, where the class decides which
 * file endings are tried and which decoder reads the bytes. Records are read from XML by their
 * described fields; other classes rely on Decoder objects that register themselves during static
 * initialization. The folders, the registered assets and the cache sit in one Store, which is made
 * on first use and shared by all the functions here.
 */
#include "engine/Assets.h"

#include <SDL_filesystem.h>

#include <algorithm>
#include <filesystem>
#include <pugixml.hpp>
#include <sstream>

#include "engine/FieldText.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Numbers.h"

namespace engine {

DESCRIBE_CLASS(Asset)
DESCRIBE_CLASS(Sprite)
DESCRIBE_CLASS(SpriteAtlas)
DESCRIBE_CLASS(TextAsset)
DESCRIBE_CLASS(AudioClip)
DESCRIBE_CLASS(Material)
DESCRIBE_CLASS(SkeletonData)
DESCRIBE_CLASS(DataAsset)
namespace {

namespace fs = std::filesystem;

struct KnownDecoder {
  // A function instead of a reference, so that registering a decoder does not need the class's
  // description yet; it is called at lookup.
  const Type& (*type)();
  std::vector<std::string> endings;
  Decoder::Function decode;
};
// Filled while the program loads.
auto& Decoders() {
  // A static inside the function exists as soon as the first Decoder registers, whichever source
  // file is initialized first.
  static std::vector<KnownDecoder> decoders;
  return decoders;
}

using AssetKey = std::pair<const Type*, std::string>;
struct Store {
  std::vector<std::string> folders;
  // They are apart because AddFolder empties `loaded` alone, and what was put has to survive that.
  // The pointers have lost their class, so the type in the key is what makes the cast in
  // Resources::Load right.
  std::map<AssetKey, std::shared_ptr<void>> put, loaded;  // `loaded` also keeps what was not found
};

// The folders named in assets.txt, which lies beside the program.
std::vector<std::string> NamedFolders() {
  char* base = SDL_GetBasePath();
  // Without a base path the names count from the working directory. SDL ends the path with a
  // separator, so names can be appended directly.
  const std::string here = base ? base : "";
  SDL_free(base);
  std::vector<std::string> folders;
  // With the program in "/opt/game/", the line "data" becomes "/opt/game/data", while "/srv/data"
  // stays as it is. A missing assets.txt gives no folders at all.
  for (const std::string& line : Split(ReadFile(here + "assets.txt").value_or(""), '\n'))
    if (!line.empty()) folders.push_back(line[0] == '/' ? line : here + line);
  return folders;
}

Store& Get() {
  // Never deleted, so it can still be used while static objects are destroyed at exit.
  static auto& store = *new Store{NamedFolders(), {}, {}};
  return store;
}

bool IsStoredAsRecord(const Type& type) {
  // Classes derived from DataAsset count too, but of Material only the class itself.
  return type.IsA(DataAsset::StaticType()) || &type == &Material::StaticType();
}

std::shared_ptr<void> DecodeRecord(const Type& type, std::string_view path, const Bytes& bytes) {
  pugi::xml_document document;
  const auto parsed = document.load_buffer(bytes.data(), bytes.size());
  try {
    if (!parsed) throw std::invalid_argument(parsed.description());
    const auto root = document.document_element();
    // The root element names the class that is made, which may be derived from the one asked for.
    // An unknown class, an unrelated one or one that cannot be made is an error.
    const Type* written = Type::Named(root.name());
    if (!written || !written->IsA(type) || !written->make)
      throw std::invalid_argument(std::string(root.name()) + " is no " + std::string(type.name));
    auto record = written->make();
    ReadRecord(root, record.get(), *written);
    return record;
  } catch (const std::invalid_argument& error) {
    Log::Error(std::string(path) + ": " + error.what());
    return nullptr;
  }
}

std::vector<std::string> EndingsOf(const Type& type) {
  if (IsStoredAsRecord(type)) return {".xml"};
  std::vector<std::string> endings;
  for (const KnownDecoder& d : Decoders())
    if (&d.type() == &type) endings.insert(endings.end(), d.endings.begin(), d.endings.end());
  return endings;
}

// Later folders first.
std::string FindFile(const Type& type, std::string_view path) {
  const auto endings = EndingsOf(type);
  const auto& folders = Get().folders;
  // The folder counts before the ending: "a.json" in a later folder wins over "a.txt" in an
  // earlier one.
  for (auto folder = folders.rbegin(); folder != folders.rend(); ++folder)
    for (const std::string& ending : endings) {
      std::string file = *folder + "/" + std::string(path) + ending;
      std::error_code error;
      // With the error code, a path that cannot be examined counts as not found instead of
      // throwing.
      if (fs::is_regular_file(file, error)) return file;
    }
  return "";
}

// An atlas has no file of its own. It starts empty if the directory exists in some folder, and
// GetSprite loads its pictures one by one.
std::shared_ptr<void> LoadAtlas(std::string_view path) {
  std::error_code error;
  for (const std::string& folder : Get().folders)
    if (fs::is_directory(folder + "/" + std::string(path), error))
      return std::make_shared<SpriteAtlas>();
  return nullptr;
}

std::shared_ptr<void> LoadFile(const Type& type, std::string_view path) {
  if (&type == &SpriteAtlas::StaticType()) return LoadAtlas(path);
  const std::string file = FindFile(type, path);
  if (file.empty()) return nullptr;
  const auto bytes = ReadFile(file);
  // The ending that was found is put back, because Decode chooses by it: "ui/icon" found as
  // "icon.png" is passed on as "ui/icon.png".
  return bytes ? Resources::Decode(type, std::string(path) + fs::path(file).extension().string(),
                                   *bytes)
               : nullptr;
}

std::shared_ptr<void> MakeText(std::string_view, const Bytes& bytes) {
  auto text = std::make_shared<TextAsset>();
  text->bytes = bytes;
  return text;
}
// FindFile tries the endings in this order, so within one folder "a.txt" comes before "a.json",
// and a file without an ending comes last.
const Decoder texts(&TextAsset::StaticType, {".txt", ".json", ".lua", ".bytes", ".csv", ""},
                    MakeText);

}  // namespace

Decoder::Decoder(const Type& (*type)(), std::vector<std::string> endings, Function decode) {
  Decoders().push_back({type, std::move(endings), std::move(decode)});
}

Ptr<Sprite> SpriteAtlas::GetSprite(std::string_view name) const {
  // Sprites in the map win over files. Otherwise the name continues the atlas's path: "gold" in
  // the atlas "ui/icons" is loaded as "ui/icons/gold". An atlas without a path has only its map.
  const auto found = sprites.find(name);
  if (found != sprites.end()) return found->second;
  return path.empty() ? nullptr : Resources::Load<Sprite>(path + "/" + std::string(name));
}

bool Resources::IsSafePath(std::string_view path) {
  // The length is given because the literal alone would end at its NUL and give an empty text.
  if (path.starts_with('/') || Contains(path, std::string_view("\0", 1))) return false;
  const auto pieces = Split(path, '/');
  // Whole pieces are compared, so "a/../b" is refused while "a..b" passes.
  return std::find(pieces.begin(), pieces.end(), "..") == pieces.end();
}

std::shared_ptr<void> Resources::LoadAny(const Type& type, std::string_view path) {
  auto& store = Get();
  const AssetKey key(&type, path);
  if (const auto found = store.put.find(key); found != store.put.end()) return found->second;
  if (const auto found = store.loaded.find(key); found != store.loaded.end()) return found->second;
  // The reference stays valid while nested loads add entries, as a std::map does not move its
  // elements. A load that fails leaves the empty entry, so the folders are not searched again for
  // it.
  auto& asset = store.loaded[key];  // none while it is read: files that use each other end there
  if (!IsSafePath(path))
    Log::Warning("refused the path " + std::string(path));
  else if (!path.empty())
    asset = LoadFile(type, path);
  // GetSprite depends on this path to find an atlas's pictures.
  if (asset && type.IsA(Asset::StaticType())) static_cast<Asset*>(asset.get())->path = path;
  return asset;
}

std::shared_ptr<void> Resources::Decode(const Type& type, std::string_view path,
                                        const Bytes& bytes) {
  // "ui/icon.png" is split into ".png", which selects the decoder, and "ui/icon", which is passed
  // to it. For records the ending is cut off but not checked.
  const std::string ending = fs::path(path).extension().string();
  const auto bare = path.substr(0, path.size() - ending.size());
  if (IsStoredAsRecord(type)) return DecodeRecord(type, bare, bytes);
  for (const KnownDecoder& d : Decoders())
    if (&d.type() == &type &&
        std::find(d.endings.begin(), d.endings.end(), ending) != d.endings.end())
      return d.decode(bare, bytes);
  return nullptr;
}

List<Ptr<TextAsset>> Resources::LoadAllTexts(std::string_view folder) {
  if (!IsSafePath(folder)) return {};
  const auto endings = EndingsOf(TextAsset::StaticType());
  // The map sorts by name and holds each name once. Load picks the file, so a name found in
  // several folders or with several endings gives the one asset that Load finds for it.
  std::map<std::string, Ptr<TextAsset>> texts;
  for (const std::string& root : Get().folders) {
    std::error_code error;
    // A root without this folder sets the error and gives an empty range, so it is passed over.
    for (const auto& file : fs::directory_iterator(fs::path(root) / folder, error)) {
      const auto ending = file.path().extension().string();
      if (std::find(endings.begin(), endings.end(), ending) == endings.end()) continue;
      const std::string name = file.path().stem().string();
      if (auto text = Load<TextAsset>(std::string(folder) + "/" + name)) texts[name] = text;
    }
  }
  List<Ptr<TextAsset>> all;
  for (const auto& [name, text] : texts) all.push_back(text);
  return all;
}

void Resources::AddFolder(std::string_view folder) {
  Get().folders.emplace_back(folder);
  // The new folder comes first in the search, so assets found earlier, and remembered misses, may
  // no longer be right.
  Get().loaded.clear();
}

const std::vector<std::string>& Resources::Folders() { return Get().folders; }

void Resources::Put(std::string_view path, std::shared_ptr<Asset> asset, const Type& type) {
  if (asset) asset->path = path;
  // The type has to be the very class that is asked for later: an asset put under a base class is
  // not found when a derived one is loaded.
  Get().put[AssetKey(&type, path)] = std::move(asset);
}

// The Store itself stays and only its contents are replaced, with assets.txt read anew. Assets
// that are still held elsewhere live on through their shared pointers.
void Resources::ForgetAll() { Get() = {NamedFolders(), {}, {}}; }

}  // namespace engine
