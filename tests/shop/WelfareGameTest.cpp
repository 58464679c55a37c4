// The welfare events, as the local server plays them.
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

// Plays whole welfare visits against the local server: taps go to the real screens, and results
// are read from the player's own model. Open starts a fresh scene, so no earlier popup is left to
// catch the taps. Collect waits for the answer and then for the page that follows it, since a tap
// on the old page would test nothing.
class WelfareGameTest : public GameStory {
 protected:
  static const UserModel& User() { return *GameContext::Instance().mUser; }
  static std::int64_t Gems() { return User().gem; }
  void Open(WelfareEventType tab) {
    EnterScene();
    Screens::PopupWelfare(tab);
    // The gift code has no page to ask for, so the list of tabs is the last answer to wait for.
    ear.Await(tab == WelfareEventType::GIFT_CODE ? IAction::WELFARE_ACTIVE
                                                 : IAction::WELFARE_STATUS);
    Wait(0.5);
  }
  void Collect(std::string_view button, int answer = IAction::WELFARE_GET_CELL) {
    Press(button);
    ear.Await(answer);
    ear.Await(IAction::WELFARE_STATUS);
  }
};

TEST_F(WelfareGameTest, ANewcomerChecksInRedeemsTheCodeAndBuysAPack) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  SignIn(alice);
  const auto gold = User().gold;
  Open(WelfareEventType::CHECKIN);
  Collect("LBL_CHECKIN");
  EXPECT_EQ(User().gold, gold + 2000);

  Open(WelfareEventType::GIFT_CODE);
  Press("LBL_RECEIVE");  // nothing yet
  Press("inputGiftCode");
  Write("tavik");
  Press("LBL_RECEIVE");
  ear.Await(IAction::GIFT_CODE);
  session.UseGiftCode("tavik");
  ear.Await(IAction::MSG_TOAST);  // once
  EXPECT_EQ(User().ruby, 300);

  Open(WelfareEventType::DAC_QUYEN_CARD);
  Press("LBL_BUY");
  Wait(0.3);
  ear.Await(IAction::EVENT_BUY_PACK);
  session.DisconnectSocket();  // before the new page comes

  SignIn(alice);
  // Read after a second sign-in, 300 - 100 = 200 shows that the server kept the purchase.
  EXPECT_EQ(User().ruby, 200);
  EXPECT_EQ(User().levelVip, 1);
  for (int day = 0; day < 2; ++day) {
    const auto gems = Gems();
    Open(WelfareEventType::DAC_QUYEN_CARD);
    Press("LBL_RECEIVE", 1);  // of the card
    Wait(0.3);
    ear.Await(IAction::WELFARE_GET_CELL);
    EXPECT_EQ(Gems(), gems + 60);
    // Asked past the screen: the card (108) is already collected today, so a toast answers.
    session.WelfareGetCell(108, 2);
    ear.Await(IAction::MSG_TOAST);
    WallClock::Advance(24 * 3600);
    ear.Await(IAction::UPDATE_NEXT_DAY);
    ear.Await(IAction::WELFARE_STATUS);  // a page that comes late would take a tap with it
  }
}

TEST_F(WelfareGameTest, TheHubShowsTheNewDay) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  SignIn(alice);
  Open(WelfareEventType::CHECKIN);
  Collect("LBL_CHECKIN");
  Wait(1.5);
  // The bonus popup is tapped away before the hub is looked at.
  Press("PopupShowBonus(Clone)");
  Wait(0.5);
  EXPECT_FALSE(Shows("m_ButtonCheckIn"));
  WallClock::Advance(24 * 3600);
  Frame();
  ear.Await(IAction::UPDATE_NEXT_DAY);
  ear.Await(IAction::WELFARE_STATUS);
  EXPECT_TRUE(Shows("m_ButtonCheckIn"));
}

}  // namespace
