/*
 * Shows draws: first a cut-scene, then the result popup before a backdrop. A result that comes
 * during the cut-scene waits in waiting_ until FinishCutScene opens it; otherwise ShowResult opens
 * it at once. Open also sets the popup's callbacks, which ask for further draws and decide whether
 * the backdrop stays.
 */
#include "heroes/summon/SummonStage.h"

#include "base/Game.h"
#include "model/BonusModel.h"
#include "model/TutorialManager.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/PopupShowBonus.h"

using enum TutorialAction::Id;

void SummonStage::PlayCutScene() {
  isCutScene_ = true;
  skeletonObjectCutScreen->m_OnDisapperCb = WhileAlive(this, &SummonStage::FinishCutScene);
  skeletonObjectCutScreen->PlayAnimationOnce("Open");
}

void SummonStage::FinishCutScene() {
  isCutScene_ = false;
  // The list is emptied before its entries run, so one that queues another result does not disturb
  // the loop.
  for (const auto& open : std::exchange(waiting_, {})) open();
}

// Nobody sees its end.
void SummonStage::OnHidden() {
  const auto* screen = gameObject().GetComponentInParents<BasePopup>();
  if (screen && screen->HasLeft()) FinishCutScene();
}

void SummonStage::ShowResult(const Ptr<BonusModel>& reward, const SummonDraw& last, SumNext next) {
  if (isCutScene_ && IsActive())
    waiting_.push_back([=, this] { Open(reward, last, next); });
  else
    Open(reward, last, next);
}

void SummonStage::Open(const Ptr<BonusModel>& reward, const SummonDraw& last, const SumNext& next) {
  m_IsSumNext = false;
  const Ref screen = gameObject().GetComponentInParents<BasePopup>();
  // The screen is on its way out, so the reward goes to a plain bonus popup without a further
  // draw.
  if (!screen->IsShow() || screen->IsClosing()) {
    PopupShowBonus::ShowUp(reward);
    return;
  }
  const auto result = PopupSummonResult::ShowUp(reward, last);
  goBgrResult->SetActive(static_cast<bool>(result));
  result_ = result;
  if (!result) return;
  result->SetCbSumNext([stage = Ref(this), result, next](const SummonDraw& draw) {
    // Set before the popup closes, because OnResultClosed reads it to decide about the backdrop.
    stage->m_IsSumNext = next(draw);
    if (stage->m_IsSumNext) stage->AwaitNext();
    result->ClosePopup();
  });
  result->closeDoneCB = WhileAlive(this, [this, result] { OnResultClosed(result); });
}

// The next one may have opened already. A card taken early leaves its steps to be done here.
void SummonStage::OnResultClosed(const Ref<PopupSummonResult>& result) {
  for (const int step : {ACT_SUMMON_X10_STONE, ACT_CLOSE_POPUP})
    if (TutorialManager::Instance().IsAt(step)) BridgeEvent::DoneTutorialAction();
  if (result_ == result && !m_IsSumNext) goBgrResult->SetActive(false);
}

// A refusal or a broken line brings no result.
Routine SummonStage::AwaitNext() {
  co_await While([] { return Game::Instance().session->IsDealOpen(); });
  // Open clears the flag when a result arrives. If it is still set once the deal is over, none
  // came and the backdrop must go.
  if (std::exchange(m_IsSumNext, false)) goBgrResult->SetActive(false);
}

DESCRIBE_CLASS(SummonStage)
