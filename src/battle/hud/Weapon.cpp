/*
 * Spins weapons and bullets on every frame, and lets a marker grow in steps until its effect
 * replaces it. OnCreate works out the steps and shows the effect at once if there is nothing to
 * grow; otherwise OnStart begins the growing.
 */
#include "battle/hud/Weapon.h"

#include "base/AssetBundleManager.h"
#include "base/ResourceHelper.h"
#include "engine/Time.h"

void Weapon::SetData(std::int32_t avatar, std::int32_t faction) {
  spriteWeapon->SetSprite(ResourceHelper::LoadSpriteBundle(
      AssetBundleManager::BUNDLE_ITEM_WEAPON, "_QVEX/_Pack/Weapon/" + Decimal(avatar)));
  m_Faction = std::max(faction, 1);
  // Factions count from 1 and the list from 0, so faction 2 lights the trail at index 1.
  for (int i = 0; i < Size(trials); ++i) trials[i]->SetActive(i == m_Faction - 1);
}

void Weapon::OnFrame() {
  if (!hasRotate) return;
  const float turn = Time::DeltaTime() * static_cast<float>(turnSpeed) * 20;
  gameObject().SetLocalRotation(gameObject().LocalRotation() - turn);
}

void EffectBase::OnCreate() {
  Eff->SetActive(false);
  // A time of 2 seconds gives 20 steps; the first is set here and Grow adds the other 19.
  size = Truncate(time * 10);
  if (size <= 1) return ShowEffect();
  step = target->LocalScale() / static_cast<float>(size);
  target->SetActive(true);
  target->SetLocalScale(step);
}

void EffectBase::OnStart() {
  if (size > 1) Grow();
}

Routine EffectBase::Grow() {
  // A slow phone's marker is full at the same moment.
  const double start = Time::Now();
  for (int i = 1; i < size; ++i) {
    co_await Seconds(static_cast<float>(start + i * 0.1 - Time::Now()));
    target->SetLocalScale(target->LocalScale() + step);
  }
  ShowEffect();
}

void EffectBase::ShowEffect() {
  target->SetActive(false);
  if (reach) reach->SetActive(false);
  Eff->SetActive(true);
}

void BulletController::OnFrame() {
  gameObject().SetLocalRotation(gameObject().LocalRotation() + 25);
}

DESCRIBE_CLASS(Weapon)
DESCRIBE_CLASS(EffectBase)
DESCRIBE_CLASS(BulletController)
