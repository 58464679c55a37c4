/*
 * Loads ads from the ads service and shows them, with one class for each kind, and logs what
 * happens on the way. A full-screen unit keeps the ad that arrives and hangs its handlers on it;
 * when that ad is closed, its kind and placement go to OnAdClosed, so that the owner can load the
 * next. The callbacks capture the unit itself, so it has to outlive the loads and ads it started.
 */
#include "boot/AdUnits.h"

#include "boot/Analytics.h"
#include "engine/Log.h"

// ---- Banner

void BannerAdUnit::LoadAd(AdPlacement placement) {
  MobileAds::service->Load(Type(), UnitId(placement),
                           [this](const Ptr<MobileAd>& view, const std::string&) {
                             // A failed load leaves an earlier view in place.
                             if (view) _bannerView = view;
                           });
  Analytics::LogEvent("banner_loaded");
}

void BannerAdUnit::ShowAd(std::function<void()>) {
  if (_bannerView) _bannerView->Show(nullptr);
  Log::Info("Banner shown");
  Analytics::LogEvent("banner_shown");
}

// ---- Interstitial and rewarded

void FullScreenAdUnit::Report(std::string_view step) const {
  // For a rewarded ad the step "closed" is logged as "rewarded_closed".
  Analytics::LogEvent(Lower(Name()) + "_" + std::string(step));
}

void FullScreenAdUnit::LoadAd(AdPlacement placement) {
  // Kept for the closing handler, which names the placement to load again.
  _currentPlacement = placement;
  MobileAds::service->Load(Type(), UnitId(placement),
                           [this](const Ptr<MobileAd>& ad, const std::string& error) {
                             ad ? Hold(ad) : OnLoadFailed(error);
                           });
}

void FullScreenAdUnit::Hold(const Ptr<MobileAd>& ad) {
  _ad = ad;
  Report("loaded");
  ad->onOpened = [this] {
    Log::Info(Name() + " opened");
    Report("opened");
  };
  ad->onShowFailed = [this](const std::string& error) {
    Log::Error(Name() + " failed to show: " + error);
    Analytics::LogEvent(Lower(Name()) + "_show_failed", {{"message", error}});
  };
  ad->onClosed = [this] {
    if (Type() == AdType::Rewarded) Log::Info("RewardedAd closed");
    Report("closed");
    CallCopy(OnAdClosed, Type(), _currentPlacement);
  };
}

void InterstitialAdUnit::OnLoadFailed(const std::string& error) {
  Log::Error("Interstitial load failed: " + error);
  Analytics::LogEvent("interstitial_load_failed", {{"error", error.empty() ? "null" : error}});
}

void InterstitialAdUnit::ShowAd(std::function<void()>) {
  if (!IsAdReady()) {
    Log::Info("Interstitial not ready");
    return Report("skipped");
  }
  _ad->Show(nullptr);
  Report("shown");
}

void RewardedAdUnit::OnLoadFailed(const std::string& error) {
  Log::Error("Rewarded load failed: " + error);
}

void RewardedAdUnit::ShowAd(std::function<void()> rewardCb) {
  if (!IsAdReady()) {
    Log::Warning("[Ad] RewardedAd not ready.");
    return Report("show_skipped");
  }
  Log::Info("[Ad] Showing RewardedAd");
  // The lambda holds its own copy of the callback, because the reward may be earned after ShowAd
  // has returned and its parameter is gone.
  _ad->Show([rewardCb](const std::string& type, double amount) {
    Log::Info(Format("[Ad] User earned reward: {0}, amount: {1}", type, amount));
    Analytics::LogEvent("rewarded_earned", {{"reward_type", type}, {"reward_amount", amount}});
    CallCopy(rewardCb);
  });
}
