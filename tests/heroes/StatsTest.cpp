// Raising the character's stats, with answers that come as asked, late or not at all.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "engine/Controls.h"
#include "heroes/PopupInfoClick.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/UserMessages.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "ui/motion/PointFly.h"

namespace {

using Texts = std::vector<std::string>;

// Plays the server's side of the stats popup: a test opens a tab, hands it the list with Tell,
// presses buttons and compares the requests from Sent with the expected text. Sent also empties
// its record, so a bare call drops earlier requests.
class StatsTest : public ScreenTest {
 protected:
  static constexpr int kEnergy = 70;

  struct Stat {
    int id, status, level;
  };
  // Every stat gets the same top level and formula, which fixes the numbers expected below:
  // raising a stat to level L costs 2*L*L + 10*L + 100 energy, so level 1 costs 112.
  void Tell(int command, std::initializer_list<Stat> stats) {
    PbListStat list;
    for (const auto& [id, status, level] : stats) {
      auto& stat = list.aStat.emplace_back();
      stat.id = id;
      stat.status = status;
      stat.level = level;
      stat.maxLevel = 10;
      stat.formula = {2, 10, 100};
    }
    Answer(command, list);
    Wait(0.1);
  }
  // The popup takes its tab from this static, so it must be set before opening. SKILL_1 asks for
  // its list with 103, SKILL_2 with 101.
  void Open(GoToFunction place = GoToFunction::SKILL_1) {
    StaticData::m_DropPositionTypePopup = place;
    Screens::PopupStats();
    Wait(0.5);
  }
  void Choose(std::string_view multiplier) {
    Press("Multiplier");
    Press(multiplier);
    Wait(0.3);
  }
  static int& Points() { return GameContext::Instance().mUserData->numPointLevel; }
  static void HoldEnergy(int number) { PlayerInventory::Instance().SetItemConsum(kEnergy, number); }
  static bool CanRaise(int row) {
    return !Find("item_" + Decimal(row))->FindChild("m_BtnDeActive")->IsActive();
  }
  static std::string In(int row, std::string_view part) {
    return Find("item_" + Decimal(row))->FindChild(part)->GetComponent<Text>()->GetText();
  }
};

TEST_F(StatsTest, PointsRaiseAStatByOneOrSeveralLevels) {
  // Four points pay for one level but not for five, which is why row 0 is barred under X5 and free
  // again under X1.
  Points() = 4;
  Open();
  EXPECT_EQ(Sent(), Texts{"103"});
  Tell(103, {{1, 0, 0}, {2, 3, 2}, {3, 1, 9}, {4, 2, 10}, {99, 1, 0}});  // the last one is unknown
  EXPECT_EQ(In(0, "m_TextLevel"), "4");  // done, to collect, under way, locked
  EXPECT_EQ(In(2, "m_TextLevel"), "180");
  EXPECT_EQ(In(2, "m_TextLevelUp"), "200");
  EXPECT_FALSE(FindObject("item_4"));
  Choose("X5");
  EXPECT_EQ(In(2, "m_TextGold"), "5");
  EXPECT_FALSE(CanRaise(0));
  Press("Multiplier");
  Press("X5", 1);  // again
  Wait(0.3);
  EXPECT_FALSE(FindObject("mGoTab"));
  Choose("X1");
  EXPECT_TRUE(CanRaise(0));
  Sent();
  // The second tap comes while the first is unanswered and must send nothing, so there is one
  // request: stat 2, one level.
  for (int tap = 0; tap < 2; ++tap) {
    Press("m_BtnUpgrade");
    Wait(0.3);
  }
  EXPECT_EQ(Sent(), Texts{"104 [2,1]"});
  // The answer carries the points left, and the list that follows puts stat 2 at level 3. Its
  // value grows by 2 a level, hence 6 after 4.
  Answer(104, {{3}});
  Tell(103, {{1, 0, 0}, {2, 3, 3}, {3, 1, 9}, {4, 2, 10}});
  Wait(2);
  EXPECT_EQ(In(0, "m_TextLevel"), "6");
  EXPECT_EQ(TextOf("m_TextNumPoint"), "3");
  Answer(121, {{6}});
  Wait(2);
  EXPECT_EQ(TextOf("m_TextNumPoint"), "6");

  Press("m_BtnUpgrade");
  Wait(0.3);
  EXPECT_TRUE(FindComponent<PointFly>());
  // Long enough for the first flight to end, so a PointFly found later could come only from the
  // second press.
  Wait(10);
  Press("m_BtnUpgrade");  // once more on a silent line: nothing rises yet
  Wait(0.3);
  EXPECT_FALSE(FindComponent<PointFly>());
  Press("btnClose");
  Wait(0.5);
  // The answer finds no popup, yet the points must still reach the user data.
  Answer(104, {{5}});
  EXPECT_EQ(Points(), 5);
}

TEST_F(StatsTest, EnergyPaysForEachLevelMore) {
  // One short of five levels from level 3: levels 4 to 8 cost 172 + 200 + 232 + 268 + 308 = 1180.
  HoldEnergy(1179);
  Open(GoToFunction::SKILL_2);
  EXPECT_EQ(Sent(), Texts{"101"});
  Tell(101, {{1, 1, 3}, {2, 1, 8}, {9, 1, 10}});
  Choose("X5");
  EXPECT_EQ(In(0, "m_TextGold"), "1180");
  EXPECT_FALSE(CanRaise(0));
  // Levels 9 and 10 cost 352 + 400 = 752, yet the request further down still names the chosen 5.
  EXPECT_EQ(In(1, "m_TextGold"), "752");  // two levels are left
  Press("m_BtnUpgrade");                  // too dear
  Press("m_BtnUpgrade", 1);
  Wait(0.3);
  EXPECT_EQ(Sent(), Texts{"102 [2,5]"});
  Answer(1, {{0}, {"No"}});
  Game::Instance().session->CampaignSmart(1, 1);  // something else waits for its answer
  Sent();
  Press("m_BtnUpgrade", 1);  // again, after the refusal
  Wait(0.3);
  EXPECT_EQ(Sent(), Texts{"102 [2,5]"});
  // The last two numbers are what is left and the change: 1179 - 752 = 427.
  Answer(102, {{6, kEnergy, 427, -752}});
  Tell(101, {{1, 1, 3}, {2, 1, 10}});  // one less
  EXPECT_FALSE(FindObject("item_2"));
  EXPECT_FALSE(FindObject("item_1")->FindChild("m_GoBoxNotMax")->IsActive());
}

TEST_F(StatsTest, NothingCountsWhileThePlayerScrolls) {
  Open(GoToFunction::SKILL_2);
  const auto raise = [this](int level) {
    Tell(101, {{1, 1, level}, {2, 1, 0}, {3, 1, 0}, {4, 1, 0}, {5, 1, 0}, {6, 1, 0}, {7, 1, 0}});
  };
  raise(0);
  // Starts the text counting from the value at level 0 to that at level 9. The scroll has to end
  // this, or the text would still change during the two seconds.
  raise(9);
  const auto counting = In(0, "m_TextLevel");
  Find("item_0")->GetComponentInParents<ScrollView>()->SetNormalizedPosition({0, 0.9f});
  Frame();
  const auto shown = In(0, "m_TextLevel");
  EXPECT_NE(shown, counting);
  Wait(2);
  EXPECT_EQ(In(0, "m_TextLevel"), shown);
}

TEST_F(StatsTest, TheSheetTellsHowAValueIsMadeUp) {
  List<std::int64_t> point(64);
  // The two percentages multiply rather than add: 1000 * 1.25 * 1.10 = 1375, where adding them
  // first would give 1350.
  point[Point::ATTACK] = 1000;
  point[Point::P_ATTACK] = 25;
  point[Point::ZEN_ATTACK] = 10;
  point[Point::CRIT] = 1234;
  GameContext::Instance().mUser->SetPoint(point);
  Open();
  Press("LBL_STATS_SHEET");
  Wait(0.5);
  EXPECT_EQ(In(0, "mTextValue"), "Lv.20");
  EXPECT_EQ(In(2, "mTextValue"), "1375");
  Press("m_ButonInfo", 2);
  Wait(0.3);
  const auto attack = Label("LBL_ATTACK");
  EXPECT_EQ(TextOf("m_TextDesc"),
            attack + ": 1000\n" + attack + "(%): 25\nZen - " + attack + ": 10");
  FindComponent<PopupInfoClick>()->ClosePopupNotEffect();
  Press("m_ButonInfo", 3);
  EXPECT_TRUE(Contains(TextOf("m_TextDesc"), "\n Zen - "));
  EXPECT_EQ(Logged(LogLevel::ERROR), Texts{});
}

TEST_F(StatsTest, BeginnersRaiseThreeStatsOnEachTab) {
  auto& tutorial = TutorialManager::Instance();
  tutorial.SetCurrentTutorial(TutorialManager::TUT_UP_SKILL);
  auto& steps = *tutorial.GetCurrentTutorial();
  std::erase_if(steps,
                [](const auto& step) { return step->m_ActionID == TutorialAction::ACT_NPC_SAY; });
  // Enough for both tabs: three points, and 3 * 112 = 336 of the energy.
  Points() = 3;
  HoldEnergy(1000);
  Open();
  Wait(1);                                       // a slow line
  Tell(103, {{1, 1, 0}, {2, 1, 1}, {3, 1, 0}});  // the second was raised before the line broke
  Sent();
  // Stat 2 already has a level, so the script passes over it.
  for (const int stat : {1, 3}) {
    Wait(1.5);
    EXPECT_ANY_THROW(Press("LBL_STATS_SHEET"));  // only what the hand shows can be touched
    Press("m_Button");
    Wait(0.3);
    EXPECT_EQ(Sent(), Texts{"104 [" + Decimal(stat) + ",1]"});
  }
  Wait(1.5);
  Press("m_Button");  // the other tab
  Wait(0.5);
  Tell(101, {{1, 1, 0}, {2, 1, 0}, {3, 1, 0}});
  Sent();
  for (const int stat : {1, 2, 3}) {
    Wait(1.5);
    Press("m_Button");
    Wait(0.3);
    EXPECT_EQ(Sent(), Texts{"102 [" + Decimal(stat) + ",1]"});
  }
  Wait(1.5);
  Press("m_Button");  // the sheet
  Wait(1.5);
  Press("m_Button");  // out
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"123"});
  EXPECT_FALSE(tutorial.GetCurrentTutorialAction());
}

}  // namespace
