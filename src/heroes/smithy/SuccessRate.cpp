/*
 * Writes the chance of success as text and, for works that have one, draws the meter of failures.
 * Both forms of Show end in ShowText, which caps the figure at 100.
 */
#include "heroes/smithy/SuccessRate.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "shell/CanvasHelper.h"
#include "ui/items/SkeletonObject.h"

// After 3 failures of 10 tries the icon is filled to 0.7 and the rate counts with its bonus; from
// 10 on the box opens and the text says 100. At least 1 try is assumed, so nothing is divided by
// 0.
void SuccessRate::Show(int rate, float bonus, int failures, int tries) {
  // 1: no failure yet, 0: the next try succeeds.
  const float left =
      1 - static_cast<float>(std::max(failures, 0)) / static_cast<float>(std::max(tries, 1));
  boxLuckySave->SetActive(true);
  boxLuckySave->PlayAnimationLoop(left > 0 ? "Loop" : "Open");
  imgIconLuckySave->SetFillAmount(left);
  if (left > 0)
    ShowText(static_cast<float>(rate) + bonus);
  else
    ShowText(100);
}

void SuccessRate::Show(int rate, float bonus) { ShowText(static_cast<float>(rate) + bonus); }

void SuccessRate::ShowText(double rate) {
  txtPercent->SetActive(true);
  const double most = std::min(rate, 100.0);  // whatever the coins add
  txtPercent->SetText(Label("LBL_SUCCESS_RATE") + " " + Decimal(RoundEven(most, 1)) + "%");
}

void SuccessRate::Hide() {
  Activate(boxLuckySave, false);
  txtPercent->SetActive(false);
}

DESCRIBE_CLASS(SuccessRate)
