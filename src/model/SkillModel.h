#pragma once
#include "engine/Use.h"

// What a skill does, how strongly and how long, growing with its level.
struct EffectSkill : Record {
  std::string trigger;
  std::int32_t mp = 0;
  std::string effect;
  std::string value;  // JSON: base and step for each value
  std::string time;   // JSON: base and step, seconds
  List<float> valuePer;
  List<float> timePer;

  // Value number `index` at a level, and the time in seconds: with one decimal; 0 where the texts
  // hold none.
  float GetFloatValueIndex(std::int32_t index, std::int32_t curLevel) const;
  std::int32_t GetIntValueIndex(std::int32_t index, std::int32_t curLevel) const;
  float GetTime(std::int32_t curLevel) const;
  // Fills %i1 to %i5 and %f1 to %f5 (the values), %t (the time) and %m (the mana).
  std::string Fill(std::string desc, std::int32_t curLevel) const;

  DESCRIBED
};

// A pet's skill as its source data holds it.
struct SkillValue : Record {
  std::string trigger;
  std::int32_t mp = 0;
  std::string effect;
  std::string value;  // JSON
  std::string time;   // JSON
  float delayDame = 0;

  DESCRIBED
};

// Base and step at a level; 0 for a list of fewer than two.
std::int32_t DamageAtLevel(const List<std::int32_t>& damage, std::int32_t curLevel);

struct SkillModel : Record {
  std::int32_t id = 0;
  List<std::int32_t> attackDamage;  // base, for each further level
  List<std::int32_t> magicDamage;
  std::string desc;
  Ptr<EffectSkill> effs;

  std::int32_t GetAttackDame(std::int32_t curLevel) const;
  std::int32_t GetMagicAttackDame(std::int32_t curLevel) const;
  std::string GetDesc(std::int32_t curLevel) const;

  DESCRIBED
};
