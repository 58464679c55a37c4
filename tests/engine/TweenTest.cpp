/*
 * Checks the easing curves and the tweens that move, turn, scale and shake an object over time.
 * Each test starts tweens on the fixture's object, lets time pass with Wait and compares the
 * object's state midway and at the end. Linear easing is set where a midway value is compared, so
 * that it follows from the elapsed share of time.
 */
#include "engine/Tween.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

class TweenTest : public EngineTest {
 protected:
  GameObject* object = GameObject::New("object");
};

TEST_F(TweenTest, CurvesBeginAtZeroAndEndAtOne) {
  for (const EnumName& ease : EnumNames<Ease>::All()) {
    EXPECT_NEAR(Evaluate(static_cast<Ease>(ease.value), 0), 0, 1e-3) << ease.name;
    EXPECT_NEAR(Evaluate(static_cast<Ease>(ease.value), 1), 1, 1e-3) << ease.name;
  }
  // Points worked out by hand, for example OUT_QUAD: 1 - 0.5 * 0.5 = 0.75, and OUT_CIRC: sqrt(1 -
  // 0.6 * 0.6) = 0.8.
  const std::tuple<Ease, float, float> cases[] = {
      {Ease::OUT_QUAD, 0.5f, 0.75f},       {Ease::IN_CUBIC, 0.5f, 0.125f},
      {Ease::IN_OUT_QUAD, 0.25f, 0.125f},  {Ease::OUT_CIRC, 0.4f, 0.8f},
      {Ease::OUT_BACK, 0.58f, 1.1f},       {Ease::IN_OUT_BACK, 0.25f, -0.0996f},
      {Ease::OUT_BOUNCE, 0.5f, 0.765625f}, {Ease::OUT_ELASTIC, 0.1f, 1.25f},
  };
  for (const auto& [ease, t, value] : cases) EXPECT_NEAR(Evaluate(ease, t), value, 1e-3) << t;
}

TEST_F(TweenTest, ReadsItsStartWhenTheDelayIsOverAndEndsExactly) {
  int done = 0;
  MoveTo(object, {100, 0.1f}, 0.5f).SetDelay(0.5f).SetEase(Ease::LINEAR).OnDone([&] { ++done; });
  // Moved during the delay: halfway from 50 to 100 is 75, while a start read at creation would
  // give 50.
  object->SetPosition({50, 0});
  Wait(0.5);
  EXPECT_FLOAT_EQ(object->Position().x, 50);
  Wait(0.25);
  EXPECT_NEAR(object->Position().x, 75, 0.1);
  EXPECT_EQ(done, 0);
  Wait(0.25);
  EXPECT_EQ(object->Position(), (Vector2{100, 0.1f}));
  Wait(1);
  EXPECT_EQ(done, 1);
}

TEST_F(TweenTest, EndsSilentlyWithItsTargetOrWhenKilled) {
  bool done = false;
  const auto tell = [&] { done = true; };
  auto* owner = object->AddComponent<Component>();
  const auto set = [](float) {};
  const Tween own = ScaleTo(object, {2, 2}, 0.1f).OnDone(tell);
  const Tween ofPart = ValueTo(owner, 0, 1, 0.1f, set).OnDone(tell);
  // Ends the tweens of the object itself, not those of its components.
  KillTweens(object);
  EXPECT_FALSE(own.IsRunning());
  EXPECT_TRUE(ofPart.IsRunning());
  // The setter destroys the tween's own target, after which OnDone must stay silent.
  ValueTo(object, 0, 1, 0, [this](float) { Destroy(object); }).OnDone(tell);
  Wait(1);
  EXPECT_FALSE(done);
  EXPECT_EQ(Logged(), std::vector<std::string>());
}

TEST_F(TweenTest, AnErrorEndsIt) {
  int calls = 0;
  const Tween tween = ValueTo(object, 0, 1, 0.1f, [&](float) {
    ++calls;
    throw std::runtime_error("broken");
  });
  Wait(1);
  EXPECT_EQ(calls, 1);
  EXPECT_FALSE(tween.IsRunning());
  EXPECT_EQ(Logged(), std::vector<std::string>{"broken"});
}

TEST_F(TweenTest, TurnsTheShortWayOrTheWholeAngle) {
  object->SetLocalRotation(350);
  RotateTo(object, 10, 1).SetEase(Ease::LINEAR);
  Wait(0.25);
  // The short way leads from -10, the same angle as 350, up to 10; a quarter of these 20 degrees
  // gives -5.
  EXPECT_NEAR(object->LocalRotation(), -5, 0.1);
  Wait(0.75);
  EXPECT_EQ(object->LocalRotation(), 10);
  RotateBy(object, -720, 1).SetEase(Ease::LINEAR);
  Wait(0.5);
  // RotateBy keeps full turns: half of -720 from 10 is -350.
  EXPECT_NEAR(object->LocalRotation(), -350, 0.1);
}

TEST_F(TweenTest, FollowsACurveAndComesBackFromAShake) {
  MoveAlong(object, {{50, 50}, {100, 0}}, 1).SetEase(Ease::LINEAR);
  Wait(0.5);
  // The curve passes through its middle point.
  EXPECT_NEAR(object->Position().x, 50, 0.5);
  EXPECT_NEAR(object->Position().y, 50, 0.5);
  Wait(0.5);
  EXPECT_EQ(object->Position(), (Vector2{100, 0}));
  Shake(object, 0.4f, 0.7f, 15, 90);
  Wait(0.1);
  EXPECT_NE(object->Position(), (Vector2{100, 0}));
  EXPECT_LT((object->Position() - Vector2{100, 0}).Length(), 0.7f);
  Wait(0.3);
  EXPECT_EQ(object->Position(), (Vector2{100, 0}));
}

}  // namespace
}  // namespace engine
