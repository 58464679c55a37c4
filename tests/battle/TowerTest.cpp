// The tower's ladder, its keys and what follows an answer.
#include "base/GameContext.h"
#include "battle/challenge/PopupTower.h"
#include "config/DbManager.h"
#include "model/TutorialManager.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;

class TowerTest : public ScreenTest {
 protected:
  // Opens the popup and feeds it its status. As the tests use them, the second number is the floor
  // to attack, the third the keys, the fourth the seconds until the next key and the sixth how
  // many keys can be bought.
  void Open(List<std::int64_t> status) {
    PopupTower::ShowUp();
    Wait(0.5);
    EXPECT_EQ(Sent(), Texts{"184"});
    Answer(IAction::TOWER_STATUS, CommonVector(std::move(status)));
    Wait(0.5);
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
};

TEST_F(TowerTest, TheLadderBeginsAtTheFloorToAttack) {
  const int floors = Size(DbManager::GetInstance()->mapInfo.dicMapTower);
  // The edges of the ladder: nothing to sweep on the first floor, and nothing to attack once the
  // floor lies beyond the last. In that case the last floor stays in view.
  const struct {
    int floor;
    const char* shown;
    bool canSweep, canAttack;
  } cases[] = {{1, "Tầng: 1", false, true},
               {5, "Tầng: 5", true, true},
               {floors, "Tầng: 30", true, true},
               {floors + 1, "Tầng: 30", true, false}};
  for (const auto& [floor, shown, canSweep, canAttack] : cases) {
    Open({1, floor, 3, 3600, 0, 2});
    EXPECT_EQ(TextOf("textCurrentLevel"), shown);
    EXPECT_EQ(Shows("goSmash"), canSweep) << floor;
    EXPECT_EQ(Shows("goButtonAttack"), canAttack) << floor;
    EXPECT_EQ(Shows("goMaxTower"), !canAttack) << floor;
    EnterScene();
  }
  Open({1, 5, 3, 3600, 0, 2});
  EXPECT_EQ(TextOf("textCurrentKey"), "3/10");
  // Floor 6 lies above the one to attack, so it can be looked at only. The next status leads the
  // view back to floor 5.
  Press("6");
  EXPECT_EQ(TextOf("textCurrentLevel"), "Tầng: 6");
  EXPECT_FALSE(Shows("goButtonAttack"));
  Answer(IAction::TOWER_STATUS, CommonVector({1, 5, 4, 3600, 0, 2}));
  EXPECT_EQ(TextOf("textCurrentLevel"), "Tầng: 5");
}

TEST_F(TowerTest, TheNextKeyIsAskedForThoughNobodyLooksAtTheTime) {
  Open({1, 5, 3, 2, 0, 2});
  // The two seconds of the status run out within this wait, and the popup asks for a new status by
  // itself.
  Wait(2.5);
  EXPECT_EQ(Sent(), Texts{"184"});
}

TEST_F(TowerTest, KeysAreBoughtAsLongAsThereAreSome) {
  Open({1, 5, 0, 0, 0, 3});
  Press("goSmash");
  EXPECT_TRUE(Find("Đã hết lượt"));
  Press("BuyKey");
  Wait(0.5);
  const auto popup = FindComponent<PopupTowerBuyKey>();
  popup->OnClickMinus(1);
  // Nine more than wanted are cut down to the three that can be bought, at 10 each.
  popup->OnClickPlus(9);
  EXPECT_EQ(TextOf("textNumInput"), "3");
  EXPECT_EQ(TextOf("m_TextValue"), "30");
  Press("ButtonBuy");
  EXPECT_EQ(Sent(), Texts{"185 [3]"});
}

TEST_F(TowerTest, TheRankingIsAskedForOnce) {
  int opened = 0;
  Lead(Screens::PopupRank, [&](const auto& tabs) {
    // Adds up the tab of each opening, so that the sum at the end tells both how often and with
    // which tab the ranking was opened.
    opened += static_cast<int>(tabs[0]);
    return nullptr;
  });
  Open({1, 5, 3, 0, 0, 2});
  Utils::AskForRanking(RankingKeyMap::ARENA);
  Answer(IAction::RANKING_INFO, CommonVector({6}));
  Wait(2.5);
  Press("Ranking");
  // An empty answer opens nothing and isn't kept, so the next press has to ask again.
  Answer(IAction::RANKING_INFO, CommonVector());  // none worth keeping
  Logged();
  Wait(2.5);
  for (int i = 0; i < 2; ++i) {
    Press("Ranking");
    Answer(IAction::RANKING_INFO, CommonVector({5}));
    Wait(2.5);
  }
  // The second press in the loop sends nothing, as the answer 5 is kept from the first.
  EXPECT_EQ(Sent(), (Texts{"420 [3]", "420 [2]", "420 [2]"}));
  EXPECT_EQ(opened, 6 + 5 + 5 + 5);  // the last answer was not asked for
}

TEST_F(TowerTest, TheLessonEndsWithAHandOnTheAttack) {
  auto& tutorial = TutorialManager::Instance();
  tutorial.SetCurrentTutorial(TutorialManager::TUT_UNLOCK_TOWER);
  Open({1, 1, 10, 0, 0, 5});
  // Stops at the step that waits for the attack, or when the lesson is over; without the second
  // condition the loop might have no end.
  while (!tutorial.IsAt(TutorialAction::ACT_UNLOCK_TOWER_ATTACK_CLICK) &&
         !tutorial.IsNotTutRunning())
    BridgeEvent::DoneTutorialAction();  // the speech
  Wait(0.5);
  EXPECT_TRUE(tutorial.IsNotTutRunning());
  EXPECT_TRUE(Shows("m_Hand"));
}

}  // namespace
