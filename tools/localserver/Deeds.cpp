/*
 * Translates commands of the game into deeds and keeps each player's lasting totals of them.
 * WhenDone hooks a listener to the command of every row in kDoings and works out from the
 * request's numbers which deed it was and how often. AddDeeds registers one such listener for the
 * totals, and other features can add their own beside it. StatusOf and PetsOf are helpers for
 * features that measure progress.
 */
#include "localserver/Deeds.h"

#include <algorithm>

#include "net/IAction.h"

namespace {

// Both numbers refer to the request. For the harvest row, {kHarvest, 6} means six harvests: the
// first number matches only, and times points to the second.
struct Doing {
  int command;
  Deed deed;
  int times = -1;          // which of the numbers told tells how often; none: once
  std::int64_t only = -1;  // where the first of them says what was done
};

constexpr auto kPlant = static_cast<int>(FarmActionType::PLANT);
constexpr auto kHarvest = static_cast<int>(FarmActionType::HARVEST);
// A command may stand in several rows, each hooked by itself; FARM_CARE needs two, told apart by
// the first number.
constexpr Doing kDoings[] = {{IAction::LOGIN_GAME, Deed::LOGIN},
                             {IAction::UPDATE_NEXT_DAY, Deed::LOGIN},
                             {IAction::TABLE_STATE, Deed::MONSTER},
                             {IAction::GACHA_SUM_STONE, Deed::SUMMON, 0},
                             {IAction::GACHA_SUM_PIECE, Deed::SUMMON, 0},
                             {IAction::GACHA_SUM_STONE_ADS, Deed::SUMMON},
                             {IAction::GACHA_SUM_PIECE_ADS, Deed::SUMMON},
                             {IAction::TOWER_ATTACK, Deed::TOWER},
                             {IAction::TOWER_SMART, Deed::TOWER, 0},
                             {IAction::ARENA_ATTACK, Deed::ARENA},
                             {IAction::FARM_CARE, Deed::HARVEST, 1, kHarvest},
                             {IAction::FARM_CARE, Deed::PLANT, 1, kPlant},
                             {IAction::FARM_QUEST_RECEIVE, Deed::ORDER},
                             {IAction::SMITHY_UPGRADE, Deed::UPGRADE_EQUIPMENT},
                             {IAction::INIT_BOSS, Deed::GOD},
                             {IAction::SMART_BOSS, Deed::GOD, 2},
                             {IAction::LUCKY_SPIN_ROTATE, Deed::SPIN, 0},
                             {IAction::PET_COLLECTION_CARE, Deed::CARE},
                             {IAction::PET_SUMMON, Deed::BALL, 0},
                             {IAction::FRIEND_SEND_REWARD, Deed::GIFT},
                             {IAction::MARKET_BUY, Deed::PURCHASE, 2},
                             {IAction::SMITHY_UP_LEVEL, Deed::UPGRADE_WEAPON},
                             {IAction::SMITHY_COMBINE, Deed::COMBINE, 1}};

}  // namespace

void WhenDone(Realm& realm, const std::function<void(Player&, Deed, std::int64_t)>& tell) {
  for (const Doing& doing : kDoings)
    realm.After(doing.command, [doing, tell](Player& player, const CommonVector& asked) {
      // Rows that leave out only take every request.
      if (doing.only >= 0 && asked.aLong[0] != doing.only) return;
      tell(player, doing.deed, doing.times < 0 ? 1 : asked.aLong[doing.times]);
    });
}

StatusType StatusOf(bool isTaken, std::int64_t count, std::int64_t needed) {
  // Comes first, so what was taken stays DONE whatever the count is. Otherwise a count equal to
  // the need is enough, and a need of 0 is met at once.
  if (isTaken) return StatusType::DONE;
  return count >= needed ? StatusType::CAN_COLLECT : StatusType::INPROGRESS;
}

std::int64_t PetsOf(Player& player) {
  return std::ranges::count(player.data.aPet, static_cast<int>(PetType::ANIMAL), &PbPet::type);
}

void AddDeeds(Realm& realm) {
  // The account must exist by now, as AddCompany makes it; at() throws otherwise. This replaces
  // all his totals, and a deed not listed starts from 0.
  realm.players.at("veteran").Its<Deeds>().done = {
      {Deed::MONSTER, 12'000},    {Deed::ARENA, 40},
      {Deed::HARVEST, 900},       {Deed::GOD, 24},
      {Deed::PURCHASE, 98},       {Deed::UPGRADE_EQUIPMENT, 60},
      {Deed::UPGRADE_WEAPON, 30}, {Deed::COMBINE, 45}};
  WhenDone(realm, [](Player& player, Deed deed, std::int64_t times) {
    player.Its<Deeds>().done[deed] += times;
  });
}
