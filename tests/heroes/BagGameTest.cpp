// What the bag asks for, as the local server plays it.
#include "base/StaticData.h"
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

// Requests go straight through the session or through the bag's popup, and the tests compare the
// local server's answers with what the client holds afterwards. In the last two tests an answer is
// lost on purpose: the server has done its part, and the client can learn of it only by signing in
// again.
class BagGameTest : public GameStory {
 protected:
  // The members are set up before this body runs, so veteran can be used here although it is
  // declared further down.
  BagGameTest() { SignIn(veteran); }

  // Hides the base's method only to give it a default type; answers made of several vectors must
  // still name theirs.
  template <class T = CommonVector>
  T Await(int id) {
    return GameStory::Await<T>(id);
  }
  // Looks into the server's own record and returns the id of the first piece of that kind, or 0 if
  // there is none.
  std::int64_t PieceOfKind(int key) const {
    for (const auto& piece : veteran.data.itemEquipments->itemEquip)
      if (piece.itemKey == key) return piece.id;
    return 0;
  }

  Player& veteran = realm.players.at("veteran");
};

TEST_F(BagGameTest, TheVeteranBuysOpensDressesAndGrows) {
  session.BagStatus();
  EXPECT_EQ(Await(IAction::BAG_STATUS).aLong, (List<std::int64_t>{125, 95, 65}));
  session.BagBuySlot(1, 5);
  EXPECT_EQ(Await(IAction::BAG_BUY_SLOT).aLong[1], 130);
  // 130 places are the limit, so even a single one more is refused.
  session.BagBuySlot(1, 1);
  ear.Await(IAction::MSG_TOAST);  // no more

  for (const int item : {1, 8, 20, 23, 25, 27, 37}) {  // boxes, boosts, honey, rest, a book
    session.UseItem(item, 2);
    EXPECT_EQ(Await(IAction::ITEM_USE).aLong[1], item);
  }
  session.UseItem(25, 1);  // two hours of rest after seven areas: gold, and rice balls
  const auto rest = Await(IAction::ITEM_USE).aLong;
  // 120 minutes at 10 for each of the 7 areas make 8400 gold.
  EXPECT_EQ(rest[6], 2 * 60 * 10 * 7);
  EXPECT_EQ(rest.back(), 6);
  const auto hat = PieceOfKind(1), artifact = PieceOfKind(39);
  // Both get the same hat, the second hero last, so it is not on the first hero when he is chosen
  // below.
  for (const int hero : {1, 2}) {
    session.EquipmentEquip(hero, hat);
    ear.Await(IAction::ITEM_EQUIPMENT_EQUIP);
  }
  session.ChangeHero(1);
  ear.Await(IAction::CHANGE_HERO);
  session.EquipmentUnEquip(hat);  // the other one's
  EXPECT_EQ(Await<ListCommonVector>(IAction::ITEM_EQUIPMENT_UN_EQUIP).aVector[1].aLong,
            List<std::int64_t>());

  session.AccessorySelect(artifact, 47);
  EXPECT_EQ(Await(IAction::ITEM_EQUIPMENT_SELECT_ACCESSORY).aLong, (List<std::int64_t>{47, 1}));
  List<std::int64_t> grown{47, 1};
  for (int step = 0; step < 5; ++step) {
    // The accessory itself changes on the way from 47 to 49, so each step must name the one that
    // the last answer gave.
    session.AccessoryUpgrade(artifact, grown[0]);
    grown = Await<ListCommonVector>(IAction::ITEM_EQUIPMENT_UPGRADE_ACCESSORY).aVector[1].aLong;
  }
  EXPECT_EQ(grown, (List<std::int64_t>{49, 4}));
}

TEST_F(BagGameTest, WhatWasUsedWhileTheConnectionBrokeIsKnownAfterwards) {
  constexpr int kBoost = 8;
  const auto& bag = PlayerInventory::Instance();
  const auto held = bag.GetNumberItemConsum(kBoost);
  const int kinds = bag.GetCountItemConsum(), pieces = Size(bag.GetListItemEquipment());
  GameContext::Instance().m_Username = veteran.user.username;
  session.RememberLogin();
  session.AFKGetStatus();
  // Without this wait the cut could hit an answer that is still under way from signing in.
  ear.Await(IAction::AFK_STATUS);  // so are all answers before it
  realm.server.CutNextAnswer();
  session.UseItem(kBoost, 2);
  ear.Await(IAction::INIT_MAP);
  Wait(1);  // the town opens
  ear.Await(IAction::USER_DATA_INFO);
  // The answer was lost but the two boosts were used, so the number must come from the data told
  // anew.
  EXPECT_EQ(bag.GetNumberItemConsum(kBoost), held - 2);
  // Being told the same things twice must not double them.
  EXPECT_EQ(bag.GetCountItemConsum(), kinds);
  EXPECT_EQ(Size(bag.GetListItemEquipment()), pieces);
}

TEST_F(BagGameTest, WhatWasPaidAndSetWhileTheConnectionBrokeIsThere) {
  GameContext::Instance().m_Username = veteran.user.username;
  session.RememberLogin();
  Screens::PopupBag();
  EXPECT_EQ(Await(IAction::BAG_STATUS).aLong[0], 125);
  session.ChangeItemSlot(0, 12);
  session.ChangeAutoMode(AutoMode::MOVE_ATTACK);
  // Waiting for this answer also covers the slot before it, which is not awaited on its own; only
  // then may the connection break.
  ear.Await(IAction::CHANGE_AUTO_MODE);
  realm.server.CutNextAnswer();
  session.BagBuySlot(1, 5);
  ear.Await(IAction::INIT_MAP);
  Wait(1);  // the town opens
  Screens::PopupBag();
  // 125 and the 5 that were paid for just as the answer was cut.
  PlayUntil([] { return StaticData::m_NumBagSlotItem == 130; }, "the new places");
  const auto& settings = *GameContext::Instance().mUserSetting;
  // Place 0 in the request is kept under index 1 in the settings.
  EXPECT_EQ(settings.slotItem[1], 12);
  EXPECT_EQ(settings.autoMode, AutoMode::MOVE_ATTACK);
}

}  // namespace
