#pragma once
#include <SDL.h>

#include <array>
#include <unordered_map>
#include <unordered_set>

#include "engine/Picture.h"

namespace engine {

// A rectangle of pixels in a texture. Small ones share textures, so that many are drawn in one go.
struct Patch {
  SDL_Texture* texture = nullptr;
  SDL_Rect place{};
  bool opaque = false;
  std::shared_ptr<void> owner;  // its address is part of the key
};

// Four corners, clockwise from the upper left one, in pixels from the upper left.
struct Quad {
  const Patch* patch = nullptr;  // none: plain colour
  std::array<SDL_FPoint, 4> corners{};
  std::array<SDL_FPoint, 4> texture{};  // in the texture's pixels
  SDL_Color color{};
  bool upright = false;  // neither turned nor mirrored
  bool cut = false;      // partly outside its clipping rectangle
};

// SDL's renderer, on a window or a picture in memory, and the textures it draws from.
class Renderer {
 public:
  static Renderer& Get();

  bool IsOpen() const { return renderer_ != nullptr; }
  bool IsSoftware() const { return software_; }
  SDL_Window* Window() const { return window_; }
  Vector2 Size() const;  // pixels
  void OpenWindow(const std::string& title, int width, int height);
  void OpenHidden(int width, int height);
  void Close();
  // Pixels from the upper left, 32 bits each.
  Surface Capture() const;

  void Begin(const Color& background);
  void Draw(const Quad& quad, const SDL_Rect& clip);
  void End();

  // Textures by a key that says all that decides their pixels.
  const Patch* Find(const std::string& key) const;
  const Patch* Add(std::string key, Surface pixels, std::shared_ptr<void> owner);
  bool IsFull() const { return bytes_ > limit_; }  // time to Trim
  void Trim(const std::unordered_set<SDL_Texture*>& shown);

 private:
  struct Page {
    SDL_Texture* texture;
    int shelf = 0, height = 0, x = 0;  // the shelf being filled
  };
  void Open(SDL_Renderer* renderer);
  SDL_Texture* NewTexture(int width, int height);
  bool Place(Page& page, int width, int height, SDL_Rect& place);
  void Flush();
  void SetClip(const SDL_Rect* clip);

  SDL_Window* window_ = nullptr;
  SDL_Surface* surface_ = nullptr;
  SDL_Renderer* renderer_ = nullptr;
  bool software_ = true;
  std::unordered_map<std::string, Patch> patches_;
  std::vector<Page> pages_;
  std::size_t bytes_ = 0, limit_ = 0;

  std::vector<SDL_Vertex> vertices_;
  std::vector<int> indices_;
  SDL_Texture* texture_ = nullptr;
  SDL_Rect clip_{};
  bool clipped_ = false;
};

}  // namespace engine
