#pragma once
#include "model/EnumType.h"

// The items that the sample game names, by their ids in db_item.
namespace Items {

// Those that the client names as well.
constexpr std::int64_t Of(ItemKey key) { return static_cast<std::int64_t>(key); }
constexpr auto kPetEgg = Of(ItemKey::EGG_PET), kSweepCard = Of(ItemKey::CAMPAIGN_SMART_CARD),
               kHeart = Of(ItemKey::HEART), kOre = Of(ItemKey::STONE),
               kFineOre = Of(ItemKey::STONE_VIP), kSmithsCoin = Of(ItemKey::ITEM_XU_SMITHY),
               kMiniTicket = Of(ItemKey::ITEM_LOTTERY_MINI),
               kNormalTicket = Of(ItemKey::ITEM_LOTTERY_NORMAL),
               kSpecialTicket = Of(ItemKey::ITEM_LOTTERY_SPECIAL), kChip = Of(ItemKey::ITEM_CHIP),
               kCharm = Of(ItemKey::SUMMON_ITEM), kGoldenCharm = Of(ItemKey::SUMMON_ITEM_SPECIAL),
               kClanCoin = Of(ItemKey::CLAN_COIN), kEnergy = Of(ItemKey::NANG_LUONG),
               kArenaTicket = Of(ItemKey::TICKET_ARENA), kFarmCoin = Of(ItemKey::ITEM_FARM_COIN),
               kBall = Of(ItemKey::BALL), kSilverBall = Of(ItemKey::BALL_SILVER),
               kDungeonTicket = Of(ItemKey::VE_HAM_NGUC);

constexpr std::int64_t kHealthPotion = 12, kManaPotion = 13;
// Each of these holds for a while; see Boost.
constexpr std::int64_t kFirstBoost = 18, kRiceBall = 20, kLastBoost = 22;
constexpr std::int64_t kHoney = 23, kHourglass = 25, kWayHome = 28, kBagOfGold = 37,
                       kMetalStone = 40, kWoodStone = 41, kArenaCoin = 72, kMedal = 74,
                       kRibbon = 75, kTreasureMap = 77, kFruitBasket = 84, kBagOfGems = 89,
                       kOrder = 91, kGoldenOrder = 92;

constexpr int kWeaponPiece = static_cast<int>(ShardType::SHURIKEN_SHARD);  // a kind of pieces

}  // namespace Items
