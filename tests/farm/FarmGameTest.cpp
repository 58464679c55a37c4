// A farmer's first harvest, and the veteran's farm, as the local server plays them.
#include "base/Game.h"
#include "base/GameContext.h"
#include "farm/scene/FarmScene.h"
#include "farm/scene/Land.h"
#include "localserver/Realm.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "net/XSocket.h"
#include "proto/ShopMessages.h"
#include "shell/Screens.h"
#include "tests/support/Ear.h"
#include "tests/support/Project.h"
#include "tests/support/ScreenTest.h"

namespace {

class FarmGameTest : public ScreenTest {
 protected:
  FarmGameTest() : realm({NewFolder(), ProjectFolder() / "assets"}) {}
  ~FarmGameTest() override { session.DisconnectSocket(); }

  template <class T>
  T Await(int id) {
    const Bytes data = ear.Await(id);
    return XSocket::parse<T>(&data);
  }
  // And walks to the farm.
  void SignIn(const Player& player) {
    auto& context = GameContext::Instance();
    context.m_Session = player.session;
    session.Connect("127.0.0.1", realm.server.GamePort());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    session.LoginGame(player.user.username, 1, 0);
    inventory.ClearInventory();
    context.LogIn(Await<PbLoginGame>(IAction::LOGIN_GAME));
    session.SendUserData();
    context.mUserData = Make<UserDataModel>(Await<PbUserData>(IAction::USER_DATA_INFO));
    session.GetListPackPuchased();
    ear.Await(IAction::EVENT_LIST_PACK);
    World::LoadScene("FarmScene");
    Wait(0.1);
    ear.Await(IAction::FARM_STATUS);
    Wait(0.4);
    scene = FindComponent<FarmScene>();
  }
  void Tap(int plot) {
    Wait(0.4);
    const auto plots = scene->gameObject().GetComponentsInChildren<Land>();
    plots[static_cast<std::size_t>(plot)]->GetButtonClick()->Click();
  }
  std::int64_t Held(int type, int key) {
    return inventory.GetNumberItemFarmInvenByKeyAndType(type, key);
  }

  Realm realm;
  Ear ear;
  XSocket& session = *(Game::Instance().session = Make<XSocket>());
  PlayerInventory& inventory = PlayerInventory::Instance();
  Ref<FarmScene> scene;
};

TEST_F(FarmGameTest, AFarmersFirstHarvest) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  SignIn(alice);
  Tap(0);
  Wait(0.5);
  Press("m_ButtonAction1");
  ear.Await(IAction::BONUS_TOAST_1);
  EXPECT_EQ(Held(1, 1), 10);
  EXPECT_EQ(GameContext::Instance().mUser->gold, 9500);

  scene->SetTabActive(FarmScene::SEED);
  for (int i = 0; i < 2; ++i) {  // sows, then waters
    Tap(0);
    ear.Await(IAction::FARM_CARE);
  }
  EXPECT_EQ(Held(1, 1), 9);
  WallClock::Advance(5 * 60);
  Tap(0);
  ear.Await(IAction::BONUS_LAND);
  EXPECT_EQ(Held(2, 1), 5);

  session.FarmSellOne(ItemFarmType::AGRICULTUAL, 1, 2);
  ear.Await(IAction::BONUS_TOAST_2);
  EXPECT_EQ(inventory.GetNumberItemConsum(79), 16);
  alice.Receive({12, 2, 2, 1});
  session.FarmCreateFood(1, 1);
  ear.Await(IAction::FARM_CREATE_FOOD);
  EXPECT_EQ(Held(2, 1), 1);
  session.FarmCreateFood(1, 1);
  ear.Await(IAction::MSG_TOAST);

  SignIn(alice);  // again
  EXPECT_EQ(Held(1, 1), 9);
  EXPECT_EQ(Held(2, 1), 1);
  EXPECT_EQ(Held(4, 1), 1);
  scene->SetTabActive(FarmScene::SEED);
  Tap(0);
  ear.Await(IAction::FARM_CARE);
}

TEST_F(FarmGameTest, TheVeteransHelpersWorkAllPlots) {
  SignIn(realm.players.at("veteran"));
  const auto before = Held(2, 1) + Held(2, 5);
  session.FarmQuickCare(FarmActionType::HARVEST, -1, -1);
  EXPECT_EQ(Size(Await<PbListLand>(IAction::FARM_QUICK_CARE).aLand), 2);
  EXPECT_GT(Held(2, 1) + Held(2, 5), before);
  session.FarmQuickCare(FarmActionType::PLUCK, -1, -1);
  EXPECT_EQ(Size(Await<PbListLand>(IAction::FARM_QUICK_CARE).aLand), 1);
  session.FarmQuickCare(FarmActionType::PLANT, 4, 3);
  EXPECT_EQ(Size(Await<PbListLand>(IAction::FARM_QUICK_CARE).aLand), 3);
  EXPECT_EQ(Held(1, 4), 17);
  session.FarmQuickCare(FarmActionType::VIP_PLUCK, -1, -1);
  EXPECT_EQ(Size(Await<PbListLand>(IAction::FARM_QUICK_CARE).aLand), 7);

  scene->ButtonTreeClick(0);
  ear.Await(IAction::BONUS_LAND);
  EXPECT_EQ(Held(2, 31), 30);
  for (int lantern = 1; lantern <= 2; ++lantern) {
    session.FarmBuyItem(2, 4, 1);
    EXPECT_EQ(Await<ListCommonVector>(IAction::FARM_BUY_ITEM).aVector[2].aLong[2], 200 * lantern);
  }
  session.FarmBuyItem(1, 2, 1);
  ear.Await(IAction::FARM_BUY_ITEM);
  session.FarmBuyItem(1, 2, 1);  // there is only one of each tree
  ear.Await(IAction::MSG_TOAST);
}

}  // namespace
