// The farm's plots, trees and decorations, between the server's answers and the player's taps.
#include "base/GameContext.h"
#include "farm/scene/FarmScene.h"
#include "farm/scene/Land.h"
#include "model/PlayerInventory.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "net/NetQueue.h"
#include "proto/ShopMessages.h"
#include "proto/UserMessages.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"
#include "ui/tutorial/HandTutorial.h"

namespace {

using Requests = std::vector<std::string>;
using enum LandStatus;

// Checks the farm scene between its two partners: Show and Answer play the server's messages, Tap
// and Press play the player, and Sent and Shows tell which requests went out and what a plot
// displays. The fixture loads the scene and collects its plots before each test, and Show drops
// the requests made until then, so that a test sees its own. Planting times are reckoned back from
// kNow. Plots count from 0 in Tap and Shows, but from 1 in messages. The stages of a plant are
// also tested on LandModel alone, without a scene.
constexpr std::int64_t kNow = 1717243200;  // when a test begins
constexpr int kStrawberry = 4;             // grows in 30 minutes, of which it can be watered in 6

// Seed 0 makes an empty plot. The seconds tell how long ago it was planted: 1800 makes it ripe
// right now, while 600 leaves it growing but past its time for water.
PbLand Plot(int id, int seed = 0, std::int64_t seconds = 0, bool isWatered = false) {
  PbLand plot;
  plot.landId = id;
  plot.treeId = seed;
  plot.timePlant = kNow - seconds;
  plot.timeHarvest = plot.timePlant + 1800;
  plot.hasWater = isWatered;
  return plot;
}

TEST(LandModel, TheStageFollowsFromTheClock) {
  LoadSampleGame();
  // The start is too large for a signed 32-bit number, so the model has to keep its times in 64
  // bits.
  constexpr std::int64_t kIn2040 = 2'208'988'800, kRipe = 1800, kDead = kRipe + 2 * 86'400;
  PbLand plot = Plot(1, kStrawberry);
  plot.timePlant = kIn2040;
  plot.timeHarvest = kIn2040 + kRipe;
  LandModel land(plot, -1);
  // The limits belong to the earlier stage: at 360 seconds, a fifth of 1800, water can still be
  // given, and exactly two days after ripening the plant still lives. One second later each has
  // changed.
  const std::tuple<std::int64_t, LandStatus, bool> kStages[] = {
      {0, PLANT_SEED, true},  {360, PLANT_SEED, true}, {361, CHILD, false},
      {kRipe, MATURE, false}, {kDead, MATURE, false},  {kDead + 1, DIE, false}};
  for (const auto& [seconds, stage, canWater] : kStages) {
    land.CheckStatus(kIn2040 + seconds);
    EXPECT_EQ(land.m_LandStatus, stage) << seconds;
    EXPECT_EQ(land.m_IsCanUseWater, canWater) << seconds;
  }
  plot.treeId = 999;  // no such seed
  EXPECT_EQ(LandModel(plot, 7).m_LandStatus, NONE);
}

class FarmSceneTest : public ScreenTest {
 protected:
  FarmSceneTest() {
    World::LoadScene("FarmScene");
    // Otherwise that request could turn up later among a test's own.
    Wait(1.1);  // the quest's line has asked for its text
    scene = FindComponent<FarmScene>();
    plots = scene->gameObject().GetComponentsInChildren<Land>();
  }
  // The bonuses are the same for each caller, in hundredths of a per cent, so 1250 is shown as
  // 12.5%.
  void Show(List<PbLand> lands, List<std::int64_t> trees = {},
            List<std::int32_t> decorations = {}) {
    PbListLand farm;
    farm.aLand = std::move(lands);
    farm.treeStatus = std::move(trees);
    farm.deco = std::move(decorations);
    farm.bonusTime = 1250;
    farm.bonusExp = 5;
    Answer(IAction::FARM_STATUS, farm);
    Wait(0.4);
    Sent();
  }
  void Hold(ItemFarmType type, int key, int number) {
    PlayerInventory::Instance().SetItemFarmModel(type, key, number);
    Wait(0.4);  // the tools look at what is held now and then
  }
  void Tap(int plot) { plots[static_cast<std::size_t>(plot)]->GetButtonClick()->Click(); }
  // Whether the plot shows that part.
  bool Shows(int plot, std::string_view part) {
    return Ref(plots[static_cast<std::size_t>(plot)]->gameObject().FindChild(part))->IsActive();
  }

  Ref<FarmScene> scene;
  // These are plots of the scene that the constructor loaded. A test that loads the scene again
  // has to look its parts up anew.
  std::vector<Land*> plots;
};

TEST_F(FarmSceneTest, ATapDoesWhatThePlotNeeds) {
  enum { EMPTY, SEEDLING, GROWING, RIPE, DEAD };
  // The plots stand in the order of the enum, so its values serve as their indices. 900,000
  // seconds are far more than the two days a ripe plant lasts.
  Show({Plot(1), Plot(2, kStrawberry), Plot(3, kStrawberry, 600), Plot(4, kStrawberry, 1800),
        Plot(5, kStrawberry, 900'000)});
  Hold(ItemFarmType::SEED, 1, 3);
  for (const int tool : {1, 3, 6}) Hold(ItemFarmType::TOOL, tool, 2);
  // A request reads action, plot, item. What the plot needs goes before the tool: here a seedling
  // is watered, a ripe plant harvested and a dead one removed with a tool meant for something
  // else. No answer is played, so each plot keeps its stage from one tap to the next.
  const std::tuple<int, int, Requests> kTaps[] = {{FarmScene::HAND, GROWING, {}},
                                                  {FarmScene::PLUNK, SEEDLING, {"429 [1,2,-1]"}},
                                                  {FarmScene::SEED, EMPTY, {"429 [0,1,1]"}},
                                                  {FarmScene::SEED, GROWING, {}},
                                                  {FarmScene::PER_ROOT, EMPTY, {}},
                                                  {FarmScene::PER_ROOT, GROWING, {"429 [2,3,6]"}},
                                                  {FarmScene::PER_TIME, GROWING, {"429 [5,3,3]"}},
                                                  {FarmScene::PLUNK, GROWING, {"429 [3,3,-1]"}},
                                                  {FarmScene::PER_ROOT, RIPE, {"429 [4,4,-1]"}},
                                                  {FarmScene::SEED, DEAD, {"429 [3,5,-1]"}}};
  for (const auto& [tool, plot, requests] : kTaps) {
    scene->SetTabActive(tool);
    Tap(plot);
    EXPECT_EQ(Sent(), requests) << tool << " on " << plot;
  }
  // The hand on an empty plot takes up the seeds, which the next tap sows.
  scene->SetTabActive(FarmScene::HAND);
  Tap(EMPTY);
  Hold(ItemFarmType::SEED, 1, 0);
  Hold(ItemFarmType::SEED, 2, 1);
  Tap(EMPTY);
  // Seed 1 has run out since the seeds were taken up, so the other one is sown. There is just one
  // request, so the first tap sent none.
  EXPECT_EQ(Sent(), Requests{"429 [0,1,2]"});
}

TEST_F(FarmSceneTest, WhatIsMissingIsOfferedInTheShop) {
  std::string opened;
  // Takes the market's place to note who was called and with which tab. It returns no popup, so
  // nothing covers the plots at the next tap.
  Lead(Screens::PopupTabMarket, [&opened](int npc, int tab) {
    return opened += Decimal(npc) + "/" + Decimal(tab) + " ", nullptr;
  });
  // The second plot is past its time for water, as a seedling would be watered instead of calling
  // for a tool.
  Show({Plot(1), Plot(2, kStrawberry, 600)});
  for (const auto& [tool, plot] : {std::pair{FarmScene::SEED, 0},
                                   {FarmScene::PER_TIME, 1},
                                   {FarmScene::PER_ROOT, 1},
                                   {FarmScene::PLUNK, 1}}) {
    scene->SetTabActive(tool);
    Tap(plot);
    Wait(0.5);
    Press("m_ButtonAction1");
    Wait(0.5);
  }
  EXPECT_EQ(Sent(), Requests());
  EXPECT_EQ(opened, "6/0 6/1 6/1 6/1 ");
}

TEST_F(FarmSceneTest, AnAnswerChangesThePlotThatWasAskedFor) {
  Show({Plot(1, kStrawberry, 1800), Plot(2, kStrawberry, 1800)});
  Tap(0);
  Tap(1);
  // The answers name plot 0, which is neither of the two, so the order of the taps decides: the
  // first answer belongs to the first tap, the second to the second.
  Answer(IAction::FARM_CARE, Plot(0));
  EXPECT_FALSE(Shows(0, "iconTree"));
  EXPECT_TRUE(Shows(1, "iconTree"));
  Answer(IAction::FARM_CARE, Plot(0));
  EXPECT_FALSE(Shows(1, "iconTree"));
  // Of itself the server means the plot that was tapped last.
  Answer(IAction::FARM_CARE, Plot(1, kStrawberry, 600));
  // The message names plot 1, yet the plot at index 1 changes, which is plot 2.
  EXPECT_TRUE(Shows(1, "iconTree"));
  EXPECT_FALSE(Shows(0, "iconTree"));
}

TEST_F(FarmSceneTest, AfterALostConnectionAllIsReadAnew) {
  Show({Plot(1, kStrawberry, 1800), Plot(2)});
  Hold(ItemFarmType::SEED, 1, 3);
  scene->SetTabActive(FarmScene::SEED);
  PbLoginGame login;
  login.user = Make<PbUser>();
  Answer(IAction::LOGIN_GAME, login);
  EXPECT_EQ(Sent(), (Requests{"100", "639", "427"}));
  PlayerInventory::Instance().ClearUserData();  // the seeds were sown before the line broke
  Hold(ItemFarmType::SEED, 2, 1);
  Show({Plot(1), Plot(2)});
  EXPECT_FALSE(Shows(0, "iconTree"));
  Tap(0);
  // Seed 1 was chosen before the break and is held no more, so the tap has to take from the new
  // stock. The seed tool itself has stayed active.
  EXPECT_EQ(Sent(), Requests{"429 [0,1,2]"});
}

TEST_F(FarmSceneTest, PlotsAreBoughtOneByOne) {
  Show({Plot(1), Plot(2)});
  EXPECT_TRUE(Shows(2, "goBuy"));
  // One plot at a time is for sale, the next in line. A tap on the locked one after it sends
  // nothing.
  EXPECT_TRUE(Shows(3, "goLock"));
  Tap(3);
  Wait(0.3);
  Tap(2);
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextMessage"), "Mở ô đất thứ 3 cần 1500 Vàng");
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Requests{"428"});
  // The number in the answer doesn't matter: the plot bought is the next in line, and the later
  // request calls it 3, not 77.
  Answer(IAction::FARM_BUY_LAND, Plot(77));
  EXPECT_FALSE(Shows(2, "goBuy"));
  EXPECT_TRUE(Shows(3, "goBuy"));
  EXPECT_FALSE(Shows(3, "goLock"));
  Hold(ItemFarmType::SEED, 1, 1);
  scene->SetTabActive(FarmScene::SEED);
  Tap(2);
  EXPECT_EQ(Sent(), Requests{"429 [0,3,1]"});
  Show(List<PbLand>(12, Plot(1)));
  EXPECT_FALSE(Shows(11, "goBuy"));
}

TEST_F(FarmSceneTest, TreesAndDecorations) {
  // A tree is told by the time of its last harvest, with 0 for one not owned. The first has had a
  // day to bear again and the second a minute, so only the tap on the first sends a request.
  Show({}, {kNow - 86'400, kNow - 60, 0}, {2, 0, 1});
  EXPECT_EQ(TextOf("_textBonusTime") + TextOf("_textBonusItem") + TextOf("_textBonusExp"),
            "12.5%0%0.05%");
  const auto decorations = [this] {
    std::string shown;
    // The decorations share one name, so the children are gone through in order instead of being
    // found by name.
    for (const GameObject* child : Ref(scene->gameObject().FindChild("content"))->Children())
      if (child->Name() == "_lstGoDeco") shown += child->IsActive() ? '1' : '0';
    return shown;
  };
  EXPECT_EQ(decorations(), "101000");
  scene->ButtonTreeClick(0);
  scene->ButtonTreeClick(1);
  EXPECT_EQ(Sent(), Requests{"435 [0]"});
  // The first tree's time is now the present, so tapping it again sends nothing.
  Answer(IAction::FARM_HARVEST_TREE, {{kNow, kNow - 60, 0}});
  scene->ButtonTreeClick(0);
  EXPECT_EQ(Sent(), Requests());
}

TEST_F(FarmSceneTest, TheStallsGoOnWithWhatTheServerTells) {
  Show({}, {0, 0, 0, 0, 0}, {3, 0, 0, 0, 0, 0});
  scene->ButtonWareClick();
  Wait(0.5);
  EXPECT_EQ(TextOf("_textBuy"), "Mua (0/1)");  // the well: all scarecrows stand
  Press("_buttonBuy");
  EXPECT_EQ(Sent(), Requests{"434 [2,1,1]"});
  // The three lists are the kind and index bought, the new counts and the new bonuses. The answer
  // for a tree further down has no third list.
  Answer(IAction::FARM_BUY_ITEM,
         ListCommonVector({{{2, 1}}, {{3, 1, 0, 0, 0, 0}}, {{1000, 1500, 0}}}));
  EXPECT_EQ(TextOf("_textBonusTime"), "10%");
  EXPECT_TRUE(Find("_goBought"));
  Press("LBL_FARM_TREES");
  Wait(0.5);
  Press("_buttonBuy");
  EXPECT_EQ(Sent(), Requests{"434 [1,0,1]"});
  Answer(IAction::FARM_BUY_ITEM, ListCommonVector({{{1, 0}}, {{kNow, 0, 0, 0, 0}}}));
  // After a tree the stall closes by itself and the tree stands on the farm, whereas after the
  // decoration it stayed open.
  Wait(1.5);
  EXPECT_FALSE(FindObject("PopupShopFarm(Clone)"));
  EXPECT_TRUE(FindObject("m_LstTreeController"));
}

TEST_F(FarmSceneTest, EveryBuildingOpensItsScreen) {
  Lead(Screens::PopupTabMarket,
       [](int, int) { return Screens::PopupFarmSellItems(ItemFarmType::SEED); });
  constexpr std::pair<const char*, const char*> kWays[] = {
      {"LBL_FARM_STORE", "PopupFarmInventory"}, {"LBL_FARM_KITCHEN", "PopupFarmCreateFood"},
      {"LBL_FARM_TREES", "PopupShopFarm"},      {"LBL_FARM_DECORATIONS", "PopupShopFarm"},
      {"LBL_FARM_ORDERS", "PopupFarmQuest"},    {"LBL_FARM_PET_PEN", "PopupListMonsterAndPet"},
      {"LBL_FARM_SHOP", "PopupFarmSellItems"},  {"body", "PopupFarmServiceAction"}};
  const Ref<GameObject> map = scene->gameObject().FindChild("content");
  map->SetLocalScale(0.49f);  // all is in view
  map->SetAnchoredPosition({0, 0});
  for (const auto& [building, screen] : kWays) {
    Press(building);
    Wait(0.6);
    const Ref<GameObject> opened = FindObject(std::string(screen) + "(Clone)");
    ASSERT_TRUE(opened) << building;
    // Left open, the popup would lie over the next building.
    opened->GetComponent<BasePopup>()->ClosePopup();
    Wait(0.5);
  }
}

TEST_F(FarmSceneTest, AGuideLeadsToTheOrdersAndToThePets) {
  Show({});
  for (const auto& [guide, place] :
       {std::pair{GoToFunction::FARM_QUEST, "buttonOrder"},
        {GoToFunction::FARM_PET_MONSTER_CARE, "buttonCarePetMonster"}}) {
    Utils::GoTo(guide);
    Wait(1);
    const Ref<PanelTutorialKeyHole> hand = FindComponent<PanelTutorialKeyHole>();
    ASSERT_TRUE(hand) << place;
    EXPECT_EQ(hand->gameObject().Parent()->Name(), place);
    // The hand just points the way; it belongs to no lesson.
    EXPECT_FALSE(TutorialManager::Instance().GetCurrentTutorialAction());
    Press(place);  // it is in view
    Wait(1);
  }
}

TEST_F(FarmSceneTest, APingIsNotWaitedFor) {
  Wait(31);
  // Show isn't called here, so the requests made on entering the scene are still in the list ahead
  // of the ping.
  EXPECT_EQ(Sent(), (Requests{"427", "123", "436"}));
  EXPECT_TRUE(XSocket::CheckServiceBlockLoading(IAction::FARM_PING));
}

TEST_F(FarmSceneTest, ARewardFloatsAwayOverItsPlot) {
  Show({Plot(1), Plot(2)});
  // After the first two numbers come groups of five: 12, type, key, new total, change. So 6
  // strawberries bring the stock to 15, and one of tool 6 is used up, which leaves 1.
  Answer(IAction::BONUS_LAND, {{2, 2, 12, 2, 4, 15, 6, 12, 3, 6, 1, -1}});
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemFarmInvenByKeyAndType(2, kStrawberry), 15);
  const GameObject* toast = Find("WorldBonusToast(Clone)");
  EXPECT_EQ(toast->Parent(), &plots[1]->gameObject());
  Wait(1.2);
  EXPECT_EQ(FindObject("WorldBonusToast(Clone)"), nullptr);
}

TEST_F(FarmSceneTest, ASeasonBeginsForWhoIsThere) {
  const auto shownIn = [this](Season season) {
    Answer(IAction::UPDATE_NEXT_DAY,
           ListCommonVector({CommonVector({static_cast<int>(season)}), CommonVector()}));
    return Find("m_LstEffectSeason")->SiblingIndex();
  };
  // Each season has its own effect among the children, and the place of the active one tells which
  // it is: winter's comes three after spring's.
  EXPECT_EQ(shownIn(Season::WINTER) - shownIn(Season::SPRING), 3);
  SavePicture("farm_spring");
  Answer(IAction::UPDATE_NEXT_DAY,
         ListCommonVector({CommonVector({static_cast<int>(Season::NONE)}), CommonVector()}));
  EXPECT_EQ(FindObject("m_LstEffectSeason"), nullptr);
}

TEST_F(FarmSceneTest, ServedPlotsChangeAndTheRewardIsBooked) {
  Show({Plot(1, kStrawberry, 1800), Plot(2, kStrawberry, 1800), Plot(3, kStrawberry, 600)});
  PbListLand served;
  served.aLand = {Plot(1), Plot(2)};
  served.aBonus = {12, 2, 4, 12, 12};
  Answer(IAction::FARM_QUICK_CARE, served);
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemFarmInvenByKeyAndType(2, kStrawberry), 12);
  EXPECT_FALSE(Shows(0, "iconTree") || Shows(1, "iconTree"));
  // The third plot isn't in the answer, so it keeps its plant.
  EXPECT_TRUE(Shows(2, "iconTree"));
}

TEST_F(FarmSceneTest, TheFirstLessonBuysAPlotOnlyWhenThereIsNone) {
  auto& tutorial = TutorialManager::Instance();
  const auto begin = [&] {
    tutorial.SetCurrentTutorial(TutorialManager::TUT_UNLOCK_FARM);
    Wait(1.2);  // the way to the farm is done
    EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_UNLOCK_FARM_BUY_FIRST_LAND));
  };
  World::LoadScene("FarmScene");
  begin();
  // Until the farm's status has come, nobody knows whether a plot is owned, so the hand must not
  // point yet.
  EXPECT_FALSE(FindComponent<PanelTutorialKeyHole>());
  Show({});
  Press("m_Button");
  Wait(0.5);
  Press("Quay lại");
  Wait(0.5);
  // Turning the offer down takes the hand away, but the lesson stays at this step, so the quest
  // can bring the hand back.
  EXPECT_FALSE(FindComponent<PanelTutorialKeyHole>());
  auto quest = Make<QuestTutorialData>();
  FindComponent<FarmScene>()->LoadCurrentQuest(quest);  // its line was touched
  Wait(0.1);
  EXPECT_TRUE(FindComponent<PanelTutorialKeyHole>());
  Answer(IAction::FARM_BUY_LAND, Plot(1));
  EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_UNLOCK_FARM_CLICK_SHOW_SELECT_SEED));

  World::LoadScene("FarmScene");
  begin();
  Show({Plot(1)});
  // A plot is owned already, so the step that buys one is passed over.
  EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_UNLOCK_FARM_CLICK_SHOW_SELECT_SEED));

  // Left in the middle, it goes on at the next visit until something grows.
  quest->m_QuestType = QuestTutorialData::TYPE_FARM;
  quest->m_Status = StatusType::CAN_COLLECT;
  // The rounds differ only in the plot: an empty one takes the lesson up again at the seeds, a
  // planted one doesn't.
  for (const int seed : {0, kStrawberry}) {
    tutorial.Reset();
    World::LoadScene("FarmScene");
    Wait(0.1);
    Show({Plot(1, seed)});
    FindComponent<FarmScene>()->LoadCurrentQuest(quest);
    Wait(0.1);
    EXPECT_EQ(tutorial.IsAt(TutorialAction::ACT_UNLOCK_FARM_CLICK_SHOW_SELECT_SEED), seed == 0);
  }
  // The manager is shared, so a lesson left running would reach into the tests that follow.
  tutorial.Reset();
}

}  // namespace
