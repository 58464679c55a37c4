// A farmer's first harvest, and the veteran's farm, as the local server plays them.
#include "engine/World.h"
#include "farm/scene/FarmScene.h"
#include "farm/scene/Land.h"
#include "localserver/Deeds.h"
#include "model/UserModel.h"
#include "proto/ShopMessages.h"
#include "tests/support/GameStory.h"

namespace {

// Plays whole visits to the farm against the local server. Each test signs a player in, sends
// requests through the session or by tapping plots, and waits on ear for the answer before it
// reads the inventory. Arrive has to come first, since it fetches the scene that Tap and
// GrowCarrots use. Crops ripen by moving WallClock ahead. Results are compared with the client's
// inventory and, in places, with the server's record of deeds.
class FarmGameTest : public GameStory {
 protected:
  // And walks onto the pad.
  void Arrive(const Player& player) {
    SignIn(player);
    session.GetListPackPuchased();
    ear.Await(IAction::EVENT_LIST_PACK);
    session.InitMap(11);
    ear.Await(IAction::INIT_MAP);
    Wait(2);
    ear.Await(IAction::FARM_STATUS);
    ear.Await(IAction::TUTORIAL_QUEST_STATUS);  // or its cover may lie over all
    EXPECT_EQ(World::SceneName(), "FarmScene");
    scene = FindComponent<FarmScene>();
  }
  // Plots count from 0 here, but from 1 in requests. They are looked up anew on each tap, so none
  // is kept from an earlier visit.
  void Tap(int plot) {
    Wait(0.4);
    const auto plots = scene->gameObject().GetComponentsInChildren<Land>();
    plots[static_cast<std::size_t>(plot)]->GetButtonClick()->Click();
  }
  std::int64_t Held(int type, int key) {
    return PlayerInventory::Instance().GetNumberItemFarmInvenByKeyAndType(type, key);
  }

  // From an empty plot to the produce.
  void GrowCarrots() {
    scene->SetTabActive(FarmScene::SEED);
    for (int i = 0; i < 2; ++i) {  // sows, then waters
      Tap(0);
      ear.Await(IAction::FARM_CARE);
    }
    WallClock::Advance(5 * 60);
    // The seed tool is still active, but a tap on a ripe plot harvests it all the same.
    Tap(0);
    ear.Await(IAction::BONUS_LAND);
  }

  Ref<FarmScene> scene;
};

TEST_F(FarmGameTest, AFarmersFirstHarvests) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  Arrive(alice);
  Tap(0);
  Wait(0.5);
  Press("m_ButtonAction1");
  ear.Await(IAction::BONUS_TOAST_1);
  EXPECT_EQ(Held(1, 1), 10);
  EXPECT_EQ(GameContext::Instance().mUser->gold, 9500);
  for (int i = 0; i < 2; ++i) GrowCarrots();
  EXPECT_EQ(Held(1, 1), 8);
  EXPECT_EQ(Held(2, 1), 10);
  auto& done = alice.Its<Deeds>().done;
  // Harvests count by the piece, plantings by the sowing: two rounds of 5 carrots make 10, from 2
  // seeds.
  EXPECT_EQ(done[Deed::HARVEST], 10);
  EXPECT_EQ(done[Deed::PLANT], 2);

  session.FarmSellOne(ItemFarmType::AGRICULTUAL, 1, 2);
  ear.Await(IAction::BONUS_TOAST_2);
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(79), 16);
  alice.Receive({12, 2, 2, 1});  // a tomato
  // The first dish uses up the only tomato, so the same request ends in a toast the second time.
  for (const int answer : {IAction::FARM_CREATE_FOOD, IAction::MSG_TOAST}) {
    session.FarmCreateFood(1, 1);  // of two carrots and a tomato
    ear.Await(answer);
  }
  session.FarmQuestStart(1);
  ear.Await(IAction::FARM_QUEST_START);

  Arrive(alice);  // again
  EXPECT_EQ(Held(1, 1), 8);
  // Of 10 carrots 2 were sold, 2 cooked and 5 went to the quest, which leaves 1.
  EXPECT_EQ(Held(2, 1), 1);
  EXPECT_EQ(Held(4, 1), 1);
  GrowCarrots();
}

TEST_F(FarmGameTest, TheVeteransHelpersWorkAllPlots) {
  Player& veteran = realm.players.at("veteran");
  Arrive(veteran);
  auto& harvested = veteran.Its<Deeds>().done[Deed::HARVEST];
  // harvested is a reference that follows the server's count, so its old value is copied here. One
  // auto declares both names, so their types must agree.
  const auto before = Held(2, 1) + Held(2, 5), harvestedBefore = harvested;
  session.FarmQuickCare(FarmActionType::HARVEST, -1, -1);
  EXPECT_EQ(Size(Await<PbListLand>(IAction::FARM_QUICK_CARE).aLand), 2);
  EXPECT_GT(Held(2, 1) + Held(2, 5), before);
  EXPECT_EQ(harvested - harvestedBefore, Held(2, 1) + Held(2, 5) - before);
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
    // These are running totals, not the gain from one purchase: 200, then 400.
    EXPECT_EQ(Await<ListCommonVector>(IAction::FARM_BUY_ITEM).aVector[2].aLong[2], 200 * lantern);
  }
  session.FarmBuyItem(1, 2, 1);
  ear.Await(IAction::FARM_BUY_ITEM);
  session.FarmBuyItem(1, 2, 1);  // there is only one of each tree
  ear.Await(IAction::MSG_TOAST);
}

TEST_F(FarmGameTest, TheSeasonOfPlantingAndEachPerCentCount) {
  constexpr int kTomato = 2, kFruits = 5, kGrowth = 10 * 60, kHarvests = 80, kDecorations = 2;
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  // 100 seeds cover the 83 sowings below, three before the scarecrow and 80 after it.
  alice.Receive({1, 100'000, 12, 1, kTomato, 100});
  const auto await = [](Season season) {
    while (Realm::SeasonAt(Realm::Now()) != season) WallClock::Advance(kDay);
  };
  await(Season::SUMMER);
  Arrive(alice);
  session.FarmBuyLand();
  ear.Await(IAction::BONUS_TOAST_1);
  const auto work = [&](FarmActionType action, int item) {
    session.FarmAction(action, 1, item);
    ear.Await(IAction::FARM_CARE);
  };
  const auto sow = [&] {
    work(FarmActionType::PLANT, kTomato);
    work(FarmActionType::WATER, -1);
  };
  const auto reap = [&] {
    const auto before = Held(2, kTomato);
    work(FarmActionType::HARVEST, -1);
    ear.Await(IAction::BONUS_LAND);
    return Held(2, kTomato) - before;
  };
  const auto grow = [&] {
    sow();
    WallClock::Advance(kGrowth);
    return reap();
  };
  EXPECT_EQ(grow(), kFruits);
  while (Realm::SeasonAt(Realm::Now() + kGrowth) == Season::SUMMER) WallClock::Advance(kGrowth);
  // The loop above stops within ten minutes of autumn, so this crop is sown in summer and ripens
  // in autumn. It still yields all 5, because the season of sowing decides.
  sow();
  await(Season::AUTUMN);
  WallClock::Advance(kGrowth);
  EXPECT_EQ(reap(), kFruits);
  EXPECT_LE(grow(), kFruits / 2 + 1);

  session.FarmBuyItem(kDecorations, 0, 1);  // a scarecrow: 5 per cent
  ear.Await(IAction::FARM_BUY_ITEM);
  await(Season::SPRING);
  std::int64_t all = 0;
  for (int i = 0; i < kHarvests; ++i) all += grow();
  // Five per cent of 5 is a quarter of a fruit. Dropped each time it would give 400 in all,
  // rounded up each time 480, so the sum must lie between them.
  EXPECT_GT(all, kHarvests * kFruits);
  EXPECT_LT(all, kHarvests * (kFruits + 1));
}

}  // namespace
