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

struct SkillModel : Record {
  std::int32_t id = 0;
  List<std::int32_t> attackDamage;  // base, for each further level
  List<std::int32_t> magicDamage;
  std::string desc;
  Ptr<EffectSkill> effs;

  DESCRIBED
};
