/*
 * Loads a skeleton into a graphic, plays animations on it and hides the mesh object when a
 * one-time play has ended. Loading and playing both renew the listener on the animation player.
 * That listener compares each ended animation with m_AnimationDestroy, which stays empty when a
 * loop is to follow.
 */
#include "ui/items/SkeletonObject.h"

#include "base/AssetBundleManager.h"
#include "base/ResourceHelper.h"
#include "base/SharedUtils.h"
#include "engine/Log.h"
#include "model/EnumType.h"

void SkeletonObject::LoadSkeletonMonsterAndPet(int key, int type) {
  if (PetType{type} == PetType::MONSTER)
    Load(AssetBundleManager::BUNDLE_MONSTER_SKELETON,
         Format("_QVEX/_Pack/Monster/{0}/{0}_SkeletonData", key));
  else
    Load(AssetBundleManager::BUNDLE_PET_SKELETON,
         Format("_QVEX/_Pack/Pet/{0}/{0}_SkeletonData", key));
}
void SkeletonObject::LoadSkeletonBoss(std::string_view path) {
  Load(AssetBundleManager::BUNDLE_BOSS_GOD, path);
}
void SkeletonObject::LoadHeroSkeletonGraphicUI(int key) {
  Load(AssetBundleManager::BUNDLE_HERO_SKELETON,
       Format("_QVEX/BaseHero/{0}/{0}_SkeletonData", key));
}
void SkeletonObject::LoadSkeleton(std::string_view path) {
  SharedUtils::LoadSkeletonGraphic(*m_SkeletonGraphic, path);
  Listen();
}

void SkeletonObject::Load(int bundleId, std::string_view path) {
  ResourceHelper::LoadSkeletonGraphicUI(*m_SkeletonGraphic, bundleId, path);
  Listen();
}

void SkeletonObject::Listen() {
  if (!m_SkeletonGraphic) return;
  auto& completed = m_SkeletonGraphic->player.onCompleted;
  // The listener added before goes first, so repeated calls leave just one and an end isn't
  // handled twice.
  completed.Remove(std::exchange(listening_, 0));
  listening_ = completed.Add([this](const std::string& name) {
    if (m_AnimationDestroy.empty() || name != m_AnimationDestroy) return;
    // The name is cleared and the figure hidden before the callback runs, so a callback may start
    // a new animation without having it undone here.
    m_AnimationDestroy.clear();
    HideObject();
    CallCopy(m_OnDisapperCb);
  });
}

bool SkeletonObject::BeginPlay() {
  ShowObject();
  // The template's skeleton is loaded when it is first shown: now, or later with its page. Nobody
  // listens to it yet.
  if (const auto own = m_SkeletonGraphic->skeleton; own && !m_SkeletonGraphic->player.Data())
    m_SkeletonGraphic->SetSkeleton(own);
  Listen();
  // Without skeleton data there is nothing to play: the object is hidden again and the caller
  // stops at the false.
  if (m_SkeletonGraphic->player.Data()) {
    m_SkeletonGraphic->player.timeScale = _timeScale;
    return true;
  }
  Log::Info("------- Error Play Skeleton Effect: Animation_State == null");
  HideObject();
  return false;
}

void SkeletonObject::PlayAnimationLoop(std::string_view aniName) {
  // A name left from an earlier one-time play could otherwise hide the figure when the loop
  // completes a pass.
  m_AnimationDestroy.clear();
  if (BeginPlay()) m_SkeletonGraphic->player.Set(aniName, true);
}

void SkeletonObject::PlayAnimationOnce(std::string_view aniName, std::string_view aniLoopAfter) {
  PlayAnimationOnce(List<std::string>{std::string(aniName)}, aniLoopAfter);
}

void SkeletonObject::PlayAnimationOnce(const List<std::string>& lstAniName,
                                       std::string_view aniLoopAfter) {
  if (!BeginPlay()) return;
  auto& player = m_SkeletonGraphic->player;
  // The list must hold at least one name. For "a", "b" without a loop, "a" plays, "b" is queued,
  // and the end of "b" hides the figure.
  m_AnimationDestroy = aniLoopAfter.empty() ? lstAniName[Size(lstAniName) - 1] : "";
  player.Set(lstAniName[0], false);
  for (int i = 1; i < Size(lstAniName); ++i) player.Queue(lstAniName[i], false);
  if (!aniLoopAfter.empty()) player.Queue(aniLoopAfter, true);
}

void SkeletonObject::ResetAnimationStatus() { m_SkeletonGraphic->player.Reset(); }

void SkeletonObject::SetScale(float x, float y) {
  if (m_GoMesh) m_GoMesh->SetLocalScale({x, y});
}

DESCRIBE_CLASS(SkeletonObject)
