#pragma once
#include "localserver/Realm.h"

struct LetterText {
  std::string title, text;
};

// A letter of the game; it may bring a reward, in the preview form.
void SendLetter(Realm& realm, Player& player, const LetterText& vietnamese, const LetterText& khmer,
                const List<std::int64_t>& gift = {});
