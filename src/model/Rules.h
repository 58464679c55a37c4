#pragma once
// What screens promise and the sample server keeps, as far as neither a table nor an answer tells
// it.
#include <algorithm>
#include <array>
#include <cstdint>

#include "engine/Numbers.h"
#include "engine/Use.h"
#include "model/EnumType.h"

namespace Rules {

// ---- The smith

// After so many failures in a row the next try succeeds.
constexpr int TriesFor(int perCent) { return (100 + perCent - 1) / perCent; }
constexpr int kMostCoins = 100;  // in a try
// What the next level of a weapon takes. The settings have a factor for each rank, and the gold of
// each level.
constexpr int StonesFor(int factor, int level) { return factor * level * 4; }
constexpr int GoldFor(int ofLevel, int rank) { return ofLevel * rank; }

// Upgrade stones and orbs become the next ones of their kind, up to that rank.
constexpr int kHighestCombined = 5;
constexpr int kFirstOrb = 100, kLastOrb = 105;
constexpr bool IsOrb(std::int64_t item) { return item >= kFirstOrb && item <= kLastOrb; }
constexpr std::int64_t NextStone(std::int64_t item) {
  constexpr int kElements = 5;
  return item + (IsOrb(item) ? 1 : kElements);
}

// The artifact that players begin with becomes the first of one of three branches.
constexpr int kFirstArtifact = 39, kArtifactsOfABranch = 7;
constexpr int BranchOfArtifact(int key) {  // 1 to 3; 0: the first one
  return (key - kFirstArtifact + kArtifactsOfABranch - 1) / kArtifactsOfABranch;
}

// ---- Pets and monsters

constexpr int kHealthOfAFood = 10;
constexpr std::array kGreatestHealth = {100, 120, 130, 150};  // by stars
constexpr int kMostStars = static_cast<int>(kGreatestHealth.size()) - 1;
constexpr int ItemForStar(int stars) { return 107 + stars; }  // a pet with so many gets another one
constexpr int kPiecesForACreature = 50;

// ---- The farm

// The first part of a growing time, in which a crop can be watered.
inline std::int64_t FirstStage(std::int64_t seconds, int perCent) {
  return Truncate(static_cast<float>(perCent) / 100 * static_cast<float>(seconds));
}
// Of a crop; all are moments.
constexpr LandStatus StageAt(std::int64_t now, std::int64_t firstStageEnds, std::int64_t ripens,
                             std::int64_t withers) {
  return now > withers          ? LandStatus::DIE
         : now >= ripens        ? LandStatus::MATURE
         : now > firstStageEnds ? LandStatus::CHILD
                                : LandStatus::PLANT_SEED;
}
// The pack whose helpers do that on all plots.
constexpr IAPTypeID PackFor(FarmActionType work) {
  using enum FarmActionType;
  return work == PLANT || work == PLUCK || work == HARVEST ? IAPTypeID::FARM_SERVICE
                                                           : IAPTypeID::TIP_FOR_FARM_SERVICE;
}
// Produce is sold for the farm's own coins.
constexpr ItemKey SaleCurrency(ItemFarmType type) {
  return type == ItemFarmType::AGRICULTUAL ? ItemKey::ITEM_FARM_COIN : ItemKey::GOLD;
}

// ---- Texts, in UTF-16 units

constexpr int kShortestFirstName = 6, kLongestFirstName = 24;  // of a new player
constexpr int kShortestName = 4, kLongestName = 20;            // that he takes later
constexpr int kShortestClanName = 6, kLongestClanName = 20;    // of a clan that is renamed
constexpr int kLongestIntro = 45, kLongestLetter = 256;

// ---- Other limits and prices

// Of more places in the bag. The last price is that of the last place that is missing; what lies
// below the list costs its first one.
template <class Number>
std::int64_t PriceOfSlots(const List<Number>& prices, std::int64_t missing, std::int64_t wanted) {
  std::int64_t sum = 0;
  for (auto left = missing; left > missing - wanted; --left)
    sum += prices[std::max<std::int64_t>(Size(prices) - left, 0)];
  return sum;
}
constexpr int kMostBought = 100, kMostCooked = 50;                 // at once
constexpr int kMostMiniNumbers = 5, kHighestSpecialNumber = 1000;  // of lottery tickets
constexpr int kVipToSweep = 2;
constexpr int kMostStarsOfClanQuest = 5;
constexpr int kGemsForNewName = 200;
constexpr int kGemsForSkillReset = 1000;   // of a clan's skills, but for the first time
constexpr int kSecondsBetweenGifts = 600;  // for the time online

}  // namespace Rules
