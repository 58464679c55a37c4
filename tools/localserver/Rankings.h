#pragma once
#include "localserver/Realm.h"

// What a player has reached where the rankings are all that tells it.
struct Merits {
  int floors = 0;                // of the tower, beaten
  std::int64_t arena = 1000;     // points
  std::int64_t contributed = 0;  // to clans
};

// All who have a name, with `rank` and `pointRank`; the best first.
List<PbUser> RankedBy(Realm& realm, RankingTab tab);
// By power; 0 for who has no name yet.
std::int32_t RankOf(Realm& realm, const Player& player);
// That of the clan, among the clans.
std::int32_t RankOfClan(Realm& realm, const Player& member);
void TellRanks(Realm& realm, const Player& player, PbUser& told);  // both
