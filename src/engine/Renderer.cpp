/*
 * Opens a window or a hidden picture, holds the one current renderer and keeps patches by key. A
 * patch gets its pixels at once, from Crew by the time FinishPatches returns, or aside over
 * several frames, where Ask collects orders and TakeOrders adds what is done. In each case Ready
 * looks at the pixels first, and Finish then hands them to Load on the calling thread. A frame
 * asks for its patches, calls FinishPatches and draws its quads after that.
 */
#include "engine/Renderer.h"

#include <unistd.h>

#include <algorithm>
#include <cmath>

#include "engine/Crew.h"
#include "engine/Elements.h"
#include "engine/World.h"

namespace engine {
namespace {

SDL_Window* window = nullptr;

// Never destroyed by itself: what is drawn may be let go of until the process ends.
auto& Current() {
  static auto& current = *new std::unique_ptr<Renderer>;
  return current;
}

// Draws orders on threads of its own, each one picture at a time. The process waits for them before
// it ends.
class Aside {
 public:
  using Order = Renderer::Order;
  using Drawn = std::pair<Order, std::future<Surface>>;

  // An empty list leaves the workers nothing to begin. The futures from std::async then wait in
  // their destructors for the pictures at hand; they are the last member and so go first, while
  // the lock and the lists still exist.
  ~Aside() { Ask({}); }
  // In place of all that haven't begun; the nearest first.
  void Ask(std::vector<Order> orders) {
    // Begin takes from the back: distances 5, 1, 3 become 5, 3, 1, and 1 is drawn first.
    std::ranges::sort(orders, std::greater(), &Order::distance);
    {
      const std::lock_guard guard(lock_);
      // What has begun stays in begun_ until it is taken, so asking again doesn't draw it twice.
      std::erase_if(orders, [this](const Order& order) { return begun_.contains(order.key); });
      waiting_ = std::move(orders);
      if (waiting_.empty()) return;
    }
    // A worker ends when it finds nothing waiting and is started anew here. Assigning over a
    // future that isn't ready would block until its worker ends.
    for (auto& thread : threads_)
      if (!thread.valid() || IsReady(thread))
        thread = std::async(std::launch::async, [this] { Work(); });
  }
  std::vector<Drawn> TakeReady() {
    const std::lock_guard guard(lock_);
    std::vector<Drawn> ready;
    for (auto& [key, drawn] : begun_)
      if (IsReady(drawn.second)) ready.push_back(std::move(drawn));
    for (const Drawn& drawn : ready) begun_.erase(drawn.first.key);
    return ready;
  }
  // One that has begun; not valid when there is none. Then it doesn't begin any more.
  std::future<Surface> Take(const std::string& key) {
    const std::lock_guard guard(lock_);
    // Both steps share one lock, so the order can't begin between them and a caller that gets
    // nothing may draw it itself.
    std::erase_if(waiting_, [&key](const Order& order) { return order.key == key; });
    const auto begun = begun_.extract(key);
    return begun.empty() ? std::future<Surface>() : std::move(begun.mapped().second);
  }

 private:
  template <class T>
  static bool IsReady(const std::future<T>& future) {
    return future.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  }
  void Work() {
    Crew::WorkAlone();
    while (auto draw = Begin()) (*draw)();
  }
  std::optional<std::packaged_task<Surface()>> Begin() {
    const std::lock_guard guard(lock_);
    if (waiting_.empty()) return {};
    Order order = std::move(waiting_.back());
    waiting_.pop_back();
    // The task copies the function, as the order moves into begun_. What the function throws comes
    // out of the future's get.
    std::packaged_task<Surface()> draw(order.draw);
    std::string key = order.key;
    begun_.emplace(std::move(key), Drawn(std::move(order), draw.get_future()));
    return draw;
  }

  std::mutex lock_;
  std::vector<Order> waiting_;  // the nearest last
  std::unordered_map<std::string, Drawn> begun_;
  std::array<std::future<void>, 3> threads_;  // enough: the frame needs the other processors
};
Aside aside;

void Close() {
  Elements::Get().Forget();
  Current().reset();
  if (window) SDL_DestroyWindow(window);
  window = nullptr;
}

// On a desktop that shows no chip, the driver that would only pretend to be one isn't loaded: it
// takes 60 MB and a fifth of a second.
bool MayHaveChip() {
  // SDL has a name to give only once video is initialised, so this must come after
  // SDL_InitSubSystem.
  const std::string_view display = SDL_GetCurrentVideoDriver();
  constexpr const char* kChips[] = {"/dev/dri", "/dev/nvidiactl", "/dev/dxg"};
  return (display != "x11" && display != "wayland") ||
         std::ranges::any_of(kChips, [](const char* chip) { return access(chip, F_OK) == 0; });
}

// Some drivers only pretend to be a graphics chip.
bool DrawsOnProcessor(SDL_Renderer* renderer) {
  SDL_RendererInfo info;
  if (SDL_GetRendererInfo(renderer, &info) != 0 || info.flags & SDL_RENDERER_SOFTWARE) return true;
  if (!std::string_view(info.name).starts_with("opengl")) return false;
  using GetString = const unsigned char* (*)(unsigned);
  constexpr unsigned kRendererName = 0x1F01;
  const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
  const auto* name = getString ? getString(kRendererName) : nullptr;
  const std::string_view text = name ? reinterpret_cast<const char*>(name) : "";
  return text.find("llvmpipe") != text.npos || text.find("softpipe") != text.npos;
}

}  // namespace

// Cut before the cast, so that 1.2 gives 255 and doesn't wrap; 0.5 is 127.5 and rounds to 128.
Uint8 ToByte(float part) {
  return static_cast<Uint8>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255));
}

// Right and bottom lie just past the last pixel: x 10 with w 5 ends at 15. Rectangles that share a
// border are thus at distance 0 and don't meet.
Edges EdgesOf(const SDL_Rect& rect) {
  return {static_cast<float>(rect.x), static_cast<float>(rect.y),
          static_cast<float>(rect.x + rect.w), static_cast<float>(rect.y + rect.h)};
}

Edges EdgesOf(const std::array<SDL_FPoint, 4>& corners) {
  Edges edges{INFINITY, INFINITY, -INFINITY, -INFINITY};
  for (const SDL_FPoint& p : corners)
    edges = {std::min(edges.left, p.x), std::min(edges.top, p.y), std::max(edges.right, p.x),
             std::max(edges.bottom, p.y)};
  return edges;
}

Renderer* Renderer::Get() { return Current().get(); }
SDL_Window* Renderer::Window() { return window; }

// When this throws there is no current renderer, as Close has let go of the former one.
void Renderer::OpenWindow(const std::string& title, int width, int height) {
  Close();
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
    throw std::runtime_error(std::string("no display: ") + SDL_GetError());
  // The library's last resort, which nobody sees; a test may ask for it by name.
  if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) &&
      SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))
    throw std::runtime_error("no display");
  window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width,
                            height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!window) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
  constexpr auto kFlags = SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC;
  SDL_Renderer* chip = MayHaveChip() ? SDL_CreateRenderer(window, -1, kFlags) : nullptr;
  if (chip && !DrawsOnProcessor(chip)) {
    Current() = NewTextureRenderer(chip);
    return;
  }
  if (chip) SDL_DestroyRenderer(chip);
  SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // else each frame goes through that driver
  Current() = NewMemoryRenderer(window, width, height);
}

void Renderer::OpenHidden(int width, int height) {
  Close();
  Current() = NewMemoryRenderer(nullptr, width, height);
}

void Renderer::Use(std::unique_ptr<Renderer> renderer) {
  Close();
  Current() = std::move(renderer);
}

// The pointer stays good while other patches are added, as the map doesn't move its elements, but
// not once Trim drops the patch.
const Patch* Renderer::Find(const std::string& key) const {
  const auto known = patches_.find(key);
  return known == patches_.end() ? nullptr : &known->second;
}

const Patch* Renderer::Add(std::string key, Surface pixels, std::shared_ptr<void> owner) {
  Patch patch;
  patch.place = {0, 0, cairo_image_surface_get_width(pixels.get()),
                 cairo_image_surface_get_height(pixels.get())};
  patch.owner = std::move(owner);
  Ready(patch, pixels);
  Finish(patch, std::move(pixels));
  return &patches_.insert_or_assign(std::move(key), std::move(patch)).first->second;
}

const Patch* Renderer::Add(std::string key, int width, int height, std::function<Surface()> draw,
                           std::shared_ptr<void> owner) {
  // Fetches the drawing if a worker has begun it, else keeps it from beginning. This needs the
  // key, which the next line moves away.
  auto begun = aside.Take(key);
  // Other threads hold this reference until FinishPatches, so the patch must stay in the map until
  // then.
  Patch& patch = patches_[std::move(key)];
  patch.place = {0, 0, width, height};
  patch.owner = std::move(owner);
  const auto finish = [this, &patch](Surface pixels) {
    Ready(patch, pixels);
    return pixels;
  };
  // For a drawing begun aside, the deferred task runs when FinishPatches calls get, and waits and
  // does Ready there. For the others, Ready is part of the work given to Crew.
  unfinished_.emplace_back(
      &patch,
      begun.valid()
          ? std::async(std::launch::deferred,
                       [finish, begun = std::move(begun)]() mutable { return finish(begun.get()); })
          : Crew::Do<Surface>(width * height,
                              [finish, draw = std::move(draw)] { return finish(draw()); }));
  return &patch;
}

void Renderer::FinishPatches() {
  if (unfinished_.empty()) return;
  Crew::Help();
  // Waits for the drawings in the order they were added. The list is swapped out first and so is
  // empty even if one throws.
  for (auto& [patch, drawing] : std::exchange(unfinished_, {})) Finish(*patch, drawing.get());
}

// On any thread.
void Renderer::Ready(Patch& patch, const Surface& pixels) const {
  patch.opaque = IsOpaque(pixels.get());
  Prepare(pixels.get());
}

void Renderer::Finish(Patch& patch, Surface pixels) {
  World::Guard(nullptr, "a picture", [&] { Load(patch, std::move(pixels)); });
}

void Renderer::TakeOrders() {
  for (auto& [order, pixels] : aside.TakeReady())
    if (!Find(order.key)) Add(order.key, pixels.get(), order.owner);
  std::erase_if(orders_, [this](const Order& order) { return Find(order.key); });
  // An empty list is passed on too: it drops waiting orders that nobody asked for again.
  aside.Ask(std::exchange(orders_, {}));
}

void Renderer::Trim(const std::unordered_set<const Texture*>& shown) {
  std::erase_if(patches_,
                [&](const auto& entry) { return !shown.contains(entry.second.texture.get()); });
  // With 200 MiB left the limit becomes 300, with 40 it is the usual 160. Without this, a picture
  // that needs more than the usual limit would call for trimming again at once.
  limit_ = std::max(kUsualLimit, bytes_ + bytes_ / 2);
}

// Widened before multiplying: 40000 by 40000 pixels take 6.4 billion bytes, more than an int
// holds.
std::size_t Renderer::Bytes(int width, int height) {
  return std::size_t{4} * static_cast<std::size_t>(width) * static_cast<std::size_t>(height);
}

}  // namespace engine
