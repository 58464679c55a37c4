// The download of the asset bundles, and what happens to them later.
#include "base/AssetBundleManager.h"
#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "base/ResourceHelper.h"
#include "boot/PanelLoadingAsset.h"
#include "boot/PopupConfirmClearAssetBundle.h"
#include "engine/Stores.h"
#include "net/HttpSender.h"
#include "shell/CanvasHelper.h"
#include "shell/SimulatorConsole.h"
#include "tests/support/ScreenTest.h"
#include "tests/support/WebServer.h"
#include "tests/support/Zip.h"

namespace {

using Kaivern::Login::PanelLoadingAsset;
using Kaivern::Login::PopupConfirmClearAssetBundle;
using Texts = std::vector<std::string>;

// Runs downloads against a local WebServer and notes what the panel is told. The wrapped callbacks
// feed steps and isDone, and Await turns frames until isDone is set. A test fills web.pages, then
// calls Announce, LoadAsset and Await in that order.
class DownloadTest : public ScreenTest {
 protected:
  DownloadTest() {
    BundleCache::Open("");
    bundles.UnloadAllAssetBundle();
    const auto xml = Template::Parse("Panel", R"(
        <PanelLoadingAsset size="900 130">
          <Slider name="m_SliderProgress" size="900 32" active="false">
            <Text name="m_TextUpdate"/><Text name="m_TextLoading"/>
          </Slider>
        </PanelLoadingAsset>)");
    panel = Instantiate(xml, CanvasHelper::GetCanvas())->GetComponent<PanelLoadingAsset>();
    Frame();
    const auto show = bundles.m_DownloadAssetProgressCallback;
    bundles.m_DownloadAssetProgressCallback = [=, this](const auto& name, float part,
                                                        const auto& count, auto bytes, auto all) {
      show(name, part, count, bytes, all);
      // Repeats of the last line are dropped, so several reports on one file leave one step. The
      // empty check comes first, as back() on an empty vector is undefined.
      if (const auto line = name + " " + count; steps.empty() || steps.back() != line)
        steps.push_back(line);
    };
    const auto finish = bundles.m_DownloadAssetDoneCallback;
    bundles.m_DownloadAssetDoneCallback = [=, this](bool hasError, const std::string& name) {
      finish(hasError, name);
      steps.push_back((hasError ? "failed " : "done ") + name);
      isDone = true;
    };
  }
  ~DownloadTest() override { bundles.UnloadAllAssetBundle(); }

  // Names are made from the id, so two files with one id share a name: {1, "d"} becomes id 1, name
  // N1, file d.
  void Announce(std::initializer_list<std::pair<int, const char*>> files) {
    std::string list;
    for (const auto& [id, file] : files)
      list += Format(R"({0}{"id":{1},"name":"N{1}","file":"{2}","v":3,"s":100})",
                     list.empty() ? "" : ",", id, file);
    bundles.m_LstAssetInfo = AssetInfo::ReadList(
        Format(R"({"urlPrefix":"{0}","assets":[{1}]})", web.Address("/"), list));
  }
  // Runs the download to its end and answers what the player was told.
  Texts Await() {
    // The reset comes after the caller's LoadAsset, so this relies on reports arriving in later
    // frames; one made inside LoadAsset would be wiped.
    isDone = false;
    steps.clear();
    // The bound lets a download that never ends fail the expectation instead of hanging.
    for (int i = 0; i < 20000 && !isDone; ++i) {
      Frame();
      WebServer::Pause();
    }
    return steps;
  }

  AssetBundleManager& bundles = AssetBundleManager::GetInstance();
  WebServer web;
  PanelLoadingAsset* panel;
  Texts steps;
  bool isDone = false;
};

TEST_F(DownloadTest, AFailureEndsTheRunAndTheRetryGoesOn) {
  web.pages["/a"] = {200, MakeZip({{"hello.txt", "first"}})};
  web.pages["/c"] = {200, MakeZip({{"hello.txt", "third"}})};
  web.pages["/d"] = {200, MakeZip({{"hello.txt", "fourth"}})};
  // There is no page for b yet, so the run stops at the second of four files, after 2 requests.
  // The retry counts just the 3 that are left, which makes 5 requests in all: a is not fetched
  // again. Id 1 appears twice to show which bundle keeps the number.
  Announce({{1, "a?x=1"}, {2, "b"}, {3, "c"}, {1, "d"}});
  panel->LoadAsset();
  EXPECT_EQ(Await(), (Texts{"N1 1/4", "N2 2/4", "failed N2"}));
  EXPECT_TRUE(Contains(TextOf("m_TextMessage"), "[File error] N2"));
  EXPECT_EQ(web.RequestCount(), 2);

  web.pages["/b"] = {200, MakeZip({{"other.txt", ""}})};
  Wait(0.5);
  Press("m_ButtonAction1");
  EXPECT_EQ(Await(), (Texts{"N2 1/3", "N3 2/3", "N1 3/3", "done N1"}));
  EXPECT_EQ(web.RequestCount(), 5);
  EXPECT_FALSE(panel->gameObject().Child(0)->IsActive());
  EXPECT_EQ(bundles.LoadText(1, "hello"), "first") << "not that of the second one with its number";
  // A loaded bundle without the file gives an empty text, while a number with no bundle gives
  // nullopt.
  EXPECT_EQ(bundles.LoadText(2, "hello"), "");
  EXPECT_EQ(bundles.LoadText(4, "hello"), std::nullopt);
  EXPECT_EQ(bundles.GetAssetBundleId(bundles.GetAssetBundle(3)), 3);
  EXPECT_EQ(bundles.GetAssetBundleId(Make<Bundle>()), 0);
  EXPECT_EQ(ResourceHelper::LoadDbBinContent("hello"), "first");

  panel->LoadAsset();
  EXPECT_EQ(Await(), Texts{"done "}) << "all is there";
  bundles.m_LstAssetInfo.clear();
  panel->LoadAsset();
  EXPECT_EQ(Await(), Texts{"done "});
  EXPECT_TRUE(bundles.GetListAssetBundle().empty());
}

// The bundle goes straight into the dictionary, with no download. The name of a folder and the
// name of a picture in it both give the whole folder, in the order of the zip (b before a), not
// sorted.
TEST_F(DownloadTest, ASheetIsAllPicturesOfItsFolder) {
  constexpr std::string_view kPicture =
      "<svg xmlns='http://www.w3.org/2000/svg' width='1' height='1'/>";
  const std::string svg(kPicture);
  bundles.m_DictAssetBundle[134] =
      Bundle::Open(MakeZip({{"D7/b.svg", svg}, {"other.svg", svg}, {"D7/a.svg", svg}}));
  const std::pair<const char*, Texts> cases[] = {
      {"D7", {"b", "a"}}, {"a", {"b", "a"}}, {"other", {"other"}}};
  for (const auto& [name, expected] : cases) {
    Texts names;
    for (const auto& sprite : bundles.LoadAllSprites(134, name)) names.push_back(sprite->name);
    EXPECT_EQ(names, expected);
  }
  EXPECT_FALSE(bundles.LoadAllSprites(134, "D8"));
  EXPECT_FALSE(bundles.LoadAllSprites(135, "D7"));
}

// With api_home on https and the mode changed, the run has to fail before a request is made, even
// though /a has a page.
TEST_F(DownloadTest, BundlesComeAsSafelyAsTheirList) {
  web.pages["/a"] = {200, MakeZip({{"hello.txt", "hello"}})};
  Announce({{1, "a"}});
  Settings::Set("api_home", "https://api.example");
  HttpSender::ChangeMode(1);
  panel->LoadAsset();
  EXPECT_EQ(Await(), Texts{"failed N1"});
  EXPECT_EQ(web.RequestCount(), 0);
  // The mode is static and would carry over to the next test. EXPECT does not stop at a failure,
  // so this line is still reached.
  HttpSender::ChangeMode(0);
}

// The percentage is cut, not rounded (0.999 gives 99), and capped at 100 (for 1.2). The total
// picks the unit for both figures: 1048576 bytes is 1.00 MB, while one byte less stays in KB,
// where 1048575 / 1024 is just under 1024 and prints as 1024.00. A total of 0 has to print as
// well.
TEST_F(DownloadTest, ProgressAsThePlayerReadsIt) {
  panel->ShowSlider();
  struct Case {
    float progress;
    std::int64_t bytes, all;
    const char* text;
  };
  for (const Case& c : {Case{1.2f, 524288, 1048576, "x(100%) [0.50 MB/1.00 MB]"},
                        Case{0.999f, 1048575, 1048575, "x(99%) [1024.00 KB/1024.00 KB]"},
                        Case{0, 1024, 1048575, "x(0%) [1.00 KB/1024.00 KB]"},
                        Case{0, 0, 0, "x(0%) [0.00 KB/0.00 KB]"}}) {
    panel->DownloadProgress("x", c.progress, "1/3", c.bytes, c.all);
    EXPECT_EQ(TextOf("m_TextLoading"), c.text);
  }
  EXPECT_EQ(TextOf("m_TextUpdate"), "Đang tải dữ liệu 1/3");
}

TEST_F(DownloadTest, ACacheThatIsClearedFillsAnew) {
  web.pages["/a"] = {200, MakeZip({{"_pack.meta.txt", "of June"}})};
  // There is no page for b, so the run fails with a already cached, and the popup has both kinds
  // of line to show.
  Announce({{7, "a"}, {8, "b"}});
  panel->LoadAsset();
  Await();
  EnterScene();

  const auto popup = PopupConfirmClearAssetBundle::ShowUp();
  popup->ShowListAsset(bundles.m_LstAssetInfo);
  Wait(0.5);
  EXPECT_TRUE(Contains(TextOf("m_TextContent"), "1. a (of June)\n2. b (Not found)"));
  popup->ButtonClearClick();
  Frame();
  EXPECT_EQ(TextOf("PopupToast(Clone)"), Label("LBL_DELETE_RESOURCE_DOWNLOADED"));
  EXPECT_FALSE(BundleCache::IsCached(bundles.m_LstAssetInfo[0].Source()));
  EXPECT_FALSE(bundles.GetAssetBundle(7));
}

TEST_F(DownloadTest, TenQuickTapsOpenTheConsole) {
  PopupConfirmClearAssetBundle::ShowUp();
  Wait(0.5);
  SavePicture("clear_bundles");
  const auto tap = [&](int times) {
    for (int i = 0; i < times; ++i) Press("DevPanel");
  };
  // Nine taps and one more make ten, but the 6 seconds between them break the row. The late tap
  // starts a new count, which nine more complete.
  tap(9);
  Wait(6);
  tap(1);
  EXPECT_FALSE(FindComponent<SimulatorConsole>());
  tap(9);
  EXPECT_TRUE(FindComponent<SimulatorConsole>());
}

}  // namespace
