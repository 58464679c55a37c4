#pragma once
#include <map>

#include "boot/AdUnits.h"
#include "shell/SingletonMono.h"

// Shows ads, and keeps the next one of each kind ready.
class AdsManager : public SingletonFreeAlive<AdsManager> {
 public:
  void OnAwake() override;

  void LoadAd(AdType type, AdPlacement placement);
  // Nothing, and no answer, when none is ready.
  void ShowAd(AdType type, std::function<void()> rewardCb = nullptr);
  bool IsAdReady(AdType type) const;
  // Runs after every close, whether or not the reward was earned.
  void SetAdsDoneCb(std::function<void()> callback) { _actAdsDoneCb = std::move(callback); }

  DESCRIBED_CLASS(AdsManager, Component)

 private:
  void RegisterUnits();
  void HandleAdClosed(AdType type, AdPlacement placement);

  Ptr<AdUnitConfig> adUnitConfig;
  std::map<AdType, std::unique_ptr<IAdUnit>> _adUnits;  // none until the service is ready
  std::function<void()> _actAdsDoneCb;
};
