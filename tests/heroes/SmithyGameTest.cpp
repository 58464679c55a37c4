// Equipment and weapons on their way through the smith's hands, as the local server plays it.
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

// One piece is in play, so Piece() takes the first of the list. It looks it up at each call, since
// ranking up and signing in change what is held; the list must not be empty then.
class SmithyGameTest : public GameStory {
 protected:
  static const auto& Piece() { return PlayerInventory::Instance().GetListItemEquipment()[0]; }
};

TEST_F(SmithyGameTest, AHatRisesAndIsBrokenDown) {
  constexpr int kStone = 29;
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  // Rewards follow one another in a flat list: 100'000 gold, the hat of key 1, then three items,
  // each as 6, key and number.
  alice.Receive({1, 100'000, 3, 1, -1, 0, 6, kStone, 1000, 6, 36, 20, 6, 35, 100});
  SignIn(alice);

  Screens::PopupUpgradeEquipment();
  Wait(0.5);
  Press("item_0");
  session.SmithyUpgrade(Piece()->m_Id, 50);  // certain without coins
  ear.Await(IAction::SMITHY_UPGRADE);
  Wait(4);
  // Fifty coins were offered, but none may be taken where success is certain.
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(35), 100);
  // An attempt may fail, so the loop counts levels and not taps. Level 5 is needed for the next
  // rank.
  while (Piece()->m_Level < 5) {
    Press("btnUpgrade");
    ear.Await(IAction::SMITHY_UPGRADE);
    Wait(4);
  }
  const int id = Piece()->m_Id;
  session.EquipmentEquip(1, id);
  ear.Await(IAction::ITEM_EQUIPMENT_EQUIP);
  EnterScene();
  Screens::PopupCreateEquipment();
  Wait(0.5);
  Press("item_0");
  Press("LBL_RANK_UP", 1);
  // The hat was worn when it rose in rank, so besides the new piece the server also tells again
  // what is worn.
  ear.Await(IAction::ITEM_EQUIPMENT_EQUIP);
  EXPECT_EQ(Piece()->m_ItemKey, 2);
  EXPECT_TRUE(Piece()->m_IsEquip);  // nobody is left bareheaded
  // It has to come off before it can be broken down.
  session.EquipmentUnEquip(id);
  ear.Await(IAction::ITEM_EQUIPMENT_UN_EQUIP);

  // From here on the piece is what the server has stored, not what the screens have left in the
  // inventory.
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
  Press("m_ButtonAction1");
  ear.Await(IAction::SMITHY_DECAY);
  EXPECT_TRUE(PlayerInventory::Instance().GetListItemEquipment().empty());
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(kStone), stones + 12);
  // The id is gone, so asking for the same piece twice must bring a refusal and no second payment.
  session.SmithyDecay({id});
  ear.Await(IAction::MSG_TOAST);
}

TEST_F(SmithyGameTest, AWeaponIsMadeRaisedAndWorn) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  // The second reward gives 45 pieces of a weapon. Making one takes 20 of them, which leaves the
  // 25/20 below.
  alice.Receive({1, 100'000, 14, 1, 2, 45, 6, 45, 8, 6, 35, 100});
  SignIn(alice);

  Screens::PopupWeaponPractice();
  ear.Await(IAction::SMITHY_STATUS_PIECE);
  Wait(0.5);
  Press("item_0");
  Press("btnPractice");  // the first one succeeds
  ear.Await(IAction::SMITHY_MAKE);
  ear.Await(IAction::WEAPON_INFO);
  Wait(4);
  EXPECT_EQ(TextOf("textPerSliderItemMain"), "25/20");
  EnterScene();
  Screens::PopupWeaponUpgrade();
  Wait(0.5);
  Press("item_5");
  // What the screen asks for is what the server takes.
  const auto needed = [](int slot) { return ToInt64(Split(TextOf("textRequire", slot), '/')[1]); };
  const auto& bag = PlayerInventory::Instance();
  // Worked out before the press, as afterwards the screen may show the costs of the next level.
  const auto stones = bag.GetNumberItemConsum(45) - needed(0);
  const auto gold = GameContext::Instance().mUser->gold - needed(1);
  Press("btnUpgrade");
  ear.Await(IAction::SMITHY_UP_LEVEL);
  EXPECT_EQ(bag.GetNumberItemConsum(45), stones);
  EXPECT_EQ(GameContext::Instance().mUser->gold, gold);
  EnterScene();
  const auto made = [] { return PlayerInventory::Instance().GetItemWeapon(6); };
  Screens::PopupWeapon();
  Screens::PopupUpgradeWeapon(made(), PopupWeaponUpgradeMode::MODE_UPGRADE);
  Wait(0.5);
  Press("m_ButtonEquip");
  Wait(0.5);
  Press("LBL_OK");
  ear.Await(IAction::EQUIP_WEAPON);
  // Pairs of weapon and level in the order of their places: weapon 6 of level 2 has taken the
  // first place.
  const List<std::int32_t> worn{6, 2, 2, 1, 3, 1, 4, 1, 5, 1};
  EXPECT_EQ(*GameContext::Instance().mUser->weaponEquip, worn);
  // Weapon 5 is already worn in the last place, so it and 6 are exchanged and none is worn twice.
  session.EquipWeapon(5, 1);  // changes places
  ear.Await(IAction::EQUIP_WEAPON);
  session.EquipWeapon(7, 1);  // not owned
  ear.Await(IAction::MSG_TOAST);

  SignIn(alice);  // again
  EXPECT_EQ(*GameContext::Instance().mUser->weaponEquip,
            (List<std::int32_t>{5, 1, 2, 1, 3, 1, 4, 1, 6, 2}));
  EXPECT_EQ(made()->m_Level, 2);
}

}  // namespace
