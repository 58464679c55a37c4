#pragma once
#include "engine/Graphics.h"
#include "engine/Input.h"
#include "engine/Signal.h"
#include "engine/Tween.h"

namespace engine {

// Takes a click. Templates bind `click`.
class Button : public Component, public PointerHandler {
 public:
  bool IsInteractable() const { return interactable && !bounce.IsRunning(); }
  bool IsOff() const { return !interactable || !IsEnabled(); }
  void SetInteractable(bool value) { interactable = value; }
  Signal<> onClick;
  Tween bounce;  // takes no click while it runs
  void Click();  // as a player would; nothing when it is not interactable or not enabled

  bool TakesPress() const override { return true; }
  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override;
  void OnPointerClick(const PointerEvent&) override;
  void OnPressLost(const PointerEvent&) override;
  void OnHidden() override;
  bool IsPressed() const { return pressed_; }  // it is drawn darker
  DESCRIBED_CLASS(Button, Component, interactable, onClick, SetInteractable, Click)

 private:
  void SetPressed(bool value);
  bool interactable = true, pressed_ = false;
  std::int32_t pointer_ = 0;  // whose press it took last; a second finger's is none
};

// Setting a value clamps it and raises the event only when it has changed. Templates bind `change`.
class Slider : public Component, public PointerHandler {
 public:
  float Value() const { return value; }
  void SetValue(float newValue);
  float MaxValue() const { return maxValue; }
  void SetMinValue(float newMin);
  void SetMaxValue(float newMax);
  float NormalizedValue() const;  // 0 where the range is empty
  Signal<float> onValueChanged;
  bool interactable = true;  // a bar that only shows is not
  bool wholeNumbers = false;
  Ref<GameObject> fillRect, handleRect;  // stretched and moved along the slider

  bool TakesPress() const override { return interactable; }
  bool TakesDrag() const override { return interactable; }
  void OnPointerDown(const PointerEvent&) override;
  void OnDrag(const PointerEvent&) override;
  void OnCreate() override;
  DESCRIBED_CLASS(Slider, Component, onValueChanged, value, minValue, maxValue, interactable,
                  wholeNumbers, fillRect, handleRect, SetValue)

 private:
  void Place();
  float value = 0, minValue = 0, maxValue = 1;
};

// A line, or lines, that the player writes. Templates bind `change` and `submit`.
class InputField : public Component, public PointerHandler {
 public:
  const std::string& GetText() const { return text; }
  void SetText(std::string_view value);  // raises the event when it differs
  void Focus();
  void Unfocus();
  bool IsFocused() const;
  static InputField* Focused();
  Signal<const std::string&> onValueChanged;
  Signal<const std::string&> onSubmit;
  std::int32_t characterLimit = 0;  // UTF-16 units; 0: none
  bool digitsOnly = false, password = false, multiLine = false;
  // For a field that always shows a number: what it shows when it is left empty. The first digit
  // after a tap takes the place of what stands there.
  std::string least;
  Ref<Text> textComponent, placeholder;

  bool TakesPress() const override { return true; }
  void OnPointerClick(const PointerEvent&) override;
  void OnCreate() override;
  void OnFrame() override;
  void OnHidden() override;
  // From the keyboard and its input method.
  void Insert(std::string_view typed);
  void Compose(std::string_view word);  // not yet committed by the input method
  void Paste(std::string_view copied);
  void Press(Key key);
  DESCRIBED_CLASS(InputField, Component, onValueChanged, onSubmit, text, characterLimit, digitsOnly,
                  password, multiLine, least, textComponent, placeholder, SetText)

 private:
  void FocusNext();  // of those beside it
  void EndWord();
  void Put(std::string_view typed, bool composes = false);
  void Show();
  void Reveal(int byte);  // of the shown text
  void Erase(std::size_t begin, std::size_t end);
  std::string text;
  std::string composed_;  // by the input method; what fitted of it stands before the caret
  std::size_t composedSize_ = 0, caret_ = 0;
  bool isAnew_ = false;  // the next digit begins another number
  TextAlign align_ = TextAlign::LEFT;
  Ref<GameObject> caretMark_;
};

// One of several texts.
class Dropdown : public Component {
 public:
  std::int32_t Value() const { return value; }
  void SetValue(std::int32_t newValue);
  void SetOptions(List<std::string> texts);
  Signal<std::int32_t> onValueChanged;
  Ref<Text> caption;
  void Open();
  void OnCreate() override;
  DESCRIBED_CLASS(Dropdown, Component, onValueChanged, options, value, caption, SetValue, Open)

 private:
  void Show();
  void Choose(std::int32_t option);
  List<std::string> options;
  std::int32_t value = 0;
  Ref<GameObject> list_;
};

// Content larger than its viewport: inertia, a hard stop at the ends, a change event after every
// move of the content. Disabled: no drag, no inertia, no stop; code may still move the content.
class ScrollView : public Component, public PointerHandler {
 public:
  Ref<GameObject> content, viewport;
  bool horizontal = false, vertical = true;
  Vector2 velocity;
  Signal<Vector2> onValueChanged;      // the normalised position
  Vector2 NormalizedPosition() const;  // (0, 0): left end, bottom; 0 where the content fits
  void SetNormalizedPosition(Vector2 position);

  bool TakesDrag() const override { return IsEnabled(); }
  void OnBeginDrag(const PointerEvent&) override;
  void OnDrag(const PointerEvent&) override;
  void OnEndDrag(const PointerEvent&) override;
  bool Follows(Vector2 way) const override;
  bool StopsAtTouch() override;
  void OnHidden() override;
  void OnLateFrame() override;
  // At the end of a frame: tells of a moved content.
  void Notify();
  DESCRIBED_CLASS(ScrollView, Component, onValueChanged, content, viewport, horizontal, vertical)

 private:
  // How far the content reaches beyond the viewport, and how far it has moved there, from the left
  // end and the bottom.
  struct Extent {
    Vector2 size, place;
  };
  Extent Measure() const;
  void Move(Vector2 way);
  void Stop();
  bool dragging_ = false;
  Vector2 dragged_, last_, lastSize_;
};

}  // namespace engine
