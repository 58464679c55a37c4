// Parts that a template puts to use by itself: touches, motions, registries, the developers' log.
#include "engine/Input.h"
#include "engine/Template.h"
#include "shell/SimulatorConsole.h"
#include "shell/TemplateHolders.h"
#include "shell/UITouchDetector.h"
#include "shell/UITween.h"
#include "tests/support/ScreenTest.h"

namespace {

class TemplatePartsTest : public ScreenTest {
 protected:
  // Parses the template, expects no complaints from its check, and puts the result under the
  // canvas.
  static GameObject* Make(std::string_view xml) {
    const auto source = Template::Parse("Sample.xml", xml);
    EXPECT_EQ(source->Check(), std::vector<std::string>());
    return Instantiate(source, FindObject("Canvas"));
  }
};

TEST_F(TemplatePartsTest, ATouchIsAClickWhileItIsShortAndADragTellsItsWay) {
  GameObject* card = Make(R"(<Image size="100 100"><also.UITouchDetector/></Image>)");
  auto* detector = card->GetComponent<UITouchDetector>();
  int clicks = 0;
  Vector2 way, drop;
  detector->itemClickCb = [&] { ++clicks; };
  detector->itemDragCb = [&](Vector2 step) { way += step; };
  detector->itemDropCb = [&](Vector2 place) { drop = place; };
  const Vector2 centre = Screen::FromCanvas({0, 0});
  // Takes a place in canvas units from the centre, turns it into screen pixels, and lets one frame
  // of the given length pass.
  const auto touch = [&](Vector2 place, bool down, float seconds) {
    Input::PushPointer(0, centre + place * Screen::Scale(), down);
    Frame(seconds);
  };
  touch({}, true, 0.01f);
  // Held for 0.29 seconds this is a click; 0.31 below is too long.
  touch({}, false, 0.29f);
  EXPECT_EQ(clicks, 1);
  touch({}, true, 0.01f);
  touch({}, false, 0.31f);
  EXPECT_EQ(clicks, 1);

  touch({}, true, 0.01f);
  touch({20, 0}, true, 0.01f);  // here the drag begins
  touch({50, 10}, true, 0.01f);
  touch({120, -30}, true, 0.01f);
  touch({120, -30}, false, 0.01f);
  EXPECT_EQ(clicks, 2);
  // The way counts from where the drag began, at x = 20: steps of 30 and 70 make 100, while the
  // drop reports the place itself, 120. The touch was short, so its release also counted as a
  // click.
  EXPECT_NEAR(way.x, 100, 0.1);
  EXPECT_NEAR(way.y, -30, 0.1);
  EXPECT_NEAR(drop.x, 120, 0.1);
}

TEST_F(TemplatePartsTest, AMotionHoldsItsStartThroughItsDelayAndEndsOnce) {
  GameObject* panel = Make(R"(
    <CanvasGroup>
      <also.UIFade delay="1"/>
      <also.UITransition/>
      <Object name="hideMotion" label="Hide" rotation="-90"><also.UIRotate startState="30"/></Object>
    </CanvasGroup>)");
  auto* group = panel->GetComponent<CanvasGroup>();
  int ends = 0;
  panel->GetComponent<UIFade>()->DoMotion([&] { ++ends; });
  // The start state applies at once, not when the delay is over; otherwise the panel would flash
  // up for a second first.
  EXPECT_EQ(group->Alpha(), 0);
  Wait(0.95);
  EXPECT_EQ(group->Alpha(), 0);
  Wait(0.6);
  EXPECT_EQ(group->Alpha(), 1);
  // Waits well past the end, to show that the callback does not come again.
  Wait(1);
  EXPECT_EQ(ends, 1);

  GameObject* turned = panel->Child(0);
  auto* rotation = turned->GetComponent<UIRotate>();
  rotation->FinishToTarget();  // -90 reads as 270
  auto* transition = panel->GetComponent<UITransition>();
  transition->DoShow([&] { ++ends; });  // there is no such motion
  EXPECT_EQ(turned->LocalRotation(), 30);
  rotation->SetToFinishState();
  EXPECT_EQ(turned->LocalRotation(), 270);
  transition->DoHide([&] { ++ends; });
  Wait(1);
  // The count stood at 1 after the fade, so only one of the two callbacks given to the transition
  // has run.
  EXPECT_EQ(ends, 2);
}

TEST_F(TemplatePartsTest, APanelMovesBeforeItWasEverActive) {
  GameObject* panel = Make(R"(<CanvasGroup active="false"><also.UIFade/></CanvasGroup>)");
  int ends = 0;
  // The panel is still inactive here. The motion must be kept until the activation below and then
  // run to its end.
  panel->GetComponent<UIFade>()->DoMotion([&] { ++ends; });
  panel->SetActive(true);
  EXPECT_EQ(panel->GetComponent<CanvasGroup>()->Alpha(), 0);
  Wait(0.6);
  EXPECT_EQ(ends, 1);
}

TEST_F(TemplatePartsTest, ABackgroundCoversTheCanvasThatItFinds) {
  const auto picture = Template::Parse(
      "Sample.xml", R"(<Image size="1000 500"><also.ZURAZevo.BackgroundScaler/></Image>)");
  // Made without a parent, so the scaler has to look for the canvas itself.
  const GameObject* background = Instantiate(picture);
  // The larger ratio wins, so that no edge stays bare: 1280/1000 is 1.28 and 720/500 is 1.44; at a
  // height of 1080, 1080/500 gives 2.16.
  for (const auto& [screen, scale] :
       {std::pair(Vector2{1280, 720}, 1.44f), {{1280, 1080}, 2.16f}}) {
    Screen::SetSize(screen);
    Frame();
    EXPECT_FLOAT_EQ(background->LocalScale().x, scale);
  }
  // Without a canvas the picture keeps its scale of 1 and an error is logged.
  Destroy(FindObject("Canvas"));
  Frame();
  background = Instantiate(picture);
  Frame();
  EXPECT_EQ(background->LocalScale().x, 1);
  EXPECT_EQ(Logged(LogLevel::ERROR).back(), "------ ERROR - Not found canvas!!!");
}

TEST_F(TemplatePartsTest, EachActivationCallsWhatTheTemplateBinds) {
  GameObject* panel = Make(R"(
    <GOStateEvent enable="SetAlpha 0.5"><also.CanvasGroup/></GOStateEvent>)");
  auto* group = panel->GetComponent<CanvasGroup>();
  // Being created active already counts as an activation. Switching the panel off below calls
  // nothing, so the 1 stays until it is switched on again.
  EXPECT_EQ(group->Alpha(), 0.5f);
  group->SetAlpha(1);
  panel->SetActive(false);
  EXPECT_EQ(group->Alpha(), 1);
  panel->SetActive(true);
  EXPECT_EQ(group->Alpha(), 0.5f);
}

TEST_F(TemplatePartsTest, ATemplateStartsItsOwnTransition) {
  GameObject* panel = Make(R"(
    <UITransition><CanvasGroup name="showMotion"><also.UIFade/></CanvasGroup>
      <GOStateEvent enable="DoShow"/></UITransition>)");
  const auto* group = panel->GetComponentInChildren<CanvasGroup>();
  // The child's event has called DoShow on the transition above it while the template was being
  // set up, so the fade already holds its start.
  EXPECT_EQ(group->Alpha(), 0);
  Wait(0.6);
  EXPECT_EQ(group->Alpha(), 1);
}

TEST_F(TemplatePartsTest, ARegistryFindsObjectsByName) {
  // Names and objects pair up by position: Title with TxtTitle, Icon with Picture, the second
  // Title with TxtSecond. Missing has no object left.
  auto* holder = Make(R"(
    <ComponentHolder names="Title Icon Title Missing">
      <Text name="objects" label="TxtTitle" text="A"/>
      <Object name="objects" label="Picture"/>
      <Text name="objects" label="TxtSecond" text="B"/>
    </ComponentHolder>)")
                     ->GetComponent<ComponentHolder>();
  // Under a repeated name the first object answers; GetGameObjects returns both.
  EXPECT_EQ(holder->GetItemComponent<Text>("Title")->GetText(), "A");
  EXPECT_EQ(Size(holder->GetGameObjects("Title")), 2);
  EXPECT_EQ(holder->GetItemComponent("Icon", "Text"), nullptr);
  EXPECT_EQ(holder->GetItemComponent("Missing", "Text"), nullptr);
  EXPECT_EQ(Size(holder->GetAllGameObject()), 3);
  Log::Clear();
  holder->PrintOut();
  EXPECT_EQ(Logged(LogLevel::INFORMATION).back(),
            "------ All components: 4\nTitle : TxtTitle\nIcon : Picture\nTitle : TxtSecond\n"
            "Missing : (NULL)");
}

class ConsoleTest : public ScreenTest {
 protected:
  // Reads the lines from the objects on the screen, in their order there, not from the log itself.
  static std::vector<std::string> Entries() {
    std::vector<std::string> texts;
    for (const GameObject* entry : Find("m_TfTextLogContainer")->Children())
      texts.push_back(entry->GetComponent<Text>()->GetText());
    return texts;
  }
};

TEST_F(ConsoleTest, ShowsTheLogUntilItIsClosed) {
  SimulatorConsole::ShowScreenConsole();
  // The second call must not open another console: one press on Close at the end has to leave
  // none.
  SimulatorConsole::ShowScreenConsole();
  Frame();
  Log::Exception("What", "Where");
  Log::Warning("Not of interest");
  Frame();
  ASSERT_EQ(Entries().size(), 3u);  // its own size comes first
  // The exception comes last, with the place before the message; the warning after it has left no
  // entry.
  EXPECT_EQ(Entries()[2], "=================\nWhere\nWhat");
  // The console and its lines outlast a change of scene.
  EnterScene("Other");
  EXPECT_GE(Entries().size(), 3u);

  // Logging goes on while the console is stopped, but after Cont and Clear only what is logged
  // later may show.
  Press("Stop");
  Log::Info("Lost");
  Frame();
  Press("Cont");
  Press("Clear");
  Log::Info("Kept");
  Frame();
  EXPECT_EQ(Entries(), std::vector<std::string>{"Kept"});
  Log::Info("A line that is longer than the screen is wide: " + std::string(150, 'm') + " end");
  // Enough lines to overflow the view, so that the position below shows whether the list has
  // followed the newest one to its lower end.
  for (int line = 0; line < 30; ++line) Log::Info("Line " + Decimal(line));
  Wait(0.1);
  SavePicture("console");
  EXPECT_LT(FindComponent<ScrollView>()->NormalizedPosition().y, 0.01);
  Press("Close");
  Frame();
  EXPECT_FALSE(FindComponent<SimulatorConsole>());
  Logged();
}

}  // namespace
