/*
 * Fills a Point from a list, a message or a byte buffer, and works out totals and states from its
 * slots. Most totals start in Increased, which adds the per cents in float; Sum cuts that to a
 * whole number, while SumWithZen and GetSumMoveSpeed first multiply by a further factor. GetPerHp
 * and GetPerMp then set the current value against such a total. No result is stored, so a changed
 * slot counts from the next call on.
 */
#include "model/Point.h"

#include <algorithm>

#include "base/SharedUtils.h"
#include "net/ByteBuf.h"
#include "proto/Envelopes.h"

DESCRIBE_RECORD(Point, void, clone, ToListLong, GetPointValue, SetCur, GetPower, GetCurHp, GetCurMp,
                GetCurShell, GetSumAttack, GetSumMagicAttack, GetSumHp, GetSumMp, GetSumDefense,
                GetSumMagicResist, GetSumMoveSpeed, GetAttackSpeed, GetPerHp, GetPerMp, beStun,
                SetCurHp, SetCurMp, SetCurSumSpeed, SetStun)

namespace {

// Cuts toward zero; what is too large is the nearest end.
std::int64_t Whole(float value) {
  // The greatest float below 2^63. The next one up is 2^63 itself, which a signed 64-bit integer
  // cannot hold, so the cast would be undefined.
  constexpr float kLast = 0x1.fffffep62f;
  return static_cast<std::int64_t>(std::clamp(value, -kLast, kLast));
}

std::int32_t PerCent(std::int64_t part, std::int64_t whole) {
  // In double the product cannot overflow as a 64-bit one could: 50 of 200 gives 25.
  return whole == 0 ? 0 : Truncate(static_cast<double>(part) * 100 / static_cast<double>(whole));
}

}  // namespace

Point::Point(const List<std::int64_t>& list) {
  // A list of 60 fills slots 0 to 59; the others keep the 0 they were initialized with.
  std::copy_n(list.begin(), std::min(list.size(), values.size()), values.begin());
}

Point::Point(const CommonVector& message) : Point(message.aLong) {}

Point::Point(ByteBuf& buffer, int size) {
  // What goes beyond the last slot is read over, as far as there is anything.
  for (int i = 0; i < size && (i < number || buffer.CanRead(sizeof(std::int64_t))); ++i)
    SetCur(i, buffer.ReadLong());
}

void Point::PrintPoint() const {
  std::string text;
  for (const auto value : values) text += (text.empty() ? "" : ",") + Decimal(value);
  Log::Info("point  = " + text);
}

std::int64_t Point::GetPointValue(std::int32_t index) const {
  return index >= 0 && index < number ? values[static_cast<std::size_t>(index)] : 0;
}

void Point::SetCur(std::int32_t index, std::int64_t value) {
  if (index >= 0 && index < number) values[static_cast<std::size_t>(index)] = value;
}

float Point::Increased(std::int32_t base) const {
  const auto value = static_cast<double>(GetPointValue(base));
  const auto perCent = static_cast<double>(GetPointValue(base + 1));
  // With 200 and 15 per cent: 200 * 15 / 100 + 200 = 230. Float holds about seven digits, so
  // totals above 16777216 may be slightly off.
  return static_cast<float>(value * perCent) / 100 + static_cast<float>(value);
}

std::int64_t Point::Sum(std::int32_t base) const { return Whole(Increased(base)); }

std::int64_t Point::SumWithZen(std::int32_t base) const {
  // The bonus counts from 100, so a zen slot of 0 changes nothing; 20 turns 230 into 230 * 120 /
  // 100 = 276.
  const auto zen = static_cast<double>(GetPointValue(base + 2)) + baseZen;
  return Whole(Increased(base) * static_cast<float>(zen) / 100);
}

std::int64_t Point::GetSumMoveSpeed() const {
  // A factor in hundredths, not a bonus: 150 turns 330 into 495, and 0 makes the whole speed 0.
  const float factor = static_cast<float>(values[CHANGE_MOVE_SPEED]) / 100;
  return Whole(factor * Increased(MOVE_SPEED));
}

float Point::GetAttackSpeed() const {
  const float base = static_cast<float>(values[ATTACK_SPEED]) / 100;
  const float attacks = (base + base * static_cast<float>(values[P_ATTACK_SPEED]) / 100) *
                        (static_cast<float>(values[CHANGE_ATTACK_SPEED]) / 100);
  // Attacks per second become seconds per attack: 1.25 gives 0.8. The test for 0 keeps the
  // division from yielding infinity.
  return attacks == 0 ? 0 : static_cast<float>(RoundEven(1 / attacks, 2));
}

std::int32_t Point::GetPerHp() const { return PerCent(values[CUR_HP], GetSumHp()); }
std::int32_t Point::GetPerMp() const { return PerCent(values[CUR_MP], GetSumMp()); }

bool Point::beStun() const {
  // Any positive STUN counts, but the other two only when they are exactly 1.
  return values[STUN] > 0 || values[FREEZE] == 1 || values[BLOCK_PARALYZE] == 1;
}
