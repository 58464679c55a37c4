#pragma once
#include "engine/Use.h"
#include "model/EnumType.h"

class TestScene;

// One of two fighters: a player who moves by the keys, or an enemy who strikes back.
class TCharacterController : public Component {
 public:
  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

  Routine Attack();
  Routine BeAttack();

  CharacterType cType = CharacterType::PLAYER;

  DESCRIBED_CLASS(TCharacterController, Component, cType, moveSpeed, AniAttack, AniBeAttack,
                  AniFind)

 private:
  void SetTypeAuto(std::int32_t type) { m_TypeAuto = type; }
  bool ReadKeys();  // whether one of them moves the player
  void Move(Vector2 way);
  bool IsWithinReach() const;
  void AttackIfReady();

  static constexpr float rangeAttack = 2, timeCDSkill1 = 1, timeMove2Attack = 0.5f,
                         timeHit2Attack = 0.2f, timeAttack = 0.1f;
  Ref<TestScene> scene;
  Ref<TCharacterController> target;
  float moveSpeed = 3;
  std::int32_t m_TypeAuto = 0;                      // 1: goes after the target by himself
  bool isMove = false, isBeAtk = false;             // moves in this frame; was ever hit
  bool isHasAtk = true, isAtkByHit = true;          // since the last attack, since the last hit
  bool isHasAtkFromMove = true;                     // has stood still for long enough
  std::int64_t timeActionMove = 0;                  // of the last move, Unix milliseconds
  Ref<GameObject> AniAttack, AniBeAttack, AniFind;  // attacks, is hit, goes after the target
};
