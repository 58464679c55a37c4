#include "model/WeaponModel.h"

DESCRIBE_RECORD(WeaponModel, void, id, name, rank, maxLevel, baseShot, cooldown, numberActive,
                hasConstant, upLevel, passive, attackDamage, desc, effs, faction, rotate)
