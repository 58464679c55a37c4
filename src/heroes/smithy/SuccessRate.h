#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class SkeletonObject;

// How likely a work succeeds. Each failure fills the lucky meter, and a full one means success.
class SuccessRate : public Component {
 public:
  // In per cent; what coins add counts as long as the meter isn't full.
  void Show(int rate, float bonus, int failures, int tries);
  void Show(int rate, float bonus);  // without a meter
  void Hide();

  DESCRIBED_CLASS(SuccessRate, Component, boxLuckySave, imgIconLuckySave, txtPercent)

 private:
  void ShowText(double rate);

  Ref<SkeletonObject> boxLuckySave;
  Ref<Image> imgIconLuckySave;
  Ref<Text> txtPercent;
};
