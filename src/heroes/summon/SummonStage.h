#pragma once
#include "heroes/summon/PopupSummonResult.h"

// Where draws are shown: the cut-scene, then the result before its backdrop.
class SummonStage : public Component {
 public:
  using SumNext = std::function<bool(const SummonDraw&)>;  // whether that draw was asked for

  void OnHidden() override;
  void PlayCutScene();
  // Once the cut-scene is over.
  void ShowResult(const Ptr<BonusModel>& reward, const SummonDraw& last, SumNext next);

  DESCRIBED_CLASS(SummonStage, Component, skeletonObjectCutScreen, goBgrResult)

 private:
  void FinishCutScene();
  void Open(const Ptr<BonusModel>& reward, const SummonDraw& last, const SumNext& next);
  void OnResultClosed(const Ref<PopupSummonResult>& result);
  Routine AwaitNext();

  Ref<SkeletonObject> skeletonObjectCutScreen;
  Ref<GameObject> goBgrResult;
  bool isCutScene_ = false;
  List<std::function<void()>> waiting_;  // for its end
  Ref<PopupSummonResult> result_;        // the last one
  bool m_IsSumNext = false;  // the backdrop stays for the draw that the result asked for
};
