/*
 * Checks skeleton animation and particles by time. The fixture builds a player from a small rig
 * written in XML, and Steps() advances it while a listener collects the names of completed
 * animations in story. Other tests feed in broken rigs, which must give null and a logged message,
 * and load the stored rigs to see that their parts and pictures are there.
 */
#include <filesystem>

#include "engine/Files.h"
#include "engine/Rig.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Project.h"

namespace engine {
namespace {

using Texts = std::vector<std::string>;

class SkeletonTest : public EngineTest {
 protected:
  // Takes the same way as a stored resource, through Resources::Decode, and gives null for a rig
  // that cannot be read.
  static Ptr<SkeletonData> Parse(std::string_view rig) {
    return Ptr<SkeletonData>(std::static_pointer_cast<SkeletonData>(
        Resources::Decode(SkeletonData::StaticType(), "test.rig", std::string(rig))));
  }
  // The arm hangs on the body and follows it. "loop spin" gives one animation two names, and
  // either can be played.
  SkeletonTest() {
    player.Initialize(Parse(R"(
      <rig height="50">
        <body at="10 0"><arm at="0 20" turn="90" picture="Look/spark" size="4 2" offset="3 0"/></body>
        <animation name="open" seconds="1"><body x="0:0 1:10" linear="true"/></animation>
        <animation name="loop spin" seconds="0.5"><arm turn="0:0 0.5:90"/></animation>
      </rig>)"));
    Listen();
  }
  // Has to follow Initialize, which drops the listeners added before.
  void Listen() {
    player.onCompleted.Add([this](const std::string& name) { story.push_back(name); });
  }
  // Steps of a tenth of a second; the first shows the beginning.
  Texts Steps(int count) {
    // Slightly more than a tenth keeps rounding from delaying an end by a step. The first step
    // shows time 0, so after ten "open" stands at 9 * 0.1001 = 0.9009 of its second, and the
    // eleventh completes it at 1.001.
    for (int i = 0; i < count; ++i) player.Advance(0.1001f);
    return std::exchange(story, {});
  }
  SkeletonPlayer player;
  Texts story;
};

TEST_F(SkeletonTest, PlaysOnceThenLoops) {
  player.Set("open", false);
  player.Queue("loop", true);
  EXPECT_EQ(player.Current(), "open");
  EXPECT_EQ(Steps(10), Texts());
  EXPECT_EQ(Steps(1), Texts{"open"});
  EXPECT_EQ(player.Current(), "loop");
  // Ten steps make 1.001 seconds, two rounds of half a second.
  EXPECT_EQ(Steps(10), (Texts{"loop", "loop"}));
  player.Set("open", false);
  player.timeScale = 2;
  EXPECT_EQ(Steps(20), Texts{"open"});
  EXPECT_EQ(player.Current(), "") << "it stays as it is";
  // Nothing is playing, so what is queued starts at once.
  player.Queue("spin", false);
  EXPECT_EQ(player.Current(), "spin");
  player.Reset();
  EXPECT_EQ(player.Current(), "");
}

TEST_F(SkeletonTest, UnknownNamesCompleteOnTheNextFrame) {
  for (const bool loop : {false, true}) {
    // An unknown name still completes, so that code waiting for the end goes on. It does so just
    // once, even when it was to loop.
    player.Set("nothing", loop);
    EXPECT_EQ(Steps(1), Texts());
    EXPECT_EQ(Steps(5), Texts{"nothing"});
  }
  EXPECT_EQ(Logged().size(), 2u);
  // Without any skeleton too; and who starts the next one from the callback does not hang.
  player.Initialize(nullptr);
  player.onCompleted.Add([this](const std::string& name) {
    story.push_back(name);
    // Starting an unknown name here does not complete it within the same Advance. Each one takes
    // two steps, so four steps tell of two.
    player.Set(name, false);
  });
  player.Set("nothing", false);
  EXPECT_EQ(Steps(4), (Texts{"nothing", "nothing"}));
  EXPECT_TRUE(player.Pose().empty());
}

TEST_F(SkeletonTest, ListenersMayDropTheSkeleton) {
  // Drops the skeleton and the listeners while they are being called. The fixture's listener was
  // added first and has noted "loop" by then; no further round follows.
  player.onCompleted.Add([this](const std::string&) { player.Initialize(nullptr); });
  player.Set("loop", true);
  EXPECT_EQ(Steps(30), Texts{"loop"});
  EXPECT_EQ(player.Current(), "");
}

TEST_F(SkeletonTest, PartsFollowTheOneAbove) {
  player.Set("open", false);
  Steps(1);
  ASSERT_EQ(player.Pose().size(), 1u);
  // Upwards from the joint at (10, 20), turned to the left, at twice the size.
  const auto before = player.Pose()[0].corners;
  // The picture spans 1 to 5 along the arm and 1 to either side. Corner 0 is (1, 1), which the
  // quarter turn makes (-1, 1). From the joint that is (9, 21), and doubled it is (18, 42).
  EXPECT_NEAR(before[0].x, 18, 1e-3);
  EXPECT_NEAR(before[0].y, 42, 1e-3);
  EXPECT_NEAR(before[2].x, 22, 1e-3);
  EXPECT_NEAR(before[2].y, 50, 1e-3);
  Steps(5);
  // After five more steps the time is 0.5005 and the body has moved by about 5. At twice the size
  // that is 10, so 18 becomes 28.
  EXPECT_NEAR(player.Pose()[0].corners[0].x, 28, 0.1);
}

TEST_F(SkeletonTest, BrokenRigsAreToldOf) {
  // In turn: XML that does not end, a use of an unknown rig, an animation of a part that is not
  // there, times that run backwards, and a likeness to an unknown animation.
  for (const char* rig :
       {"<rig", "<rig use='nowhere'/>", "<rig><a/><animation name='x'><b x='1'/></animation></rig>",
        "<rig><a/><animation name='x'><a x='1:0 0:1'/></animation></rig>",
        "<rig><animation name='x' like='y'/></rig>"})
    EXPECT_FALSE(Parse(rig)) << rig;
  const auto piece = [](std::string_view from) {
    return Parse(Format("<rig><a picture='Look/spark' from='{0}'/></rig>", from));
  };
  EXPECT_TRUE(piece("0 1 9 8"));
  for (const char* from : {"0 0 9999 9", "-1 0 9 9", "0 9 9 1e9"})
    EXPECT_FALSE(piece(from)) << from;
  // So deep a nesting must be refused with a message, not exhaust the stack.
  std::string deep = "<rig>";
  for (int i = 0; i < 100000; ++i) deep += "<a>";
  for (int i = 0; i < 100000; ++i) deep += "</a>";
  EXPECT_FALSE(Parse(deep + "</rig>"));
  // Five broken rigs, three pieces outside their picture and the deep one make nine; the good
  // piece logs nothing.
  EXPECT_EQ(Logged().size(), 9u);
}

TEST_F(SkeletonTest, AllStoredRigsAreWhole) {
  int count = 0;
  // Looks through the project's assets and those next to the folder of the running program. A rig
  // found in both is counted twice.
  for (const auto& folder :
       {ProjectFolder() / "assets",
        std::filesystem::canonical("/proc/self/exe").parent_path() / "../assets"}) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
      if (file.path().extension() != ".rig") continue;
      ++count;
      // Resources are named by their path below the assets folder, without the extension.
      const auto path = std::filesystem::relative(file.path(), folder).replace_extension().string();
      const auto data = Resources::Load<SkeletonData>(path);
      ASSERT_TRUE(data) << path;
      if (path.starts_with("Rigs/")) continue;  // its pictures are named by those that use it
      // The pose with no animation at time 0 must show at least one piece, and no more pieces than
      // the rig has parts.
      const int pieces = Size(data->rig->Pose(data->rig->At(nullptr, 0)));
      EXPECT_TRUE(pieces > 0 && pieces <= Size(data->rig->parts)) << path << ": " << pieces;
      for (const auto& part : data->rig->parts)
        EXPECT_TRUE(part.picture.empty() || part.sprite) << path << ": " << part.name;
    }
  }
  // Without this the test would pass on folders that hold no rigs.
  EXPECT_GT(count, 40);
}

TEST_F(SkeletonTest, ParticlesFlyAndEnd) {
  auto* effect = GameObject::New("Effect")->AddComponent<ParticleEffect>();
  // The values are set while the effect is stopped, so Play() begins with them.
  effect->Stop();
  effect->burst = 10;
  effect->rate = 20;
  effect->duration = 0.5f;
  effect->Play();
  Wait(0.1);
  EXPECT_GE(effect->particles.size(), 10u);
  Wait(0.6);
  // The burst of 10 and 20 a second for half a second make 20, and after 0.7 seconds none has
  // ended yet.
  EXPECT_EQ(effect->particles.size(), 20u);
  EXPECT_TRUE(effect->IsPlaying()) << "some are in the air";
  Wait(1);
  EXPECT_FALSE(effect->IsPlaying());
  // Values far beyond any sensible effect must end at the limit of 1000 particles.
  effect->rate = 1e30f;
  effect->burst = 2'000'000'000;
  effect->Play();
  Wait(0.1);
  EXPECT_EQ(effect->particles.size(), 1000u);
}

}  // namespace
}  // namespace engine
