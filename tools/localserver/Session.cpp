#include <algorithm>

#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Numbers.h"
#include "localserver/Bag.h"
#include "localserver/Battle.h"
#include "localserver/Rankings.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

// Slots of the bag and their prices; the player's settings; the number of channels.
ListCommonVector GameConfig(const Player& player) {
  constexpr int kArenaStar = 5;
  const auto limits = Joined(Joined(kMostSlots, {kArenaStar}), SlotPrices());
  return ListCommonVector({CommonVector(limits), CommonVector(player.settings), CommonVector(),
                           CommonVector({kChannels})});
}

// The built-in values of a battle, but for the pauses between potions and between looks at offline
// rewards (100 s), and how many items may be used at once.
CommonVector BattleConfig() {
  constexpr int kPotions = 100 * kPotionPause, kItems = 100 * kMostUsed;
  return CommonVector({100, 90,  15, 500,  200,  30,       0,  40, 50, 30,   30,     20, 200,
                       50,  200, 50, 2000, 2000, kPotions, 10, 30, 2,  6000, kItems, 0});
}

PbLoginGame Login(Realm& realm, const Player& player) {
  PbLoginGame login;
  login.session = player.gameSession;
  login.user = Make<PbUser>(player.user);
  login.user->rank = RankOf(realm, player);
  login.season = static_cast<int>(Realm::SeasonAt(Realm::Now()));
  return login;
}

CommonVector Dots(const Player& player) {
  CommonVector dots;
  for (const auto& [dot, waiting] : player.dots)
    if (!waiting.empty()) dots.aLong.push_back(static_cast<int>(dot));
  return dots;
}

}  // namespace

void AddSession(Realm& realm) {
  realm.On(IAction::LOGIN_GAME, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    player.language = asked.aString[3];
    reply.Add(IAction::GAME_CONFIG, GameConfig(player));
    reply.Add(IAction::BATTLE_CONFIG, BattleConfig());
    reply.Add(Login(realm, player));
    // The dots go out as one list, when all that follows a login is done.
    player.isHere = false;
    realm.server.After(0, [&realm, &player] {
      player.isHere = true;
      const auto dots = Dots(player);
      if (!dots.aLong.empty()) realm.Tell(player, IAction::NOTIFY_STATUS, dots);
    });
  });
  // What is new was told by itself; a list would bring back what was looked at.
  realm.On(IAction::NOTIFY_STATUS,
           [](Player&, const CommonVector&, Reply& reply) { reply.Add(CommonVector()); });
  realm.On(IAction::CREATE_NAME, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    const std::string& name = asked.aString[0];
    const int hero = Int32(asked.aLong[0]);
    const auto heroes = Numbers(realm.Setting("config_user")["heroStart"]);
    if (!player.user.name.empty() || std::ranges::count(heroes, hero) == 0) throw Senseless();
    CheckName(realm, name, Rules::kShortestFirstName, Rules::kLongestFirstName);
    player.user.name = name;
    player.user.avatar[1] = player.user.avatar[2] = player.data.aHero[0].heroId = hero;
    player.avatars[AvatarType::HERO] = {hero};
    player.UpdatePoint();
    reply.Add(Login(realm, player));
  });
  realm.On(IAction::USER_DATA_INFO,
           [](Player& player, const CommonVector&, Reply& reply) { reply.Add(player.data); });
  // A client whose clock goes ahead asks before the day begins here.
  realm.On(IAction::UPDATE_NEXT_DAY, [&realm](Player& player, const CommonVector&, Reply& reply) {
    constexpr int kAhead = 60;  // seconds
    const auto season = Realm::SeasonAt(Realm::Now() + kAhead);
    reply.Add(ListCommonVector({CommonVector({static_cast<int>(season)}), CommonVector()}));
    if (LeftOfDays() > kAhead) return;
    reply.SetPending();
    realm.In(static_cast<double>(LeftOfDays()),
             [&realm, &player] { realm.Did(player, IAction::UPDATE_NEXT_DAY); });
  });
  realm.On(IAction::LOGOUT, [](Player& player, const CommonVector&, Reply& reply) {
    player.isHere = false;
    reply.Add(CommonVector());
  });
  realm.On(IAction::PING_IDLE, [](Player&, const CommonVector&, Reply&) {});
  realm.On(IAction::HELP_VALUE, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    const auto file = realm.folders.assets + "/_QVEX/_Pack/Languages/Help.json";
    const auto texts = Json::Parse(ReadFile(file).value_or("{}"));
    const std::string& key = asked.aString[0];
    const Phrase text{texts["Vietnamese"][key].Text(), texts["Central Khmer"][key].Text()};
    if (text.vietnamese.empty()) throw Senseless();
    reply.Add(CommonVector({}, {key, text.For(player)}));
  });
}
