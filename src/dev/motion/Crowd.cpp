/*
 * Runs a crowd of enemies after a player. Frames choose a direction, physics steps move the figure
 * along it, and finished animations lead back to idle. The controller lets the enemies in and
 * holds the list and the target that each enemy consults when it decides.
 */
#include "dev/motion/Crowd.h"

#include "dev/PlayAnimation.h"
#include "engine/Input.h"
#include "engine/Template.h"
#include "engine/Time.h"
#include "shell/IMath.h"
#include "shell/Utils.h"

void CrowdFigure::OnStart() {
  Ref(GetComponent<SkeletonRenderer>())->player.onCompleted.Add([this](const std::string& name) {
    AnimationEnded(name);
  });
  PlayAnimIdle();
}

void CrowdFigure::Play(std::string_view name, bool loop) {
  PlayAnimation(*Ref(GetComponent<SkeletonRenderer>()), name, loop);
}

// A loop ends again and again: whoever still runs goes on.
void CrowdFigure::AnimationEnded(const std::string& name) {
  if (name == names.attack || (name == names.run && !isMoving)) PlayAnimIdle();
  if (name == names.die) SetActive(false);
}

void CrowdFigure::OnPhysics() {
  isMoving = IMath::MulticalVector(direction, direction) >= 1e-10f;
  // Stopping starts no idle here: AnimationEnded does so when the current round of the run ends.
  if (!isMoving) return;
  const Vector2 step = direction * moveSpeed * Time::kPhysicsStep;
  gameObject().SetPosition(gameObject().Position() +
                           (step.Length() > maxSpeed ? step.Normalized() * maxSpeed : step));
  // A purely vertical move keeps the side last faced.
  if (direction.x != 0) Ref(GetComponent<SkeletonRenderer>())->flipX = direction.x < 0;
  PlayAnimMove();
}

void TestPlayerController::OnFrame() {
  direction = {Input::Axis("Horizontal"), Input::Axis("Vertical")};
  if (Input::WasPressed(Key::N1)) PlayAnimAttack();
}

void TestPlayerController::OnPhysics() {
  // Has to come first, as it sets what IsMoving tells.
  CrowdFigure::OnPhysics();
  if (IsMoving()) slots = 0;
}

Vector2 TestPlayerController::GetSlot(const GameObject& enemy) {
  constexpr int kNear = 9;
  constexpr float kDistance = 2.8f, kAngle = 360.0f / maxPlayerAttack;
  const Vector2 here = gameObject().Position();
  // Counted before the test: calls one to nine get a near place, the tenth is the first by lot.
  if (++slots <= kNear) return IMath::GetDirection(here, enemy.Position()) * kDistance;
  const int place = Utils::RandomInt(0, maxPlayerAttack) + 1;
  // Places lie 360 / 50 = 7.2 degrees apart, so place 10 stands for 72 degrees.
  return IMath::Angle2DirectionPos(kAngle * static_cast<float>(place), here) * kDistance;
}

void TestEnemyController::OnStart() {
  // Without the base call the figure would neither start idle nor hear of ended animations.
  CrowdFigure::OnStart();
  moveSpeed = static_cast<float>(Utils::RandomInt(2, 5));
}

void TestEnemyController::OnFrame() {
  // Between decisions, half a second apart, physics steps go on in the last direction.
  if (Time::Now() < nextDecision) return;
  nextDecision = Time::Now() + interval;
  Decide();
}

void TestEnemyController::Decide() {
  const auto& target = *controller->target;
  const Vector2 here = gameObject().Position(), goal = target.gameObject().Position();
  // Cleared first, so that an enemy within range stands still on the early return.
  direction = {};
  if ((goal - here).Length() <= rangeAttack) return;
  direction = IMath::GetDirection(here, goal);
  for (const auto& other : controller->lstEnemy) {
    const Vector2 way = other->gameObject().Position() - here;
    // The list holds this enemy too, at distance 0, hence the check for itself.
    if (other.Get() == this || way.Length() >= disEnemy) continue;
    direction =
        target.IsMoving()
            ? IMath::Angle2Direction(static_cast<float>(Utils::RandomInt(-50, 50)), direction)
            : IMath::Angle2Direction(static_cast<float>(Utils::RandomInt(0, 45)),
                                     IMath::GetDirection({}, way));
  }
}

void TestController::OnStart() {
  // The template itself stays out of the crowd; only its copies are switched on.
  enemy->SetActive(false);
  LetIn();
}

Routine TestController::LetIn() {
  // One enemy each 0.1 seconds fills the crowd of 100 in about ten seconds.
  while (Size(lstEnemy) < maxEnemy) {
    co_await Seconds(0.1f);
    TestEnemyController* made = Instantiate(enemy, father.Get());
    made->gameObject().SetLocalPosition({static_cast<float>(Utils::RandomInt(-20, 20)),
                                         static_cast<float>(Utils::RandomInt(-20, 20))});
    // Set before the copy is switched on, because Decide reads the target and the list through it.
    made->controller = this;
    made->id = Size(lstEnemy) + 1;
    lstEnemy.push_back(made);
    made->SetActive(true);
  }
}

DESCRIBE_CLASS(CrowdFigure)
DESCRIBE_CLASS(TestPlayerController)
DESCRIBE_CLASS(TestEnemyController)
DESCRIBE_CLASS(TestController)
