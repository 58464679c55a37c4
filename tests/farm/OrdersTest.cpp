// The board with the customers' orders.
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "engine/Graphics.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;
constexpr int kWaiting = 0, kRunning = 1, kCompleted = 3;
constexpr int kFarmItem = 12, kProduce = 2, kCarrot = 1, kGem = 2;

// Aggregate, so a test names only the leading fields and leaves the rest at their defaults: {3, 7,
// kWaiting, false, 4} is order 3 of grade 7, open, asking for 4 carrots, with no running time
// left.
struct Told {
  int id, grade, state;
  bool isLocked = false;
  int carrots = 0, left = 0;
};

// A test tells the board its orders with Open or Tell, presses something, and compares what Sent()
// returns, which is what went out since it was last called. Tell can be used again later to
// replace the orders while the board stays open.
class OrdersTest : public ScreenTest {
 protected:
  OrdersTest() { StaticData::Reset(); }
  void Open(const std::vector<Told>& orders) {
    Screens::PopupFarmQuest();
    Wait(0.5);
    Tell(orders);
    Wait(0.5);
    // Throws away what opening the board sent, so that a test's first Sent() holds only what its
    // own presses caused.
    Sent();
  }
  // Each is called by its id, takes an hour, and pays as many gems as its id.
  void Tell(const std::vector<Told>& orders) {
    // The answer is one flat list in pairs: vector 2i describes order i, and vector 2i+1 holds the
    // goods it asks for. An order without goods still needs its empty vector, or the pairs after
    // it would shift.
    ListCommonVector status;
    for (const auto& order : orders) {
      // With {1, 1, kRunning, false, 0, 600} the numbers are 1, 1, 1, 0, 3600, 600, 20, 2, 1: an
      // hour in all, 600 seconds of it left, and one gem as pay.
      status.aVector.push_back(CommonVector({order.id, order.grade, order.state, order.isLocked,
                                             3600, order.left, 20, kGem, order.id},
                                            {"No. " + Decimal(order.id)}));
      status.aVector.push_back(order.carrots > 0
                                   ? CommonVector({kFarmItem, kProduce, kCarrot, order.carrots})
                                   : CommonVector());
    }
    Answer(IAction::FARM_QUEST_STATUS, status);
  }
  static void GiveCarrots(int number) {
    PlayerInventory::Instance().SetItemFarmModel(ItemFarmType::AGRICULTUAL, kCarrot, number);
  }
  static Texts Names(int count) {
    Texts names;
    for (int i = 0; i < count; ++i)
      names.push_back(
          Find("item_" + Decimal(i))->FindChild("m_TextName")->GetComponent<Text>()->GetText());
    return names;
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
};

TEST_F(OrdersTest, WhatCanBeDoneComesFirst) {
  GiveCarrots(3);
  Open({{1, 7, kRunning},
        {2, 7, kWaiting, true},
        {3, 7, kWaiting, false, 4},
        {4, 1, kWaiting, false, 3},
        {5, 2, kCompleted},
        {10, 5, kWaiting},
        {12, 5, kWaiting}});
  // Grade counts only within a group. The completed order leads, then those that can be delivered
  // with 3 carrots by falling grade (of 12 and 10, both grade 5, the higher id first), then order
  // 3, which lacks a carrot, and the locked one last, though both are of grade 7.
  EXPECT_EQ(Names(6), (Texts{"No. 5", "No. 12", "No. 10", "No. 4", "No. 3", "No. 2"}));
  // Open are 3, 4, 10 and 12, so 4 * 5 = 20; the running, the locked and the completed order do
  // not count.
  EXPECT_EQ(TextOf("textGemRefresh"), "20");  // five for each that is open
  Tell({});
  Frame();
  EXPECT_TRUE(Shows("goTextNoneQuest"));
  EXPECT_FALSE(Shows("goScroll"));

  // The wall clock and the world are moved separately, both by half a day; the extra second takes
  // the world just past it.
  WallClock::Advance(12 * 3600);
  World::Step(kFrame, 12 * 3600 + 1);  // a new day
  EXPECT_EQ(Sent(), (Texts{"183", "15", "460"}));
}

TEST_F(OrdersTest, GoodOrdersAreNotLostUnasked) {
  // Returns what the press alone sent; an empty list means that the board asked first.
  const auto refresh = [this] {
    Press("textGemRefresh");
    Wait(0.4);
    return Sent();
  };
  // Grade 5 is worth a question, but this order is locked and stays, so only the one of grade 3
  // would be lost and the request goes out at once.
  Open({{1, 3, kWaiting}, {2, 5, kWaiting, true}});
  EXPECT_EQ(refresh(), Texts{"462"});
  Answer(462, CommonVector({kGem, 400, -5}));
  EXPECT_EQ(GameContext::Instance().mUser->gem, 400);
  Tell({{1, 4, kWaiting}});
  EXPECT_EQ(refresh(), Texts());
  Press("m_BoxCheck");
  // This button refreshes nothing: had it sent a 462, the list below would hold two. The tick
  // counts all the same.
  Press("m_ButtonAction2");
  Wait(0.4);
  EXPECT_EQ(refresh(), Texts{"462"});
}

// To the board's end its own clock runs on, whatever is drawn anew.
TEST_F(OrdersTest, ADeliveryTakesItsTime) {
  Open({{1, 1, kRunning, false, 0, 600}, {2, 1, kWaiting}});
  EXPECT_EQ(TextOf("m_TextTime", 1), "00:10:00");
  Wait(60);
  Press("m_GoButtonUnlock");
  Wait(0.4);
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"464 [2]"});
  Answer(464, CommonVector({2, 1}));
  // 60.4 seconds have passed, so 539.6 of the 600 are left, shown as 8 minutes and 59 whole
  // seconds.
  EXPECT_EQ(TextOf("m_TextTime", 1), "00:08:59");
  EXPECT_EQ(TextOf("textGemRefresh"), "0");
  // Just longer than the 539.6 seconds left, so the end is passed once and the board asks for news
  // once.
  Wait(541);
  EXPECT_EQ(Sent(), Texts{"460"});
  // Still running, but with no time left: the board has to ask again about a second later, not
  // wait forever.
  Tell({{1, 1, kRunning}});
  Wait(1.1);
  EXPECT_EQ(Sent(), Texts{"460"});
}

TEST_F(OrdersTest, OnlyWhatIsThereIsDelivered) {
  GiveCarrots(3);
  Open({{1, 1, kWaiting, false, 5}});
  Press("item_0");
  Wait(0.4);
  EXPECT_EQ(TextOf("textRequire"), "3/5");
  Press("LBL_DELIVER");
  Frame();
  EXPECT_EQ(TextOf("m_Text1"), Label("LBL_NOT_ENOUGH_MATERIAL"));
  GiveCarrots(8);
  Press("LBL_DELIVER");
  // One request for two presses: the first, with 3 carrots of 5, ended in the message and sent
  // nothing.
  EXPECT_EQ(Sent(), Texts{"465 [1]"});
  // After the order's id come the goods: 3 carrots left, 5 fewer than the 8 before. The answer
  // names no time, so the clock starts from the hour told with the order.
  Answer(465, CommonVector({1, kFarmItem, kProduce, kCarrot, 3, -5}));
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextTime", 1), "01:00:00");
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemFarmInvenByKeyAndType(kProduce, kCarrot), 3);
}

TEST_F(OrdersTest, WhoHasTickedItIsNotWarnedAgain) {
  Open({{7, 1, kWaiting}, {8, 1, kWaiting}});
  Press("m_GoButtonUnlock");
  Wait(0.4);
  Press("m_BoxCheck");
  EXPECT_TRUE(Shows("m_GoTick"));
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"464 [8]"});
  Wait(0.4);
  // The second button of that name belongs to order 7, since the higher id stands first. No answer
  // has come yet, so the places are unchanged.
  Press("m_GoButtonUnlock", 1);
  EXPECT_EQ(Sent(), Texts{"464 [7]"});
}

TEST_F(OrdersTest, GemsEndADeliveryAndItPays) {
  Open({{7, 1, kRunning, false, 0, 600}, {8, 1, kWaiting}});
  Press("m_TextSpeedUp");
  Wait(0.4);
  Press("m_TextAction");
  EXPECT_EQ(Sent(), Texts{"463 [7]"});
  // Order 7 is completed, and the gems stand at 480 after paying 20. The reward below adds the
  // order's 7 and makes 487.
  Answer(463, CommonVector({7, kCompleted, kGem, 480, -20}));
  Wait(0.4);
  Press("LBL_RECEIVE");
  EXPECT_EQ(Sent(), Texts{"466 [7]"});
  Answer(466, CommonVector({7, kGem, 487, 7}));
  EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
  EXPECT_EQ(GameContext::Instance().mUser->gem, 487);
  EXPECT_EQ(Names(1), Texts{"No. 8"});
}

}  // namespace
