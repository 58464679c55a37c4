// The beast of each clan, open for half of every hour.
#include <algorithm>
#include <cmath>

#include "localserver/Clans.h"
#include "localserver/Company.h"
#include "localserver/Mail.h"
#include "model/BonusModel.h"
#include "net/IAction.h"
#include "proto/ArenaMessages.h"

namespace {

constexpr int kOpenFor = kHour / 2, kStatusOpen = 1, kStatusClosed = 2;
constexpr std::int64_t kPower = 6000;

struct Attacks {
  std::int64_t hour = 0;  // in which they were made
  int number = 0;
};

bool IsBeastAwake() { return Realm::Now() % kHour < kOpenFor; }

Attacks& AttacksOf(Player& player) {
  auto& attacks = player.Its<Attacks>();
  const auto hour = Realm::Now() / kHour;
  if (attacks.hour != hour) attacks = {hour, 0};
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

void ShowEndOfHunt(Realm& realm, Player& player, const Outcome& outcome) {
  PbEndGame end;
  end.popupId = static_cast<int>(PopupType::POPUP_END_GAME);
  end.battleKey = Format("boss_{0}_1", static_cast<int>(RoomType::CLAN_BOSS));
  end.isWin = outcome.isWon;
  end.time = outcome.seconds;
  end.perDame = static_cast<int>(std::lround(outcome.damage * 100));
  realm.Tell(player, IAction::END_GAME, end);
}

}  // namespace

// An attempt counts when it begins; the reward comes by mail, whoever has won.
void AttackBeast(Realm& realm, Player& player, Reply& reply) {
  if (ClanOf(player) <= 0) throw Senseless();
  if (!IsBeastAwake()) throw Refusal("Cổ thú đang ngủ.", "សត្វបុរាណកំពុងដេក។");
  int& attacks = AttacksOf(player).number;
  if (attacks >= realm.Setting("config_clan")["maxNumAtk"].Int())
    throw Refusal("Bạn đã hết lượt đánh.", "អ្នកអស់វេនវាយហើយ។");
  ++attacks;
  player.room = RoomType::CLAN_BOSS;
  reply.Add(IAction::INIT_BOSS,
            CommonVector({static_cast<int>(RoomType::CLAN_BOSS), 1, 1, 0, 1, 0}));
  realm.Contest(player, kPower, [&realm, &player](const Outcome& outcome) {
    const std::int64_t coins = 5 + std::llround(outcome.damage * 25);
    SendLetter(realm, player, {"Phần thưởng cổ thú", "Cảm ơn bạn đã ra sức!"},
               {"រង្វាន់សត្វបុរាណ", "អរគុណសម្រាប់ការខិតខំ!"}, {BonusModel::BONUS_ITEM, kClanCoin, coins});
    ShowEndOfHunt(realm, player, outcome);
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
