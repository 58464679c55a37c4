/*
 * Tests how SkeletonObject finds the figure of a key, plays its animations and hides when a play
 * that ends is over. The fixture puts small rigs under the paths the display looks in and counts
 * the calls of its callback in told. A figure must be loaded before anything can be played. The
 * waits follow from the rig, where Open lasts 1 s and Loop 0.5 s.
 */
#include "engine/Template.h"
#include "tests/support/EngineTest.h"
#include "ui/items/SkeletonObject.h"

namespace {

using Texts = std::vector<std::string>;

class SkeletonObjectTest : public EngineTest {
 protected:
  SkeletonObjectTest() {
    // Figure 95 lies in both packs, which shows that _Pack2 goes first; 96 is found only as a pet
    // in _Pack.
    Put("_QVEX/_Pack2/Monster/95/95_SkeletonData");
    Put("_QVEX/_Pack/Monster/95/95_SkeletonData");
    Put("_QVEX/_Pack/Pet/96/96_SkeletonData");
    display.m_OnDisapperCb = [this] { ++told; };
  }
  static void Put(std::string_view path) {
    const auto rig = Resources::Decode(SkeletonData::StaticType(), "figure.rig",
                                       R"(<rig height="50"><body/>
        <animation name="Open" seconds="1"/><animation name="Loop" seconds="0.5"/></rig>)");
    Resources::Put(path, std::static_pointer_cast<SkeletonData>(rig), SkeletonData::StaticType());
  }
  const std::string& Shown() const { return graphic.player.Data()->path; }
  bool IsVisible() const { return graphic.IsActive(); }

  // Members are built in the order of declaration, so made has to stand before the two references
  // taken from it.
  GameObject* made = Instantiate(Template::Parse("Display", R"(<SkeletonObject>
      <SkeletonGraphic name="m_SkeletonGraphic m_GoMesh" size="100 100"/></SkeletonObject>)"));
  SkeletonObject& display = *made->GetComponent<SkeletonObject>();
  SkeletonGraphic& graphic = *made->GetComponentInChildren<SkeletonGraphic>();
  int told = 0;
};

TEST_F(SkeletonObjectTest, FindsTheFigureOfAKey) {
  display.LoadSkeletonMonsterAndPet(95, 1);
  EXPECT_EQ(Shown(), "_QVEX/_Pack2/Monster/95/95_SkeletonData");
  display.LoadSkeletonMonsterAndPet(96, 2);
  EXPECT_EQ(Shown(), "_QVEX/_Pack/Pet/96/96_SkeletonData");
  // Going on from one folder to the next is no error and logs nothing.
  EXPECT_EQ(Logged(), Texts());
  display.LoadHeroSkeletonGraphicUI(99);
  // No figure is stored for 99, so a common one is shown and the path that failed is logged.
  EXPECT_EQ(Shown(), "_QVEX/_Common/Skeleton/DauHoi_SkeletonData");
  EXPECT_EQ(Logged(), Texts{"------ ERROR Load Skeleton Graphic: "
                            "_QVEX/BaseHero/99/99_SkeletonData"});
}

TEST_F(SkeletonObjectTest, HidesOnceWhenWhatPlaysOnceHasEnded) {
  // Loading again must not add another end handler, or one play would be told more than once.
  for (int i = 0; i < 3; ++i) display.LoadSkeletonMonsterAndPet(95, 1);
  display.PlayAnimationOnce("Open");
  Wait(0.9);
  EXPECT_TRUE(IsVisible());
  Wait(2);
  EXPECT_FALSE(IsVisible());
  EXPECT_EQ(told, 1);

  // The list plays in turn for 1 + 0.5 = 1.5 s, so the figure is still visible at 1.4 s and hidden
  // at 1.6 s.
  display.PlayAnimationOnce(List<std::string>{"Open", "Loop"});
  Wait(1.4);
  EXPECT_TRUE(IsVisible());
  Wait(0.2);
  EXPECT_FALSE(IsVisible());
  EXPECT_EQ(told, 2);
}

TEST_F(SkeletonObjectTest, StaysWhileSomethingLoops) {
  display.LoadSkeletonMonsterAndPet(95, 1);
  display.PlayAnimationOnce("Open", "Loop");
  Wait(3);
  display.PlayAnimationOnce("Open");
  display.SetTimeScale(2);  // from the next play on
  // The loop replaces a play that would have ended, and the hiding due at that end must be dropped
  // too.
  display.PlayAnimationLoop("Open");
  Wait(3);
  EXPECT_TRUE(IsVisible());
  EXPECT_EQ(told, 0);
  EXPECT_EQ(graphic.player.timeScale, 2);
}

TEST_F(SkeletonObjectTest, WithoutAFigureItStaysHidden) {
  display.PlayAnimationLoop("Open");
  EXPECT_FALSE(IsVisible());
  EXPECT_EQ(Logged(LogLevel::INFORMATION),
            Texts{"------- Error Play Skeleton Effect: Animation_State == null"});
}

}  // namespace
