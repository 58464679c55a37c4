#pragma once
// The ground of the pet hunt.
#include "engine/Template.h"
#include "engine/Use.h"
#include "farm/scene/MapInfo.h"

class PetAnim;

// A pet that runs about until somebody throws a ball at it.
class PetHuntMoveController : public Component {
 public:
  void SetMap(const MapLimitInfo& map);
  void SpawnRandomPosition();
  void Move(int sortLayer);  // once a frame; the layer is its place from behind

  Ref<PetAnim> petAnim;
  bool isMoving = false;

  DESCRIBED_CLASS(PetHuntMoveController, Component, petAnim)

 private:
  void SetRandomTargetPosition();
  void SetSpriteDirection();

  float moveSpeed = 0;  // units a second
  Vector2 targetPosition;
  MapLimitInfo mapLimitInfo;
};

// Lets loose some of every kind that can be hunted.
class MapHuntInfo : public Component {
 public:
  void OnStart() override;
  const List<Ref<PetHuntMoveController>>& GetListPetInMap() const { return m_LstPetInMap; }

  DESCRIBED_CLASS(MapHuntInfo, Component, botLeft, topRight, tfContent, goPetx)

 private:
  Ref<GameObject> botLeft, topRight, tfContent;
  Ptr<Template> goPetx;
  List<Ref<PetHuntMoveController>> m_LstPetInMap;
};
