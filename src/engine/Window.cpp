// What the window tells, for Input; and the keyboard on the screen.
#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/Elements.h"
#include "engine/Input.h"
#include "engine/Stores.h"
#include "engine/World.h"

namespace engine {
namespace {

// Letters and digits are mapped by their distance from the first one, so Key must hold A to Z and
// N0 to N9 in unbroken runs: SDLK_c lies 2 after SDLK_a and gives the key 2 after Key::A. A code
// that isn't listed becomes Key::NONE, which Handle still pushes.
Key KeyOf(SDL_Keycode code) {
  const auto after = [](Key first, int distance) {
    return static_cast<Key>(static_cast<int>(first) + distance);
  };
  if (code >= SDLK_a && code <= SDLK_z) return after(Key::A, code - SDLK_a);
  if (code >= SDLK_0 && code <= SDLK_9) return after(Key::N0, code - SDLK_0);
  switch (code) {
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      return Key::RETURN;
    case SDLK_ESCAPE:
    // The back button of Android counts as Escape.
    case SDLK_AC_BACK:
      return Key::ESCAPE;
    case SDLK_SPACE:
      return Key::SPACE;
    case SDLK_BACKSPACE:
      return Key::BACKSPACE;
    case SDLK_TAB:
      return Key::TAB;
    case SDLK_DELETE:
      return Key::DELETE;
    case SDLK_HOME:
      return Key::HOME;
    case SDLK_END:
      return Key::END;
    case SDLK_LEFT:
      return Key::LEFT;
    case SDLK_RIGHT:
      return Key::RIGHT;
    case SDLK_UP:
      return Key::UP;
    case SDLK_DOWN:
      return Key::DOWN;
    default:
      return Key::NONE;
  }
}

bool Pastes(const SDL_Keysym& key) {
  return (key.sym == SDLK_v && key.mod & (KMOD_CTRL | KMOD_GUI)) ||
         (key.sym == SDLK_INSERT && key.mod & KMOD_SHIFT);
}

// SDL hands over a string that the caller must release with SDL_free, so it is gone once PushPaste
// has returned.
void Paste() {
  char* text = SDL_GetClipboardText();
  Input::PushPaste(text);
  SDL_free(text);
}

// Fingers have long numbers; each on the glass gets the lowest free number of a pointer.
constexpr SDL_FingerID kNobody = -1;
const auto kNoFingers = [] {
  std::array<SDL_FingerID, Input::kMostPointers> none;
  none.fill(kNobody);
  return none;
}();
// The index is the pointer number that Input sees, the value the finger that holds it, or kNobody
// where the number is free.
auto fingers = kNoFingers;
bool mouseDown = false;  // it may have come up where the window didn't hear of it

// A new finger looks for the first free place, any other event for the place its finger already
// has. With fingers 71 and 72 down as pointers 0 and 1, lifting 71 frees 0 for the next finger
// while 72 stays 1.
void Touch(const SDL_TouchFingerEvent& finger) {
  const bool down = finger.type != SDL_FINGERUP;
  const auto place = std::find(fingers.begin(), fingers.end(),
                               finger.type == SDL_FINGERDOWN ? kNobody : finger.fingerId);
  // Either all numbers are taken, or the finger lost its number when the focus went; it is then
  // ignored until it comes down anew.
  if (place == fingers.end()) return;
  *place = down ? finger.fingerId : kNobody;
  // SDL gives finger places as parts of the window from 0 to 1, y down; Input gets pixels, y up.
  // On a screen 800 high, 0.25 becomes 600.
  const Vector2 size = Screen::Size();
  Input::PushPointer(static_cast<std::int32_t>(place - fingers.begin()),
                     {finger.x * size.x, (1 - finger.y) * size.y}, down);
}

// Mouse places are window points, which may be larger than pixels.
Vector2 Pixel(int x, int y) {
  // Starting at 1 keeps the divisions below valid should SDL write no size. In a window 400 points
  // and 800 pixels wide, x 100 becomes 200.
  int width = 1, height = 1;
  SDL_GetWindowSize(Renderer::Window(), &width, &height);
  const Vector2 size = Screen::Size();
  return {static_cast<float>(x) * size.x / static_cast<float>(width),
          size.y - static_cast<float>(y) * size.y / static_cast<float>(height)};
}

void Handle(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT:
      return World::Quit();
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
        Screen::SetSize(Renderer::Get()->Size());
      // Releases may go to another window from here on, so whatever is held down is let go at
      // once.
      if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
        mouseDown = false;
        fingers = kNoFingers;
        Input::PushFocusLost();
      }
      return;
    case SDL_RENDER_DEVICE_RESET:  // all textures have gone
      Elements::Get().Forget();
      return Renderer::Get()->Trim({});
    case SDL_APP_WILLENTERBACKGROUND:  // the system may end the process there
      return Preferences::Flush();
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT) return;
      // Motion events don't go through this check of the button, so the state is kept here and
      // sent along with each move. The mouse is pointer 0, the number the first finger gets too.
      mouseDown = event.type == SDL_MOUSEBUTTONDOWN;
      return Input::PushPointer(0, Pixel(event.button.x, event.button.y), mouseDown);
    case SDL_MOUSEMOTION:
      return Input::PushPointer(0, Pixel(event.motion.x, event.motion.y), mouseDown);
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
      return Touch(event.tfinger);
    case SDL_MOUSEWHEEL:
      return Input::PushWheel(event.wheel.preciseY * 0.1f);
    case SDL_KEYDOWN:
      // A paste replaces the key press; other presses fall through and are pushed like releases.
      if (Pastes(event.key.keysym)) return Paste();
      [[fallthrough]];
    case SDL_KEYUP:
      return Input::PushKey(KeyOf(event.key.keysym.sym), event.type == SDL_KEYDOWN);
    case SDL_TEXTINPUT:
      return Input::PushText(event.text.text);
    case SDL_TEXTEDITING:
      return Input::PushComposition(event.edit.text);
    default:
      return;
  }
}

}  // namespace

// Empties the whole queue in one call, so no event waits for a later frame. Without a window there
// is nothing to read.
void Screen::ReadEvents() {
  if (!Renderer::Window()) return;
  SDL_Event event;
  while (SDL_PollEvent(&event)) Handle(event);
}

bool Input::HasTouchScreen() { return SDL_WasInit(SDL_INIT_VIDEO) && SDL_GetNumTouchDevices() > 0; }

void Input::ShowKeyboard(const Rect& place) {
  if (!Renderer::Window()) return;
  const auto whole = [](float f) { return static_cast<int>(std::lround(f)); };
  // SDL counts y down from the top, the engine up from the bottom: a field at y 100, 50 high, on a
  // screen of 800 starts at 650.
  const SDL_Rect rect{whole(place.x), whole(Screen::Size().y - place.y - place.height),
                      whole(place.width), whole(place.height)};
  // Set before text input starts, so that the system knows which place to keep in sight when the
  // keyboard comes up.
  SDL_SetTextInputRect(&rect);
  SDL_StartTextInput();
}

void Input::HideKeyboard() {
  if (Renderer::Window()) SDL_StopTextInput();
}

}  // namespace engine
