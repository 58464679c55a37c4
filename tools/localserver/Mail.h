#pragma once
#include "localserver/Realm.h"

// A letter of the game; it may bring a reward, in the preview form.
void SendLetter(Realm& realm, Player& player, const Phrase& title, const Phrase& text,
                const List<std::int64_t>& gift = {});
