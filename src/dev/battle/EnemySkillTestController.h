#pragma once
#include "engine/Skeleton.h"
#include "engine/Use.h"

enum class EffectTestType : std::int32_t {
  poison = 1,
  slow = 2,
  stun = 3,
  broken = 4,
  reHpBasic = 5,
  shieldFire = 6,
  toxic = 7,
  deco = 8,
  smoke = 9,
  runa = 10,
  dotFire = 11,
  burned = 12,
  bersek = 13
};

// Shows what a weapon does to a body, for a while.
class EnemySkillTestController : public Component {
 public:
  // The next effect takes the place of the timer: one under way then plays on until its own next
  // run ends.
  void PlayEffectBody(EffectTestType type, float seconds);

  DESCRIBED_CLASS(EnemySkillTestController, Component, poison, slow, stun, reHpBasic, shieldFire,
                  toxic, deco, runa, dotFire, burned, bersek, brokenShell)

 private:
  struct Effect;
  static const Effect* Find(EffectTestType type);
  Routine PlayFor(const Effect& effect, float seconds);
  Routine BreakShell(float seconds);

  Ref<ParticleEffect> poison, slow, stun, reHpBasic, shieldFire, toxic, deco, runa, dotFire, burned,
      bersek;
  Ref<GameObject> brokenShell;
  Routine cr;  // switches off
};
