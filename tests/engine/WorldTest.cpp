/*
 * Checks the life of objects in the world: the order of their hooks, late destruction, routines,
 * delayed calls, anchored rectangles and version counters. Teller and Walker write what happens to
 * them into the shared list story; a test runs frames and then compares the list. Story() also
 * empties the list, so each comparison covers only what came since the last one. Tests that
 * misbehave on purpose do so through a Teller's does function, which runs inside the hook.
 */
#include <algorithm>

#include "tests/support/EngineTest.h"

namespace engine {
namespace {

using Texts = std::vector<std::string>;
Texts story;

// Tells what happens to it.
class Teller : public Component {
 public:
  void OnCreate() override { Tell("create"); }
  void OnShown() override { Tell("shown"); }
  void OnStart() override { Tell("start"); }
  void OnPhysics() override { Tell("physics"); }
  void OnFrame() override { Tell("frame"); }
  void OnLateFrame() override { Tell("late"); }
  void OnHidden() override { Tell("hidden"); }
  void OnDestroy() override { Tell("destroy"); }
  void OnQuit() override { Tell("quit"); }

  // Stays unset, so that using it shows how an empty reference is reported, with type and field
  // name.
  Ref<Teller> m_Other;
  DESCRIBE(Teller, Component, m_Other)

  std::function<void(std::string_view)> does = [](std::string_view) {};

 private:
  // Writes the hook down before calling does, so a hook that throws or destroys something is still
  // in the story.
  void Tell(const std::string& hook) {
    story.push_back(gameObject().Name() + " " + hook);
    does(hook);
  }
};

class WorldTest : public EngineTest {
 protected:
  // The list outlives a single test, so what an earlier one left is dropped.
  WorldTest() { story.clear(); }
  static Teller* Add(std::string_view name, GameObject* parent = nullptr) {
    return GameObject::New(name, parent)->AddComponent<Teller>();
  }
  static Texts Story() { return std::exchange(story, {}); }
  // Each makes another one, for ever.
  static void Multiply(std::string_view hook) {
    // does is set only after Add returns, so the new object's create and shown hooks have passed
    // by then; its start is the first to multiply.
    if (hook == "start") Add("b")->does = &Multiply;
  }
};

TEST_F(WorldTest, HooksRunInTheOrderOfAFrame) {
  Teller* a = Add("a");
  Add("b", &a->gameObject());
  EXPECT_EQ(Story(), (Texts{"a create", "a shown", "b create", "b shown"}));
  Frame(0.02f);
  EXPECT_EQ(Story(), (Texts{"a start", "b start", "a frame", "b frame", "a late", "b late"}));
  Frame(0.05f);
  // The longer frame fits in two physics rounds, each going through all objects, before any frame
  // hook.
  EXPECT_EQ(Story(), (Texts{"a physics", "b physics", "a physics", "b physics", "a frame",
                            "b frame", "a late", "b late"}));
  Destroy(&a->gameObject());
  // Destroy only marks the object. It still takes part in the next frame, at whose end the whole
  // tree is hidden first and then destroyed.
  EXPECT_EQ(Story(), Texts());
  Frame(0);
  EXPECT_EQ(Story(), (Texts{"a frame", "b frame", "a late", "b late", "a hidden", "b hidden",
                            "a destroy", "b destroy"}));
}

TEST_F(WorldTest, HiddenObjectsWaitForTheirHooks) {
  GameObject* parent = GameObject::New("parent");
  parent->SetActive(false);
  Teller* a = Add("a", parent);
  Frame();
  // Under an inactive parent even the creation hook waits.
  EXPECT_EQ(Story(), Texts());

  parent->SetActive(true);
  a->SetActive(false);
  Frame();
  // Activating the parent runs create and shown at once; start belongs to the frame, and by then
  // the object is hidden again.
  EXPECT_EQ(Story(), (Texts{"a create", "a shown", "a hidden"}));  // no start yet
  a->SetActive(true);
  Frame(0);
  EXPECT_EQ(Story(), (Texts{"a shown", "a start", "a frame", "a late"}));

  a->SetEnabled(false);
  Frame();
  World::Quit();
  // A disabled component gets no frame hooks but is still told of quitting.
  EXPECT_EQ(Story(), (Texts{"a hidden", "a quit"}));
  EXPECT_TRUE(World::HasQuit());
}

TEST_F(WorldTest, WhatAStartMakesStartsAtOnceButHoldsUpNoFrame) {
  Add("a")->does = &Multiply;
  Frame(0);
  // More than one start in a single frame shows that new objects start at once; that Frame returns
  // at all shows that the chain is cut and goes on in the next frame.
  EXPECT_GT(std::ranges::count(Story(), "b start"), 1);
  Frame(0);
  EXPECT_GT(std::ranges::count(Story(), "b start"), 1);
}

TEST_F(WorldTest, FrameHooksKeepTheOrderOfCreation) {
  Teller* a = Add("a");
  Teller* b = Add("b");
  Frame(0);
  a->SetActive(false);
  Frame(0);
  a->SetActive(true);
  b->gameObject().SetAsFirstSibling();
  Story();
  Frame(0);
  // Neither hiding and showing again nor a new place among the siblings changes the order.
  EXPECT_EQ(Story(), (Texts{"a frame", "b frame", "a late", "b late"}));
}

TEST_F(WorldTest, AnErrorEndsOnlyItsHook) {
  Teller* a = Add("a", GameObject::New("parent"));
  Teller* b = Add("b");
  a->does = [](std::string_view hook) {
    if (hook == "frame") throw std::runtime_error("broken");
  };
  Frame(0);
  // The error in a's frame hook leaves the rest of the frame running, up to b's last hook.
  EXPECT_EQ(Story().back(), "b late");
  ASSERT_EQ(Logged(), Texts{"broken"});
  EXPECT_EQ(Log::Recent()[0].trace, "parent/a: OnFrame");
  Wait(1);
  // A whole second of further frames adds no second message.
  EXPECT_EQ(Logged().size(), 1u);
  EXPECT_TRUE(b->IsActive());

  b->does = [b](std::string_view) { b->m_Other->IsActive(); };
  Frame(0);
  EXPECT_EQ(Logged().back(), "used a reference to none: Teller m_Other");
}

TEST_F(WorldTest, ADestroyedObjectLastsUntilTheEndOfTheFrame) {
  Ref<Teller> a = Add("a");
  Ref<GameObject> child = GameObject::New("child", &a->gameObject());
  Destroy(&a->gameObject());
  // The reference holds until the end of the frame, though searches no longer find anything in the
  // tree.
  EXPECT_TRUE(a);
  EXPECT_EQ(FindObject("child"), nullptr);
  Story();
  Frame(0);
  // Marked before its first frame, it gets neither start nor frame hooks, but is still hidden and
  // destroyed.
  EXPECT_EQ(Story(), (Texts{"a hidden", "a destroy"}));  // it never started
  EXPECT_FALSE(a);
  EXPECT_FALSE(child);
  EXPECT_THROW(a->IsActive(), NoneError);
}

// Keeps one instance: if the search finds another one, the newcomer destroys its own object while
// it is being created.
class Single : public Component {
 public:
  void OnCreate() override {
    if (FindComponent<Single>() != this) DestroyNow(&gameObject());
  }
  DESCRIBE(Single, Component)
};

TEST_F(WorldTest, ADuplicateGoesAtOnceFromItsOwnCreation) {
  Ref<Single> first = GameObject::New("first")->AddComponent<Single>();
  // Held in a Ref because the object is already gone when AddComponent returns; the Ref then reads
  // as none, where a plain pointer would dangle.
  Ref<Single> second = GameObject::New("second")->AddComponent<Single>();
  EXPECT_TRUE(first);
  EXPECT_FALSE(second);
  EXPECT_EQ(FindObject("second"), nullptr);
}

TEST_F(WorldTest, HooksMayRebuildTheTreeAroundThem) {
  Teller* a = Add("a");
  Teller* b = Add("b", &a->gameObject());
  Teller* c = Add("c", &a->gameObject());
  a->does = [&](std::string_view hook) {
    if (hook == "hidden") DestroyNow(&b->gameObject());
    if (hook == "destroy") Add("d", &a->gameObject());
  };
  c->does = [&](std::string_view hook) {
    if (hook != "late") return;
    Story();
    Destroy(&a->gameObject());
  };
  Frame(0);
  // When a is hidden it destroys b, so b's two hooks come before c is hidden. The "d" added under
  // the dying a tells nothing, and it does not disturb c's end.
  EXPECT_EQ(Story(),
            (Texts{"a hidden", "b hidden", "b destroy", "c hidden", "a destroy", "c destroy"}));
  EXPECT_EQ(FindObject("a"), nullptr);
}

TEST_F(WorldTest, WhatAHookOfDestructionDestroysGoesWithIt) {
  Teller* a = Add("a");
  Teller* b = Add("b");
  a->does = [&](std::string_view hook) {
    if (hook == "destroy") Destroy(b);
  };
  Frame(0);
  Story();
  Destroy(&a->gameObject());
  Frame(0);
  // b is destroyed only from a's destroy hook, yet it still goes at the end of the same frame.
  EXPECT_EQ(Story(), (Texts{"a frame", "b frame", "a late", "b late", "a hidden", "a destroy",
                            "b hidden", "b destroy"}));
}

TEST_F(WorldTest, ClearedChildrenAreDetachedAtOnce) {
  GameObject* list = GameObject::New("list");
  Teller* old = Add("row", list);
  list->ClearChildren();
  EXPECT_EQ(list->ChildCount(), 0);
  Teller* row = Add("row", list);
  // The old row lives on until the end of the frame but is no longer found, so the new one can
  // take its name.
  EXPECT_EQ(FindObject("row"), &row->gameObject());
  EXPECT_FALSE(old->IsGone());
  EXPECT_THROW(list->Child(1), std::out_of_range);
  // A parent cannot be hung below its own child, as that would close a ring.
  EXPECT_THROW(list->SetParent(&row->gameObject()), std::invalid_argument);
}

class Walker : public Component {
 public:
  // Runs up to its first wait as soon as it is called. Hiding its owner does not cut it off at
  // once: it still writes "hidden", but never comes back from the next wait.
  Routine Walk() {
    story.push_back("begins");
    co_await Seconds(0.5f);
    story.push_back("half a second");
    co_await NextFrame();
    story.push_back("next frame");
    co_await While([this] { return blocked; });
    story.push_back("free");
    if (breaks) throw std::runtime_error("stumbled");
    SetActive(false);
    story.push_back("hidden");
    co_await NextFrame();
    story.push_back("never");
  }
  // Goes on when the other routine is over, even if that one ended by an error.
  Routine Follow(Routine other) {
    co_await other;
    story.push_back("followed");
  }
  bool blocked = true, breaks = false;
  DESCRIBE(Walker, Component)
};

TEST_F(WorldTest, ARoutineGoesFromWaitToWait) {
  Walker* walker = GameObject::New("walker")->AddComponent<Walker>();
  const Routine walk = walker->Walk();
  EXPECT_EQ(Story(), Texts{"begins"});
  Wait(0.49);
  EXPECT_EQ(Story(), Texts{"half a second"});
  Frame();
  EXPECT_EQ(Story(), Texts{"next frame"});
  Wait(1);
  EXPECT_EQ(Story(), Texts());
  walker->blocked = false;
  Frame();
  EXPECT_EQ(Story(), (Texts{"free", "hidden"}));
  EXPECT_FALSE(walk.IsRunning());
  Frame();
  EXPECT_EQ(Story(), Texts());
}

TEST_F(WorldTest, ARoutineEndsWithItsOwnerOrWhenStoppedOrBroken) {
  Walker* walker = GameObject::New("walker")->AddComponent<Walker>();
  walker->blocked = false;
  walker->breaks = true;
  Walker* other = GameObject::New("other")->AddComponent<Walker>();
  Routine stopped = walker->Walk();
  // Falls due in the same frame as the wait of the routine below; as its owner is destroyed first,
  // "half a second" comes only once, from walker.
  other->CallDelayed(0.5f, [other] { Destroy(&other->gameObject()); });
  other->Walk();  // would go on in that frame
  stopped.Stop();
  EXPECT_FALSE(stopped.IsRunning());
  walker->Follow(walker->Walk());
  Story();
  Wait(1);
  EXPECT_EQ(Story(), (Texts{"half a second", "next frame", "free", "followed"}));
  EXPECT_EQ(Logged(), Texts{"stumbled"});
}

TEST_F(WorldTest, DelayedCallsRunInTheirOrderUnlessCancelled) {
  Walker* walker = GameObject::New("walker")->AddComponent<Walker>();
  const auto say = [](std::string text) { return [text] { story.push_back(text); }; };
  walker->CallDelayed(0.2f, say("second"));
  walker->CallDelayed(0.1f, say("first"));
  walker->CallDelayed(0.1f, say("cancelled"), "spinner");
  walker->CancelDelayed("spinner");
  Frame(0.1f);
  // The shorter delay runs first although it was asked for later, and the named call was
  // cancelled.
  EXPECT_EQ(Story(), Texts{"first"});
  Destroy(&walker->gameObject());
  Frame();
  Frame(1);
  // The call still waiting goes with its owner, though its time has long passed.
  EXPECT_EQ(Story(), Texts());
}

TEST_F(WorldTest, RectanglesHangAtTheirAnchors) {
  GameObject* canvas = GameObject::New("canvas");
  canvas->SetSizeDelta({1280, 720});
  GameObject* panel = GameObject::New("panel", canvas);
  panel->SetAnchors({0, 0}, {1, 1});
  panel->SetOffsetMin({100, 20});
  panel->SetOffsetMax({-100, -40});
  // The offsets shrink the stretched panel: 1280 - 100 - 100 = 1080 and 720 - 20 - 40 = 660. The
  // centre moves by (20 - 40) / 2 = -10.
  EXPECT_EQ(panel->Size(), (Vector2{1080, 660}));
  EXPECT_EQ(panel->LocalPosition(), (Vector2{0, -10}));

  GameObject* corner = GameObject::New("corner", panel);
  corner->SetAnchors({1, 1}, {1, 1});
  corner->SetPivot({1, 1});
  corner->SetSize({50, 50});
  // Half the panel's size from its centre: 1080 / 2 = 540 and 660 / 2 - 10 = 320.
  EXPECT_EQ(corner->Position(), (Vector2{540, 320}));
  panel->SetLocalScale({2, 2});
  panel->SetLocalRotation(90);
  // The corner at (540, 330) doubles to (1080, 660), turns to (-660, 1080) and moves by the
  // panel's -10 to (-660, 1070).
  EXPECT_NEAR(corner->Position().x, -660, 0.01);
  EXPECT_NEAR(corner->Position().y, 1070, 0.01);
  corner->SetPosition({10, 20});
  EXPECT_NEAR(corner->Position().x, 10, 0.01);
  EXPECT_NEAR(corner->Position().y, 20, 0.01);
  panel->SetLocalScale(0);
  // A scale of 0 cannot be undone, so the answer is the zero vector.
  EXPECT_EQ(corner->ToLocal({5, 5}), Vector2());
}

TEST_F(WorldTest, ALookTellsWhatHasChanged) {
  GameObject* root = GameObject::New("root");
  GameObject* a = GameObject::New("a", root);
  GameObject* b = GameObject::New("b", root);
  // A version above the remembered look means a change since then. Moving a raises its place
  // version and the root's tree version, but neither one's own version, and leaves b alone.
  auto seen = GameObject::NewLook();
  a->SetAnchoredPosition({1, 0});
  EXPECT_GT(a->PlaceVersion(), seen);
  EXPECT_LE(a->Version(), seen) << "it looks as before";
  EXPECT_GT(root->TreeVersion(), seen);
  EXPECT_LE(root->Version(), seen);
  EXPECT_LE(b->TreeVersion(), seen);
  seen = GameObject::NewLook();
  EXPECT_LE(root->TreeVersion(), seen);
  b->SetAsFirstSibling();
  // The order of children belongs to the parent's look, while a new size belongs to the object's
  // own.
  EXPECT_GT(root->Version(), seen);
  b->SetSizeDelta({1, 0});
  EXPECT_GT(b->Version(), seen);
}

}  // namespace
}  // namespace engine
