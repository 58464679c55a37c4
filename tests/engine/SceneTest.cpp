/*
 * Follows scenes through loading, replacement and activation. LoadScene only makes a request, and
 * the change happens in the next frame; SceneLoading holds a scene back until it is allowed.
 * Residents in the test scenes write their creation and end into the shared list visits, and
 * Story() takes the lines out, so a test compares what happened since its last call.
 */
#include "engine/Template.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

using Texts = std::vector<std::string>;
Texts visits;

class Resident : public Component {
 public:
  // "deep" comes last in Town. If even the first hook finds it, the whole scene existed before any
  // hook ran.
  void OnCreate() override {
    const bool seesAll = FindObject("deep") != nullptr;
    visits.push_back(gameObject().Name() + (seesAll ? " sees all" : " is alone"));
    if (gameObject().Name() == "sound") KeepAcrossScenes(&gameObject());
  }
  void OnDestroy() override {
    visits.push_back(gameObject().Name() + " goes");
    // An object made while the old scene is torn down must not slip into the new one.
    if (gameObject().Name() == "deep") GameObject::New("ghost");
  }
  DESCRIBE(Resident, Component)
};

class SceneTest : public EngineTest {
 protected:
  SceneTest() {
    visits.clear();
    Add("Town",
        R"(<Resident><Resident label="sound"/><Object><Resident label="deep"/></Object></Resident>)");
    Add("Field", "<Resident/>");
  }
  ~SceneTest() override { Resources::ForgetAll(); }
  // Puts a parsed template under the path where LoadScene looks, so no file is needed. The root
  // without a label goes by the template's name, as in "Town sees all".
  static void Add(const std::string& name, std::string_view xml) {
    Resources::Put("Scenes/" + name, Template::Parse(name + ".xml", xml).Shared(),
                   Template::StaticType());
  }
  static Texts Story() { return std::exchange(visits, {}); }
};

TEST_F(SceneTest, AllOfASceneExistsBeforeItsFirstHook) {
  World::LoadScene("Town");
  EXPECT_EQ(World::SceneName(), "");
  Frame();
  EXPECT_EQ(World::SceneName(), "Town");
  EXPECT_EQ(Story(), (Texts{"Town sees all", "sound sees all", "deep sees all"}));
}

TEST_F(SceneTest, TheOldSceneGoesFirstAndKeptObjectsStay) {
  World::LoadScene("Town");
  Frame();
  Ref<GameObject> popup = GameObject::New("popup");
  // Drops the lines about the creation of Town.
  Story();
  World::LoadScene("Field");
  EXPECT_TRUE(popup);
  Frame();
  // "sound" is missing here: it was kept, although its parent went. "Field is alone" shows that
  // "deep" was gone before the new hook ran.
  EXPECT_EQ(Story(), (Texts{"Town goes", "deep goes", "Field is alone"}));
  EXPECT_FALSE(popup);
  EXPECT_NE(FindObject("sound"), nullptr);
  EXPECT_EQ(FindObject("ghost"), nullptr);

  World::LoadScene("Nowhere");
  Frame();
  EXPECT_EQ(World::SceneName(), "Field");
  EXPECT_NE(FindObject("Field"), nullptr);
  EXPECT_EQ(Logged(), Texts{"cannot load the scene Scenes/Nowhere"});
}

TEST_F(SceneTest, ALoadingSceneWaitsForItsActivation) {
  SceneLoading loading("Town");
  EXPECT_EQ(loading.Progress(), 0);
  Wait(1);
  // Progress stops at 0.9 until the activation is allowed, however long one waits.
  EXPECT_FLOAT_EQ(loading.Progress(), 0.9f);
  EXPECT_EQ(World::SceneName(), "");
  loading.AllowActivation();
  Frame();
  EXPECT_EQ(World::SceneName(), "Town");
  Frame();
  EXPECT_TRUE(loading.IsDone());
  EXPECT_EQ(loading.Progress(), 1);

  {
    // Goes out of scope without having been allowed, so Town must stay.
    SceneLoading abandoned("Field");
    Frame();
  }
  Wait(1);
  EXPECT_EQ(World::SceneName(), "Town");
  SceneLoading missing("Nowhere");
  missing.AllowActivation();
  Wait(1);
  // A scene that cannot be found is done as well, or code waiting for it would wait for ever.
  EXPECT_TRUE(missing.IsDone());
}

// A logout, for one.
TEST_F(SceneTest, ALoadingSceneGivesWayToAnotherThatIsAskedFor) {
  SceneLoading loading("Town");
  Wait(1);
  loading.AllowActivation();
  World::LoadScene("Field");
  Wait(1);
  EXPECT_TRUE(loading.IsDone());
  EXPECT_EQ(World::SceneName(), "Field");
}

}  // namespace
}  // namespace engine
