/*
 * Drives two fighters, each with the other as its target. A frame first moves the fighter, by keys
 * or towards the target, and then tries an attack. Three flags, cleared by an attack, a hit and a
 * move, hold attacks back until their delays have passed. Attack calls the target's BeAttack, and
 * that is also what rouses an enemy.
 */
#include "dev/motion/TCharacterController.h"

#include "base/TimeUtils.h"
#include "dev/motion/TestScene.h"
#include "engine/Input.h"
#include "engine/Time.h"
#include "shell/IMath.h"

void TCharacterController::OnCreate() {
  scene = gameObject().GetComponentInParents<TestScene>();
  for (auto* fighter : scene->gameObject().GetComponentsInChildren<TCharacterController>(true))
    if (fighter != this) target = fighter;
}

void TCharacterController::OnStart() {
  for (const auto& effect : {AniAttack, AniBeAttack, AniFind}) effect->SetActive(false);
  // Signals sent before this are missed, which does no harm at the start, since both sides begin
  // with mode 0.
  scene->m_TypeCb.Add(WhileAlive(this, &TCharacterController::SetTypeAuto));
}

void TCharacterController::OnFrame() {
  isMove = false;
  const bool isPlayer = cType == CharacterType::PLAYER;
  // A player acts by himself in frames without a movement key; an enemy acts from the first hit
  // on, as isBeAtk is not set back.
  const bool acts = isPlayer ? !ReadKeys() : isBeAtk;
  const bool chases = acts && (!isPlayer || m_TypeAuto == 1) && !IsWithinReach();
  if (chases) Move(IMath::GetDirection(gameObject().Position(), target->gameObject().Position()));
  AniFind->SetActive(chases);
  if (acts) AttackIfReady();
  // Comes after the attack check, so a fighter who has stood for 0.5 s strikes in a later frame at
  // the earliest.
  if (!isMove && !isHasAtkFromMove)
    isHasAtkFromMove = TimeUtils::AfterTime(timeActionMove, timeMove2Attack);
}

bool TCharacterController::ReadKeys() {
  static constexpr std::pair<Key, Vector2> kWays[] = {
      {Key::LEFT, {-1, 0}}, {Key::RIGHT, {1, 0}}, {Key::UP, {0, 1}}, {Key::DOWN, {0, -1}}};
  // Held keys add up: left and up together move diagonally, about 1.41 times as far.
  for (const auto& [key, way] : kWays)
    if (Input::IsHeld(key)) Move(way);
  if (Input::WasPressed(Key::SPACE)) AttackIfReady();
  return isMove;
}

void TCharacterController::Move(Vector2 way) {
  gameObject().SetPosition(gameObject().Position() + way * moveSpeed * Time::DeltaTime());
  isMove = true;
  isHasAtkFromMove = false;
  timeActionMove = TimeUtils::CurrentTimeMillis();
}

bool TCharacterController::IsWithinReach() const {
  return (target->gameObject().Position() - gameObject().Position()).Length() < rangeAttack;
}

void TCharacterController::AttackIfReady() {
  if (isHasAtk && isAtkByHit && isHasAtkFromMove && IsWithinReach()) Attack();
}

Routine TCharacterController::Attack() {
  isHasAtk = false;
  AniAttack->SetActive(true);
  target->BeAttack();
  co_await Seconds(timeAttack);
  AniAttack->SetActive(false);
  // The 0.1 s already waited counts towards the cooldown, so attacks can start about 1 s apart.
  co_await Seconds(timeCDSkill1 - timeAttack);
  isHasAtk = true;
}

Routine TCharacterController::BeAttack() {
  AniBeAttack->SetActive(true);
  isBeAtk = true;
  isAtkByHit = false;
  co_await Seconds(timeHit2Attack);
  AniBeAttack->SetActive(false);
  isAtkByHit = true;
}

DESCRIBE_CLASS(TCharacterController)
