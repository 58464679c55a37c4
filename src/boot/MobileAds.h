#pragma once
#include "boot/AdUnitConfig.h"

// One loaded ad; it can be shown once. Its callbacks come on the main thread.
class MobileAd {
 public:
  using Earned = std::function<void(const std::string& type, double amount)>;

  virtual ~MobileAd() = default;
  virtual bool CanShow() const = 0;
  virtual void Show(Earned earned) = 0;

  std::function<void()> onOpened, onClosed;
  std::function<void(const std::string&)> onShowFailed;
};

// The mobile ads service. This one has sample ads, ready at once: a box that closes with its
// reward, or without one.
class MobileAds {
 public:
  // None and the reason when there is no ad.
  using Loaded = std::function<void(Ptr<MobileAd>, const std::string& error)>;

  virtual ~MobileAds() = default;
  virtual void Initialize(const std::function<void()>& ready) { ready(); }
  virtual void Load(AdType type, const std::string& unitId, const Loaded& loaded);

  static inline Ptr<MobileAds> service = Make<MobileAds>();
};
