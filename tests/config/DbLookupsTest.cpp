/*
 * Checks DbManager's lookups on tables that each test fills by hand, without loading any files.
 * Every test owns a local DbManager, so no state passes between them. The cases settle which row
 * wins when keys repeat, whether the caller gets the table's row or a copy, and what counts as not
 * found.
 */
#include <gtest/gtest.h>

#include "config/DbManager.h"

namespace {

// A row with some of its fields set.
template <class T, class Set>
Ptr<T> Row(Set set) {
  auto row = Make<T>();
  set(*row);
  return row;
}

Ptr<HeroModel> Hero(int id, std::string name) {
  return Row<HeroModel>([&](HeroModel& x) {
    x.m_HeroId = id;
    x.m_HeroName = std::move(name);
  });
}

TEST(DbLookups, TheFirstRowOfAKeyIsFound) {
  DbManager db;
  for (const auto& hero : {Hero(3, "a"), Hero(4, "b"), Hero(4, "c")}) db.m_ListHero.Add(hero);
  EXPECT_EQ(db.GetHeroModelById(4)->m_HeroName, "b");
  // The same pointer comes back both times: the caller holds the table's own row, and a change to
  // it would be seen everywhere.
  EXPECT_EQ(db.GetHeroModelById(4), db.GetHeroModelById(4));
  EXPECT_FALSE(db.GetHeroModelById(5));
  EXPECT_EQ(Size(db.GetListHeroModel()), 3);
}

TEST(DbLookups, CopiesAreTheCallers) {
  DbManager db;
  db.m_ListItemEquipment.Add(Row<ItemEquipmentModel>([](auto& x) { x.m_ItemKey = 1201; }));
  const auto copy = db.GetItemEquipmentCopy(1201);
  copy->m_Level = 9;
  // The copy is shallow. Setting m_Level leaves the table's row alone, but this push also reaches
  // the list of the original.
  copy->aPointAccessory->push_back(5);
  EXPECT_NE(copy, db.GetItemEquipmentCopy(1201));
  EXPECT_EQ(db.GetItemEquipModelById(1201)->m_Level, -1);
  EXPECT_EQ(Size(db.GetItemEquipModelById(1201)->aPointAccessory), 1);  // lists are shared
  EXPECT_FALSE(db.GetItemEquipmentCopy(1));
}

TEST(DbLookups, ClanSkillsAreFoundByPosition) {
  DbManager db;
  for (const int id : {70, 80})
    db.m_ListClanSkillModel.Add(Row<ClanSkillModel>([=](auto& x) { x.m_Id = id; }));
  // The argument is a position counted from 1, not m_Id: 1 gives the row with id 70, and 0 or 3
  // gives null.
  EXPECT_EQ(db.GetClanSkillModelById(1)->m_Id, 70);
  EXPECT_EQ(db.GetClanSkillModelById(2)->m_Id, 80);
  for (const int position : {-1, 0, 3}) EXPECT_FALSE(db.GetClanSkillModelById(position));
}

TEST(DbLookups, DisabledMarketsAreNeverFound) {
  DbManager db;
  const auto add = [&db](int id, bool isEnabled) {
    db.m_ListMarketTypeData.Add(Row<MarketTypeData>([=](auto& x) {
      x.m_Mode = ModeBotButton::NPC_FARM_SHOP;
      x.m_ID = id;
      x.m_Enable = isEnabled;
    }));
    db.m_ListMarketItemModel.Add(Row<MarketItemModel>([=](auto& x) {
      x.m_MarketID = MarketID::SEEDS;
      x.m_ID = id;
      x.m_Enable = isEnabled;
    }));
  };
  add(1, false);
  add(2, false);
  add(2, true);  // the same key again
  EXPECT_FALSE(db.GetMarketTypeData(6, 1));
  // The disabled row with the same key comes first, so the search has to pass over it rather than
  // stop there.
  EXPECT_TRUE(db.GetMarketTypeData(6, 2));
  EXPECT_EQ(Size(db.GetListMarketTypeDataByNpc(6)), 1);
  EXPECT_TRUE(db.GetListMarketTypeDataByNpc(5).empty());
  EXPECT_FALSE(db.GetMarketItemModelByIdAndMarketId(1, 6));
  EXPECT_TRUE(db.GetMarketItemModelByIdAndMarketId(2, 6));
  EXPECT_FALSE(db.GetMarketItemModelByIdAndMarketId(2, 7));
  EXPECT_FALSE(db.GetListAchievementDataFromDbByType(3));  // none, not an empty list
}

TEST(DbLookups, SomeKeysHaveTwoParts) {
  DbManager db;
  db.m_LstDecoModel.Add(Row<FarmDecoModel>([](auto& x) {
    x.m_Id = 5;
    x.m_ItemKey = 9;
  }));
  // Decorations are found by m_ItemKey; m_Id plays no part.
  EXPECT_TRUE(db.GetDecoModelById(9));
  EXPECT_FALSE(db.GetDecoModelById(5));

  for (const auto type : {ShardType::MONSTER_SHARD, ShardType::PET_SHARD})
    db.m_ListItemShard.Add(Row<ItemShardModel>([=](auto& x) {
      x.m_ItemType = type;
      x.m_ItemKey = 7;
    }));
  // Despite the method's name the type comes first and the key second. Both rows have key 7, so
  // only the type tells them apart.
  EXPECT_EQ(db.GetItemShardByKeyAndType(3, 7)->m_ItemType, ShardType::PET_SHARD);
  EXPECT_FALSE(db.GetItemShardByKeyAndType(1, 7));
}

TEST(DbLookups, AnEnemyBecomesAMonsterWithItsStats) {
  EnemyModel enemy;
  enemy.id = 12;
  enemy.enemyRank = 3;
  enemy.enemyFaction = Faction::CAY;
  enemy.m_LstPointModel = {{{-1, 3, 100}}};
  const auto pet = enemy.ParseToPetModel();
  EXPECT_EQ(pet->m_PetType, PetType::MONSTER);
  // The enemy's plain number 3 becomes the rank SPECIAL.
  EXPECT_EQ(pet->m_PetRank, RankType::SPECIAL);
  EXPECT_EQ(pet->m_PetFaction, Faction::CAY);
  EXPECT_EQ(pet->m_LstPointModel, enemy.m_LstPointModel);
}

}  // namespace
