/*
 * Ranks players and clans by the points of a chosen tab, anew from the realm's players at each
 * request. PointsOf gives one player's points, which UserRanking lists through RankedBy and
 * ClanRanking sums by clan. Sort then orders the rows and numbers them, and Own picks out the row
 * of the one who asks. Other features get single ranks through RankOf, RankOfClan and TellRanks.
 */
#include "localserver/Rankings.h"

#include <algorithm>

#include "localserver/Company.h"
#include "net/IAction.h"
#include "proto/ClanMessages.h"

namespace {

List<std::int64_t> TabsOf(RankingKeyMap place) {
  switch (place) {
    case RankingKeyMap::HOME:
      return {1, 2, 3, 4, 5, 6};
    case RankingKeyMap::CLAN:
      return {3, 4};
    case RankingKeyMap::TOWER:
      return {5};
    case RankingKeyMap::ARENA:
      return {6};
  }
  // The place is cast from a number the client sends, so a value outside the enum can get here.
  throw Senseless();
}

// Power serves two tabs: as a player's own points, and as the share that a member adds to the
// clan's.
std::int64_t PointsOf(Player& player, RankingTab tab) {
  switch (tab) {
    case RankingTab::TAB_LEVEL:
      return player.user.level;
    case RankingTab::TAB_POINT_CLAN:
      return player.Its<Merits>().contributed;
    case RankingTab::TAB_POWER:
    case RankingTab::TAB_CLAN:
      return player.user.power;
    case RankingTab::TAB_TOWER:
      return player.Its<Merits>().floors;
    case RankingTab::TAB_ARENA:
      return player.Its<Merits>().arena;
  }
  throw Senseless();
}

template <class Row>
void Sort(List<Row>& rows) {
  // Equal points keep the order they came in and still get different ranks: 50, 50, 30 become 1,
  // 2, 3. The ranks follow from the position, so sorting has to come first.
  std::ranges::stable_sort(rows, std::greater(), &Row::pointRank);
  for (int i = 0; i < Size(rows); ++i) rows[i].rank = i + 1;
}

// Gives a copy of the row, or null when the id is not listed.
template <class Row>
Ptr<Row> Own(const List<Row>& rows, std::int64_t id) {
  const auto own = std::ranges::find(rows, id, &Row::id);
  return own == rows.end() ? nullptr : Make<Row>(*own);
}

// The points of its members.
PbListClan ClanRanking(Realm& realm, const Player& asking, RankingTab tab) {
  std::map<std::int64_t, PbClan> clans;
  for (auto& [account, player] : realm.players) {
    const auto& info = player.user.clanInfo;
    if (!info || info->aLong.empty()) continue;
    // The first member found creates the clan's entry and the others add to it: powers of 300 and
    // 200 make 500. A clan without a member among the players does not appear.
    PbClan& clan = clans[info->aLong[0]];
    clan.id = Int32(info->aLong[0]);
    clan.avatar = Int32(info->aLong[3]);
    clan.name = info->aString[0];
    clan.pointRank += PointsOf(player, tab);
  }
  PbListClan ranking;
  for (const auto& [id, clan] : clans) ranking.clan.push_back(clan);
  Sort(ranking.clan);
  const auto& own = asking.user.clanInfo;
  if (own && !own->aLong.empty()) ranking.myClan = Own(ranking.clan, own->aLong[0]);
  return ranking;
}

PbListUser UserRanking(Realm& realm, const Player& asking, RankingTab tab) {
  PbListUser ranking;
  ranking.aUser = RankedBy(realm, tab);
  for (PbUser& user : ranking.aUser) user.desc = IntroOf(Person(realm, user.id), asking);
  // Stays null for a player without a name, whom RankedBy leaves out.
  ranking.myInfo = Own(ranking.aUser, asking.user.id);
  return ranking;
}

void TellClanRank(Realm& realm, const Player& member, PbUser& told) {
  if (!told.clanInfo) return;
  // A copied PbUser may still point at the player's own clanInfo, so it gets one of its own before
  // the rank is written into it.
  told.clanInfo = Make<CommonVector>(*told.clanInfo);
  told.clanInfo->aLong[2] = RankOfClan(realm, member);
}

}  // namespace

List<PbUser> RankedBy(Realm& realm, RankingTab tab) {
  List<PbUser> users;
  for (auto& [account, player] : realm.players) {
    if (player.user.name.empty()) continue;
    // The row is a copy, so clearing the weapons below takes nothing from the player.
    PbUser& user = users.emplace_back(player.user);
    user.pointRank = PointsOf(player, tab);
    user.weapons.clear();
    TellClanRank(realm, player, user);
  }
  Sort(users);
  return users;
}

std::int32_t RankOf(Realm& realm, const Player& player) {
  const auto own = Own(RankedBy(realm, RankingTab::TAB_POWER), player.user.id);
  return own ? own->rank : 0;
}

std::int32_t RankOfClan(Realm& realm, const Player& member) {
  const auto clan = ClanRanking(realm, member, RankingTab::TAB_CLAN).myClan;
  return clan ? clan->rank : 0;
}
void TellRanks(Realm& realm, const Player& player, PbUser& told) {
  told.rank = RankOf(realm, player);
  TellClanRank(realm, player, told);
}

void AddRankings(Realm& realm) {
  realm.On(IAction::RANKING_INFO, [](Player&, const CommonVector& asked, Reply& reply) {
    reply.Add(CommonVector(TabsOf(RankingKeyMap{Int32(asked.aLong[0])})));
  });
  realm.On(IAction::RANKING_STATUS,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             // A number that is no tab goes on to UserRanking, where PointsOf refuses it.
             const RankingTab tab{Int32(asked.aLong[0])};
             if (tab == RankingTab::TAB_CLAN || tab == RankingTab::TAB_POINT_CLAN)
               reply.Add(ClanRanking(realm, player, tab));
             else
               reply.Add(UserRanking(realm, player, tab));
           });
}
