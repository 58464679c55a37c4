/*
 * Answers the purchase of packs and the listing of those held until some moment. A purchase is
 * checked against TakenOf before the price is taken; then it is recorded, and the content is given
 * last. TakenOf reads the records that BuyPack writes, so both must sort packs with IsKept alike.
 */
#include "localserver/Packs.h"

#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

struct SoldToday {
  std::map<std::int64_t, std::int64_t> packs;  // by their id
};

bool IsKept(const Json& pack) { return pack["limit"].Int() == 1; }

// Each ruby is also a point of VIP experience.
void BuyPack(Realm& realm, Player& player, std::int64_t id, Reply& reply) {
  constexpr std::int64_t kForEver = 10 * 365 * kDay;
  const Json& pack = realm.Row("db_pack", {{"id", id}});
  if (TakenOf(player, pack) >= pack["limit"].Int64())
    throw Refusal("Bạn đã mua hết lượt", "អ្នកបានទិញអស់ចំនួនហើយ");
  const auto price = Numbers(pack["price"]), content = Numbers(pack["bonus"]);
  auto gained = player.Pay(price);
  // The last number of the price serves as the points, so a price has to end with its count:
  // {BONUS_RUBY, 50} brings 50.
  gained = Joined(gained, player.Receive({BonusModel::BONUS_VIP_EXP, price.back()}));

  auto& packs = player.Its<Packs>();
  ++packs.bought;
  ++player.OfToday<SoldToday>().packs[id];
  const auto time = pack["time"].Int64();
  if (IsKept(pack)) packs.ends[id] = Realm::Now() + (time > 0 ? time : kForEver);

  if (!content.empty()) return reply.Add(CommonVector(Joined(gained, player.Receive(content))));
  reply.Add(CommonVector({1}));
  realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE, CommonVector(gained));
}

}  // namespace

std::int64_t TakenOf(Player& player, const Json& pack) {
  const auto id = pack["id"].Int64();
  // Has becomes 0 or 1 here. Once the end has passed it is 0, and the pack can be bought again.
  return IsKept(pack) ? player.Its<Packs>().Has(id) : player.OfToday<SoldToday>().packs[id];
}

void AddPacks(Realm& realm) {
  realm.On(IAction::EVENT_BUY_PACK,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             BuyPack(realm, player, asked.aLong[0], reply);
           });
  realm.On(IAction::EVENT_LIST_PACK, [](Player& player, const CommonVector&, Reply& reply) {
    CommonVector packs;
    for (const auto& [pack, end] : player.Its<Packs>().ends)
      packs.aLong.insert(packs.aLong.end(), {pack, end - Realm::Now()});
    reply.Add(packs);
  });
}
