/*
 * Paints quads into an image in memory with pixman and Cairo, and repaints just the places where a
 * frame differs from the one before. Begin fits the image to the window and queues the background,
 * Draw queues further quads from back to front, and End does all the work. End compares the queue
 * with that of the last frame to get a region, gathers the quads that touch it, and has horizontal
 * bands painted, at once if there is much to do. Afterwards the queue becomes the last frame,
 * which has to match what the image shows, and the image goes to the window if there is one.
 */
#include <pixman.h>

#include <algorithm>
#include <cmath>
#include <cstring>

#include "engine/Crew.h"
#include "engine/Renderer.h"

namespace engine {
namespace {

struct ImageCloser {
  void operator()(pixman_image_t* image) const { pixman_image_unref(image); }
};
using Image = std::unique_ptr<pixman_image_t, ImageCloser>;

// Looks at a part of a surface; the surface must live longer.
Image View(cairo_surface_t* surface, pixman_format_code_t format, const SDL_Rect& part) {
  const int stride = cairo_image_surface_get_stride(surface);
  // The stride counts bytes and a pixel has four: with a stride of 400, the part at x 3, y 2
  // begins at byte 2 * 400 + 3 * 4 = 812. The image borrows these bytes and does not free them.
  unsigned char* first = cairo_image_surface_get_data(surface) + part.y * stride + part.x * 4;
  return Image(pixman_image_create_bits(format, part.w, part.h,
                                        reinterpret_cast<std::uint32_t*>(first), stride));
}

struct MemoryTexture : Texture {
  // The sum is kept by reference and must outlive the texture, since the destructor takes the same
  // bytes off again.
  MemoryTexture(Surface surface, std::size_t& sum) : pixels(std::move(surface)), sum_(sum) {
    sum_ += Bytes();
  }
  // This body runs before the members are destroyed, so the surface can still be measured.
  ~MemoryTexture() override { sum_ -= Bytes(); }
  int Width() const { return cairo_image_surface_get_width(pixels.get()); }
  int Height() const { return cairo_image_surface_get_height(pixels.get()); }
  std::size_t Bytes() const { return static_cast<std::size_t>(Width() * Height()) * 4; }

  Surface pixels;
  // Copies in colours that were asked for.
  std::unordered_map<std::uint32_t, std::shared_ptr<MemoryTexture>> tinted;
  // Tinted copies get the same counter as the texture they were made from, so they count as well.
  std::size_t& sum_;
};

// Any part of the screen.
class Region {
 public:
  Region() { pixman_region32_init(&region_); }
  ~Region() { pixman_region32_fini(&region_); }
  // A copy would share the region's allocated boxes, and both destructors would free them.
  Region(const Region&) = delete;

  void Clear() { pixman_region32_clear(&region_); }
  // The smallest rectangle around the whole region; an empty region gives one without width and
  // height.
  SDL_Rect Extents() const {
    const pixman_box32_t& box = *pixman_region32_extents(&region_);
    return {box.x1, box.y1, box.x2 - box.x1, box.y2 - box.y1};
  }
  void Cut(const Region& other, const SDL_Rect& r) {  // to what lies there of the other one
    pixman_region32_intersect_rect(&region_, &other.region_, r.x, r.y, static_cast<unsigned>(r.w),
                                   static_cast<unsigned>(r.h));
  }
  void Add(const SDL_Rect& r) {
    // An empty rectangle, which Around gives for what is out of sight, adds nothing.
    pixman_region32_union_rect(&region_, &region_, r.x, r.y, static_cast<unsigned>(r.w),
                               static_cast<unsigned>(r.h));
  }
  bool Touches(const SDL_Rect& r) const {
    const pixman_box32_t box{r.x, r.y, r.x + r.w, r.y + r.h};
    // Lying partly inside is enough; pixman tells that apart from lying wholly inside, but both
    // count here.
    return pixman_region32_contains_rectangle(&region_, &box) != PIXMAN_REGION_OUT;
  }
  void Clip(pixman_image_t* image) const { pixman_image_set_clip_region32(image, &region_); }
  void Clip(cairo_t* cairo) const {
    int count = 0;
    const pixman_box32_t* box = pixman_region32_rectangles(&region_, &count);
    // All boxes go into one path, so the clip is their union. Clipping also narrows any earlier
    // clip and leaves the path empty for what follows.
    for (; count > 0; --count, ++box)
      cairo_rectangle(cairo, box->x1, box->y1, box->x2 - box->x1, box->y2 - box->y1);
    cairo_clip(cairo);
  }

 private:
  mutable pixman_region32_t region_;  // pixman asks for no constants
};

// What was drawn in a frame. Holds its texture, so that no new one gets the same address.
struct Drawn {
  Drawn(const Quad& drawn, const SDL_Rect& seen)
      : quad(drawn), clip(seen), texture(drawn.patch ? drawn.patch->texture : nullptr) {}
  bool operator==(const Drawn& other) const {
    const auto same = [](const auto& a, const auto& b) {
      // Bytes are compared, not numbers: 0.0 and -0.0 count as different, which costs no more than
      // a needless repaint.
      return std::memcmp(&a, &b, sizeof a) == 0;
    };
    return texture == other.texture && same(quad.corners, other.quad.corners) &&
           same(quad.texture, other.quad.texture) && same(quad.color, other.quad.color) &&
           same(clip, other.clip);
  }

  Quad quad;
  SDL_Rect clip;
  std::shared_ptr<Texture> texture;
};

// Halves go away from zero. Two quads that share an edge at 10.5 both put it at 11, so they
// neither overlap nor leave a gap.
int Round(float f) { return static_cast<int>(std::lround(f)); }

// pixman wants 16 bits per channel, with the colours already multiplied by alpha. A value of 128
// at alpha 128 becomes 128 * 128 * 257 / 255 = 16512, and the alpha itself 128 * 257 = 32896.
pixman_color_t Solid(const SDL_Color& color) {
  const auto part = [&](Uint8 value) {
    return static_cast<std::uint16_t>(value * color.a * 257 / 255);
  };
  return {part(color.r), part(color.g), part(color.b), static_cast<std::uint16_t>(color.a * 257)};
}

// What the quad shows of its patch: a pixel at least, and none beyond it.
SDL_Rect PartOf(const Quad& quad) {
  const SDL_FPoint &a = quad.texture[0], &b = quad.texture[2];
  const SDL_Rect& all = quad.patch->place;
  // Corners 0 and 2 are opposite ones, and taking the smaller and the larger allows for mirrored
  // pictures. With a width of 64 and both x at 64, left becomes 63 and the width 1. The patch must
  // measure at least one pixel each way, or the limits of the clamp would cross.
  const int left = std::clamp(Round(std::min(a.x, b.x)), 0, all.w - 1);
  const int top = std::clamp(Round(std::min(a.y, b.y)), 0, all.h - 1);
  return {left, top, std::clamp(Round(std::max(a.x, b.x)), left + 1, all.w) - left,
          std::clamp(Round(std::max(a.y, b.y)), top + 1, all.h) - top};
}

// Milliseconds that drawing it takes, about: stretching is much slower than copying.
double Effort(const Quad& quad, const SDL_Rect& seen) {
  const auto isCopy = [&quad] {
    const auto [left, top, right, bottom] = EdgesOf(quad.corners);
    const SDL_Rect part = PartOf(quad);
    return quad.upright && part.w == Round(right) - Round(left) &&
           part.h == Round(bottom) - Round(top);
  };
  // A full 1920 by 1080 screen comes to about 1.5 milliseconds for a copy or a plain fill and 14.5
  // for a stretched picture. Plain quads are sorted out first because PartOf needs a patch.
  return (!quad.patch || isCopy() ? 0.7e-6 : 7e-6) * seen.w * seen.h;
}

// Whether nothing behind it can be seen there.
bool Hides(const Drawn& drawn, const SDL_Rect& place) {
  const auto& [quad, clip, texture] = drawn;
  // Turned, translucent or partly transparent quads let something behind them show. A wrong "no"
  // merely costs time, while a wrong "yes" would leave out quads that are visible.
  if (!quad.upright || quad.color.a < 255 || (quad.patch && !quad.patch->opaque)) return false;
  const auto& c = quad.corners;
  const SDL_Rect own{Round(c[0].x), Round(c[0].y), Round(c[2].x) - Round(c[0].x),
                     Round(c[2].y) - Round(c[0].y)};
  SDL_Rect hidden;
  // A mirrored quad has a negative width or height here; SDL takes that for empty, so the answer
  // is no.
  return SDL_IntersectRect(&own, &clip, &hidden) && SDL_IntersectRect(&hidden, &place, &hidden) &&
         SDL_RectEquals(&hidden, &place);
}

// A quad to be shown, where it is seen, and its pixels in its colour.
struct Sight {
  // Refers into the renderer's queue, which must not change until all bands are done.
  const Quad& quad;
  SDL_Rect seen;
  // Keeps a tinted copy alive even if TextureOf empties the texture's cache for a later quad of
  // the same frame.
  std::shared_ptr<MemoryTexture> texture;
};

// Draws on a part of the screen. Several may do so at once, so each looks at all pixels through
// images of its own: those of pixman and Cairo belong to one thread.
class Band {
 public:
  Band(cairo_surface_t* screen, const Region& changed, const SDL_Rect& part)
      : surface_(Same(screen)),
        target_(View(screen, PIXMAN_x8r8g8b8,
                     {0, 0, cairo_image_surface_get_width(screen),
                      cairo_image_surface_get_height(screen)})) {
    region_.Cut(changed, part);
    region_.Clip(target_.get());
  }

  void Draw(const std::vector<Sight>& sights) const {
    // The order is from back to front, and blending depends on it.
    for (const Sight& sight : sights)
      if (region_.Touches(sight.seen)) Show(sight);
  }

 private:
  static Surface Same(cairo_surface_t* surface) {
    // The new surface borrows the pixels and does not free them, so the given one must live
    // longer.
    return Surface(cairo_image_surface_create_for_data(
        cairo_image_surface_get_data(surface), cairo_image_surface_get_format(surface),
        cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface),
        cairo_image_surface_get_stride(surface)));
  }

  void Show(const Sight& sight) const {
    const auto& [quad, seen, texture] = sight;
    const auto& c = quad.corners;
    // From the quickest way to the slowest: upright quads are copied or filled, turned pictures go
    // through pixman, and the rest, plain turned quads among them, through Cairo.
    if (quad.upright) {
      const SDL_Rect place{Round(c[0].x), Round(c[0].y), Round(c[2].x) - Round(c[0].x),
                           Round(c[2].y) - Round(c[0].y)};
      SDL_Rect part;
      if (!SDL_IntersectRect(&place, &seen, &part)) return;
      texture ? Copy(sight, place, part) : Fill(quad.color, part);
    } else if (texture && std::abs(c[0].x + c[2].x - c[1].x - c[3].x) < 0.01f &&
               std::abs(c[0].y + c[2].y - c[1].y - c[3].y) < 0.01f) {
      Turn(sight);
    } else {
      Shape(sight);
    }
  }

  void Fill(const SDL_Color& color, const SDL_Rect& place) const {
    const pixman_color_t solid = Solid(color);
    const pixman_box32_t box{place.x, place.y, place.x + place.w, place.y + place.h};
    // An opaque colour replaces the pixels without reading them; any other is blended over them.
    pixman_image_fill_boxes(color.a == 255 ? PIXMAN_OP_SRC : PIXMAN_OP_OVER, target_.get(), &solid,
                            1, &box);
  }

  // The point x, y of the source, before its transform, lands on the upper left corner of what is
  // seen. The quad must have a patch.
  void Composite(const Quad& quad, const Image& source, int x, int y, const SDL_Rect& seen) const {
    const Uint8 alpha = quad.color.a;
    Image mask;  // lets a part through
    const pixman_color_t part{0, 0, 0, static_cast<std::uint16_t>(alpha * 257)};
    if (alpha < 255) mask.reset(pixman_image_create_solid_fill(&part));
    // Replacing is right only if the source covers every pixel with full alpha. A turned picture
    // is transparent outside its edges, so it is blended even when the patch is opaque.
    const bool plain = quad.patch->opaque && !mask && quad.upright;
    pixman_image_composite32(plain ? PIXMAN_OP_SRC : PIXMAN_OP_OVER, source.get(), mask.get(),
                             target_.get(), x, y, 0, 0, seen.x, seen.y, seen.w, seen.h);
  }

  void Copy(const Sight& sight, const SDL_Rect& place, const SDL_Rect& seen) const {
    const SDL_Rect part = PartOf(sight.quad);
    const Image source = View(sight.texture->pixels.get(), PIXMAN_a8r8g8b8, part);
    if (part.w != place.w || part.h != place.h) {
      // pixman asks for the way from the target to the source: a part 32 wide shown 64 wide has
      // the factor 0.5. The divisors are not 0, since Show has already found a common area with
      // what is seen.
      const pixman_f_transform scale{{{static_cast<double>(part.w) / place.w, 0, 0},
                                      {0, static_cast<double>(part.h) / place.h, 0},
                                      {0, 0, 1}}};
      // Repeating the border pixels keeps the smoothing from mixing in transparency at the edges.
      // As the view ends at the part, its neighbours in the texture do not bleed in either.
      Stretch(source.get(), scale, PIXMAN_REPEAT_PAD);
    }
    // If the place begins at x 100 but is seen from 110 on, the source starts 10 pixels in,
    // counted in pixels of the screen.
    Composite(sight.quad, source, seen.x - place.x, seen.y - place.y, seen);
  }

  static void Stretch(pixman_image_t* image, const pixman_f_transform& toSource,
                      pixman_repeat_t beyond) {
    pixman_transform_t transform;
    pixman_transform_from_pixman_f_transform(&transform, &toSource);
    pixman_image_set_transform(image, &transform);
    pixman_image_set_filter(image, PIXMAN_FILTER_BILINEAR, nullptr, 0);
    pixman_image_set_repeat(image, beyond);
  }

  // A parallelogram.
  void Turn(const Sight& sight) const {
    const auto& [quad, seen, texture] = sight;
    // The first corner and its two neighbours, the second and the fourth, settle everything; the
    // third follows from them.
    const auto& [o, u, unused, v] = quad.corners;
    const auto& [to, tu, tunused, tv] = quad.texture;
    SDL_Rect part = PartOf(quad);
    // From the screen to fractions of the edges, then to the part's pixels.
    const double a = u.x - o.x, b = u.y - o.y, c = v.x - o.x, d = v.y - o.y, area = a * d - b * c;
    // A quad squeezed to a line shows nothing, and its area could not serve as a divisor below.
    if (std::abs(area) < 0.01) return;
    const double eu = tu.x - to.x, ev = tu.y - to.y, fu = tv.x - to.x, fv = tv.y - to.y;
    // Example of a quarter turn: o (10,0), u (10,10), v (0,0) with texture corners (0,0), (10,0),
    // (0,10). The area is 100, xx and yy are 0, xy is 1 and yx is -1. So the texture's x is the
    // screen's y, and its y is 10 minus the screen's x.
    const double xx = (d * eu - b * fu) / area, xy = (a * fu - c * eu) / area;
    const double yx = (d * ev - b * fv) / area, yy = (a * fv - c * ev) / area;
    const pixman_f_transform toSource{
        {{xx, xy, to.x - part.x + xx * (seen.x - o.x) + xy * (seen.y - o.y)},
         {yx, yy, to.y - part.y + yx * (seen.x - o.x) + yy * (seen.y - o.y)},
         {0, 0, 1}}};
    const Image source = View(texture->pixels.get(), PIXMAN_a8r8g8b8, part);
    // Outside the picture the source is transparent, so what lies around the turned quad in its
    // box stays as it was.
    Stretch(source.get(), toSource, PIXMAN_REPEAT_NONE);
    Composite(quad, source, 0, 0, seen);
  }

  // Any other shape; of a picture only its first three corners count.
  void Shape(const Sight& sight) const {
    const auto& [quad, seen, texture] = sight;
    cairo_t* cairo = cairo_create(surface_.get());
    // The two clips add up: only what has changed and is also seen may be painted.
    region_.Clip(cairo);
    cairo_rectangle(cairo, seen.x, seen.y, seen.w, seen.h);
    cairo_clip(cairo);
    // Without a current point the first line only sets the start; filling and clipping close the
    // outline by themselves.
    for (const SDL_FPoint& p : quad.corners) cairo_line_to(cairo, p.x, p.y);
    const auto part = [](Uint8 value) { return value / 255.0; };
    if (!texture) {
      // Cairo multiplies by alpha itself, so the plain channels go in here, unlike in Solid.
      cairo_set_source_rgba(cairo, part(quad.color.r), part(quad.color.g), part(quad.color.b),
                            part(quad.color.a));
      cairo_fill(cairo);
    } else {
      const auto& [p0, p1, p2, last] = quad.corners;
      const auto& [t0, t1, t2, tlast] = quad.texture;
      // The map from texture to screen that takes three corners to their places.
      const double a = t1.x - t0.x, b = t1.y - t0.y, c = t2.x - t0.x, d = t2.y - t0.y;
      const double area = a * d - b * c;
      // Texture corners on one line give no map, and then nothing is painted.
      if (std::abs(area) > 1e-6) {
        const double xx = ((p1.x - p0.x) * d - (p2.x - p0.x) * b) / area;
        const double xy = ((p2.x - p0.x) * a - (p1.x - p0.x) * c) / area;
        const double yx = ((p1.y - p0.y) * d - (p2.y - p0.y) * b) / area;
        const double yy = ((p2.y - p0.y) * a - (p1.y - p0.y) * c) / area;
        cairo_matrix_t matrix;
        // Cairo takes the matrix column by column, and the last two values bring t0 to p0. Texture
        // corners (0,0), (10,0), (10,10) shown at (0,0), (20,0), (20,20) give xx and yy 2 and the
        // rest 0.
        cairo_matrix_init(&matrix, xx, yx, xy, yy, p0.x - xx * t0.x - xy * t0.y,
                          p0.y - yx * t0.x - yy * t0.y);
        // Neighbours must meet without a seam.
        cairo_set_antialias(cairo, CAIRO_ANTIALIAS_NONE);
        // The outline becomes the clip first, in screen pixels. After the transform a unit is a
        // texture pixel, so the picture is simply laid at 0, 0.
        cairo_clip(cairo);
        cairo_transform(cairo, &matrix);
        cairo_set_source_surface(cairo, Same(texture->pixels.get()).get(), 0, 0);
        cairo_paint_with_alpha(cairo, part(quad.color.a));
      }
    }
    cairo_destroy(cairo);
  }

  // For Cairo; target_ shows the same pixels to pixman.
  const Surface surface_;
  const Image target_;
  Region region_;
};

// Draws only where something has changed since the last frame.
class MemoryRenderer : public Renderer {
 public:
  MemoryRenderer(SDL_Window* window, int width, int height) : window_(window) {
    Resize(width, height);
  }
  ~MemoryRenderer() override { Forget(); }

  bool InMemory() const override { return true; }
  Vector2 Size() const override {
    int width = screen_.w, height = screen_.h;
    // With a window its present size in pixels counts; without one the size stays as it was given.
    if (window_) SDL_GetWindowSizeInPixels(window_, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }

  void Begin(const Color& background) override {
    const Vector2 size = Size();
    // Only when the size differs, because Resize forgets the last frame and so has everything
    // painted anew.
    if (Round(size.x) != screen_.w || Round(size.y) != screen_.h)
      Resize(Round(size.x), Round(size.y));
    const auto width = static_cast<float>(screen_.w), height = static_cast<float>(screen_.h);
    Quad all;
    all.corners = {{{0, 0}, {width, 0}, {width, height}, {0, height}}};
    // Full alpha whatever the background says, or old pixels would shine through. As an ordinary
    // quad it is repainted only where something has changed, and it hides whatever was there.
    all.color = {ToByte(background.r), ToByte(background.g), ToByte(background.b), 255};
    all.upright = true;
    Draw(all, screen_);
  }

  void Draw(const Quad& quad, const SDL_Rect& clip) override {
    // Nothing is painted before End. The queue keeps a copy of the quad, and one that is not cut
    // may be seen on the whole screen.
    frame_.emplace_back(quad, quad.cut ? clip : screen_);
  }

  void End() override {
    FindChanges();
    DrawChanges();
    // The swap comes after painting, which still reads frame_. The old list is then emptied for
    // the next frame, and its textures are released.
    std::swap(frame_, last_);
    frame_.clear();
    if (window_) Present();
  }

  Surface Capture() const override {
    // A copy of its own, so later frames do not change it; it shows what the latest End has
    // painted.
    Surface copy(cairo_image_surface_create(CAIRO_FORMAT_RGB24, screen_.w, screen_.h));
    cairo_t* cairo = cairo_create(copy.get());
    cairo_set_source_surface(cairo, surface_.get(), 0, 0);
    cairo_paint(cairo);
    cairo_destroy(cairo);
    return copy;
  }

 protected:
  void Load(Patch& patch, Surface pixels) override {
    patch.texture = std::make_shared<MemoryTexture>(std::move(pixels), bytes_);
  }

 private:
  void Resize(int width, int height) {
    screen_ = {0, 0, std::max(1, width), std::max(1, height)};
    surface_.reset(cairo_image_surface_create(CAIRO_FORMAT_RGB24, screen_.w, screen_.h));
    cairo_surface_mark_dirty(surface_.get());  // else Cairo thinks it is still empty
    // The new image holds nothing of the last frame, so everything in the next one must count as
    // changed.
    last_.clear();
  }

  // The beginning and the end of both frames that are alike stay, and so does what has kept its
  // place between them.
  void FindChanges() {
    changed_.Clear();
    // Example: last A B C D, now A X B C D. A matches from the front and D, C, B from the back, so
    // begin is 1, end 2 and lastEnd 1, and only the place of X is repainted.
    std::size_t begin = 0, end = frame_.size(), lastEnd = last_.size();
    while (begin < std::min(end, lastEnd) && frame_[begin] == last_[begin]) ++begin;
    // Stopping at begin keeps a quad from being matched twice: with last A and now A A, the second
    // A still counts as new.
    while (std::min(end, lastEnd) > begin && frame_[end - 1] == last_[lastEnd - 1])
      --end, --lastEnd;
    for (std::size_t i = begin; i < std::max(end, lastEnd); ++i) {
      if (i < end && i < lastEnd && frame_[i] == last_[i]) continue;
      // Both places are needed: the new one to show the quad, the old one to uncover what it hid.
      if (i < end) changed_.Add(Around(frame_[i]));
      if (i < lastEnd) changed_.Add(Around(last_[i]));
    }
  }

  // Where it is much, all processors share it, from top to bottom.
  void DrawChanges() {
    const SDL_Rect all = changed_.Extents();
    std::vector<Sight> sights;
    double milliseconds = 0;
    for (const Drawn& drawn : frame_) {
      SDL_Rect seen = Around(drawn);
      if (!changed_.Touches(seen)) continue;
      // What covers all that has changed makes the quads before it needless, so they go, and their
      // effort with them.
      if (Hides(drawn, all)) {
        sights.clear();
        milliseconds = 0;
      }
      SDL_IntersectRect(&seen, &all, &seen);
      milliseconds += Effort(drawn.quad, seen);
      // The tinted copies are made here, on one thread; the bands only read them.
      sights.push_back({drawn.quad, seen, TextureOf(drawn.quad)});
    }
    // Whoever waits for other threads may wait for other programs.
    const int bands = milliseconds < 3 ? 1 : std::min(16, static_cast<int>(milliseconds * 2));
    Crew::Share(bands, [&](int band) {
      // Ten rows in three bands are 0 to 3, 3 to 6 and 6 to 10. No row is left out, and none
      // belongs to two bands, where it would be blended twice. The bands borrow local variables,
      // so all must be done before Share returns.
      const int top = all.h * band / bands, end = all.h * (band + 1) / bands;
      Band(surface_.get(), changed_, {all.x, all.y + top, all.w, end - top}).Draw(sights);
    });
  }

  static SDL_Rect Around(const Drawn& drawn) {
    const auto [left, top, right, bottom] = EdgesOf(drawn.quad.corners);
    // One pixel more on each side, for soft edges and rounding: edges at 10.4 and 20.4 give 9 to
    // 21.
    const SDL_Rect around{Round(left) - 1, Round(top) - 1, Round(right) - Round(left) + 2,
                          Round(bottom) - Round(top) + 2};
    SDL_Rect seen{};
    return SDL_IntersectRect(&around, &drawn.clip, &seen) ? seen : SDL_Rect{};
  }

  // The texture in the quad's colour; none for a plain one.
  static std::shared_ptr<MemoryTexture> TextureOf(const Quad& quad) {
    if (!quad.patch) return nullptr;
    // The cast holds because Load puts no other kind of texture into a patch.
    auto texture = std::static_pointer_cast<MemoryTexture>(quad.patch->texture);
    const SDL_Color& c = quad.color;
    // White leaves the pixels as they are. Alpha plays no part here, since it is applied while
    // painting, so a picture that fades needs just one copy.
    if (c.r == 255 && c.g == 255 && c.b == 255) return texture;
    constexpr std::size_t kMostTints = 8;
    const auto key = static_cast<std::uint32_t>(c.r << 16 | c.g << 8 | c.b);
    if (const auto known = texture->tinted.find(key); known != texture->tinted.end())
      return known->second;
    // A ninth colour empties the whole cache, so changing colours cannot pile up copies without
    // end.
    if (texture->tinted.size() >= kMostTints) texture->tinted.clear();
    Surface copy = NewSurface(texture->Width(), texture->Height());
    cairo_t* cairo = cairo_create(copy.get());
    cairo_set_source_surface(cairo, texture->pixels.get(), 0, 0);
    cairo_paint(cairo);
    cairo_destroy(cairo);
    Tint(copy.get(), {static_cast<float>(c.r) / 255, static_cast<float>(c.g) / 255,
                      static_cast<float>(c.b) / 255, 1});
    return texture->tinted
        .emplace(key, std::make_shared<MemoryTexture>(std::move(copy), texture->sum_))
        .first->second;
  }

  void Present() {
    // Asked for each time, because a surface got earlier is no longer valid once the window has
    // changed its size. It belongs to the window and is not freed here.
    SDL_Surface* target = SDL_GetWindowSurface(window_);
    if (!target) return;
    // Wraps the pixels without copying them, so freeing it below leaves the image alone. The
    // format matches Cairo's RGB24.
    SDL_Surface* source = SDL_CreateRGBSurfaceWithFormatFrom(
        cairo_image_surface_get_data(surface_.get()), screen_.w, screen_.h, 32,
        cairo_image_surface_get_stride(surface_.get()), SDL_PIXELFORMAT_RGB888);
    SDL_BlitSurface(source, nullptr, target, nullptr);
    SDL_FreeSurface(source);
    SDL_UpdateWindowSurface(window_);
  }

  // Not owned, and null when drawing goes to memory only.
  SDL_Window* const window_;
  SDL_Rect screen_{};
  Surface surface_;
  // frame_ gathers the quads of the coming frame; last_ holds those that surface_ shows now.
  std::vector<Drawn> frame_, last_;
  Region changed_;
};

}  // namespace

// Without a window, the picture can be had through Capture.
std::unique_ptr<Renderer> NewMemoryRenderer(SDL_Window* window, int width, int height) {
  return std::make_unique<MemoryRenderer>(window, width, height);
}

}  // namespace engine
