/*
 * Plays whole screens from the outside: a test parses a short template, instantiates it, pushes
 * pointer or key input, lets frames pass and then checks what the components hold or which pixels
 * were drawn. Pushed input takes effect once a frame has run, so the helpers here pair a push with
 * Frame(). Pixel tests compare a screen that has gone through some movement with one drawn after
 * the hidden screen was opened anew. Tests that swap the renderer or the screen size put them
 * back, because both are shared by the whole process.
 */
#include <thread>

#include "engine/Controls.h"
#include "engine/Files.h"
#include "engine/Renderer.h"
#include "engine/Template.h"
#include "engine/Writing.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

// Receives what the controls of the first screen send: a click adds to bought, while a change of
// the field or the slider replaces name or weight.
class Shop : public Component {
 public:
  void Buy(std::int32_t number) { bought += number; }
  void Rename(std::string text) { name = text; }
  void Weigh(float value) { weight = value; }
  std::int32_t bought = 0;
  float weight = 0;
  std::string name;
  Ref<Button> buy;
  // These are the names by which the template reaches the component: click="Buy 3" ends in Buy(3),
  // and change="Rename" hands over the written text.
  DESCRIBE(Shop, Component, buy, Buy, Rename, Weigh)
};

// A template, its controls and the player's hand together.
TEST_F(EngineTest, APlayerWorksAScreenMadeFromATemplate) {
  const auto screen = Template::Parse("Shop.xml", R"(
    <Canvas>
      <Shop size="600 400" style="window">
        <Button name="buy" style="button green" pos="0 -100" click="Buy 3">
          <Text style="caption" text="Buy"/>
        </Button>
        <InputField label="field" style="input" pos="0 100" change="Rename"/>
        <Slider label="weight" style="bar" change="Weigh"/>
        <Text label="title" style="title" anchor="top" text="Shop"/>
      </Shop>
    </Canvas>)");
  // Check returns its complaints as a list, so an empty one means that it found nothing to object
  // to.
  EXPECT_EQ(screen->Check(), std::vector<std::string>());
  const Shop* shop = Instantiate(screen)->GetComponentInChildren<Shop>();
  // The first press goes by the caption, the second by the button's name. Both reach the same
  // button, so bought becomes 3 + 3 = 6.
  Press("Buy");
  Press("buy");
  EXPECT_EQ(shop->bought, 6);
  EXPECT_EQ(TextOf("title"), "Shop");
  Press("field");
  Write("Quán Trà");
  EXPECT_EQ(shop->name, "Quán Trà");
  // The slider starts at 0, and a pull of 75 to the right is expected to bring it to about 0.75.
  Drag("weight", {75, 0});
  EXPECT_NEAR(shop->weight, 0.75, 0.01);
  EXPECT_THROW(Press("sell"), std::runtime_error);

  SavePicture("shop");

  // Whatever lies on top takes the press.
  GameObject* cover = GameObject::New("cover", shop->gameObject().Parent());
  // At 900 by 700 it hides the whole shop of 600 by 400, and as the later sibling it lies on top.
  cover->SetSizeDelta({900, 700});
  cover->AddComponent<Image>();
  EXPECT_THROW(Press("buy"), std::runtime_error);
  // A canvas of its own with a higher sorting order lifts the shop above the cover again, though
  // the order of the siblings stays. The press counts once more: 6 + 3 = 9.
  auto* own = shop->gameObject().AddComponent<Canvas>();
  own->overrideSorting = true;
  own->sortingOrder = 1;
  Press("buy");
  EXPECT_EQ(shop->bought, 9);
}

// Tells what the finger does to it.
class Pad : public Component, public PointerHandler {
 public:
  bool TakesPress() const override { return true; }
  bool TakesDrag() const override { return true; }
  void OnPointerDown(const PointerEvent&) override { told += "down "; }
  void OnPointerUp(const PointerEvent&) override { told += "up "; }
  void OnPointerClick(const PointerEvent&) override { told += "click "; }
  void OnBeginDrag(const PointerEvent&) override { told += "begins "; }
  void OnDrag(const PointerEvent&) override { told += "drag "; }
  void OnEndDrag(const PointerEvent&) override { told += "ends "; }
  // One word is added for each event, in the order in which they come, and each ends with a space;
  // expected strings need the last space too.
  std::string told;
  DESCRIBE(Pad, Component)
};

// A press that has begun must also be brought to an end, or the pad would believe itself held for
// good. Moves made while it is off are not told, and the release is no click.
TEST_F(EngineTest, WhatIsSwitchedOffUnderAFingerHearsOnlyOfTheEnd) {
  const auto pad = Ref(Instantiate(Template::Parse("Pad.xml", R"(
    <Canvas><Image size="600 400"><also.Pad/></Image></Canvas>)"))
                           ->GetComponentInChildren<Pad>());
  const auto pull = [&](float x, bool down) {
    Input::PushPointer(0, {x, 360}, down);
    Frame();
  };
  // The two ways to switch off are by the whole object and by the component alone. Each function
  // toggles, so a second call undoes the first.
  const std::function<void()> switches[] = {[&] { pad->SetActive(!pad->IsActive()); },
                                            [&] { pad->SetEnabled(!pad->IsEnabled()); }};
  for (const auto& turn : switches) {
    pad->told.clear();
    pull(600, true);
    pull(620, true);
    // So far the pad has heard "down begins drag". The next move to 640 adds nothing, and the
    // release adds "up ends" without a click.
    turn();
    pull(640, true);
    pull(640, false);
    EXPECT_EQ(pad->told, "down begins drag up ends ");
    // Switches the pad on again, as the next round needs it to hear the first touch.
    turn();
  }
}

TEST_F(EngineTest, TwoFingersOnAButtonClickOnce) {
  Instantiate(Template::Parse("Buttons.xml", R"(
    <Canvas><Button label="buy" size="600 400" style="button green"/></Canvas>)"));
  int clicks = 0;
  Find("buy")->GetComponent<Button>()->onClick.Add([&] { ++clicks; });
  const auto touch = [](std::int32_t finger, bool down) {
    Input::PushPointer(finger, {640, 360}, down);
  };
  // Tries both orders of lifting: with first = 1 the second finger leaves before the first one.
  for (const std::int32_t first : {0, 1}) {
    touch(0, true);
    touch(1, true);
    touch(first, false);
    touch(1 - first, false);
    // All four events are handled in this one frame, so the button has to sort them out by finger
    // and order, not by frame.
    Frame();
    // The exchange sets the counter back to 0 for the next round.
    EXPECT_EQ(std::exchange(clicks, 0), 1) << first;
  }
}

// Someone who taps quickly on a button that vanishes must not hit the one behind it. Once some
// time has passed, the button behind works as usual.
TEST_F(EngineTest, TheSecondOfTwoQuickTapsSparesWhatTookTheFirstOnesPlace) {
  Instantiate(Template::Parse("Buttons.xml", R"(
    <Canvas>
      <Button label="leave" size="600 400" style="button green"/>
      <Button label="take" size="600 400" style="button green"/>
    </Canvas>)"));
  int left = 0, taken = 0;
  const Ref take = Find("take");
  // The first click leaves the button active, as 1 < 2. The second makes taken 2 and hides it,
  // which lays "leave" bare at the same place.
  take->GetComponent<Button>()->onClick.Add([&] { take->SetActive(++taken < 2); });
  Find("leave")->GetComponent<Button>()->onClick.Add([&] { ++left; });
  for (int tap = 0; tap < 4; ++tap) {
    for (const bool down : {true, false}) {
      Input::PushPointer(0, {640, 360}, down);
      Frame();
    }
    // After the tap with index 1, the one that hides "take", the second argument is 1 instead of
    // 0.1. The taps with index 2 and 3 then fall on "leave" and must not count.
    World::Step(0.1f, tap == 1 ? 1 : 0.1);  // what takes its place may be long in coming
  }
  EXPECT_EQ(std::pair(taken, left), std::pair(2, 0));
  // This pause is long enough for the next press to count as one that is meant.
  Wait(0.3);
  Press("leave");
  EXPECT_EQ(left, 1);
}

// A touch just outside a small button goes to the nearest one that can be clicked. A direct hit on
// another small button wins over such nearness, and whatever lies on top still hides what is
// below.
TEST_F(EngineTest, AFingerBesideASmallButtonMeansIt) {
  Instantiate(Template::Parse("Shop.xml", R"(
    <Canvas>
      <Button label="row" size="600 300"><also.Image/>
        <Button label="plus" size="30 30"><also.Image/></Button>
        <Button label="minus" pos="50 0" size="30 30"><also.Image/></Button>
        <Button label="off" pos="-50 0" size="30 30" interactable="false"><also.Image/></Button>
      </Button>
      <Button label="buy" pos="0 -25" size="100 20"><also.Image/></Button>
      <Button label="face" pos="450 0" size="96 96"><also.Image/>
        <Button label="vip" pos="0 50" size="60 34"><also.Image/></Button>
      </Button>
      <Image label="cover" pos="25 170" size="600 300"/>
    </Canvas>)"));
  std::string clicked;
  // "off" gets no listener, so an empty result there shows that the row beneath it was not clicked
  // in its stead.
  for (const char* name : {"row", "plus", "minus", "buy", "face", "vip"})
    Find(name)->GetComponent<Button>()->onClick.Add([&, name] { clicked = name; });
  const auto touch = [&](Vector2 place) {
    // Emptied first, since a touch that clicks nothing would otherwise return the name from the
    // touch before.
    clicked = "";
    for (const bool down : {true, false}) {
      Input::PushPointer(0, Screen::FromCanvas(place), down);
      Frame();
    }
    Wait(0.5);  // no second tap
    return clicked;
  };
  // The point is 5 from the edge of "off" at -35 and 15 from that of "plus" at -15, but "off" is
  // not interactable and does not compete.
  EXPECT_EQ(touch({-30, 0}), "plus");
  // "plus" ends at 15 and "minus" begins at 35. At 24 the distances are 9 and 11, at 27 they are
  // 12 and 8, so the choice flips between the two points.
  EXPECT_EQ(touch({24, 0}), "plus");
  EXPECT_EQ(touch({27, 0}), "minus");
  // "vip" reaches from 33 to 67 in height. A touch at 20 is 13 below it and stays with "face",
  // while one at 30 is only 3 below and goes to "vip".
  EXPECT_EQ(touch({450, 20}), "face");
  EXPECT_EQ(touch({450, 30}), "vip");
  // This is 3 above the edge of "off", which draws no touches from outside, so the row takes it.
  // The cover begins at 20 and is not in the way yet.
  EXPECT_EQ(touch({-50, 18}), "row");
  EXPECT_EQ(touch({-50, 0}), "") << "it can't be clicked";
  // "buy" spans -35 to -15 in height, so this is a direct hit, though "plus" begins only 5 further
  // up.
  EXPECT_EQ(touch({0, -20}), "buy");
  // The cover spans 20 to 320 in height, so it takes the touch, although "plus" ends just 10 below
  // the point.
  EXPECT_EQ(touch({0, 25}), "") << "it lies behind something";
}

TEST_F(EngineTest, AFieldIsWrittenWhereTheCaretStands) {
  Instantiate(Template::Parse("Field.xml", R"(
    <Canvas>
      <InputField label="line" size="248 64" style="input"><Text name="textComponent" style="text written"/></InputField>
      <InputField label="secret" size="248 64" pos="0 100" password="true" style="input"><Text name="textComponent" style="text written"/></InputField>
      <InputField label="letter" size="248 120" pos="0 -150" multiLine="true" style="input"><Text name="textComponent" style="text written" vertical="TOP"/></InputField>
    </Canvas>)"));
  // Pushes all the strokes, each down and up, before a single frame, so several keys in one frame
  // must be handled in their order.
  const auto press = [](std::initializer_list<Key> keys) {
    for (const Key key : keys) {
      Input::PushKey(key, true);
      Input::PushKey(key, false);
    }
    Frame();
  };
  // x is measured in the field's own coordinates from its middle; with a width of 248 the edges
  // lie at -124 and 124.
  const auto tap = [](std::string_view field, float x) {
    for (const bool down : {true, false}) {
      Input::PushPointer(0, Screen::FromCanvas(Find(field)->ToRoot({x, 0})), down);
      Frame();
    }
  };
  const auto written = [](std::string_view field) {
    return Find(field)->GetComponent<InputField>()->GetText();
  };
  // The caret is the first child of the text's object; a child put before it would be taken for
  // the caret.
  const auto caretIn = [](std::string_view field) {
    return Find(field)->GetComponent<InputField>()->textComponent->gameObject().Child(0);
  };
  const auto isCaretInView = [&](std::string_view field) {
    const GameObject* caret = caretIn(field);
    return caret->Parent()->LocalRect().Contains(caret->LocalPosition());
  };

  // The password field goes through the same steps: GetText must return what was written, whatever
  // the field shows.
  for (const std::string_view field : {"line", "secret"}) {
    Press(field);
    Write("Quán");
    // "Quán" loses its first letter and becomes "uán". The "q" makes it "quán", and after END the
    // mark lands behind it.
    press({Key::HOME, Key::DELETE});
    Write("q");
    press({Key::END});
    Write("!");
    EXPECT_EQ(written(field), "quán!");
    // Taps left of the first letter and right of the last one put the caret at the start and at
    // the end.
    tap(field, -100);
    Write("Ở ");
    tap(field, 100);
    Write("!");
    EXPECT_EQ(written(field), "Ở quán!!");
    // Three steps pass "Ở", the space and "q". The caret moves by letters, though "Ở" takes more
    // than one byte.
    press({Key::HOME, Key::RIGHT, Key::RIGHT, Key::RIGHT});
    const float behindThree = caretIn(field)->LocalPosition().x;
    // Moves the caret away, so that the tap alone can bring it back to the measured place.
    press({Key::END});
    tap(field, behindThree);
    Write("-");
    EXPECT_EQ(written(field), "Ở q-uán!!");
    press({Key::BACKSPACE, Key::END});

    Write(" A long text, which no field shows as a whole");
    EXPECT_TRUE(isCaretInView(field));
    press({Key::HOME});
    EXPECT_TRUE(isCaretInView(field));
    // The view has gone back to the beginning with HOME, so the left edge means the start of the
    // text again.
    tap(field, -100);
    Write("-");
    EXPECT_TRUE(written(field).starts_with("-Ở"));
  }
  Press("letter");
  for (int line = 0; line < 9; ++line) Write("Line\n");
  EXPECT_TRUE(isCaretInView("letter"));
  // The caret stands on the empty line after the ninth "Line". LEFT steps back over the line
  // break, and HOME goes to the start of that line only, not of the text.
  press({Key::LEFT, Key::HOME});
  Write("Last ");
  EXPECT_TRUE(written("letter").ends_with("\nLast Line\n"));
  SavePicture("fields");
}

// A column of buttons, and in it a row that runs across.
class ListTest : public EngineTest {
 protected:
  // The content is 6000 high in a view of 600, and at -2700 its top meets the top of the view
  // (-2700 + 3000 = 300). The button fills all of it, so a touch beside the row lands on the
  // button. The row sits at 2700 - 2700 = 0, the middle of the view.
  ListTest() {
    Instantiate(Template::Parse("List.xml", R"(
      <Canvas>
        <ScrollView size="600 600">
          <Image name="content" size="600 6000" pos="0 -2700">
            <Button label="buy" size="600 6000"><also.Image/></Button>
            <ScrollView label="row" pos="0 2700" size="600 100" horizontal="true" vertical="false">
              <Image name="content" label="gifts" size="2000 100" pos="700 0"/>
            </ScrollView>
          </Image>
        </ScrollView>
      </Canvas>)"));
    // The inner content bears the label "gifts", so this name finds the outer one, which is what
    // Place() measures.
    list = Find("content");
    Find("buy")->GetComponent<Button>()->onClick.Add([this] { ++clicks; });
  }
  // Runs a frame after each event, so the list sees a pull as steps over time and can gain speed
  // from it.
  static void Touch(std::int32_t finger, Vector2 pixel, bool down = true) {
    Input::PushPointer(finger, pixel, down);
    Frame();
  }
  static void Tap() {
    // Height 300 is 60 away from the middle of a 720 high screen, past the row's half height of
    // 50, so the tap meets the button.
    Touch(0, {640, 300});
    Touch(0, {640, 300}, false);
  }
  float Place() const { return list->AnchoredPosition().y; }

  GameObject* list = nullptr;
  int clicks = 0;
};

TEST_F(ListTest, ATouchStopsAListThatRunsAndPressesNothing) {
  // Moves 100 in each frame, so the list is still fast when the finger lifts and runs on by
  // itself.
  for (const float y : {200.0f, 300.0f, 400.0f}) Touch(0, {640, y});
  Touch(0, {640, 400}, false);
  const float before = Place();
  Wait(0.1);
  EXPECT_GT(Place(), before + 20);
  // This touch is spent on stopping the list. Its release must not click the button below, while
  // the tap on the resting list afterwards does.
  Touch(0, {640, 300});
  const float stopped = Place();
  Wait(0.1);
  Touch(0, {640, 300}, false);
  EXPECT_EQ(Place(), stopped);
  EXPECT_EQ(clicks, 0);
  Tap();
  EXPECT_EQ(clicks, 1);
}

TEST_F(ListTest, OfTwoFingersOneMovesTheListAndTheOtherGoesOn) {
  const float start = Place();
  for (const std::int32_t finger : {0, 1}) Touch(finger, {640, 200});
  for (const float y : {250.0f, 300.0f})
    for (const std::int32_t finger : {0, 1}) Touch(finger, {640, y});
  // Both fingers went from 200 to 300, but the list follows one of them: it moves by 100, not by
  // 200.
  EXPECT_EQ(Place(), start + 100);
  // The finger that led is gone. The other takes over from where it stands, so its way from 300 to
  // 350 adds about 50 and the list does not jump.
  Touch(0, {640, 300}, false);
  const float before = Place();
  for (const float y : {320.0f, 350.0f}) Touch(1, {640, y});
  EXPECT_NEAR(Place(), before + 50, 30);  // it runs on a little between the two
  Touch(1, {640, 350}, false);
  EXPECT_EQ(clicks, 0);
}

TEST_F(ListTest, ARowLeavesAPullAlongTheListToIt) {
  const GameObject* row = Find("gifts");
  const float place = Place(), across = row->AnchoredPosition().x;
  // The pull goes 20 across and 100 along the list, so the row, which runs across, passes it on
  // and stays where it is.
  Drag("row", {20, 100});
  EXPECT_GT(Place(), place + 90);
  EXPECT_EQ(row->AnchoredPosition().x, across);
  // The list runs on after a pull, and a touch on a running list would be spent on stopping it.
  Wait(3);
  Drag("row", {-100, 20});
  EXPECT_LT(row->AnchoredPosition().x, across - 90);
}

TEST_F(ListTest, APressEndsWithTheWindowsFocusAndIsNoClick) {
  Touch(0, {640, 300});
  // No release is ever pushed for this finger, so the loss of focus alone has to end the press.
  // The tap below shows that nothing of it remains.
  Input::PushFocusLost();
  Frame();
  EXPECT_FALSE(Input::IsPointerHeld());
  EXPECT_FALSE(Find("buy")->GetComponent<Button>()->IsPressed());
  EXPECT_EQ(clicks, 0);
  Tap();
  EXPECT_EQ(clicks, 1);
}

// Listeners may create objects while the frame is still telling others, here 10 new lists for each
// of the three. The new ones have no listener, so told ends at 3.
TEST_F(EngineTest, AScrollEventMayFillTheScreenAnew) {
  const auto list = Template::Parse("List.xml", R"(
    <Canvas><ScrollView size="100 100"><Object name="content" size="100 500"/></ScrollView></Canvas>)");
  int told = 0;
  for (int i = 0; i < 3; ++i)
    Instantiate(list)->GetComponentInChildren<ScrollView>()->onValueChanged.Add([&](Vector2) {
      ++told;
      for (int more = 0; more < 10; ++more) Instantiate(list);
      Input::IsPointerOverUi();  // looks at the new ones
    });
  Frame();
  EXPECT_EQ(told, 3);
}

// A window 1200 wide keeps its close button on a tablet's screen, too.
TEST_F(EngineTest, ScreensOfAnyShapeShowTheWholeCanvas) {
  const Canvas* canvas = GameObject::New("canvas")->AddComponent<Canvas>();
  // Kept to be restored at the end, since the size outlives the world.
  const Vector2 before = Screen::Size();
  // The scale is the smaller of 960 / 1280 = 0.75 and 720 / 720 = 1, so the canvas measures 960 /
  // 0.75 by 720 / 0.75. For 2400 by 1080 it is 1080 / 720 = 1.5, which gives 1600 by 720.
  Screen::SetSize({960, 720});
  EXPECT_EQ(canvas->Size(), (Vector2{1280, 960}));
  Screen::SetSize({2400, 1080});
  EXPECT_EQ(canvas->Size(), (Vector2{1600, 720}));
  // So does one that nothing is left on.
  GameObject::New("image", &canvas->gameObject())->AddComponent<Image>();
  Frame();
  // Removes the canvas and its image before the size changes; canvas must not be used from here
  // on.
  World::Reset();
  Screen::SetSize(before);
  Frame();
}

// A chip without room for textures.
struct FullChip : Renderer {
  Vector2 Size() const override { return {1280, 720}; }
  bool InMemory() const override { return false; }
  void Begin(const Color&) override {}
  void Draw(const Quad& quad, const SDL_Rect&) override {
    // Load throws for whatever it is given, so a quad that still gets here must do without a
    // picture.
    EXPECT_FALSE(quad.patch);
    ++drawn;
  }
  void End() override {}
  Surface Capture() const override { return nullptr; }
  void Load(Patch&, Surface) override { throw std::runtime_error("no texture"); }
  int drawn = 0;
};

TEST_F(EngineTest, APictureWithoutATextureIsMissingAlone) {
  Instantiate(Template::Parse("Scene.xml", R"(
    <Canvas><Image style="star"/><Text text="Shop"/><Image size="90 90" color="#FF0000"/></Canvas>)"));
  auto chip = std::make_unique<FullChip>();
  // Taken before the chip is handed over. The object stays at its address when the pointer is
  // moved, so the counter can be read as long as the chip is in use.
  const int& drawn = chip->drawn;
  Renderer::Use(std::move(chip));
  for (int frame = 1; frame < 4; ++frame) {
    Screen::Draw();
    // The star and the text need textures and are left out. The plain red image still gives one
    // quad per frame, so the count equals the frame's number.
    EXPECT_EQ(drawn, frame);
  }
  // Takes the chip out of use, or later tests would draw on it.
  Renderer::Use(nullptr);
  EXPECT_EQ(Logged().back(), "no texture");
}

// Khmer is written without spaces.
TEST_F(EngineTest, KhmerBreaksBetweenWords) {
  const std::string first = "ជ្រើសរើស", second = "សត្វ", third = "ចិញ្ចឹម";
  Writing writing;
  writing.text = first + second + third;
  // Gives the caret's place behind a beginning of the text, counted in bytes. It reads writing
  // anew at each call, so the width set below changes its answers.
  const auto place = [&](const std::string& before) {
    return Typeset::Of(writing).Caret(static_cast<int>(before.size()));
  };
  // Leaves room for the first two words and a piece of the third. A break in the middle of a word
  // would fit more, but the third has to move down whole and start at x = 0.
  writing.width = place(first + second + "ចិ").x;
  EXPECT_EQ(Typeset::Of(writing).Lines(), 2);
  EXPECT_EQ(place(first + second).x, 0);
  EXPECT_GT(place(first + second).y, place(first).y);
}

// Returns the bytes of a freshly saved picture. Calls may share one file, as each result is read
// before the next call writes over it.
std::optional<std::string> Drawn(const std::string& file) {
  Screen::Draw();
  EXPECT_TRUE(Screen::SavePicture(file));
  return ReadFile(file);
}

// A frame is drawn only where it differs from the last one.
TEST_F(EngineTest, WhatMovesLeavesNoTrace) {
  Instantiate(Template::Parse("Scene.xml", R"(
    <Canvas>
      <Image size="600 400" style="window"/>
      <Text size="300 60" style="title" text="Shop"/>
      <Image label="first" size="90 90" color="#FF000080"/>
      <Image label="second" style="star" pos="40 20"/>
      <Image size="200 120" color="#0000FF80"/>
      <RectMask size="500 200" pos="30.3 -200">
        <Object label="list" size="100 100">
          <Image style="cell" size="80.5 80"><Text size="80 40" style="caption" text="12"/></Image>
          <Image style="star" pos="90 60" rotation="20"/>
          <Image style="cell" size="80 80" pos="-120 -110"/>
        </Object>
      </RectMask>
    </Canvas>)"));
  const std::string file = NewFolder() + "/screen.png";
  Screen::OpenHidden({1280, 720});
  Screen::Draw();
  GameObject *first = FindObject("first"), *second = FindObject("second");
  // Odd fractions put edges between pixels, and at 70 the first image is switched off for one
  // frame, so its old place has to be filled again.
  for (const float way : {20.5f, 70.0f, 31.25f}) {
    first->SetAnchoredPosition({way, -way});
    FindObject("list")->SetAnchoredPosition({-way / 3, way});
    first->SetActive(way != 70);
    second->SetLocalRotation(way);
    Screen::Draw();
  }
  const auto moved = Drawn(file);
  // Opening the screen anew leaves no last frame to build on, so this picture is drawn as a whole.
  Screen::OpenHidden({1280, 720});
  // Compared inside EXPECT_TRUE, since EXPECT_EQ would print the bytes of both pictures on a
  // failure.
  EXPECT_TRUE(moved == Drawn(file));

  // Between two pixels it is as sharp as on one.
  second->SetLocalRotation(0);
  second->SetAnchoredPosition({40, 20});
  second->SetSizeDelta({90.4f, 90.4f});
  const auto sharp = Drawn(file);
  second->SetAnchoredPosition({40.3f, 20.3f});
  EXPECT_TRUE(sharp == Drawn(file));
}

TEST_F(EngineTest, APictureTooLargeToBeDrawnIsStretched) {
  Instantiate(Template::Parse("Scene.xml", R"(
    <Canvas>
      <Image size="1280 720" color="#0000FF"/>
      <Image size="8000 8000" pos="3300 0" sprite="Look/keyhole"/>
    </Canvas>)"));
  Screen::OpenHidden({1280, 720});
  Screen::Draw();
  const Surface seen = Renderer::Get()->Capture();
  const auto blue = [&](int x, int y) {
    // A row begins at y times the stride, and a pixel has four bytes. On a little-endian machine
    // the first of them is blue.
    return cairo_image_surface_get_data(
        seen.get())[y * cairo_image_surface_get_stride(seen.get()) + 4 * x];
  };
  // The sprite spans -700 to 7300 on a canvas from -640 to 640. Pixel 20 lies 80 from its left
  // edge and is covered, while pixel 1200 lies 1260 inside, where the blue shows through.
  EXPECT_EQ(blue(1200, 360), 255);
  EXPECT_EQ(blue(20, 360), 0);
}

TEST_F(EngineTest, WhatIsTurnedOnItsEdgeOrHasNoLookIsNotSeen) {
  Instantiate(Template::Parse("Scene.xml", R"(
    <Canvas>
      <Image label="card" size="200 300" style="window">
        <Text size="180 60" style="title" text="Shop"/>
      </Image>
      <Image label="late" size="90 90"/>
    </Canvas>)"));
  const std::string file = NewFolder() + "/screen.png";
  Screen::OpenHidden({1280, 720});
  // With no width left, neither the card nor the text on it may leave a pixel. "late" has neither
  // colour nor sprite, so switching both off must change nothing.
  FindObject("card")->SetLocalScale({0, 1});
  Screen::Draw();
  const auto turned = Drawn(file);
  for (const char* object : {"card", "late"}) FindObject(object)->SetActive(false);
  EXPECT_TRUE(turned == Drawn(file));
}

// Pictures that come near or change their size are drawn on another thread, to the same pixels.
TEST_F(EngineTest, WhereTheCameraComesFromLeavesNoTrace) {
  Instantiate(Template::Parse("Scene.xml", R"(
    <Object>
      <Camera/>
      <SpriteRenderer sprite="Look/rays"/>
      <SpriteRenderer sprite="Look/star" pos="3 1"/>
      <SpriteRenderer sprite="Look/arrow" pos="11 2" flipX="true"/>
    </Object>)"));
  const auto look = [](float x, float size) {
    Camera::Main()->gameObject().SetPosition({x, 0});
    Camera::Main()->orthographicSize = size;
    Screen::Draw();
  };
  const std::string file = NewFolder() + "/screen.png";
  Screen::OpenHidden({1280, 720});
  look(4, 5);
  const auto still = Drawn(file);
  for (const float size : {7, 7}) look(0, size);

  Screen::OpenHidden({1280, 720});
  for (const float size : {7, 7, 4, 4}) look(0, size);
  look(4, 5);
  // Each round draws a new frame, which can take up pictures finished meanwhile. The sleeps add up
  // to five seconds at most, and the check below decides if they ran out.
  for (int i = 0; i < 500 && Drawn(file) != still; ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  EXPECT_TRUE(Drawn(file) == still);
}

}  // namespace
}  // namespace engine
