// The farm's store, kitchen and stalls, and the farm hand's work.
#include "config/DbManager.h"
#include "farm/scene/PopupFarmCreateFood.h"
#include "farm/scene/PopupFarmInventory.h"
#include "farm/scene/PopupFarmServiceAction.h"
#include "farm/scene/PopupSelectItemFarm.h"
#include "farm/scene/PopupShopFarm.h"
#include "model/ItemFarmModel.h"
#include "model/PlayerInventory.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "ui/items/ItemLooks.h"

namespace {

using Requests = std::vector<std::string>;

// Opens the farm's popups over an inventory filled by hand and checks the texts they show and the
// requests they send. Sent hands over the requests made since it was last asked, each as a number
// with its arguments, and Answer plays the server's reply. Hold writes into the shared
// PlayerInventory, where a count stands until it is set again or an answer changes it. The Waits
// let popups open and close before the next press.
class FarmPopupsTest : public ScreenTest {
 protected:
  void Hold(ItemFarmType type, int key, int number) {
    inventory.SetItemFarmModel(type, key, number);
  }
  PlayerInventory& inventory = PlayerInventory::Instance();
};

TEST_F(FarmPopupsTest, TheStoreSellsAPartOfAnItem) {
  Hold(ItemFarmType::SEED, 1, 3);
  for (int seed = 9; seed > 1; --seed) Hold(ItemFarmType::SEED, seed, 3);  // as they are held
  PopupFarmInventory::ShowUp();
  Wait(0.5);
  // Nine seeds in rows of four leave one for the third row.
  EXPECT_EQ(Ref(Find("item_2"))->GetComponentsInChildren<ItemFarmUI>().size(), 1u);
  Press("lstTfItemFarmUI");
  Wait(0.5);
  // Ten more are asked for, but the number stops at the 3 held, which bring 4 each.
  Press("goPlusX10");
  EXPECT_EQ(TextOf("textNumItemSelect"), "3");
  EXPECT_EQ(TextOf("gameItemNext"), "12");
  Press("btnOk");
  EXPECT_EQ(Sent(), Requests{"431 [1,1,3]"});
  // An item is told as 12, type, key, new total, change. Here the total falls to 0, so the seed
  // leaves the list.
  Answer(IAction::BONUS_TOAST_2, {{12, 1, 1, 0, -3, 1, 500, 12}});
  Wait(0.5);
  Press("lstTfItemFarmUI");  // the next seed has moved up
  Wait(0.5);
  EXPECT_EQ(TextOf("textNameItem"),
            DbManager::GetInstance()->GetItemFarmModelByKeyAndType(9, 1)->m_NameItem);
}

TEST_F(FarmPopupsTest, SeveralItemsAreSoldAtOnce) {
  for (const int key : {1, 2}) Hold(ItemFarmType::AGRICULTUAL, key, 5);
  Screens::PopupFarmSellItems(ItemFarmType::AGRICULTUAL);
  Wait(0.5);
  const auto choose = [](int item, bool ten) {
    Press("lstTfItemFarmUI", item);
    Wait(0.5);
    if (ten) Press("goPlusX10");
    Press("btnOk");
    Wait(0.5);
  };
  Press("ButtonSellAll");
  EXPECT_EQ(Sent(), Requests());
  choose(0, false);
  choose(1, true);
  choose(0, false);
  // Two carrots at 8 and five tomatoes at 12 make 16 + 60 = 76.
  EXPECT_EQ(TextOf("textNumberItem"), "76");
  EXPECT_FALSE(inventory.GetItemFarmByTypeKey(2, 1)->m_Selected);
  Press("ButtonSellAll");
  // After the type come pairs of key and number. An item chosen twice keeps its two lines and
  // isn't added up.
  EXPECT_EQ(Sent(), Requests{"430 [2,1,1,2,5,1,1]"});
  Ref(Find("boxSelected"))->GetComponentInChildren<Button>()->Click();  // both of its lines go
  EXPECT_EQ(TextOf("textNumberItem"), "60");
  Answer(IAction::BONUS_TOAST_2, {{12, 2, 2, 0, -5, 6, 79, 60, 60}});
  EXPECT_EQ(TextOf("textNumberItem"), "0");
}

TEST_F(FarmPopupsTest, TheChooserHandsOnACopyWithTheNumber) {
  Hold(ItemFarmType::SEED, 3, 5);
  Hold(ItemFarmType::SEED, 1, 8);
  Ptr<ItemFarmModel> chosen;
  PopupSelectItemFarm::ShowUp(ItemFarmType::SEED, ItemFarmToolType::NONE,
                              ModeSelectItemFarm::MODE_QUICK)
      ->SetClickCbSelectItem([&chosen](const auto& item) { chosen = item; });
  Wait(0.5);
  // Seed 3 was held first, so seed 1 is chosen for its growing time and not for its place.
  Press("LBL_SELECT");  // the fastest seed
  Wait(0.5);
  Press("btnOk");
  ASSERT_TRUE(chosen);
  EXPECT_EQ(chosen->m_ItemKey, 1);
  EXPECT_EQ(chosen->m_Number, 1);
  EXPECT_EQ(inventory.GetItemFarmByTypeKey(1, 1)->m_Number, 8);
}

TEST_F(FarmPopupsTest, EachServiceNeedsItsPack) {
  const auto asked = [this](int service) {
    const auto popup = PopupFarmServiceAction::ShowUp();
    Wait(0.5);
    popup->OnClickAction(service);
    Wait(0.5);
    const bool chooses = FindObject("PopupSelectItemFarm(Clone)");
    if (chooses) {
      Press("LBL_SELECT");
      Wait(0.5);
      Press("btnOk");
    }
    EnterScene();
    const auto sent = Sent();
    return sent.empty() ? "" : sent[0];
  };
  Hold(ItemFarmType::SEED, 2, 3);
  Hold(ItemFarmType::TOOL, 6, 1);
  // Each row has a pack and the request expected for each service from 0 to 6, empty where none
  // may go out. Nothing is answered, so the seed and the tool stay held throughout.
  const std::pair<int, std::array<std::string, 7>> kPacks[] = {
      {4, {"433 [0,2,1]", "", "", "433 [3,-1,-1]", "433 [4,-1,-1]", "", ""}},
      {5, {"", "", "433 [2,6,1]", "", "", "", "433 [6,-1,-1]"}}};  // nothing held for 5
  for (const auto& [pack, requests] : kPacks) {
    inventory.SetItemIAP(pack, 100);
    for (int service = 0; service < Size(requests); ++service)
      EXPECT_EQ(asked(service), requests[static_cast<std::size_t>(service)])
          << pack << "/" << service;
    // Without this the next row would be tried with both packs.
    inventory.SetItemIAP(pack, 0);
  }
}

TEST_F(FarmPopupsTest, TheKitchenCountsPortions) {
  const auto food = DbManager::GetInstance()->GetItemFarmFoodByKey(1);  // 2 carrots and 1 tomato
  // The recipe is shared configuration and is changed below, so this copy puts it back at the end.
  const auto material = *food->m_LstLongMaterial;
  // The scarcer material decides: 9 / 2 gives 4 portions, though 12 tomatoes would do for more.
  // One carrot is too few for any, yet the count still shows 1. 200 carrots would do for 100, but
  // the count stops at 50.
  const std::tuple<int, int, const char*> kHeld[] = {
      {9, 12, "4"}, {2, 12, "1"}, {9, 1, "1"}, {1, 12, "1"}, {200, 200, "50"}};
  for (const auto& [carrots, tomatoes, portions] : kHeld) {
    Hold(ItemFarmType::AGRICULTUAL, 1, carrots);
    Hold(ItemFarmType::AGRICULTUAL, 2, tomatoes);
    EnterScene();
    PopupFarmCreateFood::ShowUp();
    Wait(0.5);
    EXPECT_EQ(TextOf("textNumberNeedCreate"), portions) << carrots << "/" << tomatoes;
  }
  Press("LBL_FARM_COOK");
  EXPECT_EQ(Sent(), Requests{"432 [1,50]"});
  Answer(IAction::FARM_CREATE_FOOD, {{12, 2, 1, 100, -100, 12, 4, 1, 50, 50}});
  EXPECT_EQ(inventory.GetNumberItemFarmInvenByKeyAndType(4, 1), 50);
  // The recipe stays on show when it isn't chosen any more.
  Wait(0.5);
  Press("m_CloseButton");
  Wait(0.5);
  Ref(Find("boxSelected"))->GetComponentInChildren<Button>()->Click();
  EXPECT_FALSE(FindObject("boxSelected"));
  Press("LBL_FARM_COOK");
  Answer(IAction::FARM_CREATE_FOOD, {{12, 2, 1, 3, -97, 12, 4, 1, 51, 1}});
  EXPECT_EQ(TextOf("textNumberNeedCreate"), "1");

  (*food->m_LstLongMaterial)[3] = 0;  // of carrots: sets no limit
  EnterScene();
  PopupFarmCreateFood::ShowUp();
  Wait(0.5);
  // The 3 carrots left no longer hold the count at 1, and the 200 tomatoes reach the limit of 50.
  EXPECT_EQ(TextOf("textNumberNeedCreate"), "50");
  *food->m_LstLongMaterial = material;
}

TEST_F(FarmPopupsTest, TheStallsLeadThroughTheirRows) {
  // This refers into the shared price list. A fixed price makes the cost below independent of the
  // configuration, and the usual one is put back at the end.
  auto& price = *DbManager::GetInstance()->m_LstTree[1]->price;
  const auto usual = std::exchange(price, {6, 79, 25});
  PopupShopFarm::ShowUp({5, 0, 0, 0, 0}, {}, PanelShopFarm::TAB_TREE);
  Wait(0.5);
  // Tree 0 is owned, so the stall opens at the first one that isn't.
  EXPECT_EQ(TextOf("_textName"), "Cây chuối");
  EXPECT_EQ(TextOf("_textCost"), "25");
  const auto panel = Ref(FindComponent<PanelShopFarm>());
  panel->ButtonPreClick();
  EXPECT_TRUE(Find("_goBought"));
  // Back from tree 0 leads round to the last tree, and next from there to tree 0 again.
  panel->ButtonPreClick();
  EXPECT_EQ(TextOf("_goLock"), "Mở khóa ở cấp 30");
  panel->ButtonNextClick();
  EXPECT_EQ(TextOf("_textName"), "Cây dừa");
  price = usual;
}

}  // namespace
