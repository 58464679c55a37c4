/*
 * Collects what the window feeds in and turns it, once a frame, into presses, clicks, drags and
 * key states. The `Push...` functions only append closures to a queue; `HandleAll` clears the
 * flags of the last frame and then runs the queue in order. Each pointer has a slot that lasts
 * between frames and remembers who took its press and who takes its drag: `Press` picks both,
 * `Move` may hand the drag to an ancestor, and `Release` ends both and decides on the click.
 * Handlers run inside this loop, so they see the state as it is after the events before theirs.
 */
#include "engine/Input.h"

#include <algorithm>
#include <array>
#include <bitset>
#include <cmath>
#include <map>

#include "engine/Controls.h"
#include "engine/Elements.h"
#include "engine/Time.h"
#include "engine/World.h"

namespace engine {
namespace {

constexpr float kDragStart = 10;        // canvas units
constexpr float kSameSpot = 30;         // canvas units
constexpr float kFinger = 72;           // canvas units
constexpr double kTwoTapsAtOnce = 0.3;  // seconds
// Counts on N9 being the last key: one added behind it would index past the end of the bitsets.
constexpr auto kKeys = static_cast<std::size_t>(Key::N9) + 1;

// One finger, or the mouse. `leads` marks the one that moves `dragged`, which several may share.
// `frameStart` serves the delta of a `Touch`, which spans the whole frame, while that of an event
// spans one step.
struct Pointer {
  bool down = false, leads = false, dragging = false, losesClick = false;
  Vector2 position, frameStart, pressPosition;
  Ref<GameObject> pressed, dragged;  // who takes the press and the drag
};

// The last click. It starts 0.3 seconds in the past, so that a first press at time 0 is not taken
// for a second tap: 0 - (-0.3) is not below 0.3.
struct Click {
  double time = -kTwoTapsAtOnce;  // when the player sees what comes of it
  Vector2 position;
  Ref<GameObject> target;
};

std::vector<std::function<void()>> queue;
std::array<Pointer, Input::kMostPointers> pointers;
Click lastClick;
std::vector<Touch> touches;
bool pointerPressed = false, worldPressed = false;
std::bitset<kKeys> held, pressed;
std::map<std::string, float, std::less<>> axes;
float wheel = 0;

// The nearest object, from this one upward, with a component that takes such events.
GameObject* Taker(GameObject* object, bool (PointerHandler::*takes)() const) {
  // An object whose handlers are all disabled is passed over like one without any, so its parent
  // gets the event.
  for (; object; object = object->Parent())
    for (const auto& c : object->Components())
      if (const auto* handler = dynamic_cast<PointerHandler*>(c.get());
          handler && c->IsEnabled() && (handler->*takes)())
        return object;
  return nullptr;
}

using Event = void (PointerHandler::*)(const PointerEvent&);

// What ends a press or a drag reaches those hidden or disabled meanwhile, too: nothing stays held.
enum class To { ACTIVE, ALL };

void Tell(const Ref<GameObject>& target, Event event, const PointerEvent& details,
          To to = To::ACTIVE) {
  if (!target) return;
  for (PointerHandler* handler : target->GetComponents<PointerHandler>()) {
    const auto* part = dynamic_cast<const Component*>(handler);
    // Asked again before each handler, since the one before may have hidden the object or disabled
    // the next.
    if (to == To::ALL || (part->IsActive() && part->IsEnabled()))
      World::Guard(&part->gameObject(), "a pointer event", [&] { (handler->*event)(details); });
  }
}

GameObject* FrontAt(Vector2 pixel) {
  const auto hits = Input::HitsAt(pixel);
  return hits.empty() ? nullptr : hits.front();
}

// Who takes a press there. Beside a button smaller than a finger that button is meant, unless the
// finger meets another control. The one that the button lies in is meant where its middle is
// nearer.
GameObject* PressedAt(Vector2 pixel) {
  GameObject* front = FrontAt(pixel);
  GameObject* taker = Taker(front, &PointerHandler::TakesPress);
  auto beside = Elements::Get().HitsAt(pixel, kFinger);
  // Drops the front object and what the list names after it. If the front object is missing there,
  // or is null, `find` gives the end and nothing goes.
  beside.erase(std::ranges::find(beside, front), beside.end());
  std::erase_if(beside, [](GameObject* button) { return button->GetComponent<Button>()->IsOff(); });
  const auto distance = [pixel](const GameObject* object) {
    return (Screen::FromCanvas(object->ToRoot(object->LocalRect().Center())) - pixel).Length();
  };
  const auto nearest = std::ranges::min_element(beside, {}, distance);
  if (nearest == beside.end()) return taker;
  // With no taker the nearest button wins outright. Otherwise the taker must be the very one that
  // encloses the button, and the button's middle at least as near: in a row whose middle is 200
  // pixels away, a button 40 pixels away gets the press. An unrelated control keeps its press.
  const bool isMeant =
      !taker || (taker == Taker((*nearest)->Parent(), &PointerHandler::TakesPress) &&
                 distance(*nearest) <= distance(taker));
  return isMeant ? *nearest : taker;
}

// The nearest object there that ran until now.
GameObject* StopAt(GameObject* front) {
  GameObject* stopped = nullptr;
  // The handler is called before `stopped` is tested, so each one up the chain hears of the touch,
  // even after the first that ran was found.
  for (GameObject* object = front; object; object = object->Parent())
    for (PointerHandler* handler : object->GetComponents<PointerHandler>())
      if (handler->StopsAtTouch() && !stopped) stopped = object;
  return stopped;
}

// Of several fingers on one thing one moves it; when that leaves, another goes on.
bool IsLed(const Pointer& follower) {
  return std::ranges::any_of(pointers, [&](const Pointer& p) {
    return &p != &follower && p.leads && p.dragged == follower.dragged;
  });
}

// Climbs from one drag taker to the next until all handlers of an object follow that way: a drag
// upward, begun on what moves only sideways, goes to an ancestor that moves up. If none does, the
// nearest keeps it.
GameObject* FollowerOf(Vector2 way, GameObject* nearest) {
  const auto follows = [way](const PointerHandler* handler) { return handler->Follows(way); };
  for (GameObject* object = nearest; object;
       object = Taker(object->Parent(), &PointerHandler::TakesDrag))
    if (std::ranges::all_of(object->GetComponents<PointerHandler>(), follows)) return object;
  return nearest;
}

void LoseClick(Pointer& pointer, const PointerEvent& event) {
  // The exchange lets a press be lost only once, however often this is called.
  if (!std::exchange(pointer.losesClick, true))
    Tell(pointer.pressed, &PointerHandler::OnPressLost, event, To::ALL);
}

// Who taps twice means what was there at first, not what took its place meanwhile.
bool IsMeantForAnother(GameObject* target, Vector2 position) {
  // A press on nothing counts, too, so that a hasty second tap does not reach the world behind a
  // popup that just closed. Within the frame of the click its time is infinite, and the difference
  // is below the limit as well.
  return Time::Uncut() - lastClick.time < kTwoTapsAtOnce &&
         (!target || lastClick.target != target) &&
         (position - lastClick.position).Length() < kSameSpot * Screen::Scale();
}

void Press(Pointer& pointer, const PointerEvent& event) {
  GameObject* front = FrontAt(event.position);
  GameObject* stopped = StopAt(front);
  pointer.pressed = stopped ? nullptr : PressedAt(event.position);
  const bool isLate = IsMeantForAnother(pointer.pressed.Get(), event.position);
  if (isLate) pointer.pressed = nullptr;
  // Nothing in front is not enough: `PressedAt` may still have found a small button beside the
  // finger.
  worldPressed = worldPressed || (event.pointer == 0 && !front && !pointer.pressed && !isLate);
  // Independent of the press: what the touch stopped takes no click, but can be dragged on at
  // once.
  pointer.dragged = Taker(stopped ? stopped : front, &PointerHandler::TakesDrag);
  pointer.dragging = pointer.losesClick = false;
  // Where one object takes both, this finger leads from the press on, before it has moved far
  // enough for a drag. Without the first test two empty references would count as the same object.
  pointer.leads = pointer.pressed && pointer.pressed == pointer.dragged && !IsLed(pointer);
  InputField* field = InputField::Focused();
  if (field && pointer.pressed != &field->gameObject())
    World::Guard(&field->gameObject(), "leaving a field", [&] { field->Unfocus(); });
  PointerEvent told = event;
  told.pressed = pointer.pressed.Get();
  Tell(pointer.pressed, &PointerHandler::OnPointerDown, told);
}

void Move(Pointer& pointer, const PointerEvent& event) {
  if (!pointer.dragging) {
    // Measured from the press, in canvas units: at a scale of 2, 15 pixels are 7.5 units and do
    // nothing yet, 20 pixels start the drag.
    const Vector2 way = (event.position - event.pressPosition) / Screen::Scale();
    if (!pointer.dragged || !pointer.dragged->IsActive() || way.Length() < kDragStart) return;
    pointer.dragged = FollowerOf(way, pointer.dragged.Get());
    if (pointer.dragged != pointer.pressed) LoseClick(pointer, event);
    // `dragging` stays false, so each later movement tries again and this finger takes over once
    // the leader has left.
    if (IsLed(pointer)) return;
    pointer.leads = pointer.dragging = true;
    Tell(pointer.dragged, &PointerHandler::OnBeginDrag, event);
  }
  Tell(pointer.dragged, &PointerHandler::OnDrag, event);
}

void Release(Pointer& pointer, const PointerEvent& event) {
  Tell(pointer.pressed, &PointerHandler::OnPointerUp, event, To::ALL);
  if (pointer.pressed && !pointer.losesClick && pointer.pressed == PressedAt(event.position)) {
    // Stored before the handlers run, as they may change what is there. `HandleAll` lowers the
    // infinite time to that of the next frame, so a slow handler does not use up the 0.3 seconds.
    lastClick = {INFINITY, event.position, pointer.pressed};
    Tell(pointer.pressed, &PointerHandler::OnPointerClick, event);
  }
  if (pointer.dragging) Tell(pointer.dragged, &PointerHandler::OnEndDrag, event, To::ALL);
  pointer.pressed = pointer.dragged = nullptr;
  pointer.leads = pointer.dragging = false;
}

void Handle(std::int32_t number, Vector2 pixel, bool down) {
  Pointer& pointer = pointers[static_cast<std::size_t>(number)];
  const bool wasDown = std::exchange(pointer.down, down);
  const Vector2 last = std::exchange(pointer.position, pixel);
  if (down && !wasDown) {
    pointer.pressPosition = pointer.frameStart = pixel;
    pointerPressed = pointerPressed || number == 0;
  }
  PointerEvent event{number, pixel, wasDown ? pixel - last : Vector2(), pointer.pressPosition,
                     pointer.pressed.Get()};
  if (down && !wasDown) return Press(pointer, event);
  // A release at a new place moves first, so the drag gets its last step before it ends. A fresh
  // press never moves: its delta is zero, for the old position belongs to an earlier touch.
  if (wasDown && event.delta != Vector2()) Move(pointer, event);
  if (wasDown && !down) Release(pointer, event);
}

// Keys that write or move in a field are the field's alone.
bool BelongsToField(Key key) { return key != Key::RETURN && key != Key::ESCAPE; }

void Handle(Key key, bool down) {
  const auto bit = static_cast<std::size_t>(key);
  if (!down) {
    held.reset(bit);
    return;
  }
  InputField* field = InputField::Focused();
  if (!field || !BelongsToField(key)) {
    // A repeated RETURN ends here and does not reach the field again; a repeated BACKSPACE in a
    // field skips this branch and erases on.
    if (held[bit]) return;  // held down, it counts once
    pressed.set(bit);
    held.set(bit);
  }
  if (field) World::Guard(&field->gameObject(), "a key", [&] { field->Press(key); });
}

void HandleAll(float) {
  Screen::ReadEvents();
  pressed.reset();
  pointerPressed = worldPressed = false;
  wheel = 0;
  lastClick.time = std::min(lastClick.time, Time::Uncut());
  for (Pointer& pointer : pointers) pointer.frameStart = pointer.position;
  // Taken out first: what handlers push meanwhile lands in the new queue and waits for the next
  // frame.
  const auto events = std::exchange(queue, {});
  for (const auto& event : events) event();
  touches.clear();
  for (std::size_t i = 0; i < pointers.size(); ++i)
    if (const Pointer& p = pointers[i]; p.down)
      touches.push_back({static_cast<std::int32_t>(i), p.position, p.position - p.frameStart});
}

// Drops everything silently: no handler hears of an end to its press or drag.
void Forget(float) {
  queue.clear();
  pointers = {};
  lastClick = {};
  touches.clear();
  held.reset();
  pressed.reset();
  axes.clear();
  wheel = 0;
}

const FramePart events(Phase::EVENTS, HandleAll);
const FramePart reset(Phase::RESET, Forget);

}  // namespace

bool Input::IsHeld(Key key) { return held[static_cast<std::size_t>(key)]; }
bool Input::WasPressed(Key key) { return pressed[static_cast<std::size_t>(key)]; }

float Input::Axis(std::string_view name) {
  if (name == "Mouse ScrollWheel") return wheel;
  const auto keys = [](Key low, Key low2, Key high, Key high2) {
    return static_cast<float>((IsHeld(high) || IsHeld(high2)) - (IsHeld(low) || IsHeld(low2)));
  };
  const float pushed = name == "Horizontal" ? keys(Key::LEFT, Key::A, Key::RIGHT, Key::D)
                       : name == "Vertical" ? keys(Key::DOWN, Key::S, Key::UP, Key::W)
                                            : 0;
  const auto set = axes.find(name);
  // Keys and joystick add up: RIGHT with 0.5 gives 1.5, cut to 1; LEFT with 0.5 gives -0.5. A
  // value from `SetAxis` stays until it is set again or forgotten.
  return std::clamp(pushed + (set == axes.end() ? 0 : set->second), -1.0f, 1.0f);
}

void Input::SetAxis(std::string_view name, float value) {
  axes.insert_or_assign(std::string(name), std::clamp(value, -1.0f, 1.0f));
}

const std::vector<Touch>& Input::Touches() { return touches; }
bool Input::IsPointerHeld() { return pointers[0].down; }
bool Input::WasPointerPressed() { return pointerPressed; }
bool Input::WasWorldPressed() { return worldPressed; }
Vector2 Input::PointerPosition() { return pointers[0].position; }
bool Input::IsPointerOverUi() { return !HitsAt(PointerPosition()).empty(); }
std::vector<GameObject*> Input::HitsAt(Vector2 pixel) { return Elements::Get().HitsAt(pixel); }

void Input::LoseClicks() {
  for (std::int32_t i = 0; i < kMostPointers; ++i)
    if (Pointer& p = pointers[static_cast<std::size_t>(i)]; p.down)
      LoseClick(p, {i, p.position, {}, p.pressPosition, p.pressed.Get()});
}

void Input::PushPointer(std::int32_t pointer, Vector2 pixel, bool down) {
  // Checked here because `Handle` uses the number as an index unchecked.
  if (pointer < 0 || pointer >= kMostPointers) return;
  queue.emplace_back([=] { Handle(pointer, pixel, down); });
}

void Input::PushFocusLost() {
  queue.emplace_back([] {
    // Must come before the releases, which happen where the pointers are and would otherwise
    // click.
    LoseClicks();
    for (std::int32_t i = 0; i < kMostPointers; ++i)
      Handle(i, pointers[static_cast<std::size_t>(i)].position, false);
  });
}

void Input::PushKey(Key key, bool down) {
  if (key != Key::NONE) queue.emplace_back([=] { Handle(key, down); });
}

void Input::PushText(std::string_view text) {
  // Copies the text, as the view may not outlive the call. The field is looked up only when the
  // event runs, so a tap queued earlier can still give it the focus.
  queue.emplace_back([typed = std::string(text)] {
    if (InputField* field = InputField::Focused())
      World::Guard(&field->gameObject(), "typing", [&] { field->Insert(typed); });
  });
}

void Input::PushPaste(std::string_view text) {
  queue.emplace_back([copied = std::string(text)] {
    if (InputField* field = InputField::Focused())
      World::Guard(&field->gameObject(), "pasting", [&] { field->Paste(copied); });
  });
}

void Input::PushComposition(std::string_view text) {
  queue.emplace_back([typed = std::string(text)] {
    if (InputField* field = InputField::Focused()) field->Compose(typed);
  });
}

void Input::PushWheel(float amount) {
  queue.emplace_back([amount] { wheel += amount; });
}

}  // namespace engine
