#include "engine/Renderer.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "engine/Log.h"

namespace engine {
namespace {

constexpr int kPageSize = 1024;
constexpr int kLargestShared = 256;  // larger pictures have a texture of their own
constexpr std::size_t kUsualLimit = std::size_t{160} << 20;

std::size_t BytesOf(SDL_Texture* texture) {
  int width = 0, height = 0;
  SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
  return std::size_t{4} * static_cast<std::size_t>(width) * static_cast<std::size_t>(height);
}

// A driver that only pretends to be a graphics chip is slower than drawing in memory.
bool DrawsOnProcessor(SDL_Renderer* renderer) {
  SDL_RendererInfo info;
  if (SDL_GetRendererInfo(renderer, &info) != 0) return true;
  if (info.flags & SDL_RENDERER_SOFTWARE) return true;
  if (!std::string_view(info.name).starts_with("opengl")) return false;
  using GetString = const unsigned char* (*)(unsigned);
  constexpr unsigned kRendererName = 0x1F01;
  const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
  const auto* name = getString ? getString(kRendererName) : nullptr;
  const std::string_view text = name ? reinterpret_cast<const char*>(name) : "";
  return text.find("llvmpipe") != text.npos || text.find("softpipe") != text.npos;
}

}  // namespace

// Never destroyed: textures may be let go of until the process ends.
Renderer& Renderer::Get() {
  static auto& renderer = *new Renderer;
  return renderer;
}

void Renderer::OpenWindow(const std::string& title, int width, int height) {
  Close();
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
    throw std::runtime_error(std::string("no display: ") + SDL_GetError());
  window_ = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width,
                             height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!window_) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
  SDL_Renderer* renderer = SDL_CreateRenderer(window_, -1, SDL_RENDERER_PRESENTVSYNC);
  if (!renderer || DrawsOnProcessor(renderer)) {
    if (renderer) SDL_DestroyRenderer(renderer);
    renderer = SDL_CreateRenderer(window_, -1, SDL_RENDERER_SOFTWARE);
  }
  Open(renderer);
}

void Renderer::OpenHidden(int width, int height) {
  Close();
  surface_ = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888);
  Open(SDL_CreateSoftwareRenderer(surface_));
}

void Renderer::Open(SDL_Renderer* renderer) {
  if (!renderer) throw std::runtime_error(std::string("cannot draw: ") + SDL_GetError());
  renderer_ = renderer;
  SDL_RendererInfo info;
  software_ = SDL_GetRendererInfo(renderer, &info) != 0 || info.flags & SDL_RENDERER_SOFTWARE;
  limit_ = kUsualLimit;
}

void Renderer::Close() {
  // The textures go with their renderer.
  if (renderer_) SDL_DestroyRenderer(renderer_);
  if (surface_) SDL_FreeSurface(surface_);
  if (window_) SDL_DestroyWindow(window_);
  renderer_ = nullptr;
  surface_ = nullptr;
  window_ = nullptr;
  patches_.clear();
  pages_.clear();
  bytes_ = 0;
}

Vector2 Renderer::Size() const {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(renderer_, &width, &height);
  return {static_cast<float>(width), static_cast<float>(height)};
}

Surface Renderer::Capture() const {
  const Vector2 size = Size();
  Surface picture = NewSurface(static_cast<int>(size.x), static_cast<int>(size.y));
  cairo_surface_flush(picture.get());
  SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_ARGB8888,
                       cairo_image_surface_get_data(picture.get()),
                       cairo_image_surface_get_stride(picture.get()));
  cairo_surface_mark_dirty(picture.get());
  return picture;
}

// Textures.

const Patch* Renderer::Find(const std::string& key) const {
  const auto known = patches_.find(key);
  return known == patches_.end() ? nullptr : &known->second;
}

SDL_Texture* Renderer::NewTexture(int width, int height) {
  SDL_Texture* texture = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888,
                                           SDL_TEXTUREACCESS_STATIC, width, height);
  if (!texture) throw std::runtime_error(std::string("no texture: ") + SDL_GetError());
  SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  bytes_ += BytesOf(texture);
  return texture;
}

// Rows of patches, one above the other, a clear pixel between them.
bool Renderer::Place(Page& page, int width, int height, SDL_Rect& place) {
  if (page.x + width > kPageSize) {
    page.shelf += page.height + 1;
    page.x = page.height = 0;
  }
  if (page.shelf + height > kPageSize) return false;
  place = {page.x, page.shelf, width, height};
  page.x += width + 1;
  page.height = std::max(page.height, height);
  return true;
}

const Patch* Renderer::Add(std::string key, Surface pixels, std::shared_ptr<void> owner) {
  const int width = cairo_image_surface_get_width(pixels.get());
  const int height = cairo_image_surface_get_height(pixels.get());
  Patch patch;
  patch.opaque = MakePlain(pixels.get());
  patch.owner = std::move(owner);
  if (std::max(width, height) > kLargestShared) {
    patch.texture = NewTexture(width, height);
    patch.place = {0, 0, width, height};
  } else {
    if (pages_.empty() || !Place(pages_.back(), width, height, patch.place)) {
      pages_.push_back({NewTexture(kPageSize, kPageSize)});
      const std::vector<std::uint32_t> clear(kPageSize * kPageSize);
      SDL_UpdateTexture(pages_.back().texture, nullptr, clear.data(), 4 * kPageSize);
      Place(pages_.back(), width, height, patch.place);
    }
    patch.texture = pages_.back().texture;
  }
  SDL_UpdateTexture(patch.texture, &patch.place, cairo_image_surface_get_data(pixels.get()),
                    cairo_image_surface_get_stride(pixels.get()));
  return &patches_.insert_or_assign(std::move(key), std::move(patch)).first->second;
}

void Renderer::Trim(const std::unordered_set<SDL_Texture*>& shown) {
  std::unordered_set<SDL_Texture*> idle;
  std::erase_if(patches_, [&](const auto& entry) {
    if (shown.contains(entry.second.texture)) return false;
    idle.insert(entry.second.texture);
    return true;
  });
  std::erase_if(pages_, [&](const Page& page) { return idle.contains(page.texture); });
  for (SDL_Texture* texture : idle) {
    bytes_ -= BytesOf(texture);
    SDL_DestroyTexture(texture);
  }
  limit_ = std::max(kUsualLimit, bytes_ + bytes_ / 2);
}

// Drawing.

void Renderer::Begin(const Color& background) {
  const auto part = [](float f) {
    return static_cast<Uint8>(std::lround(std::clamp(f, 0.0f, 1.0f) * 255));
  };
  SetClip(nullptr);
  SDL_SetRenderDrawColor(renderer_, part(background.r), part(background.g), part(background.b),
                         255);
  SDL_RenderClear(renderer_);
}

void Renderer::End() {
  Flush();
  SDL_RenderPresent(renderer_);
}

void Renderer::SetClip(const SDL_Rect* clip) {
  if (clip ? clipped_ && SDL_RectEquals(clip, &clip_) : !clipped_) return;
  Flush();
  SDL_RenderSetClipRect(renderer_, clip);
  clipped_ = clip != nullptr;
  if (clip) clip_ = *clip;
}

void Renderer::Draw(const Quad& quad, const SDL_Rect& clip) {
  SetClip(quad.cut ? &clip : nullptr);
  SDL_Texture* const texture = quad.patch ? quad.patch->texture : nullptr;
  if (software_ && quad.upright) {
    // Copies of rectangles: many times as fast as triangles.
    Flush();
    const auto& [from, to] = std::pair(quad.corners[0], quad.corners[2]);
    const SDL_Rect target{static_cast<int>(std::lround(from.x)),
                          static_cast<int>(std::lround(from.y)),
                          static_cast<int>(std::lround(to.x) - std::lround(from.x)),
                          static_cast<int>(std::lround(to.y) - std::lround(from.y))};
    const SDL_Color& c = quad.color;
    if (!texture) {
      SDL_SetRenderDrawBlendMode(renderer_, c.a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
      SDL_SetRenderDrawColor(renderer_, c.r, c.g, c.b, c.a);
      SDL_RenderFillRect(renderer_, &target);
      return;
    }
    const SDL_Rect source{static_cast<int>(std::lround(quad.texture[0].x)),
                          static_cast<int>(std::lround(quad.texture[0].y)),
                          static_cast<int>(std::lround(quad.texture[2].x - quad.texture[0].x)),
                          static_cast<int>(std::lround(quad.texture[2].y - quad.texture[0].y))};
    SDL_SetTextureColorMod(texture, c.r, c.g, c.b);
    SDL_SetTextureAlphaMod(texture, c.a);
    SDL_SetTextureBlendMode(
        texture, quad.patch->opaque && c.a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    SDL_RenderCopy(renderer_, texture, &source, &target);
    return;
  }
  if (texture != texture_) Flush();
  texture_ = texture;
  int width = 1, height = 1;
  if (texture) SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
  const int first = static_cast<int>(vertices_.size());
  for (std::size_t i = 0; i < 4; ++i)
    vertices_.push_back({quad.corners[i],
                         quad.color,
                         {quad.texture[i].x / static_cast<float>(width),
                          quad.texture[i].y / static_cast<float>(height)}});
  for (const int i : {0, 1, 2, 0, 2, 3}) indices_.push_back(first + i);
}

void Renderer::Flush() {
  if (vertices_.empty()) return;
  if (texture_) {
    SDL_SetTextureColorMod(texture_, 255, 255, 255);
    SDL_SetTextureAlphaMod(texture_, 255);
    SDL_SetTextureBlendMode(texture_, SDL_BLENDMODE_BLEND);
  } else {
    SDL_SetRenderDrawBlendMode(renderer_, SDL_BLENDMODE_BLEND);
  }
  SDL_RenderGeometry(renderer_, texture_, vertices_.data(), static_cast<int>(vertices_.size()),
                     indices_.data(), static_cast<int>(indices_.size()));
  vertices_.clear();
  indices_.clear();
}

}  // namespace engine
