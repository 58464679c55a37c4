#pragma once
#include "localserver/Fight.h"
#include "localserver/Realm.h"

// Who steps into a fight, from the game's tables and the books of the players.

FightWeapon WeaponOf(Realm& realm, std::int64_t id, int level);
// With those of the player's weapons, and his boosts.
Fighter HeroOf(Realm& realm, Player& player, int hero, const List<std::int32_t>& weapons,
               const Point& point);
// The hero in use.
Fighter HeroOf(Realm& realm, Player& player);
// Who is exhausted does nothing.
Fighter FighterOf(Realm& realm, const PbPet& pet);
List<Foe> FoesOf(Realm& realm, const List<std::int64_t>& monsters);
