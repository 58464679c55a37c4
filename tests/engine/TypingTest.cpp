// Fields, and what input methods tell through the window while a word is written.
#include <SDL.h>

#include "engine/Controls.h"
#include "engine/Graphics.h"
#include "engine/Template.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

using Texts = std::vector<std::string>;

// How a method ends a word that was left: in either order, without the word, or with no event.
const std::vector<Texts> kEnds = {{"", "+"}, {"+", ""}, {""}, {}};

// Opens a window with four fields and a button, and plays the input method by pushing SDL events
// into the queue. Pushed events take effect when a frame runs, so helpers that only push leave the
// call of Frame to the test.
class TypingTest : public EngineTest {
 protected:
  TypingTest() {
    // Lets the window open without a display; it has to be set before SDL starts its video.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Screen::OpenWindow("Typing", {1280, 720});
    Screen::ReadEvents();  // the window before it tells that it lost the focus
    Instantiate(Template::Parse("Fields.xml", R"(
      <Canvas>
        <InputField label="line" size="300 64" pos="0 200" style="input"><Text name="textComponent" style="text written"/></InputField>
        <InputField label="other" size="300 64" pos="0 100" style="input"><Text name="textComponent" style="text written"/></InputField>
        <InputField label="number" size="300 64" digitsOnly="true" characterLimit="4" least="1" style="input"><Text name="textComponent" style="text written"/></InputField>
        <InputField label="phone" size="300 64" pos="0 -100" digitsOnly="true" style="input"><Text name="textComponent" style="text written"/></InputField>
        <Button label="send" size="300 64" pos="0 -200" style="button"/>
      </Canvas>)"));
    // Works like a chat: the text is noted in sent and the line emptied, whether by the button or
    // by the return key.
    const auto send = [this] {
      sent.push_back(Written("line"));
      Field("line")->SetText("");
    };
    Find("send")->GetComponent<Button>()->onClick.Add(send);
    Field("line")->onSubmit.Add([send](const auto&) { send(); });
  }
  // Puts the hidden screen back for the tests that follow.
  ~TypingTest() override { Screen::OpenHidden({1280, 720}); }

  static InputField* Field(std::string_view name) { return Find(name)->GetComponent<InputField>(); }
  static std::string Written(std::string_view field) { return Field(field)->GetText(); }

  // Tells the word as composed so far; an empty text says that composing is over. The event starts
  // zeroed and one byte is left free, so the copied text stays terminated.
  static void Compose(std::string_view text) {
    SDL_Event event{};
    event.type = SDL_TEXTEDITING;
    text.copy(event.edit.text, sizeof event.edit.text - 1);
    SDL_PushEvent(&event);
  }
  static void Commit(std::string_view text) {
    SDL_Event event{};
    event.type = SDL_TEXTINPUT;
    text.copy(event.text.text, sizeof event.text.text - 1);
    SDL_PushEvent(&event);
  }
  // Plays one entry of kEnds: an empty string clears the composition, "+" commits the word, and an
  // empty list sends nothing. The frame runs in each case.
  static void End(const Texts& end, std::string_view word) {
    for (const std::string& event : end) event.empty() ? Compose("") : Commit(word);
    Frame();
  }
  // Queues the key going down and up without running a frame, so that several strokes can fall
  // into one.
  static void Strike(SDL_Keycode key, SDL_Keymod with = KMOD_NONE) {
    for (const auto type : {SDL_KEYDOWN, SDL_KEYUP}) {
      SDL_Event event{};
      event.type = type;
      event.key.keysym.sym = key;
      event.key.keysym.mod = with;
      SDL_PushEvent(&event);
    }
  }
  // Two words, the second of which is still composed.
  static void Greet() {
    // The first word is composed, committed and cleared, the second left open; yet the field
    // already shows both.
    Compose("chào");
    Commit("chào");
    Compose("");
    Commit(" ");
    Compose("chào");
    Frame();
    EXPECT_EQ(TextOf("line"), "chào chào");
  }

  Texts sent;
};

TEST_F(TypingTest, AWordBelongsToTheFieldInWhichItWasComposed) {
  for (const Texts& end : kEnds) {
    sent.clear();
    for (int message = 0; message < 2; ++message) {
      Press("line");
      // The previous message was sent with its word still open. Its late end arrives when the line
      // is in use again and must not add to the new text.
      if (message > 0) End(end, "chào");  // held back until now
      Greet();
      Press("send");
    }
    Press("other");
    // Here the late end finds another field in use, which must stay empty.
    End(end, "chào");
    Press("line");
    for (int message = 0; message < 2; ++message) {
      Greet();
      Strike(SDLK_RETURN);
      End(end, "chào");
    }
    // Two messages by button and two by return, each complete and none doubled.
    EXPECT_EQ(sent, Texts(4, "chào chào"));
    EXPECT_EQ(Written("line") + Written("other"), "");
  }
}

TEST_F(TypingTest, WhoGoesOnElsewhereEndsTheWordFirst) {
  SDL_SetClipboardText("!");
  // The "-" typed last marks where the caret ended up: after LEFT it stands before the "o", after
  // HOME in front, after pasting the "!" behind it, and after TAB in the other field.
  const struct {
    SDL_Keycode key;
    SDL_Keymod with;
    std::string line, other;
  } cases[] = {{SDLK_LEFT, KMOD_NONE, "chà-o", ""},
               {SDLK_HOME, KMOD_NONE, "-chào", ""},
               {SDLK_v, KMOD_LCTRL, "chào!-", ""},
               {SDLK_TAB, KMOD_NONE, "chào", "-"}};
  for (const auto& c : cases)
    for (const Texts& end : kEnds) {
      for (const char* field : {"line", "other"}) Field(field)->SetText("");
      Press("line");
      Compose("chào");
      Frame();
      Strike(c.key, c.with);
      End(end, "chào");
      Commit("-");
      Frame();
      EXPECT_EQ(Written("line"), c.line) << c.key;
      EXPECT_EQ(Written("other"), c.other) << c.key;
      Press("send");
    }
}

TEST_F(TypingTest, ANumberThatIsAlwaysShownIsWrittenAnew) {
  // Sends the digits one at a time, as strokes would come, and returns what the field then holds.
  const auto write = [](std::string_view field, std::string_view digits) {
    for (const char digit : digits) Write(std::string(1, digit));
    return Written(field);
  };
  for (const char* field : {"number", "phone"}) Field(field)->SetText("509");
  Press("phone");
  // Without a least value, typing goes on behind the existing number.
  EXPECT_EQ(write("phone", "777"), "509777");
  Press("number");
  // With one, the first digit after a press replaces the old number; the "x" is ignored and does
  // not count as that digit.
  EXPECT_EQ(write("number", "x777"), "777");
  Press("number");
  Strike(SDLK_HOME);
  Frame();
  // HOME does not turn this off: 777 is replaced, and the limit of 4 drops the 5.
  EXPECT_EQ(write("number", "12345"), "1234");
  Press("number");
  Strike(SDLK_BACKSPACE);
  Frame();
  // Backspace does: 1234 loses its last digit, and the 0 is added to 123.
  EXPECT_EQ(write("number", "0"), "1230");

  for (int digit = 0; digit < 4; ++digit) Strike(SDLK_BACKSPACE);
  Frame();
  EXPECT_EQ(Written("number"), "");
  Press("send");
  // The field may be empty while it is in use; leaving it fills in the least value.
  EXPECT_EQ(Written("number"), "1");
}

TEST_F(TypingTest, DigitsCountWhileTheyAreComposed) {
  std::string heard;
  // Sets the text from within its own change signal, as a cap on an amount would.
  Field("number")->onValueChanged.Add([&heard](const std::string& number) {
    heard = number;
    if (ToInt64(number) > 80) Field("number")->SetText("80");
  });
  for (const Texts& end : kEnds) {
    Press("number");
    for (const char* digits : {"4", "47", "4", "47"}) {
      Compose(digits);
      Frame();
      EXPECT_EQ(heard, digits);
    }
    Press("number");
    // The late end of "47" comes after the field was pressed again and must not be added to what
    // follows.
    End(end, "47");
    // All three arrive before one frame; the cap at 80 holds even though composing goes on.
    for (const char* digits : {"9", "99", "999"}) Compose(digits);
    Frame();
    EXPECT_EQ(Written("number"), "80");
    Compose("9");
    Frame();
    // The next composition starts from its own digits, not from the 80 set in between.
    EXPECT_EQ(Written("number"), "9");
    Press("send");
    EXPECT_EQ(Written("number"), "9");
  }
}

TEST_F(TypingTest, ATapBringsBackTheKeyboardThatWasHidden) {
  Press("line");
  // Ends text input while the field is still in use, so the next press has to start it again
  // though the field does not change.
  SDL_StopTextInput();  // by the phone's own button
  Press("line");
  EXPECT_TRUE(SDL_IsTextInputActive());
  Press("send");
  EXPECT_FALSE(SDL_IsTextInputActive());
}

}  // namespace
}  // namespace engine
