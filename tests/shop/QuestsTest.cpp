// The boards of the day, the quests of an item, and achievements.
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "engine/Controls.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "shop/quests/PopupAchievementMain.h"
#include "shop/quests/PopupAchievementQuest.h"
#include "tests/support/ScreenTest.h"
#include "ui/NotifyManager.h"

namespace {

using Texts = std::vector<std::string>;
// Checks the quest boards, the quests of an item and the achievements with answers written by the
// tests. A popup asks for its state by command, the test supplies it, then reads texts, sliders
// and red dots and compares the requests. Several tests let an answer come late, for another tab
// or after the popup has closed, since the screens must cope with any of these orders.
constexpr int kLock = 0, kRunning = 1, kReady = 2, kDone = 3;

class QuestsTest : public ScreenTest {
 protected:
  // Points, the chests' statuses, and triples of quest, progress and status.
  void Tell(int board, int points, List<std::int64_t> chests, List<std::int64_t> quests) {
    // The first list begins with the seconds left of the day and ends with the points and the
    // board, by which a popup tells whether the answer is for what it shows.
    Answer(IAction::DAILY_QUEST_STATUS,
           ListCommonVector({CommonVector({3600, 0, 0, points, board}), CommonVector(chests),
                             CommonVector(quests)}));
    Wait(0.3);
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
};

TEST_F(QuestsTest, TheBoardsShowWhatIsAskedForNow) {
  // Set before the popup opens, as it decides which board comes first: here board 2.
  StaticData::m_DropPositionTypePopup = GoToFunction::QUEST_C;
  Screens::PopupHomeQuest();
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"200 [2]"});
  Press("LBL_QUEST_BOARD_1");
  Wait(0.3);
  EXPECT_EQ(Sent(), Texts{"200 [1]"});
  Tell(2, 90, {kReady}, {1, 1, kDone});  // late
  EXPECT_FALSE(Shows("item_0"));

  // Locked ones first, then those to collect, with the targets of this board.
  Tell(1, 50, {kDone, kReady, kRunning, kRunning, kRunning},
       {1, 1, kDone, 2, 100, kReady, 3, 1, kRunning, 4, 0, kLock});
  // Quest 1 is done and gives up its first place. Locked quest 4 leads, then 2, which can be
  // collected, then 3.
  EXPECT_EQ(TextOf("textProgress", 1), "100/100");
  EXPECT_EQ(TextOf("textProgress", 2), "1/3");
  // The bar is divided by chests, not by points: two of five are reached and half the way to the
  // third is done.
  EXPECT_FLOAT_EQ(Find("sliderReward")->GetComponent<Slider>()->Value(), 2.5f / 5);
  // The first button belongs to the second chest, as the first is already collected; chests count
  // from 0 in the request.
  Press("goButtonReceive", 0);
  EXPECT_EQ(Sent(), Texts{"202 [1,1]"});
  Answer(IAction::DAILY_QUEST_REWARD_RECEIVE,
         ListCommonVector({CommonVector({1, 1000, 50}), CommonVector({kDone, kDone, 1, 1, 1})}));
  Wait(1.5);
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
  World::Step(kFrame, 3600);  // the day ends
  EXPECT_EQ(Sent(), Texts{"200 [1]"});
}

TEST_F(QuestsTest, ChestsStandWhereTheBarReachesThem) {
  Screens::PopupHomeQuest();
  Wait(0.5);
  for (const int chests : {5, 3}) {
    // Round brackets make a list of that many equal statuses; braces would make a list of two
    // numbers.
    Tell(1, 0, List<std::int64_t>(chests, kRunning), {});
    const GameObject& bar = *Find("sliderReward");
    const Rect place = bar.LocalRect();
    for (int i = 0; i < chests; ++i) {
      // Each chest has an equal share of the width and stands where its share begins: three chests
      // at 0, 1/3 and 2/3.
      const float part = place.width * static_cast<float>(i) / static_cast<float>(chests);
      EXPECT_NEAR(Find("goMarker(Clone)", i)->Position().x, bar.ToRoot({place.x + part, 0}).x, 1);
      // The points asked for must rise from chest to chest, and the first can't be had for none.
      EXPECT_GT(ToInt64(TextOf("textPoint", i)), i == 0 ? 0 : ToInt64(TextOf("textPoint", i - 1)));
    }
  }
}

TEST_F(QuestsTest, PointsFlyBeforeTheBoardChanges) {
  Screens::PopupHomeQuest();
  Wait(0.5);
  Tell(1, 0, {1, 1, 1, 1, 1}, {1, 1, kReady, 2, 4, kRunning});
  Sent();
  Press("LBL_RECEIVE");
  EXPECT_EQ(Sent(), Texts{"201 [1,1]"});
  Answer(IAction::DAILY_QUEST_RECEIVE, CommonVector());
  Tell(1, 10, {1, 1, 1, 1, 1}, {1, 1, kDone, 2, 4, kRunning});
  // The new status is already here, but the list keeps the old one while the points fly. That
  // leaves the button in reach of a second tap, which must send nothing.
  EXPECT_EQ(TextOf("textProgress", 0), "1/1");
  Press("LBL_RECEIVE");  // a second tap
  EXPECT_EQ(Sent(), Texts{});
  Wait(2);
  // Quest 1, now done, has made way for the running one.
  EXPECT_EQ(TextOf("textProgress", 0), "4/100");
  EXPECT_EQ(TextOf("textCurrentPoint"), "10");

  // The other board has points of its own, and a refused quest brings none.
  const List<std::int64_t> chests = {kReady, 1, 1, 1, 1}, quests = {1, 1, kReady};
  Press("LBL_QUEST_BOARD_2");
  Wait(0.3);
  Tell(2, 64, chests, quests);
  Press("LBL_RECEIVE");
  Tell(2, 74, chests, quests);
  // The number may still be climbing to 74. It has to start from this board's 64, not from the 10
  // of the other one.
  EXPECT_GT(ToInt64(TextOf("textCurrentPoint")), 64);
  Wait(2);
  Press("LBL_RECEIVE");
  // A chest is answered while the quest is still waiting for its own answer. No points may fly for
  // that quest.
  Answer(IAction::DAILY_QUEST_REWARD_RECEIVE,
         ListCommonVector({CommonVector({1, 1000, 50}), CommonVector({kDone, 1, 1, 1, 1})}));
  EXPECT_TRUE(Find("tfBoxTextFly")->Children().empty());
}

TEST_F(QuestsTest, AnItemBringsABoardAndAPack) {
  constexpr int kItem = 74;
  Screens::PopupQuestB(kItem);
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"205 [74]"});
  // Pairs of status and progress, one for each row of the table. The locked row comes first on
  // screen with 0/3, while the row to collect keeps its number 2 in the request.
  Answer(IAction::QUEST_B_STATUS, CommonVector({kDone, 5, kLock, 0, kReady, 3, kRunning, 2}));
  Wait(0.5);
  EXPECT_EQ(TextOf("textSlider", 0), "0/3");
  Press("LBL_RECEIVE");
  EXPECT_EQ(Sent(), Texts{"207 [74,2]"});  // its row, not its place
  Press("goBtnPurchase");
  EXPECT_EQ(Sent(), Texts{"638 [6]"});
  Answer(IAction::EVENT_BUY_PACK, CommonVector({1}));
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"639"});
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"639"});
  // The list names pack 6 with its remaining time, so it is owned and can't be bought again.
  Answer(IAction::EVENT_LIST_PACK, CommonVector({6, 86'400}));
  EXPECT_FALSE(Shows("goBtnPurchase"));
}

// Lights the dot of the third category and the dot of all achievements before each test, so that
// the tests can watch them go out.
class AchievementTest : public QuestsTest {
 protected:
  static constexpr auto kThird = NotifyOfType::ID_ACHIEVEMENT_3,
                        kAll = NotifyOfType::ID_ACHIEVEMENT;
  AchievementTest() {
    for (const auto dot : {kThird, kAll}) dots.EnableNotifyId(dot);
  }
  NotifyManager& dots = NotifyManager::Instance();
};

TEST_F(AchievementTest, AWayLeadsToACategoryHoweverSlowTheLine) {
  // Without a wait the answer comes before the popup has settled, with one second after it. Both
  // must end in the same two requests.
  for (const double wait : {0.0, 1.0}) {
    EnterScene();
    StaticData::m_DropPositionTypePopup = GoToFunction::ACHIVEMENT_3;
    Screens::PopupAchievementMain();
    Wait(wait);
    Answer(IAction::ACHIEVEMENT_STATUS, CommonVector({300, 5, 10, 79, 0, 0}));
    Wait(1);
    EXPECT_EQ(Sent(), (Texts{"416", "418 [3]"}));
  }
}

TEST_F(AchievementTest, DotsGoWithTheLastThingToCollect) {
  Screens::PopupAchievementMain();
  Answer(IAction::ACHIEVEMENT_STATUS, CommonVector({295, 5, 10, 75, 0, 0}));
  Wait(1);
  Press("lstButtonTab", 2);
  Wait(1);
  Sent();
  // Level and power reached, in the order of the table.
  Answer(IAction::ACHIEVEMENT_INFO,
         CommonVector({10, kDone, 29, kRunning, 29, kLock, 3'000'000'000, kReady}));
  Wait(0.5);
  // Far past the goal the number is shortened and the slider stays at its full 1.
  EXPECT_EQ(TextOf("valueQuestSlider", 0), "3B/1000");
  EXPECT_EQ(Find("questSlider")->GetComponent<Slider>()->Value(), 1);
  Press("LBL_RECEIVE");
  EXPECT_EQ(Sent(), Texts{"419 [3,22]"});
  Answer(IAction::ACHIEVEMENT_RECEIVE,
         ListCommonVector({CommonVector({300, 5, 10, 80, 0, 0}), CommonVector({3, 22, kDone})}));
  Wait(1.5);
  EXPECT_EQ(TextOf("textValueStar", 0), "80/80");
  // Collecting the last reward leaves the dot on for now. It goes when the category closes, and
  // the common one when the scene is left.
  EXPECT_TRUE(dots.ContainsNotifyId(kThird));
  Ref(FindComponent<Kaivern::Achievement::PopupAchievementQuest>())->OnClosePopup();
  Wait(1);
  EXPECT_FALSE(dots.ContainsNotifyId(kThird));
  EXPECT_TRUE(dots.ContainsNotifyId(kAll));
  EnterScene();
  EXPECT_FALSE(dots.ContainsNotifyId(kAll));
}

TEST_F(AchievementTest, TheDotGoesWithAnAnswerThatComesAfterTheClosing) {
  Screens::PopupAchievementMain();
  Answer(IAction::ACHIEVEMENT_STATUS, CommonVector({295, 5, 10, 75, 0, 0}));
  Wait(1);
  Press("lstButtonTab", 2);
  Wait(1);
  Answer(IAction::ACHIEVEMENT_INFO, CommonVector({10, kDone, 29, kDone, 29, kDone, 1000, kReady}));
  Wait(0.5);
  Press("LBL_RECEIVE");
  Ref(FindComponent<Kaivern::Achievement::PopupAchievementQuest>())->OnClosePopup();
  Wait(0.5);
  Ref(FindComponent<Kaivern::Achievement::PopupAchievementMain>())->ClosePopup();
  Wait(0.5);
  EXPECT_TRUE(dots.ContainsNotifyId(kThird));
  // Both popups are gone, so no closing will follow that could put the dots out. The answer has to
  // do it for both at once.
  Answer(IAction::ACHIEVEMENT_RECEIVE,
         ListCommonVector({CommonVector({300, 5, 10, 80, 0, 0}), CommonVector({3, 22, kDone})}));
  EXPECT_FALSE(dots.ContainsNotifyId(kThird) || dots.ContainsNotifyId(kAll));
}

}  // namespace
