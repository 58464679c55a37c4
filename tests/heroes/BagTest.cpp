// The bag and the screens that it opens.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/SharedUtils.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "heroes/bag/PanelAutoPromote.h"
#include "heroes/bag/PanelBuySlot.h"
#include "heroes/bag/PanelDismantle.h"
#include "heroes/bag/PopupBag.h"
#include "heroes/bag/PopupInfoAccessory.h"
#include "heroes/bag/PopupUpgradeAccessory.h"
#include "model/GameConfigModel.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/ShopMessages.h"
#include "shell/CanvasHelper.h"
#include "tests/support/ScreenTest.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/SlotItemUI.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/tutorial/HandTutorial.h"

namespace {

using Requests = std::vector<std::string>;

// Each test begins with an empty inventory, two heroes of whom the first is in use, and a bag
// whose places are not yet known. Tests fill the inventory with Hold(), open the screen with
// Open(), and then compare what the screen shows with the requests that Sent() returns.
class BagTest : public ScreenTest {
 protected:
  BagTest() {
    inventory.ClearInventory();
    // These are static, so the numbers from one test would live on in the next. With -1 the bag
    // has to ask with 119; once BAG_STATUS is answered, a second opening sends nothing.
    StaticData::m_NumBagSlotItem = StaticData::m_NumBagSlotEquip = StaticData::m_NumBagSlotShard =
        -1;
    auto config = Make<GameConfigModel>();
    // Fifty is the most for each kind. Against the 45 item places that Open() reports, it leaves
    // five to buy.
    config->maxSlotItem = config->maxSlotEquipment = config->maxSlotShard = 50;
    config->listPriceSlot = {1, 2, 3, 4};
    GameContext::Instance().gameConfig = config;
    GameContext::Instance().mUserSetting = Make<UserSettingsModel>();
    // The second hero is there for the test in which the hero changes while an answer is on its
    // way.
    for (const int hero : {1, 2}) inventory.SetHeroModel(hero);
    GameContext::Instance().mUser->heroIdUsing = 1;
    inventory.UpdateHeroUsing(1);
  }
  // Works on a copy of the table's entry, so that pieces of one key, such as 7 and 8 of key 1,
  // each keep their own id and level.
  void Hold(int id, int key, int level = 0) {
    const auto piece = DbManager::GetInstance()->GetItemEquipmentCopy(key);
    piece->m_Id = id;
    piece->m_Level = level;
    piece->m_IsHasItem = true;
    inventory.AddItemEquipment(piece);
  }
  // The three counts differ on purpose: a text ending in 45, 44 or 43 tells which tab is in front.
  // They are answered in the order items, equipment, shards.
  Ref<PopupBag> Open(int items = 45, int equipment = 44, int shards = 43) {
    const auto bag = PopupBag::ShowUp();
    Answer(IAction::BAG_STATUS, CommonVector({items, equipment, shards}));
    Wait(0.3);
    // Reading the requests also empties the record, so the 119 of the opening does not turn up in
    // what a test checks later.
    Sent();
    return bag;
  }
  PlayerInventory& inventory = PlayerInventory::Instance();
};

TEST_F(BagTest, ATabTappedEarlyShowsWithTheSlots) {
  PopupBag::ShowUp();
  Wait(0.3);
  EXPECT_EQ(Sent(), Requests{"119"});
  // The tap comes before the counts are known. The tab must be remembered, so that the answer
  // fills the shards with 43 and not the first tab with 45.
  Press("LBL_BAG_SHARDS");
  Wait(0.3);
  Answer(IAction::BAG_STATUS, CommonVector({45, 44, 43}));
  EXPECT_EQ(TextOf("m_TextPerSlot"), "0/43");
  EnterScene();
  // This static value names the tab on which the next bag opens, hence the 44. The counts are
  // still known from the answer above, so nothing is asked again.
  StaticData::m_DropPositionTypePopup = GoToFunction::BAG_ITEM_EQUIP;
  PopupBag::ShowUp();
  EXPECT_EQ(TextOf("m_TextPerSlot"), "0/44");
  EXPECT_EQ(Sent(), Requests());
}

TEST_F(BagTest, APieceGoesFromTheBagToTheHeroAndBack) {
  for (const int id : {7, 8}) Hold(id, 1);
  const auto bag = Open();
  const auto slot = bag->GetSlotEquipment(SlotEquipType::HAT);
  Press("LBL_BAG_EQUIPMENT");
  Wait(0.3);
  // Only pieces lying in the bag are counted: two now, one while the hat is worn, two again when
  // it comes off.
  EXPECT_EQ(TextOf("m_TextPerSlot"), "2/44");
  Press("item_0");
  Wait(0.3);
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Requests{"401 [1,7]"});
  // An answer to putting on or taking off has two rows, the stats and then the ids the hero wears
  // afterwards. {7} means that piece 7 is on, and an empty row that nothing is.
  const CommonVector stats(List<std::int64_t>(40));
  Answer(IAction::ITEM_EQUIPMENT_EQUIP, ListCommonVector({stats, CommonVector({7})}));
  EXPECT_EQ(slot->GetItemEquipedInSlot()->m_Id, 7);
  EXPECT_EQ(TextOf("m_TextPerSlot"), "1/44");
  Wait(0.3);
  Press("m_ItemEquipUI");
  Wait(0.3);
  PbListItemEquipment news;  // the stats come while the piece is shown
  auto& record = news.itemEquip.emplace_back();
  record.id = 7;
  record.itemKey = 1;
  record.level = 3;
  // The record raises piece 7 from level 0 to 3 under the open popup. The button must still act on
  // id 7, and the new level must outlast the taking off.
  Answer(IAction::ITEM_EQUIPMENT_INFOR, news);
  Press("m_ButtonAction2");
  EXPECT_EQ(Sent(), Requests{"402 [7]"});
  EXPECT_EQ(inventory.GetItemEquipmentById(7)->m_Level, 3);
  // The piece already counts as taken off here, before the answer to 402 has come.
  EXPECT_FALSE(inventory.GetItemEquipmentById(7)->m_IsEquip);
  Answer(IAction::ITEM_EQUIPMENT_UN_EQUIP, ListCommonVector({stats, CommonVector()}));
  EXPECT_FALSE(slot->GetItemEquipedInSlot());
  EXPECT_EQ(TextOf("m_TextPerSlot"), "2/44");
  // The answer may find the player on his way home.
  Answer(IAction::ITEM_EQUIPMENT_EQUIP, ListCommonVector({stats, CommonVector({7})}));
  // No Wait() stands between the answer and the change of scene, so the worn mark may not depend
  // on the bag living on to draw it.
  EnterScene();
  EXPECT_TRUE(inventory.GetItemEquipmentById(7)->m_IsEquip);
  Answer(IAction::ITEM_EQUIPMENT_UN_EQUIP, ListCommonVector({stats, CommonVector()}));
  EXPECT_FALSE(inventory.GetItemEquipmentById(7)->m_IsEquip);
  // Or with another hero, of whose pieces it tells.
  Answer(IAction::ITEM_EQUIPMENT_EQUIP, ListCommonVector({stats, CommonVector({7})}));
  // Piece 7 is asked off under the first hero, but the row that comes back, {8}, lists what the
  // second one wears. Both facts must be kept: 7 is off and 8 is on.
  Game::Instance().session->EquipmentUnEquip(7);
  GameContext::Instance().mUser->heroIdUsing = 2;
  Answer(IAction::ITEM_EQUIPMENT_UN_EQUIP, ListCommonVector({stats, CommonVector({8})}));
  EXPECT_FALSE(inventory.GetItemEquipmentById(7)->m_IsEquip);
  EXPECT_TRUE(inventory.GetItemEquipmentById(8)->m_IsEquip);
  // What was put on before the other hero came stays with the first one.
  Game::Instance().session->EquipmentEquip(1, 7);
  Answer(IAction::ITEM_EQUIPMENT_EQUIP, ListCommonVector({stats, CommonVector({8})}));
  // The request named 7 and the answer named 8. Neither may overwrite the other, so each hero ends
  // with a list of one piece.
  EXPECT_EQ(*inventory.GetHeroModel(1)->m_ListItemEquipedId, List<std::int32_t>{7});
  EXPECT_EQ(*inventory.GetHeroModel(2)->m_ListItemEquipedId, List<std::int32_t>{8});
}

// The count comes from the server and is not taken at its word: of twenty million places the grid
// makes 10'000, with indexes 0 to 9'999.
TEST_F(BagTest, NoServerFillsTheMemoryWithPlaces) {
  Open(20'000'000);
  const auto grid = FindComponent<ZURAZevo::UIPool::GridPoolGroup>();
  EXPECT_NO_THROW(grid->getCellData(9'999));
  EXPECT_THROW(grid->getCellData(10'000), std::out_of_range);
}

TEST_F(BagTest, WhatIsWonGetsACellWhenAnotherKindIsUsedUp) {
  // Item 29 is named in these settings and 37 is not, so the mark itemAutoUse may appear only when
  // 29 gets a cell.
  GameContext::Instance().mUserSetting->slotItem = {50, 29, 50, 0};
  inventory.SetItemConsum(37, 1);
  Open();
  EXPECT_FALSE(FindObject("itemAutoUse"));
  Press("item_0");
  Wait(0.3);
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Requests{"452 [37,1]"});
  // Using up the one 37 brings five of 29. The inventory changes before the answer, as the answer
  // itself carries nothing and only makes the bag look again.
  inventory.SetItemConsum(37, 0);
  inventory.SetItemConsum(29, 5);
  Answer(IAction::ITEM_USE, CommonVector());
  Wait(0.3);
  // Cell 0 held 37 before. It is not enough to refresh numbers in the old cells: the list must be
  // built anew, or 29 would have no cell and 37 would keep one.
  EXPECT_EQ(Find("item_0")->GetComponent<ItemConsumableUI>()->GetItemModel()->m_ItemKey, 29);
  EXPECT_TRUE(FindObject("itemAutoUse"));
  EXPECT_EQ(TextOf("m_TextPerSlot"), "1/45");
  inventory.SetItemConsum(29, 0);
  // The answer of the lottery has to refresh the bag as well, here from 1/45 to 0/45.
  Answer(IAction::LOTTERY_MINI_USE, PbListMiniLotte());
  EXPECT_EQ(TextOf("m_TextPerSlot"), "0/45");
}

TEST_F(BagTest, ATabShownAgainTellsTheNumbersOfNow) {
  constexpr int kMonster = 2;
  inventory.SetItemShard(kMonster, 1, 40);
  Open();
  // In the second round the number rises from 40 to 50 while the items are in front. A shard cell
  // that kept what it showed in the first round would still say 40 and lack the mark, which is due
  // at 50 but not at 40.
  for (const auto& [number, canCombine] : {std::pair(40, false), std::pair(50, true)}) {
    inventory.SetItemShard(kMonster, 1, number);  // a box on the first tab had some
    Press("LBL_BAG_SHARDS");
    Wait(0.3);
    const Ref cell = Find("item_0");
    EXPECT_EQ(cell->FindChild("m_TextNumber")->GetComponent<Text>()->GetText(), Decimal(number));
    EXPECT_EQ(cell->FindChild("m_GoNotify")->IsActive(), canCombine);
    Press("LBL_BAG_ITEMS");
    Wait(0.3);
  }
}

TEST_F(BagTest, WhoOwnsNoPlaceCanBuyOne) {
  PopupBag::ShowUp();
  Wait(0.3);
  // With no answer yet and nothing worn, the place for a piece must not show an empty piece.
  EXPECT_FALSE(Find("lstSlotEquipUI")->FindChild("m_ItemEquipUI")->IsActive());
  // Zero is a real answer, unlike the -1 of the start: the text says 0/0 and the way to buy stays
  // open.
  Answer(IAction::BAG_STATUS, CommonVector({0, 0, 0}));
  EXPECT_EQ(TextOf("m_TextPerSlot"), "0/0");
  Press("LBL_BAG_SHARDS");
  Wait(0.3);
  Sent();
  Press("More");
  Press("m_TextPrice");
  // The first number is the kind, 3 for shards and 1 for items, and the second is how many places
  // are bought.
  EXPECT_EQ(Sent(), Requests{"120 [3,1]"});
}

// Of the places missing up to the maximum, the last ones take the prices of the list, and those
// before them the first price. From 45 to 50 that is 1, then 1, 2, 3 and 4, which makes 11.
TEST_F(BagTest, PlacesCostTheLastPricesOfTheList) {
  const auto bag = Open(45);  // 5 missing, 4 priced
  bag->ButtonAddSlotClick();
  EXPECT_EQ(TextOf("m_TextPrice"), "1");
  // The panel starts at one place, so four taps reach the five that are missing and the last two
  // must change nothing.
  for (int i = 0; i < 6; ++i) {
    Find("m_GoPanelBuy")->GetComponent<PanelBuySlot>()->ButtonAddClick();
    Wait(0.3);
  }
  EXPECT_EQ(TextOf("m_TextNumber"), "5");
  EXPECT_EQ(TextOf("m_TextPrice"), "11");
  Press("m_TextPrice");
  EXPECT_EQ(Sent(), Requests{"120 [1,5]"});
  // The tab changes while the purchase is on its way.
  bag->OnTabActive(0, PopupBag::TAB_SHARD);
  // The answer names its kind, 1, and the new count, 50. The text must then tell 0/50 of the
  // items, not the 43 places of the shards.
  Answer(IAction::BAG_BUY_SLOT, CommonVector({1, 50, 2, 100, -11}));
  EXPECT_EQ(TextOf("m_TextPerSlot"), "0/50");
  bag->ButtonAddSlotClick();
  // All fifty places are owned now, so no panel opens, and Find() throws for what is not there.
  EXPECT_THROW(Find("m_TextPrice"), std::runtime_error);
}

// A screen that holds back second taps while it waits must let go when a toast comes instead of
// the answer. Otherwise the second round would send nothing.
TEST_F(BagTest, WhatWasRefusedCanBeAskedAgain) {
  Hold(7, 1);
  inventory.SetItemConsum(37, 1);
  const struct {
    const char* tab;
    const char* request;
  } cases[] = {{"LBL_BAG_ITEMS", "452 [37,1]"}, {"LBL_BAG_EQUIPMENT", "401 [1,7]"}};
  Open();
  for (const auto& [tab, request] : cases)
    for (int round = 0; round < 2; ++round) {
      Press(tab);
      Wait(0.3);
      Press("item_0");
      Wait(0.3);
      Press("m_ButtonAction1");
      EXPECT_EQ(Sent(), Requests{request});
      Answer(IAction::MSG_TOAST, {{0}, {"No"}});
      Wait(1);
    }
  // What the request would have changed must not be applied on a refusal: the piece is not worn
  // and the item not used up.
  EXPECT_FALSE(inventory.GetItemEquipmentById(7)->m_IsEquip);
  EXPECT_EQ(inventory.GetNumberItemConsum(37), 1);
}

// The panels are made straight from their prefabs with no bag around them, so they may rely only
// on what SetData() gives them.
TEST_F(BagTest, SmallPanelsStandOnTheirOwn) {
  const auto open = [](std::string_view path) {
    return Ref(Instantiate(Resources::Load<Template>(path), CanvasHelper::GetCanvas()));
  };
  auto& slots = GameContext::Instance().mUserSetting->slotItem;
  slots = {30, 12, 40, 13};
  const auto potion = open("Bag/Prefabs/PanelAutoPromote");
  potion->GetComponent<PanelAutoPromote>()->SetData(1, slots[2]);
  Frame();
  EXPECT_NE(TextOf("m_TextInfoMP").find("40"), std::string::npos);
  potion->GetComponent<PanelAutoPromote>()->ButtonTutorialSetting();
  Press("buttonClickSave");
  // The lesson's button moves the setting from 40 to 50 by itself, and saving sends that number
  // and hides the panel.
  EXPECT_EQ(Sent(), Requests{"28 [1,50]"});
  EXPECT_FALSE(potion->IsActive());
  potion->SetActive(true);
  Answer(IAction::CHANGE_AUTO_SLOT, CommonVector({1, 50}));
  // The answer {1, 50} changes the third entry alone, the one that SetData() was given as
  // slots[2].
  EXPECT_EQ(slots, (List<std::int64_t>{30, 12, 50, 13}));
  EnterScene();

  Hold(7, 1);
  open("Bag/Prefabs/PanelDismantle")
      ->GetComponent<PanelDismantle>()
      ->SetData(inventory.GetListItemEquipment());
  Wait(0.5);
  Press("item_0");
  EXPECT_TRUE(FindObject("PopupItemInfo(Clone)"));
}

TEST_F(BagTest, AnArtifactGrowsFromItsSeed) {
  // Two pieces of the same key, so that only the id can tell which one is to change.
  Hold(7, 39, 1);
  Hold(8, 39, 1);
  PopupUpgradeAccessory::ShowUp(inventory.GetItemEquipmentById(7));
  inventory.GetItemEquipmentById(7);
  Game::Instance().session->AccessorySelect(7, 47);
  EnterScene();
  PopupUpgradeAccessory::ShowUp(inventory.GetItemEquipmentById(8));  // before the answer
  // The answer names the new key and level but no piece. It has to go to 7, for which 405 was
  // sent, though the screen now shows 8. The stats of 7 are then asked for with 400.
  Answer(IAction::ITEM_EQUIPMENT_SELECT_ACCESSORY, CommonVector({47, 1}));
  EXPECT_EQ(inventory.GetItemEquipmentById(7)->m_ItemKey, 47);
  EXPECT_EQ(inventory.GetItemEquipmentById(8)->m_ItemKey, 39);
  EXPECT_EQ(Sent(), (Requests{"405 [7,47]", "400 [7]"}));
}

TEST_F(BagTest, AFullyGrownArtifactIsOfferedNoUpgrade) {
  constexpr int kLastOfItsBranch = 46;
  Hold(7, kLastOfItsBranch);
  const auto held = inventory.GetItemEquipmentById(7);
  // Two levels below the top, so that the first answer leaves one more upgrade and the second
  // leaves none.
  held->m_Level = held->m_MaxLevel - 2;
  PopupUpgradeAccessory::ShowUp(held);
  Wait(0.5);
  // The nodes of the tree share one name; index 6 takes the seventh of them.
  Press("goItemAccessory(Clone)", 6);
  Wait(0.5);
  for (const bool isLast : {false, true}) {
    EXPECT_TRUE(FindObject("PopupInfoAccessoryUpgrade(Clone)"));
    Answer(IAction::ITEM_EQUIPMENT_UPGRADE_ACCESSORY,
           ListCommonVector({CommonVector(), CommonVector({46, held->m_Level + 1})}));
    Wait(0.5);
    // Found and isLast must differ: the offer stays after the first answer and is gone after the
    // second.
    EXPECT_NE(FindObject("PopupInfoAccessoryUpgrade(Clone)") != nullptr, isLast);
  }
}

TEST_F(BagTest, WhatGrowsOnKeepsItsLevel) {
  const struct {
    int held, level, node, gain;
  } cases[] = {{41, 0, 43, 7}, {41, 3, 43, 21}, {41, 3, 49, 7}, {39, 1, 40, 7}};
  for (const auto& [held, level, key, gain] : cases) {
    inventory.ClearInventory();
    Hold(7, held, level);
    const auto node = DbManager::GetInstance()->GetItemEquipmentCopy(key);
    node->aPointAccessory = {1, 700};  // in hundredths
    PopupInfoAccessoryInfo::ShowUp(inventory.GetItemEquipmentById(7), node);
    EXPECT_EQ(TextOf("textPoint"), SharedUtils::GetDescPoint({1, gain})) << held << " " << key;
    EnterScene();
  }
}

TEST_F(BagTest, AnArtifactMayGrowForGold) {
  Hold(7, 39, 1);
  const auto next = DbManager::GetInstance()->GetItemEquipmentCopy(47);
  // The fee equals the gold in hand, so 500/500 must count as enough and the request must go out.
  next->feeUpAccessory = {1, 500};
  GameContext::Instance().mUser->gold = 500;
  PopupInfoAccessoryUpgrade::ShowUp(inventory.GetItemEquipmentById(7), next)->ButtonUpgradeClick();
  EXPECT_EQ(TextOf("textNumber"), "500/500");
  EXPECT_EQ(Sent(), (Requests{"406 [7,47]"}));
}

TEST_F(BagTest, ALessonWaitsForTheSlots) {
  Hold(7, 1);
  auto& tutorial = TutorialManager::Instance();
  tutorial.LoadTutorialData();
  tutorial.SetCurrentTutorial(TutorialManager::TUT_EQUIP_ITEM_EQUIP);
  // Leaves out the first two steps, so that the lesson goes on from inside the bag.
  tutorial.GetCurrentTutorial()->erase(tutorial.GetCurrentTutorial()->begin(),
                                       tutorial.GetCurrentTutorial()->begin() + 2);
  // Who closes the bag is led on when he opens it again.
  const auto bag = PopupBag::ShowUp();
  Frame();
  bag->ClosePopupNotEffect();
  Frame();
  EXPECT_EQ(Sent(), (Requests{"119", "123"}));
  // The counts are still unknown, so the bag asks again. The hand must wait for the answer, as
  // before it there is no cell to point at.
  PopupBag::ShowUp();
  Wait(0.5);
  Answer(IAction::BAG_STATUS, CommonVector({45, 44, 43}));
  // Does what the hand asks: finds the open popup that carries the keyhole cover and clicks the
  // button under it. FAIL() needs a function that returns nothing, which returning the result of
  // Click() allows.
  const auto follow = [] {
    Wait(1.5);
    for (const auto& popup : List<Ref<BasePopup>>(Game::Instance().popupActive))
      if (const Ref cover = popup->gameObject().GetComponentInChildren<PanelTutorialKeyHole>())
        return cover->m_Button->Click();
    FAIL() << "nothing is pointed at";
  };
  for (int step = 0; step < 4; ++step) follow();
  Wait(1);
  EXPECT_FALSE(tutorial.GetCurrentTutorialAction());
  EXPECT_EQ(Sent(), (Requests{"119", "401 [1,7]", "123"}));
}

}  // namespace
