#pragma once
#include "base/Constants.h"

// Loads the sample game's tables and texts in a language, as the sign-in does.
void LoadSampleGame(Language language = Language::VI);
// Only the texts.
void LoadTexts(Language language = Language::VI);
