/*
 * Runs two numbered lotteries, whose draws end every 600 seconds, and a mini lottery that is
 * settled at once. Lucky numbers are not stored: they are computed again from a generator seeded
 * by draw and mode, so the history and the paid prize agree. A player's numbers lie in
 * TicketsHeld, put there by KeepNumbers after a purchase or by Upcoming when the item is looked
 * at. A draw shows its result and can be collected once EndDraws has marked it over, so the entry
 * points that list draws or add missing numbers call EndDraws first.
 */
#include <algorithm>

#include "localserver/Items.h"
#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"
#include "proto/ShopMessages.h"

namespace {

constexpr std::int64_t kPause = 600;  // seconds from draw to draw

// With numbered tickets.
struct Lottery {
  // The mode is the key of a player's draws and part of the seed; changing it would orphan stored
  // tickets and change past results.
  std::int64_t mode, item;
  // Exclusive: an end of 1'000'000 allows 0 to 999'999.
  int end;  // of the numbers
};
// The order matters: HistoryOf applies the rule of last digits to the first entry and that of the
// nearest number to the other.
constexpr Lottery kLotteries[] = {{7, Items::kNormalTicket, 1'000'000},
                                  {9, Items::kSpecialTicket, 1001}};

// Finds a lottery by mode or by item, as the member pointer says. A value that fits neither
// throws, so callers may use the result unchecked.
const Lottery& LotteryWhere(std::int64_t Lottery::*field, std::int64_t value) {
  const auto* found = std::ranges::find(kLotteries, value, field);
  if (found == std::end(kLotteries)) throw Senseless();
  return *found;
}

// The tickets that a player has in a draw, by the draw's id, which is also its time.
struct LotteryDraw {
  // One number for each ticket, in the order they came; equal numbers stay separate tickets.
  List<std::int32_t> numbers;
  bool isOver = false, isCollected = false;
};
struct TicketsHeld {
  // The inner map is sorted by draw id, which History relies on. Looking up with [] creates empty
  // draws, so readers skip those without numbers.
  std::map<std::int64_t, std::map<std::int64_t, LotteryDraw>> draws;  // by lottery
};

// From second 1200 to 1799 this is 3, and draw 3 takes place at 1800. At 1800 itself it is already
// 4, which makes draw 3 count as over.
std::int64_t NextDraw() { return Realm::Now() / kPause + 1; }

// Each call starts the same sequence again for the same draw. The factor 16 keeps the lotteries
// apart: draw 100 gives the seeds 1607 and 1609.
std::mt19937 DiceOf(const Lottery& lottery, std::int64_t draw) {
  return std::mt19937(static_cast<std::uint32_t>(draw * 16 + lottery.mode));
}
// Takes the first number of the sequence. PrizeOfNearest does the same before it draws the others,
// so both see one lucky number.
int LuckyNumber(const Lottery& lottery, std::int64_t draw) {
  auto dice = DiceOf(lottery, draw);
  return NumberBelow(lottery.end, dice);
}

// The prize for last digits that are the same: 1 for all six, 0 for none.
int PrizeOfDigits(int number, int lucky) {
  constexpr int kDigits = 6;
  int same = 0;
  // Compares from the last digit on and stops at the first difference. 123456 against 993456 has
  // four digits the same, so the prize is 6 - 4 + 1 = 3. Missing leading digits count as zeros.
  for (; same < kDigits && number % 10 == lucky % 10; ++same) {
    number /= 10;
    lucky /= 10;
  }
  return same == 0 ? 0 : kDigits - same + 1;
}

// Whoever is nearest wins, and a dozen others play as well.
int PrizeOfNearest(const Lottery& lottery, std::int64_t draw, int number) {
  constexpr int kOthers = 12;
  // The others come from the same seeded sequence, after the lucky number, so a ticket gets the
  // same result however often it is looked up.
  auto dice = DiceOf(lottery, draw);
  const int lucky = NumberBelow(lottery.end, dice);
  // A tie is won by the player: with 500 as the lucky number, 490 still wins against another's 510
  // but loses to 505. Each ticket is compared with the others alone, not with the player's further
  // tickets.
  for (int i = 0; i < kOthers; ++i)
    if (std::abs(NumberBelow(lottery.end, dice) - lucky) < std::abs(number - lucky)) return 0;
  return 1;
}

// Serves both the list that is shown and CollectPrize, so what is paid is what was shown.
PbLotteryHistory HistoryOf(Realm& realm, const Lottery& lottery, std::int64_t id,
                           const LotteryDraw& draw) {
  PbLotteryHistory history;
  history.eventId = Int32(id);
  history.type = Int32(lottery.mode);
  history.number = draw.numbers;
  // In milliseconds: draw 3 gives 1'800'000.
  history.time = id * kPause * 1000;
  history.status = static_cast<int>(StatusType::INPROGRESS);
  // Leaving here keeps the lucky number out of the reply while the draw is still open.
  if (!draw.isOver) return history;
  history.luckyNum = LuckyNumber(lottery, id);
  // Two values are used, the kind and the amount. An amount of 800 becomes 800 >> 2 = 200 for the
  // third prize.
  const auto first = Numbers(realm.Setting("config_lottery")["bonusNormal"]);
  for (const int number : draw.numbers) {
    const int prize = lottery.mode == kLotteries[0].mode ? PrizeOfDigits(number, history.luckyNum)
                                                         : PrizeOfNearest(lottery, id, number);
    // Losing tickets add a 0, so that results and numbers stay side by side.
    history.listResult.push_back(prize);
    // Half as much for each prize below the first.
    if (prize > 0) history.bonus = Joined(history.bonus, {first[0], first[1] >> (prize - 1)});
  }
  history.status = static_cast<int>(history.bonus.empty() ? StatusType::LOCK
                                    : draw.isCollected    ? StatusType::DONE
                                                          : StatusType::CAN_COLLECT);
  return history;
}

// Each ticket has a number: who was given one has it drawn when he looks at it.
LotteryDraw& Upcoming(Player& player, const Lottery& lottery) {
  // Needs EndDraws to have run: tickets of a past draw that are still in the bag would be given
  // numbers in the next one.
  LotteryDraw& draw = player.Its<TicketsHeld>().draws[lottery.mode][NextDraw()];
  // Adds numbers until there are as many as tickets: with three tickets and one number it draws
  // two more. Numbers chosen at purchase are kept.
  while (player.Has({BonusModel::BONUS_ITEM, lottery.item, Size(draw.numbers) + 1})) {
    draw.numbers.push_back(NumberBelow(lottery.end));
  }
  return draw;
}

// Tickets whose draw is over are gone.
void EndDraws(Realm& realm, Player& player) {
  for (const Lottery& lottery : kLotteries)
    for (auto& [id, draw] : player.Its<TicketsHeld>().draws[lottery.mode]) {
      // A draw is handled once, so the timer, the login and the requests may all call this in any
      // order.
      if (draw.isOver || id >= NextDraw()) continue;
      draw.isOver = true;
      if (draw.numbers.empty()) continue;
      // Takes as many tickets as there are numbers. Tickets that have none yet stay for a later
      // draw.
      const auto gone = player.Pay({BonusModel::BONUS_ITEM, lottery.item, Size(draw.numbers)});
      realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE, CommonVector(gone));
    }
}

// The request holds the chosen numbers behind its first three values; how many there are and their
// range is the concern of CheckNumbers in the market code.
void KeepNumbers(Realm& realm, Player& player, const List<std::int64_t>& bought) {
  constexpr int kFirstNumber = 3;  // behind market, article and count
  // Other goods come without numbers, and there is nothing to keep for them.
  if (Size(bought) <= kFirstNumber) return;
  const Json& article = realm.Row("db_market_detail", {{"marketId", bought[0]}, {"id", bought[1]}});
  const Lottery& lottery = LotteryWhere(&Lottery::item, article["item"][1].Int64());
  LotteryDraw& draw = player.Its<TicketsHeld>().draws[lottery.mode][NextDraw()];
  for (int i = kFirstNumber; i < Size(bought); ++i) draw.numbers.push_back(Int32(bought[i]));
  // The time left to the draw: at second 1250 it is 600 - 50 = 550. Realm and player are held by
  // reference and must outlive the timer. Several purchases set several timers, of which the later
  // ones find the draw already over.
  realm.In(static_cast<double>(kPause - Realm::Now() % kPause),
           [&realm, &player] { EndDraws(realm, player); });
}

PbListLotteryHistory History(Realm& realm, Player& player, const Lottery& lottery) {
  // Comes first, so that a draw whose time has passed is listed with its result.
  EndDraws(realm, player);
  PbListLotteryHistory history;
  for (const auto& [id, draw] : player.Its<TicketsHeld>().draws[lottery.mode])
    if (!draw.numbers.empty()) history.aLottery.push_back(HistoryOf(realm, lottery, id, draw));
  std::ranges::reverse(history.aLottery);  // the last one first
  return history;
}

void CollectPrize(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const Lottery& lottery = LotteryWhere(&Lottery::mode, asked.aLong[0]);
  auto& draws = player.Its<TicketsHeld>().draws[lottery.mode];
  // Uses find, as [] would create a draw for whatever id the client sends.
  const auto draw = draws.find(asked.aLong[1]);
  if (draw == draws.end()) throw Senseless();
  // The prize is computed anew from the stored numbers; the client names just the lottery and the
  // draw.
  const auto history = HistoryOf(realm, lottery, draw->first, draw->second);
  if (history.status != static_cast<int>(StatusType::CAN_COLLECT))
    throw Refusal("Không có gì để nhận", "មិនមានអ្វីត្រូវទទួលទេ");
  // From now on HistoryOf reports DONE, so a second request is refused.
  draw->second.isCollected = true;
  reply.Add(CommonVector(player.Receive(history.bonus)));
}

// Mini tickets are drawn at once: ten numbers of 0 to 80.
void UseMiniTickets(Realm& realm, Player& player, const ListCommonVector& tickets, Reply& reply) {
  constexpr int kLucky = 10, kEnd = 81;
  // All tickets are checked before the first is paid for, so a bad request costs nothing.
  if (tickets.aVector.empty()) throw Senseless();
  for (const auto& ticket : tickets.aVector)
    if (ticket.aLong.empty() || Size(ticket.aLong) > Rules::kMostMiniNumbers) throw Senseless();
  PbListMiniLotte result;
  result.allBonus =
      player.Pay({BonusModel::BONUS_ITEM, Items::kMiniTicket, 1}, Size(tickets.aVector));
  // Numbers that are already there are drawn again, which leaves ten different ones.
  while (Size(result.luckyNum) < kLucky)
    if (const int number = NumberBelow(kEnd); !std::ranges::count(result.luckyNum, number))
      result.luckyNum.push_back(number);
  for (const auto& ticket : tickets.aVector) {
    PbMiniLotte& drawn = result.aLotte.emplace_back();
    for (const auto number : ticket.aLong) drawn.numChoose.push_back(Int32(number));
    // One that was chosen twice is hit once.
    const int hits = static_cast<int>(std::ranges::count_if(
        result.luckyNum, [&](int lucky) { return std::ranges::count(ticket.aLong, lucky) > 0; }));
    // A losing ticket stays in the list, with its choice but without a prize.
    if (hits == 0) continue;
    const int count = Size(ticket.aLong);
    // Five chosen and three hit give prize 5 - 3 + 1 = 3; all hit give prize 1.
    drawn.prizeIndex = count - hits + 1;
    // The table depends on how many numbers were chosen, as in "bonusMini5", and its rows on the
    // hits, the first row being for one hit.
    const auto prizes = realm.Setting("config_lottery")["bonusMini" + std::to_string(count)];
    const auto prize = Numbers(prizes[hits - 1]);
    drawn.bonus = {prize.begin(), prize.end()};
    result.allBonus = Joined(result.allBonus, player.Receive(prize));
  }
  reply.Add(result);
}

}  // namespace

void AddLotteries(Realm& realm) {
  realm.After(IAction::MARKET_BUY, [&realm](Player& player, const CommonVector& asked) {
    KeepNumbers(realm, player, asked.aLong);
  });
  // Catches up on draws that ended before the player came back.
  realm.After(IAction::LOGIN_GAME,
              [&realm](Player& player, const CommonVector&) { EndDraws(realm, player); });
  realm.On(IAction::LOTTERY_HISTORY,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             reply.Add(History(realm, player, LotteryWhere(&Lottery::mode, asked.aLong[0])));
           });
  realm.On(IAction::LOTTERY_RECEIVE, CollectPrize);
  realm.On(IAction::LOTTERY_MINI_USE, [&realm](Player& player, const LocalServer::Request& request,
                                               Reply& reply) {
    UseMiniTickets(realm, player,
                   PbMethodSerializer::Deserialize<ListCommonVector>(request.payload.value_or("")),
                   reply);
  });
  realm.On(IAction::ITEM_INFO, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    EndDraws(realm, player);
    // The reference points into the player's own map, so it holds until the reply is made.
    const auto& numbers = Upcoming(player, LotteryWhere(&Lottery::item, asked.aLong[0])).numbers;
    reply.Add(CommonVector(List<std::int64_t>(numbers.begin(), numbers.end())));
  });
}
