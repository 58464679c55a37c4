// Where pictures, texts and sounds come from.
#include "base/AssetBundleManager.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/ResourceHelper.h"
#include "base/SharedUtils.h"
#include "base/SoundManager.h"
#include "config/DbManager.h"
#include "engine/Audio.h"
#include "engine/Skeleton.h"
#include "shell/GroupLangs.h"
#include "tests/support/ScreenTest.h"
#include "tests/support/Zip.h"

namespace {

using Texts = std::vector<std::string>;

// The log is emptied before each test, so that a test finds in it just what it has caused itself.
// The table of bundles belongs to a single shared manager and would outlive the test, so the
// bundles are unloaded afterwards.
class AssetsTest : public ScreenTest {
 protected:
  AssetsTest() { Log::Clear(); }
  ~AssetsTest() override { AssetBundleManager::GetInstance().UnloadAllAssetBundle(); }
  static auto& Bundles() { return AssetBundleManager::GetInstance().m_DictAssetBundle; }
  // Enters an asset under `path`, where the loaders look when no bundle has it. A Template is
  // parsed from a bare "<Object/>" in any case; `text` is then its file name, and the object it
  // makes is called after it, so "newer.xml" gives "newer". For any other T the text itself
  // becomes the content of a TextAsset.
  template <class T>
  static void PutText(std::string_view path, std::string_view text) {
    if constexpr (std::is_same_v<T, Template>) {
      Resources::Put(path, Template::Parse(text, "<Object/>").Shared(), Template::StaticType());
    } else {
      const auto asset = std::make_shared<TextAsset>();
      asset->bytes = text;
      Resources::Put(path, asset, TextAsset::StaticType());
    }
  }
};

// All three sources hold the card at first and are then taken away one by one, the strongest
// first. Each gives the object another name, so the name tells which source has won.
TEST_F(AssetsTest, ADownloadGoesBeforeTheNewerCopyAndThatBeforeTheOriginal) {
  const auto name = [] {
    const auto card = ResourceHelper::LoadPrefabBundle(7, "_QVEX/_Pack/Cards/Card");
    return card ? card->Name() : "";
  };
  // The key 7 is the bundle number that name() asks for. The entry is called "Card.xml", without
  // the folders of the path.
  Bundles()[7] = Bundle::Open(MakeZip({{"Card.xml", "<Object/>"}}));
  PutText<Template>("_QVEX/_Pack2/Cards/Card", "newer.xml");
  PutText<Template>("_QVEX/_Pack/Cards/Card", "original.xml");
  EXPECT_EQ(name(), "Card");
  Bundles().clear();
  EXPECT_EQ(name(), "newer");
  // Entering null takes the asset away, so the next lookup has to go on to the original.
  Resources::Put("_QVEX/_Pack2/Cards/Card", nullptr, Template::StaticType());
  EXPECT_EQ(name(), "original");
  Resources::Put("_QVEX/_Pack/Cards/Card", nullptr, Template::StaticType());
  EXPECT_EQ(name(), "");
  // The log holds a single error, from the last lookup: falling back to another source is silent.
  // The error names the path that was asked for, not the one in _Pack2.
  EXPECT_EQ(Logged(), Texts{"------- Error Load Prefab: _QVEX/_Pack/Cards/Card"});
}

// An empty table is not a missing one. The file in bundle 1 is empty and gives "", while a table
// that lies nowhere gives nullopt. The text loader answers "first" for the same name, and another
// language reads from a folder of its own, Db_KM.
TEST_F(AssetsTest, TablesFollowTheLanguage) {
  Bundles()[1] = Bundle::Open(MakeZip({{"db_new.txt", ""}}));
  PutText<TextAsset>("_QVEX/_Pack/Db/db_new", "first");
  PutText<TextAsset>("_QVEX/_Pack/Db_KM/db_new", "other");
  EXPECT_EQ(ResourceHelper::LoadDbBinContentByLanguage("db_new", Language::VI), "");
  EXPECT_EQ(ResourceHelper::LoadDbTextContentByLanguage("db_new", Language::VI), "first");
  EXPECT_EQ(ResourceHelper::LoadDbTextContentByLanguage("db_new", Language{3}), "other");
  EXPECT_EQ(ResourceHelper::LoadDbBinContent("db_nowhere"), std::nullopt);
}

// Kinds count from 1 and the array from 0: kind 3 takes folders[2], so its path must be
// "_QVEX/_Pack/ItemTools/1".
TEST_F(AssetsTest, EachKindOfFarmItemHasItsPictures) {
  const char* folders[] = {"ItemSeed", "ItemAgricultual", "ItemTools", "ItemFoods"};
  for (int kind = 1; kind <= 4; ++kind)
    EXPECT_EQ(ResourceHelper::LoadItemFarm(1, kind)->path,
              Format("_QVEX/_Pack/{0}/1", folders[kind - 1]));
}

// Kind 5 lies behind the last folder, so its path is empty and the first error ends after the
// colon. The caller gets a picture rather than null, and a path that leads out of the folders, in
// a bundle that isn't there, gets the same one.
TEST_F(AssetsTest, AMissingPictureIsAQuestionMark) {
  const auto unknown = ResourceHelper::LoadItemFarm(1, 5);
  ASSERT_TRUE(unknown);
  EXPECT_EQ(ResourceHelper::LoadSpriteBundle(99, "../../secret"), unknown);
  EXPECT_EQ(Logged(LogLevel::ERROR),
            (Texts{"------- Error Load Sprite: ", "------- Error Load Sprite: ../../secret"}));
}

// One figure is used for several loads in a row, so each check also tells whether data of the load
// before has been left behind.
TEST_F(AssetsTest, AFigureThatIsMissingDoesNotLookLikeTheLastOne) {
  auto* figure = GameObject::New("Figure")->AddComponent<SkeletonRenderer>();
  const auto load = [&](int bundle, const char* path) {
    ResourceHelper::LoadSkeletonAnimation(*figure, bundle, path);
    return figure->player.Data() ? figure->player.Data()->path : "";
  };
  EXPECT_EQ(load(300, "_QVEX/BaseHero/2/2_SkeletonData"), "_QVEX/BaseHero/2/2_SkeletonData");
  // Skin 7 gets the data of hero 2, so that LoadHeroSkeleton has something to find once the failed
  // load has emptied the figure.
  Resources::Put("_QVEX/BaseHero/Skin_7_SkeletonData", figure->player.Data().Shared(),
                 SkeletonData::StaticType());
  // A missing monster leaves the figure empty, whereas a missing pet, below, is shown as pet 1.
  EXPECT_EQ(load(127, "_QVEX/_Pack/Monster/999/999_SkeletonData"), "");
  ResourceHelper::LoadHeroSkeleton(*figure, 7);
  EXPECT_TRUE(figure->player.Data());
  EXPECT_EQ(load(128, "_QVEX/_Pack/Pet/999/999_SkeletonData"), "_QVEX/_Pack/Pet/1/1_SkeletonData");

  // The second call names no animation, so "idle" has to be carried over from the first skeleton
  // to the next.
  auto* hero = GameObject::New("Hero")->AddComponent<SkeletonGraphic>();
  SharedUtils::LoadSkeletonCanvas(*hero, "_QVEX/BaseHero/2/2", "idle", true);
  SharedUtils::LoadSkeletonGraphic(*hero, "_QVEX/BaseHero/3/3");
  EXPECT_EQ(hero->player.Current(), "idle");
}

// The loader has one child for each file name in the language settings, so no source is left out,
// and the empty log shows that none of them complained.
TEST_F(AssetsTest, TheTextsOfAllSourcesStayThroughScenes) {
  const auto texts = GroupLangs::Instance();
  Frame();
  EnterScene("Other");
  EXPECT_EQ(GroupLangs::Instance(), texts);
  EXPECT_EQ(texts->mLoadLanguage->mParentLanguage->ChildCount(),
            Size(DbManager::GetInstance()->GetConfigLanguage()->fileName));
  EXPECT_EQ(Logged(), Texts());
  const auto fee = [](auto... values) {
    return LanguagesHelper::GetTranslationFormat("LBL_OPEN_LAND_NEED", values...);
  };
  // The value goes into the text. When it is missing, the whole text becomes "", so no half-filled
  // one reaches the screen.
  EXPECT_EQ(fee(3), "Mở ô đất thứ 3 cần");
  EXPECT_EQ(fee(), "");
}

// The music switch lies in the shared context and a test turns it off, so the destructor turns it
// on again for whoever comes next.
class SoundTest : public AssetsTest {
 protected:
  SoundTest() { sounds = NewPlayer(); }
  // The AudioSource is added first, so that it is already there when the SoundManager joins the
  // object. The Ref returned turns false when the manager is destroyed.
  static Ref<SoundManager> NewPlayer() {
    GameObject* player = GameObject::New("Player");
    player->AddComponent<AudioSource>();
    return player->AddComponent<SoundManager>();
  }
  ~SoundTest() override { GameContext::Instance().m_MusicOn = true; }
  Ref<SoundManager> sounds;
};

// With sound off, the name isn't even looked up, as the empty log shows. With sound on, the same
// name leaves its three messages.
TEST_F(SoundTest, ThePlayersSwitchesDecide) {
  auto& context = GameContext::Instance();
  const auto* source = sounds->GetComponent<AudioSource>();
  context.m_SoundOn = false;
  sounds->PlaySound("nowhere");
  EXPECT_EQ(Logged(LogLevel::INFORMATION), Texts());
  context.m_SoundOn = true;
  sounds->PlaySound("nowhere");
  EXPECT_EQ(Logged(LogLevel::INFORMATION),
            (Texts{"------ ERROR load sound :nowhere", "--- Error loading sound : nowhere",
                   "------- NULL sound nowhere"}));

  // With music off, the login music isn't loaded at all, but the map's music is loaded and kept
  // without being played. That is why PlayBackgroundMusic can start it later without a name.
  context.m_MusicOn = false;
  sounds->PlayLoginSound("login_music");
  EXPECT_FALSE(source->Clip());
  sounds->PlayBackgroundSoundMap("farm-music");
  EXPECT_TRUE(source->Clip());
  EXPECT_FALSE(source->IsPlaying());
  context.m_MusicOn = true;
  sounds->PlayBackgroundMusic();
  EXPECT_TRUE(source->IsPlaying());
}

// The newcomer is gone after the change of scene, while the first manager lives through it and
// remains the instance.
TEST_F(SoundTest, TheFirstPlayerStays) {
  const auto second = NewPlayer();
  EnterScene("Other");
  EXPECT_FALSE(second);
  EXPECT_EQ(&SoundManager::GetInstance(), sounds.Get());
}

}  // namespace
