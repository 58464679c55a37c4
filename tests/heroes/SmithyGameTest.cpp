// A piece of equipment on its way through the smith's hands, as the local server plays it.
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

class SmithyGameTest : public GameStory {
 protected:
  static const auto& Piece() { return PlayerInventory::Instance().GetListItemEquipment()[0]; }
};

TEST_F(SmithyGameTest, AHatRisesAndIsBrokenDown) {
  constexpr int kStone = 29;
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  alice.Receive({1, 100'000, 3, 1, -1, 0, 6, kStone, 1000, 6, 36, 20, 6, 35, 100});
  SignIn(alice);

  Screens::PopupUpgradeEquipment();
  Wait(0.5);
  Press("item_0");
  while (Piece()->m_Level < 5) {
    Press("btnUpgrade");
    ear.Await(IAction::SMITHY_UPGRADE);
    Wait(4);
  }
  EnterScene();
  Screens::PopupCreateEquipment();
  Wait(0.5);
  Press("item_0");
  Press("LBL_CREATE", 1);
  ear.Await(IAction::SMITHY_CREATE);
  EXPECT_EQ(Piece()->m_ItemKey, 2);

  SignIn(alice);  // again
  EXPECT_EQ(Piece()->m_ItemKey, 2);
  EXPECT_EQ(Piece()->m_Level, 0);
  const auto stones = PlayerInventory::Instance().GetNumberItemConsum(kStone);
  EnterScene();
  Screens::PopupDecayEquipment();
  Wait(0.5);
  Press("item_0");
  Press("goButtonDecay");
  Wait(0.5);
  const int id = Piece()->m_Id;
  Press("m_ButtonAction1");
  ear.Await(IAction::SMITHY_DECAY);
  EXPECT_TRUE(PlayerInventory::Instance().GetListItemEquipment().empty());
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(kStone), stones + 12);
  session.SmithyDecay({id});
  ear.Await(IAction::MSG_TOAST);
}

}  // namespace
