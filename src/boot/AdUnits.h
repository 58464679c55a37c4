#pragma once
#include "boot/MobileAds.h"

// One kind of ad. It holds at most one that is ready to be shown.
class IAdUnit {
 public:
  virtual ~IAdUnit() = default;
  virtual AdType Type() const = 0;
  void Initialize(const Ptr<AdUnitConfig>& config) { _config = config; }
  virtual void LoadAd(AdPlacement placement) = 0;
  virtual void ShowAd(std::function<void()> rewardCb) = 0;  // only a rewarded ad calls it
  virtual bool IsAdReady() const = 0;

  std::function<void(AdType, AdPlacement)> OnAdClosed;

 protected:
  std::string UnitId(AdPlacement placement) const {
    return _config ? _config->GetUnitId(Type(), placement) : "";
  }

 private:
  Ptr<AdUnitConfig> _config;
};

// A strip at the bottom of the screen.
class BannerAdUnit : public IAdUnit {
 public:
  AdType Type() const override { return AdType::Banner; }
  void LoadAd(AdPlacement placement) override;
  void ShowAd(std::function<void()> rewardCb) override;
  bool IsAdReady() const override { return static_cast<bool>(_bannerView); }

 private:
  Ptr<MobileAd> _bannerView;
};

// Covers the screen until it is closed.
class FullScreenAdUnit : public IAdUnit {
 public:
  void LoadAd(AdPlacement placement) override;
  bool IsAdReady() const override { return _ad && _ad->CanShow(); }

 protected:
  virtual void OnLoadFailed(const std::string& error) = 0;
  void Report(std::string_view step) const;  // "interstitial_" + step
  std::string Name() const { return std::string(NameOf(Type())); }
  Ptr<MobileAd> _ad;

 private:
  void Hold(const Ptr<MobileAd>& ad);
  AdPlacement _currentPlacement = AdPlacement::TestFromGoogle;
};

class InterstitialAdUnit : public FullScreenAdUnit {
 public:
  AdType Type() const override { return AdType::Interstitial; }
  void ShowAd(std::function<void()> rewardCb) override;

 protected:
  void OnLoadFailed(const std::string& error) override;
};

class RewardedAdUnit : public FullScreenAdUnit {
 public:
  AdType Type() const override { return AdType::Rewarded; }
  void ShowAd(std::function<void()> rewardCb) override;

 protected:
  void OnLoadFailed(const std::string& error) override;
};
