#include "benchmarks/Yardstick.h"

#include <librsvg/rsvg.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <string>
#include <thread>
#include <vector>

#include "engine/Picture.h"

namespace {

// The second part of a frame is shared out among the processors: so much smaller are the pictures
// that none of them waits for long for the others.
constexpr int kOfOne = 4, kOfAll = 64, kSize = 200;
// Seconds where the bounds hold as they are written. They belong to these pictures.
constexpr double kAlone = 6e-3, kFrame = 25e-3;

std::string Flower() {
  std::string svg = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400">
      <radialGradient id="red"><stop stop-color="#fd6"/><stop offset="1" stop-color="#c24"/>
      </radialGradient>)";
  for (int turn = 0; turn < 360; turn += 30)
    svg += "<path transform=\"rotate(" + std::to_string(turn) +
           " 200 200)\" d=\"M200 200C120 120 160 20 200 10S280 120 200 200Z\" fill=\"url(#red)\""
           " stroke=\"#413\" stroke-width=\"3\"/>";
  return svg + "</svg>";
}

void DrawPicture() {
  static const std::string svg = Flower();
  RsvgHandle* drawing =
      rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), nullptr);
  const engine::Surface surface = engine::NewSurface(kSize, kSize);
  cairo_t* brush = cairo_create(surface.get());
  const RsvgRectangle all{0, 0, kSize, kSize};
  rsvg_handle_render_document(drawing, brush, &all, nullptr);
  cairo_destroy(brush);
  g_object_unref(drawing);
}

void DrawAlone() {
  for (int i = 0; i < kOfOne; ++i) DrawPicture();
}

void DrawFrame() {
  DrawAlone();
  std::atomic<int> next = 0;
  std::vector<std::jthread> processors;
  for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
    processors.emplace_back([&next] {
      while (next++ < kOfAll) DrawPicture();
    });
}

// The middle one of some, as others take a processor now and then.
double Seconds(void (*draw)()) {
  using Clock = std::chrono::steady_clock;
  std::array<std::chrono::duration<double>, 5> times;
  for (auto& time : times) {
    const auto start = Clock::now();
    draw();
    time = Clock::now() - start;
  }
  std::ranges::sort(times);
  return times[times.size() / 2].count();
}

}  // namespace

double Slowness() { return std::max(1.0, Seconds(DrawAlone) / kAlone); }
double SlownessOfDrawing() { return std::max(1.0, Seconds(DrawFrame) / kFrame); }

void TellYardstick() {
  std::printf(
      "The yardstick: %d pictures, drawn by the library alone, take one processor %.3g ms here;\n"
      "with %d more on all processors that makes %.3g ms. Bounds of time hold for %g and %g ms.\n"
      "Where it takes longer right after a measurement, its bound has grown as much: x 1.5\n\n",
      kOfOne, Seconds(DrawAlone) * 1e3, kOfAll, Seconds(DrawFrame) * 1e3, kAlone * 1e3,
      kFrame * 1e3);
}
