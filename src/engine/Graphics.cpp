/*
 * Turns the fields of interface elements and world pictures into calls on a Painter. Setters store
 * a value and mark the object changed; OnPaint later works out the geometry afresh from the
 * fields. A text goes through GetText, which brings its translation up to date, then Written,
 * which picks wrapping and size, then Corner, which places the result. Painting, caret and pointer
 * lookups share those last two steps, so they agree on where each letter lies.
 */
#include "engine/Graphics.h"

#include <algorithm>
#include <cmath>

#include "engine/Painter.h"
#include "engine/Translations.h"

namespace engine {

DESCRIBE_CLASS(Canvas)
DESCRIBE_CLASS(CanvasGroup)
DESCRIBE_CLASS(RectMask)
DESCRIBE_CLASS(Graphic)
DESCRIBE_CLASS(Image)
DESCRIBE_CLASS(Text)
DESCRIBE_CLASS(MeshGraphic)
DESCRIBE_CLASS(SpriteRenderer)
DESCRIBE_CLASS(LineRenderer)
DESCRIBE_CLASS(Camera)

// Canvases.

Canvas* Canvas::Root() const {
  auto* root = const_cast<Canvas*>(this);
  // Climbs to the very top instead of stopping at the first canvas found, so nested canvases all
  // give the same root.
  for (const GameObject* o = gameObject().Parent(); o; o = o->Parent())
    if (Canvas* above = o->GetComponent<Canvas>()) root = above;
  return root;
}

Vector2 Canvas::Size() const { return Root()->gameObject().Size(); }

void Canvas::OnCreate() { Screen::Fit(*this); }

void CanvasGroup::SetAlpha(float value) {
  if (alpha == value) return;
  alpha = value;
  gameObject().MarkChanged();
}

// Images.

void Image::SetSprite(std::string_view path) { SetSprite(Resources::Load<Sprite>(path)); }

void Image::SetNativeSize() {
  if (sprite) gameObject().SetSize(sprite->size);
}

void Image::OnPaint(Painter& painter) {
  // The default colour is opaque white, so an image without a sprite shows as a plain area only
  // once it has another colour.
  if (!sprite && color == Color()) return;  // still waits for its sprite
  Rect place = gameObject().LocalRect();
  if (preserveAspect && sprite && sprite->size.x > 0 && sprite->size.y > 0) {
    // The smaller ratio lets the whole sprite fit, centred: 200 x 100 in a 100 x 100 rectangle
    // gets scale 0.5, so 100 x 50 with 25 free below and above.
    const float scale = std::min(place.width / sprite->size.x, place.height / sprite->size.y);
    const Vector2 size = sprite->size * scale, corner = place.Center() - size / 2;
    place = {corner.x, corner.y, size.x, size.y};
  }
  const float amount = std::clamp(fillAmount, 0.0f, 1.0f);
  switch (fill) {
    case Fill::NONE:
      return painter.Draw(sprite, place, color, IsGrey());
    case Fill::LEFT_TO_RIGHT:
      return painter.Draw(sprite, place, color, IsGrey(), {0, 0, amount, 1});
    case Fill::BOTTOM_TO_TOP:
      return painter.Draw(sprite, place, color, IsGrey(), {0, 0, 1, amount});
    case Fill::CLOCKWISE:
      return painter.DrawPie(sprite, place, color, IsGrey(), amount);
  }
}

// Texts.

const std::string& Text::GetText() const {
  // Looks the translation up only when the key or the language generation differs from what `text`
  // was made from. The cache fields are mutable so that const methods can refresh them.
  if (!key.empty() && (key != shownKey_ || generation_ != Translations::Generation())) {
    text = Translations::Get(key);
    shownKey_ = key;
    generation_ = Translations::Generation();
  }
  return text;
}

void Text::SetText(std::string_view value) {
  // The key must go even when the text is equal, or GetText would later put a translation over it.
  key.clear();
  if (text == value) return;
  text = value;
  gameObject().MarkChanged();
}

Writing Text::OnOneLine() const {
  return {.text = GetText(),
          .fontSize = static_cast<float>(std::clamp(fontSize, 1, 500)),
          .bold = bold,
          .rich = rich,
          .width = 0,
          .align = align,
          .color = color,
          .outline = outline};
}

// Lays the text out, wraps it if it is too wide, and with `shrink` repeats at 0.93 of the size
// until it fits or the next step would fall below half. Size 24 can thus go down nine steps to
// about 12.5.
Writing Text::Written() const {
  constexpr float kSmallest = 0.5f;  // of the size asked for
  constexpr float kStep = 0.93f;
  Writing writing = OnOneLine();
  const Vector2 room = gameObject().Size();
  const float least = writing.fontSize * kSmallest;
  for (;;) {
    // Each round starts unwrapped again, since a smaller size may fit on one line.
    writing.width = 0;
    Vector2 size = Typeset::Of(writing).Size();
    const bool tooWide = room.x > 0 && size.x > room.x + 0.5f;
    if (tooWide && wrap) {
      writing.width = room.x;
      size = Typeset::Of(writing).Size();
    }
    const bool fits = (wrap || !tooWide) && size.y <= room.y + 0.5f;
    if (fits || !shrink || writing.fontSize * kStep < least) return writing;
    writing.fontSize *= kStep;
  }
}

// Where its lines begin. More than one line overflow downward.
Vector2 Text::Corner(const Writing& writing) const {
  const Rect room = gameObject().LocalRect();
  const Typeset& set = Typeset::Of(writing);
  const Vector2 spare = room.Size() - set.Size();
  Vector2 corner = Vector2{room.x, room.y + room.height} + shift_;
  // An unwrapped layout has no width to align in, so it is aligned here; a negative `spare.x` lets
  // a centred line stick out equally on both sides.
  if (writing.width == 0)
    corner.x += align == TextAlign::LEFT ? 0 : align == TextAlign::CENTER ? spare.x / 2 : spare.x;
  if (spare.y > 0 || set.Lines() == 1)
    corner.y -= vertical == TextVertical::TOP      ? 0
                : vertical == TextVertical::MIDDLE ? spare.y / 2
                                                   : spare.y;
  return corner;
}

void Text::OnPaint(Painter& painter) {
  if (GetText().empty() || color.a <= 0) return;
  Writing writing = Written();
  // Replaced only after measuring; the element's own alpha is kept, so fading still works.
  if (IsGrey()) writing.color = material->letters.WithAlpha(color.a);
  painter.Draw(writing, Corner(writing));
}

float Text::PreferredWidth() const { return Typeset::Of(OnOneLine()).Size().x; }

float Text::PreferredHeight() const {
  return GetText().empty() ? 0 : Typeset::Of(Written()).Size().y;
}

Rect Text::CaretAt(int byte) const {
  const Writing writing = Written();
  const Vector2 corner = Corner(writing);
  const Rect caret = Typeset::Of(writing).Caret(byte);
  // The typeset counts y downward from its top left corner, the element upward. The caret's lower
  // edge is therefore its top plus its height below the corner; ByteAt turns y round likewise.
  return {corner.x + caret.x, corner.y - caret.y - caret.height, 0, caret.height};
}

int Text::ByteAt(Vector2 place) const {
  const Writing writing = Written();
  const Vector2 corner = Corner(writing);
  return Typeset::Of(writing).ByteAt({place.x - corner.x, corner.y - place.y});
}

// Meshes.

void MeshGraphic::OnPaint(Painter& painter) {
  // The painter takes four corners, so a triangle repeats its last one. One or two indices left at
  // the end are ignored; the others must lie within `vertices_`.
  for (int i = 0; i + 2 < Size(triangles_); i += 3) {
    const Vertex &a = vertices_[triangles_[i]], &b = vertices_[triangles_[i + 1]],
                 &c = vertices_[triangles_[i + 2]];
    painter.Draw(sprite, {a.position, b.position, c.position, c.position},
                 {a.texture, b.texture, c.texture, c.texture}, color);
  }
}

// The world.

void SpriteRenderer::SetSprite(const Ptr<Sprite>& value) {
  // The fields are public, but writing to them directly does not mark the object changed as the
  // setters do.
  sprite = value;
  gameObject().MarkChanged();
}

void SpriteRenderer::SetColor(const Color& value) {
  color = value;
  gameObject().MarkChanged();
}

void SpriteRenderer::OnPaint(Painter& painter) {
  constexpr float kUnits = 100;
  if (!sprite) return;
  const Vector2 shown = size == Vector2() ? sprite->size / kUnits : size;
  painter.Sort(sortingLayer, sortingOrder, sortByHeight);
  // The pivot is a fraction of the shown size. A 200 x 100 sprite at its native size covers 2 x 1
  // world units, and pivot (0.5, 0.5) puts its corner at (-1, -0.5).
  const Vector2 corner = -(shown * gameObject().Pivot());
  painter.Draw(sprite, {corner.x, corner.y, shown.x, shown.y}, color, false, {0, 0, 1, 1}, flipX);
}

void LineRenderer::OnPaint(Painter& painter) {
  painter.Sort(sortingLayer, sortingOrder, false);
  for (int i = 0; i + 1 < Size(points); ++i) {
    const Vector2 along = (points[i + 1] - points[i]).Normalized() * (width / 2);
    // `along` turned a quarter to the left, half the width long. From (0, 0) to (4, 0) at width 2
    // it is (0, 1), and the corners lie at y = 1 and y = -1. Two equal points give a zero vector
    // and an empty quad.
    const Vector2 side{-along.y, along.x};
    painter.Draw(nullptr,
                 {points[i] + side, points[i + 1] + side, points[i + 1] - side, points[i] - side},
                 {}, color);
  }
}

}  // namespace engine
