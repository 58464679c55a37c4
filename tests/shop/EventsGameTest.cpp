// What brings players back each day, as the local server plays it.
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

class EventsGameTest : public GameStory {
 protected:
  EventsGameTest() {
    Player& alice = realm.AddPlayer("alice", "pw");
    alice.user.name = "Alice01";
    SignIn(alice);
  }
  static const UserModel& User() { return *GameContext::Instance().mUser; }
};

TEST_F(EventsGameTest, ANewcomerCollectsWhatWaits) {
  auto gold = User().gold;
  Screens::PopupEventAFK();
  ear.Await(IAction::AFK_STATUS);
  Wait(0.5);
  Press("LBL_RECEIVE");
  ear.Await(IAction::AFK_GET_BONUS);
  EXPECT_EQ(User().gold, gold += 1200);

  Screens::PopupBuyGold();
  ear.Await(IAction::EVENT_BUY_GOLD_STATUS);
  Wait(0.5);
  Press("m_ButtonBuy");
  ear.Await(IAction::EVENT_BUY_GOLD);
  EXPECT_EQ(User().gold, gold += 5000);
  session.EventBuyGold(0);
  ear.Await(IAction::MSG_TOAST);  // once a day

  EnterScene();
  Screens::PopupEvent14Days();
  Wait(0.5);
  ear.Await(IAction::EVENT_14_DAYS_STATUS);
  Wait(0.5);
  const auto gems = User().gem;
  Press("m_GoButtonCollect", 0);  // the missed second day
  Wait(0.5);
  Press("m_ButtonAction1");
  Wait(0.5);
  ear.Await(IAction::EVENT_14_DAYS_RE_TICK);
  EXPECT_EQ(User().gem, gems - 20);
  EXPECT_FALSE(FindObject("m_GoIconReTick"));
}

TEST_F(EventsGameTest, TheWheelTurnsForChipsAndFillsAnew) {
  constexpr int kChip = 33;
  const auto chips = [] { return PlayerInventory::Instance().GetNumberItemConsum(kChip); };
  session.LuckySpinRotate(1);
  ear.Await(IAction::MSG_TOAST);
  session.LuckySpinBuyChip(11);
  ear.Await(IAction::LUCKY_SPIN_BUY_CHIP);
  for (const int spins : {1, 10}) {
    session.LuckySpinRotate(spins);
    ear.Await(IAction::LUCKY_SPIN_ROTATE);
  }
  EXPECT_EQ(chips(), 0);
  const auto gems = User().gem;
  for (const int price : {0, 20}) {
    session.LuckySpinRefresh();
    const auto status = Await<ListCommonVector>(IAction::LUCKY_SPIN_STATUS);  // unasked
    EXPECT_EQ(status.aVector[2].aLong, List<std::int64_t>(8, 1));
    EXPECT_EQ(User().gem, gems - price);
  }
}

}  // namespace
