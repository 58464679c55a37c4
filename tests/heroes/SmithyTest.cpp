// The smith's work on equipment, with answers that come as asked, late or not at all.
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Controls.h"
#include "heroes/smithy/PopupAddItem.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "tests/heroes/SmithTest.h"

namespace {

using Texts = std::vector<std::string>;
constexpr int kHat = 1, kShoes = 16, kStone = 29, kFineStone = 36, kCoin = 35;

// Gold and items are plentiful, so that a button that cannot be pressed has another reason than
// the costs. Give() fills the bag and hands back the model, on which a test can watch the level
// change.
class SmithyTest : public SmithTest {
 protected:
  SmithyTest() {
    GameContext::Instance().mUser->gold = 100'000;
    for (const int item : {kStone, kFineStone, kCoin}) bag.SetItemConsum(item, 500);
  }
  static Ptr<ItemEquipmentModel> Give(int id, int key, int level = 0) {
    const auto piece = DbManager::GetInstance()->GetItemEquipmentCopy(key);
    piece->m_Id = id;
    piece->m_Level = level;
    piece->m_IsHasItem = true;
    // A known main stat, so that the 12'000 of a later answer can be told from it.
    piece->UpdatePoint({-1, 10, 10'000});
    // Adds to what is held: after two calls both pieces are in the bag.
    bag.SetItemEquipmentModels({piece});
    return piece;
  }
  static bool CanPress(std::string_view name) {
    return Find(name)->GetComponent<Button>()->IsInteractable();
  }
};

// Three limits meet here: the coins held, a hundred coins at a time, and 25 per cent. At 0.5 each,
// 50 coins make 25%; at 2 each, 12 make 24%, as one more would go beyond; at 0.1 even a hundred
// make only 10%.
TEST_F(SmithyTest, CoinsAddAQuarterAtMost) {
  const struct {
    float perCoin;
    int held;
    std::string most, bonus;
  } cases[] = {{0.3f, 500, "84", "25%"}, {0.25f, 500, "100", "25%"}, {0.5f, 500, "50", "25%"},
               {0.7f, 500, "35", "24%"}, {2, 500, "12", "24%"},      {0.1f, 500, "100", "10%"},
               {0.5f, 10, "10", "5%"},   {0.249f, 500, "100", "25%"}};
  const auto coin = DbManager::GetInstance()->GetItemConsumableCopy(kCoin);
  for (const auto& c : cases) {
    bag.SetItemConsum(kCoin, c.held);
    std::int64_t chosen = -1;
    PopupAddItem::ShowUp(coin, c.perCoin, 0)->SetClickCb([&](std::int64_t n) { chosen = n; });
    Wait(0.4);
    // No coin has been added yet, so no bonus is shown.
    EXPECT_FALSE(Shows("textPercent"));
    Press("ButtonMax");
    EXPECT_EQ(TextOf("textNum"), c.most) << c.perCoin;
    EXPECT_EQ(TextOf("textPercent"), c.bonus) << c.perCoin;
    // At the limit another tap must change nothing.
    Press("ButtonPlus");
    EXPECT_EQ(TextOf("textNum"), c.most) << c.perCoin;
    Press("ButtonMinus");
    Press("ButtonSelect");
    // One coin was taken off again, so the callback must get one less than the most. It also shows
    // that the callback was called, as -1 would give 0.
    EXPECT_EQ(Decimal(chosen + 1), c.most);
    EnterScene();
  }
}

TEST_F(SmithyTest, EachFailureBringsThePieceNearerToItsNextLevel) {
  const auto hat = Give(1, 3, 2);  // succeeds with 60 per cent
  Screens::PopupUpgradeEquipment();
  Wait(0.4);
  // Nothing is chosen yet, and the button must know it.
  EXPECT_FALSE(CanPress("btnUpgrade"));
  Tap(0);
  EXPECT_EQ(TextOf("txtPercent"), Rate("60%"));
  Press("ButtonCoins");
  Wait(0.4);
  Press("ButtonMax");
  Press("ButtonSelect");
  Wait(0.4);
  // Fifty coins add the full quarter to the 60 per cent.
  EXPECT_EQ(TextOf("txtPercent"), Rate("85%"));
  // Empties the record first, so that the request compared is the one of this press, and
  // afterwards waits until the screen can be used again.
  const auto attempt = [this](std::string_view request, const ListCommonVector& answer) {
    Sent();
    Press("btnUpgrade");
    EXPECT_EQ(Sent(), Texts{std::string(request)});
    Answer(413, answer);
    Wait(4);
  };
  // The second row tells the outcome: 1 and 2 leave the level as it is, 0 raises it. The coins are
  // spent with the attempt, so the rate falls back from 85% to 60%; after the 2 it is 100%.
  attempt("413 [1,50]", {{{{6, kStone, 10, -490}}, {{1}}}});
  EXPECT_EQ(TextOf("txtPercent"), Rate("60%"));
  EXPECT_EQ(TextOf("textRequire"), "10/18");
  attempt("413 [1,0]", {{{{}}, {{2}}}});
  EXPECT_EQ(TextOf("txtPercent"), Rate("100%"));
  // On success the third row becomes the main stat of the piece, here 12'000.
  attempt("413 [1,0]", {{{{}}, {{0}}, {{-1, 10, 12'000}}, {{-1, 10, 10'000}}}});
  EXPECT_EQ(TextOf("txtPercent"), Rate("50%"));
  EXPECT_EQ(hat->m_Level, 3);
  EXPECT_EQ(hat->m_ListMainPoint[0].value, 12'000);
  // One below the highest level, so that the next success is the last.
  hat->m_Level = 4;
  attempt("413 [1,0]", {{{{}}, {{0}}, {{-1, 10, 14'000}}, {{-1, 10, 12'000}}}});
  EXPECT_FALSE(CanPress("btnUpgrade"));  // it has the highest level
  Tap(0);
  EXPECT_FALSE(Shows("txtPercent"));
}

TEST_F(SmithyTest, ALateAnswerIsForThePieceThatWasAskedFor) {
  const auto hat = Give(1, 2), shoes = Give(2, kShoes);
  // Asks for the piece in the first cell and leaves it unanswered for 3.6 seconds, after which the
  // screen can be used again.
  const auto ask = [this] {
    Screens::PopupUpgradeEquipment();
    Wait(0.4);
    Tap(0);
    Press("btnUpgrade");
    Wait(3.6);
    Sent();
  };
  // The rows of a success name no piece, so whoever asked must remember which one was meant.
  const ListCommonVector success{{{{}}, {{0}}, {{-1, 10, 12'000}}, {{-1, 10, 10'000}}}};
  ask();
  Tap(1);
  Answer(413, success);
  Wait(3);
  EXPECT_EQ(hat->m_Level, 1);
  EXPECT_EQ(shoes->m_Level, 0);
  Press("btnUpgrade");
  EXPECT_EQ(Sent(), Texts{"413 [2,0]"});
  // The same answer now raises the shoes, as they were asked for last.
  Answer(413, success);
  EXPECT_EQ(shoes->m_Level, 1);
  EnterScene();
  ask();
  Press("btnClose");
  Wait(0.5);
  // The screen is closed, but the level was paid for and the hat in the bag must still rise.
  Answer(413, success);
  EXPECT_EQ(hat->m_Level, 2);
}

TEST_F(SmithyTest, StatsOfAKindStayAsTheyAre) {
  const auto hat = Give(1, kHat);
  hat->UpdatePoint({1, 3, 25'000});
  // The piece has the sub stats of its kind. If showing it added anything to a list shared with
  // the table, every other hat would get it too.
  hat->m_ListSubPoint = DbManager::GetInstance()->GetItemEquipModelById(kHat)->m_ListSubPoint;
  Screens::PopupUpgradeEquipment();
  Wait(0.4);
  // Taps choose, put back and choose again, so that the stats are drawn more than once. The value
  // is in hundredths: 25'000 reads as +250.
  for (int i = 0; i < 3; ++i) Tap(0);
  EXPECT_EQ(TextOf("textx"), "Tấn công +250");
  EXPECT_EQ(Size(DbManager::GetInstance()->GetItemEquipModelById(kHat)->m_ListSubPoint), 0);
}

TEST_F(SmithyTest, APieceOfTheHighestLevelBecomesTheNextRank) {
  Give(1, kHat, 5);
  Give(2, kHat, 4);
  Give(3, kShoes, 5);
  bag.SetHeroModel(1);
  bag.UpdateHeroItemEquipment({1}, 1);
  Screens::PopupCreateEquipment();
  Wait(0.5);
  // With no piece chosen the button must send nothing.
  Press("LBL_RANK_UP", 1);
  EXPECT_EQ(Sent(), Texts{});
  Tap(1);  // not yet
  EXPECT_FALSE(Shows("itemEquipMain"));
  Tap(0);
  EXPECT_TRUE(Shows("itemEquipMain"));
  // A second tap on the same cell puts the piece back.
  Tap(0);
  EXPECT_FALSE(Shows("itemEquipMain"));
  Tap(0);
  Press("LBL_RANK_UP", 1);
  EXPECT_EQ(Sent(), Texts{"411 [1,0]"});
  Answer(411, ListCommonVector{{{{1, 90'000, -1000}}, {{-1, 10, 20'000}}, {{-1, 10, 15'000}}}});
  // The new piece keeps the id of the old one, while its key goes from 1 to 2 and its level back
  // to 0.
  const auto made = bag.GetItemEquipmentById(1);
  EXPECT_EQ(made->m_ItemKey, 2);
  EXPECT_EQ(made->m_Level, 0);
  EXPECT_FALSE(made->m_IsEquip);
  // The hero wore the old piece under the same id. If the id stayed in his list, he would seem to
  // wear the new one.
  EXPECT_TRUE(bag.GetListIdItemEquipInAllHero().empty());
  Wait(4);
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
  EXPECT_FALSE(Shows("itemEquipMain"));
}

TEST_F(SmithyTest, PiecesAreBrokenDownInTheOrderOfChoosing) {
  Give(1, kHat);
  Give(2, 2);
  Give(3, kShoes);
  bag.SetHeroModel(1);
  bag.UpdateHeroItemEquipment({3}, 1);
  Screens::PopupDecayEquipment();
  Wait(0.4);
  // A worn piece cannot be chosen at once: the tap offers to take it off, and the button sends 402
  // for it.
  Tap(1);  // worn
  Wait(0.4);
  Press("m_ButtonAction1");
  Wait(0.4);
  EXPECT_EQ(Sent(), Texts{"402 [3]"});
  EXPECT_FALSE(bag.GetItemEquipmentById(3)->m_IsEquip);
  Answer(402, ListCommonVector{{List<std::int64_t>(100), {}}});
  Tap(2);
  Press("item_0", 1);  // the first one lies among the chosen now
  Press("goButtonDecay");
  Wait(0.4);
  Press("m_ButtonAction1");
  // The ids go out as they were tapped, 2 before 1, and not as they lie in the bag.
  EXPECT_EQ(Sent(), Texts{"412 [2,1]"});
  // The first row gives the new total of 512 stones, the second the ids that are really gone. Only
  // those may leave the bag, whatever was asked for.
  Answer(412, ListCommonVector{{{{6, kStone, 512, 12}}, {{2}}}});  // the other one is locked
  EXPECT_FALSE(bag.GetItemEquipmentById(2));
  EXPECT_TRUE(bag.GetItemEquipmentById(1));
  EXPECT_EQ(bag.GetNumberItemConsum(kStone), 512);
  Wait(0.5);
  // The button goes away with the choice, the refused piece included.
  EXPECT_FALSE(Shows("goButtonDecay"));
}

// The grid alone is sorted.
TEST_F(SmithyTest, AllPiecesAreBrokenDownInTheOrderOfTheBag) {
  for (const int id : {1, 2, 3}) Give(id, kHat);
  // The level sets the first piece apart from the others, so the grid may place it elsewhere; the
  // request must still begin with it.
  bag.GetItemEquipmentById(1)->m_Level = 5;
  Screens::PopupDecayEquipment();
  Wait(0.4);
  Press("goAutoSelect");
  Press("goButtonDecay");
  Wait(0.4);
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"412 [1,2,3]"});
}

TEST_F(SmithyTest, WhatWasRefusedCanBeAskedAgain) {
  const struct {
    const Route<>& way;
    int place;
    std::vector<std::pair<const char*, int>> taps;
    const char* request;
  } cases[] = {
      {Screens::PopupUpgradeEquipment, 1, {{"btnUpgrade", 0}}, "413 [1,0]"},
      {Screens::PopupCreateEquipment, 0, {{"LBL_RANK_UP", 1}}, "411 [2,0]"},
      {Screens::PopupDecayEquipment, 0, {{"goButtonDecay", 0}, {"m_ButtonAction1", 0}}, "412 [1]"}};
  Give(1, kHat);
  Give(2, kHat, 5);
  for (const auto& [way, place, taps, request] : cases) {
    EnterScene();
    way();
    Wait(0.5);
    Tap(place);
    for (int round = 0; round < 2; ++round) {
      // Drops what the opening or the round before has sent, so that only the request of these
      // taps is compared.
      Sent();
      for (const auto& [button, which] : taps) {
        Press(button, which);
        Wait(0.5);
      }
      EXPECT_EQ(Sent(), Texts{request});
      Answer(IAction::MSG_TOAST, {{0}, {"No"}});
      Wait(4);
    }
  }
  EXPECT_EQ(bag.GetItemEquipmentById(1)->m_Level, 0);
}

TEST_F(SmithyTest, BeginnersAreLedToTheirFirstLevel) {
  // This piece is already at its highest level and could not be upgraded, so the hand must pass it
  // by and point at the second one.
  Give(1, 2, 5);
  Give(2, kHat);
  auto& tutorial = TutorialManager::Instance();
  tutorial.SetCurrentTutorial(TutorialManager::TUT_UPGRADE_ITEM_EQUIP);
  auto& steps = *tutorial.GetCurrentTutorial();
  // Goes forward to the step at the upgrade button. The list must contain it, or the loop would
  // run past the end.
  while (steps[0]->m_ActionID != TutorialAction::ACT_UP_ITEM_CLICK_UPGRADE_BUTTON_HOME)
    steps.erase(steps.begin());
  Screens::PopupUpgradeEquipment();
  Wait(2);
  Press("m_Button");  // the first piece below its highest level
  Wait(2);
  Sent();
  Press("m_Button");
  EXPECT_EQ(Sent(), Texts{"413 [2,0]"});
  Answer(413, ListCommonVector{{{{}}, {{0}}, {{-1, 10, 12'000}}, {{-1, 10, 10'000}}}});
  Wait(5);
  // The lesson may go on to closing the screen only after the success has been shown.
  EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_UP_ITEM_CLOSE_POPUP));
  Press("m_Button");
  Wait(1);
  EXPECT_FALSE(tutorial.IsAt(TutorialAction::ACT_UP_ITEM_CLOSE_POPUP));
  EXPECT_EQ(Sent(), Texts{"123"});
  // The tutorial is shared by all tests, and a lesson left running would point its hand into the
  // next one.
  tutorial.Reset();
}

}  // namespace
