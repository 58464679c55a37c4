#pragma once
#include "localserver/Player.h"

// What the smith's works have in common: coins raise their chance.

// The price with so many coins, of which those stay with the player that can't raise the chance any
// more; refuses a number that nobody can choose.
List<std::int64_t> WithCoins(List<std::int64_t> price, std::int64_t coins, double rate,
                             double perCoin);
bool Succeeds(double rate);  // per cent
// The rate of a try after so many failures, of which enough make it certain.
double ChanceAfter(int failures, int rate);
// How many failures make the next try certain.
