#pragma once
#include <vector>

#include "engine/Renderer.h"
#include "engine/Writing.h"

namespace engine {

// A quad that goes along with its element, as long as only the place changes.
struct MovingQuad : Quad {
  std::array<SDL_FPoint, 4> fromPlace{};  // its corners, from where the element stands
  bool exact = false;                     // pixel for pixel

  Edges MoveTo(SDL_FPoint place);  // answers the edges before they are rounded
};

// What a component has drawn, kept from frame to frame.
struct Painting {
  // Among the pictures of the world: layer and number, then what stands lower is in front.
  using Sorting = std::pair<std::pair<int, int>, float>;
  static int LayerRank(std::string_view layer);

  std::vector<MovingQuad> quads;
  bool again = false;  // moves by itself, or awaits its sharp picture: to be painted each frame
  bool whole = true;   // nothing of it was out of sight
  // False where some of it is not in sight before or after: then it must be painted anew.
  bool MoveTo(SDL_FPoint place, const Edges& seen);
  // What it last drew, and in how many pixels.
  const void* source = nullptr;
  SDL_Point wanted{};
  // The picture that it last got is stretched until one of the wanted size is there.
  const Patch* made = nullptr;
  bool grey = false, mirrored = false;
  float scale = 0;  // of what was last made: pixels of a unit
  Sorting sorting;
};

// Turns what a component draws into quads. Places are in the element's own units, y up.
//
// Pictures and texts are made at the size shown. While that size changes from frame to frame, as in
// an opening popup, those of the resting size are stretched.
class Painter {
 public:
  // `light` darkens below 1. `resting`: pixels of one unit when all motions are over. `grows`: it
  // is part of a popup that has just begun to open.
  // `ahead`: so many pixels out of sight, pictures are made already.
  Painter(Painting& painting, const Transform& toPixels, const SDL_Rect& clip, float opacity,
          float light, float resting, bool grows, float ahead);

  void Fill(const Rect& place, const Color& color);
  // `shown` is the visible part of the place, in fractions; `flip` turns the picture left to right.
  void Draw(const Ptr<Sprite>& sprite, const Rect& place, const Color& color, bool grey = false,
            const Rect& shown = {0, 0, 1, 1}, bool flip = false);
  // A piece of a pie that grows clockwise from the top.
  void DrawPie(const Ptr<Sprite>& sprite, const Rect& place, const Color& color, bool grey,
               float amount);
  // A free shape, from its upper left corner clockwise; `texture` are places in the sprite, in
  // fractions from the lower left. `sharpness`: pixels made for each one shown.
  void Draw(const Ptr<Sprite>& sprite, const std::array<Vector2, 4>& corners,
            const std::array<Vector2, 4>& texture, const Color& color, float sharpness = 1);
  // A text whose lines begin at that upper left corner.
  void Draw(const Writing& writing, Vector2 corner);

  void Again() { painting_.again = true; }
  void Sort(std::string_view layer, int number, bool byHeight);  // in the world only
  bool IsVisible(const Rect& place) { return Distance(place) < 0; }

 private:
  using Corners = std::array<Vector2, 4>;
  bool IsSettled(const void* source, int width, int height);
  float Distance(const Rect& place);  // in pixels, out of sight; below 0 in sight
  // The whole sprite in so many pixels. With a distance it is drawn aside, and none until then.
  const Patch* Render(const Ptr<Sprite>& sprite, int width, int height, Vector2 scale, bool grey,
                      bool mirrored, std::optional<float> distance = {}) const;
  // One without borders: in another size while that will do, and none yet out of sight.
  const Patch* RenderPlain(const Ptr<Sprite>& sprite, SDL_Point size, bool grey, bool mirrored,
                           float distance, bool settled);
  // The whole picture of free shapes, at 2^(step/2) times its size; the one of a step nearby until
  // it has been drawn aside.
  const Patch* RenderShape(const std::shared_ptr<Picture>& picture, long step);
  void DrawBordered(const Sprite& sprite, const Patch& patch, const Rect& place,
                    const Color& color);
  // The shown part of a sprite's patch, turned as the patch is not.
  void AddPart(const Patch& patch, const Rect& place, const Rect& shown, bool flip,
               const Color& color, bool exact);
  // `part`: of the patch, in fractions from its upper left. `exact`: pixel for pixel.
  void Add(const Patch* patch, const Corners& corners, const Corners& part, const Color& color,
           bool exact = false);

  Painting& painting_;
  const Transform toPixels_;
  const SDL_Rect clip_;
  const float opacity_, light_, resting_, ahead_;
  const bool grows_;
  const Vector2 scale_;  // pixels of a unit along its axes
  // In memory, copying a mirrored picture is much faster than mirroring while copying: the patches
  // of what lies straight are made mirrored. Swapped, its left edge is the right one on the screen.
  const bool isStraight_, isSwapped_;
};

}  // namespace engine
