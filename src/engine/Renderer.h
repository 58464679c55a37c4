#pragma once
#include <SDL.h>

#include <algorithm>
#include <array>
#include <functional>
#include <future>
#include <unordered_map>
#include <unordered_set>

#include "engine/Picture.h"

namespace engine {

// Pixels as a renderer keeps them.
struct Texture {
  virtual ~Texture() = default;
};

// A rectangle of pixels in a texture.
struct Patch {
  std::shared_ptr<Texture> texture;  // none when there was no room for it
  SDL_Rect place{};
  bool opaque = false;
  std::shared_ptr<void> owner;  // its address is part of the key
};

Uint8 ToByte(float part);  // of 1; what lies outside 0..1 is cut

// An upright rectangle in pixels from the upper left.
struct Edges {
  float left, top, right, bottom;
  // How far away the other one is; below 0 where both meet.
  float DistanceTo(const Edges& o) const {
    return std::max({left - o.right, o.left - right, top - o.bottom, o.top - bottom});
  }
  bool Meets(const Edges& o) const { return DistanceTo(o) < 0; }
  bool Contains(const Edges& o) const {
    return left <= o.left && right >= o.right && top <= o.top && bottom >= o.bottom;
  }
};
Edges EdgesOf(const SDL_Rect& rect);
Edges EdgesOf(const std::array<SDL_FPoint, 4>& corners);  // around them

// Four corners, clockwise from the upper left one, in pixels from the upper left.
struct Quad {
  const Patch* patch = nullptr;  // none: plain colour
  std::array<SDL_FPoint, 4> corners{};
  std::array<SDL_FPoint, 4> texture{};  // in the patch's pixels
  SDL_Color color{};
  bool upright = false;  // neither turned nor mirrored
  bool cut = false;      // partly outside its clipping rectangle
};

// Draws quads on a window or into memory, and keeps the pixels that they show.
class Renderer {
 public:
  static Renderer* Get();  // none before one of these
  static void OpenWindow(const std::string& title, int width, int height);
  static void OpenHidden(int width, int height);
  static void Use(std::unique_ptr<Renderer> renderer);  // another one, for measurements
  static SDL_Window* Window();

  virtual ~Renderer() = default;
  virtual Vector2 Size() const = 0;
  // Whether the processor draws: copying sharp pictures then is much cheaper than stretching.
  virtual bool InMemory() const = 0;
  virtual void Begin(const Color& background) = 0;
  virtual void Draw(const Quad& quad, const SDL_Rect& clip) = 0;
  virtual void End() = 0;
  virtual Surface Capture() const = 0;

  // Patches by a key that says all that decides their pixels.
  const Patch* Find(const std::string& key) const;
  const Patch* Add(std::string key, Surface pixels, std::shared_ptr<void> owner);
  // The same, but it has pixels only after FinishPatches: other threads draw them until then.
  const Patch* Add(std::string key, int width, int height, std::function<Surface()> draw,
                   std::shared_ptr<void> owner);
  void FinishPatches();  // before the quads are drawn
  // One to be drawn aside, on another thread, the nearest first. Orders last one frame: ask again
  // until it can be found.
  struct Order {
    std::string key;
    std::function<Surface()> draw;
    std::shared_ptr<void> owner;
    float distance;
  };
  void Ask(Order order) { orders_.push_back(std::move(order)); }
  void TakeOrders();  // once a frame: adds what is done and has the next ones drawn
  bool IsFull() const { return bytes_ > limit_; }  // time to Trim
  void Trim(const std::unordered_set<const Texture*>& shown);

 protected:
  virtual void Prepare(cairo_surface_t*) const {}  // for Load, on any thread
  virtual void Load(Patch& patch, Surface pixels) = 0;
  void Forget() { patches_.clear(); }
  static std::size_t Bytes(int width, int height);
  std::size_t bytes_ = 0;  // of all textures

 private:
  void Ready(Patch& patch, const Surface& pixels) const;
  void Finish(Patch& patch, Surface pixels);
  std::unordered_map<std::string, Patch> patches_;
  std::vector<std::pair<Patch*, std::future<Surface>>> unfinished_;
  std::vector<Order> orders_;
  std::size_t limit_ = kUsualLimit;
  static constexpr std::size_t kUsualLimit = std::size_t{160} << 20;
};

// With the graphics chip, through SDL. Small patches share textures, so that many quads are drawn
// in one go.
std::unique_ptr<Renderer> NewTextureRenderer(SDL_Renderer* renderer);
// With the processor: pixman blends several times as fast as SDL does. Without a window the picture
// stays in memory.
std::unique_ptr<Renderer> NewMemoryRenderer(SDL_Window* window, int width, int height);

}  // namespace engine
