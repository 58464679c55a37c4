// The scenes for developers and the way to them.
#include <filesystem>
#include <thread>

#include "base/GameContext.h"
#include "dev/net/MyServerListener.h"
#include "engine/Graphics.h"
#include "engine/Stores.h"
#include "engine/Template.h"
#include "engine/Translations.h"
#include "tests/support/ScreenTest.h"

namespace {

using namespace std::chrono_literals;

// Runs developer scenes, once by way of the loading scene and a setting, and then each of a list
// by name. The first test stores a small scene among the resources, so it needs no file of its
// own. The second compares errors and the number of threads after each scene has been left, which
// shows what a scene fails to stop.
class DeveloperScenesTest : public ScreenTest {};

TEST_F(DeveloperScenesTest, OneIsShownInsteadOfTheSignIn) {
  Resources::Put("Scenes/Trial", Template::Parse("Trial", "<Object label='Trial'/>").Shared(),
                 Template::StaticType());
  Settings::Set("developer_scene", "Trial");
  // Both are emptied first, so the values found at the end must have been set during loading.
  GameContext::Instance().m_Udid = "";
  Translations::SetLanguage("");
  World::LoadScene("AssetLoaderScene");
  Wait(4);
  // The setting is cleared before the checks, so a failing one does not leave it to later tests.
  Settings::Set("developer_scene", "");
  EXPECT_TRUE(FindObject("Trial"));
  EXPECT_FALSE(FindObject("NextLoadingPicture(Clone)"));  // without a canvas it would lie in sight
  EXPECT_EQ(GameContext::Instance().m_Udid, Device::UniqueId());
  EXPECT_EQ(Translations::Language(), "Vietnamese");
}

// Linux keeps one entry in this folder for each thread of the process.
int ThreadCount() {
  const std::filesystem::directory_iterator threads("/proc/self/task");
  return static_cast<int>(std::distance(begin(threads), end(threads)));
}

TEST_F(DeveloperScenesTest, EachRunsAndLeavesNothingBehind) {
  MyServerListener::remotePort = 0;  // any free one
  Screen::Draw();                    // starts the threads that stay
  const int threads = ThreadCount();
  for (const char* name : {"TestKeys", "TestEcho", "TestCrowd", "TestShapes", "TestPath",
                           "TestFight", "TestShots", "TestEllipse", "TestItems", "BattleIndex",
                           "TestSkills", "TestUsers", "DesignMap", "DesignSound"}) {
    SCOPED_TRACE(name);
    Log::Clear();
    World::LoadScene(name);
    Wait(3);
    EXPECT_TRUE(FindObject(name));
    // The scene is left before the log is read, so errors from its closing count too.
    EnterScene();
    Wait(0.5);
    EXPECT_TRUE(Logged(LogLevel::ERROR).empty());
    // Fonts are looked up aside, for a moment.
    for (int i = 0; i < 200 && ThreadCount() > threads; ++i) std::this_thread::sleep_for(10ms);
    // The loop above waits at most 200 * 10 ms = 2 seconds for threads to end. Fewer than at the
    // start are fine.
    EXPECT_LE(ThreadCount(), threads);
  }
}

}  // namespace
