/*
 * Holds three small displays: a trail built from a prefab, a short tint on a figure that is hit,
 * and a background chosen by rank.
 */
#include "ui/items/PlayerEffects.h"

#include "base/AssetBundleManager.h"
#include "base/ResourceHelper.h"

void PlayerTrail::SetDataTrail(int trailId) {
  // The old trail goes before the id is checked, so 0 or less just removes it.
  gameObject().ClearChildren();
  if (trailId <= 0) return;
  const auto trail = ResourceHelper::LoadPrefabBundle(
      AssetBundleManager::BUNDLE_EFFECT_TRAIL, "_QVEX/_Pack/TrailEffect/Trail" + Decimal(trailId));
  if (trail) Instantiate(trail, &gameObject());
}

void HitCharacter::OnStart() {
  skeAnim = GetComponent<SkeletonRenderer>();
  if (skeAnim) basic = skeAnim->color;
}

// A tint left over from before the figure was hidden ends here.
void HitCharacter::OnShown() { Restore(); }

void HitCharacter::Restore() {
  if (skeAnim) skeAnim->SetColor(basic);
}

void HitCharacter::PlayHit() {
  constexpr Color kChange{1, 0.3f, 0.3f, 0.4f};
  constexpr float kTimeHit = 0.2f;
  if (!skeAnim || !IsActive()) return;
  skeAnim->SetColor(kChange);
  CallDelayed(kTimeHit, [this] { Restore(); });
}

void BgrRank::SetData(int rank) {
  const auto picture = m_LstBgr->GetSprite(rank);
  m_ImgBgr->SetSprite(picture);
  // A rank without a sprite switches the image off.
  m_ImgBgr->SetEnabled(picture != nullptr);
}

DESCRIBE_CLASS(PlayerTrail)
DESCRIBE_CLASS(HitCharacter)
DESCRIBE_CLASS(BgrRank)
