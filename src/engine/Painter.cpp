/*
 * Turns fills, sprites, pies, free shapes and texts into quads in pixels. A draw call settles on a
 * size in pixels, finds, makes or asks for a patch of that size, and passes corners and texture
 * places to Add, which applies light and opacity, drops what does not show and appends the rest to
 * the Painting. The Painting stays from frame to frame: its last size, patch and scale decide
 * whether a sharp picture is due or the older one is stretched. While all of it was in sight,
 * Painting::MoveTo can shift its quads without a new painting.
 */
#include "engine/Painter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr int kTextTile = 1024;  // a long text is made only where it shows

// Joins the raw bytes of its arguments. A pointer counts by its address, not by what it points to,
// and the letter that callers put first keeps the kinds of patches apart.
template <class... T>
std::string KeyOf(const T&... parts) {
  std::string key;
  (key.append(reinterpret_cast<const char*>(&parts), sizeof parts), ...);
  return key;
}

// Upper left, upper right, lower right, lower left, for a rectangle whose y runs up. IsUpright and
// MovingQuad::MoveTo count on this order.
std::array<Vector2, 4> CornersOf(const Rect& r) {
  return {
      {{r.x, r.y + r.height}, {r.x + r.width, r.y + r.height}, {r.x + r.width, r.y}, {r.x, r.y}}};
}
// The same corners of a part whose y runs down.
std::array<Vector2, 4> PartOf(float left, float top, float right, float bottom) {
  return {{{left, top}, {right, top}, {right, bottom}, {left, bottom}}};
}

std::array<SDL_FPoint, 4> Mapped(const std::array<Vector2, 4>& corners, const Transform& map) {
  std::array<SDL_FPoint, 4> mapped;
  for (std::size_t i = 0; i < 4; ++i) {
    const Vector2 p = map(corners[i]);
    mapped[i] = {p.x, p.y};
  }
  return mapped;
}

// Keeps turn and scale but not the shift, so that a quad can be moved later by adding the new
// place alone.
Transform WithoutPlace(Transform map) {
  map.tx = map.ty = 0;
  return map;
}

// Expects y to run down. The comparisons are exact: a quad that is turned ever so slightly,
// mirrored or upside down is refused.
bool IsUpright(const std::array<SDL_FPoint, 4>& p) {
  return p[0].y == p[1].y && p[1].x == p[2].x && p[2].y == p[3].y && p[3].x == p[0].x &&
         p[0].x <= p[2].x && p[0].y <= p[2].y;
}

}  // namespace

// Starts from fromPlace each time, so rounding does not add up over many moves.
Edges MovingQuad::MoveTo(SDL_FPoint place) {
  for (std::size_t i = 0; i < 4; ++i)
    corners[i] = {fromPlace[i].x + place.x, fromPlace[i].y + place.y};
  const Edges edges = EdgesOf(corners);
  if (exact) {
    // Rounds one corner and takes the size from the texture, so that one pixel of the patch meets
    // one of the screen. A patch 33 wide at 10.4 covers 10 to 43.
    const SDL_FPoint corner{std::round(corners[0].x), std::round(corners[0].y)};
    const float width = texture[2].x - texture[0].x, height = texture[2].y - texture[0].y;
    corners = {{corner,
                {corner.x + width, corner.y},
                {corner.x + width, corner.y + height},
                {corner.x, corner.y + height}}};
  }
  return edges;
}

// Stops at the first quad that is not wholly inside. Those before it have moved already, so after
// false the quads are of no use until painted anew.
bool Painting::MoveTo(SDL_FPoint place, const Edges& seen) {
  if (!whole) return false;
  for (MovingQuad& quad : quads)
    if (!seen.Contains(quad.MoveTo(place))) return false;
  // Sort leaves -INFINITY where height does not count, and that must stay.
  if (std::isfinite(sorting.second)) sorting.second = place.y;
  return true;
}

int Painting::LayerRank(std::string_view layer) {
  return layer == "TopMost" || layer == "CanvasTopMost" ? 2 : layer == "Popup" ? 1 : 0;
}

// The scale is the length of each mapped axis: never negative, and the same however the element is
// turned. A negative d is the upright case, since the element's y runs up and the screen's runs
// down.
Painter::Painter(Painting& painting, const Transform& toPixels, const SDL_Rect& clip, float opacity,
                 float light, float resting, bool grows, float ahead)
    : painting_(painting),
      toPixels_(toPixels),
      clip_(clip),
      opacity_(opacity),
      light_(light),
      resting_(resting),
      ahead_(ahead),
      grows_(grows),
      scale_{std::hypot(toPixels.a, toPixels.b), std::hypot(toPixels.c, toPixels.d)},
      isStraight_(Renderer::Get()->InMemory() && toPixels.b == 0 && toPixels.c == 0 &&
                  toPixels.d < 0),
      isSwapped_(isStraight_ && toPixels.a < 0) {}

void Painter::Sort(std::string_view layer, int number, bool byHeight) {
  painting_.sorting = {{Painting::LayerRank(layer), number}, byHeight ? toPixels_.ty : -INFINITY};
}

// Asking has an effect: a place out of sight, or just touching the clip, clears `whole`, so that
// the next move paints anew and what comes into sight gets drawn.
float Painter::Distance(const Rect& place) {
  const float distance = EdgesOf(Mapped(CornersOf(place), toPixels_)).DistanceTo(EdgesOf(clip_));
  if (distance >= 0) painting_.whole = false;
  return distance;
}

// Whether this size is worth a picture of its own: it did not change since the last frame, or this
// is the first frame and nothing moves. Until then the scale is that after the motion.
bool Painter::IsSettled(const void* source, int width, int height) {
  // Both tests must come before source and wanted are overwritten below.
  const bool same =
      painting_.source == source && painting_.wanted.x == width && painting_.wanted.y == height;
  const bool first = painting_.source != source;
  // The old patch shows another source and must not be stretched for this one.
  if (first) painting_.made = nullptr;
  painting_.source = source;
  painting_.wanted = {width, height};
  float& scale = painting_.scale;
  if (same || (first && std::abs(scale_.x - resting_) + std::abs(scale_.y - resting_) < 1e-4f)) {
    scale = scale_.y;
    return true;
  }
  // Makes a new scale only when the old one would be stretched to double or more. From 0, with 0.2
  // shown and 2 at rest, it becomes 2, which then lasts for the whole opening.
  if (scale * 2 <= scale_.y) scale = std::max(scale_.y, resting_);
  Again();
  return false;
}

void Painter::Add(const Patch* patch, const Corners& corners, const Corners& part,
                  const Color& color, bool exact) {
  // An axis shrunk to nothing leaves no area to show.
  if (scale_.x == 0 || scale_.y == 0) return;
  MovingQuad quad;
  quad.patch = patch;
  // Light dims the colour only, opacity the alpha only.
  quad.color = {ToByte(color.r * light_), ToByte(color.g * light_), ToByte(color.b * light_),
                ToByte(color.a * opacity_)};
  if (quad.color.a == 0) return;
  if (patch) {
    // From fractions to pixels of the patch: 0.25 of one 200 wide is 50.
    for (std::size_t i = 0; i < 4; ++i)
      quad.texture[i] = {part[i].x * static_cast<float>(patch->place.w),
                         part[i].y * static_cast<float>(patch->place.h)};
  }
  quad.fromPlace = Mapped(corners, WithoutPlace(toPixels_));
  quad.upright = IsUpright(quad.fromPlace) && IsUpright(quad.texture);
  // MoveTo replaces the corners of an exact quad by an upright rectangle, which would undo a turn.
  quad.exact = exact && quad.upright;
  const Edges edges = quad.MoveTo({toPixels_.tx, toPixels_.ty}), seen = EdgesOf(clip_);
  // A quad that is partly outside is kept but marked, one wholly outside is not stored at all.
  // Either way a mere move could not bring back what is lacking, so `whole` is cleared.
  quad.cut = !seen.Contains(edges);
  if (quad.cut) painting_.whole = false;
  if (edges.Meets(seen)) painting_.quads.push_back(quad);
}

void Painter::Fill(const Rect& place, const Color& color) {
  Add(nullptr, CornersOf(place), {}, color);
}

// A known patch is returned whatever the distance. Otherwise it is made at once without a
// distance, or asked for with one, and then a later frame finds it under the same key.
const Patch* Painter::Render(const Ptr<Sprite>& sprite, int width, int height, Vector2 scale,
                             bool grey, bool mirrored, std::optional<float> distance) const {
  std::string key = KeyOf('S', sprite.Get(), width, height, scale, grey, mirrored);
  Renderer& renderer = *Renderer::Get();
  if (const Patch* known = renderer.Find(key)) return known;
  // Captures copies, since a drawing that was asked for may run after this call has returned.
  const auto draw = [=] {
    Surface pixels = engine::Render(*sprite, width, height, scale);
    if (grey) MakeGrey(pixels.get());
    if (mirrored) Mirror(pixels.get());
    return pixels;
  };
  if (!distance) return renderer.Add(std::move(key), width, height, draw, sprite.Shared());
  renderer.Ask({std::move(key), draw, sprite.Shared(), *distance});
  return nullptr;
}

void Painter::Draw(const Ptr<Sprite>& sprite, const Rect& place, const Color& color, bool grey,
                   const Rect& shown, bool flip) {
  // Of a place at 20 that is 100 wide, shown from 0.25 with width 0.5, this is 45 to 95.
  const Rect part{place.x + shown.x * place.width, place.y + shown.y * place.height,
                  shown.width * place.width, shown.height * place.height};
  if (part.width <= 0 || part.height <= 0 || color.a * opacity_ <= 0) return;
  if (!sprite || !sprite->picture) return Fill(part, color);
  const bool bordered = sprite->HasBorder();
  const float distance = Distance(part);
  // Plain sprites are prepared up to ahead_ pixels before they come into sight, bordered ones are
  // not. Beyond that the old patch is let go.
  if (distance >= (bordered ? 0 : ahead_)) {
    painting_.made = nullptr;
    return;
  }

  // The size of the whole place, not of the shown part, so that a bar being filled keeps one
  // patch.
  const int width = Pixels(place.width * scale_.x), height = Pixels(place.height * scale_.y);
  const bool settled = IsSettled(sprite.Get(), width, height);
  const bool whole = shown == Rect{0, 0, 1, 1};
  // A flip and a swapped element cancel each other out.
  const bool mirrored = isStraight_ && flip != isSwapped_;
  const Patch*& made = painting_.made;
  // A patch of the other look must not stand in while the new one is awaited.
  if (grey != painting_.grey || mirrored != painting_.mirrored) made = nullptr;
  painting_.grey = grey;
  painting_.mirrored = mirrored;
  // While its size changes, a bordered sprite is made in its natural size and cut into nine, so
  // one patch serves many sizes of the place. No distance is given, because DrawBordered needs the
  // patch now.
  if (bordered && whole && !(settled && Renderer::Get()->InMemory())) {
    const Vector2 scale = settled ? scale_ : Vector2{painting_.scale, painting_.scale};
    made = Render(sprite, Pixels(sprite->size.x * scale.x), Pixels(sprite->size.y * scale.y), scale,
                  grey, false);
    return DrawBordered(*sprite, *made, place, color);
  }
  const SDL_Point size = settled ? SDL_Point{width, height}
                                 : SDL_Point{Pixels(place.width * painting_.scale),
                                             Pixels(place.height * painting_.scale)};
  // Until one with borders has its own picture, it goes on as it was while its size changed.
  const auto aside = whole && made ? std::optional(distance) : std::nullopt;
  const Patch* patch = bordered ? Render(sprite, width, height, scale_, grey, mirrored, aside)
                                : RenderPlain(sprite, size, grey, mirrored, distance, settled);
  // A wait was allowed only with `made` at hand, so there is a patch to cut until the sprite's own
  // picture is found.
  if (!patch && bordered) {
    Again();
    return DrawBordered(*sprite, *made, place, color);
  }
  // A side at the limit may have been held down to it; then the place can be larger than the
  // patch, which must be stretched.
  const bool isCapped = std::max(width, height) == kLargestPicture;
  if (patch)
    AddPart(*patch, part, shown, flip, color,
            whole && !isCapped && patch->place.w == width && patch->place.h == height);
}

void Painter::AddPart(const Patch& patch, const Rect& place, const Rect& shown, bool flip,
                      const Color& color, bool exact) {
  Corners corners = CornersOf(place);
  float left = shown.x, right = shown.x + shown.width;
  // The element's right edge is the left one on the screen, so corners and range are both turned
  // round: 0.2 to 0.5 becomes 0.5 to 0.8.
  if (isSwapped_) {
    corners = {corners[1], corners[0], corners[3], corners[2]};
    left = 1 - std::exchange(right, 1 - left);
  }
  if (flip && !isStraight_) std::swap(left, right);
  // `shown` counts from the bottom, the patch from the top: the lowest quarter is 0.75 to 1.
  Add(&patch, corners, PartOf(left, 1 - shown.y - shown.height, right, 1 - shown.y), color, exact);
}

const Patch* Painter::RenderPlain(const Ptr<Sprite>& sprite, SDL_Point size, bool grey,
                                  bool mirrored, float distance, bool settled) {
  const Patch*& made = painting_.made;
  // An old patch will do from half the wanted width on: 300 pixels serve for 600, not for 601.
  const bool isLarge = made && 2 * made->place.w >= size.x;
  if (isLarge && !settled) return made;
  constexpr double kLong = 2;  // milliseconds, on a fast processor
  // It may wait if it is out of sight, if the old patch will do, or if a popup is just opening and
  // the drawing would hold up the frame. In the last case there may be nothing to show for a
  // while.
  const bool canWait =
      distance >= 0 || isLarge || (grows_ && sprite->picture->Milliseconds(size.x, size.y) > kLong);
  const auto aside = canWait ? std::optional(distance) : std::nullopt;
  if (const Patch* patch = Render(sprite, size.x, size.y, {}, grey, mirrored, aside))
    return made = patch;
  Again();
  return made;
}

// Corners keep their size in units, while the edges and the middle stretch. Rows are counted from
// the top in both patch and place.
void Painter::DrawBordered(const Sprite& sprite, const Patch& patch, const Rect& place,
                           const Color& color) {
  const auto cuts = [](float size, float low, float high, float target) {
    // Borders that do not fit shrink alike: 20 and 20 in a place of 30 become 15 and 15, and the
    // empty middle is skipped below. The small number avoids a division by 0 where there are no
    // borders.
    const float shrink = std::min(1.0f, target / std::max(low + high, 1e-6f));
    return std::pair(std::array{0.0f, low / size, 1 - high / size, 1.0f},
                     std::array{0.0f, low * shrink, target - high * shrink, target});
  };
  const auto [u, x] = cuts(sprite.size.x, sprite.left, sprite.right, place.width);
  const auto [v, y] = cuts(sprite.size.y, sprite.top, sprite.bottom, place.height);
  const float top = place.y + place.height;
  for (std::size_t i = 0; i < 3; ++i)
    for (std::size_t j = 0; j < 3; ++j) {
      const Rect cell{place.x + x[i], top - y[j + 1], x[i + 1] - x[i], y[j + 1] - y[j]};
      if (cell.width > 0 && cell.height > 0)
        Add(&patch, CornersOf(cell), PartOf(u[i], v[j], u[i + 1], v[j + 1]), color);
    }
}

void Painter::DrawPie(const Ptr<Sprite>& sprite, const Rect& place, const Color& color, bool grey,
                      float amount) {
  if (amount >= 1) return Draw(sprite, place, color, grey);
  if (amount <= 0 || !IsVisible(place)) return;
  const Patch* patch = nullptr;
  if (sprite && sprite->picture) {
    const int width = Pixels(place.width * scale_.x), height = Pixels(place.height * scale_.y);
    patch = Render(sprite, width, height, sprite->HasBorder() ? scale_ : Vector2{}, grey, false);
  }
  // In fractions from the upper left; the rim is that of a square.
  const auto rim = [](float turn) {
    // Turn 0 points up and grows clockwise. Dividing by the larger part stretches the ray to the
    // square: an eighth of a turn ends at the corner (1, 0).
    const float angle = turn * 2 * std::numbers::pi_v<float>;
    const float x = std::sin(angle), y = -std::cos(angle);
    const float reach = 0.5f / std::max(std::abs(x), std::abs(y));
    return Vector2{0.5f + x * reach, 0.5f + y * reach};
  };
  const auto at = [&](Vector2 p) {
    return Vector2{place.x + p.x * place.width, place.y + (1 - p.y) * place.height};
  };
  constexpr Vector2 kMiddle{0.5f, 0.5f};
  // The turns at which the rim passes a corner of the square, between start and end at the top
  // middle.
  constexpr float kCorners[] = {0, 0.125f, 0.375f, 0.625f, 0.875f, 1};
  // One triangle for each side reached, the last cut short: 0.3 gives 0 to 0.125 and 0.125 to 0.3.
  // The doubled last corner makes a quad of it.
  for (std::size_t i = 0; i < 5 && kCorners[i] < amount; ++i) {
    const Vector2 from = rim(kCorners[i]), to = rim(std::min(kCorners[i + 1], amount));
    Add(patch, {at(kMiddle), at(from), at(to), at(to)}, {kMiddle, from, to, to}, color);
  }
}

const Patch* Painter::RenderShape(const std::shared_ptr<Picture>& picture, long step) {
  Renderer& renderer = *Renderer::Get();
  const auto sizeAt = [&picture](long other) {
    // Two steps double the size: step 1 is about 1.41 times, step -2 half.
    const float scale = std::exp2(static_cast<float>(other) / 2);
    return SDL_Point{Pixels(picture->size.x * scale), Pixels(picture->size.y * scale)};
  };
  const auto keyOf = [&picture](SDL_Point size) { return KeyOf('P', picture.get(), size); };
  const SDL_Point size = sizeAt(step);
  if (const Patch* known = renderer.Find(keyOf(size))) return known;
  // The copied pointer keeps the picture alive until it is drawn, and the lock keeps two of these
  // drawings from using it at once.
  const auto draw = [size, picture] {
    const std::lock_guard guard(picture->lock);
    return picture->Render(size.x, size.y);
  };
  // Nearest steps first, and the larger before the smaller, up to four times the size or a
  // quarter. With none of these known, the patch is made at once.
  for (const int nearby : {1, -1, 2, -2, 3, -3, 4, -4})
    if (const Patch* other = renderer.Find(keyOf(sizeAt(step + nearby)))) {
      renderer.Ask({keyOf(size), draw, picture, 0});
      Again();
      return other;
    }
  return renderer.Add(keyOf(size), size.x, size.y, draw, picture);
}

void Painter::Draw(const Ptr<Sprite>& sprite, const Corners& corners, const Corners& texture,
                   const Color& color, float sharpness) {
  if (!sprite || !sprite->picture) return Add(nullptr, corners, {}, color);
  // All shapes of one picture share its texture. Its scale follows the size shown in coarse steps.
  const Picture& picture = *sprite->picture;
  const Rect piece =
      sprite->piece.width > 0 ? sprite->piece : Rect{0, 0, picture.size.x, picture.size.y};
  // The first edge is measured in the picture and on the screen; their ratio is the scale needed.
  // 100 units shown as 150 pixels give 1.5.
  const Vector2 edge = (texture[1] - texture[0]) * piece.Size();
  const Vector2 shown = toPixels_(corners[1]) - toPixels_(corners[0]);
  const float scale = edge.Length() > 0 ? sharpness * shown.Length() / edge.Length() : 0;
  // Rounded up to a half power of two and then kept over a wide range, so that small changes need
  // no new picture. 1.5 gives 2, which stays until the need passes about 2.86 or falls below 0.67.
  // The lower bound keeps the logarithm finite.
  if (painting_.scale < scale * 0.7f || painting_.scale > scale * 3)
    painting_.scale = std::exp2(std::ceil(std::log2(std::max(scale, 1e-3f)) * 2) / 2);
  const Patch* patch = RenderShape(sprite->picture, std::lround(std::log2(painting_.scale) * 2));
  Corners part;
  for (std::size_t i = 0; i < 4; ++i)
    part[i] = {(piece.x + texture[i].x * piece.width) / picture.size.x,
               1 - (piece.y + texture[i].y * piece.height) / picture.size.y};
  Add(patch, corners, part, color);
}

void Painter::Draw(const Writing& writing, Vector2 corner) {
  const Typeset& set = Typeset::Of(writing);
  const Rect& ink = set.Ink();
  // Its address is the source for all texts, so new words at the same scale do not count as a new
  // picture.
  static const char kText = 0;
  // A text has no size of its own here, so the scale is compared as the pixels of 1024 units,
  // which shows even small changes.
  const bool settled =
      IsSettled(&kText, Pixels(1024 * scale_.x), Pixels(1024 * scale_.y)) && scale_.y > 0;
  // Read only now, as IsSettled may have changed it. At 0 both sizes below are 0, so no tile is
  // made and nothing is divided by it.
  const float scale = painting_.scale;
  const bool exact = settled && std::abs(scale_.x - scale) < 1e-4f;  // nothing is squeezed
  const int width = static_cast<int>(std::ceil(ink.width * scale));
  const int height = static_cast<int>(std::ceil(ink.height * scale));
  const std::string writingKey = writing.Key();
  for (int top = 0; top < height; top += kTextTile)
    for (int left = 0; left < width; left += kTextTile) {
      // A text 2500 wide has tiles at 0, 1024 and 2048, the last one 452 wide.
      const int w = std::min(kTextTile, width - left), h = std::min(kTextTile, height - top);
      const auto units = [scale](int pixels) { return static_cast<float>(pixels) / scale; };
      const Rect place{corner.x + ink.x + units(left), corner.y - ink.y - units(top + h), units(w),
                       units(h)};
      if (!IsVisible(place)) continue;
      std::string key = KeyOf('T', scale, left, top) + writingKey;
      const Patch* patch = Renderer::Get()->Find(key);
      if (!patch)
        patch = Renderer::Get()->Add(std::move(key), set.Draw(scale, {left, top, w, h}), nullptr);
      Add(patch, CornersOf(place), PartOf(0, 0, 1, 1), {1, 1, 1, writing.color.a}, exact);
    }
}

}  // namespace engine
