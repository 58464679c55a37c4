/*
 * Each frame moves the target first and then fires at most one shot, so a shot sees the target's
 * new place.
 */
#include "dev/battle/BattleController.h"

#include "dev/battle/Bullets.h"
#include "engine/Input.h"
#include "engine/Time.h"
#include "shell/IMath.h"

void BattleController::OnFrame() {
  const Vector2 way = IMath::GetDirection({}, {Input::Axis("Horizontal"), Input::Axis("Vertical")});
  // Scaled by the frame's time, so that the pace doesn't hang on the frame rate.
  tfEnemy->SetPosition(tfEnemy->Position() + way * speed * Time::DeltaTime());
  // Z goes before X and X before C when several are pressed in one frame.
  if (Input::WasPressed(Key::Z))
    OnClickFire();
  else if (Input::WasPressed(Key::X))
    OnClickFire2();
  else if (Input::WasPressed(Key::C))
    OnClickFire3();
}

void BattleController::OnClickFire() {
  Ref(Instantiate(goBullet, tfMe.Get())->GetComponent<Bullet>())->Fire(*tfMe, *tfEnemy);
}

void BattleController::OnClickFire2() {
  Ref(Instantiate(goBullet2, tfMe.Get())->GetComponent<Bullet2>())->target = tfEnemy;
}

void BattleController::OnClickFire3() {
  Ref(Instantiate(goBullet3, tfMe.Get())->GetComponent<Bullet3>())->Fire(*tfMe);
}

DESCRIBE_CLASS(BattleController)
