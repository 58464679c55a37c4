/*
 * Lists, for each settings record, the members that take part in the mapping between the record
 * and its JSON object. A record that holds other records, such as SmithyFunctionData or
 * ConfigArena, relies on the lists of those records for its inner objects. The rest of the code
 * builds one line of the summon's table of chances from a rank and looks up the place of a farm
 * plot.
 */
#include "config/NamedSettings.h"

#include "base/DataUtils.h"

// These names are the link to the stored settings: a member renamed here and in the header is
// looked for under the new name, so the stored JSON has to change with it. A new member needs its
// place in the list as well as its declaration. CellSummonData has no list, as it is built from a
// rank and a text and not read from a setting.
DESCRIBE_RECORD(DataConfigDev, void, m_KeyConfig, m_Data)
DESCRIBE_RECORD(ConfigBonusNormal, void, levelMax, chance, bonus)
DESCRIBE_RECORD(ConfigLuckySpin, void, timeFreeRefresh, priceChip, casinoRate, feeRefresh,
                feeRotate, bonusNormal)
DESCRIBE_RECORD(SmithyCreateData, void, rank, gold, item, material, perXu)
DESCRIBE_RECORD(SmithyUpgradeData, void, rank, perUp, perXu, gold, stone, treasure)
DESCRIBE_RECORD(SmithyDecayData, void, rank, stone, stoneVip, gold)
DESCRIBE_RECORD(SmithyMakeWeaponData, void, gold, perXu, per, item)
DESCRIBE_RECORD(SmithyMakeShardData, void, gold, perXu, per, item)
DESCRIBE_RECORD(SmithyUpgradeWeaponData, void, per, perGold, perXu)
DESCRIBE_RECORD(SmithyCombineData, void, per, gold)
DESCRIBE_RECORD(SmithyFunctionData, void, dataCreate, dataUpLevel, dataDecay, dataMakeWeapon,
                dataMakePiece, dataUp2, dataCombine)
DESCRIBE_RECORD(SummonLevel, void, level, number, bonus, summonRate)
DESCRIBE_RECORD(SummonData, void, prices, summonStone, perPiece, summonLevel, summonPiece)
DESCRIBE_RECORD(DataConfigAchievement, void, maxPoint, maxAllPoint)
DESCRIBE_RECORD(ClanWelfare, void, level, num, desc, point)
DESCRIBE_RECORD(ClanConfig, void, maxMember, clanNameLength, introLength, levelCreateClan,
                feeCreate, feeChangeName, feeReset, masterSkill, pointCheck, openBoss, maxNumAtk,
                maxMemberAttack, clanWelfare)
DESCRIBE_RECORD(ConfigDailyQuest, void, aBonusQuest, pointState, aBonusQuestC, pointStateC)
DESCRIBE_RECORD(EventBuyGoldData, void, gemFee, goldBuy)
DESCRIBE_RECORD(ConfigEventModel, void, bonus1hour, bonus14day, feeReTick, timeExpire14Day,
                bonusEatLunch, bonusEatDinner)
DESCRIBE_RECORD(ConfigLottery, void, feeMini, feeNormal, feeSpecial, maxBuyMini, maxBuyNormal,
                maxBuySpecial, bonusMini1, bonusMini2, bonusMini3, bonusMini4, bonusMini5,
                bonusNormal)
DESCRIBE_RECORD(ConfigFarm, void, maxLand, feeBuyLand, maxPerSecondWater, noWater, noSeason,
                dayAliveTree, landPosition)
DESCRIBE_RECORD(ConfigBonusFarmQuest, void, diamond, arenaCard, bossTicker, casinoChip, toolBag,
                basicScroll, superScroll, bagOre1, bagOre2, bagOre3, bagOre4, bagOre5)
DESCRIBE_RECORD(ConfigFarmQuest, void, feeRefresh, maxStore, feeSpeedup, bonusFarmQuest,
                requireStar, timeComplete, farmQuestRate, requireNumberItem)
DESCRIBE_RECORD(FeeUp, void, piece, gold, monsterGem)
DESCRIBE_RECORD(FeeUpStarMonsterAndPet, void, rank, fee)
DESCRIBE_RECORD(ConfigPetAndMonster, void, feeUpStarsMonster, ratePet, feeUpStarsPet,
                numberShowByStar, bonusStar)
DESCRIBE_RECORD(ConfigTower, void, maxKey, feeBuyKey, timeReceiveKey, maxBuyKey)
DESCRIBE_RECORD(ArenaBonus, void, from, to, bonus)
DESCRIBE_RECORD(ConfigArena, void, bonusDay, bonusWeek, feeTicket, maxBuyTicket)
DESCRIBE_RECORD(FeatureUnlockInfo, void, id, name, require)
DESCRIBE_RECORD(ConfigFeature, void, features)
DESCRIBE_RECORD(ConfigUser, void, exp, heroStart, heroMaxPoint)
DESCRIBE_RECORD(ConfigAwakeClient, void, maintenance)
DESCRIBE_RECORD(ConfigLanguage, void, fileName)

CellSummonData::CellSummonData(std::int32_t rank, std::string chance)
    : id(rank),
      per(std::move(chance)),
      textColor(DataUtils::GetColorByRank(rank)),
      name(DataUtils::GetRankName(rank)) {}

// The plot counts from 0. With landPosition {{1, 2}, {3}}, plot 0 gives (1, 2), while plot 1 has
// no second coordinate and gives (0, 0), as do plots -1 and 2. A caller can't tell this answer
// from a plot that really lies at the origin.
Vector2 ConfigFarm::GetPosLand(std::int32_t plot) const {
  // The order matters: the range is checked before landPosition[plot] is read for its length.
  if (plot < 0 || plot >= Size(landPosition) || landPosition[plot].size() < 2) return {};
  // The first two numbers are x and y; further ones are ignored.
  return {landPosition[plot][0], landPosition[plot][1]};
}
