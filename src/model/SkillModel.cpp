#include "model/SkillModel.h"

DESCRIBE_RECORD(EffectSkill, void, trigger, mp, effect, value, time, valuePer, timePer)
DESCRIBE_RECORD(SkillValue, void, trigger, mp, effect, value, time, delayDame)
DESCRIBE_RECORD(SkillModel, void, id, attackDamage, magicDamage, desc, effs)
