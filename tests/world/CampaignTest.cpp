/*
 * Drives the campaign window as a player would: scene entered, server answers faked, buttons
 * pressed by name, and then texts, visible objects and outgoing messages compared. A test usually
 * stores the last fought place, opens the window and hands it the player's progress, since the
 * areas stay shut until that answer has come. Sent() hands over the messages gathered so far and
 * forgets them, so a test calls it once just before the press whose message it wants to see.
 * Inventory, tutorial, preferences and map tables are shared singletons or statics, so the tests
 * set the values they rely on themselves.
 */
#include "base/CacheManager.h"
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Controls.h"
#include "engine/Template.h"
#include "model/BattleConfig.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/CanvasHelper.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "ui/popups/PopupInputNumItem.h"
#include "ui/tutorial/HandTutorial.h"
#include "world/campaign/PanelMapInfo.h"
#include "world/campaign/PanelSelectBaseCamp.h"
#include "world/campaign/PopupEnemyInfo.h"
#include "world/campaign/PopupWorldCampaign.h"

namespace {

using Texts = std::vector<std::string>;

class CampaignTest : public ScreenTest {
 protected:
  // Where the player has come to: the furthest area and its points, and the rewards taken.
  void Open(List<std::int64_t> campaign, List<std::int64_t> rewards = {}) {
    // The window comes first and the answer after it, because the answer is meant for a window
    // that is already listening. The half second lets the panel of the remembered area open.
    PopupWorldCampaign::ShowUp();
    Tell(std::move(campaign), std::move(rewards));
    Wait(0.5);
  }
  void Tell(List<std::int64_t> campaign, List<std::int64_t> rewards = {}) {
    // The message carries the rewards first and the progress second, the reverse of the parameters
    // here.
    Answer(IAction::CAMPAIGN_DATA,
           ListCommonVector({CommonVector(std::move(rewards)), CommonVector(std::move(campaign))}));
  }
  // Where the player has fought last: the world map, and the place in its list.
  static void Remember(int map, int position) {
    CacheManager::SetUserPrefInt(CacheDataKey::KEY_CAMPAIGN_MAP, map);
    CacheManager::SetUserPrefInt(CacheDataKey::KEY_CAMPAIGN_SUB_MAP, position);
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
  static void PressHand() {
    // The hand takes a while to appear at its next target, so pressing sooner would find no
    // button. The short wait afterwards lets the press take effect.
    Wait(1.3);
    Press("m_Button");
    Wait(0.1);
  }
  template <class T>
  static T& Place(const std::string& name) {
    // For prefabs that are tried without the window around them. The result is dereferenced at
    // once, so the name must exist below _QVEX and the prefab must carry a T at its root.
    return *Instantiate(Resources::Load<Template>("_QVEX/" + name), CanvasHelper::GetCanvas())
                ->GetComponent<T>();
  }
};

// The second map begins with area 6, so position 2 is area 8. A position past the end of the list
// falls back to the map's first area, and an unknown map 9 to the first map, where position 1 is
// area 2. Map 3 is not reached yet with area 8, and without progress nothing opens.
TEST_F(CampaignTest, OpensWhereThePlayerFoughtLast) {
  const struct {
    int map, position;
    List<std::int64_t> campaign;
    const char* area;  // "" when the areas stay shut
  } cases[] = {{0, 0, {1, 0}, "Bìa rừng"},
               {2, 2, {8, 10}, "Làng bỏ hoang"},
               {2, 7, {8, 10}, "Bến thuyền cũ"},
               {9, 1, {8, 10}, "Suối đá"},
               {3, 1, {8, 10}, ""},
               {1, 0, {}, ""}};
  for (const auto& c : cases) {
    EnterScene();
    Remember(c.map, c.position);
    Open(c.campaign);
    // The name is read only while the panel is there; a closed panel counts as "".
    EXPECT_EQ(Shows("_panelInfo") ? TextOf("name") : "", c.area) << c.map << " " << c.position;
  }
}

// Going back twice from the third map ends at the first one. It opens at its first area, although
// position 2 is remembered, because that position belongs to the second map.
TEST_F(CampaignTest, LeafsThroughTheWorldMaps) {
  Remember(2, 2);
  Open({8, 10});
  Press("_panelInfo");  // nothing lies below
  FindComponent<PanelMapInfo>()->ButtonCloseClick();
  Press("_goBtnNext");
  EXPECT_EQ(TextOf("_nameMap"), "Núi Lửa Ngủ Quên");
  EXPECT_FALSE(Shows("_goBtnNext") || Shows("_goBtnAttack"));
  Press("_goBtnPre");
  Press("_goBtnPre");
  EXPECT_FALSE(Shows("_goBtnPre") || Shows("_goLockMap"));
  Press("LBL_GO");
  EXPECT_EQ(TextOf("name"), "Bìa rừng");
}

TEST_F(CampaignTest, TellsOfEachAreaHowFarItIsConquered) {
  Remember(2, 0);
  // Area 8 is the furthest, with 130 points. Areas before it count as full and those after it as
  // 0. Six rewards are taken, so the box of area 6 is empty, that of area 7 waits to be opened,
  // and that of area 8 is not earned yet.
  Open({8, 130}, {1, 1, 1, 1, 1, 1});
  const struct {
    const char *area, *progress, *box;
    bool mayAttack, maySweep;
  } areas[] = {{"Bến thuyền cũ", "300/300", "goBoxEmpty", true, true},
               {"Đồng lau sậy", "350/350", "goBoxBonus", true, true},
               {"Làng bỏ hoang", "130/400", "goBox", true, false},
               {"Mê cung sương", "0/450", "goBox", false, false}};
  for (const auto& [area, progress, box, mayAttack, maySweep] : areas) {
    Press(area);
    Wait(0.1);
    EXPECT_EQ(TextOf("textBarPercent"), progress);
    EXPECT_TRUE(Shows(box)) << area;
    EXPECT_EQ(Shows("_btnAttack"), mayAttack) << area;
    EXPECT_EQ(Shows("goLockMess"), !mayAttack) << area;
    EXPECT_EQ(Shows("goBtnSmart"), maySweep) << area;
    // The blocked sweep button stands only where one may attack but not sweep, here in area 8. A
    // locked area shows neither of the two.
    EXPECT_EQ(Shows("goBtnBlockSmart"), mayAttack && !maySweep) << area;
  }
  // Still the text of the last area pressed, the locked one.
  EXPECT_EQ(TextOf("textDesc"), "Lực chiến nên có: 26010\nMở sau khi chinh phục Làng bỏ hoang");
  Press("Làng bỏ hoang");
  Sent();
  Press("LBL_ATTACK");
  EXPECT_EQ(Sent(), Texts{"60 [1,8]"});
  // Attacking stores the place too: area 8 lies at position 2 of its map, where position 0 was
  // remembered before.
  EXPECT_EQ(CacheManager::LoadUserPrefInt(CacheDataKey::KEY_CAMPAIGN_SUB_MAP), 2);
}

// The player goes on to another area before the answer has come.
TEST_F(CampaignTest, PaysForTheAreaThatWasAskedFor) {
  Remember(2, 0);
  Open({8, 10}, {1, 1, 1, 1, 1});
  Sent();
  Press("goBoxBonus");
  EXPECT_EQ(Sent(), Texts{"62 [6]"});
  Press("Đồng lau sậy");
  // The answer names no area, so the window has to remember that it asked for 6 while area 7 is on
  // view. Area 7 must keep its full box, and area 6 must show an empty one that sends nothing
  // more.
  Answer(IAction::CAMPAIGN_REWARD, {{1, 6000, 6000}});
  EXPECT_EQ(GameContext::Instance().mUser->gold, 6000);
  Wait(1);
  Press("LBL_CLOSE");
  Wait(0.5);
  EXPECT_TRUE(Shows("goBoxBonus"));
  Press("Bến thuyền cũ");
  EXPECT_TRUE(Shows("goBoxEmpty"));
  Press("goBoxEmpty");
  EXPECT_EQ(Sent(), Texts());
}

TEST_F(CampaignTest, SweepsWithCards) {
  Remember(1, 0);
  Open({2, 10});
  Press("LBL_SMASH");
  EXPECT_EQ(TextOf("m_Text1"), "Đã hết thẻ càn quét");
  PlayerInventory::Instance().SetItemConsum(24, 5);
  BattleConfig::m_LimitUseItem = 2;
  Press("LBL_SMASH");
  Wait(0.5);
  // Ten more are asked for and five cards are there, but the limit of 2 wins, so the message says
  // area 1, two times.
  Find("PopupInputNumItem(Clone)")->GetComponent<PopupInputNumItem>()->OnButtonPlus(10);
  Sent();
  Press("btnOk");
  EXPECT_EQ(Sent(), Texts{"63 [1,2]"});
  Wait(0.5);
  // The cards that it cost are no reward; gold comes as one.
  Answer(IAction::CAMPAIGN_SMART, {{6, 24, 3, -2, 1, 100, 100, 1, 200, 100}});
  Wait(1);
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(24), 3);
  EXPECT_EQ(Ref(FindObject("m_TfContainer"))->ChildCount(), 1);
}

TEST_F(CampaignTest, TheTutorialLeadsThroughIt) {
  auto& tutorial = TutorialManager::Instance();
  // Its first step comes before the button it points at.
  tutorial.SetCurrentTutorial(TutorialManager::TUT_END);
  PopupWorldCampaign::ShowUp();
  Wait(0.5);
  EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_CAM_CLICK_CAMPAIGN_MAP1));
  // The step is current already, but no hand may be shown before the progress has arrived and
  // there is a map to point at.
  EXPECT_FALSE(FindComponent<PanelTutorialKeyHole>());
  Tell({2, 0});
  PressHand();
  PressHand();
  EXPECT_EQ(TextOf("name"), "Suối đá");
  Sent();
  PressHand();
  EXPECT_EQ(Sent(), Texts{"60 [1,2]"});
  EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_CAM_CLICK_CAMPAIGN_JOIN_MAP));
}

// Where nothing can be swept yet, the guide ends.
TEST_F(CampaignTest, AGuideLeadsToTheSweep) {
  auto& tutorial = TutorialManager::Instance();
  PlayerInventory::Instance().SetItemConsum(24, 5);
  for (const bool isConquered : {true, false}) {
    EnterScene();
    tutorial.SetCurrentTutorial(TutorialManager::TUT_QUEST_CAMP_USE_SWEEP_CARD);
    // Skips the steps that lead to this window, so that the guide begins at the map.
    while (!tutorial.IsAt(TutorialAction::ACT_CAM_CLICK_CAMPAIGN_MAP1))
      BridgeEvent::DoneTutorialAction();
    Open({1, isConquered ? 50 : 10});
    Sent();
    // With 50 points area 1 can be swept, and four presses lead up to the message. With 10 points
    // the guide stops after two, and nothing is sent.
    for (int hands = isConquered ? 4 : 2; hands > 0; --hands) PressHand();
    Wait(0.5);
    EXPECT_EQ(Sent(), isConquered ? Texts{"63 [1,1]"} : Texts());
    EXPECT_TRUE(tutorial.IsNotTutRunning());
  }
}

TEST_F(CampaignTest, ShowsEnemiesAndCamps) {
  auto enemy = Make<EnemyModel>();
  enemy->name = "Oni";
  enemy->min_gold = 10;
  enemy->max_gold = 25;
  enemy->box_id = {2, 5};
  PopupEnemyInfo::ShowUp(enemy);
  EXPECT_EQ(TextOf("m_TextGold"), "10 ~ 25");
  EXPECT_EQ(TextOf("m_TextBoxReward"), "Advanced Weapon Box \nLegendary Weapon Box \n");

  // A cell that is used again keeps nothing of the map before.
  EnterScene();
  auto& cell = Place<ItemCellPopupEnemy>("Popup/Prefabs/ItemCellPopupEnemy");
  const auto map = [](List<std::int32_t> enemies) {
    auto made = Make<MapModel>();
    made->listEnemy = Make<List<std::int32_t>>(std::move(enemies));
    return made;
  };
  cell.SetData(map({1, 2, 3}));
  // 999 has no name to show but keeps its slot: a click on slot 0 opens nothing, and slot 1 is the
  // enemy 13. The third name must be gone, as the new map has two enemies.
  cell.SetData(map({999, 13}));
  EXPECT_EQ(TextOf("names", 0) + TextOf("names", 1) + TextOf("names", 2), "Vua Xương");
  cell.ButtonItemEnemyClick(0);
  EXPECT_FALSE(FindComponent<PopupEnemyInfo>());
  cell.ButtonItemEnemyClick(1);
  EXPECT_EQ(TextOf("m_TextName"), "Vua Xương");

  EnterScene();
  // A reference into the shared tables, which is why the camps are cleared again at the end. Their
  // key 1 has to match the id of the forest below.
  auto& camps = DbManager::GetInstance()->mapInfo.dicMapItem;
  for (int i = 1; i <= 3; ++i) {
    auto camp = Make<MapItem>();
    camp->name = "Camp " + Decimal(i);
    camp->conquer = 120;
    camp->curConquer = 10 * i;
    camp->rankPet = 4;
    camps[1].push_back(camp);
  }
  MapModel forest;
  forest.id = 1;
  Ptr<MapItem> chosen;
  auto& list = Place<PanelSelectBaseCamp>("World/Prefabs/Campaign/PanelSelectBaseCamp");
  list.mItemClick = [&chosen](const auto& camp) { chosen = camp; };
  list.SetData(forest);
  Wait(0.5);
  Press("Camp 3");
  // An assertion, because the next line dereferences what the click has set.
  ASSERT_EQ(chosen, camps[1][2]);
  EXPECT_TRUE(chosen->isSelect && !camps[1][0]->isSelect);
  auto& progress = Place<PanelConquer>("World/Prefabs/Campaign/PanelConquer");
  progress.SetData(chosen);
  EXPECT_EQ(TextOf("m_TextPercent") + TextOf("m_TextButton"), "30/120In Progress");
  // 30 of 120 points is a quarter of the bar.
  EXPECT_EQ(progress.gameObject().GetComponentInChildren<Slider>()->Value(), 0.25f);
  Place<PanelTabInfo>("World/Prefabs/Campaign/PanelTabInfo").SetData(*chosen);
  EXPECT_EQ(TextOf("textRankPet"), "Minimum Tomo Rank to Explore: Hero");
  camps.clear();
}

}  // namespace
