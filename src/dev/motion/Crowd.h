#pragma once
// A crowd that runs after the player.
#include "engine/Skeleton.h"
#include "engine/Use.h"

class TestController;

// Runs about, and shows it.
class CrowdFigure : public Component {
 public:
  void OnStart() override;
  void OnPhysics() override;

  bool IsMoving() const { return isMoving; }
  void PlayAnimIdle() { Play(names.idle, true); }
  void PlayAnimMove() { Play(names.run, true); }
  void PlayAnimAttack() { Play(names.attack, false); }

  DESCRIBED_CLASS(CrowdFigure, Component, PlayAnimIdle, PlayAnimMove, PlayAnimAttack)

 protected:
  struct Animations {
    std::string run, idle, attack, die;
  };
  CrowdFigure(Animations names, float moveSpeed) : moveSpeed(moveSpeed), names(std::move(names)) {}

  float moveSpeed;    // units a second
  Vector2 direction;  // (0, 0): stands still

 private:
  void Play(std::string_view name, bool loop);
  void AnimationEnded(const std::string& name);

  static constexpr float maxSpeed = 5;  // units in one step
  const Animations names;
  bool isMoving = false;
};

// Follows the joystick.
class TestPlayerController : public CrowdFigure {
 public:
  TestPlayerController() : CrowdFigure({"run", "idle", "attack", "die"}, 10) {}
  void OnFrame() override;
  void OnPhysics() override;

  // Where an enemy may stand, from the player: the first come from where they are, the others get a
  // place by lot.
  Vector2 GetSlot(const GameObject& enemy);

  DESCRIBED_CLASS(TestPlayerController, CrowdFigure)

 private:
  static constexpr int maxPlayerAttack = 50;
  std::int32_t slots = 0;  // asked for since the last move
};

// Goes after the player and keeps off the others.
class TestEnemyController : public CrowdFigure {
 public:
  TestEnemyController() : CrowdFigure({"Run", "Idle", "Skill", "Die"}, 0) {}
  void OnStart() override;
  void OnFrame() override;

  std::int32_t id = 0;
  Ref<TestController> controller;

  DESCRIBED_CLASS(TestEnemyController, CrowdFigure)

 private:
  void Decide();

  static constexpr float rangeAttack = 3, disEnemy = 0.5f, interval = 0.5f;
  double nextDecision = 0;
};

// Lets the enemies in, one after the other.
class TestController : public Component {
 public:
  void OnStart() override;

  Ref<TestPlayerController> target;
  List<Ref<TestEnemyController>> lstEnemy;

  DESCRIBED_CLASS(TestController, Component, target, enemy, father)

 private:
  Routine LetIn();

  static constexpr int maxEnemy = 100;
  Ref<TestEnemyController> enemy;  // the template
  Ref<GameObject> father;
};
