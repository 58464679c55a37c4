/*
 * Puts one wandering creature on the map for each ANIMAL pet in the inventory. After that a walk
 * is a loop: OnFrame calls Move while isMoving holds, Move steps towards targetPosition, and on
 * arrival WaitAfterMove rests, draws a new speed and target and sets isMoving again. SetMap has to
 * run before SpawnRandomPosition, because random places are drawn from mapLimitInfo.
 */
#include "farm/scene/MapInfo.h"

#include <algorithm>
#include <cmath>

#include "engine/Log.h"
#include "engine/Physics.h"
#include "engine/Time.h"
#include "farm/scene/PetAnim.h"
#include "model/PlayerInventory.h"

void MapInfo::OnStart() {
  for (const auto& pet :
       PlayerInventory::Instance().GetListPetModelByType(static_cast<int>(PetType::ANIMAL))) {
    const Ref<PetFarmMoveController> mover =
        Instantiate(goPetx, &gameObject())->GetComponent<PetFarmMoveController>();
    mover->SetMap({botLeft.x, topRight.x, botLeft.y, topRight.y});
    mover->SpawnRandomPosition();
    mover->petAnim->SetData(pet);
  }
}

void PetFarmMoveController::SetMap(const MapLimitInfo& map) {
  mapLimitInfo = map;
  isMoving = true;
}

void PetFarmMoveController::SpawnRandomPosition() {
  SetRandomTargetPosition();
  // The pet starts on its own target with moveSpeed 0, so the first Move counts as an arrival, and
  // the rest after it draws the first real speed.
  gameObject().SetPosition(targetPosition);
}

void PetFarmMoveController::SetRandomTargetPosition() {
  constexpr int kTries = 100;
  constexpr float kEndless = 1e4f;
  const Vector2 here = gameObject().Position();
  // If all 100 places are refused, targetPosition keeps its old value, and a pet that has just
  // arrived there simply rests once more.
  for (int i = 0; i < kTries; ++i) {
    const Vector2 place = GetRandomValidPointInsideCollider();
    if (Physics::RayCast(here, (place - here).Normalized(), kEndless, "")) continue;
    targetPosition = place;
    return SetSpriteDirection();
  }
  Log::Warning("Không tìm được vị trí hợp lệ sau nhiều lần thử.");
}

Vector2 PetFarmMoveController::GetRandomValidPointInsideCollider() const {
  return {Random::Float(mapLimitInfo.minX, mapLimitInfo.maxX),
          Random::Float(mapLimitInfo.minY, mapLimitInfo.maxY)};
}

void PetFarmMoveController::SetSpriteDirection() {
  const float way = targetPosition.x - gameObject().Position().x;
  const Vector2 scale = gameObject().LocalScale();
  // Only the sign of the x scale turns the sprite. A target straight above or below keeps the old
  // facing.
  if (way != 0) gameObject().SetLocalScale({std::copysign(scale.x, way), scale.y});
}

void PetFarmMoveController::OnFrame() {
  if (isMoving) Move();
}

void PetFarmMoveController::Move() {
  constexpr float kRest = 1;
  const Vector2 here = gameObject().Position(), way = targetPosition - here;
  const float step = moveSpeed * Time::DeltaTime();
  // A step that would reach or pass the target lands exactly on it, so the pet cannot swing back
  // and forth around it.
  const bool hasArrived = step >= way.Length();
  const Vector2 place = hasArrived ? targetPosition : here + way.Normalized() * step;
  gameObject().SetPosition(place);

  const float top = mapLimitInfo.maxY;
  // With maxY 4, a pet at y 1 gets (4 - 1) / 4 = 0.75, while one at y 3 gets 0.25, which the
  // default petMinScale raises to 0.5.
  const float depth = top == 0 ? 0 : std::clamp((top - place.y) / top, 0.0f, 1.0f);
  const float scale = std::max(depth, petMinScale);
  // The sign of x is carried over, or each step would undo the facing chosen by
  // SetSpriteDirection.
  gameObject().SetLocalScale({std::copysign(scale, gameObject().LocalScale().x), scale});

  if (!hasArrived) return;
  // Cleared before the rest begins, so that OnFrame does not start a second routine while the
  // first one waits.
  isMoving = false;
  WaitAfterMove(kRest);
}

Routine PetFarmMoveController::WaitAfterMove(float seconds) {
  petAnim->PlayAnim("idle", true);
  co_await Seconds(seconds);
  moveSpeed = Random::Float(minSpeed, maxSpeed);
  SetRandomTargetPosition();
  isMoving = true;
  petAnim->PlayAnim("run", true);
}

DESCRIBE_CLASS(PetFarmMoveController)
DESCRIBE_CLASS(MapInfo)
