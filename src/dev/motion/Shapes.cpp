/*
 * Moves, scales and places objects with small vector sums, and packs one battle input into bytes.
 * The components work independently of each other. TestDirectionMove keeps state between frames:
 * within a frame it turns if due, moves the target, may fire, and then moves the latest shot.
 */
#include "dev/motion/Shapes.h"

#include <cmath>

#include "engine/Input.h"
#include "engine/Log.h"
#include "engine/Template.h"
#include "engine/Time.h"
#include "shell/IMath.h"

namespace {

void MoveBy(GameObject& object, Vector2 way) { object.SetPosition(object.Position() + way); }

}  // namespace

void TestDirectionMove::OnFrame() {
  time += Time::DeltaTime();
  if (time >= timeStep) {
    // Keeps the remainder, so late frames do not add up: a turn at 3.02 s starts the next leg at
    // 0.02 s.
    time -= timeStep;
    direction = -direction;
  }
  MoveBy(*iconMove, direction * speed * Time::DeltaTime());
  if (Input::WasPressed(Key::SPACE)) Shoot();
  if (shot) MoveBy(*shot, shotDirection * speedWeapon * Time::DeltaTime());
}

void TestDirectionMove::Shoot() {
  const Vector2 from = iconWeapon->Position(), target = iconMove->Position();
  // Estimated from the present distance: 10 units apart gives 1 s, so the aim lies 5 units ahead
  // of the target.
  const float flight = (target - from).Length() / speedWeapon;
  shot = Instantiate(iconWeapon.Get(), iconWeapon->Parent());
  shotDirection = IMath::GetDirection(from, target + direction * speed * flight);
  // The lambda holds its own reference, because `shot` may name a newer copy by then.
  CallDelayed(flight, [fired = shot] { Destroy(fired); });
}

Routine TestCircal::Grow() {
  float scale = 0.1f;
  gameObject().SetLocalScale(scale);
  // Ends at a scale of 0.4 after about a second: 0.1 + 10 * 0.03.
  for (int step = 0; step < 10; ++step) {
    co_await Seconds(0.1f);
    gameObject().SetLocalScale(scale += 0.03f);
  }
}

void TestGoc::OnFrame() {
  constexpr float kAngle = 0.7853982f, kSpeed = 5;
  MoveBy(*objectA, Vector2{std::cos(kAngle), std::sin(kAngle)} * kSpeed * Time::DeltaTime());
}

void TestInGeo::OnFrame() {
  // Reads three entries, so `corners` must hold at least that many.
  if (IMath::CheckInTriAngle(gameObject().Position(), corners[0]->Position(),
                             corners[1]->Position(), corners[2]->Position()))
    Log::Error("point in size ------------------------ " +
               Decimal(static_cast<float>(Time::Now())));
}

void TestOffset::ButtonChangClick() {
  constexpr float kDistance = 3;
  const Vector2 here = gameObject().Position();
  marker->SetPosition(here + IMath::GetDirection(here, arrow->Position()) * kDistance);
}

Bytes TestByte::SendClientInput(const GameInput& input) {
  Bytes packed;
  const auto put = [&packed](std::int32_t value) {
    // Highest byte first: 258 is written as 0, 0, 1, 2.
    for (int shift = 24; shift >= 0; shift -= 8) packed += static_cast<char>(value >> shift);
  };
  put(Int32(input.seq));
  put(Truncate(input.time * 1000));
  // One byte is kept for keys, so just the first of several held keys is packed.
  packed += static_cast<char>(input.inputKeys.empty() ? GameInput::NONE : input.inputKeys[0]);
  return packed;
}

DESCRIBE_CLASS(TestDirectionMove)
DESCRIBE_CLASS(TestCircal)
DESCRIBE_CLASS(TestGoc)
DESCRIBE_CLASS(TestInGeo)
DESCRIBE_CLASS(TestOffset)
DESCRIBE_CLASS(TestByte)
