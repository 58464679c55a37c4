/*
 * Works out a weapon's attack and description for a level; attackDamage must be set, while without
 * effects the description stays as written.
 */
#include "model/WeaponModel.h"

DESCRIBE_RECORD(WeaponModel, void, id, name, rank, maxLevel, baseShot, cooldown, numberActive,
                hasConstant, upLevel, passive, attackDamage, desc, effs, faction, rotate)

std::int32_t WeaponModel::GetAttack(std::int32_t curLevel) const {
  return DamageAtLevel(*attackDamage, curLevel);
}

std::string WeaponModel::GetDesc(std::int32_t curLevel) const {
  return effs ? effs->Fill(desc, curLevel) : desc;
}
