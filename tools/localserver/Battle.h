#pragma once
#include "localserver/Realm.h"
#include "proto/ArenaMessages.h"

// Monsters that come one after another as long as the player stays in the room, where nobody falls.
// `fallen` hears of each.
void Hunt(Realm& realm, Player& player, const List<std::int64_t>& monsters, std::int64_t power,
          std::function<void(std::int64_t monster)> fallen);

// What the client is told of a fight's end, but for the reward.
PbEndGame EndOf(const Outcome& outcome, PopupType popup, std::string battleKey);
