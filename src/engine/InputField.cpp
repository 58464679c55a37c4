#include <algorithm>
#include <cmath>

#include "engine/Controls.h"
#include "engine/Numbers.h"
#include "engine/Time.h"

namespace engine {
namespace {

constexpr double kBlink = 0.5;  // seconds
Ref<InputField> focused;

bool BeginsCharacter(char byte) { return (byte & 0xC0) != 0x80; }

std::size_t CharactersIn(std::string_view text) {
  return static_cast<std::size_t>(std::count_if(text.begin(), text.end(), BeginsCharacter));
}

std::string Dots(std::string_view text) {
  std::string dots;
  for (std::size_t i = CharactersIn(text); i > 0; --i) dots += "•";
  return dots;
}

}  // namespace

InputField* InputField::Focused() { return focused.Get(); }
bool InputField::IsFocused() const { return focused == this; }

void InputField::OnCreate() {
  if (textComponent) {
    textComponent->SetRich(false);
    textComponent->SetWrap(multiLine);
    align_ = textComponent->Align();
    textComponent->gameObject().GetOrAddComponent<RectMask>();
  }
  caret_ = text.size();
  Show();
}

void InputField::SetText(std::string_view value) {
  if (text == value) return;
  text = value;
  caret_ = text.size();
  Show();
  onValueChanged.Invoke(text);
}

void InputField::Focus() {
  if (IsFocused()) return;
  if (focused) focused->Unfocus();
  focused = this;
  caret_ = text.size();
  const Rect room = gameObject().LocalRect();
  const Vector2 low = Screen::FromCanvas(gameObject().ToRoot({room.x, room.y}));
  const Vector2 size = room.Size() * Screen::Scale();
  Input::ShowKeyboard({low.x, low.y, size.x, size.y});
  Show();
}

void InputField::Unfocus() {
  if (!IsFocused()) return;
  focused = nullptr;
  composition_.clear();
  Input::HideKeyboard();
  Show();
}

void InputField::OnPointerClick(const PointerEvent&) { Focus(); }
void InputField::OnHidden() { Unfocus(); }

void InputField::OnFrame() {
  if (caretMark_) caretMark_->SetActive(IsFocused() && std::fmod(Time::Now(), 2 * kBlink) < kBlink);
}

void InputField::Insert(std::string_view typed) {
  composition_.clear();
  std::string taken;
  for (const char c : typed) {
    const bool digit = c >= '0' && c <= '9';
    const bool control = static_cast<unsigned char>(c) < ' ' && !(c == '\n' && multiLine);
    if (!control && (digit || !digitsOnly)) taken += c;
  }
  if (characterLimit > 0)
    taken = Utf16Prefix(taken, std::max(0, characterLimit - Utf16Length(text)));
  if (taken.empty()) return Show();
  text.insert(caret_, taken);
  caret_ += taken.size();
  Show();
  onValueChanged.Invoke(text);
}

void InputField::Compose(std::string_view composition) {
  composition_ = digitsOnly ? "" : composition;
  Show();
}

void InputField::Press(Key key) {
  const auto before = [this] {
    std::size_t place = caret_;
    while (place > 0 && !BeginsCharacter(text[--place])) {
    }
    return place;
  };
  switch (key) {
    case Key::LEFT:
      caret_ = before();
      return Show();
    case Key::RIGHT:
      while (caret_ < text.size() && !BeginsCharacter(text[++caret_])) {
      }
      return Show();
    case Key::BACKSPACE: {
      if (caret_ == 0 || !composition_.empty()) return;
      const std::size_t place = before();
      text.erase(place, caret_ - place);
      caret_ = place;
      Show();
      return onValueChanged.Invoke(text);
    }
    case Key::RETURN:
      return multiLine ? Insert("\n") : onSubmit.Invoke(text);
    default:
      return;
  }
}

// What is written, with what the input method has not yet committed.
void InputField::Show() {
  if (placeholder) placeholder->SetActive(text.empty() && composition_.empty());
  if (!textComponent) return;
  std::string before = text.substr(0, caret_) + composition_;
  std::string after = text.substr(caret_);
  if (password) {
    before = Dots(before);
    after = Dots(after);
  }
  textComponent->SetText(before + after);
  // A line too long for the field shows its end.
  const bool tooLong = textComponent->PreferredWidth() > textComponent->gameObject().Size().x;
  if (!multiLine) textComponent->SetAlign(tooLong ? TextAlign::RIGHT : align_);
  if (!IsFocused()) return;
  if (!caretMark_) {
    caretMark_ = GameObject::New("caret", &textComponent->gameObject());
    Image* image = caretMark_->AddComponent<Image>();
    image->raycastTarget = false;
  }
  Ref(caretMark_->GetComponent<Image>())->SetColor(textComponent->GetColor());
  const Rect place = textComponent->CaretAt(static_cast<int>(before.size()));
  caretMark_->SetSize({2, place.height});
  caretMark_->SetLocalPosition({place.x, place.y + place.height / 2});
}

}  // namespace engine
