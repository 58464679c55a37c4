#pragma once
// What lies under the resource root. Paths have '/' and no extension.
#include <map>
#include <string>
#include <string_view>

#include "engine/Geometry.h"

namespace engine {

class Asset {
 public:
  virtual ~Asset() = default;
  std::string path;  // as it was asked for
  DESCRIBED_CLASS(Asset, void)
};

struct Picture;  // the decoded picture and its texture

// A picture, or a named piece of one.
class Sprite : public Asset {
 public:
  std::string name;
  Rect piece;    // in picture pixels, from the lower left; empty: all of it
  Vector2 size;  // native size in canvas units
  float left = 0, right = 0, top = 0, bottom = 0;  // borders that keep their size when stretched
  bool HasBorder() const { return left + right + top + bottom > 0; }
  std::shared_ptr<Picture> picture;
  DESCRIBED_CLASS(Sprite, Asset, name, size)
};

// Many sprites by name: the pictures of a folder.
class SpriteAtlas : public Asset {
 public:
  Ptr<Sprite> GetSprite(std::string_view name) const;       // or none
  std::map<std::string, Ptr<Sprite>, std::less<>> sprites;  // those that lie in no folder
  DESCRIBED_CLASS(SpriteAtlas, Asset)
};

class TextAsset : public Asset {
 public:
  Bytes bytes;
  const std::string& Text() const { return bytes; }
  DESCRIBED_CLASS(TextAsset, Asset, bytes)
};

struct Sound;  // the decoded sound
class AudioClip : public Asset {
 public:
  std::shared_ptr<Sound> sound;
  DESCRIBED_CLASS(AudioClip, Asset)
};

// How a graphic is drawn; only the colourless one exists ("Mat_GreyScale_1").
class Material : public Asset {
 public:
  bool greyScale = false;
  Color letters;  // the colour of texts that are grey
  DESCRIBED_CLASS(Material, Asset, greyScale, letters)
};

struct Rig;  // bones, slots and animations
class SkeletonData : public Asset {
 public:
  std::shared_ptr<const Rig> rig;
  DESCRIBED_CLASS(SkeletonData, Asset)
};

// A stored data object: a described record written as XML, fields by name, lists as repeated
// elements. DataAsset classes derive from this and are loaded by Resources::Load<Class>(path).
class DataAsset : public Asset {
 public:
  DESCRIBED_CLASS(DataAsset, Asset)
};

// Makes the assets of one class from the bytes of files with these endings (".png"); a static
// object of the source file that knows how. Answers none for a broken file, after a log line. The
// path it gets has no ending.
struct Decoder {
  using Function = std::function<std::shared_ptr<void>(std::string_view path, const Bytes& bytes)>;
  Decoder(const Type& (*type)(), std::vector<std::string> endings, Function decode);
};

// The built-in resources below the asset folders; main thread only. A path with "..", a leading
// '/', or a NUL is refused with a log line. A missing asset is none without a log line: the caller
// knows the default.
class Resources {
 public:
  template <class T>
  static Ptr<T> Load(std::string_view path) {
    return Ptr<T>(std::static_pointer_cast<T>(LoadAny(T::StaticType(), path)));
  }
  static std::shared_ptr<void> LoadAny(const Type& type, std::string_view path);
  // Makes an asset of the class from a file's bytes, as a bundle holds it; none when it is broken.
  static std::shared_ptr<void> Decode(const Type& type, std::string_view path, const Bytes& bytes);
  // All text assets directly in a folder, by name.
  static List<Ptr<TextAsset>> LoadAllTexts(std::string_view folder);
  static bool IsSafePath(std::string_view path);

  // Folders searched in order, later ones first; a test adds its own.
  static void AddFolder(std::string_view folder);
  static const std::vector<std::string>& Folders();
  // Registers an asset in memory under a path, before all folders; none hides the file that lies
  // there. For tests.
  static void Put(std::string_view path, std::shared_ptr<Asset> asset, const Type& type);
  static void ForgetAll();  // drops the cache, and what Put and AddFolder have added
};

}  // namespace engine
