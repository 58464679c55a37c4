// The altar, with answers that come as asked, late or not at all.
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "boot/MobileAds.h"
#include "engine/Graphics.h"
#include "heroes/summon/PopupSummon.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;

// Stands in for the server of the summon popup: Open brings the status, TellDrawn the result of a
// draw, and the tests shift when these arrive against the cut-scene, the closing of popups and the
// change of tabs.
class SummonTest : public ScreenTest {
 protected:
  static constexpr int kCharm = 39, kGoldenCharm = 34, kStone = 40;

  void Open(std::int64_t secondsToFree = 0) {
    Screens::PopupSummon();
    Wait(0.5);
    TellStatus(secondsToFree);
  }
  // The first entry is for stones, at level 3 with 50 and 450 gems as prices; the last holds the
  // seconds to the next free draw, for stones and for pieces. Sent then drops what the popup has
  // asked for so far.
  void TellStatus(std::int64_t seconds) {
    Answer(107, ListCommonVector({CommonVector({0, 50, 450, 0, 3, 20, 100, 0}),
                                  CommonVector({2, 5, 200, 1, 6, 34, 3}),
                                  CommonVector({seconds, seconds})}));
    Wait(0.6);
    Sent();
  }
  // So many stones, each an entry of its own; the level rises to 4.
  void TellDrawn(int command, int number, std::int64_t seconds = 600) {
    // Each stone takes four numbers: 6, its key, the total held and the gain of 1. drawn_ keeps
    // rising over calls, so every entry has a total of its own: a second ten get 11 to 20.
    List<std::int64_t> reward;
    for (int i = 0; i < number; ++i) reward.insert(reward.end(), {6, kStone + i, ++drawn_, 1});
    Answer(command,
           ListCommonVector({CommonVector(reward), CommonVector({4, 0, 400, 1, seconds})}));
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
  static bool ShowsResult() { return Shows("PopupSummonResult(Clone)"); }
  static void Hold(int charms) { PlayerInventory::Instance().SetItemConsum(kCharm, charms); }
  static void HoldGems(int gems) { GameContext::Instance().mUser->gem = gems; }

  int drawn_ = 0;
};

TEST_F(SummonTest, ButtonsFollowWhatIsHeldAndTheFreeDraw) {
  const std::string_view buttons[] = {"goButtonNotiFree", "m_GoButtonX1Gem", "m_GoButtonX1Item",
                                      "m_GoButtonX10Gem", "m_GoButtonX10Item"};
  const struct {
    int charms, seconds;
    bool isTaught;
    // One digit for each button, in the order above. With 5 charms and 90 s to wait it is 00110:
    // one draw is paid with a charm, ten still with gems.
    std::string shown;  // of those above
  } cases[] = {{0, 0, false, "10010"},  {0, 90, false, "01010"},  {5, 0, false, "10010"},
               {5, 90, false, "00110"}, {10, 90, false, "00101"}, {150, 0, false, "10001"},
               {10, 0, true, "00001"},  {150, 90, false, "00101"}};
  for (const auto& c : cases) {
    Hold(c.charms);
    Open();
    if (c.isTaught) TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_USE_HP);
    TellStatus(c.seconds);
    std::string shown;
    for (const auto name : buttons) shown += Shows(name) ? '1' : '0';
    EXPECT_EQ(shown, c.shown) << c.charms << " charms, " << c.seconds << " s";
    TutorialManager::Instance().Reset();
    EnterScene();
  }
  // When the wait runs out, the popup asks for the status by itself.
  Open(2);
  Wait(2);
  EXPECT_EQ(Sent(), Texts{"107"});
}

TEST_F(SummonTest, ADrawShowsItsResultWhicheverEndsLast) {
  Hold(30);
  Open(100);
  // The cut-scene and the answer race. In the first round the answer comes after 1 s and is held
  // back until the scene ends; in the second it comes after 4 s, when the scene is over, and shows
  // at once.
  for (const bool isLate : {false, true}) {
    Press("m_GoButtonX10Item");
    Wait(1);
    EXPECT_EQ(Sent(), Texts{"108 [10,0]"});
    if (isLate) Wait(3);
    TellDrawn(108, 10);
    EXPECT_EQ(ShowsResult(), isLate);
    Wait(5);
    EXPECT_TRUE(Shows("goBgrResult"));
    EXPECT_TRUE(Shows("box10Item"));
    EXPECT_EQ(TextOf("txtNext"), Format(Label("LBL_SUMMON_X_NEXT"), 10));
    Press("m_ButtonReceive");
    Wait(0.5);
    EXPECT_FALSE(Shows("goBgrResult"));
  }
  EXPECT_EQ(TextOf("m_TextPer"), "0/400");
  // Some 16.6 s of waits since the status leave about 84 of the 100 s, whereas the answers spoke
  // of 600.
  EXPECT_EQ(TextOf("m_TextTime"), "00:01:24");  // paid draws don't change it

  Press("m_GoButtonX10Item");
  Wait(4);
  Press("LBL_WEAPON_PIECE");
  Wait(0.3);
  TellDrawn(108, 10);
  EXPECT_TRUE(ShowsResult());
}

TEST_F(SummonTest, TheNextDrawTakesThePlaceOfTheResult) {
  Hold(0);
  HoldGems(120);
  Open(100);
  Press("m_GoButtonX1Gem");
  TellDrawn(108, 1);
  Wait(4);
  Sent();
  Press("m_ButtonNext");
  // One draw, paid with gems; the second number is 0 where charms pay.
  EXPECT_EQ(Sent(), Texts{"108 [1,1]"});
  TellDrawn(108, 1);  // while the first is still closing
  // The closing of the first result must not take the new one or its background along.
  Wait(1.2);
  EXPECT_TRUE(ShowsResult());
  EXPECT_TRUE(Shows("goBgrResult"));

  Press("m_ButtonNext");
  Wait(1.2);
  EXPECT_TRUE(Shows("goBgrResult"));
  // A refusal brings no result, so the background that was kept for it has to go.
  Answer(1, {{0}, {"No"}});
  Wait(0.1);
  EXPECT_FALSE(Shows("goBgrResult"));

  HoldGems(10);
  Sent();
  Press("m_GoButtonX10Gem");  // too dear, and yet what the result offers next
  EXPECT_EQ(Sent(), Texts{});
  TellDrawn(138, 1);
  Wait(1);
  EXPECT_EQ(TextOf("txtPrice"), "450");
  Press("m_ButtonNext");
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{});
  EXPECT_FALSE(ShowsResult());
  EXPECT_FALSE(Shows("goBgrResult"));
}

TEST_F(SummonTest, PiecesAreDrawnForTheirOwnCharmOrForAnAd) {
  Open();
  Press("LBL_WEAPON_PIECE");
  Wait(0.3);
  TellStatus(0);
  PlayerInventory::Instance().SetItemConsum(kGoldenCharm, 9);
  Press("X10");
  EXPECT_EQ(Sent(), Texts{});
  Press("m_ButtonFreeAds");
  Wait(0.1);
  Press("ButtonClose");
  EXPECT_EQ(Sent(), Texts{"139"});
  Wait(4);
  TellDrawn(139, 1, 60);
  EXPECT_TRUE(ShowsResult());
  Wait(1);
  EXPECT_FALSE(Shows("m_ButtonNext"));  // nothing was paid yet
  Press("m_ButtonReceive");
  Wait(0.5);
  EXPECT_FALSE(Shows("m_ButtonFreeAds"));
  // The ad button comes back by the client's own clock, without a new status request.
  Wait(60);
  EXPECT_TRUE(Shows("m_ButtonFreeAds"));
  EXPECT_EQ(Sent(), Texts{});

  Press("m_GoNotifyRw");
  EXPECT_EQ(Sent(), Texts{"111"});
  // The 9 held and 3 more make the total of 12.
  Answer(111, {{6, kGoldenCharm, 12, 3}});
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
  EXPECT_FALSE(Shows("m_GoNotifyRw"));
}

TEST_F(SummonTest, WhoClosesItEarlySeesOnlyTheReward) {
  for (const bool isAnswered : {false, true}) {  // while the cut-scene runs
    Hold(10);
    Open();
    Press("m_GoButtonX10Item");
    if (isAnswered) TellDrawn(108, 10);
    Wait(1);
    FindComponent<PopupSummon>()->ClosePopup();
    Wait(0.5);
    if (!isAnswered) TellDrawn(108, 10);
    Wait(1);
    EXPECT_FALSE(ShowsResult());
    EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
    // The first of ten stones got the total drawn_ - 9, which is 1 in the first round and 11 in
    // the second.
    EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(kStone), drawn_ - 9);
    EnterScene();
  }
}

TEST_F(SummonTest, BeginnersAreLedThroughTheirFirstDraw) {
  auto& tutorial = TutorialManager::Instance();
  for (const int cards : {10, 1}) {  // a single one can be taken early
    tutorial.SetCurrentTutorial(TutorialManager::TUT_SUMMON);
    auto& steps = *tutorial.GetCurrentTutorial();
    steps.erase(steps.begin());  // the speech
    Hold(10);
    Open();
    Wait(1);
    Press("m_Button");
    EXPECT_EQ(Sent(), Texts{"108 [10,0]"});
    Wait(4);
    TellDrawn(108, cards);
    // A single stone can be received after half a second by its own button; with ten, the hand has
    // to lead there first.
    if (cards == 1) {
      Wait(0.5);
      Press("m_ButtonReceive");
    } else {
      Wait(3.5);
      Press("m_Button");  // on "receive"
    }
    Wait(1.5);
    EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_SUMMON_CLOSE_POPUP));
    Press("m_Button");
    Wait(0.5);
    EXPECT_EQ(Sent(), Texts{"123"});
    EXPECT_FALSE(tutorial.GetCurrentTutorialAction());
    EnterScene();
  }
}

TEST_F(SummonTest, TheChancesOfEachLevelAreListed) {
  Open();
  Press("Info");
  Wait(0.5);
  const auto title =
      Label("LBL_SUMMON") + " " + Label("LBL_STONE_UPGRADE") + " " + Label("LBL_LEVEL") + " ";
  // Level 3 is the current one, as told by TellStatus, and stands out in cyan.
  EXPECT_EQ(Find(title + "3")->GetComponent<Text>()->GetColor(), Color(0, 1, 1));
  EXPECT_EQ(Find(title + "4")->GetComponent<Text>()->GetColor(), Color());
  EXPECT_TRUE(Find("70%"));
}

}  // namespace
