/*
 * Runs the experience bar in two phases that share one slider. A new maximum makes OnFrame fill
 * the bar on the old scale, empty it and only then take over the new scale; after that it follows
 * the current value. SetData may come at any time, since its value waits until the filling is
 * over.
 */
#include "ui/motion/SliderExp.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "model/BattleConfig.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/PopupLevelUp.h"

namespace {

constexpr float kFillSpeed = 0.3f, kFull = 0.99f;

}  // namespace

SliderExp::SliderExp() : m_LerpSpeed(BattleConfig::m_LerpSpeedBar) {}

void SliderExp::SetMaxValue(std::int64_t max) {
  const auto newMax = static_cast<float>(max);
  // While the bar fills, its own maximum is still the old one, so the pending one is compared.
  // Repeated calls with the same maximum thus don't start again.
  if (newMax == (isAnimatingToMax ? m_NewMaxValue : bar->MaxValue())) return;
  // A maximum of 1 or less counts as a scale not set yet, which is no new level.
  const bool isFirst = bar->MaxValue() <= 1;
  m_NewMaxValue = newMax;
  isAnimatingToMax = true;
  bar->SetMinValue(0);
  if (!isFirst) AnnounceLevel();
}

void SliderExp::AnnounceLevel() {
  const auto& quest = StaticData::m_CurMainQuest;
  if (!Game::Instance().CheckCurrScene(SceneName::HomeScene) || !quest || quest->IsGuided() ||
      !TutorialManager::Instance().IsNotTutRunning() || IsShown(popupLevelUp))
    return;
  popupLevelUp = PopupLevelUp::ShowUp(GameContext::Instance().mUser->level);
}

void SliderExp::SetData(float current, std::string_view text) {
  m_CurrentValue = current;
  textBarPercent->SetText(text.empty() ? Decimal(current) : std::string(text));
}

void SliderExp::OnFrame() {
  if (isAnimatingToMax) {
    const float full = bar->MaxValue();
    bar->SetValue(bar->Value() + (full - bar->Value()) * kFillSpeed);
    // The gap shrinks to 0.7 of itself each frame and would never quite close, so 99% counts as
    // full; from empty that takes 13 frames.
    if (bar->Value() <= full * kFull) return;
    isAnimatingToMax = false;
    bar->SetValue(0);
    bar->SetMaxValue(m_NewMaxValue);
    return;
  }
  const bool moves = FollowValue(*bar, m_CurrentValue, m_LerpSpeed);
  if (m_ParticleEffect) m_ParticleEffect->SetActive(moves);
}

DESCRIBE_CLASS(SliderExp)
