#pragma once
#include "engine/Assets.h"
#include "engine/Use.h"

enum class AdType : std::int32_t { Banner = 0, Interstitial = 1, Rewarded = 2 };
ENUM_NAMES(AdType, Banner, Interstitial, Rewarded)

// The place in the game that asks for an ad.
enum class AdPlacement : std::int32_t { TestFromGoogle = 0, SummonX1 = 1 };
ENUM_NAMES(AdPlacement, TestFromGoogle, SummonX1)

struct AdUnitEntry {
  AdPlacement placement = AdPlacement::TestFromGoogle;
  std::string adUnitIdAndroid, adUnitIdIOS;
  DESCRIBE(AdUnitEntry, void, placement, adUnitIdAndroid, adUnitIdIOS)
};

struct AdUnitGroup {
  AdType adType = AdType::Banner;
  List<AdUnitEntry> entries;
  DESCRIBE(AdUnitGroup, void, adType, entries)
};

// The ads service's names of the ads.
class AdUnitConfig : public DataAsset {
 public:
  std::string GetUnitId(AdType type, AdPlacement placement) const;  // or ""

  List<AdUnitGroup> adGroups;
  DESCRIBED_CLASS(AdUnitConfig, DataAsset, adGroups)
};
