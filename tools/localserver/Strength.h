#pragma once
#include <array>

#include "localserver/Player.h"

// What makes players strong. Stats are in hundredths, but for those that the client is told of.

// Of a player's hero, as the client is told: from level and hero, what he wears, the weapons held
// and the companions: the pet in use, or those of a team.
Point PointOf(Realm& realm, const Player& player, int hero, const List<const PbPet*>& companions);
Point PointOf(Realm& realm, const Player& player);               // of the hero in use
const PbPet* PetOf(const Player& player, PetType type, int id);  // none where it is not held

// The lines of a piece of equipment as PbItemEquipment has them, by its row.
List<std::int32_t> PointOfPiece(const Json& row, int level);

// They make a pet healthier and stronger.
void SetStars(Realm& realm, PbPet& pet, int stars);
