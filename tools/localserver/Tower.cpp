/*
 * Runs a tower that a player climbs floor by floor, where a key pays for an attack on the next
 * floor or a sweep of the highest one beaten. A Tower is made anew for each request and refers to
 * the player's own key ring and floors, so changes outlast it; its constructor first adds the keys
 * that have grown since. An attack takes its key and starts a contest, whose outcome reaches End
 * through another Tower, and a win there raises the floor and pays its reward. AddTower ties this
 * to the actions and needs the veteran to exist already.
 */
#include <algorithm>
#include <cmath>

#include "localserver/Bag.h"
#include "localserver/Battle.h"
#include "localserver/Items.h"
#include "localserver/Rankings.h"
#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

constexpr int kVeteransFloors = 11, kVeteransKeys = 6;

struct KeyRing {
  std::int64_t keys = 0;
  std::int64_t grown = 0;  // when the last one has, or could have
};
struct KeysToday {
  std::int64_t bought = 0;
};

// Only some floors have them: a higher one must not pay less.
bool IsOnlyForWinners(const List<std::int64_t>& entry) {
  // The kind comes first in an entry. The second number is an item's id only if the kind is an
  // item, so the kind is tested before it.
  return entry[0] == BonusModel::BONUS_GEM ||
         (entry[0] == BonusModel::BONUS_ITEM && entry[1] == Items::kGoldenCharm);
}

class Tower {
 public:
  Tower(Realm& realm, Player& player)
      : realm_(realm),
        player_(player),
        ring_(player.Its<KeyRing>()),
        floors_(player.Its<Merits>().floors),
        config_(realm.Setting("config_tower")) {
    // Runs in the body because it reads config_, the last member to be set. The other methods
    // count on the keys being up to date.
    Grow();
  }

  CommonVector Status() const {
    // Seconds until the next key and until the ring is full, both 0 when it is full. With 3 of 5
    // keys, a pause of 600 and 100 seconds gone, next is 500 and last is 500 + 1 * 600 = 1100.
    const auto next = ring_.keys < Most() ? ring_.grown + Pause() - Realm::Now() : 0;
    const auto last = ring_.keys < Most() ? next + (Most() - ring_.keys - 1) * Pause() : 0;
    return CommonVector({1, floors_ + 1, ring_.keys, next, last, CanBuy()});
  }

  void Buy(std::int64_t count) {
    if (count < 1 || count > CanBuy()) throw Senseless();
    const auto cost = player_.Pay(Numbers(config_["feeBuyKey"]), count);
    player_.OfToday<KeysToday>().bought += count;
    // May go beyond Most(): Grow takes no key away, it just adds none until the number has fallen
    // below the limit.
    ring_.keys += count;
    realm_.Tell(player_, IAction::UPDATE_BONUS_PRIVATE, CommonVector(cost));
  }

  List<std::int64_t> Sweep(std::int64_t count) {
    if (count < 1 || count > ring_.keys) throw Senseless();
    List<std::int64_t> reward;
    // Gathers the reward of one sweep; the number of sweeps goes to Receive beside it.
    for (const auto& entry : EntriesOf(RewardOf(floors_)))
      if (!IsOnlyForWinners(entry)) reward = Joined(reward, entry);
    ring_.keys -= count;
    return player_.Receive(reward, count);
  }

  // Answers the floor.
  int Attack() {
    if (ring_.keys < 1) throw Refusal("Bạn đã hết chìa khóa", "អ្នកអស់កូនសោហើយ");
    const int floor = floors_ + 1;
    RewardOf(floor);  // there is one
    // Taken before the fight, and End gives none back, so a defeat costs a key too.
    --ring_.keys;
    player_.room = RoomType::TOWER;
    // The callback holds the realm, the player and the floor but not this, for the handler calls
    // Attack on a temporary that is gone after the statement.
    Contest(realm_, player_, GuardsOf(floor),
            [&realm = realm_, &player = player_, floor](const Outcome& outcome) {
              return Tower(realm, player).End(floor, outcome);
            });
    return floor;
  }

 private:
  std::int64_t Most() const { return config_["maxKey"].Int64(); }
  std::int64_t Pause() const { return config_["timeReceiveKey"].Int64(); }
  std::int64_t CanBuy() const {
    return config_["maxBuyKey"].Int64() - player_.OfToday<KeysToday>().bought;
  }

  void Grow() {
    const auto now = Realm::Now();
    const auto grown = (now - ring_.grown) / Pause();
    if (ring_.keys < Most()) ring_.keys = std::min(ring_.keys + grown, Most());
    // Moves on by whole pauses, so a part of one is kept: with a pause of 600 and 1500 seconds
    // gone, two keys grow and 300 seconds count towards the third. A full ring starts from now, so
    // no time is saved up while it is full.
    ring_.grown = ring_.keys < Most() ? ring_.grown + grown * Pause() : now;
  }

  List<std::int64_t> RewardOf(int floor) const {
    return Numbers(realm_.Row("db_tower", {{"id", floor}})["bonusPreview"]);
  }

  PbEndGame End(int floor, const Outcome& outcome) {
    auto end = EndOf(outcome, PopupType::POPUP_END_TOWER, Format("tower_13_{0}", floor));
    end.info = Make<CommonVector>(List<std::int64_t>{outcome.fallen, outcome.opponents});
    if (outcome.isWon) {
      // The maximum keeps a higher floor that may have been reached since this contest began.
      floors_ = std::max(floors_, floor);
      realm_.Did(player_, IAction::TOWER_ATTACK);
      // The whole reward, with the gems and golden charms that Sweep leaves out.
      end.bonus = player_.Receive(RewardOf(floor));
    }
    return end;
  }

  Realm& realm_;
  Player& player_;
  KeyRing& ring_;
  int& floors_;
  const Json config_;
};

}  // namespace

Challenge GuardsOf(int floor) {
  constexpr double kFirst = 2200, kGrowth = 1.18;
  // Each floor is 18 per cent stronger than the one below: 2200 on the first, 2596 on the second,
  // 3063 on the third.
  const auto power = std::llround(kFirst * std::pow(kGrowth, floor - 1));
  return {.monsters = {1, 4, 7, 10, 12}, .power = power, .atOnce = 2};
}

void AddTower(Realm& realm) {
  auto& veteran = realm.players.at("veteran");
  veteran.Its<Merits>().floors = kVeteransFloors;
  veteran.Its<KeyRing>() = {.keys = kVeteransKeys, .grown = Realm::Now()};

  realm.On(IAction::TOWER_STATUS, [&realm](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(Tower(realm, player).Status());
  });
  // The screen does not ask again.
  realm.On(IAction::TOWER_BUY_TURN,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             // One Tower serves both steps, so the status tells the keys just bought.
             Tower tower(realm, player);
             tower.Buy(asked.aLong[0]);
             reply.Add(CommonVector());
             reply.Add(IAction::TOWER_STATUS, tower.Status());
           });
  realm.On(IAction::TOWER_SMART, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    Tower tower(realm, player);
    reply.Add(CommonVector(tower.Sweep(asked.aLong[0])));
    reply.Add(IAction::TOWER_STATUS, tower.Status());
  });
  realm.On(IAction::TOWER_ATTACK, [&realm](Player& player, const CommonVector&, Reply& reply) {
    const int floor = Tower(realm, player).Attack();
    reply.SetPending();
    reply.Add(CommonVector({static_cast<int>(RoomType::TOWER), floor, 1, 0, 1, 0}));
  });
}
