#pragma once
#include "boot/MobileAds.h"
#include "engine/Graphics.h"

// What a sample ad shows: a strip, or a box over everything.
class SampleAdBox : public Component {
 public:
  void Begin(const Ptr<MobileAd>& ad, MobileAd::Earned earned);
  void ButtonEarnClick();
  void ButtonCloseClick();

  DESCRIBED_CLASS(SampleAdBox, Component, m_ButtonEarn, ButtonEarnClick, ButtonCloseClick)

 private:
  Ref<GameObject> m_ButtonEarn;
  Ptr<MobileAd> ad_;
  MobileAd::Earned earned_;
};
