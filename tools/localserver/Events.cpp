// Offers, the gifts of the first fourteen days, what gathers offline, and gold for gems.
#include <algorithm>

#include "localserver/Bag.h"
#include "localserver/Campaign.h"
#include "localserver/Items.h"
#include "localserver/Packs.h"
#include "model/BonusModel.h"
#include "net/IAction.h"
#include "proto/ShopMessages.h"

namespace {

// ---- Offers

constexpr int kFirstPack = static_cast<int>(IAPTypeID::FIRST_PURCHASE);

// The two numbers together name the next gift: the one at index `granted` falls due on `day +
// granted`.
struct FirstPurchase {
  std::int64_t day = 0;  // of the first pack bought; 0: none yet
  int granted = 0;       // gifts since then
};

// Each entry of the result is itself a list of numbers that describes a bonus, in the order in
// which the gifts fall due.
Json FirstGifts(Realm& realm) { return realm.Row("db_pack", {{"id", kFirstPack}})["days"]; }

// Catches up on what has fallen due since the last call. With `day` 100 and `granted` 1, a call on
// day 103 hands out the gifts 1, 2 and 3 and stops at 4, so calling it again on the same day gives
// nothing.
void GrantFirstGifts(Realm& realm, Player& player) {
  auto& offer = player.Its<FirstPurchase>();
  const auto gifts = FirstGifts(realm);
  // Without the test of `day`, a player who has bought nothing would get the whole list, as today
  // is far beyond day 0.
  for (; offer.day > 0 && offer.granted < gifts.Size() && Today() >= offer.day + offer.granted;
       ++offer.granted)
    realm.Tell(player, IAction::BONUS_TOAST_2,
               CommonVector(player.Receive(Numbers(gifts[offer.granted]))));
}

// Hooked to each purchase of a pack, but a set `day` makes later ones return at once.
void BeginFirstPurchase(Realm& realm, Player& player) {
  constexpr std::int64_t kForEver = 1'000'000'000;
  auto& offer = player.Its<FirstPurchase>();
  if (offer.day > 0) return;
  offer.day = Today();
  // A billion seconds are more than thirty years, so the entry does not run out in practice.
  player.Its<Packs>().ends[kFirstPack] = Realm::Now() + kForEver;
  // `day` must be set by now: the first gift is due on that very day, as `granted` is still 0.
  GrantFirstGifts(realm, player);
}

// One vector for each gift, then a last one with the number of gifts granted and the pack's id. A
// reader finds that state behind the gifts, not at a fixed index.
ListCommonVector FirstPurchaseOf(Realm& realm, Player& player) {
  ListCommonVector status;
  const auto gifts = FirstGifts(realm);
  for (int i = 0; i < gifts.Size(); ++i) status.aVector.emplace_back(Numbers(gifts[i]));
  status.aVector.push_back(CommonVector({player.Its<FirstPurchase>().granted, kFirstPack}));
  return status;
}

// Rubies, with gems on top of the larger ones.
PbListIAP Offers() {
  PbListIAP offers;
  for (const int rubies : {20, 50, 100, 200, 500, 1000, 2000, 5000}) {
    constexpr int kLeastForMore = 100;
    PpIAP& offer = offers.iap.emplace_back();
    // Taken after the offer was added, so ids begin at 1: 20 rubies are offer 1 and 5000 are offer
    // 8.
    offer.id = Size(offers.iap);
    offer.bonus = {BonusModel::BONUS_RUBY, rubies};
    // 50 rubies bring no gems, 100 bring 50 and 5000 bring 2500.
    if (rubies >= kLeastForMore) offer.addBonus = {BonusModel::BONUS_GEM, rubies / 2};
    offer.vipExp = rubies;
  }
  return offers;
}

// ---- Fourteen days

struct Fortnight {
  // Set when the record is made, so that day counts as day 0.
  std::int64_t first = Today();
  std::set<std::int64_t> taken;

  std::int64_t Day() const { return Today() - first; }
  // Seconds until the offer ends: the rest of today and the whole days after it. With 14 days, day
  // 2 has 11 more days behind it, day 13 has the rest of that day alone, and from day 14 on it is
  // 0.
  std::int64_t Left(Realm& realm) const {
    const auto days = realm.Setting("config_event")["timeExpire14Day"].Int64();
    return Day() < days ? LeftOfDays() + (days - 1 - Day()) * kDay : 0;
  }
};

// A taken day is asked about first, so today's gift turns from CAN_COLLECT to DONE. On day 2 with
// day 0 taken the list begins DONE, LOCK, CAN_COLLECT, INPROGRESS; LOCK thus means a missed day.
List<std::int64_t> DayStatuses(Realm& realm, Player& player) {
  const auto& book = player.Its<Fortnight>();
  List<std::int64_t> statuses;
  for (int day = 0; day < realm.Setting("config_event")["bonus14day"].Size(); ++day)
    statuses.push_back(static_cast<int>(book.taken.contains(day) ? StatusType::DONE
                                        : day == book.Day()      ? StatusType::CAN_COLLECT
                                        : day < book.Day()       ? StatusType::LOCK
                                                                 : StatusType::INPROGRESS));
  return statuses;
}

// The set holds today's date rather than the index of the gift, and is empty once today's gift is
// taken.
void ShowFortnightDot(Realm& realm, Player& player) {
  std::set<std::int64_t> ready;
  for (const auto status : DayStatuses(realm, player))
    if (status == static_cast<int>(StatusType::CAN_COLLECT)) ready.insert(Today());
  realm.SetDot(player, NotifyOfType::ID_NOTIFY_EVENT_14_DAYS, ready);
}

// Serves both today's gift and a missed one; `needed` says which of them the request may ask for.
// The tests come before payment, so a senseless request changes nothing.
void TakeDay(Realm& realm, Player& player, std::int64_t day, StatusType needed, Reply& reply) {
  const auto config = realm.Setting("config_event");
  const auto statuses = DayStatuses(realm, player);
  auto& book = player.Its<Fortnight>();
  if (day < 0 || day >= Size(statuses) || statuses[day] != static_cast<int>(needed) ||
      book.Left(realm) == 0)
    throw Senseless();
  // Stays empty for today's gift, which is free. A missed day is paid for before it is marked as
  // taken, so if Pay throws, the day is still open.
  List<std::int64_t> paid;
  if (needed == StatusType::LOCK)
    paid = player.Pay({BonusModel::BONUS_GEM, config["feeReTick"][1].Int64()});
  book.taken.insert(day);
  const auto received = player.Receive(Numbers(config["bonus14day"][Int32(day)]));
  // The statuses are worked out anew here, after the insertion, so that the client sees the day as
  // DONE.
  reply.Add(ListCommonVector(
      {CommonVector(Joined(paid, received)), CommonVector(DayStatuses(realm, player))}));
  ShowFortnightDot(realm, player);
}

void AddFortnight(Realm& realm) {
  // Who is there from the start stands on the third day and has missed the second.
  for (auto& [name, player] : realm.players) player.Its<Fortnight>() = {Today() - 2, {0}};
  realm.On(
      IAction::EVENT_14_DAYS_STATUS, [&realm](Player& player, const CommonVector&, Reply& reply) {
        const auto& book = player.Its<Fortnight>();
        // The statuses begin at index 2, behind the seconds left and the current day.
        reply.Add(CommonVector(Joined({book.Left(realm), book.Day()}, DayStatuses(realm, player))));
      });
  realm.On(IAction::EVENT_14_DAYS_REWARD,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             TakeDay(realm, player, asked.aLong[0], StatusType::CAN_COLLECT, reply);
           });
  realm.On(IAction::EVENT_14_DAYS_RE_TICK,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             TakeDay(realm, player, asked.aLong[0], StatusType::LOCK, reply);
           });
}

// ---- Offline

struct Rest {
  std::int64_t taken = 0;  // when it was last; 0: never

  // Until something was collected for the first time, the rest is counted from `player.since`.
  static std::int64_t Since(Player& player) {
    const auto taken = player.Its<Rest>().taken;
    return taken > 0 ? taken : player.since;
  }
  static constexpr int kUsual = 8, kMore = 12;  // hours
  static std::int64_t MostHours(Player& player) {
    return player.Its<Packs>().Has(static_cast<int>(IAPTypeID::AFK_TIME)) ? kMore : kUsual;
  }
};

// Who has rested for the usual time finds an hourglass, too.
List<std::int64_t> Gathered(Realm& realm, Player& player) {
  constexpr int kMinute = 60;
  // Time beyond the limit is lost: after 30 hours a player without the pack is credited with 8,
  // one with it with 12.
  const auto seconds =
      std::min(Realm::Now() - Rest::Since(player), Rest::MostHours(player) * kHour);
  // A minute that has only begun does not count: 119 seconds give 1.
  const auto gain = GainOfRest(realm, player, seconds / kMinute);
  // The limit here is the usual 8 hours for holders of the pack as well; their longer time does
  // not delay the hourglass.
  return seconds < Rest::kUsual * kHour
             ? gain
             : Joined(gain, {BonusModel::BONUS_ITEM, Items::kHourglass, 1});
}

// The start of the rest stands for what has gathered, so the next rest is marked by another
// number.
void ShowRestDot(Realm& realm, Player& player) {
  std::set<std::int64_t> gathered;
  if (!Gathered(realm, player).empty()) gathered.insert(Rest::Since(player));
  realm.SetDot(player, NotifyOfType::ID_EVENT_AFK, gathered);
}

void AddOffline(Realm& realm) {
  // Who is there from the start comes back to something.
  for (auto& [name, player] : realm.players) player.Its<Rest>().taken = Realm::Now() - 2 * kHour;
  // Who plays is told when no more will gather.
  realm.EachMinute([&realm](Player& player) {
    // This stays true minute after minute until the player collects, which moves the start of the
    // rest.
    if (Realm::Now() >= Rest::Since(player) + Rest::MostHours(player) * kHour)
      ShowRestDot(realm, player);
  });
  realm.On(IAction::AFK_STATUS, [&realm](Player& player, const CommonVector&, Reply& reply) {
    // The start is told in milliseconds, the limit in hours.
    reply.Add(CommonVector(
        Joined({Rest::Since(player) * 1000, Rest::MostHours(player)}, Gathered(realm, player))));
  });
  realm.On(IAction::AFK_GET_BONUS, [&realm](Player& player, const CommonVector&, Reply& reply) {
    // What has gathered must be worked out before `taken` is set; the other way round the rest
    // would have lasted no time.
    reply.Add(CommonVector(player.Receive(Gathered(realm, player))));
    player.Its<Rest>().taken = Realm::Now();
    ShowRestDot(realm, player);
  });
}

// ---- Gold for gems

struct Exchanges {
  std::set<std::int64_t> taken;
};

// Looks at the first step alone. Whether a step costs anything is decided by its price when it is
// bought.
void ShowGoldDot(Realm& realm, Player& player) {
  constexpr int kFree = 0;
  std::set<std::int64_t> free;
  if (!player.OfToday<Exchanges>().taken.contains(kFree)) free.insert(Today());
  realm.SetDot(player, NotifyOfType::ID_NOTIFY_EVENT_BUY_GOLD, free);
}

void AddGold(Realm& realm) {
  realm.On(IAction::EVENT_BUY_GOLD_STATUS,
           [&realm](Player& player, const CommonVector&, Reply& reply) {
             CommonVector status({LeftOfDays()});
             // Behind the time left comes a 1 for a step already taken today and a 0 for one still
             // open.
             for (int step = 0; step < realm.Setting("config_daily")["goldBuy"].Size(); ++step)
               status.aLong.push_back(player.OfToday<Exchanges>().taken.contains(step));
             reply.Add(status);
           });
  realm.On(
      IAction::EVENT_BUY_GOLD, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
        const auto step = asked.aLong[0];
        const auto gold = Numbers(realm.Setting("config_daily")["goldBuy"]);
        auto& taken = player.OfToday<Exchanges>().taken;
        // The step comes from the request and is used as an index into both tables below, so its
        // range is tested first.
        if (step < 0 || step >= Size(gold) || taken.contains(step)) throw Senseless();
        const auto price = realm.Setting("config_daily")["gemFee"][Int32(step)].Int64();
        List<std::int64_t> paid;
        // A price of 0 skips the payment, and the reply then holds the gold alone.
        if (price > 0) paid = player.Pay({BonusModel::BONUS_GEM, price});
        taken.insert(step);
        reply.Add(CommonVector(Joined(paid, player.Receive({BonusModel::BONUS_GOLD, gold[step]}))));
        ShowGoldDot(realm, player);
      });
}

}  // namespace

// The players present from the start must be in the realm by now, as the parts added here give
// them their first records.
void AddEvents(Realm& realm) {
  // Asked for at each arrival in the town.
  realm.On(IAction::EVENT_OPENING, [&realm](Player& player, const CommonVector&, Reply& reply) {
    CommonVector open(
        {static_cast<int>(EventId::FIRST_PURCHASE), static_cast<int>(EventId::EVENT_MONTH)});
    if (player.Its<Fortnight>().Left(realm) > 0)
      open.aLong.push_back(static_cast<int>(EventId::LOGIN_14_DAYS));
    reply.Add(open);
    // Arrival is when the gifts of later days are handed out; the purchase itself brings just
    // those due on that day.
    GrantFirstGifts(realm, player);
  });
  realm.On(IAction::EVENT_FIRST_PURCHASE_STATUS,
           [&realm](Player& player, const CommonVector&, Reply& reply) {
             reply.Add(FirstPurchaseOf(realm, player));
           });
  realm.After(IAction::EVENT_BUY_PACK,
              [&realm](Player& player, const CommonVector&) { BeginFirstPurchase(realm, player); });
  realm.On(IAction::IAP_STATUS,
           [](Player&, const CommonVector&, Reply& reply) { reply.Add(Offers()); });
  AddFortnight(realm);
  AddOffline(realm);
  AddGold(realm);
  // A new day changes what is ready even if the player does nothing, so the dots are worked out
  // again.
  realm.EachDay([&realm](Player& player, const CommonVector&) {
    ShowFortnightDot(realm, player);
    ShowGoldDot(realm, player);
    ShowRestDot(realm, player);
  });
}
