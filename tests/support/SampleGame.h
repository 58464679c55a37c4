#pragma once
#include "base/Constants.h"
#include "engine/Use.h"

// Loads the sample game's tables and texts in a language, as the sign-in does.
void LoadSampleGame(Language language = Language::VI);
// Only the texts.
void LoadTexts(Language language = Language::VI);
// The fighting values of a player who can only walk, 4.5 units a second.
List<std::int64_t> PointToWalk();
