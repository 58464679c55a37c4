// A piece of equipment on its way through the smith's hands, as the local server plays it.
#include "base/Game.h"
#include "base/GameContext.h"
#include "localserver/Realm.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "net/XSocket.h"
#include "shell/Screens.h"
#include "tests/support/Ear.h"
#include "tests/support/Project.h"
#include "tests/support/ScreenTest.h"

namespace {

class SmithyGameTest : public ScreenTest {
 protected:
  SmithyGameTest() : realm({NewFolder(), ProjectFolder() / "assets"}) {}
  ~SmithyGameTest() override { session.DisconnectSocket(); }

  template <class T>
  T Await(int id) {
    const Bytes data = ear.Await(id);
    return XSocket::parse<T>(&data);
  }
  void SignIn(const Player& player) {
    auto& context = GameContext::Instance();
    context.m_Session = player.session;
    session.Connect("127.0.0.1", realm.server.GamePort());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    session.LoginGame(player.user.username, 1, 0);
    PlayerInventory::Instance().ClearInventory();
    context.LogIn(Await<PbLoginGame>(IAction::LOGIN_GAME));
    session.SendUserData();
    context.mUserData = Make<UserDataModel>(Await<PbUserData>(IAction::USER_DATA_INFO));
  }
  static const auto& Piece() { return PlayerInventory::Instance().GetListItemEquipment()[0]; }

  Realm realm;
  Ear ear;
  XSocket& session = *(Game::Instance().session = Make<XSocket>());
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
