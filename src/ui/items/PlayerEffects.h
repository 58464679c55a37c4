#pragma once
#include "engine/Skeleton.h"
#include "engine/Use.h"
#include "ui/lists/StoredLists.h"

// What the player draws behind while running.
class PlayerTrail : public Component {
 public:
  void SetDataTrail(int trailId);  // 0: none

  DESCRIBED_CLASS(PlayerTrail, Component, SetDataTrail)
};

// Turns a figure of the world red for a moment.
class HitCharacter : public Component {
 public:
  void PlayHit();

  void OnStart() override;
  void OnShown() override;

  DESCRIBED_CLASS(HitCharacter, Component, PlayHit)

 private:
  void Restore();
  Ref<SkeletonRenderer> skeAnim;
  Color basic;  // of the figure as it began
};

// A ground that tells a rank.
class BgrRank : public Component {
 public:
  void SetData(int rank);

  DESCRIBED_CLASS(BgrRank, Component, m_LstBgr, m_ImgBgr)

 private:
  Ptr<ListSprite> m_LstBgr;
  Ref<Image> m_ImgBgr;
};
