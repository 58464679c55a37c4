// The beast of each clan, open for half of every hour.
#include <algorithm>
#include <cmath>

#include "localserver/Battle.h"
#include "localserver/Clans.h"
#include "localserver/Company.h"
#include "localserver/Items.h"
#include "localserver/Mail.h"
#include "model/BonusModel.h"
#include "net/IAction.h"
#include "proto/ArenaMessages.h"

namespace {

constexpr int kOpenFor = kHour / 2, kStatusOpen = 1, kStatusClosed = 2;
constexpr int kBeast = 20;

struct Attacks {
  std::int64_t hour = 0;  // in which they were made
  int number = 0;
  double damage = 0;  // the part of the beast's health that is gone
};

bool IsBeastAwake() { return Realm::Now() % kHour < kOpenFor; }

Attacks& AttacksOf(Player& player) {
  auto& attacks = player.Its<Attacks>();
  const auto hour = Realm::Now() / kHour;
  if (attacks.hour != hour) attacks = {hour};
  return attacks;
}

ListCommonVector BeastStatus(Realm& realm, Player& player, const Clan& clan) {
  const auto terms = realm.Setting("config_clan");
  const int most = terms["maxNumAtk"].Int();
  return ListCommonVector(
      {CommonVector({IsBeastAwake() ? kStatusOpen : kStatusClosed, most - AttacksOf(player).number,
                     most, terms["maxMemberAttack"].Int()}),
       clan.callers});
}

// One companion after another steps up.
void CallBeast(const std::shared_ptr<Clans>& clans, int clanId, int slot) {
  constexpr double kPause = 4;
  clans->realm.In(kPause, [clans, clanId, slot] {
    Clan* clan = clans->Find(clanId);
    if (!clan || !IsBeastAwake() || slot >= Size(clan->callers)) return;
    const auto members = clans->MembersOf(*clan);
    if (slot + 1 >= Size(members)) return;
    clan->callers[slot] = members[slot + 1]->user.id;
    for (const Player* member : members)
      clans->realm.Tell(*member, IAction::CLAN_BOSS_ACTIVE, CommonVector(clan->callers));
    CallBeast(clans, clanId, slot + 1);
  });
}

void TurnBeasts(const std::shared_ptr<Clans>& clans) {
  for (auto& [id, clan] : clans->all) {
    std::ranges::fill(clan.callers, 0);
    if (IsBeastAwake()) CallBeast(clans, id, 0);
    for (Player* member : clans->MembersOf(clan))
      clans->realm.Tell(*member, IAction::CLAN_BOSS_STATUS,
                        BeastStatus(clans->realm, *member, clan));
  }
}

void WatchBeasts(const std::shared_ptr<Clans>& clans) {
  clans->realm.In(static_cast<double>(kOpenFor - Realm::Now() % kOpenFor), [clans] {
    TurnBeasts(clans);
    WatchBeasts(clans);
  });
}

}  // namespace

// An attempt counts when it begins; the reward comes by mail, whoever has won.
void AttackBeast(Realm& realm, Player& player, Reply& reply) {
  if (ClanOf(player) <= 0) throw Senseless();
  if (!IsBeastAwake()) throw Refusal("Cổ thú ngủ đến đầu giờ sau", "សត្វបុរាណដេករហូតដល់ម៉ោងក្រោយ");
  auto& attacks = AttacksOf(player);
  if (attacks.number >= realm.Setting("config_clan")["maxNumAtk"].Int())
    throw Refusal("Bạn đã hết lượt đánh", "អ្នកអស់វេនវាយហើយ");
  const auto others = std::ranges::count_if(realm.players, [&player](auto& entry) {
    Player& other = entry.second;
    return &other != &player && ClanOf(other) == ClanOf(player) && AttacksOf(other).number > 0;
  });
  if (others >= realm.Setting("config_clan")["maxMemberAttack"].Int64())
    throw Refusal("Giờ này đã đủ người đánh cổ thú", "ម៉ោងនេះមានអ្នកវាយសត្វបុរាណគ្រប់ចំនួនហើយ");
  if (attacks.damage >= 1)
    throw Refusal("Cổ thú đã gục ngã, hãy chờ giờ sau", "សត្វបុរាណបានដួលហើយ សូមរង់ចាំម៉ោងក្រោយ");
  ++attacks.number;
  player.room = RoomType::CLAN_BOSS;
  reply.Add(IAction::INIT_BOSS,
            CommonVector({static_cast<int>(RoomType::CLAN_BOSS), 1, 1, 0, 1, 0}));
  const Challenge beast{.monsters = {kBeast},
                        .power = player.user.power,
                        .intro = kIntro,
                        .seconds = 60,
                        .wounds = attacks.damage};
  Contest(realm, player, beast, [&realm, &player, hour = attacks.hour](const Outcome& outcome) {
    if (Attacks& present = AttacksOf(player); present.hour == hour)
      present.damage = outcome.isWon ? 1 : present.damage + outcome.damage;
    const std::int64_t coins = 5 + std::llround(outcome.damage * 25);
    SendLetter(realm, player, {"Phần thưởng cổ thú", "រង្វាន់សត្វបុរាណ"},
               {"Cảm ơn bạn đã ra sức!", "អរគុណសម្រាប់ការខិតខំ!"},
               {BonusModel::BONUS_ITEM, Items::kClanCoin, coins});
    return EndOf(outcome, PopupType::POPUP_END_GAME,
                 Format("boss_{0}_1", static_cast<int>(RoomType::CLAN_BOSS)));
  });
}

void AddClanBeast(const std::shared_ptr<Clans>& clans) {
  TurnBeasts(clans);
  WatchBeasts(clans);
  clans->realm.On(IAction::CLAN_BOSS_STATUS,
                  [clans](Player& player, const CommonVector&, Reply& reply) {
                    reply.Add(BeastStatus(clans->realm, player, clans->Of(player)));
                  });
  clans->realm.On(IAction::CLAN_BOSS_ATTACK_TEST,
                  [clans](Player& player, const CommonVector&, Reply& reply) {
                    reply.Add(CommonVector());
                    AttackBeast(clans->realm, player, reply);
                  });
}
