/*
 * Sells the articles of the market tables and remembers what each player bought. The counts lie on
 * a Shelf for each player and market and hold for one period. ShelfOf empties a shelf whose period
 * has passed, so counts must be reached through it. Status reports what is left, Buy makes its
 * checks before it takes the payment, and a paid refresh clears the counts early. IsInVain is
 * asked in all three, so that they agree on goods the player can't use again.
 */
#include <algorithm>
#include <array>

#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

// What a player has bought in a market since its goods were fresh.
struct Shelf {
  // The number of a stretch of four hours or of a day, depending on the market.
  std::int64_t period = 0;
  // Articles that were not bought have no entry.
  std::map<std::int64_t, std::int64_t> sold;  // by the article's id
};
struct Purchases {
  std::map<std::int64_t, Shelf> shelves;  // by the market's id
};

// Of a market where fresh goods can be paid for; the others have them each day.
bool IsRefreshed(const Json& market) { return market["priceReset"][0].Int() > 0; }
// Stretches follow the clock and not the time of a purchase: goods bought a minute before the
// change are fresh a minute later.
constexpr std::int64_t kPeriod = 4 * kHour;

// A market that is not enabled does not match, even if its id is right.
const Json& Open(Realm& realm, std::int64_t id) {
  return realm.Row("db_market", {{"id", id}, {"enable", 1}});
}

Shelf& ShelfOf(Player& player, const Json& market) {
  Shelf& shelf = player.Its<Purchases>().shelves[market["id"].Int64()];
  const auto period = IsRefreshed(market) ? Realm::Now() / kPeriod : Today();
  // No timer is needed: the first look in a new period finds another number and starts with empty
  // counts.
  if (shelf.period != period) shelf = {period, {}};
  return shelf;
}

// How many are left; -1: without end.
std::int64_t Left(const Shelf& shelf, const Json& article) {
  const auto stock = article["stock"].Int64();
  const auto sold = shelf.sold.find(article["id"].Int64());
  // A stock of 5 with 2 sold leaves 3. A negative stock is handed back as it is, whatever was
  // sold.
  return stock < 0 || sold == shelf.sold.end() ? stock : stock - sold->second;
}

// A hero, a skin or a pet that is there already would be paid for in vain, and so would its pieces.
bool IsInVain(const Player& player, const List<std::int64_t>& goods) {
  // Pieces name their type and then the pet, so the question is turned into one for the whole pet.
  if (goods[0] == BonusModel::BONUS_SHARD && ShardType(goods[1]) == ShardType::PET_SHARD)
    return player.Has({BonusModel::BONUS_PET, static_cast<int>(PetType::ANIMAL), goods[2]});
  // The kinds that are of use just once. Other goods may be bought again however many the player
  // has.
  constexpr std::array kOnce{BonusModel::BONUS_HERO, BonusModel::BONUS_AVATAR,
                             BonusModel::BONUS_SKIN, BonusModel::BONUS_PET};
  return std::ranges::count(kOnce, goods[0]) > 0 && player.Has(goods);
}

ListCommonVector Status(Realm& realm, Player& player, const Json& market) {
  const auto id = market["id"].Int64();
  List<Json> articles;
  for (const Json& article : realm.Rows("db_market_detail"))
    if (article["marketId"].Int64() == id && article["show"].Int() == 1)
      articles.push_back(article);
  // Articles with an equal itemOrder keep the order of the table.
  std::ranges::stable_sort(articles, {}, [](const Json& row) { return row["itemOrder"].Int(); });
  CommonVector left;
  for (const Json& article : articles) {
    left.aLong.push_back(article["id"].Int64());
    // Goods that are there already show as sold out, which fits the refusal in Buy.
    left.aLong.push_back(
        IsInVain(player, Numbers(article["item"])) ? 0 : Left(ShelfOf(player, market), article));
  }
  // Seconds until the goods change: 14'000 seconds into a stretch of 14'400 leave 400. -1 tells
  // that this market can't be refreshed for a fee.
  return ListCommonVector(
      {CommonVector({id, IsRefreshed(market) ? kPeriod - Realm::Now() % kPeriod : -1}), left});
}

// Normal and special tickets come with a number each.
void CheckNumbers(Realm& realm, const List<std::int64_t>& goods, const List<std::int64_t>& asked) {
  // Stays -1 for goods that take no numbers.
  std::int64_t most = -1;
  if (goods[0] == BonusModel::BONUS_ITEM) {
    const auto type = ItemType{realm.Row("db_item", {{"id", goods[1]}})["type"].Int()};
    if (type == ItemType::LOTTE_NORMAL) most = 999'999;
    if (type == ItemType::LOTTE_SPECIAL) most = Rules::kHighestSpecialNumber;
  }
  // Needs at least three values in the request; Buy has made sure of that.
  const List<std::int64_t> numbers(asked.begin() + 3, asked.end());
  // Two tickets need exactly two numbers, and other goods none. KeepNumbers of the lotteries takes
  // extra values for ticket numbers, so they must not slip through here.
  if (Size(numbers) != (most < 0 ? 0 : asked[2])) throw Senseless();
  for (const auto number : numbers)
    if (number < 0 || number > most) throw Senseless();
}

// Whether fresh goods are more than what is there.
bool IsWorthRefreshing(Realm& realm, const Player& player, const Json& market, const Shelf& shelf) {
  // An entry means that at least one was bought. It counts if the stock is limited and the article
  // would still be of use; otherwise the fee would bring nothing.
  return std::ranges::any_of(shelf.sold, [&](const auto& sold) {
    const Json& article =
        realm.Row("db_market_detail", {{"marketId", market["id"].Int64()}, {"id", sold.first}});
    return article["stock"].Int64() >= 0 && !IsInVain(player, Numbers(article["item"]));
  });
}

CommonVector Buy(Realm& realm, Player& player, const List<std::int64_t>& asked) {
  constexpr int kLevel = 1;
  // The size comes first, as the count is read from the third value. The upper bound also keeps
  // the price times the count within reach.
  if (Size(asked) < 3 || asked[2] < 1 || asked[2] > Rules::kMostBought) throw Senseless();
  const auto count = asked[2];
  const Json& market = Open(realm, asked[0]);
  // Asking for show = 1 keeps hidden articles from being bought by their id.
  const Json& article =
      realm.Row("db_market_detail", {{"marketId", asked[0]}, {"id", asked[1]}, {"show", 1}});
  const auto goods = Numbers(article["item"]);
  CheckNumbers(realm, goods, asked);
  if (article["require"][0].Int() == kLevel && player.user.level < article["require"][1].Int())
    throw Refusal("Cấp của bạn chưa đủ", "កម្រិតរបស់អ្នកមិនទាន់គ្រប់ទេ");
  if (IsInVain(player, goods)) throw Refusal("Bạn đã có rồi", "អ្នកមានវារួចហើយ");
  Shelf& shelf = ShelfOf(player, market);
  // -1 passes for any count. With 3 left, a count of 4 is refused as a whole and not cut down.
  if (const auto left = Left(shelf, article); left >= 0 && left < count)
    throw Refusal("Đã hết lượt mua", "អស់ចំនួនទិញហើយ");
  const auto cost = player.Pay(Numbers(article["price"]), count);
  // Counted after the payment, so an attempt that fails there would not use up the stock.
  shelf.sold[asked[1]] += count;
  return CommonVector(Joined(cost, player.Receive(goods, count)));
}

}  // namespace

void AddMarkets(Realm& realm) {
  // One hero is left for him to buy.
  constexpr int kHeroOnSale = 7;
  // The player must exist by now and have his heroes, or there is nothing to take away.
  auto& veteran = realm.players.at("veteran");
  std::erase_if(veteran.data.aHero, [](const PbHero& hero) { return hero.heroId == kHeroOnSale; });
  // The hero's avatar goes too, so that no trace of him is left in the list of avatars.
  std::erase(veteran.avatars[AvatarType::HERO], kHeroOnSale);

  realm.On(IAction::MARKET_STATUS,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             reply.Add(Status(realm, player, Open(realm, asked.aLong[0])));
           });
  realm.On(IAction::MARKET_BUY, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    reply.Add(Buy(realm, player, asked.aLong));
  });
  // The client waits for the fresh goods without asking.
  realm.On(IAction::MARKET_REFRESH,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const Json& market = Open(realm, asked.aLong[0]);
             // Markets that change by the day have no price for it.
             if (!IsRefreshed(market)) throw Senseless();
             Shelf& shelf = ShelfOf(player, market);
             // Asked before the fee is taken.
             if (!IsWorthRefreshing(realm, player, market, shelf))
               throw Refusal("Hàng vẫn còn đủ", "ទំនិញនៅគ្រប់ចំនួន");
             reply.Add(CommonVector(player.Pay(Numbers(market["priceReset"]))));
             // The period stays, so the paid goods last until the stretch ends and not for four
             // full hours.
             shelf.sold.clear();
             realm.Tell(player, IAction::MARKET_STATUS, Status(realm, player, market));
           });
}
