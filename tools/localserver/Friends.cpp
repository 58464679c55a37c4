/*
 * Answers the commands about friends: lists, search, requests, gifts and removal. Each player has
 * his own Friendships, and Gifts records to whom he has given today; a friendship is entered with
 * both players, a request or a gift with the one who receives it. AddFriends first fills the
 * veteran's lists, then registers one handler per command. Companions respond through delayed work
 * on the realm, and ShowDots passes on the sets of waiting requests and gifts after they change.
 */
#include <algorithm>
#include <set>

#include "localserver/Company.h"
#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

constexpr int kMostFriends = 50, kMostFound = 10;
// A kind of bonus and its amount, for one gift.
const List<std::int64_t> kGift{BonusModel::BONUS_GOLD, 500};

struct Friendships {
  std::set<std::int64_t> friends, requests;
  std::set<std::int64_t> gifts;  // whose wait
};
Friendships& Of(Player& player) { return player.Its<Friendships>(); }

// Kept apart from the gifts that wait, so fetching a gift does not allow its sender to give again
// that day.
struct Gifts {
  std::set<std::int64_t> receivers;
};
bool HasGivenTo(Player& player, std::int64_t id) {
  return player.OfToday<Gifts>().receivers.contains(id);
}

void ShowDots(Realm& realm, Player& player) {
  realm.SetDot(player, NotifyOfType::ID_NOTIFY_FRIEND_RECEIVE_ADD, Of(player).requests);
  realm.SetDot(player, NotifyOfType::ID_FRIEND_SEND_GIFT, Of(player).gifts);
}

void Befriend(Realm& realm, Player& one, Player& other) {
  // Runs once from each side, so both get the friend and a request in either direction is gone.
  // Befriending twice changes nothing, as these are sets.
  for (const auto& [player, friendOfIt] : {std::pair(&one, &other), std::pair(&other, &one)}) {
    Of(*player).requests.erase(friendOfIt->user.id);
    Of(*player).friends.insert(friendOfIt->user.id);
    ShowDots(realm, *player);
  }
}

void Give(Realm& realm, Player& from, Player& to) {
  from.OfToday<Gifts>().receivers.insert(to.user.id);
  Of(to).gifts.insert(from.user.id);
  ShowDots(realm, to);
}

// Answers whether there was anything to give. Companions return it.
bool SendGift(Realm& realm, Player& player, std::int64_t id) {
  // Give checks nothing itself; this is where friendship and the one gift a day are enforced.
  if (!Of(player).friends.contains(id) || HasGivenTo(player, id)) return false;
  Player& to = Person(realm, id);
  Give(realm, player, to);
  if (IsCompanion(to) && !HasGivenTo(to, player.user.id))
    realm.In(kSecondsToThink, [&realm, &player, &to] {
      // Asked again because the companion may have given during the wait. A second Give would put
      // the gift back even if the player had fetched it already.
      if (!HasGivenTo(to, player.user.id)) Give(realm, to, player);
    });
  return true;
}

PbListUser ListOf(Realm& realm, const Player& player, const std::set<std::int64_t>& ids) {
  PbListUser list;
  for (const auto id : ids) list.aUser.push_back(Seen(realm, Person(realm, id), player));
  return list;
}

// Strangers of whom that is true.
template <class Test>
PbListUser Strangers(Realm& realm, Player& player, Test test) {
  PbListUser list;
  // Takes the first matches in the order of the accounts; once ten are found, the rest are passed
  // over.
  for (const auto& [account, other] : realm.players)
    if (&other != &player && !other.user.name.empty() &&
        !Of(player).friends.contains(other.user.id) && test(other.user) &&
        Size(list.aUser) < kMostFound)
      list.aUser.push_back(Seen(realm, other, player));
  return list;
}

void CheckRoom(Player& player) {
  // With 49 friends there is room for one more; with 50 this throws.
  if (Size(Of(player).friends) >= kMostFriends)
    throw Refusal("Danh sách bạn bè đã đầy", "បញ្ជីមិត្តពេញហើយ");
}

void AskToBeFriends(Realm& realm, Player& player, Player& other) {
  if (&other == &player || Of(player).friends.contains(other.user.id)) throw Senseless();
  CheckRoom(player);
  // Companions get the request too; Befriend removes it once they have thought.
  Of(other).requests.insert(player.user.id);
  ShowDots(realm, other);
  if (IsCompanion(other))
    realm.In(kSecondsToThink, [&realm, &player, &other] {
      Befriend(realm, player, other);
      realm.Tell(player, IAction::FRIEND_NEW, Seen(realm, other, player));
    });
}

// Pairs of a user, and whether to accept them.
CommonVector AnswerRequests(Realm& realm, Player& player, const List<std::int64_t>& answers) {
  // With 7, 1, 9, 0 the request of 7 is accepted and that of 9 declined. If a pair throws, those
  // before it stay in effect.
  for (int i = 0; i < Size(answers); i += 2) {
    Player& other = Person(realm, answers[i]);
    if (answers[i + 1] == 0) {
      Of(player).requests.erase(answers[i]);
      continue;
    }
    // Comes before the check for a request: Befriend has erased it by then, and a late answer
    // would throw.
    if (Of(player).friends.contains(answers[i])) continue;  // was asked in turn meanwhile
    if (!Of(player).requests.contains(answers[i])) throw Senseless();
    // Asked for each acceptance, since each adds a friend: with 49, the first fits and the second
    // is refused.
    CheckRoom(player);
    Befriend(realm, player, other);
    realm.Tell(other, IAction::FRIEND_NEW, Seen(realm, player, other));
  }
  // Declined requests do not pass through Befriend, so their dots are brought up to date here.
  ShowDots(realm, player);
  return CommonVector(answers);
}

// Friends there and away, gifts and requests that wait.
void Introduce(Realm& realm, Player& player) {
  const auto companion = [&realm](int number) -> Player& {
    // The first account has no number: 1 is "companion", 2 is "companion2". A missing account
    // makes at() throw, so they must exist before AddFriends is called.
    return realm.players.at("companion" + (number > 1 ? Decimal(number) : ""));
  };
  for (const int number : {1, 2, 3, 4, 5, 8}) Befriend(realm, player, companion(number));
  // Counts as these companions' gift for today, so they return none if the player gives to them
  // the same day.
  for (const int number : {1, 2, 8}) Give(realm, companion(number), player);
  for (const int number : {10, 11}) Of(player).requests.insert(companion(number).user.id);
  ShowDots(realm, player);
}

}  // namespace

void AddFriends(Realm& realm) {
  Introduce(realm, realm.players.at("veteran"));

  // Wraps a function that returns its answer into a handler that adds it to the reply. If the
  // function throws, nothing is added.
  const auto on = [&realm](int id, auto answer) {
    realm.On(id, [&realm, answer](Player& player, const CommonVector& asked, Reply& reply) {
      reply.Add(answer(realm, player, asked));
    });
  };
  on(IAction::FRIEND_STATUS, [](Realm&, Player& player, const CommonVector&) {
    const auto& its = Of(player);
    // The first list opens with the limit on friends, followed by the friends who had a gift
    // today; the second tells whose gifts wait.
    CommonVector given({kMostFriends});
    for (const auto id : its.friends)
      if (HasGivenTo(player, id)) given.aLong.push_back(id);
    return ListCommonVector({given, CommonVector({its.gifts.begin(), its.gifts.end()})});
  });
  on(IAction::FRIEND_LIST, [](Realm& realm, Player& player, const CommonVector&) {
    return ListOf(realm, player, Of(player).friends);
  });
  on(IAction::FRIEND_LIST_REQ, [](Realm& realm, Player& player, const CommonVector&) {
    return ListOf(realm, player, Of(player).requests);
  });
  on(IAction::FRIEND_RECOMMEND, [](Realm& realm, Player& player, const CommonVector&) {
    return Strangers(realm, player, [&player](const PbUser& other) {
      return !Of(player).requests.contains(other.id);
    });
  });
  on(IAction::FRIEND_FIND, [](Realm& realm, Player& player, const CommonVector& asked) {
    const std::string text = Upper(Trim(asked.aString[0]));
    return Strangers(realm, player, [&text](const PbUser& other) {
      // An id must match in full, a name in part and in either case. A blank text is found in
      // every name, which gives the first ten strangers.
      return Decimal(other.id) == text || Upper(other.name).find(text) != std::string::npos;
    });
  });
  on(IAction::FRIEND_CHECK_ONGLINE, [](Realm& realm, Player&, const CommonVector& asked) {
    CommonVector online;
    // One answer for each id, in the order asked.
    for (const auto id : asked.aLong) online.aLong.push_back(IsOnline(Person(realm, id)));
    return online;
  });

  on(IAction::FRIEND_SEND_REQUEST, [](Realm& realm, Player& player, const CommonVector& asked) {
    AskToBeFriends(realm, player, Person(realm, asked.aLong[0]));
    return asked;
  });
  on(IAction::FRIEND_RESPONES_APPLY, [](Realm& realm, Player& player, const CommonVector& asked) {
    return AnswerRequests(realm, player, asked.aLong);
  });
  on(IAction::FRIEND_DELETE, [](Realm& realm, Player& player, const CommonVector& asked) {
    Player& other = Person(realm, asked.aLong[0]);
    if (Of(player).friends.erase(other.user.id) == 0) throw Senseless();
    // Ends it on both sides. Today's receivers stay as they are, so befriending again does not
    // allow a second gift that day.
    Of(other).friends.erase(player.user.id);
    Of(player).gifts.erase(other.user.id);
    return asked;
  });

  on(IAction::FRIEND_SEND_REWARD, [](Realm& realm, Player& player, const CommonVector& asked) {
    if (!SendGift(realm, player, asked.aLong[0])) throw Senseless();
    return asked;
  });
  on(IAction::FRIEND_GET_BONUS, [](Realm& realm, Player& player, const CommonVector& asked) {
    // Checks and takes in one step, before the payment, so a gift is paid out once.
    if (Of(player).gifts.erase(asked.aLong[0]) == 0) throw Senseless();
    ShowDots(realm, player);
    return CommonVector(player.Receive(kGift));
  });
  on(IAction::FRIEND_QUICK_GIFT, [](Realm& realm, Player& player, const CommonVector&) {
    auto& its = Of(player);
    // SendGift leaves this set of friends alone, which the loop over it relies on.
    for (const auto id : its.friends)
      if (SendGift(realm, player, id))
        realm.Did(player, IAction::FRIEND_SEND_REWARD, CommonVector({id}));
    // Empties the waiting gifts and counts them in one step; with three waiting, kGift is received
    // times 3.
    const int count = Size(std::exchange(its.gifts, {}));
    ShowDots(realm, player);
    return CommonVector(count > 0 ? player.Receive(kGift, count) : List<std::int64_t>());
  });
}
