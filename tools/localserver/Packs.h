#pragma once
#include <map>

#include "localserver/Realm.h"

// What a player has bought for a time or for ever, such as somebody who helps on the farm.
struct Packs {
  std::map<std::int64_t, std::int64_t> ends;  // Unix seconds, by the pack's id
  std::int64_t bought = 0;                    // all in all

  bool Has(std::int64_t id) const {
    const auto end = ends.find(id);
    return end != ends.end() && end->second > Realm::Now();
  }
};

// How many of its limit are gone: of some packs one has one, the others are sold anew each day.
std::int64_t TakenOf(Player& player, const Json& pack);
