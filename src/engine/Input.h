#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"

namespace engine {

struct PointerEvent {
  std::int32_t pointer = 0;  // 0: the mouse or the first touch
  Vector2 position;          // pixels from the lower left
  Vector2 delta;             // since the last event
  Vector2 pressPosition;
  GameObject* pressed = nullptr;  // who got the press
};

// A component that takes pointer events of its object and of what lies below it. Answer true to
// `Takes...` for the events handled: others go to the nearest ancestor that does.
class PointerHandler {
 public:
  virtual ~PointerHandler() = default;
  virtual bool TakesPress() const { return false; }
  virtual bool TakesDrag() const { return false; }
  virtual void OnPointerDown(const PointerEvent&) {}
  virtual void OnPointerUp(const PointerEvent&) {}  // to whoever got the press, wherever it happens
  virtual void OnPointerClick(const PointerEvent&) {}  // not after a drag by another element
  virtual void OnPressLost(const PointerEvent&) {}     // there will be no click
  virtual void OnBeginDrag(const PointerEvent&) {}     // after 10 canvas units
  virtual void OnDrag(const PointerEvent&) {}
  virtual void OnEndDrag(const PointerEvent&) {}
  // Whether it moves that way; if not, the drag is left to the next ancestor that does.
  virtual bool Follows(Vector2 /*way*/) const { return true; }
  // A finger comes down on it or in it. True if it ran until now: the touch only stops it.
  virtual bool StopsAtTouch() { return false; }
};

enum class Key : std::int32_t {
  NONE,
  RETURN,
  ESCAPE,
  SPACE,
  BACKSPACE,
  TAB,
  DELETE,
  HOME,
  END,
  LEFT,
  RIGHT,
  UP,
  DOWN,
  A,
  B,
  C,
  D,
  E,
  F,
  G,
  H,
  I,
  J,
  K,
  L,
  M,
  N,
  O,
  P,
  Q,
  R,
  S,
  T,
  U,
  V,
  W,
  X,
  Y,
  Z,
  N0,
  N1,
  N2,
  N3,
  N4,
  N5,
  N6,
  N7,
  N8,
  N9
};

struct Touch {
  std::int32_t id;
  Vector2 position, delta;
};

class Input {
 public:
  // While the player writes in a field, only RETURN and ESCAPE are told here, too.
  static bool IsHeld(Key key);
  static bool WasPressed(Key key);  // went down this frame
  // "Horizontal", "Vertical": -1..1 from arrows, WASD or SetAxis; "Mouse ScrollWheel".
  static float Axis(std::string_view name);
  static void SetAxis(std::string_view name, float value);  // an on-screen joystick
  static const std::vector<Touch>& Touches();
  static bool IsPointerHeld();
  static bool WasPointerPressed();
  static bool WasWorldPressed();  // the same, with nothing of the interface there
  static Vector2 PointerPosition();
  static bool IsPointerOverUi();
  static bool HasTouchScreen();
  // All elements that take hits at a pixel, front first.
  static std::vector<GameObject*> HitsAt(Vector2 pixel);
  static void LoseClicks();  // what is pressed now will hear of no click

  // What the window, or a test, feeds in; handled in the next frame.
  static constexpr std::int32_t kMostPointers = 5;  // others count for nothing
  static void PushPointer(std::int32_t pointer, Vector2 pixel, bool down);
  static void PushFocusLost();  // nobody tells how the fingers leave
  static void PushKey(Key key, bool down);
  static void PushText(std::string_view text);
  static void PushPaste(std::string_view text);
  static void PushComposition(std::string_view text);  // not yet committed by the input method
  static void PushWheel(float amount);

  // The keyboard on the screen and the input method, which keep clear of the place (in pixels).
  static void ShowKeyboard(const Rect& place);
  static void HideKeyboard();
};

}  // namespace engine
