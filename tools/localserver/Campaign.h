#pragma once
#include "localserver/Realm.h"

// The player comes into an area of the campaign. One that is not reached yet refuses.
void EnterArea(Realm& realm, Player& player, std::int64_t area);
