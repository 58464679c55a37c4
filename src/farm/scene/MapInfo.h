#pragma once
// A map in the world on which the player's pets wander.
#include "engine/Template.h"
#include "engine/Use.h"

class PetAnim;

struct MapLimitInfo {
  float minX = 0, maxX = 0, minY = 0, maxY = 0;
};

// Walks to a free place, rests, and walks on. What is further away looks smaller.
class PetFarmMoveController : public Component {
 public:
  void OnFrame() override;
  void SetMap(const MapLimitInfo& map);
  void SpawnRandomPosition();

  Ref<PetAnim> petAnim;

  DESCRIBED_CLASS(PetFarmMoveController, Component, petAnim, minSpeed, maxSpeed, petMinScale)

 private:
  void SetRandomTargetPosition();
  Vector2 GetRandomValidPointInsideCollider() const;
  void SetSpriteDirection();
  void Move();
  Routine WaitAfterMove(float seconds);

  float minSpeed = 1, maxSpeed = 2;  // units a second
  float petMinScale = 0.5f;
  float moveSpeed = 0;
  Vector2 targetPosition;
  bool isMoving = false;
  MapLimitInfo mapLimitInfo;
};

class MapInfo : public Component {
 public:
  void OnStart() override;

  Vector2 botLeft, topRight;

  DESCRIBED_CLASS(MapInfo, Component, goPetx, botLeft, topRight)

 private:
  Ptr<Template> goPetx;
};
