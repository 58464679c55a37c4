/*
 * Edits UTF-8 text at a caret and keeps its display in step. `caret_` is a byte offset that stays
 * at the start of a character or at the end, and the `composedSize_` bytes right before it are a
 * word the input method may still change. Typing, pasting and composing all go through `Put`,
 * which replaces that word; `Press` moves the caret or erases. Changes end in `Show`, which fills
 * the text component, scrolls it and places the caret mark. At most one field has the focus, held
 * in a reference that all fields share.
 */
#include <algorithm>
#include <cmath>

#include "engine/Controls.h"
#include "engine/Numbers.h"
#include "engine/Time.h"

namespace engine {
namespace {

constexpr double kBlink = 0.5;  // seconds
constexpr float kCaret = 2;     // its width
Ref<InputField> focused;

// A word that ended for its field before it did for the input method, which mostly sends it again.
std::string taken;

// Bytes of the form 10xxxxxx continue a character: of the two bytes C3 A9, only C3 begins one.
bool BeginsCharacter(char byte) { return (byte & 0xC0) != 0x80; }

std::size_t CharactersIn(std::string_view text) {
  return static_cast<std::size_t>(std::count_if(text.begin(), text.end(), BeginsCharacter));
}

constexpr std::string_view kDot = "•";

std::string Dots(std::string_view text) {
  std::string dots;
  for (std::size_t i = CharactersIn(text); i > 0; --i) dots += kDot;
  return dots;
}

// One character back, 0 staying 0: in "aé", 3 bytes long, place 3 passes the byte at 2 and stops
// at 1.
std::size_t Before(std::string_view text, std::size_t place) {
  while (place > 0 && !BeginsCharacter(text[--place])) {
  }
  return place;
}

std::size_t Behind(std::string_view text, std::size_t place) {
  while (place < text.size() && ++place < text.size() && !BeginsCharacter(text[place])) {
  }
  return place;
}

// Others are the input method's own while it composes.
bool EndsWord(Key key) { return key == Key::RETURN || (key >= Key::TAB && key <= Key::DOWN); }

}  // namespace

InputField* InputField::Focused() { return focused.Get(); }
bool InputField::IsFocused() const { return focused == this; }

void InputField::OnCreate() {
  if (textComponent) {
    textComponent->SetRich(false);
    textComponent->SetWrap(multiLine);
    // Remembered because `Reveal` aligns a line that is too long to the left and needs the way
    // back.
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
  // The input method still holds its word, so the whole new text now counts as composed and its
  // next update replaces it. This also keeps `composedSize_` within `caret_`, from which `Put`
  // subtracts it.
  if (composedSize_ > 0) composedSize_ = caret_;
  Show();
  onValueChanged.Invoke(text);
}

void InputField::Focus() {
  if (!IsFocused()) {
    if (focused) focused->Unfocus();
    focused = this;
    caret_ = text.size();
  }
  // With a least value set, the first thing typed replaces the whole text.
  isAnew_ = !least.empty();
  // Also for who has hidden it meanwhile.
  const Rect room = gameObject().LocalRect();
  const Vector2 low = Screen::FromCanvas(gameObject().ToRoot({room.x, room.y}));
  const Vector2 size = room.Size() * Screen::Scale();
  Input::ShowKeyboard({low.x, low.y, size.x, size.y});
  Show();
}

void InputField::Unfocus() {
  if (!IsFocused()) return;
  // Cleared before the text may change, so that handlers of `onValueChanged` find the field
  // already left.
  focused = nullptr;
  Input::HideKeyboard();
  EndWord();
  if (text.empty()) SetText(least);
  Show();
}

void InputField::FocusNext() {
  const GameObject* parent = gameObject().Parent();
  if (!parent) return;
  auto fields = parent->Children();
  std::erase_if(fields, [](const GameObject* object) {
    return !object->IsActive() || !object->GetComponent<InputField>();
  });
  // Wraps from the last to the first; a lone field focuses itself again. The field must be active,
  // or it would not be in its own list.
  const auto next = std::ranges::find(fields, &gameObject()) + 1;
  (next == fields.end() ? fields.front() : *next)->GetComponent<InputField>()->Focus();
}

// The first tap leads to the end, where most go on; further ones place the caret.
void InputField::OnPointerClick(const PointerEvent& event) {
  const bool isFirst = !IsFocused();
  if (!composed_.empty()) Unfocus();  // so that the method ends its word, too
  Focus();
  if (isFirst || !textComponent) return;
  const GameObject& lines = textComponent->gameObject();
  const int byte = textComponent->ByteAt(lines.ToLocal(Screen::ToCanvas(event.position)));
  caret_ = std::min(static_cast<std::size_t>(std::max(byte, 0)), text.size());
  if (password) {
    // `byte` counts in the dots shown, 3 bytes each: 7 / 3 is 2, so the caret goes behind the
    // second character, however many bytes that takes.
    caret_ = 0;
    for (int dot = byte / Size(kDot); dot > 0; --dot) caret_ = Behind(text, caret_);
  }
  Show();
}
void InputField::OnHidden() { Unfocus(); }

void InputField::OnFrame() {
  if (caretMark_) caretMark_->SetActive(IsFocused() && std::fmod(Time::Now(), 2 * kBlink) < kBlink);
}

void InputField::Insert(std::string_view typed) {
  // `EndWord` left the word in the text already, so when the method sends the same one it is
  // swallowed, once. Any other text is put in, and the memory is cleared either way.
  if (std::exchange(taken, "") != typed) Put(typed);
}

void InputField::Paste(std::string_view copied) {
  EndWord();
  Put(copied);
}

void InputField::Compose(std::string_view word) {
  // A new word means the old one is no longer awaited. An empty one proves nothing, as it may come
  // just before the old word is sent.
  if (!word.empty()) taken.clear();
  Put(word, true);
}

// Who leaves the field, submits it or goes on elsewhere in it means all that it shows.
void InputField::EndWord() {
  if (!composed_.empty()) taken = std::exchange(composed_, "");
  composedSize_ = 0;
}

// In the place of what is composed.
void InputField::Put(std::string_view typed, bool composes) {
  std::string fitting;
  for (const char c : typed) {
    const bool digit = c >= '0' && c <= '9';
    // Without the cast, bytes of longer characters would be negative where `char` is signed, and
    // be dropped as control characters.
    const bool control = static_cast<unsigned char>(c) < ' ' && !(c == '\n' && multiLine);
    if (!control && (digit || !digitsOnly)) fitting += c;
  }
  const std::string before = text;
  // Marks the whole text as composed, so that the erasing below removes it. Only if something
  // fits: a letter refused by `digitsOnly` must not wipe the number.
  if (!fitting.empty() && std::exchange(isAnew_, false)) caret_ = composedSize_ = text.size();
  caret_ -= composedSize_;
  text.erase(caret_, composedSize_);
  // The room is counted after the composed word is gone, in UTF-16 units: with a limit of 5 and
  // "abc" left, 2 more fit. A limit of 0 or less means none.
  if (characterLimit > 0)
    fitting = Utf16Prefix(fitting, std::max(0, characterLimit - Utf16Length(text)));
  text.insert(caret_, fitting);
  caret_ += fitting.size();
  // Kept as it was sent, not as it was fitted, since `Insert` compares it with what the method
  // sends later.
  composed_ = composes ? typed : "";
  composedSize_ = composes ? fitting.size() : 0;
  Show();
  if (text != before) onValueChanged.Invoke(text);
}

void InputField::Press(Key key) {
  // Comes first, so that a submitted text includes the composed word and DELETE is not refused by
  // `Erase`.
  if (EndsWord(key)) EndWord();
  const auto go = [this](std::size_t place) {
    caret_ = place;
    Show();
  };
  switch (key) {
    case Key::LEFT:
      return go(Before(text, caret_));
    case Key::RIGHT:
      return go(Behind(text, caret_));
    case Key::HOME:
      // In the first line `rfind` finds nothing, and npos + 1 wraps to 0. At caret 0, `caret_ - 1`
      // would wrap and search the whole text instead.
      return go(caret_ == 0 ? 0 : text.rfind('\n', caret_ - 1) + 1);
    case Key::END:
      return go(std::min(text.find('\n', caret_), text.size()));
    case Key::BACKSPACE:
      return Erase(Before(text, caret_), caret_);
    case Key::DELETE:
      return Erase(caret_, Behind(text, caret_));
    case Key::TAB:
      return FocusNext();
    case Key::RETURN:
      return multiLine ? Put("\n") : onSubmit.Invoke(text);
    default:
      return;
  }
}

void InputField::Erase(std::size_t begin, std::size_t end) {
  // While a word is composed, BACKSPACE is left to the input method, which sends the shortened
  // word itself.
  if (begin == end || !composed_.empty()) return;
  isAnew_ = false;
  text.erase(begin, end - begin);
  caret_ = begin;
  Show();
  onValueChanged.Invoke(text);
}

void InputField::Show() {
  if (placeholder) placeholder->SetActive(text.empty());
  if (!textComponent) return;
  // Split at the caret, so that the size of the first half is the caret's place in what is shown,
  // dots included.
  std::string before = text.substr(0, caret_);
  std::string after = text.substr(caret_);
  if (password) {
    before = Dots(before);
    after = Dots(after);
  }
  textComponent->SetText(before + after);
  Reveal(Size(before));
  if (!IsFocused()) return;
  if (!caretMark_) {
    caretMark_ = GameObject::New("caret", &textComponent->gameObject());
    Image* image = caretMark_->AddComponent<Image>();
    image->raycastTarget = false;
  }
  Ref(caretMark_->GetComponent<Image>())->SetColor(textComponent->GetColor());
  // Read after `Reveal`, which may have changed the alignment and the shift.
  const Rect place = textComponent->CaretAt(Size(before));
  caretMark_->SetSize({kCaret, place.height});
  caretMark_->SetLocalPosition({place.x, place.y + place.height / 2});
}

// A line too long for the field, or too many of them, move until the caret is in view.
void InputField::Reveal(int byte) {
  Text& lines = *textComponent;
  const Rect room = lines.gameObject().LocalRect();
  const float spare = room.width - lines.PreferredWidth() - kCaret;
  if (!multiLine) lines.SetAlign(spare < 0 ? TextAlign::LEFT : align_);
  const Vector2 most =
      multiLine ? Vector2{0, lines.PreferredHeight() - room.height} : Vector2{-spare, 0};
  const Rect caret = lines.CaretAt(byte);
  // How far a piece must move to lie inside: a caret 2 wide at 130, in a room from 0 to 100, gives
  // 98 - 130 = -32.
  const auto inside = [](float place, float size, float from, float room) {
    return std::clamp(place, from, std::max(from, from + room - size)) - place;
  };
  const Vector2 shift = lines.Shift() + Vector2{inside(caret.x, kCaret, room.x, room.width),
                                                inside(caret.y, caret.height, room.y, room.height)};
  // Bounds the shift by what overhangs, so that after erasing the line moves back and leaves no
  // gap.
  lines.SetShift({std::clamp(shift.x, -std::max(most.x, 0.0f), 0.0f),
                  std::clamp(shift.y, 0.0f, std::max(most.y, 0.0f))});
}

}  // namespace engine
