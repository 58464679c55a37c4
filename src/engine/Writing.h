#pragma once
#include <SDL_rect.h>

#include <memory>
#include <vector>

#include "engine/Graphics.h"
#include "engine/Picture.h"

typedef struct _PangoLayout PangoLayout;

namespace engine {

// A text with all that decides how it looks. Sizes are canvas units.
struct Writing {
  std::string text;
  float fontSize = 24;
  bool bold = false, rich = false;
  float width = 0;  // wraps there; 0: nowhere
  TextAlign align = TextAlign::LEFT;
  Color color, outline{0, 0, 0, 0};  // an outline without alpha is none

  std::string Key() const;
};

// A text set in lines.
class Typeset {
 public:
  static const Typeset& Of(const Writing& writing);  // good until the next call

  Vector2 Size() const { return size_; }
  int Lines() const { return lines_; }
  // Where its ink lies, from the upper left of the lines, y down; outline included.
  const Rect& Ink() const { return ink_; }
  // A part of the ink, in pixels.
  Surface Draw(float scale, const SDL_Rect& part) const;
  // Where a caret before that byte stands: x and upper edge from the upper left, and its height.
  Rect Caret(int byte) const;
  int ByteAt(Vector2 place) const;  // of the caret nearest to a place from the upper left

 private:
  explicit Typeset(const Writing& writing);
  float Units(int pango) const;
  Writing writing_;
  std::shared_ptr<PangoLayout> layout_;
  std::vector<int> breaks_;  // bytes of the text before which a line may begin, besides spaces
  Vector2 size_;
  Rect ink_;
  int lines_ = 0;
};

}  // namespace engine
