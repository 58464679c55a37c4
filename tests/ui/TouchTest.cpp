// Taps, holds and drags.
#include "engine/Controls.h"
#include "engine/Physics.h"
#include "engine/Template.h"
#include "tests/support/ScreenTest.h"
#include "ui/ClickControls.h"
#include "ui/DragDropBehavior.h"
#include "ui/ScreenTouchIndicator.h"

namespace {

// Notes taps and drops apart, so a test can tell which of the two a press became.
class Card : public DragDropBehavior {
 public:
  void OnItemClick() override { ++clicks; }
  void OnItemDrop(Vector2 place) override { drop = place; }
  int clicks = 0;
  Vector2 drop;
  DESCRIBE(Card, DragDropBehavior)
};

class TouchTest : public EngineTest {
 protected:
  // The member canvas is built before this body runs, so it can be used here.
  TouchTest() { canvas->AddComponent<Canvas>(); }
  template <class T>
  T& Make(std::string_view xml) {
    GameObject* made = Instantiate(Template::Parse("Template", xml), canvas);
    Frame();
    return *made->GetComponent<T>();
  }
  // Each call runs a frame, so a press, a move and a release are seen as separate steps.
  static void Point(Vector2 place, bool down) {
    Input::PushPointer(0, Screen::FromCanvas(place), down);
    Frame();
  }
  GameObject* canvas = GameObject::New("Canvas");
};

TEST_F(TouchTest, ACardIsTappedWithin20UnitsAndMovedWhenItMayBe) {
  auto& card = Make<Card>(R"(<Card size="100 100"><also.Image/></Card>)");
  // A way of 19 units still counts as a tap and 20.1 is too far, so two presses give one click.
  for (const float way : {19.0f, 20.1f}) {
    Point({0, 0}, true);
    Point({way, 0}, false);
  }
  EXPECT_EQ(card.clicks, 1);
  EXPECT_EQ(card.gameObject().AnchoredPosition(), Vector2());

  auto& loose = Make<Card>(R"(<Card size="100 100" m_EnableDragDrop="true"><also.Image/></Card>)");
  Point({0, 0}, true);
  // This move starts the drag and is not part of the distance. The card then goes from 15 to 115
  // and from 0 to 40, which gives the drop at (100, 40).
  Point({15, 0}, true);
  Point({115, 40}, true);
  Point({115, 40}, false);
  EXPECT_EQ(loose.drop, Vector2(100, 40));
  EXPECT_EQ(loose.clicks, 0);
}

TEST_F(TouchTest, AHoldIsToldOnceAndLeavesNoTap) {
  auto& control = Make<OnClickControl>(
      R"(<OnClickControl size="100 100"><also.Button/><also.Image/></OnClickControl>)");
  std::string story;
  control.m_OnSortClick.Add([&] { story += "tap "; });
  control.m_OnLongClick.Add([&] { story += "hold "; });
  const auto press = [&](double seconds, Vector2 end = {}) {
    Point({0, 0}, true);
    Wait(seconds);
    Point(end, false);
    // The exchange empties the story, so each press reports just its own events.
    return std::exchange(story, "");
  };
  EXPECT_EQ(press(0.5), "tap ");
  // The release is far outside the control, which is 100 units wide, and still counts as a tap.
  EXPECT_EQ(press(0.5, {300, 0}), "tap ");
  // The release after a hold must not add a tap, or the story would read "hold tap ".
  EXPECT_EQ(press(2), "hold ");
  control.GetComponent<Button>()->SetInteractable(false);
  // Both presses must stay silent, so it doesn't matter which of them C++ runs first.
  EXPECT_EQ(press(0.5) + press(2), "");
}

TEST_F(TouchTest, AThingInTheWorldIsTappedWhereNothingCoversIt) {
  GameObject::New("Camera")->AddComponent<Camera>();
  GameObject* thing = GameObject::New("Thing");
  thing->AddComponent<BoxCollider>();
  int taps = 0;
  thing->AddComponent<EventCollider2D>()->OnClickCB([&] { ++taps; });
  Frame();
  const auto tap = [](Vector2 place) {
    Point(place, true);
    Point(place, false);
  };
  tap({0, 0});
  // This place lies beside the collider, so only the first tap counts.
  tap({300, 0});
  EXPECT_EQ(taps, 1);
  auto& cover = Make<Button>(R"(<Button size="50 50"><also.Image/></Button>)");
  tap({0, 0});
  EXPECT_EQ(taps, 1);
  // The cover removes itself when clicked. The same tap must not go on to the thing behind it, so
  // taps stays at 1.
  cover.onClick.Add([&] { Destroy(&cover.gameObject()); });
  Input::PushPointer(0, Screen::FromCanvas({0, 0}), true);  // pressed and released in one frame
  Point({0, 0}, false);
  EXPECT_EQ(taps, 1);
}

TEST_F(TouchTest, SparksAreUsedAgain) {
  const auto indicator = ScreenTouchIndicator::GetInstance();
  EXPECT_EQ(indicator, ScreenTouchIndicator::GetInstance());
  Frame();
  const auto tap = [] {
    Point({50, 50}, true);
    Point({50, 50}, false);
  };
  tap();
  // Without an object named CameraTouchEffect a tap makes no spark.
  EXPECT_EQ(indicator->gameObject().ChildCount(), 0);
  GameObject::New("CameraTouchEffect");
  // The taps follow each other so fast that no earlier spark is free yet, and each needs a new
  // one.
  for (int i = 0; i < 3; ++i) tap();
  EXPECT_EQ(indicator->gameObject().ChildCount(), 3);
  // By now a spark has ended, so the next tap takes it again and the count stays at 3.
  Wait(0.8);
  tap();
  EXPECT_EQ(indicator->gameObject().ChildCount(), 3);
  EXPECT_EQ(indicator->gameObject().Child(0)->AnchoredPosition(), Vector2(50, 50));
}

}  // namespace
