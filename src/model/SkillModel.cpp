/*
 * Works out a skill's numbers for a given level and puts them into its description. Effect values
 * come from JSON texts that are parsed anew at each call, while damage comes from plain lists;
 * both hold a base for level 1 and a step for each further level. SkillModel::GetDesc passes its
 * text to EffectSkill::Fill, which replaces the marks one kind after another.
 */
#include "model/SkillModel.h"

#include "base/DataUtils.h"

DESCRIBE_RECORD(EffectSkill, void, trigger, mp, effect, value, time, valuePer, timePer)
DESCRIBE_RECORD(SkillValue, void, trigger, mp, effect, value, time, delayDame)
DESCRIBE_RECORD(SkillModel, void, id, attackDamage, magicDamage, desc, effs)

namespace {

// Pair number `index` of a JSON list of numbers, base and step, at a level; what the text lacks
// counts as 0.
float AtLevel(std::string_view list, std::int32_t index, std::int32_t curLevel) {
  try {
    const auto numbers = DataUtils::StringToList<float>(list);
    // Base and step alternate, so pair 1 of [10, 2, 5, 1] is 5 and 1; at level 3 that gives 5 + 1
    // * 2 = 7.
    const float step = DataUtils::GetListValue(numbers, index * 2 + 1);
    return DataUtils::GetListValue(numbers, index * 2) + step * static_cast<float>(curLevel - 1);
  } catch (const ReadError&) {
    // A text that cannot be parsed must not keep the description from being shown.
    return 0;
  }
}

// 3.14 becomes 31.4, then 31, then 3.1.
float OneDecimal(float value) { return static_cast<float>(RoundEven(value * 10)) / 10; }

void ReplaceAll(std::string& text, std::string_view mark, std::string_view value) {
  // The search goes on behind the inserted value, so a value that holds the mark itself is not
  // replaced again.
  for (auto at = text.find(mark); at != text.npos; at = text.find(mark, at + value.size()))
    text.replace(at, mark.size(), value);
}

}  // namespace

float EffectSkill::GetFloatValueIndex(std::int32_t index, std::int32_t curLevel) const {
  return OneDecimal(AtLevel(value, index, curLevel));
}

std::int32_t EffectSkill::GetIntValueIndex(std::int32_t index, std::int32_t curLevel) const {
  // Cuts the unrounded value: 2.98 gives 2, while GetFloatValueIndex gives 3.
  return Truncate(AtLevel(value, index, curLevel));
}

float EffectSkill::GetTime(std::int32_t curLevel) const {
  return OneDecimal(AtLevel(time, 0, curLevel));
}

std::string EffectSkill::Fill(std::string desc, std::int32_t curLevel) const {
  for (int n = 1; n <= 5; ++n) {
    // Marks count from 1, pairs from 0.
    ReplaceAll(desc, "%i" + Decimal(n), Decimal(GetIntValueIndex(n - 1, curLevel)));
    ReplaceAll(desc, "%f" + Decimal(n), Decimal(GetFloatValueIndex(n - 1, curLevel)));
  }
  ReplaceAll(desc, "%t", Decimal(GetTime(curLevel)));
  ReplaceAll(desc, "%m", Decimal(mp));
  return desc;
}

std::int32_t DamageAtLevel(const List<std::int32_t>& damage, std::int32_t curLevel) {
  if (Size(damage) < 2) return 0;
  // The product is taken in 64 bits, so it cannot overflow before Int32 narrows the sum. {100, 20}
  // at level 5 gives 180.
  return Int32(damage[0] + std::int64_t{damage[1]} * (curLevel - 1));
}

std::int32_t SkillModel::GetAttackDame(std::int32_t curLevel) const {
  return DamageAtLevel(attackDamage, curLevel);
}

std::int32_t SkillModel::GetMagicAttackDame(std::int32_t curLevel) const {
  return DamageAtLevel(magicDamage, curLevel);
}

std::string SkillModel::GetDesc(std::int32_t curLevel) const {
  // Without an effect the text is returned as stored, marks included.
  return effs ? effs->Fill(desc, curLevel) : desc;
}
