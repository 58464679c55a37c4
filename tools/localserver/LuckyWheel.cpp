// The wheel of eight rewards in the town.
#include <algorithm>
#include <array>

#include "localserver/Items.h"
#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

// Also the length of a row in the list of rewards, so it must fit the setting.
constexpr int kSlots = 8;

// Each slot has a few rewards of its chance, of which one is there to be won.
struct Wheel {
  // Starting at 0 puts the last refresh far in the past, so the first one is free under any usual
  // pause.
  std::int64_t refreshed = 0;  // Unix seconds
  // For each slot, which of its rewards is there now, counted from 0.
  std::array<int, kSlots> shown{};

  // The list holds the first reward of all eight slots, then the second of all, and so on: slot 3
  // showing its choice 2 is entry 8 * 2 + 3 = 19.
  List<std::int64_t> RewardAt(const Json& rewards, int slot) const {
    return Numbers(rewards[kSlots * shown[slot] + slot]);
  }
  void Refresh(const Json& rewards) {
    const int choice = rewards.Size() / kSlots;
    // Moves each slot on by 1 to choice - 1 places, so it changes whenever there are two choices
    // or more. Of four, choice 2 with a draw of 2 becomes (2 + 1 + 2) % 4 = 1. With one choice it
    // stays at 0. The list needs at least eight rewards, or the remainder would be by zero.
    for (int& reward : shown) reward = (reward + 1 + NumberBelow(std::max(choice - 1, 1))) % choice;
    refreshed = Realm::Now();
  }
};

// For the player's level.
Json SlotsOf(Realm& realm, const Player& player) {
  const auto ranges = realm.Setting("config_luckySpine")["bonusNormal"];
  // The ranges must rise by levelMax. With 10 and 20, level 10 gets the first and 15 the second;
  // level 25 stays at the last, which has no upper end.
  int i = 0;
  while (i + 1 < ranges.Size() && player.user.level > ranges[i]["levelMax"].Int()) ++i;
  return ranges[i];
}

// Seconds until a refresh costs nothing; 0 once the pause is over.
std::int64_t UntilFree(Realm& realm, Player& player) {
  const auto pause = realm.Setting("config_luckySpine")["timeFreeRefresh"].Int64();
  return std::max<std::int64_t>(player.Its<Wheel>().refreshed + pause - Realm::Now(), 0);
}

ListCommonVector WheelOf(Realm& realm, Player& player) {
  const std::string label = Phrase{"Quay x", "បង្វិល x"}.For(player);
  const auto seconds = UntilFree(realm, player);
  // Three parts: the wait with a flag for a free refresh and the two button labels, then the
  // rewards of all slots in one row, then a flag for each slot.
  ListCommonVector status({CommonVector({seconds, seconds == 0}, {label + "1", label + "10"}),
                           CommonVector(), CommonVector()});
  const auto rewards = SlotsOf(realm, player)["bonus"];
  for (int slot = 0; slot < kSlots; ++slot) {
    auto& all = status.aVector[1].aLong;
    all = Joined(all, player.Its<Wheel>().RewardAt(rewards, slot));
    status.aVector[2].aLong.push_back(1);  // can be won again and again
  }
  return status;
}

// Several spins add up; the wheel stops at the rarest of what they brought.
void Rotate(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  constexpr int kOnce = 1, kMany = 10;
  const auto count = asked.aLong[0];
  // Checked before paying, as the fee and the loop both depend on it.
  if (count != kOnce && count != kMany) throw Senseless();
  const auto fees = Numbers(realm.Setting("config_luckySpine")["feeRotate"]);
  auto gained = player.Pay({BonusModel::BONUS_ITEM, Items::kChip, fees[count == kOnce ? 0 : 1]});

  const auto slots = SlotsOf(realm, player);
  const auto chances = Numbers(slots["chance"]);
  // The chances are weights, so they need not add up to 100. The place in the list is the slot.
  std::discrete_distribution<int> draw(chances.begin(), chances.end());
  std::map<int, int> drawn;  // how often, by slot
  // Counting by slot lets one reward be received once with a factor: three hits make one call with
  // times = 3.
  for (int i = 0; i < count; ++i) ++drawn[draw(Dice())];
  // There is at least one spin, so the map is not empty.
  int rarest = drawn.begin()->first;
  for (const auto& [slot, times] : drawn) {
    gained =
        Joined(gained, player.Receive(player.Its<Wheel>().RewardAt(slots["bonus"], slot), times));
    // With equal chances the lower slot stays, as the map goes upwards.
    if (chances[slot] < chances[rarest]) rarest = slot;
  }
  // The slot to stop at comes first, then the fee and all gains.
  reply.Add(CommonVector(Joined({rarest}, gained)));
}

}  // namespace

void AddLuckyWheel(Realm& realm) {
  // Enough to try it.
  realm.After(IAction::CREATE_NAME, [](Player& player, const CommonVector&) {
    player.Receive({BonusModel::BONUS_ITEM, Items::kChip, 3});
  });
  realm.On(IAction::LUCKY_SPIN_STATUS, [&realm](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(WheelOf(realm, player));
  });
  // The client waits for the new rewards without asking.
  realm.On(
      IAction::LUCKY_SPIN_REFRESH, [&realm](Player& player, const CommonVector&, Reply& reply) {
        List<std::int64_t> paid;
        // Without a fee the list stays empty, and the reply says that nothing was paid.
        if (UntilFree(realm, player) > 0)
          paid = player.Pay(
              {BonusModel::BONUS_GEM, realm.Setting("config_luckySpine")["feeRefresh"].Int64()});
        // Comes after the payment, so the wheel would stay as it was if paying threw.
        player.Its<Wheel>().Refresh(SlotsOf(realm, player)["bonus"]);
        reply.Add(CommonVector(paid));
        realm.Tell(player, IAction::LUCKY_SPIN_STATUS, WheelOf(realm, player));
      });
  realm.On(IAction::LUCKY_SPIN_ROTATE, Rotate);
  realm.On(IAction::LUCKY_SPIN_BUY_CHIP,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const auto count = asked.aLong[0];
             if (count < 1 || count > Rules::kMostBought) throw Senseless();
             const auto price = realm.Setting("config_luckySpine")["priceChip"].Int64();
             const auto paid = player.Pay({BonusModel::BONUS_GEM, price}, count);
             // The price and the chips go back in one list, as changes to what the player has.
             reply.Add(CommonVector(
                 Joined(paid, player.Receive({BonusModel::BONUS_ITEM, Items::kChip, count}))));
           });
}
