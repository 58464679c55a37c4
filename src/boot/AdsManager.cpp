/*
 * Owns one ad unit for each kind and passes calls on to it. The units are made once the ads
 * service reports that it is ready; until then loading and showing do nothing. After a close the
 * same placement is loaded again, and then the done callback runs.
 */
#include "boot/AdsManager.h"

#include "base/ResourceHelper.h"
#include "engine/Log.h"

void AdsManager::OnAwake() {
  // Loaded before the service is started, since RegisterUnits hands it to each unit.
  adUnitConfig = ResourceHelper::LoadScriptTableObject<AdUnitConfig>("AdUnitConfig");
  MobileAds::service->Initialize(WhileAlive(this, &AdsManager::RegisterUnits));
}

void AdsManager::RegisterUnits() {
  Log::Info("[AdManager] The ads service is ready");
  std::unique_ptr<IAdUnit> units[] = {std::make_unique<BannerAdUnit>(),
                                      std::make_unique<InterstitialAdUnit>(),
                                      std::make_unique<RewardedAdUnit>()};
  for (auto& unit : units) {
    unit->Initialize(adUnitConfig);
    unit->OnAdClosed = WhileAlive(this, &AdsManager::HandleAdClosed);
    // Read before the move, which leaves unit empty.
    const AdType type = unit->Type();
    _adUnits[type] = std::move(unit);
  }
}

void AdsManager::LoadAd(AdType type, AdPlacement placement) {
  if (const auto unit = _adUnits.find(type); unit != _adUnits.end())
    unit->second->LoadAd(placement);
}

bool AdsManager::IsAdReady(AdType type) const {
  const auto unit = _adUnits.find(type);
  return unit != _adUnits.end() && unit->second->IsAdReady();
}

void AdsManager::ShowAd(AdType type, std::function<void()> rewardCb) {
  // This also turns away a kind without a unit, so the lookup by [] cannot add an empty entry.
  if (IsAdReady(type)) _adUnits[type]->ShowAd(std::move(rewardCb));
}

void AdsManager::HandleAdClosed(AdType type, AdPlacement placement) {
  Log::Info(Format("[AdManager] Auto reloading {0} ad for placement {1}", NameOf(type),
                   NameOf(placement)));
  LoadAd(type, placement);
  CallCopy(_actAdsDoneCb);
}

DESCRIBE_CLASS(AdsManager)
