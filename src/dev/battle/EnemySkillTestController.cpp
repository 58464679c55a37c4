/*
 * Starts an effect on a body and switches it off after a while. Most types share one timed routine
 * through a table of member pointers; healing and the broken shell go their own ways. A single
 * timer, cr, serves them, so each call first stops the one before.
 */
#include "dev/battle/EnemySkillTestController.h"

#include <algorithm>

struct EnemySkillTestController::Effect {
  EffectTestType type;
  Ref<ParticleEffect> EnemySkillTestController::*particles;
  bool isHidden;  // its object, while it does not play
};

const EnemySkillTestController::Effect* EnemySkillTestController::Find(EffectTestType type) {
  using enum EffectTestType;
  using Self = EnemySkillTestController;
  static constexpr Effect kEffects[] = {
      {stun, &Self::stun, true},      {shieldFire, &Self::shieldFire, true},
      {toxic, &Self::toxic, true},    {poison, &Self::poison, false},
      {slow, &Self::slow, false},     {deco, &Self::deco, false},
      {runa, &Self::runa, false},     {dotFire, &Self::dotFire, false},
      {burned, &Self::burned, false}, {bersek, &Self::bersek, false}};
  const auto found = std::ranges::find(kEffects, type, &Effect::type);
  return found == std::end(kEffects) ? nullptr : found;
}

void EnemySkillTestController::PlayEffectBody(EffectTestType type, float seconds) {
  // Stopped for types without a table entry too, such as smoke, which then start nothing.
  cr.Stop();
  if (type == EffectTestType::reHpBasic)
    reHpBasic->Play();
  else if (type == EffectTestType::broken)
    cr = BreakShell(seconds);
  else if (const Effect* effect = Find(type))
    cr = PlayFor(*effect, seconds);
}

// The reference outlives the wait because the table is static.
Routine EnemySkillTestController::PlayFor(const Effect& effect, float seconds) {
  ParticleEffect& particles = *(this->*effect.particles);
  // Shown before it plays, and hidden only after it has stopped.
  if (effect.isHidden) particles.SetActive(true);
  particles.Play();
  co_await Seconds(seconds);
  particles.Stop();
  if (effect.isHidden) particles.SetActive(false);
}

Routine EnemySkillTestController::BreakShell(float seconds) {
  brokenShell->SetActive(true);
  co_await Seconds(seconds);
  brokenShell->SetActive(!brokenShell->IsSelfActive());
}

DESCRIBE_CLASS(EnemySkillTestController)
