/*
 * Looks up the Android id of an ad, first by its kind and then by its placement; the first match
 * counts, and none gives "".
 */
#include "boot/AdUnitConfig.h"

#include <algorithm>

std::string AdUnitConfig::GetUnitId(AdType type, AdPlacement placement) const {
  const auto group = std::ranges::find(adGroups, type, &AdUnitGroup::adType);
  if (group == adGroups.end()) return "";
  const auto entry = std::ranges::find(group->entries, placement, &AdUnitEntry::placement);
  return entry == group->entries.end() ? "" : entry->adUnitIdAndroid;
}

DESCRIBE_CLASS(AdUnitConfig)
