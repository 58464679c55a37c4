#pragma once
#include "model/EnumType.h"
#include "model/SkillModel.h"

// A weapon of the weapon table.
struct WeaponModel : Record {
  std::int32_t id = 0;
  std::string name;
  std::int32_t rank = 0;
  std::int32_t maxLevel = 0;
  SharedList<std::int32_t> baseShot;
  std::int32_t cooldown = 0;
  std::int32_t numberActive = 0;
  bool hasConstant = false;
  SharedList<std::int32_t> upLevel;  // pairs; the second is the upgrade of reaching level 2, 3...
  SharedList<float> passive;         // triples: stat, unused, value
  SharedList<std::int32_t> attackDamage;  // base, for each further level
  std::string desc;
  Ptr<EffectSkill> effs;
  Faction faction = Faction::UNKNOWN;
  std::int32_t rotate = 0;

  Ptr<WeaponModel> Clone() const { return Make<WeaponModel>(*this); }
  std::int32_t GetAttack(std::int32_t curLevel) const;
  // The description with the values of a level in its places.
  std::string GetDesc(std::int32_t curLevel) const;

  DESCRIBED
};
