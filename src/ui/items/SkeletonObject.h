#pragma once
#include "engine/Skeleton.h"
#include "engine/Use.h"

// An animated figure on a screen.
class SkeletonObject : public Component {
 public:
  void LoadSkeletonMonsterAndPet(int key, int type);  // a PetType
  void LoadSkeletonBoss(std::string_view path);
  void LoadHeroSkeletonGraphicUI(int key);
  void LoadSkeleton(std::string_view path);  // of the built-in ones, without "_SkeletonData"

  // Each shows the figure. Without an animation to loop afterwards it hides when it has ended, and
  // tells m_OnDisapperCb.
  void PlayAnimationLoop(std::string_view aniName);
  void PlayAnimationOnce(std::string_view aniName, std::string_view aniLoopAfter = "");
  void PlayAnimationOnce(const List<std::string>& lstAniName, std::string_view aniLoopAfter = "");
  void ResetAnimationStatus();

  void ShowObject() { m_GoMesh->SetActive(true); }
  void HideObject() { m_GoMesh->SetActive(false); }
  void SetScale(float scale) { SetScale(scale, scale); }
  void SetScale(float x, float y);
  void SetPosition(float x, float y) { gameObject().SetAnchoredPosition({x, y}); }
  void SetTimeScale(float timeScale) { _timeScale = timeScale; }  // from the next play on
  void SetRaycastTarget(bool isOpen) { m_SkeletonGraphic->raycastTarget = isOpen; }

  std::function<void()> m_OnDisapperCb;

  void OnStart() override { Listen(); }

  DESCRIBED_CLASS(SkeletonObject, Component, m_SkeletonGraphic, m_GoMesh)

 private:
  void Load(int bundleId, std::string_view path);
  void Listen();
  bool BeginPlay();

  Ref<SkeletonGraphic> m_SkeletonGraphic;
  Ref<GameObject> m_GoMesh;
  std::string m_AnimationDestroy;  // hides when this one has ended
  float _timeScale = 1;
  int listening_ = 0;
};
