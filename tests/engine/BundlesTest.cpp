/*
 * Checks archives as bundles of assets and the cache that downloads and keeps them. The archives
 * are built in memory and either opened directly or served by a local web server. The fixture's
 * Load turns the cache's callbacks into a plain call: it steps frames until the answer comes,
 * keeps the bundle and the byte count in the fixture and returns the error text, which is empty on
 * success. Each test has its own folder for the cache.
 */
#include <filesystem>

#include "engine/Bundles.h"
#include "engine/Files.h"
#include "tests/support/EngineTest.h"
#include "tests/support/WebServer.h"
#include "tests/support/Zip.h"

namespace engine {
namespace {

using Names = List<std::string>;

class BundlesTest : public EngineTest {
 protected:
  // The folder is a member with an initializer, so it is ready before this body runs.
  BundlesTest() { BundleCache::Open(folder); }
  ~BundlesTest() override { BundleCache::Open(""); }
  // Loads, stepping frames until it is done; answers the error.
  std::string Load(const BundleSource& source) {
    // Stays as it is if no answer comes within the 5000 rounds, so a hanging load fails the
    // comparison with an empty error.
    std::string error = "no answer";
    bool isDone = false;
    // The first number of the progress call is kept, so after a download it holds the last count
    // reported.
    BundleCache::Load(
        source, [this](std::int64_t there, std::int64_t) { bytes = there; },
        [&](Ptr<Bundle> loaded, std::string text) {
          isDone = true;
          bundle = loaded;
          error = text;
        });
    EXPECT_FALSE(isDone) << "never inside the call";
    for (int i = 0; i < 5000 && !isDone; ++i) {
      Frame();
      WebServer::Pause();
    }
    return error;
  }
  const std::string folder = NewFolder();
  WebServer server;
  Ptr<Bundle> bundle;
  std::int64_t bytes = 0;
};

TEST_F(BundlesTest, AssetsUnderBareNames) {
  const auto opened = Bundle::Open(MakeZip({{"scripts/walk.lua", "walk()"},
                                            {"zebra.txt", "first"},
                                            {"db_map_bin.bytes", std::string("\0\1", 2)},
                                            {"../../etc/empty.txt", ""},
                                            {"sounds/zebra.ogg", "OggS..."}}));
  // Folders and the last extension are dropped, so "../../etc/empty.txt" is just "empty". Both
  // zebras stay, in the order of the archive, and the type asked for tells them apart.
  EXPECT_EQ(opened->Names(), (Names{"walk", "zebra", "db_map_bin", "empty", "zebra"}));
  EXPECT_EQ(opened->Load<TextAsset>("walk")->Text(), "walk()");
  EXPECT_EQ(opened->Load<TextAsset>("db_map_bin")->bytes, std::string("\0\1", 2));
  EXPECT_EQ(opened->Load<TextAsset>("empty")->Text(), "");
  EXPECT_TRUE(opened->Load<AudioClip>("zebra"));
  EXPECT_EQ(opened->Load<AudioClip>("zebra"), opened->Load<AudioClip>("zebra")) << "decoded once";
  // The name exists, but as a text and not as a sound.
  EXPECT_FALSE(opened->Load<AudioClip>("walk"));
  EXPECT_FALSE(opened->Load<TextAsset>("absent"));
  EXPECT_TRUE(opened->Has("walk"));
  EXPECT_FALSE(opened->Has("scripts"));
  EXPECT_EQ(Logged(), std::vector<std::string>());
}

TEST_F(BundlesTest, MaliciousArchivesDoNoHarm) {
  const std::string sound =
      MakeZip({{"a.txt", std::string(1000, 'a') + "bcdefgh"}, {"b.txt", "b"}});
  for (const std::string& broken : {std::string(), std::string("PK\3\4"), std::string(1000, 'x'),
                                    sound.substr(0, sound.size() / 2), sound.substr(10)})
    EXPECT_FALSE(Bundle::Open(broken));
  // Any byte may lie; nothing is to be read beyond the limits, whatever comes out.
  for (std::size_t i = 0; i < sound.size(); ++i) {
    std::string changed = sound;
    // Flips all eight bits, so the byte is sure to differ from the original.
    changed[i] = static_cast<char>(changed[i] ^ 0xFF);
    const auto opened = Bundle::Open(changed);
    const auto text = opened ? opened->Load<TextAsset>("a") : nullptr;
    // Three outcomes are allowed: no bundle, no text, or exactly the right text. A text that
    // differs in one letter is not.
    EXPECT_TRUE(!text || text->Text() == std::string(1000, 'a') + "bcdefgh") << i;
  }
  // The archive itself is small and opens; it is the 65 MB of unpacked text that Load refuses,
  // with one message.
  const auto bomb = Bundle::Open(MakeZip({{"bomb.txt", std::string(65 << 20, '\0')}}));
  Log::Clear();
  EXPECT_FALSE(bomb->Load<TextAsset>("bomb"));
  EXPECT_EQ(Logged().size(), 1u);
  // Five files that claim 64 MB each.
  auto large = MakeZip({{"a", "a"}, {"b", "b"}, {"c", "c"}, {"d", "d"}, {"e", "e"}});
  // In a zip's central directory the unpacked size takes bytes 24 to 27 of an entry, lowest first.
  // A 4 in the last one adds 4 << 24, which is 64 MB, so the five entries claim 320 MB together.
  // Here Open already refuses, unlike with the single bomb.
  constexpr std::size_t kHighestOfSize = 27;
  for (auto at = large.find("PK\1\2"); at != large.npos; at = large.find("PK\1\2", at + 1))
    large[at + kHighestOfSize] = 4;
  EXPECT_FALSE(Bundle::Open(large));
}

TEST_F(BundlesTest, DownloadedOnceForEachAddressAndVersion) {
  const std::string zip = MakeZip({{"a.txt", "one"}});
  server.pages["/pack"] = {200, zip};
  server.pages["/page"] = {200, "<html>"};
  const BundleSource first{"pack", server.Address("/pack"), 1};
  const BundleSource moved{"pack", server.Address("/pack?x=1"), 1};
  const BundleSource newer{"pack", server.Address("/pack"), 2};
  EXPECT_FALSE(BundleCache::IsCached(first));
  EXPECT_EQ(Load(first), "");
  EXPECT_EQ(bundle->Load<TextAsset>("a")->Text(), "one");
  EXPECT_EQ(bytes, std::ssize(zip));
  EXPECT_EQ(Load(first), "");
  EXPECT_EQ(server.RequestCount(), 1) << "from the cache";
  EXPECT_EQ(Load(moved), "");
  EXPECT_EQ(Load(newer), "");
  // The address with its query and the version both belong to the key, so the same name was
  // fetched twice more.
  EXPECT_EQ(server.RequestCount(), 3);

  // Status 200 is not enough: a page that is no archive fails like a missing one, and the callback
  // then gets a null bundle.
  EXPECT_NE(Load({"page", server.Address("/page"), 1}), "");
  EXPECT_NE(Load({"gone", server.Address("/gone"), 1}), "");
  EXPECT_FALSE(bundle);
  // The three copies of "pack" lie in one folder, and the two failed downloads have left none.
  EXPECT_EQ(BundleCache::Folders().size(), 1u);

  std::string damaged = zip;
  // Keeps the length and the structure of the archive, so the contents alone are wrong. "torn" is
  // no archive at all.
  damaged[damaged.find("one")] = 'O';
  for (const std::string& content : {damaged, std::string("torn")}) {
    for (const auto& copy : std::filesystem::directory_iterator(BundleCache::Folders()[0]))
      WriteFile(copy.path(), content);
    // The error is not compared, since the damage may show on loading the bundle or on loading the
    // asset. Either way the copy must then no longer count as cached, so that the next Load
    // fetches a good one.
    Load(first);
    EXPECT_FALSE(bundle && bundle->Load<TextAsset>("a"));
    EXPECT_FALSE(BundleCache::IsCached(first));
    EXPECT_EQ(Load(first), "");
    EXPECT_EQ(bundle->Load<TextAsset>("a")->Text(), "one");
  }
  EXPECT_TRUE(BundleCache::DeleteAllVersions("pack"));
  for (const auto& source : {first, moved, newer}) EXPECT_FALSE(BundleCache::IsCached(source));
  EXPECT_EQ(Load(first), "");
  // A folder the cache did not make has to survive Clear.
  std::filesystem::create_directories(folder + "/not ours");
  EXPECT_TRUE(BundleCache::Clear());
  EXPECT_FALSE(BundleCache::IsCached(first));
  EXPECT_TRUE(std::filesystem::exists(folder + "/not ours"));
}

}  // namespace
}  // namespace engine
