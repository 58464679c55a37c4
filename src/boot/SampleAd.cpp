/*
 * Shows sample ads from the game's own prefabs. Load hands over an ad at once; Show opens a
 * SampleAdBox, which keeps the ad alive while it is open and reports opening, reward and closing
 * through callbacks.
 */
#include "boot/SampleAd.h"

#include "shell/OpenPopup.h"

namespace {

class SampleAd : public MobileAd, public std::enable_shared_from_this<SampleAd> {
 public:
  explicit SampleAd(AdType type) : type_(type) {}
  bool CanShow() const override { return !isUsed_; }
  void Show(Earned earned) override {
    // Set before the box opens, so a failed Show uses up the ad too.
    isUsed_ = true;
    const auto* path =
        type_ == AdType::Banner ? "Ads/Prefabs/SampleBanner" : "Ads/Prefabs/SampleAd";
    // shared_from_this needs the ad to be owned by a shared pointer already, so an ad must not
    // live on the stack.
    if (const auto box = OpenPopupTopMost<SampleAdBox>(path))
      box->Begin(Ptr<MobileAd>(shared_from_this()), std::move(earned));
    else
      CallCopy(onShowFailed, "there is no place for it");
  }

 private:
  AdType type_;
  bool isUsed_ = false;
};

}  // namespace

void MobileAds::Load(AdType type, const std::string&, const Loaded& loaded) {
  loaded(Make<SampleAd>(type), "");
}

void SampleAdBox::Begin(const Ptr<MobileAd>& ad, MobileAd::Earned earned) {
  ad_ = ad;
  earned_ = std::move(earned);
  Activate(m_ButtonEarn, static_cast<bool>(earned_));
  CallCopy(ad_->onOpened);
}

void SampleAdBox::ButtonEarnClick() {
  // The exchange empties earned_, so a second click pays nothing.
  CallCopy(std::exchange(earned_, nullptr), "sample", 1);
  ButtonCloseClick();
}

void SampleAdBox::ButtonCloseClick() {
  Destroy(&gameObject());
  // Taking ad_ out lets onClosed run once, and the local pointer keeps the ad alive during the
  // call.
  if (const auto ad = std::exchange(ad_, nullptr)) CallCopy(ad->onClosed);
}

DESCRIBE_CLASS(SampleAdBox)
