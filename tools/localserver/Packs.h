#pragma once
#include <map>

#include "localserver/Realm.h"

// What a player has bought for a time, such as somebody who helps on the farm.
struct Packs {
  std::map<std::int64_t, std::int64_t> ends;  // Unix seconds, by the pack's id

  bool Has(std::int64_t id) const {
    const auto end = ends.find(id);
    return end != ends.end() && end->second > Realm::Now();
  }
};
