/*
 * Draws quads through SDL, gathering their vertices until the texture or the clip changes and then
 * sending them in one call. A frame goes Begin, Draw for the quads in order, End, which flushes
 * what was gathered last. Load puts pixels into textures: a large patch gets one to itself, small
 * ones share a page that is filled row by row. The patches own these textures; the page merely
 * watches its own.
 */
#include <algorithm>

#include "engine/Renderer.h"

namespace engine {
namespace {

// Counts its bytes in a sum held elsewhere for as long as it exists, so that sum must outlive it,
// and so must the SDL renderer that made the handle.
struct ChipTexture : Texture {
  ChipTexture(SDL_Texture* texture, std::size_t bytes, std::size_t& sum)
      : handle(texture), bytes_(bytes), sum_(sum) {
    sum_ += bytes_;
  }
  ~ChipTexture() override {
    sum_ -= bytes_;
    SDL_DestroyTexture(handle);
  }
  SDL_Texture* const handle;

 private:
  const std::size_t bytes_;
  std::size_t& sum_;
};

// A texture for many small patches: rows, one above the other, a clear pixel between them.
struct Page {
  // Weak, so a page goes with the last patch on it; Load then finds the lock empty and starts
  // another.
  std::weak_ptr<ChipTexture> texture;
  int top = 0, height = 0, x = 0;  // the row being filled
};

constexpr int kPageSize = 1024;
constexpr int kLargestShared = 256;

class TextureRenderer : public Renderer {
 public:
  explicit TextureRenderer(SDL_Renderer* renderer) : renderer_(renderer, SDL_DestroyRenderer) {}
  ~TextureRenderer() override { Forget(); }

  bool InMemory() const override { return false; }

  Vector2 Size() const override {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }

  void Begin(const Color& background) override {
    SetClip(nullptr);
    const Vector2 size = Size();
    screen_ = {0, 0, static_cast<int>(size.x), static_cast<int>(size.y)};
    SDL_SetRenderDrawColor(renderer_.get(), ToByte(background.r), ToByte(background.g),
                           ToByte(background.b), 255);
    SDL_RenderClear(renderer_.get());
  }

  void Draw(const Quad& quad, const SDL_Rect& clip) override {
    // What only the screen's edge cuts goes along with the others.
    SetClip(quad.cut && !SDL_RectEquals(&clip, &screen_) ? &clip : nullptr);
    SDL_Texture* texture =
        quad.patch ? static_cast<ChipTexture&>(*quad.patch->texture).handle : nullptr;
    if (texture != texture_) Flush();
    texture_ = texture;
    int width = 1, height = 1;
    if (texture) SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
    // The quad's texture corners are in pixels of the patch; adding its place and dividing by the
    // texture's size makes them 0..1. A patch at x = 512 on a page of 1024 starts at 0.5.
    SDL_FPoint corner{};
    if (quad.patch)
      corner = {static_cast<float>(quad.patch->place.x), static_cast<float>(quad.patch->place.y)};
    const int first = static_cast<int>(vertices_.size());
    for (std::size_t i = 0; i < 4; ++i)
      vertices_.push_back({quad.corners[i],
                           quad.color,
                           {(corner.x + quad.texture[i].x) / static_cast<float>(width),
                            (corner.y + quad.texture[i].y) / static_cast<float>(height)}});
    for (const int i : {0, 1, 2, 0, 2, 3}) indices_.push_back(first + i);
  }

  void End() override {
    Flush();
    SDL_RenderPresent(renderer_.get());
  }

  Surface Capture() const override {
    const Vector2 size = Size();
    Surface picture = NewSurface(static_cast<int>(size.x), static_cast<int>(size.y));
    cairo_surface_flush(picture.get());
    SDL_RenderReadPixels(renderer_.get(), nullptr, SDL_PIXELFORMAT_ARGB8888,
                         cairo_image_surface_get_data(picture.get()),
                         cairo_image_surface_get_stride(picture.get()));
    cairo_surface_mark_dirty(picture.get());
    return picture;
  }

 protected:
  void Prepare(cairo_surface_t* pixels) const override { MakePlain(pixels); }
  void Load(Patch& patch, Surface pixels) override {
    std::shared_ptr<ChipTexture> texture;
    // An own texture is just as large as the patch, so place must already start at 0, 0 here. A
    // side of exactly 256 still goes to a page.
    if (std::max(patch.place.w, patch.place.h) > kLargestShared) {
      texture = NewTexture(patch.place.w, patch.place.h);
    } else if (!(texture = page_.texture.lock()) || !Place(patch.place)) {
      texture = NewTexture(kPageSize, kPageSize);
      page_ = {texture};
      // A new texture's content is undefined, and linear scaling mixes in neighbouring pixels, so
      // the gaps have to be cleared.
      const std::vector<std::uint32_t> clear(kPageSize * kPageSize);
      SDL_UpdateTexture(texture->handle, nullptr, clear.data(), 4 * kPageSize);
      // Cannot fail: the page is empty and the patch has at most 256 a side.
      Place(patch.place);
    }
    SDL_UpdateTexture(texture->handle, &patch.place, cairo_image_surface_get_data(pixels.get()),
                      cairo_image_surface_get_stride(pixels.get()));
    patch.texture = texture;
  }

 private:
  std::shared_ptr<ChipTexture> NewTexture(int width, int height) {
    SDL_Texture* handle = SDL_CreateTexture(renderer_.get(), SDL_PIXELFORMAT_ARGB8888,
                                            SDL_TEXTUREACCESS_STATIC, width, height);
    if (!handle) throw std::runtime_error(std::string("no texture: ") + SDL_GetError());
    SDL_SetTextureScaleMode(handle, SDL_ScaleModeLinear);
    SDL_SetTextureBlendMode(handle, SDL_BLENDMODE_BLEND);
    return std::make_shared<ChipTexture>(handle, Bytes(width, height), bytes_);
  }

  // Writes the free spot into place, or returns false and leaves it alone. After a 200x50 patch x
  // is 201; one of 900x40 no longer fits beside it, so a row begins at top 51.
  bool Place(SDL_Rect& place) {
    if (page_.x + place.w > kPageSize) {
      page_.top += page_.height + 1;
      page_.x = page_.height = 0;
    }
    if (page_.top + place.h > kPageSize) return false;
    place.x = page_.x;
    place.y = page_.top;
    page_.x += place.w + 1;
    page_.height = std::max(page_.height, place.h);
    return true;
  }

  // An unchanged clip costs no flush; otherwise what was gathered is sent under the old one first.
  // clip_ counts only while clipped_ is true.
  void SetClip(const SDL_Rect* clip) {
    if (clip ? clipped_ && SDL_RectEquals(clip, &clip_) : !clipped_) return;
    Flush();
    SDL_RenderSetClipRect(renderer_.get(), clip);
    clipped_ = clip != nullptr;
    if (clip) clip_ = *clip;
  }

  void Flush() {
    if (vertices_.empty()) return;
    // This mode is for quads without a texture; the others blend by the mode set in NewTexture.
    SDL_SetRenderDrawBlendMode(renderer_.get(), SDL_BLENDMODE_BLEND);
    SDL_RenderGeometry(renderer_.get(), texture_, vertices_.data(),
                       static_cast<int>(vertices_.size()), indices_.data(),
                       static_cast<int>(indices_.size()));
    vertices_.clear();
    indices_.clear();
  }

  std::unique_ptr<SDL_Renderer, void (*)(SDL_Renderer*)> renderer_;
  Page page_;
  std::vector<SDL_Vertex> vertices_;
  std::vector<int> indices_;
  SDL_Texture* texture_ = nullptr;
  SDL_Rect screen_{}, clip_{};
  bool clipped_ = false;
};

}  // namespace

std::unique_ptr<Renderer> NewTextureRenderer(SDL_Renderer* renderer) {
  return std::make_unique<TextureRenderer>(renderer);
}

}  // namespace engine
