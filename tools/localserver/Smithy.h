#pragma once
#include "localserver/Player.h"

// What the smith's works have in common: coins raise their chance.

// The price with so many coins; refuses a number that nobody can choose.
List<std::int64_t> WithCoins(List<std::int64_t> price, std::int64_t coins);
bool Succeeds(double rate);  // per cent
// How many failures make the next try certain.
