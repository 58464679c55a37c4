/*
 * Moves shots a step at a time, scaled by the frame's time. The curved and the following shot
 * destroy their object once the target lies within one step; the third turns back at a set
 * distance and ends near its start. The curved and the returning shot need their Fire call before
 * they can move.
 */
#include "dev/battle/Bullets.h"

#include <algorithm>

#include "engine/Graphics.h"
#include "engine/Input.h"
#include "engine/Time.h"
#include "shell/IMath.h"

void Bullet::Fire(GameObject& shooter, GameObject& target) {
  startPoint = shooter.Position();
  endPoint = &target;
  // A control point already set stays, so a second call changes only the start and the target.
  if (goControlPoint) return;
  const Vector2 end = target.Position();
  goControlPoint = GameObject::New("RandomControlPoint", &shooter);
  goControlPoint->SetPosition({Random::Float(startPoint.x, end.x),
                               Random::Float(startPoint.y - offsetControl, end.y + offsetControl)});
}

void Bullet::OnFrame() {
  if (!endPoint || !goControlPoint) return;
  const Vector2 end = endPoint->Position();
  const float step = speed * Time::DeltaTime();
  if ((end - gameObject().Position()).Length() <= step) {
    Destroy(goControlPoint);
    return Destroy(&gameObject());
  }
  t = std::min(1.0f, t + step);
  const float rest = 1 - t;
  // A cubic curve whose last two control points both lie on the target: at t = 0.5 the start,
  // control point and target weigh 0.125, 0.375 and 0.5.
  gameObject().SetPosition(startPoint * rest * rest * rest +
                           goControlPoint->Position() * 3 * rest * rest * t +
                           end * (3 * rest * t * t + t * t * t));
}

void Bullet2::OnFrame() {
  const float step = speed * Time::DeltaTime();
  const Vector2 here = gameObject().Position();
  if (!target || (target->Position() - here).Length() <= step) return Destroy(&gameObject());
  gameObject().SetPosition(here + IMath::GetDirection(here, target->Position()) * step);
}

void Bullet3::Fire(GameObject& shooter) {
  initialPosition = gameObject().Position();
  tfMeStartFire = &shooter;
}

void Bullet3::OnFrame() { hitTarget ? FlyBack() : FlyOut(); }

void Bullet3::FlyOut() {
  const Vector2 here = gameObject().Position();
  // Zero means not aimed yet; the pointer is read once and the direction then stays.
  if (mouseDirection == Vector2())
    mouseDirection =
        IMath::GetDirection(here, Ref(Camera::Main())->ScreenToWorld(Input::PointerPosition()));
  const Vector2 next = here + mouseDirection * speed * Time::DeltaTime();
  gameObject().SetPosition(next);
  // Measured from where the shooter is now, so a shooter that moves shifts the turning point.
  hitTarget = (next - tfMeStartFire->Position()).Length() >= maxDistance;
}

void Bullet3::FlyBack() {
  constexpr float kArrived = 0.1f;
  const Vector2 way = initialPosition - gameObject().Position();
  // Cut to the way left, so that the shot cannot pass its start.
  const float step = std::min(returnSpeed * Time::DeltaTime(), way.Length());
  gameObject().SetPosition(gameObject().Position() + way.Normalized() * step);
  if (way.Length() - step < kArrived) Destroy(&gameObject());
}

DESCRIBE_CLASS(Bullet)
DESCRIBE_CLASS(Bullet2)
DESCRIBE_CLASS(Bullet3)
