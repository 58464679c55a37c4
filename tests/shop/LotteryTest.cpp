// Mini tickets, and the draws of numbered ones.
#include "proto/ShopMessages.h"
#include "shell/Screens.h"
#include "shop/market/PopupLotteryTicket.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;

// Runs the lottery popups against answers written here, with no server behind them. A test opens a
// popup, presses its buttons, compares the request text taken with Sent(), and hands back a reply
// through Answer(), or through Tell() for the list of draws. Sent() also empties the record, so
// each comparison covers just what went out since the last one.
class LotteryTest : public ScreenTest {
 protected:
  static constexpr int kRunning = 1, kReady = 2, kDone = 3;

  static PbLotteryHistory Draw(int id, int status, List<std::int32_t> results = {}) {
    PbLotteryHistory draw;
    draw.eventId = id;
    draw.type = 7;
    draw.luckyNum = 123'456;
    draw.time = 86'400'000;
    draw.status = status;
    draw.listResult = results;
    for (int i = 0; i < Size(results); ++i) {
      draw.number.push_back(100'000 + i);
      // A losing ticket adds nothing here, so the n-th pair belongs to the n-th winner: results
      // {0, 2, 0, 1} give the bonus {1, 200, 1, 400}.
      if (results[i] > 0) draw.bonus.insert(draw.bonus.end(), {1, 100 * (i + 1)});
    }
    return draw;
  }
  void Tell(List<PbLotteryHistory> draws) {
    PbListLotteryHistory history;
    history.aLottery = std::move(draws);
    Answer(IAction::LOTTERY_HISTORY, history);
    Wait(0.3);
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
};

TEST_F(LotteryTest, MiniTicketsAreRevealedAtOnce) {
  int reloaded = 0;
  const auto open = [&] {
    const auto popup = Screens::PopupLotteryTicket(0, 2, [&] { ++reloaded; });
    Wait(0.5);
    return popup;
  };
  PbListMiniLotte result;
  result.allBonus = {1, 1500, 500};
  result.luckyNum = {5, 17};
  result.aLotte.resize(2);
  result.aLotte[0].numChoose = {5, 9};
  result.aLotte[0].prizeIndex = 2;
  result.aLotte[0].bonus = {1, 500};
  result.aLotte[1].numChoose = {1, 2};

  open();
  Press("buttonType");
  Press("buttonType2");
  Press("m_Input");
  Write("99");
  Press("goButtonUse");
  const auto sent = Sent();
  ASSERT_EQ(sent.size(), 1u);
  EXPECT_TRUE(sent[0].starts_with("608 ")) << sent[0];
  Answer(IAction::LOTTERY_MINI_USE, result);
  // The answer alone must not reload; the callback waits for the end of the reveal.
  EXPECT_EQ(reloaded, 0);
  Wait(2);
  EXPECT_EQ(reloaded, 1);
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
  EXPECT_TRUE(Shows("goWon") && Shows("goNotWon"));

  // Closed before it comes: the bag below hears of it all the same.
  EnterScene();
  // The count goes on from the first popup, hence 2 at the end.
  const auto popup = open();
  Press("goButtonUse");
  popup->ClosePopup();
  Wait(0.5);
  Answer(IAction::LOTTERY_MINI_USE, result);
  EXPECT_EQ(reloaded, 2);
}

TEST_F(LotteryTest, ACollectedDrawKeepsItsPlace) {
  Screens::PopupLotteryNormalAndSpecialResult();
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"611 [7]"});
  Tell({});
  EXPECT_TRUE(Shows("goNoHistory"));
  Tell({Draw(1, kDone, {0, 3}), Draw(2, kRunning), Draw(3, kReady, {0, 2, 0, 1})});
  EXPECT_FALSE(Shows("goNoHistory"));
  EXPECT_TRUE(Shows("goNotDrawn"));
  EXPECT_EQ(TextOf("textDate", 0), "02-01-1970");
  Press("LBL_RECEIVE");
  EXPECT_EQ(Sent(), Texts{"612 [7,3]"});
  Answer(IAction::LOTTERY_RECEIVE, CommonVector({1, 600, 600}));
  EXPECT_EQ(Sent(), Texts{"611 [7]"});
  Wait(1);
  Ref<BasePopup>(FindObject("PopupShowBonus(Clone)")->GetComponent<BasePopup>())->ClosePopup();
  Wait(1);
  // The same draws in another order. Had the list followed it, the second LBL_VIEW would open draw
  // 1, whose one prize is 3, and not draw 3 with its prizes 2 and 1.
  Tell({Draw(3, kDone, {0, 2, 0, 1}), Draw(1, kDone, {0, 3}), Draw(2, kRunning)});
  EXPECT_FALSE(Shows("goButtonReceive"));
  Press("LBL_VIEW", 1);  // still the second
  Wait(0.5);
  // The prizes went to the winning tickets.
  EXPECT_EQ(TextOf("textPrize", 0), "Giải: 2");
  EXPECT_EQ(TextOf("textPrize", 1), "Giải: 1");
}

TEST_F(LotteryTest, ARefusedCollectIsForgottenWithItsTab) {
  Screens::PopupLotteryNormalAndSpecialResult();
  Wait(0.5);
  Tell({Draw(3, kReady, {2})});
  Press("LBL_RECEIVE");
  Answer(IAction::MSG_TOAST, CommonVector({0}, {"No"}));
  // The refused collect of draw 3 is still on the popup's mind when the tab changes; it must not
  // leave a button among the draws of the other tab.
  Press("LBL_LOTTERY_SPECIAL");
  Tell({Draw(4, kRunning)});
  EXPECT_TRUE(Shows("goNotDrawn"));
  EXPECT_FALSE(Shows("goButtonReceive"));
}

}  // namespace
