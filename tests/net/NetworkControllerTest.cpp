/*
 * Checks when events raised through Game::ProcessKEvent reach a scene, and when the loading
 * spinner comes and goes. Home and LoginScene are parsed from one template, whose Stage component
 * appends scene name plus event id to the shared list heard, so one comparison proves both order
 * and receiver. The fixture loads Home, runs a frame and clears that list, so nothing from the
 * first load is counted.
 */
#include "base/Game.h"
#include "base/GameContext.h"
#include "engine/Template.h"
#include "net/IAction.h"
#include "shell/BaseScene.h"
#include "shell/NetworkController.h"
#include "tests/support/EngineTest.h"
#include "ui/popups/PanelLoading.h"

namespace {

std::vector<std::string> heard;

// Looks at the first child because the panel itself is already there while its spinner is still
// hidden.
bool IsSpinning() { return FindComponent<PanelLoading>()->gameObject().Child(0)->IsActive(); }

class Stage : public BaseScene {
 public:
  void ProcessKEvent(int service, const Bytes* data) override {
    BaseScene::ProcessKEvent(service, data);
    heard.push_back(World::SceneName() + Decimal(service));
  }
  DESCRIBE(Stage, BaseScene)
};

constexpr std::string_view kScene = R"(<Stage><Canvas label="Canvas"/></Stage>)";

class NetworkControllerTest : public EngineTest {
 protected:
  NetworkControllerTest() {
    for (const std::string name : {"Home", "LoginScene"})
      Resources::Put("Scenes/" + name, Template::Parse(name, kScene).Shared(),
                     Template::StaticType());
    controller = NetworkController::Instance();
    World::LoadScene("Home");
    Frame();
    heard.clear();
  }
  ~NetworkControllerTest() override { Resources::ForgetAll(); }
  Ref<NetworkController> controller;
};

TEST_F(NetworkControllerTest, WhatLiesBehindAChangeOfSceneReachesTheNewOne) {
  // LOGOUT has id 14. 201 lies behind it, so it is held back for about half a second and then told
  // to LoginScene instead of Home.
  for (const int id : {200, IAction::LOGOUT, 201}) Game::ProcessKEvent(id);
  Frame();
  Wait(0.45);
  EXPECT_EQ(heard, (std::vector<std::string>{"Home200", "Home14"}));
  Wait(0.1);
  EXPECT_EQ(heard.back(), "LoginScene201");
  EXPECT_EQ(GameContext::Instance().roomType, RoomType::NULL_);
}

TEST_F(NetworkControllerTest, NothingIsToldWhileAnotherThreadMakesWhatReceiversRead) {
  {
    // Events are kept, not dropped, while this object lives; the closing brace ends it, and the
    // next frame delivers 200.
    const NetworkController::Silence silence;
    Game::ProcessKEvent(200);
    Wait(1);
    EXPECT_TRUE(heard.empty());
  }
  Frame();
  EXPECT_EQ(heard, std::vector<std::string>{"Home200"});
}

TEST_F(NetworkControllerTest, AMissingSceneStopsNothing) {
  controller->LoadScene("Nowhere", RoomType::HOME, true);
  Game::ProcessKEvent(200);
  Wait(3);
  EXPECT_EQ(heard, std::vector<std::string>{"Home200"});
  EXPECT_FALSE(FindObject("PopupLoadingScene(Clone)"));
}

TEST_F(NetworkControllerTest, TheSpinnerWaitsForAnAnswerOrTenSeconds) {
  int givenUp = 0;
  controller->onCannotReceiveDataCallback([&] { ++givenUp; });
  controller->ShowLoading();
  Wait(0.4);
  EXPECT_FALSE(IsSpinning());
  Wait(0.2);
  EXPECT_TRUE(IsSpinning());
  // Neither of these two ids counts as an answer, so the spinner must outlast them; 200 does
  // count.
  for (const int id : {IAction::PING_GAME, IAction::TUTORIAL_ACTION}) Game::ProcessKEvent(id);
  Frame();
  EXPECT_TRUE(IsSpinning());
  Game::ProcessKEvent(200);
  Frame();
  EXPECT_FALSE(IsSpinning());

  for (int i = 0; i < 2; ++i) {
    // Both rounds time out between 9.9 and 10.1 seconds, yet givenUp stays 1: the callback was
    // registered once and is called for the first timeout only.
    controller->ShowLoadingNow();
    Wait(9.9);
    EXPECT_TRUE(IsSpinning());
    Wait(0.2);
    EXPECT_FALSE(IsSpinning());
    EXPECT_EQ(givenUp, 1);
  }
}

}  // namespace
