#pragma once
#include "localserver/Battle.h"

// Those of an area, each weak enough for a throw or two of who belongs there.
Challenge MonstersOf(const Json& area);
// The player comes into an area of the campaign. One that is not reached yet refuses.
void EnterArea(Realm& realm, Player& player, std::int64_t area);
std::int64_t AreasConquered(Realm& realm, Player& player);
// What somebody gains who rests so long, by the highest area that he has conquered.
List<std::int64_t> GainOfRest(Realm& realm, Player& player, std::int64_t minutes);
// What a monster of that area leaves to the player; now and then there is a piece of itself,
// rarely a treasure map.
List<std::int64_t> SpoilsOf(Realm& realm, Player& player, std::int64_t area, std::int64_t monster);
