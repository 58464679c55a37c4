#pragma once
#include "engine/Template.h"
#include "engine/Use.h"

// Moves the target by the axes and shoots at it in three ways.
class BattleController : public Component {
 public:
  void OnFrame() override;

  void OnClickFire();   // a curve
  void OnClickFire2();  // straight after the target
  void OnClickFire3();  // to the pointer and back

  DESCRIBED_CLASS(BattleController, Component, goBullet, goBullet2, goBullet3, tfMe, tfEnemy,
                  OnClickFire, OnClickFire2, OnClickFire3)

 private:
  static constexpr float speed = 2;
  Ptr<Template> goBullet, goBullet2, goBullet3;
  Ref<GameObject> tfMe, tfEnemy;
};
