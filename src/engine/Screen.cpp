/*
 * Converts between pixels, canvas units and world units, and keeps the root canvases fitted to the
 * screen. The size in pixels is the state that all of this shares: SetSize changes it and fits the
 * noted canvases again, while conversions and cameras read it at each call. Cameras join a list
 * when shown and leave it when hidden, and the first in it is the main one.
 */
#include <algorithm>

#include "engine/Elements.h"
#include "engine/Log.h"
#include "engine/World.h"

namespace engine {
namespace {

constexpr Vector2 kCanvas{1280, 720};  // the least that a screen of any shape shows

Vector2 size = kCanvas;
Rect safeArea;
std::vector<Camera*> cameras;  // those that are active, in the order of their showing
std::vector<Ref<Canvas>> rootCanvases;

}  // namespace

Vector2 Screen::Size() { return size; }

void Screen::SetSize(Vector2 pixels) {
  // At least one pixel each way, since Scale() and the cameras' conversions divide by the size or
  // by what follows from it.
  size = {std::max(1.0f, pixels.x), std::max(1.0f, pixels.y)};
  std::erase_if(rootCanvases, [](const Ref<Canvas>& canvas) { return !canvas; });
  for (const auto& canvas : std::vector(rootCanvases)) Fit(*canvas);
}

Rect Screen::SafeArea() {
  // Until an area with some extent has been set, the whole screen counts as safe.
  return safeArea.width > 0 && safeArea.height > 0 ? safeArea : Rect{0, 0, size.x, size.y};
}

void Screen::SetSafeArea(const Rect& area) { safeArea = area; }

// The smaller ratio, so that 1280 by 720 units fit in both directions: 1920 x 1440 pixels give
// min(1.5, 2) = 1.5, and a canvas is then 1280 x 960 units.
float Screen::Scale() { return std::min(size.x / kCanvas.x, size.y / kCanvas.y); }
// The canvas has its origin in the middle of the screen: at 1920 x 1080, pixel (0, 0) becomes
// (-640, -360).
Vector2 Screen::ToCanvas(Vector2 pixel) { return (pixel - size / 2) / Scale(); }
Vector2 Screen::FromCanvas(Vector2 point) { return point * Scale() + size / 2; }

void Screen::Fit(Canvas& canvas) {
  // Canvases in the world or below another canvas are not sized by the screen.
  if (canvas.inWorld || canvas.Root() != &canvas) return;
  if (std::find(rootCanvases.begin(), rootCanvases.end(), &canvas) == rootCanvases.end())
    rootCanvases.emplace_back(&canvas);
  GameObject& object = canvas.gameObject();
  object.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  object.SetAnchoredPosition({});
  object.SetSizeDelta(size / Scale());
}

void Screen::OpenWindow(std::string_view title, Vector2 wanted) {
  Renderer::OpenWindow(std::string(title), static_cast<int>(wanted.x), static_cast<int>(wanted.y));
  // The renderer is asked for the size, as the window may have got another than the wanted one.
  SetSize(Renderer::Get()->Size());
}

void Screen::OpenHidden(Vector2 wanted) {
  Renderer::OpenHidden(static_cast<int>(wanted.x), static_cast<int>(wanted.y));
  SetSize(wanted);
}

void Screen::Draw() { Elements::Get().Draw(); }

bool Screen::IsDrawnByChip() { return Renderer::Get() && !Renderer::Get()->InMemory(); }

bool Screen::SavePicture(std::string_view file) {
  if (!Renderer::Get()) return false;
  const Surface picture = Renderer::Get()->Capture();
  return cairo_surface_write_to_png(picture.get(), std::string(file).c_str()) ==
         CAIRO_STATUS_SUCCESS;
}

// Cameras.

Camera* Camera::Main() { return cameras.empty() ? nullptr : cameras.front(); }
void Camera::OnShown() { cameras.push_back(this); }
void Camera::OnHidden() { std::erase(cameras, this); }

float Camera::Aspect() const { return size.x / size.y; }

Vector2 Camera::ScreenToWorld(Vector2 pixel) const {
  // The height of the screen spans 2 * orthographicSize units: with 5 and 1000 pixels, 100 pixels
  // are one unit.
  return gameObject().Position() + (pixel - size / 2) * (2 * orthographicSize / size.y);
}

Vector2 Camera::WorldToScreen(Vector2 world) const {
  return (world - gameObject().Position()) * (size.y / (2 * orthographicSize)) + size / 2;
}

}  // namespace engine
