#pragma once
#include "engine/Assets.h"
#include "engine/Component.h"

namespace engine {

// The root of a tree of interface elements, or a part of it that sorts itself.
class Canvas : public Component {
 public:
  // Layers draw in this order: "Default", "Popup", "TopMost"; then by number, then depth first.
  bool overrideSorting = false;  // a canvas without a canvas above always sorts itself
  std::string sortingLayer = "Default";
  std::int32_t sortingOrder = 0;
  bool takesPointer = true;  // whether its elements can be hit
  // A root that lies in the world, at its object's own place and scale, and sorts with the pictures
  // there: names over heads, health bars.
  bool inWorld = false;

  Canvas* Root() const;
  Vector2 Size() const;  // 1280 x 720 units, and wider or higher as the screen asks
  void OnCreate() override;
  DESCRIBED_CLASS(Canvas, Component, overrideSorting, sortingLayer, sortingOrder, takesPointer,
                  inWorld)
};

// The opacity of an element and all below it; does not change hits.
class CanvasGroup : public Component {
 public:
  float Alpha() const { return alpha; }
  void SetAlpha(float value);
  DESCRIBED_CLASS(CanvasGroup, Component, alpha, SetAlpha)
 private:
  float alpha = 1;
};

// Clips what lies below to its rectangle, drawing and hits alike.
class RectMask : public Component {
 public:
  DESCRIBED_CLASS(RectMask, Component)
};

// Anything drawn on the interface.
class Graphic : public Component {
 public:
  const Color& GetColor() const { return color; }
  void SetColor(const Color& value) { Change(color, value); }
  void SetAlpha(float alpha) { Change(color, color.WithAlpha(alpha)); }
  void SetMaterial(const Ptr<Material>& value) { Change(material, value); }  // none: the usual look
  bool raycastTarget = true;  // whether it takes hits; a transparent one does too
  DESCRIBED_CLASS(Graphic, Component, color, material, raycastTarget, SetColor, SetAlpha,
                  SetMaterial)
 protected:
  template <class T>
  void Change(T& field, const T& value) {
    if (field == value) return;
    field = value;
    gameObject().MarkChanged();
  }
  bool IsGrey() const { return material && material->greyScale; }
  Color color;
  Ptr<Material> material;
};

// A picture, stretched to the rectangle; a sprite with borders keeps them. Without one it is a
// plain area of its colour, or nothing while it has none.
class Image : public Graphic {
 public:
  enum class Fill : std::int32_t { NONE, LEFT_TO_RIGHT, BOTTOM_TO_TOP, CLOCKWISE };

  const Ptr<Sprite>& GetSprite() const { return sprite; }
  // None: a plain rectangle of the colour.
  void SetSprite(const Ptr<Sprite>& value) { Change(sprite, value); }
  void SetSprite(std::string_view path);  // of the built-in resources
  void SetNativeSize();
  void SetFillAmount(float amount) { Change(fillAmount, amount); }  // 0..1, when `fill` has a way
  float FillAmount() const { return fillAmount; }
  bool IsFilled() const { return fill != Fill::NONE; }
  void OnPaint(Painter& painter) override;
  DESCRIBED_CLASS(Image, Graphic, sprite, fill, fillAmount, preserveAspect, SetNativeSize,
                  SetFillAmount)
 private:
  Ptr<Sprite> sprite;
  Fill fill = Fill::NONE;
  float fillAmount = 1;
  bool preserveAspect = false;
};

enum class TextAlign : std::int32_t { LEFT, CENTER, RIGHT };
enum class TextVertical : std::int32_t { TOP, MIDDLE, BOTTOM };

struct Writing;

// A text of the client; wraps at words, overflows downward. `key` shows a translation and follows
// the language.
class Text : public Graphic {
 public:
  const std::string& GetText() const;
  void SetText(std::string_view value);  // takes the place of `key`
  const std::string& Key() const { return key; }
  std::int32_t FontSize() const { return fontSize; }
  void SetFontSize(std::int32_t size) { Change(fontSize, size); }
  TextAlign Align() const { return align; }
  void SetAlign(TextAlign value) { Change(align, value); }
  void SetRich(bool value) { Change(rich, value); }
  void SetWrap(bool value) { Change(wrap, value); }
  void SetShrink(bool value) { Change(shrink, value); }
  void SetOutline(const Color& value) { Change(outline, value); }
  float PreferredWidth() const;   // on one line
  float PreferredHeight() const;  // at the present width
  // The caret before that byte: in the element's units, no width.
  Rect CaretAt(int byte) const;
  int ByteAt(Vector2 place) const;  // of the nearest caret
  // Moves its lines in the rectangle, as a field does that shows a part of them.
  void SetShift(Vector2 value) { Change(shift_, value); }
  Vector2 Shift() const { return shift_; }
  void OnPaint(Painter& painter) override;
  DESCRIBED_CLASS(Text, Graphic, text, key, fontSize, bold, rich, wrap, shrink, align, vertical,
                  outline, SetText)
 private:
  Writing OnOneLine() const;
  Writing Written() const;  // as it fits its rectangle
  Vector2 Corner(const Writing& writing) const;
  std::string key;
  std::int32_t fontSize = 24;
  bool bold = false;
  bool rich = false;  // obeys <color=...> marks; off for whatever players write
  bool wrap = true;
  bool shrink = false;  // takes a smaller size when the rectangle is too small
  TextAlign align = TextAlign::CENTER;
  TextVertical vertical = TextVertical::MIDDLE;
  Color outline{0, 0, 0, 0};
  Vector2 shift_;
  mutable std::string text, shownKey_;
  mutable std::int32_t generation_ = -1;  // of the translations
};

// A mesh of one's own, in the rectangle's units from its pivot. Places in the picture are fractions
// from its lower left.
class MeshGraphic : public Graphic {
 public:
  struct Vertex {
    Vector2 position, texture;
  };
  void SetMesh(List<Vertex> vertices, List<std::int32_t> triangles) {
    vertices_ = std::move(vertices);
    triangles_ = std::move(triangles);
    gameObject().MarkChanged();
  }
  const List<Vertex>& Vertices() const { return vertices_; }
  const List<std::int32_t>& Triangles() const { return triangles_; }
  void OnPaint(Painter& painter) override;
  DESCRIBED_CLASS(MeshGraphic, Graphic, sprite)
 private:
  Ptr<Sprite> sprite;
  List<Vertex> vertices_;
  List<std::int32_t> triangles_;
};

// World picture: its pivot lies at the object's place. Drawn through the main camera, by sorting
// layer, order, then depth first.
class SpriteRenderer : public Component {
 public:
  Ptr<Sprite> sprite;  // 100 units of its native size are one world unit
  Color color;
  std::string sortingLayer = "Default";
  std::int32_t sortingOrder = 0;
  bool sortByHeight = false;  // within its order, what stands lower is drawn in front
  bool flipX = false;
  Vector2 size;  // (0, 0): the native one
  void SetSprite(const Ptr<Sprite>& value);
  void SetColor(const Color& value);
  void OnPaint(Painter& painter) override;
  DESCRIBED_CLASS(SpriteRenderer, Component, sprite, color, sortingLayer, sortingOrder,
                  sortByHeight, flipX, size, SetColor)
};

// A line through points of the object's space.
class LineRenderer : public Component {
 public:
  List<Vector2> points;
  float width = 0.05f;
  Color color;
  std::string sortingLayer = "Default";
  std::int32_t sortingOrder = 0;
  void OnPaint(Painter& painter) override;
  DESCRIBED_CLASS(LineRenderer, Component, points, width, color, sortingLayer, sortingOrder)
};

// Sees the world; the object's position is its centre.
class Camera : public Component {
 public:
  static Camera* Main();       // the first active one, or none
  float orthographicSize = 5;  // half the height, in world units
  Color background{0.08f, 0.1f, 0.14f, 1};
  float Aspect() const;
  Vector2 ScreenToWorld(Vector2 pixel) const;  // pixels from the lower left
  Vector2 WorldToScreen(Vector2 world) const;
  void OnShown() override;
  void OnHidden() override;
  DESCRIBED_CLASS(Camera, Component, orthographicSize, background)
};

// The window, or the picture in memory that stands for it.
class Screen {
 public:
  static Vector2 Size();  // pixels
  static void SetSize(Vector2 size);
  static void Fit(Canvas& canvas);            // gives a root canvas the whole screen
  static Rect SafeArea();                     // pixels from the lower left
  static void SetSafeArea(const Rect& area);  // an empty one: the whole screen
  // Root-canvas units, from the centre, of a pixel from the lower left, and back.
  static Vector2 ToCanvas(Vector2 pixel);
  static Vector2 FromCanvas(Vector2 point);
  static float Scale();  // pixels of one canvas unit

  static void OpenWindow(std::string_view title, Vector2 size);
  static void OpenHidden(Vector2 size);  // draws into memory
  static void ReadEvents();              // the window's, for Input; a frame begins with it
  static void Draw();
  static bool IsDrawnByChip();  // else by the processor, which wide motions keep busy
  static bool SavePicture(std::string_view file);  // PNG of what was drawn last
};

}  // namespace engine

ENUM_NAMES(engine::Image::Fill, NONE, LEFT_TO_RIGHT, BOTTOM_TO_TOP, CLOCKWISE)
ENUM_NAMES(engine::TextAlign, LEFT, CENTER, RIGHT)
ENUM_NAMES(engine::TextVertical, TOP, MIDDLE, BOTTOM)
