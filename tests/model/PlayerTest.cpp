/*
 * Checks how logins, rewards and settings from the server end up in the player's record and
 * inventory. The fixture loads the tables, empties the shared PlayerInventory and puts a blank
 * UserModel into GameContext. The tests feed data in through setters, message models or
 * BonusModel, and read it back from those same singletons. What the game asks of the server in
 * return is caught by SentRequests as texts such as "454 [7]", and Take() hands them over.
 */
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "model/BattleConfig.h"
#include "model/BonusModel.h"
#include "model/GameConfigModel.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/UserMessages.h"
#include "tests/support/EngineTest.h"
#include "tests/support/SampleGame.h"
#include "tests/support/SentRequests.h"

namespace {

using Texts = std::vector<std::string>;

// A player of the sample game who holds nothing yet.
class PlayerTest : public EngineTest {
 protected:
  // The catcher is in place before anything is loaded, so no request slips past it.
  PlayerTest() : inventory(PlayerInventory::Instance()), sent(SentRequests::Install()) {
    LoadSampleGame();
    inventory.ClearInventory();
    GameContext::Instance().mUser = Make<UserModel>();
    Log::Clear();
  }
  // Looked up at each call, since a test may put another record into the context.
  UserModel& User() { return *GameContext::Instance().mUser; }
  // The keys in the inventory's own order, so that the sorting can be checked too.
  std::vector<int> Consumables() const {
    std::vector<int> keys;
    for (const auto& item : inventory.GetListItemConsum()) keys.push_back(item->m_ItemKey);
    return keys;
  }

  PlayerInventory& inventory;
  SentRequests& sent;
};

TEST_F(PlayerTest, ConsumablesAreTotalsSortedByRankWhenANewKindComes) {
  const auto db = DbManager::GetInstance();
  inventory.SetItemConsum(1, 4);
  inventory.SetItemConsum(7, 5);  // of a higher rank
  EXPECT_EQ(Consumables(), (std::vector{7, 1}));
  // Changed directly in the held item, past the inventory. The new kind 2 that follows brings the
  // sorting that moves it to the front.
  inventory.GetItemConsumModelByKey(1)->m_Rank = RankType::NULL_;
  inventory.SetItemConsum(2, 9);
  EXPECT_EQ(Consumables(), (std::vector{1, 7, 2}));  // without a rank: first

  // SetItemConsum gives a total, these two a difference: 5 - 2 = 3 for kind 7 and 9 + 1 = 10 for
  // kind 2.
  inventory.RemoveItemConsumable(7, 2);  // that one, not the first held
  inventory.AddItemConsumable(2, 1);
  EXPECT_EQ(inventory.GetNumberItemConsum(1), 4);
  EXPECT_EQ(inventory.GetNumberItemConsum(7), 3);
  EXPECT_EQ(inventory.GetNumberItemConsum(2), 10);
  inventory.SetItemConsum(1, 0);
  // The kind is gone by now; a second 0 must not bring it back as an empty entry.
  inventory.SetItemConsum(1, 0);
  EXPECT_EQ(Consumables(), (std::vector{7, 2}));
}

TEST_F(PlayerTest, APieceIsWornByOneHeroOrLiesInTheBag) {
  inventory.SetHeroModel(1);
  inventory.SetHeroModel(2);
  for (const int id : {7, 8, 9}) {
    // Three pieces of one kind, each a copy of its own, since each gets another id.
    const auto piece = DbManager::GetInstance()->GetItemEquipmentCopy(1);
    piece->m_Id = id;
    inventory.AddItemEquipment(piece);
  }
  // The ids worn by hero 1, those worn by hero 2, then the bag, with bars between: "78||9" has 7
  // and 8 on the first hero and 9 in the bag.
  const auto state = [&] {
    std::string text;
    for (const int hero : {1, 2}) {
      for (const int id : inventory.GetHeroModel(hero)->m_ListItemEquipedId) text += Decimal(id);
      text += "|";
    }
    for (const auto& piece : inventory.GetListItemEquipmentUnEquip()) text += Decimal(piece->m_Id);
    return text;
  };
  inventory.UpdateHeroItemEquipment({7, 8}, 1);
  EXPECT_EQ(state(), "78||9");
  // Piece 8 is taken from the first hero and 9 from the bag.
  inventory.UpdateHeroItemEquipment({8, 9}, 2);
  EXPECT_EQ(state(), "7|89|");
  // The list is all that the hero wears from now on: 8 is no longer named and so falls into the
  // bag.
  inventory.UpdateHeroItemEquipment({9}, 2);
  EXPECT_EQ(state(), "7|9|8");
  inventory.TakeOffItemEquipment(7);
  EXPECT_EQ(state(), "|9|78");
}

TEST_F(PlayerTest, APackIsOwnedWhileItHasTimeLeft) {
  const int pack = DbManager::GetInstance()->m_ListItemIAPModel[0]->m_ID;
  // In turn: nothing to remove, bought, renewed without a second entry, run out, and run out once
  // more.
  for (const int left : {0, 60, 30, 0, 0}) {
    inventory.SetItemIAP(pack, left);
    EXPECT_EQ(inventory.GetListItemIAPId().size(), left > 0 ? 1u : 0u) << left;
  }
}

TEST_F(PlayerTest, AWeaponIsAddedUpAndANewOneAsksForItsDetails) {
  inventory.SetItemWeapon(7, 2);
  // Unlike SetItemConsum this one adds: 2 + 2 = 4.
  inventory.SetItemWeapon(7, 2);
  inventory.SetItemWeapon(999, 2);  // the tables lack it
  EXPECT_EQ(inventory.GetListWeapon().size(), 1u);
  EXPECT_EQ(inventory.GetItemWeapon(7)->m_Number, 4);
  // Asked once, when weapon 7 was new. Neither the second helping nor the unknown 999 asks for
  // anything.
  EXPECT_EQ(sent.Take(), (Texts{"454 [7]"}));

  PbUserWeapon record;
  record.id = 7;
  record.level = 3;
  record.number = 4;
  inventory.UpdateWeaponInfo({record});
  EXPECT_EQ(inventory.GetItemWeapon(7)->m_Level, 3);
  // A weapon that is not held still gives a model, marked as not owned, and not null.
  EXPECT_FALSE(inventory.GetItemWeapon(8)->m_IsHasItem);

  // Pairs of weapon and level. Weapon 3 is not held, so its place stays in the list but is empty.
  User().weaponEquip = {3, 1, 7, 3};
  const auto slots = inventory.GetListWeaponEquip();
  ASSERT_EQ(slots.size(), 2u);
  EXPECT_FALSE(slots[0]);
  EXPECT_EQ(slots[1]->m_Id, 7);
}

TEST_F(PlayerTest, TheLoginAnswersFillTheRecordAndTheInventory) {
  PbUser user;
  user.id = 5;
  user.avatar = {0, 2, 2, 1};
  user.vip = {5, 120};
  user.clanInfo = Make<CommonVector>();
  user.clanInfo->aLong = {31, 2};
  user.clanInfo->aString = {"Rồng"};
  user.channel = {1, 4};
  user.point = {777};
  PbUserWeapon weapon;
  weapon.id = 1;
  user.weapons = {weapon};
  // Replaces the record in the context and also puts the user's weapons into the inventory.
  GameContext::Instance().SetUser(Make<PbUser>(user));
  EXPECT_EQ(User().heroIdUsing, 2);
  EXPECT_EQ(User().levelVip, 5);
  EXPECT_EQ(User().vipExp, 120);
  EXPECT_EQ(User().clanName, "Rồng");
  EXPECT_EQ(User().clanPosition, 2);
  EXPECT_EQ(User().clanAvatar, 0);  // the list was short
  EXPECT_EQ(User().chanel, 4);
  EXPECT_EQ(User().powerString, "777");

  // Only a model is built from this one, without SetUser, so its two weapons must not reach the
  // inventory. With no VIP numbers the level is 1.
  PbUser stranger;
  stranger.weapons = {PbUserWeapon(), PbUserWeapon()};
  EXPECT_EQ(UserModel(stranger).levelVip, 1);
  EXPECT_EQ(inventory.GetListWeapon().size(), 1u);  // still the player's

  PbUserData data;
  data.aHero = {PbHero(), PbHero()};
  // Sent in the order 3, 2, while the inventory must list hero 2 first. That one is also the hero
  // in use according to the record set above.
  data.aHero[0].heroId = 3;
  data.aHero[1].heroId = 2;
  data.aHero[1].itemEquipId = {900};
  data.items = Make<PbListItem>();
  // Six kinds arrive, but only three are counted as consumables, 11 among them.
  for (const int key : {1, 9, 10, 11, 88, 7}) {
    PbItem item;
    item.id = key;
    item.number = 2;
    data.items->item.push_back(item);
  }
  data.itemEquipments = Make<PbListItemEquipment>();
  for (const int id : {900, 901}) {
    PbItemEquipment piece;
    piece.id = id;
    piece.itemKey = 2;
    // Piece 900 gets level 1 and 901 level 2, so the one sent last has to come first. 900 never
    // ends, and 901 ended a second ago.
    piece.level = id - 899;
    piece.expire = id == 900 ? -1 : WallClock::Seconds() - 1;
    data.itemEquipments->itemEquip.push_back(piece);
  }
  data.aItemFarm = {PbItemFarm(), PbItemFarm()};
  data.aItemFarm[0].type = 1;
  data.aItemFarm[0].id = 2;
  data.aItemFarm[0].number = 6;
  data.aItemFarm[1].type = 9;
  // Building the model is what fills the inventory; the object itself is not read afterwards.
  const UserDataModel progress(data);
  ASSERT_EQ(inventory.GetListHeroModel().size(), 2u);
  EXPECT_EQ(inventory.GetListHeroModel()[0]->m_HeroId, 2);  // as the table has them
  EXPECT_TRUE(inventory.GetListHeroModel()[0]->m_IsUsing);
  EXPECT_EQ(inventory.GetCountItemConsum(), 3);
  EXPECT_EQ(inventory.GetNumberItemConsum(11), 2);
  ASSERT_EQ(inventory.GetListItemEquipment().size(), 2u);
  EXPECT_EQ(inventory.GetListItemEquipment()[0]->m_Id, 901);  // the higher level
  EXPECT_TRUE(inventory.GetListItemEquipment()[0]->m_IsExpired);
  EXPECT_TRUE(inventory.GetItemEquipmentById(900)->m_IsEquip);
  EXPECT_FALSE(inventory.GetItemEquipmentById(900)->m_IsExpired);
  EXPECT_EQ(inventory.GetNumberItemFarmInvenByKeyAndType(1, 2), 6);
}

TEST_F(PlayerTest, AReceivedRewardFillsTheStoresAndAsksForDetails) {
  const List<std::int64_t> entries[] = {
      {BonusModel::BONUS_GOLD, 12000, 500},              // in all, gained
      {BonusModel::BONUS_ITEM_EQUIPMENT, 77, 2, -1, 0},  // its id, which, never ends, not locked
      {BonusModel::BONUS_PET, 1, 9},                     // a monster
      {BonusModel::BONUS_PET, 2, 5},                     // a pet
      {BonusModel::BONUS_ITEM, 1, 8, 3},                 // boxes: in all, gained
      {BonusModel::BONUS_ITEM, 88, 5, 5},                // rubies
      {BonusModel::BONUS_HERO, 1},                       // by its number alone
      {BonusModel::BONUS_SHARD, 1, 6, 4, 4},             // pieces of weapons
      {BonusModel::BONUS_ITEM_FARM, 1, 2, 6, 6},         // seeds
      {BonusModel::BONUS_SKIN, 2, 1},                    // of damage
      {BonusModel::BONUS_SKIN, 1, 1},                    // of a character
      {BonusModel::BONUS_EXP, 31, 9000, 250}};           // level, experience, gained
  // The entries are strung together without their lengths, so the reader must know how many
  // numbers each kind takes. One misjudged length would shift all that follows.
  List<std::int64_t> list;
  for (const auto& entry : entries) list.insert(list.end(), entry.begin(), entry.end());
  const auto reward = BonusModel::ParseBonusReceived(list, true);
  EXPECT_EQ(User().gold, 12000);
  EXPECT_EQ(User().level, 31);
  // The pet is asked for before the monster, though the monster stands first in the reward.
  EXPECT_EQ(sent.Take(), (Texts{"400 [77]", "137 [2,5]", "137 [1,9]"}));
  EXPECT_EQ(inventory.GetItemEquipmentById(77)->m_ItemKey, 2);
  // The total of 8 is taken over as it is; the 3 gained are not added to it.
  EXPECT_EQ(inventory.GetNumberItemConsum(1), 8);
  EXPECT_EQ(inventory.GetNumberItemConsum(88), 0);
  EXPECT_EQ(inventory.GetNumberItemShardByTypeAndKey(1, 6), 4);
  EXPECT_EQ(inventory.GetNumberItemFarmInvenByKeyAndType(1, 2), 6);
  EXPECT_EQ(inventory.GetAllPetModel().size(), 2u);
  EXPECT_EQ(inventory.GetListItemDameSkin().size(), 1u);  // a character's skin is not kept
  EXPECT_TRUE(inventory.GetHeroModel(1));
  for (const auto& pet : inventory.GetAllPetModel())
    EXPECT_EQ(pet->m_ItemSeedUseToTakeCare->m_ItemKey, static_cast<int>(pet->m_PetRank));

  // Totals are simply set again, and a piece, pet or hero already held must not appear twice.
  BonusModel::ParseBonusReceived(list, true);  // heard again
  EXPECT_EQ(inventory.GetListItemEquipment().size(), 1u);
  EXPECT_EQ(inventory.GetAllPetModel().size(), 2u);
  EXPECT_EQ(inventory.GetListHeroModel().size(), 1u);

  std::vector<int> keys;
  for (const auto& item : reward->ToListItemsModelObject(false)) keys.push_back(item->m_ItemKey);
  // Twelve entries make eleven items, as one has no item to show. The first five places still
  // follow the order of the entries.
  ASSERT_EQ(keys.size(), 11u);
  EXPECT_EQ(keys[0], 9);
  EXPECT_EQ(keys[1], 2);
  EXPECT_EQ(keys[4], 1);
}

TEST_F(PlayerTest, ABrokenRewardKeepsTheEntriesBeforeTheFault) {
  using Reward = List<std::int64_t>;
  // Gold with its 500 is complete and stays; reading stops at what follows.
  EXPECT_EQ(BonusModel::ParseBonusPreview(Reward{1, 500, 13, 4})->m_LstBonusItem.size(), 1u);
  // The item has a key but no number, so nothing is left of it.
  EXPECT_TRUE(BonusModel::ParseBonusPreview(Reward{6, 33})->IsEmpty());
  // What needs 64 bits stays whole.
  const auto large = BonusModel::ParseBonusPreview(Reward{1, 3'000'000'000, 3, 2, 3'000'000'000, 0})
                         ->ToListItemsModelObject(false);
  // 3,000,000,000 is more than 32 bits hold with a sign; cut down it would turn into
  // -1,294,967,296.
  EXPECT_EQ(large[0]->m_Number, 3'000'000'000);
  EXPECT_FALSE(large[1].As<ItemEquipmentModel>()->m_IsExpired);

  const auto nothing = BonusModel::ParseBonusPreview(Reward{6, 1, 0});
  EXPECT_TRUE(nothing->IsEmpty());
  EXPECT_TRUE(nothing->ToListModelObject(false).empty());
  // The same empty reward gives no entry with false, but one with true.
  EXPECT_EQ(nothing->ToListModelObject(true).size(), 1u);

  // Cut off: totals already read count, the inventory is left alone.
  BonusModel::ParseBonusReceived({2, 70, 5, 6, 1, 8}, true);
  // {2, 70, 5} was whole, so its total reached the record while reading. {6, 1, 8} lacks its last
  // number, and so box 1 is not stored.
  EXPECT_EQ(User().gem, 70);
  EXPECT_EQ(inventory.GetCountItemConsum(), 0);
}

TEST_F(PlayerTest, WhatTheTablesLackLeavesTheRestOfAReward) {
  // Three entries: {6, 999, 2, 2}, {7, 999} and {6, 1, 8, 3}. The unknown ones are skipped at
  // their full length, so the last is still read from its proper start.
  const auto reward = BonusModel::ParseBonusReceived({6, 999, 2, 2, 7, 999, 6, 1, 8, 3}, true);
  EXPECT_EQ(reward->ToListItemsModelObject(false).size(), 1u);
  EXPECT_EQ(Consumables(), (std::vector{1}));
  EXPECT_TRUE(inventory.GetListWeapon().empty());
  EXPECT_EQ(sent.Take(), Texts());
}

TEST_F(PlayerTest, ServerSettingsReplaceTheBuiltInOnes) {
  CommonVector battle;
  // Most settings come in hundredths, so 250 gives 2.5; hSpeed comes in thousandths, and 15 gives
  // 0.015.
  battle.aLong = List<std::int64_t>(25, 250);
  battle.aLong[2] = 15;
  battle.aLong[3] = -250;
  BattleConfig::SetData(battle);
  EXPECT_EQ(BattleConfig::P_Height, 2.5f);
  EXPECT_EQ(BattleConfig::hSpeed, 0.015f);
  // Cut towards zero: -250 / 100 gives -2, not -3. The time below loses its half in the same way,
  // though it is kept as a float.
  EXPECT_EQ(BattleConfig::P_timeQuestRevive, -2);
  EXPECT_EQ(BattleConfig::P_timeNoMove, 2.0f);
  battle.aLong = {100};
  BattleConfig::SetData(battle);
  EXPECT_EQ(BattleConfig::P_Height, 1.0f);
  // The list now ends after its first number, and what it no longer reaches keeps the value from
  // before.
  EXPECT_EQ(BattleConfig::P_Width, 2.5f);

  ListCommonVector game;
  game.aVector.resize(4);
  game.aVector[0].aLong = {40, 60, 30, 5, 10, 20, 50};
  // The four numbers from the third on are the item slots; the last two are the chat settings in
  // hundredths, 75 becoming 0.75.
  game.aVector[1].aLong = {1, 3, 50, 101, 30, 102, 75, 60};
  game.aVector[3].aLong = {9};
  // Building the model also writes the slots, the chat settings and the channel limit into the
  // context.
  const GameConfigModel limits(game);
  const auto& context = GameContext::Instance();
  EXPECT_EQ(limits.listPriceSlot, (List<std::int32_t>{10, 20, 50}));
  EXPECT_EQ(context.mUserSetting->slotItem, (List<std::int64_t>{50, 101, 30, 102}));
  EXPECT_EQ(context.mUserSetting->chatSetting, (List<float>{0.75f, 0.6f}));
  EXPECT_EQ(context.m_ChanelLimit, 9);

  game.aVector = {CommonVector({40})};  // a short answer
  EXPECT_EQ(GameConfigModel(game).maxSlotItem, 40);
  // A short answer sets the slots back to zeros, but leaves the channel limit at its earlier 9.
  EXPECT_EQ(context.mUserSetting->slotItem, (List<std::int64_t>{0, 0, 0, 0}));
  EXPECT_EQ(context.m_ChanelLimit, 9);
  const auto& exp = DbManager::GetInstance()->m_ConfigUser->exp;
  EXPECT_EQ(GameConfigModel::GetExpByLevel(1), exp.front());
  // A level beyond the end of the table takes its last entry.
  EXPECT_EQ(GameConfigModel::GetExpByLevel(100000), exp.back());
}

}  // namespace
