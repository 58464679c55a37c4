// The four gods: their levels, how to fight and how to sweep them.
#include "base/SettingManager.h"
#include "battle/challenge/PopupTowerSmash.h"
#include "config/DbManager.h"
#include "config/TableRecords.h"
#include "model/TutorialManager.h"
#include "shell/Screens.h"
#include "tests/battle/BattleRoom.h"

namespace {

using Texts = std::vector<std::string>;

class GodsTest : public ScreenTest {
 protected:
  GodsTest() {
    // VIP 2 is the least that may sweep, and item 93 is the ticket for it. Tests that need less
    // lower these themselves.
    GameContext::Instance().mUser->levelVip = 2;
    PlayerInventory::Instance().SetItemConsum(93, 3);
    // Settings can outlast a test, and a level kept from another one would decide where the popup
    // opens.
    SettingManager::SaveInteger("Thunder God Raijin", 0);
  }
  static void Open(int map) {
    Screens::PopupWorldBossInfo(DbManager::GetInstance()->mapInfo.dicMapBoss.Find(map));
    Wait(0.5);
  }
  // Enters the scene anew, so that the popup is built again from the data as it is now.
  void Reopen(int map) {
    EnterScene();
    Open(map);
  }
  static bool Shows(std::string_view part) { return FindObject(part) != nullptr; }
};

// Expects nothing by itself: it saves a picture of each god in both languages, such as god_9 and
// god_9_km.
TEST_F(GodsTest, LookAtThem) {
  GameContext::Instance().mUserData->bossGod = {1, 0, 0, 0, 0};
  for (const auto language : {Language::VI, Language::KM}) {
    Speak(language);
    for (int map = 9; map <= 12; ++map) {
      Reopen(map);
      SavePicture("god_" + Decimal(map) + (language == Language::VI ? "" : "_km"));
    }
  }
}

TEST_F(GodsTest, LevelsOpenOneAfterAnother) {
  // Level 2 is beaten: 1 and 2 can be swept, 3 can be attacked, 4 and 5 are still closed.
  GameContext::Instance().mUserData->bossGod = {2};
  Open(9);
  for (int level = 1; level <= 5; ++level) {
    EXPECT_EQ(Shows("buttonSmart"), level <= 2) << level;
    EXPECT_EQ(Shows("buttonAttackOff"), level > 3) << level;
    EXPECT_EQ(Shows("mButtonBack"), level > 1) << level;
    EXPECT_EQ(Shows("mButtonNext"), level < 5) << level;
    if (level < 5) Press("mButtonNext");
  }
  // The loop does not press next at level 5, so this is the closed button of the last level, which
  // names level 4 as the one to beat first.
  Press("buttonAttackOff");
  EXPECT_TRUE(Find("Cần vượt qua mức Khó trước"));
  // Nothing is known of the god of sand, or nonsense: nothing beaten.
  for (const auto& known : {List<std::int32_t>{2}, {2, 0, 0, 0, -1}}) {
    // A list that is too short and one with -1 must both read as level 0: there is nothing to
    // sweep, but the first level is open.
    GameContext::Instance().mUserData->bossGod = known;
    Reopen(12);
    EXPECT_FALSE(Shows("buttonSmart") || Shows("buttonAttackOff"));
  }
}

TEST_F(GodsTest, TheLevelOfTheLastFightIsKept) {
  GameContext::Instance().mUserData->bossGod = {3};
  Open(9);
  Press("mButtonNext");
  Press("btnAttack");
  // Action 35 with the map and the level. Pressing attack is enough for the level to be kept, no
  // fight has to follow.
  EXPECT_EQ(Sent(), Texts{"35 [9,2]"});
  Reopen(9);
  EXPECT_EQ(TextOf("textMode"), "Dễ");
  // The level is kept for each god by himself, so this one still opens at the lowest.
  Reopen(10);
  EXPECT_EQ(TextOf("textMode"), "Rất dễ");
}

TEST_F(GodsTest, SweepingTakesTicketsAndVip) {
  GameContext::Instance().mUserData->bossGod = {3};
  Open(9);
  Press("LBL_SMASH");
  Wait(0.5);
  SavePicture("sweep");
  Press("+10");
  // Ten more are cut to the three tickets held.
  EXPECT_EQ(TextOf("m_TextNumInput"), "3");
  Press("ButtonSweep");
  // The map, the level and the number of sweeps.
  EXPECT_EQ(Sent(), Texts{"42 [9,1,3]"});
  Answer(IAction::SMART_BOSS, CommonVector({6, 93, 0, -3, 1, 900, 300}));
  Wait(1);
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(93), 0);
  SavePicture("swept");

  GameContext::Instance().mUser->levelVip = 1;
  // The popup is opened again after the change of VIP, which makes it show the closed button.
  Reopen(9);
  Press("buttonSmartOff");
  EXPECT_TRUE(Find("Cần đạt VIP 2"));
}

TEST_F(GodsTest, ThePickerCountsWhatIsHeld) {
  int chosen = 0;
  const auto popup = PopupTowerSmash::ShowUp(120, 100);
  popup->m_CbSmash = [&](int count) { chosen = count; };
  EXPECT_EQ(TextOf("m_TextNumInput"), "120");
  // The number given at the start is shown uncut. A press brings it into range: 120 + 1 becomes
  // 100, and 100 - 1000 stops at 1.
  popup->OnClickPlus(1);
  EXPECT_EQ(TextOf("m_TextNumInput"), "100");
  popup->OnClickMinus(1000);
  popup->OnClickSmash();
  EXPECT_EQ(chosen, 1);
  PlayerInventory::Instance().SetItemConsum(93, 0);
  EnterScene();
  // With no ticket held the input stays empty, and textNumNo shows 1 instead.
  PopupTowerSmash::ShowUp(93, nullptr, 10);
  EXPECT_EQ(TextOf("m_TextNumInput"), "");
  EXPECT_EQ(TextOf("textNumNo"), "1");
}

TEST_F(GodsTest, TheTutorialLeadsToTheGodOfThunderAlone) {
  auto& tutorial = TutorialManager::Instance();
  // Starts the tutorial and completes its actions one by one, up to the step that leads from home
  // to the gods.
  tutorial.SetCurrentTutorial(TutorialManager::TUT_BOSS_GOD);
  while (!tutorial.IsAt(TutorialAction::ACT_MOVE_HOME_TO_BOSS_KIM))
    BridgeEvent::DoneTutorialAction();
  Open(10);
  Press("btnAttack");
  EXPECT_TRUE(Find("Hãy đánh Thần Sấm trước nhé"));
  Reopen(9);
  EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_BOSS_GOD_CLICK_ATTACK));
  // Empties the list of requests, so that the next check sees just what the hand sends.
  Sent();
  Press("m_Button");  // of the hand
  EXPECT_EQ(Sent(), Texts{"35 [9,1]"});
  // Sending the request does not complete the step.
  EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_BOSS_GOD_CLICK_ATTACK));
}

}  // namespace
