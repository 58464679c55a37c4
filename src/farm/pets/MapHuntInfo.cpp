/*
 * Fills the hunting ground with pets and runs each of them from one random point to the next.
 * MapHuntInfo::OnStart creates the movers inside the two corner objects and keeps them in a list;
 * Move has to be called from outside, frame by frame. A mover needs SetMap before
 * SpawnRandomPosition, which draws from its limits, and a filled PetAnim before its first arrival,
 * which reads the speed from there.
 */
#include "farm/pets/MapHuntInfo.h"

#include <algorithm>
#include <cmath>

#include "config/DbManager.h"
#include "engine/Time.h"
#include "farm/scene/PetAnim.h"

void PetHuntMoveController::SetMap(const MapLimitInfo& map) {
  mapLimitInfo = map;
  isMoving = true;
}

void PetHuntMoveController::SpawnRandomPosition() {
  // Target and position start out equal and the speed is 0, so the first Move counts as an arrival
  // (0 >= 0); that loads the real speed and picks the first goal.
  targetPosition = {Random::Float(mapLimitInfo.minX, mapLimitInfo.maxX),
                    Random::Float(mapLimitInfo.minY, mapLimitInfo.maxY)};
  gameObject().SetLocalPosition(targetPosition);
}

void PetHuntMoveController::Move(int sortLayer) {
  if (!isMoving) return;
  const Vector2 here = gameObject().LocalPosition(), way = targetPosition - here;
  const float step = moveSpeed * Time::DeltaTime();
  const bool hasArrived = step >= way.Length();
  gameObject().SetLocalPosition(hasArrived ? targetPosition : here + way.Normalized() * step);
  if (gameObject().SiblingIndex() != sortLayer) gameObject().SetSiblingIndex(sortLayer);
  if (!hasArrived) return;
  moveSpeed = petAnim->GetPetModel()->getSpeed();
  SetRandomTargetPosition();
  petAnim->PlayAnim("run", true);
}

void PetHuntMoveController::SetRandomTargetPosition() {
  constexpr float kNearest = 30, kFurthest = 350;
  const float wide = Random::Float(kNearest, kFurthest), high = Random::Float(kNearest, kFurthest);
  const Vector2 way{Random::Float(-wide, wide), Random::Float(-high, high)};
  // The clamp keeps the goal on the map: with maxX 500, a target at 480 and a draw of +90, the new
  // x is 500, not 570.
  targetPosition = {std::clamp(targetPosition.x + way.x, mapLimitInfo.minX, mapLimitInfo.maxX),
                    std::clamp(targetPosition.y + way.y, mapLimitInfo.minY, mapLimitInfo.maxY)};
  SetSpriteDirection();
}

void PetHuntMoveController::SetSpriteDirection() {
  const float way = targetPosition.x - gameObject().LocalPosition().x;
  const Vector2 scale = gameObject().LocalScale();
  // Only the sign of the x scale follows the way, its size stays; a goal straight above or below
  // keeps the old facing.
  if (way != 0) gameObject().SetLocalScale({std::copysign(scale.x, way), scale.y});
}

void MapHuntInfo::OnStart() {
  const Vector2 low = botLeft->LocalPosition(), high = topRight->LocalPosition();
  const auto db = DbManager::GetInstance();
  for (const auto& pet : db->GetListPetCanHuntFromDb()) {
    // Ranks count from 1 and the table from 0, so rank 1 reads entry 0.
    const int number =
        db->GetConfigPetAndMonster()->numberShowByStar[static_cast<int>(pet->m_PetRank) - 1];
    for (int i = 0; i < number; ++i) {
      const Ref<PetHuntMoveController> mover =
          Instantiate(goPetx, tfContent.Get())->GetComponent<PetHuntMoveController>();
      mover->gameObject().SetName(
          Format("PetHunt_{0}_ID_{1}_Idx_{2}", pet->m_NameItem, pet->m_Id, i));
      mover->SetMap({low.x, high.x, low.y, high.y});
      mover->SpawnRandomPosition();
      mover->petAnim->SetData(pet);
      m_LstPetInMap.push_back(mover);
    }
  }
}

DESCRIBE_CLASS(PetHuntMoveController)
DESCRIBE_CLASS(MapHuntInfo)
