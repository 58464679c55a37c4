/*
 * Walks through the tutorial scripts of the TutorialManager singleton and checks that they are
 * complete, lead on to existing ones and open one box for a speech.
 * BridgeEvent::DoneTutorialAction takes the finished step off the front of the running script.
 */
#include "model/TutorialManager.h"
#include "shell/BridgeEvent.h"
#include "tests/support/ScreenTest.h"
#include "ui/tutorial/PanelTutorial.h"

namespace {

using TutorialTest = ScreenTest;

std::string Steps() {
  std::string ids;
  for (const auto& step : *TutorialManager::Instance().GetCurrentTutorial())
    ids += Decimal(step->m_ActionID) + " ";
  return ids;
}

TEST_F(TutorialTest, EveryScriptSpeaksAndLeadsOnToOneThatExists) {
  auto& tutorial = TutorialManager::Instance();
  int scripts = 0;
  for (int key = 0; key < 1000; ++key) {
    // An unknown key leaves the running script in place, so without the reset a gap would count
    // the script before it again.
    tutorial.Reset();
    tutorial.SetCurrentTutorial(key);
    if (tutorial.IsNotTutRunning()) continue;
    ++scripts;
    // Goes over a copy, because SetCurrentTutorial below replaces the running script.
    for (const auto& step : List<Ptr<TutorialAction>>(*tutorial.GetCurrentTutorial())) {
      if (const auto speech = step.As<TutorialActionNPCSay>()) {
        for (const auto& text : speech->m_LstText) EXPECT_FALSE(text.starts_with("TUT_")) << text;
      }
      if (const auto next = step.As<TutorialNext>()) {
        tutorial.SetCurrentTutorial(next->m_NextTutorial);
        EXPECT_EQ(tutorial.GetCurrentTutorialKey(), next->m_NextTutorial);
      }
    }
  }
  EXPECT_EQ(scripts, 45);
}

TEST_F(TutorialTest, AScriptStartsWholeEachTime) {
  auto& tutorial = TutorialManager::Instance();
  // The second round would fail if finishing a step had shortened the stored script too.
  for (int time = 0; time < 2; ++time) {
    tutorial.SetCurrentTutorial(TutorialManager::TUT_SUMMON);
    EXPECT_EQ(Steps(), "1 3001 601 7 608 ");
    BridgeEvent::DoneTutorialAction();
    tutorial.SetCurrentTutorial(99);  // there is none
    EXPECT_EQ(Steps(), "3001 601 7 608 ");
  }
}

// Every open screen hears of each step.
TEST_F(TutorialTest, ASpeechOpensOneBox) {
  for (int i = 0; i < 2; ++i) GameObject::New("Screen")->AddComponent<BridgeEvent>();
  auto& tutorial = TutorialManager::Instance();
  tutorial.SetCurrentTutorial(TutorialManager::TUT_WELCOME);
  while (tutorial.GetCurrentTutorial()->size() > 1) BridgeEvent::DoneTutorialAction();
  Wait(0.5);
  EXPECT_EQ(tutorial.GetCurrentTutorialKey(), TutorialManager::TUT_CAMPAIGN);
  // Two taps finish one speech; a second box would still be open after them.
  for (int text = 0; text < 2; ++text) Press("m_TextTutorial");
  Frame();
  EXPECT_FALSE(FindComponent<PanelTutorial>());
}

}  // namespace
