/*
 * Turns pointer events into clicks, slider values and choices from a list. A slider's changes of
 * value all go through SetValue, which clamps, moves the fill and handle, and then raises the
 * event. A drop-down builds its list from Buttons when it opens and destroys it on a choice;
 * callbacks that reach back to it are bound with WhileAlive, as it may be gone by then.
 */
#include "engine/Controls.h"

#include <algorithm>
#include <cmath>

namespace engine {

DESCRIBE_CLASS(Button)
DESCRIBE_CLASS(Slider)
DESCRIBE_CLASS(InputField)
DESCRIBE_CLASS(Dropdown)
DESCRIBE_CLASS(ScrollView)

// Buttons.

void Button::Click() {
  if (IsInteractable() && IsEnabled() && IsActive()) onClick.Invoke();
}

void Button::SetPressed(bool value) {
  if (pressed_ == value) return;
  pressed_ = value;
  gameObject().MarkChanged();
}

// While one finger holds the button, another is ignored: with pointer 0 down, pointer 1 neither
// takes over nor releases it, and its click is dropped. `pointer_` stays after the release, so a
// click that comes later still matches.
void Button::OnPointerDown(const PointerEvent& event) {
  if (pressed_) return;
  pointer_ = event.pointer;
  SetPressed(IsInteractable());
}
void Button::OnPointerUp(const PointerEvent& event) {
  if (event.pointer == pointer_) SetPressed(false);
}
void Button::OnPointerClick(const PointerEvent& event) {
  if (event.pointer == pointer_) Click();
}
void Button::OnPressLost(const PointerEvent& event) { OnPointerUp(event); }
void Button::OnHidden() { pressed_ = false; }

// Sliders.

void Slider::OnCreate() {
  // Brings a described value into the range. When it already fits, SetValue returns early, hence
  // the separate Place().
  SetValue(value);
  Place();
}

void Slider::SetValue(float newValue) {
  if (std::isnan(newValue)) newValue = 0;
  if (wholeNumbers) newValue = std::round(newValue);
  // Clamped after rounding, so the range has the last word: in 0..10 with whole numbers, 12.6
  // becomes 13, then 10. If the ends are crossed, minValue wins, where std::clamp would be
  // undefined.
  newValue = std::max(std::min(newValue, maxValue), minValue);
  if (newValue == value) return;
  value = newValue;
  Place();
  // Comes last, so listeners find the new value in place; one that sets the same value again ends
  // at the comparison above.
  onValueChanged.Invoke(value);
}

void Slider::SetMinValue(float newMin) {
  minValue = newMin;
  SetValue(value);
  Place();
}

void Slider::SetMaxValue(float newMax) {
  maxValue = newMax;
  SetValue(value);
  // The handle moves even if the value does not: 5 of 0..10 stands at 0.5, and at 0.25 once the
  // end is 20.
  Place();
}

float Slider::NormalizedValue() const {
  return maxValue > minValue ? (value - minValue) / (maxValue - minValue) : 0;
}

// A filled image is cut by its fill amount; any other fill is stretched from the left edge to
// `part`. The handle gets both side anchors at `part`, and the vertical anchors stay as they are.
void Slider::Place() {
  const float part = NormalizedValue();
  if (fillRect) {
    Image* image = fillRect->GetComponent<Image>();
    if (image && image->IsFilled())
      image->SetFillAmount(part);
    else
      fillRect->SetAnchors({0, fillRect->AnchorMin().y}, {part, fillRect->AnchorMax().y});
  }
  if (handleRect)
    handleRect->SetAnchors({part, handleRect->AnchorMin().y}, {part, handleRect->AnchorMax().y});
}

void Slider::OnPointerDown(const PointerEvent& event) { OnDrag(event); }

void Slider::OnDrag(const PointerEvent& event) {
  if (!interactable || !IsEnabled()) return;
  const Rect room = gameObject().LocalRect();
  const float x = gameObject().ToLocal(Screen::ToCanvas(event.position)).x;
  // A room from -100, 200 wide, with the pointer at 50 gives 0.75, which is 7.5 in a range of
  // 0..10. Beyond the edges the value stays at the end.
  if (room.width > 0)
    SetValue(minValue + (maxValue - minValue) * std::clamp((x - room.x) / room.width, 0.0f, 1.0f));
}

// Drop-down lists.

void Dropdown::OnCreate() {
  gameObject().GetOrAddComponent<Button>()->onClick.Add(WhileAlive(this, &Dropdown::Open));
  Show();
}

void Dropdown::Show() {
  if (caption)
    caption->SetText(value >= 0 && value < Size(options) ? options[value] : std::string());
}

void Dropdown::SetOptions(List<std::string> texts) {
  options = std::move(texts);
  // The choice moves to the last option when the list gets shorter, without an event: 4 becomes 2
  // with three texts. With no options it is 0.
  value = std::clamp(value, 0, std::max(0, Size(options) - 1));
  Show();
}

void Dropdown::SetValue(std::int32_t newValue) {
  newValue = std::clamp(newValue, 0, std::max(0, Size(options) - 1));
  if (newValue == value) return;
  value = newValue;
  Show();
  onValueChanged.Invoke(value);
}

// The list goes before the value is set, so a listener that calls Open() gets a new one. Choosing
// the current value only closes the list.
void Dropdown::Choose(std::int32_t option) {
  Destroy(list_);
  list_ = nullptr;
  SetValue(option);
}

// The list lies over everything; a press beside it closes it.
void Dropdown::Open() {
  if (list_) return Choose(value);
  const Vector2 cell = gameObject().Size();
  const auto count = static_cast<float>(Size(options));
  list_ = GameObject::New("options", &gameObject());
  Canvas* canvas = list_->AddComponent<Canvas>();
  canvas->overrideSorting = true;
  canvas->sortingLayer = "TopMost";
  canvas->sortingOrder = 30000;

  const auto add = [this](std::string_view name, Vector2 size, float down, Color color) {
    GameObject* object = GameObject::New(name, list_.Get());
    object->SetSize(size);
    object->SetAnchoredPosition({0, -down});
    object->AddComponent<Image>()->SetColor(color);
    return object;
  };
  GameObject* around = add("around", {10000, 10000}, 0, {0, 0, 0, 0});
  around->AddComponent<Button>()->onClick.Add(WhileAlive(this, [this] { Choose(value); }));
  // With cells 40 high and three options, the rows stand at 40, 80 and 120; the back is 120 high
  // and stands at 80, the middle of them.
  add("back", {cell.x, cell.y * count}, cell.y * (count + 1) / 2, {0.16f, 0.11f, 0.13f, 0.97f});
  for (int i = 0; i < Size(options); ++i) {
    const float light = i == value ? 0.22f : 0;
    GameObject* row = add("option_" + std::to_string(i), cell, cell.y * static_cast<float>(i + 1),
                          {1, 1, 1, light});
    // The index is copied, as the click comes after the loop has ended.
    row->AddComponent<Button>()->onClick.Add(WhileAlive(this, [this, i] { Choose(i); }));
    GameObject* label = GameObject::New("text", row);
    label->SetSize(cell - Vector2{24, 0});
    Text* text = label->AddComponent<Text>();
    if (caption) {
      text->SetAlign(caption->Align());
      text->SetFontSize(caption->FontSize());
    }
    text->SetWrap(false);
    text->SetShrink(true);
    text->SetText(options[i]);
  }
}

}  // namespace engine
