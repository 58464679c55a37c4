#pragma once
// What flies through a battle.
#include "engine/Graphics.h"
#include "engine/Use.h"

// A thrown weapon that spins, with the trail of its element.
class Weapon : public Component {
 public:
  void SetData(std::int32_t avatar, std::int32_t faction);
  void SetRotate(bool value) { hasRotate = value; }
  void SetActiveIcon(bool value) { spriteWeapon->SetActive(value); }
  std::int32_t GetFaction() const { return m_Faction; }
  void OnFrame() override;

  DESCRIBED_CLASS(Weapon, Component, turnSpeed, hasRotate, trials, spriteWeapon, SetData, SetRotate,
                  SetActiveIcon, GetFaction)

 private:
  std::int32_t turnSpeed = 30;
  bool hasRotate = true;
  List<Ref<GameObject>> trials;  // of the elements 1 to 5
  Ref<SpriteRenderer> spriteWeapon;
  std::int32_t m_Faction = 1;
};

// A marker that grows for some seconds, up to a ring that shows its reach from the start, and then
// turns into an effect.
class EffectBase : public Component {
 public:
  void OnCreate() override;
  void OnStart() override;

  DESCRIBED_CLASS(EffectBase, Component, target, Eff, reach, time)

 private:
  Routine Grow();
  void ShowEffect();

  Ref<GameObject> target, Eff;
  Ref<GameObject> reach;  // may be missing
  float time = 0;         // seconds
  std::int32_t size = 0;  // steps
  Vector2 step;           // of the scale
};

// An effect that lasts for a while.
struct EffectUI : Record {
  EffectUI() = default;
  EffectUI(std::int32_t effectId, Vector2 place, float milliseconds)
      : effectId(effectId), instancePos(place), timeActive(milliseconds / 1000), isActive(true) {}
  static Ptr<EffectUI> New(std::int32_t effectId, Vector2 place, float milliseconds) {
    return Make<EffectUI>(effectId, place, milliseconds);
  }

  std::int32_t effectId = 0;
  Vector2 instancePos;
  float timeActive = 0;  // seconds
  bool isActive = false;

  DESCRIBE(EffectUI, void, effectId, instancePos, timeActive, isActive, New)
};

class BulletController : public Component {
 public:
  void OnFrame() override;
  DESCRIBED_CLASS(BulletController, Component)
};
