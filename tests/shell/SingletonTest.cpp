/*
 * Checks how the singleton templates find, create or refuse their instance. Hub makes itself when
 * needed, Placed must already stand in the scene, Stored comes from a prefab, and Registry is a
 * plain object without the engine.
 */
#include "base/Singleton.h"
#include "shell/SingletonMono.h"
#include "tests/support/EngineTest.h"

namespace {

int awakenings = 0;

class Hub : public SingletonFree<Hub> {
 public:
  void OnAwake() override { ++awakenings; }
  DESCRIBE(Hub, Component)
};
class Placed : public SingletonBindEvent<Placed> {
 public:
  DESCRIBE(Placed, MonoEventHandler)
};
class Stored : public SingletonResources<Stored> {
 public:
  DESCRIBE(Stored, Component)
};

// Asks for the instance during its own set-up, so the instance must be reachable before Initialize
// has returned; otherwise the call would start another set-up.
struct Registry : Singleton<Registry> {
  void Initialize() override {
    Singleton::Initialize();
    self = &Instance();
  }
  Registry* self = nullptr;
};

class SingletonTest : public EngineTest {};

TEST_F(SingletonTest, TheFirstComponentWinsAndItsPlaceIsTakenAgain) {
  awakenings = 0;
  Hub* first = GameObject::New("first")->AddComponent<Hub>();
  GameObject* second = GameObject::New("second");
  second->AddComponent<Hub>();
  // The latecomer loses its whole object, not just the component, and its OnAwake does not run.
  EXPECT_TRUE(second->IsGone());
  EXPECT_EQ(awakenings, 1);
  EXPECT_EQ(Hub::Instance(), first);
  EXPECT_EQ(Logged(),
            std::vector<std::string>{"[MonoSingleton] Class Hub is initialized multiple times"});

  Destroy(&first->gameObject());
  Frame();
  // With the first one destroyed, the next access makes a new object named after the class.
  const auto made = Hub::Instance();
  EXPECT_EQ(made->gameObject().Name(), "Hub");
  EXPECT_EQ(Hub::Instance(), made);
}

TEST_F(SingletonTest, WhatIsNowhereIsReported) {
  EXPECT_FALSE(Placed::Instance());
  EXPECT_FALSE(Stored::Instance());
  EXPECT_EQ(Logged(),
            (std::vector<std::string>{"[Singleton] Class Placed must be added to scene before run!",
                                      "[Stored] Wrong resources path: Prefabs/Stored/Stored!"}));
  // The failed lookup above is not remembered, so a component added later is found.
  Placed* placed = GameObject::New("here")->AddComponent<Placed>();
  EXPECT_EQ(Placed::Instance(), placed);
}

TEST_F(SingletonTest, TheSetUpOfAPlainOneMayUseIt) {
  EXPECT_EQ(Registry::Instance().self, &Registry::Instance());
}

}  // namespace
