#include "model/Point.h"

#include "net/ByteBuf.h"
#include "proto/Envelopes.h"
#include "shell/SharedUtils.h"

DESCRIBE_RECORD(Point, void, clone, ToListLong, GetPointValue, SetCur, GetPower, GetCurHp, GetCurMp,
                GetCurShell, GetSumAttack, GetSumMagicAttack, GetSumHp, GetSumMp, GetSumDefense,
                GetSumMagicResist, GetSumMoveSpeed, GetAttackSpeed, GetPerHp, GetPerMp, beStun,
                SetCurHp, SetCurMp, SetCurSumSpeed, SetStun)

Point::Point(const List<std::int64_t>& list) {
  std::copy_n(list.begin(), std::min(list.size(), values.size()), values.begin());
}

Point::Point(const CommonVector& message) : Point(message.aLong) {}

Point::Point(ByteBuf& buffer, int size) {
  for (int i = 0; i < size; ++i) SetCur(i, buffer.ReadLong());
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
  const std::int64_t value = GetPointValue(base);
  return static_cast<float>(value * GetPointValue(base + 1)) / 100 + static_cast<float>(value);
}

std::int64_t Point::Sum(std::int32_t base) const {
  return static_cast<std::int64_t>(Increased(base));
}

std::int64_t Point::SumWithZen(std::int32_t base) const {
  const auto zen = static_cast<float>(GetPointValue(base + 2) + baseZen);
  return static_cast<std::int64_t>(Increased(base) * zen / 100);
}

std::int64_t Point::GetSumMoveSpeed() const {
  const float factor = static_cast<float>(values[CHANGE_MOVE_SPEED]) / 100;
  return static_cast<std::int64_t>(factor * Increased(MOVE_SPEED));
}

float Point::GetAttackSpeed() const {
  const float base = static_cast<float>(values[ATTACK_SPEED]) / 100;
  const float attacks = (base + base * static_cast<float>(values[P_ATTACK_SPEED]) / 100) *
                        (static_cast<float>(values[CHANGE_ATTACK_SPEED]) / 100);
  return static_cast<float>(RoundEven(1 / attacks, 2));
}

std::int32_t Point::GetPerHp() const {
  const std::int64_t whole = GetSumHp();
  return whole == 0 ? 0 : Int32(values[CUR_HP] * 100 / whole);
}

std::int32_t Point::GetPerMp() const {
  const std::int64_t whole = GetSumMp();
  return whole == 0 ? 0 : Int32(values[CUR_MP] * 100 / whole);
}

bool Point::beStun() const {
  return values[STUN] > 0 || values[FREEZE] == 1 || values[BLOCK_PARALYZE] == 1;
}
