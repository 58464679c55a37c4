#pragma once
#include <cairo.h>

#include <mutex>

#include "engine/Assets.h"

namespace engine {

struct SurfaceCloser {
  void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
};
using Surface = std::unique_ptr<cairo_surface_t, SurfaceCloser>;
Surface NewSurface(int width, int height);  // clear; 32 bits a pixel

constexpr int kLargestPicture = 4096;  // pixels each way; larger ones are refused
int Pixels(float length);              // of a picture: at least one, at most those

// A decoded picture: pixels, or a drawing of shapes that is drawn anew for each size.
struct Picture {
  std::mutex lock;  // for whoever renders it: other threads do, too
  Vector2 size;
  Surface pixels;
  Bytes source;  // of the drawing
  std::string path;

  Surface Render(int width, int height);
  double Milliseconds(int width, int height) const;  // that this takes one processor, about
  // The same, kept until another size is asked for: parts are often cut from one picture.
  cairo_surface_t* Kept(int width, int height);

 private:
  bool isChecked_ = false;  // the drawing
  Surface kept_;
};

// A sprite in so many pixels. Its borders become as wide as `scale` says.
Surface Render(const Sprite& sprite, int width, int height, Vector2 scale);

void MakeGrey(cairo_surface_t* surface);
void Mirror(cairo_surface_t* surface);  // left and right
bool IsOpaque(cairo_surface_t* surface);
void MakePlain(cairo_surface_t* surface);  // takes the multiplication by alpha back
void Tint(cairo_surface_t* surface, const Color& color);

}  // namespace engine
