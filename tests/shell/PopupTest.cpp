/*
 * Exercises the life of popups: stacking, the dark behind them, closing, buttons, and how they get
 * on with notices, tutorials and scene changes. Opening a popup enters it in Game's popupActive
 * and gives it a sorting order; closing takes it out, at once or after a motion. Most checks
 * therefore wait between the calls, since a result that holds in one frame may not hold in the
 * next. The drop position and the tutorial are shared state that a test sets before it opens
 * anything.
 */
#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "model/TutorialManager.h"
#include "shell/BasePopup.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupLevelUp.h"
#include "ui/popups/PopupLoadingScene.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupNotify.h"
#include "ui/tutorial/HandTutorial.h"
#include "ui/tutorial/PanelTutorial.h"

namespace {

using Kaivern::Popup::PopupMessage;

class PopupTest : public ScreenTest {
 protected:
  static int Open() { return Size(Game::Instance().popupActive); }
  static Ref<PopupMessage> Message() { return PopupMessage::ShowUp("Title", "Text", "Yes"); }
};

TEST_F(PopupTest, EachLiesAboveWhatWasOpenedBefore) {
  const auto first = Message(), second = Message(), third = Message();
  EXPECT_EQ(first->m_CanvasOverride->sortingOrder, 101);
  EXPECT_EQ(second->m_CanvasOverride->sortingOrder, 201);
  EXPECT_EQ(third->m_CanvasOverride->sortingOrder, 301);
  third->ClosePopupNotEffect();
  EXPECT_EQ(Open(), 2);
  // Orders rise by 100 and are not reused while something is open: the third popup's 301 is free
  // again, yet the next one gets 401.
  EXPECT_EQ(Message()->m_CanvasOverride->sortingOrder, 401);
  // A popup destroyed without being closed must leave the list as well: the second and the fourth
  // remain.
  Destroy(&first->gameObject());
  Frame();
  EXPECT_EQ(Open(), 2);
  Utils::CloseAllPopupActive();
  Wait(0.5);
  EXPECT_EQ(Message()->m_CanvasOverride->sortingOrder, 101);  // with nothing open it begins anew
  EnterScene("Other");
  EXPECT_EQ(Open(), 0);
}

TEST_F(PopupTest, TheDarkBehindItComesAndGoesWithIt) {
  const auto box = Message();
  const auto dark = [&] { return box->GetComponent<Image>()->GetColor().a; };
  EXPECT_EQ(dark(), 0);
  Wait(0.3);
  EXPECT_GT(dark(), 0.5f);
  box->ClosePopup();
  // This falls within the closing motion: the dark is already gone while the box still shows.
  Wait(0.12);
  EXPECT_TRUE(box->IsShow());
  EXPECT_EQ(dark(), 0);
}

TEST_F(PopupTest, ADoubleTapRunsAnActionOnceAndReachesNothingBelow) {
  int below = 0, chosen = 0, closed = 0;
  PopupMessage::ShowUp("", "", "Below", [&] { ++below; });
  const auto box = PopupMessage::ShowUp("", "", "Yes", [&] { ++chosen; });
  box->closeDoneCB = [&] { ++closed; };
  Wait(0.3);
  Press("Yes");
  // Once pressed, the button can no longer be found for a press, though its popup is still
  // closing. The extra ClosePopup below adds no second closing callback either.
  EXPECT_THROW(Press("Yes"), std::runtime_error);
  box->ClosePopup();
  Wait(0.3);
  EXPECT_EQ(chosen, 1);
  EXPECT_EQ(closed, 1);
  EXPECT_EQ(below, 0);
  EXPECT_EQ(Open(), 1);
}

TEST_F(PopupTest, WhatClosesAtOnceInItsClosingMotionHasNoEndToTell) {
  int closed = 0;
  const auto box = Message();
  box->closeDoneCB = [&] { ++closed; };
  Wait(0.3);
  box->ClosePopup();
  Frame();
  // Cuts the running motion short. The popup leaves the list, but closeDoneCB is dropped, even
  // after the time the motion would have taken.
  box->ClosePopupNotEffect();
  Wait(0.5);
  EXPECT_EQ(closed, 0);
  EXPECT_EQ(Open(), 0);
}

TEST_F(PopupTest, ButtonsOfAMessageFollowTheirTexts) {
  Message();
  // Message() gives a text for one button only, so the second one is not there to be found.
  EXPECT_THROW(Find("m_ButtonAction2"), std::runtime_error);
  Message()->SetData("", "", " ", nullptr, "No", nullptr);
  EXPECT_EQ(TextOf("m_ButtonAction2"), "No");
  // Leaves the earlier messages behind, so that the lookup below meets only the new one, whose
  // empty text becomes "OK".
  EnterScene("Other");
  PopupMessage::ShowUp("", "", "");
  EXPECT_EQ(TextOf("m_ButtonAction1"), "OK");
}

TEST_F(PopupTest, TheNextPopupTakesTheDropPositionButNotTheWayToAScene) {
  StaticData::m_DropPositionTypePopup = GoToFunction::TOWER;
  // The popup moves the shared position into its own field and resets the shared one to NONE, so
  // it serves one popup only. This one also closes by itself after half a second.
  EXPECT_EQ(PopupBlock::ShowUp(0.5f)->m_DropPositionType, GoToFunction::TOWER);
  EXPECT_EQ(StaticData::m_DropPositionTypePopup, GoToFunction::NONE);
  Wait(0.6);
  EXPECT_EQ(Open(), 0);
  StaticData::m_DropPositionTypePopup = GoToFunction::TOWER;
  PopupLoadingScene::ShowUp("TestScene");
  EXPECT_EQ(StaticData::m_DropPositionTypePopup, GoToFunction::TOWER);
}

TEST_F(PopupTest, NobodyWaitsForANoticeNorTapsOnIt) {
  PopupMessage::ShowUp("Title", "Below", "Yes");
  StaticData::m_DropPositionTypePopup = GoToFunction::TOWER;
  PopupNotify::ShowUp(PopupNotifyType::DEFAULT);
  PopupLevelUp::ShowUp(7);
  EXPECT_TRUE(FindComponent<PopupNotify>() && FindComponent<PopupLevelUp>());
  // Neither the notice nor the level-up enters popupActive, so only the message counts, and
  // neither takes the drop position.
  EXPECT_EQ(Open(), 1);
  Wait(0.5);
  Press("Below");
  EXPECT_EQ(StaticData::m_DropPositionTypePopup, GoToFunction::TOWER);
}

TEST_F(PopupTest, TheEndOfASessionEndsALesson) {
  const auto box = Message();
  Wait(0.3);
  HandTutorial::LoadHandWithAction(Find("m_ButtonAction1")->GetComponent<Button>(), 0, 0, nullptr,
                                   true);
  Wait(1.5);
  Answer(IAction::LOGIN_REQUIRE, {});
  Wait(0.3);
  // The lesson's panel has to go before the accept button can be pressed.
  EXPECT_FALSE(FindComponent<PanelTutorialKeyHole>());
  Press(Label("LBL_ACCEPT"));
  Frame();
  EXPECT_EQ(World::SceneName(), "LoginScene");
}

TEST_F(PopupTest, AHandAtTheUpperEdgeStaysOnTheScreen) {
  const auto box = Message();
  Wait(0.5);
  const auto button = Find("m_ButtonAction1")->GetComponent<Button>();
  // Root positions are measured from the centre of the canvas with y upwards, so the upper edge
  // lies at half the height.
  const float edge = CanvasHelper::GetCanvasSize().y / 2;
  for (const float room : {300.0f, 40.0f}) {
    button->gameObject().SetPosition({0, edge - room});
    const auto lesson = HandTutorial::LoadHandWithAction(button, 0, 0.5f, nullptr, true);
    Frame();
    const GameObject& hand = *lesson->m_Hand;
    // The upper left corner of the hand's rectangle. With 300 units above the button it lies
    // higher than the button; with 40 it does not, since it would leave the canvas.
    const Vector2 wrist = hand.ToRoot({hand.LocalRect().x, hand.LocalRect().y + hand.Size().y});
    EXPECT_LT(wrist.y, edge);
    EXPECT_EQ(wrist.y > button->gameObject().Position().y, room > 100);
  }
}

TEST_F(PopupTest, AStepOfTheTutorialIsDoneOnceHoweverManyScreensAreOpen) {
  // Two popups are open on purpose: if each of them took the step, the script would shrink by two
  // instead of one.
  Message();
  Message();
  auto& tutorial = TutorialManager::Instance();
  tutorial.SetCurrentTutorial(TutorialManager::TUT_WELCOME);
  const int steps = Size(tutorial.GetCurrentTutorial());
  BridgeEvent::LoadCurrentTutorial();
  Frame();
  ASSERT_TRUE(FindComponent<PanelTutorial>());
  Wait(0.5);
  Press("m_TextTutorial");
  Frame();
  EXPECT_FALSE(FindComponent<PanelTutorial>());
  EXPECT_EQ(Size(tutorial.GetCurrentTutorial()), steps - 1);

  // The second step belongs to a screen that is not here; behind it comes the next script.
  BridgeEvent::DoneTutorialAction();
  // The key has moved on to the next script, so a step whose screen is absent does not hold up the
  // tutorial.
  Frame();
  EXPECT_EQ(tutorial.GetCurrentTutorialKey(), TutorialManager::TUT_CAMPAIGN);
}

TEST_F(PopupTest, ASpeechComesAgainAfterTheSceneHasGoneUnderIt) {
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_COLLECT_QUEST);
  for (const char* scene : {"One", "Two"}) {
    EnterScene(scene);
    // The scene change took the panel away without finishing the script, so asking for the current
    // tutorial must show it again.
    BridgeEvent::LoadCurrentTutorial();
    Frame();
    EXPECT_TRUE(FindComponent<PanelTutorial>()) << scene;
  }
}

}  // namespace
