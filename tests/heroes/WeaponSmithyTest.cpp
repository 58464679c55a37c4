// The smith's work on weapons, their pieces and stones, with answers that come as asked or late.
#include "base/GameContext.h"
#include "engine/Controls.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "tests/heroes/SmithTest.h"

namespace {

using Texts = std::vector<std::string>;
// A coin adds 0.5% to the chance, and at most 25% in all, so 50 of the 500 held are the most that
// count.
constexpr int kPiece = static_cast<int>(ShardType::SHURIKEN_SHARD), kCoin = 35;

// Works the three popups of the smith against scripted answers. The constructor leaves nothing in
// the bag but coins, so the tiles that a test taps by index are those it put there itself.
class WeaponSmithyTest : public SmithTest {
 protected:
  WeaponSmithyTest() {
    bag.ClearInventory();
    GameContext::Instance().mUser->gold = 100'000;
    bag.SetItemConsum(kCoin, 500);
  }
  // Puts one weapon in place of all those held. Its failures raise the next chance.
  static void Hold(int weapon, int level, int failures = 0) {
    PbUserWeapon record;
    record.id = weapon;
    record.level = level;
    record.bless = failures;
    bag.SetWeaponCache({record});
  }
  void OpenPieces(const ListCommonVector& rates = {{{{0, 2, 1, 2}}, {{5, 3}}}}) {
    Screens::PopupWeaponPractice();
    Wait(0.4);
    Answer(IAction::SMITHY_STATUS_PIECE, rates);
    Sent();
  }
  static void ChooseCoins(std::string_view button) {
    Press("ButtonCoins");
    Wait(0.4);
    Press(button);
    Press("ButtonSelect");
    Wait(0.4);
  }
};

TEST_F(WeaponSmithyTest, PiecesBecomeAWeapon) {
  // Rank 2 takes 20 pieces for a weapon and rank 3 takes 30, so only the first can be made.
  bag.SetItemShard(kPiece, 2, 35);
  bag.SetItemShard(kPiece, 3, 10);
  OpenPieces();
  Tap(1);
  EXPECT_EQ(TextOf("textPerSliderItemMain"), "10/30");
  EXPECT_EQ(TextOf("txtPercent"), Rate("70%"));
  Tap(0);
  EXPECT_EQ(TextOf("txtPercent"), Rate("80%"));
  // The most is 50 coins, and 80% + 50 * 0.5% would pass the top.
  ChooseCoins("ButtonMax");
  EXPECT_EQ(TextOf("txtPercent"), Rate("100%"));  // not 105
  Press("btnPractice");
  // The first number is 0 for making a weapon and 1 for refining; the last three are the rank, the
  // coins and how many times.
  EXPECT_EQ(Sent(), Texts{"422 [0,1,2,50,1]"});
  // A failure, told by the leading 0, still takes the pieces: 35 - 20 = 15.
  Answer(IAction::SMITHY_MAKE, CommonVector({0, 14, kPiece, 2, 15, -20}));
  Wait(4);
  EXPECT_EQ(Sent(), Texts{"415"});
  EXPECT_EQ(TextOf("textPerSliderItemMain"), "15/20");  // still the same pieces
  Answer(IAction::SMITHY_STATUS_PIECE, ListCommonVector{{{{2, 2}}, {{5}}}});
  EXPECT_EQ(TextOf("txtPercent"), Rate("100%"));
  Press("btnPractice");
  Wait(2.2);
  Press("LBL_PRACTICE");  // and the answer comes to the other tab
  Sent();
  // Fails again while the refining tab is open; the chances must be asked for anew all the same.
  Answer(IAction::SMITHY_MAKE, CommonVector({0}));
  Wait(4);
  EXPECT_EQ(Sent(), Texts{"415"});
  Press("LBL_CREATE");
  Wait(0.4);
  for (const int weapon : {6, 7, 8, 9, 10}) bag.SetItemWeapon(weapon, 1);
  Tap(0);
  EXPECT_FALSE(Shows("txtPercent"));  // all of this rank are there
}

TEST_F(WeaponSmithyTest, AChoiceShowsTheFirstPiecesAgain) {
  bag.SetItemShard(kPiece, 2, 35);
  OpenPieces();
  const Ref<ScrollView> grid = Find("item_0")->GetComponentInParents<ScrollView>();
  // The first tap chooses and the second undoes it; both must bring the grid back to its top,
  // which is 1.
  for (const char* tap : {"chosen", "let go"}) {
    grid->SetNormalizedPosition({0, 0.8f});
    Frame();
    Tap(0);
    EXPECT_EQ(grid->NormalizedPosition().y, 1) << tap;
  }
}

TEST_F(WeaponSmithyTest, PiecesAreRefinedSeveralTimesAtOnce) {
  bag.SetItemShard(kPiece, 2, 23);
  bag.SetItemShard(kPiece, 3, 3);
  bag.SetItemShard(kPiece, 6, 50);  // leads nowhere
  OpenPieces();
  Press("LBL_PRACTICE");
  Wait(0.4);
  Tap(2);
  EXPECT_FALSE(Shows("txtPercent"));
  Tap(1);
  EXPECT_EQ(TextOf("txtPercent"), Rate("60%"));
  Press("btnPractice");  // too few pieces
  Wait(3.2);
  Tap(0);
  // Five pieces make one of the next rank, so 23 allow four goes, at 400 gold each.
  Press("Plus10");
  EXPECT_EQ(TextOf("txtNumberNeedPractice"), "4");
  Press("Minus");
  Press("txtNumberNeedPractice");
  Write("2");
  EXPECT_EQ(TextOf("txtNumberNeedPractice"), "2");
  Press("txtNumberNeedPractice");
  Write("9");
  EXPECT_EQ(TextOf("txtNumberNeedPractice"), "4");
  EXPECT_EQ(TextOf("textRequire"), "100K/1600");
  Press("btnPractice");
  EXPECT_EQ(Sent(), Texts{"422 [1,1,2,0,4]"});
  Wait(3.2);
  Press("LBL_CREATE");  // the answer is for the other tab
  Wait(0.4);
  // Rank 2 falls from 23 by 4 * 5 to 3, and rank 3 rises from 3 by 4 to 7.
  Answer(IAction::SMITHY_MAKE, CommonVector({1, 14, kPiece, 2, 3, -20, 14, kPiece, 3, 7, 4}));
  Wait(4);
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
  EXPECT_EQ(bag.GetNumberItemShardByTypeAndKey(kPiece, 3), 7);
  EXPECT_EQ(Sent(), Texts());
}

TEST_F(WeaponSmithyTest, StonesOfAKindAreCombined) {
  const struct {
    int key, held;
    std::string most, request;
    int made;
  } cases[] = {{42, 17, "3", "424 [42,3]", 47}, {102, 5, "1", "424 [102,1]", 103}};
  // Five stones make one: 17 give 3, with 2 over, and 5 give 1.
  for (const auto& c : cases) {
    bag.SetItemConsum(c.key, c.held);
    Screens::PopupWeaponCompose();
    Wait(0.4);
    Tap(0);
    EXPECT_EQ(TextOf("txtNumberNeedCombose"), c.most);
    Press("Plus10");
    EXPECT_EQ(TextOf("txtNumberNeedCombose"), c.most);
    Press("btnCombose");
    EXPECT_EQ(Sent(), Texts{c.request});
    // The answer names only the stone made, so the test takes the spent ones away itself.
    bag.SetItemConsum(c.key, 0);
    Answer(IAction::SMITHY_COMBINE, CommonVector({6, c.made, 3, 3}));
    Wait(4);
    EXPECT_EQ(TextOf("txtNumberNeedCombose"), "0");  // still chosen
    Press("m_CloseButton");
    Wait(0.4);
    Press("Plus");
    Press("btnCombose");  // not enough
    EXPECT_EQ(Sent(), Texts());
    EnterScene();
    // Otherwise this stone would lie beside the next case's, and Tap(0) might choose it.
    bag.SetItemConsum(c.made, 0);
  }
}

TEST_F(WeaponSmithyTest, AWeaponRisesWithItsOwnStones) {
  Hold(16, 3, 1);  // of the fourth rank
  bag.SetItemConsum(55, 24);
  Screens::PopupWeaponUpgrade();
  Wait(0.4);
  Tap(0);
  EXPECT_EQ(TextOf("textRequire"), "24/24");
  EXPECT_EQ(TextOf("textRequire", 1), "100K/6400");
  EXPECT_EQ(TextOf("txtPercent"), Rate("80%"));
  ChooseCoins("ButtonPlus");
  EXPECT_EQ(TextOf("txtPercent"), Rate("80.5%"));
  EXPECT_EQ(TextOf("textRequire", 2), "+0.5/25%");
  // The first tap lets go of the weapon and the second takes it again, which must drop the chosen
  // coin.
  Tap(0);
  Tap(0);  // anew, without coins
  Press("btnUpgrade");
  EXPECT_EQ(Sent(), Texts{"423 [16,0]"});
  // Here 0 is a failure and 2 the failures so far, which lift the next chance from 80% to 100%
  // while the level stays at 3.
  Answer(IAction::SMITHY_UP_LEVEL, ListCommonVector{{{{6, 55, 0, -24}}, {{0, 2}}}});
  Wait(4);
  EXPECT_EQ(TextOf("txtPercent"), Rate("100%"));
  EXPECT_EQ(bag.GetItemWeapon(16)->m_Level, 3);
}

TEST_F(WeaponSmithyTest, ARefusedWorkCanBeAskedForAgain) {
  Hold(1, 1);
  bag.SetItemConsum(40, 5);
  bag.SetItemShard(kPiece, 2, 20);
  const struct {
    Route<>& way;
    std::string button, request;
  } works[] = {{Screens::PopupWeaponUpgrade, "btnUpgrade", "423 [1,0]"},
               {Screens::PopupWeaponCompose, "btnCombose", "424 [40,1]"},
               {Screens::PopupWeaponPractice, "btnPractice", "422 [0,1,2,0,1]"}};
  for (const auto& work : works) {
    work.way();
    Wait(0.4);
    Tap(0);
    // A refusal has to free the button, and since it spends nothing, the second request equals the
    // first.
    for (int i = 0; i < 2; ++i) {
      Sent();
      Press(work.button);
      EXPECT_EQ(Sent(), Texts{work.request});
      Answer(IAction::MSG_TOAST, CommonVector({0}, {"No"}));
      Wait(2.2);
    }
    EnterScene();
  }
}

TEST_F(WeaponSmithyTest, ALateSuccessIsThatOfTheWeaponAskedFor) {
  PbUserWeapon first, second;
  first.id = 1;
  second.id = 2;
  first.level = 9;
  second.level = 1;
  bag.SetWeaponCache({first, second});
  const auto& user = GameContext::Instance().mUser;
  // Pairs of weapon and level, so index 1 is the level of weapon 1 and has to follow its rise from
  // 9 to 10.
  user->weaponEquip = {1, 9, 2, 1, 0, 0, 0, 0, 0, 0};
  Screens::PopupWeaponUpgrade();
  Wait(0.4);
  Tap(0);
  Press("btnUpgrade");
  Wait(2.2);
  // The answer doesn't name a weapon, so the rise has to go to the one asked for, not to the one
  // chosen now.
  Tap(1);
  Answer(IAction::SMITHY_UP_LEVEL, ListCommonVector{{{{}}, {{1, 0}}}});
  EXPECT_EQ(bag.GetItemWeapon(1)->m_Level, 10);
  EXPECT_EQ(bag.GetItemWeapon(2)->m_Level, 1);
  EXPECT_EQ((*user->weaponEquip)[1], 10);
  Wait(4);
  EXPECT_TRUE(Shows("txtPercent"));  // of the second one
  Tap(0);                            // at its highest level
  EXPECT_FALSE(Shows("txtPercent"));
  Tap(1);
  Press("btnUpgrade");
  Wait(2.2);
  Press("buttonClose");
  Wait(0.5);
  // The rise is entered even though the popup is gone.
  Answer(IAction::SMITHY_UP_LEVEL, ListCommonVector{{{{}}, {{1, 0}}}});
  EXPECT_EQ(bag.GetItemWeapon(2)->m_Level, 2);
}

TEST_F(WeaponSmithyTest, BeginnersAreLedToANewLevelAndANewWeapon) {
  auto& tutorial = TutorialManager::Instance();
  // Starts the script at a given action by dropping those before it. The action must be in the
  // script, or the loop would run past its end.
  const auto begin = [&tutorial](int script, int first) {
    tutorial.SetCurrentTutorial(script);
    auto& steps = *tutorial.GetCurrentTutorial();
    while (steps[0]->m_ActionID != first) steps.erase(steps.begin());
  };
  const auto follow = [] {
    Wait(2);
    Press("m_Button");
  };
  Hold(1, 1);
  bag.SetItemConsum(40, 4);
  begin(TutorialManager::TUT_UP_WEAPON, TutorialAction::ACT_UP_WEAPON_CLICK_BUTTON_UP_WEAPON);
  Screens::PopupWeaponUpgrade();
  follow();
  follow();
  EXPECT_EQ(Sent(), Texts{"423 [1,0]"});
  Answer(IAction::SMITHY_UP_LEVEL, ListCommonVector{{{{}}, {{1, 0}}}});
  Wait(4);
  follow();
  Wait(1);
  EXPECT_EQ(Sent(), Texts{"123"});

  EnterScene();
  bag.SetItemShard(kPiece, 2, 20);
  begin(TutorialManager::TUT_CREATE_WEAPON,
        TutorialAction::ACT_CREATE_WEAPON_CLICK_BUTTON_CREATE_WEAPON);
  OpenPieces();
  follow();
  follow();
  EXPECT_EQ(Sent(), Texts{"422 [0,1,2,0,1]"});
  // The leading 1 is success, and 6 is the weapon made.
  Answer(IAction::SMITHY_MAKE, CommonVector({1, 7, 6}));
  Wait(4);
  Press("m_CloseButton");
  Wait(0.5);
  follow();
  Wait(1);
  EXPECT_EQ(Sent().back(), "123");

  EnterScene();
  begin(TutorialManager::TUT_CREATE_WEAPON,
        TutorialAction::ACT_CREATE_WEAPON_CLICK_BUTTON_CREATE_WEAPON);
  OpenPieces();
  follow();
  follow();
  Answer(IAction::SMITHY_MAKE, CommonVector({1, 7, 6}));
  Wait(2.1);
  Press("buttonClose");  // while the hammer falls
  Wait(0.5);
  Sent();
  Press("m_CloseButton");  // of what was made
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"123"});  // whose answer leads on
  // The manager outlives the test and the script still waits for that answer, so it has to be
  // cleared by hand.
  tutorial.Reset();
}

}  // namespace
