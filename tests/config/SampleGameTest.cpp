// Every reference between the sample game's tables leads somewhere.
#include "config/DbManager.h"
#include "model/BonusModel.h"
#include "tests/support/EngineTest.h"
#include "tests/support/SampleGame.h"

namespace {

// The fixture loads the sample game anew for each test, in the language given as the parameter.
// Its helpers take a key from one table and look it up in the table it points to. They mostly use
// EXPECT, so one run lists many broken references instead of stopping at the first.
class SampleGameTest : public EngineTest, public testing::WithParamInterface<Language> {
 protected:
  SampleGameTest() {
    LoadSampleGame(GetParam());
    db = DbManager::GetInstance();
  }

  void Item(int key) { EXPECT_TRUE(db->m_ListItemConsumable.Find(key)) << "consumable " << key; }
  void Stat(int stat) { EXPECT_TRUE(db->pointInfos.Find(stat)) << "stat " << stat; }
  void Enemy(int id) { EXPECT_TRUE(db->GetEnemyById(id)) << "enemy " << id; }
  void Weapon(int id) { EXPECT_TRUE(db->m_ListWeapon.Find(id)) << "weapon " << id; }
  // Zero or less means that there is no feature to go to, so only positive ids are looked up.
  void Feature(int id) { EXPECT_TRUE(id <= 0 || db->GetGoToConfigById(id)) << "feature " << id; }

  template <class T>
  void Stats(const T& pairs) {
    // Stat ids stand at the even places, each followed by its amount. An odd length would mean a
    // torn pair; the ASSERT then leaves this helper only, and the calling test goes on.
    ASSERT_EQ(Size(pairs) % 2, 0);
    for (int i = 0; i < Size(pairs); i += 2) Stat(static_cast<int>(pairs[i]));
  }
  void Lines(const SharedList<List<PointModel>>& stars) {
    // The outer list has an entry per star, the inner one the stat lines of that star. An empty
    // list passes without a check.
    for (const auto& lines : stars)
      for (const auto& line : lines) Stat(line.point);
  }

  // A reward as it is previewed.
  template <class T>
  void Reward(const T& reward) {
    const auto value = [&](int i) { return static_cast<int>(reward[i]); };
    // Entries stand one after another in a flat list, each beginning with its kind, so the loop
    // advances by the length of that kind. With {1, 500, 6, 12, 1} it goes from 0 to 2, then to 5,
    // and ends.
    for (int i = 0; i < Size(reward);) {
      const int kind = value(i);
      switch (kind) {
        case BonusModel::BONUS_GOLD:
        case BonusModel::BONUS_GEM:
        case BonusModel::BONUS_EXP:
        case BonusModel::BONUS_VIP_EXP:
        case BonusModel::BONUS_RUBY:
          break;
        case BonusModel::BONUS_ITEM_EQUIPMENT:
          EXPECT_TRUE(db->GetItemEquipModelById(value(i + 1))) << "equipment " << value(i + 1);
          break;
        case BonusModel::BONUS_HERO:
          EXPECT_TRUE(db->GetHeroModelById(value(i + 1))) << "hero " << value(i + 1);
          break;
        case BonusModel::BONUS_ITEM:
          Item(value(i + 1));
          break;
        case BonusModel::BONUS_WEAPON:
          Weapon(value(i + 1));
          break;
        case BonusModel::BONUS_AVATAR:
          // An avatar needs both numbers: the predicate compares the type, and the key is passed
          // beside it.
          EXPECT_TRUE(db->m_ListItemAvatar.FindWhere(
              [type = AvatarType(value(i + 1))](const ItemAvatar& avatar) {
                return avatar.m_AvatarType == type;
              },
              value(i + 2)))
              << "avatar " << value(i + 2);
          break;
        case BonusModel::BONUS_PET:
          // Type 1 refers to the enemy table, any other type to the pets.
          if (value(i + 1) == 1)
            Enemy(value(i + 2));
          else
            EXPECT_TRUE(db->GetPetById(value(i + 2))) << "pet " << value(i + 2);
          break;
        case BonusModel::BONUS_SKIN:
          Skin(value(i + 1), value(i + 2));
          break;
        case BonusModel::BONUS_ITEM_FARM:
          // The entry holds the type before the key, but this lookup wants the key first, hence
          // the swapped indices. The lookup for pieces below takes them in the order of the entry.
          EXPECT_TRUE(db->GetItemFarmModelByKeyAndType(value(i + 2), value(i + 1)))
              << "farm item " << value(i + 1) << ", " << value(i + 2);
          break;
        case BonusModel::BONUS_SHARD:
          EXPECT_TRUE(db->GetItemShardByKeyAndType(value(i + 1), value(i + 2)))
              << "pieces " << value(i + 1) << ", " << value(i + 2);
          break;
        default:
          // Without a known kind the length of the entry is unknown too, so nothing after it could
          // be read correctly. FAIL leaves the helper here.
          FAIL() << "no kind of reward: " << kind;
      }
      // The length includes the kind itself. A kind that gets a case above needs an entry in
      // kSteps as well, since at() throws for a key it does not have.
      i += kSteps.at(kind);
    }
  }
  template <class T>
  void Rewards(const T& rewards) {
    for (const auto& reward : rewards) Reward(reward);
  }
  void Skin(int type, int id) {
    // The type chooses the table: 2 for damage skins, 3 for chat frames, 4 for trails. Any other
    // type counts as not found.
    const bool isThere = type == 2   ? bool(db->GetItemDameSkinById(id))
                         : type == 3 ? bool(db->GetItemChatFrameById(id))
                                     : type == 4 && db->GetItemTrailById(id);
    EXPECT_TRUE(isThere) << "skin " << type << ", " << id;
  }

  // How many numbers an entry of each kind takes.
  inline static const std::map<int, int> kSteps{{1, 2},  {2, 2},  {3, 4},  {4, 2}, {5, 2},
                                                {6, 3},  {7, 2},  {8, 3},  {9, 2}, {10, 3},
                                                {11, 3}, {12, 4}, {14, 4}, {15, 2}};
  Ptr<DbManager> db;
};

TEST_P(SampleGameTest, LoadsWhole) {
  // Comparing with an empty list, rather than testing for emptiness, prints the warnings
  // themselves when this fails.
  EXPECT_EQ(Logged(LogLevel::WARNING), std::vector<std::string>());
  EXPECT_TRUE(db->listBotButton);
  for (const char* key :
       {"config_luckySpine", "config_smithy", "config_achievement", "config_clan", "config_gacha",
        "config_quest", "config_daily", "config_event", "config_farm", "config_lottery",
        "config_tower", "config_feature", "config_arena", "config_pet", "config_farmQuest",
        "config_user", "config_clientAwake", "language"})
    EXPECT_TRUE(db->GetDataConfigByKey(key)) << key;
  // The sizes are lower bounds, so the sample game may grow without a change here.
  EXPECT_GE(Size(db->m_ListHero), 8);
  EXPECT_GE(Size(db->m_ListWeapon), 20);
  EXPECT_GE(Size(db->m_ListItemConsumable), 60);
  EXPECT_GE(Size(db->m_ListItemEquipment), 40);
  EXPECT_GE(Size(db->m_LstPetModel), 12);
  EXPECT_GE(Size(db->lstEnemy), 12);
  EXPECT_GE(Size(db->mapInfo.dicMapCampaignInfo), 3);
  EXPECT_FALSE(db->m_LstTree.empty());
}

TEST_P(SampleGameTest, ItemsLeadSomewhere) {
  for (const int key : {9, 10, 11, 88}) Item(key);  // the currencies
  for (const auto& item : db->m_ListItemConsumable) {
    // The helpers name only the key that was not found; the trace adds the row that refers to it.
    SCOPED_TRACE("consumable " + Decimal(item->m_ItemKey));
    Reward(*item->m_Preview);
    for (const int feature : item->m_LstIdHowToGet) Feature(feature);
  }
  for (const auto& item : db->m_ListItemEquipment) {
    SCOPED_TRACE("equipment " + Decimal(item->m_ItemKey));
    Stats(*item->aPointAccessory);
    // m_TargetRank is used as the key of another piece of equipment, not as a rank. Zero or less
    // means that there is none.
    EXPECT_TRUE(item->m_TargetRank <= 0 || db->GetItemEquipModelById(item->m_TargetRank));
  }
  for (const auto& piece : db->m_ListItemShard) {
    SCOPED_TRACE("pieces " + Decimal(piece->m_ItemKey));
    const int target = piece->m_ItemKeyTarget;
    if (piece->m_ItemType == ShardType::SHURIKEN_SHARD) {
      // Pieces of this type are keyed by their rank. Their target is another piece of type 1, and
      // 0 ends the chain.
      EXPECT_EQ(piece->m_ItemKey, static_cast<int>(piece->m_ItemRank));
      EXPECT_TRUE(target == 0 || db->GetItemShardByKeyAndType(1, target));
    }
    if (piece->m_ItemType == ShardType::MONSTER_SHARD) Enemy(target);
    EXPECT_TRUE(piece->m_ItemType != ShardType::PET_SHARD || db->GetPetById(target));
  }
  for (const auto& weapon : db->m_ListWeapon) {
    SCOPED_TRACE("weapon " + Decimal(weapon->id));
    // An ASSERT, because the next line reads through the result.
    ASSERT_TRUE(db->GetWeaponMapStoneByWeaponKey(weapon->id));
    Item(db->GetWeaponMapStoneByWeaponKey(weapon->id)->m_StoneKey);
    // Each step up takes two numbers, and the first level needs no step: a weapon with maxLevel 5
    // needs at least 2 * 5 - 2 = 8.
    EXPECT_GE(Size(weapon->upLevel), 2 * weapon->maxLevel - 2);
    // Passives come in threes with the stat in front, so only every third number is looked up.
    for (int i = 0; i < Size(weapon->passive); i += 3) Stat(static_cast<int>(weapon->passive[i]));
  }
  for (const auto& combo : db->listComboWeapon) {
    for (const int weapon : combo->weapons) Weapon(weapon);
    Stats(*combo->points);
  }
}

TEST_P(SampleGameTest, FarmsAndPetsLeadSomewhere) {
  for (const auto& seed : db->m_ListDataItemSeeds) {
    SCOPED_TRACE("seed " + Decimal(seed->m_ItemKey));
    // A seed and its produce share the same key in two tables.
    EXPECT_TRUE(db->GetItemAgricultualByKey(seed->m_ItemKey));
    Reward(*seed->price);
  }
  for (const auto& deco : db->m_LstDecoModel) Reward(*deco->price);
  for (const auto& pet : db->m_LstPetModel) {
    SCOPED_TRACE("pet " + Decimal(pet->m_Id));
    // Food and star fees are found by rank, so each rank in use among the pets needs a row in both
    // tables.
    EXPECT_TRUE(db->GetItemFarmFoodByKey(static_cast<int>(pet->m_PetRank)));
    EXPECT_TRUE(db->GetFeeUpStarPetByRank(static_cast<int>(pet->m_PetRank)));
    EXPECT_EQ(Size(pet->m_LstPointModel), 4);
    EXPECT_EQ(Size(pet->speed), 2);
    Lines(pet->m_LstPointModel);
  }
  for (const auto& enemy : db->lstEnemy) {
    SCOPED_TRACE("enemy " + Decimal(enemy->id));
    Lines(enemy->m_LstPointModel);
    // Enemies without stat lines need neither food nor a star fee, so the rank checks are skipped
    // for them.
    if (enemy->m_LstPointModel->empty()) continue;
    EXPECT_TRUE(db->GetItemFarmFoodByKey(enemy->enemyRank));
    EXPECT_TRUE(db->GetFeeUpStarMonsterByRank(enemy->enemyRank));
  }
}

TEST_P(SampleGameTest, MapsLeadSomewhere) {
  const auto& maps = db->mapInfo;
  for (const auto& map : maps.dicMapCampaignInfo) {
    SCOPED_TRACE("campaign map " + Decimal(map->id));
    for (const int area : map->listMap) EXPECT_TRUE(maps.dicMapCampaign.Find(area)) << area;
    Reward(*map->bonus);
  }
  for (const auto& area : maps.dicMapCampaign) {
    SCOPED_TRACE("area " + Decimal(area->id));
    ASSERT_EQ(Size(area->listEnemy) % 2, 0);
    // Areas list enemies in pairs with the id in front, so every second number is passed over. The
    // boss maps below list plain ids.
    for (int i = 0; i < Size(area->listEnemy); i += 2) Enemy(area->listEnemy[i]);
    Reward(*area->bonus);
  }
  for (const auto& boss : maps.dicMapBoss) {
    for (const int enemy : boss->listEnemy) Enemy(enemy);
    Rewards(*boss->aBonus);
  }
  for (const auto& floor : maps.dicMapTower) Reward(*floor->bonus);
  // Pointers are used because a braced list of the tables themselves would copy them.
  for (const auto* table : {&maps.dicMap, &maps.dicMapBoss, &maps.dicMapCampaign,
                            &maps.dicMapCampaignInfo, &maps.dicMapTower})
    for (const auto& map : *table)
      for (const int teleport : map->data->teleports)
        EXPECT_TRUE(db->GetTeleportData(teleport)) << map->name << ": teleport " << teleport;
}

TEST_P(SampleGameTest, QuestsClansAndShopsLeadSomewhere) {
  for (const auto& quest : db->m_ListDailyQuestModel) Feature(static_cast<int>(quest->m_TypeGoto));
  for (const auto& quest : db->m_ListItemQuestB) Reward(quest->m_LstLongBonus);
  for (const auto& achievement : db->m_ListAchievementDataFromDb) Feature(achievement->m_IdGoto);
  for (const auto& stat : db->goldStatInfos) Stat(stat->pointId);
  for (const auto& stat : db->levelStatInfos) Stat(stat->pointId);
  for (const auto& skill : db->m_ListClanSkillModel) {
    SCOPED_TRACE("clan skill " + Decimal(skill->m_Id));
    // Parents are looked up by their position in the table, counted from 1. Reordering the clan
    // skills therefore changes which parent is found; zero or less marks a skill without one.
    EXPECT_TRUE(skill->m_ParentId <= 0 || db->GetClanSkillModelById(skill->m_ParentId));
    // Every level up to the maximum needs its own record; spare ones are allowed.
    EXPECT_GE(Size(skill->m_LstClanSkillData), skill->m_MaxLevel);
    for (const auto& level : skill->m_LstClanSkillData) {
      // Stats accepts an empty list without complaint, so a level that gives nothing has to be
      // caught here.
      EXPECT_FALSE(level->m_LstPoint.empty());
      Stats(level->m_LstPoint);
    }
  }
  for (const auto& item : db->m_ListMarketItemModel) {
    SCOPED_TRACE("item " + Decimal(item->m_ID) + " of market " +
                 Decimal(static_cast<int>(item->m_MarketID)));
    // The market's row has to exist as well, or its items would belong to no shop.
    EXPECT_TRUE(db->m_ListMarketTypeData.Find(item->m_MarketID));
    Reward(item->m_ListLongPrice);
    Reward(item->m_ListLongBonusItem);
  }
  for (const auto& market : db->m_ListMarketTypeData)
    for (const auto key : market->m_ListItemPrice) Item(static_cast<int>(key));
  for (const auto& pack : db->m_ListItemIAPModel) {
    Reward(pack->m_ListLongBonus);
    Reward(pack->m_Price);
  }
  for (int level = 0; level < Size(db->m_LstPlayerVipData); ++level) {
    // The list has to be gapless and sorted from level 0, so that the index equals the VIP level.
    EXPECT_EQ(db->m_LstPlayerVipData[level]->m_VipLevel, level);
    Reward(db->m_LstPlayerVipData[level]->m_LstLongBonusVip);
  }
}

TEST_P(SampleGameTest, SettingsLeadSomewhere) {
  for (const int hero : db->m_ConfigUser->heroStart) EXPECT_TRUE(db->GetHeroModelById(hero));
  for (const auto& feature : db->m_ConfigFeature->features) Feature(feature->id);
  Rewards(db->m_ConfigDailyQuest->aBonusQuest);
  Rewards(db->m_ConfigDailyQuest->aBonusQuestC);
  Rewards(db->m_ConfigEvent->bonus1hour);
  Rewards(db->m_ConfigEvent->bonus14day);
  Rewards(db->m_ConfigFarm->feeBuyLand);
  Reward(db->m_ConfigTower->feeBuyKey);
  for (const auto* bands : {&db->m_ConfigArena->bonusDay, &db->m_ConfigArena->bonusWeek})
    for (const auto& band : *bands) Reward(band->bonus);
  for (const auto& welfare : db->m_DataConfigClan->clanWelfare)
    if (welfare->point > 0) Stat(welfare->point);
  for (const auto& item : db->m_ListItemEquipment) {
    if (item->m_TypeEquip == SlotEquipType::WEAPON) continue;  // is fed, not forged
    const auto upgrade = db->GetSmithyUpgradeDataByRank(item->m_Rank);
    // Both rows have to be there, and the ASSERT keeps the next line from reading through a null
    // upgrade.
    ASSERT_TRUE(upgrade && db->GetSmithyDecayDataByRank(item->m_Rank)) << "rank " << item->m_Rank;
    EXPECT_GE(Size(upgrade->perUp), item->m_MaxLevel);
    // Creation data is needed only where the equipment leads on to another piece.
    EXPECT_TRUE(item->m_TargetRank <= 0 || db->GetSmithyCreateDataByRank(item->m_Rank));
  }
  // Both kinds of summoning, 1 and 2, need chances at level 1.
  EXPECT_FALSE(db->GetListCellSummonDataByLevel(1, 1).empty());
  EXPECT_FALSE(db->GetListCellSummonDataByLevel(2, 1).empty());
}

// Every TEST_P above runs once per language, so a table that is broken in just one of them still
// shows up.
INSTANTIATE_TEST_SUITE_P(Languages, SampleGameTest, testing::Values(Language::VI, Language::KM));

}  // namespace
